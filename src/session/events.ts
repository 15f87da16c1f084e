/**
 * `Event_HERO_HP_CHANGE` alone is listened to. What the others name is a state, and whoever shows it watches that:
 * `TipRedPoints`, `ActStatus` or a member of `gameData`.
 */
export const EventName = {
  Event_RED_TIP: 'redpoint',
  Event_TAX_TIP: 'taxpoint',
  Event_CITY_TIP: 'citypoint',
  Event_HERO_HP_CHANGE: 'changehp',
  Event_CHANGE_HEAD: 'changeHead',
  Event_CHANGE_MAP: 'changeMap',
  Event_CHANGE_MAPREWARD: 'changeMapReward',
  Event_CHANGE_AUTOBATTLE: 'changeAutoBattle',
  Event_CHANGE_VIP: 'changeVIP',
  Event_ACT_TIP: 'actstatus',
  Event_CHANGEDIAMOND: 'changeDiamond',
  Event_CHANGE_GANG: 'changeGangData',
} as const;
export type EventName = (typeof EventName)[keyof typeof EventName];

interface Listener {
  readonly target: unknown;
  readonly callback: () => void;
}

/** Tells that something has happened, and carries no value: a value that screens show belongs in a `state`. */
export class CustomEventDis {
  private readonly listeners = new Map<EventName, Set<Listener>>();

  /** The callback runs on the target. Returns the way to stop. */
  on(name: EventName, target: unknown, callback: () => void): () => void {
    const listener = { target, callback };
    const listeners = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, listeners.add(listener));
    return () => void listeners.delete(listener);
  }

  /** Removes one registration of this very pair. */
  off(name: EventName, target: unknown, callback: () => void) {
    const listeners = this.listeners.get(name) ?? new Set();
    const found = [...listeners].find((listener) => listener.target === target && listener.callback === callback);
    if (found) listeners.delete(found);
  }

  /** Listeners added meanwhile wait for the next time; those removed meanwhile are not called. */
  emit(name: EventName) {
    const listeners = this.listeners.get(name);
    if (!listeners) return;
    for (const listener of [...listeners]) {
      try {
        if (listeners.has(listener)) listener.callback.call(listener.target);
      } catch (error) {
        console.error(error);
      }
    }
  }

  clear() {
    for (const listeners of this.listeners.values()) listeners.clear();
  }
}

export const customEvent = new CustomEventDis();
