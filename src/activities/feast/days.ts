/*
 * Works out what a feast offers on a given day: its chests, its wares and its next exchange. The
 * time since the start picks a table row, and the builders join that row with the day's saved
 * state. A missing state counts as nothing done yet.
 */
import { DAY } from '@/core/clock';
import { isTopLevel } from '@/core/levels';
import { res } from '@/core/res';
import { claimState } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import type { FeastRow } from '../tables';
import type { FeastDayState } from './messages';

export const FEAST_OFFER = { chests: 1, shop: 2, experience: 3 } as const;

/** From 0. The feast's days change every 24 hours from its start, not at midnight. */
export const CountDay = (start: number, now: number) => Math.floor(Math.abs(now - start) / DAY);

/**
 * The table numbers its days from 1 while CountDay begins at 0.
 */
export const feastRow = (index: number) => getJsonDataById(res.Json.JSON_ActSevendayFeas, 'day', index + 1);

export const feastDay = (start: number, now: number) => feastRow(CountDay(start, now));

/**
 * A slot below 0 is empty. Positions are counted after the filter, so empty slots must stand last
 * for a position to match the row's other columns.
 */
const used = (slots: readonly number[]) => slots.filter((value) => value >= 0);

export const chestsOf = (row: FeastRow, day: FeastDayState = {}) =>
  used(row.condition).map((condition, position) => ({
    position,
    condition,
    packageId: row.packagedataid[position] ?? -1,
    state: claimState(Boolean(day[position]), (day.count ?? 0) >= condition),
  }));

export const hasReadyChest = (row: FeastRow, day?: FeastDayState) =>
  chestsOf(row, day).some(({ state }) => state === 'claimable');

export const waresOf = (row: FeastRow, day: FeastDayState = {}) =>
  used(row.commodityid).map((commodityId, position) => ({
    position,
    commodityId,
    left: Math.max(0, (row.frequency[position] ?? 0) - Number(day[position] ?? 0)),
  }));

/**
 * The count of exchanges made is also the position of the next one: with 5 costs and index 2, 3
 * are left at cost[2].
 */
export const nextExchange = (row: FeastRow, level: number, { index = 0 }: FeastDayState = {}) => ({
  position: index,
  left: isTopLevel(level) ? 0 : Math.max(0, row.cost.length - index),
  price: row.cost[index] ?? 0,
  experience: row.playerexperience[index] ?? 0,
});
