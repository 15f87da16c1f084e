/** How a screen gets at what lies in the bag. */

import type { BAGLAYER_TYPE, EntryOfKind, ItemEntry, Material } from '@/core/bag/entries';
import { ALL_ITEMS, CMD_BAG_HERO_LVUP, CMD_BAG_INFO, CMD_BAG_MATERIAL } from '@/core/bag/messages';
import { silent } from '@/core/net';
import { bagChange } from '@/session/bagChange';
import { showError } from '../feedback';
import type { View } from '../screens';
import type { Picker } from './Picker';
import type { PagedList, PageRequest } from './pagedList';
import { anyOf } from './refusals';

/** The reply handlers that hand a listing's page to its request. */
export function handlersOf<Entry>({ arrived, failed }: PageRequest<Entry>) {
  return {
    done: ({ entries, total }: { entries: unknown[]; total: number }) =>
      arrived({ entries: entries as Entry[], total }),
    other: anyOf({ failed: showError }, failed),
  };
}

/** For a grid's `showPages`. `CMD_BAG_INFO` explains the filters. */
export function bagPages<Kind extends BAGLAYER_TYPE>(view: View, kind: Kind, filter?: number, subfilter?: number) {
  return (page: PageRequest<EntryOfKind[Kind]>) =>
    view.ask(CMD_BAG_INFO, { kind, start: page.start, end: page.end, filter, subfilter }, handlersOf(page));
}

export interface MaterialQuery {
  /** A `MIX_TYPE`. */
  kind: number;
  quality: number;
  except: readonly number[];
}

export const materialPages = (view: View, query: MaterialQuery) => (page: PageRequest<Material>) =>
  view.ask(CMD_BAG_HERO_LVUP, { ...query, flag: true, start: page.start, end: page.end }, handlersOf(page));

/** The material that a step takes unless the player chooses another. `take` is not called when there is none. */
export function askFirstMaterial(view: View, query: MaterialQuery, take: (material: Material) => void) {
  const arrived = ({ entries: [first] }: { entries: readonly Material[] }) => first && take(first);
  return materialPages(view, query)({ start: 0, end: 1, arrived, failed: silent });
}

/** All items with their counts, for showing costs: see `countOf`. */
export const askItems = (view: View, take: (items: readonly ItemEntry[]) => void) =>
  view.ask(CMD_BAG_MATERIAL, ALL_ITEMS, { done: ({ entries }) => take(entries), failed: showError });

/** Keeps a listing true while its entries grow or are used up; what has grown is selected. Returns the way to stop. */
export function followBag<Entry extends object>(view: View, picker: Picker<Entry>, pages: PagedList<Entry>) {
  const idOf = (entry: Entry) => ('uniqueid' in entry ? Number(entry.uniqueid) : Number.NaN);
  return view.own(
    bagChange.watch(({ changed, gone }) => {
      const newer = (entry: Entry) => changed.find(({ uniqueid }) => uniqueid === idOf(entry));
      pages.replace((entry) => (newer(entry) ? { ...entry, ...newer(entry) } : entry));
      if (!(picker.selected && newer(picker.selected))) picker.select((entry) => newer(entry) !== undefined);
      pages.remove((entry) => gone.includes(idOf(entry)));
    }),
  );
}
