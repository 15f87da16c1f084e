/*
 * Puts one control at a time on the stage of a fresh game and compares the faults that a new
 * proofreader reports with the expected ones. Reading happens within `takeFaults`, so no frame is
 * awaited.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Box, Digits, Label, RichText, stage } from '@/engine';
import { freshGame } from '@/ui/testing';
import { Proofreader } from './proofreader';

beforeEach(freshGame);

// Four characters of 20 pixels take 80, so a width of 56 scales them by 0.7 to 14.0, under the 15
// required; digits may go down to 13.
test.each<[string, () => Box, string[]]>([
  ['sound words', () => new Label('攻击：12% 一，', { size: 24, width: 110 }), []],
  ['a name in the brush', () => new Label('赵云', { font: 'brush' }), []],
  ['a hidden text', () => new Label('%d', { visible: false }), []],
  ['an unfilled place', () => new RichText("<span style='color:#000000'>第%d层</span>"), ['holds "%d"']],
  ['a missing value', () => new Label(`等级${undefined}`), ['holds "undefined"']],
  ['no number', () => new Digits('res/num_UI.png', { value: Number.NaN }), ['holds "NaN"']],
  ['a rare character', () => new Label('赵龘'), ['has "龘", which the fonts lack']],
  ['a squeezed text', () => new Label('天下大势', { size: 20, width: 56 }), ['has shrunk to 14.0 pixels']],
  ['a squeezed number', () => new Label('88888888', { size: 20, width: 65 }), []],
])('%s', async (_, make, faults) => {
  stage.add(make());
  expect((await new Proofreader().takeFaults()).map(({ fault }) => fault)).toEqual(faults);
});
