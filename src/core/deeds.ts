/**
 * What the server announces with `count(player, deed, amount)`. The numbers are the task table's `finish` kinds; those
 * from 300 on are our own, mostly for achievements and events. What can be read off the player (level, power, line-up) is no deed.
 */
export const DEED = {
  strengthen: 1,
  heroLevelUp: 2,
  skillUp: 3,
  silverExchange: 4,
  heroExpExchange: 5,
  /** Each hero drawn, by ticket or for diamonds. */
  heroSummon: 6,
  trial: 7,
  arena: 8,
  /** Each piece drawn, by ticket or for diamonds. */
  equipSummon: 9,
  tower: 10,
  synthesis: 11,
  worship: 12,
  levy: 13,
  friendGift: 14,
  /** Counted when it is claimed, or mailed at midnight. */
  dailyTask: 15,
  /** The amount is the stage's id. */
  stageCleared: 16,
  /** In hundredths of a percent. */
  supportBonus: 19,
  /** The amount is the level that some hero's master has reached. */
  strengthenMaster: 22,
  refineMaster: 23,
  /** Some hero's bonus from refining, in hundredths of a percent. */
  refineBonus: 24,
  /** The amount is the floor. */
  towerFloor: 27,
  /** Each piece drawn for diamonds, besides `equipSummon`. */
  treasureHunt: 33,
  /** Each hero drawn for diamonds, besides `heroSummon`. */
  diamondHeroSummon: 300,
  sweep: 301,
  /** The amount is the place. */
  arenaRank: 302,
  warlordsContest: 303,
  /** The amount is the score of all inlaid jade. */
  jadeScore: 304,
  /** `spend` announces it by itself. */
  diamondsSpent: 350,
  equipSynthesised: (quality: number) => 360 + quality,
  equipGained: (quality: number) => 370 + quality,
  heroGained: (quality: number) => 380 + quality,
} as const;

/** Of these the highest amount counts, not the sum. */
const RECORDS: readonly number[] = [
  DEED.stageCleared,
  DEED.supportBonus,
  DEED.strengthenMaster,
  DEED.refineMaster,
  DEED.refineBonus,
  DEED.towerFloor,
  DEED.jadeScore,
];

/** The score of a deed after one more announcement. */
export function scoreAfter(deed: number, before: number | undefined, amount: number) {
  if (before === undefined) return amount;
  if (deed === DEED.arenaRank) return Math.min(before, amount);
  return RECORDS.includes(deed) ? Math.max(before, amount) : before + amount;
}
