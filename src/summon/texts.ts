/**
 * Wording of the summon dialogs. `format` fills `%d` with a number of draws and `%s` with the
 * ticket's name, so a changed text must keep its placeholder.
 */
export const TEXT_SUMMON_TAB1 = '武将抽卡';
export const TEXT_SUMMON_TAB2 = '装备抽奖';
export const TEXT_SUMMON_PREVIEW = '预览';
export const TEXT_SUMMON_PREVIEW1 = '可获得奖励';

/**
 * This and the next text stand on either side of the quality marks and must read as one sentence
 * with them.
 */
export const TEXT_SUMMON_TIP1 = '可获得';
export const TEXT_SUMMON_TIP1_EX = '品质武将';
export const TEXT_SUMMON_TIP1_2 = '再抽卡%d次可得';
export const TEXT_SUMMON_SUMMON = '抽卡%d次';
/**
 * No placeholder, because the free draw is a single one.
 */
export const TEXT_SUMMON_SUMMONFREE = '抽卡1次\n免费';

export const TEXT_SUMMON_TIP2_1 = '可获得';
export const TEXT_SUMMON_TIP2_1_EX = '品质装备';
export const TEXT_SUMMON_TIP2_2 = '再抽奖%d次可得';
export const TEXT_SUMMON_FIND = '抽奖%d次';
export const TEXT_SUMMON_FINDFREE = '抽奖1次\n免费';

export const TEXT_SUMMON_OBTAIN = '点击获取%s';
export const TEXT_SUMMON_INFO3 = '免费不可用';
export const TEXT_SUMMON_INFO4 = '背包满';
