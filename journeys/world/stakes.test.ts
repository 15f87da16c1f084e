/*
 * Opens each screen that the running game reports as independent, after closing leftover dialogs,
 * and gathers the controls it calls careless into one list, so that a failure shows those of all
 * screens at once.
 */
import { expect, test } from 'vitest';
import { asDemo } from '../harness/tourist';
import { SCREEN_NAMES } from '../harness/ways';

test('no control of a window orders anything without having said what is at stake', () =>
  asDemo(async (game) => {
    const names = await game.page.evaluate((all) => window.game.independent(all), SCREEN_NAMES);
    const careless: string[] = [];
    for (const name of names) {
      await game.closeDialogs();
      await game.page.evaluate((screen) => window.game.open(screen), name);
      await game.settle();
      careless.push(...(await game.page.evaluate((screen) => window.game.carelessControls(screen), name)));
    }
    expect(careless).toEqual([]);
  }));
