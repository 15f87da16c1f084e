/*
 * Tells whether a function is open to a player by finding its table row by number and comparing
 * his level with it.
 */
import { res } from './res';
import { getJsonDataById } from './tables';

/** The functions that open with the player's level. */
export const FUNCTION_OPEN = {
  TYPE_过关斩将: 1,
  TYPE_征收: 2,
  TYPE_酪团战役: 3,
  TYPE_竞技场: 4,
  TYPE_助战: 5,
  TYPE_排行榜: 6,
  TYPE_合成: 7,
  TYPE_联盟: 8,
  TYPE_平定叛乱: 9,
  TYPE_群雄逐鹿: 10,
  TYPE_正史副本: 11,
  TYPE_讨伐吕布: 12,
  TYPE_灵符争夺: 13,
  TYPE_灵符: 14,
  TYPE_兵营: 15,
  TYPE_历练: 17,
  TYPE_玉石: 18,
  TYPE_保卫洛阳: 19,
  TYPE_突破: 20,
  TYPE_觉醒: 21,
  TYPE_皇榜: 22,
  TYPE_比武大会: 23,
  TYPE_比武招亲: 24,
  TYPE_远古珍宝: 25,
  TYPE_乱世战场: 26,
  TYPE_传国玉玺: 27,
  TYPE_天下第一: 28,
  TYPE_全服争霸: 29,
} as const;
/**
 * The union of the numbers above, under the same name: 16, which is not listed, does not compile.
 */
export type FUNCTION_OPEN = (typeof FUNCTION_OPEN)[keyof typeof FUNCTION_OPEN];

/**
 * May be null, so check before reading a column.
 */
export const functionRow = (modular: FUNCTION_OPEN) => getJsonDataById(res.Json.JSON_Function, 'modular', modular);

/** A function that the table does not know never opens. */
export function isOpenAtLevel(modular: FUNCTION_OPEN, playerLv: number) {
  // The bound is inclusive: if `conditionnum` is 10, level 10 opens it, level 9 does not.
  const row = functionRow(modular);
  return row !== null && playerLv >= row.conditionnum;
}
