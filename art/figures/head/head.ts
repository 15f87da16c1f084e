/*
 * Turns a description of a face, its hair and a hat into two layers of drawing, one behind the
 * body and one over the face. drawHead gathers the colours and the wind into one palette and hands
 * it to the chosen hair, beard and hat, which are looked up by name in tables of functions. It
 * then lists the back parts together and threads the front parts between the features of the face,
 * so the order of that list decides what covers what.
 */
import { curve, oval } from '../../base/geometry';
import { CRIMSON, GOLD, skinShade } from '../pen/colours';
import { flat, line, piece } from '../pen/pieces';
import { BEARDS } from './beards';
import { CAPS } from './caps';
import { CROWNS } from './crowns';
import { type BROWS, brow, EARS, EYES, eye, JAWS, MARKS, MASKS, type MOUTHS, type Mood, mouth, NOSE } from './face';
import { HAIR } from './hair';
import { HELMETS } from './helmets';
import { HOODS } from './hoods';
import type { HeadLayers, HeadPalette } from './layers';

/**
 * Without a hat both layers stay undefined. The tables are merged into one, so a name used in two
 * of them would silently yield the later entry.
 */
const HATS = { none: (): HeadLayers => ({}), ...CAPS, ...CROWNS, ...HELMETS, ...HOODS };

export interface Face {
  skin?: string;
  jaw?: keyof typeof JAWS;
  eyes?: keyof typeof EYES;
  iris?: string;
  brows?: keyof typeof BROWS;
  mouth?: keyof typeof MOUTHS;
  ear?: keyof typeof EARS;
  marks?: keyof typeof MARKS;
  mask?: keyof typeof MASKS;
}

export interface Hair {
  colour: string;
  style?: keyof typeof HAIR;
  beard?: keyof typeof BEARDS;
}

export interface Hat extends Partial<Pick<HeadPalette, 'cloth' | 'trim' | 'metal' | 'jewel' | 'feather'>> {
  kind: keyof typeof HATS;
}

export interface Head {
  face: Face;
  hair: Hair;
  hat: Hat;
}

export const FAIR_SKIN = '#ffd3ae';

export function drawHead({ face, hair, hat }: Head, mood: Mood, wind: number): HeadLayers {
  const { skin = FAIR_SKIN, jaw = 'soft', eyes = 'hero', iris = '#6b3a1e', brows = 'sword' } = face;
  // The defaults stand before the spread, so a colour given by the hat wins. A colour left out
  // keeps its default, but one passed as undefined would replace it.
  const hatColours = { cloth: '#4a4458', trim: '#3a2150', metal: GOLD, jewel: CRIMSON, feather: CRIMSON, ...hat };
  // The beard shares the colour of the hair, since Hair carries only one.
  const palette: HeadPalette = { ...hatColours, skin, hair: hair.colour, beard: hair.colour, wind };
  const hairLayers: HeadLayers = HAIR[hair.style ?? 'knot'](palette);
  const hatLayers: HeadLayers = HATS[hat.kind](palette);
  const shadeColour = skinShade(skin);
  const rouge = jaw === 'girl' ? 0.5 : 0.34;
  // A falsy entry here drops the ear from the front list below.
  const ear = EARS[face.ear ?? 'plain'];
  const sides = [-1, 1] as const;
  return {
    back: [hairLayers.back, hatLayers.back],
    front: [
      piece(curve(`-22,-50 -27,-36 ${JAWS[jaw]} 27,-30 25,-48 2,-60`, 0.96), skin, {
        shade: [3.4, 3],
        light: 0,
        shadeColour,
        inside: [
          hair.style !== 'bald' &&
            flat('M-32,-50H30V-33C18,-42 6,-44 -8,-43.4C-20,-43 -28,-38 -32,-33Z', shadeColour, 0.75),
          flat(oval(-21.5, -13.4, 5.4, 3.4) + oval(8, -12.4, 6.4, 3.6), '#ff6f61', rouge),
          MARKS[face.marks ?? 'none'],
        ],
      }),
      BEARDS[hair.beard ?? 'none'](palette),
      NOSE,
      mouth(face.mouth ?? 'smile', mood),
      sides.map((side) => eye(side, EYES[eyes], iris, mood)),
      hairLayers.front,
      sides.map((side) => brow(side, brows, hair.colour, mood)),
      !!ear &&
        piece(ear, skin, {
          shade: [2, 1],
          light: 0,
          shadeColour,
          inside: line('M23.6,-24C26,-24 26,-19 24,-17', 1.2, '#a3503f'),
        }),
      MASKS[face.mask ?? 'none'],
      hatLayers.front,
    ],
  };
}
