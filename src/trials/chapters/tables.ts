import type { RewardSlots } from '@/core/tables';
import type { FirstClearSlots } from '../firstClear';

declare module '@/core/tables' {
  interface Tables {
    curdlebattle: TrialStageRow;
  }
}

/** A stage of three waves. Its rewards are its drops; its chest holds what is paid once. */
export interface TrialStageRow extends RewardSlots, FirstClearSlots {
  /** Chapter x 100 + stage. */
  id: number;
  /** The chapter's. */
  name: string;
  /** The player level that it needs. */
  level: number;
  /** Chapters stand in this order, the highest first. */
  rank: number;
  difficulty: number;
  /** The chapter's ground, dish, title and the word for what it drops. */
  picture: string[];
  /** By wave: its leader, and its combat power. */
  icon: string[];
  heroname: string[];
  herolv: number[];
  dps: number[];
  front: number[];
  after: number[];
  front1: number[];
  after1: number[];
  front2: number[];
  after2: number[];
}
