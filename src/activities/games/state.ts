/*
 * Keeps the games' state as last reported by the server and ties messages to the state that their
 * answers renew. Handlers registered with apply take the info from a successful answer and store
 * it, so asking for information and buying, drawing or claiming end in the same place. A screen
 * that watches a state can redraw from it without reading the answers itself.
 */
import { instantAfter } from '@/core/clock';
import { apply } from '@/session/line';
import { loginState, type State } from '@/session/state';
import * as messages from './messages';
import { type BoardGame, DICE_BOARD, WHACK } from './rules';

const keptIn = <T>(kept: State<T | undefined>) => ({ done: ({ info }: { info: T }) => kept.set(info) });

export const wheel = loginState<messages.Wheel>();
apply(messages.CMD_ACT_HLZP_INFO, keptIn(wheel));
apply(messages.CMD_ACT_HLZP_ROLL, keptIn(wheel));

export const wheelShop = loginState<messages.WheelShop>();
apply(messages.CMD_ACT_HLZP_SHOP_INFO, keptIn(wheelShop));
apply(messages.CMD_ACT_HLZP_SHOP_BUY, keptIn(wheelShop));

export const wheelBoxes = loginState<messages.WheelBoxes>();
apply(messages.CMD_ACT_HLZP_SHOP2_INFO, keptIn(wheelBoxes));
apply(messages.CMD_ACT_HLZP_SHOP2_BUY, keptIn(wheelBoxes));

export const slot = loginState<messages.Slot>();
apply(messages.SLOT_INFO, keptIn(slot));
// A draw's info is laid over what is known, so fields it leaves out keep their values; the other
// answers replace their state whole.
apply(messages.CMD_ACT_LUCKY_GET, { done: ({ info }) => slot.update((known) => ({ ...known, ...info })) });

/** With its two countdowns as instants; they are missing where nothing is left to count. */
export type TimedRareSummon = messages.RareSummon & { freeAt?: number; endsAt?: number };

export const rareSummon = loginState<TimedRareSummon>();
const keepRareSummon = {
  // The times left become instants on arrival, so a countdown does not depend on when it is first
  // shown.
  done: ({ info }: { info: messages.RareSummon }) =>
    rareSummon.set({ ...info, freeAt: instantAfter(info.freetime), endsAt: instantAfter(info.endtime) }),
};
apply(messages.RARE_SUMMON_INFO, keepRareSummon);
for (const command of [messages.CMD_ACT_ZHXY_CALL, messages.CMD_ACT_ZHXY_BOX, messages.CMD_ACT_ZHXY_EXCHANGE]) {
  apply(command, keepRareSummon);
}

const diceBoard = loginState<messages.BoardGameState>();
const whack = loginState<messages.BoardGameState>();
/**
 * Compared by identity, so pass the constant itself: a copy of DICE_BOARD would get the whack
 * state.
 */
export const stateOf = (game: BoardGame) => (game === DICE_BOARD ? diceBoard : whack);

for (const game of [DICE_BOARD, WHACK]) {
  const keep = keptIn(stateOf(game));
  apply(game.info, keep);
  apply(game.claimDaily, keep);
  apply(game.claimRecharge, keep);
  apply(game.claimMilestone, keep);
}
apply(messages.CMD_ACT_RICH_RND, keptIn(diceBoard));
apply(messages.CMD_ACT_GUESS_RND, keptIn(whack));

export const roster = loginState<messages.Roster>();
apply(messages.CMD_ACT_DJP_INFO, keptIn(roster));
apply(messages.CMD_ACT_DJP_EXCHANGE, keptIn(roster));
