/** The kind of a reward or a cost. */
export const ITEM_TYPE = {
  TYPE_DIAMOND: 1,
  TYPE_SILVER: 2,
  TYPE_HERO_EXP: 3,
  TYPE_PLAYER_EXP: 4,
  TYPE_ITEM: 5,
  TYPE_HERO: 6,
  TYPE_EQUIP: 7,
  TYPE_HONOR: 8,
  TYPE_BOX: 9,
  TYPE_符石: 10,
  TYPE_宝石: 11,
  TYPE_EXPLOIT: 12,
  TYPE_天运: 13,
  TYPE_无双币: 14,
  TYPE_贡献: 15,
  TYPE_金锭: 16,
  TYPE_士兵经验: 17,
  TYPE_霸主令: 18,
  TYPE_勇武: 19,
  TYPE_神威: 20,
  TYPE_将缘: 21,
  TYPE_名望: 22,
  TYPE_词缀: 23,
} as const;
/**
 * The union of the numbers above, 1 to 23, under the object's own name, so one import serves as
 * value and as type. It follows by itself when an entry is added.
 */
export type ITEM_TYPE = (typeof ITEM_TYPE)[keyof typeof ITEM_TYPE];

/** The quality of heroes, items and equipment. */
export const COLOR_TYPE = {
  COLOR_TYPE_GREEN: 1,
  COLOR_TYPE_BLUE: 2,
  COLOR_TYPE_PURPLE: 3,
  COLOR_TYPE_YELLOW: 4,
  COLOR_TYPE_ORANGE: 5,
  COLOR_TYPE_RED: 6,
} as const;
export type COLOR_TYPE = (typeof COLOR_TYPE)[keyof typeof COLOR_TYPE];

/**
 * Names its entry instead of computing the highest, so a quality above red has to be entered here
 * by hand.
 */
export const QUALITY_MAX = COLOR_TYPE.COLOR_TYPE_RED;

export const REWARD_UI_TYPE = { TYPE_WORLD: 1, TYPE_GANGCONTRIBUTE: 2 } as const;
export type REWARD_UI_TYPE = (typeof REWARD_UI_TYPE)[keyof typeof REWARD_UI_TYPE];
