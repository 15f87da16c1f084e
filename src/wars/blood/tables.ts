/*
 * Describes the rows of three tables, the war's cities and the prizes for the places of alliances
 * and of players, and gives access to them. The tables are read at each call, not on import.
 */
import type { LineUpRows } from '@/battle/unitRows';
import { res } from '@/core/res';
import { type RewardSlots, tableRows } from '@/core/tables';

export interface BloodCityRow extends LineUpRows {
  id: number;
  name: string;
  /** 1 to 3, or `REBEL_CAMP`. */
  level: number;
  cityskin: string;
  /** The defenders' levels. */
  grade: number[];
  /** The points of whoever takes it. */
  integral: number;
  /** Contribution for each attack. */
  challenge: number;
  multiplehp: number;
  /** A package. */
  occupyreward: number;
}

export interface PlacePrizeRow extends RewardSlots {
  id: number;
  ranking: number;
}

declare module '@/core/tables' {
  interface Tables {
    newunionbattle: BloodCityRow;
    newunionbattlerankreward: PlacePrizeRow;
    newunionbattlepersonalreward: PlacePrizeRow;
  }
}

/**
 * The order of the rows matters: `citiesOnMap` counts held cities while it walks them, so the
 * camps have to come last.
 */
export const bloodCities = () => tableRows(res.Json.JSON_XMZ_battle);
export const alliancePrizes = () => tableRows(res.Json.JSON_XMZ_rankreward);
export const personalPrizes = () => tableRows(res.Json.JSON_XMZ_personalreward);
