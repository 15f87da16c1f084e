import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { getJsonDataById } from '@/core/tables';
import { chargeRow } from '@/shop/tables';

export const NO_PACKAGE = -1;

/** What is offered to a player who has lost on this stage: the contents, and the product that pays for them. */
export function defeatPackageOf({ failpackageid }: StageRow) {
  const row = getJsonDataById(res.Json.JSON_paypackage, 'id', failpackageid);
  return { rewards: rewardsOf(row), product: row && chargeRow(row.chargeid) };
}
