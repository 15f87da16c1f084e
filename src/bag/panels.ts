/** What the bag's cells and its detail panel say of each kind of entry. */
import { ITEM_TYPE } from '@/core/enums';
import { lingfushengjieshuxing, lingfushngjishuxing } from '@/core/formulas/growth';
import { heroRow } from '@/core/heroes/tables';
import { getIsRedByKey } from '@/core/redPoints';
import { res } from '@/core/res';
import { TIP_TYPE } from '@/core/session';
import { getJsonDataById } from '@/core/tables';
import { TEXT_RUNE_EFFECT } from '@/core/texts';
import type { Details } from '@/ui/kit/DetailPanel';
import { equipFace, equipLines, type Face, heroFace, heroLines, TAG, wornBy } from '@/ui/kit/faces';
import type { EquipEntry, ItemEntry, Material, RuneEntry } from './entries';

export type ShownEntry = ItemEntry | Material | RuneEntry;

export function faceOf(entry: ShownEntry): Face {
  if ('heroid' in entry) return heroFace(entry);
  if ('equipid' in entry) return equipFace(entry);
  if ('dataid' in entry) {
    const red = getIsRedByKey(TIP_TYPE.TYPE_ITEM_USE, 'array', entry.dataid);
    return { type: ITEM_TYPE.TYPE_ITEM, id: entry.dataid, num: entry.num, red };
  }
  const advance = { text: entry.adv > 0 ? `+${entry.adv}` : '' };
  const tag = entry.equipform === -1 ? undefined : TAG.worn;
  return { type: ITEM_TYPE.TYPE_符石, id: entry.runeid, num: 1, level: entry.lv, advance, tag };
}

function runeLines({ runeid, lv, adv }: RuneEntry) {
  const row = getJsonDataById(res.Json.JSON_SymbolData, 'id', runeid);
  if (!row) return [];
  const basisPoints =
    lingfushngjishuxing(lv, row.attributenum, row.attributenumup) +
    lingfushengjieshuxing(adv, row.advancednum, row.advancedup);
  return [`${TEXT_RUNE_EFFECT[row.attributetype] ?? ''}${basisPoints / 100}%`];
}

function wearerNote({ equiphero, equipname }: EquipEntry) {
  const name = equiphero === -1 ? undefined : equipname || heroRow(equiphero)?.name;
  return name ? wornBy(name) : '';
}

export function detailsOf(entry: ShownEntry): Details {
  if ('heroid' in entry) return { lines: heroLines(entry) };
  if ('equipid' in entry) return { lines: equipLines(entry), note: wearerNote(entry) };
  if ('dataid' in entry) return {};
  return { lines: runeLines(entry), note: entry.equipform === -1 ? '' : wornBy(entry.equipname) };
}
