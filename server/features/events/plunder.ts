/** The talisman plunder: three opponents, three cards for a win, and the milestones of its treasure. */
import { ITEM_TYPE } from '@/core/enums';
import { fuwenqiangduocishu, fuwenqiangduogoumaicishujiage, fuwenqiangduogquanhuode } from '@/core/formulas/limits';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { itemsOf, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  type CardRecord,
  CMD_LFQD_BUY_TIMES,
  CMD_LFQD_FIGHT,
  CMD_LFQD_INFO,
  CMD_LFQD_REFRESH,
  CMD_LFQD_REWARD_GET,
  CMD_LFQD_REWARD_INFO,
} from '@/events/contests/messages';
import { milestoneRows, targetOf } from '@/events/contests/rules';
import {
  claimLadder,
  consoleCommand,
  grant,
  type Player,
  playerSlice,
  profile,
  redPoint,
  serve,
  strongestHero,
  wholeNumber,
} from '../../core';
import { announceFinds } from '../social/finds';
import { contest } from './contest';

/** Food for the runes. */
const FOR_A_WIN = [itemsOf(51016, 2)];
/** By a rune's stars, from one. */
const CARD_ODDS = [400, 320, 190, 70, 17, 3];
const DEMO_FIGHTS = 63;

const plunder = contest('plunder', {
  modular: FUNCTION_OPEN.TYPE_灵符争夺,
  strengths: [0.55, 0.75, 0.95],
  most: fuwenqiangduocishu(),
  allowance: PRIVILEGE.talismanPlunders,
  price: fuwenqiangduogoumaicishujiage,
  // Someone without any hero is described with -1.
  describe: (person) => ({ besthero: strongestHero(person)?.entry.heroid ?? -1 }),
});

/**
 * `fights` counts wins and losses alike and is what the milestones measure.
 */
const treasure = playerSlice('plunderTreasure', ({ isDemo }) => ({
  fights: isDemo ? DEMO_FIGHTS : 0,
  claimed: [] as number[],
}));

/**
 * Claimed ids are kept in the player's slice, and claiming takes nothing off the fights, so one
 * total serves all the milestones.
 */
const milestones = claimLadder({
  rows: milestoneRows,
  claimed: (player) => treasure(player).claimed,
  isReached: (player, row) => treasure(player).fights >= targetOf(row),
  rewards: (row) => rewardsOf(row),
  inOrder: true,
});

const withRecord = (player: Player) => ({ record: plunder.recordOf(player) });

function milestonesOf(player: Player) {
  const { fights, claimed } = treasure(player);
  // Each milestone reports the same total under its own id; its target is not part of the answer.
  return { progress: Object.fromEntries(milestoneRows().map(({ id }) => [id, { value: fights }])), claimed };
}

/**
 * The three cards are drawn independently, so the same rune can turn up twice. The first is always
 * the player's; the other two are only shown, unless his VIP level reaches the threshold.
 */
function dealCards(player: Player): CardRecord[] {
  const getsAll = profile(player).vipLevel >= fuwenqiangduogquanhuode();
  return range(0, 2).map((place) => {
    const { id } = player.dice.weighted(
      tableRows(res.Json.JSON_SymbolData),
      ({ quality }) => CARD_ODDS[quality - 1] ?? 0,
    );
    return { type: ITEM_TYPE.TYPE_符石, id, num: 1, getted: getsAll || place === 0 };
  });
}

serve(CMD_LFQD_INFO, (player) => (plunder.isOpen(player) ? withRecord(player) : 'levelTooLow'));

serve(CMD_LFQD_BUY_TIMES, (player, { num }) => {
  const outcome = plunder.buy(player, num);
  return outcome === 'done' ? withRecord(player) : outcome;
});

serve(CMD_LFQD_REFRESH, (player) => {
  if (!plunder.isOpen(player)) return 'levelTooLow';
  plunder.rematch(player);
  return withRecord(player);
});

serve(
  CMD_LFQD_FIGHT,
  (player, { index }) => {
    const { outcome, script, won } = plunder.fight(player, index);
    // Without a script no fight took place, so the refusal goes back before anything is counted or
    // granted.
    if (!script) return outcome;
    // Counted before the result is looked at, since a defeat also brings the milestones closer.
    treasure(player).fights++;
    const display = won ? FOR_A_WIN : [];
    const cardJson = won ? dealCards(player) : [];
    // All three cards go to the client, but only those marked `getted` are granted and announced,
    // stripped of that mark.
    const runes = cardJson.flatMap(({ getted, ...rune }) => (getted ? [rune] : []));
    grant(player, [...display, ...runes]);
    announceFinds(player, '灵符争夺', runes);
    return { outcome, script, display, cardJson, record: plunder.recordOf(player) };
  },
  { alsoSaves: ['lost'] },
);

serve(CMD_LFQD_REWARD_INFO, milestonesOf);

serve(CMD_LFQD_REWARD_GET, (player, { id }) => milestones.claim(player, id, milestonesOf));

redPoint(TIP_TYPE.TYPE_LFQD_REWARD, milestones.hasClaimable);
redPoint(TIP_TYPE.TYPE_LFQD_TIMES, plunder.isBrimming);

consoleCommand('plunder FIGHTS: has fought for talismans so often', (player, fights) => {
  // This replaces the count rather than adding to it, and leaves the claimed milestones as they
  // are.
  treasure(player).fights = wholeNumber(fights);
});
