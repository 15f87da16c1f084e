import type { FormationEntry } from '@/core/heroes/records';
import type { HeroTotals } from '@/core/heroes/statistics';
import { _InitRoleData, CountHeroData, role, type roleData, roleLayerIndex } from './lineUp';
import { type State, type Watcher, watchAll } from './state';

/**
 * The hero that a page shows and grows, wherever he is kept. A page written for a subject serves the line-up and the
 * bag alike: it watches the subject, and writes the server's answers into it.
 */
export interface HeroSubject {
  readonly isInLineUp: boolean;
  get(): FormationEntry;
  change(members: Partial<FormationEntry>): void;
  watch(watcher: Watcher<FormationEntry>): () => void;
  totals(): HeroTotals;
}

/** The hero in the selected slot of the line-up; choosing another slot changes the subject. */
export function lineUpHero(): HeroSubject {
  const selected = () => role.get()[roleLayerIndex.get()] as roleData;
  const get = () => selected().hero;
  return {
    isInLineUp: true,
    get,
    totals: () => CountHeroData(get(), true),
    change: (members) => _InitRoleData(roleLayerIndex.get(), members),
    watch(watcher) {
      let known = selected();
      const compare = () => {
        const old = known;
        known = selected();
        if (known !== old) watcher(known.hero, old.hero);
      };
      return watchAll([role, roleLayerIndex], compare);
    },
  };
}

/** One hero of a list, such as the bag. Should he leave it while a page shows him, he stays as he last was. */
export function listedHero<Entry extends FormationEntry>(list: State<readonly Entry[]>, hero: Entry): HeroSubject {
  const isHim = ({ uniqueid }: Entry) => uniqueid === hero.uniqueid;
  let last = hero;
  const get = () => {
    last = list.get().find(isHim) ?? last;
    return last;
  };
  return {
    isInLineUp: false,
    get,
    // Outside the line-up a hero wears nothing and has no partners.
    totals: () => CountHeroData({ ...get(), coops: [], equipcoops: [] }, false),
    change: (members) => list.update((all) => all.map((entry) => (isHim(entry) ? { ...entry, ...members } : entry))),
    watch: (watcher) =>
      list.watch((_all, before) => {
        const old = before.find(isHim) ?? hero;
        if (get() !== old) watcher(get(), old);
      }),
  };
}
