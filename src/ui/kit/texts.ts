export const TEXT_TASK_BTN1 = '领取';
export const TEXT_TASK_BTN2 = '跳转';
export const TEXT_TASK_BTN3 = '未完成';
export const TEXT_TASK_BTN4 = '已完成';
export const TEXT_BUTTON_GO = '前往';

export const TEXT_ACTION_CLOSE_TIP = '活动已关闭';

export const TEXT_ARENA_BUY_TIMES_LAB_1 = '剩余次数：';
export const TEXT_ARENA_BUY_TIMES_LAB_2 = '最大可购买次数：';
export const TEXT_ARENA_BUY_TIMES_LAB_3 = '取消';
export const TEXT_ARENA_BUY_TIMES_LAB_4 = '购买';
export const TEXT_ARENA_BUY_TIMES_LAB_5 = '挑战';

export const TEXT_RANK_3 = '未上榜';
export const TEXT_ZSFB_RANK_LAB_2 = '暂无数据';
export const TEXT_TFLB_LAB_3 = '我的排名:';
export const TEXT_TIME_LEFT = '剩余时间：';
