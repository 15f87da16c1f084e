/** The campaign's console commands. */
import { CMD_FIGHT_AUTOBATTLE } from '@/campaign/messages';
import { cityRow } from '@/campaign/stages';
import { MINUTE } from '@/core/clock';
import { combatPower, consoleCommand, wholeNumber } from '../../core';
import { firstConquerors } from './conquerors';
import { dropLoot, moveTo, payTribute, sendIdleScript } from './loop';
import { campaign, incomeBetween } from './progress';

/** Against the player's own power. The fight is still fought, so that its script tells the same result. */
const ENEMY_SHARE = { win: 0.3, lose: 5 };

/**
 * Throws for a city that is not in the table, before the caller has changed anything.
 */
function cityId(word?: string) {
  const city = cityRow(wholeNumber(word));
  if (!city) throw new Error(`No such city: ${word}`);
  return city.id;
}

consoleCommand('stage ID: moves to a stage from the next entry on (follow it with drop)', (player, id) =>
  moveTo(player, wholeNumber(id)),
);

consoleCommand('waves N: sets the idle waves won on the current stage', (player, word) => {
  const wavesWon = wholeNumber(word);
  campaign(player).wavesWon = wavesWon;
  // The client has not asked, so it is told at once; its next report counts on from this number.
  player.replyUnasked(CMD_FIGHT_AUTOBATTLE, { wavesWon });
});

consoleCommand('idle: sends a new idle script', sendIdleScript);

// Counted from 0 and not from the last payment, so the idle income still due stays as it is.
// Without MINUTES it is one minute's.
consoleCommand("loot [MINUTES]: drops the city's income of that long", (player, minutes) =>
  dropLoot(player, incomeBetween(player, 0, wholeNumber(minutes, 1) * MINUTE)),
);

consoleCommand('result win | lose: makes the enemy of the next stage fight far weaker or stronger', (player, word) => {
  if (word !== 'win' && word !== 'lose') throw new Error('Say win or lose');
  // A power of 1000 gives 300 or 5000. It is rounded up because 0 would mean the stage's own
  // power.
  campaign(player).nextEnemyPower = Math.ceil(combatPower(player) * ENEMY_SHARE[word]);
});

consoleCommand("tribute CITY [off]: pays a city's tribute, or counts it as unpaid", (player, word, off) => {
  const city = cityId(word);
  const progress = campaign(player);
  // Only the list changes and nothing is taken back, so the next payment grants the reward again.
  if (off === 'off') progress.tributes = progress.tributes.filter((paid) => paid !== city);
  else payTribute(player, city);
});

consoleCommand('conqueror CITY [NAME]: sets or clears the first conqueror of a city', (player, city, ...name) => {
  // Without a name this stores an empty string. That hides the rivals, since only a missing entry
  // falls back to them, but `conquer` still takes the city as vacant.
  firstConquerors(player)[cityId(city)] = name.join(' ');
});
