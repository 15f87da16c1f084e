/*
 * Shows animated figures side by side, so that missing actions or wrong sizes stand out. A grid
 * has a column for each key of `UNIT_ACTIONS` and a row for each fighter, and two larger figures
 * stand below it.
 */
import { UNIT_ACTIONS } from '@/core/unitActions';
import { FrameAnimation } from '@/engine';
import { caption, type GalleryPages } from './page';

/**
 * Animation file and scale.
 */
const FIGHTERS = [
  ['hero/guanyu', 0.5],
  ['hero/zhugeliang_2', 0.5],
  ['hero/sunshangxiang_3', 0.5],
  ['boss/wutugu', 0.65],
  ['boss/paoche2', 0.5],
  ['soldier/qibing_foe', 0.25],
] as const;

export const pages: GalleryPages = {
  /** Every action at the size of a fight, and two speakers at the size of a dialogue. */
  figures(page) {
    // A new action adds a column of 120 by itself.
    Object.keys(UNIT_ACTIONS).forEach((action, column) => {
      const x = 80 + column * 120;
      caption(page, action, 116, x - 44);
      FIGHTERS.forEach(([file, scale], row) => {
        page.add(new FrameAnimation(`res/ani/${file}.ani`, { play: action, x, y: 240 + row * 104 })).scale.set(scale);
      });
    });
    // The negative horizontal scale mirrors him; the vertical one stays positive to keep him
    // upright.
    page.add(new FrameAnimation('res/ani/hero/nan.ani', { play: 'ani_stand', x: 170, y: 1100 })).scale.set(-1.9, 1.9);
    page.add(new FrameAnimation('res/ani/hero/daqiao.ani', { play: 'ani_stand', x: 486, y: 1100 })).scale.set(2);
  },
};
