import { Command, json, part } from '@/core/net';
import { ACTIONLIST_TYPE } from '../kinds';

export interface FeastState {
  start: number;
}

export const FEAST_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_七日盛宴, {
  reply: { 1: { feast: json<FeastState>() } },
});
