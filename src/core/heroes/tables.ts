/** The tables behind heroes, their equipment and their soldiers. Percentages are in basis points; -1 means none. */

import { res } from '../res';
import { getJsonDataById } from '../tables';
import type { MainColumn, SecondaryColumn } from './statisticTable';

declare module '@/core/tables' {
  interface Tables {
    herodata: HeroRow;
    herograde: GradeRow;
    heroadvanced: HeroAdvanceRow;
    heroadvancedcost: HeroAdvanceCostRow;
    herofetter: HeroFetterRow;
    fetterdata: FetterRow;
    equipfetterdata: EquipFetterRow;
    heroskill: HeroSkillRow;
    skill: SkillRow;
    heroawaken: AwakenRow;
    equipdata: EquipRow;
    equipbreach: EquipBreachRow;
    equipwholedata: EquipMasterRow;
    soldiergrade: GradeRow;
    soldieradvanced: SoldierAdvanceRow;
    heroposition: SlotRow;
    combat: SlotRow;
  }
}

/** The main statistics, as the tables name them. */
export type TableStatistics = Record<MainColumn, number>;

/** A step of a chain (rebirth stage, equipment tier, soldier job), and what undoing it gives back. */
export interface ChainLink {
  evolutionid: number;
  degenerationid: number;
  retreatreturn: number[];
  retreatreturnid: number[];
  retreatreturnnum: number[];
}

/** Every unit that can fight: heroes, their enemy copies, soldiers and engines. */
export interface HeroRow extends TableStatistics, Record<SecondaryColumn, number> {
  id: number;
  name: string;
  quality: number;
  icon: string;
  animation: string;
  /** The general from the belt up. */
  bust: string | -1;
  /** Kingdom: 1 Wei, 2 Shu, 3 Wu, 4 Qun. */
  power: number;
  /** 1 front row, 2 back row, -1 for soldiers. */
  position: number;
  /** The soldier line that follows this unit. */
  arms: number;
  fullanger: number;
  /** Anger gained every 100 ticks. */
  increaselanger: number;
  /** Ticks between attacks. */
  frequency: number;
  /** 1 physical, 2 strategy, -1 for soldiers. */
  dpstype: number;
  god: number;
  describe: string;
  dialogue: string[];
  /** Rich text: how to beat this general. */
  kezhi: string;
  skillword: string;
  skilldes: string;
  skillicon: string;
  skillname: string | -1;
  skilleffect: string | -1;
  bullet: string | -1;
  /** The frame of the attack on which the blow lands. */
  launchtime: number;
  /** 1 melee, 2 spell, 3 arrow, 4 lobbed. */
  type: number;
}

/** Gains per level. */
export interface GradeRow extends TableStatistics {
  id: number;
  name: string;
}

/** Gains per advance. */
export interface HeroAdvanceRow extends GradeRow, ChainLink {
  rebirthlv: number;
}

export interface HeroAdvanceCostRow {
  id: number;
  quality: number;
  basecost: number;
  growthcost: number;
  /** Materials of the first rebirth; the fields ending in 2 are those of the second. */
  evolutioncost: number[];
  evolutioncostid: number[];
  evolutioncostnum: number[];
  evolutioncost2: number[];
  evolutioncostid2: number[];
  evolutioncostnum2: number[];
  /** The reward triple returned by one step-back. */
  degenerationcost: number;
  degenerationid: number;
  degenerationnum: number;
}

export interface HeroFetterRow {
  id: number;
  name: string;
  fetterid: number[];
  equipfetterid: number[];
  /** What the hero adds to the line-up as a support hero: base, and per advance. */
  basiccombat: number;
  growthcombat: number;
}

/** Added to the id of a fetter, to tell which of the two tables it belongs to. */
export const HERO_FETTER_OFFSET = 100000;
export const EQUIP_FETTER_OFFSET = 200000;

export interface FetterBonus {
  id: number;
  name: string;
  /** A `COUNTHERO_TYPE`. */
  type: number;
  percentage: number;
}

export interface FetterRow extends FetterBonus {
  fetterhero: number[];
}

export interface EquipFetterRow extends FetterBonus {
  heroid: number;
  /** The equipment `group` that completes the fetter. */
  fetterequip: number;
}

export interface HeroSkillRow {
  id: number;
  anger: number;
  angerunlock: number;
  buff: number;
  buffunlock: number;
  passive: number[];
  /** The hero levels at which the passive skills open. */
  unlock: number[];
}

/** The codes of `SkillRow.type`. An anger skill names its reach first, then perhaps a side effect. */
export const SKILL_EFFECT = {
  ONE_ENEMY: 1001,
  ENEMY_ROW: 1002,
  ALL_ENEMIES: 1003,
  HEAL: 1004,
  STUN: 1005,
  SHIELD: 1006,
  RALLY: 1007,
  WEAKEN: 1008,
  /** And the `attributetype` of the statistic that it raises: 2001 is attack. */
  STATISTIC: 2000,
} as const;

export interface SkillRow {
  id: number;
  name: string;
  icon: string;
  nameicon: string | -1;
  /** 1 anger, 2 passive, 3 team buff, 4 alliance. */
  skillclass: number;
  type: number[];
  /** Per effect: the value at level 1, the gain per level, and how the value is written. */
  parameter1: number[];
  promote1: number[];
  parameter1type: number[];
  parameter2: number[];
  promote2: number[];
  parameter2type: number[];
  describe: string[];
  consume: number;
  /** Combat power per level of an anger skill. */
  skilldps: number;
}

/** Steps paid in silver and items: awakening and breakthrough. */
export interface StepCosts {
  /** The highest step. */
  carrylv: number;
  basecost: number;
  growthcost: number;
  itembasecost: number;
  itemgrowthcost: number;
}

export interface AwakenRow extends StepCosts {
  id: number;
  name: string;
  /** Per step: the `awakening` of a statistic, or `AWAKENS_ALL`. */
  attributetype: number[];
  attributenum: number[];
}

export interface EquipRow extends ChainLink {
  id: number;
  name: string;
  icon: string;
  quality: number;
  describe: string;
  group: number;
  /** The slot, 1-6. */
  position: number;
  /** The tier, 1 or 2. */
  breachlv: number;
  attributetype: number;
  attributenum: number;
  adattributetype: number;
  adatributenum: number;
  adtributenumup: number;
  /** Refined this far, it evolves. */
  lvcondition: number;
  bname: string | -1;
  god: number;
  basiccombat: number;
  growthcombat: number;
  /** The reward triple returned by one refine step-back. */
  retirecost: number;
  retireitemid: number;
  retirenum: number;
}

export interface EquipBreachRow extends StepCosts {
  id: number;
  name: string;
  attributetype: number;
  adatributenum: number;
  adtributenumup: number;
  basiccombat: number;
  growthcombat: number;
}

/** The bonus for wearing six pieces of a level. It replaces those of the lower levels. */
export interface EquipMasterRow extends TableStatistics {
  id: number;
  /** An `EQUIPMAKE_TYPE`. */
  type: number;
  condition: number;
  level: number;
  /** Strengthening: the lowest level. Refining: tier and refine level. */
  num: number[];
}

export interface SoldierAdvanceRow extends HeroAdvanceRow {
  /** The line: the id of its first job. */
  type: number;
  /** Its one secondary statistic. */
  adattributetype: number;
  adatributenum: number;
  characteristic: string;
  special: string;
  evolutioncost: number[];
  evolutioncostid: number[];
  evolutioncostnum: number[];
}

/** A slot of the line-up or of the support, numbered from 1. */
export interface SlotRow {
  id: number;
  /** The player's level from which it takes a hero. */
  unlock: number;
}

export const heroRow = (id: number | string) => getJsonDataById(res.Json.JSON_HeroData, 'id', id) ?? undefined;
