import { format } from '@/core/format';
import { CHAT_TYPE, type ChatRecord } from '@/core/records';
import type { Run } from '@/engine/text/markup';
import { inChannelColor, NOBODY, tamed, wordsOf } from '@/social/chat/words';
import { TEXT_CHAT_NAME_GANG, TEXT_CHAT_NAME_SERVER, TEXT_CHAT_NAME_WORLD, TEXT_CHAT_ZONE } from '../texts';

const TAGS: Readonly<Record<number, string | undefined>> = {
  [CHAT_TYPE.TYPE_WORLD]: TEXT_CHAT_NAME_WORLD,
  [CHAT_TYPE.TYPE_SERVER]: TEXT_CHAT_NAME_SERVER,
  [CHAT_TYPE.TYPE_GANG]: TEXT_CHAT_NAME_GANG,
};

function senderOf({ channel, pid, pname, sid = 0 }: ChatRecord): Run[] {
  if (pid === NOBODY) return [];
  const text = `${pname}${channel === CHAT_TYPE.TYPE_WORLD ? format(TEXT_CHAT_ZONE, sid) : ''}:`;
  return [...inChannelColor(channel, TAGS[channel] ?? ''), { text, look: {} }];
}

/** A chat line as markup for the strip, cut to so many characters. Whatever a player writes stays behind his name. */
export const chatLine = (record: ChatRecord, longest: number) =>
  tamed([...senderOf(record), ...wordsOf(record)], longest);
