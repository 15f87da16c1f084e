import { borrow } from '@/engine';
import { isBossStage } from '../stages';
import type { StageRow } from '../tables';

const RAYS = 'res/ani/effect_ui/yuanzhuanguang.ani';
const FOR_LOOT = [RAYS, 'res/ani/hero/daqiao.ani'];
const FOR_CAPTURE = [
  'res/ui/rays.png',
  'res/ui/shenglidiban.png',
  'res/ui/UI_zhanhoutu.png',
  'res/ani/effect_ui/win.ani',
  'res/ui/worldmap_mubu.png',
  'res/ui/worldmap_zhongyuan.png',
  'res/wordmap_ss.png',
  'res/ani/hero/sunshangxiang.ani',
  RAYS,
];

/** What follows a stage fight is over too soon to wait for its pictures: they load while the fight plays. */
export function fetchPopupsAhead(stage: StageRow) {
  for (const path of isBossStage(stage.id) ? FOR_CAPTURE : FOR_LOOT) borrow(path, () => {})();
}
