/*
 * Sets RankRedPoint from the worship record of a done answer.
 */
import { RankRedPoint } from '@/session';
import { apply } from '@/session/line';
import { CMD_RANK_WORSHIP } from './messages';

apply(CMD_RANK_WORSHIP, { done: ({ worship }) => RankRedPoint.set(worship) });
