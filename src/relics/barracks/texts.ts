/*
 * Holds the wording of the barracks pages, with placeholders that the pages fill through format.
 * Where a number is also a rule, as in the label for several levels, it is taken from the same
 * constant.
 */
import { LEVELS_AT_ONCE } from '@/core/heroes/records';
import { promptSpan, span } from '@/core/markup';

const figure = (text: string) => span(text, { color: '#ff0000', size: 24, bold: true });

/**
 * Taken apart by position in CampBaseLayer: training first, then advance.
 */
export const TEXT_CAMP_TAB = ['练兵', '进阶'] as const;
export const TEXT_CAMP_INFO1 = '兵种属性';
export const TEXT_CAMP_INFO2 = '拥有经验：';
export const TEXT_CAMP_INFO3 = '兵种名称: %s';
export const TEXT_CAMP_INFO4 = '兵种特性: %s';
export const TEXT_CAMP_INFO5 = '特殊加成: %s';
export const TEXT_CAMP_INFO6 = '等级  %d级';
export const TEXT_CAMP_INFO8 = '降级';
export const TEXT_CAMP_INFO11 = '点击图标进入兵种详情';
export const TEXT_CAMP_ADD1 = '升1级';
export const TEXT_CAMP_ADD5 = `升${LEVELS_AT_ONCE}级`;
/**
 * This and the next six are joined in order into one question; the second, fourth and sixth are
 * the figures set in between.
 */
export const TEXT_CAMP_QRCSINFO1 = promptSpan('重生消耗');
export const TEXT_CAMP_QRCSINFO2 = figure('%d');
export const TEXT_CAMP_QRCSINFO3 = promptSpan('元宝，兵种等级变为');
export const TEXT_CAMP_QRCSINFO4 = figure('%d');
export const TEXT_CAMP_QRCSINFO5 = promptSpan('级并返还');
export const TEXT_CAMP_QRCSINFO6 = figure('%d%');
export const TEXT_CAMP_QRCSINFO7 = promptSpan('的资源');

export const TEXT_CAMP_EX_INFO1 = '属性提升';
export const TEXT_CAMP_EX_INFO2 = '进阶消耗';
export const TEXT_CAMP_EX_INFO5 = '进阶';
export const TEXT_CAMP_EX_INFO6 = '退化';
/**
 * Takes the place of TEXT_CAMP_EX_INFO5 on the same button at step 10.
 */
export const TEXT_CAMP_EX_INFO7 = '转职';
export const TEXT_CAMP_EX_INFO8 = '转职消耗';
export const TEXT_CAMP_EX_INFO9 = '退阶返还';
export const TEXT_CAMP_EX_INFO10 = '属性降低';
export const TEXT_CAMP_EX_INFO11 = '退阶';
export const TEXT_CAMP_EX_INFO12 = '恭喜主公,该兵种已进阶至顶级!';
export const TEXT_CAMP_ADVUP_MSG3 = '进阶材料不足';
export const TEXT_CAMP_ADVUP_MSG4 = '当前已达最高阶级';
/**
 * Shown both at a click with no step below and when the request is refused as lowest.
 */
export const TEXT_CAMP_ADVDOWN_MSG4 = '当前已是最低阶级';
