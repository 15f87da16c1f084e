import type { Document, Store } from './store';

/** Saved beside a slice's members: the names of those that were deleted, so that no default brings them back. */
const DELETED = '$deleted';

interface Opened {
  slice: object;
  /** The members that would come back if they were merely missing. */
  defaulted: string[];
}

function open(json: string | undefined, defaults: () => object): Opened {
  const saved = json === undefined ? {} : JSON.parse(json);
  if (Array.isArray(saved)) return { slice: saved, defaulted: [] };
  const { [DELETED]: deleted = [], ...members } = saved;
  const slice = defaults() as Record<string, unknown>;
  if (Array.isArray(slice)) return { slice, defaulted: [] };
  const defaulted = Object.keys(slice).filter((key) => slice[key] !== undefined);
  for (const key of deleted) delete slice[key];
  return { slice: Object.assign(slice, members), defaulted: [...new Set([...deleted, ...defaulted])] };
}

function textOf({ slice, defaulted }: Opened) {
  const deleted = defaulted.filter((key) => (slice as Record<string, unknown>)[key] === undefined);
  return JSON.stringify(deleted.length > 0 ? { ...slice, [DELETED]: deleted } : slice);
}

/** Private copies of the slices that one turn touches. Nothing counts until `save`. */
export class Draft {
  private readonly opened = new Map<string, Map<string, Opened>>();

  constructor(private readonly store: Store) {}

  /** Members that an older save lacks take their defaults; those that were deleted stay away. */
  slice<T extends object>(documentName: string, name: string, defaults: () => T): T {
    const slices = this.opened.get(documentName) ?? new Map<string, Opened>();
    this.opened.set(documentName, slices);
    const opened = slices.get(name) ?? open(this.store.read(documentName)[name], defaults);
    slices.set(name, opened);
    return opened.slice as T;
  }

  /** Another draft of what is saved, without this one's changes. */
  blank() {
    return new Draft(this.store);
  }

  get hasChanged() {
    return this.changes().size > 0;
  }

  save() {
    const changed = this.changes();
    if (changed.size > 0) this.store.write(changed);
  }

  private changes() {
    const changed = new Map<string, Document>();
    for (const [documentName, slices] of this.opened) {
      const saved = this.store.read(documentName);
      const texts = [...slices].map(([name, opened]) => [name, textOf(opened)] as const);
      if (texts.some(([name, text]) => saved[name] !== text)) {
        changed.set(documentName, { ...saved, ...Object.fromEntries(texts) });
      }
    }
    return changed;
  }
}
