/** What the main screen and the stage panels show of the campaign, beside `gameData.map`. */
import type { HpTotals } from '@/battle/replay/Fight';
import { feedback } from '@/core/feedback';
import type { FightScript } from '@/core/fightScript';
import { format } from '@/core/format';
import { tongguanguanqiaID, zidongzhandouvip } from '@/core/formulas/limits';
import { cityOfStage, type StageRow, stageRow } from '@/core/stages';
import { checkCityRewardIsGet, gameData } from '@/session';
import { ask, IN_BACKGROUND } from '@/session/line';
import { loginState } from '@/session/state';
import { today } from '@/session/today';
import { untoldState } from '@/session/untold';
import { CMD_REQUEST_AUTOBATTLE } from './messages';
import { LAST_STAGE } from './stages';
import { TEXT_AUTO_BATTLE_OPEN, TEXT_CANNOT_AUTO_BATTLE } from './texts';

const { map, game } = gameData;

today.watch(() => game.sweepNum.set(0));

export interface StageFight {
  /** The stage of this fight. After a victory `curMap` is already the next one while he still watches it. */
  lastMapData: StageRow;
  won: boolean;
  /** A `PACKAGE_OFFER`. */
  isFirst: number;
  script: FightScript;
  /** The popup of a city's fall has told of it; what follows has not come yet. */
  isAnnounced?: boolean;
}

/** The stage fight that is playing, or the last one. */
export const lastStageFight = loginState<StageFight>();

/** The one whose result the player has not seen: after a capture, up to the tribute. */
export const untoldStageFight = untoldState<StageFight | undefined>('stageFight', () => undefined);

/** By then, auto battle may have fought for the next stage. */
export const noteTold = ({ id }: StageRow) =>
  untoldStageFight.update((fight) => (fight?.lastMapData.id === id ? undefined : fight));

/** The current stage, but for a stage fight, whose result it does not give away before the end. */
export const shownStage = loginState<StageRow>();

/** Set from the first blow of a stage fight to its end: the time of the enemy's HP panel and of the skip button. */
export const enemyHp = loginState<HpTotals>();

const LAST_CITY = cityOfStage(LAST_STAGE);

/** No city follows the last one, which stays the current one: only its tribute tells that it has fallen. */
export const hasFallen = (city: number) =>
  city < (map.curMapData.get()?.city ?? 0) || (city === LAST_CITY && checkCityRewardIsGet(city));

/** Nothing is left to fight for. Watch `curMapData` and `cityRewardArray`. */
export const isRealmWon = () => hasFallen(LAST_CITY);

/** The idle waves that count towards the stage fight. Watch `curStep` and `curMapData`. */
export function waveProgress() {
  const needed = map.curMapData.get()?.condition ?? 0;
  const won = Math.min(needed, map.curStep.get());
  return { won, needed, share: needed > 0 ? won / needed : 1, isReached: won >= needed };
}

export type WaveProgress = ReturnType<typeof waveProgress>;

export const checkAutoBattle = () =>
  map.curMap.get() > tongguanguanqiaID() || game.playerVipLv.get() >= zidongzhandouvip();

/** The player's tap on either of the two switches: tells him what came of it, and returns whether it is on now. */
export function switchAutoBattle(on: boolean) {
  if (checkAutoBattle()) {
    map.isAutoBattle.set(on ? 1 : 0);
    feedback.showTipLayer(TEXT_AUTO_BATTLE_OPEN[map.isAutoBattle.get()]);
  } else {
    const gate = stageRow(tongguanguanqiaID());
    if (gate) feedback.showTipLayer(format(TEXT_CANNOT_AUTO_BATTLE, gate.name, zidongzhandouvip()));
  }
  return map.isAutoBattle.get() === 1;
}

/** For whoever has changed the line-up or its strength. */
export const askIdleScript = () => void ask(CMD_REQUEST_AUTOBATTLE, {}, {}, IN_BACKGROUND);
