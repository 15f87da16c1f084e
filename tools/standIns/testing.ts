/*
 * Sets up one run of the client's channel code in a fixed order: the globals are stubbed, the
 * client's modules are imported afresh, requests are wired to the server in memory, and the
 * channel's adapter is loaded and started. Nothing then moves by itself. `settle` hands over the
 * server's messages and advances the fake clock, and `logIn` and `pay` rely on it. Passing the
 * returned `device` to a later run carries over the server and the storage, while modules, clock
 * and records of calls begin anew.
 */
import { vi } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { getJsonRes } from '@/core/tables';
import { type ChargeRow, chargeRow } from '@/shop/tables';
import { identity, owned } from '../../server/core';
import { testServer } from '../../server/testing';
import { standInGlobals } from '.';
import { Director } from './director';

export const SIX_YUAN = 90003;
const HOOKS = ['isSDKinit', 'JavaFuncs', 'sOS', 'switchAccount'];

function memoryStorage() {
  const values = new Map<string, string>();
  return {
    getItem: (key: string) => values.get(key) ?? null,
    setItem: (key: string, value: string) => values.set(key, value),
    removeItem: (key: string) => values.delete(key),
  };
}

/**
 * A fresh run of the client's channel code, without screens, between a stand-in and the server in memory. Timers are
 * fake: `settle` lets all that is under way come to rest.
 * @param query the page's address from the channel's id on: "wx&hostPay=refuse"
 * @param device the server and the storage of an earlier run
 */
export async function runOn(query: string, device = { server: testServer(), storage: memoryStorage() }) {
  vi.unstubAllGlobals();
  vi.resetModules();
  // Only these three are faked, so promises still resolve by themselves. A later run starts at
  // this same moment again, also with the device of an earlier one.
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date', 'performance'], now: 1_700_000_000_123 });
  vi.clearAllTimers();
  const { server, storage } = device;
  const shown = { toasts: [] as string[], restart: '', isWaiting: false, isBuying: false, left: [] as string[] };
  const requests: { address: string; form: string }[] = [];

  vi.stubGlobal('localStorage', storage);
  const director = new Director(
    new URL(`http://localhost/?gameChannel=${query}`),
    () => new Promise((tap) => setTimeout(tap)),
  );
  const globals = {
    ...Object.fromEntries(HOOKS.map((hook) => [hook, undefined])),
    ...standInGlobals(director),
    isApiCloud: false,
    location: { href: director.address.href, reload: () => shown.left.push('reload') },
    document: { querySelectorAll: () => [] },
    alert: (text: string) => shown.toasts.push(text),
    fetch(address: string, { body }: { body?: unknown } = {}) {
      const { pathname, search } = new URL(address);
      const form = body ? String(body) : search.slice(1);
      requests.push({ address: address.replace(search, ''), form });
      const answer = server.partner(pathname, form);
      return new Promise((resolve) => answer && resolve({ ok: answer.status === 200, text: async () => answer.text }));
    },
  };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);

  // These imports must follow the stubs and the module reset: code that runs on import then meets
  // this run's globals, and no state of an earlier run.
  const [{ host }, { loadAdapter }, sdk, { sdk: state }, reports, session, net, { giveFeedbackThrough }, tables, data] =
    await Promise.all([
      import('@/channels/host'),
      import('@/channels/adapters'),
      import('@/channels/sdk'),
      import('@/channels/state'),
      import('@/channels/reports'),
      import('@/session'),
      import('@/session/line/dispatch'),
      import('@/core/feedback'),
      import('@/core/tables'),
      import('@/core/res'),
    ]);
  for (const path of Object.values(data.res.Json)) tables.setTable(path, getJsonRes(path) ?? []);
  giveFeedbackThrough({
    showTipLayer: (text) => shown.toasts.push(text),
    showRestartPrompt: (text) => (shown.restart = text),
    showWaitingLayer: () => (shown.isWaiting = true),
    closeWaitingLayer: () => (shown.isWaiting = false),
    showBuyWaitingLayer: () => (shown.isBuying = true),
    closeBuyWaitingLayer: () => (shown.isBuying = false),
  });

  const client = server.enter();
  client.command('activity all off');
  const askers = new Map<number, Parameters<typeof net.parseMsg>[2]>();
  const sent: number[] = [];
  // What arrived before this point, such as the replies to entering, is never handed to the
  // client.
  let heard = client.received.length;
  net.sendRequestsThrough(({ id, writeBody, asker }) => {
    sent.push(id);
    askers.set(client.sendWritten(id, writeBody), asker);
  });

  async function settle() {
    // Four rounds of 600 ms make 2.4 s of fake time. A reply caused by one round's timers is
    // delivered in the next, and one from the last round waits for the next `settle`.
    for (let round = 0; round < 4; round++) {
      for (const { header, body } of client.received.slice(heard)) {
        heard++;
        net.parseMsg(header.id, body, askers.get(header.count));
      }
      await vi.advanceTimersByTimeAsync(600);
    }
  }

  await loadAdapter();
  host.prepare?.();
  sdk.SDKInit();
  await settle();

  /** The channel's part of the login, as the login screen drives it. */
  async function logIn() {
    const identify = async () => {
      if (host.shell) {
        host.shell.logIn();
        await new Promise((resolve) => setTimeout(resolve, 500));
        return JSON.parse((await host.shell.getUserData()) || '{}');
      }
      state.DataJson = (await host.askProfile?.()) ?? {};
      return sdk.SDKLogIn();
    };
    // Both must run together: `identify` may wait on a faked timer, which only `settle` moves on.
    // Its 500 ms pass within the first round.
    const [result] = await Promise.all([identify(), settle()]);
    if (typeof result === 'object') state.DataJson = result;
    return result;
  }

  session.loadGameData(client.record);
  session.gameData.player.userId.set(1001);
  session.gameData.player.serverId.set(client.act((player) => identity(player).sid));
  session.gameData.player.serverName.set('桃园');

  return {
    device,
    director,
    client,
    host,
    sdk,
    state,
    reports,
    session,
    shown,
    requests,
    sent,
    settle,
    logIn,
    async pay(id = SIX_YUAN) {
      host.pay(chargeRow(id) as ChargeRow);
      await settle();
    },
    /** As the server has it. */
    diamonds: () => client.act((player) => owned(player, ITEM_TYPE.TYPE_DIAMOND)),
    /** The platform's calls since this was last asked: the name, and for a bridge the method too. */
    takeCalls: () =>
      director.calls
        .splice(0)
        .map(({ name, args }) =>
          name.startsWith('JavaFuncs') ? `bridge ${args.find((arg) => typeof arg === 'string')}` : name,
        ),
  };
}
