/** What a rune may be fed or may devour, and what that is worth. */

import { expNeeded, type FeedEntry, runeCostRow, runeQuality } from '@/core/bag/runes';
import { ITEM_TYPE } from '@/core/enums';
import { clamp, NONE, range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { itemsOf, type Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { type OwnedRune, owned, type Player, runeBag } from '../../core';
import { orderedBy } from '../bag/entries';

const { TYPE_ITEM, TYPE_符石 } = ITEM_TYPE;
/** Runes of up to so many stars are fodder for any better one. */
const FODDER_QUALITY = 3;

/** From the poorest up. */
const papers = () => tableRows(res.Json.JSON_PaperExp);

/** All the experience that has gone into it. */
const expWithin = (rune: OwnedRune) =>
  rune.exp + sumOf(range(1, rune.lv).slice(0, -1), (lv) => expNeeded({ ...rune, lv }));

/** The levels of a devoured rune come back as paper. */
export function paperFor(rune: OwnedRune): Reward[] {
  let left = expWithin(rune);
  return papers()
    .toReversed()
    .flatMap(({ id, exp }) => {
      const num = Math.floor(left / exp);
      left -= num * exp;
      return num > 0 ? itemsOf(id, num) : [];
    });
}

/** Neither worn nor advanced; the least grown first, since the page takes the first unasked. */
function expendable(player: Player, target: OwnedRune) {
  const others = runeBag.all(player).filter(({ uniqueid }) => uniqueid !== target.uniqueid);
  const free = others.filter(({ equipform, adv }) => equipform === NONE && adv === 0);
  return orderedBy(free, (rune) => [expWithin(rune), rune.runeid]);
}

export const preyOf = (player: Player, target: OwnedRune) =>
  expendable(player, target).filter((rune) => runeQuality(rune) === runeQuality(target));

export interface Pile {
  entry: FeedEntry;
  num: number;
}

/**
 * In the order in which "select ten" does least harm: fodder, the paper that suits the rune's quality and poorer, other
 * runes up to its quality, and last the paper that is too good for it. Feeding changes nothing in this order.
 */
export function feedOf(player: Player, target: OwnedRune): Pile[] {
  const quality = runeQuality(target);
  const sheets = papers().map(({ id, exp }) => ({
    entry: { type: TYPE_ITEM, id, exp },
    num: owned(player, TYPE_ITEM, id),
  }));
  const runes = expendable(player, target).filter((rune) => runeQuality(rune) <= quality);
  const isFodder = (rune: OwnedRune) =>
    runeQuality(rune) <= Math.min(FODDER_QUALITY, quality - 1) && !runeBag.isCultivated(rune);
  const pileOf = (rune: OwnedRune) => {
    const exp = (runeCostRow(rune)?.growthvalue ?? 0) + expWithin(rune);
    return { entry: { type: TYPE_符石, id: rune.runeid, uniqueid: rune.uniqueid, exp }, num: 1 };
  };
  return [
    ...runes.filter(isFodder).map(pileOf),
    ...sheets.slice(0, quality).reverse(),
    ...runes.filter((rune) => !isFodder(rune)).map(pileOf),
    ...sheets.slice(quality),
  ];
}

const LONGEST_PAGE = 600;

/** Each sheet is an entry, and there may be thousands: only those of the page are written out. */
export function pageOfPiles(piles: readonly Pile[], { start, end }: { start: number; end: number }) {
  const last = Math.min(end, Math.max(0, start) + LONGEST_PAGE);
  let total = 0;
  const entries = piles.flatMap(({ entry, num }) => {
    const length = clamp(last - total, 0, num) - clamp(start - total, 0, num);
    total += num;
    return Array.from({ length }, () => entry);
  });
  return { total, entries };
}
