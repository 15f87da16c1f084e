/** By item type: what "go" does in place of following its link, where only a feature knows which screen is due. */
export const ownWays = new Map<number, () => void>();
