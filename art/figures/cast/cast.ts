import type { Look } from '../look';
import { BOSS_LOOKS } from './bosses';
import { QUN_GENERALS } from './qun';
import { SHU_GENERALS } from './shu';
import { STORY_LOOKS } from './story';
import { WEI_GENERALS } from './wei';
import { WU_GENERALS } from './wu';

const CAST: Record<string, Look> = {
  ...WEI_GENERALS,
  ...SHU_GENERALS,
  ...WU_GENERALS,
  ...QUN_GENERALS,
  ...BOSS_LOOKS,
  ...STORY_LOOKS,
};

/** The look of a general, a boss or a figure of the story, by its key in the roster. */
export function lookOf(key: string): Look {
  const look = CAST[key];
  if (!look) throw new Error(`Nobody is drawn as "${key}"`);
  return look;
}
