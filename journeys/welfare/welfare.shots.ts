/*
 * Tells the screenshot run how to reach the welfare screens. Tabs of the two menus go through tab,
 * while screens that stand alone are opened by name, some of them through after. An entry may also
 * be an object that names another account, and an empty one adds no steps of its own.
 */
import { ACTIONLIST_TYPE as ACT, ACTIONLAYER_TYPE } from '@/core/activityKinds';
import type { Player, Ways } from '../harness';
import { scrollToEnd, tab } from './frame';

/**
 * The command runs before the screen opens, so the screen shows its effect from the start.
 */
const after = (command: string, name: string) => async (game: Player) => {
  await game.prepare(command);
  await game.open(name);
};

export const ways: Ways = {
  ActionBgLayer: (game) => game.open('ActionBgLayer', ACTIONLAYER_TYPE.TYPE_WELFARE),
  ActionSignLayer: tab(ACT.TYPE_签到, 'streak 7'),
  'ActionSignLayer-vip': tab(ACT.TYPE_特权),
  async 'ActionSignLayer-vip-end'(game) {
    await tab(ACT.TYPE_特权)(game);
    await scrollToEnd(game);
  },
  ActionExchangeLayer: tab(ACT.TYPE_银币),
  'ActionExchangeLayer-exp': { account: 'newcomer', go: tab(ACT.TYPE_武将) },
  ActionDwsyLayer: tab(ACT.TYPE_帝王盛宴),
  'ActionDwsyLayer-eaten': tab(ACT.TYPE_帝王盛宴, 'red TYPE_DWSY {"display":false}'),
  ActOnlineLayer: after('gift 0 5', 'ActOnlineLayer'),
  'ActOnlineLayer-waiting': after('gift 600 2', 'ActOnlineLayer'),
  YBWLLayer: {},
  'YBWLLayer-newcomer': { account: 'newcomer' },
  MysteryLayer: {},
  'MysteryLayer-strong': after('mystery strong', 'MysteryLayer'),
  'MysteryLayer-sale': after('mystery sale', 'MysteryLayer'),
  ActionXsqgLayer: {},
  async 'ActionXsqgLayer-end'(game) {
    await game.open('ActionXsqgLayer');
    await scrollToEnd(game);
  },
};
