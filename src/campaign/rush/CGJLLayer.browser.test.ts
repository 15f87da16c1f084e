/*
 * Drives the stage-rush popup against a fake server and checks its texts, its button and its
 * replies. Each test opens the popup through openRush, which puts the player on a stage and, if a
 * list of claimed packages is given, answers the first question with it.
 */
import { beforeEach, expect, test } from 'vitest';
import type { AnswerOf } from '@/core/net';
import { getDiamondNum, setCurMapId } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import '@/ui/rewards/RewardLayer';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import '../panels/CityMapLayer';
import './CGJLLayer';
import { CMD_ACT_CGLB, STAGE_RUSH_INFO } from './messages';

/**
 * Leaving out claimed means that the server has not answered yet, which is not the same as an
 * empty list. shown is a function, so it reads the labels anew after each change.
 */
function openRush(stageId: number, claimed?: number[]) {
  const server = fakeServer();
  setCurMapId(stageId);
  const popup = opened(goTo('CGJLLayer'));
  if (claimed) server.reply(STAGE_RUSH_INFO, { info: { array: claimed } });
  const shown = () => [popup.lab_need.text, popup.lab_pro.text, popup.btn_get.text].join(' ');
  return { server, popup, shown };
}

/**
 * The array holds all packages claimed so far, including the one just paid.
 */
const paid = (array: number[]): AnswerOf<typeof CMD_ACT_CGLB> => ({
  unused: 0,
  info: { array },
  rewards: [{ type: 1, id: -1, num: 200 }],
  updates: [{ type: 1, value: 200 }],
});

beforeEach(freshGame);

// The words are stages left, progress and button. Progress is not capped, hence 20/10, and the
// order of the claimed ids does not matter: 102 before 101 still leads to the package after 102.
test.each([
  [1011, [], '10 0/10 前去挑战'],
  [1031, [], '0 10/10 领取奖励'],
  [1031, [101], '5 1/6 前去挑战'],
  [1051, [], '0 20/10 领取奖励'],
  [1045, [102, 101], '1 5/6 前去挑战'],
])('on stage %d with %j claimed it reads %s', (stageId, claimed, expected) => {
  expect(openRush(stageId, claimed).shown()).toBe(expected);
});

test('the button does nothing before the state has come, and then leads to the stage', () => {
  const { server, popup } = openRush(1011);
  tap(popup.btn_get);
  expect(screenNames()).toEqual(['CGJLLayer']);
  server.reply(STAGE_RUSH_INFO, { info: { array: [] } });
  tap(popup.btn_get);
  expect(screenNames()).toEqual(['CityMapLayer']);
});

// No second state reply is sent: the change of stage alone must redraw the popup and turn its
// button into a claim.
test('a stage won meanwhile earns the package; its claim pays and shows the next', () => {
  const { server, popup, shown } = openRush(1025, []);
  setCurMapId(1031);
  tap(popup.btn_get);
  expect(server.requests(CMD_ACT_CGLB)).toEqual([{ id: 101 }]);
  server.reply(CMD_ACT_CGLB, paid([101]));
  expect([shown(), getDiamondNum(), screenNames()]).toEqual(['5 1/6 前去挑战', 200, ['CGJLLayer', 'RewardLayer']]);
});

test('the last package is shown although it closes the popup', () => {
  const { server, popup } = openRush(1161, [113]);
  tap(popup.btn_get);
  server.reply(CMD_ACT_CGLB, paid([113, 114]));
  // Gives the popup time to finish closing, so that only the reward screen is left.
  pass(300);
  expect(screenNames()).toEqual(['RewardLayer']);
});

test.each([
  ['failed', '数据错误', false],
  ['claimed', '已领取过该宝箱', false],
  ['closed', '尚未开放', true],
  ['notYet', '尚未达到领取条件', false],
] as const)('a claim refused as %s says %s', (outcome, text, closes) => {
  const { server, popup } = openRush(1031, []);
  tap(popup.btn_get);
  server.reply(CMD_ACT_CGLB, outcome);
  expect([toasts(), popup.closing]).toEqual([[text], closes]);
});
