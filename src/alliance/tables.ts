import { res } from '@/core/res';
import { getJsonDataById, type RewardSlots } from '@/core/tables';
import type { GoodsRow } from '@/shop/tables';

export interface GradeRow {
  id: number;
  grade: number;
  /** Members at most. */
  numbermax: number;
  /** To the next grade; 0 at the top. */
  exp: number;
  /** Funds at most. */
  capitalmax: number;
}

export interface DonationRow {
  id: number;
  /** 1 is paid in silver, 2 and 3 in diamonds. */
  type: number;
  cost: number;
  vipcondition: number;
  rewardexp: number;
  /** Points of the day's progress. */
  rewardstage: number;
  rewardcontribution: number;
  capital: number;
}

export interface DonationBoxRow extends RewardSlots {
  id: number;
  stagecondition: number;
}

export interface AllianceGoodsRow extends GoodsRow {
  /** The alliance's grade from which it is on sale. */
  condition: number;
}

/** What raising a cap from `skilllv` takes. The lists go by slot. */
export interface SkillCapRow {
  id: number;
  skilllv: number;
  skillid: number[];
  cost: number[];
  lvgrade: number[];
}

export interface WorshipBoxRow extends RewardSlots {
  id: number;
  day: number;
}

declare module '@/core/tables' {
  interface Tables {
    uniondata: GradeRow;
    unioncontribution: DonationRow;
    unionstagereward: DonationBoxRow;
    unionshop: AllianceGoodsRow;
    unionskill: SkillCapRow;
    unionstrongest: WorshipBoxRow;
  }
}

export const gradeRow = (level = 0) => getJsonDataById(res.Json.JSON_uniondata, 'grade', level);

export const worshipBoxRow = (index: number) => getJsonDataById(res.Json.JSON_unionstrongest, 'day', index + 1);
