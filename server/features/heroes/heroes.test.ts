/*
 * Checks the line-up, equipment, support heroes and collection book through the commands a client
 * would send. Each test calls lord for a player whose generals are exactly those named, since the
 * heroes that come with the account would disturb order, rows and power. Its shortcuts recruit
 * generals, put them in the line-up, forge pieces and read back what is worn. Red points and power
 * are read from what the server pushed, so the tests also show that a change is announced.
 */
import { expect, test } from 'vitest';
import { CMD_BAG_HERO_LVUP, CMD_BAG_INFO } from '@/core/bag/messages';
import { heroFamily } from '@/core/heroes/records';
import { PUSH_FIGHT } from '@/core/messages';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import * as messages from '@/heroes/messages';
import { equipId } from '../../../data/goods/equipment';
import { levelOf } from '../../../data/hud/functions';
import { general, heroId } from '../../../data/roster';
import { addEquipment, addHero, army, formation, heroBag } from '../../core';
import { rowOf, testServer } from '../../testing';

const { FORMATION_GET, FORMATION_UP, FORMATION_CHANGE, EQUIP_PUT, EQUIP_AUTO, NO_TARGET } = messages;
const { HELP_GET, HELP_UP, HELP_DOWN, HELP_AUTO, HELP_LIST } = messages;
const { CMD_BOOK_LOOK, CMD_BOOK_HERO_REWARD, CMD_BOOK_TASK_REWARD } = messages;

/** A player of that level whose line-up is these generals, and who owns nobody else. */
function lord(level: number, ...keys: string[]) {
  const client = testServer().enter();
  client.command(`level ${level}`);
  const recruit = (key: string, form: 1 | 2 | 3 = 1) =>
    client.act((player) => addHero(player, heroId(general(key), form)).uniqueid);
  // Bag and line-up are emptied together, or the slots would go on naming heroes who no longer
  // exist.
  client.act((player) => {
    army(player).heroes = [];
    for (const slot of army(player).lineUp) slot.uniqueid = -1;
  });
  // Returns the outcome only. Without a target it sends -1, which leaves the choice of the slot to
  // the server.
  const put = (uniqueid: number, target = -1) => client.ask(FORMATION_UP, { target, uniqueid }).outcome;
  // All are recruited before the first is put in. The outcomes are not looked at, so a test must
  // name no more generals than its level and their rows can hold.
  const ids = keys.map((key) => recruit(key));
  for (const id of ids) put(id);
  const lineUp = () => client.succeed(FORMATION_GET, NO_TARGET).formation;
  const forge = (set: number, slot: number, lv = 1) =>
    client.act((player) => Object.assign(addEquipment(player, equipId(set, slot)), { lv }).uniqueid);
  // The uniqueids of the pieces in a slot, with -1 for a gap, so that they compare directly with
  // what forge returned.
  const worn = (slot: number) => lineUp()[slot]?.equip?.map((piece) => (piece === -1 ? -1 : piece.uniqueid));
  const power = () => client.pushes(PUSH_FIGHT).at(-1)?.power ?? 0;
  return { client, ids: ids as [number, number, number], recruit, put, lineUp, forge, worn, power };
}

test('a newcomer takes the next open slot and the first free place of his row; the rest is refused', () => {
  const { client, ids, recruit, put, lineUp } = lord(19, 'guanyu');
  const on = () => client.redPoint(TIP_TYPE.TYPE_HERO_ADD)?.on;
  expect(on()).toEqual([]);
  const [sage, horseman] = [recruit('zhugeliang'), recruit('machao')];
  // Two generals are waiting, yet only the next open slot is marked and not each free one.
  expect(on()).toEqual([1]);
  expect([put(sage), put(horseman)]).toEqual(['done', 'done']);
  // The strategist stands at 4 though he came second, and the horseman after him gets 2: each
  // takes the first free place of his own row.
  expect(
    lineUp()
      .map(({ pos }) => pos)
      .slice(0, 3),
  ).toEqual([1, 4, 2]);

  const [third, fourth, twin] = [recruit('zhaoyun'), recruit('zhangfei'), recruit('guanyu', 2)];
  expect(put(third)).toBe('noSlot');
  client.command('level 40');
  expect(put(third)).toBe('done');
  // Taken before the refusals below, and compared after them to show that none of them moved
  // anyone.
  const before = lineUp();
  // A twin in another form still counts as the same general, and so does one who already stands
  // there.
  expect([put(fourth), put(fourth, 4), put(twin), put(twin, 2), put(ids[0], 1)]).toEqual([
    'rowFull',
    'rowFull',
    'twice',
    'twice',
    'twice',
  ]);
  expect([put(9999), put(fourth, 6), put(fourth, 7)]).toEqual(['noSlot', 'noSlot', 'noSlot']);
  expect(lineUp()).toEqual(before);
  expect(before.map(({ coops }) => Array.isArray(coops))).not.toContain(false);
  // Vacant slots have a place as well, so the six places must stay different even while slots are
  // empty.
  expect(new Set(before.map(({ pos }) => pos)).size).toBe(6);
});

test('a red general is proposed in place of an orange one, until that one has been reborn', () => {
  const { client, ids, recruit } = lord(40, 'machao');
  recruit('zhaoyun');
  const on = () => client.redPoint(TIP_TYPE.TYPE_HERO_ADD)?.on;
  const grow = (form: 1 | 2, adv: number) =>
    client.act((player) => {
      const growth = { heroid: heroId(general('machao'), form), adv, lv: 40 };
      Object.assign(heroBag.find(player, ids[0]) ?? {}, growth);
    });
  grow(1, 10);
  // Slot 0 is marked for a successor and slot 1 because it is free. Ten advances alone do not
  // protect the orange general; in the second form only the free slot remains.
  expect(on()).toEqual([0, 1]);
  grow(2, 10);
  expect(on()).toEqual([1]);
});

test('a successor takes over slot and equipment, and moves to his own row', () => {
  const { client, ids, recruit, put, lineUp, forge, worn } = lord(1, 'machao');
  const sword = forge(1, 1);
  client.succeed(EQUIP_PUT, { hero: ids[0], piece: sword });
  const sage = recruit('zhugeliang');
  // The strategist is proposed both as successor in slot 0 and for the free slot 1.
  expect(client.redPoint(TIP_TYPE.TYPE_HERO_ADD)?.on).toEqual([0, 1]);
  put(sage, 1);
  expect(lineUp()[0]).toMatchObject({ uniqueid: sage, pos: 4 });
  expect(worn(0)?.[0]).toBe(sword);
  // The piece has moved and was not copied: the one who left holds -1 in its place.
  expect(client.act((player) => heroBag.find(player, ids[0])?.equip[0])).toBe(-1);
});

test('copies of the line-up come last, as successors and as material', () => {
  const { client, recruit } = lord(1, 'liubei');
  const [copy, stranger] = [recruit('liubei'), recruit('diaochan')];
  const page = { start: 0, end: 60 };
  const successors = client.succeed(CMD_BAG_INFO, { ...page, kind: 1, filter: 1 });
  const materials = client.succeed(CMD_BAG_HERO_LVUP, { ...page, kind: 0, flag: true, quality: 6, except: [] });
  // The copy was recruited first but is listed last, so the order is not that of arrival. The
  // lists must have exactly these two entries, which also keeps the general of the line-up out.
  const order = { entries: [{ uniqueid: stranger }, { uniqueid: copy }] };
  expect([successors, materials]).toMatchObject([order, order]);
});

test('the picker for a free slot begins with those whose row has room', () => {
  const { client, recruit, put } = lord(60, 'guanyu', 'zhangfei', 'machao');
  // The champion comes first by recruitment, but his row is already filled by the three named
  // above. The outcomes at the end confirm the order of the list.
  const [champion, sage] = [recruit('lvbu'), recruit('xushu')];
  const listed = () => client.succeed(CMD_BAG_INFO, { start: 0, end: 60, kind: 1, filter: 1 }).entries;
  expect(listed()).toMatchObject([{ uniqueid: sage }, { uniqueid: champion }]);
  expect([put(champion), put(sage)]).toEqual(['rowFull', 'done']);
});

test('heroes change places within their row only', () => {
  const { client, lineUp } = lord(1, 'guanyu', 'zhangfei');
  const move = (from: number, to: number) => client.ask(FORMATION_CHANGE, { from, to }).outcome;
  // The numbers are places, not slots. A move from 1 to 4 would change rows, place 3 is still
  // empty and 0 does not exist. Then 1 to 2 swaps the two, and 1 to 3 moves zhangfei, who stands
  // at 1 by then.
  expect([move(1, 4), move(3, 1), move(1, 0), move(1, 1), move(1, 2), move(1, 3)]).toEqual([
    'rowFull',
    'noSlot',
    'noSlot',
    'done',
    'done',
    'done',
  ]);
  // Traced: guanyu ends at 2 and zhangfei at 3, and the vacant slot that had place 3 receives 1 in
  // exchange.
  expect(lineUp().map(({ pos }) => pos)).toEqual([2, 3, 1, 4, 5, 6]);
});

test('a piece has one wearer, in the line-up, and whoever loses it gets the other', () => {
  const { client, ids, recruit, forge, worn, power } = lord(1, 'guanyu', 'zhangfei');
  const wear = (hero: number, piece: number) => client.ask(EQUIP_PUT, { hero, piece }).outcome;
  // The power is read here, before anything is worn, as the figure to beat at the end.
  const [poor, good, bare] = [forge(1, 2), forge(3, 2), power()];
  // A hero outside the line-up, an unknown piece and an unknown hero are all turned down alike.
  expect([wear(recruit('machao'), good), wear(ids[0], 9999), wear(-1, good)]).toEqual(['failed', 'failed', 'failed']);
  // The third request takes the good piece from zhangfei, who receives the poor one in return. The
  // fourth repeats it, succeeds and changes nothing.
  expect([wear(ids[0], poor), wear(ids[1], good), wear(ids[0], good), wear(ids[0], good)]).toEqual(
    Array(4).fill('done'),
  );
  expect([worn(0)?.[1], worn(1)?.[1]]).toEqual([good, poor]);
  expect(power()).toBeGreaterThan(bare);
});

test("one key takes the best free pieces, but neither a comrade's nor at the price of a fetter", () => {
  const { client, ids, forge, worn, lineUp } = lord(1, 'guanyu', 'zhangfei');
  const dress = (hero: number) => client.succeed(EQUIP_AUTO, { hero, piece: -1 });
  // The helmet of set 1 at level 50 is to be preferred to that of set 4 at level 1, so growth
  // outweighs the better set here.
  const [fettering, strongHelmet, fineHelmet] = [forge(6, 1), forge(1, 2, 50), forge(4, 2)];
  expect(client.redPoint(TIP_TYPE.TYPE_EQUIP_AUTO)?.on).toEqual([0, 1]);
  dress(ids[0]);
  expect(lineUp()[0]?.equipcoops).toHaveLength(1);
  const stronger = forge(5, 1, 90);
  // The new weapon is stronger, but guanyu would lose his fetter by it. Only slot 1 is marked, and
  // dressing him again leaves him as he was.
  expect(client.redPoint(TIP_TYPE.TYPE_EQUIP_AUTO)?.on).toEqual([1]);
  dress(ids[0]);
  dress(ids[1]);
  // Zhangfei gets the weapon that was left and the free helmet, not the stronger one on guanyu.
  // The third place stays -1 because no such piece was forged.
  expect([worn(0)?.slice(0, 3), worn(1)?.slice(0, 3)]).toEqual([
    [fettering, strongHelmet, -1],
    [stronger, fineHelmet, -1],
  ]);
  expect(client.redPoint(TIP_TYPE.TYPE_EQUIP_AUTO)?.on).toEqual([]);
});

test('a support hero completes fetters and adds strength for as long as he serves', () => {
  // One level below the opening of support, so that the first request meets closed slots.
  const { client, recruit, put, lineUp, power } = lord(levelOf('助战') - 1, 'guanyu');
  const send = (operation: typeof HELP_UP, target: number, uniqueid: number) =>
    client.ask(operation, { target, uniqueid }).outcome;
  // The order counts: the power is read after the recruits have arrived, so later growth can only
  // come from the support.
  const [brother, twin, copy, alone] = [recruit('zhangfei'), recruit('zhangfei'), recruit('guanyu'), power()];
  expect(send(HELP_UP, 0, brother)).toBe('noSlot');
  client.command(`level ${levelOf('助战')}`);
  expect(client.redPoint(TIP_TYPE.TYPE_HERO_HELPADD)?.display).toBe(true);
  // Support slots are numbered from 0. At this level slot 2 is open and slot 3 is not, while -1
  // and 10 lie outside the ten.
  expect([3, -1, 10, 2].map((slot) => send(HELP_UP, slot, brother))).toEqual(['noSlot', 'noSlot', 'noSlot', 'done']);
  // Refused in turn: one who already serves, another copy of him, and a copy of a general in the
  // line-up. Nobody else is left, so the red point goes out although slots are free.
  expect([brother, twin, copy].map((hero) => send(HELP_UP, 0, hero))).toEqual(['twice', 'twice', 'twice']);
  expect(client.redPoint(TIP_TYPE.TYPE_HERO_HELPADD)?.display).toBe(false);
  expect(lineUp()[0]?.coops).toHaveLength(1);
  expect(power()).toBeGreaterThan(alone * 1.1);

  // Taking down must name the hero who really serves in that slot; the twin does not, and a second
  // request finds it empty.
  expect([send(HELP_DOWN, 2, twin), send(HELP_DOWN, 2, brother), send(HELP_DOWN, 2, brother)]).toEqual([
    'noSlot',
    'done',
    'noSlot',
  ]);
  expect(client.act(formation)[0]?.coops).toEqual([]);
  send(HELP_UP, 0, brother);
  // Once the twin joins the line-up, the supporter of the same family has to leave, so all ten
  // slots are empty again.
  put(twin);
  expect(client.succeed(HELP_GET, NO_TARGET).slots).toEqual(Array(10).fill(-1));
});

test('one key fills the vacant slots with the best of different generals; a list begins with the present hero', () => {
  const { client, recruit } = lord(levelOf('助战'), 'guanyu');
  const [weak, red, orange] = [recruit('lingtong'), recruit('caocao'), recruit('machao')];
  const [, reborn] = [recruit('lvbu'), recruit('lvbu', 2)];
  client.succeed(HELP_UP, { target: 1, uniqueid: weak });
  const { slots } = client.succeed(HELP_AUTO, NO_TARGET);
  // The vacant slots 0 and 2 are filled and slot 1 keeps its weaker hero. The reborn lvbu shuts
  // out his other copy, and slot 3 is not open yet.
  expect(slots.slice(0, 4).map((hero) => (hero === -1 ? -1 : hero.uniqueid))).toEqual([reborn, weak, red, -1]);
  expect(client.ask(HELP_AUTO, NO_TARGET).outcome).toBe('noSlot');
  // The list for slot 1 holds its present hero and machao. The second lvbu is missing, as his
  // reborn form already serves.
  const { entries, total } = client.succeed(HELP_LIST, { target: 1, uniqueid: -1, start: 0, end: 60 });
  expect([total, ...entries.map(({ uniqueid }) => uniqueid)]).toEqual([2, weak, orange]);
});

test('the book remembers a general who has gone, and pays each reward once', () => {
  const { client, recruit } = lord(1, 'guanyu');
  const family = heroFamily(heroId(general('lvbu')));
  const claim = () => client.ask(CMD_BOOK_HERO_REWARD, { family }).outcome;
  const before = client.silver;
  expect(claim()).toBe('notYet');
  // Recruited in the third form, while the family was taken from another: all forms share one
  // entry.
  const gone = recruit('lvbu', 3);
  client.act((player) => heroBag.remove(player, [gone]));
  const [silver] = rewardsOf(rowOf(res.Json.JSON_CollectionHaveReward, 106));
  // Both claims run before the silver is read, so a second payment would show in the difference.
  expect([claim(), claim(), client.silver - before]).toEqual(['done', 'claimed', silver?.num]);
  const { book } = client.succeed(CMD_BOOK_LOOK, {});
  expect([book.collection.includes(family), book.single_reward.includes(family)]).toEqual([true, false]);

  const milestone = (condition: number) => client.ask(CMD_BOOK_TASK_REWARD, { condition }).outcome;
  expect(milestone(10)).toBe('notYet');
  // These eight together with guanyu and the departed lvbu make ten families, just enough for the
  // first milestone.
  for (const key of 'caocao liubei zhouyu diaochan zhaoyun zhugeliang xiahoudun zhangfei'.split(' ')) recruit(key);
  expect(client.redPoint(TIP_TYPE.TYPE_BOOK_TASK)?.display).toBe(true);
  // 101 is the row id of the milestone and not a number of generals, so as a condition it is
  // unknown.
  expect([101, 20, 10, 10].map(milestone)).toEqual(['failed', 'notYet', 'done', 'claimed']);
  expect(client.succeed(CMD_BOOK_LOOK, {}).book.step_reward).toEqual([101]);
  expect(client.redPoint(TIP_TYPE.TYPE_BOOK_TASK)?.display).toBe(false);
});
