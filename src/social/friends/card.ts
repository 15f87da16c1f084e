/** What is said of another player, wherever he is listed. */
import { format } from '@/core/format';
import type { ChatRecord } from '@/core/records';
import * as texts from '@/core/texts';
import { gameData } from '@/session';
import { COLOR } from '@/ui/kit/looks';
import type { PlayerRankEntry } from '../messages';
import { type CardRecord, PRESENCE, type TimeInfo } from './messages';

const STATUS = [
  texts.TEXT_FRIEND_ONLINE,
  texts.TEXT_FRIEND_OFFLINE1,
  texts.TEXT_FRIEND_OFFLINE2,
  texts.TEXT_FRIEND_OFFLINE3,
  texts.TEXT_FRIEND_OFFLINE4,
];

/** Its colours need a dark ground. */
export const onlineStatus = ({ type, value }: TimeInfo) => ({
  text: format(STATUS[type] ?? '', value),
  color: type === PRESENCE.online ? COLOR.jade : '#dadada',
});

/** Only a player of another server has one. */
export function serverTag(sid: CardRecord['sid']) {
  const number = Number.parseInt(String(sid), 10);
  return Number.isNaN(number) || number === gameData.player.serverId.get() ? '' : format(texts.TEXT_FRIEND_SID, number);
}

export function cardOfLine(line: ChatRecord): CardRecord {
  const { code = '', pname, plevel = 0, pfight = 0, head, vip = 0, sid, offical } = line;
  return { code, name: pname, level: plevel, fight: pfight, head, viplv: vip, sid, offical };
}

export const cardOf = (entry: Omit<CardRecord, 'viplv'> & Pick<PlayerRankEntry, 'vip'>): CardRecord => ({
  ...entry,
  viplv: entry.vip,
});
