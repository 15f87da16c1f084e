/*
 * Registers the rankings by level, power and best hero, and lets a player worship the first of a
 * ranking. `worshipped` allows this once a day per ranking, while `popularity` holds the count
 * that grows. Each evening the rivals' worship is added to the same counts. Login and push both
 * report what the player has used today.
 */
import { DEED } from '@/core/deeds';
import { PUSH_RANK } from '@/core/messages';
import { diamonds } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { type PlayerRankEntry, RANK_TYPE } from '@/social/messages';
import { CMD_RANK_WORSHIP } from '@/social/ranks/messages';
import {
  count,
  dailySlice,
  grant,
  hasUnlocked,
  keepPushed,
  locals,
  loginRecord,
  type Player,
  popularity,
  ranking,
  rankingOf,
  rankPeople,
  schedule,
  serve,
  strongestFirst,
  strongestHero,
} from '../../core';

const WORSHIP_REWARD = [diamonds(10)];
/** The rankings in which rivals look up to the best. In a day so many worship the first, and half as many the second. */
const LOOKED_UP_TO = [RANK_TYPE.TYPE_LEVEL, RANK_TYPE.TYPE_FIGHT, RANK_TYPE.TYPE_ARENA, RANK_TYPE.TYPE_ROUND];
/**
 * The draw is divided by the rank and rounded up: a draw of 9 gives the first 9, the second 5 and
 * the tenth 1.
 */
const ADMIRERS = [4, 12] as const;
const ADMIRED_PLACES = 10;

const worshipped = dailySlice('worshipped', (): Record<number, boolean> => ({}));

ranking(RANK_TYPE.TYPE_LEVEL, (asker) => rankPeople(asker, strongestFirst(locals(asker)), ({ level }) => level));
ranking(RANK_TYPE.TYPE_FIGHT, (asker) => rankPeople(asker, locals(asker), ({ power }) => power));
ranking(RANK_TYPE.TYPE_BESTHERO, (asker) =>
  rankPeople(asker, locals(asker), (person) => strongestHero(person)?.info.p ?? 0),
);

/**
 * An empty list if there is no such ranking, so callers need no check.
 */
const bestOf = (asker: Player, type: number) => (rankingOf(asker, type)?.[20] ?? []) as PlayerRankEntry[];

serve(CMD_RANK_WORSHIP, (player, { type, uid }) => {
  const isOpen = hasUnlocked(player, FUNCTION_OPEN.TYPE_排行榜) && type <= RANK_TYPE.TYPE_BESTHERO;
  if (!isOpen || worshipped(player)[type]) return 'failed';
  const [first] = bestOf(player, type);
  // The first may have changed since the client loaded the ranking; the worship then fails instead
  // of going to somebody else.
  if (first?.uid !== uid) return 'failed';
  // Marked under the ranking's type, so the other rankings stay open today.
  worshipped(player)[type] = true;
  popularity(player)[uid] = first.worship + 1;
  count(player, DEED.worship);
  return { worship: worshipped(player), ...grant(player, WORSHIP_REWARD), popularity: first.worship + 1 };
});

const days = schedule('worship', { everyDays: 1, phases: { evening: '0 18:30' } });
// Rankings are asked for through a player, so any role will do; without one there is nothing to
// add to.
days.onPhase('evening', (turn) => {
  const [anybody] = turn.everyRole();
  if (!anybody) return;
  for (const type of LOOKED_UP_TO) {
    for (const { uid, rank, worship } of bestOf(anybody, type).slice(0, ADMIRED_PLACES)) {
      popularity(turn)[uid] = worship + Math.ceil(turn.dice.between(...ADMIRERS) / rank);
    }
  }
});

loginRecord((player) => ({ worship: JSON.stringify(worshipped(player)) }));
keepPushed(PUSH_RANK, (player) => ({ worship: worshipped(player) }));
