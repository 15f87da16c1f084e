import { itemsOf, type Reward } from '@/core/rewards';
import { ITEM_TYPE } from '../enums';
import * as formulas from '../formulas/growth';
import { statisticName } from '../heroes/statisticTable';
import { res } from '../res';
import { getJsonDataById } from '../tables';

export const TALISMAN = 51020;

export interface Rune {
  runeid: number;
  lv: number;
  adv: number;
}

/** One sheet of paper, or one rune with its table id as `id`. */
export interface FeedEntry {
  type: number;
  id: number;
  uniqueid?: number;
  exp: number;
}

export const runeRow = ({ runeid }: Pick<Rune, 'runeid'>) => getJsonDataById(res.Json.JSON_SymbolData, 'id', runeid);
export const runeQuality = (rune: Rune) => runeRow(rune)?.quality ?? 0;
export const runeCostRow = (rune: Rune) => getJsonDataById(res.Json.JSON_SymbolCost, 'quality', runeQuality(rune));

/** In basis points. */
export function runeValue(rune: Rune) {
  const row = runeRow(rune);
  if (!row) return 0;
  return (
    formulas.lingfushngjishuxing(rune.lv, row.attributenum, row.attributenumup) +
    formulas.lingfushengjieshuxing(rune.adv, row.advancednum, row.advancedup)
  );
}

/** "攻击：", for its percent to follow. */
export function runeEffectName(rune: Rune) {
  const row = runeRow(rune);
  return row ? `${statisticName(row.attributetype)}：` : '';
}

export const runePercent = (rune: Rune) => `${runeValue(rune) / 100}%`;

export const isAtTopLevel = (rune: Rune) => rune.lv >= (runeCostRow(rune)?.lvlimit ?? 0);

export function expNeeded(rune: Rune) {
  const { lvbasecost = 0, lvgrowthcost = 0 } = runeCostRow(rune) ?? {};
  return formulas.lingfushengjihaufei(rune.lv, lvbasecost, lvgrowthcost);
}

const talismans = (num: number) => itemsOf(TALISMAN, num);

/** What the next advance takes beside a rune; nothing where there is no further one. */
export function advanceCost(rune: Rune) {
  const row = runeCostRow(rune);
  if (row?.judge !== 1 || rune.adv >= row.adlimit) return undefined;
  return talismans(formulas.lingfujinjiehuafei(rune.adv, row.adbasecost, row.adgrowthcost));
}

export function demotionRefund(rune: Rune): Reward[] {
  const row = runeCostRow(rune);
  if (!row) return [];
  const card = row.degtype > 0 ? [{ type: row.degtype, id: row.deg, num: row.degnnum }] : [];
  return [talismans(formulas.lingfutuijie(rune.adv, row.degadbasecost, row.degenerationnum)), ...card];
}

/** How a request names an entry: a rune by its unique id, paper by its item. */
export const materialId = ({ type, id, uniqueid = -1 }: FeedEntry) => (type === ITEM_TYPE.TYPE_符石 ? uniqueid : id);

/** Sheets of one paper become one object with their number. */
export function materialOf(entries: readonly FeedEntry[]) {
  const material: Reward[] = [];
  for (const entry of entries) {
    const same = material.find(({ type, id }) => type === entry.type && id === materialId(entry));
    if (same) same.num++;
    else material.push({ type: entry.type, id: materialId(entry), num: 1 });
  }
  return material;
}

/** The entries that a feeding has used up: of each paper the first so many. */
export const entriesConsumed = (entries: readonly FeedEntry[], consumed: readonly Reward[]) =>
  consumed.flatMap(({ type, id, num }) =>
    entries.filter((entry) => entry.type === type && materialId(entry) === id).slice(0, num),
  );

export const RUNE_LVOP_TYPE = { TYPE_LV: 0, TYPE_ADV: 1 } as const;

/** The tabs of a rune's culture, and the kinds of its material. */
export const RUNE_TAB_TYPE = RUNE_LVOP_TYPE;
