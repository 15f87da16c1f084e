/*
 * Draws the flat carriers that other icons put an emblem on: cards, tallies, slips, books, seals,
 * medals, sacks and gifts. A caller passes paints and an emblem as finished markup centred on 0,0,
 * and the carrier moves it to its own free area. Where a carrier is tilted, the emblem is joined
 * to it first and the whole is turned, so the caller need not allow for the angle. The parts are
 * joined from back to front, with the emblem at or near the end.
 */
import { inked, type Paint } from '../base/materials';
import { circle, hollowRect, rect, roundRect } from '../base/outlines';
import { at, line, path, repeat } from '../base/svg';
import { bead, bothSides, cord, detail, engraving, GOLD_LINE, glyph } from './marks';

// Things that are written on: cards, tallies, talismans, books and seals. An `emblem` is drawn around 0,0.

const CINNABAR = '#B3241A';

export function card(face: Paint, emblem: string): string {
  // The face is inset by 4.5 on all sides, which leaves a gold frame of that width.
  const front =
    inked(roundRect(-21, -28, 42, 56, 3), 'gold') + detail(hollowRect(-16.5, -23.5, 33, 47, 5), face) + emblem;
  return at(0, 0, front, 0.98, 7);
}

/** A tally of command (令牌). */
export function tally(face: Paint, emblem: string, metal: Paint = 'gold'): string {
  return [
    inked(
      'M0 -30C4 -25 8 -24 12 -27C14 -21 23 -22 23 -13L19 19C17 25 6 25 0 30C-6 25 -17 25 -19 19L-23 -13C-23 -22 -14 -21 -12 -27C-8 -24 -4 -25 0 -30Z',
      metal,
    ),
    detail('M-16 -12C-9 -17 9 -17 16 -12L13 16C8 19 4 20 0 23C-4 20 -8 19 -13 16Z', face),
    bead(0, -21, 2.6, 'red'),
    at(0, 2, emblem),
  ].join('');
}

/** A pointed slip of office (令箭) on a cord. */
export function warrant(face: Paint, emblem: string): string {
  // The red tail starts at 20 and the blade ends at 22, so the blade, drawn later, hides the
  // joint.
  const slip =
    inked('M-4 20H4L8 33H-8Z', 'red', 2.6) +
    inked('M0 -33L18 -20L14 22H-14L-18 -20Z', 'bronze') +
    detail('M0 -27L13.5 -18L10.5 18H-10.5L-13.5 -18Z', face) +
    at(0, -2, emblem);
  return at(0, 0, slip, 0.96, 16);
}

export function talisman(paper: Paint, emblem: string, border = CINNABAR): string {
  // The emblem may be an empty string, which gives a blank slip with only its border.
  const slip =
    inked('M-17 -28H17V23L0 29L-17 23Z', paper) + line('M-13 -24H13V20L0 24.5L-13 20Z', border, 1.5) + emblem;
  return at(0, 0, slip, 1, 8);
}

export const spell = (color = CINNABAR) =>
  line('M-6 -19l3 3l3 -4l3 4l3 -3M-7 -10H7V-4H-7V2H7M0 -14V18M-6 8Q0 14 6 8M-5 14l-2 4M5 14l2 4', color, 2.2);

export function ticket(paper: Paint, emblem: string): string {
  // The two arcs of radius 6 bend inwards and cut the notches in the short ends.
  const outline = 'M-28 -17H28V-6A6 6 0 0 0 28 6V17H-28V6A6 6 0 0 0 -28 -6Z';
  // The same outline is used twice: a gold ticket turned by 10 degrees lies behind, and the one
  // with the emblem, turned by -12, in front.
  return (
    at(0, -3, inked(outline, 'gold'), 0.94, 10) +
    at(0, 3, inked(outline, paper) + line(hollowRect(-19, -13, 38, 26, 4), GOLD_LINE, 1.4) + emblem, 1, -12)
  );
}

/** A book sewn with thread, its title on a slip. */
export function book(cover: Paint, title: string): string {
  // Spreading the string splits it by whole characters, not by UTF-16 units. They stand 17 apart,
  // at -10 and 7; a third would be centred at 24, below the slip, which ends at 19.
  const slip = [...title].map((character, index) => at(5, 0, glyph(character, index * 17 - 10, 17, '#3A1612', 'none')));
  // The pages come before the cover and reach further right and down, so their edge shows on those
  // two sides.
  const closed =
    inked('M-19 -24H24V28H-19Z', 'silk') +
    engraving('M-16 25.5H21.5V-22', 0.8) +
    inked(rect(-23, -28, 42, 51), cover) +
    line('M-15 -28V23M-23 -20h8M-23 -8h8M-23 4h8M-23 16h8', '#FFF3D6', 1.4) +
    detail(rect(-6, -22, 22, 41), 'silk') +
    slip.join('');
  return at(0, 0, closed, 0.97, -6);
}

/** A leaf torn from a book, with a coloured seal. */
export function tornPage(character: string, seal: Paint): string {
  // The white triangle fills the corner cut from the leaf, between 13,-27 and 22,-18, as its
  // folded edge.
  const leaf =
    inked('M-21 -27H13L22 -18V20L15 24L10 20L3 28L-4 22L-12 27L-21 21Z', 'silk') +
    detail('M13 -27V-18H22Z', 'white') +
    engraving('M15 -11V14M9 -19V-12M-15 -20V15M-8 -20V-14M0 -20V-14', 2) +
    detail(roundRect(-14, -10, 26, 26, 4), seal) +
    at(-1, 0, glyph(character, 3, 21));
  return at(0, 0, leaf, 1, -8);
}

/** Slips of bamboo, half unrolled. */
export function bambooScroll(emblem: string): string {
  // Slips 7 wide stand 7.4 apart, with the odd ones 2 lower. The last ends at 17, under the roll
  // that starts at 14, so no gap shows there.
  const slips = repeat(6, (i) => detail(roundRect(-27 + i * 7.4, -21 + (i % 2) * 2, 7, 42, 2), 'leather'));
  return at(
    0,
    0,
    slips +
      line('M-27 -14H16M-27 16H16', CINNABAR, 1.8) +
      inked(roundRect(14, -25, 14, 52, 5), 'wood') +
      line('M14 -14H28M14 16H28', CINNABAR, 2.4) +
      at(-6, 1, emblem),
    0.98,
    -8,
  );
}

/** A square seal below its knob. */
export function seal(stone: Paint, knob: string, character: string, face: Paint = 'red'): string {
  // The knob comes first, so the sloping shoulder of the stone covers its base.
  return [
    at(0, -16, knob),
    inked('M-17 -9H17L23 -1H-23Z', stone),
    inked(roundRect(-23, -2, 46, 30, 2), stone),
    detail(rect(-15, 1.5, 30, 23), face),
    glyph(character, 13, 20),
  ].join('');
}

export function medal(metal: Paint, face: Paint, emblem: string, ribbon?: Paint): string {
  // Draws the plain medal by calling itself without a ribbon, so it goes only one level deep. The
  // disc shrinks from a radius of 27 to 22.68 and moves up by 6, which lets the ribbon tails show
  // below it.
  if (ribbon)
    return bothSides(inked('M-2 8L-18 4L-24 26L-15 23L-9 30Z', ribbon)) + at(0, -6, medal(metal, face, emblem), 0.84);
  // Sixteen dots, 22.5 degrees apart, close the ring. At 23.4 from the centre they lie between the
  // face, which ends at 19, and the rim at 27.
  const beading = repeat(16, (i) => at(0, 0, path(circle(0, -23.4, 1.3), '#200D0E70'), 1, i * 22.5));
  return inked(circle(0, 0, 27), metal) + beading + detail(circle(0, 0, 19), face) + emblem;
}

export function sack(cloth: Paint, emblem: string): string {
  return [
    inked('M-9 -12C-18 -22 -13 -30 -6 -24C-2 -30 2 -30 6 -24C13 -30 18 -22 9 -12Z', cloth),
    inked('M-9 -11C-23 -3 -30 14 -22 25C-13 30 13 30 22 25C30 14 23 -3 9 -11Z', cloth),
    cord('M8 -11C18 -16 22 -8 26 -3M8 -11C16 -8 18 -4 19 1', '#FFD060', 1.8),
    detail(roundRect(-12, -15, 24, 6.5, 3), 'gold'),
    at(0, 11, emblem),
  ].join('');
}

/** A box tied with a ribbon, its label in front. */
export function gift(box: Paint, emblem: string, ribbon: Paint = 'gold'): string {
  // The bow goes behind the lid, while the band comes after box and lid and runs over both, from
  // -17 to 28.
  return [
    bothSides(inked('M0 -15C-6 -32 -24 -30 -19 -19C-16 -14 -6 -14 0 -15Z', ribbon, 2.8)),
    inked(rect(-23, -6, 46, 34), box),
    inked(roundRect(-27, -16, 54, 11, 2), box),
    detail(rect(-4.5, -17, 9, 45), ribbon),
    at(0, 11, emblem),
  ].join('');
}

/** A character on a gold coin, to label a sack or a box. */
export const label = (character: string) =>
  detail(circle(0, 0, 12.5), 'gold') + glyph(character, 0, 18, '#7A140C', 'none');
