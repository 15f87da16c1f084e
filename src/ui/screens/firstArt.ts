import type { ScreenArguments } from './factory';
import type { ScreenName } from './names';

const declared = new Map<ScreenName, (...args: unknown[]) => readonly string[]>();

/**
 * What a screen shows first. Whoever leads to it has it ready: the main screen for as long as it shows an unlocked button
 * that leads there, any other view with `expect`.
 * @param artOf gets the arguments with which the screen will open, as far as they are known
 */
export function firstArt<Name extends ScreenName>(
  name: Name,
  artOf: (...args: ScreenArguments<Name>) => readonly string[],
) {
  declared.set(name, artOf as (...args: unknown[]) => readonly string[]);
}

export const firstArtOf = (name: ScreenName, args: readonly unknown[] = []) => declared.get(name)?.(...args) ?? [];
