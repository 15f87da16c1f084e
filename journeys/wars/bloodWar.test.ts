/*
 * Plays the evening on which the map reaches fifteen held cities, and follows the result from the
 * alliance hall through the fight to the reward list.
 */
import { test } from 'vitest';
import { xinmengzhanmeiritiaozhancishu } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { attemptsText } from '../harness/attempts';
import { asDemo } from '../harness/tourist';

test('the fifteenth city is taken, the rebels come out, and a reward is claimed', () =>
  asDemo(async (game) => {
    // Cities 101 to 114 make fourteen, and 115 is left at 0.5, so that the one fight of this test
    // takes the fifteenth and brings out button 118.
    const others = range(101, 114).map((id) => `bloodcity ${id} 0`);
    await game.prepare('phase bloodWar day1', ...others, 'bloodcity 115 0.5');
    await game.tap('MainMenuUI/btn_gang');
    await game.waitForText('GangMainLayer/lab_state', '火爆进行中');
    await game.tap('GangMainLayer/btn_xmz');
    await game.waitFor('XMZMapLayer/btn_101/img_gangname');
    await game.tap('XMZMapLayer/btn_115');
    await game.tap('XMZCityDetailLayer/btn_fight');
    await game.passUntil('KruvResultLayer');
    await game.tap('KruvResultLayer/lab_tip');
    await game.waitFor('XMZCityDetailLayer/lab_zhanling');
    await game.tap('XMZCityDetailLayer/btn_close');
    await game.waitFor('XMZMapLayer/btn_118');
    // The 1 stands for the single fight above; a second fight would need another number here.
    await game.waitForText('XMZMapLayer/lab_times', attemptsText(xinmengzhanmeiritiaozhancishu(), 1));

    await game.tap('XMZMapLayer/btn_reward');
    await game.tap('XMZRewardListLayer/lst_city/0/btn_get');
    await game.waitFor('XMZRewardListLayer/lst_city/0/img_got');
  }));
