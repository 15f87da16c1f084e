/*
 * Draws three backdrops 520 wide from shared scenery: `view` sizes a landscape and places its
 * horizon, and `road` lays the strongholds' path over the first of them.
 */
import { roadPoint, STRONGHOLDS } from '@/campaign/panels/strongholds';
import { at, line, repeat } from '../../base/svg';
import { landscape } from '../../scenery/layers';
import { GATE, MEADOW, type Place } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { HORIZON, STAGE } from '../../scenery/strip';

// The paintings of the stage panels.

const W = 520;
const STEPS_ON_LEG = 16;

/**
 * The x offset keeps the landscape's right edge at W, so the default scale gives offset 0 and a
 * larger one cuts from the left. `horizon` is the y at which the skyline lands, whatever the
 * scale.
 */
const view = (place: Place, horizon: number, scale = W / STAGE.w) =>
  at(W - STAGE.w * scale, horizon - HORIZON * scale, landscape(place), scale);

function road(): string {
  const [first] = STRONGHOLDS;
  // Both ends of a leg are sampled, 17 points for 16 steps, so neighbouring legs meet at their
  // shared stronghold.
  const legs = repeat(STRONGHOLDS.length - 1, (leg) =>
    repeat(STEPS_ON_LEG + 1, (step) => {
      const { x, y } = roadPoint(leg, step / STEPS_ON_LEG);
      return `L${x.toFixed(1)} ${y.toFixed(1)}`;
    }),
  );
  // Starting at x -10 brings the road in from beyond the left edge.
  const way = `M-10 ${first.y + 24}${legs}`;
  return line(way, '#B89A5A', 27, 0.55) + line(way, '#F2E0AE', 23) + line(way, '#FFF4D0', 9, 0.7);
}

export default [
  painting('res/ui/gongdajudian.png', W, 300, () => view(MEADOW, 84) + road()),
  painting('res/ui/chenglou.png', W, 170, () => at(W, 0, view(GATE, 156), [-1, 1])),
  painting('res/ui/dijiangbg.png', W, 300, () => view(GATE, 200, 0.95)),
];
