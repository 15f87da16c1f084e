/*
 * Declares how to reach the pictures of the generals' screens. Many ways open the hub, RoleLayer,
 * and tap onward from there; the others open their screen directly, some with arguments made up
 * here or fetched from the test server. The harness collects the exported table by file name,
 * takes each key as the name of a picture and turns a bare function into an object with that
 * function as its go.
 */
import { BAGLAYER_TYPE } from '@/core/bag/entries';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_PLAYER_DETAIL } from '@/social/messages';
import { rivalsOn } from '../../server/core';
import { testServer } from '../../server/testing';
import type { Player, Ways } from '../harness';

const hero = (id: number) => ({ type: ITEM_TYPE.TYPE_HERO, id, num: 1 });
const ZHAO_YUN = 1623711;

/** Opens the hub, and taps these controls one after another. */
const fromHub =
  (...controls: string[]) =>
  async (game: Player) => {
    await game.open('RoleLayer');
    // The order counts, since a control can stand on a screen that the tap before it opened: in
    // SUPPORT, RoleZhuZhanLayer/btn_auto is tapped after RoleLayer/btn_zhuZhan.
    for (const control of controls) await game.tap(control);
  };

const withTwoGenerals =
  (...controls: string[]) =>
  async (game: Player) => {
    await game.prepare('lineup 2');
    await fromHub(...controls)(game);
  };

const SUPPORT = ['RoleLayer/btn_zhuZhan', 'RoleZhuZhanLayer/btn_auto'];

/**
 * An empty entry such as BookLayer equals what an undeclared name gets, but a pattern with a
 * slash, such as "heroes/", finds only declared names.
 */
export const ways: Ways = {
  RoleLayer: fromHub(),
  RoleALLLayer: fromHub('RoleLayer/list_rolelist/2'),
  'RoleLayer-newcomer': { account: 'newcomer', go: withTwoGenerals() },
  async 'RoleLayer-fetterGained'(game) {
    await fromHub('RoleLayer/list_rolelist/1', 'RoleLayer/btn_equip')(game);
    await game.waitFor('FloatRewardLayer/0');
  },
  RoleBuzhenLayer: fromHub('RoleLayer/btn_BuZhen'),
  'RoleBuzhenLayer-newcomer': { account: 'newcomer', go: withTwoGenerals('RoleLayer/btn_BuZhen') },
  RoleSelectLayer: fromHub('RoleLayer/btn_change'),
  'RoleSelectLayer-equipment': fromHub('RoleLayer/list_equip/0'),
  'RoleSelectLayer-empty': {
    account: 'newcomer',
    go: (game) => game.open('RoleSelectLayer', BAGLAYER_TYPE.TYPE_EQUIP, 0),
  },
  RoleJiBanLayer: fromHub('RoleLayer/list_rolelist/1', 'RoleLayer/btn_look'),
  RoleZhuZhanLayer: fromHub('RoleLayer/btn_zhuZhan'),
  'RoleZhuZhanLayer-full': fromHub(...SUPPORT),
  RoleZhuZhan2Layer: fromHub(...SUPPORT, 'RoleZhuZhanLayer/list_slots/0'),
  BookLayer: {},
  'BookLayer-newcomer': { account: 'newcomer' },
  BookInfoLayer: (game) => game.open('BookInfoLayer', [1623911, ZHAO_YUN, 1644111].map(hero), hero(ZHAO_YUN)),
  GoodBattleArrayLayer: {},
  async HeroShowLayer(game) {
    await game.open('HeroShowLayer', [hero(ZHAO_YUN)]);
    await game.setPace(0);
    await game.pass(620);
  },
  'PlayerDetailLayer-rival'(game) {
    const client = testServer().enter();
    // A client of its own asks the server for the detail, and the screen gets the answer as its
    // argument. Index 20 is the 21st rival.
    const { detail } = client.succeed(CMD_PLAYER_DETAIL, { type: 1, playerId: String(rivalsOn(0)[20]?.id) });
    return game.open('PlayerDetailLayer', detail);
  },
  async PlayerDetailLayer(game) {
    const heroids = [1623731, 1644121, 1522511, 1613611, 1643521, 1411311];
    const heroes = heroids.map((heroid, index) => {
      // The shift halves the power and rounds down from one general to the next: 12864500,
      // 6432250, 3216125, 1608062 and so on. In the same way adv falls from 10 to 0, and only the
      // first is awakened.
      return { pos: index + 1, heroid, lv: 100, adv: 10 - 2 * index, awaken: index ? 0 : 3, power: 12864500 >> index };
    });
    const lineUp = { head: JSON.stringify({ type: 1, src: ZHAO_YUN }), formation: JSON.stringify(heroes) };
    await game.open('PlayerDetailLayer', {
      name: '常山赵子龙在此',
      level: 100,
      fight: 148623500,
      viplv: 12,
      ...lineUp,
    });
  },
};
