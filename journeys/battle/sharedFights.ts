import { FIGHT_TYPE } from '@/battle/kinds';
import { heroRow } from '@/core/heroes/tables';
import { installTables } from '../../data';
import { bossFight, bossOf, duel } from '../../server/fight';
import { randomSide, seededRoll } from '../../server/fight/randomSides';
import type { Player } from '../harness';

export const REWARDS = [
  { type: 1, id: -1, num: 50 },
  { type: 2, id: -1, num: 120_000 },
  { type: 5, id: 51012, num: 3 },
];

const ALLIES = [
  { name: '青梅煮酒论英雄', heroid: 1634711 },
  { name: '江东小霸王', heroid: 1624811 },
  { name: '卧龙', heroid: 1624611 },
];

/** What an opener would have from its reply. */
function boutOf(kind: 'boss' | 'duel') {
  installTables();
  const roll = seededRoll(1);
  const side = () => randomSide(roll, 6, 60, 5);
  const [own, enemy] = [side(), side()];
  const { id = 0, icon, name } = heroRow(enemy[0]?.heroid ?? 0) ?? {};
  const boss = bossOf({ front: id, herolv: 40, life: [1, 1_000_000] });
  const { script, won, totalDamage } = kind === 'boss' ? bossFight(own, boss, roll) : duel(own, enemy, roll);
  return { script, won, totalDamage, right: { icon, name, herolv: 40 }, rewards: REWARDS };
}

const SHARED_FIGHTS = {
  PdplFightLayer: () => ({ ...boutOf('boss'), fight: FIGHT_TYPE.TYPE_PDPL, title: 'word/pdplzi.png', npcs: ALLIES }),
  BwlyFightLayer: () => ({ ...boutOf('duel'), fight: FIGHT_TYPE.TYPE_BWLY, title: 'word/baoweiluoyang1.png' }),
  YwSwFightLayer: () => ({ ...boutOf('duel'), fight: FIGHT_TYPE.TYPE_YONGWU, title: 'word/yongwuduijue.png' }),
  ArenaFightLayer: () => boutOf('duel'),
};

export async function watchFight(game: Player, name: keyof typeof SHARED_FIGHTS) {
  await game.open(name, SHARED_FIGHTS[name]());
  await game.settle();
  await game.pass(6000);
}
