/*
 * Works out chapters, waves, chests and attempts from the stage table and the trial info passed
 * in, keeping no state. Lookups in the info go through entryOf, so info that has not arrived and a
 * missing key both count as 0.
 */
import { KRUV_WAVES } from '@/battle/constants';
import { fubenmianfeicishu } from '@/core/formulas/limits';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { CHAPTERS, trialStage } from '@/core/trialChapters';
import { INFO_TYPE, type TrialInfo } from './messages';
import type { TrialStageRow } from './tables';

export const chapterOf = ({ id }: TrialStageRow) => Math.floor(id / 100);

/**
 * A chapter opens with its first stage, 301 for chapter 3; without that row the level needed is
 * Infinity and it stays shut.
 */
export const openChapters = (level: number) =>
  CHAPTERS.filter((chapter) => level >= (trialStage(100 * chapter + 1)?.level ?? Infinity));

/** The stages of each chapter, in the order of the chapters' cards. */
export function chapterStages() {
  const rows = tableRows(res.Json.JSON_kruv);
  return [...new Set(rows.map(chapterOf))]
    .sort((a, b) => a - b)
    .map((chapter) => rows.filter((row) => chapterOf(row) === chapter) as [TrialStageRow, ...TrialStageRow[]])
    .sort(([a], [b]) => b.rank - a.rank);
}

/**
 * The order of these three fixes the index by which dps, icons and names are read.
 */
export const wavesOf = (stage: TrialStageRow) =>
  [
    { front: stage.front, after: stage.after },
    { front: stage.front1, after: stage.after1 },
    { front: stage.front2, after: stage.after2 },
  ].map((rows, wave) => ({
    ...rows,
    dps: stage.dps[wave] ?? 0,
    leader: { icon: stage.icon[wave] ?? '', name: stage.heroname[wave] ?? '', herolv: stage.herolv[wave] },
  }));

export const entryOf = (info: TrialInfo | undefined, kind: INFO_TYPE, key: number) => info?.[kind]?.[key] ?? 0;

/**
 * Capped, so that the tests for equality with KRUV_WAVES hold even for a larger number.
 */
export const wavesCleared = (info: TrialInfo | undefined, id: number) =>
  Math.min(KRUV_WAVES, entryOf(info, INFO_TYPE.TYPE_进度, id));

/** The stage is cleared and its chest still shut. */
export const hasChest = (info: TrialInfo | undefined, id: number) =>
  wavesCleared(info, id) === KRUV_WAVES && !entryOf(info, INFO_TYPE.TYPE_宝箱已领取, id);

/**
 * With 4 free, 2 bought and 1 used, 5 are left.
 */
export const attemptsLeft = (info: TrialInfo | undefined, chapter: number) =>
  fubenmianfeicishu(chapter) +
  entryOf(info, INFO_TYPE.TYPE_已购买次数, chapter) -
  entryOf(info, INFO_TYPE.TYPE_已使用次数, chapter);

/** "5/4": bought attempts raise what is left, but not the day's allowance. */
export const attemptsText = (info: TrialInfo | undefined, chapters: readonly number[]) =>
  `${sumOf(chapters, (chapter) => attemptsLeft(info, chapter))}/${sumOf(chapters, fubenmianfeicishu)}`;
