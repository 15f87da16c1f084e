import { feastDay } from '@/activities/feast/days';
import { ITEM } from '@/core/bag/entries';
import { ITEM_TYPE } from '@/core/enums';
import { kaifushourizhaomu, zhaomu } from '@/core/formulas/limits';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import type { Drawn } from './messages';

/** The four draws, as the preview names them; a request's `kind` has the same numbers. */
export const PREVIEW_TYPE = { TYPE_HERO: 0, TYPE_SPECIAL_HERO: 1, TYPE_EQUIP: 2, TYPE_SPECIAL_EQUIP: 3 } as const;
export type PREVIEW_TYPE = (typeof PREVIEW_TYPE)[keyof typeof PREVIEW_TYPE];

export const HEROES = {
  key: 'hero',
  type: ITEM_TYPE.TYPE_HERO,
  ticket: ITEM.heroTicket,
  common: PREVIEW_TYPE.TYPE_HERO,
  special: PREVIEW_TYPE.TYPE_SPECIAL_HERO,
} as const;

export const EQUIPMENT = {
  key: 'equip',
  type: ITEM_TYPE.TYPE_EQUIP,
  ticket: ITEM.equipTicket,
  common: PREVIEW_TYPE.TYPE_EQUIP,
  special: PREVIEW_TYPE.TYPE_SPECIAL_EQUIP,
} as const;

/** What is drawn: each has a common draw for tickets and a special one for diamonds. */
export type Family = typeof HEROES | typeof EQUIPMENT;

/** The most draws of one request, and the rhythm of the guarantee. */
export const TENFOLD = 10;
export const COMMON_QUALITIES: readonly number[] = [1, 2, 3, 4];
export const SPECIAL_QUALITIES: readonly number[] = [3, 4, 5, 6];

const FIRST_EQUIPMENT_POOL = 200;
const DISCOUNT_DAY = 1;

export const familyOf = (kind: number) =>
  [HEROES, EQUIPMENT].find(({ common, special }) => kind === common || kind === special);

export function poolsOf(kind: number) {
  const family = familyOf(kind);
  const qualities = kind === family?.special ? SPECIAL_QUALITIES : COMMON_QUALITIES;
  return tableRows(res.Json.JSON_SummonPool).filter(
    ({ id, quality }) => family === (id < FIRST_EQUIPMENT_POOL ? HEROES : EQUIPMENT) && qualities.includes(quality),
  );
}

/** All that a draw can yield, the best pool first. */
export function prizesOf(kind: number): Reward[] {
  const family = familyOf(kind);
  const ids = poolsOf(kind)
    .reverse()
    .flatMap(({ rewardid }) => rewardid.filter((id) => id > 0));
  return family ? ids.map((id) => ({ type: family.type, id, num: 1 })) : [];
}

export const drawnRewards = ({ type }: Family, drawn: readonly Drawn[]): Reward[] =>
  drawn.map(({ id, crit }) => ({ type, id, num: crit ? 2 : 1, crit }));

export const drawsToGuarantee = (made: number) => TENFOLD - (made % TENFOLD);

export const isDiscounted = (feastStart: number | undefined, now: number) =>
  feastStart !== undefined && feastDay(feastStart, now)?.type === DISCOUNT_DAY;

export const specialPrice = (count: number, discounted: boolean) => (discounted ? kaifushourizhaomu : zhaomu)(count);
