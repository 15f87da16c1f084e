/**
 * Paths of the pictures and animations for the bosses' screens; LV_BU_ART bundles Lü Bu's pair.
 */
export const REBEL_CAMP = 'res/ui/panjunying.png';
export const HULAO_GATE = 'res/ui/taofalvbutu.png';
export const BRIDAL_STAGE = 'res/ui/biwuzhaoqintu.png';
export const LV_BU_FIGURE = 'res/ani/hero/lvbu.ani';
export const OFFER_LIGHT = 'res/ani/effect_ui/nvjiangguang.ani';

export const LV_BU_ART = [HULAO_GATE, LV_BU_FIGURE];
