/** The few numbers that steer how the game feels. Lists by quality or form start at 1; `Anchors` are filled by `curveAt`. */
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
 * The enemy's combat power by stage number, 1 to 625. The starting six (about 220,000) should feel the blows from the
 * first city on, lose a general now and then, and be stopped only by the last boss of the first province. After his second day a
 * newcomer grows by a few percent a day, and one line-up is as much harder than the next: hence the gentle stretch,
 * which must reach beyond where his first week ends.
 */
export const STAGE_POWER: Anchors = {
  1: 12000,
  3: 50000,
  5: 80000,
  10: 104000,
  15: 122000,
  25: 138000,
  40: 156000,
  45: 178000,
  75: 520000,
  90: 820000,
  125: 1250000,
  350: 4800000,
  450: 8700000,
  625: 300000000,
};
/** A city's fifth stage is this many percent of the curve. Later a high step would take days to climb. */
export const BOSS_PERCENT: Anchors = { 1: 112, 75: 112, 125: 102, 625: 102 };
export const STAGE_SILVER: Anchors = { 1: 3000, 40: 20000, 625: 600000 };
/** The guide's two stages must bring level 3, which opens the synthesis. */
export const STAGE_PLAYER_EXP: Anchors = { 1: 5000, 40: 9000, 160: 90000, 625: 3000000 };

/** Experience to the next level from level 15 on; the first levels are fixed steps. */
export const PLAYER_LEVEL_COST: Anchors = { 15: 30000, 149: 1826992030 };
