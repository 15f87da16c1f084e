/*
 * Plays through the seal and the treasures by way of client requests, and checks replies, red
 * points and the figures of the first fighter. The tests of the seal start from a plain player
 * raised to the unlocking level, so that books, slots and bag begin empty; those that need many
 * generals enter the demo player. Expected values are mostly worked out from the game tables or
 * from a reading taken just before, which makes the order of readings and requests part of each
 * test.
 */
import { describe, expect, test } from 'vitest';
import { ITEM_TYPE, QUALITY_MAX } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { TIP_TYPE } from '@/core/tipTypes';
import * as m from '@/relics/seal/messages';
import { bookExperience } from '@/relics/seal/rules';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE, FEED, type Treasure } from '@/relics/treasures/messages';
import { starExperience } from '@/relics/treasures/rules';
import { treasureRows } from '@/relics/treasures/tables';
import { recruitIds } from '../../../data/heroes/variants';
import { levelOf } from '../../../data/hud/functions';
import { addHero, affixes, army, fighters, grant } from '../../core';
import { rowOf, type TestClient, testServer } from '../../testing';

const book = 1001;
const PAGE = { type: ITEM_TYPE.TYPE_ITEM, id: 51038 };
const [CRIT_1, CRIT_3, ATTACK_2, OTHER_BOOKS] = [23101, 23103, 123102, 23201];

function at(level: number) {
  const client = testServer().enter();
  client.command(`level ${level}`);
  return client;
}

const figures = (client: TestClient) => client.act((player) => fighters(player)[0]?.info ?? { atk: 0, cri: 0 });
const pages = (client: TestClient) => client.owns(PAGE.type, PAGE.id);
const givePages = (client: TestClient, num: number) => client.act((player) => grant(player, [{ ...PAGE, num }]));
const repair = (client: TestClient, mode: number) => client.ask(m.CMD_SEAL_UPGRADE, { book, mode });

describe('the seal', () => {
  test('pages become levels, and a complete book takes no more of them', () => {
    expect(at(levelOf('传国玉玺') - 1).ask(m.CMD_SEAL_INFO, {}).outcome).toBe('levelTooLow');
    const client = at(levelOf('传国玉玺'));
    // The mode is checked before the pages, so an unknown mode answers 'failed' even with an empty
    // bag.
    expect([repair(client, m.REPAIR.once).outcome, repair(client, 2).outcome]).toEqual(['noItems', 'failed']);
    givePages(client, 4);
    expect(client.redPoint(TIP_TYPE.TYPE_TSZF)).toEqual({ display: true, value: [book] });
    const needed = (level: number) => bookExperience(rowOf(res.Json.JSON_AffixBook, book), level);
    // Works out the expected book on its own, from level 1 and the total of pages used. The second
    // reply is therefore compared with 4 pages, the first one and the three that followed.
    const after = (pages: number) => {
      let [level, exp] = [1, 100 * pages];
      while (exp >= needed(level)) exp -= needed(level++);
      return { books: { [book]: { level, exp } } };
    };
    expect(repair(client, m.REPAIR.once)).toMatchObject(after(1));
    expect(repair(client, m.REPAIR.all)).toMatchObject(after(4));
    expect([pages(client), client.redPoint(TIP_TYPE.TYPE_TSZF)?.display]).toEqual([0, false]);
    client.command('books 99');
    // Just enough pages for the last level and five over. The five must still be there afterwards,
    // and the book keeps no experience.
    givePages(client, Math.ceil(needed(99) / 100) + 5);
    expect(repair(client, m.REPAIR.all)).toMatchObject({ books: { [book]: { level: 100, exp: 0 } } });
    expect([pages(client), repair(client, m.REPAIR.once).outcome]).toEqual([5, 'limit']);
  });

  test('it is activated once, when all books are ready, and adds to the attack', () => {
    const client = at(levelOf('传国玉玺'));
    const activate = (seal = 1001) => client.ask(m.CMD_SEAL_ACTIVATE, { seal }).outcome;
    const bare = figures(client).atk;
    const { condition } = rowOf(res.Json.JSON_AffixSeal, 1001);
    client.command(`books ${condition - 1}`);
    // One level short of the condition the existing seal is not yet due, while seal 7 does not
    // exist at all.
    expect([activate(), activate(7), client.redPoint(TIP_TYPE.TYPE_CGYX)?.display]).toEqual([
      'notYet',
      'failed',
      false,
    ]);
    client.command(`books ${condition}`);
    // Read after the books have risen but before the seal is opened, so that the ratio below shows
    // the seal alone.
    const read = figures(client).atk;
    expect(read - bare).toBeGreaterThanOrEqual(39 * 500);
    expect([client.redPoint(TIP_TYPE.TYPE_CGYX)?.display, activate(), activate()]).toEqual([
      true,
      'done',
      'activeAlready',
    ]);
    // About a tenth more attack; one digit of precision accepts a difference of less than 0.05.
    expect(figures(client).atk / read).toBeCloseTo(1.1, 1);
  });

  test('an index means the list last sent, whatever has come since; what is written over comes back', () => {
    const client = at(levelOf('传国玉玺'));
    const write = (slot: number, index: number) => client.ask(m.CMD_AFFIX_WRITE, { book, slot, index }).outcome;
    const held = () => client.act((player) => [...affixes(player)].sort());
    const bare = figures(client).cri;
    client.act((player) => affixes(player).push(OTHER_BOOKS, CRIT_1, ATTACK_2));
    // OTHER_BOOKS makes the second book light up, and the two other affixes the first.
    expect(client.redPoint(TIP_TYPE.TYPE_TSCZ)?.value).toEqual([1001, 1002]);
    // Asking for one book leaves out affixes of the others and puts the higher level first.
    expect(client.succeed(m.CMD_AFFIX_BAG, { book }).affixes).toEqual([ATTACK_2, CRIT_1]);
    client.act((player) => affixes(player).push(CRIT_3));
    // At level 1 slot 1 is still closed, and slots 5 and -1 do not exist. Index 2 finds nothing
    // although CRIT_3 has reached the bag, because it came after the list was sent.
    expect([write(1, 0), write(5, 0), write(-1, 0), write(0, 2), write(0, -1)]).toEqual([
      'locked',
      'failed',
      'failed',
      'noItems',
      'noItems',
    ]);
    // Index 1 is CRIT_1. The second try names the same place, but the affix has left the bag.
    expect([write(0, 1), write(0, 1), figures(client).cri - bare]).toEqual(['done', 'noItems', 10]);
    // Index 0 still means ATTACK_2. It takes the slot, and CRIT_1 comes back to the bag.
    expect([write(0, 0), held()]).toEqual(['done', [CRIT_1, CRIT_3, OTHER_BOOKS]]);

    // For all books together the order turns round, with the lowest level first. This also
    // replaces the stored list, so index 1 below is OTHER_BOOKS.
    expect(client.succeed(m.CMD_AFFIX_BAG, { book: m.EVERY_BOOK }).affixes).toEqual([CRIT_1, OTHER_BOOKS, CRIT_3]);
    // The refused affix is still held: three before and three after.
    expect([write(0, 1), held().length]).toEqual(['wrongBook', 3]);
    // The reply renews the list with two entries, so index 2 no longer points to anything.
    expect(client.succeed(m.CMD_AFFIX_DECOMPOSE, { index: 2 }).affixes).toEqual([CRIT_1, OTHER_BOOKS]);
    expect(pages(client)).toBe(rowOf(res.Json.JSON_AffixDate, CRIT_3).pressnum);
    expect(client.ask(m.CMD_AFFIX_DECOMPOSE, { index: 2 }).outcome).toBe('noItems');
  });
});

describe('the treasures', () => {
  const page = (client: TestClient, start = 0) => client.succeed(CMD_PROPLUS_INFO, { start, end: start + 60 });
  const first = (client: TestClient, count: number) =>
    page(client)
      .entries.slice(0, count)
      .map(({ uniqueid }) => uniqueid);
  const feed = (client: TestClient, kind: number, heroes: number[]) => client.ask(CMD_PROPLUS_UPDATE, { kind, heroes });

  test('experience carries over stars and treasures, and ends with the last', () => {
    const demo = testServer().enter('demo');
    const { total, treasure: before } = page(demo);
    /** All the experience that has led there. */
    const fedTo = ({ id, level, exp }: Treasure) =>
      exp +
      sumOf(
        treasureRows().filter((row) => row.id <= id),
        (row) => sumOf(range(0, (row.id === id ? level : row.lvmax) - 1), (stars) => starExperience(row, stars)),
      );
    const [attack, diamonds] = [figures(demo).atk, demo.diamonds];
    // The second window holds all the rest, which means the demo player has no more than 120
    // generals to offer.
    expect(page(demo, 60).entries.length).toBe(total - 60);
    demo.succeed(CMD_PROPLUS_UPDATE, { kind: FEED.silver, heroes: first(demo, 1) });
    const { treasure } = demo.succeed(CMD_PROPLUS_UPDATE, { kind: FEED.diamonds, heroes: first(demo, 11) });
    // One general fed for silver brings 50 and eleven for diamonds 100 each, 1150 in all.
    // Comparing totals instead of levels makes the sum hold across the change to the next
    // treasure.
    expect([fedTo(treasure) - fedTo(before), treasure.id > before.id]).toEqual([50 + 11 * 100, true]);
    // Eleven generals at 80 diamonds each.
    expect(diamonds - demo.diamonds).toBe(880);
    expect([page(demo).total, figures(demo).atk > attack]).toEqual([total - 12, true]);
    // With the last treasure at its last star there is nothing left to raise, so the feed is
    // refused.
    demo.command('treasure 119 7');
    expect(feed(demo, FEED.silver, first(demo, 1)).outcome).toBe('failed');
  });

  test('a god is offered last, out of reach of the tick of ten', () => {
    const client = at(levelOf('远古珍宝'));
    const isGod = (heroid: number) => heroRow(heroid)?.god === 1;
    // Gods are added first, so their place at the end of the page cannot come from the order of
    // arrival.
    const reds = recruitIds(QUALITY_MAX).toSorted((a, b) => Number(isGod(b)) - Number(isGod(a)));
    client.act((player) => reds.map((heroid) => addHero(player, heroid)));
    const gods = page(client).entries.map(({ heroid }) => isGod(heroid));
    // Sorting puts false before true, so a page equal to its sorted copy has all its gods after
    // the others.
    expect([gods[0], gods.at(-1), gods]).toEqual([false, true, gods.toSorted()]);
  });

  test('a feed with a wrong hero, or beyond the purse, takes nobody', () => {
    expect(at(levelOf('远古珍宝') - 1).ask(CMD_PROPLUS_INFO, { start: 0, end: 60 }).outcome).toBe('levelTooLow');
    const demo = testServer().enter('demo');
    const before = page(demo);
    const [spare = 0] = first(demo, 1);
    // The round trip through JSON gives a copy, detached from the player's own state.
    const { heroes, lineUp } = demo.act((player) => JSON.parse(JSON.stringify(army(player))));
    const grown = heroes.findLast(({ lv }: { lv: number }) => lv > 1).uniqueid;
    const everyone = [...before.entries, ...page(demo, 60).entries].map(({ uniqueid }) => uniqueid);
    // In turn: nobody, the same general twice, one from the line-up together with a spare one, one
    // already trained, an unknown id, and more than the silver can pay for.
    const wrong = [[], [spare, spare], [spare, lineUp[0].uniqueid], [grown], [-5], everyone];
    expect(wrong.map((ids) => feed(demo, FEED.silver, ids).outcome)).toEqual(['failed', ...Array(5).fill('noItems')]);
    // An unknown kind fails too, and the page equals the one read at the start, so none of the
    // refusals took a general or added experience.
    expect([feed(demo, 2, [spare]).outcome, page(demo)]).toEqual(['failed', before]);
  });
});
