import { expect, test } from 'vitest';
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_CHAT_LIST } from '@/core/session';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { owned, worldDay } from '../core';
import { memoryStore } from '../core/store';
import { testServer } from '../testing';
import saved from './oldSaves.fixture.json';

test('a save from before the world had rivals and a calendar goes on where it was, also after a restart', () => {
  const store = memoryStore();
  for (const [name, slices] of Object.entries(saved)) {
    const texts = Object.entries(slices).map(([slice, value]) => [slice, JSON.stringify(value)]);
    store.write(new Map([[name, Object.fromEntries(texts)]]));
  }
  const server = testServer({ store });
  const veteran = server.enter('veteran');
  expect(veteran.record).toMatchObject({ pid: 100001, level: 31, nextmapid: 1302 });
  expect(veteran.record.formation.map(({ heroid }) => heroid)).toContain(1522311);
  expect(veteran.act((player) => [owned(player, ITEM_TYPE.TYPE_ITEM, 51003), worldDay(player)])).toEqual([4, 2]);
  expect(veteran.succeed(CMD_CHAT_LIST, { channel: 1, start: 0, count: 20 }).lines.map(({ text }) => text)).toContain(
    '你好',
  );
  expect(veteran.succeed(CMD_GET_HOLDER, { province: 3 }).holders[126]).toBe(veteran.record.name);
  expect(veteran.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ROUND }).ranking.self).toMatchObject({
    rank: 1,
    value: 1301,
  });
  expect(server.enter('second').record.pid).toBe(100002);

  server.command('clock +1d');
  const third = testServer({ store }).enter('third');
  expect([third.record.pid, third.act(worldDay)]).toEqual([100003, 3]);
});
