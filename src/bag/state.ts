import { bagChange } from '@/core/bag/change';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { customEvent, EventName } from '@/core/events';
import { changeRole, role } from '@/core/heroes/lineUp';
import type { EquipRecord } from '@/core/heroes/records';
import { apply } from '@/core/net';
import { NONE } from '@/core/numbers';
import { gameData } from '@/core/session';
import { LVDOWN_EQUIP, LVUP_AUTO, LVUP_EQUIP } from '@/growth/messages';
import { onHeroGrown } from '@/growth/state';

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
apply(LVUP_EQUIP, { done: ({ record, consumed }) => record && changePieces([record], consumed) });
apply(LVUP_AUTO, { done: ({ record }) => record && changePieces(record) });
apply(LVDOWN_EQUIP, { done: ({ record }) => record && changePieces([record]) });

apply(CMD_BAG_ITEM_USE, {
  done({ levy }) {
    if (!levy) return;
    gameData.game.levy.set(levy);
    customEvent.emit(EventName.Event_TAX_TIP);
  },
});
