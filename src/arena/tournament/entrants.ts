/*
 * Maps ranked entrants from server replies to the shapes that the shared ranking list and champion
 * card draw.
 */
import { bestHeroOf } from '@/core/heroes/bestHero';
import { TEXT_CHAT_SERVER } from '@/core/texts';
import type { Champion } from '@/ui/kit/ChampionCard';
import type { Ranked } from '@/ui/kit/Ranking';
import type { RankedEntrant } from './messages';
import { TEXT_YWSW_RANK_LAB_2 } from './texts';

export const serverOf = ({ sid }: { sid?: number }) => `${sid}${TEXT_CHAT_SERVER}`;

/**
 * The spread comes first, so the fields named after it win over any of the same name in the reply.
 */
export const rowOf = (entrant: RankedEntrant): Ranked => ({
  ...entrant,
  vip: entrant.viplv,
  note: TEXT_YWSW_RANK_LAB_2 + entrant.fight,
  value: serverOf(entrant),
});

/**
 * An empty ranking has no first entrant; undefined passes through, so callers may hand over
 * `rank[0]` unchecked.
 */
export function championOf(entrant: RankedEntrant | undefined, title: string): Champion | undefined {
  if (!entrant) return undefined;
  const { heroid, name: note } = bestHeroOf(entrant.besthero);
  const { name, head, viplv, fight } = entrant;
  return { name, head, vip: viplv, title, note, hero: heroid, power: fight };
}
