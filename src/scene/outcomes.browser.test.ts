/*
 * Sends orders whose askers have already gone, and reads the popups that tell the player what came
 * of them all the same. The one test goes through answers that keep their gains under different
 * names, such as `refund`, `results`, or `display` with `cardJson`. `order` gives the command,
 * `server.reply` answers it, and `rewardsShown` or `damageShown` moves the clock, reads the popup
 * and closes it, so that the next one can take its turn.
 */
import { expect, test } from 'vitest';
import { CMD_MIX_DATA } from '@/bag/synthesis/messages';
import { MIX_TYPE } from '@/core/bag/entries';
import type { AskHandlers, CommandDefinition, RequestOf } from '@/core/net';
import { res } from '@/core/res';
import { diamonds, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { CMD_TFLB_FIGHT } from '@/events/bosses/messages';
import { CMD_LFQD_FIGHT } from '@/events/contests/messages';
import { CMD_PDPL_FIGHT } from '@/events/rebellion/messages';
import { CMD_RUNE_BACK } from '@/inlays/runes/messages';
import { ask } from '@/session/line';
import { fakeServer } from '@/session/line/testing';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, pass } from '@/ui/testing';
import { CMD_XMZ_FIGHT } from '@/wars/blood/messages';

/** For a screen that closes before the answer comes. */
function order<C extends CommandDefinition>(command: C, body: RequestOf<C>) {
  // Throws when called, so an answer that still reaches the asker is noticed.
  const other = () => expect.unreachable('the screen has closed');
  // What `ask` returns is called at once: that is the closing of the screen, ahead of the reply.
  ask(command, body, { other } as unknown as AskHandlers<C>)();
}

test('what an order has brought is read from its answer, whatever that calls it', async () => {
  await freshGame();
  const server = fakeServer();
  const script = { unit: [], battle: {}, remain: 3 };
  const gains = [silver(5)];
  const rewardsShown = () => {
    pass(400);
    const popup = layerIsInStage('RewardLayer');
    popup?.close();
    pass(400);
    return popup?.rewards;
  };

  order(CMD_RUNE_BACK, { uniqueid: 1 });
  server.reply(CMD_RUNE_BACK, { unused: 0, record: {} as never, refund: gains });
  expect(rewardsShown()).toEqual(gains);

  const id = tableRows(res.Json.JSON_HeroData)[0]?.id ?? 0;
  order(CMD_MIX_DATA, { type: MIX_TYPE.TYPE_HERO, quality: 1, batch: true, count: 1, materials: [] });
  server.reply(CMD_MIX_DATA, { outcome: 'done', type: MIX_TYPE.TYPE_HERO, batch: true, results: [{ id, crit: true }] });
  expect(rewardsShown()).toEqual([expect.objectContaining({ id, crit: true })]);

  // Both at once: their cards come one after the other.
  order(CMD_LFQD_FIGHT, { index: 0 });
  order(CMD_XMZ_FIGHT, { cityid: 1, times: 1 });
  // Only the first has `getted` set, so the contest shows two rewards: the silver of `display` and
  // one lot of diamonds.
  const cardJson = [true, false].map((getted) => ({ ...diamonds(3), getted }));
  server.reply(CMD_LFQD_FIGHT, { outcome: 'won', script, display: gains, cardJson, record: { match: [] } as never });
  server.reply(CMD_XMZ_FIGHT, { outcome: 'lost', script, rewards: gains, updates: [], damage: { hurt: 500, rate: 2 } });
  pass(400);
  const contest = layerIsInStage('WinLayer');
  expect(contest?.lst_reward.length).toBe(2);
  contest?.closeDialog();
  const damageShown = () => {
    pass(2000);
    const card = layerIsInStage('KruvResultLayer');
    card?.closeDialog();
    return card?.lab_damage.text;
  };
  expect(damageShown()).toBe('500(2%)');

  order(CMD_TFLB_FIGHT, {});
  const fought = { outcome: 'lost' as const, script, rewards: gains, npcs: [], totalDamage: 500 };
  // The share comes in hundredths of a percent: 1234 is shown as 12.34%.
  server.reply(CMD_TFLB_FIGHT, { ...fought, event: {} as never, share: 1234 });
  expect(damageShown()).toBe('500(12.34%)');
  order(CMD_PDPL_FIGHT, { times: 1 });
  // Only `maxhp` gives the expected figure: 500 / 4000 is 12.50%, while `curhp` would make it
  // 83.33%.
  const boss = { heroid: id, pos: -2, curhp: 600, maxhp: 4000, hp: 100 };
  server.reply(CMD_PDPL_FIGHT, { ...fought, script: { ...script, unit: [boss] }, round: {} as never });
  expect(damageShown()).toBe('500(12.50%)');
});
