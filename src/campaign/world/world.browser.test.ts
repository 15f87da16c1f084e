/*
 * Plays the world map and its windows in a browser against a fake server and a clock that the
 * tests move on themselves. The first tests browse from a chosen stage and check the provinces,
 * the ranking, the city list and the reward box. The second group sets up a capture and follows
 * the tribute, the march and the income window step by step. The waits passed to pass mirror the
 * delays in the code, so a change to those timings has to be made here too.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { gameData, setCurMapId } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { CMD_RANK_INFO } from '@/social/messages';
import { goTo } from '@/ui/kit/navigation';
import { layerIsInStage, tearDownDialogs } from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, toasts } from '@/ui/testing';
import '../panels/CityMapBigLayer';
import { REWARD_UI_TYPE } from '@/core/enums';
import { cityOfStage, stageRow } from '@/core/stages';
import { changeTypeOf } from '../stages';
import { lastStageFight, type StageFight } from '../state';
import './CityListLayer';
import './CityRewardLayer';
import { CMD_GET_HOLDER } from './messages';
import './ResUpgradeLayer';
import type { WorldMapLayer } from './WorldMapLayer';
import './WorldMapLayer';
import './WorldRewardLayer';

const GUAN_YU = '1623911';

let server: ReturnType<typeof fakeServer>;
// Each test gets a new game and a new server, so no progress or request carries over.
beforeEach(async () => {
  await freshGame();
  server = fakeServer();
});

/**
 * The stage must be set before the map opens, since init reads the current one as its default.
 */
function browse(stageId: number) {
  setCurMapId(stageId);
  const map = opened(goTo('WorldMapLayer'));
  pass(300);
  return map;
}

/** A letter for each province: conquered, under attack, or ahead and not to be tapped. */
const standing = ({ panel_map }: WorldMapLayer) =>
  panel_map.provinces
    .map(({ skin, grey, takesInput }) => (grey && !takesInput ? '.' : skin.endsWith('zhou1.png') ? 'C' : 'A'))
    .join('');

// Conquest follows shunxu and not the province number: on stage 2031 the player stands in the
// sixteenth province while 13 to 15 still lie ahead, and on 2255 the thirteenth is the last one
// left.
test.each([
  [1011, 'A...............'],
  [2031, 'CCCCCCCCCCCC...A'],
  [2255, 'CCCCCCCCCCCCACCC'],
])('on stage %d the provinces stand %s', (stageId, expected) => {
  expect(standing(browse(stageId))).toBe(expected);
});

test('the plate hides the name of no province', () => {
  const { panel_map, stagePlate } = browse(1011);
  // Compares the lowest edge of the province buttons with the top of the plate.
  const southernmost = Math.max(...panel_map.provinces.map((button) => button.getBounds().maxY));
  expect(southernmost).toBeLessThanOrEqual(stagePlate.getBounds().y);
});

test('the ranking shows the first three, and nothing when there is none', () => {
  const self = { rank: -1, value: 0 };
  // Four entries, of which the last must be cut off. The value 7 belongs to no stage, so its line
  // shows a name and an empty stage.
  const entries = [1012, 7, 1011, 1011].map((value, at) => ({ rank: at + 1, name: `将${at}`, value }));
  const shown = (map: WorldMapLayer) =>
    [0, 1, 2, 3].flatMap((at) => {
      const line = map.lst_rank.cellAt(at);
      return line ? `${line.lab_name.text} ${line.lab_guanqia.text}` : [];
    });
  const map = browse(1011);
  expect(server.requests(CMD_RANK_INFO)).toEqual([{ type: 4 }]);
  server.reply(CMD_RANK_INFO, { ranking: { 20: entries, self } });
  expect(shown(map)).toEqual(['1.将0 凉州-西郡-2', '2.将1 ', '3.将2 凉州-西郡-1']);
  const second = browse(1011);
  // A reply without the list under 20 must leave the ranking empty and not fail.
  server.reply(CMD_RANK_INFO, { ranking: { self } });
  expect(shown(second)).toEqual([]);
});

test("a province's list tells what is taken and by whom first, and leads to the stage that is due", () => {
  tap(browse(1025).panel_map.button(1));
  // City 102 has an empty holder and the third city has none at all; both must read as nobody yet.
  const answer = () => server.reply(CMD_GET_HOLDER, { holders: { 101: '云舟', 102: '' } });
  expect(saidAtOnce(layerIsInStage('CityListLayer'), answer)).toContain('(已完成)');
  const list = opened(layerIsInStage('CityListLayer'));
  const lines = [0, 1, 2].map((at) => list.lst_city.cellAt(at));
  expect([list.lab_num.text, list.img_cur.visible, list.img_cur.lab_count.text]).toEqual(['1/9', true, '4 / 5']);
  expect(lines.map((line) => [line?.lab_state.text, line?.lab_holder.text, line?.btn_fight.visible])).toEqual([
    ['(已完成)', '云舟', false],
    ['(未完成)', '暂无', true],
    ['(未完成)', '暂无', true],
  ]);
  // The third city shows its button, but its turn has not come, so the tap leaves the screens as
  // they are. The tap on the second, which is due, leads on to the city.
  tap(lines[2]?.btn_fight);
  expect(screenNames()).toEqual(['WorldMapLayer', 'CityListLayer']);
  tap(lines[1]?.btn_fight);
  expect(screenNames()).toEqual(['CityMapBigLayer']);
});

test('once the last city has paid its tribute, nothing calls to it any more', () => {
  // With 225 among the rewarded cities the realm counts as won. The same stage 2255 without it
  // shows the thirteenth province as under attack.
  gameData.map.cityRewardArray.set([225]);
  const map = browse(2255);
  expect([standing(map), map.panel_map.ani_fight.parent?.visible]).toEqual(['CCCCCCCCCCCCCCCC', false]);
  tap(map.panel_map.button(13));
  const list = opened(layerIsInStage('CityListLayer'));
  expect([list.lab_num.text, list.img_cur.lab_count.text]).toEqual(['3/3', '5 / 5']);
  expect(list.lst_city.cellAt(2)?.btn_fight.visible).toBe(false);
  const panel = opened(goTo('CityMapBigLayer'));
  expect([panel.btn_fight.visible, panel.find('img_taken')?.visible]).toEqual([false, true]);
});

test('a refused list of conquerors is told, and leaves the cities', () => {
  // Stage 1161 lies beyond the first province, so its list is full at 9/9 and the current-stage
  // plate is hidden. The refusal must not change that.
  browse(1161).clickCity(1);
  const list = opened(layerIsInStage('CityListLayer'));
  server.reply(CMD_GET_HOLDER, 'failed');
  expect([toasts(), list.lab_num.text, list.img_cur.visible]).toEqual([['数据错误'], '9/9', false]);
});

test("the box shows the current city's tribute, or any row without its empty slots", () => {
  tap(browse(1021).img_box);
  const tribute = opened(layerIsInStage('WorldRewardLayer'));
  expect([tribute.lab_name.text, tribute.lab_1.text]).toEqual(['凉州-张掖郡', '供奉预览']);
  // The middle slot is all zeros and has to vanish: cells 0 and 1 exist, cell 2 does not.
  const row = { rewardtype: [2, 0, 5], rewardid: [-1, 0, 62001], rewardnum: [9, 0, 1] };
  const { lab_name, lst_reward } = opened(goTo('WorldRewardLayer', row, REWARD_UI_TYPE.TYPE_GANGCONTRIBUTE));
  expect([lab_name.text, lst_reward.cellAt(1)?.visible, lst_reward.cellAt(2)]).toEqual(['奖励预览', true, undefined]);
});

describe('after a capture', () => {
  // Puts the game in the state right after a won city. For stage 1015 the city is 101, the next is
  // 102 and the player moves to 10 * 102 + 1 = 1021, while the map still opens with the stage just
  // won. The hero is the player's picture, which decides whether a general marches.
  function capture(stageId: number, hero = GUAN_YU) {
    const lastMapData = stageRow(stageId);
    const nextCity = cityOfStage(stageId) + 1;
    gameData.player.playerPic.set({ type: 1, src: hero });
    lastStageFight.set({ lastMapData } as StageFight);
    setCurMapId(10 * nextCity + 1);
    return opened(goTo('WorldMapLayer', lastMapData, changeTypeOf(nextCity - 1, nextCity)));
  }

  test('within a province: tribute, the map closes, the new income, all by themselves', () => {
    const { stagePlate } = capture(1015);
    expect([stagePlate.lab_name2.text, stagePlate.lab_count.text]).toEqual(['凉州-西郡-5', '5 / 5']);
    // 1300 ms is still short of the 1500 after which the tribute opens; the next 200 complete
    // them.
    pass(1300);
    expect(screenNames()).toEqual(['WorldMapLayer']);
    pass(200);
    expect(layerIsInStage('CityRewardLayer')?.html_des.html).toContain('凉州-西郡');
    pass(5800);
    expect(screenNames()).toEqual(['ResUpgradeLayer']);
    const { lab_old, lab_new, lab_gold_old, lab_gold_new } = opened(layerIsInStage('ResUpgradeLayer'));
    expect([lab_old, lab_new, lab_gold_old, lab_gold_new].map(({ text }) => text)).toEqual(
      [201, 299, 56, 96].map((perMinute) => `${60 * perMinute}/小时`),
    );
    pass(5000);
    expect(screenNames()).toEqual([]);
  });

  /** Stops at the moment when the road begins to appear. */
  function march(stageId: number, hero?: string) {
    const map = capture(stageId, hero);
    pass(1500);
    layerIsInStage('CityRewardLayer')?.close();
    // The 400 are the wait before the road in showRewardEnd; the 200 before them let the tribute
    // window go.
    pass(200 + 400);
    return map;
  }

  test('of the twelfth province the general marches to the sixteenth, by three dots and four legs', () => {
    const map = march(2025);
    const { panel_map: realm, march: army } = map;
    expect(standing(map)).toBe('CCCCCCCCCCCC....');
    // Three dots and four legs of 300 ms each make 2100, and 20 more put the clock safely past the
    // last leg. The general then stands on the button with the map centred on him, 320 being half
    // the width, but the province is still grey.
    pass(3 * 300 + 4 * 300 + 20);
    const { x, y } = realm.button(16);
    expect([army?.ani_hero.x, army?.ani_hero.y, realm.scrollX]).toEqual([x, y, x - 320]);
    expect(standing(map)).toBe('CCCCCCCCCCCC....');
    // The new province lights up only after a further pause, and the map stays open for a while so
    // that it can be seen.
    pass(800);
    expect([standing(map), map.closing]).toEqual(['CCCCCCCCCCCC...A', false]);
    pass(1000 + 500);
    expect(screenNames()).toEqual(['ResUpgradeLayer']);
  });

  test.each([
    ['in the middle of the march', GUAN_YU, 1500],
    ['when there is no general to march', '1', 20_000],
  ])('the way back leads to the new income %s', (_name, hero, ms) => {
    const map = march(1095, hero);
    pass(ms);
    tap(map.btn_close);
    // Long enough for the dive of 500 ms with which the map closes.
    pass(600);
    expect(screenNames()).toEqual(['ResUpgradeLayer']);
  });

  // The moments range from before the tribute opens at 1500 ms to late in the scene. After the
  // teardown ten separate seconds are checked, so that a leftover timer which opens a window is
  // caught.
  test.each([1000, 3000, 8000, 11_400])('nothing follows when the game is left %d ms into it', (ms) => {
    capture(1095);
    pass(ms);
    expect(screenNames()).toContain('WorldMapLayer');
    tearDownDialogs();
    for (let second = 0; second < 10; second++) {
      pass(1000);
      expect(screenNames()).toEqual([]);
    }
  });
});
