/*
 * Checks that `getImgByJson` answers with a head's path whatever it is given, and with
 * `DEFAULT_HEAD` for what it cannot read or find.
 */
import { expect, test } from 'vitest';
import { DEFAULT_HEAD, getImgByJson } from './badges';

test('an avatar is read in every form that servers send', () => {
  const broken = ['', 'null', '{', '7', undefined, {}, { type: 1, src: 5 }, { type: 9, src: 'x.png' }];
  expect(broken.map(getImgByJson)).toEqual(broken.map(() => DEFAULT_HEAD));
  expect(getImgByJson('{"type":0,"src":"tx/tx_guanyu.png"}')).toBe('tx/tx_guanyu.png');
  expect(getImgByJson({ type: 1, src: '1522511' })).toBe('tx/tx_zhangfei.png');
});

test("another player's avatar can name only a head that exists", () => {
  // Only the third path fails the `tx/` prefix; the others pass it and are stopped by
  // `pictureInfo`.
  const strangers = ['../../secret.png', 'tx/../tongyong/help.png', 'tongyong/help.png', 'tx/nobody.png'];
  expect(strangers.map((src) => getImgByJson({ type: 0, src }))).toEqual(strangers.map(() => DEFAULT_HEAD));
});
