/*
 * Runs the jade side of the inlays: wearing stones, counting the loose ones and combining them
 * into the next kind. Wearing goes through jadeSockets, which checks place and kind, while
 * counting and combining both start from freeCounts. What is worn then feeds the score deed and
 * the strength source, and two red points show when a socket or a combining is waiting.
 */
import {
  canCombine,
  type JadeCounts,
  jadeBonus,
  jadeReward,
  jadeRow,
  jadeScore,
  nextJade,
  STONES_PER_COMBINING,
} from '@/core/bag/jade';
import { DEED } from '@/core/deeds';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_GEM_EQUIP, CMD_GEM_MIX, CMD_GEM_NUM, GEM_MIX_MODE } from '@/inlays/jade/messages';
import { INLAY_OP_TYPE } from '@/inlays/messages';
import {
  count,
  flatBoost,
  grant,
  hasUnlocked,
  jadeBag,
  overallBoost,
  type Player,
  redPoint,
  serve,
  spend,
  strengthSource,
} from '../../core';
import { sockets } from './sockets';

const { TYPE_玉石 } = FUNCTION_OPEN;

const jadeSockets = sockets({
  all: jadeBag.all,
  unlock: TYPE_玉石,
  rows: () => tableRows(res.Json.JSON_JadePosition),
  kindOf: (stone) => jadeRow(stone)?.type,
});

/** Worn stones are never combined. */
function freeCounts(player: Player) {
  const counts: JadeCounts = {};
  for (const { jewelid, equipform } of jadeBag.all(player)) {
    if (equipform === NONE) counts[jewelid] = (counts[jewelid] ?? 0) + 1;
  }
  return counts;
}

export function countJadeScore(player: Player) {
  count(player, DEED.jadeScore, jadeScore(jadeBag.all(player).filter(({ equipform }) => equipform !== NONE)));
}

serve(CMD_GEM_EQUIP, (player, request) => {
  const { operation, slot } = request;
  const refusal = jadeSockets.operate(player, request);
  if (refusal) return refusal;
  // A stone that was pushed out of the socket is already off by now, so the score counts the new
  // one alone. Looking at a slot or taking a stone off reports no score.
  if (operation === INLAY_OP_TYPE.TYPE_EQUIP) countJadeScore(player);
  return { operation, worn: jadeSockets.worn(player, slot).map(({ pos, jewelid }) => ({ pos, jewelid })) };
});

serve(CMD_GEM_NUM, (player) => ({ counts: freeCounts(player) }));

serve(CMD_GEM_MIX, (player, { jewelid, mode }) => {
  if (!hasUnlocked(player, TYPE_玉石)) return 'locked';
  const row = jadeRow({ jewelid });
  const product = row && nextJade(row);
  if (!product) return 'limit';
  // If a combining took 3 stones, 7 loose ones would give 2 combinings and leave 1 stone over.
  const most = Math.floor((freeCounts(player)[jewelid] ?? 0) / STONES_PER_COMBINING);
  const times = mode === GEM_MIX_MODE.all ? most : 1;
  // With none possible, the mode for all would ask to spend zero stones, so most is tested before
  // spend is reached.
  if (most < 1 || !spend(player, [jadeReward(jewelid, times * STONES_PER_COMBINING)])) return 'noItems';
  const { rewards } = grant(player, [jadeReward(product.id, times)]);
  return { rewards, counts: freeCounts(player) };
});

strengthSource((player, _hero, slot) => {
  const worn = jadeSockets.worn(player, slot);
  // A stone without a table row adds no boost of its own, as flatMap drops the empty list.
  const rows = worn.flatMap((stone) => jadeRow(stone) ?? []);
  return [...rows.map((row) => flatBoost(row.attributetype, row.attributenum)), overallBoost(jadeBonus(worn))];
});

redPoint(TIP_TYPE.TYPE_GEM_EQUIP, jadeSockets.dots);
redPoint(TIP_TYPE.TYPE_GEM_MIX, (player) => {
  if (!hasUnlocked(player, TYPE_玉石)) return false;
  const counts = freeCounts(player);
  return tableRows(res.Json.JSON_Jade).some((row) => canCombine(row, counts));
});
