import type { RuneEntry } from '@/core/bag/entries';
import type { FeedEntry } from '@/core/bag/runes';
import { Command, command, int32, json, jsonList, tail } from '@/core/net';
import type { Reward } from '@/core/rewards';
import { inlayMessage } from '../messages';

export const CMD_RUNE_EQUIP = command(Command.CMD_RUNE_EQUIP, inlayMessage<RuneEntry>());

/** What the rune `uniqueid` could be fed, or could devour. */
export const CMD_RUNE_NUM = command(Command.CMD_RUNE_NUM, {
  isQuestion: true,
  request: { kind: int32, start: int32, end: int32, uniqueid: int32 },
  outcomes: { done: [1, { kind: int32, total: int32, entries: jsonList<FeedEntry | RuneEntry>() }], failed: 2 },
});

/** For a level: items, and runes with their unique id as `id`. For an advance: the devoured rune's unique id. */
const material = json<Reward[] | number>();

export const CMD_RUNE_LV = command(Command.CMD_RUNE_LV, {
  request: { uniqueid: int32, operation: int32, material },
  outcomes: {
    done: [
      1,
      {
        unused: int32,
        operation: int32,
        consumed: material,
        record: json<RuneEntry>(),
        rewards: tail(jsonList<Reward>()),
      },
    ],
    failed: 2,
    noItems: 4,
    limit: 5,
    noSilver: 6,
    levelTooLow: 7,
    impossible: 8,
    advanceLimit: 9,
  },
});

export const CMD_RUNE_BACK = command(Command.CMD_RUNE_BACK, {
  request: { uniqueid: int32 },
  outcomes: {
    done: [1, { unused: int32, record: json<RuneEntry>(), refund: jsonList<Reward>() }],
    failed: 2,
    lowest: 3,
    noDiamonds: 4,
  },
});
