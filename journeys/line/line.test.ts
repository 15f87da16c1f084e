/*
 * Puts a headless client through cut lines, forced answers, kicks and refused logins, and checks
 * what the session and the player are left with. Before each test connectHeadless provides a new
 * line, and its command function gives orders to the server's console. A fault has to be ordered
 * before the step it should hit; then the client acts, and the test reads gameData, the prompt,
 * the toasts and the number of entries. All tests share the variables line, client and command, so
 * they must run one after another.
 */
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { CMD_CHAT_LIST } from '@/core/messages';
import { TIP_TYPE } from '@/core/tipTypes';
import { enterServer, queuePlace, quitQueue } from '@/login/entry';
import { CMD_ACCOUNT_LOGIN } from '@/login/messages';
import { ActStatus, AnnounceStr, gameData, RankRedPoint, TipRedPoints } from '@/session';
import { ask, listen } from '@/session/line';
import { webManager } from '@/session/line/connection';
import { CROWDED_SERVER, RECOMMENDED_SERVER } from '../../server/runtime/serverList';
import { CONSOLE_KEY, connectHeadless, type HeadlessClient, until } from './headlessClient';

let line: Awaited<ReturnType<typeof connectHeadless>>;
let client: HeadlessClient;
let command: (line: string) => Promise<string>;

beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  line = await connectHeadless();
  ({ client, command } = line);
});
afterEach(() => line.close());

/**
 * Serves as a barrier too: once its answer is in, whatever the server sent earlier on the same
 * line has arrived. It also resolves when the request is refused, with that outcome.
 */
const history = () => new Promise((done) => ask(CMD_CHAT_LIST, { channel: 0, start: 0, count: 0 }, { other: done }));

describe('a cut on the way in goes unnoticed', () => {
  const steps = ['CMD_ACCOUNT_LOGIN', 'CMD_ACCOUNT_START', 'CMD_LOGIN_GAME', 'CMD_LOGIN_NEW'];
  // Four steps at three moments make twelve tests, with names such as 'CMD_LOGIN_GAME inside'.
  test.each(steps.flatMap((step) => ['before', 'after', 'inside'].map((moment) => `${step} ${moment}`)))(
    '%s',
    async (cut) => {
      await command(`cut ${cut}`);
      await client.enter();
      // One entry, not two: picking up after the cut must not bring the player in a second time.
      expect([client.prompt, client.toasts, client.entries]).toEqual([undefined, [], 1]);
      expect(gameData.game.playerLv.get()).toBeGreaterThan(90);
    },
  );

  test('at the server list, as the guest that the server made', async () => {
    await client.submit('', '');
    const guest = gameData.player.userId.get();
    await command('drop');
    enterServer(RECOMMENDED_SERVER);
    await client.inPlay();
    expect(gameData.player.userId.get()).toBe(guest);
  });

  test('in the queue', async () => {
    await client.submit();
    enterServer(CROWDED_SERVER);
    await until('a place', queuePlace.get);
    await command('drop');
    // The queue goes by the server's clock, so that is pushed on while the client waits. Without
    // the clearing in finally a failure would let the timer run on into the next test, because
    // command is looked up at each call.
    const hurry = setInterval(() => command('clock +1s'), 5);
    await client.inPlay().finally(() => clearInterval(hurry));
    expect([queuePlace.get(), gameData.player.serverId.get()]).toEqual([undefined, CROWDED_SERVER]);
  });
});

test('who leaves the queue stays out, even if a place was on its way', async () => {
  await client.submit();
  enterServer(CROWDED_SERVER);
  await until('a place', queuePlace.get);
  // Not awaited, so that the client quits before it knows that the clock has moved, and a place
  // may cross with its leaving.
  void command('clock +1s');
  quitQueue();
  await history();
  for (let second = 0; second < 6; second++) await command('clock +1s');
  await history();
  expect([queuePlace.get(), client.scene]).toEqual([undefined, 'servers']);
});

test('after a cut in play the session is fresh, and what was asked meanwhile is answered', async () => {
  await client.enter();
  // The server has no rule for this one, so it is not sent again at the next login.
  await command('red TYPE_HERO_ADVUP');
  await command('chat 1 before');
  await until('the red point', () => TipRedPoints.get()[TIP_TYPE.TYPE_HERO_ADVUP]);
  await command('drop');
  await command('currency gold 4321');
  await command('chat 1 during');
  // The way back may be so quick that the spinner is never caught, hence the second condition.
  await until('the loss', () => client.spinner || client.entries > 1);
  expect(await history()).toMatchObject({ outcome: 'done' });
  await client.inPlay(2);
  await history();
  expect([gameData.game.diamondNum.get(), TipRedPoints.get()[TIP_TYPE.TYPE_HERO_ADVUP]]).toEqual([4321, undefined]);
  // match gives null for a text with anything but small letters in it, and flatMap drops that, so
  // other chat does not disturb the comparison.
  const said = gameData.chatList.world.get().flatMap(({ text }) => text.match(/^[a-z]+$/) ?? []);
  expect(said).toEqual(['before', 'during']);
});

test("the console's orders, and every push that the session keeps, reach the session", async () => {
  const { game, map } = gameData;
  // The orders run in this sequence on one session, and some lean on earlier ones: 'push 0 -1
  // null' empties the red points that the line before has set, and 'push 23 5' must leave what
  // 'push 23 111' brought. 5000000000 and 3000000000 are beyond a signed 32-bit integer, so a
  // value cut to that size would show.
  const orders: [order: string, read: () => unknown, expected: unknown][] = [
    ['level 95', game.playerLv.get, 95],
    ['vip 13', () => game.playerVipData.get()?.viplv, 13],
    ['currency coin 5000000000', game.silverNum.get, 5e9],
    ['red TYPE_EMAIL', () => TipRedPoints.get()[0], { display: true }],
    ['push 0 -1 null', TipRedPoints.get, {}],
    ['announce 今晚 维护', AnnounceStr.get, '今晚 维护'],
    ['push 9 {"1":true}', RankRedPoint.get, { 1: true }],
    ['push 10 {"usenum":7}', game.levy.get, { usenum: 7 }],
    ['push 11 [] 4242', () => [game.fightInfo.get(), game.fightValue.get()], [[], 4242]],
    ['push 13 {"mainid":3}', game.mainTaskInfo.get, { mainid: 3 }],
    ['push 14 [101]', map.cityRewardArray.get, [101]],
    ['push 15 95 3000000000n', game.playerExp.get, 3e9],
    ['push 19 {"id":8} 2', () => [game.gangId.get(), game.gangOffical.get()], [8, 2]],
    ['push 20 true 4 {}', gameData.bestGang.get, { canMobai: true, getDay: 4, json: { array: [] } }],
    ['push 23 111 {"curid":2}', gameData.onlineReward.get, { curid: 2 }],
    ['push 23 5 {"curid":9}', gameData.onlineReward.get, { curid: 2 }],
    ['send CMD_ACT_OPEN 999 true', () => ActStatus.get()[999], true],
  ];
  await client.enter();
  // What the server's first tick has to tell of the alliance must not land on top of a made-up push.
  await command('clock +1s');
  for (const [order, read, expected] of orders) {
    await command(order);
    // Without this barrier the value could be read before the push is in.
    await history();
    expect(read(), order).toEqual(expected);
  }
});

test('a delayed answer is waited for behind the spinner, and a forced code counts once', async () => {
  await client.enter();
  await history();
  await command('delay 300');
  await command('answer CMD_CHAT_LIST 2');
  const asked = performance.now();
  const answer = history();
  expect(client.isWaiting).toBe(true);
  expect(await answer).toMatchObject({ outcome: 'failed' });
  // Ten milliseconds of slack, since a timer and this clock need not agree exactly.
  expect(performance.now() - asked).toBeGreaterThan(290);
  await command('delay 0');
  expect([await history(), client.isWaiting]).toMatchObject([{ outcome: 'done' }, false]);
});

test('a restarted server takes the token again, and has lost nothing', async () => {
  await client.enter();
  await command('level 99');
  line.restartServer();
  await client.inPlay(2);
  expect([client.prompt, gameData.game.playerLv.get()]).toEqual([undefined, 99]);
});

test.each([
  [['refuse on', 'drop'], '主公您断网了，请重新链接'],
  [['kick 3'], '您的账号已在其他地方登录'],
  [['kick 13'], '主公您断网了，请重新链接'],
  [['lose 2000', 'drop'], '主公您断网了，请重新链接'],
  [['lose 2005', 'drop'], '主公您断网了，请重新链接'],
  [['answer 2000 4', 'drop'], '该服务器人数已满'],
  [['answer 2000 42', 'drop'], '请重新登录'],
  [['answer 2005 2', 'drop'], '数据错误'],
  [['send 2005 1 {}'], '数据错误'],
])('%j in play ends in one prompt, and the way back works', async (orders, prompt) => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  await client.enter();
  for (const order of orders) await command(order);
  await until('the prompt', () => client.prompt);
  // No connection may linger behind the prompt, nor the spinner in front of it.
  expect([client.prompt, client.isWaiting, webManager?.kind]).toEqual([prompt, false, undefined]);
  await command('refuse off');
  client.switchToLogin();
  // A new name starts at level 1, while the usual account stands above 90, so a leftover of the
  // old session would show here.
  await client.enter('somebody');
  expect(gameData.game.playerLv.get()).toBe(1);
});

test('a login that the server fails at is not blamed on the password', async () => {
  await command('fail 1001');
  // Not awaited, since this login is meant to fail; the toast tells when it has.
  void client.submit();
  await until('the toast', () => client.toasts.length);
  expect(client.toasts).toEqual(['数据错误']);
  await client.enter();
});

test('a forced code that has no name goes out at the login as well', async () => {
  const outcomes: string[] = [];
  const stop = listen(CMD_ACCOUNT_LOGIN, { other: ({ outcome }) => outcomes.push(outcome) });
  await command('answer CMD_ACCOUNT_LOGIN 99');
  void client.submit();
  await until('the refusal', () => outcomes.length);
  stop();
  expect(outcomes).toEqual(['']);
  await client.enter();
});

test.each([
  ['answer 1002 4', '服务器人数已达最大，请更换服务器'],
  ['fail 1002', '数据错误'],
  ['answer 2000 3', '系统繁忙,请稍后重试'],
  ['answer 2005 2', '数据错误'],
])('after "%s" the start button works again', async (order, toast) => {
  await client.submit();
  await command(order);
  enterServer(RECOMMENDED_SERVER);
  await until('the toast', () => client.toasts.length);
  expect([client.toasts, client.isWaiting]).toEqual([[toast], false]);
  // The same call once more. It gets in only if the refusal has released the button and the forced
  // answer was used up by the first try.
  enterServer(RECOMMENDED_SERVER);
  await client.inPlay();
});

test('a wrong password is refused; the server keeps no password, secret or token in the clear', async () => {
  // The passWord that comes back opens the account further down, just as the typed one would, so
  // it must be as absent from the saved file.
  const { passWord: secret } = await client.submit('liubei', 'peach garden');
  for (const [name, password] of [
    ['liubei', 'plum garden'],
    ['demo', 'guess'],
  ]) {
    client.switchToLogin();
    void client.submit(name, password);
    // pop takes the toast away, so the second round has to wait for a refusal of its own.
    await until('the refusal', () => client.toasts.pop() === '密码错误');
  }
  await client.enter('liubei', secret);
  const saved = readFileSync(join(line.dataDir, 'accounts.json'), 'utf8');
  // The filter keeps what was found in the file, so a failure names the text that got there.
  expect(['peach garden', secret, gameData.player.serverToken.get()].filter((text) => saved.includes(text))).toEqual(
    [],
  );
});

test('nobody gets in without an account, or with a false token', async () => {
  enterServer(RECOMMENDED_SERVER);
  await until('the refusal', () => client.toasts.pop() === '数据错误');
  await client.submit();
  // Replaces the token as soon as the login writes it, so that the game line is opened with a
  // false one. It has to be stopped even if no prompt comes.
  const stop = gameData.player.serverToken.watch(() => gameData.player.serverToken.set('forged'));
  enterServer(RECOMMENDED_SERVER);
  await until('the prompt', () => client.prompt).finally(stop);
  expect([client.prompt, client.entries]).toEqual(['请重新登录', 0]);
});

test('behind a proxy with https the game line is one that its pages may open', async () => {
  await client.submit();
  // Proxies use this header to tell that the browser came by https. A page loaded that way may not
  // open a plain ws: address, so the server has to name a wss: one.
  client.headers = { 'X-Forwarded-Proto': 'https' };
  await command('drop');
  enterServer(RECOMMENDED_SERVER);
  await client.inPlay();
  expect(client.address).toMatch(/^wss:.*\/game$/);
});

test('through a socket only programs of this machine that know the key command the server', async () => {
  const open = (path: string, origin?: string) => new WebSocket(`ws://127.0.0.1:${line.port}${path}`, { origin });
  const keyPath = `/console/${CONSOLE_KEY}`;
  // One without a key, one with nothing after the slash, and one with the right key but the Origin
  // that a browser adds for a web page.
  for (const stranger of [open('/console'), open('/console/'), open(keyPath, 'https://example.com')]) {
    // once rejects when the socket emits 'error', as it does after a refused handshake.
    await expect(once(stranger, 'open')).rejects.toThrow();
  }
  const program = open(keyPath);
  await once(program, 'open');
  program.send('help');
  expect(String(await once(program, 'message'))).toContain('kick');
});
