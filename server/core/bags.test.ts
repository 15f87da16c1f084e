/*
 * Each test enters a player on a test server and works on his state inside `act`. Things come and
 * go in two ways: by table id through `grant` and `spend`, which touch only what is spare, and by
 * unique id through a bag's own `add` and `remove`, which can also take what is cultivated.
 */
import { expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { PUSH_COST } from '@/core/messages';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { testServer } from '../testing';
import {
  affixes,
  army,
  BAG_LIMIT,
  equipmentBag,
  grant,
  hasRoomFor,
  heroBag,
  jadeBag,
  mailbox,
  owned,
  runeBag,
  spend,
  stock,
} from '.';

testServer();
const firstOf = (table: typeof res.Json.JSON_HeroData | typeof res.Json.JSON_EquipData) => tableRows(table)[0]?.id ?? 0;
const HERO = { type: ITEM_TYPE.TYPE_HERO, id: firstOf(res.Json.JSON_HeroData) };
const PIECE = { type: ITEM_TYPE.TYPE_EQUIP, id: firstOf(res.Json.JSON_EquipData) };
const RUNE = { type: ITEM_TYPE.TYPE_符石, id: 305 };
const JADE = { type: ITEM_TYPE.TYPE_宝石, id: 5101 };
const AFFIX = { type: ITEM_TYPE.TYPE_词缀, id: 23101 };

test.each([HERO, PIECE, RUNE, JADE, AFFIX])('kind $type is given, counted, and taken wholly or not at all', (thing) => {
  const client = testServer().enter();
  client.act((player) => grant(player, [{ ...thing, num: 3 }]));
  // Each entry alone could be paid from the 3 given, but together they ask for 4. The refusal must
  // take nothing, or the second call would not find its 2.
  const two = { ...thing, num: 2 };
  expect(client.act((player) => [spend(player, [two, two]), spend(player, [two])])).toEqual([false, true]);
  expect(client.owns(thing.type, thing.id)).toBe(1);
  expect(() => client.act((player) => grant(player, [{ ...thing, id: 7, num: 1 }]))).toThrow('No row 7');
});

test('unique ids are unique across kinds, and none is used again', () => {
  const client = testServer().enter();
  const all = [HERO, PIECE, RUNE, JADE].map((thing) => ({ ...thing, num: 2 }));
  const idsAfterGrant = () =>
    client.act((player) => {
      grant(player, all);
      const bags = [heroBag, equipmentBag, runeBag, jadeBag];
      const ids = bags.flatMap((bag) => bag.spare(player).map(({ uniqueid }) => uniqueid));
      spend(player, all);
      return ids;
    });
  // Four kinds, two of each, granted twice: 4 x 2 x 2 = 16. Affixes are left out, as they have no
  // unique ids.
  expect(new Set([...idsAfterGrant(), ...idsAfterGrant()]).size).toBe(16);
});

test('what is placed is never taken, what is cultivated only by its own id', () => {
  const client = testServer().enter();
  client.act((player) => {
    const add = () => heroBag.add(player, HERO.id);
    const [supporter, grown, spare] = [add(), add(), add()];
    const [piece, rune] = [equipmentBag.add(player, PIECE.id), runeBag.add(player, RUNE.id)];
    const fielded = army(player).heroes[0] ?? spare;
    army(player).support = [supporter.uniqueid];
    grown.lv = 2;
    fielded.equip[0] = piece.uniqueid;
    rune.equipform = 0;
    // Only the spare hero counts: the supporter is placed and the grown one cultivated. The piece
    // is worn, and so is the rune, since slot 0 is a real slot and only -1 means the bag.
    expect([HERO, PIECE, RUNE].map(({ type, id }) => owned(player, type, id))).toEqual([1, 0, 0]);
    // Two are refused as placed, the spare because he is named twice, and the piece because the
    // hero bag does not know its id. The spare must outlast all four calls to be removed below.
    for (const other of [supporter, fielded, spare, piece]) {
      expect(heroBag.remove(player, [spare.uniqueid, other.uniqueid])).toBeUndefined();
    }
    expect(heroBag.remove(player, [grown.uniqueid, spare.uniqueid])).toEqual([grown, spare]);
    expect(heroBag.all(player)).toHaveLength(7);
  });
});

test('what a full bag cannot take comes by mail, and the client is told once', () => {
  const client = testServer().enter();
  client.act((player) => grant(player, [{ ...JADE, num: BAG_LIMIT - 3 }]));
  const two = { ...JADE, num: 2 };
  client.act((player) => {
    // With room for 3, two jades fit, but two each of two ids make 4: all ids of a kind share one
    // bag.
    expect([hasRoomFor(player, [two]), hasRoomFor(player, [two, { ...two, id: 5102 }])]).toEqual([true, false]);
    grant(player, [two, two, two]);
    expect(jadeBag.all(player)).toHaveLength(BAG_LIMIT);
    expect(mailbox(player)[0]?.rewards).toEqual([{ ...JADE, num: 3 }]);
  });
  expect(client.pushes(PUSH_COST)).toEqual([{ updates: [{ type: JADE.type, value: 'false' }] }]);
});

test('runes and affixes, for whose full bag the client has no words, are kept however many they are', () => {
  const client = testServer().enter();
  client.act((player) => {
    grant(
      player,
      [RUNE, AFFIX].map((thing) => ({ ...thing, num: 2 * BAG_LIMIT })),
    );
    expect([runeBag.all(player).length, affixes(player).length]).toEqual([2 * BAG_LIMIT, 2 * BAG_LIMIT]);
    expect(mailbox(player)).toEqual([]);
  });
});

test('runes, jade and affixes that an older save only counted become entries, once', () => {
  const server = testServer();
  const counts = {
    [RUNE.type]: { [RUNE.id]: 2, 7: 1 },
    [JADE.type]: { [JADE.id]: 1 },
    [AFFIX.type]: { [AFFIX.id]: 1 },
  };
  // The next entry turns these counts into items. It drops rune 7, which has no row, and deletes
  // the counts, so that the entry after it adds nothing more.
  server.enter().act((player) => Object.assign(stock(player), counts));
  server.enter();
  expect(server.enter().act((player) => [runeBag.all(player), jadeBag.all(player), affixes(player)])).toMatchObject([
    [{ runeid: RUNE.id, lv: 1, exp: 0, adv: 0, equipform: -1 }, { runeid: RUNE.id }],
    [{ jewelid: JADE.id, equipform: -1 }],
    [AFFIX.id],
  ]);
});
