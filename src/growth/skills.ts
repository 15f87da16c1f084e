import { format } from '@/core/format';
import { jinengshengji } from '@/core/formulas/growth';
import type { HeroRecord } from '@/core/heroes/records';
import type { SkillRow } from '@/core/heroes/tables';
import { BASIS, NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

export interface Skill {
  row: SkillRow | null;
  level: number;
  /** The hero's level from which it can be raised. */
  unlock: number;
  isLocked: boolean;
  /** Silver for its next level. */
  cost: number;
}

type Learner = Pick<HeroRecord, 'heroid' | 'lv' | 'skillLv'>;

const skillsRow = (heroid: number) => getJsonDataById(res.Json.JSON_HeroSkill, 'id', heroid);

function skill(hero: Learner, id: number, unlock: number, level = 1): Skill {
  const row = getJsonDataById(res.Json.JSON_Skill, 'id', id);
  return { row, level, unlock, isLocked: hero.lv < unlock, cost: jinengshengji(level + 1, row?.consume ?? 0) };
}

/** The anger skill, then the passive ones: the order of `skillLv`. */
export function skillsOf(hero: Learner): Skill[] {
  const row = skillsRow(hero.heroid);
  if (!row) return [];
  const unlocks = [row.angerunlock, ...row.unlock];
  return [row.anger, ...row.passive].map((id, index) => skill(hero, id, unlocks[index] ?? 0, hero.skillLv?.[index]));
}

/** What he gives the whole line-up, if anything. It has no levels. */
export function buffOf(hero: Learner) {
  const row = skillsRow(hero.heroid);
  const buff = row && skill(hero, row.buff, row.buffunlock);
  return buff?.row ? buff : undefined;
}

/** Whoever leads to his skills has these ready. */
export const skillIcons = (hero: Learner) =>
  [...skillsOf(hero), buffOf(hero)].flatMap((it) => (typeof it?.row?.icon === 'string' ? it.row.icon : []));

function effectValue(level: number, base = -1, step = 0, kind = -1) {
  if (base === NONE) return '';
  const value = base + (level - 1) * step;
  // The hundred is added before dividing, which keeps the decimals short.
  return [value, (value + BASIS) / 100, value / 100][kind] ?? '';
}

/** What a skill does at a level, in words. */
export function CountSkillInfo(row: SkillRow, level: number) {
  const effect = (slot: number) =>
    format(
      row.describe[slot] ?? '',
      effectValue(level, row.parameter1[slot], row.promote1[slot], row.parameter1type[slot]),
      effectValue(level, row.parameter2[slot], row.promote2[slot], row.parameter2type[slot]),
    );
  return [0, 1].map((slot) => ((row.type[slot] ?? NONE) === NONE ? '' : effect(slot))).join('');
}
