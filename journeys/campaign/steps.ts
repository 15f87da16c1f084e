import { isBossStage } from '@/campaign/stages';
import type { Player } from '../harness';

/** In bytes: no other message on the way in is as long. */
const LEAST_LOGIN_RECORD = 2000;

/** Enters the game on a stage whose fight is due. */
export async function enterOnStage(game: Player, stageId: number, account = 'demo') {
  await game.login(account);
  await game.server.command(`stage ${stageId}`);
  await game.server.command('waves 1');
  await cutLine(game);
  await game.dismissPopups();
}

/** Cuts the line and waits for the main scene that is built anew. */
export async function cutLine(game: Player) {
  const socket = game.page.waitForEvent('websocket');
  await game.server.command('drop');
  await (await socket).waitForEvent('framereceived', ({ payload }) => payload.length > LEAST_LOGIN_RECORD);
  await game.waitForScreen('GameLayer');
}

/** Opens the stage's panel, presses its button, and taps through the story if there is one. */
export async function startStageFight(game: Player, stageId: number) {
  const panel = isBossStage(stageId) ? 'CityMapBigLayer' : 'CityMapLayer';
  await game.open(panel);
  await game.tap(`${panel}/btn_fight`);
  await game.until('the panel to close', async () => {
    const screens = await game.screens();
    if (screens.includes('newGuideLayer')) await game.page.mouse.click(320, 400);
    return !screens.includes(panel);
  });
}

/** Hurries the game's time until the screen has opened. */
export async function passUntil(game: Player, name: string) {
  await game.until(name, () =>
    game.page.evaluate((wanted) => {
      for (let ms = 0; ms < 2000 && !window.game.screens().includes(wanted); ms += 16) window.game.pass(16);
      return window.game.screens().includes(wanted);
    }, name),
  );
}

/** A new account on the prologue's first card, with the game's time stopped. */
export async function enterPrologue(game: Player) {
  await game.logInAccount('newcomer');
  await game.setPace(0);
  await game.tap('LoginLayer/btn_start');
  await game.waitForScreen('GameGuideLayer');
  await game.settle();
}

export async function tapThroughStory(game: Player) {
  await game.until('the end of the story', async () => {
    await game.frames(1);
    await game.page.mouse.click(320, 400);
    return !(await game.screens()).includes('newGuideLayer');
  });
}

/** Leaves the game for a span of the server's clock, such as "45m", and waits for the offline earnings. */
export async function comeBackAfter(game: Player, span: string) {
  await game.settle();
  // A wave that ended in between would collect the income.
  await game.setPace(0);
  await game.settle();
  await game.server.command(`clock +${span}`);
  await cutLine(game);
  await game.setPace(1);
  await game.waitForScreen('OfflineLayer');
}

/** Sends a new account's generals against a boss who is far too strong for them. */
export async function loseBossStage(game: Player, beforeFight?: () => Promise<unknown>) {
  await enterOnStage(game, 1155, 'newcomer');
  await beforeFight?.();
  await startStageFight(game, 1155);
  await passUntil(game, 'FailLayer');
}
