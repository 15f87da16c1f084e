/** What the bag's cells and its detail panel say of each kind of entry. */

import type { EquipEntry, ItemEntry, JadeEntry, Material, RuneEntry } from '@/core/bag/entries';
import { jadeEffect, jadeReward, jadeRow } from '@/core/bag/jade';
import { type Rune, runeEffectName, runePercent } from '@/core/bag/runes';
import { ITEM_TYPE } from '@/core/enums';
import { format } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { itemsOf } from '@/core/rewards';
import { TEXT_GEM_INFO2 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { getIsRedByKey } from '@/session/redPoints';
import type { Details } from '@/ui/kit/DetailPanel';
import { equipFace, equipLines, type Face, heroFace, heroLines, TAG, wornBy } from '@/ui/kit/faces';
import { advanceMark } from '@/ui/kit/grades';

export type ShownEntry = ItemEntry | Material | RuneEntry | JadeEntry;

/**
 * Set after the spread, so the count stays hidden whatever the reward says.
 */
export const jadeFace = (jewelid: number): Face => ({ ...jadeReward(jewelid), hidesCount: true });

export function runeFace({ runeid, lv, adv }: Rune): Face {
  return { type: ITEM_TYPE.TYPE_符石, id: runeid, num: 1, level: lv, advance: { text: advanceMark(adv) } };
}

/**
 * The kinds are told apart by the id field they carry. Heroes, pieces and items return early,
 * which leaves runes and jades, the two kinds that have an equipform.
 */
export function faceOf(entry: ShownEntry): Face {
  if ('heroid' in entry) return heroFace(entry);
  if ('equipid' in entry) return equipFace(entry);
  if ('dataid' in entry) {
    const red = getIsRedByKey(TIP_TYPE.TYPE_ITEM_USE, 'array', entry.dataid);
    return { ...itemsOf(entry.dataid, entry.num), red };
  }
  const tag = entry.equipform === NONE ? undefined : TAG.worn;
  // The tag is written last, so it replaces one that the face might bring along; undefined means
  // that nobody wears the entry.
  return { ...('runeid' in entry ? runeFace(entry) : jadeFace(entry.jewelid)), tag };
}

/**
 * A rune gives one line, its effect joined to its percentage. A jade gives two, its bonus divided
 * by 100 first, so 300 is passed on as 3; a jade without a row gives none.
 */
function inlayLines(entry: RuneEntry | JadeEntry) {
  if ('runeid' in entry) return [runeEffectName(entry) + runePercent(entry)];
  const row = jadeRow(entry);
  return row ? [jadeEffect(row), format(TEXT_GEM_INFO2, row.basiccombat / 100)] : [];
}

/**
 * An empty equipname falls back to the name in the hero's row. If that is missing too, the note is
 * empty instead of naming nobody.
 */
function wearerNote({ equiphero, equipname }: EquipEntry) {
  const name = equiphero === NONE ? undefined : equipname || heroRow(equiphero)?.name;
  return name ? wornBy(name) : '';
}

/**
 * Uses the same order of checks as faceOf. An item has neither lines nor a note here, and a hero
 * has no note.
 */
export function detailsOf(entry: ShownEntry): Details {
  if ('heroid' in entry) return { lines: heroLines(entry) };
  if ('equipid' in entry) return { lines: equipLines(entry), note: wearerNote(entry) };
  if ('dataid' in entry) return {};
  return { lines: inlayLines(entry), note: entry.equipform === NONE ? '' : wornBy(entry.equipname) };
}

/** What is about to be used up: its row in battle is no matter, and a first level goes without saying. */
export function materialFace(material: Material): Face {
  const face = faceOf(material);
  // These members override those of the face: level 1 becomes undefined, while level 2 is kept.
  return { ...face, level: material.lv > 1 ? material.lv : undefined, badge: 'heroid' in material ? '' : face.badge };
}
