import { Box, clock, stage } from '@/engine';
import { STAGE_DEPTH } from './layers';

/** As long as a dialog grows. */
export const SHIELD_MS = 300;

/** Nobody can aim at what has only just appeared: a tap by then is the second half of a double tap. */
export function ignoreTaps(ms = SHIELD_MS) {
  const shield = stage.add(new Box({ name: 'shield', depth: STAGE_DEPTH.shield }).onTap(() => {}));
  shield.containsPoint = () => true;
  clock.once(shield, ms, () => shield.destroy());
}
