/** The two sieges, at home and across servers: their calendars, what is kept of them, and who takes part. */

import { GANG_BATTLE_UI_TYPE } from '@/alliance/warGates';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { CROSS_COMMANDS, type DuelEntry, HOME_COMMANDS, type SiegeCommands } from '@/wars/siege/messages';
import { CROSS_SIEGE, SIEGE } from '@/wars/siege/rules';
import type { WarCityRow } from '@/wars/siege/tables';
import { type InTurn, type Schedule, schedule, serverOf, worldSlice } from '../../../core';
import type { KeptFight } from '../../../fight';
import { type Alliance, allAlliances, allianceWithId, localAlliances } from '../../alliance/alliances';

const { TYPE_报名, TYPE_准备宣战, TYPE_宣战中, TYPE_准备战斗, TYPE_准备报名 } = GANG_BATTLE_UI_TYPE;
const STATES = {
  signUp: TYPE_报名,
  muster: TYPE_准备宣战,
  declare: TYPE_宣战中,
  battle: TYPE_准备战斗,
  truce: TYPE_准备报名,
};
/** A server has one city of the third level and three of the second. */
const SEATS_PER_SERVER = 4;

export interface Bid {
  alliance: number;
  cost: number;
  /** When a rival will think about outbidding it; 0 for never. */
  answerAt: number;
}

export interface Battle {
  attacker: number;
  /** Absent for the garrison. */
  defender?: number;
  duels: { entry: DuelEntry; kept: KeptFight }[];
}

interface Charter {
  title: string;
  commands: SiegeCommands;
  rows(): readonly WarCityRow[];
  entrants(at: InTurn): readonly Alliance[];
  /** By city: the alliance that holds it as the world opens. */
  firstHolders: Record<number, number>;
}

function war<Phase extends keyof typeof STATES>(calendar: Schedule<Phase>, charter: Charter) {
  const { name } = calendar;
  return {
    ...charter,
    calendar,
    state: (at: InTurn): number => STATES[calendar.at(at).phase],
    /** A city that has no key here has never been taken; 0 is one that has gone back to its garrison. */
    land: worldSlice(`${name}-land`, () => ({ holders: { ...charter.firstHolders } })),
    /** Rivals need not sign up: they always come. */
    round: calendar.slice(() => ({ signed: [] as number[], bids: {} as Record<number, Bid>, outbid: [] as number[] })),
    /** Of the last battles: outcomes by alliance, and damage by person. */
    results: worldSlice(`${name}-results`, () => ({
      events: [] as { alliance: number; type: number; cityid: number }[],
      damage: {} as Record<number, number>,
    })),
    /** Only those that a real role can look at. */
    records: worldSlice(`${name}-records`, () => ({ battles: [] as Battle[] })),
  };
}

export const homeSiege = war(schedule('siege', SIEGE), {
  title: '攻城战',
  commands: HOME_COMMANDS,
  rows: () => tableRows(res.Json.JSON_unionbattle),
  entrants: localAlliances,
  firstHolders: { 113: 1, 110: 2, 111: 3, 112: 4, 101: 5, 103: 6, 104: 7, 107: 8, 108: 9 },
});

export const crossSiege = war(schedule('crossSiege', CROSS_SIEGE), {
  title: '跨服攻城战',
  commands: CROSS_COMMANDS,
  rows: () => tableRows(res.Json.JSON_unionbattlewhole),
  entrants: (at): Alliance[] => allAlliances(at).filter((alliance) => isQualified(at, alliance)),
  firstHolders: { 113: 26, 110: 31, 111: 36, 112: 1, 101: 41, 104: 27, 107: 32, 109: 37 },
});

export type War = typeof homeSiege | typeof crossSiege;
export const WARS: readonly War[] = [homeSiege, crossSiege];

/** The sieges of other servers are not played: their strongest alliances stand for the holders. */
function isQualified(at: InTurn, alliance: Alliance) {
  if (alliance.isLocal) return (cityHeldBy(at, homeSiege, alliance)?.level ?? 0) > 1;
  return (
    allAlliances(at)
      .filter(({ leader }) => serverOf(leader) === serverOf(alliance.leader))
      .indexOf(alliance) < SEATS_PER_SERVER
  );
}

export const holderOf = (at: InTurn, war: War, city: WarCityRow) =>
  allianceWithId(at, war.land(at).holders[city.id] ?? 0);

/** An alliance holds one city at most. */
export const cityHeldBy = (at: InTurn, war: War, { id }: Alliance): WarCityRow | undefined =>
  war.rows().find((city) => war.land(at).holders[city.id] === id);

/** It gives up the city that it had. */
export function occupy(at: InTurn, war: War, alliance: Alliance, city: WarCityRow) {
  const { holders } = war.land(at);
  const left = cityHeldBy(at, war, alliance);
  if (left) holders[left.id] = 0;
  holders[city.id] = alliance.id;
}

export function overlordOf(at: InTurn, war: War) {
  const capital = war.rows().at(-1);
  return capital && holderOf(at, war, capital);
}

/** The ids of those who will fight. */
export const troopsOf = (at: InTurn, war: War, { members }: Alliance) =>
  members.filter((id) => !at.turn.role(id) || war.round(at).signed.includes(id));
