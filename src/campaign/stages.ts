/** A stage id is city x 10 + 1..5, and city ids run on without a gap from province to province. */

import { formatNum } from '@/core/format';
import { res } from '@/core/res';
import { cityOfStage } from '@/core/stages';
import { getJsonDataById } from '@/core/tables';
import { TEXT_WORLD_MAP_PERHOUR } from './texts';

export const STAGES_PER_CITY = 5;
export const FIRST_STAGE = 1011;
export const LAST_STAGE = 2255;

/** Why the world map is opened: to browse, after a capture that ends a province, after any other capture. */
export const CHANGE_TYPE = { TYPE_NONE: 0, TYPE_STATE: 1, TYPE_CITY: 2 } as const;
export type CHANGE_TYPE = (typeof CHANGE_TYPE)[keyof typeof CHANGE_TYPE];

/** What the reward preview shows: a city's tribute, or any row with reward slots. */

export const bossStageOf = (cityId: number) => 10 * cityId + STAGES_PER_CITY;

export const isBossStage = (stageId: number) => stageId % STAGES_PER_CITY === 0;
/** How many stages of its city lie behind a player who stands on this one. */
export const stagesWonInCity = (stageId: number) => (stageId - 1) % STAGES_PER_CITY;

/** Steps from one stage to another; negative when the goal lies behind. */
export function getDeltaByMapID(start: number, goal: number) {
  return STAGES_PER_CITY * (cityOfStage(goal) - cityOfStage(start)) - (start % 10) + (goal % 10);
}

/** The id of the n-th stage of the campaign, counted from 1. */
export function stageIdAt(n: number) {
  return FIRST_STAGE + 10 * Math.floor((n - 1) / STAGES_PER_CITY) + ((n - 1) % STAGES_PER_CITY);
}

export const cityRow = (cityId: number) => getJsonDataById(res.Json.JSON_World, 'id', cityId) ?? undefined;

/** Whether going from one city to another leaves the province. */
export function changeTypeOf(fromCity: number, toCity: number): CHANGE_TYPE {
  return cityRow(fromCity)?.state === cityRow(toCity)?.state ? CHANGE_TYPE.TYPE_CITY : CHANGE_TYPE.TYPE_STATE;
}

/** A city's income per minute, as the screens write it. */
export const perHourText = (perMinute: number) => formatNum(60 * perMinute) + TEXT_WORLD_MAP_PERHOUR;
