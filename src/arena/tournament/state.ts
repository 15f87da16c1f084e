/*
 * Holds what the client knows of the tournament and keeps it current from server replies. Loading
 * the module registers a handler for each command that changes this data, so screens send commands
 * and read the state without storing replies themselves. Each stage has its own attempts record,
 * paired with the privilege that limits purchases. Updates replace objects instead of changing
 * them in place.
 */
import { yongwuchanggoumaicishushangxian } from '@/core/formulas/limits';
import { type FightOf, fought } from '@/core/net';
import { PRIVILEGE } from '@/core/privileges';
import { total, vipLimit } from '@/session';
import { apply } from '@/session/line';
import { loginState, type State } from '@/session/state';
import * as messages from './messages';

// Kept as totals, so that the screens beneath a fight do not give its result away.
export const tournament = total<messages.TournamentInfo>();
/**
 * The refresh count travels beside the board in the reply and is merged into it here.
 */
export const valour = total<messages.ValourInfo & { refreshTimes: number }>();
export const worship = loginState<messages.Worship>(() => ({}));

/** A stage's attempts, and the privilege that limits buying them. */
export interface StageFights {
  state: State<messages.StageAttempts>;
  limit: PRIVILEGE;
}

/**
 * A function, so that each stage gets a separate state; one shared state would mix their attempts.
 */
const noAttempts = () => loginState<messages.StageAttempts>(() => ({ num: 0, buy: 0 }));
export const valourFights: StageFights = { state: noAttempts(), limit: PRIVILEGE.valourDuels };
export const mightFights: StageFights = { state: noAttempts(), limit: PRIVILEGE.divineMightFights };

/** Those bought for a sweep are used at once, so only the others must fit below the cap. */
export function attemptsOf({ state, limit }: StageFights, isSweep = false, { num, buy } = state.get()) {
  const room = isSweep ? Number.POSITIVE_INFINITY : yongwuchanggoumaicishushangxian() - num;
  return { held: num, boughtToday: buy, canBuy: Math.min(vipLimit(limit) - buy, room) };
}

const keepIn =
  ({ state }: StageFights) =>
  ({ attempts }: { attempts?: messages.StageAttempts }) => {
    // A refusal may come without attempts. The stored record is then kept, not cleared.
    if (attempts?.num !== undefined) state.set(attempts);
  };

apply(messages.CMD_WF_INFO, {
  done(reply) {
    worship.set(reply.worship);
    valourFights.state.set(reply.valour);
    mightFights.state.set(reply.might);
    tournament.set(reply.info);
  },
});

apply(messages.CMD_SW_MOBAI, {
  done(reply) {
    worship.set(reply.worship);
    // Changes the worship count alone and keeps the rest of `top`. Without loaded info there is
    // nothing to update.
    tournament.update((info) => info && { ...info, top: { ...info.top, mobaicount: reply.count } });
  },
});

apply(messages.CMD_WF_BRAVE_INFO, {
  done({ info, refreshTimes, attempts }) {
    valourFights.state.set(attempts);
    valour.set({ ...info, refreshTimes });
  },
});

/**
 * Picks rank and score out of the reply so that its script and rewards stay out of the state. The
 * valour board takes them as `self`, while the tournament info has them at its top level.
 */
function afterDuel(reply: FightOf<typeof messages.CMD_WF_BRAVE_FIGHT>) {
  const self = { rank: reply.rank, score: reply.score };
  keepIn(valourFights)(reply);
  valour.update((info) => info && { ...info, self });
  tournament.update((info) => info && { ...info, ...self });
}

// A fought duel updates attempts, rank and score; for other replies only the attempts are kept.
apply(messages.CMD_WF_BRAVE_FIGHT, {
  ...fought(afterDuel),
  other: keepIn(valourFights),
});
apply(messages.CMD_WF_BRAVE_BUYTIMES, { done: keepIn(valourFights) });
apply(messages.CMD_SW_INFO, { done: keepIn(mightFights) });
apply(messages.CMD_SW_BUYTIMES, { done: keepIn(mightFights) });
// A might fight's reply has no rank or score, so attempts are all there is to keep.
apply(messages.CMD_SW_FIGHT, { other: keepIn(mightFights) });

/**
 * Replaces the opponent by a flagged copy. A code that matches nobody leaves every opponent as it
 * was.
 */
export function markBeaten(code: string) {
  const marked = (opponent: messages.ValourOpponent) =>
    opponent.code === code ? { ...opponent, flag: true } : opponent;
  valour.update((info) => info && { ...info, array: info.array.map(marked) });
}
