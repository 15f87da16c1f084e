import { ITEM_TYPE } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { type Player, profile } from '../../core';
import { announce, news } from './lines';

const RED = 6;

function rowOf({ type, id }: Reward) {
  if (type === ITEM_TYPE.TYPE_HERO) return heroRow(id);
  return type === ITEM_TYPE.TYPE_EQUIP ? getJsonDataById(res.Json.JSON_EquipData, 'id', id) : undefined;
}

/**
 * Tells everybody of the red generals and pieces among a player's winnings, if there are any.
 * @param way how he came by them, such as "召唤"
 */
export function announceFinds(player: Player, way: string, rewards: readonly Reward[]) {
  const names = rewards.map(rowOf).flatMap((row) => (row && row.quality >= RED ? row.name : []));
  if (names.length === 0) return;
  announce(player, news`${profile(player).name}鸿运当头，通过${way}获得了${[...new Set(names)].join('、')}！`);
}
