/*
 * Drives the client without its screens through hundreds of dropped lines and counts what goes
 * wrong. A timer taps along every few milliseconds while the main loop cuts the line, and both
 * work on the same client and account. Gold and the world chat carry the same running number, so a
 * check can tell from the last number alone what both must show. Wrong data is counted and the run
 * goes on, but a client that never comes to rest ends it with an error.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { CMD_CHAT_LIST } from '@/core/messages';
import { silent } from '@/core/net';
import { enterServer } from '@/login/entry';
import { gameData } from '@/session';
import { ask } from '@/session/line';
import { Dice } from '../../server/core/dice';
import { CROWDED_SERVER } from '../../server/runtime/serverList';
import type { Measure } from '../harness';
import { connectHeadless, until } from './headlessClient';

/**
 * Rounds come in tens between two looks at this goal, so a run may end with up to 309.
 */
const CUTS = 300;
const CUTS_PER_CHECK = 10;
const STEPS = ['CMD_ACCOUNT_LOGIN', 'CMD_ACCOUNT_START', 'CMD_LOGIN_GAME', 'CMD_LOGIN_NEW', 'CMD_CHAT_LIST'];

/** A player logs in, queues, plays and switches accounts again and again, while the line is cut at random moments. */
async function soak() {
  const dice = new Dice({ state: Number(process.env.SEED ?? 1) });
  const { client, command, close } = await connectHeadless();
  const seen = { cuts: 0, prompts: 0, wrongTotals: 0, wrongChat: 0 };
  let account = { userName: 'demo', passWord: 'demo' };
  let gold = 0;
  let isStarting = false;

  /** Does what a player would do next; when nothing is to be tapped, nothing. */
  function tapAlong() {
    if (client.prompt) {
      seen.prompts++;
      logOut();
    } else if (client.scene === 'servers' && !isStarting) {
      // The scene stays at the servers until entry is granted, and this runs every 4 ms. Without
      // the flag he would ask to enter again at each tick. Only a new login clears it.
      isStarting = true;
      enterServer(CROWDED_SERVER);
    }
    // Moves the queue.
    void command('clock +1s');
  }

  function logOut() {
    isStarting = false;
    client.switchToLogin();
    // Later logins use the account that came back with the answer.
    void client.submit(account.userName, account.passWord).then((given) => {
      account = given;
    });
  }

  async function cut() {
    await pause(dice.between(0, 25));
    if (dice.chance(0.2)) await command(`cut ${dice.pick(STEPS)} ${dice.pick(['before', 'after', 'inside'])}`);
    // The first change is left to the first check, which makes it with the client in play.
    if (gold > 0) await change();
    // A drop that found no open line is no cut.
    if ((await command('drop')) !== 'dropped 0') seen.cuts++;
  }

  async function change() {
    await command(`currency gold ${++gold}`);
    await command(`chat 1 ${gold}`);
  }

  /** Left in peace, the client must come to rest in play. */
  async function check() {
    let isAtRest = false;
    // A late cut can still throw the client out of play or make it enter again while it waits for
    // its answer. Then the whole round is repeated, with a new change.
    while (!isAtRest) {
      await until('the main scene', () => client.scene === 'game' && !client.isWaiting && !client.prompt);
      await change();
      const { entries } = client;
      let isAnswered = false;
      ask(CMD_CHAT_LIST, { channel: 0, start: 0, count: 0 }, { done: () => (isAnswered = true), failed: silent });
      await until('an answer', () => isAnswered || client.entries > entries || client.scene !== 'game');
      isAtRest = isAnswered && client.entries === entries && client.scene === 'game' && !client.isWaiting;
    }
    // Chat lines that are no numbers come from others and are dropped here.
    const lines = gameData.chatList.world.get().flatMap(({ text }) => Number(text) || []);
    if (gameData.game.diamondNum.get() !== gold) seen.wrongTotals++;
    // With gold at 12 and three lines left, they must read 10, 11, 12. A gap, a double or an empty
    // chat counts as wrong.
    if (lines.length === 0 || lines.some((line, index) => line !== gold - lines.length + 1 + index)) seen.wrongChat++;
  }

  const player = setInterval(tapAlong, 4);
  try {
    logOut();
    while (seen.cuts < CUTS) {
      for (let round = 0; round < CUTS_PER_CHECK; round++) await cut();
      await check();
      if (dice.chance(0.5)) logOut();
    }
    await check();
    return { ...seen, strayToasts: client.toasts.length, entries: client.entries };
  } finally {
    clearInterval(player);
    close();
  }
}

export const measure: Measure = async () => {
  const { log } = console;
  // The connection reports every socket.
  console.log = () => {};
  // The log is put back even when the soak throws.
  const seen = await soak().finally(() => Object.assign(console, { log }));
  console.error(`${seen.cuts} cuts, ${seen.entries} entries, ${seen.prompts} restart prompts`);
  return {
    'wrong totals after cuts': { value: seen.wrongTotals, goal: 0 },
    'doubled or lost chat lines after cuts': { value: seen.wrongChat, goal: 0 },
    'error toasts during cuts': { value: seen.strayToasts, goal: 0 },
  };
};
