/*
 * Composes strongholds and camps from ready-made parts, placing them with `at` and joining the
 * strings. What comes earlier in a sum lies behind what follows, so the order of the parts is also
 * their depth. Left and right wings share one drawing, mirrored by a negative horizontal scale.
 */
import { at } from '../base/svg';
import { bastion, gateTower, gateway, pavilion, rampart, SANDSTONE, storey } from './buildings';
import { flag, palisade, tent, watchtower } from './camp';

// Strongholds as maps show them, about 300 wide and standing on 0,0.

const CANVAS = ['#F4E4C0', '#D2B88C', '#8A6C50'] as const;
const RED_CLOTH = ['#D8402C', '#7A1410'] as const;

/** A drawing and its mirror image. */
const bothSides = (x: number, y: number, drawing: string, scale = 1) =>
  at(-x, y, drawing, [-scale, scale]) + at(x, y, drawing, scale);

export const town = () =>
  rampart(100, 58, SANDSTONE) +
  bastion(62, 80, SANDSTONE) +
  gateway(SANDSTONE.joints) +
  at(0, -80, storey(40, 30, 38, SANDSTONE));
export const city = () => rampart(128, 62, SANDSTONE) + gateTower(SANDSTONE);
/**
 * The pavilions come first because the wall and the gate tower must overlap them, not the reverse.
 */
export const capital = () =>
  bothSides(112, -70, pavilion(SANDSTONE), 0.9) + rampart(146, 70, SANDSTONE) + at(0, 0, gateTower(SANDSTONE), 1.08);
export const rebelCamp = () =>
  at(70, -22, flag(RED_CLOTH), 1.2) +
  at(-78, -10, watchtower(96, SANDSTONE.roof)) +
  at(10, -14, tent(CANVAS), 1.5) +
  bothSides(76, 0, palisade(40, 38));

export const fieldCamp = () => at(-92, -6, flag(RED_CLOTH), 1.3) + at(8, 0, tent(CANVAS), 2.1);
export const lookout = () => at(0, -6, watchtower(120, SANDSTONE.roof), 1.15) + at(0, 0, palisade(84, 48));
