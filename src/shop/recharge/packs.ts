import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { CHARGE_TYPE, type ChargeRow } from '../tables';

export const diamondPacks = () => tableRows(res.Json.JSON_Charge).filter(({ type }) => type === CHARGE_TYPE.diamonds);

/** The diamonds on top of a pack's own. */
export function bonusOf({ frgive, give, actgive }: ChargeRow, isFirst: boolean, isTripled: boolean) {
  if (!isFirst) return give;
  return isTripled ? frgive + actgive : frgive;
}

/** All diamonds of a first-recharge pack: its rewards double those of its charge row. */
export const firstRechargeDiamonds = ({ diamond, frgive }: ChargeRow) => 2 * (diamond + frgive);
