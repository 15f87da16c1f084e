import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { ABOVE_THE_GUIDE, awaitTrained, CONTROLS, fingerPoint, isOnControl } from './steps';

/** So much faster does the game's time pass, and so much sooner do the answers come. */
const PACE = 10;
const BETWEEN_TAPS_MS = 250;
const LONGEST_STEP_MS = 60_000;

/** Lets time pass until there is something to tap, and tells what the game has said meanwhile. */
const awaitSight = (game: Player, delay: number) =>
  game.page.evaluate(
    async ({ delay, pace, longest, above }) => {
      const frameMs = 16;
      const said = new Set<string | undefined>();
      let owed = 0;
      for (let ms = 0; ms < longest; ms += frameMs) {
        const screens = window.game.screens();
        const { isPointing, isComplete } = window.game.guide();
        if (screens.includes('TipLayer')) said.add(window.game.find('TipLayer/lab_text')?.text);
        if (isPointing || isComplete || above.some((name) => screens.includes(name))) break;
        owed = window.game.isBusy() ? owed + frameMs : 0;
        // An answer that is late because the machine is busy must not count as lost.
        if (owed > 2 * delay || owed % (pace * frameMs) === frameMs) await new Promise(requestAnimationFrame);
        window.game.pass(frameMs);
      }
      return { ...window.game.guide(), screens: window.game.screens(), said: [...said] };
    },
    { delay, pace: PACE, longest: LONGEST_STEP_MS, above: [...ABOVE_THE_GUIDE, 'PromptBoardLayer'] },
  );

test.each([400, 1500])(
  'who taps on at once where an answer takes %i ms is led through every step, and refused nothing',
  (delay) =>
    play(async (game) => {
      await game.login('beginner');
      await game.setPace(0);
      await game.server.command(`delay ${delay / PACE}`);
      const onControl = new Set<number>();
      const said = new Set<string | undefined>();
      for (;;) {
        const sight = await awaitSight(game, delay);
        const { position = 0, isPointing, screens } = sight;
        for (const text of sight.said) said.add(text);
        expect([position, screens.includes('PromptBoardLayer')]).toEqual([position, false]);
        const above = ABOVE_THE_GUIDE.filter((name) => screens.includes(name));
        if (above.length === 0) {
          if (sight.isComplete) break;
          expect([position, isPointing, await isOnControl(game, position)]).toEqual([position, true, true]);
          onControl.add(position);
        }
        const { x, y } = above.some((name) => name !== 'newGuideLayer') ? { x: 30, y: 700 } : fingerPoint(position);
        await game.frames(1);
        await game.page.mouse.click(x, y);
        await game.pass(BETWEEN_TAPS_MS);
      }
      expect([[...onControl], [...said]]).toEqual([Object.keys(CONTROLS).map(Number), ['布阵成功']]);
      await game.server.command('delay 0');
      await game.setPace(1);
      await awaitTrained(game);
    }),
);
