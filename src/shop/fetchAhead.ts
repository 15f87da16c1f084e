/** What recharging shows first: its offers also come unasked. */
export const SHOP_ART = [
  'res/ui/shouchong_bg.png',
  'res/ani/hero/diaochan.ani',
  'res/ani/hero/diaochan.ani.3',
  'res/atlas/chongzhi.atlas',
  'res/ui/xianshifanlitu.png',
  'res/atlas/shangcheng.atlas',
  'res/vip_shuzi.png',
];
