/*
 * Builds a golden cup around 0,0 from separately drawn parts, which `championsCup` lays over one
 * another from back to front. The handles come before the bowl, so that it covers their inner
 * ends, and the rim comes after it to hide its cut upper edge. The medallion with the given mark
 * and the sparkles go on last.
 */
import { word } from '../base/lettering';
import { halo } from '../base/light';
import { inked } from '../base/materials';
import { INK } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, at, clip, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { wings } from '../interface/blocks/badges';
import { sparkle } from '../interface/blocks/ornaments';

const GOLD = ['#C07A1C', '#FFF2B8', '#FFD252', '#E09A26', '#8E5212'];
const SHADED = ['#8E5212', '#F0B840', '#C07A1C', '#6E3C0C'];

const bothSides = (drawing: string) => drawing + at(0, 0, drawing, [-1, 1]);
const edged = (width: number) => `stroke="${INK}" stroke-width="${width}"`;

const BOWL = 'M-60 -52C-58 -14 -44 16 -13 30H13C44 16 58 -14 60 -52Z';
const HANDLE = 'M-56 -38C-78 -58 -100 -40 -92 -16C-86 4 -62 12 -40 8';
/** Where a handle ends in a scroll. */
const CURL = 'M-56 -38C-66 -32 -68 -22 -60 -18';

function handle() {
  // One curve drawn four times, each stroke narrower than the last: ink, dark gold, bright gold
  // and a thin gleam, which together look like a round tube.
  const strokes = (d: string) =>
    line(d, INK, 15) + line(d, '#B8741C', 9.5) + line(d, '#FFD252', 6) + line(d, '#FFF6C8', 1.8, 0.9);
  return strokes(HANDLE) + strokes(CURL);
}

function bowl() {
  // `turn` counts petals from the middle; the foot moves by 0.4 of `x` and the tip by 1.5, so they
  // fan out. For turn 2, x is 34, the foot 13.6 and the tip 51.
  const petal = (turn: number) => {
    const x = 17 * turn;
    return inked(
      `M${x * 0.4} 31C${x - 12} 24 ${x * 1.5 - 9} 6 ${x * 1.5} -2C${x * 1.5 + 9} 6 ${x + 12} 24 ${x * 0.4} 31Z`,
      lin(GOLD, ACROSS),
      1.6,
    );
  };
  const gleam = path('M-50 -44C-47 -14 -38 6 -24 16C-36 -2 -42 -20 -42 -44Z', '#FFFBE0', 'fill-opacity=".75"');
  const inside = [
    path(BOWL, lin(GOLD, ACROSS)),
    veil('M-64 -56H64V-34H-64Z', lin(['#6E1410', '#B8281C', '#6E1410'], ACROSS), 1),
    path('M-64 -56H64V-34H-64Z', clouds('#FFD252', 0.5)),
    line('M-64 -33H64', INK, 5) + line('M-64 -33H64', '#FFE08A', 2.4),
    repeat(5, (index) => petal([-2, 2, -1, 1, 0][index] ?? 0)),
    gleam,
  ];
  // The ink lies beneath and outside the clip. The filled bowl covers the inner half of the 6 wide
  // stroke, leaving 3 around it.
  return path(BOWL, INK, `${edged(6)} stroke-linejoin="round"`) + clip(BOWL, inside.join(''));
}

function rim() {
  const wine = oval(0, -53, 54, 7, lin(['#5A120C', '#D8502C']));
  return oval(0, -53, 65, 12, lin(GOLD, ACROSS), edged(3)) + oval(0, -53, 56, 8.4, INK) + wine;
}

function foot() {
  return [
    inked('M-9 28H9C8 42 14 52 26 58H-26C-14 52 -8 42 -9 28Z', lin(GOLD, ACROSS)),
    oval(0, 38, 17, 7, lin(GOLD, ACROSS), edged(2.6)),
    inked('M-32 57H32L38 67H-38Z', lin(SHADED, ACROSS)),
    inked('M-44 67H44L50 88H-50Z', lin(['#E8402C', '#A81E14', '#5E0E0A'])),
    path('M-43 67.5H43', 'none', 'stroke="#FFE08A" stroke-width="3"'),
    inked('M-54 86H54V94H-54Z', lin(GOLD, ACROSS), 2.6),
  ].join('');
}

/** A golden cup, 200 high. */
export function championsCup(mark: string) {
  return [
    halo(0, -8, 108, '#FFC65A', 0.65),
    at(0, -2, wings(40), [0.62, 0.66]),
    bothSides(handle()),
    foot(),
    bowl(),
    rim(),
    disc(0, -6, 25, lin(['#FFF2B8', '#E09A26', '#8E5212']), edged(3)),
    disc(0, -6, 20, lin(['#D8402C', '#7A1410']), `stroke="${INK}" stroke-width="1.6"`),
    word(0, -6, mark, 29),
    sparkle(-46, -60, 13) + sparkle(52, -30, 9) + sparkle(40, 74, 7),
  ].join('');
}
