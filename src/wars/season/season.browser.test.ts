/*
 * Plays the season's windows in a browser against a fake server: a test opens a layer, answers its
 * questions by hand and reads the result off the labels and buttons. server.requests lists what
 * still waits for an answer, so an empty list after a reply means that nothing further was asked.
 * The cases are the ones where order or time matters: a round ending under an open list, a late
 * server, and replies in the wrong order.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow, HOUR } from '@/core/clock';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage } from '@/ui/screens';
import { freshGame, opened, pass, tap, toasts } from '@/ui/testing';
import * as messages from './messages';

const { CMD_NEW_GANG_BATTLE_INFO: INFO, CMD_NEW_GANG_BATTLE_FIGHT: FIGHT } = messages;
const ALLIANCE = { sid: 12, name: '北府', sname: '北', flag: 1, score: 0, owner: '某', power: 1 };
const pinfo = { name: '某', head: { type: 1, src: 1522511 }, vip: 0, level: 60 } as const;

/**
 * Holds two opponents, so the third card stays empty. The history has the number 7 while the
 * pcodes are strings, which makes the first opponent count as challenged only if codes are
 * compared as strings.
 */
const recordIn = (state: number, nexttime = getTimeNow() + HOUR): messages.SeasonRecord => ({
  battle: { state, nexttime, round: 2 },
  player: { score: 0, rank: 0, weak: 0, rtimes: 4, ttimes: 5, history: [7] },
  union: ALLIANCE,
  vsunion: ALLIANCE,
  vslist: ['7', '8'].map((pcode) => ({ pcode, power: 1, besthero: { heroid: 1522511 }, pinfo })),
});

beforeEach(freshGame);

test('the cards offer each opponent once, and the list sends nothing when the fighting is over', () => {
  const server = fakeServer();
  const season = opened(goTo('NewGangBattleLayer'));
  server.reply(INFO, { record: recordIn(2) });
  const { img_bg1, img_bg2, img_bg3 } = season;
  expect([img_bg1.btn_fight.text, img_bg2.btn_fight.text, img_bg3.btn_fight.visible]).toEqual([
    '已挑战',
    '挑战',
    false,
  ]);
  // The second opponent is the one not yet challenged, so this tap does send a request. Being
  // refused as not qualified must leave the screen open.
  tap(img_bg2.btn_fight);
  expect(server.requests(FIGHT)).toEqual([{ pcode: '8' }]);
  server.reply(FIGHT, 'notQualified');
  expect(season.closing).toBe(false);

  pass(600);
  tap(season.btn_PBBZ);
  const list = opened(layerIsInStage('NewGangBattleFightListLayer'));
  // The round ends while the list is open. The tap below goes to opponent '8', who has not been
  // challenged, so only the state check in fightPlayer can stop the request.
  server.reply(INFO, { record: recordIn(3) });
  tap(list.lst_player.list.cellAt(1)?.btn_fight);
  expect([server.requests(FIGHT), toasts().at(-1)]).toEqual([[], '未到开战时间']);
});

test('a server that stays behind its own time is asked ever more rarely', () => {
  const server = fakeServer();
  opened(goTo('NewGangBattleLayer'));
  // The deadline has already passed and the same record is sent each time, so the server never
  // catches up.
  const record = { ...recordIn(1, getTimeNow() - 1), vsunion: undefined, vslist: undefined };
  let asked = 0;
  // Each question is answered at once, so asking every second would come to about twenty. The
  // bounds below allow two to seven: it must go on asking, but at growing intervals.
  for (let second = 0; second < 20; second++) {
    if (server.requests(INFO).length > 0) {
      asked++;
      server.reply(INFO, { record });
    }
    pass(1000);
  }
  expect(asked).toBeGreaterThan(1);
  expect(asked).toBeLessThan(8);
});

test('milestones say nothing until the claimed ones are known', () => {
  const server = fakeServer();
  const { lst_item } = opened(goTo('NewGangBattleIntegralLayer', 300));
  // Gives false for a hidden button and its caption for a visible one.
  const buttons = () => [0, 1, 2].map((at) => lst_item.list.cellAt(at)?.btn_get).map((it) => it?.visible && it.text);
  expect(buttons()).toEqual([false, false, false]);
  // The code arrives as a string and is stored as a number. With 300 points the first milestone is
  // claimed, the second can be claimed and the third is still out of reach.
  server.reply(messages.CMD_NEW_GANG_BATTLE_REWARDINFO, { claimed: ['101'] });
  expect(buttons()).toEqual(['已领取', '领取', '未达成']);
});

test('a ranking goes to the tab that it names, whichever asked first', () => {
  const server = fakeServer();
  const { tab_rank, ranking } = opened(goTo('NewGangBattleRankLayer')).tabs;
  // Both tabs have asked by now, and the replies come in with the second tab's first. Each must
  // reach its own tab, although the alliances' reply arrives while the players are on show.
  tab_rank.select(1);
  const ranks = Array.from({ length: 21 }, () => ALLIANCE);
  server.reply(messages.CMD_NEW_GANG_BATTLE_RANK, { ranking: { type: 1, you: 0, ranks: [] } });
  server.reply(messages.CMD_NEW_GANG_BATTLE_RANK, { ranking: { type: 0, you: 7, ranks } });
  expect(ranking.ownLine.lab_selfRank.text).toBe('当前排名:未上榜');
  // Going back shows the reply that came in meanwhile; the last line checks that no new question
  // was sent for it.
  tab_rank.select(0);
  pass(10);
  ranking.lst_rank.scrollToIndex(20);
  expect([ranking.ownLine.lab_selfRank.text, ranking.lst_rank.cellAt(20)?.lab_name.text]).toEqual([
    '当前排名:7',
    '12区北府',
  ]);
  expect(server.requests(messages.CMD_NEW_GANG_BATTLE_RANK)).toEqual([]);
});

// Each row holds the type, the last place with a reward, an entry to repeat and the first reward's
// amount at that place.
test.each([
  [0, 20, ALLIANCE, '180'],
  [1, 100, { sid: 12, uname: '北府', pinfo, score: 1 }, '1000'],
])('in ranking %d the rewards end with place %d', (type, last, row, tokens) => {
  const server = fakeServer();
  const { tab_rank, ranking } = opened(goTo('NewGangBattleRankLayer')).tabs;
  tab_rank.select(type);
  // One entry more than there are paid places: for last = 20, index 19 is place 20 with two
  // rewards, and index 20 is place 21 with none.
  const answer = { type, you: 0, ranks: Array.from({ length: last + 1 }, () => row) } as messages.SeasonRanking;
  server.reply(messages.CMD_NEW_GANG_BATTLE_RANK, { ranking: answer });
  ranking.lst_rank.scrollToIndex(last);
  const [paid, unpaid] = [last - 1, last].map((index) => ranking.lst_rank.cellAt(index)?.lst_reward);
  expect([paid?.length, paid?.cellAt(0)?.fot_num.value, unpaid?.length]).toEqual([2, tokens, 0]);
});
