/*
 * Two console commands that set a player up on the battlefield without playing up to it: one signs
 * him up with chosen weakness, the other stages a boss at a chosen life and then tells everybody.
 */
import { SECOND } from '@/core/clock';
import { WEAKNESS } from '@/wars/battlefield/rules';
import { bossRow } from '@/wars/battlefield/tables';
import { consoleCommand, percentage, wholeNumber } from '../../../core';
import { beginLife, isOut, playOn, raidOf, tellEverybody } from './bosses';
import { signUp, soldier } from './field';

consoleCommand('enlist [WEAKNESS]: signs up for the battlefield, with so many levels of weakness', (player, levels) => {
  signUp(player);
  soldier(player).weakUntil = player.now + Math.min(WEAKNESS.most, wholeNumber(levels, 0)) * WEAKNESS.lasts;
});

consoleCommand(
  'demon ID [PERCENT|soon]: brings a boss of the battlefield (101 to 105) out with that much life, or announces him',
  (player, id, state) => {
    const row = bossRow(wholeNumber(id));
    if (!row) throw new Error(`No such boss: ${id}`);
    playOn(player);
    if (state === 'soon') beginLife(player, row, player.now + 60 * SECOND);
    else {
      const left = (raidOf(player, row).life * percentage(state ?? '100')) / 100;
      // Life is only worn down here, so a boss who is not out, or has less left than asked for,
      // begins a new life first.
      if (!isOut(player, row) || raidOf(player, row).lifeLeft < left) beginLife(player, row, player.now);
      raidOf(player, row).wearDownTo(Math.ceil(left));
      playOn(player);
    }
    tellEverybody(player);
  },
);
