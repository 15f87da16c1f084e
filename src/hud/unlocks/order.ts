/** The order in which functions unlock, and in which their rewards are listed. */
import type { FunctionRow } from '@/core/playerTables';
import { res } from '@/core/res';
import { type ClaimState, claimableFirst, claimState } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import type { UnlockClaims } from './messages';

export const FUNCTION_BASE_PATH = 'tongyong/m_gongnengkaiqitu.png';
export const FUNCTION_TEXT_PATH = 'word/word_gongnengkaiqi_1.png';

const announcedByLevel = () =>
  tableRows(res.Json.JSON_Function)
    .filter(({ open }) => open !== 0)
    .sort((a, b) => a.conditionnum - b.conditionnum);

export const nextUnlock = (level: number) => announcedByLevel().find(({ conditionnum }) => conditionnum > level);

export const unlocksBetween = (lastLevel: number, level: number) =>
  announcedByLevel().filter(({ conditionnum }) => lastLevel < conditionnum && conditionnum <= level);

export interface UnlockReward {
  row: FunctionRow;
  state: ClaimState;
}

/** What can be claimed, then what is locked, then what has been claimed. */
export const unlockRewards = (claims: UnlockClaims, level: number): UnlockReward[] =>
  claimableFirst(
    announcedByLevel()
      .filter(({ open }) => open === 1)
      .map((row) => ({ row, state: claimState(Boolean(claims[row.modular]), level >= row.conditionnum) })),
  );
