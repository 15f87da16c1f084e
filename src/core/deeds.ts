/**
 * What the server announces with `count(player, deed, amount)`. The numbers are the task table's `finish` kinds; those
 * from 370 on serve the achievements only.
 */
export const DEED = {
  strengthen: 1,
  heroLevelUp: 2,
  skillUp: 3,
  silverExchange: 4,
  heroExpExchange: 5,
  heroSummon: 6,
  trial: 7,
  arena: 8,
  equipSummon: 9,
  tower: 10,
  synthesis: 11,
  worship: 12,
  levy: 13,
  friendGift: 14,
  /** The amount is the stage's id. */
  stageCleared: 16,
  /** The amount is the floor. */
  towerFloor: 27,
  treasureHunt: 33,
  equipGained: (quality: number) => 370 + quality,
  heroGained: (quality: number) => 380 + quality,
} as const;

/** Of these the highest amount counts, not the sum. */
export const RECORD_DEEDS: readonly number[] = [DEED.stageCleared, DEED.towerFloor];
