import type { ActionRecord, FightScript } from '@/core/fightScript';
import { gameLog } from '@/core/log';

/** The `heroid` of a nameless soldier, whose figure the replay picks at random. */
export const NAMELESS_SOLDIER = -99;

export interface EffectEntry {
  /** The target's `pos`. */
  tar: number;
  /** Below 0 damage, above 0 healing, 0 a dodge. */
  effect: number;
  /** The target's HP afterwards; for a stun, its length in ticks. */
  atlast: number;
  crit?: boolean;
  ext?: 'shieldoff';
}

export type EffectKind = 'e_damage' | 'e_heal' | 'e_buff' | 'e_debuff' | 'e_stun' | 'e_shield';
export type EffectGroup = Partial<Record<EffectKind, EffectEntry[]>>;

export interface Order {
  pos: number;
  kind: string;
  groups: EffectGroup[];
}

/** All that begins at one tick. */
export interface Beat {
  tick: number;
  orders: Order[];
}

// The idle script is played thousands of times and decoded once.
const decoded = new WeakMap<FightScript, readonly Beat[]>();

/** The script's actions in the order of play. A key that no tick counter would reach moves to the next whole tick. */
export function beatsOf(script: FightScript): readonly Beat[] {
  const known = decoded.get(script);
  if (known) return known;
  const keys = Object.entries(script.battle ?? {})
    .filter(([key]) => Number.isFinite(Number(key)))
    .sort(([a], [b]) => Number(a) - Number(b));
  const beats: Beat[] = [];
  for (const [key, records] of keys) {
    const tick = Math.max(1, Math.ceil(Number(key)));
    const orders = listed(records).flatMap(ordersOf);
    const last = beats.at(-1);
    if (last?.tick === tick) last.orders.push(...orders);
    else beats.push({ tick, orders });
  }
  decoded.set(script, beats);
  return beats;
}

// An object lists whole keys from 0 up first and the others as written: the very order in which actors take turns.
function ordersOf(record: ActionRecord): Order[] {
  return Object.entries(record)
    .filter(([pos]) => Number.isFinite(Number(pos)))
    .flatMap(([pos, actions]) =>
      Object.entries(actions ?? {}).map(([kind, text]) => ({ pos: Number(pos), kind, groups: groupsOf(text) })),
    );
}

function groupsOf(text: string): EffectGroup[] {
  try {
    return listed<EffectGroup>(JSON.parse(text)).map((group) =>
      Object.fromEntries(Object.entries(group).map(([kind, entries]) => [kind, listed(entries)])),
    );
  } catch {
    gameLog(`unreadable action: ${text}`);
    return [];
  }
}

/** The records in what should be a list of records. A fight that threw on the rest would never end. */
const listed = <T>(list: readonly T[]) => (Array.isArray(list) ? (list as T[]).filter(isRecord) : []);
const isRecord = (value: unknown) => typeof value === 'object' && value !== null;

export const actionRecord = ({ pos, kind, groups }: Order): ActionRecord => ({
  [pos]: { [kind]: JSON.stringify(groups) },
});
