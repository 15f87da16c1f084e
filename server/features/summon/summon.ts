/*
 * Pays for, rolls and grants the draws for heroes and equipment. A request's kind leads to its
 * family; `refusalToPay` then takes tickets, diamonds or the free turn, `draw` rolls the results,
 * and the rewards are granted if there is room for them. Two records are kept per player: the
 * special draws made with the time of the next free one, and a queue of promised recruits that
 * comes before the dice. The same ticket and cooldown helpers feed the info reply and the red
 * points.
 */
import { HOUR } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import * as limits from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { diamonds, itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import type { PoolRow } from '@/shop/tables';
import {
  drawnRewards,
  EQUIPMENT,
  type Family,
  familyOf,
  HEROES,
  isDiscounted,
  poolsOf,
  specialPrice,
  TENFOLD,
} from '@/summon/draws';
import { CMD_SUMMON_INFO, CMD_SUMMON_SUMMON, type Drawn } from '@/summon/messages';
import { general, heroId } from '../../../data/roster';
import {
  count,
  grant,
  hasRoomFor,
  identity,
  onCreate,
  owned,
  type Player,
  playerSlice,
  redPoint,
  secondsUntil,
  serve,
  spend,
} from '../../core';
import { feastStart } from '../activities/seasonal/feast';
import { announceFinds } from '../social/finds';

const DEMO_TICKETS = 25;

/**
 * A beginner's first draws. The guide fields the best of them, then the second best of the rest, by name; and it has five
 * of the poorest synthesised.
 */
const FIRST_RECRUITS: Record<number, readonly string[] | undefined> = {
  [HEROES.common]: 'liaohua lidian zumao lingtong caohong zhangliang zhangbao zhoucang chengyuanzhi handang'.split(' '),
  [HEROES.special]: ['machao'],
};

/**
 * Looked up by a family's `key`, which also picks its half of `summoning`. A special draw counts
 * for both deeds, a common one for `deed` alone.
 */
const RULES = {
  hero: { deed: DEED.heroSummon, specialDeed: DEED.diamondHeroSummon, critBonus: limits.zhaomubaojifujia },
  equip: { deed: DEED.equipSummon, specialDeed: DEED.treasureHunt, critBonus: limits.xunbaobaojifujia },
};

/** The special draws made, and when the free one is back. */
const summoning = playerSlice('summoning', () => ({ hero: { times: 0, freeAt: 0 }, equip: { times: 0, freeAt: 0 } }));

/** By kind of draw. */
const promised = playerSlice('promisedRecruits', () => ({}) as Record<number, number[] | undefined>);

const ticketsOf = ({ ticket }: Family, num: number) => itemsOf(ticket, num);
const ownedTickets = (player: Player, { ticket }: Family) => owned(player, ITEM_TYPE.TYPE_ITEM, ticket);

/**
 * `freeAt` starts at 0, a time long past, so a new player's first free special draw need not wait.
 */
const secondsToFree = (player: Player, { key }: Family) => secondsUntil(player, summoning(player)[key].freeAt);

/** By the published odds; what is guaranteed and falls short is lifted to the guaranteed quality. */
function rollPool(player: Player, pools: readonly PoolRow[], isGuaranteed: boolean) {
  const rolled = player.dice.weighted(pools, ({ weight }) => weight);
  if (!isGuaranteed || rolled.quality >= limits.baodikapinzhi()) return rolled;
  // Takes the first row of the guaranteed quality, without regard to weights. Pools that have no
  // such row keep what was rolled.
  return pools.find(({ quality }) => quality === limits.baodikapinzhi()) ?? rolled;
}

function draw(player: Player, family: Family, kind: number, amount: number): Drawn[] {
  const pools = poolsOf(kind);
  const mine = summoning(player)[family.key];
  // One cap for the whole request, so the draws of a tenfold summon share it. Once it is used up,
  // the chance is no longer rolled.
  let critsLeft = limits.shilianbaojishangxian();
  return range(1, amount).map(() => {
    // `&&` keeps common draws from raising the count. The draw that brings it to a multiple of
    // TENFOLD is guaranteed, so a tenfold special summon holds exactly one such draw, wherever the
    // count stood before.
    const isGuaranteed = kind === family.special && ++mine.times % TENFOLD === 0;
    // `shift` removes the recruit from the player's stored queue. The draw has already been
    // counted, so a promise that falls on the guaranteed turn uses that turn up.
    const recruit = promised(player)[kind]?.shift();
    if (recruit) return { id: recruit, crit: false };
    const { rewardid, percent, probability } = rollPool(player, pools, isGuaranteed);
    // A probability of 0 stays 0 and gets no bonus. Otherwise the two add up as percentages: 10
    // with a bonus of 5 gives 15, rolled as 0.15.
    const critPercent = probability && probability + RULES[family.key].critBonus(mine.times);
    const crit = critsLeft > 0 && player.dice.chance(critPercent / 100);
    if (crit) critsLeft--;
    // `rewardid` and `percent` are parallel lists; an id without a percentage weighs nothing.
    return { id: player.dice.weighted(rewardid, (_, index) => percent[index] ?? 0), crit };
  });
}

/** Takes the price of a request, or says why it is refused. */
function refusalToPay(player: Player, family: Family, kind: number, amount: number, isFree: boolean) {
  if (kind === family.common) {
    const isValid = !isFree && amount >= 1 && amount <= TENFOLD;
    return isValid && spend(player, [ticketsOf(family, amount * limits.putongzhaomuxiaohao())]) ? undefined : 'failed';
  }
  // A single special draw may be free or paid. Any other amount must be exactly TENFOLD and paid
  // for.
  if (amount !== 1 && (isFree || amount !== TENFOLD)) return 'failed';
  if (!isFree) {
    const price = specialPrice(amount, isDiscounted(feastStart(player), player.now));
    return spend(player, [diamonds(price)]) ? undefined : 'noDiamonds';
  }
  if (secondsToFree(player, family) > 0) return 'cooling';
  // Counted from now and not from the old `freeAt`, so free turns do not pile up while a player is
  // away.
  summoning(player)[family.key].freeAt = player.now + limits.lengqueshijian() * HOUR;
  return undefined;
}

serve(CMD_SUMMON_INFO, (player) => ({
  info: {
    heroitem: ownedTickets(player, HEROES),
    herofree: secondsToFree(player, HEROES),
    herotimes: summoning(player).hero.times,
    equipitem: ownedTickets(player, EQUIPMENT),
    equipfree: secondsToFree(player, EQUIPMENT),
    equiptimes: summoning(player).equip.times,
  },
}));

serve(CMD_SUMMON_SUMMON, (player, { kind, count: amount, free }) => {
  const family = familyOf(kind);
  if (!family) return 'failed';
  const refusal = refusalToPay(player, family, kind, amount, free);
  if (refusal) return refusal;
  const drawn = draw(player, family, kind, amount);
  const rewards = drawnRewards(family, drawn);
  // What has to fit is known only after the roll, which is why room is not checked along with the
  // price.
  if (!hasRoomFor(player, rewards)) return 'full';
  grant(player, rewards);
  announceFinds(player, '召唤', rewards);
  count(player, RULES[family.key].deed, amount);
  if (kind === family.special) count(player, RULES[family.key].specialDeed, amount);
  return { kind, drawn };
});

const canDrawForNothing = (family: Family) => (player: Player) =>
  ownedTickets(player, family) > 0 || secondsToFree(player, family) === 0;

redPoint(TIP_TYPE.TYPE_HERO_SUMMON, canDrawForNothing(HEROES));
redPoint(TIP_TYPE.TYPE_EQUIP_SUMMON, canDrawForNothing(EQUIPMENT));

onCreate((player) => {
  if (player.isDemo) grant(player, [ticketsOf(HEROES, DEMO_TICKETS), ticketsOf(EQUIPMENT, DEMO_TICKETS)]);
  if (!identity(player).isGuided) return;
  grant(player, [ticketsOf(HEROES, TENFOLD)]);
  for (const kind of [HEROES.common, HEROES.special]) {
    // `map` builds a new list for the player, so the `shift` in `draw` leaves FIRST_RECRUITS
    // whole. The order of the names is the order in which they are drawn.
    promised(player)[kind] = FIRST_RECRUITS[kind]?.map((key) => heroId(general(key)));
  }
});
