/*
 * Keeps the bounty board as the server last told it. Five commands share one handler, since a
 * successful answer to each carries the whole board, which replaces the stored one.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import {
  type BountyBoard,
  CMD_UNION_TASK_ACCEPT,
  CMD_UNION_TASK_DEL,
  CMD_UNION_TASK_INFO,
  CMD_UNION_TASK_REWARD,
  CMD_UNION_TASK_RND,
} from './messages';

export const bountyBoard = loginState<BountyBoard>();

const takeBoard = { done: ({ board }: { board: BountyBoard }) => bountyBoard.set(board) };
apply(CMD_UNION_TASK_INFO, takeBoard);
apply(CMD_UNION_TASK_RND, takeBoard);
apply(CMD_UNION_TASK_ACCEPT, takeBoard);
apply(CMD_UNION_TASK_REWARD, takeBoard);
apply(CMD_UNION_TASK_DEL, takeBoard);
