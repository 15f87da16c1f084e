import { updateList } from '../messages';
import {
  bool,
  Command,
  command,
  int32,
  json,
  jsonList,
  jsonOrNothing,
  jsonPartial,
  type MayLackLists,
  tail,
} from '../net';
import type { Levy } from '../records';
import type { Reward } from '../rewards';
import type { BagEntry, ItemEntry, Material, QualityCount } from './entries';

/** From `start` up to, not including, `end`. */
const slice = { start: int32, end: int32 };
const page = <Entry extends MayLackLists<Entry>>() => ({ kind: int32, total: int32, entries: jsonList<Entry>() });

/** The request for all items at once, with `CMD_BAG_INFO` or `CMD_BAG_MATERIAL`. */
export const ALL_ITEMS = { kind: 0, start: 0, end: 10000 };

/**
 * The filters, by kind. Heroes: 1 for those who could be put into the line-up. Equipment: a slot from 1, and the unique
 * id of the hero who is to wear it. Runes and jade: a line-up slot from 0 and a place from 1, or -1 and -1 for all.
 */
export const CMD_BAG_INFO = command(Command.CMD_BAG_INFO, {
  isQuestion: true,
  request: { kind: int32, ...slice, filter: tail(int32), subfilter: tail(int32) },
  outcomes: { done: [1, page<BagEntry>()], failed: 2 },
});

export const CMD_BAG_MATERIAL = command(Command.CMD_BAG_MATERIAL, {
  isQuestion: true,
  request: { kind: int32, ...slice },
  outcomes: { done: [1, page<ItemEntry>()], failed: 2 },
});

/** `unused` is always 0. */
export const CMD_BAG_ITEM_COUNT = command(Command.CMD_BAG_ITEM_COUNT, {
  isQuestion: true,
  request: { unused: int32, id: int32 },
  outcomes: { done: [1, { count: int32 }], failed: 2 },
});

/** `left` is empty after the last; `levy` follows only the levy token. */
export const CMD_BAG_ITEM_USE = command(Command.CMD_BAG_ITEM_USE, {
  request: { id: int32, num: int32 },
  outcomes: {
    done: [
      1,
      {
        id: int32,
        left: jsonPartial<ItemEntry>(),
        rewards: jsonList<Reward>(),
        updates: updateList,
        levy: tail(jsonOrNothing<Levy>()),
      },
    ],
    failed: 2,
    unusable: 3,
    noItems: 4,
  },
});

/** Heroes or pieces that may serve as material. `kind` is a `MIX_TYPE`; its last two are answered with counts. */
export const CMD_BAG_HERO_LVUP = command(Command.CMD_BAG_HERO_LVUP, {
  isQuestion: true,
  request: { kind: int32, flag: bool, quality: int32, ...slice, except: json<readonly number[]>() },
  outcomes: { done: [1, page<Material | QualityCount>()], failed: 2 },
});
