/*
 * Describes how the screens of the seasonal events are reached in their various states. Most
 * entries come from one helper that sends console commands, opens the screen and taps controls
 * inside it, while the event in the welfare frame uses that frame's own helper.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import type { Player, Ways } from '../harness';
import { tab } from '../welfare/frame';

/**
 * Taps are given relative to the screen: 'img_day2' becomes SevenDayLayer/img_day2. They are
 * carried out in the order given.
 */
const after =
  (name: string, commands: string[], ...taps: string[]) =>
  async (game: Player) => {
    // Without commands prepare is not called at all.
    if (commands.length > 0) await game.prepare(...commands);
    await game.open(name);
    for (const path of taps) await game.tap(`${name}/${path}`);
  };

/**
 * Moving the clock shows one event at several stages: ActQTSYLayer has its shop a day later and
 * its experience two days later.
 */
export const ways: Ways = {
  SevenDayLayer: {},
  'SevenDayLayer-power': after('SevenDayLayer', ['clock +2d'], 'img_day2', 'list_tab/1'),
  'SevenDayLayer-later': { account: 'newcomer', go: after('SevenDayLayer', [], 'img_day5', 'list_tab/3') },
  ActCompetitionLayer: after('ActCompetitionLayer', ['count 300 120']),
  'ActCompetitionLayer-last': after('ActCompetitionLayer', ['clock +6d']),
  ActQTSYLayer: after('ActQTSYLayer', ['count 300 35']),
  'ActQTSYLayer-shop': after('ActQTSYLayer', ['clock +1d']),
  'ActQTSYLayer-experience': after('ActQTSYLayer', ['clock +2d']),
  XSCJLayer: {},
  'XSCJLayer-newcomer': { account: 'newcomer' },
  ActQRQDLayer: after('ActQRQDLayer', ['holiday 2']),
  'ActQRQDLayer-last': after('ActQRQDLayer', ['holiday 6']),
  ActXFPHLayer: tab(ACTIONLIST_TYPE.TYPE_消费排行, 'count 350 450166'),
};
