/*
 * Pins exact results of the growth and limit formulas. A table names a formula, its arguments and
 * its result, and one test runs through all rows; a second test looks at the jumps in hero
 * experience apart from its smooth growth.
 */
import { expect, test } from 'vitest';
import * as growth from './growth';
import * as limits from './limits';

const formulas = { ...growth, ...limits };

/**
 * Many rows stand on both sides of a step or cap. At level 70, `jinengshengji` multiplies its base
 * by 1.3, 2.5 and 3; `tianshushengjixuyaojingyan` goes from 90 + 5 at level 10 to 180 + 12 at
 * level 11, where the decade becomes 2.
 */
const CASES: [name: keyof typeof formulas, args: number[], result: number][] = [
  ['zhandouli', [1000, 500, 400, 10000, 0, 0, 9800, 0, 0, 0], 9090],
  ['zhandouli', [1000, 500, 400, 10000, 0, 0, 9799, 0, 500, 0], 9022],
  ['shengjigongjitisheng', [3, 2.5], 8],
  ['jinjiegongjitisheng', [5, 10], 65],
  ['jinjieshengmingtisheng', [1, 10], 10],
  ['jinengshengji', [1, 500], 612],
  ['jinengshengji', [2, 500], 731],
  ['jinengshengji', [70, 500], 593902],
  ['jinengshengji', [20, 500], 4881],
  ['wujiangjuexingdaojufanhuan', [5, 5, 1], 2],
  ['gongsuxianshi', [79], 1],
  ['gongsuxianshi', [80], 2],
  ['gongsuxianshi', [115], 3],
  ['wuqijinjieshuxing', [0, 50, 20], 50],
  ['wuqijinjieshuxing', [10, 50, 20], 370],
  ['wuqituposhuxing', [2, 0, 9300], 18600],
  ['wuqituposhuxing', [0, 7, 9300], 14],
  ['wuqiqianghuajinbi', [5, 200, 200], 508],
  ['wuqijinjiexiaohao', [0, 500, 300, 1], 3800],
  ['shibingshengjigongjitisheng', [24, 30], 720],
  ['shibingshengjigongjitisheng', [25, 30], 1125],
  ['shibingjinjiegongjitisheng', [1, 360], 288],
  ['shibingshengjixuyaojingyan', [1, 0, 2000], 2267],
  ['shibingjiexiaohao2', [3, 20, 30], 44],
  ['jitanjinjiefafangtisheng', [0, 12, 7], 12],
  ['tianshujiewufangtisheng', [1, 12, 7], 12],
  ['tianshushengjixuyaojingyan', [10, 90, 1190], 95],
  ['tianshushengjixuyaojingyan', [11, 90, 1190], 192],
  ['duihuanqianbi', [0], 30],
  ['duihuanqianbi', [8], 30],
  ['duihuanqianbi', [9], 60],
  ['duihuanqianbi', [198], 600],
  ['duihuanqianbi', [1000], 600],
  ['duihuanwujiangjingyan', [1000], 600],
  ['yongwuchangshuaxinduishouhaufei', [11], 0],
  ['yongwuchangshuaxinduishouhaufei', [12], 2],
  ['yongwuchangshuaxinduishouhaufei', [16], 10],
  ['yongwuchangshuaxinduishouhaufei', [30], 10],
  ['tianxiadiyishuaxinduishouhaufei', [3], 0],
  ['tianxiadiyishuaxinduishouhaufei', [4], 2],
  ['tianxiadiyishuaxinduishouhaufei', [8], 10],
  ['xinmengzhangoumaitiaozhancishuhuafei', [30], 180],
  ['xinmengzhangoumaitiaozhancishuhuafei', [31], 180],
  ['zhanchangtoubaohuafei', [10], 3000],
  ['zhanchangtoubaohuafei', [11], 3000],
  ['fubenmianfeicishu', [3], 2],
  ['fubenmianfeicishu', [9], 0],
  ['lixianshouyi', [6], 6],
  ['lixianshouyi', [7], 12],
  ['yongwuchangyongwuhuode', [74], 64],
  ['yongwuchangyongwuhuode', [75], 65],
  ['zhaomubaojifujia', [10], 0],
  ['zhaomubaojifujia', [101], 8],
  ['lianmengjinengshengji', [2, 300], 337],
];

test.each(CASES)('%s(%j) is %d', (name, args, result) => {
  // The formulas differ in their parameters, so they are widened to one signature; the compiler
  // then does not check how many arguments a row has.
  const formula: (...args: number[]) => unknown = formulas[name];
  // `toBe` allows no tolerance, so a changed rounding shows here.
  expect(formula(...args)).toBe(result);
});

test('hero experience doubles on the way to levels 43 and 100, not before', () => {
  // Dividing by the smooth part leaves only the step factor. The base cost is 0, and the outer
  // rounding removes the trace of the inner one.
  const jump = (level: number) => Math.round(growth.shengjixuyaojingyan(level, 0, 500) / (500 * 1.0647 ** (level + 1)));
  // Level 42 leads to 43, where 43 / 30 * 0.7 just passes 1 and the factor becomes 2. Level 99
  // leads to 100, where the second step doubles 3 to 6.
  expect([29, 41, 42, 98, 99].map(jump)).toEqual([1, 1, 2, 3, 6]);
});
