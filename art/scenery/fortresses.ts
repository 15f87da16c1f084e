/*
 * Builds the enemy's fortifications in several styles, each a function that turns a `Masonry` into
 * a `Fortress` of four drawings. Nothing is drawn until one of these is called, and the parts they
 * share, such as a turret, gate or hull, are local functions closed over the colours. Most of the
 * code is placement: pieces are concatenated from back to front, so the order of the terms decides
 * what hides what. Ruins on land go through the common `ruin` helper, while the fleet breaks up
 * its own hull.
 */
import { points } from '../base/geometry';
import { rect } from '../base/outlines';
import type { Tones } from '../base/palette';
import { cycle, seededRandom } from '../base/random';
import { at, clip, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { glow } from '../base/washes';
import {
  bastion,
  battlements,
  gateTower,
  gateway,
  type Masonry,
  rampart,
  roof,
  stonework,
  storey,
  THATCH,
  TRIM,
} from './buildings';
import { barricade, drum, fire, flag, hanging, palisade, stake, TIMBER, tent, torch, watchtower } from './camp';
import { fir, SNOW, stone } from './nature';

/** How the enemy has dug in at a place. Every drawing stands on 0,0. */
export interface Fortress {
  /** Closes the horizon of the boss's ground: 640 wide and at most 80 high. */
  line(): string;
  /** Stands behind the enemy on a walled stage: at most 300 wide and 260 high. */
  keep(): string;
  /** What is left of the keep. */
  ruin(): string;
  /** Flanks the keep: at most 90 wide and 130 high. */
  outwork(): string;
}

/**
 * The second copy is moved, not reflected: shading stays on the same side and flags fly the same
 * way in both.
 */
const mirrored = (x: number, y: number, drawing: string, scale = 1) =>
  at(-x, y, drawing, scale) + at(x, y, drawing, scale);

/**
 * Listed roughly from back to front, as later pieces cover earlier ones. The position in the list
 * also picks the shape of the debris, so reordering changes what lies where.
 */
const HEAP = points('-36,-18 10,-24 52,-14 -116,0 -64,4 -14,2 32,6 82,2 122,4 -86,10 6,12 68,12');

/** The stumps of a wall with what fell from above it; `debris` draws one piece of the heap. */
function ruin(wall: string, fallen: string, debris: (index: number) => string): string {
  // Two separate jagged outlines, -150 to -50 and 57 to 150, up to 92 high. The wall is visible
  // only inside them, which leaves the breach in the middle for the smoke, the fallen parts and
  // the fire.
  const stumps =
    'M-150 4V-74L-132 -84L-120 -66L-102 -64L-95 -42L-77 -38L-67 -14L-50 4ZM150 4V-88L131 -80L121 -92L107 -60L93 -58L85 -32L67 -24L57 4Z';
  const smoulder = glow(-6, -34, 96, 44, '#2A1410', 0.5);
  const heap = HEAP.map(([x, y], index) => at(x, y - 4, debris(index))).join('');
  return clip(stumps, wall) + smoulder + fallen + at(64, -22, fire(), 0.9) + heap + at(-80, 2, fire(), 0.55);
}

function blocks({ stone: [light, body, dark], joints, snowy }: Masonry) {
  const block =
    path('M-20 4V-14L-12 -21H22V-3L14 4Z', body, `stroke="${joints}" stroke-width="1.4" stroke-linejoin="round"`) +
    path('M-20 -14L-12 -21H22L14 -14Z', snowy ? SNOW : light) +
    path('M14 -14L22 -21V-3L14 4Z', dark);
  // Sizes and turns both repeat after five pieces, so the heap of twelve looks irregular but comes
  // out the same each time.
  return (index: number) => at(0, 0, block, cycle([1.2, 0.9, 1.1, 0.8, 1], index), cycle([-14, 18, 4, -28, 9], index));
}

function logs(timber: Tones) {
  return (index: number) => {
    // Turns near 90 degrees lay the logs almost flat, with alternate ones falling to opposite
    // sides.
    const turn = cycle([68, -74, 98, -58, 82, -96], index);
    // The stake's foot is first moved 30 down, about half its length, so that the log turns around
    // its middle and not its foot.
    return at(0, -4, at(0, 30, stake(cycle([64, 52, 58], index), timber)), 0.9, turn);
  };
}

const fallenRoof = (tiles: Tones, snowy?: boolean) => at(-40, -30, roof(50, 30, 10, tiles, snowy), 1, -22);
const fallenFlag = (cloth: Masonry['banner']) => at(4, -10, flag(cloth), 0.66, 24);

/** Drums and torches before a boss's walls. */
const guardOfHonour = () =>
  mirrored(88, 10, torch(), 0.62) + mirrored(236, 22, drum()) + mirrored(276, 12, torch(), 0.62);

/** A city wall of dressed stone. */
export function cityWall(masonry: Masonry): Fortress {
  // The battlements reach 22 to either side while the bastion's top is only 19.4, so they jut out
  // a little.
  const turret = () =>
    bastion(28, 72, masonry) + battlements(-22, 22, -72, 6.3, masonry) + at(0, -62, hanging(masonry.banner), 0.9);
  // The gateway is widened and flattened because its arch is 63 high: at 0.8 it ends near 50,
  // below the bastion's top at 58.
  const gatehouse = () =>
    bastion(62, 58, masonry) +
    at(0, 0, gateway(masonry.joints), [1.2, 0.8]) +
    at(0, -56, roof(62, 19, 10, masonry.roof));
  // Shared by the keep and its ruin, so the stumps show the same masonry as the whole wall.
  const wall = () => rampart(144, 92, masonry, 9.3);
  return {
    line: () =>
      rampart(320, 56, masonry, 14) +
      mirrored(176, 2, turret()) +
      mirrored(312, 2, turret()) +
      at(0, 2, gatehouse()) +
      guardOfHonour(),
    // Scaled by 1.1, the gate tower's finial ends about 250 up, close to the limit of 260.
    keep: () => wall() + mirrored(120, -80, hanging(masonry.banner)) + at(0, 2, gateTower(masonry), 1.1),
    ruin: () => ruin(wall(), fallenRoof(masonry.roof) + fallenFlag(masonry.banner), blocks(masonry)),
    outwork: () =>
      bastion(30, 64, masonry) +
      at(0, -64, storey(20, 26, 34, masonry), 0.78) +
      at(0, -56, hanging(masonry.banner), 0.8),
  };
}

/** The log fort of the Yellow Turbans. */
export function stockade({ banner }: Masonry): Fortress {
  const doors = () =>
    path(rect(-36, -84, 72, 84), lin([TIMBER[1], TIMBER[2]])) +
    line('M0 0V-84M-18 0V-84M18 0V-84M-36 -8L0 -42L-36 -76M36 -8L0 -42L36 -76', '#3E2410', 2.4, 0.7) +
    mirrored(42, 2, stake(118), 1.1) +
    path(rect(-58, -104, 116, 13), lin(TIMBER), `stroke="${TIMBER[2]}" stroke-width="1.6"`);
  const gate = () => doors() + at(0, -104, roof(62, 36, 10, THATCH)) + at(0, -100, hanging(banner), 0.8);
  return {
    // The palisade is 322 to either side because the width must be divisible by 7 to end on a
    // whole log; 320 is not. The gate is flattened to 0.55 to stay low on the horizon.
    line: () =>
      mirrored(120, -8, flag(banner), 0.45) +
      palisade(322, 56) +
      mirrored(190, 4, watchtower(40, THATCH), 0.82) +
      mirrored(308, 4, watchtower(40, THATCH), 0.82) +
      at(0, 3, gate(), [0.8, 0.55]) +
      guardOfHonour(),
    // The flag comes first so that the gate covers its foot. Starting at -96, its knob ends 253
    // up, so raising it much would break the limit of 260.
    keep: () =>
      at(-22, -96, flag(banner)) +
      palisade(147, 92) +
      mirrored(108, 2, watchtower(108, THATCH), 1.16) +
      at(0, 2, gate(), 1.12),
    ruin: () => ruin(palisade(147, 92), fallenRoof(THATCH) + fallenFlag(banner), logs(TIMBER)),
    outwork: () => at(-14, -4, flag(banner), 0.74) + barricade(),
  };
}

/** Tower ships, chained side by side at the bank. */
export function fleet(masonry: Masonry): Fortress {
  // The deck lies at -58 and the bow, with its painted eye, points left. Masts and storeys are
  // placed against that height, so moving the deck means moving them too.
  const hull = () => {
    const outline =
      'M-148 -84C-130 -62 -110 -58 -90 -58H96C116 -58 130 -66 146 -92C146 -40 132 -12 108 0H-104C-130 -14 -144 -44 -148 -84Z';
    const shield = disc(0, 0, 11, lin(masonry.banner), `stroke="${TRIM}" stroke-width="2"`) + disc(0, 0, 3, TRIM);
    return [
      path(outline, lin(['#A2643A', '#74401F', '#44230F'])),
      clip(outline, line('M-150 -50Q0 -16 150 -52M-150 -34Q0 -2 150 -36M-150 -18Q0 10 150 -20', '#2E1608', 1.6, 0.5)),
      line('M-148 -84C-130 -62 -110 -58 -90 -58H96C116 -58 130 -66 146 -92', TRIM, 4),
      repeat(
        7,
        (index) => at((index - 3) * 29, -50, shield) + line(`M${(index - 3) * 29 + 12} -26l-14 30`, TIMBER[0], 3),
      ),
      oval(-119, -44, 9, 6, '#FFF6DC') + disc(-121, -44, 3.6, '#2E1608'),
    ].join('');
  };
  const sail = () =>
    line('M0 0V-176', TIMBER[2], 4.4) +
    path(
      'M-26 -160L32 -174C46 -136 46 -90 38 -50H-28C-22 -90 -22 -126 -26 -160Z',
      lin(['#F6D9A6', '#D9603A', '#A32C20']),
    ) +
    line('M-24 -134L39 -146M-23 -106L43 -114M-24 -78L42 -82', '#6A2414', 2, 0.7);
  // Spacing grows with `w` but each ripple keeps its length of 28, and odd ones sit 5 lower to
  // form a second row.
  const wash = (w: number) =>
    oval(0, -1, w, 11, lin(['#8FD6D2', '#3E9EB4'])) +
    line(
      repeat(7, (i) => `M${(i - 3.4) * w * 0.26} ${(i % 2) * 5}q8 -5 16 0t12 0`),
      '#F4FFF6',
      2,
      0.9,
    );
  // Storeys go from top to bottom so that each lower roof covers the foot above it: the ridges at
  // -118 and -166 meet storeys at -116 and -166. The hull comes last and hides the masts' feet at
  // -56.
  const ship = () =>
    at(-92, -56, sail(), 0.86) +
    at(96, -56, sail(), 1.02) +
    at(0, -166, storey(24, 22, 30, masonry)) +
    at(0, -116, storey(44, 26, 26, masonry)) +
    at(0, -58, storey(64, 34, 28, masonry)) +
    hull();
  const lowShip = () => at(86, -50, sail(), 0.56) + at(-8, -58, storey(62, 32, 36, masonry)) + hull();
  const pile = (h: number) =>
    path(rect(-7, -h, 14, h), lin(TIMBER, [0, 0, 1, 0])) +
    oval(0, -h, 7, 3, '#E8C48A') +
    line(`M-7 ${12 - h}h14m0 5h-14`, '#F2DFB6', 2.4);
  return {
    // Hulls of 296 shrink to 151 at 0.51 and stand 160 apart, which leaves gaps of about 9. The
    // three chains, each 32 long and centred on a gap, bridge them. The masts end about 78 up,
    // just below the limit of 80.
    line: () =>
      path(rect(-320, -26, 640, 28), lin(['#9ADAD4', '#3E9EB4'])) +
      repeat(4, (index) => at((index - 1.5) * 160, -2, lowShip() + wash(140), 0.51)) +
      line(
        repeat(3, (index) => `M${(index - 1) * 160 - 16} -30q16 14 32 0`),
        '#3A3438',
        3,
      ) +
      path(rect(-320, 0, 640, 7), lin(TIMBER)) +
      repeat(9, (index) => at((index - 4) * 79, 9, pile(34), 0.7)) +
      guardOfHonour(),
    keep: () => ship() + wash(146),
    ruin: () => {
      // The same hull is clipped twice along jagged breaks, in its own coordinates, before each
      // piece is turned. The opposite turns raise the outer ends and sink the broken ones, which
      // the water then covers.
      const bow = at(-10, 22, clip('M-150 -100H-30L-44 -66L-22 -46L-40 -24L-26 2H-150Z', hull()), 0.92, 13);
      const stern = at(8, 24, clip('M150 -100H44L30 -64L50 -44L32 -22L46 2H150Z', hull()), 0.92, -15);
      // The sail and fires stand behind the wreck, while the two logs come after the water so that
      // they float on it.
      return (
        at(-6, 6, sail(), 0.66, 20) +
        at(-62, -52, fire()) +
        at(84, -54, fire(), 0.8) +
        bow +
        stern +
        wash(146) +
        at(0, 6, logs(TIMBER)(2)) +
        at(-84, 8, logs(TIMBER)(5))
      );
    },
    // The flag is painted first, so the water and the front pile hide its foot.
    outwork: () =>
      at(-6, -8, flag(masonry.banner), 0.66) +
      wash(42) +
      at(-20, 2, pile(46)) +
      at(22, 2, pile(36)) +
      at(0, 6, pile(56)),
  };
}

/** Rammed earth under a beacon tower. */
export function beaconFort(masonry: Masonry): Fortress {
  const earth = (w: number, h: number) => {
    // Seeding by size gives a block of the same dimensions the same layers on each call, so output
    // doesn't change between runs.
    const random = seededRandom(w + h);
    const top = w - h * 0.16;
    const outline = `M${-w} 0L${-top} ${-h}H${top}L${w} 0Z`;
    // Each layer is one curve and its `t` continuation, which bends the opposite way, so the line
    // waves once across the full width.
    const layers = repeat(
      Math.floor(h / 9),
      (i) => `M${-w} ${-9 * i - 6}q${w / 2} ${random() * 5 - 2.5} ${w} 0t${w} 0`,
    );
    const beams = repeat(Math.floor(top / 11), (i) => disc(12 - top + i * 22, 13 - h, 2.6, masonry.joints));
    // The shade is 34 wide on large blocks and 0.6 of `w` on small ones: for 148 it starts at 114,
    // for 46 at 18.4. It ignores the sloping side and relies on the clip below.
    const shade = veil(`M${Math.max(w * 0.4, w - 34)} 0V${-h}H${w}V0Z`, masonry.stone[2], 0.35);
    // The merlon size divides the top into an odd number of parts, so both corners get a merlon.
    // For w 82 and h 128 the top is 61.5 to either side: 13 parts of about 9.5, with 7 merlons.
    return (
      path(outline, lin(masonry.stone)) +
      clip(outline, line(layers, masonry.joints, 1.3, 0.26) + shade) +
      beams +
      line(outline, masonry.joints, 1.6, 0.55) +
      battlements(-top, top, -h, (2 * top) / (2 * Math.round(top / 11) + 1), masonry)
    );
  };
  const beacon = () => at(0, -6, fire(), 1.3) + path('M-20 -16H20L12 0H-12Z', '#4A2A1A');
  const door = () =>
    path('M-26 0L-21 -56H21L26 0Z', '#4A2412') +
    line('M-26 0L-21 -56M26 0L21 -56M-30 -57H30M0 -54V0', TIMBER[0], 5) +
    at(0, -62, roof(30, 14, 6, masonry.roof));
  // The beacon comes before the earth so that its bowl sinks behind the battlements.
  const turret = () => at(0, -58, beacon(), 0.42) + earth(30, 52) + at(0, -38, hanging(masonry.banner), 0.66);
  return {
    line: () =>
      earth(330, 44) +
      mirrored(176, 3, turret()) +
      mirrored(310, 3, turret()) +
      at(0, 3, earth(70, 68) + at(0, 0, door(), 0.72)) +
      guardOfHonour(),
    // Built from the back: flags, wide wall, beacon, upper tower, then the lower tower over the
    // upper one's foot. The flame ends about 255 up, so there is hardly room to raise the beacon.
    keep: () =>
      mirrored(104, -60, flag(masonry.banner), 0.58) +
      earth(148, 74) +
      at(0, -194, beacon()) +
      at(0, -128, earth(46, 58)) +
      at(0, 2, earth(82, 128) + door()) +
      mirrored(46, -104, hanging(masonry.banner), 0.9),
    // The wall is 92 high here, not 74 as in the keep, because the stumps it has to fill reach
    // that far. Pieces 1, 5 and 9 of the heap are logs; the rest are stones at 1, 1.25 or 1.5.
    ruin: () =>
      ruin(earth(148, 92), fallenFlag(masonry.banner) + at(-44, -22, earth(40, 44), 1, -20), (index) =>
        index % 4 === 1 ? logs(TIMBER)(index) : at(0, 4, stone(masonry.stone), 1 + (index % 3) * 0.25),
      ),
    outwork: () => at(0, -68, beacon(), 0.8) + earth(34, 62),
  };
}

/** A pass between twin towers, hung with ice. */
export function frozenPass(masonry: Masonry): Fortress {
  // The length is looked up twice with the same index, down and up again, so each icicle returns
  // to the ledge it hangs from.
  const icicles = (w: number) =>
    path(
      repeat(
        Math.floor(w / 4),
        (i) => `M${i * 8 - w} 0l3 ${cycle([14, 7, 19, 9, 12], i)}l3 ${-cycle([14, 7, 19, 9, 12], i)}Z`,
      ),
      '#E4F4FF',
    );
  // The icicles get the width of the bastion's top, `w` less 0.12 of the height, and are painted
  // before the storey that stands on the same ledge.
  const tower = (h: number) =>
    bastion(44, h, masonry) + at(0, -h, icicles(44 - h * 0.12) + storey(24, 26, 34, masonry));
  const portcullis = () => {
    const arch = 'M-32 0V-44A32 30 0 0 1 32 -44V0Z';
    // One index draws an upright and a crossbar. Both overshoot the arch, whose top is at -74, and
    // are clipped to it.
    const bars = repeat(6, (i) => `M${i * 11 - 27.5} 0V-76M-32 ${-10 - i * 12}H32`);
    return (
      path(arch, lin(['#141C34', '#E8923A'])) + clip(arch, line(bars, '#2A3450', 3.4)) + line(arch, masonry.stone[2], 5)
    );
  };
  const drift = (w: number) => path(`M${-w} 5Q${-w * 0.7} -16 ${-w * 0.3} -3T${w * 0.4} -5T${w} 5Z`, SNOW);
  // The ledge under the merlons ends 4 below the top of the wall, and the icicles start there.
  const wall = (w: number, h: number) => rampart(w, h, masonry, 11) + at(0, 4 - h, icicles(w));
  return {
    line: () =>
      wall(320, 52) +
      at(0, 2, portcullis(), 0.62) +
      [52, 196, 312].map((x) => mirrored(x, 3, tower(66) + drift(56), 0.58)).join('') +
      guardOfHonour(),
    // The towers come last and stand at 90, so they cover the wall's ends at 100 yet leave the
    // gate's 32 to either side open.
    keep: () =>
      at(-12, -104, flag(masonry.banner), 0.7) +
      wall(100, 112) +
      portcullis() +
      mirrored(90, 2, tower(142) + at(0, -112, hanging(masonry.banner)) + drift(56), 1.02),
    // Plain stonework replaces `wall` here, so the stumps carry no merlons or icicles.
    ruin: () =>
      ruin(
        stonework(rect(-134, -92, 268, 92), 134, masonry),
        fallenRoof(masonry.roof, true) + fallenFlag(masonry.banner),
        blocks(masonry),
      ),
    outwork: () =>
      at(8, -4, fir(['#3F6E84', '#C4DCEA']), 1.2) +
      at(-2, 0, barricade(['#B9C2D2', '#6E7A90', '#3E4A62']), 0.86) +
      drift(42),
  };
}

/** The commander's tent behind its gate of poles. */
export function headquarters({ banner }: Masonry): Fortress {
  // Only the banner comes from the place; timber and cloth have fixed tones, in the same light,
  // body, dark order.
  const timber: Tones = ['#A87A5C', '#6E4A42', '#3A2630'];
  const scarlet: Tones = ['#E0604A', '#9A3036', '#4A1A38'];
  const canvas: Tones = ['#F6DCA6', '#C4946E', '#6A4258'];
  const lantern = () =>
    glow(0, 14, 30, 30, '#FFB04A') + oval(0, 14, 8, 10, lin(['#FFE08A', '#F0582E'])) + line('M0 0V4M0 24v7', TRIM, 2);
  // The lanterns hang from the lower beam: their hooks at -92 lie within its stroke, centred on
  // -94.
  const poleGate = () =>
    mirrored(54, 0, stake(132, timber)) +
    line('M-72 -112Q0 -104 72 -112M-62 -94H62', timber[1], 7) +
    line('M-72 -114Q0 -106 72 -114', TRIM, 1.6) +
    mirrored(36, -92, lantern());
  const marquee = () => {
    // Nine of these, 24 wide and 24 apart, form an unbroken fringe from -108 to 108 with scarlet
    // at both ends. They start at -132 so that the roof, painted later, covers their upper edge.
    const scallop = (index: number) => path('M-12 0V8A12 10 0 0 0 12 8V0Z', index % 2 ? TRIM : scarlet[1]);
    return [
      path('M-112 -2L-102 -128H102L112 -2Z', lin(canvas)),
      line('M-74 -2L-68 -128M74 -2L68 -128', canvas[2], 2, 0.5),
      path('M-40 -2Q-14 -40 -4 -104H4Q14 -40 40 -2Z', lin(['#FFB85A', '#FFF2B8'])),
      repeat(9, (index) => at((index - 4) * 24, -132, scallop(index))),
      path('M-116 -130Q-40 -156 0 -214Q40 -156 116 -130Z', lin(scarlet)),
      line('M-116 -130H116M-58 -130Q-18 -164 0 -214Q18 -164 58 -130M0 -130V-236', TRIM, 2.4),
      path('M1 -238L34 -229L1 -220Z', TRIM),
    ].join('');
  };
  const fence = () => palisade(147, 74, timber);
  return {
    // The palisades run from 41 to 321 on each side, which closes the horizon and leaves an
    // opening whose edges the gate's poles cover at about 43.
    line: () =>
      mirrored(130, -14, tent(scarlet), 0.68) +
      mirrored(240, -14, tent(canvas), 0.62) +
      at(0, -2, tent(canvas), 0.8) +
      mirrored(181, 0, palisade(140, 40, timber)) +
      at(0, 4, poleGate(), [0.8, 0.6]) +
      mirrored(160, 16, barricade(timber), 0.7) +
      guardOfHonour(),
    // The negative x scale turns the left flag outwards. Halved in width, the cloths end 149 from
    // the middle, just inside the 150 allowed on each side.
    keep: () =>
      at(-112, -70, flag(banner), [-0.5, 0.9]) +
      at(112, -70, flag(banner), [0.5, 0.9]) +
      marquee() +
      mirrored(105, 2, palisade(42, 62, timber)) +
      at(0, 4, poleGate()),
    // Stretched, flattened and tilted, the ordinary tent passes for a collapsed one.
    ruin: () => ruin(fence(), at(-22, -6, tent(canvas), [1.3, 0.7], -10) + fallenFlag(banner), logs(timber)),
    // The barricade follows the torch and covers its feet.
    outwork: () => at(0, -8, torch(), 0.95) + at(0, 0, barricade(timber), 0.9),
  };
}
