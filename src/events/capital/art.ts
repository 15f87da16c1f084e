/**
 * Keeps the picture paths of the capital in one place, so that drawing and loading ahead name the
 * same file.
 */
export const PALACE = 'res/ui/luoyang_gongque.png';
export const HILLSIDE = 'res/ui/luoyang_sanguan.png';
export const BURNING_GATE = 'res/ui/luoyang_chengmen.png';
export const VAULT = 'res/ui/luoyang_baozang.png';
export const GATE = 'res/ui/wan.png';
export const STAIRS = 'res/ui/tizi.png';

/** By gate. */
export const POST_TITLES = ['word/waichengshoujiang.png', 'word/neichengshoujiang.png', 'word/huangchengshoujiang.png'];
