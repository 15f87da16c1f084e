import type { EquipRecord } from '@/core/heroes/records';
import { bagChange } from '@/session/bagChange';
import { state } from '@/session/state';
import type { View } from '@/ui/screens';
import { changePieces } from '../state';

/** The piece that a screen works on, kept true while it is open, whoever changes it. */
export function pieceSubject(view: View, record: EquipRecord) {
  const piece = state(record);
  view.own(
    bagChange.watch(({ changed }) => {
      const newer = changed.find(({ uniqueid }) => uniqueid === record.uniqueid);
      if (newer) piece.set({ ...piece.get(), ...newer });
    }),
  );
  return {
    get: piece.get,
    watch: piece.watch,
    change: (members: Partial<EquipRecord>, consumed?: number) =>
      changePieces([{ ...piece.get(), ...members }], consumed),
  };
}

export type PieceSubject = ReturnType<typeof pieceSubject>;
