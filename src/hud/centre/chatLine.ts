import { escapeRich, format } from '@/core/format';
import { span } from '@/core/markup';
import { clamp } from '@/core/numbers';
import { CHAT_TYPE, type ChatRecord } from '@/core/session';
import { parseMarkup, type Run } from '@/engine/text/markup';
import { CHAT_HTML } from '@/ui/displayConstants';
import { TEXT_CHAT_NAME_GANG, TEXT_CHAT_NAME_SERVER, TEXT_CHAT_NAME_WORLD, TEXT_CHAT_ZONE } from '../texts';

const SIZE = 20;
const SMALLEST = 17;
const SENDER_COLOR = '#f2ebdf';
const NOBODY = -1;

const TAGS: Readonly<Record<number, string | undefined>> = {
  [CHAT_TYPE.TYPE_WORLD]: TEXT_CHAT_NAME_WORLD,
  [CHAT_TYPE.TYPE_SERVER]: TEXT_CHAT_NAME_SERVER,
  [CHAT_TYPE.TYPE_GANG]: TEXT_CHAT_NAME_GANG,
};

function runsOf({ channel, pid, pname, sid = 0, text }: ChatRecord): Run[] {
  const inChannelColor = (markup: string) => parseMarkup(format(CHAT_HTML[channel] ?? '%s', markup));
  // Some lines come styled from the server, such as an alliance's call for members.
  const words = inChannelColor(text.includes('span') ? text : escapeRich(text));
  if (pid === NOBODY) return words;
  const sender = `${pname}${channel === CHAT_TYPE.TYPE_WORLD ? format(TEXT_CHAT_ZONE, sid) : ''}:`;
  return [...inChannelColor(TAGS[channel] ?? ''), { text: sender, look: {} }, ...words];
}

/**
 * A chat line as markup for the strip. Whatever a player writes, it stays behind his name, on the strip's lines and at
 * the strip's size.
 * @param longest characters; the rest becomes an ellipsis
 */
export function chatLine(record: ChatRecord, longest: number): string {
  let left = longest;
  let markup = '';
  for (const { text, look } of runsOf(record)) {
    const characters = [...text.replace(/[\n\r]/g, ' ')];
    const size = clamp(look.size ?? SIZE, SMALLEST, SIZE);
    const kept = characters.slice(0, left).join('') + (characters.length > left ? '…' : '');
    markup += span(escapeRich(kept), { color: look.color ?? SENDER_COLOR, size, bold: look.bold });
    left -= characters.length;
    if (left < 0) break;
  }
  return markup;
}
