import { res } from './res';
import { getJsonDataById } from './tables';

/** The experience that leads out of a level; -1 at the last one, where it brings nothing any more. */
export const knownLevelCost = (level: number) => getJsonDataById(res.Json.JSON_PlayerExp, 'lv', level)?.cost;

/** A level that the table lacks counts as the last. */
export const levelCost = (level: number) => knownLevelCost(level) ?? -1;

export const isTopLevel = (level: number) => levelCost(level) < 0;
