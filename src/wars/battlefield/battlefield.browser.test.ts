/*
 * Drives the battlefield's windows through a scripted server and a clock moved by hand, then
 * compares texts, visibility, toasts and the requests sent. The boss tests share `bossReply` for
 * the records and `openWith` for a screen that already has its answer. Time passes either through
 * `wait`, second by second, or through one jump of the server clock when a missed moment is the
 * point. `freshGame` runs before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { DAY, getTimeNow, HOUR, MINUTE, SECOND, setServerTime } from '@/core/clock';
import { range } from '@/core/numbers';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { UI_Name_LSZC, UI_Name_LSZC_PlayerDetail, UI_Name_LSZC_Rank, UI_Name_LSZC_Ready } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { CMD_LSZC_BOSS_FIGHT, CMD_LSZC_BOSS_INFO, CMD_LSZC_BOSS_RANK, CMD_LSZC_FIGHT_INFO } from './messages';

beforeEach(freshGame);

/**
 * Moves the server clock and the timers together in steps of one second, so that code checking the
 * clock on a timer meets each second instead of one leap.
 */
function wait(seconds: number) {
  for (const _ of range(1, seconds)) {
    setServerTime(getTimeNow() + SECOND);
    pass(SECOND);
  }
}

/** The four come out at `opensIn`; the rare one is out until `rareLeavesIn`. */
function bossReply(opensIn: number, rareLeavesIn?: number, isbossfight = {}) {
  const now = getTimeNow();
  // One of three points of life gives the 33.33% expected below; a boss still waiting shows 100%
  // regardless.
  const life = { hp: 1, maxhp: 3 };
  const regular = range(101, 104).map((id) => ({ id, opentime: now + opensIn, endtime: now + HOUR, ...life }));
  // Without `rareLeavesIn` the opening is -1, the mark of a boss not called up. With it he came
  // out a minute ago and leaves after that time.
  const rare = { id: 105, opentime: rareLeavesIn ? now - MINUTE : -1, endtime: now + (rareLeavesIn ?? 0), ...life };
  return { week: 1, bosses: [...regular, rare], attacks: { isbossfight } };
}

/**
 * The reply comes after the screen is opened, since it answers the question the screen asks on
 * opening.
 */
function openWith(reply: ReturnType<typeof bossReply>) {
  const server = fakeServer();
  const screen = opened(goTo(UI_Name_LSZC));
  server.reply(CMD_LSZC_BOSS_INFO, reply);
  return { server, screen };
}

test('bosses come out by the clock, and all four make one request', () => {
  const { server, screen } = openWith(bossReply(3 * SECOND));
  const { img_refresh, lab_hp, panel_boss } = screen.img_boss.img_boss0;
  // The boss opens in three seconds, so this tap must send no fight, which the empty second list
  // below confirms.
  tap(panel_boss);
  wait(1);
  expect([img_refresh.visible, lab_hp.text, screen.img_boss.img_big.lab_name.text]).toEqual([true, '100%', '???']);
  expect([server.requests(CMD_LSZC_BOSS_INFO), server.requests(CMD_LSZC_BOSS_FIGHT)]).toEqual([[], []]);
  // Six seconds in all have passed now, three beyond the opening. The four bosses share one
  // opening time and must share one request too.
  wait(5);
  expect([img_refresh.visible, lab_hp.text]).toEqual([false, '33.33%']);
  expect(server.requests(CMD_LSZC_BOSS_INFO)).toHaveLength(1);
});

test('a rare boss who stays gone is asked about ever less often, and never from the other tab', () => {
  // The rare boss leaves after one second and the server never answers again, so the screen goes
  // on asking.
  const { server, screen } = openWith(bossReply(-MINUTE, SECOND));
  wait(20);
  const asked = server.requests(CMD_LSZC_BOSS_INFO).length;
  // Asking every second would give about twenty requests; four or five in twenty seconds show the
  // growing pauses. Two values are allowed because the exact second of a request may shift.
  expect([4, 5]).toContain(asked);
  screen.tab_sel.select(0);
  const own = { point: 0, weak: 0, weaktime: -1, weakitem: 0, insure: 0, totalinsure: 0 };
  // The grouping ends in an hour, so nothing is due during the forty seconds that follow.
  server.reply(CMD_LSZC_FIGHT_INFO, { week: 1, endTime: getTimeNow() + HOUR, opponents: [], own });
  wait(40);
  expect(server.requests(CMD_LSZC_BOSS_INFO)).toHaveLength(asked);
  expect(server.requests(CMD_LSZC_FIGHT_INFO)).toEqual([]);

  // The regrouping is noticed even when its very second is slept through.
  setServerTime(getTimeNow() + 2 * HOUR);
  // The clock has leapt an hour past the end of the grouping. A little over a second of timers
  // must be enough for the screen to ask again, and `over` then leads back to the boss tab.
  pass(1300);
  server.reply(CMD_LSZC_FIGHT_INFO, 'over');
  pass(200);
  expect([toasts(), screen.img_boss.visible]).toEqual([['今天活动已结束'], true]);
});

test('a boss is not attacked again before his time', () => {
  // Boss 101 was attacked twelve seconds ago, while 102 has no entry. The first tap therefore
  // yields only a toast with 10 to 19 seconds left, and the second sends the one request.
  const { server, screen } = openWith(bossReply(-MINUTE, undefined, { 101: getTimeNow() - 12 * SECOND }));
  tap(screen.img_boss.img_boss0.panel_boss);
  tap(screen.img_boss.img_boss1.panel_boss);
  expect(toasts()).toEqual([expect.stringMatching(/^1\d秒后才可再次攻击$/)]);
  expect(server.requests(CMD_LSZC_BOSS_FIGHT)).toEqual([{ id: 102 }]);
});

test('the sign-up counts down to the battle and opens it, or to the next day once it is over', () => {
  fakeServer();
  const now = getTimeNow();
  const late = opened(goTo(UI_Name_LSZC_Ready, { sign: 0, startTime: now - 2 * HOUR, endTime: now - HOUR }));
  // The battle began two hours ago and is over, so the next is 22 hours away, or 79200 seconds. A
  // precision of -2 tolerates a difference of less than 50 seconds.
  expect(late.lab_time.secondsLeft).toBeCloseTo((DAY - 2 * HOUR) / SECOND, -2);
  late.close();
  pass(SECOND);
  // Any sign other than -1 counts as signed up, so 0 lets the player in once the two seconds are
  // over.
  opened(goTo(UI_Name_LSZC_Ready, { sign: 0, startTime: getTimeNow() + 2 * SECOND, endTime: now + HOUR }));
  wait(3);
  expect(screenNames()).toEqual([UI_Name_LSZC]);
});

test('a card may come as text, and a looted lord is not challenged', () => {
  let challenges = 0;
  const info = JSON.stringify({ name: '甲', level: 60, vip: 0, head: '', code: '7' });
  // No attempts to loot him remain, and `weak` is absent, which must read as level 0.
  const opponent = { id: 'a', type: 0, besthero: { heroid: 0 }, times: 0, point: 1, lootpoint: 1, info };
  const screen = opened(goTo(UI_Name_LSZC_PlayerDetail, { ...opponent, challenge: () => challenges++ }));
  tap(screen.btn_tiaozhan);
  expect([screen.lab_name.text, screen.lab_xrlv.text, screen.btn_zhenxing.visible]).toEqual(['甲', 'Lv.0', false]);
  expect([challenges, toasts()]).toEqual([0, ['被掠夺已达最大次数']]);
});

test('a ranking without its list shows no own entry either', () => {
  const server = fakeServer();
  const { img_myself } = opened(goTo(UI_Name_LSZC_Rank, 103, 2));
  // The own entry is there, but the list under `20` is missing, and that alone must keep the own
  // row hidden.
  server.reply(CMD_LSZC_BOSS_RANK, { ranking: { self: '{"name":"甲","sid":1,"vip":0,"head":""}' } });
  expect(img_myself.visible).toBe(false);
});
