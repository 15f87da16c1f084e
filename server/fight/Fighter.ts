import { figureIdsOf } from '@/battle/unitRows';
import type { SecondaryStatistics, Statistics } from '@/core/heroes/records';
import { noStatistics } from '@/core/heroes/statistics';
import { MAIN, ofEach } from '@/core/heroes/statisticTable';
import { type HeroRow, heroRow } from '@/core/heroes/tables';
import { BASIS, clamp } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { SKILL_FACTOR } from './balance';

/** One member of a side: a hero's totals (`fightInfoOf`) and his place. */
export interface Combatant extends Statistics, SecondaryStatistics {
  heroid: number;
  /** 1 to 6, on either side. */
  pos: number;
  soldierid?: number;
  /** The level of the anger skill; 1 unless given. */
  skillLv?: number;
  /** HP at the start, for one who comes wounded. With 0 he has fallen, and stays out of the fight. */
  curhp?: number;
}

/** A side that was saved before there was some statistic has none of it. */
const whole = (saved: Combatant): Combatant => ({ ...noStatistics(), ...saved });

/** The same combatant with other main statistics. */
export function changed(combatant: Combatant, change: (value: number) => number): Combatant {
  const stats = whole(combatant);
  return { ...stats, ...ofEach(MAIN, (key) => change(stats[key])) };
}

interface AngerSkill {
  /** Codes of `SKILL_EFFECT`. */
  reach?: number;
  sideEffect?: number;
  /** In ordinary blows, for each target. */
  strength: number;
  /** Ticks of a stun; basis points of any other side effect. */
  sideValue: number;
}

function angerSkillOf(heroid: number, level: number): AngerSkill {
  const id = getJsonDataById(res.Json.JSON_HeroSkill, 'id', heroid)?.anger ?? heroid;
  const row = getJsonDataById(res.Json.JSON_Skill, 'id', id);
  if (!row) return { strength: SKILL_FACTOR, sideValue: 0 };
  const [reach, sideEffect] = row.type;
  const atLevel = (slot: number) => (row.parameter1[slot] ?? 0) + (level - 1) * (row.promote1[slot] ?? 0);
  return { reach, sideEffect, strength: 1 + atLevel(0) / BASIS, sideValue: atLevel(1) };
}

/** A combatant while the simulation runs. */
export class Fighter {
  readonly stats: Combatant;
  readonly row: HeroRow;
  readonly skill: AngerSkill;
  readonly maxhp: number;
  readonly curhp: number;
  hp: number;
  anger: number;
  damage = 0;
  behurt = 0;
  heal = 0;
  nextOrderAt = 0;
  lastOrderAt = Number.NEGATIVE_INFINITY;
  /** Until this tick a blow of his is on its way. */
  strikesUntil = 0;
  /** The ticks at which blows have landed on him or will. */
  readonly landings: number[] = [];
  /** The share of the next blow that his shield takes. */
  shield = 0;
  /** By what share his damage is raised or lowered, and until which tick. */
  rally = { share: 0, until: 0 };
  weakness = { share: 0, until: 0 };

  /** `pos` is signed here, as in the script. */
  constructor(
    combatant: Combatant,
    readonly pos: number,
  ) {
    const stats = whole(combatant);
    this.stats = stats;
    const [id = stats.heroid] = figureIdsOf(stats);
    const row = heroRow(id);
    if (!row) throw new Error(`hero ${id} is not in the hero table`);
    this.row = row;
    this.skill = angerSkillOf(id, stats.skillLv ?? 1);
    this.maxhp = Math.max(1, Math.round(stats.hp));
    this.curhp = clamp(Math.round(stats.curhp ?? stats.hp), 1, this.maxhp);
    this.hp = this.curhp;
    this.anger = stats.ang;
  }

  get isAlive() {
    return this.hp > 0;
  }

  get isEnraged() {
    return this.row.fullanger > 0 && this.anger >= this.row.fullanger;
  }
}
