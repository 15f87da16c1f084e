/*
 * Leads to the pictures of the paid activities. Most ways open one activity's tab through `tab`,
 * some after server commands such as a payment or a clock moved on, and the `-end` ways then
 * scroll down its list. The `-locked` ways use the newcomer account.
 */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import type { Player, Ways } from '../harness';
import { scrollToEnd, tab } from '../welfare/frame';

/**
 * Returns a way rather than walking it, so that it can stand in the table beside `tab`. The
 * scrolling comes second because it needs the opened list.
 */
const listsEnd = (type: number) => async (game: Player) => {
  await tab(type)(game);
  await scrollToEnd(game);
};

export const ways: Ways = {
  ActionGrowLayer: tab(ACT.TYPE_成长),
  ActionRechargeLayer: tab(ACT.TYPE_单充),
  'ActionRechargeLayer-total': tab(ACT.TYPE_累充),
  ActDRLCLayer: tab(ACT.TYPE_单日累充),
  'ActionRechargeLayer-end': listsEnd(ACT.TYPE_单充),
  'ActionRechargeLayer-total-end': listsEnd(ACT.TYPE_累充),
  'ActDRLCLayer-end': listsEnd(ACT.TYPE_单日累充),
  ActionMonthCardLayer: tab(ACT.TYPE_月卡),
  ActionTzlcLayer: tab(ACT.TYPE_资助商贾),
  // The second inner tab has index 1, and can be tapped only once the activity is open.
  async 'ActionTzlcLayer-caravans'(game) {
    await tab(ACT.TYPE_资助商贾)(game);
    await game.tap('ActionTzlcLayer/tab_type/1');
  },
  ActSupreme: tab(ACT.TYPE_至尊礼包),
  DayDiscountLayer: {},
  ActionHjbkLayer: tab(ACT.TYPE_江东富商, 'pay 91011'),
  ActGradePackLayer: tab(ACT.TYPE_等级礼包),
  async 'ActGradePackLayer-paid'(game) {
    await tab(ACT.TYPE_等级礼包)(game);
    await game.tap('ActGradePackLayer/list_tab/1/btn_bg');
  },
  'ActGradePackLayer-over': tab(ACT.TYPE_等级礼包, 'levelpacks', 'clock +3d'),
  'ActSupreme-bought': tab(ACT.TYPE_至尊礼包, 'pay 90016'),
  'ActionGrowLayer-locked': { account: 'newcomer', go: tab(ACT.TYPE_成长) },
  'ActionTzlcLayer-locked': { account: 'newcomer', go: tab(ACT.TYPE_资助商贾) },
  'ActGradePackLayer-locked': { account: 'newcomer', go: tab(ACT.TYPE_等级礼包) },
  'ActionHjbkLayer-locked': { account: 'newcomer', go: tab(ACT.TYPE_江东富商) },
};
