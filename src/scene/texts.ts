/*
 * Words for telling the player about his last order.
 */
import { BR, promptSpan } from '@/core/markup';

export const TEXT_ORDER_IN_DOUBT =
  promptSpan('方才断线，主公的最后一道号令或已生效。') + BR + promptSpan('请先查看背包与邮件，再作定夺。');

export const TEXT_ORDER_DONE = '方才的号令已生效';
export const TEXT_ORDER_REFUSED = '方才的号令未能执行';
