import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { GroupEntry, PlayerCard } from './messages';
import type { PrizeRow, StakeRow } from './tables';

/** A round of the group stage is fought in its `set`; each later phase ends with the stage that it is named after. */
export const CHAMPIONSHIP_PHASES = {
  group1: '0 10:00',
  set1: '0 21:00',
  group2: '0 22:00',
  set2: '1 21:00',
  group3: '1 22:00',
  set3: '2 21:00',
  group4: '2 22:00',
  set4: '3 21:00',
  quarter: '3 22:00',
  semi: '4 22:00',
  finals: '5 22:00',
  offseason: '6 22:00',
};
/** Each phase ends with the stage that it is named after. */
export const ALL_SERVER_PHASES = {
  final64: '4 00:00',
  final32: '4 13:00',
  final16: '4 22:00',
  quarter: '5 13:00',
  semi: '5 22:00',
  finals: '6 13:00',
  offseason: '6 22:00',
};

export const GROUPS = 8;
export const GROUP_SIZE = 20;
/** Who has so many points loses some with each defeat. */
export const POINTS_AT_RISK = 1000;
/** Neighbours meet, then the winners of neighbouring pairs: the first four are the bracket's left half. */
export const BRACKET_ORDER = [1, 2, 5, 6, 3, 4, 7, 8];

const LAST_EIGHT = ['quarter', 'semi', 'finals'];
/** A group's winner who has won so many matches is the champion. */
export const TITLE_WINS = LAST_EIGHT.length;

export interface Contest {
  /** Of its knockout, in the order in which they are fought. */
  stages: readonly string[];
  prizes(): readonly PrizeRow[];
  stakes(): readonly StakeRow[];
}

export const CHAMPIONSHIP: Contest = {
  stages: LAST_EIGHT,
  prizes: () => tableRows(res.Json.JSON_txdyrankreward),
  stakes: () => tableRows(res.Json.JSON_txdyjingcai),
};

export const ALL_SERVER: Contest = {
  stages: ['final64', 'final32', 'final16', ...LAST_EIGHT],
  prizes: () => tableRows(res.Json.JSON_qfzbrankreward),
  stakes: () => tableRows(res.Json.JSON_qfzbjingcai),
};

/** Of a contest that is a knockout from the first. */
export const seatsOf = ({ stages }: Contest) => 2 ** stages.length;

export const stakeOf = ({ stages, stakes }: Contest, stage: string) =>
  stakes().find(({ type }) => Number(type) === stages.length - stages.indexOf(stage));

/** How many stages have been fought when a phase is under way; -1 before the knockout. */
export const stagesFought = ({ stages }: Contest, phase: string) =>
  phase === 'offseason' ? stages.length : stages.indexOf(phase);

export const winnerOf = ({ player }: GroupEntry) =>
  player && Object.keys(player).length > 0 ? (player as PlayerCard) : undefined;

const FADED = 0.3;

/**
 * How brightly a line of the bracket shows: not at all until somebody has gone along it, faded once he is out.
 * @param step 1 for the line from a group, 2 from a pair, 3 from a half
 * @param wins the most that anybody behind the line has
 */
export function lineAlpha(phase: string, step: number, wins: number) {
  const fought = stagesFought(CHAMPIONSHIP, phase);
  if (step > Math.min(fought, wins)) return 0;
  return wins < fought ? FADED : 1;
}
