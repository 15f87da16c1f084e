/** How far a rival has come on a day of the world. Nothing of it is saved: it follows from his id and the day. */
import { FIRST_STAGE, getDeltaByMapID, LAST_STAGE, stageIdAt } from '@/campaign/stages';
import type { FormationEntry } from '@/core/heroes/records';
import { clamp, range, sumOf } from '@/core/numbers';
import { AVATAR } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { equipSet, GOD_SET } from '../../data/goods/equipment';
import { type Form, GENERALS, heroId, type Role } from '../../data/roster';
import { fightersOf, overallBoost, sideOf } from './boosts';
import { Dice } from './dice';
import { activeFetters } from './heroes';
import type { Person } from './people';
import { POPULATION, type Rival } from './population';

/** The best rival's progress on the first day; 1 is all that the game has to give. */
const BEST_AT_OPENING = 0.85;
/** By then a rival has gone half of the way that he will ever go. */
const HALF_WAY_DAYS = 45;
const LEVELS = { least: 8, most: 150 };
/** Below 1: the first levels come fastest. */
const LEVEL_CURVE = 0.85;
/** Basis points at full progress, for the support, runes, jade and all else that a line-up does not show. */
const OTHER_STRENGTH = 12_000;
const ADVANCES_PER_FORM = 11;
/** How many stages the weakest and the best rival have behind them when the world opens. */
const CLEARED_AT_OPENING = { least: 4, most: 134 };
/** By then a rival has marched half of the way that is left to him. */
const HALF_MARCH_DAYS = 28;

/** By place, front row first. */
const ROLES: Role[][] = [
  ['guard', 'warrior'],
  ['guard'],
  ['warrior'],
  ['archer', 'caster'],
  ['caster', 'archer'],
  ['healer', 'caster'],
];

/** The keen ones go further, and the weakest hardly play: a newcomer always finds somebody to beat. */
function progressOf({ headStart }: Rival, day: number) {
  const atOpening = BEST_AT_OPENING * headStart;
  const reach = Math.min(1 - atOpening, 1.2 * atOpening) * 0.7;
  return atOpening + (reach * day) / (day + HALF_WAY_DAYS);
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
    const share = 1 - 0.12 * dice.next();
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
        return { uniqueid: 10 * (index + 1) + slot, equipid, lv, adv: Math.floor(10 * care), awaken: 0 };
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
  const atOpening = least + (most - least) * headStart ** 1.3;
  const goal = (atOpening / most) * (getDeltaByMapID(FIRST_STAGE, LAST_STAGE) + 1);
  // Fastest in the first week, when a newcomer is too.
  return stageIdAt(Math.round(atOpening + ((goal - atOpening) * day) / (day + HALF_MARCH_DAYS)));
}

/** All about a rival follows from his level. The line-up is worked out only when it is asked for. */
function grown(rival: Rival, level: number): Person {
  const { id, sid, name, isLocal, headStart } = rival;
  const progress = ((level - LEVELS.least) / (LEVELS.most - LEVELS.least)) ** (1 / LEVEL_CURVE);
  const offices = tableRows(res.Json.JSON_Offical);
  const dice = Dice.of(id, 2);
  const favourite = dice.between(0, ROLES.length - 1);
  const formation = () => formationOf(rival, progress, level);
  const fighters = () => fightersOf(formation(), () => [overallBoost(Math.round(OTHER_STRENGTH * progress ** 3))]);
  const face = once(() => formation()[favourite]?.heroid);
  const power = once(() => sumOf(fighters(), ({ info }) => info.p));
  return {
    id,
    sid,
    name,
    isLocal,
    isRival: true,
    level,
    vip: Math.round(16 * headStart * (0.55 + 0.45 * dice.next())),
    office: offices[Math.floor(offices.length * progress)]?.sortid ?? 0,
    get head() {
      return { type: AVATAR.hero, src: face() };
    },
    get power() {
      return power();
    },
    formation,
    fighters,
    side: () => sideOf(fighters()),
  };
}

/** So a new day costs only the rivals who have gained a level on it. */
const known = new Map<number, Person>();

export function rivalOn(day: number, rival: Rival) {
  const level = Math.ceil(LEVELS.least + (LEVELS.most - LEVELS.least) * progressOf(rival, day) ** LEVEL_CURVE);
  const key = rival.id * 1000 + level;
  const person = known.get(key) ?? grown(rival, level);
  known.set(key, person);
  return person;
}

/** In the order of their ids. */
export const rivalsOn = (day: number) => POPULATION.map((rival) => rivalOn(day, rival));
