/** Chance that can be repeated: the same seed and the same requests give the same game. */
export class Dice {
  /** @param position is moved by every roll, so that it can be saved */
  constructor(private readonly position: { state: number }) {}

  /** The same rolls whenever the numbers are the same, with nothing to save: `Dice.of(rival.id, round)`. */
  static of(...numbers: number[]) {
    const stir = (state: number, number: number) => new Dice({ state: state ^ number }).next() * 2 ** 32;
    return new Dice({ state: numbers.reduce(stir, 0) });
  }

  /** From 0 up to, but not including, 1. */
  readonly next = () => {
    this.position.state = (this.position.state + 0x9e3779b9) | 0;
    let mixed = this.position.state;
    mixed = Math.imul(mixed ^ (mixed >>> 16), 0x21f0aaad);
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0x735a2d97);
    return ((mixed ^ (mixed >>> 15)) >>> 0) / 2 ** 32;
  };

  /** Both bounds included. */
  between(low: number, high: number) {
    return low + Math.floor(this.next() * (high - low + 1));
  }

  chance(probability: number) {
    return this.next() < probability;
  }

  pick<T>(choices: readonly T[]): T {
    if (choices.length === 0) throw new Error('Nothing to pick from');
    return choices[this.between(0, choices.length - 1)] as T;
  }

  /** The greater its weight, the likelier a choice. */
  weighted<T>(choices: readonly T[], weightOf: (choice: T, index: number) => number): T {
    const weights = choices.map(weightOf);
    let lot = this.next() * weights.reduce((sum, weight) => sum + weight, 0);
    for (const [index, weight] of weights.entries()) {
      lot -= weight;
      if (lot < 0) return choices[index] as T;
    }
    throw new Error('Nothing to pick from');
  }

  shuffled<T>(list: readonly T[]): T[] {
    const lots = list.map((entry) => ({ entry, lot: this.next() }));
    return lots.sort((a, b) => a.lot - b.lot).map(({ entry }) => entry);
  }
}
