import type { Ways } from '../harness';
import { openAfter } from './steps';

export const ways: Ways = {
  GangMainLayer: {},
  'GangMainLayer-war': (game) => openAfter(game, 'GangMainLayer', 'alliance level 10', 'phase bloodWar day1'),
  GangSelectLayer: (game) => openAfter(game, 'GangSelectLayer', 'alliance join 0'),
  async 'GangSelectLayer-full'(game) {
    await openAfter(game, 'GangSelectLayer', 'alliance join 0', 'alliance fill 3');
    await game.type('GangSelectLayer/tit_search', '江东');
    await game.tap('GangSelectLayer/btn_search');
    await game.waitForText('GangSelectLayer/lst_gang/0/lab_count', '人数:20/20');
  },
  async 'GangSelectLayer-empty'(game) {
    await game.open('GangSelectLayer');
    await game.type('GangSelectLayer/tit_search', '无名');
    await game.tap('GangSelectLayer/btn_search');
    await game.waitFor('GangSelectLayer/lab_none');
  },
  GangCreateLayer: {},
  'GangCreateLayer-rename': (game) => game.open('GangCreateLayer', 1),
  GangManagerLayer: {},
  async 'GangManagerLayer-notice'(game) {
    await game.open('GangManagerLayer');
    await game.tap('GangManagerLayer/btn_notice');
  },
  async GangMemInfoLayer(game) {
    await game.open('GangManagerLayer');
    await game.tap('GangManagerLayer/list_array/1');
    await game.waitForScreen('GangMemInfoLayer');
  },
  GangApplyLayer: {},
  async 'GangApplyLayer-empty'(game) {
    await game.open('GangApplyLayer');
    await game.tap('GangApplyLayer/btn_clear');
    await game.waitFor('GangApplyLayer/lab_none');
  },
  async GangRecruitSettingLayer(game) {
    await game.open('GangApplyLayer');
    await game.settle();
    await game.tap('GangApplyLayer/btn_flush');
    await game.waitForScreen('GangRecruitSettingLayer');
  },
  GangRankLayer: {},
  GangLogLayer: {},
  GangContributeLayer: {},
  async 'GangContributeLayer-given'(game) {
    await openAfter(game, 'GangContributeLayer', 'alliance level 10', 'alliance progress 19', 'vip 3');
    await game.tap('GangContributeLayer/img_1/btn_get');
    await game.waitFor('GangContributeLayer/img_box1/img_red');
  },
  GangShopLayer: (game) => openAfter(game, 'GangShopLayer', 'alliance level 2'),
  async 'GangShopLayer-discount'(game) {
    await game.open('GangShopLayer', 1);
    await game.tap('GangShopLayer/list_shop/2');
    await game.tap('GangShopLayer/btn_add');
  },
  GangSkillLayer: {},
  async 'GangSkillLayer-develop'(game) {
    await openAfter(game, 'GangSkillLayer', 'alliance caps 99');
    await game.tap('GangSkillLayer/tab_list/1');
    await game.tap('GangSkillLayer/img_skill2');
  },
  GangBestLayer: {},
};
