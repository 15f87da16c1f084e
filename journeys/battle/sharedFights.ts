/*
 * Computes a fight with the server's own code and opens a fight screen on it, without asking the
 * server. The sides and the duel draw on one seeded roll, so the order of the draws decides the
 * outcome and each run sees the same fight.
 */
import { FIGHT_TYPE } from '@/battle/kinds';
import { heroRow } from '@/core/heroes/tables';
import { installTables } from '../../data';
import { duel } from '../../server/fight';
import { randomSide, seededRoll } from '../../server/fight/randomSides';
import type { Player } from '../harness';

export const REWARDS = [
  { type: 1, id: -1, num: 50 },
  { type: 2, id: -1, num: 120_000 },
  { type: 5, id: 51012, num: 3 },
];

/** What an opener would have from its reply. */
function boutOf() {
  installTables();
  const roll = seededRoll(1);
  const side = () => randomSide(roll, 6, 60, 5);
  const [own, enemy] = [side(), side()];
  const { icon, name } = heroRow(enemy[0]?.heroid ?? 0) ?? {};
  const { script, won, totalDamage } = duel(own, enemy, roll);
  return { script, won, totalDamage, right: { icon, name, herolv: 40 }, rewards: REWARDS };
}

/**
 * Functions, so that a fight is computed only when its screen is watched.
 */
const SHARED_FIGHTS = {
  YwSwFightLayer: () => ({ ...boutOf(), fight: FIGHT_TYPE.TYPE_YONGWU, title: 'word/yongwuduijue.png' }),
  ArenaFightLayer: boutOf,
};

export async function watchFight(game: Player, name: keyof typeof SHARED_FIGHTS) {
  await game.open(name, SHARED_FIGHTS[name]());
  await game.settle();
  await game.pass(6000);
}
