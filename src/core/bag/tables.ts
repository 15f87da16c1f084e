/** What can be set into the sockets of the line-up. */

declare module '@/core/tables' {
  interface Tables {
    jade: JadeRow;
    symboldata: RuneRow;
  }
}

export interface Shown {
  id: number;
  name: string;
  quality: number;
  icon: string;
  describe: string;
}

export interface JadeRow extends Shown {
  /** The statistic that it raises, 1-4; `attributetype` is the same. */
  type: number;
  lv: number;
  nextlv: number;
  attributetype: number;
  attributenum: number;
  /** Basis points on all four statistics. */
  basiccombat: number;
  score: number;
}

/** Values are basis points: at level 0 and per level, at advance 0 and per advance. */
export interface RuneRow extends Shown {
  attributetype: number;
  attributenum: number;
  attributenumup: number;
  advancednum: number;
  advancedup: number;
}
