/** A whole number from low to high; the two bounds come half as often as the values between. For looks only. */
export const random = (low: number, high: number) => low + Math.round(Math.random() * (high - low));
