import { worldDocument } from '../core/player';
import type { Store } from '../core/store';

/** The world's slices once shared one document. */
export function upgradeSaves(store: Store) {
  const slices = Object.entries(store.read('world'));
  if (slices.length === 0) return;
  const documents = slices.map(([name, json]) => [worldDocument(name), { [name]: json }] as const);
  store.write(new Map([...documents, ['world', {}]]));
}
