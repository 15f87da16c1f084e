import { xinmengzhanmeiritiaozhancishu } from '@/core/formulas/limits';
import { PRIVILEGE } from '@/core/privileges';
import { total, vipLimit } from '@/session';
import { apply } from '@/session/line';
import { type CityRecord, CMD_XMZ_BUY, CMD_XMZ_INFO, type CountInfo, type Holding } from './messages';

export interface BloodWar {
  cities: CityRecord[];
  countInfo: CountInfo;
  endTime: number;
}

/** Held like a total, so that a city falls before the player's eyes and not behind his fight. */
export const bloodWar = total<BloodWar>();

apply(CMD_XMZ_INFO, { done: ({ cities, countInfo, endTime }) => bloodWar.set({ cities, countInfo, endTime }) });
apply(CMD_XMZ_BUY, { done: ({ countInfo }) => bloodWar.update((war) => war && { ...war, countInfo }) });

export const recordOf = (id: number) => bloodWar.get()?.cities.find(({ cityid }) => cityid === id);

export const isHeld = (city: Holding | undefined) => (city?.unionid ?? 0) > 0;

/** Neither beyond the day's purchases nor beyond a full hand. */
export const buyableNow = ({ num, buy }: CountInfo) =>
  Math.min(vipLimit(PRIVILEGE.bloodWarFights) - buy, xinmengzhanmeiritiaozhancishu() - num);
