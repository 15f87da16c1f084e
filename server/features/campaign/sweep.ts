/** A sweep pays six hours of the current city's income at once. */
import { SWEEP, SWEEP_INFO, type SweepInfo } from '@/campaign/earnings/messages';
import { HOUR } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { PRIVILEGE } from '@/core/privileges';
import { attempts, count, grant, loginRecord, type Player, serve, vipLimit } from '../../core';
import { withBonuses } from './bonuses';
import { incomeBetween } from './progress';

const SWEPT_TIME = 6 * HOUR;
const FREE_SWEEPS = 1;
/** Diamonds for the first bought sweeps of a day, and for each one after them. */
const PRICES = [20, 50];
const TOP_PRICE = 100;

const forSale = (player: Player) => vipLimit(player, PRIVILEGE.sweeps);
const sweeps = attempts('sweeps', {
  free: FREE_SWEEPS,
  buyable: forSale,
  // The count starts at 1: the first bought sweep costs 20, the second 50, and from the third on
  // the list has run out, so it is 100.
  price: (nth) => PRICES[nth - 1] ?? TOP_PRICE,
});

function sweepInfo(player: Player): SweepInfo {
  const { used, left, nextPrice } = sweeps(player);
  const { rewards, bonuses } = withBonuses(player, (expPercent) => incomeBetween(player, 0, SWEPT_TIME, expPercent));
  return { sum: FREE_SWEEPS + forSale(player), used, nextcost: left > 0 ? 0 : nextPrice, preview: rewards, ...bonuses };
}

serve(SWEEP_INFO, (player) => ({ info: sweepInfo(player) }));

// The attempt is used or paid for first, so a refusal returns before anything is counted or
// granted. The grant pays the same sum that SWEEP_INFO previews, and sweepInfo runs once more at
// the end because the attempts used and the next price have changed by then.
serve(SWEEP, (player) => {
  const outcome = sweeps(player).useOrBuy(1);
  if (outcome !== 'done') return outcome;
  count(player, DEED.sweep);
  const { rewards } = grant(player, sweepInfo(player).preview);
  return { info: sweepInfo(player), rewards };
});

loginRecord((player) => ({ wipemapused: sweeps(player).used }));
