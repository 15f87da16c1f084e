/**
 * Labels; %d marks where the number goes in the stat lines.
 */
export const TEXT_GEM_ATK = '攻击:%d';
export const TEXT_GEM_DEF = '防御:%d';
export const TEXT_GEM_RES = '法防:%d';
export const TEXT_GEM_HP = '生命:%d';
export const TEXT_GEM_INFO6 = '卸下';
export const TEXT_GEM_INFO9 = '穿戴';
