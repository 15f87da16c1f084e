/**
 * Holds short wording that the player reads, as plain constants without logic, for other modules
 * to import.
 */
export const TEXT_TASK_BTN1 = '领取';
export const TEXT_TASK_BTN2 = '跳转';
export const TEXT_TASK_BTN3 = '未完成';
export const TEXT_TASK_BTN4 = '已完成';
export const TEXT_BUTTON_GO = '前往';

export const TEXT_ACTION_CLOSE_TIP = '活动已关闭';

/**
 * Labels that end in a colon, like this one, need a value after them.
 */
export const TEXT_ARENA_BUY_TIMES_LAB_1 = '剩余次数：';
export const TEXT_ARENA_BUY_TIMES_LAB_2 = '最大可购买次数：';
export const TEXT_ARENA_BUY_TIMES_LAB_3 = '取消';
export const TEXT_ARENA_BUY_TIMES_LAB_4 = '购买';
export const TEXT_ARENA_BUY_TIMES_LAB_5 = '挑战';

export const TEXT_RANK_3 = '未上榜';
export const TEXT_ZSFB_RANK_LAB_2 = '暂无数据';
export const TEXT_TFLB_LAB_3 = '我的排名:';
export const TEXT_TIME_LEFT = '剩余时间：';

export const TEXT_BAG_CULTURE = '已培养';
export const TEXT_OWN_BAND = '当前';
export const TEXT_COST = '消耗';
export const TEXT_REFUND = '返还';
export const TEXT_AT_LIMIT = '已满';
export const TEXT_EXCHANGE = '兑换';
export const TEXT_EXCHANGES_LEFT = '次数：';
/**
 * Begins with "after", so a time has to be put in front of it.
 */
export const TEXT_LFQD_LAB_4 = '后回复1次挑战次数';

export const TEXT_ARENA_LOG_LAB_3 = '排名上升';
export const TEXT_ARENA_LOG_LAB_4 = '排名下降';
export const TEXT_ARENA_LOG_LAB_5 = '排名未改变';
