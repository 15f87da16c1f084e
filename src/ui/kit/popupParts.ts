/** What the popups without a board have in common. */
import { DESIGN_WIDTH, FrameAnimation, Label, type Placement } from '@/engine';
import { TEXT_REWARD_TIP } from '../texts';
import { COLOR, LOOK } from './looks';

export const TURNING_LIGHT = 'res/ani/effect_ui/yuanzhuanguang.ani';

/** The rays that turn behind a title or a prize; x and y are their centre. */
export const turningLight = (place: Placement) => new FrameAnimation(TURNING_LIGHT, place);

/** Says that a tap anywhere closes the popup. */
export const closeHint = (y: number) =>
  new Label(TEXT_REWARD_TIP, { ...LOOK.light, color: COLOR.muted, x: DESIGN_WIDTH / 2, y, anchor: 0.5 });
