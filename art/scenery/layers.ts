/*
 * Paints a place from back to front: sky, hills, middle distance and one of three grounds. Each
 * painter is offered the place, with its colours, seed and own drawings, and a Strip as wide as
 * the layer, and returns SVG text in stage coordinates. Later text covers earlier text, so the
 * order inside each list is the depth of the picture. Chance comes from seeded generators: one
 * draw added or moved changes whatever the same generator yields after it.
 */
import { mix } from '../base/colours';
import { band, curve, entry, type Point, points } from '../base/geometry';
import { circle, rect } from '../base/outlines';
import { INK } from '../base/palette';
import { cycle, seededRandom } from '../base/random';
import { at, clip, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { blend, fading, glow } from '../base/washes';
import { MALACHITE, mountain, type RockColors } from './mountains';
import { bush, cloud, tuft } from './nature';
import type { Place } from './places';
import { FOOT, HORIZON, STAGE, Strip } from './strip';
import { crags } from './wayside';

/** They fight down to here. */
const FIELD_END = HORIZON + 560;

function sky(place: Place): string {
  const { sun, seed } = place;
  // A fixed seed, so night places share the same hundred stars, while the place's own seed moves
  // the clouds.
  const random = seededRandom(70);
  const star = () =>
    disc(random() * STAGE.w, random() * 230, 0.6 + random() * 1.1, '#FFF6D8', `fill-opacity="${0.4 + random() * 0.6}"`);
  const clouds = points('212,140 470,206 96,196 330,214').map(([x, y], index) => {
    // Each cloud drifts by its own multiple of the seed and wraps round within 520 units. With
    // seed 3 the second cloud has a drift of 6: x is (470 + 582) % 520 + 50 = 62 and y is 206 + 18
    // - 10 = 214.
    const drift = seed * (index + 1);
    return at(((x + drift * 97) % 520) + 50, y + ((drift * 13) % 30) - 10, cloud(...place.cloud), 0.8 - index * 0.1);
  });
  return [
    path(rect(0, 0, STAGE.w, 272), blend(place.sky, [0, 0.5, 0.82, 1])),
    place.night ? repeat(100, star) : '',
    glow(sun.x, sun.y, sun.r * 3.4, sun.r * 3.2, sun.glow, 0.6),
    disc(sun.x, sun.y, sun.r, lin(sun.face)),
    ...clouds,
  ].join('');
}

function hills(place: Place, strip: Strip): string {
  // Both ranges draw from this one generator, so a summit added to the far range also reshapes the
  // near one.
  const random = seededRandom(place.seed + 3);
  /** `summits` are pairs of x and height. */
  const range = (summits: string, colors: RockColors, seed: number) =>
    points(summits).map(([x, height], index) => {
      // A height of 100 gives a width between about 118 and 143. `steepness` stretches the height
      // alone.
      const w = (60 + height * 0.68) * (0.92 + random() * 0.2);
      const h = height * (place.steepness ?? 1) * (0.88 + random() * 0.24);
      const summit = mountain(w, h, seed + place.seed + index * 13, colors);
      // An odd seed mirrors the positions of the summits, so one list serves two skylines.
      return strip.put(place.seed % 2 ? strip.width - x : x, FOOT, summit, 1, w);
    });
  const mist = (index: number) =>
    strip.put(60 + index * 200, HORIZON + (index % 2 ? 3 : -5), glow(0, 0, 200, 22, place.mist), 1, 200);
  return [
    ...range('60,138 180,112 290,122 410,106 520,138 640,122 740,112', place.hills[0], 5),
    // The sky ends above the horizon: this haze closes the gap.
    path(strip.belt(226, FOOT + 2), fading(place.mist, '0,0 .46,1 1,1')),
    ...range('0,154 118,92 300,88 420,148 548,94 690,90', place.hills[1], 60),
    repeat(4, mist),
  ].join('');
}

/** The bare land: verge, field and the dark foreground, with strokes of a dry brush and the ruts of the march. */
function land(place: Place, strip: Strip): string {
  const random = seededRandom(31 + place.seed);
  const [light] = place.field;
  const far = strip.wave(HORIZON + 42, 6, 2.2, 2);
  const near = strip.wave(FIELD_END, 8, 0.4, 2);
  // Reaches 9 above and 18 below the field, whose nearly opaque paint then leaves just a soft rim
  // of it in sight.
  const fringe = strip.between(
    (x) => far(x) - 9,
    (x) => near(x) + 18,
  );
  const dryBrush = repeat(30, (index) => {
    // One stroke falls into each thirtieth of the depth, so they spread evenly and later ones lie
    // nearer. Index 15 with a draw of 0.5 gives 0.517 and lands 322 below the horizon.
    const nearness = (index + random()) / 30;
    const w = 90 + random() * 150 + nearness * 80;
    const h = (2.4 + random() * 5) * (0.6 + nearness);
    const spine = [-0.5, -0.2, 0.16, 0.5].map((share): Point => [w * share, (random() - 0.5) * h * 1.4]);
    const patch = band(spine, [0.4, h, h * 0.8, 0.4]);
    const stroke = index % 3 ? veil(patch, light, place.night ? 0.3 : 0.5) : veil(patch, place.ruts, 0.13);
    return strip.put(random() * strip.width, HORIZON + 70 + nearness * 488, stroke, 1, w);
  });
  const rut = (y: number) =>
    line(strip.trace(strip.wave(y, 6, 1.1, 2)), place.ruts, 5, 0.2) +
    line(strip.trace(strip.wave(y + 3.5, 6, 1.1, 2)), light, 2.4, 0.7);
  const scuffs = repeat(76, () => {
    const nearness = random();
    const length = 14 + nearness * 30 * random();
    const scuff = `M0 0q${length / 2} ${-2 - nearness * 3} ${length} 0`;
    const drawn = line(scuff, random() > 0.5 ? light : place.ruts, 1.2 + nearness * 2, 0.2 + random() * 0.25);
    return strip.put(random() * strip.width, HORIZON + 60 + nearness * 498, drawn);
  });
  // The five offsets pair with the colours of `place.ground`; `foreground` takes the fifth of them
  // as the darkest.
  return [
    strip.bank(strip.wave(HORIZON, 2.4, 1), STAGE.h, blend(place.ground, [0, 0.1, 0.62, 0.8, 1]), place.rim),
    veil(fringe, light, 0.35),
    veil(strip.between(far, near), lin(place.field), 0.95),
    line(strip.trace(far), place.rim, 1.6, 0.6),
    dryBrush,
    rut(HORIZON + 168),
    rut(HORIZON + 194),
    scuffs,
  ].join('');
}

/** Tongues of the verge that reach into the field, with what stands on them: x, y and half the width of each. */
const ISLETS = [
  [96, HORIZON + 108, 104],
  [330, HORIZON + 78, 84],
  [520, HORIZON + 126, 92],
] as const;

/** Breaks the empty stretch between the verge and the uppermost fighters. */
function wayside(place: Place, strip: Strip): string {
  const outline = curve('-100,2 -74,-11 -36,-13 -4,-20 46,-15 70,-6 102,0 78,10 34,11 6,19 -40,14 -62,8');
  const islet =
    at(2, 4, veil(outline, place.ruts, 0.3)) +
    path(outline, lin(place.ground.slice(0, 2))) +
    line(outline, place.rim, 1.6, 0.8);
  return ISLETS.map(([x, y, half], index) => {
    const fringe = points('-.8,4 -.55,12 .2,17 .62,9 .86,2').map(([share, down], bit) =>
      at(share * half, down, place.litter(index * 7 + bit * 2), 0.55),
    );
    // The outline is about 200 wide, so half / 100 fits it to the islet, and the minus sign
    // mirrors the second one, which gets -0.84. This scale stays on the land alone, or what stands
    // there would be stretched and reversed too.
    const land = at(0, 0, islet, [((index % 2 ? -1 : 1) * half) / 100, 1]);
    return strip.put(x, y, land + at(0, 0, cycle(place.wayside, index)(), 1.18) + fringe.join(''), 1, half + 30);
  }).join('');
}

/** The darkest and nearest bank, which gives the picture its depth. */
function foreground(place: Place, strip: Strip): string {
  const darkest = entry(place.ground, 4);
  const [light, body] = place.field;
  const rocks = () => crags([mix(light, darkest, 0.45), mix(body, darkest, 0.7), mix(darkest, INK, 0.3)], place.rim);
  const shrub = () => bush([mix(darkest, INK, 0.2), mix(darkest, INK, 0.04)]);
  const bank = lin([mix(darkest, entry(place.ground, 3), 0.2), mix(darkest, INK, 0.35)]);
  // The bank's edge is set 8 above the feet of the shrubs and painted after them, so it hides
  // where they end. Rocks and tufts follow in front of it.
  return [
    strip.row(STAGE.h - 84, '20,1.5 230,1.1 440,1.3 520,1.7', shrub),
    strip.bank(strip.wave(STAGE.h - 92, 9, 1.7, 1), STAGE.h, bank, entry(place.ground, 2)),
    strip.row(STAGE.h - 44, '110,1.5 470,1.1', rocks),
    strip.row(STAGE.h - 26, '40,1.7 190,1.4 330,1.2 410,1.6 560,1.5', () => tuft(entry(place.ground, 3))),
  ].join('');
}

/** Litter lies thick along both borders of the field and is rare inside it. */
function litter(place: Place, strip: Strip): string {
  const random = seededRandom(57 + place.seed);
  const scatter = (count: number, top: number, depth: number, size: number) =>
    Array.from({ length: count }, () => ({ x: random() * strip.width, y: top + random() * depth, size }));
  // Each piece gets its drawing by its place in this list, before the sort; sorting by y then lets
  // nearer pieces overlap farther ones. The scale grows downward: 20 below the horizon it is 0.32
  // + 20 / 900, about 0.34, and at the field's end about 0.94, both times `size`.
  return [
    ...scatter(36, HORIZON + 16, 22, 1),
    ...scatter(12, HORIZON + 74, 130, 0.7),
    ...scatter(34, FIELD_END, 160, 1),
  ]
    .map((bit, index) => ({ ...bit, drawing: place.litter(index) }))
    .sort((a, b) => a.y - b.y)
    .map(({ x, y, size, drawing }) => strip.put(x, y, drawing, size * (0.32 + (y - HORIZON) / 900)))
    .join('');
}

/** The eight trigrams in a ring, worn into the ground where a duel is fought. */
export function duellingRing(light: string, dark: string): string {
  // The three bits of the index choose the bars from the centre outward: a set bit is a whole bar,
  // a clear one a bar with a gap of 12. Index 5 is 101 in binary, so its first and third bars are
  // whole, its second is broken, and it is turned by 225 degrees.
  const trigram = (index: number) => {
    const bars = repeat(3, (bar) => {
      const y = -168 - bar * 22;
      return (index >> bar) & 1 ? rect(-40, y, 80, 12) : rect(-40, y, 34, 12) + rect(6, y, 34, 12);
    });
    return at(0, 0, veil(bars, dark, 0.2), 1, index * 45);
  };
  const rings = circle(0, 0, 250) + circle(0, 0, 234) + circle(0, 0, 132);
  // Under the even-odd rule the lower eye, lying inside the filled half, becomes a hole, and the
  // upper one, outside it, becomes a dot. One path in one colour thus shows both.
  const taiji = `M0 -96A96 96 0 0 1 0 96A48 48 0 0 1 0 0A48 48 0 0 0 0 -96Z${circle(0, -48, 13)}${circle(0, 48, 13)}`;
  return [
    veil(circle(0, 0, 250), light, 0.35),
    at(0, 5, line(rings, light, 4, 0.8)),
    line(rings + circle(0, 0, 96), dark, 4, 0.26),
    repeat(8, trigram),
    path(taiji, dark, 'fill-opacity=".16" fill-rule="evenodd"'),
  ].join('');
}

function openGround(place: Place, strip: Strip): string {
  return land(place, strip) + litter(place, strip) + place.verge(strip) + foreground(place, strip);
}

/**
 * The ring goes under the litter and is squeezed so that it seems to lie flat: its radius of 250
 * becomes 290 across and 150 deep. The shadow belt must precede the fortress, which then stands on
 * it.
 */
function bossGround(place: Place, strip: Strip): string {
  const foot = HORIZON + 12;
  return [
    land(place, strip),
    at(STAGE.w / 2, 690, duellingRing(place.field[0], place.ruts), [1.16, 0.6]),
    litter(place, strip),
    foreground(place, strip),
    path(strip.belt(foot - 2, foot + 16), fading(place.shadow, '0,.45 1,0')),
    at(STAGE.w / 2, foot, place.fortress.line()),
  ].join('');
}

/**
 * `w` is also the width of the Strip that the painter gets. `paintLayer` does not shift anything
 * by `top`, so painters must work in stage coordinates themselves.
 */
export interface Layer {
  w: number;
  h: number;
  /** The upper edge on the stage. */
  top: number;
  paint(place: Place, strip: Strip): string;
}

export const LAYERS = {
  sky: { w: 640, h: 272, top: 0, paint: sky },
  hills: { w: 800, h: 200, top: 120, paint: hills },
  middle: { w: 700, h: 170, top: 150, paint: (place, strip) => place.middle(strip) },
  near: { w: 640, h: 904, top: 232, paint: (place, strip) => openGround(place, strip) + wayside(place, strip) },
  /** For fights that use the whole field. */
  open: { w: 640, h: 904, top: 232, paint: openGround },
  boss: { w: 640, h: 904, top: 232, paint: bossGround },
} satisfies Record<string, Layer>;

/** One layer where it lies on the stage. */
export const paintLayer = (place: Place, layer: Layer) => layer.paint(place, new Strip(layer.w));

/** A whole place as a still picture of the stage's size. */
export function landscape(place: Place, ground: Layer = LAYERS.open): string {
  return [LAYERS.sky, LAYERS.hills, LAYERS.middle, ground].map((layer) => paintLayer(place, layer)).join('');
}

/** A small landscape inside a circle, for buttons and medallions. */
export function vista(cx: number, cy: number, r: number): string {
  const [far, middle, near] = MALACHITE;
  const scene = [
    disc(0, 0, 100, blend(['#F2AE5E', '#FAD796', '#FFF3D2'], [0, 0.4, 0.75])),
    disc(36, -42, 21, lin(['#F0502E', '#F98E52'])),
    at(-62, 52, mountain(84, 104, 3, far)) + at(14, 52, mountain(70, 62, 4, far)),
    glow(0, 44, 120, 20, '#FFF3D0', 0.9),
    at(-84, 62, mountain(90, 118, 5, middle)) + at(-34, 64, mountain(60, 56, 6, middle)),
    at(78, 64, mountain(104, 106, 8, middle)),
    oval(0, 62, 120, 16, fading('#FFF3D0', '0,0 .5,.9')),
    path('M-110 62Q-30 50 0 64T110 62V110H-110Z', lin(['#E9FBF0', '#7CCBC4', '#3E9EB4'])),
    line('M-60 78h34M-8 72h26M30 84h36M-30 92h30', '#F4FFF6', 2.4, 0.8),
    at(96, 92, mountain(70, 44, 9, near)),
  ];
  // The scene is made for a radius of 100 around 0,0 and scaled by r / 100, so a radius of 30
  // gives 0.3. The clip stays outside `at`, since its circle is already in the caller's units.
  return clip(circle(cx, cy, r), at(cx, cy, scene.join(''), r / 100));
}
