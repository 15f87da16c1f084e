/*
 * Drives the barracks through a test client: training and its reset, the climb through all the
 * steps, the soldiers seen in battle, and requests that cannot be paid. Console commands and
 * direct grants set the scene, then requests are judged by their outcome and by what the line and
 * the purse hold afterwards. Each test enters a player on a server of its own, but inside a test
 * the steps build on one another and cannot be reordered.
 */
import { expect, test } from 'vitest';
import { CMD_REQUEST_AUTOBATTLE } from '@/campaign/messages';
import { ITEM_TYPE } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { range } from '@/core/numbers';
import { itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import * as m from '@/relics/barracks/messages';
import { levelExperience, soldierExp, TALLY } from '@/relics/barracks/rules';
import { trainingRow } from '@/relics/barracks/tables';
import { levelOf } from '../../../../data/hud/functions';
import { combatPower, grant, owned, spend } from '../../../core';
import { type TestClient, testServer } from '../../../testing';

const type = 20001;
const { TYPE_ITEM, TYPE_SILVER, TYPE_DIAMOND, TYPE_士兵经验 } = ITEM_TYPE;

const train = (client: TestClient, levels: number) => client.ask(m.CMD_SOLDIER_UPGRADE, { type, levels });
const riders = (client: TestClient) => client.succeed(m.CMD_SOLDIER_INFO, {}).lines[0];

test('training pours in what there is, stops at the lord and at the cap, and a reset returns nine tenths', () => {
  const client = testServer().enter();
  expect([client.ask(m.CMD_SOLDIER_INFO, {}).outcome, train(client, 1).outcome]).toEqual(['locked', 'locked']);
  client.command(`level ${levelOf('兵营')}`);
  const firstLevel = levelExperience(type, 1);
  // The refund counts all experience put in: the full first level plus the 100 already in the
  // second, times 0.9 and rounded down.
  const refund = Math.floor((firstLevel + 100) * 0.9);
  client.act((player) => grant(player, [soldierExp(firstLevel + 100)]));
  expect(client.redPoint(TIP_TYPE.TYPE_CAMP)?.display).toBe(true);
  // A request may name 1 level or the fixed larger step, which is 5 here; other numbers are
  // refused before anything is spent.
  expect([-1, 0, 2, 1e6].map((levels) => train(client, levels).outcome)).toEqual(Array(4).fill('failed'));
  expect(client.ask(m.CMD_SOLDIER_UPGRADE, { type: 20011, levels: 1 }).outcome).toBe('failed');

  // Five levels are asked for, but the experience pays for one and leaves 100 in the next. The
  // outcome reports the shortage, and yet the progress is kept.
  expect(train(client, 5).outcome).toBe('noExperience');
  expect([riders(client), client.owns(TYPE_士兵经验)]).toMatchObject([{ lv: 2, exp: 100 }, 0]);
  expect(client.redPoint(TIP_TYPE.TYPE_CAMP)?.display).toBe(false);
  expect(client.succeed(m.CMD_SOLDIER_MINUS_LV, { type }).rewards).toEqual([soldierExp(refund)]);
  expect([client.ask(m.CMD_SOLDIER_MINUS_LV, { type }).outcome, riders(client)?.exp]).toEqual(['lowest', 0]);
  // The rest of a level is no reason for a dot: none of the lines has one.
  expect([train(client, 1).outcome, riders(client)?.exp]).toEqual(['noExperience', refund]);
  client.act((player) => grant(player, [soldierExp(200)]));
  expect(client.redPoint(TIP_TYPE.TYPE_CAMP)?.display).toBe(false);

  client.command('soldiers 1 68');
  client.act((player) => grant(player, [soldierExp(1e9)]));
  // Training stops at the player's own level, and once the line has reached it a further level is
  // refused.
  expect([train(client, 5).outcome, riders(client)?.lv, train(client, 1).outcome]).toEqual([
    'done',
    levelOf('兵营'),
    'levelTooLow',
  ]);
  // Both refusals would apply at the cap, which lies above the player's level; the cap is checked
  // first, hence 'limit'.
  client.command(`soldiers 1 ${trainingRow(type)?.limit}`);
  expect(train(client, 1).outcome).toBe('limit');
});

test('no step or job of the whole ladder returns more than it took', () => {
  const client = testServer().enter();
  const materials = [TALLY, 51021, 51023];
  const holdings = () => [client.silver, ...materials.map((id) => client.owns(TYPE_ITEM, id))];
  client.command(`level ${levelOf('兵营')}`);
  client.command('soldiers 1 30');
  // The 65 diamonds are one for each retreat below, so the purse ends up empty of those granted.
  client.act((player) =>
    grant(player, [
      { type: TYPE_SILVER, id: -1, num: 1e9 },
      { type: TYPE_DIAMOND, id: -1, num: 65 },
      ...materials.map((id) => itemsOf(id, 1e6)),
    ]),
  );
  const [weak, diamonds] = [client.act(combatPower), client.diamonds];
  expect(client.ask(m.CMD_SOLDIER_MINUS_ADV, { type }).outcome).toBe('lowest');
  // Each round goes up, back down and up again, so every step is measured once as a pair and then
  // kept. Six tiers of 10 advances and the 5 changes of job between them make 65 steps.
  for (const _ of range(1, 65)) {
    const before = holdings();
    client.succeed(m.CMD_SOLDIER_ADV, { type });
    client.succeed(m.CMD_SOLDIER_MINUS_ADV, { type });
    // Only holdings that grew over the pair survive the filter, so an empty list means no refund
    // exceeded its price.
    expect(holdings().filter((num, index) => num > (before[index] ?? 0))).toEqual([]);
    client.succeed(m.CMD_SOLDIER_ADV, { type });
  }
  expect(riders(client)).toMatchObject({ id: 20051, lv: 30, adv: 10 });
  expect([client.ask(m.CMD_SOLDIER_ADV, { type }).outcome, diamonds - client.diamonds]).toEqual(['limit', 65]);
  expect(client.act(combatPower)).toBeGreaterThan(weak);
}, 60_000);

test('after a change of job the new soldiers take the field', () => {
  const demo = testServer().enter('demo');
  // Units without soldiers are left out, so the first entry belongs to the first unit that has
  // some.
  const fielded = () => demo.succeed(CMD_REQUEST_AUTOBATTLE, {}).script.unit.flatMap((unit) => unit.soldierid ?? []);
  const { id = 0, type: line = 0 } =
    demo.succeed(m.CMD_SOLDIER_INFO, {}).lines.find(({ id }) => id === fielded()[0]) ?? {};
  // The console wants the line's place and tier: for type 20001 at id 20011 that is place 1 and
  // tier 1. With the advance at 10 the next step is a change of job, which adds 10 to the id.
  demo.command(`soldiers ${line - 20000} 30 ${Math.floor((id - line) / 10)} 10`);
  demo.succeed(m.CMD_SOLDIER_ADV, { type: line });
  expect(fielded()[0]).toBe(id + 10);
  expect(heroRow(id + 10)?.animation).not.toBe(heroRow(id)?.animation);
});

test('what cannot be paid is named, and changes nothing', () => {
  const client = testServer().enter();
  client.command(`level ${levelOf('兵营')}`);
  // Level 5 and advance 1 give both kinds of undoing something to take back; otherwise they would
  // answer 'lowest' before asking for diamonds.
  client.command('soldiers 1 5 0 1');
  client.act((player) => spend(player, [{ type: TYPE_DIAMOND, id: -1, num: owned(player, TYPE_DIAMOND) }]));
  const before = [riders(client), client.silver];
  expect(client.ask(m.CMD_SOLDIER_ADV, { type })).toEqual({
    outcome: 'noItems',
    missing: { type: TYPE_ITEM, id: TALLY },
  });
  expect(client.ask(m.CMD_SOLDIER_MINUS_ADV, { type }).outcome).toBe('noDiamonds');
  expect(client.ask(m.CMD_SOLDIER_MINUS_LV, { type }).outcome).toBe('noDiamonds');
  expect([riders(client), client.silver]).toEqual(before);
});
