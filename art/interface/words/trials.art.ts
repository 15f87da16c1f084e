/*
 * Makes brush-lettered pictures for the trials: chapters and drops are numbered from 1 by their
 * position, battles are named by their initials.
 */
import { BATTLES, TRIAL_CHAPTERS, TRIAL_DROPS } from '../../../data/trials/trials';
import { brushWord } from './declareWords';

export default [
  ...TRIAL_CHAPTERS.map((name, index) => brushWord(`word/kruv_title${index + 1}`, name, { size: 38 })),
  ...TRIAL_DROPS.map((drop, index) => brushWord(`word/kruv_drop${index + 1}`, drop, { size: 26, metal: 'jade' })),
  ...BATTLES.map(([, initials, title]) => brushWord(`word/zsfb_${initials}`, title, { size: 30 })),
];
