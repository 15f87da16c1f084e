/*
 * Checks chat lines by parsing their markup back into runs, so that the tests compare what is read
 * and how it looks, not the tags. The helper starts from a plain record of the world channel, and
 * each case changes only the fields it is about.
 */
import { expect, test } from 'vitest';
import { CHAT_TYPE, type ChatRecord } from '@/core/records';
import { parseMarkup } from '@/engine/text/markup';
import { chatLine } from './chatLine';

const runs = (changes: Partial<ChatRecord>, longest = 60) =>
  parseMarkup(
    chatLine({ channel: CHAT_TYPE.TYPE_WORLD, pid: 7, pname: 'A', sid: 12, text: '好', ...changes }, longest),
  );

test.each<[string, Partial<ChatRecord>, string]>([
  ['the world channel names the server', {}, '[世界]A(12区):好'],
  ['the others do not', { channel: CHAT_TYPE.TYPE_GANG }, '[联盟]A:好'],
  ['a line of nobody has no sender', { pid: -1 }, '好'],
  ['a name is never markup', { pname: '<br/><span>', channel: CHAT_TYPE.TYPE_SERVER }, '[本服]<br/><span>:好'],
  ['nor is plain text', { text: 'a<br/>%s $& <3' }, '[世界]A(12区):a<br/>%s $& <3'],
  ['styled text stays on its line', { text: '</span><br/><span>系统</span>' }, '[世界]A(12区): 系统'],
])('%s', (_what, changes, read) => {
  // Tag, sender and words are separate runs, so their texts are joined first.
  expect(runs(changes).reduce((all, { text }) => all + text, '')).toBe(read);
});

test('styled text keeps its colour, but not its size or alignment', () => {
  // The last run holds the message, behind the tag and the sender.
  const styled = runs({ text: "<span style='color:#00ff00;fontSize:60;align:center'>招募</span>" }).at(-1);
  expect(styled).toEqual({ text: '招募', look: { color: '#00ff00', size: 20 } });
});

test('a long line ends in an ellipsis', () => {
  // The tag and sender take 11 of the 13 characters, which leaves two for the message, and the
  // ellipsis comes on top.
  expect(runs({ text: '一二三四五' }, 13).at(-1)?.text).toBe('一二…');
});
