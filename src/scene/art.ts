import { USUAL_BATTLEFIELD } from '@/battle/constants';
import { res } from '@/core/res';
import { SHOP_ART } from '@/shop/art';
import { TURNING_LIGHT } from '@/ui/kit/popupParts';

/**
 * What every player has ready: the common atlases, the lights of rewards and what comes unasked. A screen that a tap opens
 * declares its `firstArt` instead.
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
  'res/ani/hero/daqiao.ani',
  ...SHOP_ART,
  USUAL_BATTLEFIELD,
];
