/*
 * Holds the wording of the mail screens; the line with the counts takes the unclaimed number
 * before the total and derives its 7 days from `MAIL_LASTS`.
 */
import { DAY } from '@/core/clock';
import { MAIL_LASTS } from './messages';

export const TEXT_MAIL_ALLRECEIVE = '一键领取';
export const TEXT_MAIL_ALLDELETE = '一键删除';
export const TEXT_MAIL_NOMAILTIP = '您还没有收到任何邮件哦！';
export const TEXT_MAIL_TOPTIP = `未领取奖励%d/%d,时效${MAIL_LASTS / DAY}天,请及时领取奖励`;
export const TEXT_MAIL_INFO = '详情';
export const TEXT_MAIL_DELETE = '删除';
export const TEXT_MAIL_ATTACHMENTS = '附件';
export const TEXT_MAIL_INFO1 = '没有已读邮件';
export const TEXT_MAIL_INFO2 = '没有可领取邮件';
export const TEXT_MAIL_INFO3 = '有邮件领取失败,对应背包已满,请前往合成或进阶,满足空位后再领取。';
