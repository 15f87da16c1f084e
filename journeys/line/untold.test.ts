import { expect, test } from 'vitest';
import { enterTowerFight, skipTowerFight } from '../battle/tower';
import { moveToStage, startStageFight } from '../campaign/steps';
import { type Player, play } from '../harness';

/** What is tapped to close each. */
const NEWS: Record<string, string> = {
  PromptBoardLayer: 'btn_ok',
  OfflineLayer: 'btn_ok',
  RewardLayer: 'lab_tip',
  WinLayer: 'lab_btn',
  FightWin2Layer: 'lab_cheer',
};

/** Closes what the player is told after the line has come back, and names it in its order. */
async function hearAll(game: Player) {
  const told: string[] = [];
  for (let calm = 0; calm < 3; ) {
    await game.settle();
    await game.pass(1000);
    const name = (await game.screens()).find((open) => open in NEWS);
    if (!name) {
      calm++;
      continue;
    }
    calm = 0;
    told.push(name);
    await game.tap(`${name}/${NEWS[name]}`);
    await game.waitForClosed(name);
  }
  await game.dismissPopups();
  return told;
}

test('after a broken line the player is told what it has kept from him, until he has seen it', () =>
  play(async (game) => {
    await game.begin();
    await game.open('SummonLayer');
    await game.settle();
    await game.server.command('cut CMD_SUMMON_SUMMON after');
    await game.cutLine(() => game.tap('SummonLayer/btn_summon10'));
    expect(await hearAll(game)).toEqual(['PromptBoardLayer']);

    // What screens only ask for is asked again.
    for (const [command, screen] of [
      ['CMD_TASK_INFO', 'TaskLayer'],
      ['CMD_GEM_EQUIP', 'GemAllLayer'],
      ['CMD_RUNE_EQUIP', 'RuneAllLayer'],
    ] as const) {
      await game.server.command(`cut ${command} after`);
      await game.cutLine(() => game.open(screen));
      expect([screen, await hearAll(game)]).toEqual([screen, []]);
    }

    await game.cutLine(async () => {
      await game.server.command('drop');
      for (const line of ['clock +150m', 'pay 90003', 'pay 90004']) await game.server.command(line);
    });
    await game.waitForScreen('RewardLayer');
    await game.cutLine();
    expect(await hearAll(game)).toEqual(['RewardLayer', 'OfflineLayer']);
    await game.cutLine();
    expect(await hearAll(game)).toEqual([]);
  }));

test('whoever is cut off from his fight is told how it has ended, until he has seen it', () =>
  play(async (game) => {
    await game.begin();
    await enterTowerFight(game, 10);
    await game.cutLine();
    await game.waitForScreen('WinLayer');
    await game.cutLine();
    expect(await hearAll(game)).toEqual(['WinLayer']);

    await moveToStage(game, 1112);
    await startStageFight(game, 1112);
    await game.cutLine();
    expect(await hearAll(game)).toEqual(['FightWin2Layer']);

    await skipTowerFight(game, 11);
    await game.tap('WinLayer/lab_btn');
    await game.waitForClosed('GgzjFightLayer');
    await game.cutLine();
    expect(await hearAll(game)).toEqual([]);
  }));

async function enterAnew(game: Player) {
  await game.started();
  await game.closeAnnouncement();
  await game.enterGame();
}

/** Out through the prompt that has ended the session, and in again. */
async function comeBack(game: Player) {
  await game.waitForScreen('closeWeb');
  await game.server.command('refuse off');
  const reloaded = game.page.waitForNavigation();
  await game.tap('closeWeb/btn_ok');
  await reloaded;
  await enterAnew(game);
}

test('after a line that is given up, or a session that the server ends, there is still something to tell', () =>
  play(async (game) => {
    await game.begin();
    await game.open('SummonLayer');
    await game.settle();
    game.tolerate(/WebSocket connection/);
    for (const line of ['refuse on', 'cut CMD_SUMMON_SUMMON after']) await game.server.command(line);
    await game.tap('SummonLayer/btn_summon10');
    await comeBack(game);
    expect(await hearAll(game)).toEqual(['PromptBoardLayer']);

    await game.open('SummonLayer');
    await game.settle();
    await game.setPace(0);
    await game.tap('SummonLayer/btn_summon10');
    await game.until('the draw', () => game.page.evaluate(() => !window.game.isBusy()));
    await game.server.command('kick 5');
    await game.waitForScreen('closeWeb');
    await game.setPace(1);
    await game.pass(1000);
    expect(await game.isOpen('RewardLayer')).toBe(false);
    await comeBack(game);
    expect(await hearAll(game)).toEqual(['RewardLayer']);

    await enterTowerFight(game, 10);
    await game.server.command('kick 5');
    await comeBack(game);
    expect(await hearAll(game)).toEqual(['WinLayer']);
  }));

test('whoever loads the page anew because nothing answers is told that his order may have gone through', () =>
  play(async (game) => {
    await game.begin();
    await game.open('SummonLayer');
    await game.settle();
    await game.server.command('lose CMD_SUMMON_SUMMON');
    await game.tap('SummonLayer/btn_summon10');
    await game.page.reload();
    await enterAnew(game);
    expect(await hearAll(game)).toEqual(['PromptBoardLayer']);
  }));
