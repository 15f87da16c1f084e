/*
 * Plays through the care of generals and checks what the player sees. The first test carries one
 * general through every step, reading the power from the hub in between, and compares it again
 * after the connection was cut. The second checks the reward and the red dot in the book. The
 * third loses the first request of each kind and repeats it, on a server prepared with "habits
 * all".
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { asDemo } from '../harness/tourist';

/**
 * A label that is not found gives NaN, and no comparison with toBeGreaterThan holds for that, so a
 * missing header cannot pass for a rise in power.
 */
const powerOf = async (game: Player) => Number((await game.find('RoleLayer/header/fot_fight'))?.text);

/**
 * Presses the button over one frame and releases it over the other. Each place is looked up just
 * before the pointer goes there, and the pointer aims at the middle of the frame: x 100 with width
 * 40 gives 120.
 */
async function drag(game: Player, from: number, to: number) {
  await game.settle();
  const { mouse } = game.page;
  for (const [place, act] of [
    [from, 'down'],
    [to, 'up'],
  ] as const) {
    const { x, y, width, height } = await game.until('a place', () => game.find(`RoleBuzhenLayer/img_frame${place}`));
    await mouse.move(x + width / 2, y + height / 2, { steps: 3 });
    await mouse[act]();
  }
}

test('a general is put in, dressed, moved and supported, and all of it outlasts a new login', () =>
  asDemo(async (game) => {
    await game.prepare('lineup 2');
    await game.tap('MainMenuUI/btn_hero');
    await game.tap('RoleLayer/list_rolelist/2');
    await game.tap('RoleSelectLayer/list_bag/0');
    const name = await game.until('a name', async () => (await game.find('RoleSelectLayer/nameTag/lab_name'))?.text);
    await game.tap('RoleSelectLayer/btn_hero_put');
    await game.waitForText('RoleLayer/lab_roleName', name);

    await game.waitForClosed('RoleSelectLayer');
    // Read after the picker has closed and before any equipment is put on, so that the later rise
    // is due to the equipment alone.
    const bare = await powerOf(game);
    await game.tap('RoleLayer/btn_equip');
    // The pattern accepts any name that is not empty: a name in slot 5 tells that the equipment
    // has arrived, and only then is the power worth reading.
    await game.waitForText('RoleLayer/list_equip/5/lab_name', /./);
    expect(await game.isShown('RoleLayer/btn_equip/img_red')).toBe(false);
    const dressed = await powerOf(game);
    expect(dressed).toBeGreaterThan(bare);

    await game.tap('RoleLayer/btn_BuZhen');
    await drag(game, 1, 3);
    await game.waitForText('TipLayer/lab_text', '布阵成功');
    await game.tap('RoleBuzhenLayer/btn_close');
    await game.waitForClosed('RoleBuzhenLayer');

    await game.tap('RoleLayer/btn_zhuZhan');
    await game.tap('RoleZhuZhanLayer/btn_auto');
    await game.waitForText('RoleZhuZhanLayer/bonus/lab_value', /^\+[1-9]/);
    const supported = await powerOf(game);
    expect(supported).toBeGreaterThan(dressed);

    await game.cutLine();
    await game.dismissPopups();
    await game.tap('MainMenuUI/btn_hero');
    await game.tap('RoleLayer/list_rolelist/2');
    await game.waitForText('RoleLayer/lab_roleName', name);
    // The same number as before the cut, not merely a similar one: the general, his equipment and
    // his support must all have been kept.
    expect(await powerOf(game)).toBe(supported);
    await game.tap('RoleLayer/btn_BuZhen');
    // The figure in frame 3 is awaited first, so that the emptiness of frame 1 is not read from a
    // screen still being filled.
    await game.waitFor('RoleBuzhenLayer/img_frame3/figure');
    expect(await game.isShown('RoleBuzhenLayer/img_frame1/figure')).toBe(false);
  }));

test("a tap in the book pays a general's reward above his card", () =>
  asDemo(async (game) => {
    await game.open('BookLayer');
    await game.waitFor('BookLayer/list_hero/0/img_red');
    await game.tap('BookLayer/list_hero/0');
    await game.waitForScreen('RewardLayer');
    // The list runs from the lowest screen to the topmost. The filter leaves out screens that have
    // nothing to do with the book or the reward.
    expect((await game.screens()).filter((name) => /Book|^Reward/.test(name))).toEqual([
      'BookLayer',
      'BookInfoLayer',
      'RewardLayer',
    ]);
    expect(await game.isShown('BookLayer/list_hero/0/img_red')).toBe(false);
  }));

test('against a server with other habits, a lost request costs a second try and nothing else', () =>
  play(
    async (game) => {
      /** The time-out closes the hub, so the way to the button is gone twice. */
      const tryTwice = async (command: string, way: string[], button: string) => {
        // The first round loses the request, waits for the toast and for the hub to close. The
        // second starts again from the main screen and returns right after the tap, so the caller
        // finds the screen still open and can check its text.
        for (const isLost of [true, false]) {
          await game.dismissPopups({ hurry: true });
          for (const control of ['MainMenuUI/btn_hero', ...way]) await game.tap(control);
          await game.settle();
          // Ordered only once the way has been walked and has settled, so that the loss meets the
          // request of the button tapped next.
          if (isLost) await game.server.command(`lose ${command}`);
          await game.tap(button);
          if (!isLost) return;
          await game.passUntil('TipLayer');
          await game.waitForClosed('RoleLayer');
        }
      };
      await game.begin('lineup 2');
      await tryTwice('CMD_LVUP_DATA', ['RoleLayer/tab_role/1'], 'RoleLvLayer/btn_add1');
      await game.waitForText('RoleLvLayer/lab_level', '等级：86');
      await tryTwice('CMD_AWAKEN_UP', ['RoleLayer/btn_waken'], 'RoleAwakenLayer/btn_waken');
      await game.waitForText('RoleAwakenLayer/lab_curName', /觉醒\+1$/);
      await tryTwice('CMD_HELP_DATA', ['RoleLayer/btn_zhuZhan'], 'RoleZhuZhanLayer/btn_auto');
      await game.waitForText('RoleZhuZhanLayer/bonus/lab_value', /^\+[1-9]/);
      await tryTwice('CMD_LVDOWN_DATA', ['RoleLayer/tab_role/2', 'RoleExLayer/btn_back'], 'RoleBackLayer/btn_back');
      await game.waitForText('RoleBackLayer/lab_curName', /\+4$/);
      await tryTwice('CMD_FORMATION_DATA', ['RoleLayer/btn_change'], 'RoleSelectLayer/btn_hero_put');
      await game.waitForClosed('RoleSelectLayer');
      // Matches any name that is not empty and does not contain 夏侯惇, wherever in the label it
      // might stand.
      await game.waitForText('RoleLayer/lab_roleName', /^(?!.*夏侯惇)./);
    },
    { prepare: (game) => game.server.command('habits all') },
  ));
