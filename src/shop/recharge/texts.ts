/*
 * Holds the wording of the recharge screens, partly as plain text and partly as styled spans whose
 * `%d` marks are filled in by the callers.
 */
import { promptSpan, span } from '@/core/markup';

export const TEXT_CHONGZHI_INFO1 = '特权';
export const TEXT_CHONGZHI_YUAN = '￥%d';
export const TEXT_CHONGZHI_DIAMOND = '%d元宝';
export const TEXT_CHONGZHI_DOUBLE = '首充赠送双倍元宝！';
/**
 * The single space is where `VipFrame` breaks the text into two lines; it replaces only the first
 * one, so another space before it would move the break.
 */
export const TEXT_CHONGZHI_TRIBLE =
  '开服前三天，首次充值任意档位金额，可获3倍元宝返利！ 充值全部档位将重置所有档位的首次返利！';

const plain = (text: string) => span(text, { color: '#fff3d6', size: 20, bold: true });
const bright = (text: string) => span(text, { color: '#ffd200', size: 22, bold: true });

export const TEXT_CHONGZHI_VIPTEXT1 = plain('再充值');
export const TEXT_CHONGZHI_VIPTEXT2 = bright('%d元');
export const TEXT_CHONGZHI_VIPTEXT3 = plain('即可成为');
export const TEXT_CHONGZHI_VIPTEXT4 = bright('VIP%d');
/** For the levels that need no set amount. */
export const TEXT_CHONGZHI_VIPANY = plain('充值') + bright('任意金额') + plain('即可提升VIP');

export const TEXT_FIRSTCHONG_INFO1 = '四倍元宝机会仅有一次，机不可失';
export const TEXT_FIRSTCHONG_INFO2 = '貂 蝉';
export const TEXT_FIRSTCHONG_INFO3 = '群体回血，属性提升';

const stressed = (text: string) => span(text, { color: '#c62d14', size: 24, bold: true });

/**
 * Filled in this order: price, diamonds, VIP level.
 */
export const TEXT_CHONGZHI_FIRST1 =
  promptSpan('首充4倍返利只有1次！推荐充值') +
  stressed('%d元') +
  promptSpan('，可获') +
  stressed('%d元宝') +
  promptSpan('，直升vip%d！');
export const TEXT_CHONGZHI_FIRST2 = '充推荐金额';
export const TEXT_CHONGZHI_FIRST3 = '仍然充值';
