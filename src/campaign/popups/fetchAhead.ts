import { borrow } from '@/engine';
import { TURNING_LIGHT } from '@/ui/kit/popupParts';
import { isBossStage } from '../stages';
import type { StageRow } from '../tables';

const FOR_LOOT = [TURNING_LIGHT, 'res/ani/hero/daqiao.ani'];
const FOR_CAPTURE = [
  'res/ui/rays.png',
  'res/ui/shenglidiban.png',
  'res/ui/UI_zhanhoutu.png',
  'res/ani/effect_ui/win.ani',
  'res/ui/worldmap_mubu.png',
  'res/ui/worldmap_zhongyuan.png',
  'res/wordmap_ss.png',
  'res/ani/hero/sunshangxiang.ani',
  TURNING_LIGHT,
];

/** What follows a stage fight is over too soon to wait for its pictures: they load while the fight plays. */
export function fetchPopupsAhead(stage: StageRow) {
  for (const path of isBossStage(stage.id) ? FOR_CAPTURE : FOR_LOOT) borrow(path, () => {})();
}
