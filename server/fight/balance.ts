// Every number that decides how a fight goes. Chances and bonuses of units are in basis points.

/** Scales all damage and healing, so that two equal sides fight for about 25 seconds. */
export const PACE = 1.2;
/** Against the kingdom that one's own beats, and against the one that beats it. */
export const KINGDOM_ADVANTAGE = 1.2;
export const KINGDOM_DISADVANTAGE = 0.8;
/** Each blow varies by this share, up or down. */
export const SPREAD = 0.05;
export const CRIT_FACTOR = 1.5;
/** Everybody's chance of a critical hit before crit and crit resistance count. */
export const BASE_CRIT = 500;
export const LEAST_HIT_CHANCE = 0.5;
/**
 * What a rival has of his strength on his worst day and on his best: few are certain to win or lose against their like. On
 * average it is a little less than all, for players have more of their power in crit resistance and the like, which count
 * for less in a fight.
 */
export const RIVALS_FORM = { least: 0.72, most: 1.26 };
/** However high the target's damage reduction, this share gets through. */
export const LEAST_DAMAGE_SHARE = 0.2;

/** The strength of a skill that has no row in the skill table. Rows tell their own: 2 on one target, less on many. */
export const SKILL_FACTOR = 2;
export const HEAL_TARGETS = 2;
/** How long a rally or a weakening lasts. */
export const MORALE_TICKS = 300;

export const FIRST_ORDER_TICK = 45;
export const STAGGER_TICKS = { least: 8, most: 10 };
/** Any shorter, and the walk to the next attack would cut off a blow that has not landed. */
export const ORDER_GAP_TICKS = 100;
/** Between two landings on one target, so that each number can be read. */
export const LANDING_GAP_TICKS = 5;
/** Between a unit's own order and a landing that might kill it. */
export const ORDER_CLEARANCE_TICKS = 10;

/** The lengths of scripts. */
export const IDLE_TICKS = { least: 300, most: 800 };
export const STAGE_TICKS = { least: 800, most: 2000 };
export const FEATURE_TICKS = 5400;
export const BOSS_TICKS = 2900;
/** What a line-up deals to a boss in one fight, for each point of its power: `perPower` at `power`, and more beyond it. */
export const BOSS_DAMAGE = { perPower: 2.85, power: 8_000_000, growth: 0.17 };

/** An idle enemy's blow takes about this share of the weakest own hero's HP. */
export const IDLE_BLOW_SHARE = 0.035;
/** An idle wave's front row has so many times the HP of its back row: that keeps the fight in the middle of the screen. */
export const IDLE_FRONT_TOUGHNESS = 5;
