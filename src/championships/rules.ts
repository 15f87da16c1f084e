import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { GroupEntry, PlayerCard } from './messages';
import type { PrizeRow, StakeRow } from './tables';

export const GROUPS = 8;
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
