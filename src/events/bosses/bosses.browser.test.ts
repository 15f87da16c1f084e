/*
 * Drives the boss, rebellion and reward screens in a browser against a fake server. A test opens a
 * screen, answers its requests command by command, moves the clock and then checks labels,
 * buttons, open screens and the requests still unanswered. Replies have to follow the request they
 * answer, so the order of reply, tap and wait within a test is part of what it checks.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow, MINUTE, SECOND, setServerTime } from '@/core/clock';
import { PUSH_TIP } from '@/core/messages';
import { TIP_TYPE } from '@/core/tipTypes';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import { UI_Name_Bwzq, UI_Name_PDPL, UI_Name_PDPL_Reward, UI_Name_Tflb } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap } from '@/ui/testing';
import { CMD_PDPL_FIGHT, CMD_PDPL_INFO, CMD_PDPL_REWARD_INFO } from '../rebellion/messages';
import type { MailedRanks } from './MailedRanks';
import { type BrideRecord, CMD_BWZQ_INFO, CMD_BWZQ_REWARD, CMD_TFLB_INFO, CMD_TFLB_REWARD } from './messages';

beforeEach(freshGame);

const rewards = [{ type: 1, id: -1, num: 30 }];
/**
 * An open fight at half life: 5000 hundredths of a percent, with 600 seconds to go. The chest
 * tests override hpleft with 0, which turns the same record into a waiting chest.
 */
const LV_BU = {
  isopen: 1,
  hpleft: 5000,
  myrank: -1,
  mydamage: 0,
  mydamageper: 0,
  ranks: [],
  mycd: 0,
  nextopen: 600,
  mybuff: 0,
  nextbuffcost: 20,
  getbox: 0,
};

/**
 * The event opens in 1 minute, ends in 10 and returns in 60, whatever its state says; `record` is
 * spread last and so overrides any of it. The times of the player travel as JSON text inside the
 * reply, hence the stringify.
 */
function brideReply(record: Partial<BrideRecord>, times = {}) {
  const now = getTimeNow();
  const event = { index: 0, state: 3, curhp: 1, maxhp: 3, killtime: 0, ranks: [], ...record };
  const own = { rank: -1, damage: 0, rate: 0, reward: JSON.stringify({ rewardtime: 0, fighttime: 0, ...times }) };
  const day = { curopen: now + MINUTE, curend: now + 10 * MINUTE, nextopen: now + 60 * MINUTE };
  return { event: { ...day, ...event }, own };
}

/**
 * Moving the server's clock alone redraws nothing; the 200 ms let the screen's timers notice the
 * new time.
 */
function wait(ms: number) {
  setServerTime(getTimeNow() + ms);
  pass(200);
}

// Times are minutes from now, the last column is seconds on the clock. A kill 10 minutes ago
// leaves 7200 - 600 = 6600 seconds of the chest's two hours; at 121 minutes it is gone and the
// next opening counts. A claim 1440 minutes ago is older than the kill and does not use up this
// chest, while one 5 minutes ago does.
test.each([
  ['announced', { state: 2 }, {}, '即将开启', 60],
  ['running', {}, {}, '前去讨伐', 600],
  ['killed ten minutes ago', { curhp: 0, killtime: -10 }, { rewardtime: -1440 }, '领取奖励', 6600],
  ['claimed', { curhp: 0, killtime: -10 }, { rewardtime: -5 }, undefined, 600],
  ['with her chest gone', { state: 4, curhp: 0, killtime: -121 }, {}, '即将开启', 3600],
])('the bride, %s', (_, record: Partial<BrideRecord>, times: { rewardtime?: number }, button, seconds) => {
  const server = fakeServer();
  const { btn_tiaozhan2, lab_lasttime } = opened(goTo(UI_Name_Bwzq));
  // 0 has to stay 0, because it means "never"; added to the clock it would turn into a kill or
  // claim at this moment.
  const at = (minutes = 0) => minutes && getTimeNow() + minutes * MINUTE;
  server.reply(
    CMD_BWZQ_INFO,
    brideReply({ ...record, killtime: at(record.killtime) }, { rewardtime: at(times.rewardtime) }),
  );
  expect(btn_tiaozhan2.visible ? btn_tiaozhan2.text : undefined).toBe(button);
  // A precision of -1 allows a difference of just under 5 seconds.
  expect(lab_lasttime.secondsLeft).toBeCloseTo(seconds, -1);
});

test('an open screen keeps asking until the phase has changed, and asks when others end the fight', () => {
  const server = fakeServer();
  const screen = opened(goTo(UI_Name_Bwzq));
  // Built once and sent twice: by the second reply its opening time has already passed while the
  // state is still 2. The screen must ask again a second later instead of stopping at zero.
  const announced = brideReply({ state: 2 });
  server.reply(CMD_BWZQ_INFO, announced);
  wait(MINUTE);
  server.reply(CMD_BWZQ_INFO, announced);
  wait(SECOND);
  // An attack 12 seconds ago with 18 seconds left to wait means a rest of 30 seconds. Life 1 of 3
  // is cut, not rounded, to 33.33%.
  server.reply(CMD_BWZQ_INFO, brideReply({}, { fighttime: getTimeNow() - 12 * SECOND }));
  expect([screen.lab_percent.text, screen.lab_2.visible, screen.lab_fightcd.text]).toEqual([
    '33.33%',
    true,
    '00:00:18',
  ]);
  server.push(PUSH_TIP, { id: TIP_TYPE.TYPE_BWZQ_REWARD, record: { display: true } });
  wait(SECOND);
  expect(server.requests(CMD_BWZQ_INFO)).toHaveLength(1);
});

test('a chest is claimed once, and its rewards follow the lid', () => {
  const server = fakeServer();
  const screen = opened(goTo(UI_Name_Bwzq));
  server.reply(CMD_BWZQ_INFO, brideReply({ curhp: 0, killtime: getTimeNow() - MINUTE }));
  tap(screen.btn_tiaozhan2);
  server.reply(CMD_BWZQ_REWARD, { rewards, updates: [] });
  // This tap falls while the lid is still moving. It must send no second claim, and the reward
  // layer must not be up yet.
  tap(screen.btn_tiaozhan2);
  expect([server.requests(CMD_BWZQ_REWARD), screenNames()]).toEqual([[], ['BwzqLayer']]);
  pass(2000);
  expect([server.requests(CMD_BWZQ_INFO).length, screenNames()]).toEqual([1, ['BwzqLayer', 'RewardLayer']]);
});

test.each([false, true])('the rewards of a chest are shown, also if it is left while it opens: %s', (leaves) => {
  const server = fakeServer();
  const screen = opened(goTo(UI_Name_Tflb));
  server.reply(CMD_TFLB_INFO, { event: { ...LV_BU, hpleft: 0 } });
  tap(screen.btn_tiaozhan2);
  server.reply(CMD_TFLB_REWARD, { rewards, event: { ...LV_BU, hpleft: 0, getbox: 1 } });
  // Closing in the middle of the opening must not lose the rewards: the layer then appears without
  // the boss's screen beneath it.
  if (leaves) screen.close();
  pass(2000);
  expect(screenNames()).toEqual(leaves ? ['RewardLayer'] : ['TflbLayer', 'RewardLayer']);
  if (!leaves) expect(screen.btn_tiaozhan2.text).toBe('已领取');
});

test("a bride's bands name all four rewards side by side, and go with her day", () => {
  const server = fakeServer();
  goTo(UI_Name_Bwzq);
  server.reply(CMD_BWZQ_INFO, brideReply({}));
  const screen = opened(popUp('BwzqRewardLayer'));
  const { lst_rank } = screen.find('panel_0') as MailedRanks;
  const row = lst_rank.list.cellAt(0)?.lst_reward;
  const names = [0, 1, 2, 3].map((at) => row?.cellAt(at)?.lab_name?.text);
  // A scroll range of 0 means that the four rewards fit side by side.
  expect([names, row?.range.x]).toEqual([['将缘', '元宝', '钱币', '孙尚香'], 0]);
  const wasClosedBy = (index: number) => {
    server.reply(CMD_BWZQ_INFO, brideReply({ index }));
    pass(1000);
    return screen.destroyed;
  };
  // Index 0 is the same bride again and leaves the dialog open; index 1 is another bride and
  // closes it.
  expect([0, 1].map(wasClosedBy)).toEqual([false, true]);
});

test('the rebellion is asked about anew when others have brought a chest near or beaten the last rebel', () => {
  const server = fakeServer();
  const screen = opened(goTo(UI_Name_PDPL));
  const attempts = { chances: 3, buyed: 0, chancetime: 0, serverreward: 10, refreshsec: 600 };
  const round = { ...attempts, curindex: 20, curhpper: 10, isclear: false, myrank: -1, mydamage: 0, ranks: [] };
  server.reply(CMD_PDPL_INFO, { round });
  server.push(PUSH_TIP, { id: TIP_TYPE.TYPE_PDPL_BOXREWARD, record: { display: true } });
  server.reply(CMD_PDPL_INFO, { round: { ...round, curindex: 21 } });
  expect(screen.btn_boxReward.lab_boxPer.text).toBe('100%');
  tap(screen.btn_tiaozhan1);
  // The refusal shows that the screen's round is stale, so it asks for the round again; the next
  // reply answers that.
  server.reply(CMD_PDPL_FIGHT, 'outdated');
  server.reply(CMD_PDPL_INFO, { round: { ...round, curindex: 100, curhpper: 0, isclear: true } });
  pass(50);
  expect([screen.btn_tiaozhan1.visible, screen.img_cleared.visible]).toEqual([false, true]);
});

test('a late reply fills the reward tab that asked for it', () => {
  const server = fakeServer();
  const { tab_rank, lst_damage, lst_ach } = opened(goTo(UI_Name_PDPL_Reward));
  expect(server.requests(CMD_PDPL_REWARD_INFO)).toEqual([]);
  tab_rank.select(1);
  // The first tab is back in front before the reply arrives, so the reply must find its list by
  // who asked and not by which tab is open. Returning to the second tab must then send no new
  // request.
  tab_rank.select(0);
  const progress = { 101: { value: 1e8 }, 102: { value: 1e8 } };
  server.reply(CMD_PDPL_REWARD_INFO, { progress, claimed: [101] });
  tab_rank.select(1);
  expect([lst_damage.list.length, lst_ach.list.length, server.requests(CMD_PDPL_REWARD_INFO)]).toEqual([50, 0, []]);
  expect(lst_damage.list.cellAt(0)?.lab_name).toMatchObject({ text: '总伤害 9000万' });
});
