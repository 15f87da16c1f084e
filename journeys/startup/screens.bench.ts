import { type Measure, median, play } from '../harness';

/** Opens every dialog that needs no arguments, each for the first time in its page. */
export const measure: Measure = () =>
  play(async (game) => {
    const times = new Map<string, number>();
    // The first round only has the server draw the pictures.
    for (const _round of ['warming', 'counted']) {
      await game.page.reload();
      await game.login();
      const built = await game.page.evaluate(() => window.game.built());
      for (const { name } of built.filter((screen) => screen.isDialog && screen.argumentCount === 0)) {
        await game.dismissPopups();
        times.set(name, await game.page.evaluate((screen) => window.game.timeOpening(screen), name));
      }
    }
    const worst = Math.max(...times.values());
    console.error(`Slowest to open, of ${times.size}: ${[...times].find(([, time]) => time === worst)?.[0]}`);
    return {
      'opening a screen, median, ms': { value: median([...times.values()]), goal: 50 },
      'opening a screen, worst, ms': { value: worst, goal: 100 },
    };
  });
