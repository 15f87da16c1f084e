/*
 * Plays the kit's blocks as a player would: it puts them on the stage or the dialog layer, taps
 * them, lets time pass and reads back texts, positions and calls. `freshGame` runs before each
 * test, so session state such as the VIP level set in one does not leak into the next. Where a
 * block draws from a `state`, the test changes that state and expects the block to follow without
 * being shown again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DAY, getTimeNow, setServerTime, startOfServerDay } from '@/core/clock';
import { Command, int32, part } from '@/core/net';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { stage } from '@/engine';
import { setVipLvAndExp, vipLimit } from '@/session';
import { apply } from '@/session/line';
import { fakeServer } from '@/session/line/testing';
import { state } from '@/session/state';
import { dialogLayer } from '../screens';
import { freshGame, pass, tap } from '../testing';
import { ActivityPanel } from './ActivityPanel';
import { AttemptsRow } from './AttemptsRow';
import { BuyAttemptsDialog } from './BuyAttemptsDialog';
import { ClaimButton } from './ClaimButton';
import { HeroFigure } from './HeroFigure';
import { COLOR } from './looks';
import { MilestoneChests } from './MilestoneChests';
import { Ranking } from './Ranking';

beforeEach(freshGame);

/**
 * Three attempts held, two bought today, three more on sale. `priceOf` takes the number of the
 * purchase within the day, so the next one is the third and costs 3 + 3 = 6.
 */
function attemptsOnSale(isSweep: boolean) {
  const standing = state({ held: 3, boughtToday: 2, canBuy: 3 });
  const buy = vi.fn();
  const dialog = new BuyAttemptsDialog();
  dialog.offer({ state: standing, attempts: (now) => now, priceOf: (nth) => 3 + nth, buy, isSweep });
  dialogLayer.show(dialog);
  pass(300);
  return { dialog, standing, buy, shown: () => [dialog.stepper.count, dialog.btn_buy.fot_price.value] };
}

// Ten more are asked for but three are on sale: the third, fourth and fifth of the day, 6 + 7 + 8
// = 21. A `canBuy` of -1 counts as none, so the later taps leave `buy` with its single call.
test('attempts cost more one by one, stop at the limit, and none can be bought at 0', () => {
  const { dialog, standing, buy, shown } = attemptsOnSale(false);
  tap(dialog.stepper.btn_add10);
  expect(shown()).toEqual([3, '21']);
  tap(dialog.btn_buy);
  standing.set({ held: 6, boughtToday: 5, canBuy: -1 });
  tap(dialog.stepper.btn_add);
  tap(dialog.btn_buy);
  expect([shown(), buy.mock.calls]).toEqual([[0, '0'], [[3]]]);
});

// `attempts` reads `vipLimit` itself and `standing` never changes, so the new limit can reach the
// dialog only if it also follows what `attempts` reads.
test('a new VIP level sells more attempts at once', () => {
  const standing = state({ held: 1, boughtToday: 0 });
  const dialog = new BuyAttemptsDialog();
  const attempts = (now: { held: number; boughtToday: number }) => ({
    ...now,
    canBuy: vipLimit(PRIVILEGE.arenaFights),
  });
  dialog.offer({ state: standing, attempts, priceOf: () => 1, buy() {} });
  dialogLayer.show(dialog);
  pass(300);
  const shown = [0, 5].map((level) => {
    setVipLvAndExp(level, 0);
    tap(dialog.stepper.btn_add10);
    return [dialog.lab_canbuy.text, dialog.stepper.count];
  });
  expect(shown).toEqual([
    ['最大可购买次数：2', 2],
    ['最大可购买次数：5', 5],
  ]);
});

// The count here is of sweeps, not purchases. It goes up to 3 held + 3 on sale = 6, and one step
// down gives 5. Two of those are missing, which cost 6 + 7 = 13.
test('a sweep pays only for the attempts that are missing', () => {
  const { dialog, shown } = attemptsOnSale(true);
  expect(shown()).toEqual([1, '0']);
  tap(dialog.stepper.btn_add10);
  tap(dialog.stepper.btn_dec);
  expect(shown()).toEqual([5, '13']);
});

// `buy` is a bare mock, so `standing` stays as it was, just as after a refusal. The dialog must
// not wait for a change of state before it takes the next tap.
test('after a refused purchase, the price of another count can be paid at once', () => {
  const { dialog, buy } = attemptsOnSale(false);
  for (const button of [dialog.btn_buy, dialog.stepper.btn_add, dialog.btn_buy]) tap(button);
  expect(buy.mock.calls).toEqual([[1], [2]]);
});

// A full row, 10 of 10, owes nothing; 9 of 10 without a time leads to the one request.
test('an attempt that is missing, though no time is told, is asked for again', () => {
  const askAgain = vi.fn();
  const row = stage.add(new AttemptsRow({ askAgain }));
  for (const left of [10, 9]) {
    row.show({ left, most: 10 });
    pass(400);
  }
  expect([askAgain.mock.calls.length, row.lab_time.visible]).toEqual([1, false]);
});

// Three shares of a 400 wide track give 80, 180 and 400. A fourth chest has no share, so all four
// are spaced evenly. With 25 points the bar stops at the chest of goal 20, the last one reached:
// 0.45, then 2 / 4 = 0.5.
test('a chest that the tables add stands by itself, though the screen has places for fewer', () => {
  const chests = stage.add(new MilestoneChests({ width: 438 }));
  const show = (count: number) => {
    const milestones = range(1, count).map((step) => ({ goal: 10 * step, isClaimed: false, claim() {} }));
    chests.show(milestones, 25, [0.2, 0.45, 1]);
    return [range(0, count - 1).map((index) => chests.find(`img_box${index}`)?.x), chests.pro_box.value];
  };
  expect([show(3), show(4)]).toEqual([
    [[80, 180, 400], 0.45],
    [[100, 200, 300, 400], 0.5],
  ]);
});

test('a hero who is shown again goes on with what he does and says, another one begins anew', () => {
  const figure = stage.add(new HeroFigure());
  figure.show(1522511);
  figure.say('!');
  // Counted with the speech already there, so -1 below means that the words went away with the
  // hero.
  const parts = figure.children.length;
  const play = vi.spyOn(figure.ani_hero, 'play');
  const seen = () => [play.mock.calls.length, figure.children.length - parts];
  figure.show(1522511, 1);
  expect([...seen(), figure.ani_awaken.source !== '']).toEqual([0, 0, true]);
  figure.show(1622711);
  expect(seen()).toEqual([1, -1]);
});

// The same `claim` is handed over in each state, so only the state shown can hold a tap back: two
// of the four are claimable.
test('a reused claim button does only what it shows', () => {
  const claim = vi.fn();
  const button = stage.add(new ClaimButton({ x: 200, y: 200 }));
  for (const state of ['claimable', 'claimed', 'notYet', 'claimable'] as const) {
    button.show(state, claim);
    tap(button);
  }
  expect([claim.mock.calls.length, button.scaleX]).toEqual([2, 1]);
});

// Rank 0 means no place. The list has such an entry too, and it must stay dark even when the
// player's own rank is 0.
test.each([
  [2, [false, true, false]],
  [0, [false, false, false]],
])('a ranking lights the row of the place %d, if that is one', (rank, lit) => {
  const ranking = stage.add(new Ranking({ width: 560, height: 500 }));
  const entries = [1, 2, 0].map((rank) => ({ rank, name: '赵云' }));
  ranking.show(entries, { rank });
  expect(entries.map((_, at) => ranking.lst_rank.cellAt(at)?.lab_name.color === COLOR.cinnabar)).toEqual(lit);
});

test('an activity panel draws from state, asks again at midnight and when its time is up, and not after it is gone', () => {
  const server = fakeServer();
  const midnight = startOfServerDay(getTimeNow());
  const INFO = part(Command.CMD_ACT_INFO, 3, { outcomes: { done: [1, { end: int32 }] } });
  const panel = stage.add(new ActivityPanel());
  const activity = state<{ end: number } | undefined>(undefined);
  panel.own(apply(INFO, { done: activity.set }));
  panel.keepShowing(INFO, activity, ({ end }) => {
    panel.lab_time.until = midnight + end;
  });
  // Moves the server's clock, lets the panel notice, and returns how many requests have been made
  // so far in all, not just since the last look.
  const at = (time: number) => {
    setServerTime(midnight + time);
    pass(600);
    return server.requests(INFO).length;
  };
  server.reply(INFO, { end: 600_000 });
  expect([at(500_000), at(600_000), panel.lab_time.text]).toEqual([0, 1, '剩余时间：00:00:00']);
  activity.set({ end: 660_000 });
  expect(panel.lab_time.text).toBe('剩余时间：00:01:00');
  // The end is now far off, so the next request can come only from midnight. It is not there one
  // second into the new day, but has come some seconds later.
  activity.set({ end: 3 * DAY });
  expect(at(DAY + 1000)).toBe(1);
  at(DAY + 3000);
  pass(1000);
  expect(server.requests(INFO)).toHaveLength(2);
  // Turning the clock back and crossing the same midnight again asks for nothing more.
  expect([at(0), pass(1000), at(DAY + 2000), pass(1000), at(DAY + 2000)]).toEqual([2, undefined, 2, undefined, 2]);
  panel.destroy();
  expect(at(4 * DAY)).toBe(2);
});
