/*
 * Declares one centred sprite, a round orange glow.
 */
import { halo } from '../base/light';
import { centred } from '../interface/declare';

export default [centred('activities/tab_light', [100, 100], () => halo(0, 0, 56, '#FF9A1E', 1, 0.55), { bleed: 8 })];
