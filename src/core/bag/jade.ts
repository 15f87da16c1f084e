/*
 * Looks up jade in its table and derives what the bag and the line-up need from it: the next
 * level, whether stones can be combined, and the sums over a set of stones.
 */
import { ITEM_TYPE } from '../enums';
import { statisticName } from '../heroes/statisticTable';
import { NONE, sumOf } from '../numbers';
import { res } from '../res';
import { getJsonDataById, tableRows } from '../tables';
import type { JadeRow } from './tables';

export const STONES_PER_COMBINING = 4;

type Stone = { jewelid: number };

/** By jade id; what is missing is not held. */
export type JadeCounts = Record<number, number | undefined>;

export const jadeRow = ({ jewelid }: Stone) => getJsonDataById(res.Json.JSON_Jade, 'id', jewelid);
export const jadeOfKind = (kind: number) => tableRows(res.Json.JSON_Jade).filter(({ type }) => type === kind);
/**
 * Searches within the same kind for the level above, and gives undefined at the top.
 */
export const nextJade = (row: JadeRow) => jadeOfKind(row.type).find(({ lv }) => lv === row.lv + 1);
export const jadeReward = (id: number, num = 1) => ({ type: ITEM_TYPE.TYPE_宝石, id, num });

/**
 * Four of the same jade are needed, and a jade missing from `counts` is taken as 0. A row whose
 * `nextlv` is `NONE` never qualifies, however many are held.
 */
export const canCombine = ({ id, nextlv }: JadeRow, counts: JadeCounts) =>
  nextlv !== NONE && (counts[id] ?? 0) >= STONES_PER_COMBINING;

/**
 * A stone without a table row adds 0.
 */
export const jadeScore = (stones: readonly Stone[]) => sumOf(stones, (stone) => jadeRow(stone)?.score ?? 0);
/** Basis points on all four statistics. */
export const jadeBonus = (stones: readonly Stone[]) => sumOf(stones, (stone) => jadeRow(stone)?.basiccombat ?? 0);

export const jadeEffect = ({ attributetype, attributenum }: JadeRow) =>
  `${statisticName(attributetype)}:${attributenum}`;
