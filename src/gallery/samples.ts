/** The longest content that blocks have to hold. */
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';

export const LONG_NAME = '常山赵子龙七进七出长坂坡';
export const HUGE = 123_456_789_012;

/**
 * The first of equally long rows wins. An empty list throws, since `reduce` has no initial value
 * here.
 */
export const longest = <Row>(rows: readonly Row[], text: (row: Row) => string) =>
  rows.reduce((best, row) => (text(row).length > text(best).length ? row : best));
/**
 * Both bounds are exclusive, and rows without a position above 0 are left out.
 */
export const generals = () =>
  tableRows(res.Json.JSON_HeroData).filter(({ id, position }) => id > 1e6 && id < 2e6 && position > 0);

/**
 * A mix of reward kinds with long names, large amounts and each quality from 1 to 6. The tables
 * are read at the call, so they must have been set by then.
 */
export function treasures(): Reward[] {
  const items = tableRows(res.Json.JSON_Item);
  const equipment = tableRows(res.Json.JSON_EquipData);
  // A row that was not found becomes id -1 instead of an error. For equipment the quality doubles
  // as the amount, so quality 3 comes three times.
  const one = (type: number, row?: { id: number }, num = 1) => ({ type, id: row?.id ?? -1, num });
  return [
    one(ITEM_TYPE.TYPE_SILVER, undefined, 999_999_999),
    one(
      ITEM_TYPE.TYPE_ITEM,
      longest(items, ({ name }) => name),
      99_999,
    ),
    one(
      ITEM_TYPE.TYPE_HERO,
      generals().find(({ god }) => god === 1),
    ),
    { ...one(ITEM_TYPE.TYPE_宝石, tableRows(res.Json.JSON_Jade)[4]), crit: true },
    one(ITEM_TYPE.TYPE_HERO_EXP, undefined, HUGE),
    ...[1, 2, 3, 4, 5, 6].map((wanted) =>
      one(
        ITEM_TYPE.TYPE_EQUIP,
        equipment.find(({ quality }) => quality === wanted),
        wanted,
      ),
    ),
    one(ITEM_TYPE.TYPE_DIAMOND),
  ];
}
