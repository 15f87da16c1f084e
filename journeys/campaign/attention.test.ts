/*
 * Two tests of what happens to a campaign result that falls due while the player is busy in
 * another window. Each starts a stage fight, goes on to another activity, checks that no victory
 * screen has come over it, and then closes the dialogs and waits for the celebration. The first
 * test also keeps buying while the reward arrives, to compare the price shown with the price paid.
 */
import { expect, test } from 'vitest';
import { CMD_PVE_REWARD } from '@/campaign/messages';
import { decodeServerMessage } from '@/core/net/frames';
import type { Player } from '../harness';
import { asDemo } from '../harness/tourist';
import { openChapter } from '../trials/steps';
import { moveToStage, RIVALS, refreshRivals, startStageFight } from './steps';

/** Notes when the server has paid for a won stage. To be called before the next login. */
function followVictory(game: Player) {
  const seen = { victory: false };
  game.page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      // Once a reward frame has come the flag stays set, and later frames are not even decoded.
      seen.victory ||= decodeServerMessage(new Uint8Array(payload as Buffer)).header.id === CMD_PVE_REWARD.id;
    }),
  );
  // The listener goes on writing to this object, so callers must read the flag from it each time
  // and not copy it.
  return seen;
}

test('a stage won behind a window holds none of its prices back, and shows its loot after it', () =>
  asDemo(async (game) => {
    await game.prepare('phase championship set1');
    const seen = followVictory(game);
    await moveToStage(game, 1112);
    await startStageFight(game, 1112);
    await game.open('TXDYMainLayer');
    await game.tap('TXDYMainLayer/btn_enter');
    // The first ones are free.
    await game.until('a price', async () => {
      await game.tap(`${RIVALS}/btn_refresh`);
      await game.until('an answer', () => game.page.evaluate(() => !window.game.isBusy()));
      return (await game.find(`${RIVALS}/btn_refresh/fot_price`))?.text;
    });
    await game.until('the victory', () => seen.victory);
    for (let time = 0; time < 3; time++) {
      const { shown, paid } = await refreshRivals(game);
      expect(shown).toBe(paid);
    }
    // This proves something only because the server has already paid for the victory by now.
    expect(await game.screens()).not.toContain('FightWin2Layer');
    await game.closeDialogs();
    await game.waitForScreen('FightWin2Layer');
  }));

test('a city that falls leaves a running trial alone, and is celebrated after it', () =>
  asDemo(async (game) => {
    await moveToStage(game, 1115);
    await game.prepare('trials 0');
    await startStageFight(game, 1115);
    await game.passUntil('FightEnemyLayer');
    await game.waitForClosed('FightEnemyLayer');
    await openChapter(game, 0);
    await game.tap('KruvListLayer/lst_items/0/btn_go');
    await game.passUntil('KruvResultLayer');
    expect(await game.screens()).not.toContain('FightWinLayer');
    await game.tap('KruvResultLayer/lab_tip');
    await game.waitForClosed('KruvFightLayer');
    await game.closeDialogs();
    for (const name of ['FightWinLayer', 'ChangeMapLayer', 'WorldMapLayer']) await game.passUntil(name);
  }));
