/*
 * Follows one challenge of the season from the hall to the list, through the fight and back to the
 * main screen, where its effects are checked. The console commands set the fight phase and a
 * starting figure just short of the first milestone.
 */
import { test } from 'vitest';
import { CHALLENGES, LEAST_MEMBERS } from '@/wars/season/rules';
import { attemptsText } from '../harness/attempts';
import { asDemo } from '../harness/tourist';

const SEASON = 'NewGangBattleLayer';
const LIST = 'NewGangBattleFightListLayer';

test('demo goes from the hall into the season, wins a challenge from the list and claims a milestone', () =>
  asDemo(async (game) => {
    await game.prepare('phase season fight', 'season 90');
    await game.open('GangMainLayer');
    await game.tap('GangMainLayer/btn_battle2');
    await game.waitForText(`${SEASON}/lab_lunshu`, '当前赛季 第3/7轮');
    await game.tap(`${SEASON}/btn_PBBZ`);
    // The stronger ones come first, and no alliance in the season has fewer members.
    const weak = `${LEAST_MEMBERS - 1}/btn_fight`;
    // Rows count from 0, so LEAST_MEMBERS - 1 is the last row sure to exist, and its fighter the
    // weakest of those.
    await game.bringInSight(`${LIST}/lst_player`, weak);
    await game.tap(`${LIST}/lst_player/${weak}`);
    await game.waitForText('YwSwFightLayer/host/lab_time', /^00:/);
    await game.tap('YwSwFightLayer/host/btn_close');
    await game.tap('WinLayer/lab_btn');
    await game.waitForClosed('YwSwFightLayer');
    await game.waitForText(`${LIST}/lab_times`, attemptsText(CHALLENGES, 1));
    await game.tap(`${LIST}/btn_close`);
    await game.waitForClosed(LIST);

    await game.waitForText(`${SEASON}/lab_xuruo`, '虚弱等级:1');
    await game.waitFor(`${SEASON}/btn_integral/img_red`);
    await game.tap(`${SEASON}/btn_integral`);
    // The 90 set at the start and this 140 differ by 50, gained by the one win; without the head
    // start the milestone of 100 would stay out of reach.
    await game.waitForText('NewGangBattleIntegralLayer/lst_item/0/lab_pro', '140/100');
    await game.tap('NewGangBattleIntegralLayer/lst_item/0/btn_get');
    await game.waitForScreen('RewardLayer');
  }));
