/*
 * The tournament's own wording, grouped by screen. The two payout notices are computed from
 * TOURNAMENT_WEEK, so they follow a change of the timetable.
 */
import { timeOfWeek } from '@/core/moments';
import { TOURNAMENT_WEEK } from './messages';

/**
 * Shortens a full hour: a time that ends in 22:00 ends in 22点. Other minutes stay as they are.
 */
const hourOf = (moment: string) => timeOfWeek(moment).replace(':00', '点');

export const TEXT_BWDH_LAB_3 = '距本次结束：';
export const TEXT_BWDH_LAB_4 = '距下次开启：';
export const TEXT_BWDH_RUNNING = '进行中';
export const TEXT_BWDH_BTN_LAB_1 = '膜拜大神';
export const TEXT_BWDH_BTN_LAB_2 = '已被膜拜%d次';
export const TEXT_BWDH_ERROR_1 = '活动尚未开启';
export const TEXT_BWDH_ERROR_2 = '未获得神威夺魁资格';
export const TEXT_BWDH_ERROR_3 = '只有和霸主同服务器的玩家才能膜拜';
export const TEXT_BWDH_ERROR_4 = '今天膜拜次数已达上限';
export const TEXT_BWDH_RANK_REWARD_LAB1 = `神威夺魁挑战赛季奖励将于${hourOf(TOURNAMENT_WEEK.rest)}发放`;
/**
 * The valour season is paid when the might stage begins, hence that moment and not the valour one.
 */
export const TEXT_BWDH_RANK_REWARD_LAB2 = `勇武对决挑战赛季奖励将于${hourOf(TOURNAMENT_WEEK.might)}发放`;

/**
 * Read by index: 0 is valour and 1 is might, so the order must stay.
 */
export const TEXT_BZSH_TAB_NAME = ['勇武对决', '神威夺魁'] as const;
export const TEXT_YWSW_RANK_LAB_2 = '战力:';
export const TEXT_YWSW_RANK_LAB_3 = '积分:';

export const TEXT_YWDJ_BTN_LAB_1 = '排行榜';
export const TEXT_YWDJ_BTN_LAB_2 = '商店';
export const TEXT_YWDJ_BTN_LAB_3 = '奖励';
export const TEXT_YWDJ_BTN_LAB_4 = '刷新对手';
export const TEXT_YWDJ_BTN_LAB_5 = '积分';
export const TEXT_YWDJ_BTN_LAB_6 = '勇武';
export const TEXT_YWDJ_BTN_LAB_7 = '挑战';
export const TEXT_YWDJ_BTN_LAB2 = ['', '战斗胜利', '战斗失败'] as const;
export const TEXT_YWDJ_LAB_2 = '挑战次数:';
export const TEXT_YWDJ_LAB_3 = '跳过战斗';
export const TEXT_YWDJ_LAB_4 = '我的排行:';
export const TEXT_YWDJ_FREE = '免费';
export const TEXT_YWDJ_BROKEN = '该玩家数据异常，请刷新重试';
/**
 * Takes two numbers in this order: the level, then the VIP level.
 */
export const TEXT_YWDJ_TIP = '跳过要等级达到%d级\n或者VIP%d以上才能用哦~';

export const YW_RANK_TAB_LABS = ['每日奖励', '排名奖励'] as const;
export const YW_RANK_LAB_1 = '胜利场次达到%d次';

export const TEXT_SWDK_TIMES = '挑战次数：';
export const TEXT_SWDK_ERROR_1 = '超过扫荡上限';
export const TEXT_SWDK_ERROR_2 = '请求超时，请稍后重试';
