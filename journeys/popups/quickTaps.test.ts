/*
 * Taps on in one place after a first, intended tap and checks that the later taps cost or change
 * nothing. A number is read before and after: diamonds from the session, or members, quests and a
 * purse from what the screen shows. Where the interval matters, the game's time is stopped and
 * passed by hand between clicks, so a slow machine does not alter the rhythm.
 */
import { expect, test } from 'vitest';
import { comeBackAfter } from '../campaign/steps';
import { type Player, play } from '../harness';
import { asDemo } from '../harness/tourist';

const diamonds = (game: Player) => game.page.evaluate(() => window.game.session().diamonds);
/**
 * parseInt stops at the first character that is no digit, so '12/30' would give 12. A missing
 * label gives NaN, and the comparison with the expected change then fails.
 */
const members = async (game: Player) =>
  Number.parseInt((await game.find('GangManagerLayer/lab_count'))?.text ?? '', 10);

async function quests(game: Player) {
  let count = 0;
  // Entries are tried from 0 upwards until one shows no delete button, so the index that fails is
  // the count.
  while (await game.isShown(`OfferMainLayer/list_array/${count}/btn_delete`)) count++;
  return count;
}

/** Of each series only the first tap was aimed: something else lies there at the second. */
test.each<[what: string, path: string[], taps: number, count: (game: Player) => Promise<number>, change: number]>([
  ['one member is dismissed', ['GangManagerLayer', 'list_array/1', 'GangMemInfoLayer/btn_kick'], 6, members, -1],
  ['one quest is deleted', ['OfferMainLayer', 'list_array/0/btn_delete'], 4, quests, -1],
  ['a free draw is not followed by a dear one', ['SummonLayer', 'btn_summon1'], 14, diamonds, 0],
  ['a price only opens the offer', ['ShopLayer', 'list_shop/5/fot_price'], 4, diamonds, 0],
])('who taps on is left with what the first tap did: %s', (_, [screen = '', ...path], taps, count, change) =>
  asDemo(async (game) => {
    // A control on another screen brings its own screen name and is kept, as
    // GangMemInfoLayer/btn_kick. The others get the row's screen in front: list_array/1 becomes
    // GangManagerLayer/list_array/1.
    const controls = path.map((control) => (control.includes('Layer/') ? control : `${screen}/${control}`));
    await game.prepare('bounty 1 2 3 4');
    await game.open(screen);
    await game.settle();
    const before = await count(game);
    // All controls but the last are tapped once to get there. The last receives the whole series,
    // and with a single control this loop does nothing.
    for (const control of controls.slice(0, -1)) await game.tap(control);
    await game.tapOn(controls.at(-1) as string, taps);
    await game.settle();
    expect((await count(game)) - before).toBe(change);
  }),
);

const purse = async (game: Player) => (await game.find('BwzqShopLayer/img_show2/lab_num'))?.text;

test.each<
  [what: string, command: string, screen: string, button: string, ms: number, left: typeof purse | typeof diamonds]
>([
  ['a second general', 'phase bride fight', 'BwzqShopLayer', 'lst_heros/0/btn_get', 460, purse],
  ['the sale behind a gift', 'mystery weak sale', 'MysteryLayer', 'btn_buy', 900, diamonds],
])('whoever taps his way through what it has brought does not buy %s', (_, command, screen, button, ms, left) =>
  asDemo(async (game) => {
    await game.prepare(command);
    await game.open(screen);
    await game.settle();
    // The place is measured once, while the button is there. Later clicks go to the same point
    // even when a reward or another offer covers it.
    const { x, y, width, height } = await game.waitFor(`${screen}/${button}`);
    await game.setPace(0);
    const tap = async () => {
      await game.frames(1);
      await game.page.mouse.click(x + width / 2, y + height / 2);
      // The answer is awaited while the game's time stands still, so a slow server takes nothing
      // from the interval passed afterwards.
      await game.until('the answer', async () => !(await game.page.evaluate(() => window.game.isBusy())));
      await game.pass(ms);
    };
    const before = await left(game);
    await tap();
    await game.until('the reward', () => game.isOpen('RewardLayer'));
    // The first tap may rightly cost something, so the later taps are measured against what it
    // left.
    const leftOver = await left(game);
    while (await game.isOpen('RewardLayer')) await tap();
    // One tap more than the reward needed to close, so that it falls on whatever lies beneath.
    await tap();
    // The second value makes sure that the first tap did its work: in BwzqShopLayer it must have
    // changed the purse, while in MysteryLayer the gift must have cost no diamonds.
    expect([await left(game), before !== leftOver]).toEqual([leftOver, screen === 'BwzqShopLayer']);
    await game.setPace(1);
  }),
);

/** Taps on in one place, near the upper edge of the control, whatever comes to lie there. */
async function tapSteadily(game: Player, path: string, ms: number, taps: number) {
  const { x, y, width, height } = await game.waitFor(path);
  await game.setPace(0);
  for (let tap = 0; tap < taps; tap++) {
    await game.frames(1);
    // With y at 100 and a height of 50 the click lands at 110, a fifth of the way down.
    await game.page.mouse.click(x + width / 2, y + height * 0.2);
    await game.until('the answer', async () => !(await game.page.evaluate(() => window.game.isBusy())));
    await game.pass(ms);
  }
  await game.setPace(1);
}

test('a second tap on a cross opens nothing beneath it', () =>
  asDemo(async (game) => {
    const before = await game.screens();
    await game.open('RoleLayer');
    await game.settle();
    // The first tap closes the screen, and the second falls 300 ms later where the cross was.
    await tapSteadily(game, 'RoleLayer/btn_close', 300, 2);
    await game.settle();
    expect(await game.screens()).toEqual(before);
  }));

test.each([600, 950])('whoever taps on every %i ms through what greets him buys nothing', (ms) =>
  play(async (game) => {
    await game.begin();
    await comeBackAfter(game, '25h');
    await game.settle();
    const before = await diamonds(game);
    await tapSteadily(game, 'OfflineLayer/btn_ok', ms, 12);
    // FirstChongLayer has to be open at the end, which shows that the taps got through the first
    // greeting to an offer, and still no diamonds were spent.
    expect([await diamonds(game), await game.screens()]).toEqual([before, expect.arrayContaining(['FirstChongLayer'])]);
  }),
);

test('the tap that was to close a new level buys nothing beneath it once that has gone by itself', () =>
  asDemo(async (game) => {
    await game.open('ShopLayer');
    await game.tap('ShopLayer/list_shop/5/fot_price');
    // The place of the buy button is taken before the new level covers it.
    const { x, y, width, height } = await game.waitFor('ShopLayer/btn_info_buy');
    const tap = () => game.page.mouse.click(x + width / 2, y + height / 2);
    const before = await diamonds(game);
    await game.setPace(0);
    await game.server.command('level 100');
    await game.passUntil('LevelUpLayer');
    // The tap follows 3100 ms after the popup was found. By the check 800 ms later the popup has
    // to be gone and the diamonds untouched.
    await game.pass(3100);
    await game.frames(1);
    await tap();
    await game.pass(800);
    expect([await game.isOpen('LevelUpLayer'), await diamonds(game)]).toEqual([false, before]);
    // The same point now does buy, which proves that the earlier tap was aimed at the button and
    // was held back.
    await tap();
    await game.until('the purchase', async () => (await diamonds(game)) < before);
    await game.setPace(1);
  }));
