/**
 * Holds the Chinese wording of the campaign's stage and city screens. Entries with %d or %s are
 * templates, filled in by their users. Arrays are looked up by number, so the order of their
 * entries must not change.
 */
export const TEXT_WORLD_MAP_PERHOUR = '/小时';
/**
 * Indexed by `isAutoBattle`: 0 is off, 1 is on.
 */
export const TEXT_AUTO_BATTLE_OPEN = ['自动战斗已关闭', '自动战斗已开启'] as const;
export const TEXT_CANNOT_AUTO_BATTLE = '主公大人，自动战斗要通关%d\n或者VIP%d以上才能用哦~';

export const TEXT_CITY_1_LAB_1 = '攻打目标';
export const TEXT_CITY_1_LAB_2 = '本郡守将';
export const TEXT_CITY_1_LAB_3 = '自动';
export const TEXT_CITY_1_BTN_1 = '查看详情';
export const TEXT_CITY_1_BTN_2 = '立即前往';
/**
 * Here 0 means the kills are reached and 1 that they are not.
 */
export const TEXT_CITY_1_TIP = ['杀敌数已达成', '杀敌数未达成'] as const;
export const TEXT_FIGHT_UNDER_WAY = '战斗正在进行中，请稍候';
export const TEXT_CITY_2_LAB_1 = '推荐战力';
export const TEXT_CITY_2_LAB_2 = '杀敌波数';
export const TEXT_CITY_2_LAB_3 = '攻打目标';
export const TEXT_CITY_2_BTN_1 = '城池详情';
export const TEXT_CITY_2_BTN_2 = '攻占城池';
export const TEXT_CITY_LIST_LAB_5 = '首位破城者:';
export const TEXT_CITY_LIST_LAB_6 = '暂无';

export const TEXT_CITY_DETAIL_LAB_1 = '事件奖励';
export const TEXT_CITY_DETAIL_LAB_2 = '守城武将';
export const TEXT_CITY_DETAIL_BTN_1 = '攻占城池';
export const TEXT_CITY_DETAIL_BTN_2 = '敌将详情';
export const TEXT_CITY_DETAIL_TIP = '关卡进度';

export const TEXT_ENEMY_DETAIL_LABS = ['攻击', '物防', '法防', '生命'] as const;
/**
 * The empty entry keeps physical at 1 and magic at 2.
 */
export const TEXT_ENEMY_DETAIL_LAB1 = ['', '攻击方式 物理攻击', '攻击方式 法术攻击'] as const;
export const TEXT_ENEMY_DETAIL_LAB_4 = '介绍';

export const TEXT_FIGHT_WIN = '成功占领%s，安排驻军，发榜安民。';
export const TEXT_FIGHT_WIN_LOOT = '缴获物资';
export const TEXT_FIGHT_WIN_CHEER = '恭喜主公~';
