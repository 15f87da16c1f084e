/** Who takes part, and how the lists tell of him. */
import type { Duellist } from '@/championships/messages';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import {
  hasUnlocked,
  type InTurn,
  identity,
  type Person,
  type Player,
  personOf,
  personOfRole,
  rivalsNow,
  serverFor,
  strongestFirst,
} from '../../core';

export function entrant(at: InTurn, id: number): Person {
  const person = personOf(at, id);
  if (!person) throw new Error(`Nobody has the id ${id}`);
  return person;
}

/** As it is kept. The number of his server depends on who looks. */
export type Card = Omit<Duellist, 'sid'>;

export function cardOf({ id, name, head, vip, power, level }: Person): Card {
  return { code: String(id), name, head: JSON.stringify(head), vip, fight: power, level };
}

export const shownTo = (player: Player, card: Card): Duellist => ({
  ...card,
  sid: serverFor(player, Number(card.code)),
});

/** All rivals, and the roles that have the level. A draw that is made late leaves out those who came too late to fight. */
export function candidates(at: InTurn, feature: FUNCTION_OPEN, lastCall: number): Person[] {
  const roles = at.turn.everyRole().filter((role) => hasUnlocked(role, feature) && identity(role).createdAt < lastCall);
  return [...rivalsNow(at), ...roles.map(personOfRole)];
}

/** The ids of the strongest, from the top down. `demo` always has a seat. */
export function seated({ turn }: InTurn, people: readonly Person[], seats: number) {
  const isDemo = ({ id }: Person) => Number(turn.role(id)?.isDemo ?? false);
  const chosen = strongestFirst(people).sort((a, b) => isDemo(b) - isDemo(a));
  return strongestFirst(chosen.slice(0, seats)).map(({ id }) => id);
}
