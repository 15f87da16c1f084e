import { lianmengzhanbuchongzijinbilv } from '@/core/formulas/limits';
import { type CityEntry, type CityRecord, FUNDS_STEP, HOLDER, OUTCOME } from './messages';
import type { WarCityRow } from './tables';

/** The battles are fought as the truce begins. */
const SIEGE_PHASES = { declare: '0 08:00', battle: '0 23:00', truce: '0 23:05' };
export const SIEGE = { everyDays: 3, phases: SIEGE_PHASES };
export const CROSS_SIEGE = { everyDays: 3, phases: { signUp: '0 06:00', muster: '0 07:30', ...SIEGE_PHASES } };
/** From the opening of the world until a round that a player may join. */
export const DAYS_BEFORE_SIEGE = 3;

export const cityWithId = (rows: readonly WarCityRow[], id: number | string) =>
  rows.find((row) => row.id === Number(id));

export const entryOf = (record: CityRecord | undefined, { id }: WarCityRow) =>
  record?.citys.find(({ cityid }) => Number(cityid) === id);

export const holderOf = (entry: CityEntry | undefined) =>
  entry?.holder.type === HOLDER.alliance ? entry.holder.union : undefined;

/** An alliance climbs one level at a time, from the lowest city that it holds. */
export function declarableCities(rows: readonly WarCityRow[], isOwn: (row: WarCityRow) => boolean) {
  const ownLevel = rows.find(isOwn)?.level ?? 0;
  return rows.filter((row) => row.level === ownLevel + 1);
}

/** The one outcome of the last round that the map tells. */
export function headlineOf(rows: readonly WarCityRow[], { events }: CityRecord) {
  return Object.values(OUTCOME).flatMap((type) => {
    const event = events.find((candidate) => candidate.type === type);
    const city = event && cityWithId(rows, event.cityid);
    return city ? { type, city } : [];
  })[0];
}

/** In diamonds. */
export const priceOfFunds = (funds: number) => Math.floor(funds / FUNDS_STEP) * lianmengzhanbuchongzijinbilv();
