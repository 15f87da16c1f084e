/** The price of `count` more, when the n-th of the day costs `priceOf(n)` and `bought` are bought already. */
export function steppedPrice(priceOf: (nth: number) => number, bought: number, count: number) {
  let sum = 0;
  for (let nth = bought + 1; nth <= bought + count; nth++) sum += priceOf(nth);
  return sum;
}
