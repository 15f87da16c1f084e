/*
 * Paints one wide scene, layer over layer, and clips it to a rounded frame before handing it to
 * painting.
 */
import { hollowRect } from '../../base/outlines';
import { at, clip } from '../../base/svg';
import { drum, flag, spearRack } from '../../scenery/camp';
import { GATE } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { wire } from '../blocks/ornaments';
import { figure } from '../persons';
import { mirrored, RED_CLOTH } from './roster.art';
import { view } from './scenes.art';

const [W, H] = [472, 148];

/** Two generals square up on either side of the drum that calls the next bout. */
function drillGround(): string {
  // The figures stand at 146 and 472 - 146 = 326, each 90 from the drum at 236.
  const scene = [
    view(GATE, W, 92),
    mirrored(at(26, 140, flag(RED_CLOTH), 0.62) + at(72, 136, spearRack(), 0.7), W),
    at(W / 2, 140, drum(), 1.05),
    figure('guanyu', 146, 142, -0.74) + figure('lvbu', W - 146, 142, 0.74),
  ].join('');
  // The wire follows the clipping rectangle and so covers the cut edge.
  return clip(hollowRect(2, 2, W - 4, H - 4, 9), scene) + wire(2, 2, W - 4, H - 4, 9, 3);
}

export default [painting('res/ui/drill_ground.png', W, H, drillGround)];
