/** The tournament's hub: its dates, its overlord, its servers and its rankings. */
import {
  CMD_SW_GROUP,
  CMD_SW_MOBAI,
  CMD_WF_INFO,
  CMD_WF_RANK,
  CMD_WF_SW_RANK,
  PVPState,
} from '@/arena/tournament/messages';
import { MINUTE } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { escapeRich, formatNum } from '@/core/format';
import { BR, span } from '@/core/markup';
import { amountOf, diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  combatPower,
  consoleCommand,
  dailySlice,
  everybody,
  grant,
  type Player,
  personOf,
  redPoint,
  serve,
  serverFor,
  strongestFirst,
  wholeNumber,
} from '../../core';
import { giveDemoPoints } from './valour';
import {
  attemptsOf,
  entrantOf,
  idsOf,
  mightFights,
  placeAmong,
  reign,
  results,
  rowsOf,
  takesPart,
  tournament,
  valourFights,
  valourScores,
  valourStanding,
  week,
} from './week';

const STATES = { valour: PVPState.STATE_BRAVE_START, might: PVPState.STATE_GOD_START, rest: PVPState.STATE_GOD_END };
const WORSHIP_REWARDS = [diamonds(10), amountOf(ITEM_TYPE.TYPE_勇武, 50)];
const A_RIVAL_WORSHIPS_EVERY = 20 * MINUTE;
const GROUP_WORDS = { color: '#ffe9a8', size: 22 };

/**
 * Holds the number of the reign that he has worshipped today. The slice starts afresh each day,
 * which lets him worship the same overlord again tomorrow.
 */
const worship = dailySlice('overlordWorship', () => ({ fightid: 0 }));

/**
 * Adds to the players' own worships one for every full 20 minutes of the reign, so three hours add
 * 9. A reign that starts later than now adds 0 rather than a negative number.
 */
const worshipCount = (player: Player) =>
  reign(player).worships + Math.max(0, Math.floor((player.now - reign(player).since) / A_RIVAL_WORSHIPS_EVERY));

/**
 * Gives the reason against worshipping, or undefined if he may. The command and the red point both
 * ask here, so the point shows exactly when the command would be accepted. An overlord from
 * another server is refused before the day's worship is looked at.
 */
function refusalOfWorship(player: Player) {
  const overlord = takesPart(player) && personOf(player, reign(player).id);
  if (!overlord) return 'failed';
  if (!overlord.isLocal) return 'otherServer';
  return worship(player).fightid === reign(player).number ? 'noAttempts' : undefined;
}

serve(CMD_WF_INFO, (player) => {
  if (!takesPart(player)) return 'closed';
  // Comes before the standing is read, so that points given here already appear in this answer.
  giveDemoPoints(player);
  const { round, phase } = tournament.at(player);
  const overlord = personOf(player, reign(player).id);
  // The stages follow one another without a gap, so each ends where the next phase starts: valour
  // at the start of might, might at the start of rest. The next starts are asked for with the
  // round after this one.
  const info = {
    curstate: STATES[phase],
    bravestart: tournament.startOf(player, 'valour'),
    braveend: tournament.startOf(player, 'might'),
    bravenextstart: tournament.startOf(player, 'valour', round + 1),
    godstart: tournament.startOf(player, 'might'),
    godend: tournament.startOf(player, 'rest'),
    godnextstart: tournament.startOf(player, 'might', round + 1),
    ...valourStanding(player),
    top: overlord
      ? { ...entrantOf(player, overlord), mobaicount: worshipCount(player), lastid: reign(player).number }
      : {},
  };
  const [valour, might] = [attemptsOf(valourFights(player)), attemptsOf(mightFights(player))];
  return { info, worship: worship(player), valour, might };
});

serve(CMD_SW_MOBAI, (player) => {
  const outcome = refusalOfWorship(player);
  if (outcome) return outcome;
  // Noting the reign's number is what refuses a second worship. The shared count goes up before it
  // is read, so the answer includes his own.
  worship(player).fightid = reign(player).number;
  reign(player).worships++;
  return { count: worshipCount(player), worship: worship(player), ...grant(player, WORSHIP_REWARDS) };
});

redPoint(TIP_TYPE.TYPE_BWDH_MOBAI, (player) => !refusalOfWorship(player));

// Only the id changes. The reign keeps its number, start and worships, so whoever has worshipped
// today cannot do so again for the new overlord.
consoleCommand('overlord ID: this person reigns over the tournament, or with 0 nobody', (player, id) => {
  reign(player).id = wholeNumber(id);
});

serve(CMD_SW_GROUP, (player) => {
  if (!takesPart(player)) return 'closed';
  const people = strongestFirst(everybody(player));
  // For equal keys a Map keeps the last value, so the list is turned round to let the strongest of
  // each server come last: with powers 90 and 70 on one server, 70 is entered first and 90
  // replaces it.
  const best = new Map(people.toReversed().map((person) => [serverFor(player, person.id), person]));
  const servers = [...best].sort(([one], [other]) => one - other);
  const lines = servers.flatMap(([sid, { name, power, isLocal }]) => {
    return [
      span(`【${sid}区】${isLocal ? '本服' : ''}`, { color: '#ffd75e', size: 28 }),
      span(`　最强主公：${escapeRich(name)}　战力：${formatNum(power)}`, GROUP_WORDS),
    ];
  });
  const group = [span('本届比武大会，以下服务器同场竞技：', GROUP_WORDS), ...lines].join(BR);
  return { servers: { group } };
});

/**
 * Of the states, only the two ends name a list: that of valour or that of might.
 */
const isList = (list: number) => list === PVPState.STATE_BRAVE_END || list === PVPState.STATE_GOD_END;

// Reads the stored results, while the other ranking command reads the week in progress.
serve(CMD_WF_SW_RANK, (player, { list, ...window }) => {
  if (!isList(list)) return 'failed';
  const { valour, might } = results(player);
  const ids = list === PVPState.STATE_BRAVE_END ? idsOf(valour) : might;
  return { ranking: { rank: rowsOf(player, ids, window, () => ({})) } };
});

serve(CMD_WF_RANK, (player, { list, ...window }) => {
  if (!isList(list)) return 'failed';
  const scores = valourScores(player);
  const points = new Map(scores);
  const ids = list === PVPState.STATE_BRAVE_END ? idsOf(scores) : week(player).ladder;
  const self = { rank: placeAmong(ids, player.id), fight: combatPower(player), value: points.get(player.id) ?? 0 };
  // People on the might ladder are listed by their places there, but the value shown is still
  // their valour points, or 0 for those without any.
  const rank = rowsOf(player, ids, window, ({ id }) => ({ value: points.get(id) ?? 0 }));
  return { ranking: { self, rank } };
});
