/** The commands of the seasonal championship. */
import * as messages from '@/championships/messages';
import { BRACKET_ORDER, CHAMPIONSHIP, GROUPS, stagesFought } from '@/championships/rules';
import { tianxiadiyijifentiaozhancishu, tianxiadiyishuaxinduishouhaufei } from '@/core/formulas/limits';
import { diamonds, silver } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { consoleCommand, dailySlice, grant, type Player, personOfRole, serve, spend, wholeNumber } from '../../core';
import { challenge } from '../../fight';
import { cardOf, entrant, shownTo } from './entrants';
import {
  areaInfo,
  championship,
  groupOf,
  groupsOf,
  pointsAfter,
  ROUNDS,
  rolePoints,
  seasonAt,
  standingsOf,
} from './groups';
import { knockout } from './knockout';

const OPPONENTS = 3;
const SILVER = { won: 100_000, lost: 20_000 };

/**
 * The bracket runs prepare before it looks at the phase, so the groups are settled even while no
 * knockout match is due.
 */
const { ifOpen, onPhase, mainInfo, matches, cheer, replay, roll } = knockout({
  title: '天下第一',
  contest: CHAMPIONSHIP,
  feature: FUNCTION_OPEN.TYPE_天下第一,
  event: championship,
  prepare: groupsOf,
  // The bracket pairs neighbours in this list, so the leaders of the first two groups in
  // BRACKET_ORDER meet, then those of the next two. A group with no standings would give id 0.
  draw: (at) => BRACKET_ORDER.map((group) => standingsOf(at, group)[0]?.id ?? 0),
});

function seasonInfo(player: Player) {
  const info = { ...mainInfo(player), ...seasonAt(player), totalround: ROUNDS, areaInfo: areaInfo(player) };
  // Before the knockout there is no match to tell a state from, so it only says whether the player
  // has a seat: group 5 gives 1, no group gives 0.
  if (stagesFought(CHAMPIONSHIP, info.state) < 0) info.playerstate = Math.sign(groupOf(player, player.id));
  return { info };
}

serve(messages.CMD_TXDY_MAIN_INFO, ifOpen(seasonInfo));
onPhase((player) => player.replyUnasked(messages.CMD_TXDY_MAIN_INFO, seasonInfo(player)));
serve(
  messages.CMD_TXDY_TTS_INFO,
  ifOpen((player) => matches(player)),
);
serve(messages.CMD_TXDY_TTS_BET, ifOpen(cheer));
serve(messages.CMD_TXDY_TTS_LOOK, ifOpen(replay));
serve(messages.CMD_TXDY_LJBZ_INFO, ifOpen(roll));

/**
 * A new draw replaces offered and done together; fights and refreshes go on counting.
 */
const today = dailySlice('championshipDay', () => ({
  fights: 0,
  refreshes: 0,
  offered: [] as number[],
  done: [] as number[],
}));

const ownGroup = (player: Player) => standingsOf(player, groupOf(player, player.id));
/**
 * Whoever is not in the group is not found, and -1 + 1 makes his rank 0.
 */
const rankOf = (player: Player) => ownGroup(player).findIndex(({ id }) => id === player.id) + 1;

/**
 * The phase is checked before the seat, so a player without a group also hears 'closed' between
 * rounds.
 */
function refusal(player: Player) {
  if (seasonAt(player).state !== 'set') return 'closed';
  return groupOf(player, player.id) === 0 ? 'noMatch' : undefined;
}

function drawOpponents(player: Player) {
  const others = ownGroup(player).filter(({ id }) => id !== player.id);
  const drawn = player.dice
    .shuffled(others)
    .slice(0, OPPONENTS)
    .sort((a, b) => a.seed - b.seed);
  // Clearing done with the offer lets someone already fought be drawn and fought again. Only the
  // count of fights limits that.
  Object.assign(today(player), { offered: drawn.map(({ id }) => id), done: [] });
}

function offerTo(player: Player): messages.Offer {
  // Draws at the first look, and must come before today is read below, or the reply would show the
  // empty offer.
  if (today(player).offered.length === 0) drawOpponents(player);
  const { offered, done, refreshes } = today(player);
  const scores = new Map(ownGroup(player).map(({ id, score }) => [id, score]));
  const vs = offered.map((id) => ({
    ...shownTo(player, cardOf(entrant(player, id))),
    score: scores.get(id) ?? 0,
    done: Number(done.includes(id)),
  }));
  return { vs, refreshtimes: refreshes };
}

serve(messages.CMD_TXDY_XZS_INFO, (player) => {
  const refused = refusal(player);
  if (refused) return refused;
  const score = rolePoints(player)[player.id] ?? 0;
  return { info: { ...offerTo(player), rank: rankOf(player), score, times: today(player).fights } };
});

serve(messages.CMD_TXDY_XZS_FLUSH, (player) => {
  const refused = refusal(player);
  if (refused) return refused;
  // New opponents would be of no use, and might cost diamonds.
  if (today(player).fights >= tianxiadiyijifentiaozhancishu()) return 'noAttempts';
  // The price goes by the refreshes made before this one, so the first asks for the price of 0.
  // The count rises before the payment, yet a refusal for lack of diamonds leaves it as it was,
  // because the changes of a refused command are not kept.
  const price = tianxiadiyishuaxinduishouhaufei(today(player).refreshes++);
  if (!spend(player, [diamonds(price)])) return 'noDiamonds';
  drawOpponents(player);
  return { info: offerTo(player) };
});

serve(
  messages.CMD_TXDY_XZS_FIGHT,
  (player, { opponent }) => {
    const refused = refusal(player);
    if (refused) return refused;
    const day = today(player);
    if (day.fights >= tianxiadiyijifentiaozhancishu()) return 'noAttempts';
    // The opponent arrives as text, so ids are compared as strings, and text that is no id finds
    // nobody.
    const foe = ownGroup(player).find(({ id }) => String(id) === opponent);
    // Being in the group is not enough: the opponent must be in the current offer and not yet
    // fought in it.
    if (!foe || !day.offered.includes(foe.id) || day.done.includes(foe.id)) return 'failed';
    const { script, won } = challenge(personOfRole(player), entrant(player, foe.id), player.dice.next);
    const points = rolePoints(player);
    points[player.id] = pointsAfter(points[player.id] ?? 0, won, foe.seed);
    day.fights++;
    day.done.push(foe.id);
    const rewards = [silver(won ? SILVER.won : SILVER.lost)];
    grant(player, rewards);
    // A defeat also changes points, fights, done and silver. Listing 'lost' under alsoSaves keeps
    // those changes, though the outcome is not a success.
    return { outcome: won ? 'won' : 'lost', script, rewards };
  },
  { alsoSaves: ['lost'] },
);

serve(
  messages.CMD_TXDY_XZS_RANK,
  ifOpen((player, request) => {
    if (request.group < 0 || request.group > GROUPS) return 'failed';
    const group = groupOf(player, player.id);
    // Group 0 asks for the player's own group. Without a seat that stays 0 and the list is empty.
    // The rank below is his place in his own group, even when another one is listed.
    const listgroup = request.group || group;
    const list = standingsOf(player, listgroup).map(({ id, score }) => ({
      ...shownTo(player, cardOf(entrant(player, id))),
      score,
    }));
    return { info: { listgroup, group, rank: rankOf(player), list } };
  }),
);

consoleCommand("grouppoints POINTS: sets the points in the championship's group stage", (player, points) => {
  rolePoints(player)[player.id] = wholeNumber(points);
});
