import { CHAT_TYPE, CMD_CHAT_LIST } from '@/core/session';
import { consoleCommand, locals, serve, wholeNumber } from '../../core';
import { allianceInChat, announce, hears, keptLines, news, notify, say } from './lines';

serve(CMD_CHAT_LIST, (player, { channel, count }) => {
  const lines = keptLines(player, channel).filter((line) => hears(player, line));
  return { code: 1, lines: count > 0 ? lines.slice(-count) : [] };
});

consoleCommand(
  'chat CHANNEL TEXT: a line in chat channel 0 system, 1 world, 2 server, 3 alliance or 4 marquee',
  (player, number, ...words) => {
    const [channel, text] = [wholeNumber(number), words.join(' ')];
    const rival = player.turn.dice.pick(locals(player).filter(({ isRival }) => isRival));
    if (channel === CHAT_TYPE.TYPE_ROLLMSG) announce(player, news`${text}`);
    else if (channel === CHAT_TYPE.TYPE_SYS) notify(player, text);
    else if (channel === CHAT_TYPE.TYPE_GANG) notify(player, text, allianceInChat(player, player.id)?.id ?? 0);
    else say(player, rival, channel, text);
  },
);
