import { general, heroId } from '../../data/roster';
import type { Ways } from '../harness';
import { openBagHero, openHubTab, TAB } from './steps';

export const ways: Ways = {
  RoleLvLayer: (game) => openHubTab(game, TAB.level),
  RoleExLayer: (game) => openHubTab(game, TAB.advance),
  RoleSkillLayer: (game) => openHubTab(game, TAB.skills),
  'RoleExLayer-newcomer': { account: 'newcomer', go: (game) => openHubTab(game, TAB.advance) },
  'RoleSkillLayer-newcomer': { account: 'newcomer', go: (game) => openHubTab(game, TAB.skills) },
  BagHeroLayer: (game) => openBagHero(game, 'top'),
  BagAllLayer: (game) => openBagHero(game, 'plusNine'),
  BagLvLayer: (game) => openBagHero(game, 'plusNine', TAB.level),
  BagExLayer: (game) => openBagHero(game, 'rebirthDue', TAB.advance),
  'BagExLayer-advance': (game) => openBagHero(game, 'plusNine', TAB.advance),
  'BagExLayer-top': (game) => openBagHero(game, 'top', TAB.advance),
  BagSkillLayer: (game) => openBagHero(game, 'top', TAB.skills),
  async RoleBackLayer(game) {
    await openBagHero(game, 'top', TAB.advance);
    await game.tap('BagExLayer/btn_back');
  },
  async RoleAdvShowLayer(game) {
    await game.open('RoleAdvShowLayer', { heroid: heroId(general('zhaoyun'), 3) });
    await game.waitFor('RoleAdvShowLayer/btn_close');
  },
  RoleAwakenLayer: {},
  async RoleBackAwakenLayer(game) {
    await game.open('RoleAwakenLayer');
    await game.waitForText('RoleAwakenLayer/list_cost/lst_item/0/lab_num', '1/1');
    await game.tap('RoleAwakenLayer/btn_waken');
    await game.tap('RoleAdvShowLayer/btn_close');
    await game.waitForClosed('RoleAdvShowLayer');
    await game.tap('RoleAwakenLayer/btn_back');
  },
};
