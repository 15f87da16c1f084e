/*
 * Checks for many activity screens that a known text is there at once when the server is slow to
 * answer, and that the answer takes nothing back. Each row holds that text, a way to open the
 * screen and the answer the server will give. The test opens every screen twice, with a new fake
 * server each time, and leaves the comparison to `saidAtOnce`. Dates are set relative to one
 * `now`, read when the module loads.
 */
import { beforeEach, expect, test } from 'vitest';
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { DAY, getTimeNow } from '@/core/clock';
import { ActStatus, gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';
import { freshGame, saidAtOnce } from '@/ui/testing';
import * as games from './games/messages';
import * as paid from './paid/messages';
import * as seasonal from './seasonal/messages';
import * as welfare from './welfare/messages';

type Server = ReturnType<typeof fakeServer>;

const FIRST_OF_WELFARE = 101;
/**
 * Returns a function because the table of rows is built before `beforeEach` has run, and the
 * screen must open only after it. Types below 101 go to the first frame, those from 101 on to the
 * second: 100 gives 1 and 101 gives 2.
 */
const tab = (type: number) => () => goTo(screens.UI_Name_ActionBg, type < FIRST_OF_WELFARE ? 1 : 2, type);

const now = getTimeNow();
const [yesterday, tomorrow] = [now - DAY, now + DAY];
/**
 * Valid until tomorrow and last rewarded yesterday. Both the month card and the week card use it.
 */
const card = { time: tomorrow, rewardtime: yesterday };
const bought = { buytime: yesterday, gettime: -1 };

beforeEach(async () => {
  await freshGame();
  // Switches on all types in `ACT`, so that no row depends on which activities a fresh game has
  // open.
  ActStatus.set(Object.fromEntries(Object.values(ACT).map((type) => [type, true])));
  gameData.game.playerLv.set(60);
});

// The text must be one that the screen can show without the answer. Words that come from the
// server's data, such as a player's name, would not do.
test.each<[known: string, open: () => screens.View | null, answer: (server: Server) => void]>([
  ['等级达到20级可领取', tab(ACT.TYPE_成长), (server) => server.reply(paid.FUND_INFO, { fund: { isbuy: true, 1: 1 } })],
  [
    '购买月卡立即获得',
    tab(ACT.TYPE_月卡),
    (server) => server.reply(paid.CARDS_INFO, { cards: { month: card, week: card } }),
  ],
  [
    '只记录单笔充值元宝付费金额',
    tab(ACT.TYPE_单充),
    (server) => server.reply(paid.SINGLE_RECHARGE_INFO, { singles: { end: tomorrow, reward: {} } }),
  ],
  [
    '第1天可领',
    tab(ACT.TYPE_资助商贾),
    (server) => server.reply(paid.PLANS_INFO, { plans: { 1: { ...bought, curid: 102, array: [] } } }),
  ],
  [
    '强力武将提升战力',
    tab(ACT.TYPE_等级礼包),
    (server) =>
      server.reply(paid.LEVEL_PACKS_INFO, {
        tiers: { 100: { time: 1, items: [] }, 101: { time: tomorrow, items: [] } },
      }),
  ],
  [
    '订购玉石',
    tab(ACT.TYPE_江东富商),
    (server) => server.reply(paid.SUBSCRIPTIONS_INFO, { subscriptions: { array: [{ id: 101, ...bought }] } }),
  ],
  [
    '一次购买，每日领取500元宝',
    tab(ACT.TYPE_至尊礼包),
    (server) => server.reply(paid.SUPREME_INFO, { supreme: { isbuy: true, end: tomorrow, ...bought, 0: 0 } }),
  ],
  [
    '点击任意关闭',
    () => goTo(screens.UI_Name_DayDiscount),
    (server) => server.reply(paid.SPECIALS_INFO, { specials: { index: 1, buyarray: [], resttime: 3600 } }),
  ],
  [
    '7天后可重复领取第7天奖励',
    tab(ACT.TYPE_签到),
    (server) => server.reply(welfare.SIGN_IN_INFO, { days: { reward: { 1: 2, 2: 1 } } }),
  ],
  ['兑换 1 次', tab(ACT.TYPE_银币), (server) => server.reply(welfare.SILVER_EXCHANGE_INFO, { today: { num: 3 } })],
  [
    '红品装备卡',
    () => goTo(screens.UI_Name_ActionXsqg),
    (server) => server.reply(welfare.FLASH_SALE_INFO, { sale: { start: yesterday, end: tomorrow, array: [] } }),
  ],
  [
    '已累积元宝',
    () => goTo(screens.UI_Name_YBWL),
    (server) => server.reply(welfare.HOARD_INFO, { hoard: { gold: 2000 } }),
  ],
  [
    '神秘豪礼',
    () => goTo(screens.UI_Name_Mystery),
    (server) => server.reply(welfare.MYSTERY_INFO, { queue: { array: [{ id: 101, fight: 1e9 }] } }),
  ],
  [
    '七天目标 重重好礼',
    () => goTo(screens.UI_Name_SevenDay),
    (server) => server.reply(seasonal.CARNIVAL_INFO, { carnival: { day: 3 } }),
  ],
  [
    '排名越靠前,奖励越多,活动结束由邮件发放',
    () => goTo(screens.UI_Name_ActCompetition),
    (server) => {
      // The day has to come first, because the standing is that of a single day and is answered
      // separately. Both belong to one answer as far as the row is concerned.
      server.reply(seasonal.COMPETITION_INFO, { race: { day: 7 } });
      const top = [{ name: '子龙', pid: 7, value: 102 }];
      server.reply(seasonal.CMD_ACT_OPENSER_RANK, { top, own: { rank: 3, value: 87 }, isComplete: true });
    },
  ],
  [
    '累计签到7天可获得魂·庞统',
    () => goTo(screens.UI_Name_ActQRQD),
    (server) => server.reply(seasonal.HOLIDAY_INFO, { holiday: { start: 0, end: 0, index: 3, time: yesterday } }),
  ],
  [
    '第1名',
    tab(ACT.TYPE_消费排行),
    (server) => {
      // A single spender is enough, as the row looks for the text of the first rank and not for
      // the name.
      const first = { rank: 1, pname: '子龙', svrname: '1区', score: 9, head: { type: 1, src: 1411311 }, vip: 0 };
      server.reply(seasonal.SPENDING_INFO, { spending: { ranks: [first], myrank: 1, myscore: 9 } });
    },
  ],
  [
    '点将令',
    () => goTo(screens.UI_Name_ActionHLZP_SHOP),
    (server) => server.reply(games.CMD_ACT_HLZP_SHOP_INFO, { info: { itemcount: 300, shop: { 1: 1, 2: 2 } } }),
  ],
  [
    '抽将30次可获得',
    () => goTo(screens.UI_Name_ActionHLZP_SHOP2),
    (server) => server.reply(games.CMD_ACT_HLZP_SHOP2_INFO, { info: { totaltimes: 75 } }),
  ],
])('far from the server "%s" is said at once, at each visit, and nothing is taken back', (known, open, answer) => {
  // The second visit meets whatever the first one left in the game, but a server that has answered
  // nothing yet, so it has to pass on the same terms.
  for (let visit = 1; visit <= 2; visit++) {
    const server = fakeServer();
    // The order matters: the server exists before `open()` runs, so it receives the screen's
    // requests, and the answer is wrapped in a function so that `saidAtOnce` decides when it
    // arrives.
    expect(saidAtOnce(open(), () => answer(server))).toContain(known);
  }
});
