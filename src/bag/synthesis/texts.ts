/*
 * Holds the wording of synthesis, for single and for batch use.
 */
import { MATERIALS_PER_SYNTHESIS } from './rules';

export const TEXT_MIX_TAB = ['武将合成', '装备合成', '符纸合成'];
export const TEXT_MIX_HC = '合成';
export const TEXT_MIX_PLHC = '批量合成';
export const TEXT_MIX_INFO10 = '只有未培养过的武将和装备才可作为合成材料';
export const TEXT_MIX_INFO1_1 = '合成材料不足';
/**
 * The number is filled in once, when the module loads, so the text follows the rule if the rule
 * changes.
 */
export const TEXT_MIX_INFO1_2 = `当前没有${MATERIALS_PER_SYNTHESIS}份材料可添加`;
export const TEXT_MIX_MESSAGE3 = '材料稀有度错误';
export const TEXT_MIX_MESSAGE4 = '无可合成目标';
export const TEXT_MIX_MESSAGE5 = '包满了';
export const TEXT_MIX_MESSAGE6 = '材料不足';

export const TEXT_MIX_INFO1_1_1 = '选择需要批量合成的武将品质';
export const TEXT_MIX_INFO1_2_1 = '选择需要批量合成的装备品质';
export const TEXT_MIX_INFO1_3_1 = '选择需要批量合成的符纸品质';
export const TEXT_MIX_INFO2 = '选择要合成的数量';
export const TEXT_MIX_INFO3 = '当前拥有的批量合成材料';
/**
 * `%d` stays in the text until whoever shows it puts the number in.
 */
export const TEXT_MIX_STAR = '%d星';
export const TEXT_MIX_RUNE_MSG3 = '材料不足';
export const TEXT_MIX_RUNE_MSG4 = '不能进一步合成';
