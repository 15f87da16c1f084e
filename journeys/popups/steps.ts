import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import type { Player } from '../harness';

const reward = (type: number, num: number, id = -1): Reward => ({ type, id, num });

/** As many as a pack can hold, with the longest amounts. */
export const FULL_PACK: Reward[] = [
  reward(ITEM_TYPE.TYPE_SILVER, 123_456_789_012),
  reward(ITEM_TYPE.TYPE_HERO_EXP, 99_999_999),
  { ...reward(ITEM_TYPE.TYPE_ITEM, 2, 51012), crit: true },
  ...[51044, 63001, 64001, 65001, 73001, 74001, 75001, 84001].map((id) => reward(ITEM_TYPE.TYPE_ITEM, 99_999, id)),
  reward(ITEM_TYPE.TYPE_DIAMOND, 12),
];

/** No product on sale yet brings so much, so the delivery is spelt out. */
export async function deliver(game: Player, rewards: readonly Reward[]) {
  await game.server.command(`send CMD_SHOP_PAY 1 0 null ${JSON.stringify(rewards)} []`);
  await game.waitForScreen('RewardLayer');
}
