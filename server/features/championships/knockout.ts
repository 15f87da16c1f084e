/** What a knockout answers: its bracket, the matches with their cheers and replays, and its champions. */
import type { Duellist, GroupEntry, Match } from '@/championships/messages';
import { BRACKET_ORDER, type Contest, GROUPS, stakeOf } from '@/championships/rules';
import { range } from '@/core/numbers';
import { silver } from '@/core/rewards';
import { hasUnlocked, type InTurn, type Player, spend } from '../../core';
import { replayOf } from '../../fight';
import { type Both, bracketOf, firstOfLastEight, type Pairing, type Settings, type Side } from './bracket';
import { cardOf, entrant, shownTo } from './entrants';

/**
 * Stays undefined until the pairing has a result, so a comparison with any id is false for an
 * undecided match.
 */
const winnerOf = ({ ids, result }: Pairing) => result && ids[result.winner];

/**
 * A decided match shows the cards stored with its result; an undecided one builds them anew from
 * the entrants, and entrant throws for an id that nobody has. The server number is added last
 * because it depends on the player who looks.
 */
function cardsOf(player: Player, { ids, result }: Pairing) {
  const cards = result?.cards ?? ids.map((id) => cardOf(entrant(player, id)));
  return cards.map((card) => shownTo(player, card)) as Both<Duellist>;
}

/**
 * Cheers map a player's id to the side he chose. With a crowd of 10 on side 0 and cheers of 0, 0
 * and 1, side 0 has 12 fans.
 */
const fansOf = ({ crowd, cheers }: Pairing, side: Side) =>
  crowd[side] + Object.values(cheers).filter((cheered) => cheered === side).length;

/**
 * The ids of the last eight are read in the order of their pairings, and BRACKET_ORDER tells at
 * which position each group stands, so that order must hold. Before that stage is drawn the id
 * falls back to 0, which gives an empty player and state 0. Otherwise state counts the matches won
 * from the last eight on.
 */
function groupsOf(player: Player, contest: Contest, pairings: readonly Pairing[]) {
  const first = firstOfLastEight(contest);
  const late = pairings.filter(({ stage }) => stage >= first);
  const ids = late.filter(({ stage }) => stage === first).flatMap((pairing) => pairing.ids);
  return range(1, GROUPS).map((group): GroupEntry => {
    const id = ids[BRACKET_ORDER.indexOf(group)] ?? 0;
    const last = late.findLast((pairing) => pairing.ids.includes(id));
    const winner = last ? cardsOf(player, last)[last.ids.indexOf(id)] : {};
    return { group, player: winner, state: late.filter((pairing) => winnerOf(pairing) === id).length };
  });
}

function matchOf(player: Player, { stages }: Contest, pairing: Pairing): Match {
  const { code, stage, group, cheers, result } = pairing;
  const cards = cardsOf(player, pairing);
  const sideOf = (side: Side) => ({
    ...cards[side],
    fans: fansOf(pairing, side),
    win: Number(result?.winner === side),
  });
  // Sides are 0 and 1, and the client gets 1 and 2, with 0 for no cheer. The fallback must be ??
  // because a cheer for side 0 is falsy.
  const fan = (cheers[player.id] ?? -1) + 1;
  return {
    state: stages[stage] ?? '',
    vscode: code,
    group,
    p1: sideOf(0),
    p2: sideOf(1),
    record: result && code,
    fan,
  };
}

export function knockout<Phase extends string>(settings: Settings<Phase>) {
  const { contest, feature, event } = settings;
  const { stages } = contest;
  const { playOn, champions, replays } = bracketOf(settings);

  const pairingOf = (at: InTurn, code: string) => playOn(at).find((pairing) => pairing.code === code);

  return {
    /** Wraps an answer: below the contest's level there is none. */
    ifOpen:
      <Request, const Reply>(answer: (player: Player, request: Request) => Reply) =>
      (player: Player, request: Request) =>
        hasUnlocked(player, feature) ? answer(player, request) : 'closed',

    /** An open hub does not ask when its countdown ends, so it is told of each phase. */
    onPhase(tell: (player: Player) => void) {
      for (const phase of event.phases) {
        event.onPhase(phase, (turn) => {
          // The level is checked when the phase comes, not when the handler is registered, so
          // somebody who reached it meanwhile is told too.
          for (const player of turn.everyoneOnline()) if (hasUnlocked(player, feature)) tell(player);
        });
      }
    },

    /** `playerstate` is the tier that the player is sure of while he is in: 1 as the champion, 2 in the final. */
    mainInfo(player: Player) {
      const pairings = playOn(player);
      const { phase, end } = event.at(player);
      const last = pairings.findLast(({ ids }) => ids.includes(player.id));
      // A decided last match gives 1 for a win and 0 for a loss. An undecided one counts back from
      // the end: with 5 stages, the last has index 4 and gives 5 - 4 + 1 = 2, the one before it 3.
      // Without a match it is 0.
      const tier = last?.result ? Number(winnerOf(last) === player.id) : last && stages.length - last.stage + 1;
      return {
        state: phase as string,
        time: end,
        playerstate: tier ?? 0,
        groupsInfo: groupsOf(player, contest, pairings),
      };
    },

    /** The latest stage first, and in each the player's own match. Group 0 means all. */
    matches(player: Player, group = 0) {
      const isOwn = ({ ids }: Pairing) => Number(ids.includes(player.id));
      const listed = playOn(player).filter((pairing) => group === 0 || pairing.group === group);
      // Sorts the copy that filter made, so the bracket's own list keeps its order.
      listed.sort((a, b) => b.stage - a.stage || isOwn(b) - isOwn(a));
      return { info: { info: listed.map((pairing) => matchOf(player, contest, pairing)) } };
    },

    cheer(player: Player, { vscode, side: pcode }: { vscode: string; side: string }) {
      const pairing = pairingOf(player, vscode);
      // The client sends the id as text, so the ids are compared as text. A stranger gives -1 and
      // an unknown code undefined; the check of the side below refuses both.
      const side = pairing?.ids.map(String).indexOf(pcode);
      const stake = pairing && stakeOf(contest, stages[pairing.stage] ?? '');
      if (!pairing || !stake || (side !== 0 && side !== 1)) return 'failed';
      if (pairing.result) return 'noMatch';
      // Only a cheer for himself is refused; a contestant may cheer for his opponent.
      if (pairing.ids[side] === player.id) return 'yourself';
      // Asks for the key, not the value, since a cheer for side 0 would read as none.
      if (player.id in pairing.cheers) return 'cheeredAlready';
      // Paying comes after every other check, so a refused cheer costs nothing.
      if (!spend(player, [silver(stake.costnum)])) return 'noSilver';
      pairing.cheers[player.id] = side;
      return { info: { pcode, fans: fansOf(pairing, side), fan: side + 1 } };
    },

    replay(player: Player, { record }: { record: string }) {
      const pairing = pairingOf(player, record);
      const result = pairing?.result;
      // Looked up only for a decided match; a result whose replay is not kept is answered like no
      // match at all.
      const kept = result && replays(player)[record];
      if (!result || !kept) return 'noReplay';
      const [p1, p2] = cardsOf(player, pairing);
      return { info: { p1, p2, script: { res: result.winner + 1, scripts: replayOf(kept).script } } };
    },

    roll(player: Player) {
      // Its return value is dropped: the bracket is played on first, and the champions are read
      // after that.
      playOn(player);
      return { info: champions(player).map((card) => shownTo(player, card)) };
    },
  };
}
