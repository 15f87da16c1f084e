/*
 * Tests with the real engine that art fetched ahead stays loaded while it is wanted, and goes
 * after a delay. Both tests probe a loan in the same way: clearRes asks for the picture to be
 * freed, and getRes then tells whether something still held it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Box, clearRes, getRes, hastenOnPress, isWorkingAhead, stage } from '@/engine';
import { gameData } from '@/session';
import { firstArt, firstArtOf, UI_Name_Arena } from '@/ui/screens';
import { freshGame, pass } from '@/ui/testing';
import { mainScreen } from '../mainScreen';
import { IconType } from '../rules/folderIcons';
import { ArtAhead } from './ArtAhead';

const PAINTING = 'res/ui/dusk.png';

beforeEach(freshGame);

test('the art behind an icon is held only while its drawer is open and the player has the level, and a little longer', async ({
  onTestFinished,
}) => {
  const own = firstArtOf(UI_Name_Arena);
  // The screen's own art is put back even when an expectation fails, so the replacement cannot
  // reach other tests.
  onTestFinished(() => firstArt(UI_Name_Arena, () => own));
  firstArt(UI_Name_Arena, () => [PAINTING]);
  const ahead = new ArtAhead();
  async function isHeld(level: number, group?: number, ms = 0) {
    gameData.game.playerLv.set(level);
    ahead.follow(mainScreen.get(), group);
    pass(ms);
    await vi.waitUntil(
      () => {
        // Frames are driven by hand until no work is left, so that a missing picture means it was
        // not wanted, and not that it was still loading.
        stage.frame(0);
        return !isWorkingAhead();
      },
      { timeout: 60_000 },
    );
    clearRes(PAINTING);
    return getRes(PAINTING) !== undefined;
  }
  const drawer = mainScreen.get().folders.find(({ icons }) => icons.some(({ kind }) => kind === IconType.ICON_竞技场));
  const group = drawer?.groupId;
  expect([await isHeld(1, group), await isHeld(90, group)]).toEqual([false, true]);
  // Goes on with the same ArtAhead: just after the drawer closes the art is still held, and 4000
  // ms then outlast the 3000 ms of grace.
  expect([await isHeld(90), await isHeld(90, undefined, 4000)]).toEqual([true, false]);
});

test('the art behind a button is unpacked while the finger is on it, and given back when no screen has taken it', async () => {
  const button = new Box();
  hastenOnPress(button, () => [PAINTING]);
  expect(getRes(PAINTING)).toBeUndefined();
  button.emit('pointerdown', undefined as never);
  await vi.waitUntil(() => getRes(PAINTING));
  clearRes(PAINTING);
  expect(getRes(PAINTING)).toBeDefined();
  pass(4000);
  clearRes(PAINTING);
  expect(getRes(PAINTING)).toBeUndefined();
});
