/**
 * Holds the words of the seasonal screens, as plain strings and as templates. In a template, `%d`
 * stands for a number and `%s` for a text, filled in the order in which they appear, so the code
 * that fills one depends on their number and order.
 */
export const TEXT_QTKH_DAY = ['第一天', '第二天', '第三天', '第四天', '第五天', '第六天', '第七天'] as const;

export const TEXT_QRKH_PITCH = '七天目标 重重好礼';
export const TEXT_QRKH_RULE = '每天开启新的目标，\n往日的奖励仍可领取。';
export const TEXT_QRKH_SHOWCASE = '天天登录 天天有礼';
export const TEXT_QRKH_INFO1 = '截止日期：%d年%d月%d日';
export const TEXT_QRKH_MSG4 = '尚未完成';

export const TEXT_KFZB_INFO1 = '排名越靠前,奖励越多,活动结束由邮件发放';
export const TEXT_KFZB_INFO5 = '已完成';
export const TEXT_KFZB_INFO6 = '参与奖';
export const TEXT_KFZB_INFO7 = '已上榜';
export const TEXT_KFZB_INFO10 = '我的信息:';
/**
 * Takes a filled line of `TEXT_KFZB_TARGET`, which gives for example 上榜需助战加成:75%.
 */
export const TEXT_KFZB_REQUIRED = '上榜需%s';
export const TEXT_KFZB_FLAG = ['成功夺取', '不服来夺'] as const;
/**
 * In the two lines on 加成 the last `%` is a plain percent sign: 102 gives 助战加成:102%. The numbers
 * arrive there already brought from hundredths to whole percent.
 */
export const TEXT_KFZB_TARGET = [
  '元宝招募:%d次',
  '元宝抽装:%d',
  '主公等级:%d',
  '玉石评分:%d',
  '助战加成:%d%',
  '精炼加成:%d%',
  '战力值:%d',
] as const;

export const TEXT_XSCJ_PITCH = '冲级即送名将';
export const TEXT_XSCJ_LAB_1 = '限时冲级奖励';
export const TEXT_XSCJ_LAB_2 = '剩余时间:';
export const TEXT_XSCJ_LAB_3 = '领取';
export const TEXT_XSCJ_LAB_4 = '已领取';

export const TEXT_QRQD_SIGN = '点击签到';
export const TEXT_QRQD_INFO1 = '活动日期:%s';
export const TEXT_QRQD_INFO2 = '第%d天';
export const TEXT_QRQD_INFO3 = '累计签到%d天可获得';
export const TEXT_QRQD_MSG3 = '尚未开放';
export const TEXT_QRQD_MSG4 = '不能领取奖励';
export const TEXT_QRQD_MSG5 = '已经领取奖励';
export const TEXT_QRQD_MSG6 = '活动已经结束';

export const TEXT_XFPH_INFO1 = '累计消费超过%d元宝(幸运摇奖不计),前%d名可获得对应奖励,活动结束后由邮件发放';
export const TEXT_XFPH_INFO3 = '查看分区';
export const TEXT_XFPH_INFO4 = '累计消费:';
export const TEXT_XFPH_INFO5 = '元宝';
export const TEXT_XFPH_INFO6 = '第%d名';
/**
 * Six numbers for two dates, three for each, in one line.
 */
export const TEXT_XFPH_INFO8 = '%d/%d/%d-%d/%d/%d';
export const TEXT_XFPH_INFO9 = '活动日期:';
export const TEXT_XFPH_INFO10 = '我的排名:';
export const TEXT_XFPH_INFO12 = '虚位以待';
export const TEXT_XFPH_INFO13 = '未上榜';
