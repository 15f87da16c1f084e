/** The ways from one feature to another. */

import { GameConfig } from '@/core/config';
import { REWARD_UI_TYPE } from '@/core/enums';
import { formatRich } from '@/core/format';
import type { RewardSlots } from '@/core/tables';
import { TEXT_PAY_UNSUPPORTED } from '@/core/texts';
import { type FUNCTION_OPEN, functionRow, isOpenAtLevel } from '@/core/unlocks';
import { gameData } from '@/session';
import { hasRecharged } from '@/session/bought';
import { getIsActOpen } from '@/session/redPoints';
import { showPromptBoard, showTipLayer } from '../feedback';
import {
  createUIByName,
  isScreenName,
  type ScreenArguments,
  type ScreenName,
  UI_Name_ChongZhi,
  UI_Name_Des,
  UI_Name_FirstChong,
  UI_Name_GangMain,
  UI_Name_GangSelect,
  UI_Name_PraExp,
  UI_Name_WorldReward,
  UI_SHOW_TYPE,
  UI_ZORDER,
  type View,
} from '../screens';
import { TEXT_FUNCTION_OPEN_1, TEXT_FUNCTION_OPEN_2, TEXT_FUNCTION_OPEN_3, TEXT_FUNCTION_OPEN_4 } from '../texts';
import { checkHaveGang } from './badges';
import { TEXT_ACTION_CLOSE_TIP } from './texts';

/** With `prompt`, a player who is not yet that far is told the level it takes. */
export function checkFunctionIsOpen(modular: FUNCTION_OPEN, prompt = false) {
  const isOpen = isOpenAtLevel(modular, gameData.game.playerLv.get());
  const row = functionRow(modular);
  if (!isOpen && prompt && row) {
    const text = TEXT_FUNCTION_OPEN_1 + TEXT_FUNCTION_OPEN_2 + TEXT_FUNCTION_OPEN_3 + TEXT_FUNCTION_OPEN_4;
    showPromptBoard(formatRich(text, row.des, row.conditionnum, row.name), { buttons: 1, lockedIcon: row.icon });
  }
  return isOpen;
}

interface Destination {
  unlock?: FUNCTION_OPEN;
  /** An `ACTIONLIST_TYPE` that must be open. */
  activity?: number;
  open(): unknown;
}

/** Opens it, or tells the player what bars the way. */
export function enter({ unlock, activity, open }: Destination) {
  if (activity !== undefined && !getIsActOpen(activity)) showTipLayer(TEXT_ACTION_CLOSE_TIP);
  else if (unlock === undefined || checkFunctionIsOpen(unlock, true)) open();
}

/** Opens a feature's own screen in place of whatever dialogs are open. */
export function goTo<Name extends ScreenName>(name: Name, ...args: ScreenArguments<Name>) {
  return createUIByName(name, UI_SHOW_TYPE.TYPE_POPUP_TRUE, UI_ZORDER.ZORDER_SecondMenuUI, ...args);
}

/** Opens a window above whatever is open. */
export const popUp = <Name extends ScreenName>(name: Name, ...args: ScreenArguments<Name>) =>
  createUIByName(name, UI_SHOW_TYPE.TYPE_POPUP, UI_ZORDER.ZORDER_SecondMenuUI, ...args);

/** Opens the recharge screen, or before the first recharge its offer. Where nobody can pay, it says so. */
export function openGameChongZhi() {
  if (GameConfig.isCanPay) goTo(hasRecharged() ? UI_Name_ChongZhi : UI_Name_FirstChong);
  else showTipLayer(TEXT_PAY_UNSUPPORTED);
}

/** What a chest that is not yet due will hold. */
export const previewBox = (row: RewardSlots | undefined) =>
  void popUp(UI_Name_WorldReward, row, REWARD_UI_TYPE.TYPE_GANGCONTRIBUTE);

/** For a help button: the rules of the screen's feature. */
export const showRules = ({ name }: View, extra?: number | string) => void popUp(UI_Name_Des, name, extra);

/** To the hall, or for those without an alliance to the choice of one. */
export const goToAlliance = () => void goTo(checkHaveGang() ? UI_Name_GangMain : UI_Name_GangSelect);

/** Follows a link from a table, whose arguments end at the first -1. What names no screen leads nowhere. */
export function followLink(name: string | number, ...args: number[]) {
  const end = args.indexOf(-1);
  if (name === UI_Name_ChongZhi) openGameChongZhi();
  else if (name === UI_Name_GangMain) goToAlliance();
  else if (isScreenName(name)) goTo(name, ...(end < 0 ? args : args.slice(0, end)));
}

/** The way out of every mode of the trials' hub, however it was entered. */
export const backToHub = () => void goTo(UI_Name_PraExp);
