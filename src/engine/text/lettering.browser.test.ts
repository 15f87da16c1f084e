/*
 * Checks in the browser what depends on real fonts: that a name is drawn again once its font file
 * arrives, and that widths summed character by character match the canvas's width for the whole
 * text.
 */
import { expect, test } from 'vitest';
import { freshGame, pixelsOf } from '@/ui/testing';
import { Label, offerNameFonts, stage } from '..';
import { measureText } from './lettering';
import { fontFamilies, fullLook } from './look';

test('a name with a character that the game itself never writes is drawn again once its font has come', async () => {
  await freshGame();
  const name = stage.add(new Label('饕'));
  const drawn = () => pixelsOf(name, name).join();
  const bySystem = drawn();
  offerNameFonts();
  await expect.poll(drawn, { timeout: 20_000 }).not.toBe(bySystem);
  const files = [...document.fonts].filter(({ family, status }) => family.endsWith('-names') && status === 'loaded');
  // The character is U+9955, so it falls in the file that starts at 0x4e00 + 9 * 0x800 = 0x9600. A
  // second loaded file would fail this.
  expect(files.map(({ family, unicodeRange }) => [family, unicodeRange])).toEqual([['game-sans-names', 'U+9600-9DFF']]);
});

test.each([{ font: 'sans' }, { font: 'sans', bold: true }, { font: 'serif' }, { font: 'brush' }] as const)(
  'a text in %o is as wide as the browser draws it',
  async (look) => {
    await freshGame();
    const text = '荀彧、夏侯惇与张郃：天下大势，分久必合 x100%';
    const full = fullLook({ ...look, size: 50 });
    const context = document.createElement('canvas').getContext('2d');
    if (context) context.font = `50px ${fontFamilies(full)}`;
    // Zero digits allow a difference below half a pixel.
    expect(measureText(text, full)).toBeCloseTo(context?.measureText(text).width ?? 0, 0);
  },
);
