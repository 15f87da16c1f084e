import type { Document, Store } from './store';

/** Private copies of the slices that one turn touches. Nothing counts until `save`. */
export class Draft {
  private readonly opened = new Map<string, Map<string, object>>();

  constructor(private readonly store: Store) {}

  /** Members that an older save lacks take their defaults. */
  slice<T extends object>(documentName: string, name: string, defaults: () => T): T {
    const slices = this.opened.get(documentName) ?? new Map<string, object>();
    this.opened.set(documentName, slices);
    let slice = slices.get(name);
    if (!slice) {
      const json = this.store.read(documentName)[name];
      const saved = json === undefined ? undefined : (JSON.parse(json) as T);
      slice = Array.isArray(saved) ? saved : Object.assign(defaults(), saved);
      slices.set(name, slice);
    }
    return slice as T;
  }

  save() {
    const changed = new Map<string, Document>();
    for (const [documentName, slices] of this.opened) {
      const saved = this.store.read(documentName);
      const texts = [...slices].map(([name, slice]) => [name, JSON.stringify(slice)] as const);
      if (texts.some(([name, text]) => saved[name] !== text)) {
        changed.set(documentName, { ...saved, ...Object.fromEntries(texts) });
      }
    }
    if (changed.size > 0) this.store.write(changed);
  }
}
