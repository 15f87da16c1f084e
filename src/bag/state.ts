import { customEvent, EventName } from '@/core/events';
import { apply } from '@/core/net';
import { gameData } from '@/core/session';
import { state } from '@/core/state';
import { CMD_BAG_ITEM_USE } from './messages';

export interface BagChange {
  /** Newer records, or as much of them as the server has told. */
  changed: readonly { uniqueid: number }[];
  /** The unique ids of what was used up. */
  gone: readonly number[];
}

/** The client keeps no copy of the bag. Whatever changes an entry says so here, and the open lists follow. */
export const bagChange = state<BagChange>(() => ({ changed: [], gone: [] }));

apply(CMD_BAG_ITEM_USE, {
  1({ levy }) {
    if (!levy) return;
    gameData.game.levy.set(levy);
    customEvent.emit(EventName.Event_TAX_TIP);
  },
});
