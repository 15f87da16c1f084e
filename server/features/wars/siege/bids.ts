/** The auction for the right to attack, and the funds that it takes. */

import { GANG_BATTLE_UI_TYPE } from '@/alliance/warGates';
import { DAY, SECOND } from '@/core/clock';
import { diamonds } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_GANG_BATTLE_BUY, FUNDS_STEP } from '@/wars/siege/messages';
import { declarableCities, priceOfFunds } from '@/wars/siege/rules';
import type { WarCityRow } from '@/wars/siege/tables';
import { Dice, hasUnlocked, type InTurn, onTick, serve, spend, worldSlice } from '../../../core';
import { type Alliance, allianceWithId, gradeOf, officersAlliance, ownAlliance } from '../../alliance/alliances';
import { addFunds, spendFunds } from '../../alliance/treasury';
import { cityHeldBy, WARS, type War } from './wars';

/**
 * A bid that costs mostSteps markups or more is not answered, and zeal is the chance that a city
 * is put up for an opening bid.
 */
const RIVALS = { answerAfter: 20 * SECOND, mostSteps: 3, zeal: 0.5 };

/** By alliance: until when it may keep the refunds that its treasury has no room for. */
const surpluses = worldSlice('siege-surpluses', (): Record<number, number> => ({}));

/**
 * Pays back the whole cost even when it overfills the treasury. Each refund that ends above the
 * limit sets the deadline to a full DAY from now, so a later one prolongs the grace of an earlier
 * one.
 */
function refund(at: InTurn, alliance: Alliance, cost: number) {
  alliance.funds += cost;
  if (alliance.funds > gradeOf(alliance).capitalmax) surpluses(at)[alliance.id] = at.turn.now + DAY;
}

function dropSurpluses(at: InTurn) {
  for (const [id, until] of Object.entries(surpluses(at))) {
    if (until > at.turn.now) continue;
    const alliance = allianceWithId(at, Number(id));
    // The minimum leaves alone an alliance that has meanwhile spent its way below the limit. The
    // entry is deleted even if the alliance is gone.
    if (alliance) alliance.funds = Math.min(alliance.funds, gradeOf(alliance).capitalmax);
    delete surpluses(at)[Number(id)];
  }
}

/** The bid of an alliance that has been dissolved is none. */
export function leadingBid(at: InTurn, war: War, city: WarCityRow) {
  const bid = war.round(at).bids[city.id];
  const bidder = bid && allianceWithId(at, bid.alliance);
  return bidder && { bidder, cost: bid.cost };
}

/**
 * With a markup of 100 the first bid costs 100 and the next 200. Without a leading bid the price
 * starts again from one markup.
 */
export const nextBid = (at: InTurn, war: War, city: WarCityRow) =>
  (leadingBid(at, war, city)?.cost ?? 0) + city.markupcost;

/**
 * An alliance attacks one city per round. placeBid does not check this itself, so its callers ask
 * here first.
 */
export const targetOf = (at: InTurn, war: War, { id }: Alliance) =>
  war.rows().find((city) => war.round(at).bids[city.id]?.alliance === id);

export function withinReach(at: InTurn, war: War, alliance: Alliance) {
  const held = cityHeldBy(at, war, alliance);
  return declarableCities(war.rows(), (city) => city === held);
}

/**
 * True when neither the leader nor a deputy has a role on this server, so nobody there could bid
 * by command.
 */
const isRunByRivals = ({ turn }: InTurn, { leader, deputies }: Alliance) =>
  ![leader, ...deputies].some((id) => turn.role(id));

/** One step above the leading bid, which is refunded. False when the funds are lacking. */
export function placeBid(at: InTurn, war: War, alliance: Alliance, city: WarCityRow) {
  // Both are read before the new bid overwrites the old one; afterwards the beaten bidder and his
  // cost could not be found.
  const [beaten, cost] = [leadingBid(at, war, city), nextBid(at, war, city)];
  // Paying comes first, so a refusal leaves the round and the other alliance's funds untouched.
  if (!spendFunds(alliance, cost)) return false;
  const round = war.round(at);
  round.outbid = round.outbid.filter((id) => id !== alliance.id);
  if (beaten) {
    refund(at, beaten.bidder, beaten.cost);
    // Added at the end, so the alliance outbid last has the highest index, which rivalBids relies
    // on.
    round.outbid.push(beaten.bidder.id);
  }
  // Zero means that no answer is due: rivals do not set off a bidding war among themselves.
  const answerAt = isRunByRivals(at, alliance) ? 0 : at.turn.now + RIVALS.answerAfter;
  round.bids[city.id] = { alliance: alliance.id, cost, answerAt };
  return true;
}

export function tellOfBids({ turn }: InTurn, war: War, exceptId?: number) {
  for (const player of turn.everyoneOnline()) if (player.id !== exceptId) player.push(war.commands.declared, {});
}

const idleRivals = (at: InTurn, war: War) =>
  war.entrants(at).filter((alliance) => isRunByRivals(at, alliance) && !targetOf(at, war, alliance));

/** Some rival that can reach the city and pay for it bids, the one who was outbid before any other. */
export function rivalBids(at: InTurn, war: War, city: WarCityRow) {
  const { outbid } = war.round(at);
  // Alliances that were not outbid have index -1 and come last. The search stops at the first bid
  // that succeeds, so a rival without the funds merely passes the turn on.
  return idleRivals(at, war)
    .sort((a, b) => outbid.indexOf(b.id) - outbid.indexOf(a.id))
    .some((rival) => withinReach(at, war, rival).includes(city) && placeBid(at, war, rival, city));
}

function rivalsAnswer(at: InTurn, war: War) {
  for (const city of war.rows()) {
    const bid = war.round(at).bids[city.id];
    if (!bid?.answerAt || bid.answerAt > at.turn.now) continue;
    // Cleared before the attempt, so a bid gets one chance of an answer whether or not a rival can
    // pay.
    bid.answerAt = 0;
    // With a markup of 100, bids of 100 and 200 may be answered, but one of 300 stands.
    if (bid.cost < RIVALS.mostSteps * city.markupcost && rivalBids(at, war, city)) tellOfBids(at, war);
  }
}

function rivalsOpen(at: InTurn, war: War, round: number) {
  const dice = Dice.of(round, war.commands.declare.id);
  const rivals = dice.shuffled(idleRivals(at, war));
  for (const city of war.rows().filter(() => dice.chance(RIVALS.zeal))) {
    // The list of idle rivals was drawn up before the loop, so the target is checked again: a
    // rival may have bid on an earlier city.
    const bidder = rivals.find((rival) => withinReach(at, war, rival).includes(city) && !targetOf(at, war, rival));
    if (bidder) placeBid(at, war, bidder, city);
  }
}

for (const war of WARS) {
  war.calendar.onPhase('declare', (turn, round) => rivalsOpen(turn, war, round));
  // For a bidder who has left the game: nobody's tick has brought the answer.
  war.calendar.onPhase('battle', (turn) => rivalsAnswer(turn, war));
}

onTick((player) => {
  dropSurpluses(player);
  for (const war of WARS) if (war.state(player) === GANG_BATTLE_UI_TYPE.TYPE_宣战中) rivalsAnswer(player, war);
});

serve(CMD_GANG_BATTLE_BUY, (player, { funds }) => {
  if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_联盟)) return 'levelTooLow';
  const alliance = officersAlliance(player);
  if (!alliance) return ownAlliance(player) ? 'noRight' : 'noAlliance';
  if (funds <= 0 || funds % FUNDS_STEP !== 0) return 'failed';
  // Unlike a refund, a purchase may fill the treasury exactly but not overfill it.
  if (alliance.funds + funds > gradeOf(alliance).capitalmax) return 'limit';
  // The diamonds are taken last, so no refusal costs the player anything.
  if (!spend(player, [diamonds(priceOfFunds(funds))])) return 'noDiamonds';
  addFunds(alliance, funds);
  return { money: alliance.funds };
});
