/** The paintings and lights of growth. A hub fetches `GROWTH_ART` ahead of its tabs. */
export const SCENE = {
  camp: 'res/ui/junying.png',
  drillGround: 'res/ui/jiaochang.png',
  altar: 'res/ui/jinjietai.png',
  retreat: 'res/ui/yanwu.png',
  heavens: 'res/ui/juexingtai.png',
  card: 'res/ui/zhuanshengka.png',
};

/** The words above a general who is celebrated. */
export const OCCASION = { rebirth: 'peiyang/zhuansheng.png', awakening: 'peiyang/juexing.png' };

export const LIGHT = {
  levelUp: 'res/ani/effect_ui/wujiangshengji.ani',
  advance: 'res/ani/effect_ui/wujiangjinjie.ani',
  bar: 'res/ani/effect_ui/jingyantiao.ani',
  skill: 'res/ani/effect_ui/shengji.ani',
};

export const GROWTH_ART = [...Object.values(SCENE), ...Object.values(LIGHT), 'res/atlas/peiyang.atlas'];
