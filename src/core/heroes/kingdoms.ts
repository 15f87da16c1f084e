/** Each kingdom beats the next: Qun, Wu, Shu, Wei, and Qun again. */
export const KINGDOM_CYCLE = [4, 3, 2, 1, 4];
