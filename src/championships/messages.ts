import { type FightScript, fightScript } from '@/core/fightScript';
import { Command, command, int32, json, jsonList, string } from '@/core/net';
import type { Field } from '@/core/net/fields';
import type { Avatar } from '@/core/records';
import type { Reward } from '@/core/rewards';

export interface PlayerCard {
  code: string;
  name: string;
  head: Avatar | string;
  vip: number;
  sid: number;
  fight: number;
}

export interface GroupEntry {
  group: number;
  /** Missing, null or without fields while the group has no winner. */
  player?: Partial<PlayerCard> | null;
  /** The matches that he has won from the last eight on. */
  state: number;
}

export interface MainInfo {
  /** The phase; in the knockout it is named after the stage that comes next. */
  state: string;
  /** When the phase ends. */
  time: number;
  /** 0 for somebody who is not in it, or no longer. */
  playerstate: number;
  groupsInfo: GroupEntry[];
}

export interface SeasonInfo extends MainInfo {
  round: number;
  totalround: number;
  /** A rich text. */
  areaInfo: string;
}

export interface Opponent extends PlayerCard {
  level: number;
  score: number;
  done?: number;
}

export interface Offer {
  refreshtimes: number;
  vs: Opponent[];
}

export interface GroupStage extends Offer {
  rank: number;
  score: number;
  /** The challenges that are used. */
  times: number;
}

export interface Standings {
  listgroup: number;
  /** The player's own, or 0. */
  group: number;
  rank: number;
  list: (PlayerCard & { score: number })[];
}

export interface MatchSide extends PlayerCard {
  fans: number;
  win?: number;
}

export interface Match {
  /** The stage. */
  state: string;
  vscode: string;
  /** Only in the all-server contest. */
  group?: number;
  p1: MatchSide;
  p2: MatchSide;
  /** Names the replay, once it has been fought. */
  record?: string;
  /** The side that the player cheers for: 1 or 2. */
  fan?: number;
}

export interface Cheer {
  pcode: string;
  fans: number;
  fan: number;
}

export type Duellist = PlayerCard & { level: number };

export interface Replay {
  p1: Duellist;
  p2: Duellist;
  /** `res` is 1 when `p1` won. */
  script: { res: number; scripts: FightScript };
}

const REFUSALS = {
  failed: 0,
  closed: 2,
  serverAbsent: 5,
  noMatch: 6,
  noAttempts: 7,
  noDiamonds: 8,
  noReplay: 9,
  yourself: 10,
  cheeredAlready: 11,
  noSilver: 12,
} as const;

const answering = <T>(info: Field<T>) => ({ outcomes: { done: [1, { info }], ...REFUSALS } }) as const;
const fought = { script: fightScript, rewards: jsonList<Reward>() };
const matches = answering(json<{ info: Match[] }>({ info: [] }));
const cheer = { vscode: string, side: string };

export const CMD_TXDY_MAIN_INFO = command(Command.CMD_TXDY_MAIN_INFO, {
  isQuestion: true,
  ...answering(json<SeasonInfo>({ groupsInfo: [] })),
});
export const CMD_TXDY_XZS_INFO = command(Command.CMD_TXDY_XZS_INFO, {
  isQuestion: true,
  ...answering(json<GroupStage>({ vs: [] })),
});
export const CMD_TXDY_XZS_FIGHT = command(Command.CMD_TXDY_XZS_FIGHT, {
  request: { opponent: string },
  outcomes: { won: [3, fought], lost: [4, fought], ...REFUSALS },
});
export const CMD_TXDY_XZS_FLUSH = command(Command.CMD_TXDY_XZS_FLUSH, answering(json<Offer>({ vs: [] })));
/** Group 0 is the player's own. */
export const CMD_TXDY_XZS_RANK = command(Command.CMD_TXDY_XZS_RANK, {
  isQuestion: true,
  request: { group: int32 },
  ...answering(json<Standings>({ list: [] })),
});
export const CMD_TXDY_TTS_INFO = command(Command.CMD_TXDY_TTS_INFO, { isQuestion: true, ...matches });
export const CMD_TXDY_TTS_BET = command(Command.CMD_TXDY_TTS_BET, { request: cheer, ...answering(json<Cheer>()) });
export const CMD_TXDY_TTS_LOOK = command(Command.CMD_TXDY_TTS_LOOK, {
  isQuestion: true,
  request: { record: string },
  ...answering(json<Replay>()),
});
export const CMD_TXDY_LJBZ_INFO = command(Command.CMD_TXDY_LJBZ_INFO, {
  isQuestion: true,
  ...answering(jsonList<PlayerCard>()),
});

export const CMD_QFZB_MAIN_INFO = command(Command.CMD_QFZB_MAIN_INFO, {
  isQuestion: true,
  ...answering(json<MainInfo>({ groupsInfo: [] })),
});
/** Group 0 is none in particular. */
export const CMD_QFZB_TTS_INFO = command(Command.CMD_QFZB_TTS_INFO, {
  isQuestion: true,
  request: { group: int32 },
  ...matches,
});
export const CMD_QFZB_TTS_BET = command(Command.CMD_QFZB_TTS_BET, {
  request: { group: int32, ...cheer },
  ...answering(json<Cheer>()),
});
export const CMD_QFZB_TTS_LOOK = command(Command.CMD_QFZB_TTS_LOOK, {
  isQuestion: true,
  request: { group: int32, record: string },
  ...answering(json<Replay>()),
});
export const CMD_QFZB_LJBZ_INFO = command(Command.CMD_QFZB_LJBZ_INFO, {
  isQuestion: true,
  ...answering(jsonList<PlayerCard>()),
});
