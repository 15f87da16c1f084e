/** Stands in where the browser refuses storage (private windows, embedded pages): values then last for the run. */
const unsaved = new Map<string, string>();

export const storage = {
  get(key: string): string | undefined {
    try {
      return unsaved.get(key) ?? localStorage.getItem(key) ?? undefined;
    } catch {
      return undefined;
    }
  },

  set(key: string, value: string) {
    try {
      localStorage.setItem(key, value);
      unsaved.delete(key);
    } catch {
      unsaved.set(key, value);
    }
  },

  /** For what must not outlive its successor: where there is no room for the new value, the old one goes all the same. */
  replace(key: string, value: string) {
    storage.remove(key);
    storage.set(key, value);
  },

  remove(key: string) {
    unsaved.delete(key);
    try {
      localStorage.removeItem(key);
    } catch {
      // Nothing was ever saved there.
    }
  },
};

export const loadDefaultData = (fallback: string, key: string) => storage.get(key) ?? fallback;
