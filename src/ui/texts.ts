/*
 * Holds the wording shown to the player, partly wrapped in markup spans. `%s` and `%d` are places
 * for the caller to fill. `TEXT_DISPLAY` is read by index, so its order is fixed: 1 gives '元宝', 2
 * gives '钱币'. Its type check makes a missing kind a compile error.
 */
import type { CountedKind } from '@/core/currencies';
import { BR, promptSpan, span, valueSpan } from '@/core/markup';

export const TEXT_PROMPT_TITLE = '提示';
export const TEXT_BUTTON_OK = '确定';
export const TEXT_BUTTON_CANCEL = '取消';
export const TEXT_REWARD_TIP = '点击任意位置关闭';
export const TEXT_GO_INFO1 = '拥有:';
/**
 * With 10 filled in, it reads '10级解锁'.
 */
export const TEXT_ROLE_SKILLUNLOCK = '%d级解锁';

export const TEXT_NO_DIAMOND = '元宝不足';
export const TEXT_NO_DIAMOND_TIP = promptSpan('元宝不足，是否购买');
export const TEXT_NO_SILVER = '钱币不足';

/** By a hero's rebirth level. */
export const TEXT_ROLE_REBIRTH = ['', '魂', '神'];

/** By `ITEM_TYPE`; affixes have no name of their kind. */
export const TEXT_DISPLAY: readonly string[] = [
  '',
  '元宝',
  '钱币',
  '武将经验',
  '玩家经验',
  '物品',
  '英雄',
  '装备',
  '威望',
  '宝箱',
  '符石',
  '玉石',
  '功勋',
  '天运',
  '无双币',
  '贡献',
  '金锭',
  '士兵经验',
  '霸主令',
  '勇武',
  '神威',
  '将缘',
  '名望',
] as const satisfies Record<CountedKind, string>;

/**
 * The five pieces below form one line in the order of their numbers, with the second and fourth,
 * in green, taking the names.
 */
const floating = (text: string, color: string) => span(text, { color, size: 24, bold: true, align: 'left' });
export const TEXT_FLOAT_INFO1 = floating('[', '#f3eddb');
export const TEXT_FLOAT_INFO2 = floating('%s', '#00ff00');
export const TEXT_FLOAT_INFO3 = floating('] 的  【', '#f3eddb');
export const TEXT_FLOAT_INFO4 = floating('%s', '#00ff00');
export const TEXT_FLOAT_INFO5 = floating('】羁绊已激活', '#f3eddb');

/**
 * Ends with a line break, so the parts after it start on a new line.
 */
export const TEXT_FUNCTION_OPEN_1 = promptSpan('%s') + BR;
export const TEXT_FUNCTION_OPEN_2 = promptSpan('主公等级达到 ');
export const TEXT_FUNCTION_OPEN_3 = valueSpan('%d');
export const TEXT_FUNCTION_OPEN_4 = promptSpan(' 级开启%d');

export const TEXT_REQUEST_TIMEOUT = '主公，消息超时了~请稍后再试 T-T';
export const TEXT_STOP_WAITING = '不再等待';
export const TEXT_TAPS_TOO_QUICK = '点得太快，请稍停片刻';

export const TEXT_HOUR = '小时';
export const TEXT_MINUTE = '分钟';

export const TEXT_SUMMON_SKIP = '点击跳过';
