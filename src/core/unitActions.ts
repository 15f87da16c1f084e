/** What every figure can do. The art draws by these numbers and fights compute with them. */
export const UNIT_ACTIONS = {
  ani_stand: { frames: 4, ms: 150 },
  ani_walk: { frames: 8, ms: 68 },
  ani_attack: { frames: 6, ms: 80, hit: 2 },
  ani_skill: { frames: 8, ms: 90, hit: 5 },
  ani_dead: { frames: 5, ms: 90 },
} as const;

export type UnitAction = keyof typeof UNIT_ACTIONS;

/** Where a general's skill is painted: whoever shows it at once need not wait for the first page of his file to tell. */
export const skillPageOf = (general: string) => `${general}.3`;
