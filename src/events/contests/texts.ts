/*
 * Holds the display texts of both contests; a %d in them leaves room for a number.
 */
import { promptSpan } from '@/core/markup';

export const TEXT_LFQD_LAB_1 = '灵符密藏';
export const TEXT_LFQD_LAB_2 = '今天可挑战次数：';
export const TEXT_LFQD_LAB_3 = '刷新';
export const TEXT_LFQD_ERROR_3 = '购买次数已达上限';
export const TEXT_LFQD_REWARD_TITLE = '灵符秘藏';

export const TEXT_LFQD_WIN_LAB_1 = '奖励获得';
export const TEXT_LFQD_WIN_LAB_2 = '请抽取战斗奖励';
export const TEXT_LFQD_WIN_LAB_3 = '达到VIP%d可获得全部3个奖励';
/** The blanks leave room for the seconds. */
export const TEXT_LFQD_WIN_LAB_4 = '剩余时间：              （倒计时结束，系统自动翻牌）';
export const TEXT_LFQD_WIN_SECONDS = '%d秒';
export const TEXT_LFQD_WIN_CLOSE = '点击关闭';
export const TEXT_LFQD_WIN_TIP = '请先抽取战斗奖励';

export const TEXT_QXZL_LAB_1 = '击败足够的敌人即可开启宝箱！';
export const TEXT_QXZL_LAB_4 = '日志';
export const TEXT_QXZL_LAB_5 = '商店';
/**
 * Entry 0 names chest 1, and so on. The wins are spelt out as two, four and six, so these names
 * must change together with WIN_CHESTS.
 */
export const TEXT_QXZL_LAB_BOX = ['二胜宝箱', '四胜宝箱', '六胜宝箱'] as const;
export const TEXT_QXZL_REFRESH_TIP = promptSpan('刷新会重置宝箱进度，是否刷新？');
