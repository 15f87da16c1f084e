/** Strengthening and refining, and taking them back. */
import {
  breachBonus,
  recastRefund,
  refineBonus,
  refineCosts,
  refined,
  refineRefund,
  steppedBack,
  strengthenLimit,
  strengthenPrice,
} from '@/bag/equipment/rules';
import { pieceRow } from '@/bag/tables';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { chongzhuhuafei, wuqituihuqhuafei } from '@/core/formulas/growth';
import { type EquipRecord, type HeroRecord, LEVELS_AT_ONCE } from '@/core/heroes/records';
import { CountStrengLevel, EQUIPMAKE_TYPE } from '@/core/heroes/statistics';
import { NONE, sumOf } from '@/core/numbers';
import { diamonds, silver } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { LVDOWN_EQUIP, LVUP_AUTO, LVUP_COST, LVUP_EQUIP, OPERATION } from '@/growth/messages';
import {
  count,
  equipmentBag,
  formation,
  grant,
  overallBoost,
  owned,
  type Player,
  profile,
  redPoint,
  serve,
  spend,
  strengthSource,
} from '../../core';
import { lowered, raised, refused, shortOf } from '../growth/replies';
import { equipEntry } from './entries';

/** The quoted price travels as an int32. */
const HIGHEST_QUOTE = 2 ** 31 - 1;

const silverOf = (player: Player) => owned(player, ITEM_TYPE.TYPE_SILVER);
/**
 * An empty slot holds NONE and a hero may have no equip at all; callers get real pieces or an
 * empty list.
 */
const wornBy = ({ equip = [] }: HeroRecord) => equip.filter((piece) => piece !== NONE);
/**
 * Both caps are the highest level that can be reached: with a piece limit of 80 and a player at
 * level 50, a piece at 49 may rise and one at 50 may not.
 */
const mayRise = (player: Player, piece: EquipRecord) =>
  piece.lv < Math.min(strengthenLimit(piece), profile(player).level);

strengthSource((_, hero) => overallBoost(sumOf(wornBy(hero), (piece) => refineBonus(piece) + breachBonus(piece))));

/** Announces how far the line-up's sets have come: after they have grown, and after a piece has been put on. */
export function countMasters(player: Player) {
  const best = (measure: (hero: HeroRecord) => number) => Math.max(...formation(player).map(measure));
  const master = (kind: EQUIPMAKE_TYPE) => best(({ equip = [] }) => CountStrengLevel(kind, equip));
  count(player, DEED.strengthenMaster, master(EQUIPMAKE_TYPE.TYPE_STRENG));
  count(player, DEED.refineMaster, master(EQUIPMAKE_TYPE.TYPE_REFINE));
  count(
    player,
    DEED.refineBonus,
    best((hero) => sumOf(wornBy(hero), refineBonus)),
  );
}

/** Level by level, always the lowest piece, as far as the limits and the silver go. It changes nothing yet. */
function planRun(player: Player, pieces: readonly EquipRecord[], budget: number, most = Infinity) {
  // The run raises copies, so a quote can be planned without touching the bag. carryOut writes the
  // levels back by uniqueid.
  const run = { after: pieces.map((piece) => ({ ...piece })), cost: 0, levels: 0, nextStep: 0 };
  while (run.levels < most) {
    // filter makes a new array, so sorting leaves the order of run.after alone, and among equal
    // levels the earlier piece wins. The piece picked is still the object inside run.after, so
    // raising it moves the plan on.
    const [lowest] = run.after.filter((piece) => mayRise(player, piece)).sort((a, b) => a.lv - b.lv);
    // Set before the budget is checked: a run stopped by silver still names the price it could not
    // pay, while 0 means that no piece may rise. With a budget of 250 and steps of 100, 100 and
    // 120, the run ends with cost 200, levels 2 and nextStep 120.
    run.nextStep = lowest ? strengthenPrice(lowest) : 0;
    if (!lowest || run.cost + run.nextStep > budget) break;
    run.cost += run.nextStep;
    run.levels++;
    lowest.lv++;
  }
  return run;
}

/** Gives the word for a refusal, or nothing. */
function carryOut(player: Player, { after, cost, levels, nextStep }: ReturnType<typeof planRun>) {
  if (levels === 0 && nextStep === 0) return 'limit';
  // Reaching this with no levels means that there was a next step but the budget did not cover it.
  // Payment comes before the writes below, so a refusal leaves the levels as they were.
  if (levels === 0 || !spend(player, [silver(cost)])) return 'noSilver';
  for (const { uniqueid, lv } of after) Object.assign(equipmentBag.find(player, uniqueid) ?? {}, { lv });
  count(player, DEED.strengthen, levels);
  // Has to follow the new levels, because the masters are measured on the line-up's pieces as they
  // now stand.
  countMasters(player);
  return undefined;
}

function strengthen(player: Player, piece: EquipRecord, levels: number) {
  // A run of several levels that the silver cuts short still succeeds with those it could pay for;
  // it is refused for silver only if not even one was possible.
  if (![1, LEVELS_AT_ONCE].includes(levels)) return refused('failed');
  const refusal = carryOut(player, planRun(player, [piece], silverOf(player), levels));
  return refusal ? refused(refusal) : raised(equipEntry(player, piece));
}

function refine(player: Player, piece: EquipRecord, materialId: number) {
  const next = refined(piece);
  if (!next) return refused('impossible');
  const { takesPiece, costs } = refineCosts(piece);
  if (takesPiece) {
    const material = equipmentBag.spare(player).find(({ uniqueid }) => uniqueid === materialId);
    // The material must come from the spare pieces, have the same quality as the piece and not be
    // the piece itself, which would otherwise be refined and then removed.
    const fits = material && materialId !== piece.uniqueid && pieceRow(material)?.quality === pieceRow(piece)?.quality;
    if (!fits) return shortOf(player);
    // Paid before the material is removed, so that a player short of silver keeps it.
    if (!spend(player, costs)) return refused('noSilver');
    equipmentBag.remove(player, [materialId]);
  } else if (!spend(player, costs)) {
    return shortOf(player, costs);
  }
  Object.assign(piece, next);
  countMasters(player);
  return raised(equipEntry(player, piece), takesPiece ? materialId : NONE);
}

// The meaning of argument depends on the operation: a number of levels for strengthening, the
// unique id of the material for refining.
serve(LVUP_EQUIP, (player, { uniqueid, operation, argument }) => {
  const piece = equipmentBag.find(player, uniqueid);
  if (piece && operation === OPERATION.level) return strengthen(player, piece, argument);
  if (piece && operation === OPERATION.advance) return refine(player, piece, argument);
  return refused('failed');
});

const fielded = (player: Player, uniqueid: number) =>
  formation(player).find((hero) => uniqueid !== NONE && hero.uniqueid === uniqueid);

// A player who cannot pay for a single level is told the price of that one.
serve(LVUP_COST, (player, { uniqueid }) => {
  const hero = fielded(player, uniqueid);
  if (!hero) return refused('failed');
  // A run never costs more than its budget, so capping the budget caps the total as well. If no
  // piece may rise, cost and nextStep are both 0, and so is the quote.
  const { cost, nextStep } = planRun(player, wornBy(hero), Math.min(silverOf(player), HIGHEST_QUOTE));
  return { ...raised(null), cost: cost || nextStep };
});

// Silver keeps coming in after the quote, so the run is held to the price that the player has seen.
serve(LVUP_AUTO, (player, { uniqueid, cost }) => {
  const hero = fielded(player, uniqueid);
  if (!hero || cost < 0) return refused('failed');
  if (hero.equip?.includes(NONE)) return shortOf(player);
  const run = planRun(player, wornBy(hero), Math.min(cost, silverOf(player)));
  // The quote no longer covers even one step, although the silver would. With a quote of 500, a
  // next step of 600 and 900 silver in hand, carryOut would answer noSilver, which would be
  // untrue.
  if (run.levels === 0 && run.nextStep > 0 && run.nextStep <= silverOf(player)) return shortOf(player);
  const refusal = carryOut(player, run);
  return refusal ? refused(refusal) : raised(run.after.map((piece) => equipEntry(player, piece)));
});

serve(LVDOWN_EQUIP, (player, { uniqueid, operation }) => {
  const piece = equipmentBag.find(player, uniqueid);
  if (!piece || !Object.values<number>(OPERATION).includes(operation)) return refused('failed');
  // The refund is worked out while the piece still has its old level or stage; after the
  // assignment below it would be reckoned from the lowered piece.
  const { after, price, refund } =
    operation === OPERATION.level
      ? { after: piece.lv > 1 && { lv: 1 }, price: chongzhuhuafei(), refund: [recastRefund(piece)] }
      : { after: steppedBack(piece), price: wuqituihuqhuafei(), refund: refineRefund(piece) };
  // For a piece at level 1 the && above yields false, so it is turned away here before any
  // diamonds are spent.
  if (!after) return refused('lowest');
  if (!spend(player, [diamonds(price)])) return refused('noDiamonds');
  return lowered(equipEntry(player, Object.assign(piece, after)), grant(player, refund).rewards);
});

redPoint(TIP_TYPE.TYPE_EQUIP_LVUP, (player) => {
  const canRise = (piece: EquipRecord) => mayRise(player, piece) && strengthenPrice(piece) <= silverOf(player);
  // One affordable level on one worn piece is enough to mark a hero. The numbers in on are indices
  // into the formation, not hero ids.
  const on = formation(player).flatMap((hero, slot) => (wornBy(hero).some(canRise) ? [slot] : []));
  return { display: on.length > 0, on };
});
