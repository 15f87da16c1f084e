/*
 * Holds the wording of the levy screen and the token dialog. Labels ending in a colon get their
 * value appended by the screen.
 */
import { LEVIES_IN_TOKEN } from './rules';

export const TEXT_COLLECT_LAB_1 = '征收可获得主公经验与钱币';
export const TEXT_COLLECT_BTN_1 = '一键征收';
export const TEXT_COLLECT_BTN_2 = '征收';
/**
 * The first %d takes the VIP level, the second the player's level; swapping them would swap the
 * limits.
 */
export const TEXT_COLLECT_TIP = 'VIP%d或主公%d级解锁';
export const TEXT_COLLECT_TIP2 = '首次免费';
export const TEXT_COLLECT_LAST_TIMES = '剩余次数: ';
export const TEXT_COLLECT_ADD_TIME = '次数恢复: ';
export const TEXT_COLLECT_NO_TIMES = '没有可用次数';

export const TEXT_COLLECT_ADD_BTN1 = '购买';
export const TEXT_COLLECT_ADD_BTN2 = '使用';
export const TEXT_COLLECT_ADD_HAVE = '拥有：';
/**
 * Built from the rule, so it reads 征收次数+10.
 */
export const TEXT_COLLECT_ADD_LAB_1 = `征收次数+${LEVIES_IN_TOKEN}`;
export const TEXT_COLLECT_ADD_LIMIT = '次数不足，升级VIP可提高每日购买次数';
export const TEXT_COLLECT_ADD_UNUSABLE = '无法使用';
export const TEXT_COLLECT_ADD_NONE = '没有物品';
