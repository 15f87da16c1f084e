/** Support heroes: they complete fetters, and raise every statistic of the line-up. */
import { DEED } from '@/core/deeds';
import { heroFamily } from '@/core/heroes/records';
import { fetterGain, SUPPORT_SLOTS, supportBonus, supportUnlock } from '@/core/heroes/slots';
import { NONE, range, sumOf } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { HELP_AUTO, HELP_DOWN, HELP_GET, HELP_LIST, HELP_UP } from '@/heroes/messages';
import {
  army,
  count,
  hasUnlocked,
  heroBag,
  type OwnedHero,
  overallBoost,
  type Player,
  pageOf,
  profile,
  redPoint,
  serve,
  strengthSource,
} from '../../core';

/**
 * Slot numbers count from 0 and double as indexes into the stored `support` list.
 */
const SLOTS = range(0, SUPPORT_SLOTS - 1);

/**
 * Ids that are NONE or no longer in the bag drop out, so the result may be shorter than
 * `uniqueids` and its indexes say nothing about slots.
 */
const heroesWith = (player: Player, uniqueids: number[]) =>
  uniqueids.flatMap((uniqueid) => (uniqueid !== NONE && heroBag.find(player, uniqueid)) || []);
const heroIn = (player: Player, slot: number) => heroBag.find(player, army(player).support[slot] ?? NONE);
const totalBonus = (player: Player) => sumOf(heroesWith(player, army(player).support), supportBonus);

const fielded = (player: Player) =>
  heroesWith(
    player,
    army(player).lineUp.map(({ uniqueid }) => uniqueid),
  );

const isOpen = (player: Player, slot: number) =>
  hasUnlocked(player, FUNCTION_OPEN.TYPE_助战) && profile(player).level >= supportUnlock(slot);
const vacancies = (player: Player) => SLOTS.filter((slot) => isOpen(player, slot) && !heroIn(player, slot));

function assign(player: Player, slot: number, uniqueid: number) {
  const { support } = army(player);
  // Rebuilds the list with one entry for each slot, so a stored list that is too short gets padded
  // with NONE.
  army(player).support = SLOTS.map((at) => (at === slot ? uniqueid : (support[at] ?? NONE)));
}

/** Those who may fill a slot: no general serves twice, in the line-up and the support together. */
function eligible(player: Player, slot: number) {
  // The slot's own occupant is left out of the count, so that he, or another of his family, may be
  // put there again.
  const others = army(player).support.filter((_, at) => at !== slot);
  const serving = new Set([...fielded(player), ...heroesWith(player, others)].map(({ heroid }) => heroFamily(heroid)));
  return heroBag.all(player).filter(({ heroid }) => !serving.has(heroFamily(heroid)));
}

/** The best of each family, the most useful first. */
function candidates(player: Player, slot: number) {
  const lineUp = fielded(player).map(({ heroid }) => heroid);
  const best = new Map<number, OwnedHero>();
  // Sorted by bonus first, so the first hero met of a family is its best and later ones are
  // skipped.
  for (const hero of eligible(player, slot).sort((a, b) => supportBonus(b) - supportBonus(a))) {
    if (!best.has(heroFamily(hero.heroid))) best.set(heroFamily(hero.heroid), hero);
  }
  // A fetter raises one of a hero's four statistics; the bonus raises all four of everybody.
  const use = (hero: OwnedHero) => supportBonus(hero) * 4 * lineUp.length + fetterGain(hero.heroid, lineUp);
  // With six in the line-up, a bonus of 5 without a fetter weighs 5 * 4 * 6 = 120; a bonus of 4
  // with a fetter gain of 30 weighs 96 + 30 = 126 and goes first.
  return [...best.values()].sort((a, b) => use(b) - use(a));
}

export function countSupport(player: Player) {
  const bonus = totalBonus(player);
  if (bonus > 0) count(player, DEED.supportBonus, bonus);
}

/** For a general who enters the line-up. */
export function withdrawFamily(player: Player, { heroid }: OwnedHero) {
  // `eligible` keeps families apart only when a support slot is filled. This covers the other
  // direction, when the line-up changes, and has to run before that reply is built.
  for (const slot of SLOTS) {
    if (heroFamily(heroIn(player, slot)?.heroid ?? NONE) === heroFamily(heroid)) assign(player, slot, NONE);
  }
}

function done(player: Player) {
  countSupport(player);
  return { slots: SLOTS.map((slot) => heroIn(player, slot) ?? NONE) };
}

serve(HELP_GET, done);

serve(HELP_LIST, (player, { target, ...asked }) => {
  if (!isOpen(player, target)) return 'noSlot';
  const present = heroIn(player, target);
  // The occupant is eligible for his own slot, so without the filter he could be listed twice.
  const all = [...(present ? [present] : []), ...candidates(player, target).filter((hero) => hero !== present)];
  const entries = pageOf(all, asked);
  return entries ? { entries, total: all.length } : 'noSlot';
});

serve(HELP_UP, (player, { target, uniqueid }) => {
  const hero = heroBag.find(player, uniqueid);
  if (!hero || !isOpen(player, target)) return 'noSlot';
  // Compares objects, not ids: `heroBag.find` and `heroBag.all` must hand out the same record.
  if (!eligible(player, target).includes(hero)) return 'twice';
  assign(player, target, uniqueid);
  return done(player);
});

serve(HELP_DOWN, (player, { target, uniqueid }) => {
  // An empty slot, or one that meanwhile holds somebody else, is refused rather than cleared.
  if (heroIn(player, target)?.uniqueid !== uniqueid) return 'noSlot';
  assign(player, target, NONE);
  return done(player);
});

serve(HELP_AUTO, (player) => {
  const slots = vacancies(player);
  if (slots.length === 0) return 'noSlot';
  const best = candidates(player, NONE);
  // The list is drawn up once, before the first assignment; as it holds one hero for each family,
  // the vacancies cannot receive two of a kind. With three vacancies and two candidates, the third
  // stays NONE.
  for (const slot of slots) assign(player, slot, best.shift()?.uniqueid ?? NONE);
  return done(player);
});

strengthSource((player) => overallBoost(totalBonus(player)));

redPoint(TIP_TYPE.TYPE_HERO_HELPADD, (player) => vacancies(player).length > 0 && eligible(player, NONE).length > 0);
