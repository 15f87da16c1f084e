/*
 * Pins how texts are filled, numbers shortened, versions compared and times written, mostly at the
 * edges where a rule changes.
 */
import { expect, test } from 'vitest';
import { compareVersion, format, formatNum, formatRich } from './format';
import { formatUnixtimestamp, getActionDateEx, time2Str, time2Str2 } from './timeFormat';

// A text is scanned once and a function supplies each value, so a value that holds `{0}`, `$&` or
// `%d` is not expanded again. Unknown places stay, missing values become empty and surplus ones
// are dropped.
test.each([
  [format('{0} and {1}, {0} {2}', ['a', '{0}']), 'a and {0}, a {2}'],
  [format('{who} {constructor}', { who: '$&' }), '$& {constructor}'],
  [format('%d/%d', 3, 10, 11), '3/10'],
  [format('%d/%d', 0), '0/'],
  [format('%02d %ld %f %.2f %s', 5, 6, 0.5, '%d'), '5 6 0.5 %.2f %d'],
  [format('100%%', 5), '100%%'],
  [format('%d%% %d%', 5, 35), '5% 35%'],
  [format('%d级解锁'), '%d级解锁'],
  [formatRich('<span>%s</span>', '</span>&lt;'), '<span>&lt;/span&gt;&amp;lt;</span>'],
])('fills %s', (filled, expected) => expect(filled).toBe(expected));

// Each row holds a value, then its form as a count and as power. 23456789 is 2345.6789万, cut to
// 2345万 and 2345.6万.
test.each([
  [99999, '99999', '99999'],
  [100000, '10万', '100000'],
  [999999.9, '99万', '999999'],
  [1000000, '100万', '100.0万'],
  [9999999, '999万', '999.9万'],
  [23456789, '2345万', '2345.6万'],
  [234567890, '23456万', '2.3亿'],
  [123456789012, '1234亿', '1234.5亿'],
  [1234567890123, '12345亿', '12345.6亿'],
])('shortens %d', (value, count, power) => expect([formatNum(value), formatNum(value, 1)]).toEqual([count, power]));

test('compares versions by number, not by letter', () => {
  // A missing part counts as 0, which makes 1.2 equal to 1.2.0.
  const pairs = [
    ['1.10', '1.9'],
    ['1.2', '1.2.0'],
    ['1.2', '1.2.1'],
  ] as const;
  expect(pairs.map(([a, b]) => compareVersion(a, b))).toEqual([1, 0, -1]);
});

test('writes times and dates', () => {
  expect([59, 3725.7, -1].map(time2Str)).toEqual(['00:59', '62:05', '']);
  // 90061 is 86400 + 3600 + 60 + 1, one of each unit.
  expect([86399, 90061, -5, undefined].map(time2Str2)).toEqual(['23:59:59', '1天01:01:01', '00:00:00', '00:00:00']);
  // Months count from 0 here, so 0 is January and 11 December.
  const morning = new Date(2021, 0, 5, 9, 3, 7).getTime();
  expect(formatUnixtimestamp(morning)).toBe('2021-01-05 09:03:07');
  expect(getActionDateEx(morning, new Date(2021, 11, 11).getTime())).toBe('2021/01/05-2021/12/11');
});
