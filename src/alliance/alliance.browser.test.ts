/*
 * Exercises the alliance screens in a browser with a fake server: the hall and its wars,
 * donations, applications, members, recruiting, skills and logs. Every test begins as a member of
 * the same small alliance in a fresh game. The usual course is to open a screen, supply the
 * server's answer, tap, and compare texts, toasts and requests. Several tests depend on the order
 * of answers and taps, or on time passing between them, so their steps cannot be rearranged
 * freely.
 */
import { beforeEach, expect, test } from 'vitest';
import { DAY, getTimeNow, HOUR, setServerTime } from '@/core/clock';
import { range } from '@/core/numbers';
import { GANG_OFFICAL_TYPE } from '@/core/records';
import type { Box } from '@/engine';
import { CMD_LSZC_FIGHT_LOG, CMD_TYPE } from '@/logs/messages';
import { gameData, setGangData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { CMD_FRIEND_ISFRIEND } from '@/social/friends/messages';
import type { TextButton } from '@/ui/kit/buttons';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, tap, tapOn, toasts } from '@/ui/testing';
import { CMD_GANG_BOSS_INFO } from './boss/messages';
import { SortMember, withOffice } from './members/roll';
import * as m from './messages';
import { CMD_GANG_BATTLE_LITTLE_INFO, CMD_NEW_GANG_BATTLE_OPENINFO } from './warGates';

/**
 * Serves as both the caps and the studied levels, which puts skills 901 to 908 exactly at their
 * cap of 3.
 */
const ALL_SKILLS = Object.fromEntries(range(901, 908).map((id) => [id, 3]));
/**
 * The hall shows 3000 experience as 50.00%, so level 1 is expected to need 6000.
 */
const GANG = { id: 7, name: '桃园', simplename: '桃', flag: 0, level: 1, exp: 3000, count: 3, ownname: '刘备' };

beforeEach(async () => {
  await freshGame();
  setGangData(GANG);
});

test('the hall closes when the alliance is lost, even to a record without an id', () => {
  fakeServer();
  const hall = opened(goTo('GangMainLayer'));
  expect([hall.pro_exp.text, hall.closing]).toEqual(['50.00%', false]);
  // The record still exists but has no id, which has to count as having no alliance.
  setGangData({});
  expect(hall.closing).toBe(true);
});

// In state 0 the start time decides: one ahead gives a countdown, one that has passed gives the
// notice that the war is not open. State 3 means a rest whatever the time. The seconds are left
// open in the pattern because the clock may move on while the test runs.
test.each([
  [0, DAY + HOUR + 30_500, /^还有1天01:00:\d\d开启联盟血战$/],
  [0, -HOUR, /尚未开启/],
  [3, 0, /休息时间/],
])('the blood war in state %d, %d ms ahead, says why it is shut', (state, ahead, why) => {
  const server = fakeServer();
  const { btn_xmz } = opened(goTo('GangMainLayer'));
  server.reply(m.CMD_GANG_INFO, { gang: GANG, bloodWar: {}, state, startTime: getTimeNow() + ahead });
  tap(btn_xmz);
  expect(toasts()).toEqual([expect.stringMatching(why)]);
});

/**
 * Holds just some of a member's fields, hence the cast through `unknown`.
 */
const FRIEND = { pid: 2, offical: 0, code: '2', name: '吕布', level: 1, fight: 1, vip: 0 } as unknown as m.GangMember;

// Each case gives a text that must not wait for the server, how to open the window, and the answer
// that comes later. The level in the donation window, for instance, is already known from `GANG`.
test.each<[string, known: string, open: () => Box | null, answer: (server: ReturnType<typeof fakeServer>) => void]>([
  [
    'the hall',
    '桃园',
    () => goTo('GangMainLayer'),
    (server) => server.reply(m.CMD_GANG_INFO, { gang: GANG, bloodWar: { num: 3 }, state: 5, startTime: 0 }),
  ],
  [
    'the donation window',
    '联盟等级:1',
    () => goTo('GangContributeLayer'),
    (server) => server.reply(m.CMD_GANG_FINANCE_INFO, { record: { level: 1, progress: 19, info: 1 }, claimed: [] }),
  ],
  [
    'the skill window',
    '技能修炼',
    () => goTo('GangSkillLayer'),
    (server) => server.reply(m.CMD_GANG_SKILL_INFO, { unused: '', caps: ALL_SKILLS, studied: ALL_SKILLS }),
  ],
  [
    'the window of the boss',
    '说明',
    () => goTo('GangBossLayer'),
    (server) => server.reply(CMD_GANG_BOSS_INFO, { fightNum: 0, claimed: [], ladder: { boss: 1, rate: 100 } }),
  ],
  [
    'the card of a member',
    '查看阵型',
    () => goTo('GangMemInfoLayer', FRIEND),
    (server) => server.reply(CMD_FRIEND_ISFRIEND, { isFriend: true }),
  ],
])('far from the server %s says at once what is known, and claims no more', (_, known, open, answer) => {
  const server = fakeServer();
  expect(saidAtOnce(open(), () => answer(server))).toContain(known);
});

test('a hall that opens again tells at once how the blood war stands', () => {
  const server = fakeServer();
  goTo('GangMainLayer');
  server.reply(m.CMD_GANG_INFO, { gang: GANG, bloodWar: { num: 3 }, state: 5, startTime: 0 });
  goTo('GangContributeLayer');
  // The second visit gets no answer at all, so the 3 and the running war must come from what the
  // first visit left behind.
  expect(saidAtOnce(goTo('GangMainLayer'), () => {})).toEqual(expect.arrayContaining(['3', '火爆进行中']));
});

test('the siege’s marker goes out when the sign-up ends with the hall open', () => {
  const server = fakeServer();
  const hall = goTo('GangMainLayer');
  server.reply(m.CMD_GANG_INFO, { gang: GANG, bloodWar: {}, state: 0, startTime: 0 });
  const { img_lmz } = opened(hall);
  // Phase 2 is the sign-up and lights the marker.
  server.reply(CMD_GANG_BATTLE_LITTLE_INFO, { phase: 2 });
  expect(img_lmz.visible).toBe(true);
  setServerTime(getTimeNow() + HOUR);
  // Slightly more than a second passes after the clock has jumped an hour, which gives the open
  // hall a chance to notice and ask again before phase 3 is answered.
  pass(1100);
  server.reply(CMD_GANG_BATTLE_LITTLE_INFO, { phase: 3 });
  expect(img_lmz.visible).toBe(false);
});

test('the cross-server war needs its level, and opens only when it is on', () => {
  const server = fakeServer();
  const hall = opened(goTo('GangMainLayer'));
  server.reply(m.CMD_GANG_INFO, { gang: GANG, bloodWar: {}, state: 0, startTime: 0 });
  // Level 49 is one short: the refusal is made on the spot and no request leaves. At 50 the
  // request goes out, but the answer `notYet` must keep the player in the hall.
  gameData.game.playerLv.set(49);
  tap(hall.btn_battle2);
  expect([toasts(), server.requests(CMD_NEW_GANG_BATTLE_OPENINFO)]).toEqual([['等级需要达到50级才能参加'], []]);
  gameData.game.playerLv.set(50);
  tap(hall.btn_battle2);
  server.reply(CMD_NEW_GANG_BATTLE_OPENINFO, { outcome: 'notYet', season: { battle: { state: 2, nexttime: 0 } } });
  expect(hall.closing).toBe(false);
});

// The bar is not proportional to the points, since 19 fill a fifth of it and 40 the whole. It is
// measured against the boxes, so that its end agrees with the ones reached.
test.each([
  [5, 0, 0],
  [19, 0.2, 1],
  [40, 1, 4],
])('%d points of donations fill the bar to %d, where the box reached last stands', (progress, value, reached) => {
  const server = fakeServer();
  const { pro_jx } = opened(goTo('GangContributeLayer'));
  server.reply(m.CMD_GANG_FINANCE_INFO, { record: { level: 1, progress, info: 1 }, claimed: [] });
  const { pro_box } = pro_jx;
  // Counts the boxes that stand at or before the end of the bar. A box that cannot be found falls
  // back to x 0 and would be counted, so the case that expects none also proves that all four
  // exist.
  const passed = range(0, 3).filter((box) => (pro_jx.find(`img_box${box}`)?.x ?? 0) <= pro_box.width * pro_box.value);
  expect([pro_box.value, passed.length]).toEqual([value, reached]);
});

test('only the alliance whose application was filed is marked, not one refused before a quick join', () => {
  const server = fakeServer();
  const screen = opened(goTo('GangSelectLayer'));
  const array = range(1, 2).map((id) => ({ ...GANG, id, minlv: 0, applyad: '', isapply: false }));
  server.reply(m.CMD_GANG_LIST, { listing: { array, end: 2, size: 2 } });
  // Looks the row up at each use, so a list that was rebuilt after an answer cannot leave an old
  // button in hand.
  const button = (row: number) => (screen.lst_gang.find(String(row)) as Box).find('btn_add') as TextButton;
  const answer = (to: Box, reply: 'full' | { gang: object }) => {
    tap(to);
    server.reply(m.CMD_GANG_APPLY, reply);
  };
  // An empty `gang` in the answer means that the application was filed but the player has not
  // joined yet.
  answer(button(1), { gang: {} });
  answer(button(0), 'full');
  // The quick join succeeds right after row 0 was refused. The success must not be credited to
  // that row, the last one tapped.
  answer(screen.btn_join, { gang: {} });
  expect([button(0).text, button(1).text]).toEqual(['申请', '已申请']);
});

test('a double tap decides on one applicant, and changes an office once, however swift the answers', () => {
  const server = fakeServer();
  gameData.game.gangOffical.set(GANG_OFFICAL_TYPE.TYPE_盟主);
  const array = range(1, 2).map((pid) => ({ pid, name: '吕布', head: '', vip: 0, level: 1, fight: 1 }));
  const { lst_items } = opened(goTo('GangApplyLayer'));
  server.reply(m.CMD_GANG_APPLY_LIST, { listing: { array, end: 2, size: 2 } });
  // Always aims at the first row, whoever stands there by now.
  const accept = () => tapOn((lst_items.find('0') as Box).find('btn_ok') as Box);
  pass(600);
  accept();
  server.reply(m.CMD_GANG_APPLY_DEAL, 'done');
  // The first applicant is gone from the new list, so the second has moved up under the finger.
  // The tap that follows at once must not accept them too.
  server.reply(m.CMD_GANG_APPLY_LIST, { listing: { array: array.slice(1), end: 1, size: 1 } });
  accept();
  expect(server.requests(m.CMD_GANG_APPLY_DEAL)).toEqual([]);
  // After 600 ms the same tap is meant again, and the request names applicant 2.
  pass(600);
  accept();
  expect(server.requests(m.CMD_GANG_APPLY_DEAL)).toEqual([{ pid: 2, accepts: true }]);
  server.reply(m.CMD_GANG_APPLY_DEAL, 'done');

  const member = { ...array[0], offical: GANG_OFFICAL_TYPE.TYPE_成员, code: '1' } as unknown as m.GangMember;
  const { btn_other } = opened(goTo('GangMemInfoLayer', member));
  server.reply(CMD_FRIEND_ISFRIEND, { isFriend: true });
  tap(btn_other);
  // The promotion turns the button into its opposite, a demotion to plain member. The immediate
  // second tap would undo the change if it were let through.
  server.reply(m.CMD_GANG_CHANGE_OFFICAL, { pid: 1, office: GANG_OFFICAL_TYPE.TYPE_副盟主 });
  tapOn(btn_other);
  expect([btn_other.text, server.requests(m.CMD_GANG_CHANGE_OFFICAL)]).toEqual(['降为成员', []]);
});

test('whoever was taken in is listed once the applications are closed', () => {
  const server = fakeServer();
  gameData.game.gangOffical.set(GANG_OFFICAL_TYPE.TYPE_盟主);
  const manager = opened(goTo('GangManagerLayer'));
  const members = range(1, 2).map(
    (pid) => ({ pid, offical: 0, head: '', timeinfo: { type: 0 } }) as unknown as m.GangMember,
  );
  // The first roll lacks the member with pid 1, who stands for the one taken in meanwhile.
  server.reply(m.CMD_GANG_MEMBERS, { members: members.slice(1) });
  tap(manager.btn_apply);
  opened(layerIsInStage('GangApplyLayer')).closeDialog();
  pass(400);
  // Closing the applications has to trigger a new request for the roll, which is answered here
  // with both members. The empty list of requests afterwards shows that it was asked for no more
  // than once.
  server.reply(m.CMD_GANG_MEMBERS, { members });
  expect([manager.list_array.list.length, server.requests(m.CMD_GANG_MEMBERS)]).toEqual([2, []]);
});

test('a level that is empty or 0 is saved as 1', () => {
  const server = fakeServer();
  const { tei_text, tei_num, chk_free, btn_save } = opened(goTo('GangRecruitSettingLayer'));
  // The first save fails for want of a pledge. It sends nothing, as the single request at the end
  // confirms.
  tap(btn_save);
  expect(toasts()).toEqual(['对外誓言不能为空']);
  tei_text.text = '来';
  tei_num.text = '';
  tap(chk_free);
  tap(btn_save);
  expect(server.requests(m.CMD_GANG_APPLY_SET)).toEqual([{ pledge: '来', mode: 0, minlv: 1 }]);
});

test('a level may be typed in the digits of a Chinese input method', () => {
  const { tei_num } = opened(goTo('GangRecruitSettingLayer'));
  tap(tei_num);
  const field = document.querySelector('input') as HTMLInputElement;
  // Full-width digits mixed with a letter and a Chinese character, as an input method may produce
  // them.
  field.value = '５x０级';
  // While a composition is running the field must be left alone, because rewriting it would
  // disturb the input method. Once it ends, the digits become ordinary ones and the rest is
  // dropped, giving 50.
  field.dispatchEvent(new InputEvent('input', { isComposing: true }));
  expect(field.value).toBe('５x０级');
  field.dispatchEvent(new CompositionEvent('compositionend'));
  expect(field.value).toBe('50');
  // Leaving the field hands the cleaned value to the game's own input.
  tei_num.blur();
  expect(tei_num.text).toBe('50');
});

test('members are listed by office and power, and keep their rows when the lead is handed over', () => {
  // Each pair is office and power, and the position becomes the pid. Offices go first from 2 down
  // to 0, then power decides: pid 3 with 8 precedes pid 0 with 5. Pid 2 holds office 3 and is left
  // out.
  const roll = [
    [0, 5],
    [1, 1],
    [3, 9],
    [0, 8],
    [2, 2],
  ].map(([offical, fight], pid) => ({ pid, offical, fight }));
  const sorted = SortMember(roll as m.GangMember[]);
  expect(sorted.map(({ pid }) => pid)).toEqual([4, 1, 3, 0]);
  // Pid 3 receives office 2 while pid 4, who held it, falls to 0. The rows stay in place until the
  // next sort, so the offices read 0, 1, 2, 0.
  expect(withOffice(sorted, 3, 2, 4).map(({ offical }) => offical)).toEqual([0, 1, 2, 0]);
});

test('a skill counts up to its cap, a locked one is not chosen, and a member cannot develop', () => {
  const server = fakeServer();
  const screen = opened(goTo('GangSkillLayer'));
  // Skill 901 was studied to 5 but is capped at 2, so it counts as level 2. Skill 902 has no cap
  // and is therefore locked, even though it was studied to 4.
  server.reply(m.CMD_GANG_SKILL_INFO, { unused: '', caps: { 901: 2 }, studied: { 901: 5, 902: 4 } });
  tap(screen.find('img_skill2') as Box);
  tap(screen.tab_list.tabs[1] as Box);
  // Still the values of skill 901, which shows that the tap on the locked one changed nothing.
  expect([screen.lab_info1.text, screen.lab_cost.text]).toEqual(['2级 攻击+200', '（消耗 贡献0/357）']);
  expect([toasts().at(-1), screen.img_develop.visible]).toEqual(['当前权限不足', false]);
});

test("the battlefield's log of fights has one page, whatever its total", () => {
  const server = fakeServer();
  const { list_array } = opened(goTo('GangLogLayer', CMD_TYPE.TYPE_LSZC_RES_LOG));
  server.reply(CMD_LSZC_FIGHT_LOG, { total: 45, lines: range(1, 20).map((time) => ({ time, text: '战' })) });
  // Scrolling to the end would normally ask for more, and a total of 45 against 20 lines suggests
  // that more exist. This log must neither send another request nor grow.
  list_array.scrollToIndex(list_array.length);
  expect([server.requests(CMD_LSZC_FIGHT_LOG), list_array.length]).toEqual([[], 20]);
});
