/*
 * Collects the shots of all features by name while the module loads, so that a lookup finds a
 * declared one or falls back to simply opening the screen.
 */
import type { Shot, Shots } from '.';

const files = import.meta.glob<Shots>('../**/*.shots.ts', { eager: true, import: 'shots' });

export const declaredShots = new Map<string, Shot>();
for (const [file, shots] of Object.entries(files)) {
  for (const [name, shot] of Object.entries(shots)) {
    // Names span all files: without this, the later shot would silently replace the earlier.
    if (declaredShots.has(name)) throw new Error(`${file} declares the shot ${name} a second time`);
    declaredShots.set(name, typeof shot === 'function' ? { script: shot } : shot);
  }
}

/** A screen that needs neither arguments nor preparation needs no declaration. */
export function shotOf(name: string): Shot {
  return (
    declaredShots.get(name) ?? {
      async script(game) {
        await game.begin();
        // For 'GameLayer', `begin` has already led there.
        if (!(await game.isOpen(name))) await game.open(name);
      },
    }
  );
}
