/*
 * Drives the popups of the real client while its server is steered by console commands, and
 * compares what is shown with the numbers the client itself holds. The page given to play offers
 * window.calls(), whose result stays in the browser as a handle through which both tests read game
 * data and call client functions. The first test stops the game's time and moves it by hand, so it
 * can look at popups that close by themselves. The second lets time run and follows a purchase, a
 * full delivery, a shortage of silver and a look at a player.
 */
import { expect, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { type Player, play } from '../harness';
import { deliver, FULL_PACK } from './steps';

const page = 'journeys/popups/calls.page.ts';
const SMALLEST_RECHARGE = 90003;

/** Popups that go by themselves stay while the game's time stands still, however slow the machine is. */
async function standStill(game: Player) {
  // Nothing here sets the pace back, so after this call the test has to move time itself with pass
  // or reads.
  await game.setPace(0);
  return {
    /** Time passes in small steps, so that requests go out and nothing shown is missed. */
    reads: (path: string, text: string | RegExp) =>
      game.until(`${path} to read ${text}`, async () => {
        // The level popup has to be gone once 3500 ms have passed further down, so steps of 48 ms
        // give some seventy looks at it before it can vanish.
        await game.pass(48);
        const control = await game.find(path);
        // A string has to be the whole text, so '93' does not accept '193'. It becomes a pattern
        // as it stands and must hold no characters with a meaning there. A missing or hidden
        // control gives a falsy value, and the next step is tried.
        return control?.visible && control.text?.match(typeof text === 'string' ? `^${text}$` : text);
      }),
  };
}

test('new levels and power are celebrated as the server reports them, and wait for a result being played', () =>
  play(
    async (game) => {
      await game.begin();
      const session = await game.page.evaluateHandle(() => window.calls());
      const level = () => session.evaluate(({ gameData }) => gameData.game.playerLv.get());
      const { reads } = await standStill(game);

      await game.server.command('level 93');
      await reads('LevelUpLayer/fot_lv', '93');
      await game.server.command('vip 20');
      await reads('LevelUpLayer/fot_vip', 'vip20');
      await game.pass(3500);
      expect(await game.screens()).not.toContain('LevelUpLayer');

      await game.server.command('herolevel 1');
      // Heroes set back to level 1 cost power, so the change is negative. Its size depends on the
      // account, and just the form is checked.
      await reads('FightValueLayer/fot_change', /^-\d+$/);
      await game.pass(3000);

      // hold() gives back a function, which cannot be copied out of the page. The handle keeps it
      // there until it is called through release.evaluate.
      const release = await session.evaluateHandle(({ hold }) => hold());
      for (const line of ['herolevel 50', 'herolevel 90', 'level 94', 'level 100']) await game.server.command(line);
      // Seeing 100 in the data proves that the reports have arrived. Without this wait the empty
      // list below could merely mean that nothing had come yet.
      await game.until('the new level', async () => (await level()) === 100);
      await game.pass(500);
      expect((await game.screens()).filter((name) => /LevelUp|FightValue/.test(name))).toEqual([]);
      await release.evaluate((letGo) => letGo());
      await reads('LevelUpLayer/fot_lv', '100');
      // Levels 94 and 100 were both reported during the hold, yet one popup is expected, with the
      // latest level.
      expect((await game.screens()).filter((name) => name === 'LevelUpLayer')).toHaveLength(1);
      const power = await session.evaluate(({ gameData }) => gameData.game.fightValue.get());
      await reads('FightValueLayer/fot_fight', String(power));
    },
    { page },
  ));

test('a purchase is delivered, rewards are shown and explained, and the ways to more lead there', () =>
  play(
    async (game) => {
      await game.begin();
      const calls = await game.page.evaluateHandle(() => window.calls());
      const diamonds = () => calls.evaluate(({ gameData }) => gameData.game.diamondNum.get());
      const closeRewards = async () => {
        // A purchase may bring a VIP level, which is celebrated above the rewards.
        await game.waitForClosed('LevelUpLayer');
        await game.tap('RewardLayer/lab_tip');
        await game.waitForClosed('RewardLayer');
      };

      const before = await diamonds();
      // The function runs in the browser and cannot see this module's constants, so the id is
      // handed over as an argument.
      await calls.evaluate(({ buy }, id) => buy(id), SMALLEST_RECHARGE);
      await game.waitForText('RewardLayer/list_reward/0/lab_name', '元宝');
      // The amount shown has to equal what the purse really gained, whatever the product brings.
      await game.waitForText('RewardLayer/list_reward/0/fot_num', String((await diamonds()) - before));
      expect(await calls.evaluate(({ gameData }) => gameData.game.payinfo.get())).toContain(SMALLEST_RECHARGE);
      await closeRewards();
      await game.server.command('answer CMD_SHOP_PAY 3');
      await calls.evaluate(({ buy }, id) => buy(id), SMALLEST_RECHARGE);
      await game.waitForText('TipLayer/lab_text', '不能重复购买');

      await deliver(game, FULL_PACK);
      // The pack holds silver, experience, one critical item, eight further items and diamonds: 1
      // + 1 + 1 + 8 + 1 = 12 entries. The diamonds are thus at index 11, and their amount is 12 as
      // well.
      await game.waitForText('RewardLayer/list_reward/11/fot_num', '12');
      await closeRewards();

      await game.server.command(`give ${ITEM_TYPE.TYPE_SILVER} 123400000000`);
      await game.server.command(`count ${DEED.arena} 5`);
      // The gift of 1.234e11 lifts the purse above 1e11, so the condition tells when it has
      // arrived.
      await game.until('the silver', () => calls.evaluate(({ gameData }) => gameData.game.silverNum.get() > 1e11));
      await calls.evaluate(({ showBuySilver }) => showBuySilver());
      // 123400000000 is 1234 and eight more digits. Those eight are left open for the silver the
      // player had before.
      await game.waitForText('TipGoLayer/fot_num', /^1234\d{8}$/);
      await game.tap('TipGoLayer/list_way/2/btn_go');
      await game.waitForClosed('TipGoLayer');
      await game.tap('TaskLayer/lst_task/0/lst_reward/0');
      await game.waitForText('ItemInfoLayer/lab_title', '钱币');
      // No tap comes before this wait, so the popup has to go by itself before the cross of the
      // task screen is used.
      await game.waitForClosed('ItemInfoLayer');
      await game.tap('TaskLayer/btn_close');
      await game.waitForClosed('TaskLayer');

      await calls.evaluate(({ gameData, sendPlayerDetailByUIName }) =>
        sendPlayerDetailByUIName('RankLayer', gameData.player.code.get()),
      );
      await game.waitForScreen('PlayerDetailLayer');
    },
    { page },
  ));
