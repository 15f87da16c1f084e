/*
 * Reads the hero document of a ranking entry into an id and a display name.
 */
import { heroRow } from '@/core/heroes/tables';
import { documentIn } from '@/core/net';
import type { PlayerRankEntry } from '../messages';

export function bestHeroOf({ besthero }: PlayerRankEntry) {
  const { heroid = 0, adv = 0 } = documentIn<{ heroid?: number; adv?: number }>(besthero, {});
  const name = heroRow(heroid)?.name ?? '';
  // With adv 3 the name ends in +3; an unknown hero stays blank.
  return { heroid, name: name && adv > 0 ? `${name}+${adv}` : name };
}
