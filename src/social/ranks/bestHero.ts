import { heroRow } from '@/core/heroes/tables';
import type { PlayerRankEntry } from '../messages';

export function bestHeroOf({ besthero }: PlayerRankEntry) {
  const { heroid = 0, adv = 0 }: { heroid?: number; adv?: number } = JSON.parse(besthero || '{}') ?? {};
  const name = heroRow(heroid)?.name ?? '';
  return { heroid, name: name && adv > 0 ? `${name}+${adv}` : name };
}
