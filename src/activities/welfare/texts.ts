/*
 * Holds the Chinese wording of the welfare screens. Numbers fixed by the rules are built into the
 * text when the module loads, so a changed rule changes its sentence too. Placeholders such as
 * `%s` and `%d` are left for the caller, who must pass the values in the order in which they
 * stand.
 */
import { EXCHANGES_AT_ONCE, HOARD_VIP, ORDERS_AT_MEAL } from './rules';

export const TEXT_ACTION_DHYC = '兑换 1 次';
export const TEXT_ACTION_DHWC = `兑换 ${EXCHANGES_AT_ONCE} 次`;
/**
 * The first number is not the count of exchanges made: after 8 of them with a limit of 2, the
 * panel reads 0/2.
 */
export const TEXT_ACTION_EXCHARGE_INFO1 = '今日兑换次数:%s/%s';
export const TEXT_ACTION_EXCHARGE_INFO2 = '每次可得:';
export const TEXT_ACTION_RECHARGE_TIP = '不能进行兑换';
export const TEXT_EXCHANGE_SILVER_PITCH = '元宝换钱币，有机会暴击翻倍！';
export const TEXT_EXCHANGE_EXP_PITCH = '元宝换经验，有机会暴击翻倍！';
export const TEXT_EXCHANGE_VIP_NOTE = '提升VIP等级可增加每日兑换次数';

export const TEXT_ACTION_SIGN_TITLE = '连续登录%d天';
export const TEXT_ACTION_SIGN_INFO4 = '无法领取';
/**
 * The first number is how many days remain, the second which day's reward can be claimed again.
 */
export const TEXT_ACTION_SIGN_INFO5 = '%d天后可重复领取第%d天奖励';
export const TEXT_SIGN_IN_PITCH = '天天登录领元宝，\n连续越久，赏赐越丰厚！';
export const TEXT_VIP_GIFTS_PITCH = '每级VIP都有专属礼包，\n超低折扣，每种限购一次。';
export const TEXT_VIP_GIFTS_OWN_LEVEL = '当前等级：VIP%d';

export const TEXT_ONLINE_INFO1 = '领取';
export const TEXT_ONLINE_MSG3 = '不能重复领取';
export const TEXT_ONLINE_MSG4 = '尚未开放';
export const TEXT_ONLINE_MSG5 = '未到领取时间，无法领取';
export const TEXT_ONLINE_TITLE = '在线礼包';
export const TEXT_ONLINE_PITCH = '在线越久，礼包越丰厚';

export const TEXT_YBWL_INFO1 = '前往激活';
export const TEXT_YBWL_INFO2 = '领取';
export const TEXT_YBWL_MSG3 = '没有奖励';
export const TEXT_YBWL_MSG5 = '无法领取';
export const TEXT_YBWL_TITLE = '一本万利';
export const TEXT_YBWL_AMOUNT = '已累积元宝';
export const TEXT_YBWL_PITCH = `聚宝盆里元宝生生不息，VIP${HOARD_VIP}即可全部领取！`;

export const TEXT_ACTION_DWSY_INFO1 = '参加盛宴可获得平叛剿匪次数哦~';
export const TEXT_ACTION_DWSY_INFO2 = `参与盛宴即可获得${ORDERS_AT_MEAL}枚平叛令`;
export const TEXT_ACTION_DWSY_INFO3 = '大吃一顿';
/**
 * Takes twelve numbers, four for each of three meals: opening hour and minute, then closing hour
 * and minute. `meals()` is cut to three rows, so a fourth meal would need a longer text here as
 * well.
 */
export const TEXT_ACTION_DWSY_INFO4 = '%d:%d-%d:%d      %d:%d-%d:%d      %d:%d-%d:%d';
export const TEXT_ACTION_DWSY_CMD5 = '未到领取时间';
export const TEXT_MEAL_NAMES = ['午宴', '晚宴', '夜宴'];

export const TEXT_MYSTERY_INFO0_1 = '点击任意关闭';
export const TEXT_MYSTERY_INFO0_2 = '放弃';
export const TEXT_MYSTERY_INFO0_3 = '购买';
export const TEXT_MYSTERY_INFO0_4 = '剩余:%s';
export const TEXT_MYSTERY_INFO0_5 = '领取';
export const TEXT_MYSTERY_INFO0_6 = '放弃';
/**
 * Stands on the button when the robber's power exceeds the player's, as with 501 against 500.
 */
export const TEXT_MYSTERY_INFO0_8 = '未达成';
export const TEXT_MYSTERY_INFO1_1 = '打劫！有钱的交钱,没钱的借钱,麻利点!';
export const TEXT_MYSTERY_INFO1_2 = '男的站左边,女的站右边,快点!\n (满足战力可反杀夺宝)';
export const TEXT_MYSTERY_INFO1_3 = '敌方战力:';
export const TEXT_MYSTERY_INFO1_4 = '我的战力:';
export const TEXT_MYSTERY_INFO2_1 = '辎重清仓大甩卖啦!这位大人要不要看看?';
export const TEXT_MYSTERY_INFO2_2 = '乱世征战,粮草为重,降价促销,千载难逢!';
export const TEXT_MYSTERY_INFO2_3 = '原价:';
export const TEXT_MYSTERY_INFO2_4 = '现价:';
export const TEXT_MYSTERY_MSG4 = '战力不足';
export const TEXT_MYSTERY_MSG6 = '超时无法购买';
export const TEXT_MYSTERY_TITLE = '神秘豪礼';

export const TEXT_XSQG_INFO1 = '每种礼包限购1次';
/**
 * Wordings are picked by position, so a new order would swap their meanings.
 */
export const TEXT_XSQG_INFO2 = ['购买', '已购买', '未购买'] as const;
export const TEXT_XSQG_INFO3 = '活动开始时间：';
export const TEXT_XSQG_INFO4 = '活动结束时间：';
export const TEXT_XSQG_INFO5 = 'VIP%d可购买';
export const TEXT_XSQG_INFO6 = '原价:';
/**
 * A Chinese discount names the tenths still to be paid: 3 here means 30 percent of the old price,
 * not 30 percent off.
 */
export const TEXT_XSQG_SHARE = '%s折';
export const TEXT_XSQG_MSG5 = '无法购买';
