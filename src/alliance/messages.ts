import { bool, Command, command, int32, int64, json, jsonList, jsonPartial, string } from '@/core/net';
import { type Avatar, type BestGangRewards, type GangRecord, type Reward, updateList } from '@/core/session';
import type { TimeInfo } from '@/social/friends/messages';

/** In characters. */
export const LONGEST = { name: 6, tag: 1, notice: 30, pledge: 15 } as const;
export const JOIN_MODE = { free: 0, approval: 1 } as const;
/** In place of an alliance: the server picks one. In place of an applicant: all of them. */
export const ANY = -1;

export interface ListedGang extends Required<Pick<GangRecord, ListedField>> {
  /** The player has applied there. */
  isapply: boolean;
}
type ListedField = 'id' | 'name' | 'simplename' | 'flag' | 'level' | 'count' | 'ownname' | 'minlv' | 'applyad';

export interface GangRankEntry {
  rank: number;
  value: number;
  unionobj: Omit<ListedGang, 'isapply'>;
}

export interface Applicant {
  pid: number;
  name: string;
  head: Avatar | string;
  vip: number;
  level: number;
  fight: number;
}

export interface GangMember extends Applicant {
  code: string;
  /** A `GANG_OFFICAL_TYPE`. */
  offical: number;
  contribution: number;
  dailycontribution: number;
  timeinfo: TimeInfo;
}

export interface Listing<Entry> {
  array?: Entry[];
  /** Where the next page starts, and how many entries there are in all. */
  end: number;
  size: number;
}

const gang = jsonPartial<GangRecord>();
const granted = { rewards: jsonList<Reward>(), updates: updateList };
const page = { start: int32, end: int32 };
const naming = { request: { name: string, tag: string, flag: int32 }, reply: { 1: { gang } } };

/** With the blood war's number, its `XMZ_STATE` and its start. */
export const CMD_GANG_INFO = command(Command.CMD_GANG_INFO, {
  reply: { 1: { gang, bloodWar: jsonPartial<{ num: number }>(), state: int32, startTime: int64 } },
});

export const CMD_GANG_LIST = command(Command.CMD_GANG_LIST, {
  request: { keyword: string, ...page },
  reply: { 1: { listing: json<Listing<ListedGang>>() } },
});

/** A record with an id means that the player is in; without one, the application waits for approval. */
export const CMD_GANG_APPLY = command(Command.CMD_GANG_APPLY, { request: { id: int32 }, reply: { 1: { gang } } });

export const CMD_GANG_CREATE = command(Command.CMD_GANG_CREATE, naming);
export const CMD_GANG_CHANGE_NAME = command(Command.CMD_GANG_CHANGE_NAME, naming);

export const CMD_GANG_MEMBERS = command(Command.CMD_GANG_MEMBERS, {
  reply: { 1: { members: jsonList<GangMember>() } },
});

export const CMD_GANG_CHANGE_AD = command(Command.CMD_GANG_CHANGE_AD, {
  request: { text: string },
  reply: { 1: { gang } },
});

/** The paid call for members, in the server's chat. */
export const CMD_GANG_ROLLMSG = command(Command.CMD_GANG_ROLLMSG, { request: { text: string }, reply: { 1: {} } });

export const CMD_GANG_EXIT = command(Command.CMD_GANG_EXIT, { reply: { 1: { first: string, second: string } } });

export const CMD_GANG_DISMISS = command(Command.CMD_GANG_DISMISS, {
  request: { pid: int32 },
  reply: { 1: { pid: int32, unused: int32 } },
});

export const CMD_GANG_CHANGE_OFFICAL = command(Command.CMD_GANG_CHANGE_OFFICAL, {
  request: { pid: int32, office: int32 },
  reply: { 1: { pid: int32, office: int32 } },
});

export const CMD_GANG_APPLY_LIST = command(Command.CMD_GANG_APPLY_LIST, {
  request: page,
  reply: { 1: { listing: json<Listing<Applicant>>() } },
});

export const CMD_GANG_APPLY_DEAL = command(Command.CMD_GANG_APPLY_DEAL, {
  request: { pid: int32, accepts: bool },
  reply: { 1: {} },
});

export const CMD_GANG_APPLY_SET = command(Command.CMD_GANG_APPLY_SET, {
  request: { pledge: string, mode: int32, minlv: int32 },
  reply: { 1: { gang } },
});

export interface DonationRecord {
  level: number;
  progress: number;
  /** Above 0 once the player has donated today. */
  info: number;
}

const claimed = jsonList<number>();

export const CMD_GANG_FINANCE_INFO = command(Command.CMD_GANG_FINANCE_INFO, {
  reply: { 1: { record: json<DonationRecord>(), claimed } },
});

/** What a donation is paid in; the client takes any other number for diamonds too. */
export const PAID_IN = { silver: 1, diamonds: 2 } as const;

export const CMD_GANG_FINANCE_BUY = command(Command.CMD_GANG_FINANCE_BUY, {
  request: { type: int32 },
  always: { currency: int32 },
  reply: { 1: { record: json<DonationRecord>(), ...granted } },
});

export const CMD_GANG_BOX_GET = command(Command.CMD_GANG_BOX_GET, {
  request: { id: int32 },
  reply: { 1: { ...granted, claimed } },
});

export const CMD_GANG_SHOP_BUY = command(Command.CMD_GANG_SHOP_BUY, {
  request: { id: int32, num: int32, discounted: bool },
  reply: { 1: { discounted: bool, ...granted } },
});

/** By skill id. */
export type SkillLevels = Record<number, number | undefined>;

const levels = jsonPartial<SkillLevels>();

export const CMD_GANG_SKILL_INFO = command(Command.CMD_GANG_SKILL_INFO, {
  reply: { 1: { unused: string, caps: levels, studied: levels } },
});

export const CMD_GANG_SKILL_MGR = command(Command.CMD_GANG_SKILL_MGR, {
  request: { id: int32 },
  reply: { 1: { money: int32, caps: levels } },
});

export const CMD_GANG_SKILL_UPGRADE = command(Command.CMD_GANG_SKILL_UPGRADE, {
  request: { id: int32 },
  reply: { 1: { studied: levels } },
});

export interface StrongestGang {
  name: string;
  ownname: string;
  ownervip: number;
  /** JSON text of `{ heroid }`. */
  ownerhero: string;
}

const boxes = json<BestGangRewards>();

export const CMD_GANG_BEST_INFO = command(Command.CMD_GANG_BEST_INFO, {
  reply: { 1: { getDay: int32, strongest: json<StrongestGang>(), json: boxes, canMobai: bool } },
});

export const CMD_GANG_BEST_WORKSHIP = command(Command.CMD_GANG_BEST_WORKSHIP, {
  reply: { 1: { getDay: int32, canMobai: bool, json: boxes } },
});

export const CMD_GANG_BEST_REWARD = command(Command.CMD_GANG_BEST_REWARD, {
  request: { index: int32 },
  reply: { 1: { getDay: int32, json: boxes, ...granted } },
});
