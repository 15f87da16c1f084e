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
