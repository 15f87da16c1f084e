declare module '@/core/tables' {
  interface Tables {
    jadeposition: SocketRow;
    symbolposition: SocketRow;
    symbolcost: RuneCostRow;
  }
}

export interface SocketRow {
  /** From 1. */
  id: number;
  /** The player's level. */
  unlock: number;
}

export interface RuneCostRow {
  id: number;
  quality: number;
  name: string;
  lvlimit: number;
  lvbasecost: number;
  lvgrowthcost: number;
  /** 1 where runes of this quality advance. */
  judge: number;
  adlimit: number;
  adbasecost: number;
  adgrowthcost: number;
  degadbasecost: number;
  degenerationnum: number;
  /** What a demotion returns for the devoured rune, as a reward triple. */
  degtype: number;
  deg: number;
  degnnum: number;
  /** The experience that a new rune gives when it is fed to another. */
  growthvalue: number;
}
