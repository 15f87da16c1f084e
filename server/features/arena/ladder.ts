/** Who stands where in the arena. */
import '@/arena/tables';
import { HOUR } from '@/core/clock';
import { RANK_TYPE } from '@/social/messages';
import {
  Dice,
  type InTurn,
  type Person,
  peopleOf,
  personOf,
  playerSlice,
  ranking,
  rankPeople,
  rivalsNow,
  strongestFirst,
  worldSlice,
} from '../../core';
import { challenge } from '../../fight';

/** Rivals challenge one another from at most so many places below. */
const RIVALS_REACH = 5;

/** Empty until somebody first looks; and how many rivals there were when somebody last did. */
export const ladder = worldSlice('arenaLadder', () => ({ ids: [] as number[], rivals: 0 }));

export const standing = playerSlice('arena', () => ({ best: 0, draws: 0, wasAttacked: false }));

/**
 * The home server's rivals stand in the order of their strength. A player whom none of the new ones surpasses keeps his place.
 * Others may go down to where they can win again, and their best place with them, so that they are paid as they climb.
 */
function lineUp(at: InTurn, before: readonly number[]) {
  const people: Person[] = strongestFirst(rivalsNow(at).filter(({ isLocal }) => isLocal));
  const added = people.filter(({ id }) => !before.includes(id));
  for (const [place, id] of before.entries()) {
    const [role, person] = [at.turn.role(id), personOf(at, id)];
    if (!role || !person) continue;
    const isStronger = ({ power }: Person) => power > person.power;
    const now = added.some(isStronger) ? Math.max(place, people.filter(isStronger).length) : place;
    people.splice(now, 0, person);
    standing(role).best += now - place;
  }
  return people.map(({ id }) => id);
}

/** The ids from the first place down. */
export function arenaPlaces(at: InTurn) {
  const kept = ladder(at);
  const rivals = rivalsNow(at).length;
  if (kept.rivals < rivals) {
    kept.ids = lineUp(at, kept.ids);
    kept.rivals = rivals;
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
