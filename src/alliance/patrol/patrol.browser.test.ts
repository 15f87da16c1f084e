/*
 * Runs the patrol screen against a fake server and a clock moved by hand. openPatrol opens it and
 * answers its first question; each test then lets time pass or taps, and looks at the requests
 * still awaiting an answer and at what is on the stage.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow, MINUTE, setServerTime } from '@/core/clock';
import { fakeServer } from '@/session/line/testing';
import { popUp } from '@/ui/kit/navigation';
import { layerIsInStage, UI_Name_GangPatrol2, UI_Name_GangPatrolMain } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { CMD_GANG_PATROL_BUY, CMD_GANG_PATROL_INFO } from './messages';

beforeEach(freshGame);

function openPatrol(starttime = 0) {
  const server = fakeServer();
  const layer = opened(popUp(UI_Name_GangPatrolMain));
  const goods = [{ type: 5, id: 51012, num: 3 }];
  // The two events differ by one unit of time, because time is what tells them apart.
  const array = [0, 1].map((age) => ({ type: 2, time: getTimeNow() - age, cost: goods, reward: goods }));
  const info = { region: 20001, record: { count: 4, starttime, array } };
  server.reply(CMD_GANG_PATROL_INFO, info);
  return { server, layer, info };
}

/**
 * Moves the server's clock in one jump, then lets ten short steps run so that the countdowns
 * notice it.
 */
function sleep(minutes: number) {
  setServerTime(getTimeNow() + minutes * MINUTE);
  for (let step = 0; step < 10; step++) pass(100);
}

// Both events end within the first 40 minutes, yet one request goes out. After the failure the
// recovery clock still runs: 50 minutes from its start about ten are left, and 11 more bring the
// next request.
test('events that ran out while the page slept are asked for once, together, and a failure stops no clock', () => {
  const { server, layer } = openPatrol(getTimeNow());
  sleep(40);
  expect(server.requests(CMD_GANG_PATROL_INFO)).toHaveLength(1);
  server.reply(CMD_GANG_PATROL_INFO, 'failed');
  sleep(10);
  expect(server.requests(CMD_GANG_PATROL_INFO)).toHaveLength(0);
  expect(layer.lab_huifu.text).toMatch(/^\(00:(09|10):\d\d后回复1次\)$/);
  sleep(11);
  expect(server.requests(CMD_GANG_PATROL_INFO)).toHaveLength(1);
});

test('an offer that is gone closes its popup and brings the events up to date', () => {
  const { server, layer, info } = openPatrol();
  pass(500);
  tap(layer.lst_task.cellAt(0)?.btn_bg);
  pass(500);
  tap(layerIsInStage(UI_Name_GangPatrol2)?.btn_buy);
  expect(server.requests(CMD_GANG_PATROL_BUY)).toEqual([{ time: info.record.array[0]?.time }]);
  server.reply(CMD_GANG_PATROL_BUY, 'outdated');
  expect(toasts()).toEqual(['该事件已完成，奖励通过邮件发放']);
  pass(500);
  expect(screenNames()).not.toContain(UI_Name_GangPatrol2);
  expect(server.requests(CMD_GANG_PATROL_INFO)).toHaveLength(1);
});
