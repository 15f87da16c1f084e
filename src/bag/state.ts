/*
 * Passes the outcome of hero growth and of equipment level changes on to `bagChange`, and for
 * pieces also to the line-up. The handlers are registered while the module loads, so it has to be
 * imported for that effect alone. Both single pieces and whole lists of them go through
 * `changePieces`.
 */
import type { EquipRecord } from '@/core/heroes/records';
import { NONE } from '@/core/numbers';
import { LVDOWN_EQUIP, LVUP_AUTO, LVUP_EQUIP } from '@/growth/messages';
import { onHeroGrown } from '@/growth/state';
import { bagChange } from '@/session/bagChange';
import { apply } from '@/session/line';
import { _InitRoleData, role } from '@/session/lineUp';

/** Tells the lists and the line-up that pieces have changed. */
export function changePieces(changed: readonly EquipRecord[], consumed = NONE) {
  // An empty place holds -1 instead of a record; it matches nothing, so the mapping below leaves
  // it as it is.
  const newer = (piece: EquipRecord | -1) =>
    changed.find(({ uniqueid }) => piece !== NONE && uniqueid === piece.uniqueid);
  for (const [index, { equip }] of role.get().entries()) {
    if (equip.some(newer)) _InitRoleData(index, { equip: equip.map((piece) => newer(piece) ?? piece) });
  }
  // Without a consumed piece `gone` is `[NONE]`, not an empty list.
  bagChange.set({ changed, gone: [consumed] });
}

onHeroGrown((hero, consumed) => bagChange.set({ changed: [hero], gone: [consumed] }));
apply(LVUP_EQUIP, { done: ({ record, consumed }) => record && changePieces([record], consumed) });
apply(LVUP_AUTO, { done: ({ record }) => record && changePieces(record) });
apply(LVDOWN_EQUIP, { done: ({ record }) => record && changePieces([record]) });
