export const FIGHT_TYPE = {
  TYPE_GUIDE: -1,
  /** The endless idle waves of the main scene. */
  TYPE_SHIT: 0,
  /** A campaign stage. */
  TYPE_PVE: 1,
  TYPE_KRUV: 2,
  TYPE_GGZJ: 3,
  TYPE_JJC: 4,
  TYPE_PDPL: 5,
  TYPE_LFQD: 6,
  TYPE_QXZL: 7,
  TYPE_ZSFB: 8,
  TYPE_TFLB: 9,
  TYPE_BWLY: 10,
  TYPE_GANGBOSS: 11,
  TYPE_GANGBATTLE: 12,
  TYPE_GANGBATTLESERVER: 13,
  TYPE_YONGWU: 14,
  TYPE_SHENWEI: 15,
  TYPE_XMZ: 16,
  TYPE_BWZQ: 17,
  TYPE_LSZC: 18,
  TYPE_LSZC_RES: 19,
  TYPE_XKFZ: 20,
  TYPE_TXDY: 21,
} as const;
export type FIGHT_TYPE = (typeof FIGHT_TYPE)[keyof typeof FIGHT_TYPE];

/**
 * How a duel opens, where the sides do not simply walk in and begin: with a mark of alarm over both leaders, with the
 * versus card, or with everybody on his place beneath a flag.
 */
export const DUEL_OPENINGS: Partial<Record<FIGHT_TYPE, 'alarm' | 'versusCard' | 'flag'>> = {
  [FIGHT_TYPE.TYPE_GGZJ]: 'alarm',
  [FIGHT_TYPE.TYPE_JJC]: 'versusCard',
  [FIGHT_TYPE.TYPE_GANGBATTLE]: 'versusCard',
  [FIGHT_TYPE.TYPE_ZSFB]: 'flag',
};

export const FIGHT_STATE = {
  /** The own side walks in. */
  STATE_INIT: 0,
  /** The line marches until the enemy comes into view. */
  STATE_MOVE: 1,
  /** The enemy walks in. */
  STATE_PREPARE: 2,
  /** The show before the first blow, then the script. */
  STATE_FIGHT: 3,
  STATE_FIGHTEND: 4,
} as const;
export type FIGHT_STATE = (typeof FIGHT_STATE)[keyof typeof FIGHT_STATE];

export const HERO_STATE = { STATE_STANDBY: 0, STATE_MOVE: 1, STATE_ATTACK: 2, STATE_SKILL: 3, STATE_DEAD: 4 } as const;
export type HERO_STATE = (typeof HERO_STATE)[keyof typeof HERO_STATE];

/** Why a unit speaks: a given line, a battle cry, a boast after a kill, or its last words. */
export const TALK_TYPE = { TYPE_INIT: 0, TYPE_FIGHT: 1, TYPE_KILL: 2, TYPE_DEAD: 3 } as const;
export type TALK_TYPE = (typeof TALK_TYPE)[keyof typeof TALK_TYPE];

/** The hero table's `type`. */
export const ATTACK_KIND = { melee: 1, caster: 2, archer: 3, siege: 4 } as const;
