/*
 * Plays the beginner's guide in the game's page: plainly, with a reload during the naming, with
 * the line cut, with fights lost, and skipped. The walking is done by followGuide, whose callback
 * steps in at chosen positions, where true holds back the tap; awaitTrained checks the state that
 * a finished guide leaves.
 */
import { expect, test } from 'vitest';
import { Command } from '@/core/net';
import { play } from '../harness';
import { awaitFinger, awaitTrained, CONTROLS, followGuide, GUIDE, isOnControl } from './steps';

/**
 * Integer keys come out in ascending order, so this is also the order in which the positions must
 * be met.
 */
const ALL = Object.keys(CONTROLS).map(Number);

test('a beginner is named and led through every step, the finger always on its control', () =>
  play(async (game) => {
    await game.login('beginner');
    const onControl: number[] = [];
    let celebration: Promise<unknown> | undefined;
    await followGuide(game, undefined, async (position) => {
      if (await isOnControl(game, position)) onControl.push(position);
      if (position === 205) await game.waitForText('RoleSelectLayer/lab_name', /凌统/);
      if (position === 702) expect(await game.page.evaluate(() => window.game.session().diamonds)).toBe(450);
      // It shows for three seconds, and the time after the last tap is hurried.
      if (position === 903) celebration = game.waitFor('LevelUpLayer/fot_vip');
    });
    // Equality with the full list also rules out repeats and a wrong order: a second 204 would
    // make the list one longer.
    expect(onControl).toEqual(ALL);
    await celebration;
    await awaitTrained(game);
  }));

test('a newcomer who reloads the page in the middle of his naming can still choose his name, and only once', () =>
  play(async (game) => {
    await game.logInAccount('beginner');
    await game.tap('LoginLayer/btn_start');
    await game.skipPrologue();
    await game.waitFor('ChangeNameNewLayer/btn_change');
    await game.settle();
    await game.page.reload();
    await game.closeAnnouncement();
    await game.tap('LoginLayer/btn_start');
    await game.type('ChangeNameNewLayer/in_name', '赵破军');
    await game.keepGivenName();
    await game.cutLine();
    // Once the finger rests, the game is past its start on the new line, so the check below does
    // not come too early.
    await awaitFinger(game);
    expect(await game.isOpen('ChangeNameNewLayer')).toBe(false);
  }));

test('a line that is cut at every substep loses nothing', { timeout: 600_000 }, () =>
  play(async (game) => {
    await game.login('beginner');
    const cut = new Set<number>();
    await followGuide(game, undefined, async (position) => {
      // The position stands on both sides so that a failure names it.
      expect([position, await isOnControl(game, position)]).toEqual([position, true]);
      // The first meeting cuts the line and returns true, so followGuide does not tap. When the
      // same position comes back it is already in the set, and false lets the ordinary tap lead
      // on.
      if (cut.has(position)) return false;
      cut.add(position);
      if (position === 301) {
        await game.tap(`${GUIDE}/img_click`);
        await game.waitForScreen('newGuideLayer');
      }
      await game.settle(0);
      await game.cutLine();
      return true;
    });
    // What only closes a screen is not come back to.
    expect(ALL.filter((position) => !cut.has(position))).toEqual([803]);
    await awaitTrained(game);
  }),
);

test('lost fights, a locked synthesis and a time-out do not stop the guide', () =>
  play(async (game) => {
    await game.login('beginner');
    await followGuide(game, undefined, async (position) => {
      if (position === 301 || position === 501) await game.server.command('result lose');
      if (position !== 701) return false;
      await game.server.command(`lose ${Command.CMD_OFFICAL_GET}`);
      // Taps for itself because the 15 seconds must follow the tap; the true below then keeps
      // followGuide from tapping the old point again.
      await game.tap(`${GUIDE}/img_click`);
      await game.pass(15_000);
      return true;
    });
    await awaitTrained(game);
  }));

test('who skips the guide can go on alone, and does not meet it again', () =>
  play(async (game) => {
    await game.login('beginner');
    await followGuide(game, 101);
    await game.tap(`${GUIDE}/img_jump`);
    await game.tap('PromptBoardLayer/btn_no');
    // Refusing the prompt must leave the finger where it was. Only btn_ok ends the guide, and
    // awaitFinger then gives undefined.
    expect(await awaitFinger(game)).toBe(101);
    await game.tap(`${GUIDE}/img_jump`);
    await game.tap('PromptBoardLayer/btn_ok');
    await game.waitForScreen('newGuideLayer');
    expect(await awaitFinger(game)).toBeUndefined();
    await game.cutLine();
    await game.dismissPopups();
    await game.tap('MainMenuUI/btn_call');
    await game.settle();
    await game.tap('SummonLayer/btn_summon');
    await game.passUntil('RewardLayer');
  }));
