/*
 * Leads to the pictures of two competitions, each with a hub screen from which the others are
 * reached. Server commands first set the phase and the player's standing, then the hub is opened,
 * and pairs of a control and the screen it opens are followed one after another. Most entries
 * differ only in these commands and pairs; the fights add a stretch of the game's time at the end.
 */
import type { Player, Ways } from '../harness';

const phase = (name: string) => `phase championship ${name}`;
const weekly = (name: string) => `phase allServer ${name}`;
const GROUP_WINNER = 'grouppoints 3000';
/**
 * These stand ahead of the phase commands in the lists below, so that the phase is entered by a
 * player who already has the long name and the high numbers.
 */
const LONGEST = ['name 威震华夏无双', 'vip 15', 'herolevel 5000'];

/** Opens a hub, and goes on from it by taps. */
const through =
  (commands: string[], hub: string, ...steps: [control: string, screen: string][]) =>
  async (game: Player) => {
    if (commands.length > 0) await game.prepare(...commands);
    await game.open(hub);
    // The open hub alone is not enough to go on: the first tap waits until this label has a text
    // that ends in a colon.
    await game.waitForText(`${hub}/lab_info1`, /:$/);
    for (const [control, screen] of steps) {
      await game.tap(control);
      // The next control may lie on the screen just opened, as the fight button does after ENTER,
      // so each screen is awaited before the next tap.
      await game.waitForScreen(screen);
    }
  };

const season = (commands: string[], ...steps: [string, string][]) => through(commands, 'TXDYMainLayer', ...steps);
const contest = (commands: string[], ...steps: [string, string][]) => through(commands, 'QFZBMainLayer', ...steps);

const ENTER: [string, string] = ['TXDYMainLayer/btn_enter', 'TXDYXiaoZuLayer'];
const BETS: [string, string] = ['QFZBMainLayer/btn_xiazhu', 'QFZBXiaZhuLayer'];

/**
 * Wraps a way that ends in a fight, and lets 2.5 seconds of it go by so that the picture shows it
 * under way.
 */
const fighting = (way: (game: Player) => Promise<void>) => async (game: Player) => {
  await way(game);
  await game.settle();
  await game.pass(2500);
};

export const ways: Ways = {
  TXDYMainLayer: season([]),
  'TXDYMainLayer-finals': season([GROUP_WINNER, phase('finals')]),
  'TXDYMainLayer-champion': season([phase('offseason')]),
  'TXDYMainLayer-absent': { account: 'newcomer', go: season(['level 66', phase('set1')]) },
  'DescriptionLayer-regions': season([], ['TXDYMainLayer/btn_szfq', 'DescriptionLayer']),
  TXDYJiangLiLayer: season([], ['TXDYMainLayer/btn_reward', 'TXDYJiangLiLayer']),
  TXDYBaZhuLayer: season([], ['TXDYMainLayer/btn_ljbz', 'TXDYBaZhuLayer']),
  TXDYXiaoZuLayer: season(['grouppoints 640', phase('set3')], ENTER),
  TXDYFightLayer: fighting(
    season([phase('set1')], ENTER, ['TXDYXiaoZuLayer/list_array/2/btn_fight', 'TXDYFightLayer']),
  ),
  TXDYSaiKuangLayer: season(['grouppoints 1050', phase('set4')], ['TXDYMainLayer/btn_xzsk', 'TXDYSaiKuangLayer']),
  'TXDYSaiKuangLayer-absent': {
    account: 'newcomer',
    go: season(['level 66', phase('set1')], ['TXDYMainLayer/btn_xzsk', 'TXDYSaiKuangLayer']),
  },
  TXDYXiaZhuLayer: season([phase('semi')], ['TXDYMainLayer/btn_xiazhu', 'TXDYXiaZhuLayer']),
  'TXDYXiaZhuLayer-empty': (game) => game.open('TXDYXiaZhuLayer'),

  QFZBMainLayer: contest([]),
  'QFZBMainLayer-drawn': contest([weekly('final64')]),
  'QFZBMainLayer-semi': contest([weekly('semi')]),
  'QFZBMainLayer-longest': contest([...LONGEST, weekly('final64'), weekly('offseason')]),
  QFZBJiangLiLayer: contest([], ['QFZBMainLayer/btn_reward', 'QFZBJiangLiLayer']),
  QFZBBaZhuLayer: contest([], ['QFZBMainLayer/btn_ljbz', 'QFZBBaZhuLayer']),
  QFZBXiaZhuLayer: contest([], BETS),
  'QFZBXiaZhuLayer-longest': contest([...LONGEST, weekly('finals')], BETS),
  async 'QFZBXiaZhuLayer-cheered'(game) {
    // contest only builds the way, so it is called once more with the game to walk it before the
    // bet is placed.
    await contest([weekly('final64')], BETS)(game);
    await game.tap('QFZBXiaZhuLayer/list_array/1/img_bg_r/btn_bet');
    await game.waitFor('QFZBXiaZhuLayer/list_array/1/img_bg_r/img_bet');
    await game.pass(400);
  },
  TXDYLogFightLayer: fighting(contest([], BETS, ['QFZBXiaZhuLayer/list_array/0/btn_look', 'TXDYLogFightLayer'])),
};
