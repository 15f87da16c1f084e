// The bosses' lairs, the provinces of the patrol, and what it meets there.

import { oval } from '../base/geometry';
import { halo } from '../base/light';
import { inked } from '../base/materials';
import { rect } from '../base/outlines';
import { INK, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, disc, lin, line, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { championsCup } from '../championships/cup';
import { heap, ingot, treasureChest } from '../icons/money';
import { sparkle } from '../interface/blocks/ornaments';
import { lantern } from '../interface/motifs/pastimes';
import { vase } from '../interface/motifs/riches';
import { figure } from '../interface/persons';
import { cottage, TRIM } from '../scenery/buildings';
import { drum, flag, spearRack, torch } from '../scenery/camp';
import { capital, city, fieldCamp, lookout, town } from '../scenery/landmarks';
import { LAYERS, landscape } from '../scenery/layers';
import { AUTUMN, GATE, GORGE, MEADOW, NIGHT_CAMP, type Place, SNOWY_PASS } from '../scenery/places';
import { painting } from '../scenery/silk';
import { HORIZON, STAGE } from '../scenery/strip';
import { cart, stele } from '../scenery/wayside';
import { mirrored, RED_CLOTH } from './stronghold';

/**
 * Scales the landscape to the width w and shifts it so that its horizon falls on the given height.
 * The place keeps its own sun and centrepiece here.
 */
const land = (place: Place, w: number, horizon: number) =>
  at(0, horizon - (HORIZON * w) / STAGE.w, landscape(place, LAYERS.open), w / STAGE.w);

/**
 * The dark line covers the edge to 2.5 inwards and the metal one runs from 2 to 4, so they overlap
 * and leave no gap. It goes on last, or the scene would paint over it.
 */
const wire = (w: number, h: number) => line(rect(1, 1, w - 2, h - 2), INK, 3) + line(rect(3, 3, w - 6, h - 6), TRIM, 2);

const LAIR = { w: 548, h: 204 };

/** The boss stands at the left; the right fades into lacquer, for the words. */
function lair(place: Place) {
  // The boss is not painted here; only a halo around 98,120 marks the spot. The lacquer is clear
  // up to 26% of the width, about 142, reaches 0.8 at 40%, about 219, and 0.92 at the right edge.
  // It lies over the torch at 170 as well, which is therefore slightly dimmed.
  const { w, h } = LAIR;
  return [
    land(place, w, 124),
    halo(98, 120, 110, '#FFE08A', 0.6),
    at(22, 164, flag(RED_CLOTH), 0.9) + at(170, 166, torch(), 0.8),
    path(rect(0, 0, w, h), fading('#3A0C0C', '0,0 .26,0 .4,.8 1,.92', ACROSS)),
    path(rect(190, 0, w - 190, h), clouds(TRIM, 0.06)),
    wire(w, h),
  ].join('');
}

const REGION = { w: 560, h: 420 };
/**
 * The position in this list gives the number in the file name, so the snowy pass is xuncha_1 and
 * the gorge xuncha_5. Seats are kept as functions and are drawn only when their painting is.
 */
const PROVINCES: [Place, seat: () => string][] = [
  [SNOWY_PASS, lookout],
  [MEADOW, town],
  [GATE, capital],
  [AUTUMN, city],
  [GORGE, fieldCamp],
];

/** A road winds from the province's seat to where the scout walks. */
function province(place: Place, seat: string) {
  // The outline is closed and widens from 46 at the seat to 280 along the foot. Its 560 and 420
  // are the size of REGION written out, so they must follow if that changes. The seat is painted
  // later, over the narrow end of the road.
  const road = 'M150 222C190 250 300 250 330 290S300 380 280 420H560V330C500 250 260 240 196 222Z';
  return [
    land(place, REGION.w, 190),
    path(road, fading('#FFF4D0', '0,.5 1,.75')) + line(road, place.shadow, 2, 0.3),
    glow(172, 226, 130, 14, place.shadow, 0.45) + at(172, 226, seat, 0.72),
    at(526, 268, stele(), 0.9) + at(44, 272, cart(), 0.7),
    wire(REGION.w, REGION.h),
  ].join('');
}

/**
 * Light to dark, for the gradient that fills each furry part.
 */
const FUR: Tones = ['#FFD877', '#EFA83A', '#B8701E'];

/** The street's tyrant, barking to the left. */
function dog() {
  // Gives each furry part the same fill and outline, so overlapping parts still read as separate
  // shapes.
  const fur = (d: string) => inked(d, lin(FUR), 3);
  const leg = (x: number) => fur(`M${x} -34V-12q-10 2 -9 12h23q3 -14 3 -34Z`);
  // Painted from back to front: tail, far legs, body, near legs, collar, then the head over the
  // collar. The whites of the eyes are at -58 and -22 but the pupils at -59 and -24, which turns
  // the gaze to the left.
  return [
    glow(6, 0, 70, 10, '#3A1A0A', 0.5),
    fur('M48 -58C84 -62 84 -108 56 -104C40 -100 46 -84 56 -86C64 -82 58 -74 42 -74Z'),
    leg(-14) + leg(24) + fur(oval(12, -48, 48, 27)) + leg(-34) + leg(42),
    inked('M-52 -52Q-26 -34 0 -62L-4 -72L-50 -64Z', '#C2281D', 3) + inked(oval(-28, -42, 7), 'gold', 2),
    fur('M-66 -108L-66 -142L-40 -122Z') + fur('M-26 -124L2 -142L2 -104Z'),
    fur(oval(-34, -90, 42, 36)),
    inked(oval(-44, -74, 27, 19), '#FFF3D6', 2),
    inked('M-62 -75Q-44 -81 -26 -75Q-30 -56 -44 -56T-62 -75Z', '#8A1410', 2.4),
    path(oval(-44, -61, 8, 4), '#F07A7A') + path('M-58 -76l4 10l4 -11ZM-38 -77l4 11l4 -10Z', '#FFFFFF'),
    path(oval(-46, -87, 8, 5.5), INK),
    repeat(2, (side) => inked(oval(-58 + 36 * side, -99, 7.5), '#FFFFFF', 2) + disc(-59 + 35 * side, -98, 3.8, INK)),
    line('M-68 -112L-48 -102M-11 -113L-32 -102', INK, 5),
    line('M-90 -92l-14 -8M-92 -76h-18M-88 -60l-14 9', '#C2281D', 4),
  ].join('');
}

const SCENE = { w: 516, h: 240 };

/**
 * The cottages stand 200 to either side of 258, half of the scene's width, at 58 and 458. The
 * drawing is added last and so stands in front of the houses.
 */
const street = (place: Place, drawing: string) =>
  land(place, SCENE.w, 140) + at(258, 0, mirrored(200, 164, cottage(), 1.3)) + drawing;

/**
 * The lanterns and drums are mirrored about the same 258 as the cottages, and the halo comes
 * before the cup so that it glows behind it.
 */
const fair = () =>
  street(
    MEADOW,
    at(258, 0, mirrored(222, 62, lantern(), 0.9) + mirrored(214, 226, drum(), 0.8)) +
      halo(258, 140, 110, '#FFF0A0', 0.95) +
      at(258, 146, championsCup('魁'), 0.78) +
      sparkle(316, 92, 13) +
      sparkle(200, 112, 9) +
      figure('zhangfei', 136, 228, -0.9) +
      figure('xiaoqiao', 384, 228, 0.9),
  );

/**
 * The wares are listed roughly from back to front: the chest at 180 comes before the vase at 204
 * and the coins at 228, which may therefore overlap it.
 */
const pedlar = () =>
  street(
    NIGHT_CAMP,
    halo(210, 170, 130, '#FFD968', 0.8) +
      at(74, 220, cart(), 1.1) +
      at(214, 180, treasureChest(), 1.5) +
      at(146, 204, vase(), 0.9) +
      at(276, 228, heap(6, ingot()), 0.6) +
      sparkle(252, 124, 12) +
      at(466, 224, torch(), 1) +
      figure('shanzei', 368, 228, 1.15),
  );

/**
 * The dog looks left as drawn, so at 376 it already faces the man at 140 and needs no mirroring.
 */
const brawl = () =>
  street(
    AUTUMN,
    at(40, 214, spearRack(), 0.8) +
      halo(360, 150, 120, '#FF7A3A', 0.55) +
      at(376, 226, dog(), 1.2) +
      figure('zhoucang', 140, 226, -0.92),
  );

/**
 * Names are numbered from 1 by position in the list, so a new lair or province belongs at the end
 * unless the existing pictures are to change their names.
 */
export default [
  ...[NIGHT_CAMP, AUTUMN, SNOWY_PASS, GORGE].map((place, index) =>
    painting(`res/ui/lianmeng_shouling${index + 1}.png`, LAIR.w, LAIR.h, () => lair(place)),
  ),
  ...PROVINCES.map(([place, seat], index) =>
    painting(`res/ui/xuncha_${index + 1}.png`, REGION.w, REGION.h, () => province(place, seat())),
  ),
  painting('res/ui/xuncha_jishi.png', SCENE.w, SCENE.h, fair),
  painting('res/ui/xuncha_huolang.png', SCENE.w, SCENE.h, pedlar),
  painting('res/ui/xuncha_ahuang.png', SCENE.w, SCENE.h, brawl),
];
