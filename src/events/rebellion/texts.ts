/*
 * Holds the wording of the rebellion event's screens as constants, among them labels, button
 * texts, refusals and the titles of the reward tabs. One button label is built from the number of
 * fights in `rules.ts`, so the text follows the rule when it changes. Texts with `%d` still need a
 * number put in by whoever shows them.
 */
import { FIGHTS_AT_ONCE } from './rules';

export const TEXT_PDPL_LAB_1 = '总伤害';
export const TEXT_PDPL_LAB_2 = '伤害排行';
export const TEXT_PDPL_LAB_3 = '我的排行';
export const TEXT_PDPL_LAB_4 = '倒计时';
export const TEXT_PDPL_LAB_5 = '后恢复一次';
export const TEXT_PDPL_LAB_6 = '挑战次数:';
export const TEXT_PDPL_LAB_7 = '我的伤害';
export const TEXT_PDPL_LAB_8 = '当前暂无排名信息';
export const TEXT_PDPL_BTN_LAB_1 = '挑战';
export const TEXT_PDPL_BTN_LAB_2 = `挑战${FIGHTS_AT_ONCE}次`;
export const TEXT_PDPL_BTN_LAB_3 = '商店';
export const TEXT_PDPL_BTN_LAB_4 = '奖励';
export const TEXT_PDPL_ERROR_2 = '当前没有可领取的宝箱';
export const TEXT_PDPL_ERROR_3 = '需要参加至少一次战斗才能领取宝箱';
export const TEXT_PDPL_FIGHT_ERROR_1 = '没有次数了';
export const TEXT_PDPL_TOO_FEW = '次数不足，仅剩%d次';
export const TEXT_PDPL_FIGHT_ERROR_2 = '所有首领都被击败了';

export const TEXT_PDPL_BOXREWARD_LAB_1 = '击杀%d个BOSS奖励';
/**
 * From not yet reached, through ready to claim, to claimed.
 */
export const TEXT_PDPL_BOXREWARD_BUTTON_LAB = ['未达成', '领取', '已领取'] as const;

/**
 * In the order of `PDPL_REWARD_TAB_TYPE`: rank at 0, damage at 1, feats at 2.
 */
export const TEXT_PDPL_REWARD_TITLES = ['排名奖励', '累计伤害', '平叛功绩'];
export const TEXT_PDPL_REWARD_LAB_1 = '我的排名:';
export const TEXT_PDPL_REWARD_LAB_2 = '我的总伤害:';
export const TEXT_PDPL_REWARD_LAB_3 = '总伤害';
export const TEXT_PDPL_REWARD_LAB_5 = '一键领取';
export const TEXT_PDPL_REWARD_LAB_6 = '没有可领取的奖励';
