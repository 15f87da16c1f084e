/*
 * Loads saves written by earlier versions into today's server and checks that their players keep
 * what they had and can play on. Two tests compare known saves with exact values; the last one
 * plays through several saves and gathers every fault the auditor notes, ladder faults aside.
 * Between them stands a test that writes a new fixture, and it runs only when the environment asks
 * for it. Servers opened in turn on one store play the part of restarts.
 */
import { writeFileSync } from 'node:fs';
import { brotliCompressSync } from 'node:zlib';
import { expect, onTestFinished, test } from 'vitest';
import { CMD_GANG_DISMISS } from '@/alliance/messages';
import { CMD_FIGHT_DATA, CMD_PVE_REWARD } from '@/campaign/messages';
import { CMD_GET_HOLDER } from '@/campaign/world/messages';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_CHAT_LIST, PUSH_MAIN_TASK } from '@/core/messages';
import { CMD_ACHIEVE_REWARD, CMD_TASK_REWARD } from '@/hud/tasks/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { CMD_KRUV_FIGHT } from '@/trials/chapters/messages';
import { Diligent } from '../../journeys/guide/Diligent';
import { Auditor } from '../../journeys/world/Auditor';
import { Regular } from '../../journeys/world/Regular';
import { Dice, locals, owned, worldDay } from '../core';
import { hooks } from '../core/hooks';
import type { Document } from '../core/store';
import { ownAlliance } from '../features/alliance/alliances';
import { stageOf } from '../features/campaign/standings';
import { type TestClient, testServer } from '../testing';
import { DEMO_SAVES, demoSaves, HINT } from './demoSaves.fixture';
import saved from './oldSaves.fixture.json';
import playedSaves from './playedSaves.fixture.json';

/**
 * Each slice becomes a JSON text of its own, the form in which the auditor's documents hold it.
 * Pass an auditor to look at its faults or documents afterwards; otherwise a fresh one serves this
 * store alone.
 */
function storeOf(saves: Record<string, object>, auditor = new Auditor()) {
  for (const [name, slices] of Object.entries(saves)) {
    const texts = Object.entries(slices).map(([slice, value]) => [slice, JSON.stringify(value)]);
    auditor.documents.set(name, Object.fromEntries(texts));
  }
  return auditor.openStore();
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
  // The expected rank is counted and not written down, as it depends on where the rivals stand:
  // with three of them at stage 1301 or beyond, the veteran is fourth. His own value is 1301
  // because 1302 is the stage he has yet to win.
  const ahead = veteran.peek((player) => locals(player).filter((one) => one.isRival && stageOf(player, one) >= 1301));
  expect(veteran.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ROUND }).ranking.self).toMatchObject({
    rank: ahead.length + 1,
    value: 1301,
  });
  // Follows 100001 of the veteran, so numbering goes on from the save instead of handing out his
  // id again.
  expect(server.enter('second').record.pid).toBe(100002);

  // The second server gets nothing but the store, so both the day, 3 after 2, and the next free id
  // must have come through it.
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
  // `ask` hands back whatever outcome comes, here that the reward was taken before; `succeed`
  // throws on anything but success, which the next two lines rely on.
  expect(veteran.ask(CMD_TASK_REWARD, { id: 50001 }).outcome).toBe('claimed');
  expect(() => veteran.succeed(CMD_TASK_REWARD, { id: 30008 })).toThrow('was answered with');
  expect(() => veteran.succeed(CMD_ACHIEVE_REWARD, { id: 10101 })).toThrow('was answered with');

  veteran.command('waves 3');
  // Stage 1044 is the one the save names as next, so winning it must move his value in the ranking
  // to 1044.
  veteran.succeed(CMD_FIGHT_DATA, { unused: 0, stageId: 1044 });
  veteran.succeed(CMD_PVE_REWARD, {});
  expect(veteran.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_ROUND }).ranking.self).toMatchObject({ value: 1044 });
});

/** Opens all that he can, and then does all that he can. */
function playOn(client: TestClient) {
  const regular = new Regular(client, Dice.of(1), true);
  regular.browse();
  regular.campaign();
  new Diligent(client).doRounds();
  regular.withBounty(() => regular.doRounds());
  regular.attend();
}

/** What lies about with players, though he uses it all up. */
const WAITING = [
  'mail 3 1 100',
  'applicants 3',
  'alliance applicants 3',
  'patrol hunt bargain lot',
  'mystery weak sale',
  'bounty 6',
  'pay 91011',
];

// `NEW_SAVE=1 npx vitest run server/runtime/oldSaves` makes it anew: only with a version that players have, or the next
// test forgets what theirs lack.
test.runIf(process.env.NEW_SAVE)('two days of demo are saved', () => {
  const auditor = new Auditor();
  const server = testServer({ store: auditor.openStore() });
  const demo = server.enter('demo');
  // A battle of the siege is remembered, and the blood war is on.
  for (const line of ['phase siege declare', 'siege march 113', 'phase bloodWar day2']) demo.command(line);
  for (const hour of ['20:01', '08:40', '12:31', '20:01', '21:16']) {
    server.command(`clock ${hour}`);
    playOn(demo);
  }
  // Everybody has joined by now.
  for (const pid of demo.peek(ownAlliance)?.members.slice(-3) ?? []) demo.ask(CMD_GANG_DISMISS, { pid });
  demo.ask(CMD_KRUV_FIGHT, { buys: 1, id: 101, wave: 0 });
  // Only after the last `playOn`, which would otherwise use these up before the save is written.
  for (const line of WAITING) demo.command(line);
  // Undoes the JSON text of each slice, because `storeOf` puts it on again when the fixture is
  // loaded; without this the slices would be encoded twice.
  const slicesOf = (document: Document) => Object.entries(document).map(([name, json]) => [name, JSON.parse(json)]);
  const saves = [...auditor.documents].map(([name, document]) => [name, Object.fromEntries(slicesOf(document))]);
  writeFileSync(DEMO_SAVES, brotliCompressSync(JSON.stringify(Object.fromEntries(saves))));
});

// Saves are given as functions, so `demoSaves` is called only when its own case runs.
test.each([
  ['the first version’s demo', 'demo', () => playedSaves],
  ['the first version’s veteran', 'veteran', () => playedSaves],
  ['a demo with letters, logs, an alliance, runs and claims', 'demo', demoSaves],
])('no feature that came later stumbles over %s', (_, account, saves) => {
  const auditor = new Auditor();
  const store = storeOf(saves(), auditor);
  onTestFinished(auditor.listen());
  try {
    // Each round opens a new server on what the round before has left in the store, so saves
    // already played on by today's code are loaded again too.
    for (const absence of ['+1m', '+8d']) {
      const server = testServer({ store });
      server.command(`clock ${absence}`);
      playOn(server.enter(account));
    }
    const client = testServer({ store }).enter(account);
    // Every service that needs no request is called once with an empty one. What it answers does
    // not matter here; only what the auditor notes does.
    for (const { command } of hooks.services) if (!command.request) client.send(command, {});
    auditor.checkSaves();
  } catch (error) {
    // Noted as one more fault, so the list below shows it beside those found before the throw.
    auditor.report('error', String(error), error);
  }
  // Where rivals stand follows today's rules, whatever a save says.
  const faults = [...auditor.faults].flatMap(([what, kind]) => (kind === 'ladder' ? [] : what));
  expect(faults, HINT).toEqual([]);
});
