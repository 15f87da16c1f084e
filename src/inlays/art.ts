/**
 * Gives the paths of the inlay art, pictures and one .ani effect.
 */
export const JADE_DISC = 'res/ui/inlay_disc.png';
export const JADE_WORKSHOP = 'res/ui/inlay_workshop.png';
export const RUNE_SKY = 'res/ui/inlay_sky.png';
export const RUNE_RETREAT = 'res/ui/inlay_retreat.png';
export const LANTERN_LIGHT = 'res/ani/effect_ui/xingxing.ani';
