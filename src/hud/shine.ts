import { type Box, Picture, Timeline } from '@/engine';

const FPS = 24;
const SWEEP_FRAMES = 18;
const CYCLE_FRAMES = 144;

/**
 * A glint that crosses the control every six seconds.
 * @param turn 0 to 5: controls glint one after the other, not all at once
 * @param inset how far it keeps from the control's edges
 */
export function addShine(control: Box, turn: number, inset = 6) {
  const height = control.height - 2 * inset;
  const glint = control.add(new Picture('tongyong/shine.png', { y: inset, height, anchor: [0.5, 0], alpha: 0 }));
  const from = turn * FPS;
  const margin = inset + glint.width / 3;
  new Timeline(control, FPS, CYCLE_FRAMES)
    .track(glint, {
      x: { [from]: margin, [from + SWEEP_FRAMES]: control.width - margin },
      alpha: { [from]: 0, [from + 5]: 1, [from + SWEEP_FRAMES - 5]: 1, [from + SWEEP_FRAMES]: 0 },
    })
    .play({ loop: true });
}
