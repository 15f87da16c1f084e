/*
 * Checks how answers and pushes about membership move the player between screens. Importing
 * './replies' is what attaches the handlers for applications; the fake server then sends its
 * messages, and the tests read toasts, open screens and gangId.
 */
import { beforeEach, expect, test } from 'vitest';
import { PUSH_GANG_OFFICAL } from '@/core/messages';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import { layerIsInStage, UI_Name_GangMain } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, toasts } from '@/ui/testing';
import { CMD_GANG_APPLY } from './messages';
import './replies';

beforeEach(freshGame);

test('who is accepted while he looks for an alliance is led in, and thrown out he sees nothing more of it', () => {
  const server = fakeServer();
  const choice = opened(goTo('GangSelectLayer'));
  server.push(PUSH_GANG_OFFICAL, { gang: { id: 7, name: '桃园', level: 1 }, office: 0 });
  // Opened on top of the hall to prove that losing the alliance destroys these panels too, not
  // only the main screen.
  const panels = [popUp('GangContributeLayer'), popUp('GangBattleMainLayer'), popUp('XMZMapLayer')];
  pass(400);
  expect([toasts(), choice.destroyed, screenNames()]).toEqual([
    ['成功加入 桃园'],
    true,
    expect.arrayContaining(['GangMainLayer']),
  ]);
  // A push whose gang has no id means that he is no longer in an alliance.
  server.push(PUSH_GANG_OFFICAL, { gang: {}, office: 0 });
  pass(1000);
  expect([panels.map((panel) => panel?.destroyed), screenNames()]).toEqual([
    [true, true, true],
    expect.not.arrayContaining(['GangMainLayer']),
  ]);
});

// An answer with id 0 only confirms the application; one with a real id means he was taken in at
// once, so the hall opens.
test.each([
  [{ id: 0 }, '申请成功', false],
  [{ id: 7, name: '桃园' }, '成功加入 桃园', true],
])('an application answered with %j says "%s"', (gang, toast, hasJoined) => {
  fakeServer().reply(CMD_GANG_APPLY, { gang });
  expect(toasts()).toEqual([toast]);
  expect([layerIsInStage(UI_Name_GangMain) !== null, gameData.game.gangId.get()]).toEqual([hasJoined, gang.id]);
});
