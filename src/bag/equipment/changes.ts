/** The lines that set a piece as it is beside the piece after a step. */
import { format } from '@/core/format';
import type { EquipRecord } from '@/core/heroes/records';
import { CountEquipShow } from '@/core/heroes/statistics';
import { statisticName } from '@/core/heroes/statisticTable';
import type { Change } from '@/ui/kit/ChangeLines';
import { breachRow, pieceRow } from '../tables';
import { breachBonus, refineBonus } from './rules';
import { TEXT_EQUIP_BREACH_QSX, TEXT_EQUIP_LEVEL, TEXT_EQUIP_QSX } from './texts';

/** `wording` is a name and a value, such as "等级：%d". */
function line(wording: string, measure: (piece: EquipRecord) => number, now: EquipRecord, after?: EquipRecord): Change {
  // The full-width colon parts the name from the value, so "等级：%d" gives "等级" and "%d". A wording
  // without that colon becomes a name with an empty value, and the number has nowhere to go.
  const [name = '', value = ''] = wording.split('：');
  return { name, now: format(value, measure(now)), after: after && format(value, measure(after)) };
}

/**
 * The name comes from the row of the piece as it is now. A missing row gives an empty list, so
 * callers can spread the result without a check.
 */
function statisticLine(now: EquipRecord, after: EquipRecord | undefined, row: { attributetype: number } | null) {
  // Rows are looked up for the piece being measured, so a step that changes equipid is counted
  // with the row of its new tier.
  const measure = (piece: EquipRecord) =>
    CountEquipShow(piece.lv, piece.adv, pieceRow(piece), piece.awaken, breachRow(piece));
  return row ? [line(`${statisticName(row.attributetype)}：%d`, measure, now, after)] : [];
}

export const strengthenChanges = (now: EquipRecord, after?: EquipRecord) => [
  line(TEXT_EQUIP_LEVEL, ({ lv }) => lv, now, after),
  ...statisticLine(now, after, pieceRow(now)),
];

/**
 * The bonus is in basis points, hence the division: 200 is shown as 2.
 */
export const refineChanges = (now: EquipRecord, after?: EquipRecord) => [
  ...statisticLine(now, after, pieceRow(now)),
  line(TEXT_EQUIP_QSX, (piece) => refineBonus(piece) / 100, now, after),
];

/**
 * Without a breach row the statistic line drops out, while the bonus line stays and shows 0.
 */
export const breachChanges = (now: EquipRecord, after?: EquipRecord) => [
  ...statisticLine(now, after, breachRow(now)),
  line(TEXT_EQUIP_BREACH_QSX, (piece) => breachBonus(piece) / 100, now, after),
];
