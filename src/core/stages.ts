import { res } from './res';
import { getJsonDataById } from './tables';

export const cityOfStage = (stageId: number) => Math.floor(stageId / 10);

export const stageRow = (stageId: number) => getJsonDataById(res.Json.JSON_Map, 'id', stageId) ?? undefined;
