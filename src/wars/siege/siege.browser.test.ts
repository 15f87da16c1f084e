/*
 * Plays the siege's screens against a fake server, from the first question to what the player
 * sees. Each test starts from a fresh game with the same alliance, opens a screen, answers its
 * questions by hand and checks texts, markers or the questions still open. Most concern the home
 * war; the other is used once, to show that its news leaves this one alone. Order counts
 * throughout: a reply needs a question that has been sent, and time moves on only through `pass`.
 */
import { beforeEach, expect, test } from 'vitest';
import { range } from '@/core/numbers';
import { gameData, setGangData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import { closeAllDialogs, layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, toasts } from '@/ui/testing';
import { type CityEntry, CROSS_COMMANDS, type DuelEntry, HOME_COMMANDS as home, type SiegeInfo } from './messages';

/**
 * Both the player's own alliance and the holder of the cities in `citiesHolding`.
 */
const ALLIANCE = { name: '桃园', simplename: '桃', flag: 0, ownname: '刘备' };
/**
 * The starting point for each case: phase 2 with ten minutes left, signed up, without an overlord,
 * a bid or a city.
 */
const INFO: SiegeInfo = {
  nowstat: 2,
  nexttime: 600,
  signself: 1,
  signnum: 3,
  lord: -1,
  selfwarring: -1,
  selflosecity: false,
  selfhold: -1,
};

beforeEach(async () => {
  await freshGame();
  setGangData({ ...ALLIANCE, id: 7, level: 1 });
  gameData.game.gangOffical.set(2);
});

/**
 * The server is set up before the screen opens, so that it is there for the question the screen
 * asks. What is passed in overrides `INFO` field by field.
 */
function enter(info: Partial<SiegeInfo> = {}) {
  const server = fakeServer();
  const main = opened(goTo('GangBattleMainLayer'));
  server.reply(home.info, { info: { ...INFO, ...info } });
  return { server, main };
}

/**
 * The ids go out as text, which also puts the conversion in `entryOf` to the test. Cities that are
 * not named have a holder of type 0 and no `union`.
 */
const citiesHolding = (...own: number[]) =>
  range(101, 113).map((id): CityEntry => {
    const ismehold = own.includes(id);
    const holder = ismehold ? { type: 1, union: { ...ALLIANCE, lv: 1, signnum: 3 } } : { type: 0 };
    return { cityid: String(id), holder, ismehold, ismewarring: false, warring: '', warringcost: 0, firsthold: false };
  });

// Each row gives only what differs from `INFO`; `false` stands for a hidden button. City 999 has
// no row in the table, and the note then tells of a failed declaration.
test.each<[Partial<SiegeInfo>, button: string | false, note: string]>([
  [{ nowstat: 1 }, false, ''],
  [{ nowstat: 2, signself: 0 }, '报名', ''],
  [{ nowstat: 2 }, '宣战', ''],
  [{ nowstat: 3, selfwarring: 999 }, false, '宣战失败'],
  [{ nowstat: 3, selfwarring: 110, selfhold: 101 }, false, '宣战：二级陈留\n防守：一级北海'],
  [{ nowstat: 66, signself: 0 }, '报名', ''],
  [{ nowstat: 66 }, false, '已报名'],
  [{ nowstat: 99, signself: 0 }, false, '未报名'],
])('the main screen with %o', (info, button, note) => {
  const { btn_baoming, lab_tip2, lab_time } = enter(info).main;
  // The `&&` gives `false` for a hidden button and its words for a visible one, so one value
  // checks both.
  expect([btn_baoming.visible && btn_baoming.text, lab_tip2.text]).toEqual([button, note]);
  expect(lab_time.text).toMatch(/^还有 00:\d\d:\d\d /);
});

test('far from the server the rewards show at once, and the holders with the answer', () => {
  const server = fakeServer();
  const record = { citys: citiesHolding(...range(101, 113)), events: [] };
  // The name is that of city 110 and comes from the table, as the record carries no names of
  // cities.
  expect(saidAtOnce(popUp('GangBattleRewardLayer'), () => server.reply(home.cities, { record }))).toContain('二级陈留');
});

test('a phase with no time left is asked for again, and the map closes when the next has come', () => {
  const { server } = enter({ nexttime: 0 });
  const map = opened(popUp('GangBattleMapLayer'));
  pass(400);
  // The first question has been answered, so the one counted here was asked because the time had
  // run out. Until its answer comes the map stays.
  expect([server.requests(home.info).length, map.closing]).toEqual([1, false]);
  server.reply(home.info, { info: { ...INFO, nowstat: 3 } });
  expect(map.closing).toBe(true);
});

// Two halves: sweeping all dialogs away must not bring the hall back, whereas a refusal must. The
// refusal answers the map's question, yet the main screen goes too, and only the hall is left.
test('the hall comes back after a refusal of any screen, but not when all dialogs are swept away', () => {
  enter();
  closeAllDialogs();
  pass(500);
  expect(screenNames()).not.toContain('GangMainLayer');
  const { server } = enter();
  opened(popUp('GangBattleMapLayer'));
  server.reply(home.cities, 'levelTooLow');
  pass(500);
  expect(toasts()).toContain('等级不足');
  expect(screenNames().filter((name) => name.startsWith('Gang'))).toEqual(['GangMainLayer']);
});

// Without a city, level 1 is open: 101 to 109. With 105 and 110 the lower one decides, so level 2
// is marked, own city 110 included. Above 113 there is nothing left, and in phase 3 no war can be
// declared.
test.each([
  [2, [], range(101, 109)],
  [2, [105, 110], [110, 111, 112]],
  [2, [113], []],
  [3, [], []],
])('in phase %d, holding %o, the markers stand on %o', (nowstat, own, marked) => {
  const { server } = enter({ nowstat });
  const { nodes } = opened(popUp('GangBattleMapLayer')).panel_map;
  // Also where the own bid leads.
  const citys = citiesHolding(...own).map((city) => ({ ...city, ismewarring: city.cityid === '111' }));
  server.reply(home.cities, { record: { citys, events: [] } });
  expect(nodes.flatMap(({ img_xz, row }) => (img_xz.visible ? row.id : []))).toEqual(marked);
});

test('the map tells the weightiest known outcome; a changed price is fetched and bid on', () => {
  const { server } = enter();
  const map = opened(popUp('GangBattleMapLayer'));
  // Gives type 3 for 101, type 0 for 999 and type 2 for 110. Type 0 weighs most but its city is
  // unknown, and type 1 did not occur, so the map tells of 110.
  const events = [3, 0, 2].map((type, index) => ({ type, cityid: [101, 999, 110][index] ?? 0 }));
  server.reply(home.cities, { record: { citys: citiesHolding(), events } });
  expect(map.lab_1.text + map.lab_2.text).toBe('本轮结果:惜败!未能攻下二级陈留');
  // News from the war across servers: the home map must not ask for its cities again.
  server.push(CROSS_COMMANDS.declared, {});
  expect(server.requests(home.cities)).toEqual([]);

  tap(map.panel_map.nodes[4]?.btn_city ?? map);
  const { btn_declare } = opened(layerIsInStage('GangBattleCityDetailLayer'));
  tap(btn_declare);
  server.reply(home.declare, 'outdated');
  // The answer to the question that follows `outdated`. It raises the price while the city's
  // dialog stays open.
  const citys = citiesHolding().map((city) => ({ ...city, warring: '魏', warringcost: 80_000 }));
  server.reply(home.cities, { record: { citys, events } });
  tap(btn_declare);
  // Only the second bid is listed, as the first has been answered. It goes by the new price of
  // 80,000 and not by the one shown at first.
  expect(server.requests(home.declare)).toEqual([{ cityid: 105, bid: 160_000 }]);
});

test('the map leads to the front at first and with news, but not after a refused bid', () => {
  const { server } = enter();
  const { panel_map } = opened(popUp('GangBattleMapLayer'));
  const citys = citiesHolding().map((city) => ({ ...city, ismewarring: city.cityid === '107' }));
  // Moves the map away from the front, lets the cause happen, answers the question it leads to and
  // tells whether the map has moved.
  const scrollAfter = (cause: () => void) => {
    panel_map.centreOn({ x: 900 });
    const before = panel_map.scrollX;
    cause();
    pass(300);
    server.reply(home.cities, { record: { citys, events: [] } });
    // Longer than the 300 ms of a scroll, so the movement is over before it is measured.
    pass(400);
    return panel_map.scrollX !== before;
  };
  const declare = () => {
    tap(panel_map.nodes[4]?.btn_city);
    const city = opened(layerIsInStage('GangBattleCityDetailLayer'));
    tap(city.btn_declare);
    server.reply(home.declare, 'outOfReach');
    city.close();
  };
  // The order matters: the empty cause stands for the first record after opening, so it has to
  // come first. A refused bid also fetches the cities, but leaves the map where the player had it.
  expect([() => {}, declare, () => server.push(home.declared, {})].map(scrollAfter)).toEqual([true, false, true]);
});

test('each tab of the records pages by its own total, also after an error', () => {
  const server = fakeServer();
  const { tab_log, lst_log, img_title } = opened(popUp('GangBattleLogLayer'));
  const side = { name: '甲', lv: 1, head: '', vip: 0, unionname: '桃园' };
  const duels = (count: number) => range(1, count).map((): DuelEntry => ({ att: side, def: side, att_result: 'WIN' }));
  server.reply(home.log, { type: 0, total: 45, entries: duels(20) });
  tab_log.select(1);
  pass(1500);
  // The second tab has no answer yet, and the twenty rows are still those of the first.
  expect([img_title.visible, lst_log.list.length]).toEqual([true, 20]);
  // Five of five: the end of this list has nothing more to ask for. The first tab, with 20 of 45,
  // has.
  server.reply(home.log, { type: 1, total: 5, entries: duels(5) });
  lst_log.list.onEnd?.();
  tab_log.select(0);
  lst_log.list.onEnd?.();
  server.reply(home.log, 'failed');
  lst_log.list.onEnd?.();
  lst_log.list.onEnd?.();
  // After the failure the same page is asked for again, from 20 to 40. Reaching the end twice
  // leads to one question, as the second time it is still open.
  expect(server.requests(home.log)).toEqual([{ type: 0, start: 20, end: 40 }]);
});
