import { beforeEach, expect, test } from 'vitest';
import { CMD_SW_INFO } from './arena/tournament/messages';
import { CMD_TXDY_XZS_INFO } from './championships/messages';
import { CMD_TAX_INFO } from './city/levy/messages';
import { CMD_OFFICAL_INFO } from './city/office/messages';
import { DAY, getTimeNow, setServerTime } from './core/clock';
import { gameData } from './session';
import { fakeServer } from './session/line/testing';
import { CMD_SUMMON_INFO } from './summon/messages';
import { goTo } from './ui/kit/navigation';
import { freshGame, opened, pass } from './ui/testing';
import { CMD_NEW_GANG_BATTLE_REWARDINFO } from './wars/season/messages';

beforeEach(async () => {
  await freshGame();
  gameData.game.playerLv.set(100);
});

/**
 * `journeys/world/midnight.test.ts` finds the other screens by itself. Of these it sees nothing: the contests are closed on
 * its day, and the project's own server answers for the rest from nothing that it keeps for a day. Others may.
 */
test.each([
  ['SwdkLayer', CMD_SW_INFO],
  ['TXDYXiaoZuLayer', CMD_TXDY_XZS_INFO],
  ['NewGangBattleIntegralLayer', CMD_NEW_GANG_BATTLE_REWARDINFO],
  ['MainCityLayer', CMD_OFFICAL_INFO],
  ['CollectLayer', CMD_TAX_INFO],
  ['SummonLayer', CMD_SUMMON_INFO],
] as const)("%s asks for the new day's standing at midnight", (name, info) => {
  const server = fakeServer();
  opened(goTo(name));
  const asked = () => server.requests(info).length;
  expect([asked(), pass(3000), asked()]).toEqual([1, undefined, 1]);
  setServerTime(getTimeNow() + DAY);
  pass(3000);
  expect(asked()).toBe(2);
});
