/*
 * Keeps the levies and the levy tokens in step with the server. Handlers registered on load store
 * what each answer brings, and open screens redraw from these stores.
 */
import { ITEM } from '@/core/bag/entries';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import type { Levy } from '@/core/records';
import { gameData } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_TAX_CARD_BUY, CMD_TAX_COLLECT, CMD_TAX_INFO, type Tokens } from './messages';

/** Their number is unknown until the levy screen has asked. */
export const levyTokens = loginState<Tokens & { dataid: number }>(() => ({ dataid: ITEM.levyToken }));

/**
 * An empty record means none left: the known id stays, so the token can still be shown and bought,
 * and the number becomes 0.
 */
const takeTokens = (card: Tokens) =>
  levyTokens.update(({ dataid }) => (card.dataid ? { dataid: card.dataid, num: card.num ?? 0 } : { dataid, num: 0 }));

function takeStock({ levy, card }: { levy: Levy; card: Tokens }) {
  gameData.game.levy.set(levy);
  takeTokens(card);
}

apply(CMD_TAX_INFO, { done: takeStock });
apply(CMD_TAX_CARD_BUY, { done: takeStock });
apply(CMD_TAX_COLLECT, { done: ({ levy }) => gameData.game.levy.set(levy) });
apply(CMD_BAG_ITEM_USE, {
  done({ id, left, levy }) {
    if (levy) gameData.game.levy.set(levy);
    // Other items pass through this command too and must not overwrite the token count.
    if (id === levyTokens.get().dataid) takeTokens(left);
  },
});
