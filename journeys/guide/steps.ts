/*
 * Drives the guide as a player would, by tapping where its finger points. A position is looked up
 * in the step table for the finger's point and in CONTROLS for the control that should lie there.
 * The loop in followGuide alternates between awaitFinger, which clears the way to the next
 * position, and a click on that point; awaitTrained checks the outcome afterwards.
 */
import { stepAt, substepOf } from '@/hud/guide/position';
import type { Player } from '../harness';

export const GUIDE = 'NewTaskExLayer';
export const ABOVE_THE_GUIDE = ['newGuideLayer', 'RewardLayer', 'HeroShowLayer'];

/** What the finger must point at, substep by substep. */
export const CONTROLS: Record<number, string> = {
  100: 'MainMenuUI/btn_call',
  101: 'SummonLayer/btn_summon',
  102: 'SummonLayer/btn_summon1',
  103: 'SummonLayer/btn_close',
  200: 'MainMenuUI/btn_hero',
  201: 'RoleLayer/list_rolelist/1',
  202: 'RoleSelectLayer/btn_hero_put',
  203: 'RoleLayer/list_rolelist/2',
  204: 'RoleSelectLayer/list_bag/1',
  205: 'RoleSelectLayer/btn_hero_put',
  206: 'RoleLayer/btn_close',
  300: 'CenterMenu/btn_pve',
  301: 'CityMapLayer/btn_fight',
  400: 'MainMenuUI/btn_hero',
  401: 'RoleLayer/btn_BuZhen',
  402: 'RoleBuzhenLayer/img_frame2',
  403: 'RoleBuzhenLayer/img_frame3',
  404: 'RoleBuzhenLayer/btn_close',
  500: 'CenterMenu/btn_pve',
  501: 'CityMapLayer/btn_fight',
  600: 'MainMenuUI/btn_mix',
  601: 'MixLayer/btn_auto',
  602: 'MixLayer/btn_mix',
  603: 'MixLayer/btn_close',
  700: 'MainMenuUI/btn_city',
  701: 'MainCityLayer/btn_money',
  702: 'MainCityLayer/btn_close',
  800: 'CenterMenu/btn_world',
  801: 'WorldMapLayer/btn_1',
  802: 'CityListLayer/btn_close',
  803: 'WorldMapLayer/btn_close',
  900: 'CenterMenu/img_task',
  901: 'SummonLayer/tab_select/1',
  902: 'SummonLayer/btn_summon1',
  903: 'SummonLayer/btn_close',
};

/**
 * The substep is the index into both coordinate lists. A position without a step, or a substep
 * past the end of a list, gives 0 instead of failing.
 */
export function fingerPoint(position: number) {
  const step = stepAt(position);
  return { x: step?.fingercoordinatex[substepOf(position)] ?? 0, y: step?.fingercoordinatey[substepOf(position)] ?? 0 };
}

/**
 * True only if the control is found, is drawn and has the finger within its box, edges included: a
 * box at x 100 with width 50 takes 100 to 150.
 */
export async function isOnControl(game: Player, position: number) {
  const path = CONTROLS[position] ?? '';
  await game.frames(1);
  const [at, isDrawn] = [await game.find(path), await game.page.evaluate((path) => window.game.isDrawn(path), path)];
  const { x, y } = fingerPoint(position);
  return isDrawn && at !== null && x >= at.x && x <= at.x + at.width && y >= at.y && y <= at.y + at.height;
}

/**
 * Call it when the guide has run out. It goes through the main menu to the formation, expects
 * three of six places filled, and leaves that screen open.
 */
export async function awaitTrained(game: Player) {
  await game.dismissPopups();
  await game.until('the end of the guide', async () => (await game.isShown(GUIDE)) === false);
  await game.waitForText('img_task/lab_newstatus', /已完成/);
  await game.tap('MainMenuUI/btn_hero');
  await game.tap('RoleLayer/btn_BuZhen');
  await game.waitForText('RoleBuzhenLayer/lab_person', /3\/6/);
}

/**
 * Hurries through stories, fights and popups until the finger rests, and tells the position; nothing once the guide is
 * over and its last story told.
 */
export async function awaitFinger(game: Player) {
  // The position comes wrapped in an object because a finished guide has none: a bare undefined
  // would look like "not yet", and the waiting would go on.
  const { position } = await game.until('the finger', async () => {
    const { screens, guide, isBusy } = await game.page.evaluate(() => {
      // At most ten passes of 50 ms in one trip to the page, fewer as soon as the game is busy; a
      // busy game is then simply asked again.
      for (let ms = 0; ms < 500 && !window.game.isBusy(); ms += 50) window.game.pass(50);
      return { screens: window.game.screens(), guide: window.game.guide(), isBusy: window.game.isBusy() };
    });
    if (isBusy) return false;
    if (!screens.some((name) => [...ABOVE_THE_GUIDE, 'PromptBoardLayer'].includes(name))) {
      return (guide.isComplete || guide.isPointing) && { position: guide.isComplete ? undefined : guide.position };
    }
    await game.frames(1);
    if (screens.includes('PromptBoardLayer')) await game.tap('PromptBoardLayer/btn_ok');
    else await game.page.mouse.click(30, 700);
    return false;
  });
  return position;
}

/** Taps the finger until it points at `goal`, or to the end. `look` comes before each tap; true means: not this time. */
export async function followGuide(game: Player, goal?: number, look?: (position: number) => Promise<unknown>) {
  // Without a goal it runs until awaitFinger gives undefined. The goal itself is neither shown to
  // the callback nor tapped, so followGuide(game, 101) stops with 101 still to do.
  for (let position = await awaitFinger(game); position && position !== goal; position = await awaitFinger(game)) {
    // Only true itself skips the tap; false and undefined let it happen. The finger is then
    // awaited again, so a callback that always returns true without moving the guide on would loop
    // forever.
    if ((await look?.(position)) === true) continue;
    const { x, y } = fingerPoint(position);
    await game.frames(1);
    // Clicks the bare point, not the control by its path, so a finger that points beside its
    // control misses it here too.
    await game.page.mouse.click(x, y);
  }
}
