/** The siege on the player's own server and the one across servers speak alike, under different numbers. */
import type { FightScript } from '@/core/fightScript';
import { Command, type CommandId, command, int32, json, jsonList, PUSH_TYPE, part, push, string } from '@/core/net';
import type { Field } from '@/core/net/fields';
import type { NONE } from '@/core/numbers';

/**
 * Both questions travel under one command number and are told apart by this part.
 */
const GANG_CMD_TYPE = { TYPE_INFO: 0, TYPE_CITY: 1 } as const;
/**
 * Serves as the part number of the question and, in the ranking dialog, as the index of the tab's
 * texts. A change here reaches both.
 */
export const GANG_BATTLE_RANK_TYPE = { TYPE_最强联盟: 0, TYPE_最强玩家: 1 } as const;
export const LOG_TYPE = { attack: 0, defence: 1 } as const;
/** How a battle ended for the own alliance, the weightiest first. */
export const OUTCOME = { took: 0, lost: 1, repulsed: 2, held: 3 } as const;
/**
 * Only `alliance` makes a city count as held: for any other type `holderOf` returns undefined, and
 * so it does when `union` is absent.
 */
export const HOLDER = { garrison: 0, alliance: 1 } as const;
/**
 * Funds are priced by full steps: 25,000 count as two, and the rest adds nothing.
 */
export const FUNDS_STEP = 10_000;

export interface SiegeInfo {
  /** A `GANG_BATTLE_UI_TYPE`. */
  nowstat: number;
  /** Seconds left in the phase. */
  nexttime: number;
  /**
   * 0 as long as the own alliance has not signed up.
   */
  signself: number;
  signnum: number;
  /**
   * Either the bare `NONE` or an object, so it has to be told apart before a field is read.
   */
  lord: typeof NONE | { unionname: string; ownname: string; vip: number; heroid: number };
  /**
   * The id of the city bid for, or -1. It need not be one that the table knows.
   */
  selfwarring: number;
  /** The alliance has been outbid. */
  selflosecity: boolean | number;
  /**
   * The id of the city held, likewise -1 for none.
   */
  selfhold: number;
}

export interface HoldingAlliance {
  name: string;
  flag: number;
  simplename: string;
  ownname: string;
  lv: number;
  signnum: number;
}

export interface CityEntry {
  /**
   * May come as text or as a number. `entryOf` turns it into a number first, because '101' would
   * not equal the row's 101.
   */
  cityid: number | string;
  holder: { type: number; union?: HoldingAlliance; power?: number; heroids?: number[] };
  /**
   * Independent of `ismewarring`: an alliance can hold one city and fight for another.
   */
  ismehold: boolean;
  ismewarring: boolean;
  /** The name of the highest bidder; empty for none. */
  warring: string;
  /**
   * The price of the leading bid. With 80,000 here, the next bid offered is 160,000.
   */
  warringcost: number;
  /** It has been taken before. */
  firsthold: boolean;
}

export interface CityRecord {
  citys: CityEntry[];
  /**
   * A round can bring several, also for cities without a row. `headlineOf` goes by the order of
   * `OUTCOME`, not by the order of this list, and passes over unknown cities.
   */
  events: { type: number; cityid: number }[];
}

export interface Duellist {
  name: string;
  lv: number;
  head: string;
  vip: number;
  unionname: string;
}

export interface DuelEntry {
  att: Duellist;
  def: Duellist;
  /** "WIN" when the attacker won. */
  att_result: string;
}

export interface AllianceRanking {
  ranks: { rank: number; flag: number; simplename: string; name: string; lv: number; cityid: number }[];
  myrank: number;
  unionlevel: number;
}

export interface PlayerRanking {
  ranks: { rank: number; head: string; vip: number; name: string; lv: number; damage: number }[];
  myrank: number;
  damage: number;
}

/**
 * Shared by all that goes under the info number. Other commands number their refusals differently:
 * no alliance is 3 here but 4 for the rankings, so this set cannot be reused for them.
 */
const INFO_REFUSALS = { failed: 0, alsoNoAlliance: 2, noAlliance: 3, levelTooLow: 50 } as const;

type Role = 'info' | 'join' | 'declare' | 'log' | 'replay' | 'rank';

/**
 * Makes the full set of commands for one war. Everything but the numbers is the same, so a change
 * to a request or an outcome holds for both wars.
 */
function siegeCommands(ids: Record<Role, CommandId>, declared: PUSH_TYPE) {
  // One field for two commands: joining answers with the whole info, just as asking does. `record`
  // is shared by the cities and a declaration in the same way.
  const info = json<SiegeInfo>();
  const record = json<CityRecord>({ citys: [], events: [] });
  // Both rankings use one number and differ by part and shape. `empty` has its own outcome, apart
  // from `failed`, so that a screen can show a ranking with nobody in it.
  const ranks = <T>(type: number, ranking: Field<T>) =>
    part(ids.rank, type, {
      isQuestion: true,
      outcomes: {
        failed: 0,
        done: [1, { ranking }],
        alsoNoAlliance: 2,
        empty: 3,
        noAlliance: 4,
        levelTooLow: 50,
      },
    });
  // Callers go by the names of the outcomes and not by their codes. Where two codes call for the
  // same reaction, the second bears a name with `also`, since an object cannot hold a key twice; a
  // caller has to handle both.
  return {
    info: part(ids.info, GANG_CMD_TYPE.TYPE_INFO, {
      isQuestion: true,
      outcomes: { done: [1, { info }], ...INFO_REFUSALS },
    }),
    cities: part(ids.info, GANG_CMD_TYPE.TYPE_CITY, {
      isQuestion: true,
      outcomes: { done: [1, { record }], ...INFO_REFUSALS },
    }),
    /** For listening only: a refusal of either of the two concerns every screen of the war. */
    anyInfo: command(ids.info, { outcomes: { done: 1, ...INFO_REFUSALS } }),
    join: command(ids.join, {
      outcomes: {
        failed: 0,
        done: [1, { info }],
        alsoClosed: 2,
        closed: 3,
        noAlliance: 4,
        signedUp: 5,
        notQualified: 20,
        levelTooLow: 50,
      },
    }),
    declare: command(ids.declare, {
      request: { cityid: int32, bid: int32 },
      outcomes: {
        done: [1, { record }],
        alsoClosed: 2,
        closed: 3,
        noAlliance: 4,
        noRight: 5,
        ownCity: 6,
        outOfReach: 7,
        noFunds: 8,
        declared: 9,
        outdated: 10,
        nobodySignedUp: 11,
        failed: 12,
        notQualified: 20,
        levelTooLow: 50,
      },
    }),
    log: command(ids.log, {
      isQuestion: true,
      request: { type: int32, start: int32, end: int32 },
      outcomes: {
        done: [1, { type: int32, total: int32, entries: jsonList<DuelEntry>() }],
        failed: 2,
        alsoFailed: 3,
        noAlliance: 4,
        levelTooLow: 50,
      },
    }),
    replay: command(ids.replay, {
      isQuestion: true,
      request: { type: int32, index: int32 },
      outcomes: { done: [1, { unused: int32, replay: json<{ res: number; scripts: FightScript }>() }], failed: 2 },
    }),
    allianceRanks: ranks(GANG_BATTLE_RANK_TYPE.TYPE_最强联盟, json<AllianceRanking>({ ranks: [] })),
    playerRanks: ranks(GANG_BATTLE_RANK_TYPE.TYPE_最强玩家, json<PlayerRanking>({ ranks: [] })),
    /** Somebody has bid: an open map asks for its cities again. */
    declared: push(declared, {}),
  };
}

/**
 * Derived from the function, so a command added there is known to every user of the type.
 */
export type SiegeCommands = ReturnType<typeof siegeCommands>;

/**
 * `Record<Role, CommandId>` demands a number for each role, so a forgotten one is a type error.
 */
export const HOME_COMMANDS = siegeCommands(
  {
    info: Command.CMD_GANG_BATTLE_INFO,
    join: Command.CMD_GANG_BATTLE_JOIN,
    declare: Command.CMD_GANG_BATTLE_DECLARE,
    log: Command.CMD_GANG_BATTLE_LOG,
    replay: Command.CMD_GANG_BATTLE_FIGHT_DATA,
    rank: Command.CMD_GANG_BATTLE_RANK,
  },
  PUSH_TYPE.TYPE_GANG_BATTLE_DECLARE,
);

/**
 * The push differs as well: a bid in this war must not make the map of the other ask again.
 */
export const CROSS_COMMANDS = siegeCommands(
  {
    info: Command.CMD_GANG_BATTLE_SERVER_INFO,
    join: Command.CMD_GANG_BATTLE_SERVER_JOIN,
    declare: Command.CMD_GANG_BATTLE_SERVER_DECLARE,
    log: Command.CMD_GANG_BATTLE_SERVER_LOG,
    replay: Command.CMD_GANG_BATTLE_SERVER_FIGHT_DATA,
    rank: Command.CMD_GANG_BATTLE_SERVER_RANK,
  },
  PUSH_TYPE.TYPE_GANG_BATTLE_SERVER_DECLARE,
);

/** Serves both wars. */
export const CMD_GANG_BATTLE_BUY = command(Command.CMD_GANG_BATTLE_BUY, {
  request: { funds: int32 },
  outcomes: {
    done: [1, { money: int32 }],
    failed: 2,
    limit: 3,
    noAlliance: 4,
    noRight: 5,
    noDiamonds: 6,
    levelTooLow: 50,
  },
});

/**
 * Stands outside the set, as only the war across servers has zones. They come as plain text and
 * not as JSON.
 */
export const CMD_GANG_BATTLE_SERVER_FENZU = command(Command.CMD_GANG_BATTLE_SERVER_FENZU, {
  isQuestion: true,
  outcomes: { done: [1, { zones: string }], failed: 2 },
});
