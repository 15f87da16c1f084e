/** Takes heroes or pieces all the way back, with what each single step back would return. */

import { recastRefund, refineRefund, steppedBack } from '@/bag/equipment/rules';
import { CMD_BAG_BATCH_BACK, CMD_BAG_BATCH_LIST, MOST_RESTORED, RESTORE_KIND } from '@/bag/restore/messages';
import { restorePrice } from '@/bag/restore/price';
import type { Material } from '@/core/bag/entries';
import type { EquipRecord } from '@/core/heroes/records';
import { NONE, sumOf } from '@/core/numbers';
import { diamonds, type Reward } from '@/core/rewards';
import { previousStage, stepBackRefund } from '@/growth/advance';
import { type Awakenable, type Awakening, awakenRefund, BREAKTHROUGH, HERO_AWAKENING } from '@/growth/awakening';
import { equipmentBag, grant, heroBag, heroEntry, type OwnedHero, type Player, serve, spend, summed } from '../../core';
import { resetLevels } from '../growth/heroes';
import { equipEntry, heroOrder, orderedBy, pageOf, pieceOrder } from './entries';

/**
 * Changes the entry itself, one stage per round. The refund is taken before the stage is written,
 * because it depends on the stage being left. An awaken of 3 is refunded at 3, 2 and 1 and ends at
 * 0; before must return undefined at the bottom, or the loop would not end.
 */
function stepAllBack<Entry extends object>(
  entry: Entry,
  before: (entry: Entry) => object | undefined,
  refundOf: (entry: Entry) => Reward[],
) {
  const refund: Reward[] = [];
  for (let stage = before(entry); stage; stage = before(entry)) {
    refund.push(...refundOf(entry));
    Object.assign(entry, stage);
  }
  return refund;
}

const undoAwakening = <Target>(kind: Awakening<Target>, target: Target & Awakenable) =>
  stepAllBack(
    target,
    ({ awaken = 0 }) => (awaken > 0 ? { awaken: awaken - 1 } : undefined),
    (each) => awakenRefund(kind, each),
  );

const restoreHero = (hero: OwnedHero) => [
  ...resetLevels(hero),
  ...stepAllBack(hero, previousStage, stepBackRefund),
  ...undoAwakening(HERO_AWAKENING, hero),
];

function restorePiece(piece: EquipRecord) {
  // Reckoned before the level is reset, since recastRefund reads the piece as it stands.
  const silver = recastRefund(piece);
  piece.lv = 1;
  return [silver, ...stepAllBack(piece, steppedBack, refineRefund), ...undoAwakening(BREAKTHROUGH, piece)];
}

/**
 * The restoring is put off in a function, so the list can show entries without changing anything,
 * and a batch can be priced and paid for first.
 */
interface Restorable {
  entry: Material;
  restore(): Reward[];
}

/** Cultivated, and neither in the line-up, in support nor worn. */
function restorables(player: Player, kind: number): Restorable[] | undefined {
  if (kind === RESTORE_KIND.heroes) {
    const heroes = heroBag.all(player).filter((hero) => heroBag.isCultivated(hero) && !heroBag.isPlaced(player, hero));
    return orderedBy(heroes, heroOrder).map((hero) => ({
      entry: heroEntry(player, hero),
      restore: () => restoreHero(hero),
    }));
  }
  if (kind !== RESTORE_KIND.equipment) return undefined;
  const grown = equipmentBag.all(player).filter(equipmentBag.isCultivated);
  // The entry is built before the filter because equipEntry is what finds the wearer; worn pieces
  // then drop out by equiphero.
  return orderedBy(grown, pieceOrder)
    .map((piece) => ({ entry: equipEntry(player, piece), restore: () => restorePiece(piece) }))
    .filter(({ entry }) => entry.equiphero === NONE);
}

serve(CMD_BAG_BATCH_LIST, (player, request) => {
  // An unknown kind gives undefined and fails, while a known kind with nothing to restore gives an
  // empty list and a total of 0.
  const all = restorables(player, request.kind);
  if (!all) return 'failed';
  return { kind: request.kind, total: all.length, entries: pageOf(all, request).map(({ entry }) => entry) };
});

serve(CMD_BAG_BATCH_BACK, (player, { kind, uniqueids }) => {
  if (!Array.isArray(uniqueids) || uniqueids.length < 1 || uniqueids.length > MOST_RESTORED) return 'failed';
  const chosen = restorables(player, kind)?.filter(({ entry }) => uniqueids.includes(entry.uniqueid)) ?? [];
  // Catches ids that are unknown, not restorable or repeated: [7, 7] finds one entry for a length
  // of two. One bad id refuses the whole batch before anything is paid.
  if (chosen.length !== uniqueids.length) return 'failed';
  // The price comes from the entries as listed, so it has to be taken before restore runs.
  const price = sumOf(chosen, ({ entry }) => restorePrice(entry));
  if (!spend(player, [diamonds(price)])) return 'noDiamonds';
  // Calling restore is what takes the heroes or pieces back; the refunds of the whole batch are
  // then added up, and empty amounts are left out of the grant.
  const refund = summed(chosen.flatMap(({ restore }) => restore())).filter(({ num }) => num > 0);
  // Looked up again after the restoring, and in the order of the request rather than that of the
  // list.
  const restored = uniqueids.map((uniqueid) => {
    const hero = heroBag.find(player, uniqueid);
    return hero ? heroEntry(player, hero) : (equipmentBag.find(player, uniqueid) ?? null);
  });
  return { unused: kind, restored, refund: grant(player, refund).rewards };
});
