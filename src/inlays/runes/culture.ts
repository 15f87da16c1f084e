/** What the pages of a rune's culture share. */
import type { RuneEntry } from '@/core/bag/entries';
import { type Rune, runeEffectName, runePercent } from '@/core/bag/runes';
import { TEXT_RUNE_MSG5, TEXT_RUNE_MSG7 } from '@/core/texts';
import { says } from '@/ui/feedback';
import { handlersOf } from '@/ui/kit/bagListings';
import type { Change } from '@/ui/kit/ChangeLines';
import type { PageRequest } from '@/ui/kit/pagedList';
import { COMMON_REFUSALS } from '@/ui/rewards';
import type { View } from '@/ui/screens';
import { CMD_RUNE_NUM } from './messages';
import * as texts from './texts';

/**
 * The keys match outcome names of CMD_RUNE_LV, which picks the message by them. Those written here
 * win over entries of the same name from COMMON_REFUSALS.
 */
export const NOT_GROWN = {
  ...COMMON_REFUSALS,
  noItems: says(texts.TEXT_RUNE_MSG4),
  limit: says(TEXT_RUNE_MSG5),
  levelTooLow: says(TEXT_RUNE_MSG7),
  impossible: says(texts.TEXT_RUNE_MSG8),
  advanceLimit: says(texts.TEXT_RUNE_MSG9),
};

export const CHANGE_HEADS = [texts.TEXT_RUNE_LV_INFO1, texts.TEXT_RUNE_LV_INFO2] as const;

/**
 * Without `after` the line shows the present value alone: `after && …` then yields undefined
 * instead of asking for the percent of nothing.
 */
export const runeChanges = (now: Rune, after?: Rune): Change[] => [
  { name: runeEffectName(now), now: runePercent(now), after: after && runePercent(after) },
];

/** For a grid's `showPages`; `kind` is a `RUNE_TAB_TYPE`. */
export function runeMaterialPages<Entry>(view: View, kind: number, { uniqueid }: RuneEntry) {
  // The unique id is taken out once, so all pages asked for through this function belong to the
  // rune it was made with.
  return (page: PageRequest<Entry>) =>
    view.ask(CMD_RUNE_NUM, { kind, start: page.start, end: page.end, uniqueid }, handlersOf(page));
}
