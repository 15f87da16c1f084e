/** Who stands in the line-up, and where. */
import { heroFamily } from '@/core/heroes/records';
import { lineUpUnlock, rowOfHero, rowOfPlace } from '@/core/heroes/slots';
import { computeHero } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { FORMATION_CHANGE, FORMATION_GET, FORMATION_UP } from '@/heroes/messages';
import {
  army,
  consoleCommand,
  formation,
  heroBag,
  type OwnedHero,
  type Player,
  profile,
  redPoint,
  serve,
  wholeNumber,
} from '../../core';
import { countSupport, withdrawFamily } from './support';

type Slot = ReturnType<typeof army>['lineUp'][number];

const qualityOf = ({ heroid }: OwnedHero) => heroRow(heroid)?.quality ?? 0;
const done = (player: Player) => ({ formation: formation(player) });
const slotOn = (player: Player, place: number) => army(player).lineUp.find(({ pos }) => pos === place);

const freeSlot = (player: Player) =>
  army(player).lineUp.find(({ uniqueid }, index) => uniqueid === NONE && profile(player).level >= lineUpUnlock(index));

/** Empty slots hold a place too, so that every move is an exchange. */
function exchangePlaces(one: Slot, other: Slot) {
  [one.pos, other.pos] = [other.pos, one.pos];
}

/** The slot whose place a hero of this row takes when he enters `slot`: that one itself, or an empty one. */
function placeFor(player: Player, slot: Slot, row?: number) {
  const empty = army(player).lineUp.filter(({ uniqueid }) => uniqueid === NONE);
  const choices = [...(slot.uniqueid === NONE ? [] : [slot]), ...empty.sort((a, b) => a.pos - b.pos)];
  return choices.find(({ pos }) => rowOfPlace(pos) === row);
}

/** Tells whose row has no place left for the next free slot. Without such a slot, nobody's. */
export function findsNoPlace(player: Player) {
  const free = freeSlot(player);
  return ({ heroid }: OwnedHero) => free !== undefined && !placeFor(player, free, rowOfHero(heroid));
}

serve(FORMATION_GET, (player) => {
  // A support hero may have advanced since the support screen last asked.
  countSupport(player);
  return done(player);
});

serve(FORMATION_UP, (player, { target, uniqueid }) => {
  const hero = heroBag.find(player, uniqueid);
  const slot = target === NONE ? freeSlot(player) : slotOn(player, target);
  const leaver = slot && heroBag.find(player, slot.uniqueid);
  if (!hero || !slot || (target !== NONE && !leaver)) return 'noSlot';
  const staying = formation(player).filter((other) => other.uniqueid !== slot.uniqueid);
  const isTwin = ({ heroid }: Pick<OwnedHero, 'heroid'>) => heroFamily(heroid) === heroFamily(hero.heroid);
  if (hero === leaver || staying.some(isTwin)) return 'twice';
  const place = placeFor(player, slot, rowOfHero(hero.heroid));
  if (!place) return 'rowFull';

  exchangePlaces(slot, place);
  slot.uniqueid = uniqueid;
  withdrawFamily(player, hero);
  // Outside the line-up nobody wears anything.
  if (leaver) [hero.equip, leaver.equip] = [leaver.equip, hero.equip];
  return done(player);
});

serve(FORMATION_CHANGE, (player, { from, to }) => {
  const [source, target] = [slotOn(player, from), slotOn(player, to)];
  const hero = source && heroBag.find(player, source.uniqueid);
  if (!hero || !target) return 'noSlot';
  if (rowOfHero(hero.heroid) !== rowOfPlace(to)) return 'rowFull';
  exchangePlaces(source, target);
  return done(player);
});

/** Of a higher quality, and stronger once he has the same level and skills: a rebirth is worth more than a quality. */
function surpasses(successor: OwnedHero, hero: OwnedHero) {
  const { lv, skillLv } = hero;
  const powerOf = ({ heroid, adv, awaken }: OwnedHero) => computeHero({ heroid, adv, awaken, lv, skillLv }).power;
  return qualityOf(successor) > qualityOf(hero) && powerOf(successor) > powerOf(hero);
}

// The next free slot if anybody fits it, and those for which a better general waits.
redPoint(TIP_TYPE.TYPE_HERO_ADD, (player) => {
  const { lineUp, heroes } = army(player);
  const standing = lineUp.map(({ uniqueid }) => heroBag.find(player, uniqueid));
  const families = standing.flatMap((hero) => (hero ? heroFamily(hero.heroid) : []));
  const furthest = new Map<number, OwnedHero>();
  for (const hero of heroes) if (hero.adv >= (furthest.get(hero.heroid)?.adv ?? 0)) furthest.set(hero.heroid, hero);
  const waiting = [...furthest.values()].filter(({ heroid }) => !families.includes(heroFamily(heroid)));
  const free = freeSlot(player);
  const on = lineUp.flatMap((slot, index) => {
    const hero = standing[index];
    if (!hero && slot !== free) return [];
    const fits = (successor: OwnedHero) =>
      placeFor(player, slot, rowOfHero(successor.heroid)) && (!hero || surpasses(successor, hero));
    return waiting.some(fits) ? index : [];
  });
  return { display: on.length > 0, on };
});

consoleCommand('lineup N: sends all but the first N generals of the line-up to the bag, undressed', (player, kept) => {
  for (const slot of army(player).lineUp.slice(Math.max(1, wholeNumber(kept)))) {
    heroBag.find(player, slot.uniqueid)?.equip.fill(NONE);
    slot.uniqueid = NONE;
  }
  player.replyUnasked(FORMATION_GET, done(player));
});
