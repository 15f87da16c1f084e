/*
 * Texts of the timed bosses, the cheering and the bride's shop, some wrapped in markup spans for
 * rich text. Lists are read by position, so the order of their entries carries meaning.
 */
import { promptSpan, valueSpan } from '@/core/markup';

export const TEXT_TFLB_HERO_NAME = '吕布';
export const TEXT_TFLB_LAB_1 = '当前鼓舞:';
export const TEXT_TFLB_LAB_2 = '挑战冷却中';
/**
 * One entry for each uiType, in the order 0, 1, 2: until the opening, the end, the chest's
 * disappearance.
 */
export const TEXT_TFLB_LAB_4 = ['距活动开启还有:', '距活动结束还有:', '距宝箱消失还有:'] as const;
export const TEXT_TFLB_LAB_6 = '伤害比例:';
export const TEXT_TFLB_LAB_TIP = '当前暂无排名信息';
/**
 * Also read by uiType.
 */
export const TEXT_TFLB_BTN_LAB_2 = ['即将开启', '前去讨伐', '领取奖励'] as const;
export const TEXT_TFLB_BTN_LAB_5 = '已领取';
export const TEXT_TFLB_GUWU_1 = promptSpan('是否花费');
export const TEXT_TFLB_GUWU_2 = valueSpan('%d');
export const TEXT_TFLB_GUWU_3 = promptSpan('元宝进行鼓舞');
export const TEXT_TFLB_ERROR_1 = '鼓舞已达最大';
export const TEXT_TFLB_ERROR_2 = '当前不可购买';
export const TEXT_TFLB_ERROR_3 = '宝箱不可领取';
export const TEXT_CHEER = '鼓舞';
export const TEXT_DAMAGE_COLUMNS = ['排名', '玩家', '伤害', '伤害比例'] as const;
export const TEXT_PDPL_REWARD_TIP = '活动结束后,奖励通过邮件发放呦！';

export const TEXT_BWZQ_BTN_LAB_1 = '商店';
export const TEXT_BWZQ_BTN_LAB_2 = '兑换';
export const TEXT_BWZQ_BTN_LAB_3 = '奖励';
export const TEXT_BWZQ_BTN_LAB_4 = ['兑换'] as const;
export const TEXT_BWZQ_ERROR_1 = '活动尚未开启';
export const TEXT_BWZQ_ERROR_2 = '女将兑换券不足';
