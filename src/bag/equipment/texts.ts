/*
 * Holds the wording of the screens for strengthening, refining and breaking through. Many entries
 * are templates whose %d a formatter fills in, in the order in which they stand. Some are pieces
 * of marked-up text that make a sentence only when joined, and a few depend on their punctuation,
 * because other code splits them at the full-width colon.
 */
import { LEVELS_AT_ONCE } from '@/core/heroes/records';
import { promptSpan, span } from '@/core/markup';

export const TEXT_EQUIP_QHDS = '强化大师';
export const TEXT_EQUIP_JLDS = '精炼大师';
export const TEXT_EQUIP_TIP1 = '点击装备进行强化';
export const TEXT_EQUIP_TIP2 = '点击装备进行精炼';
export const TEXT_EQUIP_TIP3 = '穿齐装备才能进行一键强化';
export const TEXT_EQUIP_YJQH = '一键强化';
export const TEXT_EQUIP_TITLE1 = '已激活强化大师%d级';
export const TEXT_EQUIP_TITLE2 = '已激活精炼大师%d级';
export const TEXT_EQUIP_EQUIP1 = '装备强化大师%d级';
export const TEXT_EQUIP_EQUIP2 = '装备精炼大师%d级';
export const TEXT_EQUIP_CONDITION1 = '(全身装备强化%d级)';
/**
 * Takes two numbers: the tier first, then the refining level.
 */
export const TEXT_EQUIP_CONDITION2 = '(全身%d阶装备精炼%d级)';
/**
 * This colon is half-width, as in the three below, so line() in changes.ts would not split it into
 * name and value.
 */
export const TEXT_EQUIP_INFO1 = '攻击:+%d';
export const TEXT_EQUIP_INFO2 = '物防:+%d';
export const TEXT_EQUIP_INFO3 = '法防:+%d';
export const TEXT_EQUIP_INFO4 = '生命:+%d';

export const TEXT_ROLE_ZBQH = '装备强化';
export const TEXT_EQUIP_QHJC = '强化加成';
/**
 * Keep the full-width colon: changes.ts splits here.
 */
export const TEXT_EQUIP_LEVEL = '等级：%d';
export const TEXT_EQUIP_QHYC = '强化 1 次';
export const TEXT_EQUIP_QHWC = `强化 ${LEVELS_AT_ONCE} 次`;
export const TEXT_EQUIP_QHCG = '装备强化成功';
export const TEXT_EQUIP_CZCG = '装备重铸成功';
export const TEXT_ROLE_CSTS = '当前已是最低等级';

const stressed = (text: string) => span(text, { color: '#ff0000', size: 24, bold: true });
/**
 * This and the six after it read as one sentence, with slots for the price, the level that results
 * and the percentage returned.
 */
export const TEXT_EQUIP_QRCSINFO1 = promptSpan('退化消耗');
export const TEXT_EQUIP_QRCSINFO2 = stressed('%d');
export const TEXT_EQUIP_QRCSINFO3 = promptSpan('元宝，武器强化等级变为');
export const TEXT_EQUIP_QRCSINFO4 = stressed('%d');
export const TEXT_EQUIP_QRCSINFO5 = promptSpan('级别并返还');
export const TEXT_EQUIP_QRCSINFO6 = stressed('%d%');
export const TEXT_EQUIP_QRCSINFO7 = promptSpan('的资源');

export const TEXT_EQUIP_ZBJL = '装备精炼';
export const TEXT_EQUIP_JLJC = '精炼加成';
export const TEXT_EQUIP_JLQSX = '精炼可提供全属性加成';
export const TEXT_EQUIP_JLXH = '精炼消耗';
/**
 * The first % belongs to the slot, the last is the percent sign that follows the number.
 */
export const TEXT_EQUIP_QSX = '精炼全属性：%d%';
export const TEXT_EQUIP_MAX = '恭喜主公,该装备已进阶至顶级!';
export const TEXT_EQUIP_CHONGZHU = '重铸';
export const TEXT_EQUIP_QSCL = '缺少精炼材料';
export const TEXT_EQUIP_JLCG = '装备精炼成功';
export const TEXT_EQUIP_THCG = '装备退化成功';
export const TEXT_EQUIP_ZBTH = '装备重铸';
export const TEXT_EQUIP_THFH = '退化返还';

export const TEXT_EQUIP_BREACH_TITLE = '装备突破';
export const TEXT_EQUIP_BREACH_INFO1 = '突破加成';
export const TEXT_EQUIP_BREACH_INFO2 = '突破消耗';
export const TEXT_EQUIP_BREACH_INFO3 = '突破';
export const TEXT_EQUIP_BREACH_INFO5 = '恭喜主公,该装备已升至极品，神兵盖世！';
export const TEXT_EQUIP_BREACH_QSX = '突破全属性：%d%';
