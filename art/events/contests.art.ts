/*
 * Paints the large window backgrounds, a sealed casket and a view of a treasury. Each scene
 * returns one string of layers, from the distant view through walls and ground to the props, with
 * shading laid over whatever should recede behind text or buttons. Most measures hang on the
 * shared width and its middle, while heights differ from scene to scene and must agree with the
 * size given in the list at the end. That list is where the drawings get their paths.
 */
import { halo } from '../base/light';
import { inked } from '../base/materials';
import { rect, roundRect } from '../base/outlines';
import { COLOR, INK, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, lin, line, oval, path, repeat } from '../base/svg';
import { fading, glow } from '../base/washes';
import { bead, bothSides, GOLD_LINE, gleam } from '../icons/marks';
import { spell, talisman } from '../icons/papers';
import { sparkle } from '../interface/blocks/ornaments';
import { centred } from '../interface/declare';
import { treasury, view } from '../interface/illustrations/scenes.art';
import { figure } from '../interface/persons';
import { embers } from '../interface/title/flames';
import { battlements, gateTower, type Masonry, rampart, SANDSTONE, storey } from '../scenery/buildings';
import { barricade, drum, fire, flag, hanging, tent, torch } from '../scenery/camp';
import { duellingRing } from '../scenery/layers';
import { pine } from '../scenery/nature';
import { AUTUMN, GORGE, MEADOW, NIGHT_CAMP, type Place } from '../scenery/places';
import { painting } from '../scenery/silk';
import { spentArrows, tornBanner } from '../scenery/wayside';

// The scenes of the talisman plunder, the warlords' contest and the defence of the capital.

const W = 572;
const MIDDLE = W / 2;
/** All of a window's silk. */
const TALL = 876;
const RED = ['#D8402C', '#7A1410'] as const;
const BLUE = ['#4C9AE0', '#1A4488'] as const;
const GREEN = ['#5CC070', '#1A6A3C'] as const;
const PINE = ['#2A7468', '#74BE94'] as const;
const IMPERIAL: Masonry = { ...SANDSTONE, roof: ['#FFE08A', '#E8A82E', '#A8620F'] };

/**
 * The left copy is flipped, so drawings that face one way end up facing each other or both
 * outward.
 */
const mirrored = (x: number, y: number, drawing: string, scale = 1) =>
  at(MIDDLE - x, y, drawing, [-scale, scale]) + at(MIDDLE + x, y, drawing, scale);
const bare = (place: Place): Place => ({ ...place, middle: () => '', verge: () => '' });
/**
 * `alphas` holds pairs of position and opacity, read from the top of the band down. In '0,0 .35,.7
 * 1,.92' over a height of 128, the shade reaches 0.7 about 45 below its upper edge.
 */
const shade = (y: number, h: number, color: string, alphas: string) => path(rect(0, y, W, h), fading(color, alphas));

const BURNING: Place = {
  ...bare(AUTUMN),
  sky: ['#3A1020', '#9A2C26', '#E8703A', '#FFC070'],
  sun: { ...AUTUMN.sun, x: 110, y: 170 },
  cloud: ['#B8482E', '#F8A060'],
  mist: '#F8B070',
};

/** A round platform of stone, with the middle of its top at 0,0. */
function terrace(r: number, h: number, [light, body, dark]: Tones, trim: string = COLOR.bronze): string {
  const flat = r * 0.24;
  // The outline closes straight across at y 0. The oval of the top is painted afterwards and hides
  // that line, so the side must come first.
  const side = `M${-r} 0V${h}A${r} ${flat} 0 0 0 ${r} ${h}V0Z`;
  return [
    glow(0, h + 8, r * 1.35, flat * 1.6, INK, 0.5),
    path(side, lin([dark, body, light, body, dark], [0, 0, 1, 0])) +
      path(side, clouds(dark, 0.4)) +
      line(side, INK, 2, 0.6),
    oval(0, 0, r, flat, lin([body, light]), `stroke="${trim}" stroke-width="4"`),
    oval(0, 0, r * 0.78, flat * 0.74, 'none', `stroke="${trim}" stroke-width="1.5"`),
  ].join('');
}

/** A lacquered casket whose lock is sealed with a talisman. */
function reliquary(): string {
  const body = 'M-62 -8H62L55 52H-55Z';
  const lid = 'M-74 -12C-58 -20 -50 -34 -44 -52H44C50 -34 58 -20 74 -12Z';
  const strap = inked('M-47 0H-33L-31 46H-42Z', 'gold', 3);
  const rib = inked('M-56 -16C-46 -26 -42 -36 -38 -50H-26C-30 -36 -33 -26 -40 -16Z', 'gold', 3);
  // The body's top is at -8 and the lid's lower edge at -12. The gold band from -17 to -4 covers
  // that seam, and the talisman goes on last so that it lies across the closed lid.
  return [
    bothSides(inked('M-58 52H-38L-42 66H-62Z', 'gold', 3.4)),
    inked(body, 'violet', 4) + path(body, clouds(COLOR.gold, 0.35)) + bothSides(strap),
    inked(roundRect(-60, 46, 120, 11, 4), 'gold', 3),
    inked(lid, 'violet', 4) + path(lid, clouds(COLOR.gold, 0.35)) + bothSides(rib),
    gleam('M-18 -44H16', 3),
    inked(roundRect(-78, -17, 156, 13, 5), 'gold', 3.4) + line('M-70 -12.5H70', GOLD_LINE, 2),
    inked(roundRect(-50, -60, 100, 11, 5), 'gold', 3.2) + bead(0, -67, 9, 'jade'),
    at(0, 10, glow(0, 0, 44, 52, '#FFE2A0', 0.5) + talisman('silk', spell()), 1.2, -8),
  ].join('');
}

function altar(): string {
  const night: Place = {
    ...bare(NIGHT_CAMP),
    sky: ['#0E0A2E', '#261A5C', '#4A2E8A', '#8A5AB8'],
    cloud: ['#44307C', '#8A6AC0'],
    mist: '#8A6AC8',
  };
  const stone: Tones = ['#C8B8EC', '#7A68B0', '#3A2C6C'];
  const papers = ['gold', 'red', 'jade', 'blue'] as const;
  // Even numbers go left and odd ones right, and each further pair is farther out, higher and
  // smaller. Number 5 has side 1 and step 2, so it hangs at 518,118 at a scale of 0.75, turned by
  // 18. Adding `step` to the index shifts the colours, so that a side does not merely alternate
  // between two of the four papers.
  const drifting = (i: number) => {
    const side = i % 2 ? 1 : -1;
    const step = Math.floor(i / 2);
    const slip =
      glow(0, 0, 50, 56, '#FFE2A0', 0.5) + talisman(papers[(i + step) % 4] ?? 'gold', spell('#FFF6DC'), '#FFF0BE');
    return at(
      MIDDLE + side * (128 + 52 * step),
      196 - 44 * step + side * 10,
      slip,
      1.15 - 0.2 * step,
      side * (10 + 8 * step) - 8,
    );
  };
  // The wide terrace has to be painted before the narrow one, whose foot stands on its top. The
  // papers come after both and seem to float in front.
  return [
    view(night, W, 236) + shade(200, 168, '#1A1040', '0,0 .3,.55 1,.85'),
    halo(MIDDLE, 180, 230, '#B884FF', 0.7),
    at(MIDDLE, 306, terrace(190, 20, stone)) + at(MIDDLE, 276, terrace(118, 24, stone)),
    mirrored(226, 340, glow(0, -50, 70, 70, '#FFB25A', 0.5) + torch(), 1.2),
    repeat(6, drifting),
    repeat(14, (i) => sparkle(24 + ((i * 197) % (W - 48)), 40 + ((i * 83) % 220), 4 + (i % 3) * 2)),
  ].join('');
}

/** A warlord looks out over the plain that the others hold too. The chests stand between their flags. */
const centralPlain = () =>
  [
    view(bare(MEADOW), W, 176),
    at(MIDDLE, 190, rampart(150, 56, SANDSTONE) + gateTower(IMPERIAL), 0.44),
    at(34, 196, tent(['#FFF6DC', '#E2CFA4', '#9A7C54']), 0.8),
    at(130, 186, flag(BLUE), 0.5) + at(392, 186, flag(GREEN), 0.5) + at(450, 186, flag(RED), 0.5),
    shade(150, 128, '#2C0A09', '0,0 .35,.7 1,.92'),
    figure('caocao', 74, 218, -0.84),
  ].join('');

function palace(): string {
  const marble: Tones = ['#FFF8E8', '#E2D2B0', '#9A8468'];
  const carpet = `M${MIDDLE - 44} 380H${MIDDLE + 44}L${MIDDLE + 84} ${TALL}H${MIDDLE - 84}Z`;
  // The joints fan out from 60 apart at the wall to 130 at the bottom, with the sixth upright in
  // the middle. The cross lines start at 347 and 380 and spread ever wider because of the power,
  // which makes the floor recede.
  const paving =
    repeat(11, (i) => `M${MIDDLE + (i - 5) * 60} 330L${MIDDLE + (i - 5) * 130} ${TALL}`) +
    repeat(9, (i) => `M0 ${330 + 17 * (i + 1) ** 1.55}H${W}`);
  // The terraces are painted last: the middle one covers the far end of the carpet, which begins
  // at 380, and the other two stand on the paving at either side of it.
  return [
    view(bare(GORGE), W, 250),
    at(MIDDLE, 330, rampart(MIDDLE + 10, 70, SANDSTONE)),
    at(MIDDLE, 170, storey(92, 46, 56, IMPERIAL)) + at(MIDDLE, 326, storey(150, 104, 58, IMPERIAL)),
    mirrored(232, 270, hanging(RED), 1.1),
    path(rect(0, 330, W, TALL - 330), lin(['#E8D2A4', '#C8A470', '#6A4428'])) + line(paving, '#6A4424', 1.4, 0.25),
    shade(330, 30, INK, '0,.4 1,0'),
    path(carpet, lin(['#C2281D', '#7A1410'])) + path(carpet, clouds(COLOR.gold, 0.22)) + line(carpet, COLOR.bronze, 4),
    halo(MIDDLE, 250, 150, '#FFF0C8', 0.7),
    mirrored(250, 470, flag(RED), 1.05) + mirrored(176, 410, drum(), 1.2),
    at(MIDDLE, 352, terrace(116, 62, marble)) + mirrored(146, 632, terrace(106, 62, marble)),
  ].join('');
}

/** Three shelves of rock, one for each gate. */
function hillside(): string {
  const rock: Tones = ['#C89A68', '#8A5A40', '#4A2A28'];
  const shelf = (row: number) => {
    // The brows lie at 268, 480 and 692. Each shelf fills everything down to the bottom, and the
    // next one paints over its lower part, so the rows must be drawn from the top down.
    const y = 268 + 212 * row;
    const brow = `M0 ${y + 6}Q140 ${y - 14} ${MIDDLE} ${y}T${W} ${y - 4}`;
    const free = row % 2 ? W - 70 : 70;
    // The relative steps add up to 572, the width of the picture. A change of `W` needs new steps
    // here, or the cliff ends short of the right edge or beyond it.
    const face = `M0 ${y + 92}l70 10 60 -14 90 16 80 -12 90 14 96 -16 86 8V${TALL}H0Z`;
    const cracks = repeat(12, (i) => `M${20 + i * 48} ${y + 106}l${(i % 3) * 5 - 5} ${34 + ((i * 17) % 40)}l8 20`);
    // The fire burns across from `free`: at x 542 in the first and third rows and at 30 in the
    // second. Only the last row has arrows and a banner on its free side; the others get a pine at
    // the right edge.
    return [
      path(`${brow}V${TALL}H0Z`, lin(['#F0CC8C', '#C8985C'])) + line(brow, '#FFE8B0', 3, 0.8),
      path(face, lin(rock)) + line(cracks, rock[2], 2, 0.35) + shade(y + 130, 90, '#3A1420', '0,0 1,.5'),
      row === 2
        ? at(free, y + 70, spentArrows()) + at(free + 20, y + 56, tornBanner(RED))
        : at(row ? W - 14 : W + 6, y + 20, pine(PINE), 0.6),
      at(W - free + (row % 2 ? -40 : 40), y + 64, fire(), 0.8),
    ].join('');
  };
  return (
    view(BURNING, W, 250) + repeat(3, shelf) + shade(TALL - 120, 120, '#2C0A09', '0,0 1,.8') + embers(0, 40, W, 780, 50)
  );
}

function burningGate(): string {
  const walls: Masonry = { ...SANDSTONE, stone: ['#D8A880', '#A87458', '#64403C'] };
  // The fires are painted before the short pieces of battlement, which cover their feet, so the
  // flames seem to rise from behind the parapet.
  return [
    view(BURNING, W, 290),
    mirrored(214, 240, flag(RED), 0.8),
    at(MIDDLE, 340, rampart(MIDDLE + 10, 100, walls)) + at(MIDDLE, 344, gateTower(walls), 1.3),
    mirrored(160, 240, glow(0, -20, 60, 60, '#FF7A2A', 0.6) + fire(), 0.8) +
      mirrored(160, 246, battlements(-30, 30, 0, 10, walls)),
    shade(340, 30, INK, '0,.5 1,0') + halo(MIDDLE, 290, 170, '#FFE2A0', 0.6),
    at(MIDDLE, 410, duellingRing('#FFC890', '#6A1414'), [0.8, 0.3]),
    mirrored(160, 400, spentArrows()) + at(W - 44, 384, barricade()),
    shade(0, 130, '#2C0A09', '0,.6 1,0') + shade(400, 110, '#2C0A09', '0,0 1,.7') + embers(0, 60, W, 400, 34),
  ].join('');
}

/**
 * The treasury is made 540 wide and scaled to 476, which turns its height of 400 into about 353.
 * Moved up by 36, it still reaches past the lower edge at 290.
 */
export default [
  painting('res/ui/lingfuzhengduo_bg.png', W, 368, altar),
  centred('res/ui/lingfumizang', [170, 160], () => at(0, 6, reliquary())),
  painting('res/ui/zhulu_bg.png', W, 278, centralPlain),
  painting('res/ui/luoyang_gongque.png', W, TALL, palace),
  painting('res/ui/luoyang_sanguan.png', W, TALL, hillside),
  painting('res/ui/luoyang_chengmen.png', W, 510, burningGate),
  painting('res/ui/luoyang_baozang.png', 476, 290, () => at(0, -36, treasury(540, 400), 476 / 540)),
];
