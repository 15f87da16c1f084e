/** The seven-day feast. It begins at midnight here, so each of its days is one of the server's. */
import { chestsOf, FEAST_OFFER, feastDay, hasReadyChest, nextExchange, waresOf } from '@/activities/feast/days';
import { CMD_ACT_SEVEN2_REWARD, FEAST_INFO, type FeastDayState, type FeastState } from '@/activities/feast/messages';
import type { FeastRow } from '@/activities/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf, diamonds, packageRewards, type Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { commodityRow, costOf, goodsOf } from '@/shop/commodities';
import { canAfford, dailySlice, grant, type Player, profile, redPoint, serve, spend } from '../../../core';
import { doneToday } from '../../hud/tasks/tally';
import { activityDates, isActivityOpen } from '../calendar';

/**
 * Runs a feast whose table row for the day offers chests, a shop or an exchange of diamonds for
 * experience. The day's state is derived from one list of taken positions that empties daily, plus
 * today's summons for the chests. Requests and the shop and exchange red point put that state
 * through offerAt, which answers with costs and goods or with a refusal.
 */
const FEAST = ACTIONLIST_TYPE.TYPE_七日盛宴;

/** The positions taken today, each as often as it was. */
const today = dailySlice('feast', () => ({ taken: [] as number[] }));

/** Nothing while there is no feast. */
export const feastStart = (player: Player) =>
  isActivityOpen(player, FEAST) ? activityDates(player, FEAST).start : undefined;

function todaysRow(player: Player) {
  const start = feastStart(player);
  return start === undefined ? undefined : feastDay(start, player.now);
}

/**
 * Without a list it gives the state of an untouched day. Counts are spread by position: taken [2,
 * 0] on a shop day of four wares becomes 0: 1, 1: 0, 2: 1, 3: 0.
 */
function dayState(row: FeastRow, taken: readonly number[] = [], count = 0): FeastDayState {
  if (row.type === FEAST_OFFER.experience) return { index: taken.length };
  const times = ({ position }: { position: number }) => taken.filter((at) => at === position).length;
  return row.type === FEAST_OFFER.chests ? { ...chestsOf(row).map(times), count } : { ...waresOf(row).map(times) };
}

const stateToday = (player: Player, row: FeastRow) =>
  dayState(row, today(player).taken, doneToday(player, DEED.diamondHeroSummon));

function standing(player: Player): FeastState {
  const { start, day } = activityDates(player, FEAST);
  const days = tableRows(res.Json.JSON_ActSevendayFeas).map((row) => [
    row.day,
    row.day === day ? stateToday(player, row) : dayState(row),
  ]);
  return { start, ...Object.fromEntries(days) };
}

/** What stands at a position, or the word that refuses it. */
function offerAt(
  player: Player,
  row: FeastRow,
  day: FeastDayState,
  position: number,
): { costs: Reward[]; goods: Reward[] } | 'failed' | 'claimed' | 'unavailable' {
  if (row.type === FEAST_OFFER.chests) {
    // A position outside the list, such as -1, finds no chest and fails.
    const chest = chestsOf(row, day)[position];
    if (!chest) return 'failed';
    if (chest.state !== 'claimable') return chest.state === 'claimed' ? 'claimed' : 'unavailable';
    return { costs: [], goods: packageRewards(chest.packageId) };
  }
  if (row.type === FEAST_OFFER.shop) {
    const ware = waresOf(row, day)[position];
    const bundle = ware && commodityRow(ware.commodityId);
    if (!bundle) return 'failed';
    return ware.left > 0 ? { costs: costOf(bundle), goods: goodsOf(bundle) } : 'unavailable';
  }
  const next = nextExchange(row, profile(player).level, day);
  // Exchanges go strictly in order: only the next position is accepted, so one can be neither
  // skipped nor repeated. Nothing left refuses that one as well.
  if (position !== next.position || next.left === 0) return 'unavailable';
  return {
    costs: [diamonds(next.price)],
    goods: [amountOf(ITEM_TYPE.TYPE_PLAYER_EXP, next.experience)],
  };
}

serve(FEAST_INFO, (player) => (isActivityOpen(player, FEAST) ? { feast: standing(player) } : 'failed'));

serve(CMD_ACT_SEVEN2_REWARD, (player, { day, position }) => {
  const row = todaysRow(player);
  // Also refuses while there is no feast, for then row is undefined and its day equals no number.
  if (row?.day !== day) return 'closed';
  const offer = offerAt(player, row, stateToday(player, row), position);
  if (typeof offer === 'string') return offer;
  // Paying comes before the position is recorded and the goods granted, so a player short of
  // diamonds changes nothing.
  if (!spend(player, offer.costs)) return 'noDiamonds';
  today(player).taken.push(position);
  return { feast: standing(player), ...grant(player, offer.goods) };
});

redPoint(TIP_TYPE.TYPE_QTSY, (player) => {
  const row = todaysRow(player);
  return row?.type === FEAST_OFFER.chests && hasReadyChest(row, stateToday(player, row));
});

redPoint(TIP_TYPE.TYPE_QTSY_UNBUY, (player) => {
  const row = todaysRow(player);
  // The first purchase or exchange of the day puts this point out, even if more could be afforded.
  if (!row || row.type === FEAST_OFFER.chests || today(player).taken.length > 0) return false;
  // Nothing has been taken at this point, so the wares and the empty state passed below match the
  // real day.
  const onSale = row.type === FEAST_OFFER.shop ? waresOf(row) : [nextExchange(row, profile(player).level)];
  return onSale.some(({ position }) => {
    const offer = offerAt(player, row, {}, position);
    return typeof offer !== 'string' && canAfford(player, offer.costs);
  });
});
