import type { Align, TextLook } from './look';

/** A stretch of text in one look. A line break is the character "\n". */
export interface Run {
  text: string;
  look: TextLook;
  align?: Align;
}

const TAG = /<span(?:\s+style=(?:'([^'<>]*)'|"([^"<>]*)"))?\s*>|<\/span>|<br\s*\/?>/gi;
const ENTITIES: Record<string, string> = { lt: '<', gt: '>', amp: '&', nbsp: '\u00a0', quot: '"', '#39': "'" };
/** Markup also comes from the server: no size of its choosing may cover the screen. */
const MIN_SIZE = 8;
const MAX_SIZE = 60;

const decode = (text: string) => text.replace(/&(lt|gt|amp|nbsp|quot|#39);/g, (_, name) => ENTITIES[name] ?? '');

function parseStyle(style: string): Omit<Run, 'text'> {
  const look: TextLook = {};
  let align: Align | undefined;
  for (const property of style.split(';')) {
    const [name, value = ''] = property.split(':').map((part) => part.trim());
    const size = Number.parseInt(value, 10);
    if (name === 'color' && /^#[\da-f]{6}$/i.test(value)) look.color = value;
    else if (name === 'fontSize' && size > 0) look.size = Math.min(MAX_SIZE, Math.max(MIN_SIZE, size));
    else if (name === 'font-weight') look.bold = value === 'bold';
    else if (name === 'align' && (value === 'left' || value === 'center' || value === 'right')) align = value;
  }
  return { look, align };
}

/** Knows spans with colour, size, weight and alignment, and line breaks. Everything else is text. */
export function parseMarkup(markup: string): Run[] {
  const runs: Run[] = [];
  const open: Omit<Run, 'text'>[] = [];
  const add = (text: string) => text && runs.push({ look: {}, ...open.at(-1), text });
  let from = 0;
  for (const { 0: tag, 1: single, 2: double, index } of markup.matchAll(TAG)) {
    add(decode(markup.slice(from, index)));
    from = index + tag.length;
    if (/^<br/i.test(tag)) {
      add('\n');
    } else if (tag[1] === '/') {
      open.pop();
    } else {
      // A chat line's wrapper may hold a styled line of the server's.
      const outer = open.at(-1);
      const { look, align } = parseStyle(single ?? double ?? '');
      open.push({ look: { ...outer?.look, ...look }, align: align ?? outer?.align });
    }
  }
  add(decode(markup.slice(from)));
  return runs;
}
