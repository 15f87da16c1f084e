/*
 * Paints the backdrops of the inlay screens. The scenes share a width of 560 and take their height
 * as an argument, building from the ground upwards in layers: wall or sky, floor, light, ornaments
 * and finally the shade at the foot. Side ornaments are written once for the left, in coordinates
 * relative to the middle, then doubled by `bothSides` and moved to MIDDLE. The green scenes are
 * centred on `jadeDisc`, the violet ones on a dais.
 */
import { halo } from '../../base/light';
import { circle, rect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { at, clip, disc, lin, line, path, rad, repeat, ring } from '../../base/svg';
import { blend, glow } from '../../base/washes';
import { flame, groundWheel, HUE, shard, twinkle } from '../../effects/elements';
import { cauldron } from '../../icons/curios';
import { brilliant } from '../../icons/gems';
import { bothSides, cord, GOLD_LINE } from '../../icons/marks';
import { verdigris } from '../../icons/materials';
import { spell, talisman } from '../../icons/papers';
import { mountain, type RockColors } from '../../scenery/mountains';
import { cloud } from '../../scenery/nature';
import { dais } from '../blocks/grounds';
import { rays, ruyi, sparkle } from '../blocks/ornaments';
import { floor, footShade, framed, night } from './bag.art';

// Jade lies in a green grotto; runes hang under the night sky.

const W = 560;
const MIDDLE = W / 2;
const GREEN_HILLS: RockColors = { body: ['#4FB0A4', '#3C9C8C', '#6CBC9C', '#B8DCB4'], shade: '#1E6468' };
const MIST = () => cloud('#C8D4F4', '#7A86C4');

const grotto = (h: number) =>
  path(rect(0, 0, W, h), rad(['#16584A', '#0A2E2C', '#041416'], [0.5, 0.48, 0.75])) +
  path(rect(0, 0, W, h), clouds(COLOR.gold, 0.12));

/**
 * The two leaning shards are painted before the tall upright one, which covers their feet and
 * makes the three read as a cluster. `hue` picks the glow as well as the stone, so they match.
 */
const crystals = (hue: keyof typeof HUE) =>
  glow(0, -30, 70, 60, HUE[hue][1], 0.4) +
  at(-22, 4, shard(11, 52, HUE[hue]), 1, -22) +
  at(24, 4, shard(12, 60, HUE[hue]), 1, 24) +
  at(0, 6, shard(16, 88, HUE[hue])) +
  at(14, -66, twinkle(10, HUE.ice));

/** A pierced disc (璧) around 0,0, carved with rows of grain. */
function jadeDisc(outer: number, inner: number) {
  // A grain is moved up by `radius` first and turned about the disc's centre afterwards, which
  // spreads `count` of them evenly: with 56 they stand about 6.4 degrees apart. Swapping the two
  // steps would turn the grains on the spot.
  const grains = (radius: number, count: number) =>
    repeat(count, (i) => {
      const curl = 'M0 -1a2 2 0 1 1 -3 2a5 5 0 1 1 8 2';
      // The same curl twice, dark and shifted by 0.8,1, then light, gives the raised edge of a
      // carving.
      const carved = at(0.8, 1, line(curl, '#0A4A38', 2.2, 0.55)) + line(curl, '#E2FFE6', 1.8, 0.7);
      return at(0, 0, at(0, -radius, carved), 1, (360 * i) / count);
    });
  const rims = circle(0, 0, outer) + circle(0, 0, inner);
  // Rows are 21 apart, with 14 of the width kept free for the rims. The disc 246/160 gets floor(72
  // / 21) = 3 rows, the one 150/104 gets floor(32 / 21) = 1. A ring narrower than 35 has room for
  // none.
  const rows = Math.floor((outer - inner - 14) / 21);
  // Centres the rows in the ring: for 246/160 the radii are 182, 203 and 224. Dividing them by 3.6
  // gives 51, 56 and 62 grains, so the spacing stays nearly the same in all rows.
  const rowAt = (row: number) => (outer + inner) / 2 + (row - (rows - 1) / 2) * 21;
  return [
    ring(circle(0, 0, outer), circle(0, 0, inner), lin(['#B6F2C8', '#3CB47E', '#62C896', '#0F6B4C'], [0, 0, 1, 1])),
    repeat(rows, (row) => grains(rowAt(row), Math.round(rowAt(row) / 3.6))),
    line(rims, INK, 9) + line(rims, COLOR.bronze, 6) + line(rims, GOLD_LINE, 2),
  ].join('');
}

/**
 * What is seen through the hole is painted in the picture's own coordinates and clipped to a
 * circle of 160. The jade disc uses the same centre and the same `hole` and is laid on afterwards,
 * so its inner rim hides the cut edge. Changing the hole in one place moves both.
 */
function discScene(h: number) {
  const [centre, hole] = [272, 160];
  // Sky, sun and cloud, hills, water and dais, from far to near. The water starts at 340, above
  // the hills' foot at 350, so it covers their base.
  const view = [
    path(
      rect(MIDDLE - hole, centre - hole, 2 * hole, 2 * hole),
      blend(['#8FD4D8', '#FFF3D0', '#BFE4C8'], [0, 0.55, 1]),
    ),
    disc(352, 190, 26, '#FFFBE6') + at(200, 180, cloud('#FFFFFF', '#8CC4C4'), 0.8),
    at(180, 350, mountain(170, 150, 5, GREEN_HILLS)) + at(388, 350, mountain(170, 120, 9, GREEN_HILLS)),
    path(rect(MIDDLE - hole, 340, 2 * hole, 100), lin(['#2E8C78', '#06221E', '#041416'])) + dais(MIDDLE, 360, 84),
  ].join('');
  return [
    grotto(h) + halo(MIDDLE, centre, 280, '#7CFFC0', 0.5, 0.7),
    at(MIDDLE, 0, bothSides(at(-236, h, crystals('jade')) + ruyi(-236, 42, 1.1, -45))),
    clip(circle(MIDDLE, centre, hole), view) + at(MIDDLE, centre, jadeDisc(246, hole)),
    sparkle(196, 62, 11) + sparkle(500, 196, 9) + sparkle(200, 486, 8),
  ].join('');
}

function workshop(h: number) {
  const centre = 166;
  // The cross runs from 144 to 416 and from 50 to 282. Its ends lie 136 and 116 from the centre,
  // within the ring's band of 104 to 150, so the light seems to flow into the jade; it must
  // therefore be drawn after the disc.
  const channels = `M${MIDDLE - 136} ${centre}h272M${MIDDLE} ${centre - 116}v232`;
  const stones = at(-228, 44, brilliant('blue'), 0.5, -14) + at(-176, 72, brilliant('red', 'sixSided'), 0.34, 12);
  return [
    grotto(h) + floor(290, h, ['#1C5A4C', '#041416']) + halo(MIDDLE, centre, 200, '#7CFFC0', 0.45),
    at(MIDDLE, centre, disc(0, 0, 104, '#06262A') + jadeDisc(150, 104)),
    line(channels, '#FFB23C', 10, 0.3) + line(channels, GOLD_LINE, 3) + halo(MIDDLE, centre, 100, '#FFD878', 0.8),
    at(MIDDLE, 0, bothSides(stones + at(-192, 318, crystals('violet'), 0.7) + at(-238, 322, crystals('jade'), 1.2))),
    footShade(h, 76),
  ].join('');
}

/** A cord of paper charms from the left edge to the middle of the top, for `bothSides`. */
const garland = () =>
  cord('M-284 50Q-140 66 0 -6', '#C2281D') +
  repeat(4, (i) => at(-246 + i * 56, [68, 67, 59, 44][i] ?? 0, talisman('gold', spell()), 0.58, i * 5 - 12));

/**
 * The cauldron comes after the flame and hides its base, so the fire seems to rise out of the
 * bowl.
 */
const burner = () =>
  halo(0, -40, 70, '#9AC4FF', 0.5) +
  at(0, -22, flame(36, 54, 0.3, HUE.steel)) +
  at(0, -6, cauldron(verdigris(), 'round'), 1.05);

/**
 * Floor, wheel and dais are stacked in this order so that the dais stands on the wheel. `ground`
 * is where night ends and floor begins, and both calls must use it or a gap would show. The
 * burners come after the foot shade and stay bright.
 */
function sky(h: number) {
  const ground = 470;
  return [
    night(h, ground) + halo(MIDDLE, 330, 240, '#B48CFF', 0.55) + rays(MIDDLE, 330, 270, 18, 0.22),
    at(230, 130, MIST(), 0.8) + at(360, 168, MIST(), [-0.6, 0.6]),
    floor(ground, h, ['#3A4468', '#12122A']) +
      at(MIDDLE, 524, groundWheel(200, 22.5, HUE.gold)) +
      dais(MIDDLE, 506, 104),
    at(MIDDLE, -14, bothSides(garland())) + footShade(h, 96) + at(MIDDLE, 612, bothSides(at(-200, 0, burner(), 0.8))),
  ].join('');
}

/** The rune floats at `middle`, above a dais whose top is at `table`. */
function altar(h: number, middle: number, table: number) {
  // The horizon is set 14 above `table`, so the dais straddles it. With table 184 the floor starts
  // at 170, the violet glow lies at 174 and the burners stand at 188. Moving `table` moves them
  // all, while the halo follows `middle`.
  return [
    night(h, table - 14) + floor(table - 14, h, ['#3A4468', '#12122A']) + halo(MIDDLE, middle, 200, '#B48CFF', 0.6),
    dais(MIDDLE, table, 110) + glow(MIDDLE, table - 10, 96, 30, HUE.violet[1], 0.7),
    at(MIDDLE, -18, bothSides(garland())) + at(MIDDLE, table + 4, bothSides(at(-196, 0, burner()))) + footShade(h, 90),
  ].join('');
}

function retreat(h: number) {
  // Drawn around x 0 and then placed 140 to either side of the middle, at 140 and 420, which
  // leaves the centre free.
  const plinth = halo(0, 96, 110, '#B48CFF', 0.6) + dais(0, 170, 74);
  return [
    night(h, 156) + floor(156, h, ['#3A4468', '#12122A']) + at(MIDDLE, 0, bothSides(at(-140, 0, plinth))),
    at(MIDDLE, 40, MIST(), 0.7) + footShade(h, 70),
  ].join('');
}

/**
 * Each height is given twice, to `framed` and to the painter, and the two must agree: a painter
 * draws its floor and foot shade to the height it is told.
 */
export default [
  framed('inlay_disc', 560, () => discScene(560)),
  framed('inlay_workshop', 376, () => workshop(376)),
  framed('inlay_sky', 654, () => sky(654)),
  framed('inlay_altar_low', 290, () => altar(290, 104, 184)),
  framed('inlay_altar', 390, () => altar(390, 146, 262)),
  framed('inlay_retreat', 256, () => retreat(256)),
];
