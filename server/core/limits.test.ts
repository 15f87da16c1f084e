/*
 * Checks the rules that ration what a player may do or receive: daily and regained attempts,
 * one-time ladder rewards and limited purchases. The limited features are built on a small daily
 * slice or on attempts with tiny numbers, and are then driven through `client.act`, with console
 * commands moving the clock or the level between turns. Each test enters a `testServer()` of its
 * own, but inside a test the steps share one player, so every expectation rests on the calls
 * before it and their order matters.
 */
import { expect, test } from 'vitest';
import { HOUR } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { amountOf } from '@/core/rewards';
import { testServer } from '../testing';
import { attempts, claimLadder, dailySlice, exchange, owned, type Player, profile } from '.';

const { TYPE_DIAMOND, TYPE_HONOR } = ITEM_TYPE;
const diamonds = (player: Player) => owned(player, TYPE_DIAMOND);
/**
 * A refusal is a bare string while a success is an object of what was granted, so any object is
 * reduced to `done` for comparison.
 */
const outcomeOf = (granted: string | object) => (typeof granted === 'string' ? granted : 'done');
/**
 * Being daily, this slice empties both the claims and the purchase counts on the next day; the
 * exchange test relies on that.
 */
const today = dailySlice('test limits', () => ({ claimed: [] as number[], bought: {} as Record<number, number> }));

const trials = attempts('test trials', { free: (_, chapter) => chapter, buyable: 4, price: (nth) => 30 * nth });
const patrols = attempts('test patrols', { free: 3, buyable: 2, regain: 5 * HOUR });
const raids = attempts('test raids', { free: 3, regain: 5 * HOUR, fullAtMidnight: true });

test('daily attempts: free ones by key, bought ones at rising prices, all anew at midnight', () => {
  const client = testServer().enter();
  client.act((player) => {
    const second = trials(player, 2);
    // Key 2 has two free attempts: 3 is too many, 0 and -1 are no counts, 2 uses them up, and
    // nothing is left for the last 1.
    expect([3, 0, -1, 2, 1].map((num) => second.use(num))).toEqual([false, false, false, true, false]);
    const outcomes = [-1, 0, 5, 4, 3].map((num) => second.buy(num));
    // Four would cost 30 + 60 + 90 + 120 = 300 and three cost 180, so the opening diamonds must
    // cover 180 but not 300.
    expect(outcomes).toEqual(['failed', 'failed', 'limit', 'noDiamonds', 'done']);
    expect(second).toMatchObject({ left: 3, used: 2, bought: 3, buyable: 1, nextPrice: 120, regainAt: 0 });
    expect([diamonds(player), trials(player, 1).left]).toEqual([client.record.gold - 180, 1]);
  });
  client.command('clock +1d');
  client.act((player) => expect(trials(player, 2)).toMatchObject({ left: 2, used: 0, buyable: 4 }));
});

test('regained attempts: the wait begins with the first use, runs on through others, and ends at the cap', () => {
  const client = testServer().enter();
  // Moves the clock first, then does the work, then reads the attempts left and the hours until
  // the next one, with 0 when none is awaited.
  const after = (hours: number, work = (_: Player): unknown => 0) => {
    client.command(`clock +${hours}h`);
    client.act(work);
    return client.act((player) => [patrols(player).left, Math.max(0, patrols(player).regainAt - player.now) / HOUR]);
  };
  expect(after(1, (player) => patrols(player).use())).toEqual([2, 5]);
  expect(after(2, (player) => patrols(player).use(2))).toEqual([0, 3]);
  // Three of the ten hours finish the running wait and five more bring a second attempt; the other
  // two leave 3 hours of the next wait.
  expect(after(10)).toEqual([2, 3]);
  expect(after(50)).toEqual([3, 0]);
  expect(after(1, (player) => patrols(player).buy(2))).toEqual([5, 0]);
  // Five bought up to above the cap of 3 regain nothing; using 3 drops below it, so a full wait
  // starts only now.
  expect(after(30, (player) => patrols(player).use(3))).toEqual([2, 5]);
});

test('regained attempts that midnight brings back are full by then, and what lies beyond them is kept', () => {
  const client = testServer().enter();
  /** The clock stands at noon. */
  const after = (hours: number, work = (_: Player): unknown => 0) => {
    client.command(`clock +${hours}h`);
    client.act(work);
    return client.act((player) => [raids(player).left, Math.max(0, raids(player).regainAt - player.now) / HOUR]);
  };
  expect(after(1, (player) => raids(player).use())).toEqual([2, 5]);
  expect(after(5)).toEqual([3, 0]);
  // It is 22:00, so midnight comes in 2 hours, sooner than the 5 of a normal wait.
  expect(after(4, (player) => raids(player).use(3))).toEqual([0, 2]);
  expect(after(2)).toEqual([3, 0]);
  expect(after(9, (player) => raids(player).add(2))).toEqual([5, 0]);
  expect(after(24)).toEqual([5, 0]);
});

test.each([
  [false, ['failed', 'notYet', 'done', 'claimed', 'done', 'claimed'], 30],
  [true, ['failed', 'notYet', 'notYet', 'notYet', 'done', 'claimed'], 10],
])('a ladder pays each reached row once (in order: %s)', (inOrder, outcomes, paid) => {
  const ladder = claimLadder({
    rows: () => [{ id: 10 }, { id: 20 }, { id: 30 }],
    claimed: (player) => today(player).claimed,
    isReached: (player, { id }) => profile(player).level >= id,
    rewards: ({ id }) => [amountOf(TYPE_HONOR, id)],
    inOrder,
  });
  const client = testServer().enter();
  client.command('level 20');
  client.act((player) => {
    const claim = (id: number) => outcomeOf(ladder.claim(player, id));
    // At level 20, row 30 is out of reach. In order, row 20 also waits until 10 is claimed, so
    // only 10 pays.
    expect([7, 30, 20, 20, 10, 10].map(claim)).toEqual(outcomes);
    // In order, claiming 10 has just opened row 20; otherwise only the unreached 30 remains.
    expect([owned(player, TYPE_HONOR), ladder.hasClaimable(player)]).toEqual([paid, inOrder]);
  });
});

test('an exchange keeps its limits, sums its prices, and changes nothing when it refuses', () => {
  const [limited, endless, closed] = [
    { id: 1, limit: 3 },
    { id: 2, limit: -1 },
    { id: 3, limit: -1 },
  ] as const;
  const shop = exchange({
    rows: () => [limited, endless, closed],
    bought: (player) => today(player).bought,
    cost: (_, nth) => [amountOf(TYPE_DIAMOND, 10 * nth)],
    goods: () => [amountOf(TYPE_HONOR, 5)],
    limit: ({ limit }) => limit,
    isOpen: (row) => row !== closed,
    refusals: { short: 'noDiamonds', closed: 'closed' },
  });
  const client = testServer().enter();
  client.act((player) => {
    const buy = (id: number, num: number) => outcomeOf(shop.buy(player, id, num));
    // The last count fails although row 2 has no limit, because the count is checked before prices
    // are listed purchase by purchase.
    expect([buy(9, 1), buy(1, 0), buy(1, -1), buy(2, 2 ** 31 - 1)]).toEqual(Array(4).fill('failed'));
    expect([buy(3, 1), buy(1, 4), buy(2, 6)]).toEqual(['closed', 'limit', 'noDiamonds']);
    expect(shop.buy(player, 1, 2)).toMatchObject({ rewards: [amountOf(TYPE_HONOR, 10)] });
    // Two more exceed the one left and cost nothing; the third purchase costs 30, after 10 + 20
    // for the first two.
    expect([buy(1, 2), buy(1, 1), diamonds(player)]).toEqual(['limit', 'done', client.record.gold - 60]);
    expect([limited, endless, closed].map((row) => shop.canBuy(player, row))).toEqual([false, true, false]);
  });
  client.command('clock +1d');
  expect(client.act((player) => shop.left(player, limited))).toBe(3);
});
