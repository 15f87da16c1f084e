export type Watcher<T> = (value: T, old: T) => void;

/** A value that several parts show. It is replaced, never changed in place. */
export interface State<T> {
  get(): T;
  set(value: T): void;
  update(change: (value: T) => T): void;
  /** Calls back after every change; returns the way to stop. */
  watch(watcher: Watcher<T>): () => void;
}

/** The states that a `derived` value is just asking. */
let asked: Set<Cause> | undefined;

/** Whether it is for a `derived` value that a state is being asked. */
export const isDeriving = () => asked !== undefined;

type Reset = () => void;
const loginResets: Reset[] = [];
const roleResets: Reset[] = [];

/** It lives as long as whoever holds it: a widget, or the whole run, so that a login does not change it. */
export function state<T>(initial: T): State<T> {
  let current = initial;
  const watchers = new Set<Watcher<T>>();

  function set(value: T) {
    const old = current;
    if (Object.is(value, old)) return;
    current = value;
    for (const watcher of [...watchers]) {
      // A watcher has changed it again: the others have heard of that already, and must not go back.
      if (!Object.is(current, value)) return;
      // One screen's mistake must not leave the others showing the old value.
      try {
        if (watchers.has(watcher)) watcher(value, old);
      } catch (error) {
        console.error(error);
      }
    }
  }

  const self: State<T> = {
    get() {
      asked?.add(self);
      return current;
    },
    set,
    update: (change) => set(change(current)),
    watch(watcher) {
      watchers.add(watcher);
      return () => void watchers.delete(watcher);
    },
  };
  return self;
}

/**
 * A value that follows from states: whichever `read` asks, those are watched. Time is none of them, but `hasCome` is. Of a
 * total it knows only what is shown already.
 */
export function derived<T>(read: () => T): Pick<State<T>, 'get' | 'watch'> {
  function readNoting(causes: Set<Cause>) {
    const outer = asked;
    asked = causes;
    try {
      return read();
    } finally {
      asked = outer;
    }
  }
  return {
    get: () => readNoting(asked ?? new Set()),
    watch(watcher) {
      const causes = new Set<Cause>();
      const stops: (() => void)[] = [];
      let value: T;
      function look() {
        const known = causes.size;
        value = readNoting(causes);
        for (const cause of [...causes].slice(known)) stops.push(cause.watch(change));
      }
      function change() {
        const old = value;
        look();
        watcher(value, old);
      }
      look();
      return () => {
        for (const stop of stops) stop();
      };
    },
  };
}

function beginningAnew<T>(initial: () => T, resets: Reset[]) {
  const value = state(initial());
  resets.push(() => value.set(initial()));
  return value;
}

/**
 * A value that begins anew at every login, and so after every broken line: without `initial`, as unknown until the server
 * has told it. It is never let go, so it is for a module's top level, not for a widget.
 */
export function loginState<T>(): State<T | undefined>;
export function loginState<T>(initial: () => T): State<T>;
export function loginState(initial: () => unknown = () => undefined): State<unknown> {
  return beginningAnew(initial, loginResets);
}

/**
 * A value that begins anew only with another role: for what the server tells of its own accord, perhaps once and from
 * then on only where it changes. The same player's next login, after a broken line, must not forget it.
 */
export function roleState<T>(): State<T | undefined>;
export function roleState<T>(initial: () => T): State<T>;
export function roleState(initial: () => unknown = () => undefined): State<unknown> {
  return beginningAnew(initial, roleResets);
}

/** Anything that tells of its changes, whatever its value. */
export type Cause = { watch(watcher: () => void): () => void };

/** Calls back after a change of any of them; returns the way to stop. */
export function watchAll(causes: readonly Cause[], watcher: () => void): () => void {
  const stops = causes.map((cause) => cause.watch(watcher));
  return () => {
    for (const stop of stops) stop();
  };
}

/** Forgets one login for the next of the same role. */
export function resetLoginState() {
  for (const reset of loginResets) reset();
}

/** Forgets the player: nothing of one role may show in the next. */
export function resetAllState() {
  resetLoginState();
  for (const reset of roleResets) reset();
}
