/*
 * Feeds made-up times to the stage's ticker and counts which of the display's frames become the
 * game's, and how far the clock gets. The second test draws a hundred texts and waits for PixiJS
 * to let go of the old ones. The stage is shared, so the first test puts its flags back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { freshGame } from '@/ui/testing';
import { clock, Label, stage } from '.';

// At 144 Hz a frame takes 6.9 ms. Two make 13.9, past 9.2; at the slow rate three make 20.8, short
// of 23.2, so it takes four.
test.each([
  [60, 1, 2],
  [75, 1, 2],
  [90, 1, 3],
  [100, 1, 3],
  [120, 2, 3],
  [144, 2, 4],
  [165, 2, 4],
  [240, 3, 6],
])(
  'at %i Hz each frame lasts for %i of the display, or for %i at the slow rate, and time runs as ever',
  async (display, usual, slow) => {
    await freshGame();
    stage.isCovered = true;
    const shown: number[] = [];
    let tick = 0;
    const stopCounting = stage.onFrame(() => shown.push(tick));
    onTestFinished(() => {
      Object.assign(stage, { isCovered: false, slow: false });
      stopCounting();
    });
    // The ticker measures from its last time, so the stamps must go on from there.
    let start = Math.ceil(stage.ticker.lastTime);
    /** How many of the display's frames each of the game's lasts, and how many seconds pass in the game in ten. */
    const lengths = (stamp: (time: number) => number) => {
      shown.length = 0;
      const before = clock.now;
      for (tick = 1; tick <= 10 * display; tick++) stage.ticker.update(stamp(start + (tick * 1000) / display));
      start += 10_000;
      // The first frame is only a starting point: time left over from the run before may have
      // brought it early.
      const all = shown.slice(1).map((tick, index) => tick - (shown[index] ?? 0));
      return [...new Set(all), Math.round((clock.now - before) / 100) / 10];
    };
    /** Some browsers tell the time of a frame a little early or late, and some in whole milliseconds. */
    const stamps = { shaken: (time: number) => time + 0.4 * Math.sin(time), whole: Math.floor };

    for (const [name, stamp] of Object.entries(stamps)) {
      stage.slow = false;
      expect([name, ...lengths(stamp)]).toEqual([name, usual, 10]);
      stage.slow = true;
      expect([name, ...lengths(stamp)]).toEqual([name, slow, 10]);
    }
  },
);

test('the texts of a countdown leave nothing behind', async () => {
  await freshGame();
  const countdown = stage.add(new Label(''));
  for (let second = 100; second > 0; second--) {
    countdown.text = `${second}秒后刷新`;
    stage.frame(0);
  }
  // By then all texts but the label's present one have long been out of use.
  const inAMinute = performance.now() + 60_000;
  const time = vi.spyOn(performance, 'now').mockReturnValue(inAMinute);
  onTestFinished(() => time.mockRestore());
  const kept = () => Object.keys(Reflect.get(stage.renderer.canvasText, '_activeTextures'));
  await expect.poll(() => kept().filter((key) => key.includes('秒后刷新'))).toHaveLength(1);
});
