/** What both sieges answer, and their red points. */

import * as gates from '@/alliance/warGates';
import { DAY, startOfServerDay } from '@/core/clock';
import { escapeRich } from '@/core/format';
import { NONE } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  type CityEntry,
  type CityRecord,
  CMD_GANG_BATTLE_SERVER_FENZU,
  type DuelEntry,
  HOLDER,
  LOG_TYPE,
  type SiegeInfo,
} from '@/wars/siege/messages';
import { cityWithId, DAYS_BEFORE_SIEGE } from '@/wars/siege/rules';
import type { WarCityRow } from '@/wars/siege/tables';
import {
  hasUnlocked,
  type Player,
  pageOf,
  personOf,
  RANKED_PLACES,
  redPoint,
  secondsUntil,
  serve,
  serverFor,
  strongestHero,
  worldDay,
} from '../../../core';
import { replayOf } from '../../../fight';
import { type Alliance, byPower, leaderOf, officersAlliance, ownAlliance } from '../../alliance/alliances';
import { holdsMembers } from '../../alliance/membership';
import { duellistOf, garrisonOf } from './battles';
import { leadingBid, nextBid, placeBid, targetOf, tellOfBids, withinReach } from './bids';
import { cityHeldBy, crossSiege, holderOf, homeSiege, overlordOf, troopsOf, WARS, type War } from './wars';

const { TYPE_报名, TYPE_宣战中, TYPE_准备报名 } = gates.GANG_BATTLE_UI_TYPE;

/** Of the first round that a player may join. The demo need not wait. */
function opensAt(player: Player, war: War) {
  // Today's midnight moves on by a DAY as the day count grows by one, so the result is the same
  // moment on whichever day it is asked. The phase running at that midnight is skipped, and the
  // siege opens at its end.
  const thatMidnight = startOfServerDay(player.now) + (DAYS_BEFORE_SIEGE - worldDay(player)) * DAY;
  return player.isDemo ? 0 : war.calendar.at(player, thatMidnight).end;
}

const isTooEarly = (player: Player, war: War) => player.now < opensAt(player, war);
/**
 * Until the siege opens for a player he is shown the waiting phase, whatever phase the war is
 * really in. The checks for joining and declaring go through here, so they stay closed to him too.
 */
const stateFor = (player: Player, war: War) => (isTooEarly(player, war) ? TYPE_准备报名 : war.state(player));

const isSigned = (player: Player, war: War) => war.round(player).signed.includes(player.id);
const isDeclaring = (player: Player, war: War) => stateFor(player, war) === TYPE_宣战中;
/**
 * Signing up goes on while cities are being declared.
 */
const isSigningUp = (player: Player, war: War) => isDeclaring(player, war) || stateFor(player, war) === TYPE_报名;

function lordOf(player: Player, war: War): SiegeInfo['lord'] {
  const alliance = overlordOf(player, war);
  if (!alliance) return NONE;
  const leader = leaderOf(player, alliance);
  const heroid = strongestHero(leader)?.entry.heroid ?? 0;
  return { unionname: alliance.name, ownname: leader.name, vip: leader.vip, heroid };
}

/**
 * The later of the two moments counts: a newcomer sees the time until his first round, anyone else
 * the end of the current phase. For the demo opensAt is 0, so the phase decides.
 */
const infoOf = (player: Player, war: War, own: Alliance): SiegeInfo => ({
  nowstat: stateFor(player, war),
  nexttime: secondsUntil(player, Math.max(war.calendar.at(player).end, opensAt(player, war))),
  signself: Number(isSigned(player, war)),
  signnum: troopsOf(player, war, own).length,
  lord: lordOf(player, war),
  selfwarring: targetOf(player, war, own)?.id ?? NONE,
  selflosecity: war.round(player).outbid.includes(own.id),
  selfhold: cityHeldBy(player, war, own)?.id ?? NONE,
});

/**
 * A city without a holder is described by its garrison, whose two groups of heroes are joined into
 * one list.
 */
function defendersOf(player: Player, war: War, city: WarCityRow): CityEntry['holder'] {
  const holder = holderOf(player, war, city);
  if (!holder) return { type: HOLDER.garrison, power: garrisonOf(city).power, heroids: [...city.front, ...city.after] };
  const { name, flag, tag: simplename, level: lv } = holder;
  const ownname = leaderOf(player, holder).name;
  const signnum = troopsOf(player, war, holder).length;
  return { type: HOLDER.alliance, union: { name, flag, simplename, ownname, lv, signnum } };
}

/**
 * The cities look the same to everybody except for the two flags about the own alliance; the
 * events are cut down to that alliance's. The flag firsthold asks whether the city has an entry
 * among the holders, not who holds it, so an entry of 0 counts as well.
 */
const citiesOf = (player: Player, war: War, own: Alliance): CityRecord => ({
  citys: war.rows().map((city) => {
    const bid = leadingBid(player, war, city);
    return {
      cityid: city.id,
      holder: defendersOf(player, war, city),
      ismehold: holderOf(player, war, city) === own,
      ismewarring: bid?.bidder === own,
      warring: bid?.bidder.name ?? '',
      warringcost: bid?.cost ?? 0,
      firsthold: city.id in war.land(player).holders,
    };
  }),
  events: war
    .results(player)
    .events.flatMap(({ alliance, type, cityid }) => (alliance === own.id ? { type, cityid } : [])),
});

/** Nothing for a type that is neither of the two. */
function duelsOf(player: Player, war: War, own: Alliance, type: number) {
  if (type !== LOG_TYPE.attack && type !== LOG_TYPE.defence) return undefined;
  const role = type === LOG_TYPE.attack ? 'attacker' : 'defender';
  // An alliance that did not fight in this role gets an empty list, which is a valid answer, while
  // undefined marks a bad type.
  return war.records(player).battles.find((battle) => battle[role] === own.id)?.duels ?? [];
}

/** Every command first asks for the level, then for an alliance. */
function forMembers<Request, const Reply>(answer: (player: Player, own: Alliance, request: Request) => Reply) {
  // The wrapped answer can rely on an alliance being there. Its own refusals are plain strings,
  // like the two given here.
  return (player: Player, request: Request) => {
    if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_联盟)) return 'levelTooLow';
    const own = ownAlliance(player);
    return own ? answer(player, own, request) : 'noAlliance';
  };
}

/**
 * The list of entrants is compared by object, so own has to be the very object that the alliance
 * store hands out. Checking for an earlier signature keeps a player from being listed twice.
 */
function join(player: Player, war: War, own: Alliance) {
  if (!isSigningUp(player, war)) return 'closed';
  if (!war.entrants(player).includes(own)) return 'notQualified';
  if (isSigned(player, war)) return 'signedUp';
  war.round(player).signed.push(player.id);
  return { info: infoOf(player, war, own) };
}

/** Whatever the city and the price. */
function refusalToDeclare(player: Player, war: War, own: Alliance) {
  // Returns the first reason that applies, or undefined when the player may declare. The red point
  // uses the same checks, so it does not call a player whom the command would turn away on these
  // grounds.
  if (!isDeclaring(player, war)) return 'closed';
  if (!officersAlliance(player)) return 'noRight';
  if (!war.entrants(player).includes(own)) return 'notQualified';
  return troopsOf(player, war, own).length === 0 ? 'nobodySignedUp' : undefined;
}

/**
 * The order decides which reason is reported when several apply: a second bid on the city that the
 * alliance already leads gives 'declared', not 'outdated'.
 */
function refusalOfBid(player: Player, war: War, own: Alliance, city: WarCityRow, bid: number) {
  const refusal = refusalToDeclare(player, war, own);
  if (refusal) return refusal;
  if (holderOf(player, war, city) === own) return 'ownCity';
  if (!withinReach(player, war, own).includes(city)) return 'outOfReach';
  if (targetOf(player, war, own)) return 'declared';
  // The client sends the price it saw. With a markup of 100 and a leading bid of 200 only 300
  // passes; had somebody else bid in the meantime, the player would otherwise pay more than he
  // agreed to.
  return bid === nextBid(player, war, city) ? undefined : 'outdated';
}

function declare(player: Player, war: War, own: Alliance, { cityid, bid }: { cityid: number; bid: number }) {
  const city = cityWithId(war.rows(), cityid);
  if (!city) return 'failed';
  const refusal = refusalOfBid(player, war, own, city, bid);
  if (refusal) return refusal;
  // The funds are checked inside placeBid, after every other refusal, because a successful check
  // also takes them.
  if (!placeBid(player, war, own, city)) return 'noFunds';
  // The bidder is left out of the push since his own reply carries the new record.
  tellOfBids(player, war, player.id);
  return { record: citiesOf(player, war, own) };
}

/**
 * Turns an index into a place counted from one; the -1 of a failed search becomes NONE.
 */
const placeOf = (index: number) => (index < 0 ? NONE : index + 1);

/** By the level of the city held, then by power. */
function rankAlliances(player: Player, war: War, own: Alliance) {
  // The sort is stable, so alliances with cities of equal level keep their order by power. Those
  // without a city count as level 0 and follow at the end.
  const places = byPower(player, war.entrants(player))
    .map((alliance) => ({ alliance, city: cityHeldBy(player, war, alliance) }))
    .sort((a, b) => (b.city?.level ?? 0) - (a.city?.level ?? 0));
  const ranks = places.slice(0, RANKED_PLACES).map(({ alliance: { name, flag, tag, level }, city }, index) => {
    return { rank: index + 1, name, flag, simplename: tag, lv: level, cityid: city?.id ?? NONE };
  });
  // Searched in the full list, so an alliance below the places shown still learns its rank.
  const myrank = placeOf(places.findIndex(({ alliance }) => alliance === own));
  return { ranking: { ranks, myrank, unionlevel: own.level } };
}

function rankPlayers(player: Player, war: War) {
  const dealt = war.results(player).damage;
  // The ids come back as strings because they are object keys, hence the conversions to numbers
  // below.
  const places = Object.entries(dealt).sort(([, a], [, b]) => b - a);
  if (places.length === 0) return 'empty';
  // Somebody who can no longer be found is dropped, but the ranks come from the index before that:
  // if the second is missing, the list reads 1, 3, 4.
  const ranks = places.slice(0, RANKED_PLACES).flatMap(([id, damage], index) => {
    const person = personOf(player, Number(id));
    return person ? { ...duellistOf(person), rank: index + 1, damage } : [];
  });
  const myrank = placeOf(places.findIndex(([id]) => Number(id) === player.id));
  return { ranking: { ranks, myrank, damage: dealt[player.id] ?? 0 } };
}

for (const war of WARS) {
  const { commands } = war;
  serve(
    commands.info,
    forMembers((player, own) => ({ info: infoOf(player, war, own) })),
  );
  serve(
    commands.cities,
    forMembers((player, own) => ({ record: citiesOf(player, war, own) })),
  );
  serve(
    commands.join,
    forMembers((player, own) => join(player, war, own)),
  );
  serve(
    commands.declare,
    forMembers((player, own, request) => declare(player, war, own, request)),
  );
  serve(
    commands.allianceRanks,
    forMembers((player, own) => rankAlliances(player, war, own)),
  );
  serve(
    commands.playerRanks,
    forMembers((player) => rankPlayers(player, war)),
  );
  serve(
    commands.log,
    forMembers((player, own, { type, ...asked }) => {
      // An unknown type gives no duels, and a range that pageOf rejects gives no page; both end in
      // 'failed'. The total counts all duels, not just those on the page.
      const duels = duelsOf(player, war, own, type);
      const page = duels && pageOf(duels, asked);
      if (!page) return 'failed';
      const entries: DuelEntry[] = page.map(({ entry }) => entry);
      return { type, total: duels.length, entries };
    }),
  );
  // Not wrapped in forMembers: a missing alliance, a wrong type and an index outside the list all
  // give the same 'failed'.
  serve(commands.replay, (player, { type, index }) => {
    const own = ownAlliance(player);
    const duel = own && duelsOf(player, war, own, type)?.[index];
    if (!duel) return 'failed';
    const { won, script } = replayOf(duel.kept);
    return { unused: 0, replay: { res: Number(won), scripts: script } };
  });
  // Signed players are held in their alliance until the war returns to its waiting phase. This
  // asks the war's own state, not the one shown to a single player.
  holdsMembers((at, id) => war.state(at) !== TYPE_准备报名 && war.round(at).signed.includes(id));
}

serve(gates.CMD_GANG_BATTLE_LITTLE_INFO, (player) => ({ phase: stateFor(player, homeSiege) }));
serve(gates.CMD_GANG_BATTLE_SERVER_LITTLE_INFO, (player) => ({ phase: stateFor(player, crossSiege) }));
serve(gates.CMD_GANG_BATTLE_OPEN, (player) => {
  if (!ownAlliance(player)) return 'noAlliance';
  // Only a player who still has to wait is told a time; the others get a bare 'done'.
  if (!isTooEarly(player, homeSiege)) return 'done';
  return { outcome: 'notYet', wait: { nexttime: secondsUntil(player, opensAt(player, homeSiege)) } };
});

serve(CMD_GANG_BATTLE_SERVER_FENZU, (player) => {
  const entrants = crossSiege.entrants(player).map(({ leader, name }) => ({ sid: serverFor(player, leader), name }));
  // The names are escaped because the text is sent as markup with its own line breaks.
  const namesOn = (server: number) => entrants.flatMap(({ sid, name }) => (sid === server ? escapeRich(name) : []));
  // Compared as numbers, so server 3 comes before server 12; the default sort would compare them
  // as text and put 12 first.
  const servers = [...new Set(entrants.map(({ sid }) => sid))].sort((a, b) => a - b);
  const lines = servers.map((sid) => `${sid}区<Br/>${namesOn(sid).join('、')}`);
  return { zones: lines.join('<Br/><Br/>') };
});

const shouldSignUp = (player: Player) =>
  isSigningUp(player, homeSiege) && Boolean(ownAlliance(player)?.isLocal) && !isSigned(player, homeSiege);

/**
 * Lit only if the player could act at once: he holds the office, his alliance has signed troops
 * and no target yet, and its funds cover the next bid on at least one city within reach.
 */
function shouldDeclare(player: Player, war: War) {
  const own = ownAlliance(player);
  if (!own || refusalToDeclare(player, war, own) || targetOf(player, war, own)) return false;
  return withinReach(player, war, own).some((city) => nextBid(player, war, city) <= own.funds);
}

redPoint(TIP_TYPE.TYPE_GANG_BATTLE_BM, shouldSignUp);
redPoint(TIP_TYPE.TYPE_GANG_BATTLE_XZ, (player) => shouldDeclare(player, homeSiege));
// The entry to the siege is lit when either of the two points inside it is.
redPoint(TIP_TYPE.TYPE_GANG_BATTLE, (player) => shouldSignUp(player) || shouldDeclare(player, homeSiege));
// No button leads to this war, so it calls only those who have found their way in.
redPoint(
  TIP_TYPE.TYPE_GANG_SERVER_BATTLE,
  (player) => isSigned(player, crossSiege) && shouldDeclare(player, crossSiege),
);
