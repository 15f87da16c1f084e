/** A sweep pays six hours of the current city's income at once. */
import { SWEEP, SWEEP_INFO, type SweepInfo } from '@/campaign/earnings/messages';
import { HOUR } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { amountOf, dailySlice, grant, loginRecord, type Player, profile, serve, spend } from '../../core';
import { withBonuses } from './bonuses';
import { incomeBetween } from './progress';

const SWEPT_TIME = 6 * HOUR;
const FREE_SWEEPS = 1;
/** Diamonds for the first sweeps of a day, and for each one after them. */
const PRICES = [0, 20, 50];
const TOP_PRICE = 100;

const sweeps = dailySlice('sweeps', () => ({ used: 0 }));

function sweepInfo(player: Player): SweepInfo {
  const { used } = sweeps(player);
  const forSale = getJsonDataById(res.Json.JSON_VipData, 'viplv', profile(player).vipLevel)?.var6 ?? 0;
  const { rewards, bonuses } = withBonuses(player, incomeBetween(player, 0, SWEPT_TIME));
  return { sum: FREE_SWEEPS + forSale, used, nextcost: PRICES[used] ?? TOP_PRICE, preview: rewards, ...bonuses };
}

serve(SWEEP_INFO, (player) => ({ code: 1, info: sweepInfo(player) }));

serve(SWEEP, (player) => {
  const { sum, used, nextcost, preview } = sweepInfo(player);
  if (used >= sum) return { code: 4 };
  if (!spend(player, [amountOf(ITEM_TYPE.TYPE_DIAMOND, nextcost)])) return { code: 3 };
  sweeps(player).used++;
  const { rewards } = grant(player, preview);
  return { code: 1, info: sweepInfo(player), rewards };
});

loginRecord((player) => ({ wipemapused: sweeps(player).used }));
