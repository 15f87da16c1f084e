/*
 * Turns heroes, equipment or papers into better ones for silver. For heroes and equipment the
 * request's type and quality pick a pool, materialsFor settles which unique ids are used up, and
 * after payment and removal draw picks one result per synthesis from the pool. Papers involve no
 * draw: a fixed number of one kind gives one of the next quality. The red points use the same
 * pools and spares to tell whether a synthesis could be made now.
 */
import { CMD_MIX_DATA, CMD_RUNE_MIX, CMD_RUNE_MIX_NUM, type MixResult } from '@/bag/synthesis/messages';
import { MATERIALS_PER_SYNTHESIS, MIXABLE_QUALITIES, paperOf, paperQuality, poolFor } from '@/bag/synthesis/rules';
import type { SynthesisPoolRow } from '@/bag/tables';
import { MIX_TYPE } from '@/core/bag/entries';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import type { RequestOf } from '@/core/net';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { itemsOf, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { count, equipmentBag, grant, heroBag, isCount, owned, type Player, redPoint, serve, spend } from '../../core';
import { announceFinds } from '../social/finds';
import { ofQuality, spares } from './materials';

/** Luck doubles a result of a batch. A single result is always shown as one, so luck lifts its quality instead. */
function draw({ dice }: Player, type: number, pool: SynthesisPoolRow, batch: boolean): MixResult {
  // percent runs parallel to rewardid and gives the weight of each reward; a reward without a
  // weight counts as 0.
  const from = ({ rewardid, percent }: SynthesisPoolRow) => dice.weighted(rewardid, (_, index) => percent[index] ?? 0);
  if (!dice.chance(pool.probability / 100)) return { id: from(pool) };
  if (batch) return { id: from(pool), crit: true };
  // The pool's own quality is that of its results, so asking with it gives the pool one step
  // higher. If there is none, the lucky draw falls back to a plain result without a flag.
  const better = poolFor(type, pool.quality);
  return better ? { id: from(better), crit2: true } : { id: from(pool) };
}

/** The unique ids to use up, or the word for a refusal. */
function materialsFor(player: Player, { type, quality, batch, count, materials }: RequestOf<typeof CMD_MIX_DATA>) {
  if (!(batch ? isCount(count) : count === 1) || !Array.isArray(materials)) return 'noItems';
  const needed = MATERIALS_PER_SYNTHESIS * count;
  const all = spares(player, type);
  // A batch ignores the ids sent and takes the first of the quality, with the lowest rarity in
  // front. A single synthesis uses just the ids that the player placed, as far as they are spare.
  const chosen = batch
    ? ofQuality(all, quality).slice(0, needed)
    : all.filter(({ uniqueid }) => materials.includes(uniqueid));
  // The second test catches repeated ids: five different ones with one sent twice would still find
  // five spares, but the list has six.
  if (chosen.length !== needed || (!batch && materials.length !== needed)) return 'noItems';
  // Only a single synthesis can fail here, because a batch was already picked by quality.
  return chosen.every((spare) => spare.quality === quality) ? chosen.map(({ uniqueid }) => uniqueid) : 'wrongQuality';
}

// More leaves the bag than enters it, so it is never too full for a synthesis.
serve(CMD_MIX_DATA, (player, request) => {
  const { type, quality, batch } = request;
  const ofHeroes = type === MIX_TYPE.TYPE_HERO;
  // Other types of MIX_TYPE serve for listing materials and have no pool here, so they end as
  // noTarget.
  const pool = ofHeroes || type === MIX_TYPE.TYPE_EQUIP ? poolFor(type, quality) : undefined;
  if (!pool || quality < 1) return { outcome: 'noTarget', type, batch };
  const materials = materialsFor(player, request);
  if (typeof materials === 'string') return { outcome: materials, type, batch };
  // Silver is taken after the materials have been checked and before they are removed, so a
  // refusal costs the player nothing.
  if (!spend(player, [silver(pool.consume * request.count)])) return { outcome: 'noSilver', type, batch };
  (ofHeroes ? heroBag : equipmentBag).remove(player, materials);

  const results = Array.from({ length: request.count }, () => draw(player, type, pool, batch));
  const kind = ofHeroes ? ITEM_TYPE.TYPE_HERO : ITEM_TYPE.TYPE_EQUIP;
  // Only crit doubles the number; crit2 has already shown itself in a better id and stays at one.
  const gained = results.map(({ id, crit }) => ({ type: kind, id, num: crit ? 2 : 1 }));
  grant(player, gained);
  announceFinds(player, '合成', gained);
  // Counts syntheses, while the deed below counts pieces: ten syntheses with three doubled give 10
  // here and 13 there.
  count(player, DEED.synthesis, request.count);
  if (!ofHeroes)
    count(
      player,
      DEED.equipSynthesised(pool.quality),
      sumOf(gained, ({ num }) => num),
    );
  return { type, batch, results };
});

serve(CMD_RUNE_MIX_NUM, (player) => ({
  papers: tableRows(res.Json.JSON_PaperExp).map(({ id }) => ({ id, num: owned(player, ITEM_TYPE.TYPE_ITEM, id) })),
}));

serve(CMD_RUNE_MIX, (player, { paper, count: times }) => {
  const quality = paperQuality(paper);
  const better = paperOf(quality + 1);
  // Going from id to quality and back must give the same id, which rules out items that are not
  // papers. The next quality must also exist and be open to synthesis.
  if (paperOf(quality)?.id !== paper || !better?.synthesis) return 'limit';
  const sheets = itemsOf(paper, MATERIALS_PER_SYNTHESIS * times);
  if (times < 1 || !spend(player, [sheets])) return 'noItems';
  if (!spend(player, [silver(better.synthesiscost * times)])) return 'noSilver';
  count(player, DEED.synthesis, times);
  return grant(player, [itemsOf(better.id, times)]);
});

const canSynthesise = (type: number) => (player: Player) => {
  const all = spares(player, type);
  // A quality without a pool costs Infinity, so it can never light the red point. The test covers
  // the price of one synthesis, not of a batch.
  const isPayable = (quality: number) =>
    (poolFor(type, quality)?.consume ?? Infinity) <= owned(player, ITEM_TYPE.TYPE_SILVER);
  return MIXABLE_QUALITIES.some(
    (quality) => isPayable(quality) && ofQuality(all, quality).length >= MATERIALS_PER_SYNTHESIS,
  );
};

redPoint(TIP_TYPE.TYPE_HERO_MIX, canSynthesise(MIX_TYPE.TYPE_HERO));
redPoint(TIP_TYPE.TYPE_EQUIP_MIX, canSynthesise(MIX_TYPE.TYPE_EQUIP));
