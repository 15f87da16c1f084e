/*
 * Draws money, goods and shop motifs as SVG strings around 0,0. Ingots and coins come from the
 * shared parts and are scaled into piles, a bowl, a tree and a stall. Containers are usually
 * joined after their contents, so that a rim or counter hides the lower edges. Some motifs are
 * built on others: coinExchange lays exchangeArrows over an ingot and a coin.
 */
import { inked } from '../../base/materials';
import { rect, roundRect, starOutline } from '../../base/outlines';
import { INK } from '../../base/palette';
import { at, lin, line, path, repeat } from '../../base/svg';
import { bead, bothSides, GOLD_LINE } from '../../icons/marks';
import { gift, label } from '../../icons/papers';
import { character, coin, ingotAt, THIN } from './parts';

export function ingotPile(): string {
  return ingotAt(0, -13, 1.05) + ingotAt(-14, 11, 1) + ingotAt(14, 11, 1);
}

/**
 * The ingots come first so that the bowl and its rim, which spans y -2 to 5, cover their feet and
 * they seem to lie inside.
 */
export function treasureBowl(): string {
  return [
    ingotAt(0, -18, 0.85) + ingotAt(-13, -6, 0.8) + ingotAt(13, -6, 0.8),
    inked('M-14 22H14L17 29H-17Z', 'gold'),
    inked('M-26 2C-28 16 -16 24 0 24S28 16 26 2Z', 'red'),
    inked(roundRect(-29, -2, 58, 7, 3), 'gold', THIN),
    coin(0, 14, 6),
  ].join('');
}

export function moneyTree(): string {
  // Centres of the outer coins, mirrored about x 0 apart from the top one. They are painted after
  // the crown, or the leaves would hide them.
  const coins = [
    [0, -21],
    [-17, -13],
    [17, -13],
    [-20, 3],
    [20, 3],
  ] as const;
  return [
    inked('M-3 18V-16H3V18Z', 'wood'),
    inked(
      'M0 -27C10 -30 17 -24 18 -19 29 -17 30 -3 22 2 16 8 6 6 0 4 -6 6 -16 8 -22 2 -30 -3 -29 -17 -18 -19 -17 -24 -10 -30 0 -27Z',
      'jade',
    ),
    ...coins.map(([x, y]) => coin(x, y, 6.5)),
    coin(0, -5, 6.5),
    inked('M-15 17H15L11 30H-11Z', 'red') + inked(rect(-17, 14, 34, 5), 'gold', THIN),
  ].join('');
}

export function exchangeArrows(): string {
  const arrow = inked('M-4 -25C8 -29 18 -25 22 -16L28 -18 22 -3 9 -12 15 -14C12 -19 5 -21 -3 -19Z', 'jade', 2.6);
  // A half-turn about 0,0 gives the second arrow, so a change to the outline keeps the pair
  // matched.
  return arrow + at(0, 0, arrow, 1, 180);
}

export function coinExchange(): string {
  return ingotAt(-12, -9, 0.95) + coin(12, 12, 13.5, 'steel') + exchangeArrows();
}

export function abacus(): string {
  // Within this function the name hides the imported bead: this one is a flat lozenge and takes no
  // radius.
  const bead = (x: number, y: number) => inked(roundRect(x - 4.4, y - 2.6, 8.8, 5.2, 2.6), 'red', 1.4);
  const rod = (i: number) => {
    // The rods stand at -16.5, -5.5, 5.5 and 16.5. The upper bead alternates between -10 and -14,
    // and the middle one is at 1 on the outer rods and 7 on the inner, which keeps both clear of
    // the bar at -6.5 to -3.1.
    const x = -16.5 + i * 11;
    return line(`M${x} -17V17`, GOLD_LINE, 1.4) + bead(x, i % 2 ? -14 : -10) + bead(x, i % 3 ? 7 : 1) + bead(x, 13);
  };
  const frame = inked(roundRect(-28, -22, 56, 44, 4), 'wood') + inked(rect(-23, -17, 46, 34), '#3A1612', 0);
  return at(0, 0, frame + repeat(4, rod) + inked(rect(-24, -6.5, 48, 3.4), 'gold', 1.4), 1, -8);
}

export function stall(): string {
  // Five strips of 11.2 fill 56, from -28 to 28. Even indexes are red, so both ends match.
  const awning = (i: number) =>
    inked(`M${-28 + i * 11.2} -26h11.2V-8a5.6 6.5 0 0 1 -11.2 0Z`, i % 2 ? 'silk' : 'red', THIN);
  return [
    inked(rect(-22, -4, 44, 30), 'wood') + inked(rect(-17, 0, 34, 14), '#4A1C10', 2),
    ingotAt(0, 7, 0.62) + inked(rect(-26, 14, 52, 7), 'gold', THIN),
    repeat(5, awning) + inked(rect(-29, -29, 58, 6), 'gold', THIN),
  ].join('');
}

export function cards(): string {
  const front =
    inked(rect(-18, -27, 35, 54), 'gold') +
    inked(rect(-13.5, -22.5, 26, 45), 'red', 0) +
    path(starOutline(-0.5, 0, 12, 5, 0.45), '#FFE08A');
  return at(-7, 2, inked(rect(-16, -25, 30, 49), 'blue'), 0.94, -16) + at(5, 0, front, 0.94, 9);
}

export function priceTag(): string {
  // This local label is a string and hides the imported function, which mysteryBox still calls.
  const label =
    inked('M0 -29L18 -13V27H-18V-13Z', 'red') + line('M-13 -10V22H13V-10', GOLD_LINE, 1.6) + bead(0, -17, 3.4, 'gold');
  return at(0, 0, label + character('惠', 6, 22), 1, 16);
}

export function mysteryBox(): string {
  return gift('violet', label('?'));
}

export function vase(): string {
  const body = 'M-9 -28H9C5 -20 6 -16 12 -12 26 -3 20 16 11 25H-11C-20 16 -26 -3 -12 -12 -6 -16 -5 -20 -9 -28Z';
  // The handles are stroked before the body, so that it covers their ends.
  return [
    bothSides(line('M-8 -20C-22 -24 -24 -12 -16 -8', INK, 7) + line('M-8 -20C-22 -24 -24 -12 -16 -8', '#F3B93F', 3.4)),
    inked(body, lin(['#FFFFFF', '#DDF0F4', '#8FB4C8'], [0.15, 0, 0.7, 1])),
    line('M-17 -4H17M-15 16H15M-11 9C-13 1 -4 0 -4 5 -2 -1 7 -1 6 5 12 2 14 10 8 10H-8', '#1F5FB0', 2.2),
    inked(rect(-12, -30, 24, 4) + rect(-14, 24, 28, 5), 'gold', THIN),
  ].join('');
}
