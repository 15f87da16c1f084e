/*
 * Draws repeating grounds as SVG patterns: a fret, clouds and woven silk. Each public function
 * makes the content of one tile, and `pattern` registers it through `shared`. Tiles are measured
 * in user units, so they keep their size whatever shape they fill.
 */
import { line, path, shared } from './svg';

export const FRET_TILE = 14;
export const CLOUD_TILE = { w: 88, h: 52 };
export const WEAVE_TILE = 240;

function pattern(w: number, h: number, content: string, extra = ''): string {
  return shared('pattern', `width="${w}" height="${h}" patternUnits="userSpaceOnUse" ${extra}`, content);
}

/** Fret (回纹) for bands. */
export function fret(color: string, alpha: number): string {
  const stroke = `stroke="${color}" stroke-opacity="${alpha}" stroke-width="1.5"`;
  // The path is laid out for a tile of 14; another `FRET_TILE` needs a new path.
  return pattern(FRET_TILE, FRET_TILE, path('M1 13.5V1.5H12.5V10H5V5.5H9', 'none', stroke));
}

const CLOUD =
  'M2 21H38C45 21 45 12 38 12 37 5 28 3 24 9 20 4 11 6 11 13 4 12 3 21 10 21M24 9C28 10 28 16 23 16 20 16 20 13 22 12.6M38 12C34 12 33 17 36 17.5M11 13C15 13 15 18 12 17.5';

/** Clouds (云气) for lacquer grounds. */
export function clouds(color: string, alpha: number): string {
  const cloud = line(CLOUD, color, 1.3, alpha);
  // The second cloud sits half a tile across and down, which staggers the rows. The offset has to
  // follow `CLOUD_TILE`.
  return pattern(CLOUD_TILE.w, CLOUD_TILE.h, `${cloud}<g transform="translate(44 26)">${cloud}</g>`);
}

const THREADS = [
  { color: '#6B3D14', width: 0.7, alpha: 0.5 },
  { color: '#6B3D14', width: 1, alpha: 0.34 },
  { color: '#6B3D14', width: 1.5, alpha: 0.2 },
  { color: '#FFF8E0', width: 1.1, alpha: 0.7 },
];
const THREAD_COUNT = 620;

/** Threads of silk that run over the tile's edges, so that it repeats without a seam; `stretch` fits it to a width. */
export function weave(stretch = 1): string {
  // A fixed seed gives the same weave in every run. It must not be 0, which the multiplication
  // would never leave.
  let seed = 7;
  const below = (limit: number) => {
    seed = (seed * 16807) % 2147483647;
    return Math.floor((seed / 2147483647) * limit);
  };
  // The first four groups hold the lying threads, the last four the upright ones. They are copies,
  // as `d` grows below, and they reduce 620 threads to eight paths.
  const groups = [...THREADS, ...THREADS].map((thread) => ({ ...thread, d: '' }));
  for (let i = 0; i < THREAD_COUNT; i++) {
    const upright = i % 2;
    const group = groups[THREADS.length * upright + below(THREADS.length)];
    const across = ((i / THREAD_COUNT) * WEAVE_TILE).toFixed(1);
    const start = below(WEAVE_TILE);
    const length = 24 + below(110);
    // A thread from 200 with length 100 passes the edge at 240 by 60; its copy from -40 fills 0 to
    // 60 on the other side. Lengths stay below 134, so one copy is enough.
    for (const from of [start, start - WEAVE_TILE]) {
      if (group) group.d += upright ? `M${across} ${from}v${length}` : `M${from} ${across}h${length}`;
    }
  }
  const threads = groups.map(({ d, color, width, alpha }) =>
    path(d, 'none', `stroke="${color}" stroke-width="${width}" stroke-opacity="${alpha}"`),
  );
  return pattern(WEAVE_TILE, WEAVE_TILE, threads.join(''), `patternTransform="scale(${stretch} 1)"`);
}
