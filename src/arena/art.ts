/**
 * Gathers the resource paths of the arena's pictures. HUB_ART and LADDER_ART bundle them into
 * lists that the screens hand to `firstArt` under their own names.
 */
export const PAINTING = {
  arena: 'res/ui/jjc_bg.png',
  hub: 'res/ui/bwdh_bg.png',
  valour: 'res/ui/yongwu_bg.png',
  might: 'res/ui/shenwei_bg.png',
};
export const STAGE_CARD = { valour: 'res/ui/yongwutu.png', might: 'res/ui/shenweitu.png' };
export const STAIRS = 'res/ui/tizi.png';
export const FLAME = 'res/ani/effect_ui/huopen.ani';

export const LADDER_ART = ['res/atlas/leitai.atlas', STAIRS];
export const HUB_ART = [PAINTING.hub, ...Object.values(STAGE_CARD), FLAME, 'res/atlas/leitai.atlas'];
