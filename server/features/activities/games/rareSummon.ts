/*
 * Runs the rare summon, whose pool, boxes and shop change with the kind whose turn it is. A draw
 * is free once a day or paid in diamonds; it raises the run's count, which opens the boxes. The
 * shop trades the kind's exchange item for goods. Nearly all of this goes through kindOf, so the
 * kind decides which rows a request can reach.
 */
import * as messages from '@/activities/games/messages';
import { rareBoxes, rareGoods, rarePool, ZHXY_UI_TYPE } from '@/activities/games/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, startOfServerDay } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import { diamonds, itemsOf, rewardsOf, tripleOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ACT_ZHXY_LOG } from '@/logs/messages';
import {
  claimLadder,
  consoleCommand,
  exchange,
  grant,
  identity,
  logPage,
  onCreate,
  owned,
  type Player,
  secondsUntil,
  spend,
  wholeNumber,
} from '../../../core';
import { announceFinds } from '../../social/finds';
import { activityDates } from '../calendar';
import { mailAfterRun, runSlice } from '../runs';
import { luckLog } from './luckLog';
import { whileOpen } from './serving';

const RARE = ACTIONLIST_TYPE.TYPE_召唤稀有;
const KINDS: number[] = Object.values(ZHXY_UI_TYPE);
/** So many prizes at the head of a pool are worth a line in the log. */
const RARE_PRIZES = 4;
const DEMO_ITEMS = 60;

const { serve, redPoint } = whileOpen(RARE);
/**
 * The prizes are asked for by time, so an hour of an earlier run still shows that run's kind.
 */
const log = luckLog(RARE, '召唤到了', (player, time) =>
  rewardsOf(rarePool(kindOf(player, time))).slice(0, RARE_PRIZES),
);
/**
 * A chosenKind of 0 leaves the kind to the calendar, and a freeAt of 0 makes the first draw free.
 * Being a function, it gives each run its own lists.
 */
const freshRun = () => ({
  chosenKind: 0,
  times: 0,
  freeAt: 0,
  claimed: [] as number[],
  bought: {} as Record<number, number>,
});
const run = runSlice(RARE, 'rareSummonRun', freshRun);

/** The kinds take turns, run by run. */
function kindOf(player: Player, time = player.now) {
  const { start, end } = activityDates(player, RARE);
  // With runs of seven days, day 8 of an account gives 8 / 7, rounded down to 1, and so kind 2.
  // Times before the account's first day count as run 0, which the log needs for its older hours.
  const runsBefore = Math.floor((time - startOfServerDay(identity(player).createdAt)) / (end - start));
  return run(player).chosenKind || 1 + (Math.max(0, runsBefore) % KINDS.length);
}

/**
 * The first row of the kind's goods speaks for its currency.
 */
const exchangeItemOf = (kind: number) => rareGoods(kind)[0]?.costid ?? 0;
const isFree = (player: Player) => run(player).freeAt <= player.now;

function infoOf(player: Player): messages.RareSummon {
  const { times, freeAt, claimed, bought } = run(player);
  const group = kindOf(player);
  const id = exchangeItemOf(group);
  return {
    group,
    times,
    box: claimed,
    freetime: secondsUntil(player, freeAt),
    endtime: secondsUntil(player, activityDates(player, RARE).end),
    item: { id, num: owned(player, ITEM_TYPE.TYPE_ITEM, id) },
    shop: Object.entries(bought).map(([row, num]) => ({ id: Number(row), num })),
  };
}

const standing = (player: Player) => ({ unused: 0, info: infoOf(player) });

serve(messages.RARE_SUMMON_INFO, (player) => ({ info: infoOf(player) }));

serve(messages.CMD_ACT_ZHXY_CALL, (player, { num }) => {
  const pool = rarePool(kindOf(player));
  if (!pool || (num !== 1 && num !== 10)) return 'failed';
  // Only a single draw can be free. The wait is a full day from this moment, not until midnight.
  if (num === 1 && isFree(player)) run(player).freeAt = player.now + DAY;
  else if (!spend(player, [diamonds(num === 1 ? pool.spend : pool.tenspend)])) return 'noDiamonds';
  run(player).times += num;
  const prizes = rewardsOf(pool);
  // The pool's percents run parallel to its prizes, slot by slot, and a slot without one weighs 0.
  const drawn = range(1, num).map(() => player.dice.weighted(prizes, (_, slot) => pool.percent[slot] ?? 0));
  // indexOf compares by identity, so the drawn prizes must be the very objects in the list. A copy
  // would give -1, which is below 4, and would be logged as rare.
  for (const prize of drawn) if (prizes.indexOf(prize) < RARE_PRIZES) log.add(player, prize);
  announceFinds(player, '稀有召唤', drawn);
  return { ...grant(player, drawn), ...standing(player) };
});

/**
 * Only the current kind's boxes are offered, so an id of another kind is not found.
 */
const boxes = claimLadder({
  rows: (player) => rareBoxes(kindOf(player)),
  claimed: (player) => run(player).claimed,
  isReached: (player, { condition }) => run(player).times >= condition,
  rewards: (row) => rewardsOf(row),
});
mailAfterRun(RARE, boxes.takeAll);

serve(messages.CMD_ACT_ZHXY_BOX, (player, { id }) => boxes.claim(player, id, standing));

const shop = exchange({
  rows: (player) => rareGoods(kindOf(player)),
  // Purchases are counted in the run slice, so a row's limit holds for the whole run, not for a
  // day.
  bought: (player) => run(player).bought,
  cost: (row) => [tripleOf(row, 'cost')],
  goods: (row) => [tripleOf(row, 'shop')],
  limit: (row) => row.frequency,
});

serve(messages.CMD_ACT_ZHXY_EXCHANGE, (player, { id }) => shop.buy(player, id, 1, standing));

serve(CMD_ACT_ZHXY_LOG, (player, page) => logPage(log.lines(player), page));

redPoint(TIP_TYPE.TYPE_ZHXY, (player) => isFree(player) || boxes.hasClaimable(player));

onCreate((player) => {
  if (player.isDemo)
    grant(
      player,
      KINDS.map((kind) => itemsOf(exchangeItemOf(kind), DEMO_ITEMS)),
    );
});

consoleCommand('rare KIND [DRAWS]: begins the rare summon anew, 1 heroes to 4 runes', (player, kind, draws) => {
  if (!KINDS.includes(Number(kind))) throw new Error('The kinds are 1 to 4');
  // The fresh values go first, so the chosen kind and the draw count overwrite them. The boxes,
  // the purchases and the wait for the free draw are cleared as well.
  Object.assign(run(player), freshRun(), { chosenKind: Number(kind), times: wholeNumber(draws, 0) });
});
