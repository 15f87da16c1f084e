import { beforeEach, expect, test } from 'vitest';
import { gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { layerIsInStage, UI_Name_GangMain } from '@/ui/screens';
import { freshGame, toasts } from '@/ui/testing';
import { CMD_GANG_APPLY } from './messages';
import './replies';

beforeEach(freshGame);

test.each([
  [{ id: 0 }, '申请成功', false],
  [{ id: 7, name: '桃园' }, '成功加入 桃园', true],
])('an application answered with %j says "%s"', (gang, toast, hasJoined) => {
  fakeServer().reply(CMD_GANG_APPLY, { gang });
  expect(toasts()).toEqual([toast]);
  expect([layerIsInStage(UI_Name_GangMain) !== null, gameData.game.gangId.get()]).toEqual([hasJoined, gang.id]);
});
