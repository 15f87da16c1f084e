/*
 * Maps a row of the hub's table to what a trial card shows.
 */
import type { CardFace } from '../TrialCard';
import type { ModeRow } from './tables';

export const modeFace = ({ img, img2, img3, text }: ModeRow): CardFace => ({
  ground: img,
  figure: img2,
  title: img3,
  slogan: text,
});
