import '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    exercise: ModeRow;
  }
}

export const PRA_EXP_TYPE = {
  TYPE_过关斩将: 1,
  TYPE_酪团战役: 2,
  TYPE_平定叛乱: 3,
  TYPE_正史副本: 5,
  TYPE_讨伐吕布: 4,
} as const;
export type PRA_EXP_TYPE = (typeof PRA_EXP_TYPE)[keyof typeof PRA_EXP_TYPE];

/** An entry of the training hub. */
export interface ModeRow {
  /** A `PRA_EXP_TYPE`. */
  id: number;
  name: string;
  /** The highest stands first. */
  priority: number;
  /** Its slogan, ground, figure and title. */
  text: string;
  img: string;
  img2: string;
  img3: string;
}
