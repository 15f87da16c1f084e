import { formatRich } from '@/core/format';
import { span } from '@/core/markup';
import { LOG_MAX, type LogLine } from '@/logs/messages';
import { pageOf, type Span } from './pages';

const words = (color: string) => span('%s', { color, size: 20, bold: true });
const SENTENCE = words('#d20717') + words('#6c4543') + words('#006acd');

/** Somebody, what he did, and to what: `logText(name, '招揽了', '赵云')`. */
export const logText = (name: string, act: string, thing: string) => formatRich(SENTENCE, name, act, thing);

/** The reply to a request for a page of these lines. */
export function logPage(all: readonly LogLine[], asked: Span) {
  const lines = pageOf(all, asked, LOG_MAX);
  return lines ? { total: all.length, lines } : 'failed';
}
