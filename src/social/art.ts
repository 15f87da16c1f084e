export const NAMING_PICTURE = 'res/ui/gaimingzitu.png';
export const FREE_VIP_ART = { picture: 'res/ui/dengluviptu.png', hero: 'res/ani/hero/zhangliao.ani' };

/** Of the screens that lie one tap from the main screen. */
export const SOCIAL_ART = [
  'res/atlas/shejiao.atlas',
  ...['liaotian', 'mingpian', 'taoyuan', 'yizhan', 'paihang'].map((name) => `res/ui/shejiao_${name}.png`),
  'res/ui/youjiantu.png',
];
