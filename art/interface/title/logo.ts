/*
 * Builds the logo as one SVG string around 0,0. The larger pieces are drawn around their own
 * origin, and `logo` moves each into place. It joins them from back to front, so the order of its
 * final list decides what covers what: fire and weapons lie behind the bronze disc, the disc
 * behind the ink stroke, and the name above them all.
 */
import { text, word } from '../../base/lettering';
import { halo, raised } from '../../base/light';
import { inked } from '../../base/materials';
import { circle, rect, roundRect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { ACROSS, at, disc, lin, line, path, rad, repeat, ring } from '../../base/svg';
import { bothSides } from '../../icons/marks';
import { ruyi } from '../blocks/ornaments';
import { embers, flame } from './flames';

/**
 * The box has to hold what `logo` draws around its centre. The ink stroke reaches x 238 of the 240
 * on the right, so there is no room for a wider one.
 */
export const LOGO = { w: 480, h: 290 };

/** Clockwise from heaven; a set bit is an unbroken line. */
const TRIGRAMS = [0b111, 0b110, 0b010, 0b100, 0b000, 0b001, 0b101, 0b011];

function trigram(lines: number): string {
  // The lowest bit is the innermost line: row 0 lies at y -82 and row 2 at -98. For 0b110, row 0
  // is broken into two pieces of 14 with a gap of 6, while rows 1 and 2 are whole.
  return repeat(3, (row) => {
    const y = -82 - row * 8;
    return (lines >> row) & 1 ? rect(-17, y, 34, 5) : rect(-17, y, 14, 5) + rect(3, y, 14, 5);
  });
}

/** The plan of battle (阵图): the eight trigrams on a bronze disc. */
function battlePlan(): string {
  const trigrams = TRIGRAMS.map((lines, i) => at(0, 0, path(trigram(lines), '#F2C766'), 1, i * 45)).join('');
  // Turned by half a step, 22.5 degrees, so that each spoke falls between two trigrams.
  const spokes = repeat(8, (i) => at(0, 0, line('M0 -72V-102', COLOR.bronze, 1.6), 1, 22.5 + i * 45));
  const rims =
    ring(circle(0, 0, 112), circle(0, 0, 103), '#E0A848') + ring(circle(0, 0, 72), circle(0, 0, 67), '#E0A848');
  return (
    disc(0, 0, 116, INK) +
    disc(0, 0, 108, rad(['#C2281D', '#7A1410', '#2C0A09'])) +
    spokes +
    raised(rims + trigrams, 1.1, 2.8)
  );
}

function halberd(): string {
  const crescent = inked('M9 -166C22 -170 28 -182 25 -196 42 -180 42 -150 25 -134 28 -146 22 -156 9 -159Z', 'steel');
  return [
    inked(roundRect(-4, -170, 8, 330, 3), 'red'),
    inked('M-9 -146C-18 -132 -14 -120 -10 -110L0 -124 10 -110C14 -120 18 -132 9 -146Z', 'fire'),
    bothSides(crescent) + inked('M0 -228C11 -206 12 -190 6 -172H-6C-12 -190 -11 -206 0 -228Z', 'steel'),
    inked(roundRect(-11, -174, 22, 18, 4) + roundRect(-8, -152, 16, 7, 3), 'gold'),
    inked('M-6 152H6L0 176Z', 'gold'),
  ].join('');
}

/** The stroke of ink that the name is written on. */
function inkStroke(): string {
  const outline =
    'M-236 22L-206 4 -228 0C-160 -44 120 -50 222 -34L202 -22 238 -14 210 2 230 20 196 26 212 44C110 66 -110 72 -218 58L-196 44Z';
  const gold = lin(
    [
      ['#FFD87A', 0, 0],
      ['#FFD87A', 0.3],
      ['#FFD87A', 0.7],
      ['#FFD87A', 1, 0],
    ],
    ACROSS,
  );
  return (
    path(outline, lin(['#3A0D0A', '#180605']), 'stroke="#C98A31" stroke-width="2" stroke-linejoin="round"') +
    path('M-200 52Q0 74 196 38Q0 68 -200 52Z', gold)
  );
}

function subtitle(): string {
  const tablet =
    inked(roundRect(-74, -15, 148, 30, 4), lin(['#C2281D', '#7A1410'])) +
    line(roundRect(-71, -12, 142, 24, 2), COLOR.gold, 1.4);
  // The ornaments at 82 come first, so that the tablet, which ends at 74, covers what reaches
  // inwards.
  return (
    ruyi(-82, 0, 0.7, -90) +
    ruyi(82, 0, 0.7, 90) +
    tablet +
    text(0, 0, '三国风云', 19, { font: 'serif', fill: '#FFF0C0', spacing: 10 })
  );
}

/** Drawn around 0,0. */
export function logo(): string {
  const blaze =
    bothSides(flame(-128, 10, 0.72, -34) + flame(-92, -22, 0.92, -26) + flame(-48, -56, 0.86, -14)) +
    flame(0, -72, 0.72, 3);
  // Listed from the last character to the first: where two of them touch, the left one lies over
  // the right one.
  const name = [
    word(158, 18, '图', 118),
    word(58, 14, '阵', 118),
    word(-44, 16, '火', 122, { metal: 'fire' }),
    word(-152, 6, '烽', 138, { metal: 'fire' }),
  ];
  return [
    halo(0, 0, 150, '#FF8A2A', 0.5, 0.5),
    blaze,
    raised(bothSides(at(0, 14, halberd(), 1, 58)), 1, 2.4),
    at(0, 10, battlePlan()),
    at(0, 6, inkStroke()),
    embers(-200, -140, 400, 90, 16),
    ...name,
    at(0, 104, subtitle()),
  ].join('');
}
