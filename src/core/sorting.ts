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
