/*
 * Plays the activity games through a test client, checking outcomes, rewards, states and red dots.
 * A test starts from a demo player, who owns tokens and tickets, or from a fresh one, who must
 * earn them. Console commands then set progress, recharge or move the clock, so that limits and
 * run changes are reached quickly. Many expected values are read from the game's own tables, so
 * they follow changes made there.
 */
import { expect, test } from 'vitest';
import * as games from '@/activities/games/messages';
import { DICE_BOARD, rareBoxes, rarePool, slotRow, WHACK, WHEEL_TICKET, wheelSet } from '@/activities/games/rules';
import { rosterCosts } from '@/activities/games/tables';
import { DAY, SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { itemsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ACT_GUESS_RECORD, CMD_ACT_ZHXY_LOG } from '@/logs/messages';
import { CHARGE_TYPE } from '@/shop/tables';
import { grant } from '../../../core';
import { rowOf, type TestClient, testServer } from '../../../testing';

/**
 * The games' onCreate hooks give a demo player the tokens, tickets and exchange items that these
 * tests spend.
 */
const demo = () => testServer().enter('demo');

/**
 * Has the activities open but no demo gifts. The tests below count on a purse of 200 diamonds.
 */
function newcomer() {
  const client = testServer().enter();
  client.command('activity all on');
  return client;
}

/**
 * Buys the first diamond pack that costs at least this much, so the sum paid may be higher than
 * asked. Tests should not count on the exact amount.
 */
function recharge(client: TestClient, atLeast: number) {
  const pack = tableRows(res.Json.JSON_Charge).find(
    ({ type, money }) => type === CHARGE_TYPE.diamonds && money >= atLeast,
  );
  client.command(`pay ${pack?.id}`);
}

test('the wheel pays the cell that it names, is free ten times a day, and counts on', () => {
  const client = newcomer();
  for (const spin of range(1, 10)) {
    const { prize, rewards, info } = client.succeed(games.CMD_ACT_HLZP_ROLL, { type: 3 });
    // The flatMap gives an empty list when the named prize is not in set 3, so this checks the
    // cell's id and its reward at once.
    expect(wheelSet(3).flatMap((row) => (row.id === prize ? tripleOf(row, 'reward') : []))).toEqual(rewards);
    // The answer shows the state after the spin. The tenth spin uses up the last free one, so its
    // info already quotes 200 for the next.
    expect(info).toMatchObject({ times: spin, totaltimes: spin, cost: spin < 10 ? 0 : 200 });
  }
  expect([client.diamonds, client.isRed(TIP_TYPE.TYPE_HLZP_TIMES)]).toEqual([200, false]);
  // The first spin takes the 200 diamonds and the second finds none. Types 0 and 5 have no cells
  // and are refused before any payment.
  expect([1, 1, 0, 5].map((type) => client.ask(games.CMD_ACT_HLZP_ROLL, { type }).outcome)).toEqual([
    'done',
    'noDiamonds',
    'failed',
    'failed',
  ]);
  // A new day brings the free spins back.
  client.command('clock +1d');
  expect(client.succeed(games.CMD_ACT_HLZP_INFO, {}).info).toMatchObject({ cost: 0, times: 0 });
});

test("the wheel's boxes pay once in a run, and its shop has a day's limits", () => {
  const client = demo();
  // Sets the total exactly to the first box's condition, so box 101 is open while 102 is not.
  client.command(`spins ${rowOf(res.Json.JSON_act_actturntablereward, 101).condition}`);
  expect(client.isRed(TIP_TYPE.TYPE_HLZP_REWARD)).toBe(true);
  expect([101, 101, 102, 9].map((id) => client.ask(games.CMD_ACT_HLZP_SHOP2_BUY, { id }).outcome)).toEqual([
    'done',
    'claimed',
    'notYet',
    'failed',
  ]);
  const buy = (id: number) => client.ask(games.CMD_ACT_HLZP_SHOP_BUY, { id }).outcome;
  const tickets = client.owns(ITEM_TYPE.TYPE_ITEM, WHEEL_TICKET);
  // Five purchases of 103 use up its daily limit, and the sixth is refused for that reason. The
  // first 109 still fits the purse, but the second does not.
  expect([103, 103, 103, 103, 103, 103, 109, 109].map(buy)).toEqual([
    ...Array(5).fill('done'),
    'limit',
    'done',
    'noItems',
  ]);
  client.command('clock +4d');
  const priceOf = (id: number) => rowOf(res.Json.JSON_act_actturntableshop, id).costnum;
  // Only the six successful purchases may have cost tickets.
  const itemcount = tickets - 5 * priceOf(103) - priceOf(109);
  expect(client.succeed(games.CMD_ACT_HLZP_SHOP_INFO, {}).info).toEqual({ shop: {}, itemcount });
  // Four days on, the run is over: its spins and claimed boxes are gone, and so are the day's shop
  // counts, but the tickets are kept.
  expect(client.succeed(games.CMD_ACT_HLZP_SHOP2_INFO, {}).info).toEqual({ totaltimes: 0, redeemed: {} });
});

test('the slot pays between stake and cap, and recharging adds three draws at most', () => {
  const client = demo();
  // Takes the number of draws already made, which picks the row that holds this draw's stake and
  // cap.
  const draw = (times: number) => {
    const before = client.diamonds;
    const won = client.succeed(games.CMD_ACT_LUCKY_GET, {}).rewards?.[0]?.num ?? 0;
    const { spend = 0, max = 0 } = slotRow(times) ?? {};
    // The stake must leave the purse and the prize must enter it: with 50 staked and 60 won, the
    // purse grows by 10.
    expect([won >= spend, won <= max, client.diamonds]).toEqual([true, true, before - spend + won]);
  };
  // Both ends of the range count, so these are the five given draws, numbered 0 to 4.
  range(0, 4).forEach(draw);
  expect([client.ask(games.CMD_ACT_LUCKY_GET, {}).outcome, client.isRed(TIP_TYPE.TYPE_XYYJ)]).toEqual([
    'noAttempts',
    false,
  ]);
  // Enough for all three draws that recharging can earn. They go on from row 5.
  recharge(client, 30);
  expect(client.succeed(games.SLOT_INFO, {}).info.num).toBe(3);
  range(5, 7).forEach(draw);
  expect(client.ask(games.CMD_ACT_LUCKY_GET, {}).outcome).toBe('noAttempts');

  const poor = newcomer();
  // With four draws made, one is left, and its stake is more than 200 diamonds. The refusal must
  // leave the purse as it was.
  poor.command('slot 4');
  expect([poor.ask(games.CMD_ACT_LUCKY_GET, {}).outcome, poor.diamonds]).toEqual(['noDiamonds', 200]);
});

test.each([1, 2, 3, 4])('the rare summon of kind %i draws from its pool, and its box pays for its shop', (kind) => {
  const client = newcomer();
  const [firstBox] = rareBoxes(kind);
  const times = firstBox?.condition ?? 0;
  // Starts one draw short of the first box, so the single free draw below reaches it.
  client.command(`rare ${kind} ${times - 1}`);
  const { info, rewards } = client.succeed(games.CMD_ACT_ZHXY_CALL, { num: 1 });
  // The next free draw is a whole day away, counted from this one: 86400 seconds.
  expect(info).toMatchObject({ group: kind, times, freetime: 86400 });
  expect(rarePool(kind)?.rewardid).toContain(rewards[0]?.id);
  // The free draw is gone and 200 diamonds pay for neither one draw nor ten. Counts other than 1
  // and 10 fail before the price is looked at.
  expect([1, 10, 2, -1].map((num) => client.ask(games.CMD_ACT_ZHXY_CALL, { num }).outcome)).toEqual([
    'noDiamonds',
    'noDiamonds',
    'failed',
    'failed',
  ]);
  // Box ids go up by four with each kind: kind 1 starts at 101 and kind 4 at 113. So box + 4 lies
  // past this kind's boxes and is refused as unknown, not as unreached.
  const [box, goods] = [97 + 4 * kind, [101, 106, 111, 115][kind - 1] ?? 0];
  const exchange = () => client.ask(games.CMD_ACT_ZHXY_EXCHANGE, { id: goods }).outcome;
  // The same purchase fails before the box is opened and succeeds after it, which shows that the
  // box pays the shop's currency.
  expect(exchange()).toBe('noItems');
  expect([box, box, box + 1, box + 4].map((id) => client.ask(games.CMD_ACT_ZHXY_BOX, { id }).outcome)).toEqual([
    'done',
    'claimed',
    'notYet',
    'failed',
  ]);
  expect(exchange()).toBe('done');
});

test('ten rare draws are paid, rare finds are logged, and the next week brings the next kind', () => {
  const client = demo();
  const before = client.diamonds;
  for (const _ of range(1, 5)) expect(client.succeed(games.CMD_ACT_ZHXY_CALL, { num: 10 }).rewards).toHaveLength(10);
  // Ten draws at once have the full price even while the free single draw is waiting.
  expect(client.diamonds).toBe(before - 5 * (rarePool(1)?.tenspend ?? 0));
  const { lines, total } = client.succeed(CMD_ACT_ZHXY_LOG, { start: 0, end: 20 });
  // The player's stored wins and the rivals' lines each stop at 30, so a total above 30 needs
  // both.
  expect([lines.length, total > 30]).toEqual([20, true]);
  client.command('clock +7d');
  // A new run starts with its free draw ready, hence a wait of 0.
  expect(client.succeed(games.RARE_SUMMON_INFO, {}).info).toMatchObject({ group: 2, times: 0, freetime: 0 });
});

test('a lucky list tells of no day on which the game was closed, and keeps its past overnight', () => {
  const client = testServer().enter();
  const linesOf = (log: typeof CMD_ACT_ZHXY_LOG) => client.succeed(log, { start: 0, end: 50 }).lines;
  client.command('phase eggs open');
  const { start } = client.succeed(WHACK.info, {}).info;
  // The game has only just opened, so the hours before it must give no rival lines.
  expect(linesOf(CMD_ACT_GUESS_RECORD)).toEqual([]);
  client.command('clock +5h');
  const times = linesOf(CMD_ACT_GUESS_RECORD).map(({ time }) => time);
  // Five hours later there is one line for each finished hour, none of them earlier than the
  // start.
  expect([times.length, Math.min(...times) >= start]).toEqual([5, true]);

  // The last evening of his first week, after which he summons another kind.
  for (const time of ['+4d', '+18h']) client.command(`clock ${time}`);
  const before = linesOf(CMD_ACT_ZHXY_LOG);
  // The prizes at the head of the first kind's pool are heroes, so each line has to name one of
  // that pool.
  const heroes = tableRows(res.Json.JSON_HeroData).filter(({ id }) => rarePool(1)?.rewardid.includes(id));
  expect(before.filter(({ text }) => !heroes.some(({ name }) => text.includes(name)))).toEqual([]);
  client.command('clock +2h');
  // Two hours on, two lines are new at the top and the two oldest have dropped out. Those between
  // must be word for word the same, although midnight has changed the kind.
  expect(linesOf(CMD_ACT_ZHXY_LOG).slice(2)).toEqual(before.slice(0, -2));
});

test('the dice board pays the cell reached, threefold after a multiplier', () => {
  const client = newcomer();
  expect(client.ask(games.CMD_ACT_RICH_RND, {}).outcome).toBe('noItems');
  // One token for each of the 40 rolls below.
  client.act((player) => void grant(player, [itemsOf(DICE_BOARD.token, 40)]));
  const cells = tableRows(res.Json.JSON_ActMillionaire);
  // The test keeps its own step and rate beside the server's, so that it can foretell each prize.
  let [step, rate, tripled] = [0, 1, 0];
  for (const _ of range(1, 40)) {
    const { steps, info, rewards } = client.succeed(games.CMD_ACT_RICH_RND, {});
    step += steps;
    const { multiple = 0, rewardid, rewardnum = 0 } = cells[step % 16] ?? {};
    // The rate is the one left by the cell before. A cell with another multiple than 1 pays
    // nothing itself and only raises the next prize.
    expect(rewards).toMatchObject(multiple === 1 ? [{ id: rewardid, num: rewardnum * rate }] : []);
    expect(info).toMatchObject({ curstep: step, rate: multiple });
    if (rate > 1) tripled++;
    rate = multiple;
  }
  // Without a roll at a raised rate, the loop would have proved nothing about the multiplier.
  expect(tripled).toBeGreaterThan(0);
});

test('every whack scores, and only a win pays and is logged', () => {
  const client = demo();
  // An unknown id must not cost a token: the demo player has 20, and the 20 plays that follow need
  // all of them.
  expect(client.ask(games.CMD_ACT_GUESS_RND, { id: 101 }).outcome).toBe('failed');
  const plays = range(1, 20).map(() => client.succeed(games.CMD_ACT_GUESS_RND, { id: 103 }));
  expect(plays.map(({ rewards }) => rewards)).toEqual(plays.map(({ isWon }) => (isWon ? [itemsOf(85001, 1)] : [])));
  const wins = plays.filter(({ isWon }) => isWon).length;
  // Twenty plays at 15 points make 300, won or lost. The draws must also hold both wins and
  // losses, or the check above would be one-sided.
  expect([wins > 0, wins < 20, plays.at(-1)?.info.score]).toEqual([true, true, 300]);
  // The rivals add 30 lines, one an hour, and the player adds one for each win.
  expect(client.succeed(CMD_ACT_GUESS_RECORD, { start: 0, end: 50 }).total).toBe(30 + wins);
  expect(client.ask(games.CMD_ACT_GUESS_RND, { id: 103 }).outcome).toBe('noItems');
});

test.each([
  ['diceBoard', DICE_BOARD],
  ['whack', WHACK],
] as const)('%s gives tokens each day and for recharging, and pays a milestone once', (name, game) => {
  const client = newcomer();
  const { start, end } = client.succeed(game.info, {}).info;
  // The end is read as a date, and on that day the game is still open.
  expect((end - start) % DAY).toBe(DAY - SECOND);
  // Sets the progress exactly to the first milestone, so 101 can be claimed and 102 cannot.
  client.command(`${name} ${game.milestones()[0]?.condition}`);
  expect([101, 101, 102].map((id) => client.ask(game.claimMilestone, { id }).outcome)).toEqual([
    'done',
    'claimed',
    'notYet',
  ]);
  // The second round shows that the daily gift and the recharge steps come back the next day, with
  // the recharge counted from nothing.
  for (const _ of range(1, 2)) {
    expect([client.ask(game.claimDaily, {}).outcome, client.ask(game.claimDaily, {}).outcome]).toEqual([
      'done',
      'claimed',
    ]);
    expect(client.ask(game.claimRecharge, { id: 101 }).outcome).toBe('notYet');
    recharge(client, Number(game.rechargeSteps()[0]?.condition));
    expect([101, 101, 104].map((id) => client.ask(game.claimRecharge, { id }).outcome)).toEqual([
      'done',
      'claimed',
      'notYet',
    ]);
    client.command('clock +1d');
  }
  // Two days of the gift and of the first recharge step, and no tokens from anywhere else.
  expect(client.owns(ITEM_TYPE.TYPE_ITEM, game.token)).toBe(
    2 * (game.freeDaily() + Number(game.rechargeSteps()[0]?.rewardnum)),
  );
});

test('the roster takes both costs or none', () => {
  const client = demo();
  const purse = () => [client.diamonds, client.owns(ITEM_TYPE.TYPE_ITEM, 51046)];
  const before = purse();
  const { rewards, info } = client.succeed(games.CMD_ACT_DJP_EXCHANGE, { id: 101 });
  expect([rewards[0]?.type, info.shop]).toEqual([ITEM_TYPE.TYPE_HERO, { 101: 1 }]);
  // Offer 115 is more than the demo player can pay, and 1 is no offer at all.
  expect([115, 1].map((id) => client.ask(games.CMD_ACT_DJP_EXCHANGE, { id }).outcome)).toEqual(['noItems', 'failed']);
  const costs = rosterCosts(rowOf(res.Json.JSON_act_dianjiang, 101));
  // Only offer 101 may have been paid for. Had the refused 115 taken one of its two costs, the
  // purse would be short here.
  expect(purse()).toEqual(before.map((held, index) => held - (costs[index]?.num ?? 0)));
});

test('a closed game refuses everything and has no dot', () => {
  const client = demo();
  client.command('activity all off');
  const outcomes = [
    client.ask(games.CMD_ACT_HLZP_ROLL, { type: 1 }),
    client.ask(games.CMD_ACT_LUCKY_GET, {}),
    client.ask(games.CMD_ACT_RICH_RND, {}),
    client.ask(games.CMD_ACT_GUESS_DAILY, {}),
    client.ask(games.CMD_ACT_DJP_EXCHANGE, { id: 101 }),
    client.ask(games.CMD_ACT_ZHXY_CALL, { num: 1 }),
    client.ask(CMD_ACT_GUESS_RECORD, { start: 0, end: 50 }),
  ].map(({ outcome }) => outcome);
  // The set folds equal outcomes together, so a single other answer would show up beside 'closed'.
  expect([...new Set(outcomes)]).toEqual(['closed']);
  expect([35, 68, 70, 71, 73, 74, 101].filter((id) => client.isRed(id))).toEqual([]);
});
