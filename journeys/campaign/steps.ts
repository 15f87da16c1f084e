import { isBossStage } from '@/campaign/stages';
import type { Player } from '../harness';

/** Enters the game on a stage whose fight is due. */
export async function enterOnStage(game: Player, stageId: number, account = 'demo') {
  await game.login(account);
  await moveToStage(game, stageId);
}

/** From the main screen to that of a stage whose fight is due. */
export async function moveToStage(game: Player, stageId: number) {
  await game.server.command(`stage ${stageId}`);
  await game.server.command('waves 1');
  await game.cutLine();
  await game.dismissPopups();
}

/** Opens the stage's panel, presses its button, and taps through the story if there is one. */
export async function startStageFight(game: Player, stageId: number) {
  const panel = isBossStage(stageId) ? 'CityMapBigLayer' : 'CityMapLayer';
  await game.open(panel);
  await game.tap(`${panel}/btn_fight`);
  await game.until('the panel to close', async () => {
    const screens = await game.screens();
    if (screens.includes('newGuideLayer')) await tapStory(game);
    return !screens.includes(panel);
  });
}

/** A new account on the prologue's first card, with the game's time stopped. */
export async function enterPrologue(game: Player, account = 'newcomer') {
  await game.logInAccount(account);
  await game.setPace(0);
  await game.tap('LoginLayer/btn_start');
  await game.waitForScreen('GameGuideLayer');
  await game.settle();
}

/** A story goes on at a tap anywhere. */
export const tapStory = (game: Player) => game.page.mouse.click(320, 400);

export async function tapThroughStory(game: Player) {
  // In stopped time it would stay too new to be tapped.
  await game.pass(300);
  await game.until('the end of the story', async () => {
    await game.frames(1);
    await tapStory(game);
    return !(await game.isOpen('newGuideLayer'));
  });
}

/** Leaves the game for a span of the server's clock, such as "45m", and waits for the offline earnings. */
export async function comeBackAfter(game: Player, span: string) {
  await game.settle();
  // A wave that ended in between would collect the income.
  await game.setPace(0);
  await game.settle();
  await game.server.command(`clock +${span}`);
  await game.cutLine();
  await game.setPace(1);
  await game.waitForScreen('OfflineLayer');
}

/** Sends a new account's generals against a boss who is far too strong for them. */
export async function loseBossStage(game: Player, beforeFight?: () => Promise<unknown>) {
  await moveToStage(game, 1155);
  await beforeFight?.();
  await startStageFight(game, 1155);
  await game.passUntil('FailLayer');
}

export const RIVALS = 'TXDYXiaoZuLayer';

/** What the next refresh costs by its button, and what is paid for it. A button whose price has just changed takes no tap. */
export async function refreshRivals(game: Player) {
  const diamonds = () => game.page.evaluate(() => window.game.session().diamonds);
  const before = await diamonds();
  let shown: number | undefined;
  await game.until('the payment', async () => {
    shown = Number((await game.find(`${RIVALS}/btn_refresh/fot_price`))?.text);
    await game.tap(`${RIVALS}/btn_refresh`);
    await game.until('an answer', () => game.page.evaluate(() => !window.game.isBusy()));
    return (await diamonds()) < before;
  });
  return { shown, paid: before - (await diamonds()) };
}
