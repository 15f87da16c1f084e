/*
 * Holds the beards a head can wear, each a function from the head's palette to a drawing in head
 * coordinates. Thin hair is made of whisks, tapering bands along a spine, and heavy beards are
 * closed outlines with strands inside. Hanging hair passes its spine through blown and sways with
 * the wind, while the solid outlines keep still. Later pieces cover earlier ones.
 */
import { mix } from '../../base/colours';
import { band, blown, oval, type Point } from '../../base/geometry';
import { strands } from '../pen/ornaments';
import { type Drawing, flat, piece } from '../pen/pieces';
import type { HeadPalette } from './layers';

/**
 * Needs one half-width for each point of the spine. The last is close to 0 in every beard here,
 * which draws the hair out to a tip.
 */
const whisk = (colour: string, spine: string | Point[], halfWidths: number[]) =>
  piece(band(spine, halfWidths), colour, { shade: [1, 1], light: 0, stroke: 1.1 });

/**
 * Checked with satisfies and not annotated, so the exact names remain known to the type checker
 * while each entry must still take a palette and return a drawing.
 */
export const BEARDS = {
  none: () => [],
  thin: ({ beard }) => [
    whisk(beard, '-10,-12.4 -16,-11.4 -20,-5', [1, 1.5, 0.3]),
    whisk(beard, '-8,-12.4 -1,-11.4 3,-5', [1, 1.6, 0.3]),
    whisk(beard, '-8.6,-2 -9,5 -7,13', [2.6, 3, 0.4]),
  ],
  prince: ({ beard }) => [
    whisk(beard, '-10,-12.6 -17,-12 -24,-14', [1.4, 2, 0.3]),
    whisk(beard, '-8,-12.6 0,-12 7,-14.5', [1.4, 2.1, 0.3]),
    piece('M-19,-5C-16,-3 -13,-4 -9,-4C-4,-4 0,-3 5,-6C5,3 0,11 -7,20C-13,12 -19,4 -19,-5Z', beard, {
      shade: [2.4, 1],
      light: 0,
      stroke: 1.4,
      inside: strands(beard, 'M-10,0C-10,6 -9,10 -7,15', 'M-3,-1C-3,4 -4,7 -6,10'),
    }),
  ],
  // The oval, in a mix of beard and skin colour, must follow the outline or the beard would cover
  // it.
  short: ({ beard, skin }) => [
    piece(
      'M-28,-19C-24,-13 -20,-12 -16,-13.5C-12,-15 -7,-15 -3,-13.5C4,-11 12,-13 19,-24L24,-20C24,-10 17,0 10,4L7,3L4,8L0,6L-5,11L-9,7L-14,9L-16,4L-22,4L-22,-1L-27,-4Z',
      beard,
      { shade: [4, 3], light: 0, stroke: 1.5 },
    ),
    flat(oval(-8.4, -6.6, 8, 4), mix(beard, skin, 0.78)),
  ],
  lion: ({ beard, skin }) => [
    piece(
      'M-30,-23C-25,-14 -20,-12 -16,-14C-12,-16.6 -6,-16.6 -2,-14C4,-11 14,-13 20,-27L29,-23L38,-14L30,-12L36,-2L26,-2L28,10L17,7L15,18L6,11L0,22L-7,13L-15,20L-18,10L-29,13L-28,3L-38,1L-32,-7L-39,-14L-31,-15Z',
      beard,
      {
        shade: [4, 4],
        light: 0,
        inside: strands(beard, 'M-20,-4L-24,6', 'M-10,2L-12,12', 'M4,2L5,10', 'M16,-3L20,3', 'M-25,-10L-32,-8'),
      },
    ),
    flat(oval(-8.4, -6.8, 9.4, 5), mix(beard, skin, 0.86)),
  ],
  // The amount of sway differs by strand: in a wind of 0.5 the main beard gets 4, the sides 1.5
  // and 2.5, and the moustache 1. The moustache is drawn last to lie over the roots of the beard.
  long: ({ beard, wind }) => [
    whisk(beard, blown('-25,-15 -24,4 -20,24', 3 * wind), [2.4, 3.4, 0.4]),
    whisk(beard, blown('18,-15 17,4 10,26', 5 * wind), [3.4, 4, 0.4]),
    piece(band(blown('-8,-2 -9,16 -7,32 -3,52', 8 * wind), [8, 10, 7.4, 0.5]), beard, {
      shade: [4, 0],
      light: [1.2, 0],
      lightOpacity: 0.2,
      stroke: 1.5,
      inside: strands(beard, 'M-12,4C-14,16 -12,30 -4,42', 'M-5,4C-4,16 -5,28 -2,42'),
    }),
    whisk(beard, blown('-10,-13 -18,-8 -19,8 -17,20', 2 * wind), [1.3, 2.3, 2, 0.3]),
    whisk(beard, blown('-8,-13 1,-9 4,8 1,22', 2 * wind), [1.3, 2.4, 2.1, 0.3]),
  ],
  // The halves start at x -10 and -8, since the middle of the face lies left of 0. The right half
  // is slightly thicker than the left.
  moustache: ({ beard }) => [
    whisk(beard, '-10,-13 -18,-11 -26,-12 -30,-18', [1.6, 3, 2.4, 0.3]),
    whisk(beard, '-8,-13 1,-11 10,-12 15,-18', [1.6, 3.2, 2.6, 0.3]),
  ],
  /** Two thin strands that hang past the chin: schemers. */
  catfish: ({ beard, wind }) => [
    whisk(beard, blown('-11,-13 -19,-12 -24,-2 -23,12', 3 * wind), [0.9, 1.5, 1.3, 0.3]),
    whisk(beard, blown('-7,-13 2,-12 7,-2 6,13', 3 * wind), [0.9, 1.6, 1.4, 0.3]),
  ],
  // Centred on x -8.4 like the ovals of the fuller beards, so it sits under the same middle line.
  goatee: ({ beard, wind }) => whisk(beard, blown('-8.4,-1 -9,6 -7,15', 3 * wind), [3.6, 4.4, 0.4]),
  /** Broad and round, down to the chest: old men. */
  full: ({ beard, skin }) => [
    piece(
      'M-28,-19C-23,-12 -19,-12 -15,-14C-11,-16 -6,-16 -2,-14C5,-11 13,-13 19,-24L24,-20C26,0 14,20 -6,30C-22,20 -32,2 -28,-19Z',
      beard,
      {
        shade: [4, 3],
        light: 0,
        stroke: 1.5,
        inside: strands(beard, 'M-19,-2C-18,8 -15,14 -12,19', 'M-8,3C-8,12 -7,18 -6,24', 'M6,-1C6,8 3,14 0,19'),
      },
    ),
    flat(oval(-8.4, -6.8, 7.4, 3.8), mix(beard, skin, 0.8)),
  ],
} satisfies Record<string, (palette: HeadPalette) => Drawing>;
