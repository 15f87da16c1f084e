/** Everybody whom a player can meet. Features treat a real role and a rival alike, and keep only their ids. */
import { serverDay } from '@/core/clock';
import { clamp } from '@/core/numbers';
import { sideOf } from './boosts';
import { combatPower, fighters, formation } from './heroes';
import type { Person } from './person';
import { type InTurn, identity, opening, type Player, worldDay } from './player';
import { rivalWithId } from './population';
import { profile } from './profile';
import { rivalOn, rivalsOn } from './rivals';

/** In days of growth: where the rivals of the oldest saves would have stopped, and by when they were half way there. */
const STOOD_STILL = { at: 43, halfWay: 93 };
/** Those of later saves had made less of their days than players: so much of each, and so many days at most. */
const PLAYED_LESS = { share: 0.85, most: 36 };
/** In a world's first week they had hardly set out on the campaign: for each day of it that was to come, they lack this. */
const SET_OUT_LATE = 0.09;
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

/** What is left on a day of the world of something that its rivals began to make up for on another. */
const leftOf = (lack: number, from: number, day: number) => lack * clamp(1 - (day - from) / CAUGHT_UP_AFTER, 0, 1);

/** How many days of growth the rivals have behind them. */
export function rivalsAge(at: InTurn, daysAgo = 0) {
  const { rivalsGrowFrom, rivalsPlayFrom } = opening(at);
  const day = worldDay(at) - daysAgo;
  const stoodStill = rivalsGrowFrom - (STOOD_STILL.at * rivalsGrowFrom) / (rivalsGrowFrom + STOOD_STILL.halfWay);
  const playedLess = Math.min(PLAYED_LESS.most, PLAYED_LESS.share * rivalsPlayFrom);
  return Math.max(0, day - leftOf(stoodStill, rivalsGrowFrom, day) - leftOf(playedLess, rivalsPlayFrom, day));
}

/** Whether something was on when the rivals of an old save began to grow as players do. */
export function isFromOldSave(at: InTurn, start: number) {
  const { at: opened, rivalsPlayFrom } = opening(at);
  return rivalsPlayFrom > 0 && serverDay(start) <= serverDay(opened) + rivalsPlayFrom;
}

/** The share of their way in the campaign that the rivals have made: less than all of it only in an old save. */
export function rivalsMarch(at: InTurn) {
  const { rivalsPlayFrom: from } = opening(at);
  const lack = from > 0 ? SET_OUT_LATE * Math.max(0, 7 - from) : 0;
  return 1 - leftOf(lack, from, worldDay(at));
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
