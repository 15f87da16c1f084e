/*
 * Plays thirty minutes of auto battle while a scripted player goes round his errands, and measures
 * how often the campaign's popups get in his way. The page is told which windows are the player's
 * own, then the game's pass function is wrapped so that every step of time is recorded in
 * window.seen. The errands read that record to know when to stop, so the watching has to begin
 * before them. Overlaps come from the page's record, while lost windows and wrong prices are
 * collected by the errands themselves.
 */
import { MINUTE, SECOND } from '@/core/clock';
import { type Measure, type Player, play } from '../harness';
import { openChapter } from '../trials/steps';
import { refreshRivals, tapStory } from './steps';

const LENGTH_MS = 30 * MINUTE;
const LOOK_MS = 200;
const TRIALS_PER_CHAPTER = 4;
/** What the campaign opens by itself. */
const UNASKED = [
  ...['FightWinLayer', 'FightWin2Layer', 'ChangeMapLayer', 'WorldMapLayer', 'CityRewardLayer', 'ResUpgradeLayer'],
  ...['FightEnemyLayer', 'FailLayer', 'newGuideLayer', 'FunctionShowLayer'],
];

/** Looks at every fifth of a second of the game's time, whoever lets it pass. */
const watchWindows = (game: Player) =>
  game.page.evaluate(
    ([look, unasked]) => {
      // The original functions are taken out before pass is replaced. Calling window.game.pass
      // inside the wrapper would recurse without end.
      const { pass, screens } = window.game;
      const seen = { ms: 0, strays: [] as string[], unasked: {} as Record<string, number>, last: [] as string[] };
      window.game.pass = (ms) => {
        // A long step is cut up so that a short-lived popup is not missed: 500 ms becomes looks
        // after 200, 200 and 100 ms.
        for (let left = ms; left > 0; left -= look) {
          pass(Math.min(left, look));
          const open = screens();
          const own = open.filter((name) => window.ownWindows?.includes(name));
          const others = open.filter((name) => unasked.includes(name));
          // A window counts as opened only if the look before did not have it, so one that stays
          // up for ten looks counts once.
          for (const name of others) if (!seen.last.includes(name)) seen.unasked[name] = (seen.unasked[name] ?? 0) + 1;
          seen.last = open;
          const meeting = open.filter((name) => own.includes(name) || others.includes(name));
          // Each look with an overlap adds an entry, so the measure grows with duration: one
          // second of overlap, passed in one step, gives five. Printing goes through a Set and
          // names each pair once.
          if (own.length > 0 && others.length > 0) seen.strays.push(meeting.join(' beneath '));
        }
        seen.ms += ms;
      };
      window.seen = seen;
    },
    [LOOK_MS, UNASKED] as const,
  );

declare global {
  interface Window {
    ownWindows?: string[];
    seen: { ms: number; strays: string[]; unasked: Record<string, number> };
  }
}

const WINDOWS = [
  'ShopLayer',
  'TXDYMainLayer',
  'TXDYXiaoZuLayer',
  'SummonLayer',
  'KruvLayer',
  'KruvListLayer',
  'KruvFightLayer',
];

/** He trades, draws and fights, stays at each for a while, and looks at the main screen in between. */
async function errands(game: Player) {
  const faults: string[] = [];
  // The time is what has been passed to the game, not real time, and it is checked only between
  // rounds, so the last round runs to its end.
  const isOver = async () => (await game.page.evaluate(() => window.seen.ms)) >= LENGTH_MS;
  let last: string[] = [];
  /** In small steps, or the server's answers would come too late. */
  async function passSecond() {
    await game.pass(SECOND);
    await game.frames(1);
    last = await game.screens();
  }
  /** A popup that has come meanwhile would take the tap that leads there. */
  async function openFromMainScreen(name: string) {
    const isFree = () =>
      game.page.evaluate(
        ([wanted, unasked]) => {
          // Looking and opening happen in one synchronous call in the page, so no popup can slip
          // in between them.
          const { open, screens } = window.game;
          if (screens().some((other) => unasked.includes(other))) return false;
          void open(wanted);
          return true;
        },
        [name, UNASKED] as const,
      );
    while (!(await isFree())) await passSecond();
    await game.waitForScreen(name);
  }
  let trials = 0;
  const rounds = [
    async () => {
      await openFromMainScreen('TXDYMainLayer');
      await game.tap('TXDYMainLayer/btn_enter');
      await game.waitForScreen('TXDYXiaoZuLayer');
      for (let time = 0; time < 6; time++) {
        const { shown, paid } = await refreshRivals(game);
        if (shown !== paid) faults.push(`${shown} shown, ${paid} paid`);
      }
    },
    async () => {
      await openFromMainScreen('SummonLayer');
      await game.tap('SummonLayer/btn_summon10');
      await game.tap('SummonLayer/ceremony/lab_skip');
      await game.waitForScreen('RewardLayer');
    },
    async () => {
      await game.server.command('trials 0');
      // Integer division keeps the chapter for four trials: counts 0 to 3 go to chapter 0, 4 to 7
      // to chapter 1.
      await openChapter(game, Math.floor(trials++ / TRIALS_PER_CHAPTER));
      await game.tap('KruvListLayer/lst_items/0/btn_go');
      await game.passUntil('KruvResultLayer');
      await game.tap('KruvResultLayer/lab_tip');
      await game.waitForClosed('KruvFightLayer');
    },
    async () => {
      await openFromMainScreen('ShopLayer');
      await game.tap('ShopLayer/list_shop/0');
    },
  ];
  for (let round = 0; !(await isOver()); round++) {
    await game.server.command('clock +30s');
    await rounds[round % rounds.length]?.();
    // The screens are noted right after the errand and compared with those 40 seconds later. A
    // watched window that is missing by then has closed without a tap from the player.
    const own = await game.screens();
    for (let second = 0; second < 40; second++) await passSecond();
    const lost = own.filter((name) => WINDOWS.includes(name) && !last.includes(name));
    if (lost.length > 0) faults.push(`${lost} went by itself`);
    await game.closeDialogs();
    // At least 20 seconds pass on the main screen, and more for as long as a campaign popup is
    // still open. A story needs a tap to go on, or this loop would not end.
    for (let second = 0; second < 20 || last.some((name) => UNASKED.includes(name)); second++) {
      await passSecond();
      if (last.includes('newGuideLayer')) await tapStory(game);
    }
  }
  return faults;
}

async function playBeside(game: Player) {
  await game.begin('phase championship set1', 'stage 1101', 'currency gold 9999999');
  await game.cutLine();
  await game.dismissPopups();
  await game.page.evaluate((names) => {
    window.ownWindows = names;
  }, WINDOWS);
  await watchWindows(game);
  // Auto battle starts only after the watch is in place, so its first popups are recorded too.
  await game.tap('btn_auto');
  const faults = await errands(game);
  const { strays, unasked } = await game.page.evaluate(() => window.seen);
  console.log('Opened by themselves:', unasked);
  for (const stray of new Set([...strays, ...faults])) console.log(`In the way: ${stray}`);
  return {
    'beside: popups in the way of a window': { value: strays.length, goal: 0 },
    'beside: windows that went, prices that were not shown': { value: faults.length, goal: 0 },
  };
}

/** Half an hour of auto battle behind a player who is busy elsewhere. Time is hurried; the taps are real. */
export const measure: Measure = () => play(playBeside);
