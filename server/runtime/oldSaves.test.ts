import { expect, test, vi } from 'vitest';
import { CMD_FIGHT_DATA, CMD_PVE_REWARD } from '@/campaign/messages';
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { DAY, startOfServerDay } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_CHAT_LIST, PUSH_MAIN_TASK } from '@/core/messages';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_ACHIEVE_REWARD, CMD_TASK_REWARD } from '@/hud/tasks/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { locals, owned, strongestHero, worldDay } from '../core';
import { hooks } from '../core/hooks';
import { opening } from '../core/player';
import { memoryStore } from '../core/store';
import { stageOf } from '../features/campaign/standings';
import { noBlows, Raid } from '../features/events/raid';
import { testServer } from '../testing';
import saved from './oldSaves.fixture.json';
import playedSaves from './playedSaves.fixture.json';

function storeOf(documents: Record<string, object>) {
  const store = memoryStore();
  for (const [name, slices] of Object.entries(documents)) {
    const texts = Object.entries(slices).map(([slice, value]) => [slice, JSON.stringify(value)]);
    store.write(new Map([[name, Object.fromEntries(texts)]]));
  }
  return store;
}

test('a save from before the world had rivals and a calendar goes on where it was, also after a restart', () => {
  const store = storeOf(saved);
  const server = testServer({ store });
  const veteran = server.enter('veteran');
  expect(veteran.record).toMatchObject({ pid: 100001, level: 31, nextmapid: 1302 });
  expect(veteran.record.formation.map(({ heroid }) => heroid)).toContain(1522311);
  expect(veteran.act((player) => [owned(player, ITEM_TYPE.TYPE_ITEM, 51003), worldDay(player)])).toEqual([4, 2]);
  expect(veteran.succeed(CMD_CHAT_LIST, { channel: 1, start: 0, count: 20 }).lines.map(({ text }) => text)).toContain(
    '你好',
  );
  expect(veteran.succeed(CMD_GET_HOLDER, { province: 3 }).holders[126]).toBe(veteran.record.name);
  const ahead = veteran.peek((player) => locals(player).filter((one) => one.isRival && stageOf(player, one) >= 1301));
  expect(veteran.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ROUND }).ranking.self).toMatchObject({
    rank: ahead.length + 1,
    value: 1301,
  });
  expect(server.enter('second').record.pid).toBe(100002);

  server.command('clock +1d');
  const third = testServer({ store }).enter('third');
  expect([third.record.pid, third.act(worldDay)]).toEqual([100003, 3]);
});

// The fixture is as the server of commit 0ecd90f wrote it, after both accounts had used all that it served.
test('a role of the first version keeps what he had, is not paid twice, and fights on', () => {
  const veteran = testServer({ store: storeOf(playedSaves) }).enter('veteran');
  expect(veteran.record).toMatchObject({ pid: 100002, level: 45, nextmapid: 1044, gold: 7460, coin: 1718110 });
  const { TYPE_ITEM, TYPE_符石, TYPE_宝石, TYPE_词缀 } = ITEM_TYPE;
  const things = [
    [TYPE_ITEM, 51001],
    [TYPE_符石, 101],
    [TYPE_宝石, 5101],
    [TYPE_词缀, 23101],
  ] as const;
  expect(veteran.peek((player) => things.map(([type, id]) => owned(player, type, id)))).toEqual([4, 2, 2, 2]);
  expect(veteran.pushes(PUSH_MAIN_TASK)).toMatchObject([{ task: { mainid: 60002 } }]);
  expect(veteran.ask(CMD_TASK_REWARD, { id: 50001 }).outcome).toBe('claimed');
  expect(() => veteran.succeed(CMD_TASK_REWARD, { id: 30008 })).toThrow('was answered with');
  expect(() => veteran.succeed(CMD_ACHIEVE_REWARD, { id: 10101 })).toThrow('was answered with');

  veteran.command('waves 3');
  veteran.succeed(CMD_FIGHT_DATA, { unused: 0, stageId: 1044 });
  veteran.succeed(CMD_PVE_REWARD, {});
  expect(veteran.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ROUND }).ranking.self).toMatchObject({ value: 1044 });
});

test.each(['demo', 'veteran'])('no feature that came later stumbles over the first version’s %s', (account) => {
  const errors = vi.spyOn(console, 'error');
  const store = storeOf(playedSaves);
  for (const absence of ['+1m', '+8d']) {
    const server = testServer({ store });
    server.command(`clock ${absence}`);
    const client = server.enter(account);
    for (const { command } of hooks.services) if (!command.request) client.send(command, {});
  }
  expect(errors.mock.calls).toEqual([]);
  errors.mockRestore();
});

// By day of the world: the figures of players who took what was free, and the places that they had among its rivals then.
const STANDINGS = {
  4: [
    { level: [70, 31], power: [4706573, 31], office: [601, 45], stage: [1402, 17], hero: [936277, 30] },
    { level: [71, 30], power: [4880515, 30], office: [601, 45], stage: [1393, 18], hero: [1148399, 19] },
  ],
  30: [
    { level: [102, 6], power: [19753792, 6], office: [902, 11], stage: [1941, 15], hero: [3744906, 6] },
    { level: [103, 5], power: [21177751, 4], office: [902, 11], stage: [1965, 13], hero: [4299792, 3] },
  ],
  61: [
    { level: [113, 4], power: [27881463, 10], office: [903, 20], stage: [2061, 13], hero: [6214744, 7] },
    { level: [113, 4], power: [32268524, 7], office: [1001, 1], stage: [2101, 10], hero: [8761112, 1] },
  ],
};

test.each(Object.entries(STANDINGS))('nobody loses a place in the lists by an update on day %i', (day, standings) => {
  const lost = testServer()
    .enter()
    .imagine((player) => {
      Object.assign(opening(player), {
        at: player.now - Number(day) * DAY,
        rivalsGrowFrom: 0,
        rivalsPlayFrom: Number(day),
      });
      const rivals = locals(player).filter(({ isRival }) => isRival);
      const figures = {
        level: rivals.map(({ level }) => level),
        power: rivals.map(({ power }) => power),
        office: rivals.map(({ office }) => office),
        stage: rivals.map((rival) => stageOf(player, rival)),
        hero: rivals.map((rival) => strongestHero(rival)?.info.p ?? 0),
      };
      return standings.flatMap((standing) =>
        Object.entries(standing).filter(([list, [own = 0, place = 0]]) => {
          return figures[list as keyof typeof figures].filter((figure) => figure > own).length >= place;
        }),
      );
    });
  expect(lost).toEqual([]);
});

// What the first of the list had dealt to the rebels by then.
test.each([
  [30, 1_167_804_127],
  [61, 5_370_451_717],
])('nobody loses his place in a raid that was on when the update came on day %i', (day, damage) => {
  const place = testServer()
    .enter()
    .imagine((player) => {
      Object.assign(opening(player), { at: player.now - day * DAY, rivalsGrowFrom: 0, rivalsPlayFrom: day });
      const start = startOfServerDay(player.now) - (day % 2) * DAY;
      const terms = { start, end: start + 2 * DAY, fights: 75, life: 1e12, modular: FUNCTION_OPEN.TYPE_平定叛乱 };
      return new Raid(player, { ...noBlows(), byRole: { [player.id]: damage } }, terms).board(player, 0).rank;
    });
  expect(place).toBe(1);
});
