/** The matches of a knockout: drawn and fought as they fall due. It pays by rank and keeps the roll of its champions. */
import { BRACKET_ORDER, type Contest, GROUPS, stagesFought, stakeOf, TITLE_WINS } from '@/championships/rules';
import { range } from '@/core/numbers';
import { rewardsOf } from '@/core/rewards';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import {
  Dice,
  hasUnlocked,
  type InTurn,
  onTick,
  type Person,
  rivalsOn,
  type Schedule,
  sendMail,
  strongestFirst,
  type Turn,
  worldSlice,
} from '../../core';
import { challenge, type KeptFight, scaled } from '../../fight';
import { announce, news } from '../social/lines';
import { type Card, cardOf, entrant } from './entrants';

const ROLL = { atOpening: 7, outOf: 12, most: 30 };
const CROWD = { least: 60, most: 240 };
/** How much of the difference in power between two rivals. */
const EVENED = 1.1;
/** By `ranktype`. */
const TIERS = ['', '冠军', '亚军', '四强', '八强', '16强', '32强', '64强'];

export type Side = 0 | 1;
export type Both<T> = [T, T];

export interface Pairing {
  /** Names the match and its replay, in this season only. */
  code: string;
  stage: number;
  /** 0 once the groups' winners meet. */
  group: number;
  ids: Both<number>;
  /** The rivals who cheer. */
  crowd: Both<number>;
  /** By the id of the role. */
  cheers: Record<number, Side>;
  /** The cards are those of the moment of the fight. */
  result?: { winner: Side; cards: Both<Card> };
}

export interface Settings<Phase extends string> {
  title: string;
  contest: Contest;
  feature: FUNCTION_OPEN;
  event: Schedule<Phase>;
  /** The ids, group after group in the bracket's order. */
  draw(at: InTurn, dice: Dice): number[];
  /** What must be settled in every phase before the knockout. */
  prepare?(at: InTurn): unknown;
}

/** The first of the stages in which the groups' winners meet. */
export const firstOfLastEight = ({ stages }: Contest) => stages.length - TITLE_WINS;

/** How many rivals cheer for each: about as many more as the one is stronger. */
function crowdOf(at: InTurn, ids: Both<number>, dice: Dice): Both<number> {
  const [left, right] = ids.map((id) => (entrant(at, id).power * (0.8 + 0.4 * dice.next())) ** 2) as Both<number>;
  const fans = dice.between(CROWD.least, CROWD.most);
  const forLeft = Math.round((fans * left) / (left + right));
  return [forLeft, fans - forLeft];
}

/**
 * Two rivals fight on nearly even terms, so that no cheer is certain. A share scales attack, defence and life alone: what a
 * stronger one has beyond them is made up for, too.
 */
function contenders(left: Person, right: Person) {
  if (!left.isRival || !right.isRival) return [left, right] as const;
  const evened = (right.power / left.power) ** (EVENED / 2);
  const withShare = (rival: Person, share: number) => ({ isRival: true, side: () => scaled(rival.side(), share) });
  return [withShare(left, evened), withShare(right, 1 / evened)] as const;
}

export function bracketOf<Phase extends string>({ title, contest, feature, event, draw, prepare }: Settings<Phase>) {
  const { stages } = contest;
  const bracket = event.slice(() => ({ fought: 0, pairings: [] as Pairing[] }), 'bracket');
  const replays = event.slice((): Record<string, KeptFight> => ({}), 'replays');
  const roll = worldSlice(`${event.name}-roll`, () => ({ champions: [] as Card[] }));

  const diceOf = (at: InTurn, ...numbers: number[]) =>
    Dice.of(at.turn.seed, stages.length, event.at(at).round, ...numbers);

  function pairUp(at: InTurn, ids: readonly number[], stage: number) {
    const dice = diceOf(at, stage, 0);
    const count = ids.length / 2;
    return range(0, count - 1).map((index): Pairing => {
      const pair = ids.slice(2 * index, 2 * index + 2) as Both<number>;
      const isInGroup = stage < firstOfLastEight(contest);
      const group = isInGroup ? (BRACKET_ORDER[Math.floor((index * GROUPS) / count)] ?? 0) : 0;
      const code = [event.at(at).round, stage, index].join('-');
      return { code, stage, group, ids: pair, crowd: crowdOf(at, pair, dice), cheers: {} };
    });
  }

  function fightOut(at: InTurn, pairing: Pairing, dice: Dice) {
    const left = entrant(at, pairing.ids[0]);
    const right = entrant(at, pairing.ids[1]);
    const [attacker, defender] = contenders(left, right);
    const { won, kept } = challenge(attacker, defender, dice.next);
    const winner = won ? 0 : 1;
    pairing.result = { winner, cards: [cardOf(left), cardOf(right)] };
    replays(at)[pairing.code] = kept;
    const stake = stakeOf(contest, stages[pairing.stage] ?? '');
    const text = `主公在${title}中助威的${(won ? left : right).name}旗开得胜，特此奉上奖励，请查收。`;
    for (const [id, side] of Object.entries(pairing.cheers)) {
      if (stake && side === winner)
        sendMail(at, Number(id), { title: `${title}竞猜奖励`, text, rewards: rewardsOf(stake) });
    }
    return pairing.ids[winner];
  }

  /** Newest first. The rivals have held some seasons before the world opened. */
  function champions(at: InTurn) {
    const kept = roll(at);
    if (kept.champions.length === 0) {
      const best = strongestFirst(rivalsOn(0)).slice(0, ROLL.outOf);
      kept.champions = Dice.of(stages.length).shuffled(best).slice(0, ROLL.atOpening).map(cardOf);
    }
    return kept.champions;
  }

  function pay(at: InTurn, id: number, tier: number) {
    const row = contest.prizes().find(({ ranktype }) => ranktype === tier);
    const text = `主公在${title}中${tier > 2 ? '跻身' : '荣获'}${TIERS[tier]}，特此奉上奖励，请查收。`;
    if (row) sendMail(at, id, { title: `${title}排名奖励`, text, rewards: rewardsOf(row) });
  }

  function crown(at: InTurn, id: number) {
    const champion = entrant(at, id);
    for (const { ids, stage, result } of bracket(at).pairings) {
      pay(at, ids[result?.winner === 0 ? 1 : 0], stages.length - stage + 1);
    }
    pay(at, id, 1);
    roll(at).champions = [cardOf(champion), ...champions(at)].slice(0, ROLL.most);
    if (!champion.isRival) announce(at, news`${champion.name}技压群雄，夺得${title}的冠军！`);
  }

  /** Draws whatever is due, and tells how many stages should have been fought; -1 before the knockout. */
  function drawUp(at: InTurn) {
    prepare?.(at);
    const due = stagesFought(contest, event.at(at).phase);
    if (due >= 0 && bracket(at).pairings.length === 0) bracket(at).pairings = pairUp(at, draw(at, diceOf(at)), 0);
    return due;
  }

  /** Draws and fights whatever is due, and gives the matches so far in the order of their stages. */
  function playOn(at: InTurn) {
    const due = drawUp(at);
    if (due < 0) return [];
    const kept = bracket(at);
    while (kept.fought < due) {
      const dice = diceOf(at, kept.fought, 1);
      const open = kept.pairings.filter(({ result }) => !result);
      const winners = open.map((pairing) => fightOut(at, pairing, dice));
      kept.fought++;
      if (winners.length > 1) kept.pairings.push(...pairUp(at, winners, kept.fought));
      else crown(at, winners[0] as number);
    }
    return kept.pairings;
  }

  /** The fights wait until somebody has the level to watch them. The draw does not, or he would get a seat in hindsight. */
  function keepUp(turn: Turn) {
    const roles = turn.everyRole();
    if (roles.some((role) => hasUnlocked(role, feature))) playOn(turn);
    else if (roles.length > 0) drawUp(turn);
  }
  for (const phase of event.phases) event.onPhase(phase, keepUp);
  event.onEnd(keepUp);
  // Who finds fights behind him need not wait for them at his first look. Before the first of them is due, a draw would
  // shut out who still comes in time.
  onTick((player) => {
    if (hasUnlocked(player, feature) && stagesFought(contest, event.at(player).phase) > 0) playOn(player);
  });

  return { playOn, champions, replays };
}
