export const HALL = 'res/ui/dianjiangtai.png';
export const LIGHT = 'res/ani/effect_ui/wujiangguang.ani';

/** For the screens that draw heroes to fetch ahead. */
export const SHOWCASE_ART = [HALL, LIGHT, 'res/atlas/huode.atlas'];
