import { heroRow } from '@/core/heroes/tables';
import { documentIn } from '@/core/net';
import { TEXT_CHAT_SERVER } from '@/core/texts';
import type { Champion } from '@/ui/kit/ChampionCard';
import type { Ranked } from '@/ui/kit/Ranking';
import type { Entrant, RankedEntrant } from './messages';
import { TEXT_YWSW_RANK_LAB_2 } from './texts';

/** Without a readable record there is no `heroid`. */
export const bestHeroOf = ({ besthero }: Pick<Entrant, 'besthero'>) =>
  documentIn<{ heroid?: number; adv?: number }>(besthero, {});

export const serverOf = ({ sid }: { sid?: number }) => `${sid}${TEXT_CHAT_SERVER}`;

export const rowOf = (entrant: RankedEntrant): Ranked => ({
  ...entrant,
  vip: entrant.viplv,
  note: TEXT_YWSW_RANK_LAB_2 + entrant.fight,
  value: serverOf(entrant),
});

export function championOf(entrant: RankedEntrant | undefined, title: string): Champion | undefined {
  if (!entrant) return undefined;
  const { heroid = 0, adv = 0 } = bestHeroOf(entrant);
  const heroName = heroRow(heroid)?.name;
  const note = heroName && adv > 0 ? `${heroName}+${adv}` : heroName;
  const { name, head, viplv, fight } = entrant;
  return { name, head, vip: viplv, title, note, hero: heroid, power: fight };
}
