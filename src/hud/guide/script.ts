/** What a tap on the finger does. The guide works the screens itself: no tap reaches them. */

import { openPVE } from '@/campaign/controls';
import { EQUIPMAKE_TYPE } from '@/core/heroes/statistics';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import { webManager } from '@/session/line/connection';
import { role, roleLayerIndex } from '@/session/lineUp';
import { isWaiting } from '@/ui/feedback';
import { checkFunctionIsOpen, goTo } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';
import { closeAllDialogs, layerIsInStage } from '@/ui/screens';
import { FolderGroup } from '../rules/folderIcons';
import { BTN_TYPE, MENU } from '../rules/menu';

/** Returned by an action that cannot be done yet: the finger stays where it is. */
const NOT_YET = Symbol('not yet');

const mainScene = () => layerIsInStage(screens.UI_Name_Game);
const summon = () => layerIsInStage(screens.UI_Name_Summon);
const hub = () => layerIsInStage(screens.UI_Name_Role);
const picker = () => layerIsInStage(screens.UI_Name_RoleSelect);
const formation = () => layerIsInStage(screens.UI_Name_RoleBuZhen);
const mix = () => layerIsInStage(screens.UI_Name_Mix);
const city = () => layerIsInStage(screens.UI_Name_MainCity);
const world = () => layerIsInStage(screens.UI_Name_WorldMap);
const forge = () => layerIsInStage(screens.UI_Name_RoleEquipStreng);
const tips = () => layerIsInStage(screens.UI_Name_GameTip);

interface Action {
  (): unknown;
  /** What must be unlocked for it. */
  unlock?: FUNCTION_OPEN;
}

function openTab(type: BTN_TYPE): Action {
  const action = () => {
    const menu = mainScene()?.mainUI;
    // A press on the tab of a screen that is still open would close it.
    menu?.closeAllUI();
    menu?.openMainUI(type);
  };
  return Object.assign(action, { unlock: MENU[type].unlock });
}

/** Only the server knows what may be drawn. */
function draw(act: (screen: screens.ScreenOf<typeof screens.UI_Name_Summon>) => void) {
  const screen = summon();
  if (!screen) return undefined;
  const { isReady } = screen;
  act(screen);
  return isReady ? undefined : NOT_YET;
}

function sendFight() {
  const panel = layerIsInStage(screens.UI_Name_CityMap) ?? layerIsInStage(screens.UI_Name_CityMapBig);
  return panel?.btn_fight.grey ? NOT_YET : panel?.sendFight();
}

/** Waits for the hub to show that page. */
function onHubPage<Name extends screens.ScreenName>(name: Name, act: (page: screens.ScreenOf<Name>) => void) {
  const pages = hub()?.pages;
  if (!pages) return undefined;
  const page = pages.named(name);
  return page ? act(page) : NOT_YET;
}

function refineFirstPiece() {
  const piece = role.get()[roleLayerIndex.get()]?.equip[0];
  if (piece !== undefined) forge()?.OpenStreng(piece, EQUIPMAKE_TYPE.TYPE_REFINE);
}

const ACTIONS: Record<number, Action | undefined> = {
  100: openTab(BTN_TYPE.TYPE_CALL),
  101: () => draw((screen) => screen.NormalSummon()),
  102: () => draw((screen) => screen.SpecialSummon1()),
  103: () => summon()?.close(),
  200: openTab(BTN_TYPE.TYPE_HERO),
  201: () => hub()?.selectRole(1),
  202: () => picker()?.HeroPut(),
  203: () => hub()?.selectRole(2),
  204: () => picker()?.selectObject(1),
  205: () => picker()?.HeroPut(),
  206: () => hub()?.close(),
  300: openPVE,
  301: sendFight,
  400: openTab(BTN_TYPE.TYPE_HERO),
  401: () => onHubPage(screens.UI_Name_RoleAll, (page) => page.buttonBuZhen()),
  402: () => formation()?.selectFrame(1, { x: 380, y: 570 }),
  403: () => formation()?.putFrame(2),
  404: closeAllDialogs,
  500: openPVE,
  501: sendFight,
  600: openTab(BTN_TYPE.TYPE_MIX),
  601: () => mix()?.ButtonAuto(),
  602: () => mix()?.ButtonMix(),
  603: () => mix()?.close(),
  700: openTab(BTN_TYPE.TYPE_CITY),
  701: () => city()?.getMoney(),
  702: () => city()?.close(),
  800: () => mainScene()?.centerUI.stageButtons.openWorld(),
  801: () => world()?.clickCity(1),
  802: () => layerIsInStage(screens.UI_Name_CityList)?.close(),
  803: () => world()?.close(),
  900: () => mainScene()?.centerUI.img_task.OpenTask(),
  901: () => summon()?.onSelect(1),
  902: () => {
    // After a reload the choice of the tab is passed over.
    summon()?.onSelect(1);
    return draw((screen) => screen.SpecialFind1());
  },
  903: () => summon()?.close(),

  // For steps that a longer table may hold.
  1200: openPVE,
  1201: sendFight,
  1300: () => mainScene()?.centerUI.img_sweep2.openSweep(),
  1301: () => layerIsInStage(screens.UI_Name_Sweep)?.close(),
  1400: openTab(BTN_TYPE.TYPE_HERO),
  1401: () => hub()?.selectRole(1),
  1402: () => hub()?.onSelect(1),
  1403: () => onHubPage(screens.UI_Name_RoleLv, (page) => page.AddLevel5()),
  1404: () => hub()?.onSelect(3),
  1405: () => onHubPage(screens.UI_Name_RoleSkill, (page) => page.AllSkillLvUp()),
  1406: () => hub()?.onSelect(0),
  1407: () => onHubPage(screens.UI_Name_RoleAll, (page) => page.buttonEquip()),
  1408: () => onHubPage(screens.UI_Name_RoleAll, (page) => page.buttonStreng()),
  1409: () => (forge()?.realCost === false ? NOT_YET : forge()?.AutoStreng()),
  1410: () => forge()?.tab_title.select(1),
  1411: refineFirstPiece,
  1412: () => layerIsInStage(screens.UI_Name_BagRefine)?.ButtonRefine(),
  1413: closeAllDialogs,
  1500: openPVE,
  1501: sendFight,
  1800: () => mainScene()?.centerUI.getFolderByGroupId(FolderGroup.TYPE_changyong)?.clickFolder(),
  1801: () => goTo(screens.UI_Name_GameTip),
  1802: () => tips()?.tab_type.select(1),
  1803: () => tips()?.SelectTip(1),
  1804: () => tips()?.close(),
};

/** Tells whether the guide may go on. It does, also where the screen that it meant is not open. */
export const performAction = (position: number) => ACTIONS[position]?.() !== NOT_YET;

/** An answer has yet to come that lets taps through, or may bring the level that the action takes. */
export function isAwaited(position: number) {
  const unlock = ACTIONS[position]?.unlock;
  const isLocked = unlock !== undefined && !checkFunctionIsOpen(unlock);
  return isWaiting() || (isLocked && webManager?.isAsking() === true);
}

const DRAWS = [101, 102, 902];
export const isDraw = (position: number) => DRAWS.includes(position);

export const isFight = (position: number) => ACTIONS[position] === sendFight;

export const isDrawRevealed = () => summon()?.ceremony.visible === true;

/** From the request to the last popup. Meanwhile the summon screen's controls are out of sight. */
export const isDrawPlaying = () => isWaiting() || isDrawRevealed() || layerIsInStage(screens.UI_Name_Reward) !== null;

/** The synthesis screen calls the guide back when its attempt has ended, however it ends. */
export const isSynthesisPlaying = () => mix()?.till.isShut === true;

/** What lies beneath the guide and waits for a tap anywhere. */
export function passTapOn() {
  layerIsInStage(screens.UI_Name_ResUpgrade)?.close();
  layerIsInStage(screens.UI_Name_FightWin)?.close();
  layerIsInStage(screens.UI_Name_FightWin2)?.close();
  layerIsInStage(screens.UI_Name_CityReward)?.close();
  layerIsInStage(screens.UI_Name_LevelUp)?.closeDialog();
  summon()?.ceremony.skip();
}
