/*
 * Plays the three trial modes (the tower, the campaign trial and the history dungeon) against a
 * test server and checks their replies. Console commands put an account where a case begins,
 * requests go through `ask` or `succeed`, and then records, diamonds, mails and red dots are
 * compared. Within a test the steps share one client with its clock and purse, so their order
 * matters: a sweep or a purchase early on decides what a later line may expect. Expected rewards
 * are read from the same tables as the game uses, not written out here.
 */
import { describe, expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { diamonds, rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { trialStage } from '@/core/trialChapters';
import {
  about,
  CMD_KRUV_FIGHT,
  EVERYTHING,
  TRIAL_BUY,
  TRIAL_BUY_AND_SWEEP,
  TRIAL_CHEST,
  TRIAL_INFO,
  TRIAL_SWEEP,
} from '@/trials/chapters/messages';
import { attemptsText, openChapters } from '@/trials/chapters/rules';
import { CMD_ZSFB_FIGHT, CMD_ZSFB_RANK, CMD_ZSFB_SHOP_BUY, DUNGEON_INFO } from '@/trials/dungeon/messages';
import { FULL_STARS } from '@/trials/dungeon/tables';
import { TOWER_FIGHT, TOWER_INFO, TOWER_RANK, TOWER_RESET, TOWER_SWEEP } from '@/trials/tower/messages';
import { floorAt, milestoneRewardsAt } from '@/trials/tower/tables';
import { levelOf } from '../../../data/hud/functions';
import { trialLevel } from '../../../data/trials/trials';
import { owned, spend, summed, vipLimit } from '../../core';
import { checkScript } from '../../fight/checkScript';
import { rowOf, type TestClient, testServer } from '../../testing';

const { TYPE_DIAMOND } = ITEM_TYPE;

/**
 * Calls `testServer()` anew each time, so two calls share no state. A test in which somebody
 * leaves and comes back has to keep the server in a variable and call its `enter` instead. The
 * commands run in the order given.
 */
function enter(account: string, ...commands: string[]) {
  const client = testServer().enter(account);
  for (const line of commands) client.command(line);
  return client;
}

/**
 * Spends exactly what he owns, so that the next thing with a price must be refused for want of
 * diamonds.
 */
const impoverish = (client: TestClient) =>
  client.act((player) => spend(player, [diamonds(owned(player, TYPE_DIAMOND))]));

test('demo wins well beyond where he stands in each mode, and then meets his match', () => {
  // Running out of time counts as a defeat here, so the expectations below need not care which of
  // the two ended a fight.
  const result = ({ outcome }: { outcome: string }) => (outcome === 'timedOut' ? 'lost' : outcome);
  // The floor before is set as his record because only the next floor may be fought: for floor 32
  // the command is `floor 31`.
  const tower = (floor: number) => result(enter('demo', `floor ${floor - 1}`).ask(TOWER_FIGHT, { floor }));
  // Three stars for each level before this one make it the next in line: 114 needs 3 × 13 = 39
  // stars.
  const dungeon = (id: number) => result(enter('demo', `stars ${3 * (id - 101)}`).ask(CMD_ZSFB_FIGHT, { id }));
  function trial(id: number) {
    const client = enter('demo', 'level 110', 'trials 3');
    // `every` stops at the first wave that is not won, as the waves after it would only be
    // refused. Anything but three victories counts as lost.
    return [0, 1, 2].every((wave) => client.ask(CMD_KRUV_FIGHT, { buys: 0, id, wave }).outcome === 'won')
      ? 'won'
      : 'lost';
  }
  expect([tower(32), dungeon(114), trial(103)]).toEqual(['won', 'won', 'won']);
  // Together with the line above this brackets his strength from both sides. A change to fights or
  // tables that makes him much stronger or weaker breaks one of the two.
  expect([tower(40), dungeon(120), trial(104)]).toEqual(['lost', 'lost', 'lost']);
});

describe('the tower', () => {
  test('floors are fought in order, from the first again each day; the first-clear reward is paid once', () => {
    const client = enter('demo', 'floor 0');
    // Checks the script of the fight as well, so both conquests below are also tests of a
    // well-formed fight.
    const conquer = () => {
      const { script, rewards = [] } = client.succeed(TOWER_FIGHT, { floor: 1 });
      expect(checkScript(script)).toEqual([]);
      return rewards;
    };
    // With no floor cleared only floor 1 is in turn. One floor too far, far too far, zero and a
    // negative number all get the same answer.
    expect([2, 0, -1, 81].map((floor) => client.ask(TOWER_FIGHT, { floor }).outcome)).toEqual(
      Array(4).fill('outOfTurn'),
    );
    expect(conquer().map(({ type }) => type)).toContain(TYPE_DIAMOND);
    // The victory has moved today's record on to 1, so the same floor is refused until the next
    // day.
    expect(client.ask(TOWER_FIGHT, { floor: 1 })).toEqual({ outcome: 'outOfTurn' });
    client.command('clock +1d');
    // Midnight clears today's record but not the best one. The best is what tells a first clear
    // from a repeat.
    expect(client.succeed(TOWER_INFO, {}).record).toEqual({ today_rec: 0, mac_rec: 1, reset_count: 0 });
    const drops = conquer();
    // Needed for the next check, which an empty list would pass.
    expect(drops.length).toBeGreaterThan(0);
    // The drops stand inside `arrayContaining`, so each of them must be among the floor's ordinary
    // rewards, while not all of those need to have dropped.
    expect(rewardsOf(floorAt(1))).toEqual(expect.arrayContaining(drops));
    expect(enter('newcomer').ask(TOWER_FIGHT, { floor: 1 })).toEqual({ outcome: 'failed' });
  });

  test('a defeat leaves the record alone, and the next attempt is another fight', () => {
    const client = enter('demo', 'floor 79');
    const [first, second] = [1, 2].map(() => client.ask(TOWER_FIGHT, { floor: 80 }));
    expect([first?.outcome, second?.outcome]).toEqual(['lost', 'lost']);
    expect(client.succeed(TOWER_INFO, {}).record.mac_rec).toBe(79);
    // The whole replies are compared. Were the second attempt a replay of the first with the same
    // dice, they would be equal.
    expect(first).not.toEqual(second);
  });

  test('a sweep pays the floors up to the best with their milestones; a reset costs, and is limited', () => {
    // Today's record is 3 and the best is 6, so the sweep has floors 4, 5 and 6 to pay.
    const client = enter('demo', 'floor 3 6', 'vip 2');
    const { rewards, record } = client.succeed(TOWER_SWEEP, {});
    // Counts on only the first reward of a floor, plus its milestone if there is one. What else
    // drops may vary and is let through by `arrayContaining`. The sum is taken because a sweep
    // pays equal items as one entry.
    const sure = range(4, 6).flatMap((floor) => [
      ...rewardsOf(floorAt(floor)).slice(0, 1),
      ...milestoneRewardsAt(floor),
    ]);
    expect(rewards).toEqual(expect.arrayContaining(summed(sure)));
    expect([record.today_rec, client.ask(TOWER_SWEEP, {}).outcome]).toEqual([6, 'nothingToSweep']);
    const before = client.diamonds;
    expect(client.succeed(TOWER_RESET, {}).record).toEqual({ today_rec: 0, mac_rec: 6, reset_count: 1 });
    // One reset for 300 diamonds is all that `vip 2` allows in a day, so the second is refused by
    // the limit and not by the price.
    expect([before - client.diamonds, client.ask(TOWER_RESET, {}).outcome]).toEqual([300, 'limit']);
    client.command('clock +1d');
    const { diamonds } = client;
    // On a new day today's record is already 0. Such a reset has nothing to undo: it succeeds,
    // costs nothing and is not counted.
    expect(client.succeed(TOWER_RESET, {}).record).toEqual({ today_rec: 0, mac_rec: 6, reset_count: 0 });
    expect(client.diamonds).toBe(diamonds);
    // Gives the reset something to undo. Without this sweep it would be free, as just seen, and
    // would succeed even without diamonds.
    client.succeed(TOWER_SWEEP, {});
    impoverish(client);
    expect(client.ask(TOWER_RESET, {})).toEqual({ outcome: 'noDiamonds' });
  });

  test('the board holds real records among the rivals', () => {
    // Today's record is 0 and the best is 80, so the first place shows that the board goes by the
    // best.
    const entries = enter('demo', 'floor 0 80').succeed(TOWER_RANK, {}).entries ?? [];
    expect([entries.length, entries[0]?.rec, entries[1]?.rec]).toEqual([20, 80, expect.toSatisfy((rec) => rec < 80)]);
  });
});

describe('the campaign trial', () => {
  // `buys` says how many attempts the fight itself may buy. It stays 0 except where a test pays
  // for the march. The parameter `wave` hides the helper of the same name inside it.
  const wave = (client: TestClient, id: number, wave: number, buys = 0) =>
    client.ask(CMD_KRUV_FIGHT, { buys, id, wave });

  test('three waves take one attempt, carry the wounds on, and pay the drops once', () => {
    const client = enter('demo', 'trials 1');
    const before = client.owns(3);
    // Wave 1 is the second one, and nobody has marched against wave 0 yet.
    expect(wave(client, 102, 1)).toEqual({ outcome: 'outOfTurn', wave: 1, reserved: 0 });
    expect(wave(client, 103, 0).outcome).toBe('notYet');
    const replies = [0, 1, 2].map((wave) => client.succeed(CMD_KRUV_FIGHT, { buys: 0, id: 102, wave }));
    // Positions above 0 are his own side. The scripts of the first two waves are enough to see the
    // wounds carried on.
    const [first = [], second = []] = replies.map(({ script }) => script.unit.filter(({ pos }) => pos > 0));
    // In a script `hp` is what a unit has left at the end and `curhp` what it starts with. The
    // survivors of the first wave must begin the second with just that, and the fallen are missing
    // from it.
    expect(second.map(({ curhp }) => curhp)).toEqual(first.map(({ hp }) => hp).filter((hp) => hp > 0));
    const drops = rewardsOf(trialStage(102));
    expect(replies.map(({ rewards }) => rewards)).toEqual([1, 2, 3].map((count) => drops.slice(0, count)));
    // Each reply lists all drops so far, 1, then 2, then 3 of them. Paying every list in full
    // would make 6 lots; the stock may grow by only 3, which are taken to be alike.
    expect(client.owns(3) - before).toBe(3 * (drops[0]?.num ?? 0));
    expect(wave(client, 102, 2).outcome).toBe('outOfTurn');
    expect([wave(client, 102, 3).outcome, wave(client, 105, 0).outcome]).toEqual(['failed', 'failed']);
    const { info } = client.succeed(TRIAL_INFO, EVERYTHING);
    // Three waves and the refused requests have used one of the four attempts.
    expect([attemptsText(info, [1]), info[3]?.[102]]).toEqual(['3/4', 3]);
  });

  test('the army of whoever is cut off goes on without him, and sends him the rest of the drops once', () => {
    const server = testServer();
    const client = server.enter('demo');
    client.command('trials 1');
    const before = client.owns(3);
    expect([0, 1].map((index) => wave(client, 102, index).outcome)).toEqual(['won', 'won']);
    const [first, second, last] = rewardsOf(trialStage(102));
    expect(client.owns(3) - before).toBe((first?.num ?? 0) + (second?.num ?? 0));
    // Leaves with the third wave unfought. From here on the server has to finish the march by
    // itself.
    client.leave();
    // The first return finds the march finished. The second shows that coming back does not finish
    // it or send the mail again.
    for (const _ of ['once', 'and again']) {
      const returned = server.enter('demo');
      const { info } = returned.succeed(TRIAL_INFO, EVERYTHING);
      expect([attemptsText(info, [1]), info[3]?.[102], wave(returned, 102, 2).outcome]).toEqual([
        '3/4',
        3,
        'outOfTurn',
      ]);
      // Exactly one report, holding the third drop alone, since the first two were paid with their
      // waves.
      expect(returned.mails.filter(({ title }) => title === '酪团战役战报').map(({ rewards }) => rewards)).toEqual([
        [last],
      ]);
    }
  });

  test('an army whose next order never comes goes on after a while, though the line holds', () => {
    const client = enter('demo', 'trials 1');
    const report = () => client.mails.filter(({ title }) => title === '酪团战役战报').map(({ rewards }) => rewards);
    expect(wave(client, 102, 0).outcome).toBe('won');
    client.command('clock +5m');
    // Five minutes without an order are not enough: there is no report, and the second wave is
    // still his to fight. The report is read before the wave is ordered.
    expect([report(), wave(client, 102, 1).outcome]).toEqual([[], 'won']);
    client.command('clock +10m');
    // Ten minutes after the second wave the army has gone on. `slice(2)` is the third drop, the
    // only one not yet paid, and his own order comes too late.
    expect([report(), wave(client, 102, 2).outcome]).toEqual([[rewardsOf(trialStage(102)).slice(2)], 'outOfTurn']);
  });

  test('whoever is cut off before a defeat hears of it too', () => {
    const server = testServer();
    // Enters without a name, and does so again below, so that both times it is the same account.
    const client = server.enter();
    for (const line of ['level 45', 'trials 0']) client.command(line);
    expect(wave(client, 601, 0).outcome).toBe('won');
    client.leave();
    // Compares the whole mailbox: one letter about the lost battle, with nothing attached.
    expect(server.enter().mails).toEqual([
      expect.objectContaining({ text: expect.stringContaining('不敌守军'), rewards: [] }),
    ]);
  });

  test('a defeat costs the attempt and ends the march', () => {
    const client = enter('demo', 'level 150', 'trials 4');
    // The second wave is out of turn, not merely lost again: after a defeat he must start over
    // from wave 0.
    expect([wave(client, 705, 0).outcome, wave(client, 705, 1).outcome]).toEqual(['lost', 'outOfTurn']);
    expect(attemptsText(client.succeed(TRIAL_INFO, EVERYTHING).info, [7])).toBe('3/4');
  });

  test('attempts run out, are bought up to the limit, and return at midnight', () => {
    const client = enter('demo', 'trials 1');
    const sweep = (id: number) => client.ask(TRIAL_SWEEP, about(id)).outcome;
    // The refused stage takes no attempt, or the second sweep of 301 would fail. Chapter 3 has two
    // attempts a day, and the third sweep finds none.
    expect([302, 301, 301, 301].map(sweep)).toEqual(['failed', 'done', 'done', 'noAttempts']);
    expect(wave(client, 301, 0).outcome).toBe('noAttempts');
    const before = client.diamonds;
    client.succeed(TRIAL_BUY_AND_SWEEP, about(301));
    // The second purchase, made by the fight itself. All three waves pass `buys` 1, yet only one
    // attempt is bought for them.
    expect([0, 1, 2].map((index) => wave(client, 301, index, 1).outcome)).toEqual(['won', 'won', 'won']);
    const most = client.peek((player) => vipLimit(player, PRIVILEGE.trialChapter3));
    // Starts at 2 because the sweep and the march have each bought one. This uses up the rest of
    // the day's purchases.
    for (let bought = 2; bought < most; bought++) client.succeed(TRIAL_BUY, about(3));
    expect([3, 0, 9].map((chapter) => client.ask(TRIAL_BUY, about(chapter)).outcome)).toEqual([
      'limit',
      'failed',
      'failed',
    ]);
    // Every purchase has cost 5 diamonds, whichever of the three ways it was made. At the limit a
    // fight that wants to buy is refused like a plain purchase.
    expect([before - client.diamonds, wave(client, 301, 0, 1).outcome]).toEqual([5 * most, 'limit']);
    // Two of the bought attempts are used up and the others are still there, above the usual two:
    // a limit of 10 would show 8/2.
    expect(attemptsText(client.succeed(TRIAL_INFO, EVERYTHING).info, [3])).toBe(`${most - 2}/2`);
    client.command('clock +1d');
    impoverish(client);
    expect(client.ask(TRIAL_BUY, about(3))).toEqual({ outcome: 'noDiamonds' });
    // The new day has brought free attempts, but a fight that asks to buy one is still refused
    // without diamonds.
    expect(wave(client, 301, 0, 1).outcome).toBe('noDiamonds');
    // Summed over the open chapters. The attempts are full again, and the two refusals have taken
    // none.
    expect(attemptsText(client.succeed(TRIAL_INFO, EVERYTHING).info, openChapters(30))).toBe('8/8');
  });

  test('the dot is lit for attempts and for a chest, which opens once', () => {
    const client = enter('newcomer', `level ${levelOf('酪团战役')}`);
    const isLit = () => client.redPoint(TIP_TYPE.TYPE_KRUV)?.display;
    expect([isLit(), client.ask(TRIAL_CHEST, about(101)).outcome]).toEqual([true, 'notYet']);
    // One level short of what chapter 2 needs, it can be neither fought in nor bought for.
    client.command(`level ${trialLevel(1) - 1}`);
    expect([wave(client, 201, 0).outcome, client.ask(TRIAL_BUY, about(2)).outcome]).toEqual(['failed', 'failed']);
    client.command(`level ${levelOf('酪团战役')}`);
    for (const index of [0, 1, 2]) expect(wave(client, 101, index).outcome).toBe('won');
    // The march took one of the four attempts and these sweeps take the other three, so only the
    // chest can keep the dot lit in the next check.
    for (let left = 3; left > 0; left--) client.succeed(TRIAL_SWEEP, about(101));
    expect(isLit()).toBe(true);
    expect([1, 2].map(() => client.ask(TRIAL_CHEST, about(101)).outcome)).toEqual(['done', 'claimed']);
    expect(isLit()).toBe(false);
  });
});

describe('the history dungeon', () => {
  const fight = (client: TestClient, id: number) => client.ask(CMD_ZSFB_FIGHT, { id });

  test('stars go by the fallen, and only the first victory pays', () => {
    const client = enter('demo', 'stars 0');
    expect([102, 201, 999].map((id) => fight(client, id).outcome)).toEqual(['notYet', 'locked', 'failed']);
    const { script, star, display, progress } = client.succeed(CMD_ZSFB_FIGHT, { id: 101 });
    // Counts his own units that ended with no life left.
    const fallen = script.unit.filter(({ pos, hp }) => pos > 0 && hp === 0).length;
    // The list is indexed by the number of fallen: none gives 3 stars, one or two give 2, three to
    // five give 1.
    expect([star, display?.length, progress.stars]).toEqual([[3, 2, 2, 1, 1, 1][fallen], 4, [{ id: 101, star }]]);
    // Puts level 101 back to one star, so the repeat can raise the stars although it pays nothing.
    client.command('stars 1');
    const repeat = client.succeed(CMD_ZSFB_FIGHT, { id: 101 });
    expect([repeat.display, repeat.progress.stars]).toEqual([[], [{ id: 101, star: FULL_STARS }]]);
    expect(enter('newcomer').ask(DUNGEON_INFO, {})).toEqual({ outcome: 'levelTooLow' });
  });

  test('a repeat that costs more generals takes no star away', () => {
    const client = enter('demo', 'herolevel 1', 'grow 1 150 2 10 10');
    const kept = range(15, 20).flatMap((level) => {
      // Leaves the level about to be fought one star short and those before it full: level 15 gets
      // 3 × 15 - 1 = 44 stars, 42 for the first fourteen and 2 for itself.
      client.command(`stars ${FULL_STARS * level - 1}`);
      const repeat = fight(client, 100 + level);
      // Only victories with a single star are of use, being worse than the two he has. The empty
      // list drops all other fights from the result. The last entry is the level just fought.
      return repeat.outcome === 'won' && repeat.star === 1 ? repeat.progress.stars?.at(-1)?.star : [];
    });
    // Every such victory must have left two stars. If there were none the set would be empty and
    // the test would fail, so it cannot pass without a case.
    expect([...new Set(kept)]).toEqual([FULL_STARS - 1]);
  });

  test('the difficulty moves on with every star of it, and a defeat takes none away', () => {
    const client = enter('demo');
    function hardAt(stars: number) {
      client.command(`stars ${stars}`);
      return client.succeed(DUNGEON_INFO, {}).progress.hard;
    }
    // A difficulty has 20 levels and 60 stars: 59 is still the first, 60 the second. The fourth is
    // the last, so 240 does not lead to a fifth.
    expect([59, 60, 240, 239].map(hardAt)).toEqual([1, 2, 4, 4]);
    // With 239 stars every level is full but the last, 420, which has two. A full level cannot be
    // fought again.
    expect(fight(client, 419)).toEqual({ outcome: 'limit' });
    expect(fight(client, 420)).toMatchObject({ outcome: 'lost', star: 0 });
    expect(client.succeed(CMD_ZSFB_RANK, {})).toMatchObject({ place: 1, stars: 239 });
    client.command('stars 0');
    // Without a star he has no place on the board at all.
    expect(client.succeed(CMD_ZSFB_RANK, {}).place).toBe(-1);
  });

  test('the shop sells once what the stars have unlocked', () => {
    const client = enter('demo');
    const { condition } = rowOf(res.Json.JSON_zsfbreshop, 102);
    // One star short of what article 102 asks for.
    client.command(`stars ${condition - 1}`);
    const buy = (id: number) => client.ask(CMD_ZSFB_SHOP_BUY, { id }).outcome;
    const isLit = () => client.redPoint(TIP_TYPE.TYPE_ZSFB_SHOP)?.display;
    const before = client.diamonds;
    expect(isLit()).toBe(true);
    // The dot was lit for article 101 alone. Once that is bought nothing else is within reach, and
    // the dot goes out.
    expect([102, 1, 101, 101].map(buy)).toEqual(['starsTooLow', 'failed', 'done', 'limit']);
    expect(isLit()).toBe(false);
    expect(before - client.diamonds).toBe(rowOf(res.Json.JSON_Commodity, 901).costnum);
    client.command(`stars ${condition}`);
    impoverish(client);
    // The answer is no longer `starsTooLow`: the last star has unlocked the article, and only the
    // price stands in the way.
    expect(buy(102)).toBe('noDiamonds');
  });
});
