/** How far a rival has come on a day of the world. Nothing of it is saved: it follows from his id and the day. */
import { FIRST_STAGE, getDeltaByMapID, LAST_STAGE, stageIdAt } from '@/campaign/stages';
import type { FormationEntry } from '@/core/heroes/records';
import { clamp, range } from '@/core/numbers';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { POWER_AT_LEVEL } from '../../data/balance';
import { equipSet, GOD_SET } from '../../data/goods/equipment';
import { type Form, GENERALS, heroId, type Role } from '../../data/roster';
import { curveAt } from '../../data/writer';
import { fightersOf, raisedTo, sideOf } from './boosts';
import { Dice } from './dice';
import { activeFetters } from './heroes';
import type { Person } from './person';
import { POPULATION, type Rival } from './population';

/** The levels of the weakest and the best rival when the world opens, and the one that nobody reaches. */
const LEVELS = { least: 9, best: 94, end: 150 };
/** Below 1: the first levels come fastest. */
const LEVEL_CURVE = 0.85;
/** By then the best rival has gone half of the way that is left to him. */
const HALF_WAY_DAYS = 75;
/** From this level on, all that a line-up shows is complete. */
const LINE_UP_COMPLETE = 105;
/** The highest official ranks are left to the players. */
const MOST_RANKS = 0.88;
/** A rival changes in so many steps for each level, so a new day costs only those who have taken one. */
const STEPS_PER_LEVEL = 10;
const ADVANCES_PER_FORM = 11;
/** How many stages the weakest and the best rival have behind them when the world opens. */
const CLEARED_AT_OPENING = { least: 4, most: 139 };
/** By then a rival has marched half of the way that is left to him. */
const HALF_MARCH_DAYS = 10;

/** By place, front row first. */
const ROLES: Role[][] = [
  ['guard', 'warrior'],
  ['guard'],
  ['warrior'],
  ['archer', 'caster'],
  ['caster', 'archer'],
  ['healer', 'caster'],
];

/**
 * The level, with what he has of the next. The weakest hardly play, so that a newcomer always finds somebody to beat; and
 * some are keener than others, so that they overtake one another.
 */
function levelOf({ headStart, zeal }: Rival, day: number) {
  const atOpening = LEVELS.least + (LEVELS.best - LEVELS.least) * headStart ** LEVEL_CURVE;
  const goal = atOpening + (LEVELS.end - atOpening) * Math.min(1, 1.2 * headStart) * zeal;
  return atOpening + ((goal - atOpening) * day) / (day + HALF_WAY_DAYS);
}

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
      skillLv: range(1, 5).map(() => Math.ceil(lv / 4)),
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

/** The last stage that a rival has cleared. He marches every day, so that nobody leads the campaign by standing still. */
export function rivalStage({ headStart }: Rival, day: number) {
  const { least, most } = CLEARED_AT_OPENING;
  const atOpening = least + (most - least) * headStart ** 1.5;
  const goal = (atOpening / most) ** 0.6 * getDeltaByMapID(FIRST_STAGE, LAST_STAGE);
  // Fastest in the first week, when a newcomer is too.
  return stageIdAt(Math.floor(goal - (goal - atOpening) * 0.5 ** (day / HALF_MARCH_DAYS)));
}

/** All about a rival follows from his level, and his strength is that of a player who has it. */
function grown(rival: Rival, exactLevel: number): Person {
  const { id, sid, name, isLocal, headStart } = rival;
  const level = Math.floor(exactLevel);
  const progress = Math.min(1, (exactLevel - LEVELS.least) / (LINE_UP_COMPLETE - LEVELS.least));
  const offices = tableRows(res.Json.JSON_Offical);
  const dice = Dice.of(id, 2);
  const favourite = dice.between(0, ROLES.length - 1);
  const vip = Math.round(16 * headStart * (0.55 + 0.45 * dice.next()));
  const power = Math.round(curveAt(POWER_AT_LEVEL, exactLevel) * (0.95 + 0.1 * dice.next()));
  const formation = () => formationOf(rival, progress, level);
  // Support, runes, jade and all else that a line-up does not show make up the rest of his strength.
  const fighters = () => raisedTo(power, fightersOf(formation()));
  const face = once(() => formation()[favourite]?.heroid);
  return {
    ...{ id, sid, name, isLocal, isRival: true, level, vip, power },
    office: offices[Math.floor(MOST_RANKS * progress * offices.length)]?.sortid ?? 0,
    get head() {
      return { type: AVATAR.hero, src: face() };
    },
    formation,
    fighters,
    side: () => sideOf(fighters()),
  };
}

const known = new Map<number, Person>();

export function rivalOn(day: number, rival: Rival) {
  const step = Math.floor(STEPS_PER_LEVEL * levelOf(rival, day));
  const key = rival.id * 10_000 + step;
  const person = known.get(key) ?? grown(rival, step / STEPS_PER_LEVEL);
  known.set(key, person);
  return person;
}

/** In the order of their ids. */
export const rivalsOn = (day: number) => POPULATION.map((rival) => rivalOn(day, rival));
