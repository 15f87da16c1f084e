// The kinds of fight that the server's features ask for. `roll` is the server's dice.
import { isBackRow } from '@/battle/constants';
import { fubenzhandoushijian, panluanshichang } from '@/core/formulas/limits';
import { sumOf } from '@/core/numbers';
import { Dice } from '../core/dice';
import {
  BOSS_DAMAGE,
  BOSS_TICKS,
  FEATURE_TICKS,
  IDLE_BLOW_SHARE,
  IDLE_FRONT_TOUGHNESS,
  IDLE_TICKS,
  PACE,
  RIVALS_FORM,
  STAGE_TICKS,
} from './balance';
import type { Roll } from './blows';
import { bossOf, enemiesOf, type Garrison, namelessSoldier } from './enemies';
import { type Combatant, changed } from './Fighter';
import { type FightResult, simulate } from './simulate';

export type { Combatant, FightResult, Garrison, Roll };
export { bossOf, enemiesOf };

type Side = readonly Combatant[];

const FEATURE_RULES = { ticks: FEATURE_TICKS, seconds: fubenzhandoushijian(), pace: PACE };
const MOST_ATTEMPTS = 12;

/** Two line-ups on the clock of a feature fight: the tower, the arena, the wars. */
export function duel(own: Side, enemy: Side, roll: Roll): FightResult {
  return simulate(own, enemy, FEATURE_RULES, roll);
}

/** One boss on the short clock. His `curhp` may be what earlier attackers left of him. */
export function bossFight(own: Side, boss: Combatant, roll: Roll): FightResult {
  return simulate(own, [boss], { ticks: BOSS_TICKS, seconds: panluanshichang(), pace: PACE }, roll);
}

/** About what a line-up of that power deals in such a fight. The stronger it is, the more of a boss's defence it overcomes. */
export const bossDamage = (power: number) =>
  BOSS_DAMAGE.perPower * power * (power / BOSS_DAMAGE.power) ** BOSS_DAMAGE.growth;

/** All that it takes to fight a duel again, at a small part of its script's size. */
export interface KeptFight {
  seed: number;
  own: Side;
  enemy: Side;
}

/** A duel that can be watched later: save `kept`, never the script. */
export function keptDuel(own: Side, enemy: Side, roll: Roll): FightResult & { kept: KeptFight } {
  const copyOf = (side: Side) => side.map((hero) => ({ ...hero }));
  const kept = { seed: Math.floor(roll() * 2 ** 31), own: copyOf(own), enemy: copyOf(enemy) };
  return { ...replayOf(kept), kept };
}

/** The very same fight once more, however its sides have grown since. */
export const replayOf = ({ seed, own, enemy }: KeptFight) => duel(own, enemy, new Dice({ state: seed }).next);

/** A line-up with this share of its strength. */
export function scaled(side: Side, share: number) {
  return side.map((hero) => changed(hero, (value) => Math.ceil(value * share)));
}

/** A real role or a rival: any `Person`. */
interface Contender {
  isRival: boolean;
  side(): Side;
}

/** One person's line-up against another's; the attacker stands on the left. A rival has better days and worse. */
export function challenge(attacker: Contender, defender: Contender, roll: Roll) {
  const { least, most } = RIVALS_FORM;
  const onTheDay = ({ isRival, side }: Contender) =>
    isRival ? scaled(side(), least + (most - least) * roll()) : side();
  return keptDuel(onTheDay(attacker), onTheDay(defender), roll);
}

/** A campaign stage, neither over at once nor drawn out: the pace fits both sides, so that each has its own figures. */
export function stageFight(own: Side, stage: Garrison, roll: Roll): FightResult {
  const enemy = enemiesOf(stage);
  return fitLength(STAGE_TICKS, (haste) => simulate(own, enemy, { ...FEATURE_RULES, pace: PACE * haste }, roll));
}

/** A wave that the line-up always wins in a few seconds: soldiers in front, the stage's back row behind them. */
export function idleScript(own: Side, stage: Garrison, roll: Roll) {
  const soldiers = [2, 1, 3].map(namelessSoldier);
  const backRow = enemiesOf(stage).filter(({ pos }) => isBackRow(pos));
  const enemies = [...soldiers, ...backRow].slice(0, own.length);
  const attack = sumOf(own, ({ atk }) => atk);
  const weakest = Math.min(...own.map(({ hp }) => hp));
  const defence = Math.min(...own.map(({ def, res }) => Math.min(def, res)));
  // The attack whose blow, after the defence, is the intended share of the weakest hero's HP.
  const blow = (weakest * IDLE_BLOW_SHARE) / PACE;
  const atk = (blow + Math.sqrt(blow ** 2 + 4 * blow * defence)) / 2;
  const toughness = ({ pos }: Combatant) => (isBackRow(pos) ? 1 : IDLE_FRONT_TOUGHNESS);
  const allToughness = sumOf(enemies, toughness);
  const rules = { ...FEATURE_RULES, ownSideSurvives: true };
  return fitLength(IDLE_TICKS, (haste) => {
    const hpOf = (enemy: Combatant) => (4 * attack * PACE * toughness(enemy)) / allToughness / haste;
    const wave = enemies.map((enemy) => ({ ...enemy, atk, hp: hpOf(enemy), def: 0, res: 0, dog: 0, down: 0, ang: 0 }));
    return simulate(own, wave, rules, roll);
  }).script;
}

/** Fights again, faster or slower, until the length is right. Whatever is returned comes from one run. */
function fitLength({ least, most }: { least: number; most: number }, fight: (haste: number) => FightResult) {
  let haste = 1;
  let result = fight(haste);
  for (let attempt = 1; attempt < MOST_ATTEMPTS && (result.ticks < least || result.ticks > most); attempt++) {
    // Just inside the nearer bound: the less the pace changes, the more the blows look like those of other fights.
    const mark = result.ticks < least ? least * 1.1 : most * 0.9;
    // Far from the mark, the length says too little about how far: overkill and the clock both hide it.
    const miss = result.ticks / mark;
    haste *= result.ticks < least / 2 || result.ticks >= FEATURE_TICKS ? miss ** 2 : miss;
    result = fight(haste);
  }
  return result;
}
