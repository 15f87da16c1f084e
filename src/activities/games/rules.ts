/*
 * Holds fixed numbers of the activity games and looks up their table rows. Most lookups filter by
 * group or type and keep table order, while the slot goes by the number of draws made. The two
 * board games are objects of the same shape, so that shared code, such as stateOf and the message
 * wiring in state.ts, can take either one. Tables are read inside functions, at the time of the
 * call, so this module can load before installTables has run.
 */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { dadishumeirizengsongcishu, fujiatianxiameirizengsongcishu } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import * as messages from './messages';

export const WHEEL_TICKET = 51048;
export const WHEEL_CELLS = 14;
/**
 * Full turns before the stop. With cells numbered 1 to 14, the shortest run is 3 × 14 - 1 = 41
 * steps, from a cell back to itself.
 */
const WHEEL_LAPS = 3;

export const wheelSet = (type: number) => tableRows(res.Json.JSON_act_actturntable).filter((row) => row.type === type);

/** How far the light runs, counted from the cell after its last stop (0 before the first). */
export const wheelSteps = (from: number, to: number) =>
  to - from - 1 + (from <= to ? 0 : WHEEL_CELLS) + WHEEL_LAPS * WHEEL_CELLS;

/** Those given and those earned make the table's eight. */
export const SLOT_DRAWS = { given: 5, mostEarned: 3, yuanEach: 6 };
/**
 * drawsMade is a row index: 0 gives the first row, and a count past the last gives undefined, on
 * which ActLuckyLayer hides its button.
 */
export const slotRow = (drawsMade: number) => tableRows(res.Json.JSON_ActLucky)[drawsMade];

export const ZHXY_UI_TYPE = { UI_武将: 1, UI_装备: 2, UI_宝石: 3, UI_符文: 4 } as const;

const ofGroup = <Row extends { group: number }>(rows: readonly Row[], group: number) =>
  rows.filter((row) => row.group === group);

/**
 * The first match counts as the group's pool, and a group without rows gives undefined.
 */
export const rarePool = (group: number) => ofGroup(tableRows(res.Json.JSON_actcallingrare), group)[0];
export const rareBoxes = (group: number) => ofGroup(tableRows(res.Json.JSON_actcallingrarereward), group);
export const rareGoods = (group: number) => ofGroup(tableRows(res.Json.JSON_actcallingrareshop), group);
export const rosterRows = (group: number) => ofGroup(tableRows(res.Json.JSON_act_dianjiang), group);

const ACT_CHANNEL_TYPE = { ACT_CHANNEL_FJTX: 0, ACT_CHANNEL_QQL: 1 } as const;
const ACT_REWARD_TYPE = { ACT_REWARD_FJTX: 0, ACT_REWARD_QQL: 1 } as const;

/**
 * progress and claimed hold the names of fields in the game's state; as const keeps them as
 * literal types, so they can index that state with type checking.
 */
export const DICE_BOARD = {
  type: ACT.TYPE_富甲天下,
  channelType: ACT_CHANNEL_TYPE.ACT_CHANNEL_FJTX,
  rewardType: ACT_REWARD_TYPE.ACT_REWARD_FJTX,
  /** The item that one play costs. */
  token: 51035,
  freeDaily: fujiatianxiameirizengsongcishu,
  rechargeSteps: () => tableRows(res.Json.JSON_ActMillionaireObtain),
  milestones: () => tableRows(res.Json.JSON_ActMillionaireReward),
  progress: 'curstep',
  claimed: 'stepreward',
  info: messages.DICE_BOARD_INFO,
  claimDaily: messages.CMD_ACT_RICH_DAILY,
  claimRecharge: messages.CMD_ACT_RICH_PAY_REWARD,
  claimMilestone: messages.CMD_ACT_RICH_STEP_REWARD,
} as const;

export const WHACK = {
  type: ACT.TYPE_敲敲乐,
  channelType: ACT_CHANNEL_TYPE.ACT_CHANNEL_QQL,
  rewardType: ACT_REWARD_TYPE.ACT_REWARD_QQL,
  token: 51036,
  freeDaily: dadishumeirizengsongcishu,
  rechargeSteps: () => tableRows(res.Json.JSON_ActBurrowObtain),
  milestones: () => tableRows(res.Json.JSON_ActBurrowReward),
  progress: 'score',
  claimed: 'scorereward',
  info: messages.WHACK_INFO,
  claimDaily: messages.CMD_ACT_GUESS_DAILY,
  claimRecharge: messages.CMD_ACT_GUESS_PAY_REWARD,
  claimMilestone: messages.CMD_ACT_GUESS_SCORE_REWARD,
} as const;

export type BoardGame = typeof DICE_BOARD | typeof WHACK;

/** The centres of the dice board's cells on the stage, clockwise. */
export const BOARD_CELLS = (
  [
    [320, 350],
    [375, 416],
    [471, 384],
    [458, 468],
    [533, 517],
    [434, 551],
    [503, 616],
    [401, 643],
    [320, 684],
    [249, 621],
    [139, 616],
    [191, 553],
    [102, 517],
    [181, 463],
    [149, 382],
    [250, 389],
  ] as const
).map(([x, y]) => ({ x, y }));
