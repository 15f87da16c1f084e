/**
 * Words of the stage-rush popup; LAB_1 and LAB_2 enclose the number.
 */
export const TEXT_CGJL_TITLE = '冲关奖励';
export const TEXT_CGJL_LAB_1 = '再战';
export const TEXT_CGJL_LAB_2 = '关可领取奖励';
export const TEXT_CGJL_LAB_3 = '通关次数：';
export const TEXT_CGJL_BTN_LAB_1 = '前去挑战';
export const TEXT_CGJL_BTN_LAB_2 = '领取奖励';
