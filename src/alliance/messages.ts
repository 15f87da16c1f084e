/*
 * Describes the alliance's messages to and from the server: what a command sends, which result
 * codes can come back and what data comes with them. Callers hand a command to ask or listen and
 * handle its outcomes by name, so renaming an outcome here means renaming its handlers as well. An
 * outcome is either a bare code or a code paired with its fields. Field groups and refusal codes
 * that several commands share are defined once and spread into them.
 */
import { HOUR } from '@/core/clock';
import { bestGangRewards as boxes, updateList } from '@/core/messages';
import { bool, Command, command, int32, int64, json, jsonList, jsonPartial, string } from '@/core/net';
import type { Avatar, GangRecord } from '@/core/records';
import type { Reward } from '@/core/rewards';
import type { TimeInfo } from '@/social/friends/messages';

/** After leaving one alliance, before joining another. */
export const LEAVING_PAUSE = HOUR;
/** In characters. */
export const LONGEST = { name: 6, tag: 1, notice: 30, pledge: 15 } as const;
/**
 * The recruiting dialog treats a mode other than approval as free.
 */
export const JOIN_MODE = { free: 0, approval: 1 } as const;
/** In place of an alliance: the server picks one. In place of an applicant: all of them. */
export const ANY = -1;

/**
 * Required removes the optional marks from the picked fields, so code that shows a listed alliance
 * can read them without defaults.
 */
export interface ListedGang extends Required<Pick<GangRecord, ListedField>> {
  /** The player has applied there. */
  isapply: boolean;
}
type ListedField = 'id' | 'name' | 'simplename' | 'flag' | 'level' | 'count' | 'ownname' | 'minlv' | 'applyad';

/**
 * The alliance lies nested in unionobj, beside the rank and the value. It has no isapply, so a
 * ranking cannot tell whether the player has applied there.
 */
export interface GangRankEntry {
  rank: number;
  value: number;
  unionobj: Omit<ListedGang, 'isapply'>;
}

/**
 * The head comes in two forms, so code that draws it must accept both an Avatar and a plain
 * string.
 */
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
  /**
   * The management screen shows this as the total, with dailycontribution below it for the day.
   */
  contribution: number;
  dailycontribution: number;
  timeinfo: TimeInfo;
}

/**
 * The array may be absent, which takingPage reads as an empty page. It also renames end to next
 * and size to total for the paged list.
 */
export interface Listing<Entry> {
  array?: Entry[];
  /** Where the next page starts, and how many entries there are in all. */
  end: number;
  size: number;
}

/**
 * Typed as partial: fields may be missing, and readers such as showHeader supply their own
 * defaults.
 */
const gang = jsonPartial<GangRecord>();
/**
 * Spread into the answers that hand something out, so their handlers find rewards and updates
 * under the same names.
 */
const granted = { rewards: jsonList<Reward>(), updates: updateList };
const page = { start: int32, end: int32 };
const naming = { name: string, tag: string, flag: int32 };
/**
 * Shared by founding and renaming. Code 3 is left out because its meaning differs: the VIP level
 * is too low for founding, and the right is lacking for renaming.
 */
const NAMING_REFUSALS = {
  failed: 2,
  noDiamonds: 4,
  invalidName: 5,
  nameTaken: 6,
  tagTaken: 7,
  alsoInvalidName: 8,
  cooling: 9,
} as const;
/**
 * Shared by the notice and the pledge. The names match the handlers in WORDING_REFUSED, which a
 * caller spreads into its own; a refusal added here needs a handler there too.
 */
const WORDING_REFUSALS = { failed: 2, tooLong: 3, noRight: 4, illegalCharacters: 5 } as const;

/** With the blood war's number, its `XMZ_STATE` and its start. */
export const CMD_GANG_INFO = command(Command.CMD_GANG_INFO, {
  isQuestion: true,
  outcomes: {
    done: [1, { gang, bloodWar: jsonPartial<{ num: number }>(), state: int32, startTime: int64 }],
    failed: 2,
  },
});

/**
 * Its refusals, like those of CMD_GANG_APPLY_LIST, are the two that takingPage handles.
 */
export const CMD_GANG_LIST = command(Command.CMD_GANG_LIST, {
  isQuestion: true,
  request: { keyword: string, ...page },
  outcomes: { done: [1, { listing: json<Listing<ListedGang>>() }], failed: 2, noRight: 3 },
});

/** A record with an id means that the player is in; without one, the application waits for approval. */
export const CMD_GANG_APPLY = command(Command.CMD_GANG_APPLY, {
  request: { id: int32 },
  outcomes: {
    done: [1, { gang }],
    failed: 2,
    cooling: 3,
    levelTooLow: 4,
    full: 5,
    applied: 6,
    inAlliance: 7,
    locked: 8,
  },
});

export const CMD_GANG_CREATE = command(Command.CMD_GANG_CREATE, {
  request: naming,
  outcomes: { done: [1, { gang }], vipTooLow: 3, ...NAMING_REFUSALS },
});
export const CMD_GANG_CHANGE_NAME = command(Command.CMD_GANG_CHANGE_NAME, {
  request: naming,
  outcomes: { done: [1, { gang }], noRight: 3, ...NAMING_REFUSALS },
});

/**
 * The members come in one answer without pages, unlike the applicants and the alliances.
 */
export const CMD_GANG_MEMBERS = command(Command.CMD_GANG_MEMBERS, {
  isQuestion: true,
  outcomes: { done: [1, { members: jsonList<GangMember>() }], failed: 2 },
});

export const CMD_GANG_CHANGE_AD = command(Command.CMD_GANG_CHANGE_AD, {
  request: { text: string },
  outcomes: { done: [1, { gang }], ...WORDING_REFUSALS },
});

/** The paid call for members, in the server's chat. */
export const CMD_GANG_ROLLMSG = command(Command.CMD_GANG_ROLLMSG, {
  request: { text: string },
  outcomes: { done: 1, failed: 2, tooLong: 3, noDiamonds: 4, noRight: 5 },
});

export const CMD_GANG_EXIT = command(Command.CMD_GANG_EXIT, {
  outcomes: { done: [1, { first: string, second: string }], failed: 2, noAlliance: 3, atWar: 4, alsoAtWar: 5 },
});

export const CMD_GANG_DISMISS = command(Command.CMD_GANG_DISMISS, {
  request: { pid: int32 },
  outcomes: {
    done: [1, { pid: int32, unused: int32 }],
    failed: 2,
    noAlliance: 3,
    noRight: 4,
    theyHaveLeft: 5,
    theyAreAtWar: 6,
  },
});

/**
 * The answer carries the member and the new office, the two values withOffice needs to update a
 * list already loaded.
 */
export const CMD_GANG_CHANGE_OFFICAL = command(Command.CMD_GANG_CHANGE_OFFICAL, {
  request: { pid: int32, office: int32 },
  outcomes: {
    done: [1, { pid: int32, office: int32 }],
    failed: 2,
    noAlliance: 3,
    noRight: 4,
    unchanged: 5,
    notLeader: 6,
    full: 7,
  },
});

export const CMD_GANG_APPLY_LIST = command(Command.CMD_GANG_APPLY_LIST, {
  isQuestion: true,
  request: page,
  outcomes: { done: [1, { listing: json<Listing<Applicant>>() }], failed: 2, noRight: 3 },
});

/**
 * A bare done brings no data back, so a list on screen has to be updated from what was requested.
 */
export const CMD_GANG_APPLY_DEAL = command(Command.CMD_GANG_APPLY_DEAL, {
  request: { pid: int32, accepts: bool },
  outcomes: { done: 1, failed: 2, joinedElsewhere: 3, noRight: 4, full: 5 },
});

/**
 * The recruiting dialog sends a pledge that is not empty, a JOIN_MODE value and a level of at
 * least 1. The updated record comes back in done.
 */
export const CMD_GANG_APPLY_SET = command(Command.CMD_GANG_APPLY_SET, {
  request: { pledge: string, mode: int32, minlv: int32 },
  outcomes: { done: [1, { gang }], ...WORDING_REFUSALS },
});

export interface DonationRecord {
  level: number;
  progress: number;
  /** Above 0 once the player has donated today. */
  info: number;
}

/**
 * Has the same shape in the donation record's answer and in the answer to opening a box.
 */
const claimed = jsonList<number>();

export const CMD_GANG_FINANCE_INFO = command(Command.CMD_GANG_FINANCE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { record: json<DonationRecord>(), claimed }], failed: 2 },
});

/** What a donation is paid in; the client takes any other number for diamonds too. */
export const PAID_IN = { silver: 1, diamonds: 2 } as const;

export const CMD_GANG_FINANCE_BUY = command(Command.CMD_GANG_FINANCE_BUY, {
  request: { type: int32 },
  always: { currency: int32 },
  outcomes: {
    done: [1, { record: json<DonationRecord>(), ...granted }],
    failed: 2,
    vipTooLow: 3,
    cannotPay: 4,
    noAttempts: 5,
  },
});

/**
 * The name claimed has two uses here: in done it is the list of numbers, while as an outcome it is
 * refusal 3.
 */
export const CMD_GANG_BOX_GET = command(Command.CMD_GANG_BOX_GET, {
  request: { id: int32 },
  outcomes: { done: [1, { ...granted, claimed }], failed: 2, claimed: 3, notYet: 4 },
});

/**
 * The discounted flag comes back in done, so the handler need not remember which kind of purchase
 * was asked for.
 */
export const CMD_GANG_SHOP_BUY = command(Command.CMD_GANG_SHOP_BUY, {
  request: { id: int32, num: int32, discounted: bool },
  outcomes: {
    done: [1, { discounted: bool, ...granted }],
    failed: 2,
    locked: 3,
    cannotPay: 4,
    noRight: 5,
    limit: 6,
    discountUsed: 7,
  },
});

/** By skill id. */
export type SkillLevels = Record<number, number | undefined>;

/**
 * A skill without an entry reads as undefined, so readers must choose the level that stands for
 * it.
 */
const levels = jsonPartial<SkillLevels>();

/**
 * Brings both maps at once. CMD_GANG_SKILL_MGR later answers with caps alone and
 * CMD_GANG_SKILL_UPGRADE with studied alone, so each handler replaces one map and must leave the
 * other.
 */
export const CMD_GANG_SKILL_INFO = command(Command.CMD_GANG_SKILL_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { unused: string, caps: levels, studied: levels }], failed: 2 },
});

export const CMD_GANG_SKILL_MGR = command(Command.CMD_GANG_SKILL_MGR, {
  request: { id: int32 },
  outcomes: {
    done: [1, { money: int32, caps: levels }],
    failed: 2,
    limit: 3,
    noRight: 4,
    noFunds: 5,
    allianceLevelTooLow: 6,
  },
});

export const CMD_GANG_SKILL_UPGRADE = command(Command.CMD_GANG_SKILL_UPGRADE, {
  request: { id: int32 },
  outcomes: { done: [1, { studied: levels }], failed: 2, limit: 3, locked: 4, noContribution: 5, capReached: 6 },
});

/**
 * The record is JSON and ownerhero is JSON text inside it, so that field needs a parse of its own.
 */
export interface StrongestGang {
  name: string;
  ownname: string;
  ownervip: number;
  /** JSON text of `{ heroid }`. */
  ownerhero: string;
}

export const CMD_GANG_BEST_INFO = command(Command.CMD_GANG_BEST_INFO, {
  isQuestion: true,
  outcomes: {
    done: [1, { getDay: int32, strongest: json<StrongestGang>(), json: boxes, canMobai: bool }],
    failed: 2,
    locked: 3,
  },
});

/**
 * Answers with the same getDay, canMobai and json names as CMD_GANG_BEST_INFO but without
 * strongest, which a handler has to keep from before.
 */
export const CMD_GANG_BEST_WORKSHIP = command(Command.CMD_GANG_BEST_WORKSHIP, {
  outcomes: { done: [1, { getDay: int32, canMobai: bool, json: boxes }], failed: 2, locked: 3, worshipped: 4 },
});

/**
 * Codes hold within their own command: claimed is 4 here but 3 for CMD_GANG_BOX_GET.
 */
export const CMD_GANG_BEST_REWARD = command(Command.CMD_GANG_BEST_REWARD, {
  request: { index: int32 },
  outcomes: { done: [1, { getDay: int32, json: boxes, ...granted }], failed: 2, locked: 3, claimed: 4, notYet: 5 },
});
