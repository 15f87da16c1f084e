/** The warlords' contest: six opponents, a chest for every second win, and the log. */

import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { LOG_KIND } from '@/core/fightLog';
import { duobaocishugoumaijiage, duobaocishushangxian } from '@/core/formulas/limits';
import { PRIVILEGE } from '@/core/privileges';
import { amountOf, silver } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  CMD_QXZL_ADD_TIMES,
  CMD_QXZL_FIGHT,
  CMD_QXZL_INFO,
  CMD_QXZL_LOG,
  CMD_QXZL_REFRESH,
  CMD_QXZL_REWARD,
  type WarlordsLogEntry,
  type WarlordsRecord,
} from '@/events/contests/messages';
import { WIN_CHESTS } from '@/events/contests/rules';
import {
  claimLadder,
  count,
  grant,
  type InTurn,
  locals,
  onNewDay,
  type Person,
  type Player,
  personOfRole,
  playerSlice,
  redPoint,
  serve,
} from '../../core';
import { challenge } from '../../fight';
import { contest } from './contest';

const LOG_LENGTH = 20;
const DEMO_DEFENCES = 8;
/** A rival attacks from among so many who are nearest in power. */
const ATTACKERS = 12;

/**
 * Silver is a thousand times the fortune: a won fight with 10 brings 10,000.
 */
const spoils = (fortune: number) => [amountOf(ITEM_TYPE.TYPE_天运, fortune), silver(1000 * fortune)];

const warlords = contest('warlords', {
  modular: FUNCTION_OPEN.TYPE_群雄逐鹿,
  strengths: [0.45, 0.55, 0.65, 0.75, 0.85, 0.95],
  most: duobaocishushangxian(),
  allowance: PRIVILEGE.warlordsFights,
  price: duobaocishugoumaijiage,
  describe: ({ vip, head, level }) => ({ vip, head: JSON.stringify(head), lv: level }),
});

/**
 * `opened` lists the chests taken from the present opponents, and `wasAttacked` lights the red
 * point of the log.
 */
const standing = playerSlice('warlordsChests', () => ({ opened: [] as number[], wasAttacked: false }));
const log = playerSlice('warlordsLog', () => ({ entries: [] as WarlordsLogEntry[] }));

const chests = claimLadder({
  rows: () => WIN_CHESTS,
  claimed: (player) => standing(player).opened,
  isReached: (player, { wins }) => warlords.wins(player) >= wins,
  // The contents grow with the wins that a chest asks for: one for 2 wins holds 30 fortune and
  // 30,000 silver.
  rewards: ({ wins }) => spoils(15 * wins),
});

const recordOf = (player: Player): WarlordsRecord => ({
  ...warlords.recordOf(player),
  winnum: warlords.wins(player),
  gettedbox: standing(player).opened,
});
const withRecord = (player: Player) => ({ record: recordOf(player) });

function note(role: Player | undefined, type: number, { name, level, power, head }: Person) {
  // A rival has no role and keeps no log, so nothing is noted for him. New entries go to the end,
  // and past twenty the oldest drop out at the front.
  if (role) log(role).entries = [...log(role).entries, { type, name, lv: level, power, head }].slice(-LOG_LENGTH);
}

/**
 * One fight is written from both sides: a win for the attacker is a lost defence for the other.
 * Each log shows the opponent, not its owner. Only the defender is flagged as attacked, so a
 * player's own fights do not light the red point.
 */
function noteFight({ turn }: InTurn, attacker: Person, defender: Person, won: boolean) {
  const attacked = turn.role(defender.id);
  note(turn.role(attacker.id), won ? LOG_KIND.attackWon : LOG_KIND.attackLost, defender);
  note(attacked, won ? LOG_KIND.defenceLost : LOG_KIND.defenceWon, attacker);
  if (attacked) standing(attacked).wasAttacked = true;
}

function sufferAttacks(player: Player, attacks: number) {
  const { dice } = player;
  const own = personOfRole(player);
  const distance = ({ power }: Person) => Math.abs(power - own.power);
  // Filtering first makes a new array, so the sorting leaves the list from `locals` in its order.
  const near = locals(player)
    .filter(({ isRival }) => isRival)
    .sort((a, b) => distance(a) - distance(b));
  // The twelve nearest in power are shuffled before the attackers are taken, so it is not always
  // the closest who come. With fewer rivals than `attacks`, there are simply fewer fights. The
  // result goes into the log and costs the player nothing here.
  for (const rival of dice.shuffled(near.slice(0, ATTACKERS)).slice(0, attacks)) {
    noteFight(player, rival, own, challenge(rival, own, dice.next).won);
  }
}

onNewDay((player) => {
  // Players who have not joined the contest are left in peace.
  if (warlords.hasJoined(player)) sufferAttacks(player, 1);
});

serve(CMD_QXZL_INFO, (player) => {
  if (!warlords.isOpen(player)) return 'levelTooLow';
  // A demo player who has not joined yet gets a log with some defences in it right away.
  if (player.isDemo && !warlords.hasJoined(player)) sufferAttacks(player, DEMO_DEFENCES);
  return withRecord(player);
});

serve(CMD_QXZL_ADD_TIMES, (player, { num }) => {
  const outcome = warlords.buy(player, num);
  return outcome === 'done' ? withRecord(player) : outcome;
});

serve(CMD_QXZL_REFRESH, (player) => {
  if (!warlords.isOpen(player)) return 'levelTooLow';
  warlords.rematch(player);
  // Otherwise chests opened against the former opponents would still count as taken against the
  // new ones.
  standing(player).opened = [];
  return withRecord(player);
});

serve(CMD_QXZL_REWARD, (player, { chest }) => {
  if (!warlords.isOpen(player)) return 'levelTooLow';
  return chests.claim(player, chest, withRecord);
});

serve(CMD_QXZL_LOG, (player) => {
  // Asking for the log counts as having read it and puts out its red point until the next attack.
  standing(player).wasAttacked = false;
  return { log: log(player).entries };
});

serve(
  CMD_QXZL_FIGHT,
  (player, { index }) => {
    const { outcome, script, won, foe } = warlords.fight(player, index);
    // No script means that the fight was refused, so it is neither logged nor counted.
    if (!script) return outcome;
    noteFight(player, personOfRole(player), foe, won);
    // The deed is the fight itself, whether won or lost.
    count(player, DEED.warlordsContest);
    // After a defeat an empty list is granted. The record is read last, so it includes this win.
    return { outcome, script, display: grant(player, won ? spoils(10) : []).rewards, record: recordOf(player) };
  },
  { alsoSaves: ['lost'] },
);

redPoint(TIP_TYPE.TYPE_QXZL_REWARD, chests.hasClaimable);
redPoint(TIP_TYPE.TYPE_QXZL_TIMES, warlords.isBrimming);
redPoint(TIP_TYPE.TYPE_QXZL_LOG, (player) => standing(player).wasAttacked);
