/*
 * Turns the answers to rune orders into bag changes: the rune in its new form, and the ids of
 * those used up.
 */
import { bagChange } from '@/core/bag/change';
import { ITEM_TYPE } from '@/core/enums';
import { apply } from '@/core/net';
import type { Reward } from '@/core/session';
import { CMD_RUNE_BACK, CMD_RUNE_LV } from './messages';

apply(CMD_RUNE_LV, {
  done({ consumed, record }) {
    const fedRunes = (fed: Reward[]) => fed.filter(({ type }) => type === ITEM_TYPE.TYPE_符石).map(({ id }) => id);
    // An advance that devours rune 7 gives `gone: [7]`; a level gives the ids of the runes in its
    // list and leaves out plain items.
    bagChange.set({ changed: [record], gone: Array.isArray(consumed) ? fedRunes(consumed) : [consumed] });
  },
});
apply(CMD_RUNE_BACK, { done: ({ record }) => bagChange.set({ changed: [record], gone: [] }) });
