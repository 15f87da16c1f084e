import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    pagoda: TowerFloorRow;
  }
}

/** One floor of the tower. Its rewards are the drops of a won fight, each with its `probability` in percent. */
export interface TowerFloorRow extends RewardSlots {
  id: number;
  /** The floor's number, from 1. */
  level: number;
  /** The guard. */
  name: string;
  icon: string;
  animation: string;
  power: number;
  herolv: number;
  /** His line-up, and its combat power. */
  main: number;
  front: number[];
  after: number[];
  dps: number;
  probability: number[];
  /** Paid once, the first time the floor is cleared. */
  firsttype: number[];
  firstid: number[];
  firstnum: number[];
}
