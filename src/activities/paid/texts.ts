/*
 * Holds the words of the paid activities, as whole sentences, templates with %d, and fragments to
 * be joined with a number. Day counts that the rules define are worked into the sentences when the
 * module loads, so they follow a change there.
 */
import { DAY } from '@/core/clock';
import { CARDS, SUBSCRIBED_FOR } from './rules';

export const TEXT_ACTION_GROW_INFO = '等级达到%d级可领取';
export const TEXT_ACTION_GROW_INFO2 = '仅需';
export const TEXT_ACTION_GROW_INFO3 = '当前VIP等级';
export const TEXT_ACTION_GROW_INFO4 = '以上才可购买成长基金哦~';
export const TEXT_ACTION_GROW_BUY_INFO5 = '不能购买';
export const TEXT_FUND_PITCH = '购买基金达成条件后即可领取返利！';

export const TEXT_ACTION_GROW_CZ = '充值';
export const TEXT_ACTION_RECHARGE_INFO1_1 = '单次充值';
export const TEXT_ACTION_RECHARGE_INFO1_2 = '累计充值';
export const TEXT_ACTION_DRLC_INFO1 = '今日累计充值';
export const TEXT_ACTION_RECHARGE_INFO2 = '已充值';
export const TEXT_ACTION_RECHARGE_INFO3 = '结束时间';
export const TEXT_ACTION_RECHARGE_INFO4 = '可领取次数:';
export const TEXT_ACTION_RECHARGE_TIP2 = '只记录单笔充值元宝付费金额';

// A number stands in each run of blanks.
export const TEXT_ACTION_INFO101 = '月卡';
export const TEXT_ACTION_MONTH_ZSK = '周卡';
/**
 * The gap is wider here than in the week card's line. Changing the number of blanks moves the
 * words after it away from their number.
 */
export const TEXT_ACTION_MONTH_INFO1_1 = '购买月卡立即获得                  元宝';
export const TEXT_ACTION_MONTH_INFO1_2 = '购买周卡立即获得               元宝';
export const TEXT_ACTION_MONTH_INFO2 = '挂机经验';
export const TEXT_ACTION_MONTH_INFO3 = '每日领取             元宝';
/**
 * Reads 30 days here and 7 in the line below, taken from the cards' rules.
 */
export const TEXT_ACTION_MONTH_INFO4_1 = `连续赠送${CARDS.month.days}天`;
export const TEXT_ACTION_MONTH_INFO4_2 = `连续赠送${CARDS.week.days}天`;
export const TEXT_ACTION_MONTH_INFO5 = '共获得                 元宝';
export const TEXT_ACTION_MONTH_LEFT = '剩余%d天';
export const TEXT_ACTION_MOON_TIP = '月卡周卡不计入首充活动哦！';

export const TEXT_TZLC_TAB = ['小本买卖', '大型商队'];
export const TEXT_TZLC_INFO1 = '只需要资助%d元宝即可获得价值超过';
export const TEXT_TZLC_INFO2 = '的反馈';
export const TEXT_TZLC_INFO3 = '可参与';
/**
 * The third entry needs its level put in front, while the fourth takes its number through %d.
 */
export const TEXT_TZLC_INFO4 = ['立即购买', '已购买', '级开启', 'VIP%d开启'] as const;
export const TEXT_TZLC_INFO5 = '第%d天可领';
/**
 * The number at the end of these names is the outcome code of the reply: for a purchase 5 is
 * levelTooLow and 6 vipTooLow, for a claim 5 is unavailable.
 */
export const TEXT_TZLC_BUY_MSG5 = '主公等级不足无法购买';
export const TEXT_TZLC_BUY_MSG6 = 'VIP等级不足无法购买';
export const TEXT_TZLC_GET_MSG5 = '无法领取';

export const TEXT_DJLB_INFO1 = '呀!等级不足,扫荡能快速提升等级哦!';
export const TEXT_DJLB_INFO2 = '已过期!';
export const TEXT_DJLB_INFO3 = '前往升级';
export const TEXT_DJLB_INFO4 = '后过期,请尽快购买';
/**
 * Continues a time left that is put before it.
 */
export const TEXT_DJLB_INFO5 = '%d级';
export const TEXT_DJLB_INFO6 = '点击前往';
export const TEXT_DJLB_INFO7 = '需要%d级才能购买';
export const TEXT_LEVEL_PACKS_PITCH = '过关升级，领取奖励喽！';

export const TEXT_JRTH_INFO1 = '剩余时间:';
export const TEXT_JRTH_INFO2 = '每天每个档位只能购买一次哦~ ';

/**
 * The length is divided by DAY to give whole days, here 30.
 */
export const TEXT_HJBK_INFO1 = `购买后可连续领取${SUBSCRIBED_FOR / DAY}天礼包！每档仅限购一次。`;
export const TEXT_HJBK_INFO3 = '级可购买';
export const TEXT_HJBK_INFO4 = '元购买';
export const TEXT_HJBK_INFO5 = '原价:%d元';
export const TEXT_HJBK_INFO6 = '领取';
export const TEXT_HJBK_INFO7 = '已领取';
export const TEXT_HJBK_INFO8 = '购买成功';
export const TEXT_HJBK_INFO9 = '已购买';
/**
 * Numbered like the outcomes of the claim: 5 is unavailable, 6 noSubscription.
 */
export const TEXT_HJBK_MSG5 = '无法领取';
export const TEXT_HJBK_MSG6 = '没有购买';

/**
 * The three days are written out in the sentence, so they do not follow any constant.
 */
export const TEXT_ZZLB_INFO1 = '限时三天,购卡可额外获得';
export const TEXT_ZZLB_INFO2 = '领取';
export const TEXT_ZZLB_INFO3 = '已领取';
export const TEXT_ZZLB_INFO5 = '今日领取奖励';
export const TEXT_ZZLB_INFO7 = '已过期';
export const TEXT_SUPREME_PITCH = '一次购买，每日领取%d元宝';
