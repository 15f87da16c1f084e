/*
 * Supplies the battle scenery: a numbered set of layers and buildings for each place, plus single
 * pictures that fill the stage. A place is handed to the shared layer painters and to its own
 * fortress, and their SVG strings go to `painting` or `picture` under a file path. Drawings are
 * passed as functions, not finished strings. The default export lists the results, and `corners`
 * is also shared with other modules.
 */
import { entry } from '../base/geometry';
import { rect } from '../base/outlines';
import { at, line, path, repeat } from '../base/svg';
import { blend, glow } from '../base/washes';
import { type Drawing, picture } from '../outputs';
import { SANDSTONE, storey } from './buildings';
import { drum, flag, hanging, spearRack } from './camp';
import { duellingRing, LAYERS, type Layer, landscape, paintLayer } from './layers';
import { stone, tuft } from './nature';
import { AUTUMN, GATE, GORGE, MEADOW, NIGHT_CAMP, type Place, SNOWY_PASS } from './places';
import { painting } from './silk';
import { FOOT, HORIZON, STAGE, Strip } from './strip';

/** By the `map` of a stage's row. */
const SETS = {
  map_1001: GATE,
  map_tudi: AUTUMN,
  map_xuedi: SNOWY_PASS,
  map_yandi: NIGHT_CAMP,
  map_zhaoze: MEADOW,
  map_yanshi: GORGE,
};

const WALL = { w: 309, h: 276 };
const OUTWORK = { w: 100, h: 136 };

/**
 * The number only ends the file name and says nothing about depth: the nearest layer is 1, the sky
 * 4, the boss's ground 6. `keep`, `ruin` and `outwork` are handed on as bare functions, so a
 * Fortress must not rely on `this`.
 */
function backdropSet([name, place]: [string, Place]) {
  const skin = (number: number) => `res/maps/${name}_${number}.png`;
  // Layers paint in stage coordinates, so each is shifted up by its own `top` to begin at the
  // picture's upper edge.
  const layer = (number: number, shape: Layer) =>
    painting(skin(number), shape.w, shape.h, () => at(0, -shape.top, paintLayer(place, shape)));
  // Puts 0,0 midway across the box and 16 above its lower edge, leaving room for the shadow. In
  // WALL that is 154.5, 260, which just holds a keep of 300 by 260.
  const standing = (number: number, box: typeof WALL, draw: Drawing) =>
    picture(skin(number), { ...box, density: 1.5 }, () =>
      at(box.w / 2, box.h - 16, glow(0, 2, box.w / 2, 13, place.shadow) + draw()),
    );
  return [
    layer(1, LAYERS.near),
    layer(2, LAYERS.middle),
    layer(3, LAYERS.hills),
    layer(4, LAYERS.sky),
    standing(5, WALL, place.fortress.keep),
    layer(6, LAYERS.boss),
    standing(7, WALL, place.fortress.ruin),
    standing(8, OUTWORK, place.fortress.outwork),
  ];
}

/** Each side's banner, drum and spears in the lower corners frame a battlefield that stands still. */
export function corners(): string {
  const corner = (cloth: readonly [string, string]) =>
    glow(60, 4, 200, 46, '#1A1410', 0.65) +
    at(134, -4, spearRack(), 1.7) +
    at(26, 2, flag(cloth), 1.55) +
    at(66, 2, drum(), 2) +
    at(116, 4, stone(), 1.1) +
    at(176, 2, tuft('#6E9A6A'));
  const y = STAGE.h - 6;
  return at(0, y, corner(['#3DA86A', '#0F5C3E'])) + at(STAGE.w, y, corner(['#D8402C', '#7A1410']), [-1, 1]);
}

/** The paved yard of a tournament, below the judges' hall. */
function tournamentYard(): string {
  const top = HORIZON + 60;
  // Rows widen towards the viewer: their offsets run 0, 28.1, 60.4, 96.9.
  const courses = repeat(15, (row) => `M0 ${top + row * 26 + row * row * 2.1}H${STAGE.w}`);
  const joints = repeat(21, (column) => `M${320 + (column - 10) * 44} ${top}L${320 + (column - 10) * 104} ${STAGE.h}`);
  const baluster = (index: number) => `M${index * 32} ${top}v-24`;
  // Balusters 8 to 12 are dropped and the rail breaks between 250 and 390 to let the steps
  // through.
  const rail = `M0 ${top - 20}H250M390 ${top - 20}H640${repeat(21, (index) => (Math.abs(index - 10) > 2 ? baluster(index) : ''))}`;
  const steps = repeat(4, (step) =>
    path(rect(254 - step * 7, top - 28 + step * 8, 132 + step * 14, 8), blend(['#FFF6DC', '#C9B08A'], [0.3, 1])),
  );
  return [
    paintLayer(GATE, LAYERS.sky) + paintLayer(GATE, LAYERS.hills),
    path(rect(0, FOOT - 4, STAGE.w, top - FOOT + 4), blend(SANDSTONE.stone, [0, 0.7, 1])),
    repeat(2, (side) => at(96 + side * 448, FOOT, storey(70, 40, 36, SANDSTONE))),
    at(320, FOOT - 84, storey(72, 28, 42, SANDSTONE)) + at(320, FOOT + 10, storey(116, 58, 42, SANDSTONE)),
    repeat(4, (index) => at(230 + index * 60, FOOT - 42, hanging(['#FFD84A', '#D8901A']), 0.8)),
    path(rect(0, top, STAGE.w, STAGE.h - top), blend(['#FBEFD2', '#EEDCB4', '#D2B88C', '#8A6C50'], [0, 0.3, 0.7, 1])),
    line(courses + joints, '#9A7A52', 1.4, 0.22),
    line(rail, '#B23624', 5) + line(rail, '#F08A5C', 1.4) + steps,
    at(STAGE.w / 2, 700, duellingRing('#FFF6DC', '#B23624'), [1.2, 0.72]),
    corners(),
  ].join('');
}

/** All layers in one picture that wraps at the stage's width, for fights that march on. */
function march(place: Place): string {
  // The strip wraps at the layer's own width, and scaling x alone moves that seam to the stage's
  // width. A layer twice as wide as the stage is halved, with its heights unchanged.
  const squeezed = (layer: Layer) => at(0, 0, layer.paint(place, new Strip(layer.w)), [STAGE.w / layer.w, 1]);
  // A copy, because the same place object also feeds its set in SETS.
  const sunInside = { ...place, sun: { ...place.sun, x: 480 } };
  return paintLayer(sunInside, LAYERS.sky) + [LAYERS.hills, LAYERS.middle, LAYERS.open].map(squeezed).join('');
}

/** A fight's header covers the usual horizon: lower down, the landscape shows between it and the fighters. */
const belowHeader = (place: Place) =>
  path(rect(0, 0, STAGE.w, 154), entry(place.sky, 0)) + at(0, 152, landscape(place));

const battlefield = (name: string, draw: Drawing) => painting(`res/maps/${name}.png`, STAGE.w, STAGE.h, draw);

export default [
  ...Object.entries(SETS).flatMap(backdropSet),
  battlefield('wanbg2', () => belowHeader(GORGE) + corners()),
  battlefield('zhengshibg', () => belowHeader(AUTUMN) + corners()),
  battlefield('biwubg', tournamentYard),
  battlefield('suijiwan11', () => march(MEADOW)),
  battlefield('suijiwan22', () => march(AUTUMN)),
  battlefield('suijiwan33', () => march(SNOWY_PASS)),
];
