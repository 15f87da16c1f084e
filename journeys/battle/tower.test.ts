/*
 * Plays one floor of the tower from the challenge to the way out, by way of the statistics.
 */
import { expect, test } from 'vitest';
import { asDemo } from '../harness/tourist';
import { HOST, skipTowerFight } from './tower';

test('a floor of the tower is fought, skipped, looked into and left', () =>
  asDemo(async (game) => {
    expect(await skipTowerFight(game, 10)).toBe('WinLayer');
    // The slash keeps a count such as 10/12 from passing: the right side must be down to 0.
    await game.waitForText(`${HOST}/hpLayer/img_right/lab_count`, /^0\//);
    await game.tap('WinLayer/btn_tj');
    await game.tap('FightStatistics/lab_tip');
    await game.waitForClosed('FightStatistics');
    await game.tap('WinLayer/lab_btn');
    await game.waitForClosed('GgzjFightLayer');
  }));
