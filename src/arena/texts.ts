/**
 * Holds the arena's wording. `words` wraps a phrase in a centred span, brown unless another colour
 * is given, so that a question can be put together from pieces in different colours.
 */
const words = (text: string, color = '#522f09') =>
  `<span style='align:center;color:${color};fontSize:22;'>${text}</span>`;

export const TEXT_ARENA_1 = '兑换商店';
export const TEXT_ARENA_2 = '排行榜';
export const TEXT_ARENA_3 = '日志';
export const TEXT_ARENA_4 = '奖励';
export const TEXT_ARENA_BTN2 = '防守部署';
export const TEXT_ARENA_BTN3 = '一键扫荡';
export const TEXT_ARENA_BTN4 = '刷新';
export const TEXT_ARENA_TIMES = '剩余挑战次数:';
export const TEXT_ARENA_ERROR2 = '今日战斗次数已达最大';
export const TEXT_ARENA_ERROR3 = '购买刷新已达上限';
export const TEXT_ARENA_ERROR4 = '今日刷新次数已达最大';
export const TEXT_ARENA_REFRESH_1 = words('是否花费');
/**
 * Takes the price in 元宝, while the `%d` of the fourth piece takes the purchases still open today.
 * The five pieces read in order as one question.
 */
export const TEXT_ARENA_REFRESH_2 = words('%d', '#ff0000');
export const TEXT_ARENA_REFRESH_3 = words('元宝购买刷新次数？今天还可购买');
export const TEXT_ARENA_REFRESH_4 = words('%d', '#ff0000');
export const TEXT_ARENA_REFRESH_5 = words('次');

export const TEXT_ARENA_RECORD_LAB_1 = '历史最高排名：';
export const TEXT_ARENA_RECORD_LAB_2 = '当前排名：';
export const TEXT_ARENA_RECORD_LAB_3 = '获得奖励：';

/**
 * The order follows ARENA_LOG_TYPE: the rewards at 0, the log at 1.
 */
export const TEXT_ARENA_LOG_TITLE = ['排名奖励', '竞技日志'] as const;
export const TEXT_ARENA_LOG_TIP = '每晚00：00排名奖励通过邮件发送';
export const TEXT_ARENA_LOG_LAB_1 = '我的排名：';
export const TEXT_ARENA_LOG_LAB_2 = '历史最高排名：';
