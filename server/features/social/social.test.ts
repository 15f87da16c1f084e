/*
 * Plays chat, friends, mail, rankings and the account through simulated clients on a test server
 * made afresh for each test. A client sends requests with ask, where the outcome matters, or
 * succeed, where the reply is read on; what others receive is read from its pushes. Orders such as
 * "clock +1d" or "level 30" bring about pauses, new days and requirements without waiting. Where
 * messages do not reach far enough, act and peek work on the player's state directly. Many
 * expectations are arrays whose elements send requests, so their order from left to right is part
 * of the test.
 */
import { describe, expect, test } from 'vitest';
import { CMD_GANG_APPLY } from '@/alliance/messages';
import { bossStageOf } from '@/campaign/stages';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_CHAT_LIST, PUSH_CHAT, PUSH_RANK } from '@/core/messages';
import { range } from '@/core/numbers';
import { CHAT_TYPE } from '@/core/records';
import { res } from '@/core/res';
import { diamonds } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { SERVER_STATE } from '@/login/messages';
import * as account from '@/social/account/messages';
import { CMD_CHAT_MSG } from '@/social/chat/messages';
import * as friends from '@/social/friends/messages';
import { CMD_EMAIL_LIST, CMD_EMAIL_REMOVE, CMD_EMAIL_REWARD } from '@/social/mail/messages';
import { CMD_RANK_INFO, type PlayerRankEntry, RANK_TYPE } from '@/social/messages';
import { CMD_RANK_WORSHIP } from '@/social/ranks/messages';
import { BAG_LIMIT, heroBag, type Person, personOf, rivalsNow, sendMail, spend } from '../../core';
import { memoryStore } from '../../core/store';
import { serversNow } from '../../runtime/serverList';
import { type TestClient, testServer } from '../../testing';
import { type Alliance, allianceOf, ownAlliance } from '../alliance/alliances';
import { freeRivals } from '../alliance/company';
import { admit, leave } from '../alliance/membership';
import { announcement } from '../announcement';
import { doneEver } from '../hud/tasks/tally';
import { announceFinds } from './finds';
import { ALLIANCE_TALK, canSay, SERVER_TALK, WORLD_TALK } from './smallTalk';

const { TYPE_SYS, TYPE_WORLD, TYPE_SERVER, TYPE_GANG, TYPE_ROLLMSG } = CHAT_TYPE;
/**
 * Wide enough for the hundred friends or applicants that some tests create.
 */
const ALL = { start: 0, end: 100 };
/**
 * Stands for a find that is not red, and fills the bag, where each one takes a place of its own.
 */
const A_HERO = { type: ITEM_TYPE.TYPE_HERO, id: 1120111, num: 1 };

/**
 * Level 30 clears the requirements of chat and rankings, which turn players away at 19 and 23 in
 * the tests below. A server can be passed in to bring its own store.
 */
function two(server = testServer()) {
  const [one, other] = [server.enter('one'), server.enter('other')];
  for (const client of [one, other]) client.command('level 30');
  return [one, other] as const;
}

const amount = (client: TestClient, type: number = ITEM_TYPE.TYPE_DIAMOND) => client.owns(type);
const naming = (...clients: TestClient[]) => ({ codes: clients.map(({ record }) => record.code) });

describe('chat', () => {
  const say = (client: TestClient, channel: number, text = '你好') =>
    client.ask(CMD_CHAT_MSG, { channel, text }).outcome;
  // The newest line comes last, which is why the tests read at(-1) or slice from the end.
  const history = (client: TestClient, channel: number) =>
    client.succeed(CMD_CHAT_LIST, { channel, start: 0, count: 20 }).lines;
  // Rivals talk on the same channels, so lines are picked by the sender's pid. A push is handed
  // out once: a second call returns what has arrived since the first.
  const heardFrom = (listener: TestClient, { record }: TestClient) =>
    listener.pushes(PUSH_CHAT).flatMap(({ line }) => (line.pid === record.pid ? line.text : []));

  test('a line reaches everybody but those who have blocked its sender, in the history too', () => {
    const [one, other] = two();
    // Twenty emoji are forty UTF-16 units. They pass because the limit counts characters, of which
    // 21 are refused below.
    const twentyEmoji = '😀'.repeat(20);
    expect(say(one, TYPE_SERVER, twentyEmoji)).toBe('done');
    expect([heardFrom(one, one), heardFrom(other, one)]).toEqual([[twentyEmoji], [twentyEmoji]]);
    expect(history(other, TYPE_SERVER).at(-1)).toMatchObject({ code: one.record.code, plevel: 30 });
    other.succeed(friends.CMD_FRIEND_BANCHAT_ADD, { player: one.record.code });
    // Without this step the second line would fall into the pause between two lines and be refused
    // as cooling.
    one.command('clock +3s');
    // The sender still gets "done", so nothing tells him that he has been blocked.
    expect([say(one, TYPE_SERVER), heardFrom(other, one)]).toEqual(['done', []]);
    expect(history(other, TYPE_SERVER).map(({ pid }) => pid)).not.toContain(one.record.pid);
    other.succeed(friends.CMD_FRIEND_BANCHAT_DEL, naming(one));
    // The line said during the block turns up after it. Blocking filters what is read and leaves
    // the history itself whole.
    expect(history(other, TYPE_SERVER).at(-1)?.text).toBe('你好');
  });

  // The optional fifth column is an order that puts the speaker into the state to be refused. The
  // first text consists of a space, a full-width space and a zero-width one, which together count
  // as empty.
  test.each([
    ['what nobody sees', TYPE_WORLD, ' 　\u200b', 'failed'],
    ['the system channel', TYPE_SYS, '你好', 'failed'],
    ['the marquee', TYPE_ROLLMSG, '你好', 'failed'],
    ['21 characters', TYPE_WORLD, '好'.repeat(21), 'tooLong'],
    ['markup', TYPE_WORLD, '<span>', 'illegalCharacters'],
    ['a line break', TYPE_WORLD, '你\n好', 'illegalCharacters'],
    ['no alliance', TYPE_GANG, '你好', 'noAlliance'],
    ['a ban', TYPE_WORLD, '你好', 'muted', 'mute 5'],
    ['level 19', TYPE_WORLD, '你好', 'levelTooLow', 'level 19'],
    ['no diamonds', TYPE_WORLD, '你好', 'noDiamonds', 'currency gold 0'],
  ])('%s is refused and costs nothing', (_, channel, text, outcome, order?: string) => {
    const [one, other] = two();
    if (order) one.command(order);
    const before = amount(one);
    // Evaluated from left to right: the attempt comes first, then the purse and the listener are
    // looked at.
    expect([say(one, channel, text), amount(one), heardFrom(other, one)]).toEqual([outcome, before, []]);
  });

  test('speaking takes a pause, and the world channel a diamond and one of two lines a day', () => {
    const [one] = two();
    const before = amount(one);
    // Both elements run in order, and [1] picks the outcome of the line said after the clock has
    // moved.
    const later = (time: string) => [one.command(`clock +${time}`), say(one, TYPE_WORLD)][1];
    // The lines fall at 0, 1, 3 and 6 seconds, then a day later. The refused one at 1 second
    // neither restarts the pause nor uses up an attempt; the one at 6 seconds would be the third
    // of the day.
    const outcomes = [say(one, TYPE_WORLD), later('1s'), later('2s'), later('3s'), later('1d')];
    expect(outcomes).toEqual(['done', 'cooling', 'done', 'noAttempts', 'done']);
    // Three of the five lines were said, at one diamond each.
    expect(before - amount(one)).toBe(3);
  });

  test('what the rivals say is pushed once, and stands in the history as it was pushed', () => {
    const [one] = two();
    for (let step = 0; step < 10; step++) one.command('clock +30s');
    const pushed = one.pushes(PUSH_CHAT).flatMap(({ line }) => (line.channel === TYPE_WORLD ? line : []));
    // Guards the comparison that follows: with nothing pushed, slice(-0) would return the whole
    // history.
    expect(pushed.length).toBeGreaterThan(1);
    expect(history(one, TYPE_WORLD).slice(-pushed.length)).toEqual(pushed);
    expect(history(one, TYPE_GANG)).toEqual([]);
  });

  test('rivals answer one another, never themselves, and have two hours of things to say', () => {
    const [one] = two();
    const answers = new Set(WORLD_TALK.flatMap((exchange) => exchange.slice(1).map(({ text }) => text)));
    // Nine steps of 800 seconds make the two hours, and ten lines from each step give up to 90 to
    // examine.
    const lines = range(1, 9).flatMap(() => {
      one.command('clock +800s');
      return history(one, TYPE_WORLD).slice(-10);
    });
    // An answer is any sentence after the first of its exchange. It is paired with the speaker of
    // the line before it, which may be the last line of the previous step.
    const given = lines.flatMap((line, index) => (answers.has(line.text) ? [[lines[index - 1]?.pid, line.pid]] : []));
    // Makes sure that there are pairs to compare, as an empty list would pass the next check.
    expect(given.length).toBeGreaterThan(30);
    expect(given.filter(([asker, answerer]) => asker === answerer)).toEqual([]);
    expect(new Set(lines.map(({ text }) => text)).size).toBeGreaterThan(60);
  });

  test('no line waits in vain for somebody who can say it', () => {
    const rivals = testServer().enter().peek(rivalsNow);
    // Two levels are flattened: the three collections into exchanges, and these into sentences
    // that still carry their witness.
    const lines = [WORLD_TALK, SERVER_TALK, ALLIANCE_TALK].flat(2);
    // Collects the text of each sentence that no rival qualifies for, so that a failure shows the
    // very words to look for.
    const unsaid = lines.flatMap(({ text, witness }) => (rivals.some((one) => canSay(one, witness)) ? [] : text));
    expect(unsaid, 'Nobody can say this: perhaps smallTalk.ts misspells its city').toEqual([]);
  });

  test('only who may speak speaks, and only of what he can have done', () => {
    const [one] = two();
    const lines = range(1, 12).flatMap(() => {
      one.command('clock +800s');
      return [TYPE_WORLD, TYPE_SERVER].flatMap((channel) => history(one, channel));
    });
    const functions = tableRows(res.Json.JSON_Function);
    // A line that names a function needs the level at which it opens, and the highest counts if it
    // names several. Functions it does not name contribute 20, the least for chatting.
    const levelFor = (text: string) =>
      Math.max(...functions.map(({ name, conditionnum }) => (text.includes(name) ? conditionnum : 20)));
    // A line without a plevel counts as level 0 and so fails here.
    expect(lines.filter(({ text, plevel = 0 }) => plevel < levelFor(text))).toEqual([]);
    expect(lines.filter(({ text, plevel = 0 }) => text.startsWith('新人') && plevel >= 60)).toEqual([]);
    const conqueror = lines.find(({ text }) => text.includes('打下洛阳'))?.pid ?? 0;
    const luoyang = tableRows(res.Json.JSON_World).find(({ name }) => name.includes('洛阳'))?.id ?? 0;
    // Finds whoever boasted of taking 洛阳 and compares his stage with the boss stage of that city,
    // which is the lower bound hasTaken sets.
    expect(one.peek((player) => personOf(player, conqueror)?.stage)).toBeGreaterThanOrEqual(bossStageOf(luoyang));
  });

  test('old lines stay as they were said when the rivals grow overnight', () => {
    const client = testServer().enter('demo');
    const spoken = () => [TYPE_WORLD, TYPE_SERVER, TYPE_GANG].flatMap((channel) => history(client, channel));
    // 719 minutes is one short of twelve hours, and the next step goes one minute beyond, so the
    // two readings lie close together on either side of that moment.
    client.command('clock +719m');
    const before = spoken();
    client.command('clock +2m');
    const said = new Set(before.map(({ time }) => time));
    // Lines said between the readings are left out by their time. The comparison runs from the
    // remembered lines to the earlier ones, because some of those may have dropped out of the
    // latest twenty.
    const remembered = spoken().filter(({ time }) => said.has(time));
    expect(remembered.length).toBeGreaterThan(20);
    expect(before).toEqual(expect.arrayContaining(remembered));
  });

  test('old lines keep their speakers and words when rivals change their alliances', () => {
    const client = testServer().enter('demo');
    const spoken = () =>
      [TYPE_GANG, TYPE_SERVER].map((channel) =>
        history(client, channel).flatMap(({ pid, text, unionname, unionid }) =>
          pid > 0 ? { pid, text, unionname, unionid } : [],
        ),
      );
    const before = spoken();
    expect(before.filter((lines) => lines.length < 6)).toEqual([]);
    // Index 1 is the server channel. At least one line there must name an alliance, or the changes
    // below would have nothing to disturb.
    expect(before[1]?.some(({ unionid }) => unionid)).toBe(true);
    client.act((player) => {
      const own = ownAlliance(player) as Alliance;
      // Chosen before anybody leaves, so that rivals set free by the loop below are not picked as
      // newcomers.
      const newcomers = freeRivals(player).slice(0, 9);
      // The set makes each speaker leave once, even if he was heard several times or on both
      // channels. Speakers without an alliance are skipped.
      for (const id of new Set(before.flat().map(({ pid }) => pid))) {
        const former = allianceOf(player, id);
        if (former) leave(player, former, personOf(player, id) as Person);
      }
      for (const rival of newcomers) admit(player, own, rival);
    });
    expect(spoken()).toEqual(before);
  });

  test("a rival's call for members leads to his alliance, whose channel is for its members only", () => {
    const server = testServer();
    const [demo, outsider] = [server.enter('demo'), server.enter('outsider')];
    outsider.command('level 90');
    expect([say(demo, TYPE_GANG), heardFrom(demo, demo), heardFrom(outsider, demo)]).toEqual(['done', ['你好'], []]);
    // A rival's line that carries a unionid is a call for members, and that id is what the
    // application has to be sent to.
    const call = history(outsider, TYPE_SERVER).find(({ unionid }) => unionid);
    expect(outsider.ask(CMD_GANG_APPLY, { id: call?.unionid ?? 0 }).outcome).toBe('done');
  });

  test('only a red find is announced', () => {
    const [one, other] = two();
    one.act((player) => announceFinds(player, '召唤', [A_HERO]));
    expect(other.pushes(PUSH_CHAT)).toEqual([]);
    // The hero is taken from the head of the ranking of best heroes, so no id of a red one has to
    // be written here. The field besthero is JSON text; an absent one makes JSON.parse throw, and
    // the test fails at this point.
    const ranking = one.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_BESTHERO }).ranking[20] as PlayerRankEntry[];
    one.act((player) =>
      announceFinds(player, '召唤', [{ ...A_HERO, id: JSON.parse(ranking[0]?.besthero ?? '').heroid }]),
    );
    // A red find reaches other players twice, first on the marquee and then in the system channel.
    expect(other.pushes(PUSH_CHAT).map(({ line }) => line.channel)).toEqual([TYPE_ROLLMSG, TYPE_SYS]);
  });
});

describe('friends', () => {
  const listOf = (client: TestClient) => client.succeed(friends.CMD_FRIEND_LIST, ALL).page.list ?? [];
  const applicantsOf = (client: TestClient) =>
    client.succeed(friends.CMD_FRIEND_APPLY_LIST, ALL).page.list?.map(({ code }) => code) ?? [];
  const fillApplicants = (client: TestClient) => void client.command('applicants 100');

  // All applicants are accepted in a single request, which needs them to fit on one page.
  function befriendHundred(client: TestClient) {
    fillApplicants(client);
    client.succeed(friends.CMD_FRIEND_ADD, { codes: applicantsOf(client) });
  }

  test('two players become friends, exchange a gift a day, and part', () => {
    const [one, other] = two();
    expect(one.succeed(friends.CMD_FRIEND_RANDOM, {}).players[0]?.code).toBe(other.record.code);
    // Nobody can be added who has not applied first.
    expect(one.ask(friends.CMD_FRIEND_ADD, naming(other)).outcome).toBe('noApplicant');
    // As a Chinese input method writes digits, and with the blank that came along from where they were copied.
    const pasted = other.record.code.replace(/\d/g, (digit) => '０１２３４５６７８９'[+digit] ?? '');
    // Full-width digits and the trailing blank are tidied before the lookup. The player's own code
    // is passed over without spoiling the rest of the request.
    expect(one.succeed(friends.CMD_FRIEND_APPLY, { codes: [`${pasted} `, one.record.code] }).applied).toEqual([
      other.record.code,
    ]);
    expect([one.ask(friends.CMD_FRIEND_APPLY, naming(other)).outcome, other.isRed(TIP_TYPE.TYPE_FRIEND_APPLY)]).toEqual(
      ['applied', true],
    );
    other.succeed(friends.CMD_FRIEND_ADD, naming(one));
    // One acceptance is enough for both sides: the applicant finds his new friend in the list too.
    expect([listOf(one).length, other.isRed(TIP_TYPE.TYPE_FRIEND_APPLY)]).toEqual([1, false]);

    // The same friend is named twice on purpose, so that a gift paid per mention would show in the
    // sum.
    const take = () => other.ask(friends.CMD_FRIEND_GET_GIFT, naming(one, one)).outcome;
    const give = () => one.ask(friends.CMD_FRIEND_GIVE_GIFT, naming(other)).outcome;
    const fame = amount(other, ITEM_TYPE.TYPE_名望);
    // There is nothing to take until the gift is given, and a second gift on the same day is
    // refused.
    expect([take(), give(), give(), other.isRed(TIP_TYPE.TYPE_FRIEND_GIFT)]).toEqual([
      'noGift',
      'done',
      'noGift',
      true,
    ]);
    expect([take(), take(), other.isRed(TIP_TYPE.TYPE_FRIEND_GIFT)]).toEqual(['done', 'claimed', false]);
    // One gift is worth 5, although it was asked for twice in one request and then once more.
    expect(amount(other, ITEM_TYPE.TYPE_名望) - fame).toBe(5);
    expect(one.act((player) => doneEver(player, DEED.friendGift))).toBe(1);

    other.leave();
    one.command('clock +2d');
    // After two days away the friend's absence reads as 2, and isgive is back at 0, so he can be
    // given to again.
    expect(listOf(one)).toMatchObject([{ isgive: 0, timeinfo: { type: 3, value: 2 } }]);
    one.succeed(friends.CMD_FRIEND_DEL, naming(other));
    expect([listOf(one), give()]).toEqual([[], 'notFriends']);
  });

  test('whoever plays later in the day than his friend gives too, and nothing is lost while the friend is away', () => {
    const server = testServer();
    const [early, late] = [server.enter('early'), server.enter('late')];
    early.succeed(friends.CMD_FRIEND_APPLY, naming(late));
    late.succeed(friends.CMD_FRIEND_ADD, naming(early));
    const visits = (account: string, times: string[], work: (client: TestClient) => unknown) =>
      times.map((time) => {
        // The clock moves before the account enters, so its owner is away while the time passes.
        server.command(`clock ${time}`);
        const client = server.enter(account);
        const outcome = work(client);
        client.leave();
        return outcome;
      });
    early.leave();
    late.leave();
    // These visits fall on three different days: 07:00 is the morning after the second evening.
    // Each leaves a gift, while the friend who should take them stays away.
    visits('late', ['21:00', '+1d', '07:00'], (client) => client.succeed(friends.CMD_FRIEND_GIVE_GIFT, naming(early)));
    const taken = visits('early', ['08:00', '+1d', '+1d', '+1d'], (client) =>
      [0, 1].map(() => client.ask(friends.CMD_FRIEND_GET_GIFT, naming(late)).outcome),
    );
    // Three gifts are waiting, but a visit yields one and the second try of that day gets
    // "claimed". The fourth day finds none left.
    expect(taken).toEqual([...Array(3).fill(['done', 'claimed']), ['noGift', 'noGift']]);
  });

  test('a gift that was given before the saves kept gifts can be taken on that day', () => {
    const store = memoryStore();
    const [one, other] = two(testServer({ store }));
    one.succeed(friends.CMD_FRIEND_APPLY, naming(other));
    other.succeed(friends.CMD_FRIEND_ADD, naming(one));
    one.succeed(friends.CMD_FRIEND_GIVE_GIFT, naming(other));
    const name = `player-${other.record.pid}`;
    // Takes the gifts out of the saved contacts and keeps everything else, which gives a save
    // without that field.
    const { gifts, ...contacts } = JSON.parse(store.read(name).contacts ?? '');
    expect(gifts).toEqual({ [one.record.pid]: 1 });
    store.write(new Map([[name, { ...store.read(name), contacts: JSON.stringify(contacts) }]]));
    const take = () => other.ask(friends.CMD_FRIEND_GET_GIFT, naming(one)).outcome;
    // Even without the field, the gift given today is found and paid, and taking it is remembered.
    // A day later it is gone.
    expect([take(), take()]).toEqual(['done', 'claimed']);
    other.command('clock +1d');
    expect(take()).toBe('noGift');
  });

  // Each case prepares one or both sides. The third fills the list of the applicant himself, who
  // comes first among the arguments.
  test.each<[string, (one: TestClient, other: TestClient) => unknown]>([
    ['who has blocked him', (one, other) => other.succeed(friends.CMD_FRIEND_BANCHAT_ADD, { player: one.record.code })],
    ['who has a hundred applicants', (_, other) => fillApplicants(other)],
    ['while he has a hundred friends himself', befriendHundred],
  ])('nobody applies to a player %s', (_, prepare) => {
    const [one, other] = two();
    prepare(one, other);
    // Read after the preparation, since one case has already filled the list with a hundred
    // applicants.
    const before = applicantsOf(other);
    const { outcome } = one.ask(friends.CMD_FRIEND_APPLY, naming(other));
    expect([outcome, applicantsOf(other)]).toEqual(['refused', before]);
  });

  test('rivals answer after a while', () => {
    const client = testServer().enter();
    const codes = client.succeed(friends.CMD_FRIEND_RANDOM, {}).players.map(({ code }) => code);
    client.succeed(friends.CMD_FRIEND_APPLY, { codes });
    expect(listOf(client)).toEqual([]);
    client.command('clock +2m');
    const accepted = listOf(client).map(({ code }) => code);
    expect(accepted.length).toBeGreaterThan(0);
    client.succeed(friends.CMD_FRIEND_DEL, { codes: accepted });
    client.command('clock +2m');
    // Friends who were removed must not come back through an answer that arrives late.
    expect(listOf(client).filter(({ code }) => accepted.includes(code))).toEqual([]);
  });

  test('after two weeks the server is no longer called new, and whoever has grown finds that his first friends only look in once a day', () => {
    const client = testServer().enter();
    const codes = client.succeed(friends.CMD_FRIEND_RANDOM, {}).players.map(({ code }) => code);
    client.succeed(friends.CMD_FRIEND_APPLY, { codes });
    client.command('clock +2m');
    const presence = () => {
      // Twelve readings two hours apart cover a whole day, so times of rest count as well as busy
      // hours.
      const seen = range(1, 12).flatMap(() => {
        client.command('clock +2h');
        return listOf(client).map(({ timeinfo }) => timeinfo.type);
      });
      // Tells whether more than a fifth of the readings found a friend online, and the highest
      // kind of absence seen.
      return [seen.filter((type) => type === friends.PRESENCE.online).length / seen.length > 0.2, Math.max(...seen)];
    };
    const callsNew = () => [
      client.peek(announcement).includes('新服'),
      client.peek(serversNow).some(({ state }) => state === SERVER_STATE.NEW),
    ];
    // presence lets a day pass, so callsNew is asked at the end of that day.
    expect([presence(), callsNew()]).toEqual([
      [true, friends.PRESENCE.hours],
      [true, true],
    ]);
    client.command('clock +14d');
    expect([presence(), callsNew()]).toEqual([
      [true, friends.PRESENCE.hours],
      [false, false],
    ]);
    // Two weeks alone have left the friends as lively as before. The change comes with the
    // player's own level.
    client.command('level 60');
    expect(presence()).toEqual([false, friends.PRESENCE.hours]);
  });

  test('the list and the daily gifts have their limits', () => {
    const demo = testServer().enter('demo');
    befriendHundred(demo);
    const codes = listOf(demo).map(({ code }) => code);
    expect([codes.length, demo.ask(friends.CMD_FRIEND_ADD, { codes: applicantsOf(demo) }).outcome]).toEqual([
      100,
      'full',
    ]);
    demo.succeed(friends.CMD_FRIEND_GIVE_GIFT, { codes });
    expect(listOf(demo).filter(({ isgive }) => !isgive)).toEqual([]);
    // At 5 a gift, as between two players above, 100 is the worth of twenty gifts, although a
    // hundred friends are named.
    expect(demo.succeed(friends.CMD_FRIEND_GET_GIFT, { codes }).rewards).toMatchObject([{ num: 100 }]);
    expect(demo.isRed(TIP_TYPE.TYPE_FRIEND_GIFT)).toBe(false);
    expect(listOf(demo).filter(({ getstate }) => getstate === friends.GIFT.waiting)).toEqual([]);
  });

  // "9e4" reads as the number 90000 in JavaScript but is no code. An empty list and something that
  // is no list fail before any lookup.
  test.each([
    [[''], 'unknown'],
    [['9e4'], 'unknown'],
    [['999999'], 'unknown'],
    [[], 'failed'],
    [{}, 'failed'],
  ])('an application to %j gets "%s"', (codes, outcome) => {
    expect(
      testServer()
        .enter()
        .ask(friends.CMD_FRIEND_APPLY, { codes: codes as string[] }).outcome,
    ).toBe(outcome);
  });
});

test('mail is paid once, and what has no room stays in it', () => {
  const client = testServer().enter();
  const sold = 3;
  // The mails get the ids 1 and 2. Each holds three heroes more than an empty bag could take, so
  // neither can be emptied in one go.
  client.act((player) => {
    const rewards = [{ ...A_HERO, num: BAG_LIMIT + sold }, diamonds(7)];
    for (const title of ['old', 'new']) sendMail(player, player.id, { title, text: '', rewards });
  });
  const claim = (id: number) => client.succeed(CMD_EMAIL_REWARD, { id });
  const heroes = client.act((player) => heroBag.all(player).length);
  const room = BAG_LIMIT - heroes;
  // What fits is paid at once, and the diamonds in full. The mail still counts as failed because
  // heroes remain in it.
  expect(claim(2)).toMatchObject({ failed: [2], rewards: [{ ...A_HERO, num: room }, diamonds(7)], tipUnclaimed: 2 });
  expect([claim(2).rewards, client.ask(CMD_EMAIL_REMOVE, { id: 2 }).outcome]).toEqual([[], 'failed']);
  // The newest mail is listed first. Supposing a limit of 200 and 10 heroes held, 190 of 203 were
  // delivered, and the 13 that remain are the 10 held plus 3.
  expect(client.succeed(CMD_EMAIL_LIST, ALL).mails[0]).toMatchObject({
    reward: [{ ...A_HERO, num: heroes + sold }],
    isReceive: false,
  });
  client.act((player) => spend(player, [{ ...A_HERO, num: room }]));
  // An id of -1 claims all mails, the newest first. With the same numbers, mail 2 gives its last
  // 13 and mail 1 fills the other 177 places, so the 190 and the 7 diamonds come from both
  // together.
  expect(claim(-1)).toMatchObject({ failed: [1], rewards: [{ ...A_HERO, num: room }, diamonds(7)], tipUnclaimed: 1 });
  expect([client.ask(CMD_EMAIL_REWARD, { id: 2 }).outcome, client.isRed(TIP_TYPE.TYPE_EMAIL)]).toEqual([
    'failed',
    true,
  ]);
  client.succeed(CMD_EMAIL_REMOVE, { id: -1 });
  // Removing all spares the mail that still has something to pay.
  expect(client.succeed(CMD_EMAIL_LIST, ALL).mails).toMatchObject([{ title: 'old', isReceive: false }]);
});

test('the first of a ranking is worshipped once a day', () => {
  const [one] = two();
  const type = RANK_TYPE.TYPE_FIGHT;
  const [first, second] = one.succeed(CMD_RANK_INFO, { type }).ranking[20] as [PlayerRankEntry, PlayerRankEntry];
  const worship = ({ uid }: PlayerRankEntry) => one.ask(CMD_RANK_WORSHIP, { type, uid });
  expect(worship(second).outcome).toBe('failed');
  expect(worship(first)).toMatchObject({
    worship: { [type]: true },
    rewards: [diamonds(10)],
    popularity: first.worship + 1,
  });
  expect(worship(first).outcome).toBe('failed');
  one.command('clock +1d');
  // The new day is announced by a push that clears the worship already paid.
  expect(one.pushes(PUSH_RANK).at(-1)).toEqual({ worship: {} });
  one.command('level 23');
  expect([worship(first).outcome, one.ask(CMD_RANK_INFO, { type }).outcome]).toEqual(['failed', 'levelTooLow']);
});

test('whoever leads the ranking of power has admirers every day', () => {
  const [one] = two();
  one.command('herolevel 9000');
  const leader = () => one.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_FIGHT }).ranking[20]?.[0] as PlayerRankEntry;
  const popularity = [0, 1, 2].map((days) => {
    if (days > 0) one.command('clock +1d');
    // A day on which somebody else leads gives -1, which breaks the expected order or the 0 at the
    // start.
    return leader().uid === one.record.pid ? leader().worship : -1;
  });
  // Three different values already in ascending order mean that the count has risen on both days.
  expect([popularity[0], new Set(popularity).size, popularity.toSorted((a, b) => a - b)]).toEqual([0, 3, popularity]);
});

describe('the account', () => {
  const rename = (client: TestClient, name: string, isFirst = false) =>
    client.ask(account.CMD_CHANGE_NAME, { name, isFirst }).outcome;

  test('the first name is free once; further ones cost, and take two days', () => {
    const [one, other] = two();
    const { name } = one.succeed(account.CMD_CHANGE_NAME_RANDOM, {});
    // One short of the 500 that a further name costs, while the free one does not mind.
    one.command('currency gold 499');
    expect([rename(one, name, true), rename(one, '再来', true), rename(one, '再来')]).toEqual([
      'done',
      'failed',
      'noDiamonds',
    ]);
    one.command('currency gold 1000');
    expect([rename(other, name, true), rename(one, 'Abc'), rename(one, '再来')]).toEqual([
      'nameTaken',
      'done',
      'cooling',
    ]);
    expect(amount(one)).toBe(500);
    one.command('clock +2d');
    // The first six break the rules for names: empty, blank, seven characters, markup, an emoji, a
    // reserved word. aBC is the player's present name in other letter case, and 青梅煮酒 belongs to
    // somebody else.
    const refused = ['', ' ', '七个字的名字啊', '<b>', '😀', '系统', 'aBC', '青梅煮酒'].map((bad) => rename(one, bad));
    expect(refused).toEqual([...Array(6).fill('invalidName'), 'nameTaken', 'nameTaken']);
    expect(rename(one, '再来')).toBe('done');
    // The zero-width character and the blank are dropped and the full-width letter becomes a plain
    // one. The earlier refusal has not used up this player's free name.
    expect(other.succeed(account.CMD_CHANGE_NAME, { name: '\u200bＴom ', isFirst: true }).name).toBe('Tom');
  });

  test('only an owned general can be the avatar', () => {
    const client = testServer().enter();
    const [src] = client.succeed(account.CMD_CHANGE_HEAD_INFO, {}).owned;
    expect(client.ask(account.CMD_CHANGE_HEAD, { heroid: '1' }).outcome).toBe('failed');
    expect(client.succeed(account.CMD_CHANGE_HEAD, { heroid: String(src) }).head).toEqual({ type: 1, src });
  });

  test('a kind of code is redeemed once', () => {
    const client = testServer().enter();
    const redeem = (text: string) => client.ask(account.CMD_EXCHANGE_CODE, { text, unused: 0 }).outcome;
    // Letter case does not matter. SANGUO is refused as claimed though it was not entered before,
    // since it is of the same kind as FENGHUO; TAOYUAN is of another.
    const outcomes = [' ', 'CHIBI', 'fenghuo', 'FENGHUO', 'SANGUO', 'TAOYUAN'].map(redeem);
    expect(outcomes).toEqual(['unknown', 'expired', 'done', 'claimed', 'claimed', 'done']);
    expect(client.diamonds - client.record.gold).toBe(200);
  });
});
