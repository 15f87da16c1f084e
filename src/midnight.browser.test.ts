import { beforeEach, expect, test } from 'vitest';
import { ARENA_INFO } from './arena/messages';
import { CMD_SW_INFO, CMD_WF_BRAVE_INFO } from './arena/tournament/messages';
import { DAY, getTimeNow, setServerTime } from './core/clock';
import { gameData } from './session';
import { fakeServer } from './session/line/testing';
import { TRIAL_INFO } from './trials/chapters/messages';
import { TOWER_INFO } from './trials/tower/messages';
import { goTo } from './ui/kit/navigation';
import { freshGame, opened, pass } from './ui/testing';

beforeEach(async () => {
  await freshGame();
  gameData.game.playerLv.set(100);
});

// A player who stays would else be sold what he has free again.
test.each([
  ['PraExpLayer', TRIAL_INFO],
  ['KruvLayer', TRIAL_INFO],
  ['GgzjLayer', TOWER_INFO],
  ['ArenaLayer', ARENA_INFO],
  ['YwdjLayer', CMD_WF_BRAVE_INFO],
  ['SwdkLayer', CMD_SW_INFO],
] as const)("%s asks for the new day's attempts at midnight", (name, info) => {
  const server = fakeServer();
  opened(goTo(name));
  const asked = () => server.requests(info).length;
  expect([asked(), pass(3000), asked()]).toEqual([1, undefined, 1]);
  setServerTime(getTimeNow() + DAY);
  pass(3000);
  expect(asked()).toBe(2);
});
