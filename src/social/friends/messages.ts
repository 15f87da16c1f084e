import { updateList } from '@/core/messages';
import { bool, Command, command, int32, jsonList, jsonOrNothing, jsonPartial, string } from '@/core/net';
import type { Avatar } from '@/core/records';
import type { Reward } from '@/core/rewards';

export const FRIEND_MAX = 100;
export const BANCHAT_MAX = 100;

/** The lower, the more recently online. */
export const PRESENCE = { online: 0, minutes: 1, hours: 2, days: 3, overAWeek: 4 } as const;

export interface TimeInfo {
  /** A `PRESENCE`, and how many of its unit. */
  type: number;
  value: number;
}

/** The gift from a friend. */
export const GIFT = { none: 1, waiting: 2, taken: 3 } as const;

/** A player as his card shows him. */
export interface CardRecord {
  code: string;
  name: string;
  level: number;
  fight: number;
  head?: Avatar | string;
  viplv: number | string;
  sid?: number | string;
  offical?: number;
}

export interface FriendRecord extends CardRecord {
  timeinfo: TimeInfo;
  /** In the list of friends only: 1 once the player has sent him fame, and a `GIFT`. */
  isgive?: number;
  getstate?: number;
}

export interface FriendPage {
  total?: number;
  list?: FriendRecord[];
}

const listing = {
  isQuestion: true,
  request: { start: int32, end: int32 },
  outcomes: { done: [1, { page: jsonPartial<FriendPage>() }], failed: 2 },
} as const;
const codes = jsonList<string>();
/** The client reads past these. */
const unread = { first: string, second: string };

export const CMD_FRIEND_LIST = command(Command.CMD_FRIEND_LIST, listing);
export const CMD_FRIEND_APPLY_LIST = command(Command.CMD_FRIEND_APPLY_LIST, listing);
export const CMD_FRIEND_BANCHAT_LIST = command(Command.CMD_FRIEND_BANCHAT_LIST, listing);

export const CMD_FRIEND_RANDOM = command(Command.CMD_FRIEND_RANDOM, {
  isQuestion: true,
  outcomes: { done: [1, { players: jsonList<FriendRecord>() }], failed: 2 },
});
export const CMD_FRIEND_APPLY = command(Command.CMD_FRIEND_APPLY, {
  request: { codes },
  outcomes: {
    done: [1, { first: string, applied: codes }],
    failed: 2,
    unknown: 3,
    applied: 4,
    refused: 5,
    yourself: 6,
  },
});
/** Accepts applications. */
export const CMD_FRIEND_ADD = command(Command.CMD_FRIEND_ADD, {
  request: { codes },
  outcomes: {
    done: [1, unread],
    failed: 2,
    unknown: 3,
    yourself: 4,
    friendsAlready: 5,
    full: 6,
    theyAreFull: 7,
    noApplicant: 8,
  },
});
export const CMD_FRIEND_REFUSE = command(Command.CMD_FRIEND_REFUSE, {
  request: { codes },
  outcomes: { done: [1, { refused: jsonOrNothing<unknown>() }], failed: 2 },
});
export const CMD_FRIEND_DEL = command(Command.CMD_FRIEND_DEL, { request: { codes }, outcomes: { done: 1, failed: 2 } });

const GIFT_REFUSALS = {
  failed: 2,
  unknown: 3,
  yourself: 4,
  notFriends: 5,
  noGift: 6,
  refused: 7,
  noAttempts: 8,
} as const;
export const CMD_FRIEND_GIVE_GIFT = command(Command.CMD_FRIEND_GIVE_GIFT, {
  request: { codes },
  outcomes: { done: [1, unread], ...GIFT_REFUSALS },
});
export const CMD_FRIEND_GET_GIFT = command(Command.CMD_FRIEND_GET_GIFT, {
  request: { codes },
  outcomes: {
    done: [1, { ...unread, rewards: jsonList<Reward>(), updates: updateList }],
    ...GIFT_REFUSALS,
    claimed: 9,
  },
});

export const CMD_FRIEND_BANCHAT_ADD = command(Command.CMD_FRIEND_BANCHAT_ADD, {
  request: { player: string },
  outcomes: { done: 1, failed: 2, unknown: 3, yourself: 4, blockedAlready: 5 },
});
export const CMD_FRIEND_BANCHAT_DEL = command(Command.CMD_FRIEND_BANCHAT_DEL, {
  request: { codes },
  outcomes: { done: 1, failed: 2 },
});
export const CMD_FRIEND_ISFRIEND = command(Command.CMD_FRIEND_ISFRIEND, {
  isQuestion: true,
  request: { player: string },
  outcomes: { done: [1, { isFriend: bool }], failed: 2 },
});
