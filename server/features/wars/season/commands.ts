/** What a player sees and does in the season of the cross-server war. */
import { CMD_NEW_GANG_BATTLE_OPENINFO, NEW_GANG_BATTLE_STATE } from '@/alliance/warGates';
import { ITEM_TYPE } from '@/core/enums';
import { kuaifuzhandengjixianzhi } from '@/core/formulas/limits';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { amountOf, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_NEW_GANG_BATTLE_LOG } from '@/logs/messages';
import * as messages from '@/wars/season/messages';
import { CHALLENGES } from '@/wars/season/rules';
import {
  claimLadder,
  consoleCommand,
  grant,
  type InTurn,
  logPage,
  mailLeftovers,
  onCreate,
  type Person,
  type Player,
  personOf,
  personOfRole,
  profile,
  redPoint,
  serve,
  serverFor,
  strongestHero,
  wholeNumber,
} from '../../../core';
import { duel, scaled } from '../../../fight';
import { type Alliance, allianceOf, allianceWithId, leaderOf, ownAlliance, weigh } from '../../alliance/alliances';
import {
  campOf,
  dayOfSeason,
  drawNow,
  forgetDraw,
  lockedSide,
  peopleIn,
  qualified,
  seasonDay,
  seasonWeek,
} from './rounds';
import * as table from './standings';

const { STATE_BEFORE, STATE_FIGHT, STATE_AFTER, STATE_OVER } = NEW_GANG_BATTLE_STATE;
const { TYPE_GANG, TYPE_PLAYER } = messages.NEW_GANGBATTLE_RANK_TYPE;
const STATES = { before: STATE_BEFORE, fight: STATE_FIGHT, after: STATE_AFTER };
const DEMO_POINTS = 1240;

/**
 * Attempts and wins belong to the day, while the claimed milestones below belong to the whole
 * week.
 */
const efforts = seasonDay.playerSlice(() => ({ challenged: [] as number[], wins: 0 }));
const claims = seasonWeek.playerSlice(() => ({ ids: [] as number[] }));

const milestones = claimLadder({
  rows: () => tableRows(res.Json.JSON_newunionastridereward),
  claimed: (player) => claims(player).ids,
  // Meeting the condition exactly is enough: 100 points reach a milestone of 100. The same ladder
  // serves claims, the red point and the mail at the end.
  isReached: (player, { condition }) => table.pointsOf(player, player.id) >= condition,
  rewards: rewardsOf,
});

function battleOf(at: InTurn) {
  const { phase, end } = seasonDay.at(at);
  // The week has the last word: once it is over, the day's phase no longer matters, even during
  // the fighting hour.
  const state = seasonWeek.at(at).phase === 'over' ? STATE_OVER : STATES[phase];
  return { state, nexttime: end, round: dayOfSeason(at) };
}

/**
 * Why the player may not look in, if he may not. An alliance that has risen since the draw sits the round out, and
 * whoever has points may always come for what they have earned.
 */
function barredBy(player: Player, alliance: Alliance) {
  // This test must stay first, or somebody who has left his alliance's roster could not come back
  // for his milestones.
  if (table.pointsOf(player, player.id) > 0) return undefined;
  const camp = campOf(player, alliance.id);
  // Once there is a camp, its roster alone decides. The alliance's place and the player's level
  // count only without one.
  if (camp) return camp.roster.includes(player.id) ? undefined : 'notQualified';
  if (!qualified(player).includes(alliance)) return 'rankTooLow';
  return profile(player).level < kuaifuzhandengjixianzhi() ? 'notQualified' : undefined;
}

const briefOf = (player: Player, { id, leader, name, tag, flag }: Alliance): messages.SeasonAlliance => ({
  sid: serverFor(player, leader),
  name,
  flag,
  sname: tag,
  score: table.standings(player).alliances[id] ?? 0,
});

const summaryOf = (player: Player, alliance: Alliance): messages.MatchedAlliance => ({
  ...briefOf(player, alliance),
  owner: leaderOf(player, alliance).name,
  power: weigh(player, alliance),
});

function opponentOf(person: Person): messages.SeasonOpponent {
  const { id, power, name, head, vip, level } = person;
  // Without a hero the id is -1, and the icon stays undefined if no row is found for it.
  const heroid = strongestHero(person)?.entry.heroid ?? -1;
  return {
    pcode: String(id),
    power,
    besthero: { heroid },
    pinfo: { name, head, vip, level, icon: heroRow(heroid)?.icon },
  };
}

serve(CMD_NEW_GANG_BATTLE_OPENINFO, (player) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'noAlliance';
  // Every reason for refusal becomes `notQualified` here; the fuller request below passes on the
  // exact one.
  return barredBy(player, alliance) ? 'notQualified' : { season: { battle: battleOf(player) } };
});

serve(messages.CMD_NEW_GANG_BATTLE_INFO, (player) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'notQualified';
  const refusal = barredBy(player, alliance);
  if (refusal) return refusal;
  // Comes before the points, places and scores below are read, so that the record reflects the
  // round as played up to now.
  table.playOn(player);
  // A camp may have no foe. Then `foes` and `foe` are undefined, and the answer goes out without a
  // `vsunion`.
  const foes = campOf(player, campOf(player, alliance.id)?.foe);
  const foe = foes && allianceWithId(player, foes.id);
  const { challenged, wins } = efforts(player);
  const record = {
    battle: battleOf(player),
    player: {
      score: table.pointsOf(player, player.id),
      rank: table.rankedPeople(player).indexOf(player.id) + 1,
      weak: wins,
      rtimes: CHALLENGES - challenged.length,
      ttimes: CHALLENGES,
      history: challenged.map(String),
    },
    union: summaryOf(player, alliance),
    vsunion: foe && summaryOf(player, foe),
    vslist: peopleIn(player, foes).map(opponentOf),
  };
  return { record };
});

serve(
  messages.CMD_NEW_GANG_BATTLE_FIGHT,
  (player, { pcode }) => {
    // All checks come before the first change, so a refused challenge costs no attempt.
    if (seasonDay.at(player).phase !== 'fight') return 'closed';
    const camp = campOf(player, ownAlliance(player)?.id);
    if (!camp) return 'rankTooLow';
    if (!camp.roster.includes(player.id)) return 'notQualified';
    const done = efforts(player);
    // Lost fights use up attempts too, since `challenged` grows whatever the outcome.
    if (done.challenged.length >= CHALLENGES) return 'noAttempts';
    const foes = peopleIn(player, campOf(player, camp.foe));
    // The code sent is a person's id as text, as `opponentOf` wrote it. A foe can be challenged
    // once a day; a second try finds nobody and fails.
    const defender = foes.find(({ id }) => String(id) === pcode && !done.challenged.includes(id));
    if (!defender) return 'failed';

    table.playOn(player);
    const attacker = personOfRole(player);
    // Only the attacker is scaled, by the wins he had before this fight: after one win and one
    // loss it is `strengthAfter(1)`. So `wins` may be raised only afterwards.
    const own = scaled(lockedSide(player, attacker), table.strengthAfter(done.wins));
    const { script, won } = duel(own, lockedSide(player, defender), player.dice.next);
    // The index is that in the full list of foes, not among those left. With the first already
    // challenged, the second still counts as index 1, so its worth doesn't shift during the day.
    const points = table.pointsFor(foes.indexOf(defender), won);
    done.challenged.push(defender.id);
    done.wins += Number(won);
    // The same `points` go into the season's books here and to the player as items below; keep the
    // two equal.
    table.settle(player, { time: player.now, camp, attacker, defender, won, points });
    return { outcome: won ? 'won' : 'lost', script, ...grant(player, [amountOf(ITEM_TYPE.TYPE_霸主令, points)]) };
  },
  { alsoSaves: ['won', 'lost'] },
);

serve(CMD_NEW_GANG_BATTLE_LOG, (player, page) => {
  const alliance = ownAlliance(player);
  if (!alliance) return 'closed';
  table.playOn(player);
  return logPage(table.records(player)[alliance.id] ?? [], page);
});

function rankedMember(player: Player, id: number): messages.RankedMember {
  const { name, head, vip } = personOf(player, id) as Person;
  // Somebody ranked may have no alliance by now, and is then listed with an empty alliance name.
  const uname = allianceOf(player, id)?.name ?? '';
  return { sid: serverFor(player, id), uname, pinfo: { name, head, vip }, score: table.pointsOf(player, id) };
}

serve(messages.CMD_NEW_GANG_BATTLE_RANK, (player, { type }) => {
  table.playOn(player);
  if (type === TYPE_GANG) {
    const alliances = table.rankedAlliances(player);
    // `findIndex` gives -1 for somebody in none of the ranked alliances, so `you` is 0 for
    // unranked and 1 for the first place. The ranking of players counts likewise.
    const you = alliances.findIndex(({ members }) => members.includes(player.id)) + 1;
    return { ranking: { type, you, ranks: alliances.map((alliance) => briefOf(player, alliance)) } };
  }
  if (type !== TYPE_PLAYER) return 'failed';
  const ids = table.rankedPeople(player);
  return {
    ranking: { type, you: ids.indexOf(player.id) + 1, ranks: ids.map((id) => rankedMember(player, id)) },
  };
});

serve(messages.CMD_NEW_GANG_BATTLE_REWARDINFO, (player) => ({ claimed: claims(player).ids }));

serve(messages.CMD_NEW_GANG_BATTLE_REWARD, (player, { id }) =>
  milestones.claim(player, id, () => ({ claimed: claims(player).ids })),
);

// Milestones that were reached but not claimed are paid by mail when the week ends, as its claims
// end with it.
seasonWeek.onEnd((turn) => mailLeftovers(turn, table.rankedPeople(turn), '跨服战', milestones.takeAll));

// The alliance is required because the season's page refuses whoever has none, even if he has
// points; the red point would lead him nowhere.
redPoint(
  TIP_TYPE.TYPE_XKFZ_JIFEN,
  (player) => table.pointsOf(player, player.id) > 0 && milestones.hasClaimable(player) && Boolean(ownAlliance(player)),
);

// The demo brings an alliance of his own, which is not to wait for midnight.
onCreate((player) => {
  if (!player.isDemo) return;
  forgetDraw(player);
  // Having points also lets him past `barredBy`, whatever camp or level he has.
  table.standings(player).people[player.id] = DEMO_POINTS;
});

consoleCommand(
  "season POINTS | draw | bye: sets the player's points, draws the day anew, or takes his opponent away",
  (player, what) => {
    if (what === 'draw') return void drawNow(player);
    // Any word but `draw` and `bye` is read as the new points, which replace the old ones; -50
    // becomes 0.
    if (what !== 'bye') {
      table.standings(player).people[player.id] = Math.max(0, wholeNumber(what));
      return;
    }
    const own = campOf(player, ownAlliance(player)?.id);
    // Both camps are looked up before either is changed, since the foe is found through `own.foe`.
    // Clearing both sides keeps one from still pointing at the other.
    for (const camp of [campOf(player, own?.foe), own]) if (camp) camp.foe = undefined;
  },
);
