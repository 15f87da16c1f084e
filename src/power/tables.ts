import type { Shown } from '@/core/bag/tables';

declare module '@/core/tables' {
  interface Tables {
    affixdate: AffixRow;
  }
}

export interface AffixRow extends Shown {
  book: number;
  lv: number;
  attributetype: number[];
  attributenum: number[];
  /** The pages that it is worth, as a reward triple. */
  presstype: number;
  pressid: number;
  pressnum: number;
}
