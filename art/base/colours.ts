/*
 * Splits colours into red, green and blue from 0 to 255, works on each channel and joins them
 * again.
 */
import { lerp } from './geometry';

// Arithmetic on colours that are written as #rrggbb.

export function channels(colour: string): [red: number, green: number, blue: number] {
  // Needs all six digits; #FF8000 gives 255, 128 and 0.
  const value = Number.parseInt(colour.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
}

/**
 * Rounds but does not clamp, so values must lie within 0 to 255.
 */
export const hex = (values: number[]) =>
  `#${values.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;

export function mix(from: string, to: string, share: number): string {
  const target = channels(to);
  return hex(channels(from).map((value, index) => lerp(value, target[index] ?? 0, share)));
}

export function multiply(colour: string, by: string): string {
  const factors = channels(by);
  return hex(channels(colour).map((value, index) => (value * (factors[index] ?? 0)) / 255));
}
