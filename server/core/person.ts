import type { FormationEntry } from '@/core/heroes/records';
import type { Avatar } from '@/core/records';
import type { Combatant } from '../fight/Fighter';
import type { fighters } from './heroes';

/** Do not keep one beyond the turn. */
export interface Person {
  readonly id: number;
  readonly name: string;
  readonly head: Avatar;
  readonly level: number;
  readonly vip: number;
  /** The `sortid` of the official rank. */
  readonly office: number;
  readonly power: number;
  /** The last stage that a rival has cleared. What a role has is in his campaign. */
  readonly stage?: number;
  readonly isRival: boolean;
  /** Takes part in what is not cross-server: the home server's rivals, and real roles on whichever server. */
  readonly isLocal: boolean;
  formation(): FormationEntry[];
  /** The heroes who fight, each with its totals. */
  fighters(): ReturnType<typeof fighters>;
  /** The line-up as it goes into a fight. */
  side(): Combatant[];
}
