/*
 * Runs the trials: stages of several waves, fought one request at a time by an army that carries
 * its survivors on. The first wave goes through `setOut`, which takes an attempt and stores a
 * march; `fightWave` then plays whatever wave that march has come to. A march left waiting is
 * fought to its end by `finishTrials`, and its earnings are mailed. The waves cleared per stage
 * decide which stages may be entered or swept and which chests may be claimed.
 */
import { KRUV_WAVES } from '@/battle/constants';
import { MINUTE } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { fubengoumaicishuhuafei, fubenmianfeicishu } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { type Reward, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CHAPTERS, purchaseLimitOf, trialStage } from '@/core/trialChapters';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  CMD_KRUV_FIGHT,
  INFO_TYPE,
  TRIAL_BUY,
  TRIAL_BUY_AND_SWEEP,
  TRIAL_CHEST,
  TRIAL_INFO,
  TRIAL_SWEEP,
  type TrialInfo,
} from '@/trials/chapters/messages';
import { chapterOf, openChapters, wavesOf } from '@/trials/chapters/rules';
import type { TrialStageRow } from '@/trials/chapters/tables';
import { firstClearOf } from '@/trials/firstClear';
import {
  attempts,
  claimLadder,
  consoleCommand,
  count,
  Dice,
  grant,
  hasUnlocked,
  onCreate,
  onEnter,
  onTick,
  type Player,
  playerSlice,
  profile,
  redPoint,
  sendMail,
  serve,
  summed,
  vipLimit,
  wholeNumber,
} from '../../core';
import { type Combatant, duel, enemiesOf } from '../../fight';
import { ownSide } from '../../fight/ownSide';
import { DEFEATS, defeatOf } from './common';

/** Waves cleared, by stage. */
const DEMO_WAVES = { 101: 3, 102: 3, 103: 1, 201: 3, 301: 3, 501: 3, 601: 3, 602: 2 };
const DEMO_CHESTS = [101, 201, 601];

/**
 * `waves` keeps the best result per stage id, not the state of a running trial. `chests` lists the
 * ids already claimed.
 */
const trial = playerSlice('trial', () => ({ waves: {} as Record<number, number>, chests: [] as number[] }));

/** A trial that is under way. */
interface March {
  /**
   * Together with the wave's number it fixes the dice, so a wave falls out the same whether the
   * player asks for it or `finishTrials` plays it.
   */
  seed: number;
  /** Its last wave. */
  foughtAt: number;
  /** As it went into each wave that has been reached. */
  armies: (readonly Combatant[])[];
}
/** Longer than anybody looks on at a wave. The answer to his request for the next may have been lost, though not the line. */
const MARCH_WAITS = 10 * MINUTE;
/**
 * One march per stage at most; it is deleted on a defeat or after the last wave.
 */
const marches = playerSlice('trialMarches', () => ({ byStage: {} as Record<number, March> }));

/**
 * Attempts are kept per chapter, so its stages share them. A chapter without a purchase limit
 * sells none.
 */
const tries = attempts('trial', {
  free: (_, chapter) => fubenmianfeicishu(chapter),
  buyable(player, chapter) {
    const privilege = purchaseLimitOf(chapter);
    return privilege ? vipLimit(player, privilege) : 0;
  },
  price: fubengoumaicishuhuafei,
});

const isCleared = (player: Player, id: number) => (trial(player).waves[id] ?? 0) >= KRUV_WAVES;

const chests = claimLadder({
  rows: () => tableRows(res.Json.JSON_kruv),
  claimed: (player) => trial(player).chests,
  isReached: (player, { id }) => isCleared(player, id),
  rewards: firstClearOf,
});

const chaptersOf = (player: Player) =>
  hasUnlocked(player, FUNCTION_OPEN.TYPE_酪团战役) ? openChapters(profile(player).level) : [];

/**
 * Undefined for an unknown stage as well as for one above the player's level. Whether the stage
 * before it is cleared is checked in `setOut`.
 */
function openStage(player: Player, id: number) {
  const stage = trialStage(id);
  return stage && stage.level <= profile(player).level ? stage : undefined;
}

function infoOf(player: Player): TrialInfo {
  const byChapter = (countOf: (chapter: number) => number) =>
    Object.fromEntries(CHAPTERS.map((chapter) => [chapter, countOf(chapter)]));
  return {
    [INFO_TYPE.TYPE_已使用次数]: byChapter((chapter) => tries(player, chapter).used),
    [INFO_TYPE.TYPE_已购买次数]: byChapter((chapter) => tries(player, chapter).bought),
    [INFO_TYPE.TYPE_进度]: trial(player).waves,
    [INFO_TYPE.TYPE_宝箱已领取]: Object.fromEntries(trial(player).chests.map((id) => [id, 1])),
  };
}

/** The drops are spread over the waves, and the last always waits for the last wave. */
function dropsAfter(stage: TrialStageRow, waves: number) {
  const drops = rewardsOf(stage);
  // Rounded down. Five drops over three waves would come to 1, 3 and 5 in all; no waves give none.
  return drops.slice(0, Math.floor((drops.length * waves) / KRUV_WAVES));
}

/** The wave that a trial has come to. `earned` is what it adds to the drops. */
function fightWave(player: Player, stage: TrialStageRow, march: March) {
  const { seed, armies } = march;
  // The list starts with the army that set out and grows by one with each wave fought, so its last
  // index is the wave now due, counted from 0.
  const wave = armies.length - 1;
  const [army, garrison] = [armies[wave], wavesOf(stage)[wave]];
  if (!army || !garrison) throw new Error(`The trial ${stage.id} has no wave ${wave}`);
  const result = duel(army, enemiesOf(garrison), Dice.of(seed, wave).next);
  const cleared = result.won ? wave + 1 : wave;
  // Added after a defeat too, which makes the list longer by one whatever the result.
  armies.push(result.own.survivors);
  march.foughtAt = player.now;
  // A worse run later on does not lower what was reached before.
  if (result.won) trial(player).waves[stage.id] = Math.max(trial(player).waves[stage.id] ?? 0, cleared);
  // The caller's `march` stays usable after this, but a later request no longer finds it.
  if (!result.won || cleared === KRUV_WAVES) delete marches(player).byStage[stage.id];
  const drops = dropsAfter(stage, cleared);
  // Cuts off what earlier waves have already earned. With totals of 1, 3 and 5, winning the second
  // wave earns two. After a defeat `cleared` equals `wave`, so nothing is left.
  return { result, drops, earned: drops.slice(dropsAfter(stage, wave).length) };
}

/** An army without orders goes on by itself: the attempt has been taken, so the player is told how it has fared. */
function finishTrials(player: Player, lastWaveBy = player.now) {
  // `Object.entries` makes its list beforehand, so `fightWave` may delete marches during the loop.
  for (const [id, march] of Object.entries(marches(player).byStage)) {
    const stage = trialStage(Number(id));
    // Skips marches whose last wave is more recent than the limit. With the default of now, none
    // has to wait.
    if (!stage || march.foughtAt > lastWaveBy) continue;
    const rewards: Reward[] = [];
    let hasWon = true;
    // Once all waves are fought the list holds KRUV_WAVES + 1 armies, which ends the loop after a
    // full victory.
    while (hasWon && march.armies.length <= KRUV_WAVES) {
      const { result, earned } = fightWave(player, stage, march);
      hasWon = result.won;
      rewards.push(...earned);
    }
    const end = hasWon ? '大获全胜' : '最终不敌守军';
    const text = `大军未候主公号令，在酪团战役“${stage.name}”中继续作战，${end}。`;
    // Holds the earnings of the waves fought here; those the player asked for were granted at the
    // time.
    sendMail(player, player.id, { title: '酪团战役战报', text, rewards: summed(rewards) });
  }
}

/** Takes the attempt for a first wave. */
function setOut(player: Player, stage: TrialStageRow, buys: boolean) {
  // Comes first, since finishing an old march may clear the stage before this one, and a march on
  // this same stage would otherwise be overwritten below.
  finishTrials(player);
  // If no stage has the id just below, there is nothing to clear first. Stage 103, for example,
  // asks for 102.
  if (trialStage(stage.id - 1) && !isCleared(player, stage.id - 1)) return 'notYet';
  const left = tries(player, chapterOf(stage));
  // Buying comes before using, so that the bought attempt is there to be used. Any outcome but
  // 'done' goes back as the refusal.
  const bought = buys ? left.buy(1) : 'done';
  if (bought !== 'done') return bought;
  if (!left.use()) return 'noAttempts';
  const seed = player.dice.between(0, 2 ** 31);
  marches(player).byStage[stage.id] = { seed, foughtAt: player.now, armies: [ownSide(player)] };
  count(player, DEED.trial);
  return 'done';
}

/**
 * Pays all the stage's drops without a fight, for the same attempt and deed as a trial. It needs
 * every wave cleared.
 */
function sweep(player: Player, id: number, buys: boolean) {
  const stage = openStage(player, id);
  if (!stage || !isCleared(player, id)) return 'failed';
  const left = tries(player, chapterOf(stage));
  const bought = buys ? left.buy(1) : 'done';
  if (bought !== 'done') return bought;
  if (!left.use()) return 'noAttempts';
  count(player, DEED.trial);
  return { rewards: grant(player, rewardsOf(stage)).rewards, info: infoOf(player) };
}

onEnter((player) => finishTrials(player));
// A march is left to its player until MARCH_WAITS has passed since its last wave; on entering, it
// is finished at once.
onTick((player) => finishTrials(player, player.now - MARCH_WAITS));

// Spread into new objects, so that a demo player's progress does not write into the constants.
onCreate(
  (player) => player.isDemo && Object.assign(trial(player), { waves: { ...DEMO_WAVES }, chests: [...DEMO_CHESTS] }),
);

serve(TRIAL_INFO, (player) => ({ info: infoOf(player) }));
serve(TRIAL_SWEEP, (player, { target }) => sweep(player, target, false));
serve(TRIAL_BUY_AND_SWEEP, (player, { target }) => sweep(player, target, true));

serve(TRIAL_BUY, (player, { target }) => {
  if (!chaptersOf(player).includes(target)) return 'failed';
  const outcome = tries(player, target).buy(1);
  return outcome === 'done' ? { info: infoOf(player) } : outcome;
});

serve(TRIAL_CHEST, (player, { target }) => chests.claim(player, target, () => ({ info: infoOf(player) })));

serve(
  CMD_KRUV_FIGHT,
  (player, { buys, id, wave }) => {
    const echo = { wave, reserved: 0 };
    const stage = openStage(player, id);
    if (!stage || wave < 0 || wave >= KRUV_WAVES) return { outcome: 'failed', ...echo };
    // Only the first wave takes an attempt. Later ones carry on the march it stored.
    const start = wave === 0 ? setOut(player, stage, buys === 1) : 'done';
    if (start !== 'done') return { outcome: start, ...echo };
    const march = marches(player).byStage[id];
    // Refuses a wave already fought, one too far ahead, or any wave when there is no march, where
    // the length is undefined.
    if (march?.armies.length !== wave + 1) return { outcome: 'outOfTurn', ...echo };

    const { result, drops, earned } = fightWave(player, stage, march);
    // Grants this wave's share alone, while the reply lists all the drops of the trial so far.
    grant(player, earned);
    return { outcome: result.won ? 'won' : defeatOf(result), ...echo, script: result.script, rewards: drops };
  },
  DEFEATS,
);

redPoint(
  TIP_TYPE.TYPE_KRUV,
  (player) => chaptersOf(player).some((chapter) => tries(player, chapter).left > 0) || chests.hasClaimable(player),
);

consoleCommand('trials STAGES: clears so many stages of each chapter, and shuts all chests', (player, stages) => {
  // The last two digits are the stage's place in its chapter: with 2, stages 101, 102 and 201 are
  // cleared but 103 is not.
  const cleared = tableRows(res.Json.JSON_kruv).filter(({ id }) => id % 100 <= wholeNumber(stages));
  trial(player).waves = Object.fromEntries(cleared.map(({ id }) => [id, KRUV_WAVES]));
  trial(player).chests = [];
  player.replyUnasked(TRIAL_INFO, { info: infoOf(player) });
});
