import { ITEM_TYPE } from '@/core/enums';
import { customEvent, EventName } from '@/core/events';
import { changeRole, role } from '@/core/heroes/lineUp';
import type { EquipRecord } from '@/core/heroes/records';
import { apply } from '@/core/net';
import { gameData, type Reward } from '@/core/session';
import { state } from '@/core/state';
import { LVDOWN_EQUIP, LVUP_AUTO, LVUP_EQUIP, NONE } from '@/growth/messages';
import { onHeroGrown } from '@/growth/state';
import { CMD_RUNE_BACK, CMD_RUNE_LV } from '@/power/runes/messages';
import { CMD_BAG_ITEM_USE } from './messages';

export interface BagChange {
  /** Newer records, or as much of them as the server has told. */
  changed: readonly { uniqueid: number }[];
  /** The unique ids of what was used up. */
  gone: readonly number[];
}

/** The client keeps no copy of the bag. Whatever changes an entry says so here, and the open lists follow. */
export const bagChange = state<BagChange>(() => ({ changed: [], gone: [] }));

/** Tells the lists and the line-up that pieces have changed. */
export function changePieces(changed: readonly EquipRecord[], consumed = NONE) {
  const newer = (piece: EquipRecord | -1) =>
    changed.find(({ uniqueid }) => piece !== -1 && uniqueid === piece.uniqueid);
  for (const [index, { equip }] of role.get().entries()) {
    if (equip.some(newer)) changeRole(index, { equip: equip.map((piece) => newer(piece) ?? piece) });
  }
  bagChange.set({ changed, gone: [consumed] });
}

onHeroGrown((hero, consumed) => bagChange.set({ changed: [hero], gone: [consumed] }));
apply(LVUP_EQUIP, { 1: ({ record, consumed }) => record && changePieces([record], consumed) });
apply(LVUP_AUTO, { 1: ({ record }) => record && changePieces(record) });
apply(LVDOWN_EQUIP, { 1: ({ record }) => record && changePieces([record]) });

apply(CMD_RUNE_LV, {
  1({ consumed, record }) {
    const fedRunes = (fed: Reward[]) => fed.filter(({ type }) => type === ITEM_TYPE.TYPE_符石).map(({ id }) => id);
    bagChange.set({ changed: [record], gone: Array.isArray(consumed) ? fedRunes(consumed) : [consumed] });
  },
});
apply(CMD_RUNE_BACK, { 1: ({ record }) => bagChange.set({ changed: [record], gone: [] }) });

apply(CMD_BAG_ITEM_USE, {
  1({ levy }) {
    if (!levy) return;
    gameData.game.levy.set(levy);
    customEvent.emit(EventName.Event_TAX_TIP);
  },
});
