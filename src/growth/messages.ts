import type { EquipRecord, FormationEntry } from '@/core/heroes/records';
import { Command, command, int32, jsonList, jsonOrNothing, jsonPartial, part, tail } from '@/core/net';
import type { Reward } from '@/core/rewards';

const LVUP_TYPE = { TYPE_HERO: 0, TYPE_SKILL: 1, TYPE_EQUIP: 2, TYPE_AUTO: 3, TYPE_COST: 4 } as const;
const LVDOWN_TYPE = { TYPE_HERO: 0, TYPE_SKILL: 1, TYPE_EQUIP: 2 } as const;
export const AWAKEN_TYPE = { AWAKEN_HERO: 0, AWAKEN_EQUIP: 1 } as const;
export type AWAKEN_TYPE = (typeof AWAKEN_TYPE)[keyof typeof AWAKEN_TYPE];

/** What a request raises or takes back: the level (of equipment: the strengthening), or the advance (the refining). */
export const OPERATION = { level: 0, advance: 1 } as const;
/** A hero as growth replies carry him. */
export type GrownHero = Pick<FormationEntry, 'uniqueid' | 'heroid' | 'lv' | 'exp' | 'adv' | 'skillLv' | 'awaken'>;

// A refusal may end after any field.
const number = tail(int32);
const rewards = tail(jsonList<Reward>());

/** Null is written as the empty string, which is how a refusal says that it has no record. */
function recordOrNothing<Record>() {
  const { read, write } = jsonOrNothing<Record>();
  return tail<Record | null>({
    read: (from) => read(from) ?? null,
    write: (to, record) => write(to, record ?? undefined),
  });
}

const step = { uniqueid: int32, operation: int32, argument: int32 };

const raising = <Record>() =>
  ({
    always: { cost: number, unused: number, unused2: number, record: recordOrNothing<Record>() },
    outcomes: {
      done: [1, { consumed: number }],
      failed: 2,
      impossible: 3,
      noItems: [4, { consumed: number, missing: rewards }],
      limit: 5,
      noSilver: 6,
    },
  }) as const;

const lowering = <Record>() =>
  ({
    request: { uniqueid: int32, operation: int32 },
    always: { unused: number, unused2: number, record: recordOrNothing<Record>() },
    outcomes: { done: [1, { refund: rewards }], failed: 2, lowest: 3, noDiamonds: 4, atBottom: 5 },
  }) as const;

/** The argument is the number of levels, or the material's unique id; a rebirth has none. */
export const LVUP_HERO = part(Command.CMD_LVUP_DATA, LVUP_TYPE.TYPE_HERO, { request: step, ...raising<GrownHero>() });
/** The argument is the skill's index, or none for all of them. */
export const LVUP_SKILL = part(Command.CMD_LVUP_DATA, LVUP_TYPE.TYPE_SKILL, { request: step, ...raising<GrownHero>() });
export const LVUP_EQUIP = part(Command.CMD_LVUP_DATA, LVUP_TYPE.TYPE_EQUIP, {
  request: step,
  ...raising<EquipRecord>(),
});
/** Strengthens all that a hero wears, for the cost that `LVUP_COST` has quoted. */
export const LVUP_AUTO = part(Command.CMD_LVUP_DATA, LVUP_TYPE.TYPE_AUTO, {
  request: { uniqueid: int32, cost: int32, argument: int32 },
  ...raising<EquipRecord[]>(),
});
export const LVUP_COST = part(Command.CMD_LVUP_DATA, LVUP_TYPE.TYPE_COST, {
  isQuestion: true,
  request: { uniqueid: int32 },
  ...raising<never>(),
});

export const LVDOWN_HERO = part(Command.CMD_LVDOWN_DATA, LVDOWN_TYPE.TYPE_HERO, lowering<GrownHero>());
export const LVDOWN_EQUIP = part(Command.CMD_LVDOWN_DATA, LVDOWN_TYPE.TYPE_EQUIP, lowering<EquipRecord>());

/** These replies name neither the type nor the target: only the asker knows whom they mean. */
export interface Awakened {
  awaken?: number;
  heroid?: number;
}

const target = { type: int32, uniqueid: int32 };

export const CMD_AWAKEN_NUM = command(Command.CMD_AWAKEN_NUM, {
  isQuestion: true,
  request: { ...target, from: int32, to: int32 },
  outcomes: { done: [1, { unused: int32, count: int32, copies: jsonList<{ uniqueid: number }>() }], failed: 2 },
});
export const CMD_AWAKEN_UP = command(Command.CMD_AWAKEN_UP, {
  request: { ...target, copy: int32 },
  outcomes: {
    done: [1, { unused: int32, record: jsonPartial<Awakened>() }],
    failed: 2,
    noItems: 3,
    noSilver: 4,
    impossible: 5,
    limit: 6,
  },
});
export const CMD_AWAKEN_DOWN = command(Command.CMD_AWAKEN_DOWN, {
  request: target,
  outcomes: {
    done: [1, { unused: int32, record: jsonPartial<Awakened>(), refund: jsonList<Reward>() }],
    failed: 2,
    noDiamonds: 3,
  },
});
