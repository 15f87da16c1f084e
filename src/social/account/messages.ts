import { apply, bool, Command, command, int32, json, jsonList, string } from '@/core/net';
import { type Avatar, gameData, type Reward, updateList } from '@/core/session';

/** Characters in a name. */
export const NAME_LENGTH = 6;

export const CMD_EXCHANGE_CODE = command(Command.CMD_EXCHANGE_CODE, {
  request: { text: string, unused: int32 },
  reply: { 1: { rewards: jsonList<Reward>(), updates: updateList } },
});

export const CMD_CHANGE_NAME = command(Command.CMD_CHANGE_NAME, {
  request: { name: string, isFirst: bool },
  reply: { 1: { name: string } },
});
export const CMD_CHANGE_NAME_RANDOM = command(Command.CMD_CHANGE_NAME_RANDOM, { reply: { 1: { name: string } } });

export const CMD_CHANGE_HEAD_INFO = command(Command.CMD_CHANGE_HEAD_INFO, {
  reply: { 1: { owned: jsonList<number>() } },
});
export const CMD_CHANGE_HEAD = command(Command.CMD_CHANGE_HEAD, {
  request: { heroid: string },
  reply: { 1: { head: json<Avatar>() } },
});

/** Kind 0 is a bug, 1 a suggestion. It is not answered. */
export const CMD_SETTING_QUESTION = command(Command.CMD_SETTING_QUESTION, { request: { kind: int32, text: string } });

apply(CMD_CHANGE_NAME, { 1: ({ name }) => gameData.player.playerName.set(name) });
apply(CMD_CHANGE_HEAD, { 1: ({ head }) => gameData.player.playerPic.set(head) });
