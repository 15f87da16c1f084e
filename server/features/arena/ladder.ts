/** Who stands where in the arena. */
import '@/arena/tables';
import { HOUR } from '@/core/clock';
import { RANK_TYPE } from '@/social/messages';
import { Dice, type InTurn, type Person, personOf, ranking, rankPeople, rivalsNow, worldSlice } from '../../core';
import { challenge } from '../../fight';

/** Rivals challenge one another from at most so many places below. */
const RIVALS_REACH = 5;

/** Empty until somebody first looks. */
export const ladder = worldSlice('arenaLadder', () => ({ ids: [] as number[] }));

export const strongestFirst = <P extends Person>(people: readonly P[]) => people.toSorted((a, b) => b.power - a.power);

export const peopleOf = (at: InTurn, ids: readonly number[]) => ids.flatMap((id) => personOf(at, id) ?? []);

/** The ids from the first place down. The home server's rivals begin in the order of their strength. */
export function arenaPlaces(at: InTurn) {
  const kept = ladder(at);
  if (kept.ids.length === 0) {
    kept.ids = strongestFirst(rivalsNow(at).filter(({ isLocal }) => isLocal)).map(({ id }) => id);
  }
  return kept.ids;
}

export function swapPlaces(ids: number[], one: number, other: number) {
  const [first, second] = [ids.indexOf(one), ids.indexOf(other)];
  [ids[first], ids[second]] = [other, one];
}

/** So many challenges among a ladder's rivals, most of them near the top. No role is moved by them. */
export function letRivalsContend(at: InTurn, ids: number[], bouts: number) {
  const dice = Dice.of(Math.floor(at.turn.now / HOUR), ids.length);
  for (let left = bouts; left > 0; left--) {
    const place = Math.floor(dice.next() ** 2 * ids.length);
    const pair = [ids[place], ids[place + dice.between(1, RIVALS_REACH)]];
    const [holder, attacker] = pair.map((id) => personOf(at, id ?? 0));
    if (holder?.isRival && attacker?.isRival && challenge(attacker, holder, dice.next).won) {
      swapPlaces(ids, attacker.id, holder.id);
    }
  }
}

/** Those from that place on move down by one. */
export function moveToPlace(ids: number[], id: number, rank: number) {
  if (ids.includes(id)) ids.splice(ids.indexOf(id), 1);
  ids.splice(Math.max(0, rank - 1), 0, id);
}

ranking(RANK_TYPE.TYPE_ARENA, (asker) =>
  rankPeople(asker, peopleOf(asker, arenaPlaces(asker)), ({ power }) => power, { isOrdered: true }),
);
