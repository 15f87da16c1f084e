import { at } from '../base/svg';
import { glow } from '../base/washes';
import { type Drawing, picture } from '../outputs';
import { bastion, gateTower, gateway, pavilion, rampart, SANDSTONE, storey } from './buildings';
import { flag, palisade, tent, watchtower } from './camp';

const BOX = { w: 120, h: 104 };
const RED_CLOTH = ['#D8402C', '#7A1410'] as const;

/** A drawing and its mirror image. */
const bothSides = (x: number, y: number, drawing: string, scale = 1) =>
  at(-x, y, drawing, [-scale, scale]) + at(x, y, drawing, scale);

const town = () =>
  rampart(100, 58, SANDSTONE) +
  bastion(62, 80, SANDSTONE) +
  gateway(SANDSTONE.joints) +
  at(0, -80, storey(40, 30, 38, SANDSTONE));
const city = () => rampart(128, 62, SANDSTONE) + gateTower(SANDSTONE);
const capital = () =>
  bothSides(112, -70, pavilion(SANDSTONE), 0.9) + rampart(146, 70, SANDSTONE) + at(0, 0, gateTower(SANDSTONE), 1.08);
const rebelCamp = () =>
  at(70, -22, flag(RED_CLOTH), 1.2) +
  at(-78, -10, watchtower(96, SANDSTONE.roof)) +
  at(10, -14, tent(['#F4E4C0', '#D2B88C', '#8A6C50']), 1.5) +
  bothSides(76, 0, palisade(40, 38));

/** The strongholds of the alliances' war maps, by level. */
const STRONGHOLDS: Drawing[] = [town, city, capital, rebelCamp];

export default STRONGHOLDS.map((draw, index) =>
  picture(`tongyong/lmjd_${index + 1}.png`, BOX, () =>
    at(BOX.w / 2, BOX.h - 8, glow(0, 0, BOX.w / 2, 8, '#1A1410', 0.5) + at(0, 0, draw(), 0.37)),
  ),
);
