/**
 * Names the paintings, the animation and the atlas that the blood war uses.
 */
export const MAP_PAINTING = 'res/new_lianmengmap.png';
export const FIELD_PAINTING = 'res/ui/xuezhan_zhanchang.png';
export const POSTER = 'res/ui/xzsgy.png';
export const CLASH = 'res/ani/effect_ui/zhengzhan.ani';
export const BLOOD_ATLAS = 'res/atlas/xuezhan.atlas';
