/*
 * Plays a defeat through in the browser: the lost stage goes into the shared fight record, the
 * defeat popup opens, and a tap leads on to the paid package. A fake server then delivers or
 * refuses the purchase, and the tests compare diamonds, toasts and the screens that remain. The
 * last table follows the advice of the defeat popup to the screens it leads to.
 */
import { beforeEach, expect, test } from 'vitest';
import '@/battle/results/FailLayer';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { gameData, getDiamondNum } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import '@/ui/rewards/RewardLayer';
import { stageRow } from '@/core/stages';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { lastStageFight, type StageFight } from '../state';
import './FailPackageLayer';

/**
 * The product that pays for package 201, as the request in the first test shows.
 */
const PACKAGE = 71001;
const SIX_YUAN = 90003;
const BOTH = ['FailLayer', 'FailPackageLayer'];

/**
 * Takes stage 1015 but swaps its package: 201 by default, -1 for none, 999 for one that cannot be
 * bought. The record has to be set before the popups open, since the package popup reads it in
 * `init`.
 */
function lose(failpackageid = 201) {
  lastStageFight.set({ lastMapData: { ...stageRow(1015), failpackageid } } as StageFight);
  return opened(goTo('FailLayer', { offersPackage: true }));
}

function openPackage(failpackageid?: number) {
  const server = fakeServer();
  tap(lose(failpackageid).btn_chongzhi);
  // The update carries the new total, not the gain: from 0 diamonds both happen to be 60.
  function deliver(product: number) {
    const [rewards, updates] = [[{ type: 1, id: -1, num: 60 }], [{ type: 1, value: getDiamondNum() + 60 }]];
    server.reply(CMD_SHOP_PAY, { product, state: undefined, rewards, updates });
    pass(300);
  }
  return { server, deliver, offer: opened(layerIsInStage('FailPackageLayer')) };
}

beforeEach(freshGame);

test.each([
  ['names the product', PACKAGE],
  ['does not name it', 0],
])('a purchase is paid out and closes both popups, when the server %s', (_name, product) => {
  const { server, deliver, offer } = openPackage();
  tap(offer.btn_buy);
  expect([offer.btn_buy.text, server.requests(CMD_SHOP_PAY)]).toMatchObject(['30元', [{ id: PACKAGE }]]);
  deliver(product);
  expect([getDiamondNum(), screenNames()]).toEqual([60, ['RewardLayer']]);
});

test.each([
  ['before the package is ordered', false, 0],
  ['while the package is being paid', true, SIX_YUAN],
])('another delivery %s is paid out and closes nothing', (_name, isOrdered, product) => {
  const { deliver, offer } = openPackage();
  if (isOrdered) tap(offer.btn_buy);
  deliver(product);
  expect([getDiamondNum(), screenNames()]).toEqual([60, [...BOTH, 'RewardLayer']]);
});

test.each([
  ['failed', '数据错误'],
  ['bought', '不能重复购买'],
  ['closed', '尚未开放'],
] as const)('a purchase refused as %s says %s, and may be tried again', (outcome, text) => {
  const { server, offer } = openPackage();
  tap(offer.btn_buy);
  server.reply(CMD_SHOP_PAY, outcome);
  tap(offer.btn_buy);
  // One request, not two: the refused one has been answered, so this is the second tap's.
  expect([toasts(), server.requests(CMD_SHOP_PAY).length]).toEqual([[text], 1]);
});

// These stop at different points: -1 never opens the package popup, while 999 opens it with the
// button hidden.
test('a stage without a package offers nothing, and an unknown package cannot be bought', () => {
  tap(lose(-1).btn_chongzhi);
  expect(screenNames()).toEqual(['FailLayer']);
  expect(openPackage(999).offer.btn_buy.visible).toBe(false);
});

test.each([
  ['武将培养', '{}', 'RoleLayer'],
  ['装备提升', '{}', 'RoleLayer'],
  ['增强阵容', '{}', 'SummonLayer'],
  ['充值活动', '{}', 'FirstChongLayer'],
  ['充值活动', `{"${SIX_YUAN}":true}`, 'ChongZhiLayer'],
])('after a defeat %s (bought: %s) leads to %s', (advice, bought, screen) => {
  gameData.game.payinfo.set(bought);
  const { lst_items } = lose();
  // The advice is looked up by its words, so the test doesn't depend on the order of the four
  // cells.
  const cells = [0, 1, 2, 3].map((at) => lst_items.cellAt(at));
  tap(cells.find((cell) => cell?.lab_name.text === advice)?.img_bg);
  expect(screenNames()).toEqual([screen]);
});
