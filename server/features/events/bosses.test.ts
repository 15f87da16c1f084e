/*
 * Vitest cases that play three boss events through a test client: the rebellion, Lü Bu and the
 * bride contest. Console commands set the phase, the clock or a boss's remaining life, then
 * requests are sent and their outcomes, red points and mails are compared with what the rules
 * promise. Each case leans on its own order of steps, since attempts, rests and ranks carry over
 * from one request to the next. The last two cases step outside a single event: one checks the
 * strength of the simulated rivals, the other puts three players on one server.
 */
import { describe, expect, test } from 'vitest';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { panluancishu, panluancishujiage } from '@/core/formulas/limits';
import { PUSH_TIP } from '@/core/messages';
import { minutesBetween } from '@/core/moments';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { diamonds, itemsOf, rewardsOf, tripleOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import * as timed from '@/events/bosses/messages';
import { LV_BU_SITTINGS } from '@/events/bosses/rules';
import { BRIDE_COUPON, bandsOfBride, killRewardsOf } from '@/events/bosses/tables';
import * as rebels from '@/events/rebellion/messages';
import { FIGHTS_IN_TOKEN, FOR_A_FIGHT, FOR_A_KILL, nextChest } from '@/events/rebellion/rules';
import { grant, spend, vipLimit } from '../../core';
import { rowOf, TEST_TIME, type TestClient, testServer } from '../../testing';
import { CHEST } from './lvBu';
import { crowdOf } from './raid';

/**
 * The commands run in the order given, so a phase or clock step acts on the state left by the one
 * before it.
 */
function demo(...commands: string[]) {
  const client = testServer().enter('demo');
  for (const line of commands) client.command(line);
  return client;
}

/**
 * Matches the beginning of the title because one event sends several kinds of mail, such as
 * 比武招亲击杀奖励 and 比武招亲排名奖励.
 */
const mailsOf = (client: TestClient, event: string) => client.mails.filter(({ title }) => title.startsWith(event));

test('a newcomer is refused everywhere', () => {
  const client = testServer().enter();
  // The contest is put into its fighting phase, so the refusals below come from the player's level
  // and not from the hour.
  client.command('phase bride fight');
  const { CMD_TFLB_INFO, CMD_TFLB_FIGHT, CMD_BWZQ_INFO, CMD_BWZQ_FIGHT, CMD_BWZQ_REWARD } = timed;
  const commands = [
    rebels.CMD_PDPL_INFO,
    CMD_TFLB_INFO,
    CMD_TFLB_FIGHT,
    CMD_BWZQ_INFO,
    CMD_BWZQ_FIGHT,
    CMD_BWZQ_REWARD,
  ];
  // The answers stand in the order of `commands`. The bride contest has its own words for a locked
  // event: its info and its chest say 'closed', its fight says 'failed'.
  expect(commands.map((command) => client.ask(command, {}).outcome)).toEqual([
    'levelTooLow',
    'levelTooLow',
    'levelTooLow',
    'closed',
    'failed',
    'closed',
  ]);
  expect(client.ask(rebels.CMD_PDPL_FIGHT, { times: 1 })).toEqual({ outcome: 'levelTooLow' });
  expect(client.ask(rebels.CMD_PDPL_ADD, { num: 1 })).toEqual({ outcome: 'levelTooLow' });
  expect([TIP_TYPE.TYPE_PDPL_NUM, TIP_TYPE.TYPE_BWZQ_OPEN].some((id) => client.isRed(id))).toBe(false);
});

describe('the rebellion', () => {
  const info = (client: TestClient) => client.succeed(rebels.CMD_PDPL_INFO, {}).round;
  // A refusal carries no `script`. Throwing here narrows the type for the callers and puts the
  // refused outcome into the test's message.
  function fight(client: TestClient, times: number) {
    const reply = client.ask(rebels.CMD_PDPL_FIGHT, { times });
    if (!('script' in reply)) throw new Error(`Refused with ${reply.outcome}`);
    return reply;
  }

  test('attempts are used whole, come back, and are bought or drawn from a token', () => {
    const client = demo('vip 10');
    // A count of 2 is refused although ten attempts are there, just like zero, a negative or a
    // huge number. The fights in these tests use 1 or 5.
    for (const times of [0, -5, 2, 2 ** 30])
      expect(client.ask(rebels.CMD_PDPL_FIGHT, { times }).outcome).toBe('failed');
    const five = fight(client, 5);
    expect(five.rewards).toContainEqual({ ...FOR_A_FIGHT, num: 5 * FOR_A_FIGHT.num });
    // Ten attempts less five leave 5, and using the first ones starts a countdown of 1800 seconds
    // to the next.
    expect(five.round).toMatchObject({ chances: 5, chancetime: 1800, mydamage: five.totalDamage });
    expect(five.npcs).toHaveLength(4);
    fight(client, 1);
    // Four are left by now (10 - 5 - 1). Asking for five is refused outright instead of fighting
    // the four.
    expect(client.ask(rebels.CMD_PDPL_FIGHT, { times: 5 }).outcome).toBe('noAttempts');
    // Half an hour is one full countdown of 1800 seconds, so one attempt returns: 4 + 1 = 5.
    client.command('clock +30m');
    expect(client.redPoint(TIP_TYPE.TYPE_PDPL_NUM)).toEqual({ display: true, value: 5 });

    const before = client.diamonds;
    const most = client.peek((player) => vipLimit(player, PRIVILEGE.rebellionFights));
    // The amount bought must lie between 1 and the limit that the player's VIP level gives. Both
    // ends are tried before buying exactly `most`, so the refusals must not use up any of it.
    for (const num of [0, -1, most + 1]) expect(client.ask(rebels.CMD_PDPL_ADD, { num }).outcome).toBe('limit');
    expect(client.succeed(rebels.CMD_PDPL_ADD, { num: most }).attempts).toMatchObject({
      chances: 5 + most,
      chancetime: 0,
    });
    // Each bought attempt costs the same. The refused purchases above must have cost nothing, or
    // this difference would be larger.
    expect(client.diamonds).toBe(before - most * panluancishujiage());
    client.succeed(CMD_BAG_ITEM_USE, { id: 51013, num: 1 });
    expect(info(client).chances).toBe(5 + most + FIGHTS_IN_TOKEN);
  });

  test('midnight brings all attempts back, and tells who is there', () => {
    // The test clock begins at 12:00, so these steps lead to 23:50, ten minutes before midnight.
    const client = demo('clock +11h', 'clock +50m');
    for (const _ of range(1, 2)) fight(client, 5);
    expect(client.redPoint(TIP_TYPE.TYPE_PDPL_NUM)).toEqual({ display: false, value: 0 });
    // The countdown shows 600 seconds instead of 1800 because midnight comes sooner than the next
    // half hour would.
    expect(info(client).chancetime).toBe(600);
    client.command('clock +10m');
    expect(client.redPoint(TIP_TYPE.TYPE_PDPL_NUM)).toEqual({ display: true, value: panluancishu() });
  });

  test('the last blow pays, and the end of the chain keeps the spare attempts', () => {
    // Leaves the last rebel 1000 life, little enough for one attempt to kill him.
    const client = demo('rebels 99 1000');
    const { outcome, totalDamage, rewards, round } = fight(client, 5);
    // The damage is cut to the life that was left: exactly 1000 is counted, however hard the blow
    // was.
    expect([outcome, totalDamage]).toEqual(['won', 1000]);
    expect(rewards).toContainEqual(FOR_A_KILL);
    // Five attempts were asked for but the first one ended the chain, so one is used and nine of
    // ten remain.
    expect(round).toMatchObject({ isclear: true, curindex: 100, curhpper: 0, chances: 9 });
    // Nine attempts are still there, so this refusal comes from the finished chain and not from a
    // lack of attempts.
    expect(client.ask(rebels.CMD_PDPL_FIGHT, { times: 1 }).outcome).toBe('outdated');
    // With the whole chain beaten six chests can be opened one after another. The seventh request
    // shows that there are no more.
    const chests = range(1, 7).map(() => client.ask(rebels.CMD_PDPL_GETBOX, {}).outcome);
    expect(chests).toEqual([...Array(6).fill('done'), 'noChest']);
  });

  test('a chest waits for its kills and for one fight', () => {
    const client = demo();
    // Without a fight of his own the player gets 'notYet'. One fight is enough to change that
    // below, so the kills were already there.
    expect(client.ask(rebels.CMD_PDPL_GETBOX, {}).outcome).toBe('notYet');
    fight(client, 1);
    expect(client.isRed(TIP_TYPE.TYPE_PDPL_BOXREWARD)).toBe(true);
    // The expected chest is worked out before it is claimed, because claiming moves `serverreward`
    // on and `nextChest` reads the round.
    const chest = nextChest(info(client));
    expect(client.succeed(rebels.CMD_PDPL_GETBOX, {})).toMatchObject({
      rewards: chest?.rewards,
      attempts: { serverreward: chest?.killnum },
    });
    expect(client.isRed(TIP_TYPE.TYPE_PDPL_BOXREWARD)).toBe(false);
    expect(client.ask(rebels.CMD_PDPL_GETBOX, {}).outcome).toBe('noChest');
  });

  test('goals are claimed once, singly or all together', () => {
    const client = demo();
    const claim = (tab: number, id: number) => client.ask(rebels.CMD_PDPL_REWARD_GET, { tab, id });
    // Two fights of five use up the ten attempts, and the goal counts attempts: its progress below
    // reads 10, not 2.
    fight(client, 5);
    fight(client, 5);
    // A tab or a goal that does not exist is 'failed'. One that exists but is not reached is
    // 'notYet', as in the next loop.
    for (const [tab, id] of [
      [0, 101],
      [1, 999],
    ] as const)
      expect(claim(tab, id)).toEqual({ outcome: 'failed' });
    for (const [tab, id] of [
      [1, 150],
      [2, 101],
    ] as const)
      expect(claim(tab, id)).toEqual({ outcome: 'notYet' });
    expect(client.succeed(rebels.CMD_PDPL_REWARD_INFO, { tab: 2 }).progress[101]).toEqual({ value: 10 });
    expect([claim(2, 105).outcome, claim(2, 105).outcome]).toEqual(['done', 'claimed']);
    expect(client.isRed(TIP_TYPE.TYPE_PDPL_DAMAGE)).toBe(true);
    // An id of -1 claims whatever is ready in the tab. Repeating it is still 'done', only with no
    // rewards, whereas a single goal claimed twice answers 'claimed'.
    expect(claim(1, -1)).toMatchObject({ outcome: 'done', claimed: expect.arrayContaining([101]) });
    expect(claim(1, -1)).toMatchObject({ outcome: 'done', rewards: [] });
    expect(client.isRed(TIP_TYPE.TYPE_PDPL_DAMAGE)).toBe(false);
  });

  test('the first ten are mailed, and the next round begins anew', () => {
    const client = demo('phase rebellion hunt');
    // A fresh round: the first rebel has his full life of 10,000 hundredths of a percent, and a
    // player without damage has rank -1.
    expect(info(client)).toMatchObject({ curindex: 1, curhpper: 10_000, ranks: [], myrank: -1 });
    // The ten minutes let the rivals do damage first, so five attempts leave the player below
    // tenth place and no mail is due.
    client.command('clock +10m');
    fight(client, 5);
    client.command('rebels 100');
    expect(info(client).myrank).toBeGreaterThan(10);
    client.command('phase rebellion hunt');
    expect(mailsOf(client, '平叛剿匪排名')).toEqual([]);

    // The 80 fights of five below spend 400 attempts, far more than a day gives, so they are drawn
    // from tokens.
    client.act((player) => grant(player, [itemsOf(51013, 80)]));
    client.succeed(CMD_BAG_ITEM_USE, { id: 51013, num: 80 });
    for (const _ of range(1, 80)) fight(client, 5);
    // The rank must be read before the next hunt starts, since that wipes the damage it rests on.
    const { myrank } = info(client);
    client.command('phase rebellion hunt');
    // The comma after the number matters: without it a search for place 1 would also accept place
    // 10.
    expect(mailsOf(client, '平叛剿匪排名')).toMatchObject([{ text: expect.stringContaining(`位列第${myrank}，`) }]);
    expect(info(client)).toMatchObject({ mydamage: 0, serverreward: 0 });
    expect(client.succeed(rebels.CMD_PDPL_REWARD_INFO, { tab: 2 }).progress[101]).toEqual({ value: 0 });
  });
});

describe('Lü Bu', () => {
  // The day and time at which the test clock starts, written like the times of the sittings so
  // that the two can be subtracted.
  const NOW = '0 12:00';
  const { soon, fight, over } = LV_BU_SITTINGS.noon;
  const secondsBetween = (from: string, to: string) => 60 * minutesBetween(from, to);
  const info = (client: TestClient) => client.succeed(timed.CMD_TFLB_INFO, {}).event;
  const attack = (client: TestClient) => client.ask(timed.CMD_TFLB_FIGHT, {});

  test('is awaited, worn down by the rivals, and fought with a rest', () => {
    const client = demo();
    expect(info(client)).toMatchObject({ isopen: 0, nextopen: secondsBetween(NOW, fight) });
    expect([attack(client).outcome, client.ask(timed.CMD_TFLB_GUWU, {}).outcome]).toEqual(['outdated', 'closed']);
    client.command('phase lvbuNoon soon');
    expect(client.redPoint(TIP_TYPE.TYPE_TFLB_OPEN)).toEqual({ display: true, value: secondsBetween(soon, fight) });
    // The tips pushed so far are read and dropped, so that the next look covers just the minute
    // that follows. A running countdown must not push the tip again.
    client.pushes(PUSH_TIP);
    client.command('clock +1m');
    expect(client.pushes(PUSH_TIP).map(({ id }) => id)).not.toContain(TIP_TYPE.TYPE_TFLB_OPEN);
    client.command('phase lvbuNoon fight');
    expect(client.redPoint(TIP_TYPE.TYPE_TFLB_OPEN)).toEqual({ display: true, value: 0 });
    // While he can be fought `nextopen` counts down to the end of the sitting. Before that it
    // counted to the start.
    const nextopen = secondsBetween(fight, over);
    expect(attack(client)).toMatchObject({ outcome: 'lost', event: { isopen: 1, myrank: 1, mycd: 30, nextopen } });
    expect(attack(client).outcome).toBe('cooling');
    client.command('clock +5m');
    // Five minutes of rivals have taken more than 30 percent of his life, which is measured out of
    // 10,000, yet he still stands.
    expect(info(client).hpleft).toBeLessThan(7000);
    expect(attack(client).outcome).toBe('lost');
  });

  test('cheers cost more each time, have a limit, and count in the fight', () => {
    // Two players in the same position, so the cheers are the only difference between their
    // diamonds and their damage.
    const [plain, cheered] = [demo('phase lvbuEvening fight'), demo('phase lvbuEvening fight')];
    const { nextbuffcost } = info(cheered);
    const cheers = range(1, 6).map(() => cheered.ask(timed.CMD_TFLB_GUWU, {}).outcome);
    expect(cheers).toEqual([...Array(5).fill('done'), 'limit']);
    // The price grows by its first amount each time: five cheers cost 15 times `nextbuffcost`, and
    // the refused sixth costs nothing.
    expect(plain.diamonds - cheered.diamonds).toBe(nextbuffcost * (1 + 2 + 3 + 4 + 5));
    attack(plain);
    attack(cheered);
    expect(info(cheered).mydamage).toBeGreaterThan(1.4 * info(plain).mydamage);
    // This player has not cheered yet, so the refusal can come only from the empty purse and not
    // from the limit.
    plain.act((player) => spend(player, [diamonds(plain.diamonds)]));
    expect(plain.ask(timed.CMD_TFLB_GUWU, {}).outcome).toBe('noDiamonds');
  });

  test('leaves a chest for two hours, and the places are mailed at the end', () => {
    const client = demo('phase lvbuNoon fight');
    // The steps of 30 seconds match the rest after an attack (`mycd` is 30), so the player is
    // ready again each time.
    for (const _ of range(1, 12)) {
      attack(client);
      client.command('clock +30s');
    }
    expect(client.ask(timed.CMD_TFLB_REWARD, {}).outcome).toBe('noChest');
    // With one point of life left the next attack must win, whatever the player's strength.
    client.command('lvbu 1');
    expect(attack(client)).toMatchObject({
      outcome: 'won',
      totalDamage: 1,
      // A hundredth of a percent: nobody who has hurt him reads that he did nothing.
      share: 1,
      event: { isopen: 1, hpleft: 0, nextopen: 7200 },
    });
    const dots = () => [TIP_TYPE.TYPE_TFLB_OPEN, TIP_TYPE.TYPE_TFLB_REWARD].map((id) => client.isRed(id));
    expect(dots()).toEqual([true, true]);
    // The mail comes when the sitting is over, and it must name the place held after the last
    // blow.
    const { myrank } = info(client);
    client.command('clock +1h');
    expect(mailsOf(client, '讨伐吕布')).toMatchObject([{ text: expect.stringContaining(`位列第${myrank}，`) }]);
    expect(client.succeed(timed.CMD_TFLB_REWARD, {})).toMatchObject({
      rewards: CHEST,
      event: { getbox: 1, nextopen: 3600 },
    });
    expect([client.ask(timed.CMD_TFLB_REWARD, {}).outcome, ...dots()]).toEqual(['noChest', false, false]);
    // Two hours after the kill the chest's time is up and the event closes. The evening sitting
    // then starts with full life and no damage.
    client.command('clock +1h');
    expect(info(client).isopen).toBe(0);
    client.command('phase lvbuEvening fight');
    expect(info(client)).toMatchObject({ isopen: 1, hpleft: 10_000, getbox: 0, mydamage: 0 });
  });
});

describe('the bride contest', () => {
  const info = (client: TestClient) => client.succeed(timed.CMD_BWZQ_INFO, {}).event;

  test('goes through its day, with another bride on the next', () => {
    const client = demo();
    // The phases must be run in this order: 'morning' after 'night' belongs to the next day, which
    // is why its index is 1.
    const states = ['soon', 'fight', 'over', 'night', 'morning'].map((phase) => {
      client.command(`phase bride ${phase}`);
      return [info(client).state, info(client).index, client.isRed(TIP_TYPE.TYPE_BWZQ_OPEN)].join();
    });
    expect(states).toEqual(['2,0,true', '3,0,true', '4,0,false', '5,0,false', '1,1,false']);
    // The player looked on but never fought, and a contest without participants sends no mail.
    expect(mailsOf(client, '比武招亲')).toEqual([]);
  });

  test('pays each attack, the chest once, and the places with their kill reward', () => {
    const client = demo('phase bride fight');
    const bride = rowOf(res.Json.JSON_rescueboss, 101);
    for (const _ of range(1, 20)) {
      const rewards = [tripleOf(bride, 'complete')];
      expect(client.ask(timed.CMD_BWZQ_FIGHT, {})).toMatchObject({ outcome: 'lost', rewards });
      expect(client.ask(timed.CMD_BWZQ_FIGHT, {}).outcome).toBe('cooling');
      client.command(`clock +${bride.again}s`);
    }
    // The bride still stands after twenty attacks, so there is no chest to open yet.
    expect(client.ask(timed.CMD_BWZQ_REWARD, {}).outcome).toBe('closed');
    client.command('bride 0');
    expect(client.ask(timed.CMD_BWZQ_FIGHT, {}).outcome).toBe('outdated');
    expect(client.succeed(timed.CMD_BWZQ_REWARD, {}).rewards).toEqual(rewardsOf(bride));
    expect(client.ask(timed.CMD_BWZQ_REWARD, {}).outcome).toBe('claimed');
    const { rank } = client.succeed(timed.CMD_BWZQ_INFO, {}).own;
    // The first band whose upper end reaches the rank is the player's. This relies on the bands
    // being listed from the best place down.
    const prize = bandsOfBride(bride.id).find((band) => rank <= Number(band.rankingmax));
    // Two days pass both the end of the contest and the night. The chest has been opened, so just
    // two mails arrive and none for a leftover chest.
    client.command('clock +2d');
    expect(mailsOf(client, '比武招亲')).toMatchObject([
      { title: '比武招亲击杀奖励', rewards: prize && killRewardsOf(prize) },
      { title: '比武招亲排名奖励', text: expect.stringContaining(`位列第${rank}，`) },
    ]);
  });

  test('sells its generals for coupons', () => {
    const client = demo();
    const { coupons } = client.succeed(timed.CMD_BWZQ_SHOPINFO, {});
    expect(client.ask(timed.CMD_BWZQ_SHOP, { id: 999 }).outcome).toBe('closed');
    const offer = rowOf(res.Json.JSON_rescuebossshop, 103);
    const paid = { coupons: coupons - offer.costnum, rewards: [tripleOf(offer, 'shop')] };
    expect(client.succeed(timed.CMD_BWZQ_SHOP, { id: offer.id })).toMatchObject(paid);
    // Spends exactly the coupons that remain, so the second purchase fails for want of them.
    client.act((player) => spend(player, [itemsOf(BRIDE_COUPON, paid.coupons)]));
    expect(client.ask(timed.CMD_BWZQ_SHOP, { id: offer.id }).outcome).toBe('noItems');
  });
});

test('in a raid of several days the rivals stay as strong as they were when it began', () => {
  const client = demo();
  const start = TEST_TIME;
  // Crowds are remembered, but not for another number of fights.
  const damageIn = (fights: number) =>
    client.peek((player) => crowdOf(player, { start, fights, modular: FUNCTION_OPEN.TYPE_平定叛乱 }).damage);
  // The measure taken on the first day. Six days later twice the fights must do twice this damage,
  // so the rivals have not grown with the calendar.
  const damage = damageIn(1);
  client.command('clock +6d');
  expect(damageIn(2)).toBeCloseTo(2 * damage);
});

// Each row names the mail's title, the command that starts the fight, the one that leaves the boss
// one point of life, and the requests to attack and to open the chest.
test.each([
  ['讨伐吕布奖励', 'phase lvbuNoon fight', 'lvbu 1', timed.CMD_TFLB_FIGHT, timed.CMD_TFLB_REWARD],
  ['比武招亲奖励', 'phase bride fight', 'bride 1', timed.CMD_BWZQ_FIGHT, timed.CMD_BWZQ_REWARD],
])('%s: the chest is mailed to those who fought for it and never opened it', (title, start, wound, attack, open) => {
  const server = testServer();
  const [late, prompt, idle] = ['late', 'prompt', 'idle'].map((name) => server.enter(name)) as TestClient[];
  for (const client of [late, prompt, idle] as TestClient[]) client.command('level 60');
  server.command(start);
  // `prompt` attacks before the boss is worn down, so he has a share in the kill that `late`
  // completes. `idle` never attacks.
  prompt?.ask(attack, {});
  late?.command(wound);
  late?.succeed(attack, {});
  const chest = prompt?.succeed(open, {}).rewards;
  // Long enough for the chest to expire in both events. Only `late`, who fought and left it shut,
  // has it mailed.
  server.command('clock +3h');
  const received = [late, prompt, idle].map((client) =>
    mailsOf(client as TestClient, title).map(({ rewards }) => rewards),
  );
  expect(received).toEqual([[chest], [], []]);
});
