/** The few numbers that steer how the game feels. Lists by quality or form start at 1; `Anchors` are filled by `curveAt`. */
import type { Finesse, MainStatistic } from '@/core/heroes/statisticTable';
import type { Role } from './roster';
import type { Anchors } from './writer';

/** A general's strength by quality: about the attack of a warrior's first form. */
export const STRENGTH_BY_QUALITY = [500, 950, 1750, 3200, 5200, 8000];

/** Attack, physical defence, strategy defence and HP per point of strength. */
export const SPREAD_BY_ROLE: Record<Role, readonly [number, number, number, number]> = {
  guard: [0.8, 0.62, 0.5, 13],
  warrior: [1, 0.52, 0.42, 10.5],
  archer: [1.15, 0.42, 0.42, 8],
  caster: [1.15, 0.38, 0.55, 8],
  healer: [0.9, 0.45, 0.55, 9],
};

/** A reborn form starts a little above the form before it at +10. */
export const STRENGTH_BY_FORM = [1, 1.5, 2.4];
/** What one level adds, as a share of the form's base. */
export const GAIN_PER_LEVEL = 0.02;
/** What one advance adds in each form, as a share of the first form's base. */
export const GAIN_PER_ADVANCE = [0.025, 0.0475, 0.095];

/**
 * What the week's player (`npm run soak week`) has in the evening of each of his days, and how he goes on. Between the guide
 * and the first evening stand his first defeat and the end of his first hour. The rivals grow as he does.
 */
export const GROWTH = {
  level: {
    0: 9,
    0.1: 15,
    0.75: 40,
    1: 50,
    2: 58,
    3: 64,
    5: 72,
    7: 77,
    10: 83,
    14: 89,
    18: 94,
    24: 100,
    31: 105,
    40: 109,
    50: 112,
    62: 115,
    76: 118,
    90: 120,
    120: 125,
    200: 135,
    400: 150,
  },
  power: {
    0: 140000,
    1: 1730000,
    2: 2120000,
    3: 3450000,
    5: 4800000,
    7: 5900000,
    10: 8050000,
    14: 10800000,
    18: 14700000,
    24: 20500000,
    31: 26000000,
    40: 33600000,
    50: 43500000,
    62: 53000000,
    76: 66000000,
    90: 75000000,
    120: 92000000,
    200: 130000000,
    400: 220000000,
  },
  /** How many stages he has cleared. The last of all is left to the players. */
  stage: {
    0: 8,
    0.1: 15,
    0.75: 72,
    1: 120,
    2: 146,
    3: 176,
    5: 212,
    7: 238,
    10: 284,
    14: 332,
    18: 370,
    24: 416,
    31: 460,
    40: 496,
    50: 541,
    62: 572,
    76: 596,
    90: 610,
    100: 624,
    400: 624,
  },
} satisfies Record<string, Anchors>;

/** By day, of what his power is made, in thousandths. Runes and jade bring crit, crit resistance, hit and dodge. */
export const MAKE_UP = {
  atk: { 0: 405, 2: 375, 3: 320, 5: 275, 14: 280, 40: 285, 400: 280 },
  def: { 0: 210, 2: 195, 3: 165, 5: 155, 14: 155, 40: 160, 62: 175, 400: 180 },
  res: { 0: 140, 2: 135, 3: 125, 5: 117, 14: 117, 40: 130, 62: 150, 400: 160 },
  hp: { 0: 240, 2: 225, 3: 215, 5: 200, 14: 205, 40: 225, 62: 240, 400: 250 },
  cri: { 0: 1, 1: 10, 2: 20, 3: 50, 5: 67, 14: 65, 40: 60, 62: 45, 400: 35 },
  duc: { 0: 1, 1: 4, 2: 8, 3: 25, 5: 40, 14: 40, 40: 45, 62: 35, 400: 20 },
  hit: { 0: 1, 1: 8, 2: 16, 3: 50, 5: 75, 14: 70, 40: 60, 62: 45, 400: 35 },
  dog: { 0: 1, 1: 8, 2: 16, 3: 40, 5: 60, 14: 60, 40: 50, 62: 40, 400: 30 },
} satisfies Record<MainStatistic | Finesse, Anchors>;

/**
 * The enemy's combat power by stage number, 1 to 625, made for the week's player (`npm run soak week`): one who takes what
 * is free and trains his generals. Who only marches is beaten after some fifteen stages.
 */
export const STAGE_POWER: Anchors = {
  1: 12000,
  3: 50000,
  5: 80000,
  8: 112000,
  15: 200000,
  25: 375000,
  45: 625000,
  75: 980000,
  100: 1420000,
  150: 2330000,
  170: 3050000,
  190: 3600000,
  230: 5500000,
  300: 8200000,
  400: 19000000,
  450: 26500000,
  500: 38000000,
  560: 62000000,
  580: 78000000,
  625: 144000000,
};
/**
 * The combat power that a promotion asks for, by the stage that it asks for too. A siege opens the late stages to those who
 * are far weaker than their garrisons, and they are to rise in office all the same.
 */
export const PROMOTION_POWER: Anchors = {
  ...STAGE_POWER,
  300: 7900000,
  400: 13600000,
  450: 18000000,
  500: 28000000,
  560: 41800000,
  580: 48000000,
};
/** A city's fifth stage is this many percent of the curve. Later a high step would take days to climb. */
export const BOSS_PERCENT: Anchors = { 1: 112, 25: 110, 45: 102, 75: 98, 625: 98 };
export const STAGE_SILVER: Anchors = { 1: 3000, 40: 20000, 625: 600000 };
/**
 * Marching is the main road: a sweep pays as much as some six stages. The guide's two must bring level 3, which opens the
 * synthesis.
 */
export const STAGE_PLAYER_EXP: Anchors = {
  1: 5000,
  2: 5000,
  3: 10000,
  10: 20000,
  40: 36000,
  160: 130000,
  625: 3000000,
};

/**
 * Experience to the next level from level 15 on; the first levels are fixed steps. Level 40 opens the sixth general's place:
 * were the way there dearer, who has drawn badly would stand before stage 60 for a day, with silver that nothing takes.
 */
export const PLAYER_LEVEL_COST: Anchors = { 15: 45000, 20: 70000, 30: 150000, 40: 220000, 50: 800000, 149: 1826992030 };
