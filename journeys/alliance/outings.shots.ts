import type { Player, Ways } from '../harness';
import { openAfter } from './steps';

const PATROL = 'GangPatrolMainLayer';

async function openEvent(game: Player, event: string, popup: string) {
  await openAfter(game, PATROL, `patrol ${event}`);
  await game.tap(`${PATROL}/lst_task/0/btn_bg`);
  await game.waitForScreen(popup);
}

async function challenge(game: Player) {
  await openAfter(game, 'GangBossLayer', 'lair 2 10');
  await game.tap('GangBossLayer/lst_items/1/btn_get');
  await game.waitForScreen('PdplFightLayer');
}

export const ways: Ways = {
  GangBossLayer: (game) => openAfter(game, 'GangBossLayer', 'lair 2 64'),
  async 'GangBossLayer-fight'(game) {
    await openAfter(game, 'GangBossLayer', 'lair 1');
    await game.tap('GangBossLayer/lst_items/0/btn_get');
    await game.waitForScreen('PdplFightLayer');
    await game.pass(14000);
  },
  async 'GangBossLayer-claimed'(game) {
    await challenge(game);
    await game.passUntil('KruvResultLayer');
    await game.closeDialogs();
    await game.open('GangBossLayer');
    await game.tap('GangBossLayer/lst_items/0/btn_get');
    await game.waitFor('GangBossLayer/lst_items/0/img_got');
  },
  GangPatrolMainLayer: (game) => openAfter(game, PATROL, 'patrol hunt lot bargain tire tire'),
  'GangPatrolMainLayer-first': (game) => openAfter(game, PATROL, 'alliance level 1'),
  'GangPatrolMainLayer-last': (game) => openAfter(game, PATROL, 'alliance level 10', 'patrol hunt'),
  GangPatrol_1_Layer: (game) => game.open('GangPatrol_1_Layer', { name: '司隶' }, [{ type: 5, id: 51012, num: 3 }]),
  GangPatrol_2_Layer: (game) => openEvent(game, 'lot', 'GangPatrol_2_Layer'),
  GangPatrol_3_Layer: (game) => openEvent(game, 'hunt', 'GangPatrol_3_Layer'),
  async 'GangPatrol_3_Layer-guest'(game) {
    const member = (pid: number) => ({ pid, name: '六个字的名字', vip: 15, head: '{}' });
    await game.open('GangPatrol_3_Layer', { type: 4, time: 1, helpfight: 5, group: [member(1), member(2)] });
  },
};
