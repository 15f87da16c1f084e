/** The console's short ways into a siege. */
import { CMD_GANG_BATTLE_SERVER_OPEN } from '@/alliance/warGates';
import { cityWithId } from '@/wars/siege/rules';
import { consoleCommand, type Player, wholeNumber } from '../../../core';
import { type Alliance, ownAlliance } from '../../alliance/alliances';
import { leadingBid, placeBid, rivalBids, targetOf, tellOfBids } from './bids';
import { crossSiege, homeSiege, occupy, WARS, type War } from './wars';

/**
 * A word that is missing falls back to the given number, if there is one. Throwing here stops an
 * order before it changes anything for that city.
 */
function cityNamed(war: War, word: string | undefined, fallback?: number) {
  const city = cityWithId(war.rows(), wholeNumber(word, fallback));
  if (!city) throw new Error('The cities are 101 to 113');
  return city;
}

type Order = (player: Player, war: War, own: Alliance, city?: string) => unknown;

const ORDERS: Record<string, Order> = {
  hold: (player, war, own, city) => occupy(player, war, own, cityNamed(war, city)),
  // A failed attempt gives false, which is replaced by a message for the console.
  outbid: (player, war, _, city) => rivalBids(player, war, cityNamed(war, city)) || 'No rival can',
  vacate(player, war, _, city) {
    // Sets 0 instead of deleting the entry, so the city is still reported with firsthold.
    war.land(player).holders[cityNamed(war, city).id] = 0;
  },
  /** Both kinds of battle at once: it holds a city that is attacked, and has the last word on a greater one. */
  march(player, war, own, word) {
    const [home, target] = [cityNamed(war, '105'), cityNamed(war, word, 110)];
    const round = war.round(player);
    // placeBid would accept a second target, so the order has to refuse it here.
    if (targetOf(player, war, own)) throw new Error('The alliance has declared already');
    if (!placeBid(player, war, own, target)) throw new Error('The alliance lacks the funds');
    // Cancels the answer that placeBid has just scheduled, so no rival outbids the alliance before
    // the battle.
    Object.assign(round.bids[target.id] ?? {}, { answerAt: 0 });
    occupy(player, war, own, home);
    // A city that is already under attack needs no further bid, and another one would only raise
    // the price.
    if (!leadingBid(player, war, home)) rivalBids(player, war, home);
    if (!round.signed.includes(player.id)) round.signed.push(player.id);
  },
  open(player, war, own) {
    if (war === homeSiege) throw new Error('The hall has a button for this one');
    // Holding city 112 in the home siege is what makes the alliance an entrant here.
    if (!crossSiege.entrants(player).includes(own)) occupy(player, homeSiege, own, cityNamed(homeSiege, '112'));
    player.replyUnasked(CMD_GANG_BATTLE_SERVER_OPEN, 'done');
  },
};

for (const war of WARS) {
  const door = war === crossSiege ? ' | open (qualifies the alliance, and opens the war from its hall)' : '';
  consoleCommand(
    `${war.calendar.name} hold CITY | vacate CITY | outbid CITY | march [CITY] (signed up, attacking and attacked)${door}`,
    (player, what = '', city) => {
      const own = ownAlliance(player);
      const order = ORDERS[what];
      if (!own || !order) throw new Error(own ? `Nothing is called ${what}` : 'The player has no alliance');
      const answer = order(player, war, own, city);
      // Everybody is told, the player included, as an order may have changed the cities behind an
      // open window.
      tellOfBids(player, war);
      return answer;
    },
  );
}
