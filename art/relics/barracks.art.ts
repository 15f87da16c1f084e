/*
 * Paints one picture for each row of `GROUNDS` and adds a few brushed words. A picture builds its
 * left side once, from fence, flag and the two props of its row, and uses it again mirrored on the
 * right. Light and dark bands go over both.
 */
import { halo } from '../base/light';
import { hollowRect, rect } from '../base/outlines';
import { at, clip, path } from '../base/svg';
import { fading } from '../base/washes';
import { view } from '../interface/illustrations/scenes.art';
import { brushWords } from '../interface/words/declareWords';
import { barricade, drum, flag, palisade, spearRack, tent, torch, watchtower } from '../scenery/camp';
import { AUTUMN, GATE, GORGE, MEADOW, NIGHT_CAMP, type Place, SNOWY_PASS } from '../scenery/places';
import { painting } from '../scenery/silk';

// The drill grounds of the six soldier lines.

const [W, H] = [552, 372];
const HORIZON = 170;
const FENCE = 214;
const CANVAS = ['#FFF3D6', '#E2C898', '#A8844E'] as const;
const TILES = ['#5A8C9C', '#2E5A6C', '#16303C'] as const;

const pitchedTent = () => at(0, 0, tent(CANVAS), 1.05);
const lookout = () => at(0, 0, watchtower(74, TILES), 0.9);

/** By line: the land, the colours of its flags, what stands at the fence and what in front. */
const GROUNDS: [Place, cloth: readonly [string, string], behind: () => string, before: () => string][] = [
  [MEADOW, ['#D8402C', '#7A1410'], pitchedTent, barricade],
  [NIGHT_CAMP, ['#9A5AE0', '#43207A'], pitchedTent, torch],
  [GATE, ['#3C82D8', '#163A7A'], lookout, barricade],
  [AUTUMN, ['#D8402C', '#7A1410'], pitchedTent, spearRack],
  [GORGE, ['#3CB878', '#0E5A3A'], pitchedTent, drum],
  [SNOWY_PASS, ['#F0B030', '#9A5A10'], lookout, spearRack],
];

/**
 * The place of a row in `GROUNDS` makes the file name: the first gives 20001, the sixth 20006.
 * Moving a row gives its picture to another file.
 */
export default [
  ...GROUNDS.map(([place, cloth, behind, before], index) =>
    painting(`res/ui/bingying_${20001 + index}.png`, W, H, () => {
      const side = [
        at(70, FENCE - 4, palisade(190, 34)) + at(172, FENCE + 2, flag(cloth), [-0.8, 0.8]),
        at(54, FENCE + 14, behind()) + at(38, 296, before()),
      ].join('');
      // The second `side` starts at W and runs backwards, so what stands at 54 on the left stands
      // at 552 - 54 = 498 on the right.
      const scene = [
        view(place, W, HORIZON) + side + at(W, 0, side, [-1, 1]) + halo(W / 2, 190, 170, '#FFF3C4', 0.55),
        path(rect(0, 0, W, 84), fading('#1C0808', '0,0.75 0.5,0.45 1,0')),
        path(rect(0, H - 104, W, 104), fading('#1C0808', '0,0 0.5,0.75 1,0.92')),
      ];
      // The layers are joined before the clip, so one outline cuts land, props and bands alike.
      return clip(hollowRect(0, 0, W, H, 8), scene.join(''));
    }),
  ),
  ...brushWords({ bingying: '兵营', tuijie: '退阶' }, { size: 50, maxWidth: 216 }),
  ...brushWords({ zhuanzhi: '转职' }, { size: 32 }),
];
