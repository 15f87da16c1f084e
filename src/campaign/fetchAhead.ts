import { BAG_ART } from '@/bag/art';
import { USUAL_BATTLEFIELD } from '@/battle/constants';
import { heroRow } from '@/core/heroes/tables';
import { speakersOf } from '@/hud/guide/stories';
import { SHOP_ART } from '@/shop/fetchAhead';
import { SOCIAL_ART } from '@/social/art';
import { TURNING_LIGHT } from '@/ui/kit/popupParts';
import { NO_PACKAGE } from './defeat/offer';
import { isBossStage } from './stages';
import type { StageRow } from './tables';

/**
 * What every player has ready: the lights of rewards, the offers that come unasked, and what the fixed controls lead to.
 * A screen behind an icon or in a drawer declares its `firstArt` instead.
 */
export const NEAR_THE_MAIN_SCREEN = [
  TURNING_LIGHT,
  'res/ui/rays.png',
  'res/ani/effect_ui/daojuzhuanguang.ani',
  'res/ani/effect_ui/huodengguang.ani',
  'res/ani/effect_ui/gongxihuode.ani',
  'res/ani/effect_ui/erbei.ani',
  'res/ui/gongdajudian.png',
  'res/ui/gongchengbg.png',
  'res/wordmap_ss.png',
  'res/atlas/jiangshan.atlas',
  'res/ani/effect_ui/zhengzhan.ani',
  'res/ani/hero/daqiao.ani',
  ...SOCIAL_ART,
  ...SHOP_ART,
  USUAL_BATTLEFIELD,
  ...BAG_ART,
  'res/ui/zhucheng_bg.png',
  'res/atlas/zhucheng.atlas',
  'res/atlas/zhenrong.atlas',
  'res/ui/yuemen.png',
];

/** What the buttons of a stage's panel lead to: its story, and the details with its defender. */
export const behindStagePanel = (stage: StageRow) => [
  ...speakersOf(stage.plotid),
  ...[heroRow(stage.main)].flatMap((defender) => defender?.animation ?? []),
  'res/ui/chenglou.png',
  'res/ui/dijiangbg.png',
];

const FOR_CAPTURE = [
  'res/ui/UI_zhanhoutu.png',
  'res/ani/effect_ui/win.ani',
  'res/ui/worldmap_mubu.png',
  'res/ui/worldmap_zhongyuan.png',
  'res/ani/hero/sunshangxiang.ani',
];

/** The pictures of the popups that may follow a stage's fight, which are over too soon to wait for them. */
export const afterStageFight = (stage: StageRow) => [
  ...(isBossStage(stage.id) ? FOR_CAPTURE : []),
  'res/ani/effect_ui/lose.ani',
  'res/ui/dusk.png',
  ...(stage.failpackageid === NO_PACKAGE ? [] : ['res/ani/hero/liubei.ani']),
];
