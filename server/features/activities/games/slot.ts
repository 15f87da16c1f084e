/*
 * Runs a slot machine played for diamonds. The draws made so far pick the row with the next stake
 * and cap, and recharging during the run earns a few more draws. nextDraw serves both the command
 * and the red dot, so the two agree on whether a draw is left.
 */
import { CMD_ACT_LUCKY_GET, SLOT_INFO } from '@/activities/games/messages';
import { SLOT_DRAWS, slotRow } from '@/activities/games/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { canAfford, consoleCommand, grant, type Player, spend, wholeNumber } from '../../../core';
import { onPayment } from '../../purchases';
import { activityDates } from '../calendar';
import { runSlice } from '../runs';
import { whileOpen } from './serving';

const SLOT = ACTIONLIST_TYPE.TYPE_幸运摇奖;

const { serve, redPoint } = whileOpen(SLOT);
const run = runSlice(SLOT, 'slotRun', () => ({ times: 0, yuan: 0 }));

/**
 * With 5 draws given, 4 earned but capped at 3, and 6 made, 5 + 3 - 6 leaves 2.
 */
function drawsLeft(player: Player) {
  const { times, yuan } = run(player);
  return Math.max(
    0,
    SLOT_DRAWS.given + Math.min(SLOT_DRAWS.mostEarned, Math.floor(yuan / SLOT_DRAWS.yuanEach)) - times,
  );
}

const slotOf = (player: Player) => ({
  times: run(player).times,
  num: drawsLeft(player),
  end: activityDates(player, SLOT).lastSecond,
});

serve(SLOT_INFO, (player) => ({ info: slotOf(player) }));

const nextDraw = (player: Player) => (drawsLeft(player) > 0 ? slotRow(run(player).times) : undefined);

// For a stake of 100 and a cap of 200, a throw of 0.5 adds 100 * 0.125, rounded up to 13, and pays
// 113.
serve(CMD_ACT_LUCKY_GET, (player) => {
  const row = nextDraw(player);
  // Comes both when the draws are used up and when the table has no row for the next one.
  if (!row) return 'noAttempts';
  if (!spend(player, [diamonds(row.spend)], { isStake: true })) return 'noDiamonds';
  // Counted only once the stake is paid, and before slotOf reads the draws left.
  run(player).times++;
  // Nobody loses, and the cap is rare: on average a quarter of the way from the stake to it.
  const won = row.spend + Math.ceil((row.max - row.spend) * player.dice.next() ** 3);
  return { unused: 0, info: slotOf(player), ...grant(player, [diamonds(won)]) };
});

onPayment((player, { money }) => {
  run(player).yuan += money;
});

redPoint(TIP_TYPE.TYPE_XYYJ, (player) => {
  const row = nextDraw(player);
  return Boolean(row && canAfford(player, [diamonds(row.spend)]));
});

consoleCommand('slot DRAWS_MADE [YUAN]: sets where the lucky slot stands', (player, times, yuan) => {
  Object.assign(run(player), { times: wholeNumber(times), yuan: wholeNumber(yuan, 0) });
});
