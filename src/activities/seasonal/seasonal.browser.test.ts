/*
 * Drives the seasonal screens and the feast against a fake server. A test opens a screen, feeds it
 * answers by hand, taps or lets time pass, and then reads the texts, the visibility or the
 * requests that result. `beforeEach` gives each test a fresh game and a server of its own, so no
 * state carries over. Answers come only when a test gives them, which lets it look at a screen
 * while a request is still open.
 */
import { beforeEach, expect, test } from 'vitest';
import { DAY, getTimeNow, HOUR } from '@/core/clock';
import { CMD_ACT_OPEN } from '@/core/messages';
import type { Box, Label } from '@/engine';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { UI_Name_ActCompetition, UI_Name_ActionQTSY, UI_Name_ActQRQD, UI_Name_SevenDay } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { CMD_ACT_SEVEN2_REWARD, FEAST_INFO } from '../feast/messages';
import * as messages from './messages';

/**
 * A missing cell or label gives undefined, so the expectation fails with a readable difference and
 * no exception.
 */
const textOf = (node: Box | undefined, name: string) => (node?.find(name) as Label | undefined)?.text;

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
});

test('a claim on an earlier day of the carnival stays on that day and tab, and moves the task to the end', () => {
  const screen = opened(goTo(UI_Name_SevenDay));
  // Both tasks are finished at 45, against targets of 20 and 30, so it is the claim alone that
  // changes their order.
  const carnival = { day: 3, finish: { 102: { value: 45 }, 103: { value: 45 } } };
  server.reply(messages.CARNIVAL_INFO, { carnival });
  tap(screen.days.find('img_day1') as Box);
  screen.list_tab?.select(1);
  // Looks the cell up anew at each call, since the top of the list shows another task after the
  // claim.
  const first = () => screen.list_array.list.cellAt(0);
  expect(textOf(first(), 'lab_pro')).toBe('(45/20)');
  tap(first()?.btn_get as Box);
  const claimed = { ...carnival, rewards: [102] };
  server.reply(messages.CMD_ACT_SEVEN_GET, { unused: 0, carnival: claimed, rewards: [], updates: [] });
  // Index 0 is the first day, although the carnival is on its third. Task 102 has moved down, so
  // 103 with its target of 30 is now on top.
  expect([screen.days.selectDayIndex, textOf(first(), 'lab_pro')]).toEqual([0, '(45/30)']);
});

test('the competition shows hundredths as percent and what a vacant place takes, and a refused day nobody from the day before', () => {
  const screen = opened(goTo(UI_Name_ActCompetition));
  server.reply(messages.COMPETITION_INFO, { race: { day: 5 } });
  const top = [{ name: '子龙', pid: 7, value: 10250 }];
  // The values are hundredths of a percent and are cut, not rounded: 10250 shows as 102% and 875
  // as 8%.
  server.reply(messages.CMD_ACT_OPENSER_RANK, { top, own: { rank: 11, value: 875 }, isComplete: false });
  const first = () => ['lab_name', 'lab_info'].map((name) => textOf(screen.list_rank.list.cellAt(0), name));
  expect([...first(), screen.lab_rank.text, screen.lab_num.text]).toEqual([
    '子龙',
    '助战加成:102%',
    '未上榜',
    '助战加成:8%',
  ]);
  // Only one place is taken, so the fourth is vacant and names what it requires.
  expect(textOf(screen.list_rank.list.cellAt(3), 'lab_required')).toBe('上榜需助战加成:75%');
  // The index counts from 0, so this is the sixth day. The refusal must leave neither the name 子龙
  // nor a remaining time on the screen.
  screen.onSelect(5);
  server.reply(messages.CMD_ACT_OPENSER_RANK, 'closed');
  expect([...first(), screen.lab_time.text]).toEqual(['虚位以待', '精炼加成:160%', '']);
});

test('while the holders of another day are awaited, only they are missing', () => {
  const screen = opened(goTo(UI_Name_ActCompetition));
  const standing = { top: [], own: {}, isComplete: false };
  server.reply(messages.COMPETITION_INFO, { race: { day: 2 } });
  server.reply(messages.CMD_ACT_OPENSER_RANK, standing);
  const isShown = () => [screen.list_day.renderable, screen.list_rank.list.cellAt(0)?.find('lab_name')?.renderable];
  pass(10);
  expect(isShown()).toEqual([true, true]);
  screen.onSelect(2);
  pass(10);
  // The second request is still unanswered here: the names of the old day are hidden while the
  // list of days stays.
  expect(isShown()).toEqual([true, false]);
  server.reply(messages.CMD_ACT_OPENSER_RANK, standing);
  pass(10);
  expect(isShown()).toEqual([true, true]);
});

test('a race that was looked at on its eve runs once its day has come', () => {
  const screen = opened(goTo(UI_Name_ActCompetition));
  server.reply(messages.COMPETITION_INFO, { race: { day: 2 } });
  // Index 2 is the third day, one ahead of the server's day 2, so it has not begun and shows no
  // time.
  screen.onSelect(2);
  const shown = () => [screen.list_day.cellAt(2)?.img_tag.skin, screen.lab_time.text !== ''];
  expect(shown()).toEqual(['tongyong/kfzb_wkq.png', false]);
  // The selection is left alone. The new day by itself has to change the tag and start the clock.
  server.reply(messages.COMPETITION_INFO, { race: { day: 3 } });
  expect(shown()).toEqual(['tongyong/kfzb_jxz.png', true]);
});

test('the feast counts down to the end of its own day, and closes when it is over', () => {
  const screen = opened(goTo(UI_Name_ActionQTSY));
  // The start lies one day and 21.5 hours back, so the second day has 24 - 21.5 = 2.5 hours left.
  // That reads 02:30, or 02:29 once a moment has passed.
  server.reply(FEAST_INFO, { feast: { start: getTimeNow() - DAY - 21.5 * HOUR } });
  expect(screen.img_acttype2.lab_time.text).toMatch(/^02:(29|30)/);
  server.push(CMD_ACT_OPEN, { type: 18, open: false });
  pass(600);
  expect([screenNames().includes('ActQTSYLayer'), toasts()]).toEqual([false, ['活动已关闭']]);
});

// The two levels lie on either side of the limit: on 149 the tap sends one request, on 150 it
// sends none.
test.each([
  [149, '剩余次数:10次', 1],
  [150, '主公已满级', 0],
])('on level %d the feast says "%s" of its experience', (level, words, requests) => {
  gameData.game.playerLv.set(level);
  const screen = opened(goTo(UI_Name_ActionQTSY));
  server.reply(FEAST_INFO, { feast: { start: getTimeNow() - 2 * DAY } });
  pass(1000);
  tap(screen.img_acttype3.btn_exchange);
  expect(screen.img_acttype3.lab_num3_1.text).toBe(words);
  expect(server.requests(CMD_ACT_SEVEN2_REWARD)).toHaveLength(requests);
});

test('a second tap in the shop of the feast buys nothing until the first is answered', () => {
  const screen = opened(goTo(UI_Name_ActionQTSY));
  server.reply(FEAST_INFO, { feast: { start: getTimeNow() - DAY } });
  const buy = () => {
    pass(1000);
    tap(screen.img_acttype2.list_shop.list.cellAt(0)?.btn_buy as Box);
    return server.requests(CMD_ACT_SEVEN2_REWARD).length;
  };
  // Both counts are 1: the second tap adds no request while the first is open.
  expect([buy(), buy()]).toEqual([1, 1]);
  server.reply(CMD_ACT_SEVEN2_REWARD, 'noDiamonds');
  expect(buy()).toBe(1);
});

// With `index` 3, a sign-in of yesterday makes day 3 the current one, and a sign-in of today keeps
// it at 3 - 1 = 2, which is already signed.
test.each([
  ['yesterday', DAY, [{ daynum: 3 }]],
  ['today', 0, []],
])('after a sign-in %s, the holiday offers what is due', (_, ago, requests) => {
  const screen = opened(goTo(UI_Name_ActQRQD));
  const holiday = { start: 0, end: 0, index: 3, time: getTimeNow() - ago, reward: ['101', '102'] };
  server.reply(messages.HOLIDAY_INFO, { holiday });
  // Cells count from 0, so the taps fall on days 2, 4 and 3: one signed, one still to come, and
  // the one that may be due.
  for (const index of [1, 3, 2]) tap(screen.list_array.cellAt(index) as Box);
  expect(server.requests(messages.CMD_ACT_SEVENDAY_REWARD)).toEqual(requests);
});
