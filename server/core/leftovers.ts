/** What was earned and not claimed while there was a way to claim it. It is mailed, so that nobody loses it. */
import { DAY, startOfServerDay } from '@/core/clock';
import type { Reward } from '@/core/rewards';
import { onNewDay } from './hooks';
import { sendMail } from './mail';
import type { InTurn, Player } from './player';
import { summed } from './rewards';

/**
 * Call it where the way closes: in the last moment of an event, or when somebody leaves what he had a share in.
 * @param ids people; rivals are passed over
 * @param event its name, such as "平叛剿匪"
 * @param takeAll what a role can claim now, which from then on counts as claimed
 */
export function mailLeftovers(
  { turn }: InTurn,
  ids: readonly number[],
  event: string,
  takeAll: (role: Player) => readonly Reward[],
) {
  for (const role of ids.flatMap((id) => turn.role(id) ?? [])) {
    const rewards = summed(takeAll(role));
    if (rewards.length === 0) continue;
    const text = `主公在${event}中有奖励未及时领取，特此补发。`;
    sendMail(turn, role.id, { title: `${event}奖励`, text, rewards });
  }
}

/** For what must be claimed on the day on which it was earned. */
export const endOfDay = ({ now }: Player) => startOfServerDay(now) + DAY;

/**
 * For what follows from the player alone: it waits for his next day, and is judged as of the last on which he was seen.
 * @param endOf when the time to claim it ends
 */
export function mailNextDay(
  event: () => string,
  unclaimed: (then: Player) => readonly Reward[],
  endOf: (then: Player) => number,
) {
  onNewDay((player) => {
    const due = player.recall((then) => (endOf(then) <= player.now ? unclaimed(then) : []));
    mailLeftovers(player, [player.id], event(), () => due);
  });
}
