/** The marks that say how far a hero or a piece of equipment has come. */
import type { EquipRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import type { Label } from '@/engine';
import { TEXT_ROLE_REBIRTH } from '../texts';

type Words = Pick<Label, 'text' | 'color'>;

export const GRADE_COLOR = '#fff000';
const SOUL_COLOR = '#17d9ff';
/** "+3", and nothing at 0. */
export const advanceMark = (level: number) => (level > 0 ? `+${level}` : '');

/** "+3", "魂+3" or "神". */
export function showHeroAdv(row: { rebirthlv: number } | null, label: Words, level: number) {
  if (!row) return;
  label.text = (TEXT_ROLE_REBIRTH[row.rebirthlv] ?? '') + advanceMark(level);
  label.color = row.rebirthlv === 1 ? SOUL_COLOR : GRADE_COLOR;
}

/** "+3" or "卓越+3". One step beyond either end of its tier, the mark is that of the neighbouring tier. */
export function showGameAdv(row: EquipRow | null, label: Words, level: number) {
  if (!row) return;
  const tier = (id: number) => getJsonDataById(res.Json.JSON_EquipData, 'id', id);
  const mark = (of: EquipRow | null, shown: number) =>
    (typeof of?.bname === 'string' ? of.bname : '') + advanceMark(shown);
  label.color = GRADE_COLOR;
  if (row.lvcondition !== NONE && level > row.lvcondition) label.text = mark(tier(row.evolutionid), 0);
  else label.text = level < 0 ? mark(tier(row.degenerationid), row.lvcondition) : mark(row, level);
}
