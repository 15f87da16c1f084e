/*
 * Paints the demon altars, the camps and the seal of light, each as one string of SVG pieces
 * joined in painting order, so what stands later in an array covers what stands before it. The
 * three scenes under the red moon share the land CURSED, and `pair` mirrors their props about the
 * middle. The export hands over the drawing functions uncalled, with the same sizes that the
 * functions measure by.
 */
import { halo } from '../base/light';
import { rect } from '../base/outlines';
import { at, disc, lin, line, oval, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { view } from '../interface/illustrations/scenes.art';
import { embers } from '../interface/title/flames';
import { picture } from '../outputs';
import { corners } from '../scenery/backdrops.art';
import { barricade, drum, flag, palisade, tent, torch, watchtower } from '../scenery/camp';
import { duellingRing } from '../scenery/layers';
import { AUTUMN, NIGHT_CAMP, type Place } from '../scenery/places';
import { painting } from '../scenery/silk';
import { STAGE } from '../scenery/strip';
import { spentArrows, stele, tornBanner } from '../scenery/wayside';

const [W, H] = [572, 800];
const VIOLET = ['#B070E0', '#5A2A90'] as const;
const CRIMSON = ['#E0482C', '#8A1A12'] as const;
const SOOT = '#12061C';

/** A land under a red moon. */
const CURSED: Place = {
  ...NIGHT_CAMP,
  // This and the other overrides must follow the spread, since the later property wins; before it,
  // the night camp's own drawings and colours would come back. The sun is shrunk to almost
  // nothing, and the scenes lay `moon` over the view instead.
  middle: () => '',
  verge: () => '',
  sky: ['#10061F', '#2E0F44', '#66204E', '#B0404A'],
  sun: { ...NIGHT_CAMP.sun, r: 1 },
  cloud: ['#4A2054', '#9A4A78'],
  mist: '#7A3A78',
};

const moon = (x: number, y: number, r: number) =>
  halo(x, y, 3 * r, '#FF4A3C', 0.7) + disc(x, y, r, lin(['#FFD8B0', '#FF7A52', '#C82838']));

/**
 * The left copy is flipped by its negative horizontal scale. With a middle of 286 and an `x` of 62
 * the two stand at 224 and 348.
 */
const pair = (middle: number, x: number, y: number, drawing: string, scale = 1) =>
  at(middle - x, y, drawing, [-scale, scale]) + at(middle + x, y, drawing, scale);

/** A round of stone with a ring cut into it. */
const altar = (x: number, y: number, r: number) =>
  glow(x, y + 12, 1.35 * r, 0.5 * r, SOOT, 0.8) +
  oval(x, y + 9, r, 0.3 * r, '#241634') +
  oval(x, y, r, 0.3 * r, lin(['#4A3462', '#7A5C8C']), 'stroke="#C8A0D8" stroke-opacity=".6" stroke-width="1.5"') +
  at(x, y, duellingRing('#E8B8FF', '#3A1250'), [r / 260, (0.3 * r) / 260]);

const grave = () => stele(['#9A86B0', '#6A5484', '#3A2A52']);

function demonField(): string {
  const [x, y] = [W / 2, 446];
  // The four lesser altars, 188 to either side of the middle. Within this function the name hides
  // the imported `corners`, which `demonGround` calls.
  const corners = [98, 474].flatMap((cx) => [232, 668].map((cy) => [cx, cy] as const));
  // The ground is split from each lesser altar to the great one.
  const rift = ([cx, cy]: readonly [number, number]) => {
    // Goes `share` of the way to the great altar, then steps aside by `off`. From 98, 232 the
    // first bend lies at 98 + 188 * 0.22 + 14 = 153.36 across and 232 + 214 * 0.22 - 7 = 272.08
    // down. The alternating signs of `off` make the crack zigzag.
    const bend = (share: number, off: number) => `L${cx + (x - cx) * share + off} ${cy + (y - cy) * share - off / 2}`;
    const crack = `M${cx} ${cy}${bend(0.22, 14)}${bend(0.38, -12)}${bend(0.56, 12)}${bend(0.72, -9)}L${x} ${y}`;
    // The strokes go from wide to narrow, so that each leaves the edges of the one below visible.
    // The altars are painted later and cover both ends.
    return line(crack, '#FF3C5A', 14, 0.16) + line(crack, SOOT, 6, 0.8) + line(crack, '#FF8A5A', 2.2);
  };
  return [
    view(CURSED, W, 170),
    moon(x, 84, 46),
    path(rect(0, 150, W, H - 150), fading('#2A0C3C', '0,0 .12,.55 1,.8')),
    halo(x, 350, 230, '#C850FF', 0.4),
    corners.map(rift).join(''),
    pair(x, 62, 208, tornBanner(VIOLET), 0.8) +
      at(x - 246, 452, grave(), 1.1) +
      at(x + 246, 452, grave(), 1.1) +
      pair(x, 190, 470, spentArrows()),
    corners.map(([cx, cy]) => altar(cx, cy, 80)).join('') + altar(x, y, 116),
    pair(x, 124, 424, glow(0, -50, 60, 60, '#FFB25A', 0.45) + torch()),
    path(rect(0, H - 120, W, 120), fading(SOOT, '0,0 1,.7')),
    embers(0, 40, W, 720, 44),
  ].join('');
}

/** The great altar, on which the bosses fight. */
function demonGround(): string {
  const x = STAGE.w / 2;
  // The ground begins 10 above this, at 452, and its height makes up for that, so it still reaches
  // the lower edge of the stage. Graves, banners and torches are placed from the same number and
  // move with it.
  const foot = 462;
  const ground = rect(0, foot - 10, STAGE.w, STAGE.h - foot + 10);
  return [
    path(rect(0, 0, STAGE.w, 170), CURSED.sky[0] ?? SOOT) + at(0, 160, view(CURSED, STAGE.w, 300)),
    moon(x, 356, 54),
    path(ground, lin(['#5A3C6E', '#8E74A0', '#A08AAE', '#6A5080'])),
    halo(x, 760, 330, '#E0A8FF', 0.5),
    at(x, 760, duellingRing('#F4DCFF', '#4A1A64'), [1.2, 0.9]),
    pair(x, 252, foot + 22, grave(), 1.1) + pair(x, 178, foot + 10, tornBanner(VIOLET), 0.9),
    pair(x, 104, foot + 8, glow(0, -50, 60, 60, '#FFB25A', 0.45) + torch()),
    embers(0, 300, STAGE.w, 760, 40) + corners(),
  ].join('');
}

/** Twelve places to stand, three across, as the list of opponents has them. */
function camps(): string {
  const place = (i: number) => {
    // Columns lie at 100, 286 and 472, rows start at 212. Place 7 is in column 1 and row 2, hence
    // at 286, 520.
    const [x, y] = [100 + 186 * (i % 3), 212 + 154 * Math.floor(i / 3)];
    return glow(x, y - 30, 84, 66, '#FFF4D0', 0.5) + glow(x, y, 72, 18, AUTUMN.shadow, 0.7);
  };
  // Laid out two to a row at 193 and 379, midway between the columns of places. The glows of the
  // places are painted afterwards and fall over these things.
  const litter = [tornBanner(CRIMSON), barricade(), spentArrows(), drum(), spentArrows(), tornBanner(VIOLET)];
  return [
    view({ ...AUTUMN, middle: () => '', verge: () => '' }, W, 150),
    pair(W / 2, 93, 162, tent(['#FFE8B8', '#D8B070', '#7A4A22']), 0.62) + at(W / 2, 176, palisade(294, 26)),
    litter.map((thing, i) => at(193 + 186 * (i % 2), 330 + 154 * Math.floor(i / 2), thing, 0.72)).join(''),
    repeat(12, place),
    path(rect(0, H - 110, W, 110), fading('#2C0A09', '0,0 .4,.6 1,.85')),
  ].join('');
}

const MUSTER = { w: 532, h: 336 };

function muster(): string {
  const x = MUSTER.w / 2;
  return [
    view(CURSED, MUSTER.w, 210),
    moon(x, 132, 68),
    at(x, 236, palisade(x, 40)) + pair(x, 196, 244, watchtower(96, ['#6A4A8C', '#42306A', '#241A44'])),
    pair(x, 128, 268, flag(CRIMSON)) + altar(x, 268, 96) + at(x, 270, drum(), 2.1),
    pair(x, 236, 300, glow(0, -50, 60, 60, '#FFB25A', 0.45) + torch()),
    path(rect(0, MUSTER.h - 70, MUSTER.w, 70), fading(SOOT, '0,0 1,.75')),
    embers(0, 30, MUSTER.w, 280, 26),
  ].join('');
}

/** The light in which a living boss stands. */
const seal = () =>
  glow(100, 104, 92, 100, '#FF3C78', 0.55) +
  glow(100, 180, 96, 34, '#FF7A3C', 0.9) +
  oval(100, 180, 72, 21, 'none', 'stroke="#FFE2A8" stroke-width="3"') +
  embers(20, 20, 160, 160, 10);

export default [
  painting('res/maps/mozhen.png', STAGE.w, STAGE.h, demonGround),
  painting('res/ui/lszc_demons.png', W, H, demonField),
  painting('res/ui/lszc_camps.png', W, H, camps),
  painting('res/ui/lszc_muster.png', MUSTER.w, MUSTER.h, muster),
  picture('res/ui/lszc_seal.png', { w: 200, h: 220, density: 1 }, seal),
];
