/*
 * Holds the shoulder guards as a table of functions, each of which turns the palette into pieces
 * listed from back to front. All are drawn for one side in the same shoulder space, so they can be
 * exchanged by name without moving anything else. Some take their colours from the armour, while
 * others use the metal alone or fixed colours.
 */
import { oval } from '../../base/geometry';
import { IVORY } from '../pen/colours';
import { strands } from '../pen/ornaments';
import { type Drawing, flat, line, piece } from '../pen/pieces';
import type { OutfitPalette } from './outfit';

/** Shoulder space: the joint is (0, 0), outwards is to the right. */
export const PAULDRONS = {
  // An empty list is a valid drawing, so a caller needs no special case for bare shoulders.
  none: () => [],
  round: ({ main, metal }) => [
    piece('M-9,4C-9,-9 2,-14 11,-9C18,-5 20,5 18,12C10,16 -4,14 -9,4Z', main, {
      shade: [3, 4],
      inside: line('M-8,5C0,12 10,13 19,9', 3.4, metal),
    }),
  ],
  // The lower plate is painted first, and the upper one overlaps its top edge.
  layers: ({ main, metal }) => [
    piece('M-8,10C-6,18 8,22 18,18C20,13 20,8 18,3Z', main, {
      shade: [3, 3],
      inside: line('M-8,12C-2,20 10,20 20,15', 3, metal),
    }),
    piece('M-10,3C-11,-10 1,-16 11,-11C19,-7 21,3 19,9C10,14 -5,12 -10,3Z', main, {
      shade: [3, 4],
      inside: line('M-9,4C0,11 10,12 20,7', 3.2, metal),
    }),
    piece(oval(5, -2, 3.6), metal, { shade: [1, 1], stroke: 1.2 }),
  ],
  // The head in metal lies over a lower plate. Teeth, eyes, brows and nose must follow it in the
  // list, or the head would hide them.
  beast: ({ main, metal }) => [
    piece('M-8,10C-6,21 8,25 20,20C22,14 21,8 18,3Z', main, {
      shade: [3, 3],
      inside: line('M-8,14C-2,23 10,23 22,17', 3, metal),
    }),
    piece(
      'M-13,4C-17,-2 -15,-7 -11,-9C-12,-15 -5,-18 -1,-15C2,-21 10,-20 12,-15C17,-17 22,-12 20,-7C24,-3 22,4 19,7C14,13 -6,13 -13,4Z',
      metal,
      {
        shade: [4, 4],
        inside: strands(
          metal,
          'M-11,-9C-7,-9 -5,-7 -4,-4',
          'M-1,-15C1,-12 2,-10 2,-7',
          'M12,-15C10,-12 9,-10 9,-7',
          'M20,-7C16,-8 14,-6 13,-3',
        ),
      },
    ),
    piece('M-8,5L-5,13L-1,7L3,14L7,7L11,12L14,4C7,8 -1,8 -8,5Z', IVORY, { shade: 0, light: 0, stroke: 1.2 }),
    flat('M-7.4,-1.6L.4,1.2C-1,3.4 -5.4,3.2 -7.4,-1.6ZM14.6,-2.4L7,1C8.6,3 12.8,2.6 14.6,-2.4Z', '#d8263c'),
    line('M-8.6,-3L.8,.6M15.6,-4L6.6,.4', 2.2),
    line('M2,4.4C3,5.4 4.6,5.4 5.6,4.2', 1.8, '#7a3a1e'),
  ],
  // Reaches out to x 33, much further than the round plate, which ends near 20.
  wing: ({ metal }) => [
    piece(
      'M-10,5C-11,-8 0,-14 9,-11C18,-16 26,-18 33,-16C31,-10 28,-7 25,-5C28,-4 29,-3 31,-1C28,3 25,4 22,4C23,6 24,8 24,10C12,15 -4,13 -10,5Z',
      metal,
      { shade: [3, 4], inside: strands(metal, 'M10,-4C17,-8 22,-9 27,-10', 'M10,2C16,-1 20,-1 24,-1') },
    ),
  ],
  // Takes no palette: the fur keeps its own brown with any outfit.
  fur: () =>
    piece(
      'M-12,4L-14,-4L-8,-7L-8,-14L0,-12L6,-17L10,-11L18,-12L17,-4L23,1L17,5L18,13L9,11L4,16L-1,10L-8,12Z',
      '#a8794a',
      { shade: [4, 4] },
    ),
  // The spikes come first, so that the plate covers their roots and only the points stand out.
  spiked: ({ main, metal }) => [
    piece('M6,-10L22,-24L17,-6L32,-6L18,6Z', metal),
    piece('M-10,4C-11,-10 2,-15 12,-10C19,-6 21,5 19,13C10,17 -4,15 -10,4Z', main, {
      shade: [3, 4],
      inside: line('M-9,6C0,13 10,14 20,10', 3.6, metal),
    }),
  ],
} satisfies Record<string, (palette: OutfitPalette) => Drawing>;
