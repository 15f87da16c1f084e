/*
 * Holds the wording of the jade screens; limits that appear in a sentence are taken from the rule
 * constants, so text and rule change together.
 */
import { STONES_PER_COMBINING } from '@/core/bag/jade';
import { MOST_OF_A_KIND } from '../messages';

export const TEXT_GEM_INFO1 = '（宝玉镶嵌                                 ）';
export const TEXT_GEM_INFO3 = '基础信息';
export const TEXT_GEM_INFO4 = '玉石合成';
export const TEXT_GEM_INFO5 = '玉石背包';
export const TEXT_GEM_INFO8 = '合成';
export const TEXT_GEM_INFO10 = '合成';
export const TEXT_GEM_INFO11 = '一键合成';
export const TEXT_GEM_INFO12 = '需要';
export const TEXT_GEM_INFO13 = '%d级';
export const TEXT_GEM_INFO14 = '同种玉石最多装备两个';
export const TEXT_GEM_INFO15 = '玉石评分:';
export const TEXT_GEM_MSG2 = `玉石不足${STONES_PER_COMBINING}个`;
export const TEXT_GEM_MSG3 = '不能进一步合成';
export const TEXT_GEM_MSG6 = `同类玉石只能装${MOST_OF_A_KIND}个`;
/**
 * The order matters: position 0 names kind 1, position 3 names kind 4.
 */
export const TEXT_GEM_TAB = ['攻击玉石', '物防玉石', '法防玉石', '生命玉石'];
