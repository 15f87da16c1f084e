/** Heroes and pieces that may be used up: neither placed nor cultivated. */

import { MATERIALS_PER_SYNTHESIS, MIXABLE_QUALITIES } from '@/bag/synthesis/rules';
import { breachRow, pieceRow } from '@/bag/tables';
import { ANY_QUALITY, type Material, MIX_TYPE } from '@/core/bag/entries';
import { CMD_BAG_HERO_LVUP } from '@/core/bag/messages';
import type { EquipRecord } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { isReborn } from '@/growth/advance';
import { equipmentBag, heroBag, heroEntry, type Player, serve } from '../../core';
import { copiesOfFielded, equipEntry, orderedBy, pageOf } from './entries';

export interface Spare {
  uniqueid: number;
  quality: number;
  /** The higher, the later it is offered: the divine have 1, and whoever was given away reborn has 2. */
  rarity: number;
  entry(): Material;
}

/** Tells the copies that breaking through a piece in use would take. `chosen` are the pieces that are being worked on. */
function copiesOfUsed(player: Player, chosen: readonly number[]) {
  const unused = new Set(equipmentBag.spare(player).map(({ uniqueid }) => uniqueid));
  const inUse = equipmentBag.all(player).filter(({ uniqueid }) => !unused.has(uniqueid) || chosen.includes(uniqueid));
  const wanted = new Set(inUse.flatMap((piece) => ((breachRow(piece)?.carrylv ?? 0) > 0 ? piece.equipid : [])));
  return ({ equipid }: EquipRecord) => wanted.has(equipid);
}

/** Heroes for an even `MIX_TYPE`, else pieces. What would awaken the line-up or break a piece through is offered last. */
export function spares(player: Player, kind: number, chosen: readonly number[] = []): Spare[] {
  const spare = (
    uniqueid: number,
    row: { quality: number; god: number } | null | undefined,
    entry: () => Material,
    rarity = row?.god ?? 0,
  ) => ({ uniqueid, quality: row?.quality ?? 0, rarity, entry });
  if (kind % 2 === MIX_TYPE.TYPE_HERO) {
    const isCopy = copiesOfFielded(player);
    return orderedBy(heroBag.spare(player), (hero) => [isCopy(hero) ? 1 : 0]).map((hero) =>
      spare(hero.uniqueid, heroRow(hero.heroid), () => heroEntry(player, hero), isReborn(hero) ? 2 : undefined),
    );
  }
  const isCopy = copiesOfUsed(player, chosen);
  return orderedBy(equipmentBag.spare(player), (piece) => [isCopy(piece) ? 1 : 0]).map((piece) =>
    spare(piece.uniqueid, pieceRow(piece), () => equipEntry(player, piece)),
  );
}

/** The divine ones last. */
export const ofQuality = (all: Spare[], quality: number) =>
  all.filter((spare) => spare.quality === quality).sort((a, b) => a.rarity - b.rarity);

/** Five for the slots of a synthesis. Those that lie there already come first: the client skips them. */
function quickAdd(all: Spare[], wanted: number, placed: readonly number[]) {
  const isEnough = (quality: number) => ofQuality(all, quality).length >= MATERIALS_PER_SYNTHESIS;
  const quality = MIXABLE_QUALITIES.find((each) => (wanted === ANY_QUALITY ? isEnough(each) : each === wanted));
  const fitting = orderedBy(ofQuality(all, quality ?? 0), ({ uniqueid }) => [placed.includes(uniqueid) ? 0 : 1]);
  return fitting.slice(0, MATERIALS_PER_SYNTHESIS);
}

serve(CMD_BAG_HERO_LVUP, (player, request) => {
  const { kind, quality, except } = request;
  if (!Object.values<number>(MIX_TYPE).includes(kind) || !Array.isArray(except)) return 'failed';
  const all = spares(player, kind, except);
  const answer = (found: Spare[], total = found.length) =>
    ({ kind, total, entries: found.map(({ entry }) => entry()) }) as const;

  if (kind >= MIX_TYPE.TYPE_ALLHERO) {
    const entries = MIXABLE_QUALITIES.map((each) => ({ quality: each, num: ofQuality(all, each).length }));
    return { kind, total: entries.length, entries };
  }
  if (kind >= MIX_TYPE.TYPE_AUTOHERO) return answer(quickAdd(all, quality, except));

  const fitting = (quality === ANY_QUALITY ? all : ofQuality(all, quality)).filter(
    ({ uniqueid }) => !except.includes(uniqueid),
  );
  // Screens take the first unasked, so the cheapest comes first.
  const ordered = orderedBy(fitting, (spare) => [spare.quality, spare.rarity]);
  return answer(pageOf(ordered, request), ordered.length);
});
