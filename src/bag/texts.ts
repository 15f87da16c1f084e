/*
 * Holds the wording of the bag: its tabs, its buttons and the notices on using and restoring
 * things.
 */
import { MOST_RESTORED } from './restore/messages';

export const TEXT_BAG_NONE_HERO = '只有未培养过的武将才可作为材料';
export const TEXT_BAG_NONE_EQUIP = '只有未培养过的装备才可作为材料';

export const TEXT_BAG_TAB = ['道具', '武将', '装备', '灵符'];
export const TEXT_BAG_USE = '使用';
export const TEXT_BAG_ALLUSE = '批量使用';
export const TEXT_ROLE_QIANWANG = '前往';
export const TEXT_BAG_BREACH = '突破';
export const TEXT_BAG_BATCH = '批量还原';
export const TEXT_BAG_USE_TIP3 = '无法使用';
export const TEXT_BAG_USE_TIP4 = '没有物品';
export const TEXT_BAG_INFO1 = '征收次数增加！';
export const TEXT_BAG_INFO2 = '道具使用成功';
export const TEXT_BAG_INFO3 = '平叛剿匪次数增加！';

/**
 * The limit comes from the restore messages, so the promise to the player and the number used
 * there cannot drift apart.
 */
export const TEXT_BAG_BATCH_INFO1 = `点击进行勾选，每次最多${MOST_RESTORED}个~`;
export const TEXT_BAG_BATCH_INFO2 = '武将和装备会被还原到初始状态,并返还部分资源!';
export const TEXT_BAG_BATCH_INFO3 = '还原';
export const TEXT_BAG_BATCH_INFO4 = '请先进行勾选，再点击还原';
