/** Where a player stands in the campaign, and what that earns him. Other features may read it here. */
import { cityRow, FIRST_STAGE, isBossStage } from '@/campaign/stages';
import { HOUR, MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { lixianshouyi } from '@/core/formulas/limits';
import { clamp } from '@/core/numbers';
import { amountOf, heroExp, type Reward, silver } from '@/core/rewards';
import { cityOfStage, stageRow } from '@/core/stages';
import { type Player, playerSlice, profile } from '../../core';
import { withBonuses } from './bonuses';
import { firstConqueror } from './conquerors';

/**
 * Who is beaten in the morning finds half of a camp's garrison gone by the evening. A city's own is hardly weaker by then,
 * but less than half of it is left on the next day.
 */
const SIEGE = {
  camp: { resists: 7 * HOUR, hourlyLoss: 0.09 },
  city: { resists: 6 * HOUR, hourlyLoss: 0.03 },
  mostLoss: 0.8,
};

export const campaign = playerSlice('campaign', (player) => ({
  /** The next stage to fight. */
  stageId: FIRST_STAGE,
  wavesWon: 0,
  /** The last stage that is won and paid for; 0 before the first. */
  cleared: 0,
  /** A stage that is won while its fight is still being shown; else 0. */
  unsettled: 0,
  /** The last stage on which the player has been beaten. */
  lostOn: 0,
  /** His first defeat there. */
  besiegedSince: player.now,
  /** Set by the console for one stage fight, in place of the stage's own power; else 0. */
  nextEnemyPower: 0,
  /** The boss stages whose defeat package he has bought. */
  packagesBought: [] as number[],
  /** The cities whose tribute has been paid. */
  tributes: [] as number[],
  incomePaidUntil: player.now,
}));

export function currentStage(player: Player) {
  const stage = stageRow(campaign(player).stageId);
  if (!stage) throw new Error(`No such stage: ${campaign(player).stageId}`);
  return stage;
}

/**
 * The defenders of the current stage. A siege wears them down, so that no stage holds a player for longer than a day,
 * however badly its kingdoms suit his.
 */
export function currentGarrison(player: Player) {
  const stage = currentStage(player);
  const { lostOn, besiegedSince } = campaign(player);
  const siege = lostOn === stage.id ? player.now - besiegedSince : 0;
  const { resists, hourlyLoss } = isBossStage(stage.id) ? SIEGE.city : SIEGE.camp;
  const worn = clamp(((siege - resists) / HOUR) * hourlyLoss, 0, SIEGE.mostLoss);
  return { ...stage, dps: Math.round(stage.dps * (1 - worn)) };
}

export const holderName = (player: Player) => firstConqueror(player, cityOfStage(campaign(player).stageId)) ?? '';

/** What the current city yields between two instants. Fractions are not lost, however short the spans. */
export function incomeBetween(player: Player, from: number, to: number, expPercent = 100): Reward[] {
  const city = cityRow(currentStage(player).city);
  const yieldOf = (perMinute = 0, percent = 100) => {
    const yieldUntil = (time: number) => Math.floor((perMinute * percent * (time / MINUTE)) / 100);
    return yieldUntil(to) - yieldUntil(from);
  };
  return [
    silver(yieldOf(city?.coin)),
    amountOf(ITEM_TYPE.TYPE_PLAYER_EXP, yieldOf(city?.playerexp, expPercent)),
    heroExp(yieldOf(city?.heroexp)),
  ].filter(({ num }) => num > 0);
}

/**
 * A clock that was ahead has paid in advance. That ends when it is set right, for the player cannot wait until that day has
 * come again. By less than a minute every clock is corrected now and then, and no moment is paid twice for that.
 */
export function incomePaidUntil(player: Player) {
  const progress = campaign(player);
  if (progress.incomePaidUntil > player.now + MINUTE) progress.incomePaidUntil = player.now;
  return progress.incomePaidUntil;
}

/**
 * The income since it was last taken, with its bonuses, for the caller to grant. It goes by the clock: reporting waves
 * faster earns no more.
 */
export function takeIncome(player: Player) {
  const longestAbsence = lixianshouyi(profile(player).vipLevel) * HOUR;
  const since = incomePaidUntil(player);
  const from = Math.max(since, player.now - longestAbsence);
  campaign(player).incomePaidUntil = Math.max(from, player.now);
  const incomeWith = (expPercent: number) => incomeBetween(player, from, player.now, expPercent);
  return withBonuses(player, incomeWith, since, player.now - from);
}
