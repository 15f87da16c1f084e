/*
 * Keeps the recent lines of each chat channel in one world-wide record and sends new lines to the
 * players online. The list request reads the tail of that record. The console command writes
 * through the same function that is exported to other features.
 */
import { CHAT_TYPE, type ChatRecord, CMD_CHAT_LIST, PUSH_CHAT } from '@/core/session';
import { consoleCommand, identity, locals, type Player, serve, wholeNumber, worldSlice } from '../core';

const LINES_KEPT = 50;

const history = worldSlice('chat', (): Record<number, ChatRecord[]> => ({}));

/** Keeps a line in its channel's history and tells everybody online. */
export function postChat(player: Player, line: ChatRecord) {
  const stamped = { ...line, time: player.now };
  // The new line goes last, so at 50 stored lines the oldest drops out.
  history(player)[line.channel] = [...(history(player)[line.channel] ?? []), stamped].slice(-LINES_KEPT);
  for (const listener of player.everyoneOnline()) listener.push(PUSH_CHAT, { line: stamped });
}

// A count of 0 needs its own case, since slice(-0) would return the whole history.
serve(CMD_CHAT_LIST, (player, { channel, count }) => ({
  code: 1,
  lines: count > 0 ? (history(player)[channel] ?? []).slice(-count) : [],
}));

consoleCommand(
  'chat CHANNEL TEXT: a line in chat channel 0 system, 1 world, 2 server, 3 alliance or 4 marquee',
  (player, number, ...words) => {
    const channel = wholeNumber(number);
    const rival = player.turn.dice.pick(locals(player).filter(({ isRival }) => isRival));
    const sender = channel === CHAT_TYPE.TYPE_SYS ? { pid: -1, pname: '系统' } : { pid: rival.id, pname: rival.name };
    postChat(player, { channel, ...sender, sid: identity(player).sid, text: words.join(' ') });
  },
);
