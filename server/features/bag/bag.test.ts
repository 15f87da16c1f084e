import { describe, expect, onTestFinished, test } from 'vitest';
import { refineCosts, strengthenPrice } from '@/bag/equipment/rules';
import { CMD_BAG_BATCH_BACK, CMD_BAG_BATCH_LIST } from '@/bag/restore/messages';
import { CMD_MIX_DATA, CMD_RUNE_MIX } from '@/bag/synthesis/messages';
import { poolFor } from '@/bag/synthesis/rules';
import { pieceRow, type SynthesisPoolRow } from '@/bag/tables';
import { BAGLAYER_TYPE, type EquipEntry, type HeroEntry, MIX_TYPE } from '@/core/bag/entries';
import { ALL_ITEMS, CMD_BAG_HERO_LVUP, CMD_BAG_INFO, CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE, QUALITY_MAX } from '@/core/enums';
import type { EquipRecord } from '@/core/heroes/records';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { itemsOf, packageRewards, type Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { stepBackRefund } from '@/growth/advance';
import { awakenRefund, BREAKTHROUGH } from '@/growth/awakening';
import {
  CMD_AWAKEN_DOWN,
  CMD_AWAKEN_UP,
  LVDOWN_EQUIP,
  LVUP_AUTO,
  LVUP_COST,
  LVUP_EQUIP,
  LVUP_HERO,
  OPERATION,
} from '@/growth/messages';
import { equipId, equipSet, SECOND_TIER } from '../../../data/goods/equipment';
import { general, heroId } from '../../../data/roster';
import { addEquipment, addHero, army, equipmentBag, fighters, grant, heroBag, stock, summed } from '../../core';
import { rowOf, testServer } from '../../testing';
import { doneEver } from '../hud/tasks/tally';

const GREEN_SWORD = equipId(1, 1);
const { TYPE_SILVER, TYPE_DIAMOND, TYPE_ITEM } = ITEM_TYPE;
/** What undoing the first breakthrough of a piece returns. */
const breachRefund = (equipid: number) => awakenRefund(BREAKTHROUGH, { uniqueid: -1, equipid, awaken: 1 });

function smith({ level = 100, silver = 1e9 } = {}) {
  const client = testServer().enter();
  const setSilver = (total: number) =>
    client.act((player) => Object.assign(stock(player), { [TYPE_SILVER]: { [-1]: total } }));
  client.command(`level ${level}`);
  setSilver(silver);
  const add = (equipid: number, grown: Partial<EquipRecord> = {}) =>
    client.act((player) => Object.assign(addEquipment(player, equipid), grown).uniqueid);
  const hero = client.act((player) => army(player).lineUp[0]?.uniqueid ?? -1);
  return {
    client,
    hero,
    add,
    setSilver,
    has: (type: number, id?: number) => client.owns(type, id),
    belongings: () => client.act((player) => JSON.stringify([army(player), stock(player)])),
    wear(equip: number[]) {
      client.act((player) => Object.assign(heroBag.find(player, hero) ?? {}, { equip }));
      return equip;
    },
    raise: (uniqueid: number, operation: number, argument: number) =>
      client.ask(LVUP_EQUIP, { uniqueid, operation, argument }),
  };
}

describe('the listing', () => {
  test('pages hold every entry once, also when one of the first page has grown meanwhile', () => {
    const client = testServer().enter('demo');
    const page = (start: number) => client.succeed(CMD_BAG_INFO, { kind: 2, start, end: start + 60 });
    const first = page(0);
    const ids = (first.entries as EquipEntry[]).map(({ uniqueid }) => uniqueid);
    for (const uniqueid of ids) client.ask(LVDOWN_EQUIP, { uniqueid, operation: OPERATION.level });
    for (let start = 60; start < first.total; start += 60) {
      ids.push(...(page(start).entries as EquipEntry[]).map(({ uniqueid }) => uniqueid));
    }
    expect(first.total).toBeGreaterThan(60);
    expect(new Set(ids).size).toBe(first.total);
  });

  test("a slot's list begins with the hero's own piece, and the line-up's list leaves out who stands in it", () => {
    const { client, add, wear, hero } = smith();
    const [red] = [add(equipId(6, 1)), add(equipId(6, 2))];
    const [own] = wear([add(GREEN_SWORD), -1, -1, -1, -1, -1]);
    const list = (kind: number, filter: number, subfilter?: number) =>
      client.succeed(CMD_BAG_INFO, { kind, start: 0, end: 60, filter, subfilter }).entries;
    expect(list(BAGLAYER_TYPE.TYPE_EQUIP, 1, hero)).toMatchObject([
      { uniqueid: own, equipname: expect.stringMatching(/./) },
      { uniqueid: red, equiphero: -1 },
    ]);
    expect((list(BAGLAYER_TYPE.TYPE_HERO, 1) as HeroEntry[]).filter(({ pos }) => pos >= 0)).toEqual([]);
    expect(client.ask(CMD_BAG_INFO, { ...ALL_ITEMS, kind: 9 }).outcome).toBe('failed');
  });
});

test('what a refining takes unless told otherwise is no copy that breaking a piece in use through would take', () => {
  const { client, add, wear } = smith();
  const [sword, armour] = [equipId(6, 1), equipId(6, 2)];
  wear([add(sword), -1, -1, -1, -1, -1]);
  const [copy, own, ownCopy, other] = [add(sword), add(armour), add(armour), add(equipId(6, 3))];
  const query = { kind: MIX_TYPE.TYPE_EQUIP, flag: true, quality: 6, start: 0, end: 60, except: [own] };
  const offered = client.succeed(CMD_BAG_HERO_LVUP, query).entries as EquipEntry[];
  expect(offered.map(({ uniqueid }) => uniqueid)).toEqual([other, copy, ownCopy]);
});

describe('items', () => {
  test('every card and pack opens, and the red point goes with the last', () => {
    const client = testServer().enter('demo');
    expect(client.redPoint(TIP_TYPE.TYPE_ITEM_USE)).toMatchObject({ display: true });
    const boxes = tableRows(res.Json.JSON_Item).filter(({ open }) => open === 2 || open === 3);
    const amountIn = (rewards: readonly Reward[] = []) => sumOf(rewards, ({ num }) => num);
    for (const { id, open, packageid, num: cards } of boxes) {
      const num = client.owns(TYPE_ITEM, id);
      const { rewards, left } = client.succeed(CMD_BAG_ITEM_USE, { id, num });
      expect(amountIn(rewards), String(id)).toBe(num * (open === 3 ? amountIn(packageRewards(packageid)) : cards));
      expect(left).toEqual({});
    }
    expect(client.redPoint(TIP_TYPE.TYPE_ITEM_USE)).toMatchObject({ display: false, array: [] });
  });

  test.each([
    ['more than there are', 52011, 3, 'noItems'],
    ['none', 52011, 0, 'failed'],
    ['fewer than none', 52011, -1, 'failed'],
    ['an unknown item', 4, 1, 'failed'],
    ['a material', 51012, 1, 'unusable'],
  ])('using %s changes nothing', (_, id, num, outcome) => {
    const { client, belongings } = smith();
    for (const item of [52011, 51012]) client.command(`give 5 2 ${item}`);
    const before = belongings();
    expect(client.ask(CMD_BAG_ITEM_USE, { id, num }).outcome).toBe(outcome);
    expect(belongings()).toBe(before);
  });
});

describe('strengthening', () => {
  test("takes the table's price, stops at the player's level, and a recast returns nine tenths", () => {
    const { client, add, raise, has } = smith({ level: 8, silver: 1e5 });
    const uniqueid = add(GREEN_SWORD);
    expect(raise(uniqueid, 0, 5).record?.lv).toBe(6);
    expect(has(TYPE_SILVER)).toBe(1e5 - strengthenPrice({ uniqueid, equipid: GREEN_SWORD, lv: 1, adv: 0 }, 5));
    expect(raise(uniqueid, 0, 5).record?.lv).toBe(8);
    expect([raise(uniqueid, 0, 1).outcome, raise(uniqueid, 0, -5).outcome, raise(9999, 0, 1).outcome]).toEqual([
      'limit',
      'failed',
      'failed',
    ]);
    const [spent, diamonds] = [1e5 - has(TYPE_SILVER), has(TYPE_DIAMOND)];
    const { refund } = client.succeed(LVDOWN_EQUIP, { uniqueid, operation: 0 });
    expect(refund).toMatchObject([{ type: TYPE_SILVER, num: Math.floor(spent * 0.9) }]);
    expect(client.ask(LVDOWN_EQUIP, { uniqueid, operation: 0 }).outcome).toBe('lowest');
    expect(has(TYPE_DIAMOND)).toBe(diamonds - 1);
    expect(client.act((player) => doneEver(player, DEED.strengthen))).toBe(7);
  });

  test('one key raises the lowest first, and takes what was quoted even when more silver has come', () => {
    const { client, add, wear, has, hero, setSilver } = smith({ silver: 50_000 });
    wear(equipSet(1).map((id, index) => add(id, { lv: index ? 1 : 30 })));
    expect(client.redPoint(TIP_TYPE.TYPE_EQUIP_LVUP)?.on).toEqual([0]);
    const { cost = 0 } = client.succeed(LVUP_COST, { uniqueid: hero });
    setSilver(1_000_000);
    const run = (quoted: number) => client.ask(LVUP_AUTO, { uniqueid: hero, cost: quoted, argument: -1 });
    expect([run(0).outcome, run(-1).outcome]).toEqual(['noItems', 'failed']);
    const [first, ...others] = run(cost).record?.map(({ lv }) => lv) ?? [];
    expect(has(TYPE_SILVER)).toBe(1_000_000 - cost);
    expect([first, Math.max(...others) - Math.min(...others) <= 1]).toEqual([30, true]);
    expect(client.act((player) => doneEver(player, DEED.strengthenMaster))).toBe(1);
    setSilver(0);
    expect([run(cost).outcome, client.redPoint(TIP_TYPE.TYPE_EQUIP_LVUP)?.on]).toEqual(['noSilver', []]);
  });

  test('a quote never passes what its field holds', () => {
    const { client, add, wear, hero } = smith({ level: 150, silver: 1e12 });
    wear(equipSet(6).map((id) => add(id)));
    expect(client.succeed(LVUP_COST, { uniqueid: hero }).cost).toBeGreaterThan(2e9);
  });
});

describe('refining', () => {
  test('goes through the change of tier to the top and back, and returns no more pieces than it took', () => {
    const { client, add, raise, has } = smith();
    const uniqueid = add(GREEN_SWORD);
    const tenSteps = () => range(1, 10).map(() => raise(uniqueid, 1, add(equipId(1, 2))).record?.adv);
    expect(tenSteps()).toEqual(range(1, 10));
    const missing = refineCosts({ uniqueid, equipid: GREEN_SWORD, lv: 1, adv: 10 }).costs.filter(({ id }) => id > 0);
    expect(raise(uniqueid, 1, -1)).toMatchObject({ outcome: 'noItems', missing });
    client.act((player) => grant(player, missing));
    expect(raise(uniqueid, 1, -1)).toMatchObject({
      record: { equipid: GREEN_SWORD + SECOND_TIER, adv: 0 },
      consumed: -1,
    });
    tenSteps();
    expect(raise(uniqueid, 1, -1).outcome).toBe('impossible');
    expect(client.act((player) => equipmentBag.all(player).length)).toBe(1);

    const purse = has(TYPE_DIAMOND);
    const back = range(1, 22).map(() => client.ask(LVDOWN_EQUIP, { uniqueid, operation: 1 }));
    expect(back[10]?.record).toMatchObject({ equipid: GREEN_SWORD, adv: 10 });
    expect([back.at(-1)?.outcome, purse - has(TYPE_DIAMOND)]).toEqual(['lowest', 21]);
    // One card stands for the 22 cards of the change of tier.
    expect([has(TYPE_ITEM, 71001), has(TYPE_ITEM, 51012)]).toEqual([21, 0]);
  });

  test('refuses itself, and what is worn, cultivated or of another quality', () => {
    const { add, raise, wear, belongings } = smith();
    const uniqueid = add(GREEN_SWORD);
    const [worn = 0] = wear([add(GREEN_SWORD), -1, -1, -1, -1, -1]);
    const wrong = [uniqueid, worn, add(GREEN_SWORD, { lv: 2 }), add(equipId(2, 1)), -1];
    const before = belongings();
    expect(wrong.map((material) => raise(uniqueid, 1, material).outcome)).toEqual(Array(5).fill('noItems'));
    expect(belongings()).toBe(before);
  });

  test("raises all of the wearer's statistics", () => {
    const { client, add, raise, wear } = smith();
    const [sword = 0] = wear([add(equipId(6, 1)), -1, -1, -1, -1, -1]);
    const life = () => client.act((player) => fighters(player)[0]?.info.hp ?? 0);
    const before = life();
    raise(sword, 1, add(equipId(6, 2)));
    expect(life() / before).toBeCloseTo(1.02, 2);
  });
});

test('a piece of the second tier breaks through with a plain copy, and the reversal returns no better one', () => {
  const { client, add } = smith();
  const upper = equipId(6, 1) + SECOND_TIER;
  const target = { type: 1, uniqueid: add(upper) };
  client.command('give 5 1000 51030');
  client.succeed(CMD_AWAKEN_UP, { ...target, copy: add(equipId(6, 1)) });
  expect(client.succeed(CMD_AWAKEN_DOWN, target).refund).toEqual(breachRefund(upper));
  expect(breachRefund(upper)[0]?.id).toBe(equipId(6, 1));
});

describe('restoring', () => {
  test('returns what the single steps would, for their price', () => {
    const { client, add, has } = smith();
    const upper = equipId(6, 1) + SECOND_TIER;
    const uniqueid = add(upper, { lv: 30, adv: 4, awaken: 1 });
    const diamonds = has(TYPE_DIAMOND);
    const { restored, refund } = client.succeed(CMD_BAG_BATCH_BACK, { kind: 1, uniqueids: [uniqueid] });
    expect(restored).toEqual([{ uniqueid, equipid: equipId(6, 1), lv: 1, adv: 0, awaken: 0 }]);
    expect(refund.slice(1)).toEqual([itemsOf(76001, 15), ...breachRefund(upper)]);
    expect(has(TYPE_DIAMOND)).toBe(diamonds - 16);

    const grown = { lv: 30, adv: 3 };
    const hero = client.act((player) => Object.assign(addHero(player, 1622721), grown).uniqueid);
    const reply = client.succeed(CMD_BAG_BATCH_BACK, { kind: 0, uniqueids: [hero] });
    expect(reply.restored).toMatchObject([{ heroid: 1622711, lv: 1, adv: 0 }]);
    expect(has(TYPE_DIAMOND)).toBe(diamonds - 16 - 15);
  });

  test('refuses what is worn, named twice, uncultivated, too many or too dear', () => {
    const { client, add, wear, belongings } = smith();
    const grown = range(1, 6).map(() => add(GREEN_SWORD, { lv: 5 }));
    const [first = 0] = grown;
    const [worn = 0] = wear([add(GREEN_SWORD, { lv: 5 }), -1, -1, -1, -1, -1]);
    const wrong = [[worn], [first, first], [add(GREEN_SWORD)], grown, [], [first]];
    client.act((player) => Object.assign(stock(player), { [TYPE_DIAMOND]: { [-1]: 0 } }));
    const before = belongings();
    const outcomes = wrong.map((uniqueids) => client.ask(CMD_BAG_BATCH_BACK, { kind: 1, uniqueids }).outcome);
    expect(outcomes).toEqual([...Array(5).fill('failed'), 'noDiamonds']);
    expect(belongings()).toBe(before);
    expect(client.succeed(CMD_BAG_BATCH_LIST, { kind: 1, start: 0, end: 60 }).total).toBe(6);
  });
});

describe('a general who was given away reborn', () => {
  const PRIZE = heroId(general('pangtong'), 2) + 1;

  test('is restored only when something has been spent on him, back to what he was', () => {
    const { client } = smith();
    const uniqueid = client.act((player) => addHero(player, PRIZE).uniqueid);
    const listed = () => client.succeed(CMD_BAG_BATCH_LIST, { kind: 0, start: 0, end: 60 }).total;
    const restore = () => client.ask(CMD_BAG_BATCH_BACK, { kind: 0, uniqueids: [uniqueid] });
    expect([listed(), restore().outcome]).toEqual([0, 'failed']);
    client.act((player) => Object.assign(heroBag.find(player, uniqueid) ?? {}, { adv: 2 }));
    expect(listed()).toBe(1);
    const refund = summed([1, 2].flatMap((adv) => stepBackRefund({ heroid: PRIZE, adv })));
    expect(restore()).toMatchObject({ restored: [{ heroid: PRIZE, adv: 0 }], refund });
    expect(listed()).toBe(0);
  });

  test('is material, but offered after all others', () => {
    const { client } = smith();
    const [red, prize, god] = client.act((player) =>
      [heroId(general('liubei')), PRIZE, heroId(general('lvbu'))].map((heroid) => addHero(player, heroid).uniqueid),
    ) as [number, number, number];
    const offered = () => {
      const query = { kind: MIX_TYPE.TYPE_HERO, flag: true, quality: QUALITY_MAX, start: 0, end: 60, except: [red] };
      return (client.succeed(CMD_BAG_HERO_LVUP, query).entries as HeroEntry[]).map(({ uniqueid }) => uniqueid);
    };
    const advance = (material: number) =>
      client.ask(LVUP_HERO, { uniqueid: red, operation: OPERATION.advance, argument: material }).outcome;
    expect(offered()).toEqual([god, prize]);
    expect([advance(prize), offered()]).toEqual(['done', [god]]);
  });
});

describe('synthesis', () => {
  const single = { type: MIX_TYPE.TYPE_EQUIP, quality: 1, batch: false, count: 1 };
  const priceOf = (quality: number) => poolFor(single.type, quality)?.consume ?? 0;

  test('quick add finds the lowest quality with five, what lies there included, and they become one of the next', () => {
    const { client, add, has } = smith();
    for (const _ of range(1, 4)) add(GREEN_SWORD);
    const blue = range(1, 6).map(() => add(equipId(2, 1)));
    expect(client.redPoint(TIP_TYPE.TYPE_EQUIP_MIX)?.display).toBe(true);
    const query = { kind: MIX_TYPE.TYPE_AUTOEQUIP, flag: true, quality: -1, start: -1, end: -1, except: blue.slice(5) };
    const materials = (client.succeed(CMD_BAG_HERO_LVUP, query).entries as EquipEntry[]).map((it) => it.uniqueid);
    expect(materials).toEqual([blue[5], ...blue.slice(0, 4)]);
    const { results } = client.succeed(CMD_MIX_DATA, { ...single, quality: 2, materials });
    expect(pieceRow({ equipid: results[0]?.id ?? 0 })?.quality).toBe(3);
    expect([1e9 - has(TYPE_SILVER), has(ITEM_TYPE.TYPE_EQUIP, equipId(2, 1))]).toEqual([priceOf(2), 1]);
    expect(client.redPoint(TIP_TYPE.TYPE_EQUIP_MIX)?.display).toBe(false);
  });

  test('refusals change nothing, and repeat type and batch', () => {
    const { client, add, wear, belongings } = smith({ silver: 9999 });
    const four = range(1, 4).map(() => add(GREEN_SWORD));
    const [worn = 0] = wear([add(GREEN_SWORD), -1, -1, -1, -1, -1]);
    const with5th = (fifth = 0) => ({ materials: [...four, fifth] });
    const cases: [object, string][] = [
      [{ materials: four }, 'noItems'],
      [with5th(four[0]), 'noItems'],
      [with5th(worn), 'noItems'],
      [with5th(add(GREEN_SWORD, { adv: 1 })), 'noItems'],
      [with5th(add(equipId(2, 1))), 'wrongQuality'],
      [with5th(add(GREEN_SWORD)), 'noSilver'],
      [{ quality: 6, materials: range(1, 5).map(() => add(equipId(6, 1))) }, 'noTarget'],
      ...[2, 0, -1].map((count): [object, string] => [{ batch: true, count }, 'noItems']),
    ];
    const before = belongings();
    for (const [change, outcome] of cases) {
      const request = { ...single, materials: [], ...change };
      expect(client.ask(CMD_MIX_DATA, request)).toEqual({ outcome, type: 1, batch: request.batch });
    }
    expect(belongings()).toBe(before);
  });

  test('a batch gives one for every five, and two for each that it marks', () => {
    const { client, has } = smith();
    client.command(`give 7 502 ${GREEN_SWORD}`);
    const { results } = client.succeed(CMD_MIX_DATA, { ...single, batch: true, count: 100, materials: [] });
    const doubled = results.filter(({ crit }) => crit).length;
    expect([results.length, doubled > 0]).toEqual([100, true]);
    expect(client.act((player) => equipmentBag.all(player).length)).toBe(2 + 100 + doubled);
    expect(has(TYPE_SILVER)).toBe(1e9 - 100 * priceOf(1));
  });

  test('a lucky single synthesis gives just the one piece that it shows, a quality higher', () => {
    const { client, add } = smith();
    const materials = range(1, 5).map(() => add(GREEN_SWORD));
    const pool = poolFor(single.type, single.quality) as SynthesisPoolRow;
    const { probability } = pool;
    onTestFinished(() => void Object.assign(pool, { probability }));
    pool.probability = 100;
    const { results } = client.succeed(CMD_MIX_DATA, { ...single, materials });
    const pieces = client.act((player) => equipmentBag.all(player));
    expect(results).toEqual(pieces.map(({ equipid }) => ({ id: equipid, crit2: true })));
    expect(pieces.map((piece) => pieceRow(piece)?.quality)).toEqual([single.quality + 2]);
  });

  test('paper becomes the next, up to the fourth', () => {
    const { client, has, setSilver } = smith();
    setSilver(2 * rowOf(res.Json.JSON_PaperExp, 51017).synthesiscost + 1);
    for (const id of [51016, 51017]) client.command(`give 5 17 ${id}`);
    const mix = (paper: number, count: number) => client.ask(CMD_RUNE_MIX, { paper, count }).outcome;
    expect([mix(51017, 1), mix(51003, 1), mix(51016, 4), mix(51016, -1), mix(51016, 3)]).toEqual([
      'limit',
      'limit',
      'noItems',
      'noItems',
      'noSilver',
    ]);
    expect(mix(51016, 2)).toBe('done');
    expect([has(TYPE_ITEM, 51016), has(TYPE_ITEM, 51017), has(TYPE_SILVER)]).toEqual([7, 19, 1]);
  });
});
