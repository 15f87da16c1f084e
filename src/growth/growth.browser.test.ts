/*
 * Plays the growth pages and popups against a fake server: levels, skills, advances, rebirth and
 * awakening. A test puts heroes into the line-up or the bag, opens a page, taps its buttons and
 * answers the requests by hand. It then compares what is drawn, what was asked and which toasts
 * appeared. Replies are given out of season on purpose, late, for another hero or as a failure, to
 * show that the pages take only what belongs to them.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { CMD_REQUEST_AUTOBATTLE } from '@/campaign/messages';
import { CMD_BAG_HERO_LVUP, CMD_BAG_INFO, CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import type { FormationEntry } from '@/core/heroes/records';
import { type Box, type Label, stage } from '@/engine';
import { gameData, isSessionLoaded } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { InitRoleData, role, roleLayerIndex } from '@/session/lineUp';
import { popUp } from '@/ui/kit/navigation';
import { pageNamed } from '@/ui/kit/TabFrame';
import { FloatRewardLayer } from '@/ui/rewards';
import { layerIsInStage, type ScreenName } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { general, heroId } from '../../data/roster';
import { CMD_AWAKEN_DOWN, CMD_AWAKEN_NUM, CMD_AWAKEN_UP, LVDOWN_HERO, LVUP_HERO, LVUP_SKILL } from './messages';
import type { BagLvLayer } from './pages/LevelLayer';

const MA_CHAO = heroId(general('machao'));
const ZHAO_YUN = heroId(general('zhaoyun'));
const DONE = { outcome: 'done', cost: 0, unused: 0, unused2: 0 } as const;
const CARD = { type: 5, id: 65001, num: 1 };

/**
 * Every hero gets `pos` 1 unless told otherwise, so it is `uniqueid` that tells two of them apart.
 * `grown` is spread last and overrides the defaults.
 */
const hero = (uniqueid: number, heroid: number, grown: Partial<FormationEntry> = {}): FormationEntry => ({
  uniqueid,
  heroid,
  pos: 1,
  lv: 1,
  exp: 0,
  adv: 0,
  skillLv: [1, 1, 1, 1, 1],
  ...grown,
});
const listing = (...entries: FormationEntry[]) => ({ kind: 0, total: entries.length, entries });
/**
 * Looks among the children of the stage and not inside a dialog, so it can still find the rewards
 * while the dialog that caused them is closing.
 */
const areRewardsRising = () => stage.children.some((child) => child instanceof FloatRewardLayer && child.visible);
/**
 * A missing page or label gives undefined, so the comparison fails with a readable difference
 * instead of throwing.
 */
const textOf = (node: Box | undefined, name: string) => (node?.find(name) as Label | undefined)?.text;

/**
 * The line-up is filled before the page is made, so that the page finds its hero when it opens. It
 * goes straight onto the stage, without the hub around it.
 */
function page<Name extends ScreenName>(name: Name, ...lineUp: FormationEntry[]) {
  InitRoleData(lineUp);
  const view = opened(pageNamed(name, ...([] as never)));
  stage.addChild(view);
  return view;
}

let server: ReturnType<typeof fakeServer>;

// Each test starts with a new game and a new server, so heroes and unanswered requests of one do
// not reach the next.
beforeEach(async () => {
  await freshGame();
  server = fakeServer();
});

describe('the level page', () => {
  test("prices follow the hero's own experience, and dots the pool and the player's level", () => {
    gameData.game.playerLv.set(2);
    const { btn_add1, btn_add5, img_max } = page(
      'RoleLvLayer',
      hero(1, MA_CHAO, { exp: 17 }),
      hero(2, MA_CHAO, { lv: 150 }),
    );
    // A function and not a value, because the dots are read again after each change of the pool or
    // of a level.
    const dots = () => [btn_add1, btn_add5].map((button) => button.find('img_red')?.visible);
    expect([btn_add1.fot_price.value, dots()]).toEqual(['1400', [false, false]]);
    // The pool now covers exactly the price of one level, which lights the first button but not
    // the one for five.
    gameData.game.heroExp.set(1400);
    expect(dots()).toEqual([true, false]);
    gameData.game.playerLv.set(1);
    expect(dots()).toEqual([false, false]);
    // Selects the second hero, at level 150, where both buttons give way to the sign of the
    // highest level.
    roleLayerIndex.set(1);
    expect([btn_add1.visible, btn_add5.visible, img_max.visible]).toEqual([false, false, true]);
  });

  test('a hero of the bag keeps his growth from tab to tab, and takes nobody else’s', () => {
    const hub = opened(popUp('BagHeroLayer', hero(7, MA_CHAO, { pos: -99 }), 1));
    const level = hub.pages.page as BagLvLayer;
    tap(level.btn_reborn);
    expect([toasts(), server.requests(LVDOWN_HERO), level.img_zhenxingbg.visible]).toEqual([
      ['已经是最低等级'],
      [],
      false,
    ]);
    pass(3000);
    tap(level.btn_add5);
    expect(server.requests(LVUP_HERO)).toEqual([{ uniqueid: 7, operation: 0, argument: 5 }]);
    server.reply(LVUP_HERO, { ...DONE, record: hero(7, MA_CHAO, { lv: 6 }), consumed: -1 });
    // This record carries id 8 while the page shows id 7. Taking it would show level 50 and could
    // raise a second toast.
    server.reply(LVUP_HERO, { ...DONE, record: hero(8, MA_CHAO, { lv: 50 }), consumed: -1 });
    // Leaving the tab and coming back makes the page show its hero anew, so level 6 must have been
    // kept outside the label.
    hub.tab_page?.select(3);
    hub.tab_page?.select(1);
    expect([textOf(hub.pages.page, 'lab_level2'), toasts()]).toEqual(['等级：6', ['等级提升成功']]);
  });

  test('a general of the line-up is reset only after a question', () => {
    const { btn_reborn } = page('RoleLvLayer', hero(1, MA_CHAO, { lv: 2 }));
    tap(btn_reborn);
    expect(server.requests(LVDOWN_HERO)).toEqual([]);
    tap(opened(layerIsInStage('PromptBoardLayer')).btn_ok);
    expect(server.requests(LVDOWN_HERO)).toEqual([{ uniqueid: 1, operation: 0 }]);
  });

  test('a refusal that ends after its type is still shown', () => {
    tap(page('RoleLvLayer', hero(1, MA_CHAO)).btn_add1);
    // A bare word in place of a record answers with a refusal that has no further fields.
    server.reply(LVUP_HERO, 'limit');
    expect(toasts()).toEqual(['武将等级不能超过主公等级']);
  });
});

test('raising all skills lights up just those that rose', () => {
  const skills = page('RoleSkillLayer', hero(1, MA_CHAO, { lv: 40 }));
  const lines = (name: string) => skills.list_skill.children.map((line) => (line as Box).find(name)?.visible);
  expect(lines('btn_lvup')).toEqual([true, true, true, false, false]);
  tap(skills.btn_Yijian);
  // Skills 1 and 3 rise from level 1 to 3 and 2; the others come back at 1 and must stay dark.
  server.reply(LVUP_SKILL, { ...DONE, record: hero(1, MA_CHAO, { lv: 40, skillLv: [3, 1, 2, 1, 1] }) });
  expect([lines('ani_lv'), toasts()]).toEqual([[true, false, true, false, false], ['技能提升成功']]);
});

describe('the advance page', () => {
  test('the material is asked for each hero; a late answer for the last one is not taken, and a god only after asking', () => {
    const advance = page('RoleExLayer', hero(1, MA_CHAO), hero(2, ZHAO_YUN));
    roleLayerIndex.set(1);
    // Each question leaves out the hero's own id, so that he is not offered as his own material.
    expect(server.requests(CMD_BAG_HERO_LVUP).map(({ quality, except }) => [quality, except])).toEqual([
      [5, [1]],
      [6, [2]],
    ]);
    // This answers the question about the first hero, though the second is selected by now. The
    // tap after it must neither send anything nor complain, because the right answer is still due.
    server.reply(CMD_BAG_HERO_LVUP, listing(hero(8, MA_CHAO)));
    tap(advance.btn_jinJie);
    expect([toasts(), server.requests(LVUP_HERO)]).toEqual([[], []]);
    server.reply(CMD_BAG_HERO_LVUP, listing(hero(9, ZHAO_YUN)));
    tap(advance.btn_jinJie);
    expect(server.requests(LVUP_HERO)).toEqual([]);
    tap(opened(layerIsInStage('PromptBoardLayer')).btn_ok);
    expect(server.requests(LVUP_HERO)).toEqual([{ uniqueid: 2, operation: 1, argument: 9 }]);
  });

  test('the chosen material stays when the next one is asked for once more', () => {
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    isSessionLoaded.set(true);
    // Runs even if an expectation fails; otherwise the fake timers and the loaded session would
    // leak into later tests.
    onTestFinished(() => {
      vi.useRealTimers();
      isSessionLoaded.set(false);
    });
    const advance = page('RoleExLayer', hero(1, MA_CHAO));
    server.reply(CMD_BAG_HERO_LVUP, listing(hero(7, MA_CHAO)));
    tap(advance.btn_jinJie);
    server.reply(LVUP_HERO, { ...DONE, record: hero(1, MA_CHAO, { adv: 1 }), consumed: 7 });
    // Hands over the choice directly: 9 is the player's, while the answers below keep offering 8.
    advance.FlushCost(hero(9, MA_CHAO));
    vi.advanceTimersByTime(4000);
    // One answer for each request that waits, however many the four seconds have brought about.
    for (const _ of server.requests(CMD_BAG_HERO_LVUP)) server.reply(CMD_BAG_HERO_LVUP, listing(hero(8, MA_CHAO)));
    pass(3000);
    tap(advance.btn_jinJie);
    expect(server.requests(LVUP_HERO)).toEqual([{ uniqueid: 1, operation: 1, argument: 9 }]);
  });

  test('a general who was given away reborn is used up only if the player has chosen him', () => {
    const advance = page('RoleExLayer', hero(2, ZHAO_YUN));
    const prize = hero(9, heroId(general('pangtong'), 2) + 1, { pos: -1 });
    server.reply(CMD_BAG_HERO_LVUP, listing(prize));
    tap(advance.btn_jinJie);
    expect(toasts()).toEqual(['缺少进阶消耗武将']);
    tap(advance.lab_clickChange);
    // The popup is closed without a choice; the test hands one over itself, as a new object and
    // not the one that was listed.
    opened(layerIsInStage('RoleRefineLayer')).close();
    pass(400);
    advance.FlushCost({ ...prize, awaken: 0 });
    tap(advance.btn_jinJie);
    expect(server.requests(LVUP_HERO)).toEqual([{ uniqueid: 2, operation: 1, argument: 9 }]);
  });

  test("a rebirth keeps its item counts from others' listings, and ends in a showcase that waits to be seen", () => {
    const advance = page('RoleExLayer', hero(1, MA_CHAO, { adv: 10 }));
    server.reply(CMD_BAG_INFO, { kind: 0, total: 1, entries: [{ dataid: 51003, num: 7 }] });
    // A listing of heroes comes under the same command with kind 1. If the page took it for items,
    // the 7 would be lost from 7/160.
    server.reply(CMD_BAG_INFO, { ...listing(hero(8, MA_CHAO)), kind: 1 });
    expect(advance.list_zhuanSheng.lst_item?.cellAt(0)?.lab_num.text).toBe('7/160');
    tap(advance.btn_zhuanSheng);
    server.reply(LVUP_HERO, { ...DONE, record: hero(1, MA_CHAO + 10), consumed: -1 });
    // The new form starts without advances, so the page goes back from the rebirth to the advance
    // layout.
    expect([role.get()[0]?.name, advance.lay_advance.visible]).toEqual(['魂·马超', true]);
    expect([server.requests(CMD_REQUEST_AUTOBATTLE).length, server.requests(CMD_BAG_INFO).length]).toEqual([1, 1]);
    const showcase = opened(layerIsInStage('RoleAdvShowLayer'));
    // The first tap comes too early and must not close the showcase; the same tap after 2200 does.
    tap(showcase.imgbg);
    pass(2200);
    expect(showcase.closing).toBe(false);
    tap(showcase.imgbg);
    expect(showcase.closing).toBe(true);
  });

  test('the step back stays open across a rebirth and closes at the bottom, where the refund still rises', () => {
    const advance = page('RoleExLayer', hero(1, MA_CHAO + 10));
    tap(advance.btn_back);
    const preview = opened(layerIsInStage('RoleBackLayer'));
    const stepBackTo = (adv: number, refund = [CARD]) => {
      tap(preview.btn_back);
      server.reply(LVDOWN_HERO, { ...DONE, record: hero(1, MA_CHAO, { adv }), refund });
    };
    // A reborn hero without advances steps back to the tenth advance of the form before.
    expect(preview.names.lab_nextName.text).toBe('马超+10');
    // The level comes from the record and is not counted down here, so one reply can go straight
    // to 1. An empty refund must raise no rewards.
    stepBackTo(1, []);
    expect([preview.names.lab_nextName.text, areRewardsRising()]).toEqual(['马超', false]);
    stepBackTo(0);
    expect([preview.closing, areRewardsRising()]).toEqual([true, true]);
    pass(1000);
    tap(advance.btn_back);
    expect(toasts()).toEqual(['当前已是最低形态']);
  });
});

test('awakening never offers a used copy again, and its reversal closes with the first level', () => {
  InitRoleData([hero(1, MA_CHAO, { adv: 2 })]);
  const awakening = opened(popUp('RoleAwakenLayer'));
  server.reply(CMD_BAG_ITEM_COUNT, { count: 3 });
  // Id 0 is a valid copy, so the screen has to test for undefined and not for a falsy value.
  server.reply(CMD_AWAKEN_NUM, { unused: 0, count: 4, copies: [{ uniqueid: 0 }] });
  // Four copies are owned but one is needed, and the cell reads 1/1. The items show the shortfall,
  // 3 of 5.
  expect([0, 1].map((index) => awakening.list_cost.lst_item?.cellAt(index)?.lab_num.text)).toEqual(['1/1', '3/5']);
  // The request goes out despite the missing items: before asking, the button tests the level and
  // the copy, and leaves the items to the server.
  tap(awakening.btn_waken);
  expect(server.requests(CMD_AWAKEN_UP)).toEqual([{ type: 0, uniqueid: 1, copy: 0 }]);
  server.reply(CMD_AWAKEN_UP, { unused: 0, record: { awaken: 1, heroid: MA_CHAO } });
  expect([role.get()[0]?.awaken, awakening.names.lab_curName.text]).toEqual([1, '马超+2·觉醒+1']);
  opened(layerIsInStage('RoleAdvShowLayer')).close();
  pass(3000);
  // The counts are being asked again, so this tap is dropped without a toast.
  tap(awakening.btn_waken);
  expect(toasts()).toEqual([]);
  server.reply(CMD_BAG_ITEM_COUNT, { count: 3 });
  // The question about copies fails. The used copy was forgotten when the question was sent, so
  // the next tap reports missing material and asks for nothing.
  server.reply(CMD_AWAKEN_NUM, 'failed');
  pass(3000);
  tap(awakening.btn_waken);
  expect([toasts(), server.requests(CMD_AWAKEN_UP)]).toEqual([['材料不足'], []]);

  tap(awakening.btn_back);
  const reversal = opened(layerIsInStage('RoleBackAwakenLayer'));
  // The first level took 5 items and half come back, which makes +2. Cell 0 holds the copy.
  expect([reversal.lab_content.text, reversal.list_back.lst_item?.cellAt(1)?.lab_num.text]).toEqual([
    '攻击 - 15000',
    '+2',
  ]);
  tap(reversal.btn_back);
  server.reply(CMD_AWAKEN_DOWN, { unused: 0, record: { awaken: 0 }, refund: [CARD] });
  // The level is written before the rewards are shown, so the popup is already closing when they
  // rise.
  expect([reversal.closing, areRewardsRising(), role.get()[0]?.awaken]).toEqual([true, true, 0]);
  expect(screenNames()).toContain('RoleAwakenLayer');
});
