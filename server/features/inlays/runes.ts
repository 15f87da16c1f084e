/*
 * Handles runes from wearing to growth: feeding raises a rune's level, advancing devours another
 * rune of the same quality, and taking back an advance refunds it for diamonds. The client first
 * asks which material is on offer, then names some of it, and the same feedOf and preyOf that
 * built the offer check the choice. Growth changes the owned rune in place, so the record sent
 * back is written after the change.
 */
import {
  advanceCost,
  demotionRefund,
  expNeeded,
  isAtTopLevel,
  materialId,
  RUNE_LVOP_TYPE,
  RUNE_TAB_TYPE,
  runeCostRow,
  runeRow,
  runeValue,
} from '@/core/bag/runes';
import { ITEM_TYPE } from '@/core/enums';
import { lingfutuihuqhuafei } from '@/core/formulas/growth';
import type { OutcomeOf } from '@/core/net';
import { res } from '@/core/res';
import { diamonds, type Reward, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_RUNE_BACK, CMD_RUNE_EQUIP, CMD_RUNE_LV, CMD_RUNE_NUM } from '@/inlays/runes/messages';
import {
  grant,
  hasUnlocked,
  isCount,
  type OwnedRune,
  type Player,
  percentBoost,
  redPoint,
  runeBag,
  serve,
  spend,
  strengthSource,
} from '../../core';
import { inlayEntry, pageOf } from '../bag/entries';
import { feedOf, pageOfPiles, paperFor, preyOf } from './runeMaterial';
import { sockets } from './sockets';

const { TYPE_灵符 } = FUNCTION_OPEN;
const SILVER_PER_EXP = 1;

const runeSockets = sockets({
  all: runeBag.all,
  unlock: TYPE_灵符,
  rows: () => tableRows(res.Json.JSON_SymbolPosition),
  kindOf: (rune) => runeRow(rune)?.attributetype,
});

/**
 * A locked feature and an unknown rune both come out as undefined, so the callers answer 'failed'
 * for either.
 */
const cultivable = (player: Player, uniqueid: number) =>
  hasUnlocked(player, TYPE_灵符) ? runeBag.find(player, uniqueid) : undefined;

/**
 * A plain string is a refusal, and CMD_RUNE_LV passes it on as it is. On success, consumed is a
 * list of rewards after feeding but the uniqueid of the devoured rune after advancing.
 */
type Growth = Exclude<OutcomeOf<typeof CMD_RUNE_LV>, 'done'> | { consumed: Reward[] | number; rewards?: Reward[] };

/**
 * One gift may carry the rune over several levels. With 30 held, 280 added, and levels that need
 * 100 and then 150, the 310 becomes 210 and then 60, and lv rises by two. At the top level what is
 * left over is dropped.
 */
function addExp(rune: OwnedRune, exp: number) {
  rune.exp += exp;
  while (!isAtTopLevel(rune) && rune.exp >= expNeeded(rune)) {
    rune.exp -= expNeeded(rune);
    rune.lv++;
  }
  if (isAtTopLevel(rune)) rune.exp = 0;
}

/** Takes the material in its order, and leaves the player whatever the top level does not need. */
function feed(player: Player, rune: OwnedRune, material: unknown): Growth {
  if (isAtTopLevel(rune)) return 'limit';
  if (!Array.isArray(material) || material.length === 0) return 'failed';
  // The piles are worked out once, before the rune grows. Taking num off a pile as it is used
  // keeps a material that is named twice from exceeding what the player has.
  const piles = feedOf(player, rune);
  const consumed: Reward[] = [];
  let gained = 0;
  for (const wanted of material as (Reward | null)[]) {
    const pile = piles.find(({ entry }) => entry.type === wanted?.type && materialId(entry) === wanted.id);
    if (!wanted || !pile || !isCount(wanted.num) || wanted.num > pile.num) return 'failed';
    pile.num -= wanted.num;
    let num = 0;
    // Stops at the top level: if 10 sheets are offered and the fourth reaches it, num is 4, and
    // only 4 are consumed and charged.
    for (; num < wanted.num && !isAtTopLevel(rune); num++) addExp(rune, pile.entry.exp);
    if (num > 0) consumed.push({ type: wanted.type, id: wanted.id, num });
    // Silver is due on the full worth of each piece used, even where the last one overshoots the
    // top level.
    gained += num * pile.entry.exp;
  }
  // Sheets are paid from the stock along with the silver, whereas fed runes are single records and
  // are removed by their id afterwards.
  const sheets = consumed.filter(({ type }) => type === ITEM_TYPE.TYPE_ITEM);
  if (!spend(player, [...sheets, silver(gained * SILVER_PER_EXP)])) return 'noSilver';
  const fedRunes = consumed.flatMap(({ type, id }) => (type === ITEM_TYPE.TYPE_符石 ? id : []));
  runeBag.remove(player, fedRunes);
  return { consumed };
}

function advance(player: Player, rune: OwnedRune, material: unknown): Growth {
  const cost = advanceCost(rune);
  if (!cost) return runeCostRow(rune)?.judge ? 'advanceLimit' : 'impossible';
  // Here the material is one uniqueid. Looking it up in preyOf rules out the rune itself and any
  // that is worn, advanced or of another quality.
  const prey = preyOf(player, rune).find(({ uniqueid }) => uniqueid === material);
  if (!prey) return 'failed';
  if (!spend(player, [cost])) return 'noItems';
  const { rewards } = grant(player, paperFor(prey));
  runeBag.remove(player, [prey.uniqueid]);
  rune.adv++;
  return { consumed: prey.uniqueid, rewards };
}

const GROWTH: Record<number, typeof feed> = { [RUNE_LVOP_TYPE.TYPE_LV]: feed, [RUNE_LVOP_TYPE.TYPE_ADV]: advance };

serve(CMD_RUNE_EQUIP, (player, request) => {
  const refusal = runeSockets.operate(player, request);
  if (refusal) return refusal;
  const worn = runeSockets.worn(player, request.slot).map((rune) => inlayEntry(player, rune));
  return { operation: request.operation, worn };
});

serve(CMD_RUNE_NUM, (player, request) => {
  const { kind } = request;
  const rune = cultivable(player, request.uniqueid);
  if (rune && kind === RUNE_TAB_TYPE.TYPE_LV) return { kind, ...pageOfPiles(feedOf(player, rune), request) };
  if (!rune || kind !== RUNE_TAB_TYPE.TYPE_ADV) return 'failed';
  const prey = preyOf(player, rune);
  return { kind, total: prey.length, entries: pageOf(prey, request).map((one) => inlayEntry(player, one)) };
});

serve(CMD_RUNE_LV, (player, { uniqueid, operation, material }) => {
  const rune = cultivable(player, uniqueid);
  const grow = GROWTH[operation];
  if (!rune || !grow) return 'failed';
  const growth = grow(player, rune, material);
  if (typeof growth === 'string') return growth;
  return { unused: 0, operation, ...growth, record: inlayEntry(player, rune) };
});

serve(CMD_RUNE_BACK, (player, { uniqueid }) => {
  const rune = cultivable(player, uniqueid);
  if (!rune) return 'failed';
  if (rune.adv <= 0) return 'lowest';
  if (!spend(player, [diamonds(lingfutuihuqhuafei())])) return 'noDiamonds';
  // The refund is worked out before adv drops, since demotionRefund must see the stage that is
  // being given up.
  const { rewards: refund } = grant(player, demotionRefund(rune));
  rune.adv--;
  return { unused: 0, record: inlayEntry(player, rune), refund };
});

strengthSource((player, _hero, slot) =>
  runeSockets.worn(player, slot).map((rune) => percentBoost(runeRow(rune)?.attributetype ?? -1, runeValue(rune))),
);

redPoint(TIP_TYPE.TYPE_RUNE_EQUIP, runeSockets.dots);
