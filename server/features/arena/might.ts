/** The tournament's second stage: the ladder of the best hundred. */
import { CMD_SW_BUYTIMES, CMD_SW_FIGHT, CMD_SW_INFO, TOP_PLACES } from '@/arena/tournament/messages';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  consoleCommand,
  grant,
  type Player,
  personOf,
  personOfRole,
  redPoint,
  schedule,
  serve,
  wholeNumber,
} from '../../core';
import { challenge } from '../../fight';
import { letRivalsContend, moveToPlace, swapPlaces } from './ladder';
import { attemptsOf, buyFights, isRunning, mightFights, placeAmong, rowsOf, week } from './week';

/**
 * A defeat is paid too, though with less.
 */
const MIGHT = { victory: 50, defeat: 10 };
const DEMO_PLACE = 40;
const RIVALS_BOUTS = 15;

/**
 * True only while the stage runs and he has a place. The commands and the red point below rely on
 * it, so a ladder left over from an earlier phase lets nobody in.
 */
const isOnLadder = (player: Player) => isRunning(player, 'might') && week(player).ladder.includes(player.id);

const pay = (player: Player, might: number) => grant(player, [amountOf(ITEM_TYPE.TYPE_神威, might)]);

/**
 * On a full ladder, a newcomer at 40 moves everyone from there down by one, and the last falls off
 * as the ladder is cut back to its length. Someone already on it is merely moved.
 */
function seat(player: Player, rank: number) {
  moveToPlace(week(player).ladder, player.id, Math.min(rank, TOP_PLACES.end));
  week(player).ladder.splice(TOP_PLACES.end);
}

serve(CMD_SW_INFO, (player, window) => {
  if (!isRunning(player, 'might')) return 'closed';
  // The demo player is seated when he first looks, before the check that turns away everyone
  // without a place.
  if (player.isDemo && !isOnLadder(player)) seat(player, DEMO_PLACE);
  if (!isOnLadder(player)) return 'notQualified';
  const { ladder } = week(player);
  const array = rowsOf(player, ladder, window, ({ id, level, vip, office }) => ({
    pid: id,
    code: String(id),
    level,
    vip,
    offical: office,
  }));
  return { info: { rank: placeAmong(ladder, player.id), array }, attempts: attemptsOf(mightFights(player)) };
});

serve(CMD_SW_BUYTIMES, (player, { count }) =>
  isOnLadder(player) ? buyFights(mightFights(player), count, 'limit') : 'failed',
);

serve(
  CMD_SW_FIGHT,
  (player, { opponent, sweeps }) => {
    const fights = mightFights(player);
    // A function rather than a value, so that the attempts are counted when the answer is made:
    // after a sweep they are already spent.
    const unfought = () => ({ script: undefined, attempts: attemptsOf(fights) });
    if (!isOnLadder(player)) return { outcome: 'failed', ...unfought() };
    const { ladder } = week(player);
    const foe = ladder.includes(Number(opponent)) && personOf(player, Number(opponent));
    // Positive when the opponent stands above: from index 10 against index 7 it is 3.
    const placesAbove = ladder.indexOf(player.id) - ladder.indexOf(Number(opponent));
    // No sweeps means a challenge, which must go upwards; sweeps must go downwards. Against
    // himself the difference is 0, which both refuse. All this comes before an attempt is used.
    if (!foe || sweeps < 0 || (sweeps === 0 ? placesAbove <= 0 : placesAbove >= 0))
      return { outcome: 'outdated', ...unfought() };
    if (sweeps !== 0) {
      const outcome = fights.useOrBuy(sweeps);
      if (outcome !== 'done') return { outcome, ...unfought() };
      return { outcome: 'won', ...unfought(), ...pay(player, sweeps * MIGHT.victory) };
    }
    if (!fights.use()) return { outcome: 'noAttempts', ...unfought() };
    const { script, won } = challenge(personOfRole(player), foe, player.dice.next);
    // `ladder` is the week's own array, so the swap takes effect there directly.
    if (won) swapPlaces(ladder, player.id, foe.id);
    const paid = pay(player, won ? MIGHT.victory : MIGHT.defeat);
    return { outcome: won ? 'won' : 'lost', script, attempts: attemptsOf(fights), ...paid };
  },
  { alsoSaves: ['lost'] },
);

const bouts = schedule('mightBouts', { everyDays: 'week', phases: { morning: '5 09:00', evening: '5 20:00' } });
for (const phase of bouts.phases) {
  // Only pairs of rivals trade places in these bouts, so a player keeps his.
  bouts.onPhase(phase, (turn) => letRivalsContend(turn, week(turn).ladder, RIVALS_BOUTS));
}

redPoint(TIP_TYPE.TYPE_SW_TIMES, (player) => isOnLadder(player) && mightFights(player).left > 0);

consoleCommand('might RANK: moves to a place on the divine-might ladder', (player, rank) => {
  if (!isRunning(player, 'might')) return 'It is not open to him: try "level 75" and "phase tournament might"';
  // The ladder's length is the lowest place he can be given, however large the number.
  seat(player, wholeNumber(rank));
  return undefined;
});
