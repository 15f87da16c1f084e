/** One command serves all rankings; each feature adds its own. */
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_RANK_INFO, type PlayerRankEntry, RANK_TYPE, type RankInfo } from '@/social/messages';
import { serve } from './hooks';
import { personOfRole, serverFor } from './people';
import type { Person } from './person';
import { type Player, worldSlice } from './player';
import { POPULATION } from './population';
import { hasUnlocked } from './profile';

export const RANKED_PLACES = 20;

const rules = new Map<number, (asker: Player) => RankInfo>();

/** By person: how often he has been worshipped. The best rivals have their admirers from the start. */
export const popularity = worldSlice(
  'popularity',
  (): Record<number, number> =>
    Object.fromEntries(
      POPULATION.slice(0, RANKED_PLACES).map(({ id, headStart }) => [id, Math.round(860 * headStart ** 12)]),
    ),
);

export function ranking(type: RANK_TYPE, rule: (asker: Player) => RankInfo) {
  if (rules.has(type)) throw new Error(`Two features keep ranking ${type}`);
  rules.set(type, rule);
}

/** A ranking as the asker gets it; nothing for a type that no feature keeps. */
export const rankingOf = (asker: Player, type: number) => rules.get(type)?.(asker);

type Fighters = ReturnType<Person['fighters']>;
/** A rival's line-up stays as it is for as long as he is the same object. */
const bestOfRivals = new WeakMap<Person, Fighters[number] | undefined>();

/** The strongest hero of somebody's line-up. */
export function strongestHero(person: Person) {
  if (bestOfRivals.has(person)) return bestOfRivals.get(person);
  const best = person.fighters().toSorted((a, b) => b.info.p - a.info.p)[0];
  if (person.isRival) bestOfRivals.set(person, best);
  return best;
}

function entryOf(asker: Player, person: Person, rank: number, value: number): PlayerRankEntry {
  const { id, name, head, vip, level, power, office } = person;
  const { heroid = -1, adv = 0 } = strongestHero(person)?.entry ?? {};
  return {
    rank,
    value,
    uid: id,
    code: String(id),
    name,
    head: JSON.stringify(head),
    vip,
    level,
    fight: power,
    power,
    sid: serverFor(asker, id),
    offical: office,
    besthero: JSON.stringify({ heroid, adv }),
    worship: popularity(asker)[id] ?? 0,
  };
}

/**
 * Ranks people by a value, the highest first; equals stay in the given order.
 * @param people with the asker among them, unless he is to be unranked
 * @param isOrdered their order is their places already, as in the arena
 */
export function rankPeople(
  asker: Player,
  people: readonly Person[],
  measure: (person: Person) => number,
  { isOrdered = false } = {},
): Pick<RankInfo, 'self'> & { 20: PlayerRankEntry[] } {
  const places = people.map((person) => ({ person, value: measure(person) }));
  if (!isOrdered) places.sort((a, b) => b.value - a.value);
  const own = places.findIndex(({ person }) => person.id === asker.id);
  const me = places[own]?.person ?? personOfRole(asker);
  const entries = places.slice(0, RANKED_PLACES).map(({ person, value }, at) => entryOf(asker, person, at + 1, value));
  return { 20: entries, self: { rank: own < 0 ? -1 : own + 1, value: measure(me), power: me.power } };
}

serve(CMD_RANK_INFO, (player, { type }) => {
  // The world map and the alliances show theirs at any level.
  const isLeaderboard = type <= RANK_TYPE.TYPE_BESTHERO && type !== RANK_TYPE.TYPE_ROUND;
  if (isLeaderboard && !hasUnlocked(player, FUNCTION_OPEN.TYPE_排行榜)) return 'levelTooLow';
  const ranking = rankingOf(player, type);
  return ranking ? { ranking } : 'failed';
});
