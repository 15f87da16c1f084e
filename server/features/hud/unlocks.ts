/** The reward for reaching each function's level. */
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD } from '@/hud/unlocks/messages';
import { unlockRewards } from '@/hud/unlocks/order';
import { consoleCommand, grant, type Player, playerSlice, profile, redPoint, serve } from '../../core';

/**
 * Keyed by the row's `modular`; a 1 stands for a reward that has been claimed.
 */
const unlocks = playerSlice('unlocks', () => ({ claims: {} as Record<number, number> }));

/**
 * Worked out anew on each call from the claims and the present level, so nothing has to be updated
 * when the player gains a level.
 */
const standing = (player: Player) => unlockRewards(unlocks(player).claims, profile(player).level);

serve(CMD_FUNC_INFO, (player) => ({ claims: unlocks(player).claims }));

serve(CMD_FUNC_REWARD, (player, { modular }) => {
  const unlock = standing(player).find(({ row }) => row.modular === modular);
  if (!unlock) return 'failed';
  if (unlock.state === 'claimed') return 'claimed';
  if (unlock.state === 'notYet') return 'locked';
  const { claims } = unlocks(player);
  // Writes into the saved record itself, so the claims sent back already contain this one and a
  // second request gets 'claimed'.
  claims[modular] = 1;
  return { claims, ...grant(player, rewardsOf(unlock.row)) };
});

redPoint(TIP_TYPE.TYPE_FUNCTION, (player) => standing(player).some(({ state }) => state === 'claimable'));

consoleCommand('unlocks all | none: which of the rewards reached count as claimed', (player, word) => {
  if (word !== 'all' && word !== 'none') throw new Error('Say all or none');
  // Takes the claimable and the claimed alike. The record is then replaced as a whole, so 'none'
  // makes every reward reached claimable again.
  const claimed = word === 'all' ? standing(player).filter(({ state }) => state !== 'notYet') : [];
  unlocks(player).claims = Object.fromEntries(claimed.map(({ row }) => [row.modular, 1]));
});
