/*
 * Runs two token games, a dice board and a whacking game, on one shared frame. serveBoardGame sets
 * up a game's run state, daily state, claim ladders, red dots and hooks, then hands back what the
 * play handlers need. A play spends one token, raises the run's progress and grants its prize, if
 * there is one. Progress opens the milestones, while the money paid today opens the recharge
 * steps.
 */
import { type BoardGameState, CMD_ACT_GUESS_RND, CMD_ACT_RICH_RND } from '@/activities/games/messages';
import { type BoardGame, DICE_BOARD, WHACK } from '@/activities/games/rules';
import { milestoneRewards } from '@/activities/games/tables';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { itemsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ACT_GUESS_RECORD } from '@/logs/messages';
import {
  claimLadder,
  consoleCommand,
  dailySlice,
  endOfDay,
  grant,
  logPage,
  onCreate,
  owned,
  type Player,
  spend,
  wholeNumber,
} from '../../../core';
import { onPayment } from '../../purchases';
import { activityDates } from '../calendar';
import { mailAfterRun, runSlice } from '../runs';
import { luckLog } from './luckLog';
import { whileOpen } from './serving';

const DEMO_TOKENS = 20;
const POINTS_A_PLAY = 15;

/** Serves all but the play itself: the state, the free tokens, the recharge steps and the milestones. */
function serveBoardGame(game: BoardGame, name: string, red: Record<'tokens' | 'gifts' | 'milestones', TIP_TYPE>) {
  const { serve, redPoint } = whileOpen(game.type);
  // The rate starts at 1, so a first landing pays the plain amount.
  const run = runSlice(game.type, `${name}Run`, () => ({ progress: 0, rate: 1, claimed: [] as number[] }));
  const today = dailySlice(`${name}Today`, () => ({ pay: 0, payreward: [] as number[], dailyrewardtime: 0 }));
  const tokensOf = (player: Player) => owned(player, ITEM_TYPE.TYPE_ITEM, game.token);

  function infoOf(player: Player): BoardGameState {
    const { start, lastSecond } = activityDates(player, game.type);
    const { progress, rate, claimed } = run(player);
    // The two games send progress and claimed milestones under names of their own, hence the
    // computed keys. Fields added to the daily slice go to the client too, through the spread.
    return { start, end: lastSecond, rate, ...today(player), [game.progress]: progress, [game.claimed]: claimed };
  }

  const recharges = claimLadder({
    rows: game.rechargeSteps,
    claimed: (player) => today(player).payreward,
    isReached: (player, { condition }) => today(player).pay >= condition,
    rewards: milestoneRewards,
  });
  const milestones = claimLadder({
    rows: game.milestones,
    claimed: (player) => run(player).claimed,
    isReached: (player, { condition }) => run(player).progress >= condition,
    rewards: milestoneRewards,
  });
  // The recharge steps rest on the daily slice, so their leftovers are tied to the end of the day.
  // The milestones last as long as the run.
  mailAfterRun(game.type, recharges.takeAll, endOfDay);
  mailAfterRun(game.type, milestones.takeAll);
  const claimFrom =
    (ladder: typeof milestones) =>
    (player: Player, { id }: { id: number }) =>
      ladder.claim(player, id, () => ({ info: infoOf(player) }));

  serve(game.info, (player) => ({ info: infoOf(player) }));
  serve(game.claimRecharge, claimFrom(recharges));
  serve(game.claimMilestone, claimFrom(milestones));
  serve(game.claimDaily, (player) => {
    // The time of the claim doubles as the flag: 0 means that today's gift is still there.
    if (today(player).dailyrewardtime) return 'claimed';
    today(player).dailyrewardtime = player.now;
    return { unused: 0, info: infoOf(player), ...grant(player, [itemsOf(game.token, game.freeDaily())]) };
  });

  redPoint(red.tokens, (player) => tokensOf(player) > 0);
  redPoint(red.gifts, (player) => !today(player).dailyrewardtime || recharges.hasClaimable(player));
  redPoint(red.milestones, milestones.hasClaimable);

  onPayment((player, { money }) => {
    // The sum lives in the daily slice, so each day's steps are counted from 0 again.
    today(player).pay += money;
  });
  onCreate((player) => {
    if (player.isDemo) grant(player, [itemsOf(game.token, DEMO_TOKENS)]);
  });
  consoleCommand(
    `${name} PROGRESS [YUAN]: sets this game's steps or points, and today's recharge`,
    (player, to, yuan) => {
      // Progress must not be negative: -1 % 16 is -1 in JavaScript, which finds no cell.
      run(player).progress = Math.max(0, wholeNumber(to));
      today(player).pay = wholeNumber(yuan, 0);
    },
  );

  return { serve, run, infoOf, tokensOf, pay: (player: Player) => spend(player, [itemsOf(game.token, 1)]) };
}

const dice = serveBoardGame(DICE_BOARD, 'diceBoard', {
  tokens: TIP_TYPE.TYPE_FJTX_NUM,
  gifts: TIP_TYPE.TYPE_FJTX_COIN,
  milestones: TIP_TYPE.TYPE_FJTX_REWARD,
});

dice.serve(CMD_ACT_RICH_RND, (player) => {
  if (!dice.pay(player)) return 'noItems';
  const run = dice.run(player);
  const steps = player.dice.between(1, 6);
  run.progress += steps;
  const cells = tableRows(res.Json.JSON_ActMillionaire);
  // Only the index wraps. Progress itself keeps growing, because the milestones are measured by
  // it: on 16 cells, a roll of 5 from 14 gives progress 19 and cell 3.
  const cell = cells[run.progress % cells.length];
  if (!cell) return 'failed';
  // The rate still comes from the cell before. After a cell with multiple 3, a prize of 10 pays
  // 30, and the next line then sets the rate from the cell just reached. Swapping the two would
  // multiply a cell by itself.
  const gains = grant(player, [{ ...tripleOf(cell, 'reward'), num: cell.rewardnum * run.rate }]);
  run.rate = cell.multiple;
  return { diceLeft: dice.tokensOf(player), steps, info: dice.infoOf(player), ...gains };
});

const whack = serveBoardGame(WHACK, 'whack', {
  tokens: TIP_TYPE.TYPE_QQL_NUM,
  gifts: TIP_TYPE.TYPE_QQL_COIN,
  milestones: TIP_TYPE.TYPE_QQL_REWARD,
});
const log = luckLog(WHACK.type, '敲中了', () =>
  tableRows(res.Json.JSON_ActBurrow).map((row) => tripleOf(row, 'reward')),
);

whack.serve(CMD_ACT_GUESS_RND, (player, { id }) => {
  const row = tableRows(res.Json.JSON_ActBurrow).find((prize) => prize.id === id);
  // An unknown id is refused before the payment, so it costs no token.
  if (!row) return 'failed';
  if (!whack.pay(player)) return 'noItems';
  // Points come for the play, not for the win.
  whack.run(player).progress += POINTS_A_PLAY;
  // The table holds whole percents: 25 becomes a chance of 0.25.
  const isWon = player.dice.chance(row.percent / 100);
  const prize = tripleOf(row, 'reward');
  if (isWon) log.add(player, prize);
  return { isWon, info: whack.infoOf(player), ...grant(player, isWon ? [prize] : []) };
});

whack.serve(CMD_ACT_GUESS_RECORD, (player, page) => logPage(log.lines(player), page));
