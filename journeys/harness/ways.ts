import * as names from '@/ui/screens/names';
import type { Shot, Shots, Way, Ways } from '.';

const files = import.meta.glob<{ ways?: Ways; shots?: Shots }>('../**/*.shots.ts', { eager: true });

/** A picture that can be taken: the end of a way from the main screen, or of a shot in a page of its own. */
export type Sight = { name: string; file?: string } & ({ way: Way; shot?: never } | { shot: Shot; way?: never });

const declared = new Map<string, Sight>();

function declare(sight: Sight) {
  if (declared.has(sight.name)) throw new Error(`${sight.file} declares ${sight.name} a second time`);
  declared.set(sight.name, sight);
}

for (const [path, { ways = {}, shots = {} }] of Object.entries(files)) {
  const file = path.replace('../', '');
  for (const [name, way] of Object.entries(ways)) {
    declare({ name, file, way: typeof way === 'function' ? { go: way } : way });
  }
  for (const [name, shot] of Object.entries(shots)) {
    declare({ name, file, shot: typeof shot === 'function' ? { script: shot } : shot });
  }
}

const { UI_Name_NULL, UI_Name_GangBattleFenqu, ...screens } = names;
export const SCREEN_NAMES: string[] = Object.values(screens);

/** A screen that needs neither arguments nor preparation needs no declaration. */
export const sightOf = (name: string): Sight => declared.get(name) ?? { name, way: {} };

/** "Task*" stands for all names that begin so, and "tasks/" or "campaign/world" for what those files declare. */
export function sightsMatching(pattern: string): Sight[] {
  if (pattern.includes('/')) {
    return [...declared.values()].filter(({ file }) => file?.startsWith(pattern.replace(/^journeys\//, '')));
  }
  const fits = (name: string) => (pattern.endsWith('*') ? name.startsWith(pattern.slice(0, -1)) : name === pattern);
  return [...new Set([...declared.keys(), ...SCREEN_NAMES])].filter(fits).map(sightOf);
}

const asked = new Set(
  (process.env.SCREENS ?? '*')
    .split(' ')
    .flatMap(sightsMatching)
    .map(({ name }) => name),
);

/** Long runs take only the screens that `SCREENS` names, such as "tasks/ Mail*". */
export const isAskedFor = (name: string) => asked.has(name);

/** Those that can share a page follow one another. */
export function inTravelOrder(sights: readonly Sight[]) {
  const pageOf = ({ way }: Sight) => (way ? `shared ${way.account ?? ''}` : 'own');
  return sights.toSorted((a, b) => pageOf(a).localeCompare(pageOf(b)));
}
