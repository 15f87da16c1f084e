/*
 * Holds the Chinese wording of the offline earnings and sweep popups, with `%d` marking numbers
 * filled in later.
 */
import { lixianshouyi } from '@/core/formulas/limits';

export const TEXT_OFFLINE_BTN_LAB_1 = '确定';
export const TEXT_OFFLINE_BTN_LAB_2 = '提高收益';
export const TEXT_OFFLINE_LAB_1 = '获得以下资源';
export const TEXT_OFFLINE_LAB_2 = '主公经验';
export const TEXT_OFFLINE_LAB_3 = '福利加成';
export const TEXT_OFFLINE_LAB_4 = '经验加成';
export const TEXT_OFFLINE_LAB_5 = '离线收益最多累计%d小时';
/**
 * The hours are worked out once, as the module loads, so no `%d` is left to fill.
 */
export const TEXT_OFFLINE_LAB_6 = `可提升至${lixianshouyi(Number.POSITIVE_INFINITY)}小时`;
export const TEXT_OFFLINE_LAB_7 = '离线:';
export const TEXT_OFFLINE_GREETING = '大王您回来啦！您才想起奴家咩...';

export const TEXT_SWEEP_LAB_1 = '经验加成';
export const TEXT_SWEEP_LAB_2 = '获得以下资源';
/**
 * The total comes first, then what is left.
 */
export const TEXT_SWEEP_LAB_3 = '可扫荡%d次，当前还可扫荡%d次';
export const TEXT_SWEEP_LAB_4 = '主公经验';
export const TEXT_SWEEP_LAB_5 = '福利加成';
export const TEXT_SWEEP_BTN_LAB = ['免费扫荡', '扫荡'] as const;
export const TEXT_SWEEP_ERROR_1 = '扫荡次数已达上限';
