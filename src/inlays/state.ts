import type { RuneEntry } from '@/core/bag/entries';
import { bagChange } from '@/session/bagChange';
import { apply } from '@/session/line';
import { loginState, state } from '@/session/state';
import type { View } from '@/ui/screens';
import { CMD_GEM_EQUIP, type WornJade } from './jade/messages';
import { CMD_RUNE_EQUIP } from './runes/messages';

/** Of the line-up slot that was last asked about. */
export const wornJade = loginState<readonly WornJade[]>(() => []);
/** The server may list those of the other slots too. */
export const wornRunes = loginState<readonly RuneEntry[]>(() => []);

function grown(rune: RuneEntry): RuneEntry {
  const newer = bagChange.get().changed.find(({ uniqueid }) => uniqueid === rune.uniqueid);
  if (!newer) return rune;
  const { lv, exp, adv } = { ...rune, ...newer };
  return { ...rune, lv, exp, adv };
}

apply(CMD_GEM_EQUIP, { done: ({ worn }) => wornJade.set(worn) });
apply(CMD_RUNE_EQUIP, { done: ({ worn }) => wornRunes.set(worn) });
bagChange.watch(() => wornRunes.update((runes) => runes.map(grown)));

/** A screen's one rune, kept true for as long as the screen lives. */
export function runeSubject(view: View, record: RuneEntry) {
  const rune = state(record);
  view.own(bagChange.watch(() => rune.update(grown)));
  return rune;
}
