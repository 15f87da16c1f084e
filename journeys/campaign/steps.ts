import type { Player } from '../harness';

/** Enters the game on a stage whose fight is due. Call it again to move on. */
export async function standOnStage(game: Player, stageId: number, waves = 1) {
  await game.server.command(`stage ${stageId}`);
  await game.server.command(`waves ${waves}`);
  const entered = game.page.waitForEvent('websocket');
  await game.server.command('drop');
  await entered;
  await game.settle();
}

/** Opens the stage's panel and presses its button, then taps through the story if there is one. */
export async function startStageFight(game: Player, panel: 'CityMapLayer' | 'CityMapBigLayer') {
  await game.open(panel);
  await game.tap(`${panel}/btn_fight`);
  await game.until('the panel to close', async () => {
    const screens = await game.screens();
    if (screens.includes('newGuideLayer')) await game.page.mouse.click(320, 400);
    return !screens.includes(panel);
  });
}
