/** Everybody whom a player can meet. Features treat a real role and a rival alike, and keep only their ids. */
import type { FormationEntry } from '@/core/heroes/records';
import { clamp } from '@/core/numbers';
import type { Avatar } from '@/core/records';
import type { Combatant } from '../fight/Fighter';
import { sideOf } from './boosts';
import { combatPower, fighters, formation } from './heroes';
import { type InTurn, identity, opening, type Player, worldDay } from './player';
import { rivalWithId } from './population';
import { profile } from './profile';
import { rivalOn, rivalsOn } from './rivals';

/** In days of today's growth: where the rivals of an old save would have stopped, and by when they were half way there. */
const STOOD_STILL = { at: 43, halfWay: 93 };
/** By then they have made up for it, a little every day: nobody is to be overtaken by all of them in one night. */
const CAUGHT_UP_AFTER = 40;

/** Do not keep one beyond the turn. */
export interface Person {
  readonly id: number;
  readonly sid: number;
  readonly name: string;
  readonly head: Avatar;
  readonly level: number;
  readonly vip: number;
  /** The `sortid` of the official rank. */
  readonly office: number;
  readonly power: number;
  readonly isRival: boolean;
  /** Takes part in what is not cross-server: the home server's rivals, and real roles on whichever server. */
  readonly isLocal: boolean;
  formation(): FormationEntry[];
  /** The heroes who fight, each with its totals. */
  fighters(): ReturnType<typeof fighters>;
  /** The line-up as it goes into a fight. */
  side(): Combatant[];
}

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
