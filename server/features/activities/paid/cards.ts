/** Each card runs to the end of its last day; buying it again adds its days. */

import { CARDS_INFO, type Cards, CMD_ACT_CARD_REWARD } from '@/activities/paid/messages';
import { CARD_KINDS, CARDS, type CardKind, cardDiamonds, cardState, productOfType } from '@/activities/paid/rules';
import { PAID } from '@/activities/paid/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, startOfServerDay } from '@/core/clock';
import { NONE } from '@/core/numbers';
import { diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { endOfDay, grant, mailNextDay, onCreate, type Player, playerSlice, redPoint, serve } from '../../../core';
import { bonusSource } from '../../campaign/bonuses';
import { sell } from '../../purchases';
import { isActivityOpen } from '../calendar';

const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_月卡);
/**
 * Serves both the sum paid at purchase and the daily one; the second argument picks which.
 */
const payout = (kind: CardKind, receive: number) => [diamonds(cardDiamonds(kind, receive))];

const cards = playerSlice(
  'cards',
  (): Cards => ({ month: { time: NONE, rewardtime: 0 }, week: { time: NONE, rewardtime: 0 } }),
);

const stateOf = (player: Player, kind: CardKind) => cardState(cards(player)[kind], player.now);
const isDue = (player: Player, kind: CardKind) => isOpen(player) && stateOf(player, kind) === 'claimable';

/**
 * Only moves the end of the card and pays nothing. A running card is extended from its present
 * end, an expired or new one from the last instant before today, so today counts in full: a week
 * card bought on day 1 ends with day 7, and a second one bought the same day makes that day 14.
 */
function extend(player: Player, kind: CardKind) {
  const card = cards(player)[kind];
  card.time = Math.max(card.time, startOfServerDay(player.now) - 1) + CARDS[kind].days * DAY;
}

for (const kind of CARD_KINDS) {
  // The source is the end of the card, so the bonus stops with it. The week card feeds 'ever'.
  bonusSource(kind === 'month' ? 'month' : 'ever', (player) => cards(player)[kind].time);
  sell(CARDS[kind].type, (player) => {
    // Checked before the card is extended, so a refused sale leaves it as it was.
    if (!isOpen(player)) return 'closed';
    extend(player, kind);
    return { rewards: payout(kind, PAID.atOnce), state: cards(player) };
  });
  mailNextDay(
    () => productOfType(CARDS[kind].type)?.name ?? '',
    (then) => (isDue(then, kind) ? payout(kind, PAID.daily) : []),
    endOfDay,
  );
}

onCreate((player) => {
  // A demo player starts with a month card but without the sum paid at purchase.
  if (player.isDemo) extend(player, 'month');
});

serve(CARDS_INFO, (player) => ({ cards: cards(player) }));

serve(CMD_ACT_CARD_REWARD, (player, { card }) => {
  // Looking the name up among the known kinds keeps inherited keys such as 'constructor' from
  // reaching the slice.
  const kind = CARD_KINDS.find((known) => known === card);
  if (!kind) return 'failed';
  if (!isOpen(player)) return 'closed';
  const state = stateOf(player, kind);
  if (state !== 'claimable') return state === 'claimed' ? 'claimed' : 'noCard';
  // Noted before the reply is built, which shows the card as claimed.
  cards(player)[kind].rewardtime = player.now;
  return { cards: cards(player), ...grant(player, payout(kind, PAID.daily)) };
});

redPoint(TIP_TYPE.TYPE_YKZSK, (player) => CARD_KINDS.some((kind) => isDue(player, kind)));
