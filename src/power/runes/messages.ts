import type { RuneEntry } from '@/bag/entries';
import { Command, command, int32, json, tail } from '@/core/net';
import type { Reward } from '@/core/session';

export const RUNE_LVOP_TYPE = { TYPE_LV: 0, TYPE_ADV: 1 } as const;

/** For a level: items, and runes with their unique id as `id`. For an advance: the devoured rune's unique id. */
const material = json<Reward[] | number>();

export const CMD_RUNE_LV = command(Command.CMD_RUNE_LV, {
  request: { uniqueid: int32, operation: int32, material },
  reply: {
    1: {
      unused: int32,
      operation: int32,
      consumed: material,
      record: json<RuneEntry>(),
      rewards: tail(json<Reward[]>()),
    },
  },
});

/** 3: it is at advance 0; 4: too few diamonds. */
export const CMD_RUNE_BACK = command(Command.CMD_RUNE_BACK, {
  request: { uniqueid: int32 },
  reply: { 1: { unused: int32, record: json<RuneEntry>(), refund: json<Reward[]>() } },
});
