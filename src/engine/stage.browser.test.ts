import { expect, onTestFinished, test, vi } from 'vitest';
import { freshGame } from '@/ui/testing';
import { Label, stage } from '.';

test.each([60, 90, 120, 144])('a display of %i Hz is given about sixty frames a second, or thirty', async (display) => {
  await freshGame();
  stage.isCovered = true;
  let frames = 0;
  const stopCounting = stage.onFrame(() => frames++);
  onTestFinished(() => {
    Object.assign(stage, { isCovered: false, slow: false });
    stopCounting();
  });
  const start = stage.ticker.lastTime;
  /** Each comes a little early or late. */
  const showFrames = (from: number, to: number) => {
    frames = 0;
    for (let i = from * display; i < to * display; i++) {
      stage.ticker.update(start + (i * 1000) / display + (i % 2 ? 0.1 : -0.1));
    }
    return frames / (to - from);
  };

  expect(stage.slow).toBe(false);
  expect(showFrames(0, 10)).toSatisfy((rate) => rate > 59 && rate < 62.5);
  stage.slow = true;
  expect(stage.slow).toBe(true);
  expect(showFrames(10, 20)).toSatisfy((rate) => rate > 29 && rate < 31);
});

test('the texts of a countdown leave nothing behind', async () => {
  await freshGame();
  const countdown = stage.add(new Label(''));
  for (let second = 100; second > 0; second--) {
    countdown.text = `${second}秒后刷新`;
    stage.frame(0);
  }
  const inAMinute = performance.now() + 60_000;
  const time = vi.spyOn(performance, 'now').mockReturnValue(inAMinute);
  onTestFinished(() => time.mockRestore());
  const kept = () => Object.keys(Reflect.get(stage.renderer.canvasText, '_activeTextures'));
  await expect.poll(() => kept().filter((key) => key.includes('秒后刷新'))).toHaveLength(1);
});
