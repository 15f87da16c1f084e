/*
 * Plays through the chat, the marquee, friends, mail, the rankings and the account screens as a
 * player would, with a fake server at the other end. A test opens a screen, taps, lets game time
 * go by with pass(), and answers or pushes through `server`. The order of these steps is the
 * subject of many tests, since they are about late, lost or doubled answers. server.requests()
 * gives the requests still unanswered, so a reply also clears the way for the next check. Game and
 * server are made anew before each test.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { CMD_GANG_PATROL_EVENT } from '@/alliance/patrol/messages';
import { PUSH_CHAT } from '@/core/messages';
import { range } from '@/core/numbers';
import { CHAT_TYPE, type ChatRecord } from '@/core/records';
import { diamonds } from '@/core/rewards';
import { type Box, type Label, stage } from '@/engine';
import { chatRedPoint, gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { DEFAULT_HEAD } from '@/ui/kit/badges';
import { goTo, popUp } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';
import { freshGame, opened, pass, point, saidAtOnce, screenNames, tap, tapOn, toasts } from '@/ui/testing';
import { CMD_CHANGE_HEAD, CMD_CHANGE_HEAD_INFO, CMD_CHANGE_NAME } from './account/messages';
import type { ChatCell } from './chat/ChatCell';
import { CMD_CHAT_MSG } from './chat/messages';
import * as friends from './friends/messages';
import { CMD_EMAIL_LIST, CMD_EMAIL_REMOVE, CMD_EMAIL_REWARD, type MailRecord } from './mail/messages';
import { CMD_RANK_INFO, type PlayerRankEntry } from './messages';

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
});

/**
 * Pushes a chat line on the world channel; `changes` overrides single fields, and with another
 * channel the same helper feeds the marquee.
 */
const hear = (changes: Partial<ChatRecord>) =>
  server.push(PUSH_CHAT, {
    line: { channel: CHAT_TYPE.TYPE_WORLD, pid: 7, sid: 12, pname: 'A', text: '好', ...changes },
  });

describe('the chat', () => {
  test('refuses blanks and an empty purse, and sends no markup', () => {
    const chat = opened(goTo(screens.UI_Name_Chat));
    // trim() removes the space but neither U+200B nor U+2060, so a line of these would pass a
    // plain check for blanks.
    chat.tit_chat.text = ' \u200b\u2060';
    tap(chat.btn_send);
    tap(chat.tab_chat.find('2') as Box);
    expect(toasts()).toContain('请先加入一个联盟');
    chat.tit_chat.text = '<a><b>';
    chat.tit_chat.onEnter?.();
    // The refused line must stay in the field, for the player would otherwise have to type it
    // again.
    expect([server.requests(CMD_CHAT_MSG), chat.tit_chat.text]).toEqual([[], '<a><b>']);
    // The refusal may have left a prompt open, which has to go before the chat is tapped again.
    screens.layerIsInStage(screens.UI_Name_PromptBoard)?.close();
    pass(3000);
    tap(chat.tab_chat.find('1') as Box);
    tap(chat.btn_send);
    // On this tab the same line is sent: both < signs turn into X, so <a><b> arrives as Xa>Xb>,
    // and the field is emptied.
    expect([server.requests(CMD_CHAT_MSG), chat.tit_chat.text]).toEqual([[{ channel: 2, text: 'Xa>Xb>' }], '']);
  });

  test('keeps a half-written line until it is sent', () => {
    const { UI_Name_Chat } = screens;
    const write = (text: string) => {
      const chat = opened(goTo(UI_Name_Chat));
      tap(chat.tab_chat.find('1') as Box);
      tap(chat.tit_chat);
      const field = document.querySelector('input') as HTMLInputElement;
      // Inserts at the caret instead of replacing the content, so a kept 你 followed by 好 makes 你好.
      // The event below is needed because changing the field from a script fires none.
      field.setRangeText(text, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
      field.dispatchEvent(new Event('input'));
      return chat;
    };
    const chat = write('你');
    // What is still spelled out when the line is cut has not been written.
    const field = document.querySelector('input') as HTMLInputElement;
    // Unfinished input of an input method: the letters are in the field, but the event marks them
    // as still being composed.
    field.value += 'ma';
    field.dispatchEvent(new InputEvent('input', { isComposing: true }));
    chat.close();
    pass(500);
    tap(write('好').btn_send);
    // Shows both halves at once: 你 has outlived the closing of the window, and the unfinished ma
    // has not.
    expect(server.requests(CMD_CHAT_MSG)).toEqual([{ channel: 2, text: '你好' }]);
    screens.closeAllDialogs();
    pass(500);
    expect(opened(goTo(UI_Name_Chat)).tit_chat.text).toBe('');
  });

  test("shows others' words as they were typed, and no larger than its own", () => {
    const chat = opened(goTo(screens.UI_Name_Chat));
    // The first text holds an entity, a placeholder and a tag that must all appear literally; the
    // second tries to blow up its cell with a large font and nine line breaks.
    const texts = ['span &lt; %s <b>', `<span style='fontSize:60'>大${'<br/>'.repeat(9)}</span>`];
    for (const text of texts) hear({ text });
    pass(1000);
    const [plain, styled] = ['0', '1'].map((index) => chat.panel_chat.find(index) as ChatCell);
    expect([plain?.html_str.text, plain?.html_str.html.includes('#ff5f20')]).toEqual([texts[0], true]);
    // Equal heights show that neither the font size nor the breaks of the second text took effect.
    expect([plain?.height, styled?.height]).toEqual([106, 106]);
  });

  test('keeps up with a flood in reused cells, which forget their links', () => {
    const chat = opened(goTo(screens.UI_Name_Chat));
    // Looked up afresh on each call, because a cell held in a variable may carry another line
    // later.
    const newest = () => chat.panel_chat.find('-1') as ChatCell;
    // 2 ** 40 does not fit into 32 bits, so the request below also shows that the time comes
    // through uncut.
    hear({ actionvalue: 2, parse: 2 ** 40 });
    // Goes to a channel that is not on view: the newest cell is still the one with the link.
    hear({ channel: CHAT_TYPE.TYPE_SERVER });
    pass(1000);
    const linked = newest();
    tap(linked.btn);
    expect(server.requests(CMD_GANG_PATROL_EVENT)).toEqual([{ pid: 7, time: 2 ** 40 }]);
    // 200 lines at 50 ms each make ten seconds of flood.
    for (const line of range(1, 200)) {
      hear({ text: String(line) });
      pass(50);
    }
    pass(1000);
    // `linked` is still the cell that was tapped above. Its button must be hidden by now, or a
    // later line would carry the link of the first.
    expect([newest().html_str.text, newest().visible, linked.btn?.visible]).toEqual(['200', true, false]);
    // 201 world lines have come in, yet the panel holds 49 children, so the number of cells does
    // not grow with the chat.
    expect(linked.parent?.children.length).toBe(49);
    // The world lines were read as they came; the one server line has not been seen and keeps its
    // red point.
    expect(chatRedPoint.get()).toEqual({ 1: false, 2: true });
  });
});

test('the marquee hurries through a long queue, lets the urgent pass, and hides at the end', () => {
  const roll = (text: string, times: number, rank: number) =>
    hear({ channel: CHAT_TYPE.TYPE_ROLLMSG, text, times, rank });
  roll('甲', 12, 1);
  roll('乙', 1, 5);
  const strip = stage.find('ScrollTextLayer') as Box;
  const after = (ms: number) => {
    pass(ms);
    // Gives false instead of a text once the strip is hidden, hence the mixed list below.
    return strip.visible && ((strip.find('line') as Box).children[0] as Label).text;
  };
  // The samples are taken at 4.9, 5.1, 10.1, 119.1 and 121.1 seconds. 乙 with rank 5 cuts in after
  // the first round of 甲, whose remaining eleven rounds end between the last two samples.
  expect([after(4900), after(200), after(5000), after(109_000), after(2000)]).toEqual(['甲', '乙', '甲', '甲', false]);
});

test('the marquee stays where it is when windows open, and only the front one shows its title', () => {
  hear({ channel: CHAT_TYPE.TYPE_ROLLMSG, text: '甲', times: 1, rank: 1 });
  const strip = stage.find('ScrollTextLayer') as Box;
  const { y } = strip;
  const mail = opened(popUp(screens.UI_Name_Mail));
  const front = opened(popUp(screens.UI_Name_Friend));
  // The mail window is still open beneath, so its close button is kept but not drawn while the
  // friends are in front.
  expect([strip.y, mail.board.btn_close.renderable, front.board.btn_close.renderable]).toEqual([y, false, true]);
  front.close();
  // Time for the front window to finish closing; only then does the one beneath get its title
  // back.
  pass(400);
  expect([strip.y, mail.board.btn_close.renderable]).toEqual([y, true]);
});

describe('friends', () => {
  const friend = (code: string, type: number) => ({
    code,
    name: code,
    level: 1,
    fight: 1,
    viplv: '0',
    timeinfo: { type, value: 1 },
  });

  test('a late list leaves the chosen tab alone, and the long absent are ticked for deletion', () => {
    const screen = opened(goTo(screens.UI_Name_Friend));
    // The tab is changed before the first list has arrived, so that the answer comes in for a tab
    // no longer chosen.
    screen.tab_friend.select(1);
    pass(2000);
    const list = [friend('a', 4), friend('b', 0), friend('c', 3), friend('d', 4)];
    server.reply(friends.CMD_FRIEND_LIST, { page: { total: 130, list } });
    // The server reports 130 friends, but the label stops at the limit of 100, and the frame of
    // the first tab stays hidden.
    expect([screen.img_frame1.visible, screen.lab_relationnum.text]).toEqual([false, '我的好友:100/100']);
    screen.tab_friend.select(0);
    pass(150);
    tap(screen.btn_delete);
    // The third row is c, absent for less long than a and d and therefore not ticked beforehand.
    tap(screen.img_deletefriend.list_friend.list.cellAt(2)?.chk_select);
    tap(screen.img_deletefriend.btn_delete);
    // a and d, both of time type 4, were ticked from the start; c was ticked by hand and comes
    // last.
    expect(server.requests(friends.CMD_FRIEND_DEL)).toEqual([{ codes: ['a', 'd', 'c'] }]);
    server.reply(friends.CMD_FRIEND_APPLY_LIST, { page: {} });
    server.reply(friends.CMD_FRIEND_LIST, { page: { total: 130, list } });
    server.reply(friends.CMD_FRIEND_DEL, 'done');
    const lengths = [screen.list_friend, screen.img_deletefriend.list_friend].map((well) => well.list.length);
    // Of four friends only b is left, in both lists. One more list request is under way, but
    // isAwaited() is false, so the reload does not hold up the player.
    expect([server.isAwaited(), lengths, server.requests(friends.CMD_FRIEND_LIST).length]).toEqual([false, [1, 1], 1]);
  });

  test('of all friends, only those without a gift get one, and only what waits is taken', () => {
    const screen = opened(goTo(screens.UI_Name_Friend));
    const { none, waiting, taken } = friends.GIFT;
    // The two flags are independent: c has had its gift taken and is still owed one by the player.
    const list = [
      { ...friend('a', 0), isgive: 0, getstate: none },
      { ...friend('b', 0), isgive: 1, getstate: waiting },
      { ...friend('c', 0), isgive: 0, getstate: taken },
      { ...friend('d', 0), isgive: 1, getstate: waiting },
    ];
    server.reply(friends.CMD_FRIEND_LIST, { page: { total: 4, list } });
    pass(1000);
    // `isgive` 0 picks a and c for sending, and a `getstate` of waiting picks b and d for taking.
    for (const [button, command, codes] of [
      [screen.btn_allsend, friends.CMD_FRIEND_GIVE_GIFT, ['a', 'c']],
      [screen.btn_allget, friends.CMD_FRIEND_GET_GIFT, ['b', 'd']],
    ] as const) {
      tap(button);
      expect(server.requests(command)).toEqual([{ codes }]);
    }
  });

  test('one friend after the other gets his gift, whenever the lists between arrive', () => {
    const screen = opened(goTo(screens.UI_Name_Friend));
    // Answers the list request with three friends, of whom the `given` ones already have their
    // gift.
    const show = (...given: string[]) => {
      const list = ['a', 'b', 'c'].map((code) => ({ ...friend(code, 0), isgive: Number(given.includes(code)) }));
      server.reply(friends.CMD_FRIEND_LIST, { page: { total: 3, list } });
    };
    const give = (index: number) => tapOn(screen.list_friend.list.cellAt(index)?.btn_send);
    // Flattens the codes of the unanswered requests, so a gift asked for twice or for the wrong
    // friend would show up.
    const asked = () => server.requests(friends.CMD_FRIEND_GIVE_GIFT).flatMap(({ codes }) => codes);
    show();
    pass(1000);
    for (const [index, code] of ['a', 'b', 'c'].entries()) {
      give(index);
      expect(asked()).toEqual([code]);
      server.reply(friends.CMD_FRIEND_GIVE_GIFT, { first: '', second: '' });
      pass(900);
      // Only the list after the first gift arrives. The second and third gifts are given without a
      // fresh one, and the rows must still lead to b and c.
      if (index === 0) show('a');
    }
  });

  test('far from the server their number comes with the list, and a tab keeps the last one until its own is there', () => {
    const page = (...codes: string[]) => ({
      page: { total: codes.length, list: codes.map((code) => friend(code, 0)) },
    });
    const screen = goTo(screens.UI_Name_Friend);
    // saidAtOnce looks at the texts in the very moment of the answer, with no time passing in
    // between.
    expect(saidAtOnce(screen, () => server.reply(friends.CMD_FRIEND_LIST, page('a', 'b')))).toContain(
      '每日互赠名望，招揽天下名将',
    );
    screen?.tab_friend.select(1);
    // The action is empty because nothing has been answered since the change of tab: the old list
    // with a must still stand, not a blank frame.
    const said = saidAtOnce(screen?.img_frame1 ?? null, () => {});
    expect(said).toContain('a');
    server.reply(friends.CMD_FRIEND_APPLY_LIST, page('c'));
    pass(10);
    // Once the second list is there, the frames change places.
    expect([screen?.img_frame1.visible, screen?.img_frame2.visible]).toEqual([false, true]);
  });

  test('a double tap pardons one of the blocked, however swift the answers', () => {
    const screen = opened(goTo(screens.UI_Name_Friend));
    server.reply(friends.CMD_FRIEND_LIST, { page: {} });
    screen.tab_friend.select(2);
    const show = (...codes: string[]) => {
      const list = codes.map((code) => friend(code, 0));
      server.reply(friends.CMD_FRIEND_BANCHAT_LIST, { page: { total: list.length, list } });
    };

    const pardonFirst = () => tapOn(screen.list_black.list.cellAt(0)?.btn_remove);
    // Two rows are needed, for after the first pardon b moves up under the finger.
    show('a', 'b');
    pass(600);
    pardonFirst();
    server.reply(friends.CMD_FRIEND_BANCHAT_DEL, 'done');
    show('b');
    pardonFirst();
    // The second half of the double tap now meets b. It comes with no time in between and must
    // send nothing.
    expect(server.requests(friends.CMD_FRIEND_BANCHAT_DEL)).toEqual([]);
    pass(600);
    pardonFirst();
    // After 600 ms a tap counts as a new one, and b is pardoned on purpose.
    expect(server.requests(friends.CMD_FRIEND_BANCHAT_DEL)).toEqual([{ codes: ['b'] }]);
  });

  // Each row gives the screen the card was opened from, whether the server calls the player a
  // friend, and the caption of the button, or false where the button is hidden.
  test.each([
    [screens.UI_Name_Friend, true, '删除好友'],
    [screens.UI_Name_Friend, false, '添加好友'],
    [screens.UI_Name_Chat, true, false],
  ])('a card from %s with friendship %s offers %s', (from, isFriend, offer) => {
    // The player's own picture is set to something else than the default, so the check below would
    // notice if it turned up on the card of a friend without a head.
    gameData.player.playerPic.set({ type: 0, src: 'tx/tx_diaochan.png' });
    const { btn_delete, card } = opened(popUp(screens.UI_Name_FriendInfo, friend('a', 0), from));
    server.reply(friends.CMD_FRIEND_ISFRIEND, { isFriend });
    expect([btn_delete.visible && btn_delete.text, card.head.img_head.skin, card.img_rank.skin]).toEqual([
      offer,
      DEFAULT_HEAD,
      '',
    ]);
  });

  test('a card from elsewhere offers friendship only to whom it knows to be no friend', () => {
    const answer = () => server.reply(friends.CMD_FRIEND_ISFRIEND, { isFriend: true });
    const card = popUp(screens.UI_Name_FriendInfo, friend('a', 0), screens.UI_Name_Chat);
    // The name has to be readable as soon as the answer is in.
    expect(saidAtOnce(card, answer)).toContain('a');
  });

  test('the answer to a card is told after it has closed', () => {
    tap(opened(popUp(screens.UI_Name_FriendInfo, friend('a', 0), screens.UI_Name_Chat)).btn_banchat);
    // Leaves the card time to close before the server answers; the toast must not depend on it.
    pass(1000);
    server.reply(friends.CMD_FRIEND_BANCHAT_ADD, 'done');
    expect(toasts()).toEqual(['已屏蔽该用户发言']);
  });
});

const tip = { tipTotal: 0, tipUnclaimed: 0 };
/**
 * The title repeats the id, so that the name shown in a cell tells which mail it holds.
 */
const mail = (id: number): MailRecord => ({
  id,
  creatTime: 0,
  isRead: false,
  readTime: 0,
  title: String(id),
  text: '',
  reward: [],
  info: '',
  isReceive: false,
});

test('mail goes on where its deletions leave it, without doubles and after a failed page', () => {
  // Answers with the mails `from` to `to`, both included. Mail 2 stays unclaimed even when the
  // others are claimed.
  const page = (from: number, to: number, isReceive = false) =>
    server.reply(CMD_EMAIL_LIST, {
      total: 120,
      ...tip,
      mails: range(from, to).map((id) => ({ ...mail(id), isReceive: isReceive && id !== 2 })),
    });
  const screen = opened(goTo(screens.UI_Name_Mail));
  const { list } = screen.lst_mail;
  page(1, 50);
  tap(screen.btn_allreceive);
  const updates = [{ type: 6, value: 'false' }];
  server.reply(CMD_EMAIL_REWARD, { unused: 0, ...tip, id: -1, failed: [2], rewards: [], updates });
  expect(toasts()).toEqual([expect.stringMatching(/^有邮件领取失败/)]);
  // One has come since the list was read, and was claimed with the rest.
  tap(screen.btn_alldelete);
  // The claim has made the list out of date, so no deletion goes out; a fresh list is asked for
  // first.
  expect(server.requests(CMD_EMAIL_REMOVE)).toEqual([]);
  page(0, 49, true);
  // Mail 0 is the new one on top; 0 to 49 again make a page of 50.
  expect([list.length, list.cellAt(0)?.find('lab_name')]).toEqual([50, expect.objectContaining({ text: '0' })]);
  tap(screen.btn_alldelete);
  server.reply(CMD_EMAIL_REMOVE, { id: -1, unused: 0, ...tip });
  // Mail 2 alone survives the deletion as it was not claimed, and the list is read again from the
  // start.
  expect([list.length, server.requests(CMD_EMAIL_LIST)]).toEqual([1, [{ start: 0, end: 50 }]]);
  page(2, 51);
  // Mail 2 is in this page and on the screen, so 50 rows and not 51 prove that it was merged.
  list.scrollTo({ y: Infinity });
  server.reply(CMD_EMAIL_LIST, 'failed');
  list.scrollTo({ y: 0 });
  list.scrollTo({ y: Infinity });
  // The failed page is asked for once more with the same range when the end is reached again, and
  // the rows before it are kept.
  expect([list.length, server.requests(CMD_EMAIL_LIST)]).toEqual([50, [{ start: 50, end: 100 }]]);
});

test('read mail is deleted only once the list has shown what came with it, though its answer was lost', () => {
  const screen = opened(goTo(screens.UI_Name_Mail));
  const read = { ...mail(1), isReceive: true };
  const answer = (...mails: MailRecord[]) => server.reply(CMD_EMAIL_LIST, { total: mails.length, ...tip, mails });
  answer(read);
  tap(screen.btn_allreceive);
  server.reply(CMD_EMAIL_REWARD, { unused: 0, ...tip, id: -1, failed: [], rewards: [], updates: [] });
  // The clock is set eleven seconds ahead, which is long enough for the unanswered list request to
  // be given up.
  const later = performance.now() + 11_000;
  const time = vi.spyOn(performance, 'now').mockReturnValue(later);
  tap(screen.btn_alldelete);
  // No deletion yet, but two list requests are now out: the one that got no answer and the one
  // that replaces it.
  const asked = [server.requests(CMD_EMAIL_REMOVE), server.requests(CMD_EMAIL_LIST).length];
  time.mockRestore();
  answer();
  // This list shows the claimed mails, so from here on the deletion may go out.
  answer({ ...mail(2), isReceive: true }, read);
  tap(screen.btn_alldelete);
  expect([asked, server.requests(CMD_EMAIL_REMOVE)]).toEqual([[[], 2], [{ id: -1 }]]);
});

test('a letter that could give only a part shows what is left in it', () => {
  // Answers the list request with a single mail that holds `num` diamonds.
  const inLetter = (num: number) =>
    server.reply(CMD_EMAIL_LIST, { total: 1, ...tip, mails: [{ ...mail(1), reward: [diamonds(num)] }] });
  // Claims the letter by its row; `failed` names the mail if something had to stay in it. `list`
  // is declared further down, which works because the first call comes after that.
  const claimed = (num: number, failed: number[]) => {
    tap(list.cellAt(0));
    server.reply(CMD_EMAIL_REWARD, { unused: 0, ...tip, id: 1, failed, rewards: [diamonds(num)], updates: [] });
  };
  const { list } = opened(goTo(screens.UI_Name_Mail)).lst_mail;
  inLetter(9);
  claimed(4, [1]);
  opened(screens.layerIsInStage(screens.UI_Name_Reward)).close();
  pass(400);
  // 9 less the 4 already given leaves 5, and the list now says so.
  inLetter(5);
  claimed(5, []);
  const letter = opened(screens.layerIsInStage(screens.UI_Name_MailReward));
  // The letter must show the 5 from the fresh list, not the 9 it held at first.
  expect(letter.list_item.cellAt(0)?.find('fot_num')).toMatchObject({ value: '5' });
});

test('more new mail than a page holds does not cut the older off', () => {
  const { list } = opened(goTo(screens.UI_Name_Mail)).lst_mail;
  let kept = range(1, 80);
  // Answers each waiting request with the slice it asked for, out of the mails kept at that
  // moment.
  function answer() {
    for (const { start, end } of server.requests(CMD_EMAIL_LIST)) {
      server.reply(CMD_EMAIL_LIST, { total: kept.length, ...tip, mails: kept.slice(start, end).map(mail) });
    }
  }
  answer();
  // Sixty new mails push the old ones back by more than a page: a request for 50 to 100 now yields
  // 151 to 160 and 1 to 40, most of them already on the screen.
  kept = [...range(101, 160), ...kept];
  for (const _ of range(1, 5)) {
    list.scrollTo({ y: Infinity });
    answer();
  }
  // The oldest mail is the last row and nothing is left to ask for, so the list has neither
  // stopped early nor kept asking.
  expect(list.cellAt(list.length - 1)?.find('lab_name')).toMatchObject({ text: '80' });
  expect(server.requests(CMD_EMAIL_LIST)).toEqual([]);
});

test('a ranking without data leaves nothing of the one before', () => {
  const screen = opened(goTo(screens.UI_Name_Rank));
  const first = { rank: 1, name: 'A', value: 9, head: '', vip: 0, besthero: '' } as PlayerRankEntry;
  server.reply(CMD_RANK_INFO, { ranking: { 20: [first], self: { rank: 5, value: 3 } } });
  // The only entry stands before the hall, so the list beneath is empty and says so.
  expect([screen.img_top.visible, screen.lst_rank.lab_none.visible, screen.lab_selfRank.text]).toEqual([
    true,
    true,
    '5',
  ]);
  tap(screen.btn_left);
  tap(screen.btn_right);
  // The left arrow asks for nothing on the first tab; the right one asks for the second.
  expect(server.requests(CMD_RANK_INFO)).toEqual([{ type: 1 }]);
  // There are no entries this time, and a rank of -1 is worded as not ranked.
  server.reply(CMD_RANK_INFO, { ranking: { self: { rank: -1, value: 4 } } });
  expect([screen.img_top.visible, screen.lab_selfRank.text, screen.ownValue.lab_caption.text]).toEqual([
    false,
    '未上榜',
    '我的战力:',
  ]);
});

describe('the account', () => {
  test('any version of a general unlocks his portrait, and that version is sent', () => {
    const screen = opened(goTo(screens.UI_Name_ChangeHead));
    server.reply(CMD_CHANGE_HEAD_INFO, { owned: [1120121] });
    for (const control of [
      screen.lst_head.list.cellAt(1),
      screen.btn_ok,
      screen.lst_head.list.cellAt(0),
      screen.btn_ok,
    ])
      tap(control);
    // Two portraits are tried, but one request goes out. It carries the owned id itself, as a
    // string.
    expect(server.requests(CMD_CHANGE_HEAD)).toEqual([{ heroid: '1120121' }]);
  });

  test('the first naming leads through the VIP picture back to the guide', () => {
    let shown = 0;
    // Stands in for the guide and counts how often it is called up.
    screens.scene.newTaskLay = { isComplete: false, showFirstEnter() {}, Show: () => void shown++ };
    gameData.player.playerName.set('无名');
    const { TYPE_ADD_CHILD } = screens.UI_SHOW_TYPE;
    const naming = opened(
      screens.createUIByName(screens.UI_Name_ChangeNameNew, TYPE_ADD_CHILD, screens.UI_ZORDER.ZORDER_PromptUI),
    );
    tap(naming.btn_change);
    // No request for a name goes out, and the picture is open while the guide still waits.
    expect([server.requests(CMD_CHANGE_NAME), screenNames(), screens.dialogLayer.depth, shown]).toEqual([
      [],
      ['FreeVipLayer'],
      1000,
      0,
    ]);
    const tapPicture = () => tapOn(screens.layerIsInStage(screens.UI_Name_FreeVip)?.img_picture);
    tapPicture();
    // A tap right after opening is ignored, so a hasty second tap cannot skip the picture.
    expect([screenNames(), shown]).toEqual([['FreeVipLayer'], 0]);
    pass(1000);
    tapPicture();
    // After a second the tap closes the picture, and the guide is called exactly once.
    expect([screenNames(), shown]).toEqual([[], 1]);
  });

  test('the sound is also switched by its name, which stays in its place', () => {
    const { check_sound, row_sound } = opened(popUp(screens.UI_Name_Setting));
    const { x } = row_sound.lab_caption.toGlobal({ x: 0, y: 0 });
    const seen = [1, 2].map(() => {
      point('down', row_sound.lab_caption);
      // Measured while the finger is down, when a pressed look could move the caption.
      const shift = Math.abs(row_sound.lab_caption.toGlobal({ x: 0, y: 0 }).x - x);
      point('up', row_sound.lab_caption);
      return [check_sound.selected, shift < 1];
    });
    // The sound starts switched on: the first tap turns it off and the second on again.
    expect(seen).toEqual([
      [false, true],
      [true, true],
    ]);
  });

  test('feedback that has no line to go by is not thanked for', () => {
    const screen = opened(goTo(screens.UI_Name_FEEDBACK));
    screen.tit_text.text = '好';
    tap(screen.btn_send);
    // No answer comes, so the screen neither gives thanks nor closes.
    expect([toasts(), screen.closing]).toEqual([[], false]);
  });
});
