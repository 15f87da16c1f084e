/** The tournament's week: who takes part, how they stand, and what each stage pays when it ends. */
import { type RankedEntrant, type StageAttempts, TOP_PLACES, TOURNAMENT_WEEK } from '@/arena/tournament/messages';
import { DAY, HOUR } from '@/core/clock';
import * as limits from '@/core/formulas/limits';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  attempts,
  Dice,
  hasUnlocked,
  type InTurn,
  type Person,
  type Player,
  payRanks,
  personOf,
  rivalsNow,
  schedule,
  serverFor,
  strongestHero,
  vipLimit,
  worldSlice,
} from '../../core';
import { announce, news } from '../social/lines';

const RIVALS_TAKING_PART = 150;

export const tournament = schedule('tournament', { everyDays: 'week', phases: TOURNAMENT_WEEK });

type Score = [id: number, points: number];

export const week = tournament.slice(() => ({
  /** Of the real roles. */
  points: {} as Record<number, number>,
  /** The ids on the divine-might ladder, from the first place down. */
  ladder: [] as number[],
}));

/** How each stage last ended. The first of `might` reigns. */
export const results = worldSlice('tournamentResults', () => ({ valour: [] as Score[], might: [] as number[] }));
export const reign = worldSlice('overlord', () => ({ id: 0, number: 0, since: 0, worships: 0 }));

const regaining = { free: limits.yongwuchanggoumaicishushangxian(), regain: HOUR };
export const valourFights = attempts('valour', {
  ...regaining,
  buyable: (player) => vipLimit(player, PRIVILEGE.valourDuels),
  price: limits.yongwuchanggoumaicishuhaufei,
});
export const mightFights = attempts('might', {
  ...regaining,
  buyable: (player) => vipLimit(player, PRIVILEGE.divineMightFights),
  price: limits.sehnweichanggoumaicishuhaufei,
});

type Fights = ReturnType<typeof valourFights>;

export const attemptsOf = ({ left, bought }: Fights): StageAttempts => ({ num: left, buy: bought });

/** Nobody may buy more than he can hold. */
export function buyFights<const Refusal extends string>(fights: Fights, count: number, tooMany: Refusal) {
  if (count <= fights.buyable && fights.left + count > regaining.free) return tooMany;
  const outcome = fights.buy(count);
  return outcome === 'done' ? { attempts: attemptsOf(fights) } : outcome;
}

export const takesPart = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_比武大会);

export const isRunning = (player: Player, stage: 'valour' | 'might') =>
  takesPart(player) && tournament.at(player).phase === stage;

/** The furthest of all servers, from the highest level down. */
export const rivalEntrants = (at: InTurn) =>
  rivalsNow(at)
    .toSorted((a, b) => b.level - a.level)
    .slice(0, RIVALS_TAKING_PART);

/** Each rival wins at a pace of his own for the week, against his equals. */
function scoresByNow(at: InTurn): Score[] {
  const days = (at.turn.now - tournament.startOf(at, 'valour')) / DAY;
  const { round } = tournament.at(at);
  const ofRivals = rivalEntrants(at).map(({ id, level }): Score => {
    const winsADay = (level / 8) * (0.4 + Dice.of(id, round).next());
    return [id, Math.floor(winsADay * days) * limits.yongwuchangjifenhuode(level)];
  });
  const ofRoles = Object.entries(week(at).points).map(([id, points]): Score => [Number(id), points]);
  return [...ofRoles, ...ofRivals].filter(([, points]) => points > 0).sort((a, b) => b[1] - a[1]);
}

/** This week's valour ranking. */
export const valourScores = (at: InTurn) =>
  tournament.at(at).phase === 'valour' ? scoresByNow(at) : results(at).valour;

export const placeAmong = (ids: readonly number[], id: number) => ids.indexOf(id) + 1 || -1;

export const idsOf = (scores: readonly Score[]) => scores.map(([id]) => id);

export const valourStanding = (player: Player) => ({
  rank: placeAmong(idsOf(valourScores(player)), player.id),
  score: week(player).points[player.id] ?? 0,
});

export function entrantOf(player: Player, person: Person) {
  const { id, name, power } = person;
  const { heroid = -1, adv = 0 } = strongestHero(person)?.entry ?? {};
  return { name, sid: serverFor(player, id), fight: power, besthero: JSON.stringify({ heroid, adv }) };
}

/** The rows of a window of places, each with what its list adds. */
export function rowsOf<More>(
  player: Player,
  ids: readonly number[],
  { start, end }: typeof TOP_PLACES,
  more: (person: Person, index: number) => More,
): (RankedEntrant & More)[] {
  return ids.slice(0, TOP_PLACES.end).flatMap((id, index) => {
    const person = index >= start && index < end && personOf(player, id);
    if (!person) return [];
    const head = JSON.stringify(person.head);
    return [{ ...entrantOf(player, person), rank: index + 1, head, viplv: person.vip, ...more(person, index) }];
  });
}

function crown(at: InTurn, ladder: readonly number[]) {
  results(at).might = [...ladder];
  Object.assign(reign(at), { id: ladder[0] ?? 0, number: reign(at).number + 1, since: at.turn.now, worships: 0 });
}

// The rivals have held a tournament before the world opened.
tournament.onPhase('valour', (turn) => {
  if (reign(turn).number > 0) return;
  const best = rivalEntrants(turn).slice(0, TOP_PLACES.end);
  results(turn).valour = Dice.of(0)
    .shuffled(best.slice(0, 10))
    .concat(best.slice(10))
    .map(({ id }) => [id, 0]);
  crown(
    turn,
    best.map(({ id }) => id),
  );
});

tournament.onPhase('might', (turn) => {
  results(turn).valour = scoresByNow(turn);
  week(turn).ladder = idsOf(results(turn).valour).slice(0, TOP_PLACES.end);
  payRanks(turn, week(turn).ladder, tableRows(res.Json.JSON_yongwurank), '勇武对决');
});

tournament.onPhase('rest', (turn) => {
  payRanks(turn, week(turn).ladder, tableRows(res.Json.JSON_shenwei), '神威夺魁');
  crown(turn, week(turn).ladder);
  const overlord = personOf(turn, reign(turn).id);
  if (overlord && !overlord.isRival) announce(turn, news`${overlord.name}力压群雄，成为比武大会的霸主！`);
});
