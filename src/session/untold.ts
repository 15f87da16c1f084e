/**
 * What a player has not been told yet, because the line has broken. It waits for his next login, even by way of the login
 * screen, where most hosts load the page anew.
 */
import { HOUR } from '@/core/clock';
import { documentIn } from '@/core/net/fields';
import { type State, state } from './state';

interface Kept {
  owner: string;
  at: number;
  values: Record<string, unknown>;
}

const KEY = 'untold';
const states = new Map<string, { state: State<unknown>; initial: () => unknown }>();
/** The server and the role whom it is for. */
let owner = '';
let store = { get: (_key: string): string | undefined => undefined, set(_key: string, _value: string) {} };

/** Names the place that outlives the page. Until then there is none. */
export function keepUntoldIn(storage: typeof store) {
  store = storage;
}

function save() {
  const values = Object.fromEntries([...states].map(([name, { state }]) => [name, state.get()]));
  store.set(KEY, JSON.stringify({ owner, at: Date.now(), values } satisfies Kept));
}

/** A value that only somebody else's login resets. It must survive as JSON. */
export function untoldState<T>(name: string, initial: () => T): State<T> {
  const value = state(initial());
  states.set(name, { state: value as State<unknown>, initial });
  value.watch(save);
  return value;
}

/** Nothing that was kept for one player is told to another, nor after so long that it is no news. */
export function claimUntold(role: string) {
  if (role === owner) return;
  owner = role;
  const kept = documentIn<Partial<Kept>>(store.get(KEY) ?? '', {});
  const isHis = kept.owner === role && Date.now() - (kept.at ?? 0) < HOUR;
  for (const [name, { state, initial }] of states) state.set((isHis && kept.values?.[name]) || initial());
}
