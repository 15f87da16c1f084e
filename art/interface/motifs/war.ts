/*
 * Draws buildings, weapons, banners and trophies as SVG strings around 0,0. The gate and the
 * pagoda share roof, which they lay over walls they have drawn first. Shields and swords are
 * motifs in their own right and are also combined into armedShield. Where a function takes words
 * or a paint, the caller decides the lettering or the cloth; the shapes stay the same.
 */
import { inked, type Paint } from '../../base/materials';
import { rect } from '../../base/outlines';
import { at, disc, lin, line, repeat } from '../../base/svg';
import { bead, bothSides, GOLD_LINE } from '../../icons/marks';
import { leaning, sword } from '../../icons/weapons';
import { character, DEEP_RED, THIN } from './parts';

const DOORWAY = '#4A120C';

/**
 * The eaves lie at y, the ridge h above them and half as wide. With y -2, reach 30 and h 11 the
 * ridge runs from -15 to 15 at y -13, while the lower edge sags to y 1 in the middle.
 */
function roof(y: number, reach: number, h: number): string {
  const ridge = reach * 0.5;
  const outline = `M${-reach} ${y}Q${-ridge - 3} ${y - 3} ${-ridge} ${y - h}H${ridge}Q${ridge + 3} ${y - 3} ${reach} ${y}Q0 ${y + 6} ${-reach} ${y}Z`;
  return inked(outline, lin(['#6CC0C4', '#1F6E80', '#0D3C50'])) + line(`M${-ridge} ${y - h}H${ridge}`, GOLD_LINE, 2.2);
}

export function cityGate(): string {
  return [
    inked('M-27 29L-23 8H23L27 29Z', 'silk') + inked('M-8 29V20A8 8 0 0 1 8 20V29Z', DOORWAY, THIN),
    inked(rect(-18, -3, 36, 11), 'red') + roof(-2, 30, 11),
    inked(rect(-11, -19, 22, 5), 'red') + roof(-18, 23, 10),
  ].join('');
}

export function pagoda(): string {
  const storey = (i: number) => {
    // Index 0 is the ground floor: y 15 and half width 14, then 0 and 11, then -15 and 8. They
    // must be drawn upwards, because a wall 12 high from y 0 covers the ridge at 9 below it.
    const [y, half] = [15 - i * 15, 14 - i * 3];
    return (
      inked(rect(-half, y, 2 * half, 12), 'red') + inked(rect(-3, y + 4, 6, 8), DOORWAY, 0) + roof(y, half + 13, 6)
    );
  };
  return inked('M-2 -20L0 -31 2 -20Z', 'gold', THIN) + repeat(3, storey) + inked(rect(-20, 26, 40, 4), 'silk', THIN);
}

export function tent(): string {
  return [
    inked(rect(-1, -30, 2, 16), 'wood', THIN) + inked('M1 -30L17 -25 1 -20Z', 'red', THIN),
    inked('M-23 2H23L26 27H-26Z', 'silk') + inked('M0 4Q-3 18 -11 27H11Q3 18 0 4Z', DOORWAY, THIN),
    inked('M0 -18Q-12 -4 -29 1V6H29V1Q12 -4 0 -18Z', 'red') + line('M-27 3H27', GOLD_LINE, 2),
  ].join('');
}

export function crossedSwords(): string {
  return bothSides(leaning(sword('steel', 'plain', 'gold')));
}

export function shield(words: string, field: Paint): string {
  // Used twice, in gold at full size and in the field's paint at 0.78 about 0,0, which leaves a
  // gold border of some 5 at the sides.
  const outline = 'M0 -28C7 -22 15 -21 23 -22 25 2 18 19 0 29 -18 19 -25 2 -23 -22 -15 -21 -7 -22 0 -28Z';
  return inked(outline, 'gold') + at(0, 0, inked(outline, field, THIN), 0.78) + character(words, -1, 23);
}

export function armedShield(words: string, field: Paint): string {
  return crossedSwords() + at(0, 1, shield(words, field), 0.74);
}

export function crossedFlags(): string {
  // The cloth flies to the left of the pole. For the blue flag the mirror is applied outside the
  // lean of -16, so its lean is reversed too and the poles cross.
  const flag = (cloth: Paint) =>
    inked(rect(-1.5, -29, 3, 60), 'wood', 2.8) +
    inked('M-1 -27H-25L-20 -16 -25 -4H-1Z', cloth, 2.8) +
    disc(-11, -15.5, 4.4, GOLD_LINE) +
    bead(0, -30, 3, 'gold');
  return at(0, 0, at(0, 1, flag('blue'), 1, -16), [-1, 1]) + at(0, 1, flag('red'), 1, -16);
}

export function warFlag(words: string, cloth: Paint): string {
  const field = 'M-20 -24C-6 -29 8 -19 28 -24L23 -7 28 11C8 16 -6 6 -20 11Z';
  return (
    inked(field, cloth) +
    at(2, 0, character(words, -6, 23)) +
    inked(rect(-24, -26, 4, 56), 'wood') +
    bead(-22, -27, 3.6, 'gold')
  );
}

export function warDrum(): string {
  // Ten studs at 36 degrees close the circle. Their distance of 20.5 falls between the skin's edge
  // at 16.5 and the drum's at 25, so the skin painted after them leaves them in view.
  const studs = repeat(10, (i) => at(0, -2, disc(0, -20.5, 1.6, GOLD_LINE), 1, i * 36));
  const legs = bothSides(inked('M-10 14L-22 29H-14L-3 16Z', 'wood'));
  return legs + bead(0, -2, 25, 'red') + studs + bead(0, -2, 16.5, 'silk') + character('武', -2, 22, DEEP_RED);
}

export function trophy(mark: string): string {
  // The handles are stroked before the cup, which covers their inner ends.
  const handle = 'M-15 -19C-33 -22 -28 1 -11 1';
  return [
    bothSides(line(handle, '#200D0E', 8) + line(handle, '#F3B93F', 4)),
    inked('M-4 6H4L7 21H-7Z', 'gold') + inked(rect(-16, 20, 32, 9), 'red'),
    inked('M-19 -26H19C20 -4 12 9 0 9S-20 -4 -19 -26Z', 'gold'),
    character(mark, -11, 20, DEEP_RED),
  ].join('');
}

export function stag(): string {
  // Trunk and branches form one path, so the dark stroke lies wholly beneath the pale one and no
  // dark line cuts through the joints.
  const antler = 'M-5 -8C-16 -12 -22 -18 -23 -28M-14 -13L-11 -26M-20 -19L-29 -17';
  return [
    bothSides(line(antler, '#200D0E', 7.5)) + bothSides(line(antler, '#FFE9B8', 3.8)),
    bothSides(inked('M-9 -2C-16 -9 -23 -7 -26 -3 -22 4 -15 5 -9 4Z', 'leather', 2.8)),
    inked(
      'M0 -10C10 -10 14 -2 12 7 10 15 7 20 6 26 3 30 -3 30 -6 26 -7 20 -10 15 -12 7 -14 -2 -10 -10 0 -10Z',
      'leather',
    ),
    bothSides(disc(-6, 6, 2.2, '#200D0E')) + inked('M-4 22H4L0 27Z', '#200D0E', THIN) + disc(0, -3, 1.8, '#FFF3D6'),
  ].join('');
}
