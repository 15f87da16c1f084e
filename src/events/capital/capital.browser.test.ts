/*
 * Plays the capital's screens against a fake server: a test opens a screen, feeds it replies and
 * pushes, and then reads its labels, whether it is closing and what it has asked. A
 * CMD_BWLY_GETOPEN request is the sign that a screen has made way, since goToCapital sends it.
 * Leaving is tested for the clock, the server's word, a held fight and an open shop.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow, setServerTime } from '@/core/clock';
import { hold } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import { UI_Name_Bwly_Battle, UI_Name_Bwly_Battle_All, UI_Name_Bwly_Ready, UI_Name_Shop } from '@/ui/screens';
import { freshGame, opened, pass } from '@/ui/testing';
import {
  type CapitalRecord,
  CMD_BWLY_GETOPEN,
  CMD_BWLY_INFO,
  PUSH_BWLY_BOSS_HP,
  PUSH_BWLY_BUFF,
  PUSH_BWLY_END,
} from './messages';

/**
 * Full life is 200, so a nowhp of 100 reads as 50.00% and 50 as 25.00%.
 */
const guard = (pos: number, nowhp: number) => ({
  pos,
  nowhp,
  maxhp: 200,
  name: `守将${pos}`,
  vip: 1,
  lv: 70,
  besthero: -1,
  head: '',
});

/**
 * An open battle with 600 seconds left, a vacant outer gate and two unhurt guards. The changes are
 * spread last and so override these.
 */
const answer = (changes: Partial<CapitalRecord> = {}) => ({
  event: {
    isopen: 1,
    nextopen: 600,
    state: 1,
    opentime: 0,
    iswin: 0,
    myforce: 2,
    mycd: [],
    ranks: [],
    buffcount: 0,
    nextbat: 0,
    myrank: -1,
    mydamage: 0,
    canget: 0,
    getbox: 0,
    bossinfo: [null, guard(1, 200), guard(2, 200)],
    ...changes,
  },
});

beforeEach(freshGame);

test('the gate battle follows the pushes from its first record on, past a vacant gate and to the last', () => {
  const server = fakeServer();
  const battle = opened(goTo(UI_Name_Bwly_Battle));
  const shown = () => [battle.lab_name.text, battle.lab_count.text, battle.lab_guwu.text];
  const push = (hp: number[]) => {
    server.push(PUSH_BWLY_BUFF, { buffcount: 1250 });
    server.push(PUSH_BWLY_BOSS_HP, { hp });
  };
  // These pushes come before any record. The next check shows that they leave no trace: the life
  // and the bonus are those of the record.
  push([0, 0, 0]);
  server.reply(CMD_BWLY_INFO, answer());
  expect(shown()).toEqual(['守将1', '100.00%', '0%']);
  push([0, 100, 200]);
  // 1250 hundredths of a percent read as 12.5%.
  expect(shown()).toEqual(['守将1', '50.00%', '12.5%']);
  push([0, 0, 200]);
  // The second guard has fallen, so the third takes his place with 50 of 200. The record's bonus
  // of 0 also replaces the pushed one.
  server.reply(CMD_BWLY_INFO, answer({ bossinfo: [null, guard(1, 0), guard(2, 50)] }));
  expect(shown()).toEqual(['守将2', '25.00%', '0%']);
  push([0, 0, 0]);
  // No guard is left standing, which ends the battle screen.
  server.reply(CMD_BWLY_INFO, answer({ bossinfo: [null, guard(1, 0), guard(2, 0)] }));
  expect(battle.closing).toBe(true);
});

test('a vacant gate shows as vacant, and a record of the other phase closes the screen', () => {
  const server = fakeServer();
  const ready = opened(goTo(UI_Name_Bwly_Ready));
  server.reply(CMD_BWLY_INFO, answer({ isopen: 0 }));
  expect(ready.posts.map(({ img_none }) => img_none.visible)).toEqual([true, false, false]);

  const overview = opened(goTo(UI_Name_Bwly_Battle_All));
  // The last record known still says isopen 0; the overview must wait for an answer of its own
  // before acting on it.
  expect(overview.closing).toBe(false);
  server.reply(CMD_BWLY_INFO, answer({ isopen: 0 }));
  expect([overview.closing, server.requests(CMD_BWLY_GETOPEN)]).toEqual([true, [{}]]);
});

test.each([0, -1])('a phase of which %d s are left is awaited on the same screen, then followed', (nextopen) => {
  const server = fakeServer();
  const ready = opened(goTo(UI_Name_Bwly_Ready));
  server.reply(CMD_BWLY_INFO, answer({ isopen: 0, nextopen }));
  pass(400);
  // The first question has been answered, so the one found here is the repeat.
  expect([ready.closing, server.requests(CMD_BWLY_INFO)]).toEqual([false, [{}]]);
  server.reply(CMD_BWLY_INFO, answer({ isopen: 1 }));
  expect([ready.closing, server.requests(CMD_BWLY_GETOPEN)]).toEqual([true, [{}]]);
});

test('a screen to which its successor leads back stays, and asks until the server agrees with itself', () => {
  const server = fakeServer();
  goTo(UI_Name_Bwly_Battle_All);
  // The first overview makes way at this answer, and the next line leads back to the same screen.
  server.reply(CMD_BWLY_INFO, answer({ isopen: 0 }));
  const overview = opened(goTo(UI_Name_Bwly_Battle_All));
  // Each wait is below the 45 seconds of LED_BACK_MS, but together they make 92.8. The screen can
  // stay through them all only because every contrary answer starts that period anew.
  for (const wait of [400, 1200, 2200, 4200, 8200, 16_200, 30_200, 30_200]) {
    server.reply(CMD_BWLY_INFO, answer({ isopen: 0 }));
    setServerTime(getTimeNow() + wait);
    pass(wait);
    expect([overview.closing, server.requests(CMD_BWLY_INFO)]).toEqual([false, [{}]]);
  }
  server.reply(CMD_BWLY_INFO, answer({ isopen: true }));
  // The single CMD_BWLY_GETOPEN is from the first overview. The second one stayed, and shows the
  // 600 seconds of the new record.
  expect([overview.closing, overview.lab_time.text, server.requests(CMD_BWLY_GETOPEN)]).toEqual([
    false,
    '00:10:00',
    [{}],
  ]);
});

test.each(['its own clock', 'the server'])(
  'the end of the battle, told by %s, waits until a fight is left',
  (teller) => {
    const server = fakeServer();
    const battle = opened(goTo(UI_Name_Bwly_Battle));
    server.reply(CMD_BWLY_INFO, answer({ nextopen: 5 }));
    // Stands for a fight in progress: makeWay waits while the totals are held.
    const letGo = hold();
    // 6000 ms go past the 5 seconds that the record left.
    if (teller === 'the server') server.push(PUSH_BWLY_END, {});
    else setServerTime(getTimeNow() + 6000);
    pass(400);
    expect([battle.closing, server.requests(CMD_BWLY_GETOPEN)]).toEqual([false, []]);
    letGo();
    pass(20);
    expect([battle.closing, server.requests(CMD_BWLY_GETOPEN)]).toEqual([true, [{}]]);
  },
);

test('the next phase leaves the shop alone that was opened from the capital', () => {
  const server = fakeServer();
  const battle = opened(goTo(UI_Name_Bwly_Battle));
  server.reply(CMD_BWLY_INFO, answer());
  const shop = opened(popUp(UI_Name_Shop));
  server.push(PUSH_BWLY_END, {});
  pass(400);
  // The shop is the topmost window, so the battle waits its turn beneath it.
  expect([battle.closing, server.requests(CMD_BWLY_GETOPEN)]).toEqual([false, []]);
  shop.close();
  pass(20);
  expect([battle.closing, server.requests(CMD_BWLY_GETOPEN)]).toEqual([true, [{}]]);
});
