import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { ABOVE_THE_GUIDE, awaitTrained, CONTROLS, fingerPoint, isOnControl } from './steps';

declare global {
  interface Window {
    answerDelay: number;
    passOn(ms: number): boolean;
  }
}

const BETWEEN_TAPS_MS = 250;
const LONGEST_STEP_MS = 60_000;

/** Runs in the page: an answer takes so much of the game's time, and what the machine loses meanwhile does not count. */
function delayAnswers(delay: number) {
  let now = 0;
  let askedAt = 0;
  const held: { askedAt: number; hear(): void }[] = [];
  const hearDue = () => {
    while (held[0] && held[0].askedAt + window.answerDelay <= now) held.shift()?.hear();
  };
  let socket: WebSocket | undefined;
  const { send } = WebSocket.prototype;
  WebSocket.prototype.send = function (frame) {
    askedAt = now;
    send.call(this, frame);
    // Open since the login, it can be got hold of only as it sends.
    if (socket === this) return;
    socket = this;
    const { onmessage } = this;
    this.onmessage = (message) => {
      held.push({ askedAt, hear: () => onmessage?.call(this, message) });
      hearDue();
    };
  };
  window.answerDelay = delay;
  window.passOn = (ms) => {
    window.game.pass(ms);
    now += ms;
    hearDue();
    return held.length > 0;
  };
}

/** Lets time pass until there is something to tap, and tells what the game has said meanwhile. */
const awaitSight = (game: Player) =>
  game.page.evaluate(
    async ({ longest, above }) => {
      const frameMs = 16;
      const said = new Set<string | undefined>();
      let isHeld = false;
      for (let ms = 0; ms < longest; ms += frameMs) {
        const screens = window.game.screens();
        const { isPointing, isComplete } = window.game.guide();
        if (screens.includes('TipLayer')) said.add(window.game.find('TipLayer/lab_text')?.text);
        if (isPointing || isComplete || above.some((name) => screens.includes(name))) break;
        // What has yet to reach the page must not count as lost because the machine is busy.
        if (!isHeld && window.game.isBusy()) await new Promise(requestAnimationFrame);
        isHeld = window.passOn(frameMs);
      }
      return { ...window.game.guide(), screens: window.game.screens(), said: [...said] };
    },
    { longest: LONGEST_STEP_MS, above: [...ABOVE_THE_GUIDE, 'PromptBoardLayer'] },
  );

test.each([400, 1500])(
  'who taps on at once where an answer takes %i ms is led through every step, and refused nothing',
  (delay) =>
    play(async (game) => {
      await game.login('beginner');
      await game.setPace(0);
      await game.page.evaluate(delayAnswers, delay);
      const onControl = new Set<number>();
      const said = new Set<string | undefined>();
      for (;;) {
        const sight = await awaitSight(game);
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
        await game.page.evaluate((ms) => window.passOn(ms), BETWEEN_TAPS_MS);
      }
      expect([[...onControl], [...said]]).toEqual([Object.keys(CONTROLS).map(Number), ['布阵成功']]);
      await game.page.evaluate('window.answerDelay = 0; window.passOn(0)');
      await game.setPace(1);
      await awaitTrained(game);
    }),
);
