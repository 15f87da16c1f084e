import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    equipdatalvcost: StrengthenCostRow;
    equipadvanced: RefineCostRow;
    composepool: SynthesisPoolRow;
    paperexp: PaperRow;
  }
}

export interface StrengthenCostRow {
  id: number;
  quality: number;
  basecost: number;
  growthcost: number;
  /** The highest level. */
  limit: number;
}

export interface RefineCostRow {
  id: number;
  quality: number;
  basecost: number;
  growthcost: number;
  /** What the change of tier takes. */
  evolutioncost: number[];
  evolutioncostid: number[];
  evolutioncostnum: number[];
  costnum: number;
  equipcost: number;
  lvcondition: number;
}

/** Ids below 200 yield heroes, those below 300 equipment. */
export interface SynthesisPoolRow {
  id: number;
  pool: string;
  /** Of what it yields. */
  quality: number;
  needquality: number;
  /** Silver. */
  consume: number;
  rewardid: number[];
  /** The weight of each `rewardid`. */
  percent: number[];
  /** The chance in percent that the result is doubled. */
  probability: number;
}

export interface PaperRow {
  /** An item's. */
  id: number;
  name: string;
  /** What a sheet gives a rune. */
  exp: number;
  /** 1 where synthesis leads to it, or begins with it. */
  synthesis: number;
  /** Silver for making one sheet of five of the quality below. */
  synthesiscost: number;
}

const { Json } = res;

type Piece = { equipid: number };

export const pieceRow = ({ equipid }: Piece) => getJsonDataById(Json.JSON_EquipData, 'id', equipid);
export const breachRow = ({ equipid }: Piece) => getJsonDataById(Json.JSON_EquipBreach, 'id', equipid);

const qualityOf = (piece: Piece) => pieceRow(piece)?.quality ?? 0;

export const strengthenCostRow = (piece: Piece) =>
  getJsonDataById(Json.JSON_EquipDataLvCost, 'quality', qualityOf(piece));
export const refineCostRow = (piece: Piece) => getJsonDataById(Json.JSON_EquipAdvanced, 'quality', qualityOf(piece));
