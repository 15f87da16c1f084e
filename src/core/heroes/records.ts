/** Heroes, equipment and soldiers as the server sends them. */
import type { MainStatistic, SecondaryStatistic } from './statisticTable';

export interface EquipRecord {
  uniqueid: number;
  equipid: number;
  /** Strengthen, refine and breakthrough level. */
  lv: number;
  adv: number;
  awaken?: number;
}

/** One entry per equipment slot; -1 is an empty slot. */
export type EquipSlots = readonly (EquipRecord | -1)[];

export interface HeroRecord {
  /** Negative for an empty slot; absent where a screen shows what would become of him. */
  uniqueid?: number;
  heroid: number;
  lv: number;
  adv: number;
  equip?: EquipSlots;
  /** The anger skill, then the four passive skills. */
  skillLv?: readonly number[];
  awaken?: number;
  /** The active fetters and equipment fetters. */
  coops?: readonly number[];
  equipcoops?: readonly number[];
}

export const LINE_UP_SIZE = 6;
/** Heroes, their equipment and their soldiers rise by one level or by so many. */
export const LEVELS_AT_ONCE = 5;

export interface FormationEntry extends HeroRecord {
  uniqueid: number;
  /** The place on the formation grid, 1-6. */
  pos: number;
  exp: number;
}

export interface SoldierRecord {
  id: number;
  lv: number;
  adv: number;
}

/** One of the player's six lines. `type` names it: the `arms` of the heroes who lead it. */
export interface SoldierLine extends SoldierRecord {
  type: number;
  exp: number;
}

export type Statistics = Record<MainStatistic, number>;
export type SecondaryStatistics = Record<SecondaryStatistic, number>;

/** The server's totals of a line-up hero; `p` is the combat power. */
export interface FightInfo extends Statistics, SecondaryStatistics {
  uniqueid: number;
  heroid: number;
  p: number;
}

/** The same for all rebirths of a hero. */
export const heroFamily = (heroid: number) => Math.floor(heroid / 100);

/** The same hero as he is first gained. */
export const baseFormOf = (heroid: number) => 100 * heroFamily(heroid) + 11;
