/*
 * Holds the wording of the hero growth screens, from levels and advancing to skills and awakening.
 * Plain labels are bare strings, while the questions put before a costly step are styled as markup
 * through two small helpers.
 */
import { LEVELS_AT_ONCE } from '@/core/heroes/records';
import { span } from '@/core/markup';

const asking = (text: string, color = '#522f09') => span(text, { color, size: 24, bold: true, align: 'left' });
/**
 * The same style as the words around it, but red, so that the cost and the outcome stand out in a
 * question.
 */
const figure = (text: string) => asking(text, '#ff0000');

// Level
export const TEXT_ROLE_WJSHUXING = '武将属性';
export const TEXT_ROLE_JINGYAN = '当前武将经验:';
export const TEXT_ROLE_TIGAO1 = '升 1 级';
/**
 * The number comes from LEVELS_AT_ONCE, so the label changes together with that constant, whatever
 * the 5 in the name says.
 */
export const TEXT_ROLE_TIGAO5 = `升 ${LEVELS_AT_ONCE} 级`;
export const TEXT_ROLE_CHONGSHENG = '重生';
export const TEXT_ROLE_CSCG = '重生成功';
/**
 * INFO1 to INFO7 are pieces of one sentence and make sense only in this order: the price in
 * ingots, the level he returns to, then the percentage given back.
 */
export const TEXT_ROLE_QRCSINFO1 = asking('重生消耗');
export const TEXT_ROLE_QRCSINFO2 = figure('%d');
export const TEXT_ROLE_QRCSINFO3 = asking('元宝，武将等级与技能变为');
export const TEXT_ROLE_QRCSINFO4 = figure('%d');
export const TEXT_ROLE_QRCSINFO5 = asking('级并返还');
export const TEXT_ROLE_QRCSINFO6 = figure('%d%');
export const TEXT_ROLE_QRCSINFO7 = asking('的资源');
export const TEXT_ROLE_LVUP_INFO5_1 = '武将等级不能超过主公等级';
export const TEXT_ROLE_LVDOWN_INFO4_1 = '元宝不足';

// Advance
export const TEXT_ROLE_JJXH = '进阶消耗';
export const TEXT_ROLE_ZSXH = '转生消耗';
export const TEXT_ROLE_ZZJC = '助战加成';
export const TEXT_ROLE_ZZJC_INFO = '（助战时可提供属性加成）';
export const TEXT_ROLE_QUANSHUXING = '全属性';
export const TEXT_ROLE_SXTS = '属性提升';
export const TEXT_ROLE_SXXJ = '属性下降';
export const TEXT_ROLE_MAX = '恭喜主公,该武将已进阶至顶级!';
export const TEXT_ROLE_JINJIE = '进阶';
export const TEXT_ROLE_YIZHUAN = '一转';
export const TEXT_ROLE_ERZHUAN = '二转';
export const TEXT_ROLE_GENGHUAN = '点击更换\n武将';
export const TEXT_ROLE_SAME_QUALITY = '(消耗同品质武将)';
export const TEXT_ROLE_QSWJ = '缺少进阶消耗武将';
export const TEXT_ROLE_JJQRINFO1 = asking('您是否要消耗神将进行进阶？');

// Skills
export const TEXT_ROLE_BUFF = 'Buff技能';
export const TEXT_ROLE_YJSJ = '一键升级';
export const TEXT_ROLE_ZHUDONG = '主动';
export const TEXT_ROLE_BEIDONG = '被动';
export const TEXT_ROLE_JNTS = '技能提升成功';
/**
 * Here the hero's level is the ceiling; for the hero himself it is the lord's level.
 */
export const TEXT_ROLE_LVUP_INFO5_2 = '技能等级不能超过武将等级';

// Awakening
export const TEXT_ROLE_AWAKEN_INFO1 = '觉醒消耗';
export const TEXT_ROLE_AWAKEN_INFO2 = '觉醒';
export const TEXT_ROLE_AWAKEN_INFO3 = '退化';
export const TEXT_ROLE_AWAKEN_INFO4 = '觉醒+%d：      ';
export const TEXT_ROLE_AWAKEN_INFO5 = '退化返还';
export const TEXT_ROLE_AWAKEN_ALL = '全属性';
export const TEXT_ROLE_AWAKEN_UP_MSG3 = '材料不足';
export const TEXT_ROLE_AWAKEN_UP_MSG5 = '不能觉醒';
export const TEXT_ROLE_AWAKEN_UP_MSG6 = '觉醒已到上限';
