/*
 * Draws crowns, feathers and flowers as `front` and optional `back` layers in the same head space
 * as the cloth caps. Most entries pick single colours from the palette, but those that call
 * `beads` or `pheasantTail` keep the whole palette to pass it on. `quill` instead takes its two
 * colours directly, so each crown can decide which ones feather and tip get. Feathers and ribbons
 * bend or turn with the wind, while metal parts stay fixed. Lists run from the lowest part to the
 * topmost, with gems near the end.
 */
import { band, between, blown, entry, oval, type Point, polygon } from '../../base/geometry';
import { IVORY, lighter } from '../pen/colours';
import { blossom, gem, strands, stud } from '../pen/ornaments';
import { type Drawing, flat, line, piece, placed } from '../pen/pieces';
import { browBand } from './caps';
import type { HeadPalette, HeadPart } from './layers';

/**
 * Hangs a string of `count` beads downwards from `top`. Each bead takes 5 units of cord, and with
 * a radius of 2.1 neighbours keep a gap of 0.8. With `top` -77 and `count` 6 the cord ends at -47
 * and the bead centres run from -74 to -49, so the last bead just covers the cord's end. Changing
 * the step of 5 means changing it in both the cord and the bead position. A count of 0 gives no
 * beads and a cord of no length.
 */
function beads(x: number, top: number, count: number, { metal, jewel }: HeadPalette): Drawing {
  // Even indexes are pale and odd ones take the jewel colour, so a string starts pale at the top
  // and six beads make three of each.
  const bead = (index: number) =>
    piece(oval(x, top + 3 + index * 5, 2.1), index % 2 ? jewel : '#fff6dc', {
      shade: 0,
      light: 0,
      stroke: 0.9,
      outline: index === 0,
    });
  // The cord comes first so that the beads lie over it. Callers map over several x values, which
  // nests these lists further; a Drawing may be nested like that.
  return [line(`M${x},${top}v${count * 5}`, 1.4, metal), Array.from({ length: count }, (_, index) => bead(index))];
}

/**
 * The width list has five entries, so the spine must have five points, as both calls in `pheasant`
 * do. The widths swell towards the middle and end almost in a point.
 */
export function pheasantTail(spine: Point[], { feather, metal }: HeadPalette): Drawing {
  // Dropping the first point makes `index` name the start of a segment while `end` is its far
  // point. Five points give four segments and, with three shares each, twelve bars. The shares lie
  // 0.35 apart, and 0.15 is left at both ends, so the step across a joint is 0.3 and the bars look
  // evenly spaced. The ovals stay upright; they don't turn with the spine.
  const bars = spine
    .slice(1)
    .flatMap((end, index) =>
      [0.15, 0.5, 0.85].map((share) => oval(...between(entry(spine, index), end, share), 1.9, 6.4)),
    );
  // Joining the ovals into one path lets a single flat shape colour all the bars.
  return piece(band(spine, [2, 4, 4.6, 3.8, 0.5]), feather, { shade: [2, 2], inside: flat(bars.join(''), metal) });
}

/**
 * The feather is drawn upright from 0,0 and only then turned and moved to its root, so its own
 * numbers ignore the angle. With length 60 the blade is widest at y -36, the shaft line stops at
 * -48, and the tip colour is an oval around -60 that reaches down to -42. The oval is wider than
 * the blade and is passed as `inside` for that reason. In `warBonnet` the wind is added to the
 * angle, so the whole fan swings together.
 */
const quill = (root: Point, angle: number, length: number, colour: string, tip: string) =>
  placed(
    root,
    angle,
    piece(band(`0,0 0,${-length * 0.6} 0,${-length}`, [2.4, 7, 1]), colour, {
      shade: [3, 0],
      inside: [flat(oval(0, -length, 10, length * 0.3), tip), strands(colour, `M0,0V${-length * 0.8}`)],
    }),
  );

/** Headgear of gold, feathers and flowers. */
export const CROWNS = {
  /** A small crown round the hair knot. */
  guan: ({ hair, metal, jewel }) => ({
    front: [
      piece(oval(5, -74, 8.4, 7.4), hair, { shade: [3, 3] }),
      piece('M-7,-66L-9,-76L-3,-73L1,-82L6,-74L13,-80L14,-72L19,-74L16,-64C9,-61 0,-62 -7,-66Z', metal, {
        shade: [3, 2],
      }),
      piece(band('-14,-70 26,-67', [1.5, 1.5]), metal, { shade: 0, stroke: 1.3 }),
      gem(3, -69.6, 3, jewel),
    ],
  }),
  /** The emperor's board with strings of beads. */
  mian: (palette) => {
    // The bead strings start at y -77, right at the lower edge of the board's metal rim (-77.4),
    // so board and strings have to be moved together. The outer strings have six beads and end at
    // -47; those at x -24 and 35 have four and end at -57. No string hangs between these two,
    // which keeps the middle of the face clear.
    const { cloth, metal, jewel } = palette;
    return {
      front: [
        piece('M-17,-58C-17,-68 -14,-76 -12,-80L20,-80C24,-74 27,-66 28,-54C14,-62 -4,-63 -17,-58Z', cloth, {
          shade: [6, 2],
          inside: line('M-18,-70C-4,-74 12,-74 28,-68', 2.6, metal),
        }),
        piece('M-21,-56C-10,-65 16,-66 31,-53L29,-46C14,-57 -8,-57 -19,-49Z', metal, { shade: [2, 2] }),
        gem(-5, -61, 4.2, jewel),
        piece(band('-24,-67 36,-63', [1.6, 1.6]), metal, { shade: 0, stroke: 1.2 }),
        piece(polygon('-43,-82 -35,-91 39,-91 47,-82'), cloth, {
          shade: 0,
          light: [0, 2],
          inside: line('M-30,-86.6H34', 1.8, metal),
        }),
        piece('M-44,-83H48V-77.4H-44Z', metal, { shade: [2, 0] }),
        [-40, -32, 43].map((x) => beads(x, -77, 6, palette)),
        [-24, 35].map((x) => beads(x, -77, 4, palette)),
      ],
    };
  },
  /** A warlord's tall lacquer crown with a pin. */
  king: ({ cloth, metal, jewel, wind }) => ({
    back: [
      piece(band(blown('24,-66 40,-60 44,-42 54,-28', 9 * wind), [2.6, 4, 4, 3], 'cut'), jewel, { shade: [2, 2] }),
    ],
    front: [
      piece(band('-27,-78 40,-74', [2, 2]), metal, { shade: 0, stroke: 1.4 }),
      piece(oval(-29, -78, 4), metal, { shade: [1, 1] }),
      piece(oval(42, -74, 4), metal, { shade: [1, 1] }),
      piece(
        'M-13,-62C-20,-74 -21,-86 -17,-96C-2,-91 16,-92 31,-100C34,-86 30,-72 22,-60C12,-55 -4,-56 -13,-62Z',
        cloth,
        {
          shade: [6, 3],
          inside: [
            line('M-18,-92C-2,-87 16,-88 32,-96', 3.6, metal),
            line('M18,-100C20,-84 16,-70 10,-56', 2.4, metal),
          ],
        },
      ),
      piece('M-20,-60C-10,-66 18,-66 28,-57L26,-51C14,-58 -8,-59 -18,-53Z', metal, { shade: [2, 2] }),
      piece('M-14,-60L-15,-72L-9,-70L-5,-84L1,-71L7,-73L5,-60Z', metal, { shade: [3, 2] }),
      gem(-5, -67, 4, jewel),
    ],
  }),
  /** A gold crown with two long pheasant tails. */
  pheasant: (palette) => {
    // One tail sweeps right in `back`, the other left in `front`. The left one must stay first in
    // its list so that the hair knot and the crown, drawn later, cover its root. Slightly
    // different wind factors, 8 and 9, keep the two from moving as exact mirror images.
    const { hair, trim, metal, jewel, wind } = palette;
    return {
      back: pheasantTail(blown('12,-74 20,-100 42,-114 68,-104 86,-76', 8 * wind), palette),
      front: [
        pheasantTail(blown('-6,-76 -15,-100 -36,-114 -58,-106 -76,-82', 9 * wind), palette),
        piece(oval(4, -74, 8.4, 7.4), hair),
        piece(
          'M-31,-37C-30,-45 -19,-50 -8,-50.4C8,-50.6 22,-47 32,-38L30,-31C20,-40 6,-43.8 -8,-43.8C-18,-43.8 -26,-41.6 -31,-37Z',
          trim,
          { shade: [2, 2] },
        ),
        piece('M-25,-42L-24,-51L-18,-49L-14,-57L-9,-49L-3,-51L-2,-42C-8,-38 -20,-38 -25,-42Z', metal, {
          shade: [2, 2],
        }),
        gem(-13.6, -45.6, 3, jewel),
        piece(
          'M-12,-62L-20,-72L-13,-74L-14,-84L-6,-80L1,-93L8,-80L17,-84L15,-73L22,-70L15,-61C6,-65 -3,-65 -12,-62Z',
          metal,
          { shade: [4, 3] },
        ),
        gem(1, -73, 4.2, jewel),
      ],
    };
  },
  /** A small crown with two long ribbons in the wind. */
  ribbon: ({ hair, metal, jewel, feather, wind }) => ({
    back: [
      piece(band(blown('10,-74 28,-94 52,-92 68,-68 90,-74', 10 * wind), [2.4, 4.6, 6, 5.4, 0.6]), feather, {
        shade: [2, 3],
      }),
      piece(band(blown('12,-72 34,-76 48,-56 58,-30 78,-28', 12 * wind), [2.4, 4.4, 5.6, 5, 0.6]), feather, {
        shade: [2, 3],
      }),
    ],
    front: [
      piece(oval(5, -73, 9, 8), hair, { shade: [3, 3] }),
      piece('M-10,-63L-16,-82L-6,-76L3,-96L11,-76L22,-82L18,-62C9,-58 0,-59 -10,-63Z', metal, { shade: [4, 3] }),
      gem(3, -72, 4.4, jewel),
      piece(
        'M-31,-39C-30,-46 -19,-50.6 -8,-50.8C8,-51 22,-47 32,-39L31,-33C20,-41 6,-44.8 -8,-44.8C-18,-44.8 -26,-42.6 -31,-38Z',
        feather,
        { shade: [2, 1.4], stroke: 1.4 },
      ),
    ],
  }),
  /** Flowers and a dangling pin. */
  flowers: ({ metal, jewel, feather }) => ({
    front: [
      piece(band('-16,-68 -30,-66 -37,-58', [2, 1.6, 1]), metal, { shade: 0 }),
      line('M-37,-57V-42', 1.6, metal),
      piece(oval(-37, -40, 2.4, 3.4), jewel, { shade: 0 }),
      blossom(16, -57, 5.2, feather, metal),
      blossom(28, -46, 3.4, lighter(feather, 0.5), metal),
      piece('M-14,-62L-12,-74L-6,-67L-1,-78L4,-67L10,-73L10,-62C2,-65 -8,-65 -14,-62Z', metal, { shade: [2, 2] }),
      gem(-1.6, -66.4, 2.6, jewel),
    ],
  }),
  /** One great peony and two long pins. */
  peony: ({ metal, jewel, feather }) => ({
    back: [
      piece(band('20,-66 58,-84', [1.6, 1.6]) + band('20,-60 62,-66', [1.6, 1.6]), metal, { shade: 0 }),
      stud(58, -84, 3.6, jewel),
      stud(62, -66, 3.6, jewel),
    ],
    front: [blossom(-18, -66, 7.4, feather, metal), blossom(-18, -66, 3.6, lighter(feather, 0.5), metal)],
  }),
  /** An empress's crown, spread like a bird's tail. */
  phoenix: (palette) => {
    // The quills share one root and are listed from the outermost pair inwards, so the upright one
    // at angle 0 lies over the rest. They get fixed angles and no wind. At length 46 the middle
    // one reaches from y -60 to -106.
    const { metal, jewel } = palette;
    return {
      back: [-64, 64, -32, 32, 0].map((angle) => quill([2, -60], angle, 46, metal, jewel)),
      front: [
        piece('M-20,-58L-22,-70L-10,-67L0,-80L10,-67L24,-70L22,-56C8,-63 -8,-63 -20,-58Z', metal),
        gem(0, -68, 4, jewel),
        [-39, 44].map((x) => beads(x, -76, 6, palette)),
      ],
    };
  },
  /** A circlet with a crescent moon. */
  moon: ({ metal, jewel }) => ({
    front: [
      piece(
        'M-20,-100C-32,-80 -18,-62 1,-62C20,-62 34,-80 22,-100C22,-84 12,-76 1,-76C-10,-76 -20,-84 -20,-100Z',
        metal,
      ),
      gem(1, -68, 4, jewel),
    ],
  }),
  /** A southern chieftain's fan of feathers. */
  warBonnet: ({ cloth, trim, metal, jewel, feather, wind }) => ({
    back: [-66, 70, -44, 47, -22, 24, 1].map((angle, index) =>
      quill([2, -50], angle + 4 * wind, 52 + index * 2, feather, trim),
    ),
    front: [
      browBand(cloth),
      [-26, 2, 14, 25].map((x) => flat(`M${x - 3},${-44 + Math.abs(x) / 5}l3,10l3,-10Z`, IVORY)),
      stud(-12, -48, 8, metal),
      gem(-12, -48, 3.8, jewel),
    ],
  }),
  /** A band with two quills stuck in it. */
  quills: ({ cloth, trim, metal, feather, wind }) => ({
    back: [quill([24, -44], 38 + 6 * wind, 54, feather, trim), quill([22, -46], 12 + 5 * wind, 62, feather, trim)],
    front: [browBand(cloth), stud(27, -38, 5.4, metal)],
  }),
  /** A lotus bud of jade on the hair knot. */
  lotus: ({ cloth, metal, jewel }) => ({
    front: [
      piece(band('-24,-70 34,-72', [1.6, 1.6]), metal, { shade: 0, stroke: 1.2 }),
      [-48, 48, -22, 22, 0].map((angle) =>
        placed(
          [4, -62],
          angle,
          piece('M0,0C-11,-8 -8,-22 0,-31C8,-22 11,-8 0,0Z', cloth, { shade: [3, 1], stroke: 1.4 }),
        ),
      ),
      gem(3, -67, 3.4, jewel),
    ],
  }),
  /** A crown of rising flames. */
  flames: ({ metal, jewel, feather, wind }) => ({
    back: piece(
      `M-22,-56C-36,-68 -30,-82 -26,-90C-22,-82 -18,-80 -14,-80C-16,-94 -6,-104 ${2 + 5 * wind},-114C6,-100 14,-94 16,-84C22,-86 28,-92 ${31 + 4 * wind},-98C42,-82 40,-66 28,-52Z`,
      feather,
      { inside: flat('M-12,-60C-18,-72 -4,-80 1,-96C10,-80 24,-74 18,-58Z', lighter(feather, 0.55)) },
    ),
    front: [
      piece('M-28,-48L-30,-64L-18,-58L-8,-74L2,-60L16,-68L20,-55L33,-56L31,-40C14,-52 -12,-54 -28,-48Z', metal),
      gem(-8, -59, 4, jewel),
    ],
  }),
} satisfies Record<string, HeadPart>;
