import type { EquipSlots, FormationEntry } from '@/core/heroes/records';
import { Command, command, int32, json, jsonList, jsonOrNothing, part } from '@/core/net';
import { NONE } from '@/core/numbers';
import type { Reward } from '@/core/rewards';

/** The request of an operation that needs neither of its two fields. */
export const NO_TARGET = { target: NONE, uniqueid: NONE };

const targeted = { target: int32, uniqueid: int32 };

const FORMATION_TYPE = { TYPE_GET: 0, TYPE_UP: 1, TYPE_DOWN: 2, TYPE_CHANGE: 3, TYPE_AUTO: 4 } as const;

/** A general is there `twice` whatever the quality of either. */
const lineUp = {
  outcomes: { done: [1, { formation: jsonList<FormationEntry>() }], noSlot: 2, rowFull: 3, nobodyLeft: 4, twice: 5 },
} as const;

export const FORMATION_GET = part(Command.CMD_FORMATION_DATA, FORMATION_TYPE.TYPE_GET, {
  isQuestion: true,
  request: targeted,
  ...lineUp,
});
/** `target` is the place on the grid of the hero to replace, or -1 for a free slot. */
export const FORMATION_UP = part(Command.CMD_FORMATION_DATA, FORMATION_TYPE.TYPE_UP, { request: targeted, ...lineUp });
export const FORMATION_CHANGE = part(Command.CMD_FORMATION_DATA, FORMATION_TYPE.TYPE_CHANGE, {
  request: { from: int32, to: int32 },
  ...lineUp,
});

const EQUIP_TYPE = { TYPE_EQUIP: 1, TYPE_AUTO: 2 } as const;

const dressing = { hero: int32, piece: int32 };
/** A server may leave it out when no fetter has changed. */
const formation = jsonOrNothing<FormationEntry[]>();

export const EQUIP_PUT = part(Command.CMD_EQUIP_DATA, EQUIP_TYPE.TYPE_EQUIP, {
  request: dressing,
  outcomes: { done: [1, { wearers: jsonList<{ uniqueid: number; equip?: EquipSlots }>(), formation }], failed: 2 },
});
/** `piece` is -1. */
export const EQUIP_AUTO = part(Command.CMD_EQUIP_DATA, EQUIP_TYPE.TYPE_AUTO, {
  request: dressing,
  outcomes: { done: [1, { equip: json<EquipSlots>(), formation }], failed: 2 },
});

const HELP_TYPE = { TYPE_GET: 0, TYPE_UP: 1, TYPE_DOWN: 2, TYPE_LIST: 3, TYPE_AUTO: 4 } as const;

export type SupportHero = Pick<FormationEntry, 'uniqueid' | 'heroid' | 'lv' | 'adv' | 'exp' | 'skillLv' | 'awaken'>;

const NOT_SUPPORTING = { noSlot: 2, twice: 5 } as const;

/** `target` is a slot, from 0. */
const support = (operation: number) =>
  part(Command.CMD_HELP_DATA, operation, {
    request: targeted,
    outcomes: { done: [1, { slots: jsonList<SupportHero | typeof NONE>() }], ...NOT_SUPPORTING },
  });

export const HELP_GET = { ...support(HELP_TYPE.TYPE_GET), isQuestion: true };
export const HELP_UP = support(HELP_TYPE.TYPE_UP);
export const HELP_DOWN = support(HELP_TYPE.TYPE_DOWN);
export const HELP_AUTO = support(HELP_TYPE.TYPE_AUTO);
/** Those who may fill a slot; `uniqueid` is its present hero, or -1. */
export const HELP_LIST = part(Command.CMD_HELP_DATA, HELP_TYPE.TYPE_LIST, {
  isQuestion: true,
  request: { ...targeted, start: int32, end: int32 },
  outcomes: { done: [1, { entries: jsonList<SupportHero>(), total: int32 }], ...NOT_SUPPORTING },
});

export interface BookState {
  /** The families collected, and those among them whose reward waits. */
  collection: number[];
  single_reward: number[];
  /** The ids of the claimed milestones. */
  step_reward: number[];
}

const book = json<BookState>({ collection: [], single_reward: [], step_reward: [] });
const bookClaim = {
  outcomes: { done: [1, { rewards: jsonList<Reward>(), book }], notYet: 2, claimed: 3, failed: 4 },
} as const;

export const CMD_BOOK_LOOK = command(Command.CMD_BOOK_LOOK, {
  isQuestion: true,
  outcomes: { done: [1, { book }], failed: 2 },
});
export const CMD_BOOK_HERO_REWARD = command(Command.CMD_BOOK_HERO_REWARD, { request: { family: int32 }, ...bookClaim });
/** A milestone is named by its `condition`, not by its id. */
export const CMD_BOOK_TASK_REWARD = command(Command.CMD_BOOK_TASK_REWARD, {
  request: { condition: int32 },
  ...bookClaim,
});
