/** Everybody whom a player can meet. Features treat a real role and a rival alike, and keep only their ids. */
import { sideOf } from './boosts';
import { combatPower, fighters, formation } from './heroes';
import type { Person } from './person';
import { type InTurn, identity, type Player, worldDay } from './player';
import { FIRST_RIVAL_ID, HOME_SERVER, serverOf } from './population';
import { profile } from './profile';
import { rivalsOn } from './rivals';

/**
 * The number of somebody's server, as a player is told it. The home server bears the one that he has chosen; the rivals whose
 * server bears the same take the number that this leaves free.
 */
export function serverFor(player: Player, id: number) {
  const [server, chosen] = [serverOf(id), identity(player).sid];
  if (server === HOME_SERVER) return chosen;
  return server === chosen ? HOME_SERVER : server;
}

export function personOfRole(player: Player): Person {
  const { name, head, level, vipLevel, rank } = profile(player);
  let power: number | undefined;
  return {
    id: player.id,
    name,
    head,
    level,
    vip: vipLevel,
    office: rank,
    isRival: false,
    isLocal: true,
    get power() {
      power ??= combatPower(player);
      return power;
    },
    formation: () => formation(player),
    fighters: () => fighters(player),
    side: () => sideOf(fighters(player)),
  };
}

/** In the order of their ids. */
export const rivalsNow = (at: InTurn, daysAgo = 0) => rivalsOn(Math.max(0, worldDay(at) - daysAgo));

/** Nothing for an id that nobody has. */
export function personOf({ turn }: InTurn, id: number): Person | undefined {
  const role = turn.role(id);
  return role ? personOfRole(role) : rivalsNow(turn)[id - FIRST_RIVAL_ID];
}

/** In the order of the ids, without those that nobody has. */
export const peopleOf = (at: InTurn, ids: readonly number[]) => ids.flatMap((id) => personOf(at, id) ?? []);

export const strongestFirst = <P extends Person>(people: readonly P[]) => people.toSorted((a, b) => b.power - a.power);

/** Of all servers, in the order of their ids. */
export const everybody = ({ turn }: InTurn): Person[] => [...rivalsNow(turn), ...turn.everyRole().map(personOfRole)];

export const locals = (at: InTurn) => everybody(at).filter(({ isLocal }) => isLocal);
