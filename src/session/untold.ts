/**
 * What a player has not been told yet: because the line has broken, the page was left, or something still plays it out. It
 * waits for his next login, even by way of the login screen, where most hosts load the page anew.
 */
import { DAY, getTimeNow, HOUR } from '@/core/clock';
import { documentIn } from '@/core/net/fields';
import { type State, state } from './state';

/** By whom it is for: several may play on one device. */
type Kept = Record<string, { at: number; values: Record<string, unknown> } | undefined>;

/** For what he has gained, however long he stays away. */
export const WEEK = 7 * DAY;

const KEY = 'untold';
const states = new Map<string, { state: State<unknown>; initial: () => unknown; lastsMs: number }>();
/** The server, the account and the role whom it is for. */
let owner = '';
let store = { get: (_key: string): string | undefined => undefined, set(_key: string, _value: string) {} };

/** Names the place that outlives the page. Until then there is none. */
export function keepUntoldIn(storage: typeof store) {
  store = storage;
}

const readKept = () => documentIn<Kept>(store.get(KEY) ?? '', {});

function save() {
  const at = getTimeNow();
  const values = Object.fromEntries([...states].map(([name, { state }]) => [name, state.get()]));
  const recent = Object.entries(readKept()).filter(([, notes]) => at - (notes?.at ?? 0) < WEEK);
  store.set(KEY, JSON.stringify({ ...Object.fromEntries(recent), [owner]: { at, values } } satisfies Kept));
}

/**
 * A value that only somebody else's login resets. It must survive as JSON.
 * @param lastsMs how long it waits for the next page; afterwards it would be no news
 */
export function untoldState<T>(name: string, initial: () => T, lastsMs = HOUR): State<T> {
  const value = state(initial());
  states.set(name, { state: value as State<unknown>, initial, lastsMs });
  value.watch(save);
  return value;
}

/** Nothing that was kept for one player is told to another. */
export function claimUntold(name: string) {
  if (name === owner) return;
  owner = name;
  const notes = readKept()[name];
  const age = getTimeNow() - (notes?.at ?? 0);
  for (const [key, { state, initial, lastsMs }] of states) {
    state.set((age < lastsMs && notes?.values[key]) || initial());
  }
}

/** For a server that is taken back: what came before never was. */
export function forgetUntold() {
  owner = '';
  for (const { state, initial } of states.values()) state.set(initial());
  store.set(KEY, '');
}
