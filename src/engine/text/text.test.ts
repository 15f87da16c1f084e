/*
 * Checks how markup becomes runs and how runs break into lines. The line cases pass through the
 * parser too, and a made-up measure keeps them independent of fonts.
 */
import { expect, test } from 'vitest';
import { breakLines } from './lines';
import { DEFAULT_LOOK } from './look';
import { parseMarkup } from './markup';

test.each([
  [
    "<span style='color:#ff0000;fontSize:24;font-weight:bold;align:center'>甲</span>乙",
    [
      { text: '甲', look: { color: '#ff0000', size: 24, bold: true }, align: 'center' },
      { text: '乙', look: {} },
    ],
  ],
  ['<img src=x onerror=alert(1)>&lt;br/&gt;&amp;lt;', [{ text: '<img src=x onerror=alert(1)><br/>&lt;', look: {} }]],
  ["<span style='fontSize:9999;color:url(x);position:fixed'>大", [{ text: '大', look: { size: 60 } }]],
  ['</span>甲', [{ text: '甲', look: {} }]],
])('markup %s', (markup, runs) => {
  expect(parseMarkup(markup)).toEqual(runs);
});

/** Every character is one unit wide. */
const linesOf = (markup: string, width: number) =>
  breakLines(parseMarkup(markup), DEFAULT_LOOK, width, (text) => [...text].length).map(({ pieces }) =>
    pieces.map((piece) => piece.text).join(''),
  );

// A mark sticks to its character: "四，" is two wide, and 3 + 2 exceeds 4, so both move down. Ten
// letters are wider than a line and go in one by one. A break at the end adds no empty line.
test.each([
  ['一二三四五六', ['一二三四', '五六']],
  ['一二三四，五', ['一二三', '四，五']],
  ['一二三【四】', ['一二三', '【四】']],
  ['得到1500个', ['得到', '1500', '个']],
  ['abcdefghij', ['abcd', 'efgh', 'ij']],
  ['一<br/><Br/>二<br/>', ['一', '', '二']],
  ['一二三四<br/>五', ['一二三四', '五']],
  ['一 二\n😀', ['一 二', '😀']],
  ['', []],
])('%s breaks into lines of four', (markup, lines) => {
  expect(linesOf(markup, 4)).toEqual(lines);
});
