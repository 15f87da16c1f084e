/** Robbers and pedlars, met each day and now and then on the campaign's road. */

import {
  CMD_ACT_SECRET_GET,
  CMD_ACT_SECRET_NEXT,
  MYSTERY_INFO,
  type MysteryOffer,
} from '@/activities/welfare/messages';
import { mysteryTerms } from '@/activities/welfare/rules';
import { MYSTERY_TYPE } from '@/activities/welfare/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { TALISMAN } from '@/core/bag/runes';
import { DAY, serverDay } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { costOf, goodsOf } from '@/shop/commodities';
import { RANDOM_POOLS } from '../../../../data/goods/randomPools';
import {
  combatPower,
  consoleCommand,
  Dice,
  grant,
  hasUnlocked,
  onCount,
  onEnter,
  onTick,
  type Player,
  playerSlice,
  profile,
  redPoint,
  serve,
  spend,
} from '../../../core';
import { isActivityOpen } from '../calendar';

const FIRST_LEVEL = 10;
const LONGEST_QUEUE = 6;
const CHANCE_PER_STAGE = 0.15;

/** A robber has this share of the player's power; a sale lasts this long. */
const KINDS: Record<string, { share: number } | { lasts: number } | undefined> = {
  weak: { share: 0.9 },
  strong: { share: 1.08 },
  sale: { lasts: DAY },
};

/**
 * The array is a queue: its first offer is the one that is settled next. A lastDay of 0 lies
 * before any real day, so a new player is due his first meeting.
 */
const road = playerSlice('mystery', () => ({ array: [] as MysteryOffer[], lastDay: 0 }));

const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_神秘豪礼);
/**
 * Robbers have no end time and so wait for ever. A sale is over at the very moment of its end.
 */
const waiting = (player: Player) => road(player).array.filter(({ endtime = Infinity }) => player.now < endtime);

/** Whoever is told of the queue sees its first anew: only then may a sale that has run out leave it. */
function queueOf(player: Player) {
  road(player).array = waiting(player);
  return { array: road(player).array };
}
const meetsPeople = (player: Player) => isOpen(player) && profile(player).level >= FIRST_LEVEL;

/** Talismans, papers and cards that serve nobody before his runes open. */
const isForRunes = (id: number) =>
  id === TALISMAN ||
  getJsonDataById(res.Json.JSON_PaperExp, 'id', id) !== null ||
  RANDOM_POOLS.get(id)?.[0]?.[0] === ITEM_TYPE.TYPE_符石;

function offersFor(player: Player, type: number) {
  const rows = tableRows(res.Json.JSON_ActMysterious).filter((row) => row.type === type);
  if (hasUnlocked(player, FUNCTION_OPEN.TYPE_灵符)) return rows;
  // One piece for runes is enough to drop the whole sale. A row without terms stays in.
  return rows.filter(({ id }) => !mysteryTerms(id)?.bundle.shopid.some(isForRunes));
}

/** Requests name no offer, so a new one only ever joins the end of the queue. */
function meet(player: Player, name: string, dice: Dice) {
  const kind = KINDS[name];
  // A misspelt name from the console stops here with an error.
  if (!kind) throw new Error(`No such offer: ${name}`);
  // Sales that have run out take up no room, so the array itself can be longer than six.
  if (waiting(player).length >= LONGEST_QUEUE) return;
  const type = 'share' in kind ? MYSTERY_TYPE.TYPE_FIGHT : MYSTERY_TYPE.TYPE_BUY;
  const { id } = dice.weighted(offersFor(player, type), ({ percent }) => percent);
  // The robber's strength is fixed at the meeting. At a power of 1000 a weak one has 900 and can
  // be beaten at once; a strong one has 1080, and the player must grow first.
  road(player).array.push(
    'share' in kind
      ? { id, fight: Math.round(combatPower(player) * kind.share) }
      : { id, endtime: player.now + kind.lasts },
  );
}

function meetTodays(player: Player) {
  const today = serverDay(player.now);
  // The day is not marked while the player is below the level or the activity is closed. Whoever
  // reaches level 10 at noon still meets today's people at the next tick.
  if (road(player).lastDay >= today || !meetsPeople(player)) return;
  road(player).lastDay = today;
  // One throw of dice, fixed by player and day, serves the day's meetings in turn, so changing the
  // order of the names changes what is drawn.
  const dice = Dice.of(player.id, today);
  for (const name of player.isDemo ? ['weak', 'sale', 'strong'] : ['weak', 'sale']) meet(player, name, dice);
}

// Entering and ticking both lead here, since a day may begin while he plays. The second call of a
// day finds lastDay set and does nothing.
onEnter(meetTodays);
onTick(meetTodays);

onCount((player, deed, stage) => {
  if (deed !== DEED.stageCleared || !meetsPeople(player)) return;
  // The seed is the player and the stage, so the same stage brings the same luck whenever it is
  // cleared.
  const dice = Dice.of(player.id, stage);
  if (dice.chance(CHANCE_PER_STAGE)) meet(player, dice.pick(['weak', 'strong', 'sale']), dice);
});

serve(MYSTERY_INFO, (player) => ({ queue: queueOf(player) }));

serve(CMD_ACT_SECRET_NEXT, (player) => {
  if (!isOpen(player)) return 'closed';
  // The first offer is taken off before queueOf drops the sales that have run out. The other way
  // round, an outdated sale at the front would vanish by itself and the player would lose the next
  // offer with it.
  return road(player).array.shift() ? { unused: 0, queue: queueOf(player) } : 'empty';
});

serve(CMD_ACT_SECRET_GET, (player) => {
  if (!isOpen(player)) return 'closed';
  const offer = road(player).array.shift();
  const terms = offer && mysteryTerms(offer.id);
  if (!terms) return 'failed';
  // A sale has no fight and a robber no end time. The defaults of 0 and Infinity let both kinds
  // pass the check that is not theirs.
  if (combatPower(player) < (offer.fight ?? 0)) return 'powerTooLow';
  if (player.now >= (offer.endtime ?? Infinity)) return 'expired';
  if (!spend(player, costOf(terms.bundle))) return 'noDiamonds';
  return { queue: queueOf(player), ...grant(player, goodsOf(terms.bundle)) };
});

redPoint(TIP_TYPE.TYPE_SMHL, (player) => {
  const num = isOpen(player) ? waiting(player).length : 0;
  return num > 0 && { display: true, num };
});

// The queue is emptied first, so up to six names find room; any beyond that are dropped. The
// player's own dice are used, so the same command can bring other offers.
consoleCommand('mystery [weak | strong | sale]...: these mystery offers wait', (player, ...names) => {
  road(player).array = [];
  for (const name of names) meet(player, name, player.dice);
});
