/** Everybody whom a player can meet. Features treat a real role and a rival alike, and keep only their ids. */
import { clamp } from '@/core/numbers';
import { sideOf } from './boosts';
import { combatPower, fighters, formation } from './heroes';
import type { Person } from './person';
import { type InTurn, identity, opening, type Player, worldDay } from './player';
import { rivalWithId } from './population';
import { profile } from './profile';
import { rivalOn, rivalsOn } from './rivals';

/** In days of today's growth: where the rivals of an old save would have stopped, and by when they were half way there. */
const STOOD_STILL = { at: 43, halfWay: 93 };
/** By then they have made up for it, a little every day: nobody is to be overtaken by all of them in one night. */
const CAUGHT_UP_AFTER = 40;

export function personOfRole(player: Player): Person {
  const { name, head, level, vipLevel, rank } = profile(player);
  let power: number | undefined;
  return {
    id: player.id,
    sid: identity(player).sid,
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

/** How many days of growth and marching the rivals have behind them. */
export function rivalsAge(at: InTurn, daysAgo = 0) {
  const { rivalsGrowFrom: from } = opening(at);
  const day = worldDay(at) - daysAgo;
  const behind = from - (STOOD_STILL.at * from) / (from + STOOD_STILL.halfWay);
  return Math.max(0, day - behind * clamp(1 - (day - from) / CAUGHT_UP_AFTER, 0, 1));
}

/** In the order of their ids. */
export const rivalsNow = (at: InTurn, daysAgo?: number) => rivalsOn(rivalsAge(at, daysAgo));

/** Nothing for an id that nobody has. */
export function personOf({ turn }: InTurn, id: number): Person | undefined {
  const role = turn.role(id);
  const rival = rivalWithId(id);
  return role ? personOfRole(role) : rival && rivalOn(rivalsAge(turn), rival);
}

/** Of all servers, in the order of their ids. */
export const everybody = ({ turn }: InTurn): Person[] => [...rivalsNow(turn), ...turn.everyRole().map(personOfRole)];

export const locals = (at: InTurn) => everybody(at).filter(({ isLocal }) => isLocal);
