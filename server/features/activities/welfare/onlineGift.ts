/** Each day's chain of gifts for staying in the game. */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { MINUTE, SECOND } from '@/core/clock';
import { PUSH_ONLINE_REWARD } from '@/core/messages';
import type { OnlineReward } from '@/core/records';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { CMD_ACT_ONLINE_REWARD, ONLINE_GIFT_INFO } from '@/hud/messages';
import {
  consoleCommand,
  dailySlice,
  endOfDay,
  grant,
  onEnter,
  onNewDay,
  onTick,
  type Player,
  serve,
  wholeNumber,
} from '../../../core';
import { isActivityOpen } from '../calendar';
import { mailAfterRun } from '../runs';

const GIFT = ACTIONLIST_TYPE.TYPE_在线礼包;

/** A longer absence does not count towards the next gift. */
const SHORT_BREAK = 2 * MINUTE;

const chain = dailySlice('onlineGift', ({ now }) => ({ claimed: 0, waitingSince: now, seenAt: now }));

/**
 * The count of claimed gifts is also the index of the next row; after the last row there is none.
 */
const nextGift = (player: Player) => tableRows(res.Json.JSON_ActLine)[chain(player).claimed];

/**
 * Without a next gift the time is Infinity, so nothing becomes ready any more.
 */
const readyAt = (player: Player) => chain(player).waitingSince + (nextGift(player)?.donum ?? Infinity) * MINUTE;

function standing(player: Player): OnlineReward {
  const gift = nextGift(player);
  // A rest of -1 marks the end of the chain. It must differ from 0, which means that a gift is
  // ready.
  if (!gift) return { curid: -1, resttime: -1 };
  return { curid: gift.id, resttime: Math.max(0, readyAt(player) - player.now) };
}

const tell = (player: Player) => player.push(PUSH_ONLINE_REWARD, { gift: standing(player) });

// Noted by the minute, to spare the saves, and when a gift has become ready: he may leave before the minute is over.
onTick((player) => {
  const { seenAt } = chain(player);
  // This holds once for each gift: as soon as seenAt has passed the due time, it is false again.
  const isNewlyReady = seenAt < readyAt(player) && readyAt(player) <= player.now;
  if (isNewlyReady || player.now - seenAt >= MINUTE) chain(player).seenAt = player.now;
});

function passOverAbsence(player: Player) {
  const mine = chain(player);
  // After a claim, waitingSince can be later than seenAt. Counting from the later of the two keeps
  // time before the claim out of the absence.
  const away = player.now - Math.max(mine.seenAt, mine.waitingSince);
  // Away for 30 minutes, he finds the wait moved on by 30, with as much left as when he was last
  // seen. A gift that was due by seenAt therefore stays ready.
  if (away > SHORT_BREAK) mine.waitingSince += away;
  mine.seenAt = player.now;
}

onEnter((player) => {
  passOverAbsence(player);
  tell(player);
});
onNewDay(tell);

function readyGift(player: Player) {
  // The absence comes off first, or hours away from the game would ripen a gift for the mail.
  passOverAbsence(player);
  return standing(player).resttime === 0 ? rewardsOf(nextGift(player)) : [];
}
mailAfterRun(GIFT, readyGift, endOfDay);

serve(ONLINE_GIFT_INFO, (player) => ({ gift: standing(player) }));

serve(CMD_ACT_ONLINE_REWARD, (player, { curid }) => {
  const gift = nextGift(player);
  if (!isActivityOpen(player, GIFT)) return 'closed';
  // The ids must rise along the table: a lower one than the next gift's is taken for a gift
  // already claimed.
  if (!gift || curid < gift.id) return 'claimed';
  if (curid > gift.id || standing(player).resttime > 0) return 'notYet';
  // The next wait starts at the claim, not when the gift became ready. The gift was read before
  // the count rose, so the reward below is still the claimed one.
  Object.assign(chain(player), { claimed: chain(player).claimed + 1, waitingSince: player.now });
  tell(player);
  return { gift: standing(player), ...grant(player, rewardsOf(gift)) };
});

consoleCommand(
  'gift SECONDS [CLAIMED]: the next online gift is due then, after so many others',
  (player, seconds, claimed) => {
    // The count must be set first, because the next gift, and so its waiting time, depends on it.
    // For 30 seconds and a gift of 5 minutes, the wait is set to have begun 4.5 minutes ago.
    chain(player).claimed = wholeNumber(claimed, chain(player).claimed);
    chain(player).waitingSince = player.now + wholeNumber(seconds) * SECOND - (nextGift(player)?.donum ?? 0) * MINUTE;
    tell(player);
  },
);
