/*
 * Holds the Chinese wording of the game activities as exported constants. Texts with `%d` or `%s`
 * are templates, so the number and order of their gaps have to suit the arguments the caller
 * passes. Several texts that end in a colon are plain prefixes to which the caller joins a value.
 * The two lines built from `SLOT_DRAWS` are put together once, when the module loads.
 */
import { SLOT_DRAWS } from './rules';

export const TEXT_GAMES_SHOP = '奇珍异宝 任君兑换';
export const TEXT_GAMES_PRIZES = '积少成多 好礼不断';

export const TEXT_HLZP_BTN_LAB = '抽奖';
export const TEXT_HLZP_LAB_1 = '跳过动画';
export const TEXT_HLZP_LAB_2 = '抽奖一定次数，可获丰厚奖励';
/**
 * The wheel appends what is left and the daily total: with 3 free spins and 1 used, the label ends
 * in 2/3.
 */
export const TEXT_HLZP_LAB_3 = '免费次数:';
/**
 * Both gaps take the results of `formatUnixtimestamp`, the start before the end.
 */
export const TEXT_HLZP_LAB_4 = '活动时间:%d - %d';
export const TEXT_HLZP_SHOP2_LAB_1 = '当前抽奖次数:';
export const TEXT_HLZP_SHOP2_LAB_2 = '抽将%d次可获得';
export const TEXT_HLZP_SHOP2_TITLE = '进度宝箱';

export const TEXT_XYCJ_TITLE = '幸运摇奖';
export const TEXT_XYCJ_MOST = '最高可得';
/** The gaps of the first are filled from the second. */
export const TEXT_XYCJ_INFO1 = `每充值        增加       摇奖（最多增加${SLOT_DRAWS.mostEarned}次）`;
/**
 * The amount comes from the rule itself, so the wording follows a change there. The run of spaces
 * has to keep step with the words of the line above.
 */
export const TEXT_XYCJ_INFO2 = `${SLOT_DRAWS.yuanEach}元        1次`;
export const TEXT_XYCJ_INFO3 = '活动结束时间:%s';
export const TEXT_XYCJ_INFO4 = '剩余次数:%d';
export const TEXT_XYCJ_INFO5 = '摇奖';
export const TEXT_XYCJ_MSG3 = '剩余次数不足';

export const TEXT_ZHXY_BTN_LAB_1 = '预览';
export const TEXT_ZHXY_BTN_LAB_2 = '兑换商店';
export const TEXT_ZHXY_BTN_LAB_3 = '幸运榜';
export const TEXT_ZHXY_BTN_LAB_4 = '免费';
export const TEXT_ZHXY_BTN_LAB_5 = '抽一次';
export const TEXT_ZHXY_BTN_LAB_6 = '抽十次';
export const TEXT_ZHXY_LAB_1 = '后活动结束';
export const TEXT_ZHXY_LAB_2 = '后免费';
export const TEXT_ZHXY_BOXES = '奖励:';
export const TEXT_ZHXY_DRAWN = '已抽%d次';
export const TEXT_ZHXY_ERROR_2 = '兑换所需道具不足';
export const TEXT_ZHXY_ERROR_3 = '兑换次数不足';
export const TEXT_ZHXY_SHOP_LAB_2 = '可兑换次数:';
/**
 * Two windows of the wheel use this: the boxes when too few spins were made, and the shop when a
 * purchase limit is reached. Any new wording has to suit both.
 */
export const TEXT_ZHXY_SHOP_GET_ERROR_2 = '次数不足';

export const TEXT_FJTX_INFO1 = '摇骰子';
export const TEXT_FJTX_INFO2 = '奖励';
export const TEXT_FJTX_INFO3 = '当前步数:';
export const TEXT_FJTX_INFO4 = '骰子数:';
export const TEXT_FJTX_INFO5 = '活动日期:%d';
export const TEXT_FJTX_INFO6 = '累计充值%d元';
export const TEXT_FJTX_INFO7 = '下次奖励%d倍！';
export const TEXT_FJTX_INFO8 = '每日登录领取';
export const TEXT_FJTX_OBTAIN = '获取';
export const TEXT_FJTX_MSG3 = '当前没有剩余骰子';
export const TEXT_FJTX_CHANNEL_INFO1 = '每日首次登录送%d颗骰子';
/**
 * `as const` makes this a readonly tuple, so a word is known by its position and the order must
 * not change. The third word differs from that of `TEXT_FJTX_REWARD_BTN`.
 */
export const TEXT_FJTX_CHANNEL_BTN = ['领取', '已领取', '前往'] as const;
export const TEXT_FJTX_REWARD_INFO1 = '累计步数%d步可领取';
export const TEXT_FJTX_REWARD_INFO2 = '%d步/%d步';
export const TEXT_FJTX_REWARD_BTN = ['领取', '已领取', '未完成'] as const;

export const TEXT_QQL_PICK = '请选择你想要的奖励';
export const TEXT_QQL_BEGIN = '开始';
export const TEXT_QQL_POINTS = '当前积分:';
export const TEXT_QQL_SHOP = '积分商城';
export const TEXT_QQL_OBTAIN = '获取途径';
export const TEXT_QQL_NO_PICK = '请先选择奖励';
export const TEXT_QQL_NO_COINS = '当前乐币不足';
export const TEXT_QQL_LOST = '游戏失败，只获得积分奖励';
export const TEXT_QQL_CHANNEL_INFO1 = '每日首次登录送%d乐币';
export const TEXT_QQL_REWARD_INFO1 = '累计积分%d可领取';
export const TEXT_QQL_REWARD_INFO2 = '%d分/%d分';

export const TEXT_DJP_TITLE = '点将谱';
export const TEXT_DJP_NOTE = '活动期间，兑换次数每日重置';
