import { expect, test } from 'vitest';
import { freshGame, pixelsOf } from '@/ui/testing';
import { Label, offerNameFonts, stage } from '..';

test('a name with a character that the game itself never writes is drawn again once its font has come', async () => {
  await freshGame();
  const name = stage.add(new Label('饕'));
  const drawn = () => pixelsOf(name, name).join();
  const bySystem = drawn();
  offerNameFonts();
  await expect.poll(drawn, { timeout: 20_000 }).not.toBe(bySystem);
  const files = [...document.fonts].filter(({ family, status }) => family.endsWith('-names') && status === 'loaded');
  expect(files.map(({ family, unicodeRange }) => [family, unicodeRange])).toEqual([['game-sans-names', 'U+9600-9DFF']]);
});
