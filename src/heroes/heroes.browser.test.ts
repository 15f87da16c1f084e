/*
 * Plays the hero screens against a fake server. A test opens a screen, taps or drags on it, lets
 * the server reply, and compares the requests sent, the tips shown and what is drawn. Before each
 * test the game, the server and a line-up of two heroes are set up anew, so the helpers below can
 * count on Zhao Yun in slot 0 and Guan Yu in slot 1. Slots count from 0, places on the ground from
 * 1.
 */
import { beforeEach, expect, test } from 'vitest';
import { changePieces } from '@/bag/state';
import { CMD_REQUEST_AUTOBATTLE } from '@/campaign/messages';
import { CMD_BAG_INFO } from '@/core/bag/messages';
import type { FormationEntry } from '@/core/heroes/records';
import { noStatistics } from '@/core/heroes/statistics';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { type Box, loadOne } from '@/engine';
import { gameData } from '@/session';
import { TIME_OUT_MS } from '@/session/line/askers';
import { fakeServer } from '@/session/line/testing';
import { InitRoleData, role, roleLayerIndex } from '@/session/lineUp';
import { goTo, popUp } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, point, screenNames, tap, toasts } from '@/ui/testing';
import type { RoleAllLayer } from './hub/RoleAllLayer';
import * as messages from './messages';

const { FORMATION_GET, FORMATION_UP, FORMATION_CHANGE, EQUIP_AUTO, EQUIP_PUT, HELP_GET, HELP_LIST, HELP_UP } = messages;

const [ZHAO_YUN, GUAN_YU, ZHANG_FEI, DIAO_CHAN] = [1623711, 1623911, 1522511, 1643511];
/**
 * A `pos` of -1 marks a hero outside the line-up, as for `SPARE`, and each -1 in `equip` is an
 * empty equipment slot.
 */
const entry = (uniqueid: number, heroid: number, pos: number): FormationEntry => {
  return { uniqueid, heroid, pos, lv: 1, exp: 0, adv: 0, coops: [], equip: Array(6).fill(-1) };
};
const TWO = [entry(1, ZHAO_YUN, 1), entry(2, GUAN_YU, 2)];
const SPARE = entry(7, DIAO_CHAN, -1);
const reward = (id: number) => ({ type: 6, id, num: 1 });
const child = (box: Box, name: string | number) => box.find(String(name)) as Box;

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  InitRoleData(TWO);
});

/**
 * The hub asks for the line-up as soon as it opens, so that request is answered here before a test
 * goes on.
 */
function openHub() {
  const hub = opened(goTo('RoleLayer'));
  server.reply(FORMATION_GET, { formation: TWO });
  return { hub, overview: hub.currentShow as RoleAllLayer };
}

/**
 * The bag is answered with a single candidate, number 7, so `HeroPut` can be called without
 * choosing anybody first.
 */
function heroPicker() {
  const picker = opened(layerIsInStage('RoleSelectLayer'));
  server.reply(CMD_BAG_INFO, { kind: 1, total: 1, entries: [SPARE] });
  return picker;
}

test('a hero put into an empty slot is selected, and closing the hub renews the idle battle once', () => {
  const { hub } = openHub();
  // Slot 3 is empty and still locked in a fresh game, so the tap only names the level that it
  // needs.
  tap(child(hub.list_rolelist, 3));
  expect(toasts()).toEqual(['主公等级达到20级解锁']);
  pass(3000);
  tap(child(hub.list_rolelist, 2));
  heroPicker().HeroPut();
  // A target of -1 asks for an empty slot, whereas a replacement names the `uniqueid` of the hero
  // who has to leave.
  expect(server.requests(FORMATION_UP)).toEqual([{ target: -1, uniqueid: 7 }]);
  server.reply(FORMATION_UP, { formation: [...TWO, { ...SPARE, pos: 4 }] });
  // Slots 0 and 1 were filled before, so the newcomer lands in slot 2 and the selection moves to
  // him.
  expect(roleLayerIndex.get()).toBe(2);
  hub.close();
  pass(400);
  expect([screenNames(), server.requests(CMD_REQUEST_AUTOBATTLE).length]).toEqual([[], 1]);

  // Nothing changes during this second visit, so the count of requests stays at 1. Opening also
  // puts the selection back on slot 0.
  openHub().hub.close();
  pass(400);
  expect([roleLayerIndex.get(), server.requests(CMD_REQUEST_AUTOBATTLE).length]).toEqual([0, 1]);
});

test('a replacement keeps the selection, also after the picker for an empty slot was left', () => {
  const { hub, overview } = openHub();
  // The tap on an empty slot opens a picker that is left without a choice. It must not turn the
  // later replacement into a request for an empty slot.
  hub.selectRole(2);
  heroPicker().close();
  pass(400);
  tap(overview.btn_change);
  const picker = heroPicker();
  picker.HeroPut();
  expect(server.requests(FORMATION_UP)).toEqual([{ target: 1, uniqueid: 7 }]);
  // After a refusal the picker stays open, so the same choice can be sent once more.
  server.reply(FORMATION_UP, 'twice');
  expect([toasts(), picker.closing]).toEqual([['存在相同英雄'], false]);
  picker.HeroPut();
  // The newcomer takes over slot 0 and no empty slot was filled, so the selection does not move,
  // although his place on the ground is now 4.
  server.reply(FORMATION_UP, { formation: [{ ...SPARE, pos: 4 }, ...TWO.slice(1)] });
  expect([roleLayerIndex.get(), overview.header.lab_roleName.text]).toEqual([0, '貂蝉']);
});

test.each([
  ['the first whom the line-up lacks, of whichever row', 0, 10],
  ['somebody of his own row when the other is full', 3, 9],
])('who is to be replaced is first offered %s', (_whom, behind, offered) => {
  const { overview } = openHub();
  const generals = tableRows(res.Json.JSON_HeroData).filter(({ id, position }) => position === 2 && id < DIAO_CHAN);
  // With `behind` at 3, generals stand on places 4, 5 and 6 and the back row is full. Zhao Yun
  // leaves a gap in the front row only, so Diao Chan cannot follow him.
  InitRoleData([...TWO, ...generals.slice(0, behind).map(({ id }, at) => entry(20 + at, id, 4 + at))]);
  tap(overview.btn_change);
  const picker = opened(layerIsInStage('RoleSelectLayer'));
  // The bag comes in two portions: 2 + 58 = 60 entries first, then number 9 alone. In the second
  // case the hero to be offered is thus known only after the last portion.
  const others = range(10, 67).map((uniqueid) => ({ ...SPARE, uniqueid }));
  server.reply(CMD_BAG_INFO, { kind: 1, total: 61, entries: [...TWO, ...others] });
  server.reply(CMD_BAG_INFO, { kind: 1, total: 61, entries: [entry(9, ZHANG_FEI, -1)] });
  expect(picker.list_bag.selected?.uniqueid).toBe(offered);
});

test("the overview shows each hero's own power, and equipment that comes without a line-up", () => {
  const { hub, overview } = openHub();
  // Only hero 1 has an entry here, so slot 0 shows its 123. Guan Yu in slot 1 must not borrow that
  // number.
  gameData.game.fightInfo.set([{ uniqueid: 1, heroid: ZHAO_YUN, p: 123, ...noStatistics() }]);
  const power = () => Number(overview.header.power.fot_fight.value);
  expect(power()).toBe(123);
  hub.selectRole(1);
  expect(power()).toBeGreaterThan(1000);
  overview.buttonEquip();
  const sword = { uniqueid: 9, equipid: 111001, lv: 3, adv: 0 };
  // The reply carries `equip` but no `formation`. The sword has to reach the hero who asked, in
  // slot 1, and leave slot 0 bare.
  server.reply(EQUIP_AUTO, { equip: [sword] });
  expect(
    role
      .get()
      .map(({ equip }) => equip[0] ?? -1)
      .slice(0, 2),
  ).toEqual([-1, sword]);
});

test('the equipment picker starts on the first free piece, and stays on a piece whose material has gone', () => {
  const piece = (uniqueid: number, equiphero: number) => ({
    uniqueid,
    equipid: 111001,
    lv: 1,
    adv: 0,
    equiphero,
    equipname: '',
  });
  const picker = opened(popUp('RoleSelectLayer', 2, 0));
  expect(server.requests(CMD_BAG_INFO)).toMatchObject([{ kind: 2, filter: 1, subfilter: 1 }]);
  server.reply(CMD_BAG_INFO, {
    kind: 2,
    total: 4,
    entries: [piece(10, GUAN_YU), ...[11, 12, 13].map((id) => piece(id, -1))],
  });
  // Piece 10 is worn by Guan Yu, so the first one with an `equiphero` of -1 is 11.
  expect(picker.list_bag.selected?.uniqueid).toBe(11);
  // Piece 12 has risen to `adv` 1 and piece 11 is gone. The selection may not stay on the missing
  // piece, so the button must now send 12.
  changePieces([{ ...piece(12, -1), adv: 1 }], 11);
  tap(picker.lay_detail.getChildByLabel('btn_equip_put', true) as Box);
  expect(server.requests(EQUIP_PUT)).toEqual([{ hero: 1, piece: 12 }]);
});

test('a move shows at once, and is taken back when it is refused or never answered', () => {
  const ground = opened(popUp('RoleBuzhenLayer'));
  // Lists the places whose frames show a figure. Places count from 1 and `frames` from 0, hence
  // the subtraction.
  const taken = () => range(1, 6).filter((place) => ground.frames[place - 1]?.figure.visible);
  function drag(from: number, onto: Box) {
    point('down', child(ground, `img_frame${from}`));
    point('move', onto);
    point('up', onto);
  }
  const third = child(ground, 'img_frame3');
  // None of these three drags may send a request: one ends on a label, one starts from the empty
  // place 4, and one leads from the front row to place 5 in the back row. Only the last has a tip
  // to show.
  drag(1, ground.lab_person);
  drag(4, third);
  drag(1, child(ground, 'img_frame5'));
  expect([taken(), toasts(), server.requests(FORMATION_CHANGE)]).toEqual([[1, 2], ['前排武将不能放置到后排'], []]);
  pass(3000);

  // A refusal and a silence longer than `TIME_OUT_MS` must end alike, with the general shown on
  // place 1 again and free to be dragged.
  for (const giveUp of [() => server.reply(FORMATION_CHANGE, 'rowFull'), () => pass(TIME_OUT_MS + 100)]) {
    drag(1, third);
    // The ground already shows him on place 3, while the line-up keeps him on place 1 because no
    // answer has come.
    expect([taken(), role.get()[0]?.formation, ground.ani_drag.visible]).toEqual([[2, 3], 1, false]);
    giveUp();
    expect(taken()).toEqual([1, 2]);
    pass(3000);
  }
  drag(2, third);
  server.reply(FORMATION_CHANGE, { formation: [entry(1, ZHAO_YUN, 1), entry(2, GUAN_YU, 3)] });
  expect([taken(), toasts()]).toEqual([[1, 3], ['布阵成功']]);
});

test('a general hangs on the finger that took him, and returns when the phone takes the touch away', () => {
  const ground = opened(popUp('RoleBuzhenLayer'));
  const [first, second] = [child(ground, 'img_frame1'), child(ground, 'img_frame2')];
  const hangsAt = () => ground.ani_drag.visible && ground.ani_drag.x;
  const [finger, thumb] = [2, 3];
  point('down', first, undefined, finger);
  point('move', ground, { x: 300, y: 900 }, finger);
  // The thumb presses a second general while the finger still carries the first. Neither its move
  // to 100 nor its release over a frame may affect him, so he stays at 300.
  point('down', second, undefined, thumb);
  point('move', ground, { x: 100, y: 900 }, thumb);
  expect(hangsAt()).toBe(300);
  point('up', first, undefined, thumb);
  expect(hangsAt()).toBe(300);
  // The touch is cancelled over the second frame, which must not count as a drop there.
  point('cancel', second, undefined, finger);
  expect([hangsAt(), first.find('figure')?.visible, server.requests(FORMATION_CHANGE)]).toEqual([false, true, []]);
});

test('support sums bonuses and partners, pages its candidates, and asks for the line-up when it closes', () => {
  gameData.game.playerLv.set(40);
  const support = opened(popUp('RoleZhuZhanLayer'));
  const totals = () => [support.bonus.lab_value.text, support.fetters.lab_value.text];
  expect(totals()).toEqual(['', '']);
  server.reply(HELP_GET, { slots: [{ ...entry(5, ZHANG_FEI, -1), adv: 3 }, -1, entry(6, 4242, -1)] });
  expect(totals()).toEqual(['+6.5%', '2']);

  tap(child(support.list_slots, 2));
  const { list } = opened(layerIsInStage('RoleZhuZhan2Layer')).list_hero;
  const candidates = range(100, 160).map((uniqueid) => entry(uniqueid, ZHANG_FEI, -1));
  server.reply(HELP_LIST, { entries: candidates.slice(0, 60), total: 61 });
  expect(list.cellAt(0)?.lab_info.text).toBe('攻击+30%\n物防+30%\n助战全属性+5%');
  // Of 61 candidates 60 are loaded, so reaching the last loaded one, index 59, asks for the
  // portion that starts at 60.
  list.scrollToIndex(59);
  expect(server.requests(HELP_LIST)).toEqual([{ target: 2, uniqueid: -1, start: 60, end: 120 }]);
  // The candidates are numbered from 100, so cell 58 holds number 158.
  tap(list.cellAt(58)?.btn_up);
  expect(server.requests(HELP_UP)).toEqual([{ target: 2, uniqueid: 158 }]);
  server.reply(HELP_UP, 'twice');
  expect(toasts()).toEqual(['存在相同英雄']);
  support.close();
  pass(400);
  expect(server.requests(FORMATION_GET)).toHaveLength(1);
});

// The counter aims at the lowest step not yet claimed: with 101 and 102 claimed it is 30, with
// only 102 claimed it is 10 again. A tap claims that step if enough is collected. With 0 of 10 it
// opens another screen instead, and once all four are claimed the counter stays at 40 and a tap
// asks for nothing.
test.each([
  [0, [], '0/10', 'WorldRewardLayer', []],
  [45, [101, 102], '45/30', 'BookLayer', [{ condition: 30 }]],
  [25, [102], '25/10', 'BookLayer', [{ condition: 10 }]],
  [45, [101, 102, 103, 104], '45/40', 'BookLayer', []],
])('the book with %d collected and %j claimed reads %s', (collected, step_reward, counter, topmost, claims) => {
  const book = opened(goTo('BookLayer'));
  server.reply(messages.CMD_BOOK_LOOK, {
    book: { collection: range(1, collected), single_reward: [], step_reward },
  });
  tap(book.img_box);
  const sent = server.requests(messages.CMD_BOOK_TASK_REWARD);
  expect([book.lab_num.text, screenNames().at(-1), sent]).toEqual([counter, topmost, claims]);
});

test("a general's card pages over what is no general", () => {
  const list = [reward(GUAN_YU), { type: 5, id: 51000, num: 1 }, reward(DIAO_CHAN)];
  const card = opened(popUp('BookInfoLayer', list, reward(GUAN_YU)));
  const shown = () => [card.btn_last.visible, card.header.lab_roleName.text, card.btn_next.visible];
  expect(shown()).toEqual([false, '关羽', true]);
  tap(card.btn_next);
  // The entry of type 5 in the middle is passed over, so a single tap leads from the first general
  // to the last.
  expect(shown()).toEqual([true, '貂蝉', false]);
});

test('the showcase takes a tap only between the landing and the end of the skill', async () => {
  await loadOne('res/ani/hero/zhangfei.ani');
  const show = popUp('HeroShowLayer', [GUAN_YU, ZHANG_FEI, DIAO_CHAN].map(reward));
  const nameAfterTap = () => {
    tap(show?.btn_close);
    return show?.lab_name.text;
  };
  // After 300 ms a tap comes too early and Guan Yu stays. At 620 ms it brings Zhang Fei, and a
  // second tap straight after it is ignored again.
  pass(300);
  expect(nameAfterTap()).toBe('关羽');
  pass(320);
  expect([nameAfterTap(), nameAfterTap()]).toEqual(['张飞', '张飞']);
  // Waits in steps of 50 ms until the name changes without a tap, for 5000 ms at most. Diao Chan
  // has then only just come, so the next tap must not send her away.
  for (let waited = 0; waited < 5000 && show?.lab_name.text === '张飞'; waited += 50) pass(50);
  expect(nameAfterTap()).toBe('貂蝉');
  pass(620);
  tap(show?.btn_close);
  expect(screenNames()).toEqual([]);
});
