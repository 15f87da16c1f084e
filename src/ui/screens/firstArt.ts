import type { ScreenName } from './names';

type ArtOf = (...args: number[]) => readonly string[];

const declared = new Map<ScreenName, ArtOf>();

/**
 * What a screen shows first. Whoever leads to it has it ready: the main screen for as long as it shows an unlocked button
 * that leads there, any other view with `expect`.
 */
export function firstArt(name: ScreenName, artOf: ArtOf) {
  declared.set(name, artOf);
}

export const firstArtOf = (name: ScreenName, args: readonly number[] = []) => declared.get(name)?.(...args) ?? [];
