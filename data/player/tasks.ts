/*
 * Builds the task table and the achievement table. Goals are shared tuples that `task` turns into
 * rows, while the daily, main, promotion and bounty builders differ in how they choose ids,
 * targets and rewards. Main and promotion tasks rely on `levelsByStage`, which replays the
 * experience that stages give, so a change to that balance moves both the place of level tasks and
 * the levels asked for a promotion. Main tasks form one chain through `taskrank`, and achievements
 * one chain per group through `frontid`.
 */
import { isBossStage, STAGES_PER_CITY, stageIdAt } from '@/campaign/stages';
import { DEED } from '@/core/deeds';
import { fubenmianfeicishu, jingjichangmianfeicishu } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import type { AchievementRow, TaskRow } from '@/hud/tables';
import { TASK_KIND } from '@/hud/tasks/goals';
import { WORKPLACES } from '@/hud/tasks/workplaces';
import * as screens from '@/ui/screens/names';
import { PROMOTION_POWER, STAGE_PLAYER_EXP } from '../balance';
import { CITIES } from '../campaign/provinces';
import { STAGE_COUNT } from '../campaign/stages';
import { TRIBUTE_EXP } from '../campaign/world';
import { EQUIP_TICKET, equipCard, HERO_TICKET, heroCard } from '../goods/items';
import { diamonds, type Goods, heroExp, item, listsNamed, oneReward, playerExp, silver } from '../rewards';
import { at, curveAt, cycled, numbered, type TableWriters } from '../writer';
import { levelCost, promotionTaskIds, RANK_COUNT, rankId } from './player';
import { STAGE_TASKS } from './stageTasks';

/** What the server counts (`finish`), the words around the target, and the screen where that is done if `WORKPLACES` has none. */
type Goal = readonly [finish: number, before: string, after: string | -1, screen?: screens.ScreenName];

/** Each office has three levels of one title, so a task has to name the level. */
const FIRST_PROMOTION = rankId(1);

/**
 * `satisfies` checks the entries against `Goal` but keeps their literal types. The text behind the
 * target in `rank` is fixed to level 2, from the end of 10102, so this goal fits only a target
 * that is the second level of a title.
 */
const GOALS = {
  strengthen: [DEED.strengthen, '进行装备强化', '次'],
  heroLevelUp: [DEED.heroLevelUp, '升级武将', '次'],
  skillUp: [DEED.skillUp, '升级武将技能', '次'],
  silverExchange: [DEED.silverExchange, '兑换钱币', '次'],
  expExchange: [DEED.heroExpExchange, '兑换武将经验', '次'],
  heroSummon: [DEED.heroSummon, '完成酪团抽卡', '次'],
  trial: [DEED.trial, '酪团战役历练', '次'],
  arena: [DEED.arena, '完成竞技场', '次'],
  equipSummon: [DEED.equipSummon, '刮卡抽奖获取装备', '次'],
  tower: [DEED.tower, '过关斩将历练', '次'],
  synthesis: [DEED.synthesis, '使用合成', '次'],
  worship: [DEED.worship, '膜拜', '次'],
  levy: [DEED.levy, '完成征收', '次'],
  friendGift: [DEED.friendGift, '赠送好友', '次'],
  dailyTasks: [DEED.dailyTask, '完成每日任务', '次', screens.UI_Name_Task],
  stage: [DEED.stageCleared, '通关', -1, screens.UI_Name_CityMap],
  power: [TASK_KIND.power, '战力达到', -1, screens.UI_Name_Role],
  lineUp: [TASK_KIND.lineUpSize, '上阵', '名武将', screens.UI_Name_Role],
  rank: [TASK_KIND.rank, '官职晋升至', `${FIRST_PROMOTION % 100}级`, screens.UI_Name_MainCity],
  sweep: [DEED.sweep, '完成扫荡', '次', screens.UI_Name_Sweep],
  level: [TASK_KIND.level, '主公等级达到', '级', screens.UI_Name_CityMap],
} as const satisfies Record<string, Goal>;

const TASK_TYPE = { daily: 0, main: 1, promotion: 2, bounty: 3 };

/** The screen's name and its arguments. */
function linkOf([finish, , , screen]: Goal): TaskRow['linkref'] {
  // A workplace whose `opens` is an object wins over the screen in the goal. Otherwise the goal's
  // own screen is used, or 0 when it names none.
  const opens = WORKPLACES[finish]?.opens;
  if (typeof opens !== 'object') return [screen ?? 0, 0, 0];
  // Missing arguments become 0, since the column holds three values.
  const [first = 0, second = 0] = opens.args ?? [];
  return [opens.screen, first, second];
}

function task(type: number, goal: Goal, target: number, reward: Goods): Omit<TaskRow, 'id'> {
  const [finish, description1, description2] = goal;
  // Daily tasks are written without a link, so the screen in a goal such as `dailyTasks` has an
  // effect only when another type of task uses it.
  const linked = type !== TASK_TYPE.daily;
  return {
    type,
    ifopen: 1,
    finish,
    finishref: [target, 0],
    description1,
    description2,
    ...oneReward(reward),
    linktype: linked ? 1 : 0,
    linkref: linked ? linkOf(goal) : [0, 0, 0],
    quality: -1,
    taskrank: -1,
  };
}

/** Its number is its own for good, wherever it moves: a save knows it by that alone. A new one takes the next free number. */
type NumberedTask = readonly [id: number, goal: Goal, target: number, reward: Goods];

/**
 * The targets for trial and arena come from the limit formulas, which are called once as the
 * module loads. The last entry counts daily tasks, so its target has to stay within the number of
 * the others, which is fourteen.
 */
const DAILY: NumberedTask[] = [
  [30001, GOALS.strengthen, 2, heroExp(70000)],
  [30002, GOALS.heroLevelUp, 3, item(HERO_TICKET, 2)],
  [30003, GOALS.skillUp, 3, item(EQUIP_TICKET, 2)],
  [30004, GOALS.silverExchange, 10, item(HERO_TICKET, 2)],
  [30005, GOALS.expExchange, 5, item(EQUIP_TICKET, 2)],
  [30006, GOALS.heroSummon, 5, silver(700000)],
  [30007, GOALS.trial, fubenmianfeicishu(1), item(HERO_TICKET, 2)],
  [30008, GOALS.arena, jingjichangmianfeicishu(), silver(700000)],
  [30009, GOALS.equipSummon, 5, silver(700000)],
  [30010, GOALS.tower, 1, silver(700000)],
  [30011, GOALS.synthesis, 20, heroExp(70000)],
  [30012, GOALS.worship, 1, item(EQUIP_TICKET, 2)],
  [30013, GOALS.levy, 10, item(HERO_TICKET, 2)],
  [30014, GOALS.friendGift, 5, item(EQUIP_TICKET, 2)],
  [30015, GOALS.dailyTasks, 10, item('降低虚弱道具', 8)],
];

/** The level that stage rewards and tributes alone have brought after each stage, from stage number 0. */
function levelsByStage() {
  // `exp` is what is left over within the current level, not the total.
  let [level, exp] = [1, 0];
  const after = range(1, STAGE_COUNT).map((number) => {
    // The end of a city adds a tribute, except in the first city: the stage numbered
    // `STAGES_PER_CITY` adds none, and the one numbered twice that does.
    exp +=
      curveAt(STAGE_PLAYER_EXP, number) +
      (number > STAGES_PER_CITY && number % STAGES_PER_CITY === 0 ? TRIBUTE_EXP : 0);
    // One stage may bring several levels. With 16000 at level 1, the costs of levels 1 and 2 go
    // off, 5000 each, which leaves level 3 with 6000 of its 10000. `level++` hands on the old
    // level, so the cost taken is that of the level just finished. The loop counts on staying
    // below the top level, whose cost is -1.
    while (exp >= levelCost(level)) exp -= levelCost(level++);
    return level;
  });
  // The 1 in front fills index 0, so that stage numbers, which start from 1, index the list
  // directly.
  return [1, ...after];
}

function stageTaskReward(number: number) {
  // The bonus grows by 10 with each 25 stages, so a boss at number 50 pays 120 diamonds.
  if (isBossStage(stageIdAt(number))) return diamonds(100 + 10 * Math.floor(number / 25));
  // The other stages take turns among four rewards. Silver and experience grow with the number: at
  // number 10 they would be 15000 and 8000.
  return cycled(
    [item(EQUIP_TICKET), silver(5000 + 1000 * number), heroExp(3000 + 500 * number), item(HERO_TICKET)],
    number,
  );
}

/**
 * The levels that main tasks ask for, as soon as the stages have brought them; and after each the ways to grow that are
 * open by then.
 */
const LEVEL_TASKS: readonly [id: number, level: number, ...lessons: NumberedTask[]][] = [
  [60004, 3, [60005, GOALS.heroLevelUp, 1, item(EQUIP_TICKET, 18)]],
  [60009, 6, [60010, GOALS.equipSummon, 5, silver(50000)], [60011, GOALS.strengthen, 1, silver(50000)]],
  [60016, 9, [60017, GOALS.skillUp, 1, heroExp(20000)], [60018, GOALS.sweep, 1, silver(50000)]],
  [60020, 12, [60021, GOALS.dailyTasks, 3, item(EQUIP_TICKET, 5)], [60022, GOALS.heroSummon, 15, silver(50000)]],
  [
    60026,
    15,
    [60027, GOALS.rank, FIRST_PROMOTION, diamonds(100)],
    [60028, GOALS.levy, 1, heroExp(30000)],
    [60029, GOALS.synthesis, 2, item(EQUIP_TICKET, 5)],
  ],
  [
    60035,
    20,
    [60036, GOALS.lineUp, 4, diamonds(100)],
    [60037, GOALS.trial, 1, silver(100000)],
    [60038, GOALS.tower, 1, item(HERO_TICKET, 5)],
  ],
  [60044, 25, [60045, GOALS.arena, 1, diamonds(100)], [60046, GOALS.worship, 1, item(HERO_TICKET, 5)]],
  [60052, 30, [60053, GOALS.lineUp, 5, diamonds(150)], [60054, GOALS.friendGift, 1, item(HERO_TICKET, 5)]],
  [60062, 35],
  [60069, 40, [60070, GOALS.lineUp, 6, diamonds(200)]],
  [60075, 45],
  [60082, 50],
  [60091, 55],
  [60100, 60],
  [60110, 65],
  [60121, 70],
  [60132, 75],
  [60144, 80],
  [60156, 85],
  [60169, 90],
  [60181, 95],
];

function mainTasks(): TaskRow[] {
  const levels = levelsByStage();
  // A copy, because `shift` below would otherwise empty `LEVEL_TASKS` itself, and a second call
  // would find no level tasks.
  const [...levelTasks] = LEVEL_TASKS;
  const steps = range(1, STAGE_COUNT).flatMap((number): NumberedTask[] => {
    const stage = stageIdAt(number);
    const id = STAGE_TASKS[stage];
    // A stage without an id is passed over, and a level task that falls due there waits for the
    // next stage that has one.
    if (!id) return [];
    const stageTask: NumberedTask = [id, GOALS.stage, stage, stageTaskReward(number)];
    const next = levelTasks[0];
    // Just the first waiting entry is looked at, so at most one level task follows each stage
    // task, even when a stage brings several levels. This is why `LEVEL_TASKS` has to be sorted by
    // level.
    if (!next || next[1] > at(levels, number)) return [stageTask];
    levelTasks.shift();
    const [levelId, level, ...lessons] = next;
    // The stage stays in front, since its experience helps to bring the level, and the lessons
    // come after the level that opens them.
    return [stageTask, [levelId, GOALS.level, level, heroExp(2000 * level)], ...lessons];
  });
  const rows = steps.map(([id, ...asked]) => ({ id, ...task(TASK_TYPE.main, ...asked) }));
  // The guide ends by following this one, so nothing that it does before may finish it.
  // It leads to the first tab, since the guide shows the way to the other.
  const draw = task(TASK_TYPE.main, GOALS.equipSummon, 1, heroExp(10000));
  // `linkref` stands after the spread, so it replaces the link that `linkOf` has found.
  rows.unshift({ id: 50001, ...draw, linkref: [screens.UI_Name_Summon, 0, 0] });
  // Each row points to the id after it, and the last to -1. This has to follow `unshift`, or the
  // guide's row would keep the -1 from `task` and lead nowhere.
  return rows.map((row, index) => ({ ...row, taskrank: rows[index + 1]?.id ?? -1 }));
}

function promotionTasks(): TaskRow[] {
  const levels = levelsByStage();
  // The top step has no promotion, so the steps run from 0 to 28.
  return range(0, RANK_COUNT - 2).flatMap((step) => {
    // The city climbs faster than the step: 1 for step 0, 5 for step 3 and 116 for step 28.
    // Multiplying by `STAGES_PER_CITY` picks the last stage of that city. The result has to stay
    // within `STAGE_COUNT`, since the list of levels is read at the same number.
    const number = STAGES_PER_CITY * Math.round(1 + step + step ** 2 / 9);
    // Four goals match the four ids that `promotionTaskIds` sets apart for a step; a fifth would
    // take the first id of the next step. The last goal asks for 2 deeds at step 0 and 142 at step
    // 28.
    const goals: [Goal, number][] = [
      [GOALS.stage, stageIdAt(number)],
      [GOALS.level, at(levels, number)],
      [GOALS.power, curveAt(PROMOTION_POWER, number)],
      [cycled([GOALS.heroSummon, GOALS.heroLevelUp, GOALS.strengthen, GOALS.skillUp], step), 2 + 5 * step],
    ];
    return numbered(
      at(promotionTaskIds(step), 0),
      goals.map(([goal, target]) => task(TASK_TYPE.promotion, goal, target, silver(10000))),
    );
  });
}

const BOUNTY_GOALS = [
  GOALS.strengthen,
  GOALS.heroLevelUp,
  GOALS.skillUp,
  GOALS.heroSummon,
  GOALS.equipSummon,
  GOALS.arena,
  GOALS.trial,
  GOALS.synthesis,
  GOALS.levy,
];

/** The fourth digit of a bounty's id is its quality. */
export const bountyTaskIds = (quality: number) =>
  range(1, at([10, 11, 12, 12, 12, 17], quality - 1)).map((n) => 148000 + 100 * quality + n);

function bountyTasks(quality: number): TaskRow[] {
  // With nine goals and five prizes the same pair comes back after 45 rows, and the longest list
  // has 17.
  const prizes = [
    silver(50000 * quality ** 2),
    heroExp(20000 * quality ** 2),
    diamonds(20 * quality),
    item(heroCard(quality)),
    item(equipCard(quality)),
  ];
  // The target is half the quality, rounded up, and one more on every second row: 1 and 2 for
  // quality 1, 3 and 4 for quality 6. `quality` stands after the spread to replace the -1 from
  // `task`.
  return bountyTaskIds(quality).map((id, index) => ({
    id,
    ...task(TASK_TYPE.bounty, cycled(BOUNTY_GOALS, index), Math.ceil(quality / 2) + (index % 2), cycled(prizes, index)),
    quality,
  }));
}

const achievementRewards = listsNamed('rwtype', 'rwid', 'rwnum');

/**
 * `fref` holds the target and, where the goal needs one, a second condition such as a level or a
 * quality, with 0 in its place otherwise. `after` is the text behind the target and is written as
 * -1 when left out.
 */
interface Step {
  fref: number[];
  after?: string;
  reward: Goods;
}

/** Players keep the ids that they have claimed, which say the place in the chain: a new step goes to its end. */
function chain(group: number, finish: number, description1: string, steps: Step[]): AchievementRow[] {
  return steps.map(({ fref, after, reward }, index) => {
    // Group 101 has 10101 for its first step and 10120 for its twentieth.
    const id = group * 100 + index + 1;
    // Holds the id of the step that follows, and -1 at the end of the chain.
    const frontid = index + 1 < steps.length ? id + 1 : -1;
    return {
      id,
      group,
      level: index + 1,
      frontid,
      finish,
      fref,
      description1,
      description2: after ?? -1,
      ifopen: 1,
      ...achievementRewards(3, [reward]),
    };
  });
}

const COLLECTED = [1, 2, 3, 4, 5, 6, 8, 10, 12, 15, 18, 21, 25, 30, 35, 40, 45, 50, 55, 60, 70, 80, 90, 100];
/**
 * Ten pieces of quality 4 give 20000 silver, and ten of quality 5 give 30000. The factor needs a
 * quality above 2 to pay anything.
 */
const collecting = (quality: number, after: string) =>
  COLLECTED.map((count) => ({ fref: [count, quality], after, reward: silver(1000 * count * (quality - 2)) }));

/** From the first of these steps on, each takes longer than the last, and then weeks: a day brings thirty million by then. */
const LONG_CLIMBS = {
  power: { from: 14, rewards: { 14: 4000000, 28: 100000000 } },
  tower: { from: 37, rewards: { 37: 500000, 50: 10000000 } },
};

function achievements() {
  // `place` counts from 0 within the province, so this keeps the last city of each.
  const provinceEnds = CITIES.filter(({ place, province }) => place === province.cities.length - 1);
  // Seven levels by six counts make 42 steps, with the counts running inside each level. One
  // general at level 5 is worth 750 + 1000 = 1750 experience.
  const trained = [5, 15, 30, 45, 60, 75, 90].flatMap((level) =>
    range(1, 6).map((count) => ({
      fref: [count, level],
      after: `名${level}级武将`,
      reward: heroExp(30 * level ** 2 + 200 * level * count),
    })),
  );
  // The strongest line-up has some 780 million, and 1450 with the best support: only the last step is beyond it.
  const powerGoals = { 1: 50000, 8: 1000000, 24: 623000000, 27: 750000000, 28: 3110720000 };
  // The first argument of a chain is the group that its ids are made from, and the second is what
  // gets counted. Level steps pay a fifth of the cost of the level reached: 2000 at level 5, where
  // that cost is 10000.
  return [
    ...chain(
      101,
      17,
      '主公等级达到',
      range(1, 20).map((step) => ({
        fref: [5 * step, 0],
        after: '级',
        reward: playerExp(Math.round(levelCost(5 * step) / 5)),
      })),
    ),
    ...chain(
      201,
      2,
      '阵容战力达到',
      range(1, 28).map((step) => {
        const { from, rewards } = LONG_CLIMBS.power;
        // Step 13 still pays 2000 * 13 ** 2 = 338000; at step 14 the curve takes over with
        // 4000000.
        const amount = step < from ? 2000 * step ** 2 : curveAt(rewards, step);
        return { fref: [curveAt(powerGoals, step), 0], reward: silver(amount) };
      }),
    ),
    ...chain(
      301,
      3,
      '通关',
      provinceEnds.map(({ id, shunxu }) => ({ fref: [id, 0], reward: heroExp(50000 * shunxu ** 2) })),
    ),
    ...chain(401, 20, '拥有', trained),
    ...chain(501, 37, '获得', collecting(4, '件黄色装备')),
    ...chain(601, 38, '获得', collecting(4, '名黄色武将')),
    ...chain(701, 37, '获得', collecting(5, '件橙色装备')),
    ...chain(801, 38, '获得', collecting(5, '名橙色武将')),
    ...chain(
      901,
      9,
      '过关斩将通过第',
      range(1, 50).map((floor) => {
        const { from, rewards } = LONG_CLIMBS.tower;
        // Floor 36 pays 108000 by the plain rule, and floor 37 starts the curve at 500000.
        const amount = floor < from ? 3000 * floor : curveAt(rewards, floor);
        return { fref: [floor, 0], after: '层', reward: silver(amount) };
      }),
    ),
  ];
}

/**
 * The six qualities of bounties match the six lengths listed in `bountyTaskIds`, so a seventh
 * needs an entry there first.
 */
export const tables: TableWriters = {
  task: () => [
    ...DAILY.map(([id, ...asked]) => ({ id, ...task(TASK_TYPE.daily, ...asked) })),
    ...mainTasks(),
    ...promotionTasks(),
    ...range(1, 6).flatMap(bountyTasks),
  ],
  achievement: achievements,
};
