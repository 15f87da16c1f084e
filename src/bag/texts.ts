export const TEXT_BAG_NONE_HERO = '只有未培养过的武将才可作为材料';
export const TEXT_BAG_NONE_EQUIP = '只有未培养过的装备才可作为材料';
