/*
 * Turns a stage's picture list into a card's face; missing strings become empty, a missing prize
 * stays undefined.
 */
import type { CardFace } from '../TrialCard';
import { TEXT_KRUV_MAIN_LAB_1 } from '../texts';
import type { TrialStageRow } from './tables';

export function chapterFace({ picture }: TrialStageRow): CardFace {
  const [ground = '', figure = '', title = '', prize] = picture;
  return { ground, figure, title, slogan: TEXT_KRUV_MAIN_LAB_1, prize };
}
