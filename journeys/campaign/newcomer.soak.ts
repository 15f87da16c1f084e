import { mkdir, rm } from 'node:fs/promises';
import { MINUTE, SECOND } from '@/core/clock';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TASK_KIND, TASK_TYPE, taskText } from '@/hud/tasks/goals';
import { ABOVE_THE_GUIDE, fingerPoint } from '../guide/steps';
import { type Measure, type Player, play } from '../harness';
import { enterPrologue } from './steps';

const PICTURES = 'shots/newcomer';
const STEP_MS = 250;
/** How long the player looks at something before he taps. */
const GLANCE_MS = 750;
const LONGEST_PLAY_MS = 45 * MINUTE;
const STUCK_MS = 2 * MINUTE;
const SCENES = ['GameBaseLayer', 'GameGuideLayer', 'GameLayer', 'MainMenuUI', 'NewTaskExLayer'];
const PANELS = ['CityMapLayer', 'CityMapBigLayer'];
const STAGE_TASK = 16;
/** The kinds of task that marching alone finishes. */
const BY_MARCHING = [STAGE_TASK, TASK_KIND.level];
const AT = {
  story: [320, 400],
  name: [320, 812],
  beside: [20, 140],
  go: [320, 850],
  task: [200, 880],
  stage: [580, 880],
  auto: [556, 955],
} as const;

/** The only popups that belong on top of one another, bottom first. */
const STACKS = [
  ...PANELS.map((panel) => `${panel}+newGuideLayer`),
  // The guide ends with its VIP level and the first offer at once.
  'FirstChongLayer+LevelUpLayer',
  'WorldMapLayer+ChangeMapLayer',
  'WorldMapLayer+CityRewardLayer',
];

/** Lets a step of the game's time pass, and tells what is to be seen. */
async function look(game: Player) {
  await game.until('pictures and answers', () =>
    game.page.evaluate(() => {
      window.game.pass(1);
      return !window.game.isBusy();
    }),
  );
  const seen = await game.page.evaluate((ms) => {
    const { pass, screens, find, guide } = window.game;
    pass(ms);
    const isShown = (path: string) => find(`GameLayer/${path}`)?.visible === true;
    return {
      screens: screens(),
      guide: guide(),
      task: find('GameLayer/lab_newtask')?.text,
      isTaskDone: isShown('img_task/img_done'),
      isStageDue: isShown('ani_pve'),
      isFighting: isShown('btn_skip'),
      isAutoOffered: isShown('btn_auto') && !isShown('img_autolock'),
    };
  }, STEP_MS);
  const popups = seen.screens.filter((name) => !SCENES.includes(name));
  return { ...seen, popups, name: popups.join('+') || (seen.isFighting ? 'fight' : 'field') };
}

/** Reads the stories, follows the guide, claims his tasks, fights what is due until auto battle does, and lets all else pass by itself. */
function nextTap(sight: Awaited<ReturnType<typeof look>>, isAuto: boolean) {
  const top = sight.popups.at(-1);
  if (top === 'newGuideLayer' || top === 'FreeVipLayer') return AT.story;
  if (top === 'ChangeNameNewLayer') return AT.name;
  if (top === 'DayDiscountLayer') return AT.beside;
  const { isComplete, isPointing, position = 0 } = sight.guide;
  if (isComplete === false) {
    if (ABOVE_THE_GUIDE.includes(top ?? '')) return AT.story;
    const { x, y } = fingerPoint(position);
    return isPointing ? ([x, y] as const) : undefined;
  }
  if (top) return PANELS.includes(top) ? AT.go : undefined;
  if (sight.isTaskDone) return AT.task;
  if (isAuto) return undefined;
  if (sight.isAutoOffered) return AT.auto;
  return sight.isStageDue ? AT.stage : undefined;
}

/** An offer waits to be closed. The world map goes on by itself. */
async function closeButtonOf(game: Player, { popups, guide }: Awaited<ReturnType<typeof look>>) {
  if (!guide.isComplete || popups.length !== 1 || popups[0] === 'WorldMapLayer') return undefined;
  const button = await game.find(`${popups[0]}/btn_close`);
  return button?.visible ? ([button.x + button.width / 2, button.y + button.height / 2] as const) : undefined;
}

/** He only marches, so he is let off a task that teaches a way to grow. `npm run soak week` does those. */
async function letOffLesson(game: Player, text?: string) {
  const task = tableRows(res.Json.JSON_Task).find((row) => row.type === TASK_TYPE.main && taskText(row) === text);
  if (task && !BY_MARCHING.includes(task.finish)) await game.server.command(`maintask ${task.taskrank}`);
}

async function playUntilDefeat(game: Player) {
  await rm(PICTURES, { recursive: true, force: true });
  await mkdir(PICTURES, { recursive: true });
  await enterPrologue(game, 'beginner');
  const pictured = new Set<string>();
  const tasks = new Set<string | undefined>();
  const strayStacks = new Set<string>();
  const last = { sight: '', changedAt: 0, tappedAt: 0, taskAt: 0 };
  const longest = { sight: 0, task: 0 };
  let isAuto = false;
  let now = 0;

  for (; !pictured.has('FailLayer'); now += STEP_MS) {
    if (now > LONGEST_PLAY_MS) throw new Error(`No defeat has come. Last seen: ${last.sight}`);
    if (now % (5 * SECOND) === 0) await game.server.command('clock +5s');
    const sight = await look(game);
    if (sight.name !== last.sight) Object.assign(last, { sight: sight.name, changedAt: now });
    if (!tasks.has(sight.task)) {
      last.taskAt = now;
      if (sight.guide.isComplete && !sight.isTaskDone) await letOffLesson(game, sight.task);
    }
    tasks.add(sight.task);
    // The guide opens screens one upon another, and tells its stories over them.
    const isFree = sight.guide.isComplete !== false;
    if (isFree && sight.popups.length > 1 && !STACKS.includes(sight.name)) strayStacks.add(sight.name);
    longest.sight = Math.max(longest.sight, now - last.changedAt);
    longest.task = Math.max(longest.task, now - last.taskAt);

    if (now - Math.max(last.changedAt, last.tappedAt) < GLANCE_MS) continue;
    if (now - last.changedAt > STUCK_MS) throw new Error(`Nothing has followed ${sight.name}`);
    if (!pictured.has(sight.name)) await game.picture({ path: `${PICTURES}/${pictured.size + 10}-${sight.name}.png` });
    pictured.add(sight.name);
    const point: readonly [number, number] | undefined = nextTap(sight, isAuto) ?? (await closeButtonOf(game, sight));
    if (!point) continue;
    await game.frames(1);
    await game.page.mouse.click(point[0], point[1]);
    last.tappedAt = now;
    isAuto ||= point === AT.auto;
  }
  console.log(`The first defeat came after ${Math.round(now / MINUTE)} minutes, during the task ${[...tasks].at(-1)}.`);
  for (const stack of strayStacks) console.log(`On top of one another: ${stack}`);
  return {
    'newcomer: popups on top of others': { value: strayStacks.size, goal: 0 },
    'newcomer: longest time with the same sight, s': { value: longest.sight / SECOND, goal: 30 },
    'newcomer: longest time with the same task, s': { value: longest.task / SECOND, goal: 150 },
  };
}

/** A new account in the real page, from the prologue to the first defeat. Time is hurried; the taps are real. */
export const measure: Measure = () => play(playUntilDefeat);
