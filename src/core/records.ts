/** The documents that the server sends about the player. */
import type { FormationEntry } from './heroes/records';
import type { Reward } from './rewards';

/** A new total, not a difference. For player experience the value is the JSON text of `{ level, exp }`. */
export interface Update {
  type: number;
  value: number | string;
}

/** What an avatar's `src` names: a picture's path or a hero's id. */
export const AVATAR = { picture: 0, hero: 1 } as const;

export interface Avatar {
  /** One of `AVATAR`. */
  type?: number;
  src?: number | string;
}

export interface RedPoint {
  display?: boolean | number;
  /** The slots or entries behind it that have a red point too. */
  on?: number[];
  value?: number | number[];
  num?: number;
  start?: number;
  end?: number;
  array?: number[];
  hero?: number[];
  slot?: number[];
}

export type RedPointTable = Readonly<Record<number, RedPoint | undefined>>;

/** By ranking: the player has paid homage there today. */
export type Worship = Readonly<Record<number, boolean | undefined>>;

export interface Levy {
  usenum: number;
  isfree: boolean;
  time: number;
}

export interface MainTask {
  /** -1 when every main task is done. */
  mainid: number;
  finish: boolean;
}

export interface OnlineReward {
  curid: number;
  /** Milliseconds until it is ripe; -1 when no gift is left. */
  resttime: number;
}

/** The player's rush through the levels, or the stages: the ids of the rewards that he has claimed. */
export interface StageRush {
  array: number[];
}

export interface LevelRush extends StageRush {
  /** On the server's clock. */
  end: number;
}

/** What raises the experience of offline earnings and sweeps. */
export interface ExpBonuses {
  /** The experience that they have added. */
  add?: number;
  /** The month card, the week card, and the alliance's win in the last blood war. */
  month?: boolean | number;
  ever?: boolean | number;
  newbattlewin?: boolean | number;
}

export interface OfflineReward extends ExpBonuses {
  reward: Reward[];
  /** Minutes. */
  time: number;
}

/** An alliance; without an id, or with 0, the player has none. */
export interface GangRecord {
  id?: number;
  name?: string;
  /** The one character on the flag. */
  simplename?: string;
  flag?: number;
  level?: number;
  /** Within the level. */
  exp?: number;
  /** Members. */
  count?: number;
  totalfight?: number;
  /** The notice in the hall, and the pledge in the list of alliances. */
  ad?: string;
  applyad?: string;
  /** The leader's name. */
  ownname?: string;
  /** The lowest level that may apply. */
  minlv?: number;
  /** 0: anybody may join; 1: an officer has to agree. */
  mode?: number;
  money?: number;
  /** The leader has made today's discounted purchase. */
  dailybuy?: boolean;
}

export const GANG_OFFICAL_TYPE = { TYPE_成员: 0, TYPE_副盟主: 1, TYPE_盟主: 2 } as const;

export interface BestGangRewards {
  array: number[];
}

/** Everything the client needs to begin. Several members are JSON documents written as text. */
export interface LoginRecord {
  pid: number;
  ip: string;
  code: string;
  name: string;
  /** JSON text of an `Avatar`. */
  head: string;
  level: number;
  exp: number;
  oldlevel: number;
  viplv: number;
  vipexp: number;
  ranklv: number;
  gold: number;
  coin: number;
  heroexp: number;
  honor: number;
  feats: number;
  soldierexp: number;
  contribution: number;
  fightcoin: number;
  bravevalue: number;
  godpower: number;
  marryvalue: number;
  tianyun: number | string;
  wushuang: number | string;
  jinding: number | string;
  formation: FormationEntry[];
  fight_all: number;
  /** JSON text of `FightInfo[]`. */
  fight: string;
  /** JSON text of `SoldierLine[]`. */
  soldierinfo?: string;
  /** JSON text: recharge id to whether it was bought. */
  payinfo: string;
  /** JSON text of a `Levy`. */
  levy: string;
  /** JSON text of a `Worship`. */
  worship: string;
  nextmapid: number;
  step: number;
  mapwinner: string;
  wipemapused: number;
  /** JSON text: the cities whose reward was taken. */
  gettedmapid: string;
  /** JSON text of the idle battle's script, or empty. */
  autobattle?: string;
  offlinereward?: OfflineReward;
  punion?: GangRecord;
  unionoffical: number;
}

export const CHAT_TYPE = {
  TYPE_SYS: 0,
  TYPE_WORLD: 1,
  TYPE_SERVER: 2,
  TYPE_GANG: 3,
  TYPE_ROLLMSG: 4,
  TYPE_EVENT: 5,
} as const;
export type CHAT_TYPE = (typeof CHAT_TYPE)[keyof typeof CHAT_TYPE];

/** The button that a line of chat carries. */
export const CHAT_EXTRA_VALUE = {
  VALUE_NONE: 0,
  VALUE_GANG_INVITE: 1,
  VALUE_GANG_PATROL: 2,
  VALUE_GANG_MSG: 3,
} as const;

export interface ChatRecord {
  /** A `CHAT_TYPE`. */
  channel: number;
  /** -1 when no player stands behind the line. */
  pid: number;
  pname: string;
  sid?: number;
  /** JSON text of an `Avatar`. */
  head?: string;
  vip?: number;
  unionname?: string;
  /** The sender's alliance won the last blood war. */
  newbattlewin?: boolean;
  /** For the sender's card: power, level, public id and official rank. */
  pfight?: number;
  plevel?: number;
  code?: string;
  offical?: number;
  text: string;
  time?: number;
  /** A `CHAT_EXTRA_VALUE`, with the alliance to apply to or the patrol event to open. */
  actionvalue?: number;
  unionid?: number;
  parse?: number;
  /** Roll messages: how often the line runs, and which runs first. */
  times?: number;
  rank?: number;
}
