/*
 * Plays the paid activities through a test client, from the request or payment to the outcome, the
 * diamonds and the red dots. Most tests start with a fresh player on a server of his own, set his
 * level, VIP or diamonds by console command, and then move the clock to reach the next day or the
 * end of a run. Expected sums are taken from the tables and rules rather than written out. The
 * order of steps matters, since each leaves its mark on the player. The last test is about how
 * deliveries are told to a client.
 */
import { expect, test } from 'vitest';
import * as paid from '@/activities/paid/messages';
import { cardDiamonds, levelPack, planDays, supremeRewards } from '@/activities/paid/rules';
import { PAID } from '@/activities/paid/tables';
import { SWEEP_INFO } from '@/campaign/earnings/messages';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { chengzhangjijinhuafei, chengzhangjijinvip } from '@/core/formulas/limits';
import { NONE, range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { type Reward, rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { rowOf, type TestClient, testServer } from '../../../testing';
import { isActivityOpen } from '../calendar';

const pay = (client: TestClient, id: number) => client.ask(CMD_SHOP_PAY, { id }).outcome;

/**
 * Commands run in the order given, on a server that no other test shares.
 */
function newcomer(...commands: string[]) {
  const client = testServer().enter();
  for (const line of commands) client.command(line);
  return client;
}

const amountIn = (rewards: readonly Reward[]) => sumOf(rewards, ({ num }) => num);

/** Claims twice on each of so many days, and counts the successes. */
const claimsWithin = (client: TestClient, days: number, claim: () => { outcome: string }) =>
  sumOf(range(1, days), () => {
    // The second claim of a day should be refused, so a full count means one success a day.
    const successes = [claim(), claim()].filter(({ outcome }) => outcome === 'done').length;
    // The clock also moves after the last day: 14 days of claims end on the fifteenth.
    client.command('clock +1d');
    return successes;
  });

test('the fund takes VIP and diamonds, and pays each level once', () => {
  // One diamond short of the price, which shows only once the VIP level is no longer in the way.
  const client = newcomer(`currency gold ${chengzhangjijinhuafei() - 1}`);
  // Exactly the level of row 102, so that 101 and 102 are within reach and 103 is not.
  client.command(`level ${rowOf(res.Json.JSON_ActGradefund, 102).donum}`);
  const buy = () => client.ask(paid.CMD_ACT_GROW_FUND_BUY, {}).outcome;
  const claim = (id: number) => client.ask(paid.CMD_ACT_GROW_FUND_GET, { id }).outcome;
  expect([claim(101), buy()]).toEqual(['notYet', 'vipTooLow']);
  client.command(`vip ${chengzhangjijinvip()}`);
  expect(buy()).toBe('noDiamonds');
  client.command(`currency gold ${chengzhangjijinhuafei()}`);
  expect([buy(), buy(), client.isRed(TIP_TYPE.TYPE_ACT_成长基金)]).toEqual(['done', 'bought', true]);
  // Rows need not be claimed in order: 101 still pays after 102. There is no row 7.
  expect([102, 102, 103, 7, 101].map(claim)).toEqual(['done', 'claimed', 'notYet', 'failed', 'done']);
  const released = [101, 102].flatMap((id) => rewardsOf(rowOf(res.Json.JSON_ActGradefund, id)));
  // The purchase took every diamond, so what is there now came from the two rows.
  expect([client.diamonds, client.isRed(TIP_TYPE.TYPE_ACT_成长基金)]).toEqual([amountIn(released), false]);
});

test('every payment raises the totals, which begin anew with the day and the week', () => {
  const client = newcomer();
  const bought = [90004, 90005, 91014];
  // The refused payment comes last and is left out of the expected sum.
  expect([...bought, 90002].map((id) => pay(client, id))).toEqual(['done', 'done', 'done', 'closed']);
  const gold = sumOf(bought, (id) => rowOf(res.Json.JSON_Charge, id).money);
  const week = () => client.succeed(paid.TOTAL_RECHARGE_INFO, {}).total;
  const day = () => client.succeed(paid.DAILY_RECHARGE_INFO, {}).total;
  const { group } = week();
  // Each group has eight rows, numbered from 101: group 0 starts at 101, group 1 at 109, group 2
  // at 117.
  const first = 101 + 8 * group;
  const claim = (id: number) => client.ask(paid.CMD_ACT_ADDPAY_REWARD, { id }).outcome;
  expect([week().gold, day().gold, client.isRed(TIP_TYPE.TYPE_DRLC)]).toEqual([gold, gold, true]);
  // The last id opens the next group's set. It exists in the table but is not on offer this week,
  // hence 'failed'.
  expect([first, first, first + 1, 101 + 8 * ((group + 1) % 3)].map(claim)).toEqual([
    'done',
    'claimed',
    'notYet',
    'failed',
  ]);
  client.succeed(paid.CMD_ACT_TODAY_ADDPAY_REWARD, { id: 101 + 8 * day().group });
  client.command('clock +1d');
  // A day later the week keeps its sum and its claim, while the day starts from nothing.
  expect([week(), day()]).toMatchObject([
    { gold, reward: [first] },
    { gold: 0, reward: [] },
  ]);
  // Seven days in all, which is a new week. As 7 leaves 1 when divided by 3, the group moves on by
  // one.
  client.command('clock +6d');
  expect(week()).toMatchObject({ gold: 0, reward: [], group: (group + 1) % 3 });
});

test('a single recharge counts for its own sum only, up to the limit of its row', () => {
  const client = newcomer('level 50', 'pay 91012');
  const claim = (id: number) => client.ask(paid.CMD_ACT_SINGLE_REWARD, { id }).outcome;
  // The payment made so far does not count for row 103.
  expect(claim(103)).toBe('notYet');
  const { num } = rowOf(res.Json.JSON_ActSingleCharge, 103);
  // Both ends of the range count, so this pays once more than the row allows.
  for (const _ of range(0, num)) pay(client, 90005);
  // The payment beyond the limit earns nothing: the claim after the last allowed one is refused.
  expect(range(0, num).map(() => claim(103))).toEqual([...Array(num).fill('done'), 'claimed']);
  expect([101, 0].map(claim)).toEqual(['notYet', 'failed']);
  // The counts travel as JSON text, so even the order of the keys matters here.
  expect(client.succeed(paid.SINGLE_RECHARGE_INFO, {}).singles.reward[103]).toBe(`{"get":${num},"total":${num + 1}}`);
  expect(client.isRed(TIP_TYPE.TYPE_ACT_单笔充值)).toBe(false);
});

test('a card pays on each of its days and raises the earnings until it runs out; a second adds its days', () => {
  const client = newcomer('level 30');
  const claim = (card: string) => client.ask(paid.CMD_ACT_CARD_REWARD, { card });
  const bonuses = () => client.succeed(SWEEP_INFO, {}).info;
  // 'constructor' is a key that every plain object inherits; it must not pass for a card.
  expect([claim('week').outcome, claim('constructor').outcome]).toEqual(['noCard', 'failed']);
  const before = client.diamonds;
  pay(client, 91014);
  // Bought on the same day, the second card adds its seven days to the first: fourteen days of
  // claims.
  pay(client, 91014);
  expect(bonuses()).toMatchObject({ ever: true, month: false });
  expect(claimsWithin(client, 14, () => claim('week'))).toBe(14);
  // Each purchase pays its own sum at once, but the days are paid singly, two cards or not.
  const paidOut = 2 * cardDiamonds('week', PAID.atOnce) + 14 * cardDiamonds('week', PAID.daily);
  expect([claim('week').outcome, client.diamonds - before]).toEqual(['noCard', paidOut]);
  expect(bonuses()).toMatchObject({ ever: false, add: 0 });
});

test('a plan pays the row of the day, and what was promised in all', () => {
  const client = newcomer('vip 11', 'currency gold 24999');
  const buy = (plan: number) => client.ask(paid.CMD_ACT_FINANCIAL_BUY, { plan }).outcome;
  const claim = (id: number) => client.ask(paid.CMD_ACT_FINANCIAL_GET, { id });
  // The row to claim changes daily, so it is read from the server each time.
  const today = () => client.succeed(paid.PLANS_INFO, {}).plans[1]?.curid ?? 0;
  // Row 101 is refused before the purchase, and 102 on the first day because it belongs to the
  // second. Plan 3 does not exist.
  expect([claim(101).outcome, ...[2, 3, 1, 1].map(buy), claim(102).outcome]).toEqual([
    'unavailable',
    'vipTooLow',
    'failed',
    'done',
    'bought',
    'unavailable',
  ]);
  client.command('vip 12');
  // With the VIP level raised, the 19999 diamonds left after plan 1 are what is lacking.
  expect(buy(2)).toBe('noDiamonds');
  // Fifteen days are tried and fourteen pay; on the last no row is current.
  expect(claimsWithin(client, 15, () => claim(today()))).toBe(14);
  expect([today(), client.diamonds]).toEqual([NONE, 19999 + amountIn(planDays(1).flatMap(rewardsOf))]);
});

test('level packs go on sale with their level, sell each pack once, and expire', () => {
  const client = newcomer('level 40');
  // Enough for pack 3001 and nothing more, so 3002 must fail for want of diamonds.
  client.command(`currency gold ${rowOf(res.Json.JSON_Commodity, 3001).costnum}`);
  const buy = (tier: number, goods: number) => client.ask(paid.CMD_ACT_GRADE_PACK_BUY, { tier, goods }).outcome;
  // A tier whose level is not reached is still listed, with no end and no goods.
  expect(client.succeed(paid.LEVEL_PACKS_INFO, {}).tiers[102]).toEqual({ time: NONE, items: [] });
  // 3101 is not among the goods of tier 100; 902 is among those of tier 102, which is not on sale
  // yet.
  expect([buy(100, 3001), buy(100, 3001), buy(100, 3002), buy(100, 3101), buy(102, 902)]).toEqual([
    'done',
    'bought',
    'noDiamonds',
    'failed',
    'closed',
  ]);
  // Asking for a paid pack gives nothing yet.
  expect([buy(101, 901), client.diamonds]).toEqual(['done', 0]);
  // The payment for 81001 is what enters pack 901 as bought, so asking for it afterwards is
  // refused.
  expect([pay(client, 81001), pay(client, 81001), pay(client, 81002), buy(101, 901)]).toEqual([
    'done',
    'bought',
    'closed',
    'bought',
  ]);
  // The balance was 0 before the payment, so all of it comes from the pack.
  expect(client.diamonds).toBe(levelPack(901).rewards[0]?.num);
  client.command('clock +2d');
  // Pack 3101 was never bought; only the end of the sale stands in its way.
  expect(buy(101, 3101)).toBe('closed');
});

test("each of today's specials is sold once, and tomorrow has others", () => {
  const client = newcomer();
  const ask = (id: number) => client.ask(paid.CMD_ACT_JRTH_PREBUY, { id }).outcome;
  const { index } = client.succeed(paid.SPECIALS_INFO, {}).specials;
  // Asking reserves nothing: the pack counts as bought only after the payment. 91001 is not among
  // today's packs.
  expect([ask(92002), pay(client, 92002), ask(92002), pay(client, 92002), ask(91001)]).toEqual([
    'done',
    'done',
    'bought',
    'bought',
    'closed',
  ]);
  client.command('clock +1d');
  // The packs come round after ten days, so 9 is followed by 0.
  expect(client.succeed(paid.SPECIALS_INFO, {}).specials).toMatchObject({ index: (index + 1) % 10, buyarray: [] });
  client.command('activity 9 off');
  expect([ask(92002), pay(client, 92002)]).toEqual(['closed', 'closed']);
});

test('a subscription pays daily for thirty days from its hour, and is never sold again', () => {
  const client = newcomer('level 49');
  const claim = () => client.ask(paid.CMD_ACT_TREASURY_GET, { id: 101 });
  expect([claim().outcome, pay(client, 91012), pay(client, 91011)]).toEqual(['noSubscription', 'closed', 'done']);
  expect(claimsWithin(client, 30, claim)).toBe(30);
  // Thirty days after the purchase to the hour, one hour more puts the subscription past its end.
  client.command('clock +1h');
  // Having run out does not make it available again: the answer is still 'bought'.
  expect([claim().outcome, pay(client, 91011), client.isRed(TIP_TYPE.TYPE_HJBK)]).toEqual([
    'unavailable',
    'bought',
    false,
  ]);
  // What is refused by now is not mailed either.
  client.command('clock +1d');
  expect(client.mails.filter(({ title }) => title === '江东富商奖励')).toEqual([]);
});

test('the supreme pack closes after three days, but not for its buyer until it has paid out', () => {
  // A newcomer who comes three days late finds it closed.
  expect(pay(newcomer('clock +3d'), 90016)).toBe('closed');
  // Bought on the last day, so nearly all the payouts fall after the sale has closed for others.
  const client = newcomer('clock +2d');
  const claim = () => client.ask(paid.CMD_ACT_SUPER_GET, {});
  expect([claim().outcome, pay(client, 90016), pay(client, 90016)]).toEqual(['noPack', 'done', 'bought']);
  expect(client.succeed(paid.CMD_ACT_SUPER_GET, {}).rewards).toEqual(supremeRewards(PAID.daily));
  // With the claim just made that is thirty payouts; the days beyond bring none.
  expect(claimsWithin(client, 32, claim)).toBe(29);
  // Once everything is paid, the activity closes for the buyer too.
  expect(client.act((player) => isActivityOpen(player, 6))).toBe(false);
});

test.each([
  ['is away', 'leaves', 1],
  ['may be asleep', 'sleeps', 1],
  ['asks for something else', 'has asked', 1],
  ['is awake', 'asks', 0],
])('what is delivered while the player %s is told until he has heard it', (_name, deed, told) => {
  const server = testServer();
  const client = server.enter();
  const ask = (from: TestClient) => from.succeed(paid.TOTAL_RECHARGE_INFO, {});
  // Kept from before the payment, to be put back for the case of a request that was already under
  // way.
  const { key } = client;
  if (deed === 'leaves') client.leave();
  // Given to the server, since the player may have left by now.
  server.command('pay 90003');
  // With the old key the request does not show that the client has heard of the payment.
  if (deed === 'has asked') client.key = key;
  // Matches both 'asks' and 'has asked'; they differ only in the key.
  if (deed.includes('ask')) ask(client);
  const toldOnEntry = (hears: boolean) => {
    const client = server.enter();
    // Entering alone confirms nothing; a request after it does.
    if (hears) ask(client);
    client.leave();
    return client.received.filter(({ header }) => header.id === CMD_SHOP_PAY.id).length;
  };
  // The first entry does not confirm, so the second is told again; that one asks, so the third
  // hears nothing.
  expect([false, true, false].map(toldOnEntry)).toEqual([told, told, 0]);
});
