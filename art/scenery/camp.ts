/*
 * Draws the movable and wooden things of an army as SVG strings: flags, fires, tents, racks and
 * timber defences. Simple pieces are reused inside others: a fire burns on the torch, and stakes
 * make up both palisade and barricade. Timber pieces take their three tones as a parameter, so a
 * place can recolour them. Within a drawing, later strokes cover earlier ones.
 */
import { rect } from '../base/outlines';
import type { Tones } from '../base/palette';
import { at, disc, lin, line, oval, path, repeat, veil } from '../base/svg';
import { glow } from '../base/washes';
import { type Masonry, roof, TRIM } from './buildings';

// What an army sets up, each standing on 0,0.

type Cloth = Masonry['banner'];

const POLE = '#4A2A1A';
/**
 * Light, body and dark. `stake` and `watchtower` destructure their tones by position, so a
 * replacement must keep this order.
 */
export const TIMBER: Tones = ['#C9955A', '#96622F', '#5E3A1C'];

/**
 * The cloth flies to the right of the pole; a negative x scale makes it fly left.
 */
export function flag(cloth: Cloth): string {
  return [
    line('M0 0V-150', POLE, 5),
    path('M2 -146C30 -156 40 -138 72 -146 62 -124 66 -104 74 -84 46 -76 30 -94 2 -84Z', lin(cloth, [0, 0, 1, 0.3])),
    line('M7 -140C30 -148 42 -133 64 -139M7 -90C30 -98 46 -84 66 -89', TRIM, 2.4),
    disc(0, -152, 5, TRIM),
  ].join('');
}

/** A cloth that hangs from 0,0. */
export function hanging(cloth: Cloth): string {
  return [
    path('M-13 0H13V50L0 41L-13 50Z', lin(cloth), 'stroke="#3A0C0A" stroke-width="1.2"'),
    line('M-9 3V43L0 37L9 43V3', TRIM, 1.6),
    disc(0, 19, 5.6, 'none', `stroke="${TRIM}" stroke-width="2"`),
  ].join('');
}

export function fire(): string {
  return [
    glow(0, -16, 46, 44, '#FFB04A', 0.7),
    path(
      'M0 -42C8 -30 14 -24 12 -12C11 -4 5 0 0 0C-6 0 -12 -4 -12 -12C-12 -20 -5 -24 -5 -32C-2 -30 0 -34 0 -42Z',
      '#FF8A2A',
    ),
    path('M1 -26C6 -19 8 -15 6 -9C5 -4 -5 -4 -6 -9C-7 -15 -1 -18 1 -26Z', '#FFF0A0'),
  ].join('');
}

export function torch(): string {
  // The bowl is painted last because it hides the foot of the flame, which stands inside it at
  // -52.
  return (
    line('M0 0V-52M-10 0L0 -22 10 0', '#3E2418', 4.6) + at(0, -52, fire()) + path('M-11 -57H11L6 -46H-6Z', '#8A5A2A')
  );
}

export function tent(canvas: Tones): string {
  return [
    path('M-62 0L-34 -52Q0 -96 34 -52L62 0Z', lin(canvas)),
    veil('M8 -73Q22 -68 34 -52L62 0H26Z', canvas[2], 0.55),
    line('M-38 -44Q0 -56 38 -44M-34 -52L-46 0M34 -52L46 0', TRIM, 2.6),
    path('M-15 0L0 -46L15 0Z', '#FFD27A'),
    path('M-8 0L0 -34L8 0Z', '#FFF2B8'),
    line('M0 -74V-96', POLE, 3),
    path('M1 -96L20 -90L1 -84Z', '#C8372A'),
  ].join('');
}

export function spearRack(): string {
  const spear = line('M0 0V-56', '#8A4B2A', 2.6) + path('M-3.4 -54L0 -68L3.4 -54Z', '#F1F6FA', 'stroke="#6F8794"');
  // The same offset sets place and tilt, so the spears fan out from -12 to 12 and from -2.55 to
  // 2.55 degrees.
  const spears = repeat(4, (index) => at((index - 1.5) * 8, -2, spear, 1, (index - 1.5) * 1.7));
  return line('M-20 0L-14 -34M20 0L14 -34M-20 -30H20', '#6A3E26', 4) + spears;
}

export function drum(): string {
  return [
    line('M-16 -8L-22 3M16 -8L22 3', POLE, 5),
    path('M-19 -34Q-25 -19 -19 -6Q0 2 19 -6Q25 -19 19 -34Z', lin(['#E8553A', '#C42E20', '#7A1612'], [0, 0, 1, 0])),
    line('M-21 -26Q0 -17 21 -26M-20 -10Q0 -2 20 -10', TRIM, 2.2),
    oval(0, -34, 19, 7, '#F6E2B8', 'stroke="#B8782A" stroke-width="2.4"'),
  ].join('');
}

/** One sharpened log. */
export function stake(h: number, [light, body, dark]: Tones = TIMBER): string {
  // The point takes up the top 10, so `h` has to be larger than that.
  return [
    path(`M-7 0V${10 - h}L0 ${-h}L7 ${10 - h}V0Z`, body, `stroke="${dark}" stroke-width="1.2"`),
    path(`M-6.4 0V${10 - h}L0 ${1 - h}L-1.6 ${10 - h}V0Z`, light),
  ].join('');
}

/** Logs side by side, `w` to either side; 14 divides the width of one that wraps. */
export function palisade(w: number, h: number, timber: Tones = TIMBER): string {
  // A log is 14 wide, so only a `w` divisible by 7 fills the width exactly: 147 gives 21 logs from
  // -147 to 147. The tops drop by 0, 3.2, 6.4, 1.6 and 4.8 in turn to look uneven.
  const logs = repeat(Math.round(w / 7), (index) =>
    at(7 - w + index * 14, 0, stake(h - ((index * 7) % 5) * 1.6, timber)),
  );
  return logs + path(rect(-w, -h * 0.62, 2 * w, 4) + rect(-w, -h * 0.24, 2 * w, 4), timber[2]);
}

/** Crossed stakes against riders (拒马). */
export function barricade(timber: Tones = TIMBER): string {
  // With feet 13 from the middle and a tilt of 34 degrees, the stakes cross 13 / tan 34, about 19,
  // above the ground. The bar at -19 runs through that point, so these numbers belong together.
  const cross = at(13, 0, stake(78, timber), 0.62, -34) + at(-13, 0, stake(78, timber), 0.62, 34);
  return repeat(3, (index) => at((index - 1) * 22, 0, cross)) + line('M-40 -19H40', timber[2], 5);
}

/** A lookout on four legs, `h` up to its floor. */
export function watchtower(h: number, tiles: Tones, [light, body, dark]: Tones = TIMBER): string {
  const braces = `M-21 -6L17 ${-h / 2}L-14 ${-h}M21 -6L-17 ${-h / 2}L14 ${-h}M-18 ${-h / 2}H18`;
  // The posts rise 36 above the floor while the roof sits at 32, so their ends stay hidden under
  // the eaves. Stroking them dark at 7 and then lighter at 4 leaves an edge of 1.5 on each side.
  const legs = `M-23 0L-15 ${-h}v-36M23 0L15 ${-h}v-36`;
  return [
    line(braces, dark, 3.4),
    line(legs, dark, 7),
    line(legs, body, 4),
    path(rect(-24, -h - 16, 48, 18), lin([light, body]), `stroke="${dark}" stroke-width="1.6"`),
    line(
      repeat(5, (index) => `M${index * 8 - 16} ${-h - 15}v16`),
      dark,
      1.2,
      0.6,
    ),
    at(0, -h - 32, roof(28, 22, 7, tiles)),
  ].join('');
}
