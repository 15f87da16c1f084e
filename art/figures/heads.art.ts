import { BOSSES, ENGINES, GENERALS, headIcon, SOLDIERS, STORY_FIGURES } from '../../data/roster';
import { oval } from '../base/geometry';
import { word } from '../base/lettering';
import { at, clip } from '../base/svg';
import { picture } from '../outputs';
import { lookOf } from './cast/cast';
import { SIDE_COLOURS, soldierLook } from './cast/soldiers';
import { bust, engineBust } from './cuts';
import { engineOf } from './engines/engines';
import { ink, silhouette } from './pen/ink';

const SIZE = 96;
const MIDDLE = SIZE / 2;

/** Cut round, so that it needs no mask, but without ground or ring: the cell that shows a head gives it those of its quality. */
const head = (key: string, draw: () => string) =>
  picture(headIcon(key), { w: SIZE, h: SIZE, density: 1.5 }, () =>
    clip(oval(MIDDLE, MIDDLE, MIDDLE), at(MIDDLE, MIDDLE, draw(), MIDDLE / 50)),
  );

const PEN = { outer: 2.2 };
const persons = [...GENERALS, ...BOSSES].map(({ key }) => key).concat(STORY_FIGURES);

export default [
  ...persons.map((key) => head(key, () => ink(bust(lookOf(key)), PEN))),
  ...SOLDIERS.map(({ key }) => head(key, () => ink(bust(soldierLook(key, 2, SIDE_COLOURS.own)), PEN))),
  ...ENGINES.map(({ key }) => head(key, () => ink(engineBust(engineOf(key)), { outer: 3.4 }))),
  head('wenhao', () => silhouette(bust(lookOf('liubei')), 2.2, '#3a2420') + word(0, 2, '?', 52)),
];
