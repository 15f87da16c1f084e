/*
 * Checks that an order given by a button is sent once, and that a second tap after the answer does
 * not send it again. Each case opens a screen on a fake server, feeds it the data that makes its
 * button usable, and returns the button, the command and the answer. One shared test then taps,
 * answers, waits and taps again. After the answer the screens have to go by what it changed,
 * without an error shown to the player.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CMD_GANG_APPLY_DEAL, CMD_GANG_APPLY_LIST } from './alliance/messages';
import { CMD_SW_FIGHT, CMD_SW_INFO } from './arena/tournament/messages';
import { CMD_BAG_HERO_LVUP, CMD_BAG_INFO, CMD_BAG_ITEM_COUNT, CMD_BAG_ITEM_USE } from './core/bag/messages';
import { feedback } from './core/feedback';
import type { AnswerOf, CommandDefinition } from './core/net/messages';
import { range } from './core/numbers';
import { GANG_OFFICAL_TYPE } from './core/records';
import type { Box } from './engine';
import { LVUP_AUTO, LVUP_COST, LVUP_EQUIP } from './growth/messages';
import { CMD_SOLDIER_ADV } from './relics/barracks/messages';
import type { RepairPage } from './relics/seal/bookPages';
import { CMD_SEAL_INFO, CMD_SEAL_UPGRADE } from './relics/seal/messages';
import { gameData } from './session';
import { fakeServer } from './session/line/testing';
import { InitRoleData } from './session/lineUp';
import * as friends from './social/friends/messages';
import { goTo, popUp } from './ui/kit/navigation';
import { freshGame, opened, pass, tap, toasts } from './ui/testing';

const UNREAD = { first: '', second: '' };
/**
 * The common part of the growth answers; cases spread it and add their own `cost` or `record`. `as
 * const` keeps `outcome` the literal 'done', which the type of the answer can tell from other
 * outcomes.
 */
const GROWN = { outcome: 'done', cost: 0, unused: 0, unused2: 0 } as const;
/**
 * A piece of equipment at level 9. Only the id and the advance differ between cases: the refining
 * starts from `piece(1)` and is answered with `piece(1, 1)`.
 */
const piece = (uniqueid: number, adv = 0) => ({ uniqueid, equipid: 111001, lv: 9, adv, awaken: 0 });
const spare = (uniqueid: number) => ({ ...piece(uniqueid), equiphero: -1, equipname: '' });

/**
 * Made anew before each test, so requests of an earlier case are not counted in a later one.
 */
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  gameData.game.playerLv.set(100);
});

/** A button, the order that it gives, and the answer. */
const order = <C extends CommandDefinition>(button: Box | undefined, command: C, answer: AnswerOf<C>) => ({
  button,
  command,
  // A function, so that the answer goes out when the test calls it, after the first tap, and not
  // while the case is being set up.
  answer: () => server.reply(command, answer),
});

/**
 * Opens the friends screen on a tab whose list holds one player. One entry serves the friends, the
 * applicants and the blacklist: `isgive` 0 and `getstate` waiting leave both gift buttons
 * something to do, and the other tabs need just the player.
 */
function amongFriends(tab: number, list: typeof friends.CMD_FRIEND_LIST) {
  const screen = opened(goTo('FriendLayer'));
  // The screen opens on the friend list, so another tab is chosen after that list has been
  // answered with an empty page.
  if (tab > 0) server.reply(friends.CMD_FRIEND_LIST, { page: {} });
  screen.tab_friend.select(tab);
  const player = { code: 'a', name: '', level: 1, fight: 1, viplv: 0, timeinfo: { type: 0, value: 0 } };
  server.reply(list, { page: { total: 1, list: [{ ...player, isgive: 0, getstate: friends.GIFT.waiting }] } });
  pass(400);
  return screen;
}

/**
 * Makes the player head of the alliance before the screen opens, then lists a single applicant.
 * Accepting that one and refusing all give the same command, so both cases can share this.
 */
function amongApplicants() {
  gameData.game.gangOffical.set(GANG_OFFICAL_TYPE.TYPE_盟主);
  const screen = opened(goTo('GangApplyLayer'));
  const array = [{ pid: 1, name: '', head: '', vip: 0, level: 1, fight: 1 }];
  server.reply(CMD_GANG_APPLY_LIST, { listing: { array, end: 1, size: 1 } });
  return screen;
}

/**
 * The keys complete the title of the test. The functions run inside the test, after `beforeEach`,
 * because they need the fresh game and its server.
 */
const CASES = {
  'a gift to a friend'() {
    const row = amongFriends(0, friends.CMD_FRIEND_LIST).list_friend.list.cellAt(0);
    return order(row?.btn_send, friends.CMD_FRIEND_GIVE_GIFT, UNREAD);
  },
  'a gift from a friend'() {
    const row = amongFriends(0, friends.CMD_FRIEND_LIST).list_friend.list.cellAt(0);
    return order(row?.btn_get, friends.CMD_FRIEND_GET_GIFT, { ...UNREAD, rewards: [], updates: [] });
  },
  'a new friend'() {
    const row = amongFriends(1, friends.CMD_FRIEND_APPLY_LIST).list_apply.list.cellAt(0);
    return order(row?.btn_ok, friends.CMD_FRIEND_ADD, UNREAD);
  },
  'a pardon'() {
    const row = amongFriends(2, friends.CMD_FRIEND_BANCHAT_LIST).list_black.list.cellAt(0);
    return order(row?.btn_remove, friends.CMD_FRIEND_BANCHAT_DEL, 'done');
  },
  'a new member'() {
    return order(amongApplicants().lst_items.list.cellAt(0)?.btn_ok, CMD_GANG_APPLY_DEAL, 'done');
  },
  'a refusal of all applicants'() {
    return order(amongApplicants().btn_clear, CMD_GANG_APPLY_DEAL, 'done');
  },
  'a fight for a place'() {
    const ladder = opened(goTo('SwdkLayer'));
    const rival = {
      pid: 1,
      code: 'a',
      rank: 1,
      name: '',
      head: '',
      besthero: '',
      level: 1,
      viplv: 0,
      offical: 0,
      fight: 1,
      sid: 1,
    };
    // The player stands at rank 2 below a rival at rank 1 and has three attempts. The lost fight
    // leaves two, so running out of attempts is not what stops the second tap.
    server.reply(CMD_SW_INFO, { info: { rank: 2, array: [rival] }, attempts: { num: 3, buy: 0 } });
    // The cast to `never` switches off the type check for this answer, so its fields have to be
    // kept in step with `CMD_SW_FIGHT` by hand.
    const lost = {
      outcome: 'lost',
      script: undefined,
      rewards: [],
      updates: [],
      attempts: { num: 2, buy: 0 },
    } as never;
    return order(ladder.lst_heros.cellAt(0)?.btn_fight, CMD_SW_FIGHT, lost);
  },
  'the last of a stack'() {
    const bag = opened(goTo('BagLayer'));
    // A stack of one: using it empties the stack, so the second tap must find nothing to use.
    server.reply(CMD_BAG_INFO, { kind: 0, total: 1, entries: [{ dataid: 52011, num: 1 }] });
    const button = bag.getChildByLabel('btn_use', true) as Box;
    return order(button, CMD_BAG_ITEM_USE, { id: 52011, left: {}, rewards: [], updates: [] });
  },
  'the strengthening of a whole set'() {
    const equip = range(1, 6).map((id) => piece(id));
    InitRoleData([{ uniqueid: 50, heroid: 1622711, pos: 1, lv: 1, exp: 0, adv: 0, equip }]);
    const { btn_autostreng } = opened(goTo('RoleEquipStrengLayer'));
    // The price comes before the order. The answer then raises each piece from level 9 to 10, so
    // the old price no longer holds.
    server.reply(LVUP_COST, { ...GROWN, cost: 3000, record: null });
    return order(btn_autostreng, LVUP_AUTO, { ...GROWN, record: equip.map((worn) => ({ ...worn, lv: 10 })) });
  },
  'a refining'() {
    const { btn_refine } = opened(popUp('BagRefineLayer', piece(1)));
    // The bag offers one spare, with id 2, and the answer names that id as consumed. A second
    // refining must not offer it again.
    server.reply(CMD_BAG_HERO_LVUP, { kind: 1, total: 1, entries: [spare(2)] });
    return order(btn_refine, LVUP_EQUIP, { ...GROWN, record: piece(1, 1), consumed: 2 });
  },
  'the repair of a book'() {
    const { btn_allrepair } = opened(popUp('CGYXLayer', 0)).pages.page as RepairPage;
    const books = { 1001: { id: 1001, level: 1, exp: 0, content: [] } };
    // The page needs both the books and the count of the item before its button can give the
    // order.
    server.reply(CMD_SEAL_INFO, { books, activated: [] });
    server.reply(CMD_BAG_ITEM_COUNT, { count: 5 });
    return order(btn_allrepair, CMD_SEAL_UPGRADE, { books });
  },
  'a step of the soldiers'() {
    // The line goes from advance 1 to 2 in the answer, while its type and id stay, so the page can
    // tell that it is the same line.
    const line = { type: 20001, id: 20001, lv: 30, exp: 0, adv: 1 };
    const page = opened(popUp('CampBaseLayer', line, 1)).pages.page as unknown as { btn_adv: Box };
    server.reply(CMD_BAG_INFO, { kind: 0, total: 0, entries: [] });
    return order(page.btn_adv, CMD_SOLDIER_ADV, { lines: [{ ...line, adv: 2 }] });
  },
};

/** Their buttons go by what is asked for anew: until that has come, a tap can only wait, and the player sees it. */
const GO_BY_THE_ANSWER = [
  'a fight for a place',
  'the strengthening of a whole set',
  'a refining',
  'the repair of a book',
  'a step of the soldiers',
];

test.each(Object.entries(CASES))('after %s nobody waits for what changes, and none is given twice', (name, open) => {
  const { button, command, answer } = open();
  // Gives the opened screen a second to settle before the first tap.
  pass(1000);
  tap(button);
  // Before the answer there is one request, and the game is waiting for it. An answered request
  // leaves the list, which is why the last check expects an empty one.
  expect([server.requests(command).length, server.isAwaited()]).toEqual([1, true]);
  answer();
  expect(server.isAwaited()).toBe(false);
  pass(4000);
  // Watched from here on, so that a spinner of the first order is not counted.
  const spinner = vi.spyOn(feedback, 'showWaitingLayer');
  tap(button);
  // Read before the restore, which clears the recorded calls.
  const spins = spinner.mock.calls.length;
  spinner.mockRestore();
  // No further order and no message in all cases. The spinner count depends on the list above: 'a
  // gift to a friend' expects 0, 'a refining' expects 1.
  expect([server.requests(command), toasts(), spins]).toEqual([[], [], GO_BY_THE_ANSWER.includes(name) ? 1 : 0]);
});
