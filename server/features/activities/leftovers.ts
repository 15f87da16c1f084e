import { DAY, startOfServerDay } from '@/core/clock';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { onNewDay, type Player, sendMail, summed } from '../../core';
import { activityDates, isActivityOpen } from './calendar';

const endOfRun = (player: Player, type: number) => activityDates(player, type).end;
/** For what must be claimed on the day on which it was earned. */
export const endOfDay = ({ now }: Player) => startOfServerDay(now) + DAY;

/**
 * Once a run is over nobody can claim its rewards any more. What a player has earned in it and left is mailed to him on
 * his next day. `unclaimed` is asked as of the last day on which he was seen.
 */
export function mailLeftovers(type: number, unclaimed: (player: Player) => readonly Reward[], endOf = endOfRun) {
  onNewDay((player) => {
    const rewards = player.recall((then) =>
      isActivityOpen(then, type) && endOf(then, type) <= player.now ? summed(unclaimed(then)) : [],
    );
    if (rewards.length === 0) return;
    const { name = '' } = getJsonDataById(res.Json.JSON_ActControl, 'type', type) ?? {};
    const text = `主公在${name}中有奖励未及时领取，特此补发。`;
    sendMail(player, player.id, { title: `${name}奖励`, text, rewards });
  });
}
