/*
 * Plays a whole siege from the alliance's side: sign-up, funds, bids, the battle's outcome and its
 * replay. Time and phase are moved by server commands, and the screens are expected to follow.
 */
import { test } from 'vitest';
import { play } from '../harness';

const [MAIN, MAP, CITY] = ['GangBattleMainLayer', 'GangBattleMapLayer', 'GangBattleCityDetailLayer'];

test('a siege: sign up, buy funds, bid, be outbid, bid again, and watch the city fall', () =>
  play(async (game) => {
    // Waits for the screen to be gone, so that the next tap does not meet a layer that is still
    // closing. The control differs where another button closes the screen, as btn_buy does.
    const leave = async (screen: string, control = 'btn_close') => {
      await game.tap(`${screen}/${control}`);
      await game.waitForClosed(screen);
    };
    // Record and cities come under one command, and must find their askers without the counts.
    await game.server.command('habits all');
    // Starting from no funds makes the bid depend on what is bought below.
    await game.begin('clock +1s', 'alliance funds 0');
    await game.tap('MainMenuUI/btn_gang');
    await game.tap('GangMainLayer/btn_battle');
    await game.tap(`${MAIN}/btn_baoming`);
    await game.waitForText(`${MAIN}/lab_tip`, /已报名/);
    // The same button that signed the alliance up now leads to the map.
    await game.tap(`${MAIN}/btn_baoming`);
    await game.waitFor(`${MAP}/img_113/img_flag`);
    await game.tap(`${MAP}/img_105/btn_city`);
    await game.tap(`${CITY}/btn_declare`);
    for (let tens = 0; tens < 5; tens++) await game.tap('GangBattleAddLayer/btn_add10');
    await leave('GangBattleAddLayer', 'btn_buy');
    await game.waitForText(`${CITY}/lab_price`, /500000$/);

    await game.tap(`${CITY}/btn_declare`);
    await game.waitForText(`${CITY}/lab_gh`, '兴汉义盟');
    await game.server.command('clock +21s');
    // The lookahead accepts whatever does not begin with the own alliance's name, so it does not
    // matter who has outbid it.
    await game.waitForText(`${CITY}/lab_gh`, /^(?!兴汉义盟)/);
    await game.tap(`${CITY}/btn_declare`);
    await game.waitForText(`${CITY}/lab_gh`, '兴汉义盟');
    await leave(CITY);
    await leave(MAP);
    await game.waitForText(`${MAIN}/lab_xuanzhan`, '当前宣战 一级濮阳');

    // The main screen is left before the phase changes and opened again afterwards, so that it
    // loads with the truce.
    await leave(MAIN);
    await game.server.command('phase siege truce');
    await game.tap('GangMainLayer/btn_battle');
    await game.tap(`${MAIN}/btn_chengchi`);
    await game.waitForText(`${MAP}/img_105/lab_gang`, '兴汉义盟');
    await leave(MAP);
    await game.tap(`${MAIN}/btn_luxiang`);
    await game.tap('GangBattleLogLayer/lst_log/0/btn_replay');
    await game.passUntil('GangBattleResultLayer');
    await game.tap('GangBattleResultLayer/lab_tip');
    await game.waitForClosed('GangBattleFightLayer');
    await leave('GangBattleLogLayer');

    await leave(MAIN);
    await game.server.command('crossSiege open');
    await game.tap(`${MAIN}/btn_fq`);
    await game.waitForScreen('DescriptionLayer');
  }));
