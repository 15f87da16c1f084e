import { inked } from '../base/materials';
import { rect, roundRect } from '../base/outlines';
import { COLOR, INK, type Tones } from '../base/palette';
import { clouds } from '../base/patterns';
import { ACROSS, lin, line, path, repeat } from '../base/svg';
import { blend, fading } from '../base/washes';
import { figure } from '../interface/persons';
import { painting } from '../scenery/silk';

export const BANNER = { w: 552, h: 190 };

interface Banner {
  /** Fills the whole banner: `view(MEADOW, BANNER.w, 130)`, or `brocade(...)`. */
  ground(): string;
  /** The general or the treasure, to the right of x 340, where no words stand. */
  subject(): string;
  h?: number;
  /** For a whole scene, whose subject may stand anywhere below the words. */
  shadedAtTop?: boolean;
}

const shade = (w: number, h: number) =>
  path(
    rect(0, 0, w, h),
    lin(
      [
        ['#1C0706', 0, 0.86],
        ['#1C0706', 0.42, 0.62],
        ['#1C0706', 0.72, 0],
      ],
      ACROSS,
    ),
  );

const topShade = (w: number) => path(rect(0, 0, w, 170), fading('#1C0706', '0,0.8 0.55,0.55 1,0'));

export const goldRim = (w: number, h: number) =>
  line(rect(0, 0, w, h), INK, 6) + line(rect(3, 3, w - 6, h - 6), COLOR.gold, 2);

/** The head of an `ActivityPanel`, as res/ui/activities/NAME.png. Its left is shaded for the panel's words. */
export function activityBanner(name: string, { ground, subject, h = BANNER.h, shadedAtTop }: Banner) {
  const { w } = BANNER;
  return painting(
    `res/ui/activities/${name}.png`,
    w,
    h,
    () => ground() + (shadedAtTop ? topShade(w) : shade(w, h)) + subject() + goldRim(w, h),
  );
}

/** Cloth with golden clouds, as a ground: `brocade(QUALITY[3].ground)`. */
export const brocade = ([, body, dark]: Tones, h = BANNER.h) =>
  path(rect(0, 0, BANNER.w, h), lin([body, dark])) + path(rect(0, 0, BANNER.w, h), clouds(COLOR.gold, 0.24));

/** A general from the waist up, who looks towards the words. */
export const host = (key: string, x = 462) => figure(key, x, 246, 1.55);

/** A hall with two pillars; `wall` hangs on its back. */
export function hall(w: number, h: number, floor: number, [, body, dark]: Tones, wall = '') {
  const pillar = (x: number) =>
    path(rect(x - 18, 0, 36, floor + 14), lin(['#6A100C', '#D8402C', '#8A1A10'], ACROSS)) +
    inked(roundRect(x - 23, floor + 4, 46, 18, 5), 'gold', 2);
  const joints =
    repeat(9, (i) => `M${w / 2 + (i - 4) * 64} ${floor}L${w / 2 + (i - 4) * 130} ${h}`) +
    repeat(4, (i) => `M0 ${floor + 14 * (i + 1) ** 1.6}H${w}`);
  return [
    path(rect(0, 0, w, floor), lin([dark, body])) + path(rect(0, 0, w, floor), clouds(COLOR.gold, 0.18)) + wall,
    path(rect(0, floor, w, h - floor), blend(['#B9763E', '#3A160C'], [0, 1])) + line(joints, INK, 1.2, 0.3),
    pillar(26) + pillar(w - 26),
  ].join('');
}
