/*
 * Paints the backdrops for training and advancement, a tall card and two brush-written titles. The
 * stages run through `stage`, which takes a scene, darkens its top and foot and clips the result
 * to a notched frame. `nightSky` and `seaOfCloud` take their measures as arguments because the
 * awakening stage and the card both use them at different sizes. Layers are joined strings, so the
 * order of the terms is the order of painting.
 */
import { gilt, halo } from '../../base/light';
import { hollowRect, rect } from '../../base/outlines';
import { COLOR, INK } from '../../base/palette';
import { clouds } from '../../base/patterns';
import { at, clip, disc, lin, line, path, repeat } from '../../base/svg';
import { fading } from '../../base/washes';
import { HUE, trigramWheel } from '../../effects/elements';
import { faded, swarm } from '../../effects/motion';
import { drum, flag } from '../../scenery/camp';
import { cloud } from '../../scenery/nature';
import { AUTUMN, GORGE, MEADOW, NIGHT_CAMP } from '../../scenery/places';
import { painting } from '../../scenery/silk';
import { dais } from '../blocks/grounds';
import { fittings, rays, sparkle } from '../blocks/ornaments';
import { brushWord } from '../words/declareWords';
import { view } from './scenes.art';

// Where generals train, advance and awaken.

const WIDTH = 552;
const RED_CLOTH = ['#D8402C', '#7A1410'] as const;

/** A painting that lies in a notched frame; `dusk` is how much of its foot is dark, for the words that stand there. */
function stage(name: string, h: number, dusk: number, draw: (h: number) => string) {
  // The top band fades from 0.55 to nothing over 110 units. The lower one grows from nothing at h
  // - dusk to 0.92 at the edge and already has 0.8 halfway: with h 452 and dusk 130 it starts at
  // 322 and is dark from 387.
  const shade = () =>
    path(rect(0, 0, WIDTH, 110), fading('#1C0808', '0,0.55 1,0')) +
    path(rect(0, h - dusk, WIDTH, dusk), fading('#1C0808', '0,0 0.5,0.8 1,0.92'));
  // The shade is added inside the clip, so it follows the notches too.
  return painting(`res/ui/${name}.png`, WIDTH, h, () => clip(hollowRect(0, 0, WIDTH, h, 8), draw(h) + shade()));
}

/**
 * Runs `draw` twice, the second time flipped about the middle: x becomes w - x, so a flag at 128
 * also appears at 552 - 128 = 424. The function must give the same drawing on both calls for the
 * halves to match.
 */
const mirrored = (w: number, draw: () => string) => draw() + at(w, 0, draw(), [-1, 1]);

const drillGround = () =>
  view(MEADOW, WIDTH, 190) +
  halo(276, 170, 190, '#FFF3C4', 0.7) +
  mirrored(WIDTH, () => at(128, 226, flag(RED_CLOTH), [-0.62, 0.62])) +
  at(62, 268, drum(), 1.15);

const altar = () => view(AUTUMN, WIDTH, 160) + halo(276, 130, 170, '#FFE9A8', 0.7) + rays(276, 140, 260, 18, 0.4);

/**
 * `middle` is the height of the light, and `radius` sizes halo, rays and wheel together, so they
 * keep their proportions. Stars keep to the upper three quarters of the height, away from the
 * bright horizon.
 */
function nightSky(w: number, h: number, middle: number, radius: number) {
  const stars = swarm(46, 5, (random) =>
    faded(0.3 + random() * 0.7, disc(random() * w, random() * h * 0.75, 0.7 + random() * 1.2, '#FFF3D6')),
  );
  return [
    path(rect(0, 0, w, h), lin(['#170B36', '#43207A', '#B0507A', '#F0A860'])) + stars,
    halo(w / 2, middle, radius * 1.6, '#FFD078', 0.7) + rays(w / 2, middle, radius * 2, 18, 0.35),
    faded(0.45, at(w / 2, middle, trigramWheel(0, HUE.gold), radius / 100)),
  ].join('');
}

/**
 * The back row has six clouds from edge to edge, the front row five, shifted by half a step and 38
 * lower, so they fill the gaps. At width 552 the rows start at 0 and 55.2, both with a step of
 * 110.4. Alternating signs turn every other cloud round.
 */
const seaOfCloud = (w: number, y: number) =>
  repeat(6, (i) => at((i * w) / 5, y + (i % 2) * 14, cloud('#D9A8D8', '#7A4A9C'), [i % 2 ? -1.3 : 1.3, 1.2])) +
  repeat(5, (i) => at(((i + 0.5) * w) / 5, y + 38, cloud('#FFE9D8', '#C88AB0'), [i % 2 ? 1.5 : -1.5, 1.3]));

function card(w: number, h: number) {
  // One outline serves both as the clip and as the path of all three border strokes, so picture
  // and frame cannot drift apart.
  const edge = hollowRect(8, 8, w - 16, h - 16, 20);
  const foot = rect(0, h - 142, w, 142);
  // For a height of 660 the sky reaches down to 540 and the red foot begins at 518; the overlap
  // avoids a bare seam, and the gilt strip from 516 to 521 covers the edge.
  const inside = [
    nightSky(w, h - 120, 280, 190) + seaOfCloud(w, h - 200) + dais(w / 2, h / 2 + 150, 140),
    path(foot, lin(['#8A1A12', '#3A0B09'])) +
      path(foot, clouds(COLOR.gold, 0.2)) +
      path(rect(0, h - 144, w, 5), gilt()),
    sparkle(70, 130, 14) + sparkle(w - 80, 96, 11) + sparkle(w - 56, 360, 13),
  ];
  // Strokes of 14, 9 and 2.5 on one line leave dark margins, bronze bands and a pale core. They
  // come after the clip, which would otherwise cut off their outer halves.
  return (
    clip(edge, inside.join('')) +
    line(edge, INK, 14) +
    line(edge, COLOR.bronze, 9) +
    line(edge, '#FFF0BE', 2.5) +
    at(6, 6, fittings(w - 12, h - 12))
  );
}

export default [
  stage('junying', 452, 130, () => view(NIGHT_CAMP, WIDTH, 270) + halo(276, 220, 220, '#FFC65A', 0.55)),
  stage('jiaochang', 352, 120, drillGround),
  stage('jinjietai', 292, 110, altar),
  stage('yanwu', 204, 40, () => view(GORGE, WIDTH, 140) + halo(270, 110, 130, '#FFF3C4', 0.6)),
  stage('juexingtai', 292, 90, (h) => nightSky(WIDTH, h, 130, 118) + seaOfCloud(WIDTH, 196)),
  painting('res/ui/zhuanshengka.png', 460, 660, () => card(460, 660)),
  brushWord('peiyang/zhuansheng', '转生', { size: 96 }),
  brushWord('peiyang/juexing', '觉醒', { size: 96 }),
];
