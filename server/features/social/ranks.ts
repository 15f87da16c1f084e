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
  popularity,
  ranking,
  rankingOf,
  rankPeople,
  serve,
  strongestHero,
} from '../../core';

const WORSHIP_REWARD = [diamonds(10)];

const worshipped = dailySlice('worshipped', (): Record<number, boolean> => ({}));

ranking(RANK_TYPE.TYPE_LEVEL, (asker) => {
  const strongestFirst = locals(asker).sort((a, b) => b.power - a.power);
  return rankPeople(asker, strongestFirst, ({ level }) => level);
});
ranking(RANK_TYPE.TYPE_FIGHT, (asker) => rankPeople(asker, locals(asker), ({ power }) => power));
ranking(RANK_TYPE.TYPE_BESTHERO, (asker) =>
  rankPeople(asker, locals(asker), (person) => strongestHero(person)?.info.p ?? 0),
);

serve(CMD_RANK_WORSHIP, (player, { type, uid }) => {
  const isOpen = hasUnlocked(player, FUNCTION_OPEN.TYPE_排行榜) && type <= RANK_TYPE.TYPE_BESTHERO;
  if (!isOpen || worshipped(player)[type]) return 'failed';
  const [first] = (rankingOf(player, type)?.[20] ?? []) as PlayerRankEntry[];
  if (first?.uid !== uid) return 'failed';
  worshipped(player)[type] = true;
  popularity(player)[uid] = first.worship + 1;
  count(player, DEED.worship);
  return { worship: worshipped(player), ...grant(player, WORSHIP_REWARD), popularity: first.worship + 1 };
});

loginRecord((player) => ({ worship: JSON.stringify(worshipped(player)) }));
keepPushed(PUSH_RANK, (player) => ({ worship: worshipped(player) }));
