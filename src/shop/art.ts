import { skillPageOf } from '@/core/unitActions';

const HOSTESS = 'res/ani/hero/diaochan.ani';

/** What the offer of a first recharge shows, which may greet a player. */
export const FIRST_RECHARGE_ART = [
  'res/ui/shouchong_bg.png',
  HOSTESS,
  skillPageOf(HOSTESS),
  'res/atlas/chongzhi.atlas',
];

/** What recharging shows first: its offers also come unasked. */
export const SHOP_ART = [
  ...FIRST_RECHARGE_ART,
  'res/ui/xianshifanlitu.png',
  'res/atlas/shangcheng.atlas',
  'res/vip_shuzi.png',
];
