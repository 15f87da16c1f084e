/** How far a rival has come on a day of the world. Nothing of it is saved: it follows from his id and the day. */
import { stageIdAt } from '@/campaign/stages';
import type { FormationEntry } from '@/core/heroes/records';
import { clamp, range, sumOf } from '@/core/numbers';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { GROWTH, MAKE_UP } from '../../data/balance';
import { equipSet, GOD_SET } from '../../data/goods/equipment';
import { type Form, GENERALS, heroId, type Role } from '../../data/roster';
import { exactCurveAt } from '../../data/writer';
import { fightersOf, type MakeUp, madeUp, sideOf } from './boosts';
import { Dice } from './dice';
import { activeFetters } from './heroes';
import type { Person } from './person';
import { daysOfPlay, playedBy } from './playtime';
import { POPULATION, type Rival } from './population';

/** At the first level a line-up shows only the beginnings, and from the other on all that there is. */
const FIRST_LEVEL = 9;
const LINE_UP_COMPLETE = 105;
/** The share of the official ranks that a rival can have behind him, and the level that it takes. The rest is for players. */
const OFFICES = { most: 0.88, level: 118 };
/** A rival changes in so many steps for each day of play, so a new day costs only those who have taken one. */
const STEPS_PER_DAY = 20;
/** All that is known of a day; beside today, few others are ever asked for. */
const DAYS_REMEMBERED = 10;
const ADVANCES_PER_FORM = 11;
/** By place, front row first. */
const ROLES: Role[][] = [
  ['guard', 'warrior'],
  ['guard'],
  ['warrior'],
  ['archer', 'caster'],
  ['caster', 'archer'],
  ['healer', 'caster'],
];

/** He keeps his six for good, so that he only ever grows stronger. */
function generalsOf({ id, headStart }: Rival) {
  const dice = Dice.of(id);
  let free = dice.shuffled(GENERALS);
  return ROLES.map((roles) => {
    const wanted = clamp(Math.round(2.6 + 7 * headStart + 1.6 * (dice.next() - 0.5)), 1, 6);
    const miss = ({ quality }: { quality: number }) => Math.abs(quality - wanted);
    const fitting = free.filter(({ role }) => roles.includes(role));
    const chosen = fitting.reduce((best, next) => (miss(next) < miss(best) ? next : best));
    free = free.filter((general) => general !== chosen);
    return chosen;
  });
}

function formationOf(rival: Rival, progress: number, level: number): FormationEntry[] {
  const dice = Dice.of(rival.id, 1);
  const heroes = generalsOf(rival).map((general, index) => {
    const share = 0.92 - 0.12 * dice.next();
    const care = progress * share;
    const advances = Math.floor(3 * ADVANCES_PER_FORM * care ** 1.3);
    const lv = Math.round(level * share);
    const set = Math.ceil(GOD_SET * care);
    return {
      uniqueid: index + 1,
      pos: index + 1,
      heroid: heroId(general, (1 + Math.floor(advances / ADVANCES_PER_FORM)) as Form),
      lv,
      exp: 0,
      adv: advances % ADVANCES_PER_FORM,
      awaken: 0,
      skillLv: range(1, 5).map(() => Math.ceil(lv / 2)),
      equip: equipSet(set).map((equipid, slot) => {
        return {
          uniqueid: 10 * (index + 1) + slot,
          equipid,
          lv: Math.ceil(lv * care),
          adv: Math.floor(10 * care),
          awaken: 0,
        };
      }),
    };
  });
  return heroes.map((hero) => ({ ...hero, ...activeFetters(hero.heroid, heroes, hero.equip) }));
}

function once<T>(make: () => T) {
  let made: T | undefined;
  return () => (made ??= make());
}

/** Of what a rival's power is made: as a player's is by then, give or take his own taste. */
function makeUpOf(id: number, daysPlayed: number) {
  const dice = Dice.of(id, 5);
  const tastes = Object.entries(MAKE_UP).map(([key, anchors]) => {
    return [key, exactCurveAt(anchors, daysPlayed) * (0.9 + 0.2 * dice.next())] as const;
  });
  const all = sumOf(tastes, ([, share]) => share);
  return Object.fromEntries(tastes.map(([key, share]) => [key, share / all])) as MakeUp;
}

/** All about a rival is that of a player who has played for so many days. */
function grown(rival: Rival, daysPlayed: number): Person {
  const { id, name, isLocal, headStart } = rival;
  const grownTo = (what: keyof typeof GROWTH) => Math.floor(exactCurveAt(GROWTH[what], daysPlayed));
  const level = grownTo('level');
  const progress = Math.min(1, (level - FIRST_LEVEL) / (LINE_UP_COMPLETE - FIRST_LEVEL));
  const offices = tableRows(res.Json.JSON_Offical);
  const dice = Dice.of(id, 2);
  const favourite = dice.between(0, ROLES.length - 1);
  const vip = Math.round(16 * headStart * (0.55 + 0.45 * dice.next()));
  const power = grownTo('power');
  const formation = () => formationOf(rival, progress, level);
  // Support, runes, jade and all else that a line-up does not show make up the rest of his strength.
  const fighters = () => madeUp(power, makeUpOf(id, daysPlayed), fightersOf(formation()));
  const face = once(() => formation()[favourite]?.heroid);
  return {
    id,
    name,
    isLocal,
    isRival: true,
    level,
    vip,
    power,
    stage: stageIdAt(grownTo('stage')),
    office: offices[Math.floor(OFFICES.most * offices.length * Math.min(1, level / OFFICES.level))]?.sortid ?? 0,
    get head() {
      return { type: AVATAR.hero, src: face() };
    },
    formation,
    fighters,
    side: () => sideOf(fighters()),
  };
}

const people = new Map<number, Person>();

/** His steps count from where he began: so nobody is just as strong as another. */
function personAfter(rival: Rival, daysPlayed: number) {
  const atOpening = daysOfPlay(rival.headStart, 0);
  const steps = Math.floor(STEPS_PER_DAY * (daysPlayed - atOpening));
  const key = rival.id * 10_000 + steps;
  const person = people.get(key) ?? grown(rival, atOpening + steps / STEPS_PER_DAY);
  people.set(key, person);
  return person;
}

const days = new Map<number, readonly Person[]>();

/** In the order of their ids. */
export function rivalsOn(day: number) {
  const known = days.get(day);
  if (known) return known;
  const played = playedBy(day);
  const rivals = POPULATION.map((rival) => personAfter(rival, played(rival)));
  if (days.size >= DAYS_REMEMBERED) days.clear();
  days.set(day, rivals);
  return rivals;
}
