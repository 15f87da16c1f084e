/** What client and server both work out from the tables. */
import { ITEM_TYPE } from '@/core/enums';
import { lianmengjinengshengji } from '@/core/formulas/limits';
import { CountSkillAdd } from '@/core/heroes/statistics';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import type { SkillLevels } from './messages';
import type { DonationRow } from './tables';

const SILVER_TIER = 1;

export const donationCost = ({ type, cost }: DonationRow) =>
  amountOf(type === SILVER_TIER ? ITEM_TYPE.TYPE_SILVER : ITEM_TYPE.TYPE_DIAMOND, cost);

/** The leader's purchase of the day. */
export const DISCOUNT = { percent: 80, most: 10 };

export const priceOfGoods = ({ costnum }: { costnum: number }, count: number, isDiscounted = false) =>
  isDiscounted ? Math.floor((costnum * count * DISCOUNT.percent) / 100) : costnum * count;

const capRow = (cap: number) => getJsonDataById(res.Json.JSON_UnionSkill, 'skilllv', cap);

/** In the order of their slots. */
export const skillIds = (): readonly number[] => capRow(1)?.skillid ?? [];

export const levelInForce = (id: number, caps: SkillLevels, studied: SkillLevels) =>
  Math.min(caps[id] ?? 0, studied[id] ?? 0);

export function skillBonus(id: number, level: number) {
  const { type, add } = CountSkillAdd(id, level);
  return { type, add: level > 0 ? add : 0 };
}

/** In contribution, from this level to the next. */
export const studyCost = (id: number, level: number) =>
  lianmengjinengshengji(level + 1, getJsonDataById(res.Json.JSON_Skill, 'id', id)?.consume ?? 0);

/** The funds and the grade that raising a cap takes; nothing at its limit. */
export function capRaise(id: number, cap: number) {
  const row = capRow(cap);
  const slot = skillIds().indexOf(id);
  const grade = row?.lvgrade[slot] ?? -1;
  return grade < 0 ? undefined : { grade, funds: row?.cost[slot] ?? 0 };
}

/** An entry of the strongest alliance's day boxes. */
export const WORSHIP_BOX = { ready: 1, claimed: 2 } as const;
