/** Charges, rolls and offers. The fights for three are in hunts.ts. */
import {
  CMD_GANG_PATROL_BUY,
  CMD_GANG_PATROL_INFO,
  CMD_GANG_PATROL_RND,
  PATROL_TASK_TYPE,
  type PatrolRecord,
} from '@/alliance/patrol/messages';
import { endOf, RECOVERY, type RegionRow } from '@/alliance/patrol/rules';
import { lianmengxunchacishushangxian } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { diamonds, type Reward, rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { type CommodityRow, commodityRow, costOf, goodsOf } from '@/shop/commodities';
import { RANDOM_POOLS } from '../../../data/goods/randomPools';
import { asReward } from '../../../data/rewards';
import { attempts, consoleCommand, grant, type Player, playerSlice, redPoint, serve, spend, summed } from '../../core';
import { ownAlliance } from './alliances';
import { eventOf, huntsOf, regionOf, rivalCalls, startHunt } from './hunts';

const {
  TYPE_直接奖励: FIND,
  TYPE_购买打折奖励: BARGAIN,
  TYPE_购买随机奖励: LOT,
  TYPE_战斗获得奖励: HUNT,
} = PATROL_TASK_TYPE;
/**
 * Weights of one roll, adding up to 100: a find comes 45 times in 100, each kind of offer 15 times
 * and a hunt 25 times.
 */
const ODDS = { [FIND]: 45, [BARGAIN]: 15, [LOT]: 15, [HUNT]: 25 };
const LOT_SIZE = 3;

interface Offer {
  type: number;
  time: number;
  cost: Reward[];
  reward: Reward[];
}

const charges = attempts('patrol', { free: lianmengxunchacishushangxian, regain: RECOVERY });
/**
 * The lastTime is the latest time given to an event, hunts included, and it stays when the offers
 * are gone.
 */
const kept = playerSlice('patrol', () => ({ offers: [] as Offer[], lastTime: 0 }));

/**
 * Lapsed offers are passed over on reading; they leave the slice when the next offer or purchase
 * writes the list anew.
 */
const openOffers = (player: Player) => kept(player).offers.filter((offer) => player.now < endOf(offer));

/**
 * The client gets the start of the running recovery, hence regainAt less RECOVERY. A regainAt of 0
 * is passed on as 0 and not turned into a negative time. Hunts are kept apart from offers and join
 * them here, in order of time.
 */
function patrolRecord(player: Player): PatrolRecord {
  const { left, regainAt } = charges(player);
  const events = [...openOffers(player), ...huntsOf(player, player.id).map((hunt) => eventOf(player, hunt))];
  return { count: left, starttime: regainAt && regainAt - RECOVERY, array: events.sort((a, b) => a.time - b.time) };
}

/**
 * The two columns run in parallel: a weight belongs to the id at the same index, and a missing one
 * counts as 0.
 */
function bargain({ dice }: Player, { commodityid, commodityweight }: RegionRow) {
  const bundle = commodityRow(dice.weighted(commodityid, (_, index) => commodityweight[index] ?? 0)) as CommodityRow;
  return { cost: costOf(bundle), reward: goodsOf(bundle) };
}

/**
 * Pool, price and weight share an index. One pool is drawn and all the goods come from it; it does
 * not shrink between picks, so the same goods can come up twice.
 */
function lot({ dice }: Player, { shoprandomdropid, shopcost, shopweight }: RegionRow) {
  const lots = shoprandomdropid.map((id, index) => ({ pool: RANDOM_POOLS.get(id) ?? [], price: shopcost[index] ?? 0 }));
  const { pool, price } = dice.weighted(lots, (_, index) => shopweight[index] ?? 0);
  const goods = range(1, LOT_SIZE).map(() => dice.pick(pool));
  const reward = summed(goods.map(asReward));
  return { cost: [diamonds(price)], reward };
}

function addEvent(player: Player, region: RegionRow, type: number) {
  // Its time is its name, so no two may share one.
  const time = Math.max(player.now, kept(player).lastTime + 1);
  // Two events at the moment 1000 are named 1000 and 1001. This is stored before hunts branch off,
  // so that both kinds share one sequence.
  kept(player).lastTime = time;
  if (type === HUNT) return void startHunt(player, player.id, region, time);
  kept(player).offers = [...openOffers(player), { type, time, ...(type === LOT ? lot : bargain)(player, region) }];
}

/**
 * The record is read here, so callers must add or remove their event first, or the reply would
 * show the old list.
 */
const settled = (player: Player, rewards: Reward[]) => ({
  unused: {},
  record: patrolRecord(player),
  ...grant(player, rewards),
});

serve(CMD_GANG_PATROL_INFO, (player) => {
  const alliance = ownAlliance(player);
  return alliance ? { region: regionOf(alliance).id, record: patrolRecord(player) } : 'failed';
});

serve(CMD_GANG_PATROL_RND, (player) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'failed';
  // This takes the charge, so it comes after the alliance check: a refused player loses none.
  if (!charges(player).use()) return 'noAttempts';
  const region = regionOf(alliance);
  const type = player.dice.weighted([FIND, BARGAIN, LOT, HUNT], (kind) => ODDS[kind]);
  if (type === FIND) return settled(player, [player.dice.pick(rewardsOf(region))]);
  addEvent(player, region, type);
  return settled(player, []);
});

serve(CMD_GANG_PATROL_BUY, (player, { time }) => {
  if (!ownAlliance(player)) return 'failed';
  const offer = openOffers(player).find((open) => open.time === time);
  if (!offer) return 'outdated';
  if (!spend(player, offer.cost)) return 'noDiamonds';
  // Both readings hand out the objects of the slice itself, so comparing by identity removes just
  // the offer that was paid for.
  kept(player).offers = openOffers(player).filter((other) => other !== offer);
  return settled(player, offer.reward);
});

redPoint(TIP_TYPE.TYPE_GANG_XUNCHA, (player) => charges(player).left > 0 && ownAlliance(player) !== undefined);

const EVENTS: Record<string, number | undefined> = { bargain: BARGAIN, lot: LOT, hunt: HUNT };

// The words act in turn, so "bargain lot" adds two events. An unknown word throws after those
// before it have taken effect.
consoleCommand(
  'patrol WHAT ...: an event (bargain, lot, hunt), a rival who calls for help (call), or a charge spent (tire)',
  (player, ...words) => {
    const alliance = ownAlliance(player);
    if (!alliance) throw new Error('The player has no alliance');
    for (const word of words) {
      const type = EVENTS[word];
      if (type) addEvent(player, regionOf(alliance), type);
      else if (word === 'call') rivalCalls(player, alliance);
      else if (word === 'tire') charges(player).use();
      else throw new Error(`Nothing is called ${word}`);
    }
  },
);
