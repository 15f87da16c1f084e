import { caption, word } from '../base/lettering';
import { roundRect } from '../base/outlines';
import { COLOR } from '../base/palette';
import { CLOUD_TILE, clouds } from '../base/patterns';
import { at, disc, line, path } from '../base/svg';
import { picture } from '../outputs';

const TILE = 400;

/** The clouds are stretched a little, so that a whole number of them fits a tile and it repeats without a seam. */
function lacquer(w: number, h: number) {
  const [across, down] = [TILE / (4 * CLOUD_TILE.w), TILE / (7 * CLOUD_TILE.h)];
  const area = `M0 0H${w}V${h}H0Z`;
  return path(area, '#3A0D0B') + at(0, 0, path(area, clouds(COLOR.bronze, 0.14)), [across, down]);
}

function turnYourPhone() {
  const phone = roundRect(-45, -80, 90, 160, 14);
  return [
    at(200, 130, line(phone, COLOR.muted, 4, 0.35), 1, 90),
    at(200, 130, path(phone, '#2A120E') + line(phone, COLOR.gold, 6) + disc(0, 62, 6, COLOR.gold)),
    line('M310 76Q304 34 262 28M274 16L260 28L272 42', COLOR.cream, 5),
    word(200, 268, '请竖屏游戏', 52),
    caption(200, 326, '将手机竖起即可继续', 22),
  ].join('');
}

/** What surrounds the game: the lacquer beside the stage, and the hint for a phone that is held sideways. */
export default [
  picture('res/bg.jpg', { w: TILE, h: TILE }, () => lacquer(TILE, TILE)),
  picture('res/wx/wxdirection1.jpg', { w: 640, h: 1136, density: 0.5 }, () => lacquer(640, 1136)),
  picture('res/wx/wxdirection2.png', { w: 400, h: 360 }, turnYourPhone),
];
