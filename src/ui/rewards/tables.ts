declare module '@/core/tables' {
  interface Tables {
    getjump: ObtainRow;
  }
}

/** Where to obtain a currency or an item. The lists run parallel, one entry per way; -1 means none. */
export interface ObtainRow {
  id: number;
  /** An `ITEM_TYPE`, and the item's id. */
  type: number;
  tid: number;
  describe: string;
  listname: (string | -1)[];
  listicon: (string | -1)[];
  listdes: (string | -1)[];
  /** The screen to open, and its two arguments. */
  linktype: (string | -1)[];
  Layernumb: number[];
  numb: number[];
  lvcondition: number[];
}
