/*
 * Paints a wide ground picture and a bust for each row of a table, plus one more ground that has
 * no figure. The rows are flattened into one exported list, so each row adds two neighbouring
 * pictures.
 */
import { at } from '../base/svg';
import { lookOf } from '../figures/cast/cast';
import { halfLength } from '../figures/cuts';
import { ink } from '../figures/pen/ink';
import { picture } from '../outputs';
import { landscape } from './layers';
import { AUTUMN, GATE, GORGE, MEADOW, NIGHT_CAMP, type Place, SNOWY_PASS } from './places';
import { painting } from './silk';
import { HORIZON, STAGE } from './strip';

const CARD = { w: 540, h: 160 };
const FIGURE = { w: 240, h: 170 };

/** The cards of the training hub: a strip of land around the horizon, and the general who stands before it. */
const CARDS: [ground: string, Place, figure: string, general: string][] = [
  ['paihangbangditu', GATE, 'yuanbaozhaomutu', 'guanyu'],
  ['ditu2', MEADOW, 'putongxunbao', 'xiaoqiao'],
  ['pdplditu', GORGE, 'pdpltu', 'zhangjiao'],
  ['ditu4', AUTUMN, 'zsfbtu', 'zhugeliang'],
  ['ditu1', NIGHT_CAMP, 'tflbtu', 'lvbu'],
];

const SHRINK = CARD.w / STAGE.w;

/**
 * Shrinking the land also shrinks the height of its horizon, so HORIZON * SHRINK is subtracted to
 * bring the horizon to 0.8 of the card, 160 * 0.8 = 128 down, whatever the stage's size.
 */
const card = (ground: string, place: Place) =>
  painting(`res/ui/${ground}.png`, CARD.w, CARD.h, () =>
    at(0, CARD.h * 0.8 - HORIZON * SHRINK, landscape(place), SHRINK),
  );

export default [
  ...CARDS.flatMap(([ground, place, figure, general]) => [
    card(ground, place),
    picture(`res/ui/${figure}.png`, FIGURE, () =>
      at(FIGURE.w / 2, FIGURE.h, ink(halfLength(lookOf(general)), { outer: 2.1 }), 0.95),
    ),
  ]),
  card('ditu3', SNOWY_PASS),
];
