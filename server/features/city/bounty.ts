/*
 * Runs a board of quests that a player draws, starts one at a time, fulfils before a deadline and
 * claims. The quests are stored per player, while their state is worked out from the quest and the
 * present time whenever it is needed. Most handlers read the board through a filter that hides
 * outdated top-grade quests, and whoever rewrites the list stores the filtered one. Draws and
 * daily starts are separate allowances. Deeds counted elsewhere in the game reach the running
 * quest through a listener.
 */
import {
  type BountyBoard,
  CMD_UNION_TASK_ACCEPT,
  CMD_UNION_TASK_DEL,
  CMD_UNION_TASK_INFO,
  CMD_UNION_TASK_REWARD,
  CMD_UNION_TASK_RND,
  NO_DRAW_PENDING,
  type Quest,
} from '@/city/bounty/messages';
import {
  BOARD_SIZE,
  isTopGrade,
  qualityRow,
  qualityRowOf,
  questState,
  TOP_QUALITY,
  taskOf,
} from '@/city/bounty/quests';
import { MINUTE, SECOND } from '@/core/clock';
import { huangbangmeirishangxiancishu } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { getTaskCompleteCount } from '@/hud/tables';
import { taskRewards } from '@/hud/tasks/goals';
import {
  attempts,
  combatPower,
  consoleCommand,
  dailySlice,
  grant,
  hasUnlocked,
  onCount,
  onNewDay,
  type Player,
  playerSlice,
  redPoint,
  serve,
  wholeNumber,
} from '../../core';
import { lastPosting, questsOfQuality, takeTopQuest, topQuestsLeft } from './postings';

/**
 * Ten draws at most come free, and a spent one returns after 60 minutes.
 */
const draws = attempts('bounty draws', { free: 10, regain: 60 * MINUTE });
/**
 * Deleting a started quest does not take its task out of this list, so it gives no start back for
 * the day.
 */
const today = dailySlice('bountiesToday', () => ({ started: [] as number[] }));
const kept = playerSlice('bounties', () => ({ lastId: 0, quests: [] as (Quest & { drawnAt: number })[] }));

const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_皇榜);

/** A posting takes down the top-grade quests that were never started. */
const questsOf = (player: Player) =>
  kept(player).quests.filter(
    (quest) => quest.isstart || !isTopGrade(quest) || quest.drawnAt >= lastPosting(player.now),
  );

const questWith = (player: Player, id: number) => questsOf(player).find((quest) => quest.id === id);
/**
 * A finished quest still counts as under way, so it blocks both its own removal and the start of
 * another.
 */
const isUnderWay = (player: Player, quest: Quest) => ['running', 'finished'].includes(questState(quest, player.now));

function boardOf(player: Player): BountyBoard {
  const { left, regainAt } = draws(player);
  // The time of drawing serves only the filter above and is left out of what the client gets.
  const taskarray = questsOf(player).map(({ drawnAt, ...quest }) => quest);
  return {
    task: { count: left, cdtime: regainAt || NO_DRAW_PENDING, getarray: today(player).started, taskarray },
    redsize: topQuestsLeft(player),
  };
}

function drawQuality(player: Player) {
  // Once the present posting is used up, the top quality leaves the draw altogether, and the
  // weights of the others share the chances.
  const qualities = range(1, topQuestsLeft(player) > 0 ? TOP_QUALITY : TOP_QUALITY - 1);
  return player.dice.weighted(qualities, (quality) => qualityRow(quality)?.weight ?? 0);
}

function post(player: Player, taskid: number): Quest {
  // The counter only grows, so the id of a removed quest is not given out again.
  const quest = { id: ++kept(player).lastId, taskid, isstart: false, isreward: false, time: 0, value: 0 };
  // Storing the filtered list drops for good what a newer posting has hidden.
  kept(player).quests = [...questsOf(player), { ...quest, drawnAt: player.now }];
  // Top quests come from a stock shared by the world, so this one must be entered there or
  // topQuestsLeft would stay too high.
  if (isTopGrade(quest)) takeTopQuest(player, taskid);
  return quest;
}

serve(CMD_UNION_TASK_INFO, (player) => (isOpen(player) ? { board: boardOf(player) } : 'failed'));

serve(CMD_UNION_TASK_RND, (player) => {
  if (!isOpen(player)) return 'failed';
  // Room is checked before a draw is used, so a full board costs no draw.
  if (questsOf(player).length >= BOARD_SIZE) return 'full';
  if (!draws(player).use()) return 'noAttempts';
  const quest = post(player, player.dice.pick(questsOfQuality(drawQuality(player))));
  return { quest, board: boardOf(player) };
});

serve(CMD_UNION_TASK_ACCEPT, (player, { id }) => {
  const quest = questWith(player, id);
  const quality = quest && qualityRowOf(quest);
  if (!quest || !quality || quest.isstart || combatPower(player) < quality.dps) return 'failed';
  if (today(player).started.length >= huangbangmeirishangxiancishu()) return 'noAttempts';
  if (questsOf(player).some((other) => isUnderWay(player, other))) return 'anotherUnderWay';
  // The time is the deadline, and quality.time is a span in seconds.
  Object.assign(quest, { isstart: true, time: player.now + quality.time * SECOND });
  today(player).started.push(quest.taskid);
  return { board: boardOf(player) };
});

serve(CMD_UNION_TASK_REWARD, (player, { id }) => {
  const quest = questWith(player, id);
  const task = quest && taskOf(quest);
  if (!quest || !task) return 'failed';
  if (quest.isreward) return 'claimed';
  if (questState(quest, player.now) !== 'finished') return 'notYet';
  // Marked before the board is built, so the answer already shows the quest as claimed.
  quest.isreward = true;
  return { board: boardOf(player), ...grant(player, taskRewards(task)) };
});

serve(CMD_UNION_TASK_DEL, (player, { id }) => {
  const quest = questWith(player, id);
  if (!quest) return 'failed';
  if (isUnderWay(player, quest)) return 'underWay';
  kept(player).quests = questsOf(player).filter((other) => other.id !== id);
  return { board: boardOf(player) };
});

onCount((player, deed, amount) => {
  // One match is enough, because accepting is refused while another quest is under way.
  const quest = kept(player).quests.find((quest) => questState(quest, player.now) === 'running');
  const task = quest && taskOf(quest);
  // The value stops at the target: with 4 of 5 done, an amount of 3 gives 5.
  if (quest && task?.finish === deed) quest.value = Math.min(quest.value + amount, getTaskCompleteCount(task));
});

onNewDay((player) => {
  // Quests never started and those under way live on. Claimed ones and those past their deadline
  // go.
  kept(player).quests = questsOf(player).filter((quest) => !quest.isstart || isUnderWay(player, quest));
});

redPoint(TIP_TYPE.TYPE_HB_REWARD, (player) =>
  kept(player).quests.some((quest) => questState(quest, player.now) === 'finished'),
);
redPoint(TIP_TYPE.TYPE_HB_RAND, (player) => {
  const mayStart = today(player).started.length < huangbangmeirishangxiancishu();
  return isOpen(player) && mayStart && draws(player).left > 0 && questsOf(player).length < BOARD_SIZE;
});

consoleCommand('bounty QUALITY|TASK...: posts such quests, and tells what finishes each', (player, ...wishes) => {
  // Room is checked for all wishes together, before the first is posted.
  if (questsOf(player).length + wishes.length > BOARD_SIZE) throw new Error('The board has no room for them');
  const deeds = wishes.map((word) => {
    const wish = wholeNumber(word);
    // A number up to TOP_QUALITY means a quality, of which a random task is taken. A larger one is
    // a task id.
    const task = taskOf({ taskid: wish > TOP_QUALITY ? wish : player.dice.pick(questsOfQuality(wish)) });
    if (!task || !qualityRow(task.quality)) throw new Error(`No bounty ${wish}`);
    post(player, task.id);
    // Each line of the answer is itself a console command that fulfils the quest once it has been
    // started.
    return `count ${task.finish} ${getTaskCompleteCount(task)}`;
  });
  return deeds.join('\n');
});
