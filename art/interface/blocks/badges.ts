/*
 * Builds SVG markup for small marks as plain strings, with no shared state. The marks compute an
 * outline from their size, or use a fixed one, and join painted layers in order, so a later piece
 * covers an earlier one. `ribbon`, `burst` and `tablet` send their words through `onEnamel`, which
 * takes the letters' outline colour from the same enamel as the ground.
 */
import { roughWidth } from '../../base/fonts';
import { caption, text, word } from '../../base/lettering';
import { raised } from '../../base/light';
import { inked } from '../../base/materials';
import { circle, hollowRect, roundRect, starOutline } from '../../base/outlines';
import { ENAMEL, type Enamel, INK } from '../../base/palette';
import { ACROSS, at, lin, line, path, repeat, veil } from '../../base/svg';
import { enamelFill } from './rounds';

// Small marks that carry a word or two, drawn around 0,0.

function cloth(enamel: Enamel): string {
  const { light, body, deep } = ENAMEL[enamel];
  return lin([
    [light, -0.3],
    [body, 0.4],
    [deep, 1],
  ]);
}

function onEnamel(words: string, size: number, enamel: Enamel, y = 0): string {
  return caption(0, y, words, size, {
    font: 'serif',
    fill: '#FFF9E8',
    outline: ENAMEL[enamel].outline,
    outlineWidth: size * 0.2,
  });
}

/** The print of a seal, a little askew. */
export function stamp(words: string, color: string, size = 26): string {
  // With size 26 the height is 46, and the border at 4.5 is 37 high with a radius of 2.5. `by`
  // must stay below 7, or the radius turns negative.
  const [w, h] = [roughWidth(words, size) + 22, size + 20];
  const border = (by: number) => roundRect(by - w / 2, by - h / 2, w - 2 * by, h - 2 * by, 7 - by);
  const print =
    line(border(0), color, 3.4) +
    line(border(4.5), color, 1.2) +
    text(0, 0, words, size, { font: 'serif', fill: color });
  return at(0, 0, veil(border(0), '#FFF6E0', 0.82) + print, 1, -10);
}

/** A strip with swallow tails. */
export function ribbon(w: number, h: number, enamel: Enamel, words = ''): string {
  // For w 200 and h 40 the notch is 11.2, so the middle of each end lies at 88.8 while the tails
  // reach 100.
  const [x, y, notch] = [w / 2, h / 2, h * 0.28];
  const outline = `M${-x} ${-y}H${x}L${x - notch} 0L${x} ${y}H${-x}L${notch - x} 0Z`;
  const hems = line(`M${6 - x} ${3 - y}H${x - 6}M${6 - x} ${y - 3}H${x - 6}`, '#FFD87A', 1.3);
  return inked(outline, cloth(enamel)) + hems + (words && onEnamel(words, h * 0.62, enamel));
}

/** A jagged sticker that shouts an offer, in one line or two. */
export function burst(r: number, enamel: Enamel, ...lines: [string] | [string, string]): string {
  const [first, second] = lines;
  const shape =
    raised(inked(starOutline(0, 0, r, 14, 0.84), 'gold'), 0.8, 2) + path(circle(0, 0, r * 0.76), enamelFill(enamel));
  // Measures the words at size 1 and takes width as proportional to size. For r 50 and a unit
  // width of 3 this gives 75 / 3 = 25; short words stop at 40.
  const large = (words: string) => Math.min(r * 0.8, (r * 1.5) / roughWidth(words, 1));
  const lettering = second
    ? onEnamel(first, r * 0.46, enamel, -r * 0.34) + onEnamel(second, large(second) * 0.82, enamel, r * 0.24)
    : onEnamel(first, large(first), enamel);
  return shape + at(0, 0, lettering, 1, -8);
}

/** A square tablet with one character. */
export function tablet(size: number, enamel: Enamel, character: string): string {
  // Moves the edge inward but keeps the corner size, so the enamel at 2.4 leaves a gold margin of
  // that width.
  const square = (by: number) => hollowRect(by - size / 2, by - size / 2, size - 2 * by, size - 2 * by, size * 0.12);
  return (
    raised(inked(square(0), 'gold'), 0.7, 2) +
    path(square(2.4), enamelFill(enamel)) +
    onEnamel(character, size * 0.62, enamel)
  );
}

/** A banner that hangs from its rod, 100 wide and 150 high. */
export function hangingBanner(enamel: Enamel, character = ''): string {
  // The folds end on the slanted hem: at x 14 it lies at 74 - 14 * 22 / 40 = 66.3, hence their 66.
  // Change both together.
  const field = 'M-40 -64H40V52L0 74 -40 52Z';
  return [
    inked(field, cloth(enamel)),
    veil('M14 -64H27V59L14 66Z', INK, 0.12) + veil('M-28 -64H-18V64L-28 58Z', '#fff', 0.1),
    line('M-33 -56V48L0 66 33 48V-56', '#FFD87A', 2.2),
    raised(
      inked(roundRect(-46, -71, 92, 8, 3), 'wood') + inked(circle(-46, -67, 5) + circle(46, -67, 5), 'gold'),
      0.8,
      2,
    ),
    character && word(0, -6, character, 56),
  ].join('');
}

/** A pointed shield, 60 wide. */
export function crest(enamel: Enamel, inner: string): string {
  // Painted twice around 0,0; the enamel copy at 0.8 leaves the gold one showing as a rim.
  const outline = 'M0 -32C8 -26 18 -24 28 -25 30 2 22 22 0 33 -22 22 -30 2 -28 -25 -18 -24 -8 -26 0 -32Z';
  return raised(inked(outline, 'gold'), 0.9, 2.4) + at(0, 0, inked(outline, enamelFill(enamel), 2), 0.8) + inner;
}

/** Wings that start `gap` to either side and reach 150 further. */
export function wings(gap: number, colors: readonly string[] = ['#C98A31', '#FFC247', '#FFF7C8']): string {
  const feather = (length: number, turn: number) => {
    const outline = `M0 -7Q${length * 0.6} -8 ${length} -22Q${length * 0.86} 16 ${length * 0.4} 14L0 7Z`;
    const quill = line(`M8 1Q${length * 0.55} 6 ${length * 0.88} -10`, INK, 1.2, 0.3);
    return at(0, 0, inked(outline, lin(colors, ACROSS), 4) + quill, 1, turn);
  };
  // Feathers run from short to long, so the longest lies on top. For 5, 156 and 19 the lengths go
  // from 80 to 156 and the turns from 36 to -20 in steps of 14. `count` must be at least 2,
  // because the turn divides by `count - 1`.
  const fan = (count: number, longest: number, step: number) =>
    repeat(count, (i) => feather(longest - (count - 1 - i) * step, 36 - (i * 56) / (count - 1)));
  // The gap is part of the wing, so mirroring around 0 puts the other one at `-gap`.
  const wing = at(gap, 10, fan(5, 156, 19) + fan(4, 84, 9));
  return wing + at(0, 0, wing, [-1, 1]);
}
