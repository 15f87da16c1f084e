/*
 * Plays the game in a browser and breaks it off at awkward moments, to check that the player later
 * hears of whatever he has not seen, and of nothing twice. A test brings about a result, cuts the
 * line, reloads the page or lets the server end the session, and then compares the popups that
 * hearAll closes with those it expects. hearIntroductions does the same for functions that new
 * levels open. An expected empty list matters as much as a full one: it shows that something
 * already seen is not repeated.
 */
import { expect, test } from 'vitest';
import { enterTowerFight, skipTowerFight } from '../battle/tower';
import { moveToStage, startStageFight } from '../campaign/steps';
import { type Player, play } from '../harness';
import { secondPlayer } from '../harness/secondPlayer';

/** What is tapped to close each. */
const POPUPS: Record<string, string> = {
  PromptBoardLayer: 'btn_ok',
  OfflineLayer: 'btn_ok',
  RewardLayer: 'lab_tip',
  WinLayer: 'lab_btn',
  FightWin2Layer: 'lab_cheer',
};

/**
 * Closes what the player is told after the line has come back, and names it in its order. Some of it goes by itself, so the
 * game's time passes only between two looks, however slow the machine is.
 */
async function hearAll(game: Player) {
  const told: string[] = [];
  await game.setPace(0);
  // Ends after five looks in a row without a popup, a second of the game's time apart. Any popup
  // starts the count again.
  for (let calm = 0; calm < 5; ) {
    await game.settle();
    await game.pass(1000);
    const open = await game.screens();
    const name = open.find((screen) => screen in POPUPS);
    // The generals among the rewards come forward first.
    const mustWait = open.includes('HeroShowLayer');
    calm = name || mustWait ? 0 : calm + 1;
    if (!name || mustWait) continue;
    told.push(name);
    // Some can only be closed once they can have been read.
    await game.pass(1000);
    await game.tap(`${name}/${POPUPS[name]}`);
    await game.pass(500);
    // Otherwise the next look could find the same popup still closing and name it twice.
    await game.waitForClosed(name);
  }
  // Callers get the game back with its time running and without popups that the table does not
  // know.
  await game.setPace(1);
  await game.dismissPopups();
  return told;
}

/** It stays open. */
async function see(game: Player, popup: string) {
  await game.waitForScreen(popup);
  // Merely opening is not enough to count as seen, so some of the game's time has to pass while
  // the popup is open.
  await game.pass(1500);
}

test('after a broken line the player is told what it has kept from him, until he has seen it', () =>
  play(async (game) => {
    await game.begin();
    await game.open('SummonLayer');
    await game.settle();
    // The cut comes after the server has dealt with the draw, so the client cannot know whether
    // its order went through. That is what the prompt is for.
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
      // The screen stands on both sides just so that a failure names it.
      expect([screen, await hearAll(game)]).toEqual([screen, []]);
    }

    await game.cutLine(async () => {
      // The first login record goes astray.
      const lines = ['cut CMD_LOGIN_NEW after', 'drop', 'clock +150m', 'pay 90003', 'pay 90004'];
      for (const line of lines) await game.server.command(line);
    });
    await see(game, 'RewardLayer');
    await game.cutLine();
    // The reward was on view when the line broke, though never tapped, so just the report is left
    // to tell.
    expect(await hearAll(game)).toEqual(['OfflineLayer']);
    await game.cutLine();
    expect(await hearAll(game)).toEqual([]);
  }));

test('whoever is cut off from his fight is told how it has ended, until he has seen it', () =>
  play(async (game) => {
    await game.begin();
    await enterTowerFight(game, 10);
    await game.cutLine();
    // On view but not closed; that is enough for it not to come again.
    await see(game, 'WinLayer');
    await game.cutLine();
    expect(await hearAll(game)).toEqual([]);

    await moveToStage(game, 1112);
    await startStageFight(game, 1112);
    // On a busy machine the fight would be over before the line is cut, or its answer still on the way.
    await game.setPace(0);
    await game.settle();
    await game.cutLine();
    expect(await hearAll(game)).toEqual(['FightWin2Layer']);

    await skipTowerFight(game, 11);
    await game.tap('WinLayer/lab_btn');
    await game.waitForClosed('GgzjFightLayer');
    await game.cutLine();
    expect(await hearAll(game)).toEqual([]);
  }));

test('what a fight has won besides is told after a broken line, until its own popup has been seen', () =>
  play(async (game) => {
    await game.begin('arena 150');
    // The same fight twice: first the line breaks before the popup of the new record has come, so
    // its reward is told later; then that popup is seen, and nothing may follow.
    for (const isRecordSeen of [false, true]) {
      await game.open('ArenaLayer');
      await game.tap('ArenaLayer/lst_heros/6/btn_fight');
      await game.waitForText('ArenaFightLayer/host/lab_time', /^00:/);
      await game.tap('ArenaFightLayer/host/btn_close');
      await see(game, 'WinLayer');
      if (isRecordSeen) {
        await game.tap('WinLayer/lab_btn');
        await see(game, 'ArenaNewRecordLayer');
      }
      await game.cutLine();
      expect(await hearAll(game)).toEqual(isRecordSeen ? [] : ['RewardLayer']);
    }
  }));

/** The spinner gives up before the server answers. */
async function tooLate(game: Player, order: () => Promise<unknown>, meanwhile?: () => Promise<unknown>) {
  // Whatever is still on its way has to be in first, or the delay would hit that as well.
  await game.settle();
  await game.server.command('delay 4000');
  await order();
  // This is the game's own time, which is made to pass faster than the server's 4 seconds, so the
  // spinner gives up while the answer is still held back.
  await game.pass(10_100);
  await game.server.command('delay 0');
  await game.waitForText('TipLayer/lab_text', /消息超时了/);
  // Runs in the gap between the giving up and the answer, to let the player go elsewhere.
  await meanwhile?.();
  await game.until('the answer', () => game.page.evaluate(() => !window.game.isBusy()));
}

test('what a slow line has carried out after all is told when the answer comes, in nobody’s way', () =>
  play(async (game) => {
    await game.begin('arena 150', 'floor 30');
    const draw = () => game.tap('SummonLayer/btn_summon10');
    for (const [screen, order, card] of [
      ['SummonLayer', draw, 'RewardLayer'],
      ['ArenaLayer', () => game.tap('ArenaLayer/lst_heros/6/btn_fight'), 'WinLayer'],
      ['RecruitLayer', () => game.tap('RecruitLayer/list_array/1/rate10/btn_rate'), 'RewardLayer'],
    ] as const) {
      await game.open(screen);
      await tooLate(game, order);
      expect([screen, await hearAll(game)]).toEqual([screen, [card]]);
    }

    await game.open('SummonLayer');
    // With the mail open the late answer may give a tip but not cover the screen. The reward waits
    // until the mail is closed.
    await tooLate(game, draw, () => game.open('MailLayer'));
    await game.waitForText('TipLayer/lab_text', '方才的号令已生效');
    expect(await game.isOpen('RewardLayer')).toBe(false);
    await game.tap('MailLayer/btn_close');
    expect(await hearAll(game)).toEqual(['RewardLayer']);

    // Without gold the server refuses the draw, so the late answer has a failure to report and no
    // popup follows.
    await game.server.command('currency gold 0');
    await game.open('SummonLayer');
    await tooLate(game, draw);
    await game.waitForText('TipLayer/lab_text', '方才的号令未能执行');
    // Opening a screen only asks for something, so there is nothing to tell afterwards.
    await tooLate(game, () => game.tap('MainMenuUI/btn_call'));
    expect(await hearAll(game)).toEqual([]);
  }));

async function enterAnew(game: Player) {
  await game.started();
  await game.closeAnnouncement();
  await game.enterGame();
}

test('a payment that is confirmed while the phone has frozen the page is told at the next login', () =>
  play(async (game) => {
    await game.begin();
    const phone = await game.page.context().newCDPSession(game.page);
    // A frozen page runs no tasks, so the word of the payment cannot be taken in. The first reload
    // has to tell it, the second must not.
    await phone.send('Page.setWebLifecycleState', { state: 'frozen' });
    await game.server.command('pay 90003');
    for (const told of [['RewardLayer'], []]) {
      await game.page.reload();
      await enterAnew(game);
      expect(await hearAll(game)).toEqual(told);
    }
  }));

/** Draws ten heroes, and stands still before any of them is shown. */
async function drawUnseen(game: Player) {
  await game.open('SummonLayer');
  await game.settle();
  // Time has to stop before the tap, or the heroes could come forward before the page is left. The
  // answer still arrives, so the client knows of them.
  await game.setPace(0);
  await game.tap('SummonLayer/btn_summon10');
  await game.until('the draw', () => game.page.evaluate(() => !window.game.isBusy()));
}

/** Out through the prompt that has ended the session, and in again. */
async function comeBack(game: Player) {
  await game.waitForScreen('closeWeb');
  await game.server.command('refuse off');
  // Set up before the tap, since the page may load anew before a later call could start waiting
  // for it.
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
    // The refusal comes first, so that once the draw has cut the line no attempt to return can
    // succeed and the client has to give up.
    for (const line of ['refuse on', 'cut CMD_SUMMON_SUMMON after']) await game.server.command(line);
    await game.tap('SummonLayer/btn_summon10');
    await comeBack(game);
    expect(await hearAll(game)).toEqual(['PromptBoardLayer']);

    await drawUnseen(game);
    await game.server.command('kick 5');
    await game.waitForScreen('closeWeb');
    // Time runs again for a second, to show that the waiting reward does not open behind or above
    // the prompt.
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

test('whoever leaves the page while something is played out is told of it when he comes back, and of nothing that he has seen', () =>
  play(async (game) => {
    async function reload() {
      await game.page.reload();
      await enterAnew(game);
      return hearAll(game);
    }
    await game.begin();
    await drawUnseen(game);
    expect(await reload()).toEqual(['RewardLayer']);

    await skipTowerFight(game, 10);
    await see(game, 'WinLayer');
    expect(await reload()).toEqual([]);
  }));

test('another world at the same address tells nothing of the last one', () =>
  play(async (game) => {
    // Taken before the player begins, so the world opened from it has no part in the draw that
    // follows.
    const openAnotherWorld = game.server.checkpoint();
    await game.begin();
    await drawUnseen(game);
    // The page is left while the worlds are exchanged. Going back finds the same address, with
    // whatever the browser has stored for it.
    await game.page.goto('about:blank');
    openAnotherWorld();
    await game.page.goBack();
    await game.started();
    await game.login();
    expect(await hearAll(game)).toEqual([]);
  }));

/** Leaves the page beneath the celebration of a new level. */
async function leaveAsLevelRises(game: Player, from: number, to: number) {
  await game.begin(`level ${from}`);
  await game.cutLine();
  await game.dismissPopups();
  // The screens that are open when nothing pops up. hearIntroductions needs them to tell a quiet
  // game from a busy one.
  const clear = await game.screens();
  await game.server.command(`level ${to}`);
  await game.waitForScreen('LevelUpLayer');
  // The celebration is still open, so what lies beneath it has not been introduced yet.
  await game.page.reload();
  return clear;
}

/** Names the functions that are introduced, and closes whatever else comes, until nothing does. */
async function hearIntroductions(game: Player, clear: string[]) {
  const introduced = new Set<string>();
  // Twelve quiet looks, half a second of the game's time apart, end it. After a disturbance the
  // loop's own step makes the count 1 at once, so eleven more are enough.
  for (let calm = 0; calm < 12; calm++) {
    await game.settle(0);
    await game.pass(500);
    // In one step, or what opens in between would be closed unheard.
    const { text, isClear } = await game.page.evaluate((usual) => {
      const { text } = window.game.find('FunctionShowLayer/lab_name') ?? {};
      const isClear = window.game.screens().every((name) => usual.includes(name));
      // They wait for the popups that greet him.
      if (!text && !isClear) window.game.closeDialogs();
      return { text, isClear };
    }, clear);
    // An introduction is open for several looks; the set counts it once and keeps the order in
    // which they came.
    if (text) introduced.add(text);
    if (!isClear) calm = 0;
  }
  return [...introduced];
}

test('what new levels have opened is introduced once, though the page goes beneath the celebration and more come meanwhile', () =>
  play(async (game) => {
    const clear = await leaveAsLevelRises(game, 9, 25);
    // Given while the page is not yet back in the game, so the levels from 9 to 25 and those up to
    // 30 have to be introduced together, in one sequence.
    await game.server.command('level 30');
    await enterAnew(game);
    const functions = ['过关斩将', '征收', '酪团战役', '排行榜', '竞技场', '玉石'];
    expect(await hearIntroductions(game, clear)).toEqual(functions);
    await game.cutLine();
    expect(await hearIntroductions(game, clear)).toEqual([]);
  }));

test('what the levels of a night have opened is introduced, though the page goes beneath the report of that night', () =>
  play(async (game) => {
    await game.begin('level 9');
    await game.cutLine();
    await game.dismissPopups();
    const clear = await game.screens();
    await game.page.goto('about:blank');
    // The eight hours pass while no page is open, so the levels gained are first heard of in the
    // report.
    await game.server.command('clock +8h');
    await game.page.goBack();
    await enterAnew(game);
    await game.waitForScreen('OfflineLayer');
    await game.settle();
    // Loaded anew with the report still open, before anything beneath it can have been shown.
    await game.page.reload();
    await enterAnew(game);
    // How far the night has raised him is not fixed here, so further functions may be introduced
    // as well.
    expect(await hearIntroductions(game, clear)).toContain('过关斩将');
  }));

test('what new levels have opened on another device is not introduced again', () =>
  play(async (game) => {
    const clear = await leaveAsLevelRises(game, 9, 10);
    await enterAnew(game);
    expect(await hearIntroductions(game, clear)).toEqual(['过关斩将']);
    const other = await secondPlayer(game);
    await other.login();
    await other.server.command('level 60');
    // The other device has to have got as far as the celebration before it is closed.
    await other.waitForScreen('LevelUpLayer');
    await other.page.close();
    // The login on the other device has ended this session, so the way back leads through the
    // prompt.
    await comeBack(game);
    expect(await hearIntroductions(game, clear)).toEqual([]);
  }));

test('whoever loads the page anew because nothing answers is told that his order may have gone through', () =>
  play(async (game) => {
    await game.begin();
    await game.open('SummonLayer');
    await game.settle();
    // The order gets no answer, so at the reload the page knows only that it has sent one.
    await game.server.command('lose CMD_SUMMON_SUMMON');
    await game.tap('SummonLayer/btn_summon10');
    await game.page.reload();
    await enterAnew(game);
    expect(await hearAll(game)).toEqual(['PromptBoardLayer']);
  }));
