/*
 * Tests jade and runes through a client: wearing them in sockets, combining stones, feeding runes,
 * and advancing and demoting them. `lord` sets up a player with a level, a million silver and
 * short helpers that put stones and runes straight into the bags. The tests then send requests and
 * compare outcomes, stocks and the fighters' figures. Many steps build on the ones before, since
 * stones worn and items used up stay so until the test ends.
 */
import { describe, expect, test } from 'vitest';
import { BAGLAYER_TYPE } from '@/core/bag/entries';
import { CMD_BAG_INFO } from '@/core/bag/messages';
import { advanceCost, expNeeded, type FeedEntry, TALISMAN } from '@/core/bag/runes';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { range, sumOf } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_GEM_EQUIP, CMD_GEM_MIX, CMD_GEM_NUM } from '@/inlays/jade/messages';
import { INLAY_OP_TYPE } from '@/inlays/messages';
import { CMD_RUNE_BACK, CMD_RUNE_EQUIP, CMD_RUNE_LV, CMD_RUNE_NUM } from '@/inlays/runes/messages';
import { levelOf } from '../../../data/hud/functions';
import { fighters, jadeBag, type OwnedRune, runeBag, stock } from '../../core';
import { testServer } from '../../testing';
import { doneEver } from '../hud/tasks/tally';

const { TYPE_ITEM, TYPE_SILVER, TYPE_DIAMOND, TYPE_符石 } = ITEM_TYPE;
const { TYPE_EQUIP, TYPE_UNEQUIP } = INLAY_OP_TYPE;
/** 10, 50 and 250 experience. */
const [POOR, PLAIN, FAIR] = [51014, 51015, 51016];

const paper = (id: number, num: number) => ({ type: TYPE_ITEM, id, num });
const fed = (id: number) => ({ type: TYPE_符石, id, num: 1 });

function lord(level = 100) {
  const client = testServer().enter();
  client.command(`level ${level}`);
  // Sets one amount and keeps the other ids of the same type. The default id of -1 is the one
  // under which silver and diamonds are set.
  const set = (type: number, total: number, id = -1) =>
    client.act((player) => Object.assign(stock(player), { [type]: { ...stock(player)[type], [id]: total } }));
  set(TYPE_SILVER, 1e6);
  return {
    client,
    set,
    has: (type: number, id?: number) => client.owns(type, id),
    stone: (id: number) => client.act((player) => jadeBag.add(player, id).uniqueid),
    // `grown` overrides what a new rune starts with, such as its level, experience or place.
    rune: (id: number, grown: Partial<OwnedRune> = {}) =>
      client.act((player) => Object.assign(runeBag.add(player, id), grown).uniqueid),
    // Copies the figures, so that those taken before a change stay as they were for the
    // comparison.
    figures: (slot = 0) => client.act((player) => ({ ...fighters(player)[slot]?.info })),
    inlay: (uniqueid: number, pos: number, slot = 0, operation: number = TYPE_EQUIP) =>
      client.ask(CMD_GEM_EQUIP, { operation, slot, pos, uniqueid }),
    // The cast lets malformed material past the compiler, so that the server's own checks are
    // tested.
    grow: (uniqueid: number, operation: number, material: unknown) =>
      client.ask(CMD_RUNE_LV, { uniqueid, operation, material: material as Reward[] }),
  };
}

describe('sockets', () => {
  test('a stone counts for the slot that wears it, moves to another, and comes off by its id alone', () => {
    const { client, stone, inlay, figures } = lord();
    const before = [figures(0), figures(1)];
    const red = stone(5104);
    expect(inlay(red, 3)).toMatchObject({ outcome: 'done', worn: [{ pos: 3, jewelid: 5104 }] });
    expect(figures().atk).toBeGreaterThan((before[0]?.atk ?? 0) + 1600);
    expect(figures().hp).toBeGreaterThan(before[0]?.hp ?? 0);
    expect(client.act((player) => doneEver(player, DEED.jadeScore))).toBe(32);
    // The stone goes to the second slot without being taken off first, and the first slot falls
    // back to its old figures.
    inlay(red, 1, 1);
    expect(figures(0)).toEqual(before[0]);
    // The slot has to be the one that wears the stone. The socket does not matter: the next
    // request names 8 and still takes the stone out of 1.
    expect(inlay(red, 1, 0, TYPE_UNEQUIP).outcome).toBe('failed');
    expect(inlay(red, 8, 1, TYPE_UNEQUIP)).toMatchObject({ outcome: 'done', worn: [] });
    expect(figures(1)).toEqual(before[1]);
  });

  test('a third of a kind may only replace one of the two; locks and nonsense are refused', () => {
    const { stone, inlay, has } = lord(50);
    const [first = 0, second = 0, third = 0] = [5101, 5102, 5103].map(stone);
    inlay(first, 1);
    inlay(second, 2);
    // In turn: a third stone of the kind, a socket locked at level 50, a socket that does not
    // exist, a slot beyond the six, a stone that does not exist, and an unknown operation.
    const refused = [
      inlay(third, 3),
      inlay(third, 4),
      inlay(third, 9),
      inlay(third, 1, 6),
      inlay(-1, 1),
      inlay(third, 1, 0, 5),
    ];
    expect(refused.map(({ outcome }) => outcome)).toEqual(['twoOfAKind', 'locked', ...Array(4).fill('failed')]);
    // Here the third stone takes the place of the first, so the kind still counts two, and the
    // first returns to the bag.
    expect(inlay(third, 1).outcome).toBe('done');
    expect(has(ITEM_TYPE.TYPE_宝石, 5101)).toBe(1);
  });

  test("a socket's listing has its own stone, the free ones, then other generals'", () => {
    const { client, stone, inlay } = lord();
    const [others = 0, free = 0, own = 0, beside = 0] = [5109, 5105, 5101, 5201].map(stone);
    inlay(others, 1, 1);
    inlay(own, 1);
    inlay(beside, 2);
    const request = { kind: BAGLAYER_TYPE.TYPE_GEM, start: 0, end: 60, filter: 0, subfilter: 1 };
    // Lists must match in length too, so this also shows that the stone in the same general's
    // other socket is left out.
    expect(client.succeed(CMD_BAG_INFO, request).entries).toMatchObject(
      [own, free, others].map((uniqueid) => ({ uniqueid })),
    );
  });

  test('dots mark what can be filled, on the general whose sockets are looked at', () => {
    const { client, stone, inlay } = lord(50);
    const [first = 0, second = 0, third = 0] = [5101, 5101, 5101].map(stone);
    const dotsOn = (slot: number) => {
      // Fits nothing; it only tells the server which general is being looked at.
      inlay(-1, -1, slot, INLAY_OP_TYPE.TYPE_GET);
      return client.redPoint(TIP_TYPE.TYPE_GEM_EQUIP);
    };
    inlay(first, 1);
    // Two stones are still free, and at level 50 the first general has sockets 2 and 3 left to
    // fill.
    expect(dotsOn(0)).toEqual({ display: true, hero: [0, 1, 2, 3, 4, 5], slot: [2, 3] });
    inlay(second, 2);
    // The one stone left would be the first general's third of its kind, so he gets no dot, while
    // the sixth has three empty sockets.
    expect([0, 5].map(dotsOn)).toMatchObject([
      { hero: [1, 2, 3, 4, 5], slot: [] },
      { hero: [1, 2, 3, 4, 5], slot: [1, 2, 3] },
    ]);
    // Uses up the last free stone, so no general has anything to fill his sockets with.
    inlay(third, 1, 5);
    expect(dotsOn(4)).toEqual({ display: false, hero: [], slot: [] });
  });

  test('a rune gives what its screen shows, once runes are open', () => {
    // One level short of opening runes, so the same request is refused first and accepted after
    // the next level.
    const { client, rune, figures } = lord(levelOf('灵符') - 1);
    const request = { operation: TYPE_EQUIP, slot: 0, pos: 1, uniqueid: rune(605, { lv: 10, adv: 3 }) };
    expect(client.ask(CMD_RUNE_EQUIP, request).outcome).toBe('locked');
    client.command(`level ${levelOf('灵符')}`);
    const { cri = 0, p = 0 } = figures();
    client.succeed(CMD_RUNE_EQUIP, request);
    expect(figures().cri).toBe(cri + 10_600);
    expect(figures().p).toBeGreaterThan(p);
  });
});

test('combining takes four free stones at a time', () => {
  const { client, stone, inlay } = lord();
  // The first of the fourteen is worn and no longer counts, which leaves 13 free stones of 5101.
  const [worn = 0] = [...Array(14).fill(5101), ...Array(4).fill(5110)].map(stone);
  const mix = (jewelid: number, mode: number) => client.ask(CMD_GEM_MIX, { jewelid, mode });
  inlay(worn, 1);
  expect(client.succeed(CMD_GEM_NUM, {}).counts).toEqual({ 5101: 13, 5110: 4 });
  expect(client.redPoint(TIP_TYPE.TYPE_GEM_MIX)?.display).toBe(true);
  // Mode 0 combines once: 13 - 4 leaves 9 and makes one 5102.
  expect(mix(5101, 0)).toMatchObject({ counts: { 5101: 9, 5102: 1 } });
  // Mode 1 combines as often as it can: 9 stones make two and leave 1, and 5102 goes from 1 to 3.
  expect(mix(5101, 1)).toMatchObject({ rewards: [{ id: 5102, num: 2 }], counts: { 5101: 1, 5102: 3 } });
  // One 5101 and three 5102 are too few. There are four of 5110, yet it cannot be combined
  // further, and the unknown id 7 gets the same answer.
  expect([mix(5101, 1), mix(5102, 0), mix(5110, 0), mix(7, 0)].map(({ outcome }) => outcome)).toEqual([
    'noItems',
    'noItems',
    'limit',
    'limit',
  ]);
  expect(client.redPoint(TIP_TYPE.TYPE_GEM_MIX)?.display).toBeFalsy();
  // This player has no stones at all, so 'locked' shows that the level is checked before the
  // stock.
  expect(lord(29).client.ask(CMD_GEM_MIX, { jewelid: 5101, mode: 0 }).outcome).toBe('locked');
});

describe('feeding', () => {
  test('experience rolls over, and the top level leaves what it does not need', () => {
    const { client, rune, grow, set, has } = lord();
    const [target, food] = [rune(101), rune(102, { lv: 2, exp: 5 })];
    // The listing tells what the food is worth, its own level and experience included, so the test
    // need not work it out.
    const { entries } = client.succeed(CMD_RUNE_NUM, { kind: 0, start: 0, end: 1, uniqueid: target });
    const worth = (entries as FeedEntry[])[0]?.exp ?? 0;
    set(TYPE_ITEM, 9, FAIR);
    // What is left of the food's worth after the step from level 1 to 2 is carried over.
    const exp = worth - expNeeded({ runeid: 101, lv: 1, adv: 0 });
    expect(grow(target, 0, [fed(food)])).toMatchObject({ record: { lv: 2, exp } });
    // Nine sheets are offered, but two are enough for level 5, the top for this rune, so seven
    // stay in the stock.
    expect(grow(target, 0, [paper(FAIR, 9)])).toMatchObject({ consumed: [paper(FAIR, 2)], record: { lv: 5, exp: 0 } });
    // Silver is paid one for one by experience used: the worth of the food and two sheets of 250.
    expect([has(TYPE_ITEM, FAIR), has(TYPE_SILVER)]).toEqual([7, 1e6 - worth - 2 * 250]);
    expect(grow(target, 0, [paper(FAIR, 1)]).outcome).toBe('limit');
  });

  test('bad material changes nothing', () => {
    const { client, rune, grow, set } = lord();
    const [target, food] = [rune(501), rune(101)];
    // The target itself, rune 601, one that has been advanced, and one that is worn.
    const unfit = [target, rune(601), rune(502, { adv: 1 }), rune(102, { equipform: 0, pos: 1 })];
    set(TYPE_ITEM, 3, POOR);
    // Where good and bad material are mixed, the whole offer must fail. Only 3 sheets are owned,
    // so two lots of 2 would each fit but not both together.
    const bad = [
      ...unfit.map((id) => [fed(id)]),
      ...[0, -1, 1.5, 4].map((num) => [fed(food), paper(POOR, num)]),
      [fed(food), fed(food)],
      [paper(POOR, 2), paper(POOR, 2)],
      [paper(TALISMAN, 1)],
      [null],
      [],
      food,
    ];
    for (const material of bad) expect(grow(target, 0, material).outcome, JSON.stringify(material)).toBe('failed');
    set(TYPE_SILVER, 0);
    // The food by itself is acceptable, so silver is the one thing that stops it.
    expect(grow(target, 0, [fed(food)]).outcome).toBe('noSilver');
    // All five runes made above are still there, and the target has gained no experience.
    expect(client.act((player) => [runeBag.all(player).length, runeBag.find(player, target)?.exp])).toEqual([5, 0]);
  });

  test('pages cut through the piles of paper', () => {
    const { client, rune, set } = lord();
    const uniqueid = rune(201);
    rune(101);
    set(TYPE_ITEM, 60, PLAIN);
    set(TYPE_ITEM, 1e6, POOR);
    // Each sheet is an entry of its own: one rune, then 60 of `PLAIN`, then the `POOR`. Entry 60
    // is thus the last `PLAIN`, and the target is not listed.
    const { total, entries } = client.succeed(CMD_RUNE_NUM, { kind: 0, start: 60, end: 63, uniqueid });
    expect([total, entries]).toMatchObject([1e6 + 61, [{ id: PLAIN }, { id: POOR }, { id: POOR }]]);
  });
});

test('advancing and demoting returns half of the talismans, and a card for each rune', () => {
  const { client, rune, grow, set, has } = lord();
  const [target, lesser] = [rune(501), rune(401)];
  const prey = [rune(502, { exp: 320 }), rune(503), rune(504), rune(505)];
  const demote = () => client.ask(CMD_RUNE_BACK, { uniqueid: target }).outcome;
  const { entries } = client.succeed(CMD_RUNE_NUM, { kind: 1, start: 0, end: 1, uniqueid: target });
  // The prey with experience was made first, yet the one without comes before it.
  expect(entries).toMatchObject([{ uniqueid: prey[1] }]);
  // In turn: no talismans yet, a rune of the wrong sort, the target itself, and a rune that can
  // never be advanced.
  const refused = [grow(target, 1, prey[0]), grow(target, 1, lesser), grow(target, 1, target), grow(lesser, 1, target)];
  expect(refused.map(({ outcome }) => outcome)).toEqual(['noItems', 'failed', 'failed', 'impossible']);

  // Adds up the cost of three advances, so the stock is exactly enough and ends at nothing.
  const talismans = sumOf(range(0, 2), (adv) => advanceCost({ runeid: 501, lv: 1, adv })?.num ?? 0);
  set(TYPE_ITEM, talismans, TALISMAN);
  // The prey's 320 experience comes back as paper: 250 + 50 + 2 × 10.
  expect(grow(target, 1, prey[0])).toMatchObject({ rewards: [paper(FAIR, 1), paper(PLAIN, 1), paper(POOR, 2)] });
  // The first prey is gone already, so it fails; the next two bring the target to its limit, and
  // the last is refused.
  expect(prey.map((id) => grow(target, 1, id).outcome)).toEqual(['failed', 'done', 'done', 'advanceLimit']);
  set(TYPE_DIAMOND, 0);
  expect(demote()).toBe('noDiamonds');
  set(TYPE_DIAMOND, 4);
  expect([demote(), demote(), demote(), demote()]).toEqual(['done', 'done', 'done', 'lowest']);
  // Three demotions at one diamond each leave 1 of 4, and return three cards and half of the
  // talismans spent.
  expect([has(TYPE_ITEM, TALISMAN), has(TYPE_ITEM, 92001), has(TYPE_DIAMOND)]).toEqual([talismans / 2, 3, 1]);
});
