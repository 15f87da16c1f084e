/** Who stands where in the arena. */
import '@/arena/tables';
import { RANK_TYPE } from '@/social/messages';
import { type InTurn, type Person, personOf, ranking, rankPeople, rivalsOn, worldDay, worldSlice } from '../../core';

/** Empty until somebody first looks. */
export const ladder = worldSlice('arenaLadder', () => ({ ids: [] as number[] }));

export const strongestFirst = <P extends Person>(people: readonly P[]) => people.toSorted((a, b) => b.power - a.power);

export const peopleOf = (at: InTurn, ids: readonly number[]) => ids.flatMap((id) => personOf(at, id) ?? []);

/** The ids from the first place down. The home server's rivals begin in the order of their strength. */
export function arenaPlaces(at: InTurn) {
  const kept = ladder(at);
  if (kept.ids.length === 0) {
    kept.ids = strongestFirst(rivalsOn(worldDay(at)).filter(({ isLocal }) => isLocal)).map(({ id }) => id);
  }
  return kept.ids;
}

/** Those who hold the first places. */
export const arenaLeaders = (at: InTurn, count = 3) => peopleOf(at, arenaPlaces(at).slice(0, count));

export function swapPlaces(ids: number[], one: number, other: number) {
  const [first, second] = [ids.indexOf(one), ids.indexOf(other)];
  [ids[first], ids[second]] = [other, one];
}

/** Those from that place on move down by one. */
export function moveToPlace(ids: number[], id: number, rank: number) {
  if (ids.includes(id)) ids.splice(ids.indexOf(id), 1);
  ids.splice(Math.max(0, rank - 1), 0, id);
}

ranking(RANK_TYPE.TYPE_ARENA, (asker) =>
  rankPeople(asker, peopleOf(asker, arenaPlaces(asker)), ({ power }) => power, { isOrdered: true }),
);
