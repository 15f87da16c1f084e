/*
 * Checks that rewards which were earned but not claimed reach the player by mail, exactly once.
 * The first test runs one scenario per event: earn something, let the time run out while the
 * player is away, restart the server on the same store and count the mails. The second covers
 * leaving an alliance, where the mail takes the place of claims that were still open. Both drive
 * the server through console commands and client requests, bundled as steps.
 */
import { expect, test } from 'vitest';
import { CMD_ACT_FINANCIAL_BUY } from '@/activities/paid/messages';
import { CMD_GANG_BOSS_FIGHT, CMD_GANG_BOSS_REWRAD } from '@/alliance/boss/messages';
import { CMD_GANG_BOX_GET, CMD_GANG_FINANCE_BUY } from '@/alliance/messages';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { diamonds, type Reward, rewardsOf, tripleOf } from '@/core/rewards';
import { type RewardSlots, tableRows } from '@/core/tables';
import { CMD_BWLY_FIGHT } from '@/events/capital/messages';
import { FORCE, treasureOf } from '@/events/capital/rules';
import { CMD_PDPL_FIGHT } from '@/events/rebellion/messages';
import { installTables } from '../../data';
import { type Player, summed } from '../core';
import { hooks } from '../core/hooks';
import { memoryStore } from '../core/store';
import { rowOf, type TestClient, testServer } from '../testing';

installTables();

const { TYPE_DIAMOND, TYPE_贡献, TYPE_勇武, TYPE_霸主令 } = ITEM_TYPE;
/** What all these rows pay in one currency. */
const allIn = (type: ITEM_TYPE, rows: readonly RewardSlots[]) =>
  summed(rows.flatMap(rewardsOf)).filter((reward) => reward.type === type);
const lairs = tableRows(res.Json.JSON_unionboss);
const donationBoxes = tableRows(res.Json.JSON_unionstagereward);
/**
 * Mails are told apart by title alone, so the event names in the table below must match the titles
 * exactly, without the 奖励 suffix.
 */
const leftovers = (client: TestClient, event: string) => client.mails.filter(({ title }) => title === `${event}奖励`);

type Step = string | ((client: TestClient) => unknown);

const go = (client: TestClient, steps: readonly Step[]) => {
  for (const step of steps) typeof step === 'string' ? client.command(step) : step(client);
};
/** Reads whatever he himself could be told. */
const lookAt = (player: Player) => {
  for (const rule of hooks.redPoints.values()) rule(player);
  for (const { bodyFor } of hooks.keptPushed) bodyFor(player);
  for (const { command, answer } of hooks.services) {
    // The answers are called directly with an empty body, which only suits questions that take no
    // request.
    if (!command.isQuestion || command.request) continue;
    try {
      answer(player, {});
    } catch (error) {
      // Some note that he has looked.
      expect(String(error)).toContain('a player who is away');
    }
  }
};
const fightRebels: Step = (client) => client.ask(CMD_PDPL_FIGHT, { times: 5 });
/**
 * The phase has to be set before the fights, and the last command comes after them, so that the
 * player has already taken part.
 */
const beatRebels: Step = (client) => go(client, ['phase rebellion hunt', fightRebels, fightRebels, 'rebels 100']);
const attackCapital: Step = (client) => client.ask(CMD_BWLY_FIGHT, {});
/**
 * The fight against lair 8 comes between the two settings, so he has fought in this alliance
 * before the lair moves on to 51.
 */
const clearLair: Step = (client) =>
  go(client, ['lair 8', () => client.ask(CMD_GANG_BOSS_FIGHT, { level: 8 }), 'lair 51']);
const sponsor: Step = (client) => client.succeed(CMD_ACT_FINANCIAL_BUY, { plan: 1 });
const donate: Step = (client) => client.succeed(CMD_GANG_FINANCE_BUY, { type: 1 });

// Each row gives the event's name, how far the clock must move for its time to be over, the steps
// that earn something, and what the mail must hold. Where the last is left out, any reward at all
// will do.
test.each<[event: string, lasts: string, earn: Step[], rewards?: Reward[]]>([
  ['欢乐转盘', '+7d', ['spins 1000']],
  ['稀有召唤', '+7d', ['rare 1 1000']],
  ['富甲天下', '+7d', ['diceBoard 1000']],
  ['敲敲乐', '+7d', ['whack 1000']],
  ['七日狂欢', '+7d', ['level 100']],
  ['单笔充值', '+7d', ['pay 90003']],
  ['累充送豪礼', '+7d', ['pay 90003']],
  ['单日累充', '+1d', ['pay 90003']],
  ['在线礼包', '+1d', ['gift 0 5'], rewardsOf(tableRows(res.Json.JSON_ActLine)[5])],
  ['月卡', '+1d', [], [diamonds(rowOf(res.Json.JSON_ActPrivilege, 101).rewardnum)]],
  ['周卡', '+1d', ['pay 91014'], [diamonds(rowOf(res.Json.JSON_ActPrivilege, 301).rewardnum)]],
  ['资助商贾', '+1d', ['vip 12', sponsor], rewardsOf(rowOf(res.Json.JSON_ActFinancia, 101))],
  ['江东富商', '+1d', ['pay 91011']],
  ['至尊礼包', '+1d', ['pay 90016']],
  ['限时冲级', '+7d', ['level 100'], tableRows(res.Json.JSON_toattack).map((row) => tripleOf(row, 'reward'))],
  ['每日任务', '+1d', ['count 10 20', 'count 12 20'], [expect.objectContaining({ type: ITEM_TYPE.TYPE_SILVER })]],
  ['勇武对决', '+1d', ['valour 0 99'], allIn(TYPE_勇武, tableRows(res.Json.JSON_yongwudaily))],
  ['平叛剿匪', '+2d', [beatRebels], allIn(TYPE_DIAMOND, tableRows(res.Json.JSON_insurgencyKillReward))],
  ['保卫洛阳', '+3d', ['phase capital battle', attackCapital, 'gates 0 0 0'], treasureOf(FORCE.attacker)],
  ['联盟首领', '+1d', [clearLair], allIn(TYPE_贡献, lairs)],
  ['联盟捐献', '+1d', ['alliance progress 99', donate], allIn(TYPE_贡献, donationBoxes)],
  ['跨服战', '+7d', ['season 9999'], allIn(TYPE_霸主令, tableRows(res.Json.JSON_newunionastridereward))],
])('what nobody has claimed of %s is mailed once, when its time is over', (event, lasts, earn, rewards) => {
  // Both servers use this one store, so whatever the second knows about demo must have been saved
  // by the first.
  const store = memoryStore();
  const server = testServer({ store });
  const client = server.enter('demo');
  go(client, earn);
  server.command('clock +1h');
  // An hour later the event is still running, and nothing may have been mailed yet.
  expect(leftovers(client, event)).toEqual([]);
  client.leave();
  server.command(`clock ${lasts}`);

  const restarted = testServer({ store });
  // Two days pass while another player's session reads demo's red points, pushes and answers.
  // Neither these looks nor the change of day may bring a second mail.
  for (const _ of ['the next day', 'the day after']) {
    restarted.enter('other').act((other) => lookAt(other.other(client.record.pid) as Player));
    restarted.command('clock +1d');
  }
  const mails = leftovers(restarted.enter('demo'), event);
  expect(mails).toHaveLength(1);
  // The mail may hold more than the listed rewards. Without a list, expect.anything() still
  // demands at least one.
  expect(mails[0]?.rewards).toEqual(expect.arrayContaining(rewards ?? [expect.anything()]));
});

test('whoever leaves his alliance is mailed what he has earned there, and gets none of it again in the next', () => {
  const server = testServer();
  const client = server.enter('demo');
  go(client, [clearLair, 'alliance progress 99', donate]);
  // One reward of each kind is claimed by hand, so that the mails can be checked for the remaining
  // ones.
  client.succeed(CMD_GANG_BOSS_REWRAD, { level: 1 });
  client.succeed(CMD_GANG_BOX_GET, { id: 101 });
  go(client, ['alliance join 1', 'lair 51', 'alliance progress 99']);
  // He never claimed level 2 or box 102 himself. They count as claimed because leaving settled
  // them, though the new alliance has progressed just as far.
  expect(client.ask(CMD_GANG_BOSS_REWRAD, { level: 2 }).outcome).toBe('claimed');
  expect(client.ask(CMD_GANG_BOX_GET, { id: 102 }).outcome).toBe('claimed');
  server.command('clock +2d');
  const paid = (event: string) => leftovers(client, event).map(({ rewards }) => rewards);
  // Leaves out the first row, which was claimed by hand, and expects a single mail that holds the
  // merit of all the others.
  const meritOfOthers = ([, ...others]: readonly RewardSlots[]) => [expect.arrayContaining(allIn(TYPE_贡献, others))];
  expect([paid('联盟首领'), paid('联盟捐献')]).toEqual([meritOfOthers(lairs), meritOfOthers(donationBoxes)]);
});
