/*
 * Draws the pictures of a city siege: two tall panels, a stage below the walls, a strip of land, a
 * pole, a cup, and one overlay for each land of two maps. `assault` holds a single layout and
 * takes what differs between day and night from a `Siege`; `belowTheWalls` borrows the place and
 * walls of the day version. `lands` works apart from these: it turns a map's list of sites into
 * outlines and paints each as its own picture.
 */
import { landSkin, SITES } from '@/wars/siege/sites';
import { BLUE_CLOTH, mirrored, RED_CLOTH } from '../alliance/stronghold';
import { points } from '../base/geometry';
import { halo } from '../base/light';
import { rect } from '../base/outlines';
import { COLOR, INK } from '../base/palette';
import { clouds } from '../base/patterns';
import { at, clip, disc, lin, line, oval, path, repeat, uid, veil } from '../base/svg';
import { blend, fading, glow } from '../base/washes';
import { championsCup } from '../championships/cup';
import { IMPERIAL, outlined } from '../city/houses';
import { drawEngineFrame } from '../figures/engines/actions';
import { engineOf } from '../figures/engines/engines';
import { ink } from '../figures/pen/ink';
import { boxed, centred } from '../interface/declare';
import { view } from '../interface/illustrations/scenes.art';
import { embers } from '../interface/title/flames';
import { brushWords } from '../interface/words/declareWords';
import { picture } from '../outputs';
import { corners } from '../scenery/backdrops.art';
import { gateTower, type Masonry, pavilion, rampart, SANDSTONE, TRIM } from '../scenery/buildings';
import { barricade, drum, fire, flag, tent, torch } from '../scenery/camp';
import { WORLD } from '../scenery/mapSigns';
import { AUTUMN, GATE, NIGHT_CAMP, type Place } from '../scenery/places';
import { painting } from '../scenery/silk';
import { STAGE } from '../scenery/strip';
import { domain } from '../scenery/territory';
import { spentArrows } from '../scenery/wayside';
import { coast } from '../scenery/worldMap.art';

const W = 572;
const H = 828;
const MIDDLE = W / 2;
const WALL_FOOT = 330;

/**
 * `at` moves the origin to the middle line first, so `x` counts outward from there and not from
 * the left edge.
 */
const pair = (x: number, y: number, drawing: string, scale = 1) => at(MIDDLE, 0, mirrored(x, y, drawing, scale));
/**
 * Returns a copy whose middle and verge draw nothing, which leaves room for the walls. The shared
 * place itself stays unchanged.
 */
const bare = (place: Place): Place => ({ ...place, middle: () => '', verge: () => '' });
/**
 * Inks the first standing frame. The prefix from `uid` keeps the ids inside this drawing apart
 * from those of other drawings in the same SVG.
 */
const engine = (key: string) => ink(drawEngineFrame(engineOf(key), 'ani_stand', 0), { idPrefix: uid('engine') });

function ladder(): string {
  // The rails lean inwards from 13 at the foot to 9 at the top, 112 up. The eight rungs sit 13
  // apart, from 10 to 101 above the foot, and keep a width of 24, so they jut out more towards the
  // top.
  const wood = `M-13 0L-9 -112M13 0L9 -112${repeat(8, (rung) => `M-12 ${-10 - 13 * rung}h24`)}`;
  // The wide dark stroke goes first; the light one over it leaves a dark edge of 1.3 on either
  // side.
  return at(0, 0, line(wood, '#3E2418', 5.4) + line(wood, '#C9955A', 2.8), 1, -8);
}

/** The stone on which the overlord stands, with the middle of its top at 0,0. */
const dais = (r: number) =>
  glow(0, 22, 1.3 * r, 0.4 * r, INK, 0.55) +
  path(`M${-r} 0v18a${r} ${r / 4} 0 0 0 ${2 * r} 0V0Z`, lin(['#7A5434', '#D8B47C', '#7A5434'], [0, 0, 1, 0])) +
  oval(0, 0, r, r / 4, lin(['#C2281D', '#8A1810']), `stroke="${TRIM}" stroke-width="4"`) +
  oval(0, 0, 0.8 * r, 0.19 * r, clouds(COLOR.gold, 0.3), `stroke="${TRIM}" stroke-width="1.4"`);

interface Siege {
  place: Place;
  walls: Masonry;
  /**
   * Cloth of the large flags in the foreground. The flags on the walls take `walls.banner`
   * instead, so the two sides can differ.
   */
  cloth: Masonry['banner'];
  ground: readonly string[];
  /** What the foot of the picture darkens to, beneath the words and buttons. */
  dusk: string;
}

/** A city under assault, seen from the besiegers' lines. */
function assault({ place, walls, cloth, ground, dusk }: Siege): string {
  // Covers the lowest 268 units. The dusk is clear at 560, reaches 0.8 a fifth of the way down,
  // near 614, and 0.96 at the bottom.
  const foot = rect(0, 560, W, H - 560);
  // Back to front: the ground is painted after the walls and covers their feet, while ladders and
  // barricades come later and stand on it. Flags and drums precede the dusk and sink into it; the
  // embers come last and glow above it.
  return [
    view(bare(place), W, 270),
    pair(132, WALL_FOOT - 84, flag(walls.banner), 0.56) + pair(226, WALL_FOOT - 84, pavilion(walls), 0.72),
    at(MIDDLE, WALL_FOOT, rampart(MIDDLE + 10, 88, walls)) + at(MIDDLE, WALL_FOOT + 2, gateTower(walls), 1.02),
    path(rect(0, WALL_FOOT, W, H - WALL_FOOT), lin(ground)) + path(rect(0, WALL_FOOT, W, 30), fading(INK, '0,.4 1,0')),
    pair(172, WALL_FOOT - 92, fire(), 0.6) + pair(158, WALL_FOOT + 12, ladder()),
    pair(244, WALL_FOOT + 26, barricade(), 0.8) + pair(128, WALL_FOOT + 44, spentArrows(), 0.7),
    halo(MIDDLE, 330, 170, '#FFE9B0', 0.75),
    at(MIDDLE, 436, dais(124)),
    pair(222, 452, engine('paoche2'), 0.72) + pair(138, 452, torch(), 0.9),
    pair(262, 600, flag(cloth), 0.86) + pair(222, 566, drum(), 1.05),
    path(foot, fading(dusk, '0,0 .2,.8 1,.96')) + path(rect(0, 600, W, H - 600), clouds(COLOR.gold, 0.07)),
    embers(0, 40, W, 560, 36),
  ].join('');
}

/**
 * `belowTheWalls` reads `place` and `walls` from here too, so a change to either alters both
 * pictures.
 */
const BY_DAY: Siege = {
  place: { ...AUTUMN, sky: ['#5A1A24', '#B83C28', '#F08A40', '#FFD488'], cloud: ['#C85A34', '#FFB878'] },
  walls: SANDSTONE,
  cloth: RED_CLOTH,
  ground: ['#E8BC7C', '#B87C44', '#6A3820'],
  dusk: '#2C0A09',
};

const BY_NIGHT: Siege = {
  place: NIGHT_CAMP,
  walls: { ...IMPERIAL, stone: ['#A8A4C4', '#7A7498', '#4A446A'], joints: '#34304E' },
  cloth: BLUE_CLOTH,
  ground: ['#8A7C9C', '#54486E', '#2A2244'],
  dusk: '#100C2A',
};

/** The sand below the walls. The header of a fight covers what lies above them. */
function belowTheWalls(): string {
  const { place, walls } = BY_DAY;
  const middle = STAGE.w / 2;
  const foot = 478;
  const both = (x: number, y: number, drawing: string, scale = 1) => at(middle, 0, mirrored(x, y, drawing, scale));
  const sand = rect(0, foot, STAGE.w, STAGE.h - foot);
  // Sixteen shallow curves, 36 apart, that start at scattered places: 0, 151, 302, 453, then 604 %
  // 560 = 44. The bend cycles through -8, -2 and 4.
  const ruts = repeat(
    16,
    (index) => `M${(index * 151) % 560} ${foot + 60 + index * 36}q40 ${-8 + (index % 3) * 6} 96 0`,
  );
  return [
    path(rect(0, 0, STAGE.w, 160), place.sky[0] ?? INK) + at(0, 150, view(bare(place), STAGE.w, 270)),
    both(136, foot - 88, flag(walls.banner), 0.6) + both(246, foot - 88, pavilion(walls), 0.78),
    at(middle, foot, rampart(middle + 10, 92, walls)) + at(middle, foot + 2, gateTower(walls), 1.08),
    path(sand, blend(['#E2BE84', '#F8E6BE', '#F0D8A8', '#D2A870'], [0, 0.16, 0.6, 1])),
    path(rect(0, foot, STAGE.w, 34), fading(INK, '0,.34 1,0')) + line(ruts, '#A87844', 2, 0.28),
    both(194, foot - 96, fire(), 0.66) + both(176, foot + 12, ladder(), 1.05),
    both(264, foot + 34, engine('paoche2'), 0.7) + both(96, foot + 26, spentArrows(), 0.7),
    embers(0, 300, STAGE.w, 260, 18) + corners(),
  ].join('');
}

/** The land before a city, which the screen puts at 156,180. */
const approach = () =>
  view(bare(GATE), W, 110) +
  glow(156, 176, 130, 22, '#FFF0C6', 0.9) +
  at(34, 176, tent(['#FFF6DC', '#E2CFA4', '#9A7C54']), 0.5) +
  at(W - 30, 186, flag(RED_CLOTH), [-0.4, 0.4]) +
  path(rect(0, 188, W, 4), TRIM);

/**
 * Must fit the 20 by 136 box of the export: the knob reaches up to 1.5 and the shaft ends at 134.
 */
const pole = () => outlined(line('M10 134V8', '#7A4424', 4) + disc(10, 6, 4.5, TRIM));

/**
 * Position in `SITES[map]` decides which skin a land gets through `landSkin`, so reordering the
 * sites reassigns the pictures. `shore` is optional: 'realm' passes the coast, 'home' nothing.
 */
function lands(map: keyof typeof SITES, shore?: string) {
  const sites = points(SITES[map]);
  return sites.map((site, index) =>
    picture(landSkin(map, index), { ...WORLD, density: 0.5 }, () => {
      // A land's outline depends on the whole list of sites, so moving one site can reshape its
      // neighbours too.
      const land = domain(site, sites, WORLD.w, WORLD.h);
      // Four faint strokes, 10, 22, 34 and 46 wide, overlap at the border and thin out inwards,
      // which makes a soft glow. The last stroke adds a crisp edge.
      const rim = repeat(4, (coat) => line(land, '#FFFFFF', 10 + 12 * coat, 0.1)) + line(land, '#FFFFFF', 7, 0.7);
      // Clipping drops the outer half of the strokes, so neighbouring lands are not painted over
      // and the 7 wide edge shows as 3.5.
      const paint = clip(land, veil(land, '#FFFFFF', 0.08) + rim);
      return shore ? clip(shore, paint) : paint;
    }),
  );
}

export default [
  ...brushWords({ lm_zijin: '联盟资金', lm_jilu: '战斗记录' }, { size: 50, maxWidth: 216 }),
  painting('res/ui/gongcheng_bg.png', W, H, () => assault(BY_DAY)),
  painting('res/ui/gongcheng_kuafu_bg.png', W, H, () => assault(BY_NIGHT)),
  painting('res/ui/gongcheng_chengchi.png', W, 192, approach),
  painting('res/maps/gongcheng.png', STAGE.w, STAGE.h, belowTheWalls),
  boxed('res/ui/gongcheng_qigan', [20, 136], pole),
  centred('res/ui/gongcheng_bei', [270, 200], () => championsCup('霸')),
  ...lands('home'),
  ...lands('realm', coast),
];
