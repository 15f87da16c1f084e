import { BAG_ART } from '@/bag/art';
import { USUAL_BATTLEFIELD } from '@/battle/constants';
import { res } from '@/core/res';
import { SHOP_ART } from '@/shop/fetchAhead';
import { SOCIAL_ART } from '@/social/art';
import { TURNING_LIGHT } from '@/ui/kit/popupParts';

/**
 * What every player has ready: the lights of rewards, the offers that come unasked, and what the fixed controls lead to.
 * A screen behind an icon or in a drawer declares its `firstArt` instead.
 */
export const NEAR_THE_MAIN_SCREEN = [
  ...Object.values(res.Atlas),
  res.PNG.PNG_Win,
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
