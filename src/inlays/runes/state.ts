/*
 * Turns the answers to feeding, advancing and demoting a rune into one bagChange: the new record,
 * and the unique ids of runes that are gone.
 */
import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import { bagChange } from '@/session/bagChange';
import { apply } from '@/session/line';
import { CMD_RUNE_BACK, CMD_RUNE_LV } from './messages';

apply(CMD_RUNE_LV, {
  done({ consumed, record }) {
    const fedRunes = (fed: Reward[]) => fed.filter(({ type }) => type === ITEM_TYPE.TYPE_符石).map(({ id }) => id);
    // A level consumes a list, an advance one rune: `consumed: 2` gives `gone: [2]`.
    bagChange.set({ changed: [record], gone: Array.isArray(consumed) ? fedRunes(consumed) : [consumed] });
  },
});
apply(CMD_RUNE_BACK, { done: ({ record }) => bagChange.set({ changed: [record], gone: [] }) });
