/** The ladder of ancient treasures. The one in hand raises every general of the line-up. */
import { QUALITY_MAX } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { clamp } from '@/core/numbers';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { isReborn } from '@/growth/advance';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE, FEED, type Offering, type Treasure } from '@/relics/treasures/messages';
import { feedExperience, feedPrice, isComplete, starExperience, treasureBonus } from '@/relics/treasures/rules';
import { treasureRow, treasureRows } from '@/relics/treasures/tables';
import {
  consoleCommand,
  hasUnlocked,
  heroBag,
  type Player,
  pageOf,
  playerSlice,
  serve,
  spend,
  strengthSource,
  wholeNumber,
} from '../../core';
import { copiesOfFielded, orderedBy } from '../bag/entries';

/**
 * A new player starts on the first row of the table with no star. An empty table gives the id 0.
 */
export const treasure = playerSlice('treasure', (): Treasure => ({ id: treasureRows()[0]?.id ?? 0, level: 0, exp: 0 }));

const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_远古珍宝);

/** The tick of ten takes the first, so prizes, gods and the copies that would awaken the line-up come last. */
function offerings(player: Player): Offering[] {
  // Built once for the whole list, then asked about each hero by the sort keys below.
  const isCopy = copiesOfFielded(player);
  const reds = heroBag.spare(player).filter(({ heroid }) => heroRow(heroid)?.quality === QUALITY_MAX);
  const ordered = orderedBy(reds, (hero) => [
    isReborn(hero) ? 1 : 0,
    heroRow(hero.heroid)?.god ?? 0,
    isCopy(hero) ? 1 : 0,
  ]);
  // Only the two ids leave this function, and the order of the list is the order in which the
  // client shows its pages.
  return ordered.map(({ uniqueid, heroid }) => ({ uniqueid, heroid }));
}

/** What is left over goes to the next star, and after the last star to the next treasure. */
function gain(held: Treasure, exp: number) {
  held.exp += exp;
  // Each pass buys one star, moves on one treasure or stops. The row is looked up again because
  // the id may have changed. With 250 experience and two stars at 100 each, 150 and then 50
  // remain. Each star is paid at the price of the level before the increment.
  for (let row = treasureRow(held.id); row; row = treasureRow(held.id)) {
    // This test has to come before the step to `row.next`, because a finished ladder leads
    // nowhere. The surplus is dropped.
    if (isComplete(row, held.level)) {
      held.exp = 0;
      return;
    }
    // Experience stays as it is here, so it counts at once towards the first star of the next
    // treasure. The step also happens with nothing left over.
    if (held.level >= row.lvmax) Object.assign(held, { id: row.next, level: 0 });
    else if (held.exp >= starExperience(row, held.level)) held.exp -= starExperience(row, held.level++);
    else return;
  }
}

serve(CMD_PROPLUS_INFO, (player, asked) => {
  if (!isOpen(player)) return 'levelTooLow';
  const all = offerings(player);
  const entries = pageOf(all, asked);
  return entries ? { total: all.length, treasure: treasure(player), entries } : 'failed';
});

serve(CMD_PROPLUS_UPDATE, (player, { kind, heroes }) => {
  if (!isOpen(player)) return 'levelTooLow';
  const held = treasure(player);
  const row = treasureRow(held.id);
  // A finished ladder is refused before any hero leaves the bag.
  if (!row || isComplete(row, held.level) || (kind !== FEED.silver && kind !== FEED.diamonds)) return 'failed';
  if (!Array.isArray(heroes) || heroes.length === 0) return 'failed';
  // The ids come from the client, so they are checked against a fresh list of spare heroes of the
  // highest quality.
  const allowed = new Set(offerings(player).map(({ uniqueid }) => uniqueid));
  if (!heroes.every((uniqueid) => allowed.has(uniqueid)) || !heroBag.remove(player, heroes)) return 'noItems';
  if (!spend(player, [feedPrice(kind, heroes.length)])) return 'noItems';
  // Only the kind of feeding and the number of heroes count, not which heroes they were.
  gain(held, feedExperience(kind, heroes.length));
  return { treasure: held };
});

strengthSource((player) => {
  const row = isOpen(player) ? treasureRow(treasure(player).id) : null;
  return row ? { flat: treasureBonus(row, treasure(player).level) } : [];
});

consoleCommand('treasure ID [STARS]: sets the ancient treasure (100-119)', (player, id, stars) => {
  const row = treasureRow(wholeNumber(id));
  if (!row) throw new Error(`There is no treasure ${id}`);
  // Gaining nothing still runs the loop, so a treasure set to its full stars moves on to the next
  // one at level 0, unless the ladder is complete.
  gain(Object.assign(treasure(player), { id: row.id, level: clamp(wholeNumber(stars, 0), 0, row.lvmax), exp: 0 }), 0);
});
