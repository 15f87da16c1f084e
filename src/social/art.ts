/**
 * Keeps picture and animation paths that dialogs show or load early.
 */
export const NAMING_PICTURE = 'res/ui/gaimingzitu.png';
export const FREE_VIP_ART = { picture: 'res/ui/dengluviptu.png', hero: 'res/ani/hero/zhangliao.ani' };

export const LETTER = 'res/ui/youjiantu.png';
