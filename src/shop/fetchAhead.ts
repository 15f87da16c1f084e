/** What summoning and recharging show first: both lie one tap from the main screen, and the offers come unasked. */
export const SHOP_ART = [
  'res/ui/shouchong_bg.png',
  'res/ani/hero/diaochan.ani',
  'res/ui/xianshifanlitu.png',
  'res/atlas/shangcheng.atlas',
  'res/vip_shuzi.png',
  'res/ui/zhaohuan_wujiang1.png',
  'res/ui/zhaohuan_wujiang2.png',
];
