/**
 * Holds image paths under res/ui in one place for shared use.
 */
export const ALTAR = 'res/ui/lingfuzhengduo_bg.png';
export const CASKET = 'res/ui/lingfumizang.png';
export const TREASURY = 'res/ui/jinku.png';
export const PLAIN = 'res/ui/zhulu_bg.png';
