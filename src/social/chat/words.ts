import { escapeRich, format } from '@/core/format';
import { span } from '@/core/markup';
import { clamp } from '@/core/numbers';
import type { ChatRecord } from '@/core/records';
import { parseMarkup, type Run } from '@/engine/text/markup';
import { CHAT_HTML } from '@/ui/displayConstants';

/** The `pid` of a line that no player stands behind. */
export const NOBODY = -1;

const SIZE = 20;
const SMALLEST = 17;
const PLAIN_COLOR = '#f2ebdf';

export const inChannelColor = (channel: number, markup: string) =>
  parseMarkup(format(CHAT_HTML[channel] ?? '%s', markup));

/** Some lines come styled from the server, such as an alliance's call for members. All others are plain text. */
export const wordsOf = ({ channel, text }: ChatRecord) =>
  inChannelColor(channel, /<span/i.test(text) ? text : escapeRich(text));

/**
 * Whoever has styled a line, it keeps only its colours and its weight: no line breaks, and the chat's own size.
 * @param longest characters; the rest becomes an ellipsis
 */
export function tamed(runs: readonly Run[], longest: number): string {
  let left = longest;
  let markup = '';
  for (const { text, look } of runs) {
    const characters = [...text.replace(/[\n\r]/g, ' ')];
    const size = clamp(look.size ?? SIZE, SMALLEST, SIZE);
    const kept = characters.slice(0, left).join('') + (characters.length > left ? '…' : '');
    markup += span(escapeRich(kept), { color: look.color ?? PLAIN_COLOR, size, bold: look.bold });
    left -= characters.length;
    if (left < 0) break;
  }
  return markup;
}
