import { beforeEach, expect, test } from 'vitest';
import { FEAST_INFO } from './activities/feast/messages';
import { CMD_ACT_HLZP_INFO, CMD_ACT_HLZP_SHOP_INFO } from './activities/games/messages';
import { CMD_GANG_BOSS_INFO } from './alliance/boss/messages';
import { CMD_GANG_FINANCE_INFO } from './alliance/messages';
import { ARENA_INFO } from './arena/messages';
import { CMD_SW_INFO, CMD_WF_BRAVE_DAILYWIN, CMD_WF_BRAVE_INFO, CMD_WF_INFO } from './arena/tournament/messages';
import { CMD_TXDY_XZS_INFO } from './championships/messages';
import { CMD_UNION_TASK_INFO } from './city/bounty/messages';
import { CMD_TAX_INFO } from './city/levy/messages';
import { CMD_OFFICAL_INFO } from './city/office/messages';
import { DAY, getTimeNow, setServerTime } from './core/clock';
import { CMD_LFQD_INFO, CMD_QXZL_INFO } from './events/contests/messages';
import { CMD_PDPL_INFO } from './events/rebellion/messages';
import { ONLINE_GIFT_INFO } from './hud/messages';
import { CMD_TASK_INFO } from './hud/tasks/messages';
import { gameData } from './session';
import { fakeServer } from './session/line/testing';
import { CMD_FRIEND_LIST } from './social/friends/messages';
import { CMD_SUMMON_INFO } from './summon/messages';
import { TRIAL_INFO } from './trials/chapters/messages';
import { TOWER_INFO } from './trials/tower/messages';
import { goTo } from './ui/kit/navigation';
import { freshGame, opened, pass } from './ui/testing';
import { CMD_NEW_GANG_BATTLE_REWARDINFO } from './wars/season/messages';

beforeEach(async () => {
  await freshGame();
  gameData.game.playerLv.set(100);
});

// A player who stays would else be sold what he has free again, or be refused what is his.
test.each([
  ['PraExpLayer', TRIAL_INFO],
  ['KruvLayer', TRIAL_INFO],
  ['GgzjLayer', TOWER_INFO],
  ['ArenaLayer', ARENA_INFO],
  ['BwdhMainLayer', CMD_WF_INFO],
  ['YwdjLayer', CMD_WF_BRAVE_INFO],
  ['YwRewardLayer', CMD_WF_BRAVE_DAILYWIN],
  ['SwdkLayer', CMD_SW_INFO],
  ['TXDYXiaoZuLayer', CMD_TXDY_XZS_INFO],
  ['PdplLayer', CMD_PDPL_INFO],
  ['LfqdLayer', CMD_LFQD_INFO],
  ['QxzlLayer', CMD_QXZL_INFO],
  ['GangBossLayer', CMD_GANG_BOSS_INFO],
  ['GangContributeLayer', CMD_GANG_FINANCE_INFO],
  ['NewGangBattleIntegralLayer', CMD_NEW_GANG_BATTLE_REWARDINFO],
  ['FriendLayer', CMD_FRIEND_LIST],
  ['TaskLayer', CMD_TASK_INFO],
  ['MainCityLayer', CMD_OFFICAL_INFO],
  ['CollectLayer', CMD_TAX_INFO],
  ['OfferMainLayer', CMD_UNION_TASK_INFO],
  ['SummonLayer', CMD_SUMMON_INFO],
  ['ActHLZPLayer', CMD_ACT_HLZP_INFO],
  ['ActHLZPShopLayer', CMD_ACT_HLZP_SHOP_INFO],
  ['ActQTSYLayer', FEAST_INFO],
  ['ActOnlineLayer', ONLINE_GIFT_INFO],
] as const)("%s asks for the new day's standing at midnight", (name, info) => {
  const server = fakeServer();
  opened(goTo(name));
  const asked = () => server.requests(info).length;
  expect([asked(), pass(3000), asked()]).toEqual([1, undefined, 1]);
  setServerTime(getTimeNow() + DAY);
  pass(3000);
  expect(asked()).toBe(2);
});
