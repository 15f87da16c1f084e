/*
 * Turns what a candidate adds as a support hero into text of up to three lines, joining the stats
 * that gain something in pairs.
 */
import { format } from '@/core/format';
import { fetterGain, supportBonus } from '@/core/heroes/slots';
import { COUNTHERO_TYPE } from '@/core/heroes/statistics';
import type { SupportHero } from '../messages';
import * as texts from '../texts';

const { TYPE_HP, TYPE_ATK, TYPE_DEF, TYPE_RES } = COUNTHERO_TYPE;

const LINES = [
  [
    [TYPE_HP, texts.TEXT_ROLE_HELP_INFO1],
    [TYPE_ATK, texts.TEXT_ROLE_HELP_INFO2],
  ],
  [
    [TYPE_DEF, texts.TEXT_ROLE_HELP_INFO3],
    [TYPE_RES, texts.TEXT_ROLE_HELP_INFO4],
  ],
] as const;

/** What a candidate would bring these heroes: up to two lines for their fetters, then his own bonus. */
export function CountShow(candidate: Pick<SupportHero, 'heroid' | 'adv'>, heroids: readonly number[]) {
  const fetters = LINES.map((line) =>
    line
      .flatMap(([type, text]) => {
        const gain = fetterGain(candidate.heroid, heroids, type);
        // Gains are shown divided by 100, so 1500 reads 15. A zero gives an empty array, which
        // flatMap drops before the join.
        return gain === 0 ? [] : format(text, gain / 100);
      })
      .join(','),
  );
  // A pair without gains is an empty string here, and filtering it out avoids a blank line.
  return [...fetters.filter(Boolean), format(texts.TEXT_ROLE_HELP_INFO5, supportBonus(candidate) / 100)].join('\n');
}
