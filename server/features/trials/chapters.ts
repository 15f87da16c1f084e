import { KRUV_WAVES } from '@/battle/constants';
import { DEED } from '@/core/deeds';
import { fubengoumaicishuhuafei, fubenmianfeicishu } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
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
  grant,
  hasUnlocked,
  onCreate,
  type Player,
  playerSlice,
  profile,
  redPoint,
  serve,
  vipLimit,
  wholeNumber,
} from '../../core';
import { type Combatant, duel, enemiesOf } from '../../fight';
import { ownSide } from '../../fight/ownSide';
import { DEFEATS, defeatOf } from './common';

/** Waves cleared, by stage. */
const DEMO_WAVES = { 101: 3, 102: 3, 103: 1, 201: 3, 301: 3, 501: 3, 601: 3, 602: 2 };
const DEMO_CHESTS = [101, 201, 601];

const trial = playerSlice('trial', () => ({ waves: {} as Record<number, number>, chests: [] as number[] }));

/** The army between two waves. */
type March = { id: number; wave: number; survivors: readonly Combatant[] };
const underWay = playerSlice('trialMarch', () => ({ march: null as March | null }));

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

function openStage(player: Player, id: number) {
  const stage = trialStage(id);
  const isOpen = stage && stage.level <= profile(player).level && chaptersOf(player).includes(chapterOf(stage));
  return isOpen ? stage : undefined;
}

function infoOf(player: Player): TrialInfo {
  const byChapter = (counted: 'used' | 'bought') =>
    Object.fromEntries(CHAPTERS.map((chapter) => [chapter, tries(player, chapter)[counted]]));
  return {
    [INFO_TYPE.TYPE_已使用次数]: byChapter('used'),
    [INFO_TYPE.TYPE_已购买次数]: byChapter('bought'),
    [INFO_TYPE.TYPE_进度]: trial(player).waves,
    [INFO_TYPE.TYPE_宝箱已领取]: Object.fromEntries(trial(player).chests.map((id) => [id, 1])),
  };
}

/** The drops are spread over the waves, and the last always waits for the last wave. */
function dropsAfter(stage: TrialStageRow, waves: number) {
  const drops = rewardsOf(stage);
  return drops.slice(0, Math.floor((drops.length * waves) / KRUV_WAVES));
}

/** Takes the attempt for a first wave. */
function setOut(player: Player, stage: TrialStageRow, buys: boolean) {
  if (trialStage(stage.id - 1) && !isCleared(player, stage.id - 1)) return 'notYet';
  const left = tries(player, chapterOf(stage));
  const bought = buys ? left.buy(1) : 'done';
  if (bought !== 'done') return bought;
  if (!left.use()) return 'noAttempts';
  underWay(player).march = { id: stage.id, wave: 0, survivors: ownSide(player) };
  count(player, DEED.trial);
  return 'done';
}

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
    const garrison = stage && wavesOf(stage)[wave];
    if (!stage || !garrison) return { outcome: 'failed', ...echo };
    const start = wave === 0 ? setOut(player, stage, buys === 1) : 'done';
    if (start !== 'done') return { outcome: start, ...echo };
    const { march } = underWay(player);
    if (march?.id !== id || march.wave !== wave) return { outcome: 'outOfTurn', ...echo };

    const result = duel(march.survivors, enemiesOf(garrison), player.dice.next);
    const { script, won, own } = result;
    const cleared = won ? wave + 1 : wave;
    const rewards = dropsAfter(stage, cleared);
    underWay(player).march = won && cleared < KRUV_WAVES ? { id, wave: cleared, survivors: own.survivors } : null;
    if (!won) return { outcome: defeatOf(result), ...echo, script, rewards };
    grant(player, rewards.slice(dropsAfter(stage, wave).length));
    trial(player).waves[id] = Math.max(trial(player).waves[id] ?? 0, cleared);
    return { outcome: 'won', ...echo, script, rewards };
  },
  DEFEATS,
);

redPoint(
  TIP_TYPE.TYPE_KRUV,
  (player) => chaptersOf(player).some((chapter) => tries(player, chapter).left > 0) || chests.hasClaimable(player),
);

consoleCommand('trials STAGES: clears so many stages of each chapter, and shuts all chests', (player, stages) => {
  const cleared = tableRows(res.Json.JSON_kruv).filter(({ id }) => id % 100 <= wholeNumber(stages));
  trial(player).waves = Object.fromEntries(cleared.map(({ id }) => [id, KRUV_WAVES]));
  trial(player).chests = [];
  player.replyUnasked(TRIAL_INFO, { info: infoOf(player) });
});
