import type { ScreenName } from './factory';

type ArtOf = (...args: number[]) => readonly string[];

const declared = new Map<ScreenName, ArtOf>();

/** What a screen shows first. The main screen has it ready for as long as it shows an unlocked button that leads there. */
export function firstArt(name: ScreenName, artOf: ArtOf) {
  declared.set(name, artOf);
}

export const firstArtOf = (name: ScreenName, args: readonly number[] = []) => declared.get(name)?.(...args) ?? [];
