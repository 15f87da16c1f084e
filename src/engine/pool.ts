export interface Pool<T> {
  /** One that was given back, or a new one. */
  take(): T;
  /** Giving the same one back twice keeps it once. */
  give(item: T): void;
}

const spares = new Map<string, Set<unknown>>();

/** Pools of the same key share their spares. */
export function pool<T>(key: string, create: () => T): Pool<T> {
  const spare = (spares.get(key) ?? new Set()) as Set<T>;
  spares.set(key, spare);
  return {
    take() {
      for (const item of spare) {
        spare.delete(item);
        return item;
      }
      return create();
    },
    give: (item) => void spare.add(item),
  };
}
