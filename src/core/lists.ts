/** Servers send an id now as a number and now as text, so here 5 equals "5". */
const equals = (wanted: unknown) => (value: unknown) =>
  value === wanted || (typeof value !== 'object' && typeof wanted !== 'object' && String(value) === String(wanted));

/** The first index of the value, or -1. */
export const indexOfObject = (list: readonly unknown[], value: unknown) => list.findIndex(equals(value));

/** Removes the last occurrence of the value, and tells whether there was one. */
export function removeObject(list: unknown[], value: unknown) {
  const index = list.findLastIndex(equals(value));
  if (index >= 0) list.splice(index, 1);
  return index >= 0;
}

export const insert = <T>(list: T[], index: number, value: T) => void list.splice(index, 0, value);

export const cloneArray = <T>(list: readonly T[]) => [...list];

/** Sorts in place by one field, the largest first unless told otherwise; equal entries keep their order. */
export function CompareKey<Key extends string, Entry extends Record<Key, number | string>>(
  list: Entry[],
  key: Key,
  descending = true,
): Entry[] {
  const order = descending ? -1 : 1;
  return list.sort((a, b) => (a[key] === b[key] ? 0 : a[key] > b[key] ? order : -order));
}

export const getJsonLength = (record: object) => Object.keys(record).length;
