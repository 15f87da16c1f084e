/** The rows of the two popups that both board games have. */
import { isToday } from '@/core/clock';
import { format } from '@/core/format';
import { type ClaimState, claimState, counted, itemsOf } from '@/core/rewards';
import type { BoardGameState } from '../messages';
import { type BoardGame, DICE_BOARD } from '../rules';
import { type MilestoneRow, milestoneRewards } from '../tables';
import * as texts from '../texts';

/**
 * The popup compares a goal's id with this to send the daily claim instead of a recharge claim, so
 * no recharge row may have the id -1.
 */
export const DAILY_ID = -1;

/**
 * Sorts the given array in place, so callers hand over a fresh one. The sort is stable: claimed
 * 10, open 20, claimed 30 becomes 20, 10, 30.
 */
const claimedLast = <Goal extends { state: ClaimState }>(goals: Goal[]) =>
  goals.sort((a, b) => Number(a.state === 'claimed') - Number(b.state === 'claimed'));

/**
 * Copies the rows before sorting, so the table keeps its order. A row counts as claimed only if it
 * is also reached: with progress 50, a listed row of condition 60 is still not claimed.
 */
const goalsOf = (rows: readonly MilestoneRow[], text: string, progress: number, claimed: readonly number[] = []) =>
  [...rows]
    .sort((a, b) => a.condition - b.condition)
    .map((row) => ({
      id: row.id,
      text: format(text, row.condition),
      rewards: milestoneRewards(row),
      state: claimState(progress >= row.condition && claimed.includes(row.id), progress >= row.condition),
      progress,
      target: row.condition,
    }));

/**
 * The daily gift has no condition to reach, so it leads the list until it is claimed. A missing
 * claim time is read as 0.
 */
export function waysToTokens(game: BoardGame, { pay, payreward, dailyrewardtime }: BoardGameState) {
  const daily = {
    id: DAILY_ID,
    text: texts.TEXT_FJTX_INFO8,
    rewards: [itemsOf(game.token, game.freeDaily())],
    state: claimState(isToday(dailyrewardtime ?? 0), true),
  };
  return claimedLast([daily, ...goalsOf(game.rechargeSteps(), texts.TEXT_FJTX_INFO6, pay, payreward)]);
}

/**
 * The game names the fields of the state that hold its progress and its claimed ids. Without a
 * claimed list there are no rows at all, whereas missing progress counts as 0.
 */
export function milestonesOf(game: BoardGame, info: BoardGameState) {
  const claimed = info[game.claimed];
  if (!claimed) return [];
  const [goal, share] =
    game === DICE_BOARD
      ? [texts.TEXT_FJTX_REWARD_INFO1, texts.TEXT_FJTX_REWARD_INFO2]
      : [texts.TEXT_QQL_REWARD_INFO1, texts.TEXT_QQL_REWARD_INFO2];
  return claimedLast(goalsOf(game.milestones(), goal, info[game.progress] ?? 0, claimed)).map((row) => ({
    ...row,
    rewards: row.rewards.map(counted),
    progressText: format(share, row.progress, row.target),
  }));
}
