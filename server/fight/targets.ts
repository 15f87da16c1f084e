import { isBackRow, laneOf } from '@/battle/constants';
import { SKILL_EFFECT } from '@/core/heroes/tables';
import { HEAL_TARGETS } from './balance';
import type { Fighter } from './Fighter';

type Placed = Pick<Fighter, 'pos'>;

/** The enemies as the attacker turns to them: the front row first, and in a row the nearest. */
export function byNearness<Enemy extends Placed>(attacker: Placed, enemies: readonly Enemy[]) {
  const distance = ({ pos }: Placed) => (isBackRow(pos) ? 10 : 0) + Math.abs(laneOf(pos) - laneOf(attacker.pos));
  return enemies.toSorted((a, b) => distance(a) - distance(b));
}

/** Whom a damaging skill strikes of the enemies sorted by nearness. */
export function skillReach(caster: Fighter, enemies: readonly Fighter[]) {
  const { reach } = caster.skill;
  if (reach === SKILL_EFFECT.ALL_ENEMIES) return enemies;
  if (reach !== SKILL_EFFECT.ENEMY_ROW) return enemies.slice(0, 1);
  const front = enemies.filter(({ pos }) => !isBackRow(pos));
  return front.length > 0 ? front : enemies;
}

/** Whom a healer's skill would heal: the worst wounded. Nobody for other casters. */
export function patientsOf(caster: Fighter, friends: readonly Fighter[]) {
  if (caster.skill.reach !== SKILL_EFFECT.HEAL) return [];
  return friends
    .filter(({ hp, maxhp }) => hp < maxhp)
    .sort((a, b) => a.hp / a.maxhp - b.hp / b.maxhp)
    .slice(0, HEAL_TARGETS);
}
