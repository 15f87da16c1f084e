import { figureIdsOf, heroRow } from '@/battle/unitRows';
import type { SecondaryStatistics, Statistics } from '@/core/heroes/records';
import type { HeroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

/** One member of a side: a hero's totals (`fightInfoOf`) and his place. */
export interface Combatant extends Statistics, SecondaryStatistics {
  heroid: number;
  /** 1 to 6, on either side. */
  pos: number;
  soldierid?: number;
  /** HP at the start, for one who comes wounded. */
  curhp?: number;
}

/** A combatant while the simulation runs. */
export class Fighter {
  readonly row: HeroRow;
  /** The codes of his anger skill. */
  readonly skill: readonly number[];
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
  hasShield = false;
  ralliedUntil = 0;
  weakenedUntil = 0;

  /** `pos` is signed here, as in the script. */
  constructor(
    readonly stats: Combatant,
    readonly pos: number,
  ) {
    const [id = stats.heroid] = figureIdsOf(stats);
    const row = heroRow(id);
    if (!row) throw new Error(`hero ${id} is not in the hero table`);
    this.row = row;
    const skillId = getJsonDataById(res.Json.JSON_HeroSkill, 'id', id)?.anger ?? id;
    this.skill = getJsonDataById(res.Json.JSON_Skill, 'id', skillId)?.type ?? [];
    this.maxhp = Math.max(1, Math.round(stats.hp));
    this.curhp = Math.min(this.maxhp, Math.max(1, Math.round(stats.curhp ?? stats.hp)));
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
