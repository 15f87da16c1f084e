/*
 * Plays the blood war's screens in a fresh game against a fake server. A test opens a screen,
 * replies to what it asked, and then checks texts, toasts or the names of the open screens. Time
 * moves only through the helpers: `skip` sets the server's clock forward and then lets the timers
 * run. A screen has to be opened before its answer is given, and a map that should get a second
 * answer is first told to ask again.
 */
import { beforeEach, expect, test } from 'vitest';
import { CMD_GANG_INFO } from '@/alliance/messages';
import { getTimeNow, HOUR, setServerTime } from '@/core/clock';
import { range } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData, hold, setGangData, TipRedPoints } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, toasts } from '@/ui/testing';
import * as m from './messages';
import { alliancePrizes, bloodCities } from './tables';

/**
 * Its id, 7, differs from the 3 that holds cities in the answers below, so held cities belong to
 * strangers.
 */
const GANG = { id: 7, name: '桃园', simplename: '桃', flag: 0, level: 1, exp: 0, count: 3, ownname: '刘备' };

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  setGangData(GANG);
  server = fakeServer();
});

/** The first `held` cities are held, by an alliance of which nothing more is told. */
function answerInfo({ held = 0, num = 10 } = {}) {
  // Both ends count, which makes 19 cities. With `held` at 14 the ids 101 to 114 have a holder and
  // 115 is the first one free. Each is marked as fought over, held or not, so hiding the fight is
  // left to the map.
  const cities = range(101, 119).map((cityid) => {
    return { cityid, unionid: cityid < 101 + held ? 3 : 0, isfight: 1, rate: 50, fight: 1000 };
  });
  server.reply(m.CMD_XMZ_INFO, { cities, countInfo: { num, buy: 0 }, endTime: getTimeNow() + HOUR });
}

function openCity(standing: Parameters<typeof answerInfo>[0]) {
  const map = opened(goTo('XMZMapLayer'));
  answerInfo(standing);
  // The answer must come first, for the marker is looked up among the map's sites. City 115 is
  // free as long as fewer than fifteen are held.
  tap(map.sites.find(({ marker }) => marker.city.id === 115)?.marker);
  return opened(layerIsInStage('XMZCityDetailLayer'));
}

function skip(ms: number) {
  setServerTime(getTimeNow() + ms);
  // Moving the clock alone triggers nothing; the timers need this time to notice it.
  pass(1500);
}

test('the camps come out with the fifteenth city, and a held city shows no fighting', () => {
  const map = opened(goTo('XMZMapLayer'));
  const shown = () => map.sites.map(({ marker }) => marker).filter(({ visible }) => visible);
  const counts = () => [shown().length, shown().filter(({ ani_fight }) => ani_fight.visible).length];
  answerInfo({ held: 14 });
  // Fourteen held cities are one too few for the camps: fifteen markers, and a fight only at 115.
  // One more brings the four camps, 19 in all, and they are the only ones still fought over.
  expect(counts()).toEqual([15, 1]);
  map.sendCmd();
  answerInfo({ held: 15 });
  expect(counts()).toEqual([19, 4]);
});

test('far from the server the map does not count attempts that may be used up', () => {
  expect(saidAtOnce(goTo('XMZMapLayer'), () => answerInfo({ num: 3 }))).toContain('一级北海');
});

test('far from the server each tab shows its rewards at once, and who has won them with the answer', () => {
  const screen = goTo('XMZRewardListLayer');
  const holdings = { rank: bloodCities().map(({ id }) => ({ cityid: id, unionid: 3, unionname: '魏' })) };
  // The fields that both answers share. The first adds holdings for type 0, the second places for
  // type 1.
  const told = { claimed: {}, minLevel: 1, count: 0 };
  const cities = () => server.reply(m.CMD_XMZ_CITY_RANK, { type: 0, holdings, ...told });
  expect(saidAtOnce(screen, cities)).toContain('一级北海');
  tap(screen?.tab_rank.tabs[1]);
  const rank = alliancePrizes().map((_, index) => ({ rank: index + 1, name: '魏', level: 1, value: 1 }));
  const places = () => server.reply(m.CMD_XMZ_CITY_RANK, { type: 1, places: { rank }, ...told });
  expect(saidAtOnce(screen, places)).toContain('4');
});

test('a map that was refused takes taps without harm', () => {
  const map = opened(goTo('XMZMapLayer'));
  server.reply(m.CMD_XMZ_INFO, 'closed');
  expect(toasts()).toEqual(['当前不能进入']);
  // No cities ever arrived, so neither tap may open a further screen.
  tap(map.sites[0]?.marker);
  tap(map.img_add);
  expect(screenNames().filter((name) => name.startsWith('XMZ'))).toEqual(['XMZMapLayer']);
});

test('attacks are for sale as long as there is a city to attack', () => {
  const map = opened(goTo('XMZMapLayer'));
  answerInfo({ held: 19, num: 3 });
  tap(map.img_add);
  expect([toasts(), layerIsInStage('XMZAddTimesLayer')]).toEqual([['所有城池均已被占领，无需购买'], null]);
  map.sendCmd();
  // One city is free again, so the tap gets past the first refusal and meets the next one, the
  // limit on purchases.
  answerInfo({ held: 18, num: 3 });
  pass(1000);
  tap(map.img_add);
  expect(toasts().at(-1)).toBe('购买战斗次数已达上限');
});

test('the truce leads back to the hall once a fight is left, but another screen does not', () => {
  openCity({});
  // Stands for a fight in progress. The war ends after one hour, yet the hall may not appear until
  // `letGo` is called.
  const letGo = hold();
  skip(HOUR);
  expect(screenNames()).not.toContain('GangMainLayer');
  letGo();
  expect(screenNames()).toContain('GangMainLayer');
  expect(screenNames().filter((name) => name.startsWith('XMZ'))).toEqual([]);
  opened(goTo('XMZMapLayer'));
  opened(goTo('XMZRankLayer'));
  expect(screenNames()).not.toContain('GangMainLayer');
});

test('an open hall sees the fighting begin', () => {
  const hall = opened(goTo('GangMainLayer'));
  const answer = (state: number) => server.reply(CMD_GANG_INFO, { gang: GANG, bloodWar: {}, state, startTime: 0 });
  answer(3);
  // The hall stays open throughout, so the new text has to come from the second answer and not
  // from opening it again.
  skip(HOUR);
  answer(5);
  expect(hall.lab_state.text).toBe('火爆进行中');
});

test('three at once ask for the level', () => {
  // One level short of the 100 required, with three attacks in hand, so that only the level stands
  // in the way.
  gameData.game.playerLv.set(99);
  tap(openCity({ num: 3 }).btn_fight2);
  expect(toasts()).toEqual(['等级达到100级才能开启一键攻城']);
});

test('a city tells from which level on its reward can be claimed', () => {
  const detail = openCity({});
  const reply = { type: 0, holdings: {}, claimed: {}, minLevel: 67, count: 0 } as const;
  server.reply(m.CMD_XMZ_CITY_RANK, reply);
  expect(detail.lab_condition.text).toBe('主公等级达到67可领取');
});

test('a city that has fallen meanwhile is redrawn in place, even without a siege list', () => {
  const detail = openCity({});
  tap(detail.btn_fight);
  server.reply(m.CMD_XMZ_FIGHT, 'outdated');
  // Now 115 has fallen too, as 101 + 15 = 116 is the first free id. These records carry no
  // `array`, which is the siege list the screen must do without.
  answerInfo({ held: 15 });
  pass(100);
  expect([detail.closing, detail.img_declare.visible, detail.img_player.visible]).toEqual([false, false, true]);
});

test('the log asks for a failed page again, by its end', () => {
  const log = opened(goTo('XMZLogLayer', 999));
  const rows = range(1, 20).map((num) => ({ name: '关羽', num }));
  const reachEnd = () => {
    log.lst_reward.list.onEnd?.();
    pass(600);
  };
  server.reply(m.CMD_XMZ_CITY_LOG, { attacks: 5, total: 45, rows });
  reachEnd();
  server.reply(m.CMD_XMZ_CITY_LOG, 'failed');
  reachEnd();
  // Of 45 rows the first 20 are there, so the next page is 20 to 40. The list holds just the
  // repeated question: neither the first page nor the failed attempt, both answered, is expected
  // in it.
  expect(server.requests(m.CMD_XMZ_CITY_LOG)).toEqual([{ cityid: 101, start: 20, end: 40 }]);
});

test('the teaser counts to the start, then to the end, then goes', () => {
  const start = getTimeNow() + HOUR;
  TipRedPoints.set({ [TIP_TYPE.TYPE_XZTIP]: { display: true, start, end: start + HOUR } });
  const teaser = opened(goTo('XMZIntroduceLayer'));
  expect(teaser.lab_1.text).toBe('距离开始:');
  // One hour reaches the start, the second one the end, since `end` lies an hour after `start`.
  skip(HOUR);
  expect(teaser.lab_1.text).toBe('距离结束:');
  skip(HOUR);
  expect(screenNames()).toEqual([]);
});
