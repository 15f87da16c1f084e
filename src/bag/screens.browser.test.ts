/*
 * Plays through the bag's screens against a fake server. A test opens a screen, taps its controls
 * or calls its methods, and feeds in the answers by hand with server.reply; then it checks the
 * requests sent, the toasts and what is on show. The order of the replies matters, since several
 * tests depend on an answer that comes late or belongs to an earlier question. Time moves on
 * through pass, which takes milliseconds.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { BagEntry, EquipEntry, RuneEntry } from '@/core/bag/entries';
import { CMD_BAG_HERO_LVUP, CMD_BAG_INFO, CMD_BAG_ITEM_USE, CMD_BAG_MATERIAL } from '@/core/bag/messages';
import type { EquipRecord } from '@/core/heroes/records';
import { range } from '@/core/numbers';
import type { Box, Label } from '@/engine';
import { CMD_AWAKEN_DOWN, LVDOWN_EQUIP, LVUP_AUTO, LVUP_COST, LVUP_EQUIP } from '@/growth/messages';
import { CMD_RUNE_LV } from '@/inlays/runes/messages';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { InitRoleData, role } from '@/session/lineUp';
import { goTo, popUp } from '@/ui/kit/navigation';
import { closeAllDialogs, layerIsInStage, scene } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, tapOn, toasts } from '@/ui/testing';
import { CMD_BAG_BATCH_BACK, CMD_BAG_BATCH_LIST } from './restore/messages';
import { CMD_MIX_DATA } from './synthesis/messages';

const [GREEN, BLUE] = [111001, 121107];
/**
 * Spread first into an answer, so that a test can replace the outcome or the cost.
 */
const DONE = { outcome: 'done', cost: 0, unused: 0, unused2: 0 } as const;

/**
 * An unworn piece at its first level, not refined or broken through. The members in more come last
 * and win.
 */
const piece = (uniqueid: number, more: Partial<EquipRecord> = {}): EquipEntry => ({
  uniqueid,
  equipid: GREEN,
  lv: 1,
  adv: 0,
  awaken: 0,
  equiphero: -1,
  equipname: '',
  ...more,
});

const control = (view: Box, name: string) => view.getChildByLabel(name, true) as Box;

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  gameData.game.playerLv.set(100);
});

/**
 * The bag opens on tab 0 and asks for its entries. For another kind that question is answered with
 * an empty list before the tab is tapped. A total above the number of entries means that more
 * pages are to come.
 */
function openBag(kind: number, entries: BagEntry[], total = entries.length) {
  const bag = opened(goTo('BagLayer'));
  if (kind !== 0) {
    server.reply(CMD_BAG_INFO, { kind: 0, total: 0, entries: [] });
    tap(bag.tab_bag.tabs[kind]);
  }
  server.reply(CMD_BAG_INFO, { kind, total, entries });
  return bag;
}

describe('the bag', () => {
  test('a refining above it changes the piece, takes the material away, and the next page misses nothing', () => {
    const bag = openBag(
      2,
      range(1, 60).map((id) => piece(id)),
      70,
    );
    server.reply(LVUP_EQUIP, { ...DONE, record: piece(3, { adv: 1 }), consumed: 2 });
    expect(bag.list_bag.selected).toMatchObject({ uniqueid: 3, adv: 1 });
    // Sixty pieces less the consumed one leave 59, so the next page runs from 59 to 59 + 60 = 119.
    // Starting at 60 would skip the piece that moved up one place.
    expect(server.requests(CMD_BAG_INFO)).toMatchObject([{ kind: 2, start: 59, end: 119 }]);
  });

  test('a breakthrough undone above it brings the returned copy in, and the piece stays selected', () => {
    const bag = openBag(2, [piece(1), piece(2)]);
    tap(bag.list_bag.list.cellAt(1));
    server.reply(CMD_AWAKEN_DOWN, { unused: 0, record: { awaken: 0 }, refund: [] });
    // Piece 3 arrives ahead of piece 2, which moves from index 1 to 2. The selection has to follow
    // the uniqueid and not the place.
    server.reply(CMD_BAG_INFO, { kind: 2, total: 3, entries: [piece(1), piece(3), piece(2)] });
    expect([bag.list_bag.list.length, bag.list_bag.selected]).toEqual([3, piece(2)]);
  });

  test('a rune stays selected when those before it are fed to it', () => {
    const rune = (uniqueid: number, lv = 1): RuneEntry => ({
      uniqueid,
      runeid: 0,
      lv,
      exp: 0,
      adv: 0,
      equipform: -1,
      equipname: '',
    });
    const bag = openBag(3, [rune(1), rune(2), rune(3)]);
    tap(bag.list_bag.list.cellAt(1));
    // Just the first of these takes a rune away. The second has the id of rune 3 but another type,
    // so two runes must remain.
    const consumed = [
      { type: 10, id: 1, num: 1 },
      { type: 5, id: 3, num: 1 },
    ];
    server.reply(CMD_RUNE_LV, { unused: 0, operation: 0, consumed, record: rune(2, 2) });
    expect([bag.list_bag.selected, bag.list_bag.list.length]).toEqual([rune(2, 2), 2]);
  });

  test('a hero without a place is grown from the bag', () => {
    const hero = { uniqueid: 9, heroid: 1622711, lv: 1, exp: 0, adv: 0 } as BagEntry;
    tap(control(openBag(1, [hero]), 'btn_hero_culture'));
    expect(screenNames()).toEqual(['BagLayer', 'BagHeroLayer']);
  });

  // The columns are the item used, what the server says is left, the toasts expected and the item
  // selected afterwards. In the second row one is left and stays selected; in the other two the
  // item is gone and the selection falls back to 6666.
  test.each([
    [51000, {}, ['征收次数增加！'], 6666],
    [52011, { dataid: 52011, num: 1 }, ['道具使用成功'], 52011],
    [52011, {}, [], 6666],
  ])('using %d, which leaves %j, says %j and selects %d', (id, left, said, selected) => {
    const first = { dataid: 6666, num: 1 };
    const bag = openBag(0, [first, { dataid: id, num: 2 }]);
    tap(bag.list_bag.list.cellAt(1));
    tap(control(bag, 'btn_alluse'));
    expect(server.requests(CMD_BAG_ITEM_USE)).toEqual([{ id, num: 2 }]);
    server.reply(CMD_BAG_ITEM_USE, { id, left, rewards: [], updates: [] });
    // An answer without a dataid means that the item is used up, so the reloaded list holds the
    // first entry alone.
    const entries = 'dataid' in left ? [first, left] : [first];
    server.reply(CMD_BAG_INFO, { kind: 0, total: entries.length, entries });
    expect([toasts(), bag.list_bag.selected]).toMatchObject([said, { dataid: selected }]);
  });

  test('a box that lies beyond the first page stays selected and in its place while some of it are left', () => {
    // Sixty-five entries, with the box last at index 64. The first page brings sixty and the
    // second the other five.
    const entries = [...range(1, 64), 52011].map((dataid) => ({ dataid, num: 5 }));
    const bag = openBag(0, entries.slice(0, 60), entries.length);
    const arrive = (start: number) =>
      server.reply(CMD_BAG_INFO, { kind: 0, total: entries.length, entries: entries.slice(start, start + 60) });
    bag.list_bag.list.onEnd?.();
    arrive(60);
    bag.list_bag.select((_, at) => at === 64);
    const { scrollY } = bag.list_bag.list;
    tap(control(bag, 'btn_use'));
    server.reply(CMD_BAG_ITEM_USE, { id: 52011, left: { dataid: 52011, num: 4 }, rewards: [], updates: [] });
    const seen = () => [bag.list_bag.selected, bag.list_bag.list.scrollY];
    expect([scrollY > 0, seen()]).toEqual([true, [{ dataid: 52011, num: 4 }, scrollY]]);
    // The bag now reloads both pages. After the first the list must still have its old 65 entries;
    // if it shrank to sixty, the selected box and the scroll position would be lost.
    entries.push({ dataid: 52015, num: 1 });
    arrive(0);
    expect([server.isAwaited(), bag.list_bag.list.length]).toEqual([false, 65]);
    arrive(60);
    // The count is 5 again because the entries served here were never lowered. That shows the
    // reloaded list has replaced the 4 known from using the box.
    expect([seen(), bag.list_bag.list.length]).toEqual([[{ dataid: 52011, num: 5 }, scrollY], 66]);
  });

  test('quick taps open one box after the other, but not what moves up after the last', () => {
    const next = { dataid: 52015, num: 5 };
    const bag = openBag(0, [{ dataid: 52011, num: 2 }, next]);
    const asked = () => server.requests(CMD_BAG_ITEM_USE).length;
    tap(control(bag, 'btn_use'));
    // Here num is both the boxes left and the requests expected. With one left, the next tap sends
    // one request; with none left, the other item has moved up under the button and the same tap
    // must send nothing.
    for (const num of [1, 0]) {
      const left = num > 0 ? [{ dataid: 52011, num }] : [];
      server.reply(CMD_BAG_ITEM_USE, { id: 52011, left: left[0] ?? {}, rewards: [], updates: [] });
      server.reply(CMD_BAG_INFO, { kind: 0, total: num + 1, entries: [...left, next] });
      tapOn(control(bag, 'btn_use'));
      expect(asked()).toBe(num);
    }
  });
});

test('restoring takes five at most, in the order of choice, and they leave the list', () => {
  const batch = opened(goTo('BagBatchLayer'));
  const entries = range(1, 7).map((id) => piece(id, { lv: 2, adv: id }));
  server.reply(CMD_BAG_BATCH_LIST, { kind: 0, total: 7, entries });
  // Six taps, but the last finds five already ticked and is not taken. The ids are one above the
  // indexes, so the order sent is 5, 1, 2, 3, 4.
  for (const index of [4, 0, 1, 2, 3, 5]) tap(batch.list_bag.list.cellAt(index));
  // Each of the five is above level 1 and so pays for the reset, and their adv of 5, 1, 2, 3 and 4
  // adds fifteen steps to the price.
  expect(batch.btn_back.fot_price.value).toBe('20');
  tap(batch.btn_back);
  expect(server.requests(CMD_BAG_BATCH_BACK)).toMatchObject([{ uniqueids: [5, 1, 2, 3, 4] }]);
  // The null checks that an empty place in the answer is passed over. Pieces 1 to 5 leave, 6 and 7
  // stay, and the price returns to 0 with the ticks.
  server.reply(CMD_BAG_BATCH_BACK, { unused: 0, restored: [null, ...entries.slice(0, 5)], refund: [] });
  expect([batch.list_bag.list.length, batch.btn_back.fot_price.value]).toEqual([2, '0']);
});

test('strengthening promises the next level, and at the limit none', () => {
  const shown = [149, 150].map((lv) => {
    const { changes, img_max } = opened(goTo('BagStrengLayer', piece(1, { lv })));
    // The line named 0 is the level, which strengthenChanges puts first. At 149 it promises 150;
    // at 150 there is no piece after the step, so it shows the text for full.
    return [(changes.find('0') as unknown as { lab_after: Label }).lab_after.text, img_max.visible];
  });
  expect(shown).toEqual([
    ['150', false],
    ['已满', true],
  ]);
});

test('the master takes no price from a failure, sends no negative one, and follows the run', () => {
  const equip = range(1, 6).map((id) => piece(id, { lv: 9 }));
  InitRoleData([{ uniqueid: 50, heroid: 1622711, pos: 1, lv: 1, exp: 0, adv: 0, equip }]);
  const master = opened(goTo('RoleEquipStrengLayer'));
  const quote = (outcome: 'done' | 'failed', cost: number) =>
    server.reply(LVUP_COST, { ...DONE, outcome, cost, record: null });
  // A failed answer carries a cost as well, and it must not be taken for a price.
  quote('failed', 7);
  expect(master.realCost).toBe(false);
  quote('done', -5);
  // The price is negative here, so this call must send nothing. The check below finds a single
  // request, the one with 3000.
  master.AutoStreng();
  quote('done', 3000);
  master.AutoStreng();
  expect(server.requests(LVUP_AUTO)).toEqual([{ uniqueid: 50, cost: 3000, argument: -1 }]);
  // The answer brings the six worn pieces at level 10 together. They must reach both the title and
  // the hero in the line-up, and a new price is asked for.
  server.reply(LVUP_AUTO, { ...DONE, record: equip.map((worn) => ({ ...worn, lv: 10 })) });
  expect([master.lab_title.text, role.get()[0]?.equip[5]]).toMatchObject(['已激活强化大师1级', { lv: 10 }]);
  expect(server.requests(LVUP_COST)).toEqual([{ uniqueid: 50 }]);
  quote('done', 4000);
  // Opening and closing a strengthening screen on top makes the price of 4000 out of date. A new
  // one is asked for, and until it comes the master sends no run.
  opened(popUp('BagStrengLayer', piece(1, { lv: 10 }))).close();
  pass(400);
  master.AutoStreng();
  expect([server.requests(LVUP_COST).length, server.requests(LVUP_AUTO)]).toEqual([1, []]);
});

test('refining offers no material twice, and the step back closes with the last step', () => {
  const refine = opened(popUp('BagRefineLayer', piece(1)));
  server.reply(CMD_BAG_HERO_LVUP, { kind: 1, total: 1, entries: [piece(2)] });
  refine.ButtonRefine();
  expect(server.requests(LVUP_EQUIP)).toEqual([{ uniqueid: 1, operation: 1, argument: 2 }]);
  // Piece 2 is used up by this answer. The list of materials that follows is empty, so the second
  // try ends in a toast instead of offering piece 2 again.
  server.reply(LVUP_EQUIP, { ...DONE, record: piece(1, { adv: 1 }), consumed: 2 });
  server.reply(CMD_BAG_HERO_LVUP, { kind: 1, total: 0, entries: [] });
  refine.ButtonRefine();
  expect(toasts()).toContain('缺少精炼材料');
  tap(refine.lab_clicktip);
  opened(layerIsInStage('RoleRefineLayer')).close();
  pass(3000);
  tap(refine.btn_back);
  tap(opened(layerIsInStage('BagBackLayer')).btn_back);
  // This brings adv back to 0. No further step back remains, so the dialog closes by itself.
  server.reply(LVDOWN_EQUIP, { ...DONE, record: piece(1), refund: [] });
  pass(400);
  expect([layerIsInStage('BagBackLayer'), toasts()]).toEqual([null, ['装备退化成功']]);
});

test('a late answer for the piece that was refined before does not decide what this one uses up', () => {
  const offer = (id: number) => server.reply(CMD_BAG_HERO_LVUP, { kind: 1, total: 1, entries: [piece(id)] });
  const before = opened(popUp('BagRefineLayer', piece(1)));
  offer(2);
  before.ButtonRefine();
  server.reply(LVUP_EQUIP, { ...DONE, record: piece(1, { adv: 1 }), consumed: 2 });
  before.close();
  const refine = opened(popUp('BagRefineLayer', piece(3)));
  // Two questions are open: the one left by the closed screen, then the one for piece 3. The
  // answer with 4 belongs to the first and must be ignored, which leaves 5 as the material.
  offer(4);
  offer(5);
  refine.ButtonRefine();
  expect(server.requests(LVUP_EQUIP)).toEqual([{ uniqueid: 3, operation: 1, argument: 5 }]);
});

test('a late answer for the step before does not pay for one that takes cards', () => {
  const refine = opened(popUp('BagRefineLayer', piece(1, { adv: 9 })));
  // With adv at 10 the next step changes the tier and takes cards instead of a piece. The offer of
  // piece 2 that comes next was asked for the step before, so the request must name no piece and
  // send -1.
  server.reply(LVUP_EQUIP, { ...DONE, record: piece(1, { adv: 10 }), consumed: 9 });
  server.reply(CMD_BAG_HERO_LVUP, { kind: 1, total: 1, entries: [piece(2)] });
  server.reply(CMD_BAG_MATERIAL, { kind: 0, total: 0, entries: [] });
  refine.ButtonRefine();
  expect(server.requests(LVUP_EQUIP)).toEqual([{ uniqueid: 1, operation: 1, argument: -1 }]);
});

describe('synthesis', () => {
  const five = (first: number, equipid = GREEN) => range(first, first + 4).map((id) => piece(id, { equipid }));
  const success = { type: 1, batch: false, results: [{ id: BLUE }] };

  // Opens the screen and fills the ring by one quick add with the given materials; an empty list
  // leaves it empty. The Show mock stands in for the guide and records whether it was called.
  function openMix(materials: EquipEntry[]) {
    const Show = vi.fn();
    scene.newTaskLay = { isComplete: true, showFirstEnter() {}, Show };
    const mix = opened(goTo('MixLayer', 1));
    // Presses the button, answers the question it sends and returns the quality that was asked
    // for.
    const quickAdd = (entries: EquipEntry[]) => {
      mix.ButtonAuto();
      const [request] = server.requests(CMD_BAG_HERO_LVUP);
      server.reply(CMD_BAG_HERO_LVUP, { kind: 3, total: entries.length, entries });
      return request?.quality;
    };
    quickAdd(materials);
    return { mix, Show, quickAdd };
  }

  test('quick add fills the gaps, and on a full ring goes on to the next quality', () => {
    const { mix, quickAdd } = openMix(five(1));
    tap(mix.slots[1]?.img_delete);
    // Removing the second slot takes out piece 2. Of the offered 3 to 7, the first three are
    // already in the ring, so 6 fills the gap and gives 1, 6, 3, 4, 5.
    expect([quickAdd(five(3)), mix.fot_price.value]).toEqual([1, '10000']);
    mix.ButtonMix();
    expect(server.requests(CMD_MIX_DATA)).toMatchObject([{ quality: 1, materials: [1, 6, 3, 4, 5] }]);
    // The ring is full, so quality 2 is asked for. Four pieces cannot fill it, so the old ring and
    // its price stay; five replace it, and the price rises to 50000.
    expect([quickAdd(five(11, BLUE).slice(1)), mix.fot_price.value]).toEqual([2, '10000']);
    expect([quickAdd(five(11, BLUE)), mix.fot_price.value]).toEqual([2, '50000']);
  });

  test('a quick add that is answered behind another tab adds nothing there', () => {
    const { mix } = openMix([]);
    mix.ButtonAuto();
    // The tab changes while the question is still open, so its five pieces arrive for a ring that
    // is no longer on show.
    tap(mix.tab_mix.tabs[0]);
    server.reply(CMD_BAG_HERO_LVUP, { kind: 3, total: 5, entries: five(1) });
    expect(mix.slots.some(({ img_delete }) => img_delete.visible)).toBe(false);
  });

  // Three ways for a synthesis to end, with closing the dialogs playing the time-out. The guide
  // must stay away while the answer is awaited and come back exactly once.
  test.each<[string, EquipEntry[], () => void]>([
    ['a refusal', five(1), () => server.reply(CMD_MIX_DATA, { outcome: 'noItems', type: 1, batch: false })],
    ['a time-out', five(1), closeAllDialogs],
    ['a success', five(1), () => server.reply(CMD_MIX_DATA, success)],
  ])('the guide comes back after %s', (_, materials, end) => {
    const { mix, Show } = openMix(materials);
    mix.ButtonMix();
    expect(Show).not.toHaveBeenCalled();
    end();
    pass(2000);
    expect(Show).toHaveBeenCalledOnce();
  });

  test.each([false, true])('the result waits for the light, and shows also when the screen closes: %s', (closes) => {
    const { mix } = openMix(five(1));
    mix.ButtonMix();
    server.reply(CMD_MIX_DATA, success);
    // After 1000 ms the result is still held back, and a tap on quick add must send nothing.
    // Another 700 ms bring it up, even if the screen was closed in between.
    pass(1000);
    tap(mix.btn_auto);
    expect([screenNames(), server.requests(CMD_BAG_HERO_LVUP)]).toEqual([['MixLayer'], []]);
    if (closes) closeAllDialogs();
    pass(700);
    expect(screenNames()).toEqual(closes ? ['RewardLayer'] : ['MixLayer', 'RewardLayer']);
  });

  test('a batch proposes the most, keeps count by itself, and tells why it is refused', () => {
    const batch = opened(goTo('MixBatchLayer', 1));
    server.reply(CMD_BAG_HERO_LVUP, { kind: 5, total: 1, entries: [{ quality: 2, num: 14 }] });
    tap(batch.ranks[1]);
    // Five pieces make one, so 14 allow two and the stepper already stands there; adding must not
    // go beyond. Two at 50000 each come to the 10万 on the button.
    tap(batch.stepper.btn_add);
    expect([batch.stepper.count, batch.btn_mix.fot_price.value]).toEqual([2, '10万']);
    tap(batch.btn_mix);
    server.reply(CMD_MIX_DATA, { outcome: 'full', type: 1, batch: true });
    expect(toasts()).toEqual(['包满了']);
    tap(batch.btn_mix);
    server.reply(CMD_MIX_DATA, { ...success, batch: true, results: [{ id: BLUE }, { id: BLUE }] });
    // Two syntheses use ten of the 14 and leave 4, and the next quality gains 2. Nothing is asked
    // of the server for this. Four are too few for another, so the count falls to 0.
    expect(batch.ranks.map(({ lab_num }) => lab_num.text)).toEqual(['0', '4', '2', '0', '0']);
    expect(batch.stepper.count).toBe(0);
  });

  test('a batch counts nothing as gone while the materials of another tab are awaited', () => {
    const batch = opened(goTo('MixBatchLayer', 1));
    const counted = (num: number) =>
      server.reply(CMD_BAG_HERO_LVUP, { kind: 5, total: 1, entries: [{ quality: 1, num }] });
    const count = () => batch.ranks[0]?.lab_num.text;
    counted(14);
    tap(batch.tab_batch.tabs[0]);
    // The old count must outlast the wait and change only when the answer for the new tab comes.
    pass(1500);
    expect(count()).toBe('14');
    counted(7);
    expect(count()).toBe('7');
  });
});
