/** A piece grows in three ways: it is strengthened level by level, refined through two tiers, and broken through. */
import { wuqijinjiexiaohao, wuqiqianghuajinbi } from '@/core/formulas/growth';
import type { EquipRecord } from '@/core/heroes/records';
import { NONE, range, sumOf } from '@/core/numbers';
import { type Reward, rewardsFrom, silver } from '@/core/rewards';
import { breachRow, pieceRow, refineCostRow, strengthenCostRow } from '../tables';

/** A recast to level 1 returns this share of the silver. */
export const RECAST_PERCENT = 90;

export const strengthenLimit = (piece: EquipRecord) => strengthenCostRow(piece)?.limit ?? 0;

/** The silver for so many more levels, whatever the limits. */
export function strengthenPrice(piece: EquipRecord, levels = 1) {
  const row = strengthenCostRow(piece);
  if (!row) return 0;
  return sumOf(range(piece.lv, piece.lv + levels - 1), (lv) => wuqiqianghuajinbi(lv, row.basecost, row.growthcost));
}

export function recastRefund(piece: EquipRecord) {
  const spent = strengthenPrice({ ...piece, lv: 1 }, piece.lv - 1);
  return silver(Math.floor((spent * RECAST_PERCENT) / 100));
}

/** The piece after one more refining; nothing at the top. */
export function refined<Piece extends EquipRecord>(piece: Piece): Piece | undefined {
  const row = pieceRow(piece);
  if (!row) return undefined;
  if (row.lvcondition === NONE || piece.adv < row.lvcondition) return { ...piece, adv: piece.adv + 1 };
  const next = { ...piece, equipid: row.evolutionid, adv: 0 };
  return pieceRow(next) ? next : undefined;
}

/** The piece before its last refining; nothing at the bottom. */
export function steppedBack<Piece extends EquipRecord>(piece: Piece): Piece | undefined {
  if (piece.adv > 0) return { ...piece, adv: piece.adv - 1 };
  const lower = pieceRow({ equipid: pieceRow(piece)?.degenerationid ?? -1 });
  return lower ? { ...piece, equipid: lower.id, adv: lower.lvcondition } : undefined;
}

/** An ordinary step takes silver and another piece of the same quality, the change of tier silver and cards. */
export function refineCosts(piece: EquipRecord): { takesPiece: boolean; costs: Reward[] } {
  const row = refineCostRow(piece);
  const takesPiece = refined(piece)?.equipid === piece.equipid;
  if (!row) return { takesPiece, costs: [] };
  if (!takesPiece)
    return { takesPiece, costs: rewardsFrom(row.evolutioncost, row.evolutioncostid, row.evolutioncostnum) };
  const cost = wuqijinjiexiaohao(piece.adv, row.basecost, row.growthcost, pieceRow(piece)?.breachlv ?? 1);
  return { takesPiece, costs: [silver(cost)] };
}

export function refineRefund(piece: EquipRecord): Reward[] {
  const row = pieceRow(piece);
  if (!row) return [];
  if (piece.adv > 0) return [{ type: row.retirecost, id: row.retireitemid, num: row.retirenum }];
  return rewardsFrom(row.retreatreturn, row.retreatreturnid, row.retreatreturnnum);
}

const bonusAt = (row: { basiccombat: number; growthcombat: number } | null, level: number) =>
  row ? row.basiccombat + level * row.growthcombat : 0;

/** What it adds to all four statistics of its wearer, in basis points. */
export const refineBonus = (piece: EquipRecord) => bonusAt(pieceRow(piece), piece.adv);
export const breachBonus = (piece: EquipRecord) => bonusAt(breachRow(piece), piece.awaken ?? 0);
