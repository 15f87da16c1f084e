/** In messages, records and tables: no hero, no city, no time, or whatever else a number stands for. */
export const NONE = -1;
/** The whole, in basis points. */
export const BASIS = 10_000;

/** `least` wins where the bounds cross. */
export const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

/** The whole numbers from `first` to `last`. */
export const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

export const sumOf = <T>(list: readonly T[], amount: (entry: T) => number) =>
  list.reduce((sum, entry) => sum + amount(entry), 0);

/** The entry with the least amount, the first of equals. The list must not be empty. */
export function leastBy<T>(list: readonly T[], amount: (entry: T) => number) {
  const amounts = list.map(amount);
  return list[amounts.indexOf(Math.min(...amounts))] as T;
}

/** A whole number from low to high; the two bounds come half as often as the values between. For looks only. */
export const random = (low: number, high: number) => low + Math.round(Math.random() * (high - low));

export const pickOne = <T>(list: readonly T[]) => list[random(0, list.length - 1)] as T;

/** The price of `count` more, when the n-th of the day costs `priceOf(n)` and `bought` are bought already. */
export const steppedPrice = (priceOf: (nth: number) => number, bought: number, count: number) =>
  sumOf(range(bought + 1, bought + count), priceOf);
