export type Random = () => number;

/** Numbers from 0 up to 1 that are the same in every run, so that a picture or a tune never changes by itself. */
export function seededRandom(seed: number): Random {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let bits = Math.imul(state ^ (state >>> 15), 1 | state);
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits;
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** The entry for any whole number, counting round and round the list. */
export function cycle<T>(list: readonly T[], index: number): T {
  const entry = list.at(index % list.length);
  if (entry === undefined) throw new Error('An empty list has no entries to go round');
  return entry;
}
