/*
 * Holds the Chinese wording of the capital event as constants, with spans and one amount worked in
 * where needed. Plain strings stand beside pairs and triples that are picked by index.
 */
import { promptSpan, valueSpan } from '@/core/markup';
import { FOR_A_GUARD } from './rules';

/**
 * The amount is read from FOR_A_GUARD, so a change to that rule changes this sentence too. It is
 * built once, when the module loads.
 */
export const TEXT_BWLY_LAB_TIP = `当天竞技场前三名选为皇城守将，当选守将可获得${FOR_A_GUARD.num}金锭`;
export const TEXT_BWLY_BTN_LAB_1 = '洛阳商城';
export const TEXT_BWLY_BTN_LAB_2 = '洛阳宝藏';
/** By side. */
export const TEXT_BWLY_BTN_LAB_3 = ['', '守城', '攻城'] as const;

export const TEXT_BWLY_ERROR_1 = '技能冷却中，请稍后再试';
export const TEXT_BWLY_ERROR_2 = '该技能无法使用';
export const TEXT_BWLY_ERROR_3 = '技能效果已达最大，无需再次使用';
export const TEXT_BWLY_ERROR_4 = '等待队友响应';
export const TEXT_BWLY_ERROR_5 = '不在活动时间';
export const TEXT_BWLY_ERROR_6 = '没有可领取的宝箱';
export const TEXT_BWLY_FIGHT_ERROR_1 = '攻城冷却中';
export const TEXT_BWLY_FIGHT_ERROR_2 = '防守方无法攻击';
export const TEXT_BWLY_FIGHT_ERROR_3 = '当前不是活动开启时间';

export const TEXT_BWLY_BATTLE_LAB_1 = '伤害排行';
export const TEXT_BWLY_BATTLE_LAB_3 = '剩余攻城时间';
export const TEXT_BWLY_BATTLE_LAB_4 = '哈哈！看我的大宝剑的厉害！';
export const TEXT_BWLY_BATTLE_LAB_6 = '我的伤害:';
export const TEXT_BWLY_BATTLE_LAB_7 = '攻击加成:';
export const TEXT_BWLY_BATTLE_LAB_8 = '攻城';
/** By side. */
export const TEXT_BWLY_BATTLE_LAB_9 = ['', '防守奖励', '攻城奖励'] as const;
export const TEXT_BWLY_BATTLE_LAB_10 = '鼓舞';
export const TEXT_BWLY_BATTLE_LAB_11 = '刷新';
export const TEXT_BWLY_BATTLE_LAB_13 = '袭营';
export const TEXT_BWLY_BATTLE_LAB_14 = '急救';
export const TEXT_BWLY_BATTLE_LAB_15 = '防守方';
/**
 * This and the next two constants read as one question in the order 1, 2, 3: whether to spend %d
 * ingots to clear the cooldown.
 */
export const TEXT_BWLY_CD_1 = promptSpan('是否花费');
/**
 * The %d is still a placeholder here and has to be filled with the price before display.
 */
export const TEXT_BWLY_CD_2 = valueSpan('%d');
export const TEXT_BWLY_CD_3 = promptSpan('元宝清除冷却时间');

export const TEXT_BWLY_REWARD_TITLE = '洛阳宝藏';
export const TEXT_BWLY_REWARD_TIP = '获胜一方可以开启洛阳宝藏';
export const TEXT_BWLY_REWARD_BTN = ['领取', '已领取'] as const;
