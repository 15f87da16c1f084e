/*
 * Tracks which achievements a player has claimed, measures his progress towards the next ones and
 * pays their rewards. `standing` joins the stored claims with fresh measurements, and the info
 * reply, the claim check, the push and the red point all draw on it, so they judge by the same
 * numbers.
 */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import type { AchievementRow } from '@/hud/tables';
import { achievementGoals, nextAchievements } from '@/hud/tasks/goals';
import { CMD_ACHIEVE_INFO, CMD_ACHIEVE_REWARD, PUSH_ACHIEVE } from '@/hud/tasks/messages';
import { grant, keepPushed, onceSettled, playerSlice, redPoint, serve } from '../../../core';
import { achievementProgress } from './measures';

const achieved = playerSlice('achievements', () => ({ claimed: [] as number[] }));

const achievementRow = (id: number) => getJsonDataById(res.Json.JSON_Achievement, 'id', id);

const standing = onceSettled((player) => {
  const { claimed } = achieved(player);
  const measure = ({ id, finish, fref }: AchievementRow) =>
    [id, { value: achievementProgress(player, finish, fref) }] as const;
  const rows = nextAchievements(claimed);
  // The push after a claim comes ahead of its reply, while the client still shows the claimed row.
  const last = achievementRow(claimed.at(-1) ?? -1);
  return { claimed, progress: Object.fromEntries([...rows, ...(last ? [last] : [])].map(measure)) };
});

serve(CMD_ACHIEVE_INFO, (player) => standing(player));

serve(CMD_ACHIEVE_REWARD, (player, { id }) => {
  const { claimed } = achieved(player);
  if (!achievementRow(id)) return 'failed';
  if (claimed.includes(id)) return 'claimed';
  // Only goals derived from the current standing can be paid, so an existing id whose turn has not
  // come ends in 'notYet'.
  const goal = achievementGoals(standing(player)).find((next) => next.id === id);
  if (goal?.state !== 'claimable') return 'notYet';
  // Noted before the grant, and in the stored array itself, so the reply below already includes
  // this id.
  claimed.push(id);
  return { claimed, ...grant(player, goal.rewards) };
});

keepPushed(PUSH_ACHIEVE, (player) => ({ unused: 0, progress: standing(player).progress }));
redPoint(TIP_TYPE.TYPE_ACH, (player) => achievementGoals(standing(player)).some(({ state }) => state === 'claimable'));
