/*
 * Draws square cells in two layers that share one geometry, so that an icon can go between them.
 * `cellGround` and `cellRim` take their colours from `QUALITY` and add ornament by numeric
 * thresholds, while `slot` is a single complete plate. The same `CORNER` and `RIM` place both
 * layers, so a change to either moves ground and rim together.
 */
import { raised } from '../../base/light';
import { hollowRect } from '../../base/outlines';
import { INK, QUALITY, type Quality } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { at, disc, lin, path, rad, repeat, ring, veil } from '../../base/svg';
import { inset } from './grounds';
import { atCorners, wire } from './ornaments';

// The squares that items and heads lie in: a ground below the icon and a rim above it.

export const CELL = 86;
const CORNER = 8.6;
const RIM = 4.8;
const LIT_FROM_ABOVE = [0.5, 0.36, 0.72] as const;
const CORNER_PIECE = 'M8 0H24C23 6 17 8 13 6 13 10 10 13 6 13 8 17 6 23 0 24V8A8 8 0 0 0 8 0Z';

/**
 * Reaches 1 above the cell, 1.5 to the sides and 3 below, which gives the cell a heavier lower
 * edge.
 */
function inkBed(): string {
  return path(hollowRect(-1.5, -1, CELL + 3, CELL + 4, CORNER), INK);
}

export function cellGround(quality: Quality): string {
  const { rim, ground } = QUALITY[quality];
  // A beam is 39 long from the centre at 43, so an upright one ends 4 from the edge, under the 4.8
  // wide rim.
  const beam = veil('M0 0L-4 -39H4Z', rim[0], 0.2);
  return [
    inkBed(),
    path(inset(CELL, CELL, 1, CORNER), rad(ground, LIT_FROM_ABOVE)),
    path(inset(CELL, CELL, RIM, CORNER * 0.8), clouds('#FFFFFF', 0.13)),
    quality >= 5 ? repeat(12, (i) => at(CELL / 2, CELL / 2, beam, 1, i * 30)) : '',
  ].join('');
}

export function gem(cx: number, cy: number, r: number, quality: Quality): string {
  return disc(cx, cy, r, rad(QUALITY[quality].rim, [0.35, 0.3, 0.8]), `stroke="${INK}"`);
}

/** From yellow on with corner pieces; red ones are of gold. */
export function cellRim(quality: Quality): string {
  const { rim } = QUALITY[quality];
  // Ink from -1.2 to 5.6 lies under metal from 0 to 4.8, leaving dark lines of 1.2 outside and 0.8
  // inside.
  const edge = ring(inset(CELL, CELL, -1.2, CORNER), inset(CELL, CELL, RIM + 0.8, CORNER * 0.8), INK);
  const metal = raised(
    ring(inset(CELL, CELL, 0, CORNER), inset(CELL, CELL, RIM, CORNER * 0.8), lin(rim)),
    0.86,
    2.2,
    0.6,
  );
  const piece = path(CORNER_PIECE, quality === 6 ? '#FFC85A' : rim[1]);
  return (
    edge +
    metal +
    (quality >= 4
      ? raised(
          atCorners(CELL, CELL, 0.98, (place) => place(piece)),
          0.6,
          2,
        )
      : '')
  );
}

/** The plain plate for currencies and empty places. */
export function slot(): string {
  const ground = rad(
    [
      ['#8A5A40', 0],
      ['#4A251B', 0.6],
      ['#26100B', 1],
    ],
    LIT_FROM_ABOVE,
  );
  return inkBed() + path(inset(CELL, CELL, 0, CORNER), ground) + wire(0, 0, CELL, CELL, CORNER, 3);
}
