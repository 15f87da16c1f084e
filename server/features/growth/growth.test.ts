/*
 * Plays the growth commands against a test server and checks the replies, the player's stock, the
 * deeds counted and the red points. Nearly every test starts from withHero, which enters a client,
 * adds a green general and hands back shortcuts bound to his uniqueid. A test first sets the stock
 * with own, then sends commands whose order matters, as each one builds on the state left by the
 * last. Many expected prices come from the shared cost functions rather than from written numbers,
 * so they follow the tables.
 */
import { describe, expect, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { supportBonus } from '@/core/heroes/slots';
import { PUSH_FIGHT } from '@/core/messages';
import { range, sumOf } from '@/core/numbers';
import { itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { advanceSilver, rebirthCosts } from '@/growth/advance';
import { awakenCosts, HERO_AWAKENING } from '@/growth/awakening';
import { levelExperience } from '@/growth/levels';
import { CMD_AWAKEN_DOWN, CMD_AWAKEN_NUM, CMD_AWAKEN_UP, LVDOWN_HERO, LVUP_HERO, LVUP_SKILL } from '@/growth/messages';
import { skillsOf } from '@/growth/skills';
import { recruitIds } from '../../../data/heroes/variants';
import { addHero, army, grant, heroBag, type OwnedHero, owned, spend, stock } from '../../core';
import { testServer } from '../../testing';
import { doneEver } from '../hud/tasks/tally';

const { TYPE_DIAMOND, TYPE_SILVER, TYPE_HERO_EXP, TYPE_ITEM, TYPE_HERO } = ITEM_TYPE;
/**
 * GREEN and BLUE are the first recruits of qualities 1 and 2, and so differ in quality as well as
 * family. The defaults of 0 merely satisfy the type checker when the list might be empty.
 */
const [GREEN = 0] = recruitIds(1);
const [BLUE = 0] = recruitIds(2);
const PILL = 51029;

/** A player with one more green general, who stands outside the line-up. */
function withHero(grown: Partial<OwnedHero> = {}, account = 'demo') {
  // The account decides what the player begins with: the last test enters a newcomer to meet a
  // command that is not yet unlocked.
  const client = testServer().enter(account);
  const add = (heroid: number, members = {}) => client.act((p) => Object.assign(addHero(p, heroid), members).uniqueid);
  const uniqueid = add(GREEN, grown);
  return {
    client,
    uniqueid,
    add,
    has: (type: number, id = -1) => client.owns(type, id),
    // Sets the stock to exactly num instead of adding to it: whatever is owned is spent first,
    // then num is granted. Tests can thus leave a purse one coin short.
    own: (type: number, num: number, id = -1) =>
      client.act((player) => {
        spend(player, [{ type, id, num: owned(player, type, id) }]);
        grant(player, [{ type, id, num }]);
      }),
    // A snapshot as text, so that two moments can be compared for any change in army or stock at
    // once.
    everything: () => client.act((player) => JSON.stringify([army(player), stock(player)])),
    // The argument changes its meaning with the command: a number of levels here, a material's
    // uniqueid for advance, and the index of a skill for skill. There -1 stands for a rebirth or
    // for all skills.
    level: (argument: number) => client.ask(LVUP_HERO, { uniqueid, operation: 0, argument }),
    advance: (argument: number) => client.ask(LVUP_HERO, { uniqueid, operation: 1, argument }),
    skill: (argument: number) => client.ask(LVUP_SKILL, { uniqueid, operation: 0, argument }),
    lower: (operation: number) => client.ask(LVDOWN_HERO, { uniqueid, operation }),
    awaken: (copy: number) => client.ask(CMD_AWAKEN_UP, { type: 0, uniqueid, copy }),
    unawaken: () => client.ask(CMD_AWAKEN_DOWN, { type: 0, uniqueid }),
  };
}

describe('levels and skills', () => {
  test("levels take the table's experience, as far as the pool and the player's level reach", () => {
    const { client, own, has, level } = withHero();
    // Enough for the six steps from level 1 to 7, and 101 over. The first request takes five
    // levels to 6, the second finds experience for only one more, and the 101 left do not pay for
    // another.
    own(TYPE_HERO_EXP, levelExperience(GREEN, 1, 6) + 101);
    expect(level(5).record).toMatchObject({ lv: 6, pos: -1 });
    expect([level(5).record?.lv, has(TYPE_HERO_EXP), level(1).outcome]).toEqual([7, 101, 'noItems']);
    // Now the player's level is the bound: from 7 the hero gets two of the five levels asked for.
    client.command('level 9');
    own(TYPE_HERO_EXP, 1e6);
    expect([level(5).record?.lv, level(1).outcome]).toEqual([9, 'limit']);
    // Levels are counted, not requests: from 1 to 9 makes 8.
    expect(client.act((player) => doneEver(player, DEED.heroLevelUp))).toBe(8);
  });

  test('all skills rise evenly while the silver lasts; none beyond the hero, and none that is locked', () => {
    const { own, has, skill } = withHero({ lv: 20 });
    const [anger, passive] = skillsOf({ heroid: GREEN, lv: 20, skillLv: [1, 1, 1, 1, 1] });
    // Pays for one rise of each of the two open skills. The 10 left over buy nothing more, which
    // shows that the cheapest skill is chosen anew after each rise.
    own(TYPE_SILVER, (anger?.cost ?? 0) + (passive?.cost ?? 0) + 10);
    expect([skill(-1).record?.skillLv, has(TYPE_SILVER), skill(0).outcome]).toEqual([[2, 2, 1, 1, 1], 10, 'noSilver']);
    own(TYPE_SILVER, 1e7);
    // Skill 2 is locked, and that is answered with the same outcome as a skill that has reached
    // the hero's level.
    expect([skill(1).record?.skillLv, skill(2).outcome]).toEqual([[2, 3, 1, 1, 1], 'limit']);
    expect([skill(-1).record?.skillLv, skill(-1).outcome]).toEqual([[20, 20, 1, 1, 1], 'limit']);
  });

  test('a reset returns nine tenths of what levels and skills took, for a diamond', () => {
    const { has, level, skill, lower } = withHero();
    const purse = () => [has(TYPE_HERO_EXP), has(TYPE_SILVER), has(TYPE_DIAMOND)] as const;
    const [exp, silver, diamonds] = purse();
    for (let step = 0; step < 9; step++) level(5);
    skill(-1);
    const [expLeft, silverLeft] = purse();
    // What was left plus nine tenths of what was spent, rounded down: from 1000 with 400 left, 600
    // were spent and 540 return, which makes 940.
    const back = (before: number, left: number) => left + Math.floor((before - left) * 0.9);
    expect(lower(0).record).toMatchObject({ lv: 1, skillLv: [1, 1, 1, 1, 1] });
    expect(purse()).toEqual([back(exp, expLeft), back(silver, silverLeft), diamonds - 1]);
    expect(lower(0).outcome).toBe('lowest');
  });

  test('the line-up hears its new figures and red points ahead of the reply', () => {
    const { client, own } = withHero();
    // This test needs a general of the line-up, since withHero's own stands outside it and would
    // not change the power.
    const uniqueid = client.record.formation[2]?.uniqueid ?? 0;
    const before = client.pushes(PUSH_FIGHT).at(-1)?.power ?? 0;
    client.succeed(LVUP_HERO, { uniqueid, operation: 0, argument: 5 });
    // The reply is the last message received, so the new power had to be pushed before it.
    expect(client.received.at(-1)?.header.id).toBe(LVUP_HERO.id);
    expect(client.pushes(PUSH_FIGHT).at(-1)?.power).toBeGreaterThan(before);
    client.succeed(LVUP_HERO, { uniqueid, operation: 0, argument: 5 });
    // Slot 2 is gone from the list because its hero, raised twice, cannot take another level.
    expect(client.redPoint(TIP_TYPE.TYPE_HERO_LVUP)?.on).toEqual([0, 1, 3, 4, 5]);
    expect(client.redPoint(TIP_TYPE.TYPE_HERO_SKILLUP)?.on).toHaveLength(6);
    own(TYPE_SILVER, 0);
    expect(client.redPoint(TIP_TYPE.TYPE_HERO_SKILLUP)).toEqual({ display: false, on: [] });
  });
});

describe('advance', () => {
  test('thirty advances and two rebirths lead to the top, and the way back returns less than they took', () => {
    const { client, uniqueid, add, has, advance, lower } = withHero();
    const [silver, stones, cards] = [has(TYPE_SILVER), has(TYPE_ITEM, 51003), has(TYPE_ITEM, 61001)];
    // Makes him the only supporter, so that his advances also move the deed checked further down.
    client.act((player) => Object.assign(army(player), { support: [uniqueid] }));
    // Eleven steps make one form: ten advances and a rebirth. Step 10 gives adv 10, step 11 is a
    // rebirth without material and gives the next form with adv 0, and step 32 ends in the third
    // form with adv 10.
    for (let step = 1; step <= 32; step++) {
      const material = step % 11 === 0 ? -1 : add(GREEN);
      const record = { heroid: GREEN + 10 * Math.floor(step / 11), adv: step % 11 };
      expect(advance(material)).toMatchObject({ outcome: 'done', consumed: material, record });
      expect(client.act((player) => heroBag.find(player, material))).toBeUndefined();
    }
    // Only the thirty advances cost silver, hence tens here instead of elevens: step 13 is priced
    // as the second form at adv 3.
    const price = sumOf(range(0, 29), (step) =>
      advanceSilver({ heroid: GREEN + 10 * Math.floor(step / 10), adv: step % 10 }),
    );
    expect([advance(-1).outcome, silver - has(TYPE_SILVER)]).toEqual(['limit', price]);
    const top = { heroid: GREEN + 20, adv: 10 };
    expect(client.act((player) => doneEver(player, DEED.supportBonus))).toBe(supportBonus(top));
    // The same count run backwards: step 22 is the third form at adv 0, and step 21 the second
    // form at adv 10.
    for (let step = 31; step > 0; step--) expect(lower(1).record?.adv).toBe(step % 11);
    expect([lower(1).record?.heroid, lower(1).outcome]).toEqual([GREEN, 'lowest']);
    // Thirty of item 61001 have come back for the thirty advances undone, while item 51003 ends
    // three short of where it began.
    expect([has(TYPE_ITEM, 61001) - cards, has(TYPE_ITEM, 51003) - stones]).toEqual([30, -3]);
  });

  test('a general who was given reborn cannot be taken back below that form', () => {
    const [given, above] = [1625222, 1625232];
    const { client, add } = withHero();
    const uniqueid = add(above);
    const lower = () => client.ask(LVDOWN_HERO, { uniqueid, operation: 1 });
    expect(lower().record).toMatchObject({ heroid: given, adv: 10 });
    // Ten steps bring adv from 10 to 0 in the given form. The next is refused, although a general
    // who began lower could go on.
    for (let step = 0; step < 10; step++) lower();
    expect([lower().outcome, client.act((player) => heroBag.find(player, uniqueid)?.heroid)]).toEqual([
      'lowest',
      given,
    ]);
  });

  test('a rebirth names what is missing, and a second tap on the tenth advance is none', () => {
    const { add, own, advance } = withHero({ adv: 9 });
    const material = add(GREEN);
    // At adv 9 a material is required, so -1 is refused. The material then brings him to 10, where
    // only -1 is accepted, and the repeated request is turned down.
    expect([advance(-1).outcome, advance(material).outcome, advance(material).outcome]).toEqual([
      'impossible',
      'done',
      'impossible',
    ]);
    const { num = 0 } = rebirthCosts(GREEN).find(({ id }) => id === 51004) ?? {};
    // With one stone too few, the reply must name a lack of exactly 1 and not the whole price.
    own(TYPE_ITEM, num - 1, 51004);
    expect(advance(-1)).toMatchObject({ outcome: 'noItems', record: null, missing: [itemsOf(51004, 1)] });
  });

  test('what is no fit material, no step or cannot be paid changes nothing', () => {
    const { client, uniqueid, add, own, everything, advance, level, skill, lower } = withHero();
    const [fit, supporter] = [add(GREEN), add(GREEN)];
    // In order: himself, another quality, one already levelled, a reborn form, one who serves as
    // support, and an id that nobody has.
    const unfit = [uniqueid, add(BLUE), add(GREEN, { lv: 2 }), add(GREEN + 10), supporter, 99999];
    const grown = add(GREEN, { lv: 2, adv: 1 });
    client.act((player) => army(player).support.push(supporter));
    // One silver short from here on. The unfit materials still answer noItems, because the
    // material is checked before the price.
    own(TYPE_SILVER, advanceSilver({ heroid: GREEN, adv: 0 }) - 1);
    own(TYPE_DIAMOND, 0);
    const before = everything();
    // Keeps the different outcomes only, so a list of one entry proves that all replies agreed.
    const outcomes = (replies: { outcome: string }[]) => [...new Set(replies.map(({ outcome }) => outcome))];
    expect(outcomes(unfit.map(advance))).toEqual(['noItems']);
    expect(advance(fit).outcome).toBe('noSilver');
    const stranger = client.ask(LVUP_HERO, { uniqueid: -1, operation: 0, argument: 1 });
    // Only 1 or 5 levels may be asked for at once. Skill 5 lies past the last index, -2 below the
    // sign for all, and 2 is no known operation.
    expect(outcomes([...[0, -1, 2, 2 ** 31 - 1].map(level), skill(5), skill(-2), lower(2), stranger])).toEqual([
      'failed',
    ]);
    expect(outcomes([0, 1].map((operation) => client.ask(LVDOWN_HERO, { uniqueid: grown, operation })))).toEqual([
      'noDiamonds',
    ]);
    expect(everything()).toBe(before);
  });
});

describe('awakening', () => {
  // Reads the price of the next level from a bare record, since heroid and awaken are what a test
  // varies. At the limit there are no costs, and both figures become 0.
  function costsFrom(awaken: number) {
    const { items, silver } = awakenCosts(HERO_AWAKENING, { heroid: GREEN, uniqueid: -1, awaken }) ?? {};
    return { items: items?.num ?? 0, silver: silver?.num ?? 0 };
  }

  test('a level takes a copy, pills and silver; undoing it returns the copy and half of the pills', () => {
    const { client, uniqueid, own, has, awaken, unawaken } = withHero({ awaken: 2 });
    const costs = costsFrom(2);
    own(TYPE_ITEM, costs.items, PILL);
    own(TYPE_SILVER, costs.silver);
    const { count, copies } = client.succeed(CMD_AWAKEN_NUM, { type: 0, uniqueid, from: 0, to: 1 });
    // The count leaves out the general himself, and a page from 0 to 1 holds a single copy.
    expect([count, copies.length]).toEqual([has(TYPE_HERO, GREEN), 1]);
    expect(awaken(copies[0]?.uniqueid ?? -1)).toMatchObject({ outcome: 'done', record: { awaken: 3, heroid: GREEN } });
    expect([has(TYPE_HERO, GREEN), has(TYPE_ITEM, PILL), has(TYPE_SILVER)]).toEqual([count - 1, 0, 0]);
    expect(unawaken()).toMatchObject({ outcome: 'done', record: { awaken: 2 } });
    // An odd number of pills is rounded down: of 25, 12 would return. The silver is not returned
    // at all.
    const half = Math.floor(costs.items / 2);
    expect([has(TYPE_HERO, GREEN), has(TYPE_ITEM, PILL), has(TYPE_SILVER)]).toEqual([count, half, 0]);
  });

  test('it is refused without its costs, with another family or himself, at the limit, and before its level', () => {
    const { uniqueid, add, own, has, awaken, unawaken } = withHero();
    const copy = add(GREEN);
    expect([awaken(uniqueid), awaken(add(BLUE)), unawaken()].map(({ outcome }) => outcome)).toEqual([
      'impossible',
      'impossible',
      'failed',
    ]);
    const costs = costsFrom(0);
    own(TYPE_SILVER, costs.silver - 1);
    own(TYPE_ITEM, costs.items, PILL);
    // A refusal for silver must leave the pills as they were.
    expect([awaken(copy).outcome, has(TYPE_ITEM, PILL)]).toEqual(['noSilver', costs.items]);
    // Silver is still one short as well, so this also fixes that missing items are reported before
    // missing silver.
    own(TYPE_ITEM, costs.items - 1, PILL);
    expect(awaken(copy).outcome).toBe('noItems');

    const highest = withHero({ awaken: 5 });
    highest.own(TYPE_DIAMOND, 0);
    expect([highest.awaken(highest.add(GREEN)).outcome, highest.unawaken().outcome]).toEqual(['limit', 'noDiamonds']);
    // The same general could be awakened by the demo player, so what stops the newcomer is the
    // unlock and not the general.
    const newcomer = withHero({}, 'newcomer');
    expect(newcomer.awaken(newcomer.add(GREEN)).outcome).toBe('impossible');
  });
});
