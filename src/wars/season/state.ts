import { total } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import * as messages from './messages';

/** A total, so that the screens beneath a fight do not give its result away. */
export const seasonRecord = total<messages.SeasonRecord>();
export const claimedMilestones = loginState<number[]>();

apply(messages.CMD_NEW_GANG_BATTLE_INFO, { done: ({ record }) => seasonRecord.set(record) });

const keepClaimed = ({ claimed }: { claimed: (number | string)[] }) => claimedMilestones.set(claimed.map(Number));
apply(messages.CMD_NEW_GANG_BATTLE_REWARDINFO, { done: keepClaimed });
apply(messages.CMD_NEW_GANG_BATTLE_REWARD, { done: keepClaimed });
