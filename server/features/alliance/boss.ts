/** The ladder of bosses that an alliance fights down anew each day. */
import { CMD_GANG_BOSS_FIGHT, CMD_GANG_BOSS_INFO, CMD_GANG_BOSS_REWRAD } from '@/alliance/boss/messages';
import { type GangBossRow, gangBossRow } from '@/alliance/boss/tables';
import { fullLifeOf } from '@/battle/unitRows';
import { HOUR, serverDay, startOfServerDay } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { lianmengbosstiaozhancishu } from '@/core/formulas/limits';
import { clamp, range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  attempts,
  claimLadder,
  consoleCommand,
  Dice,
  dailySlice,
  grant,
  hasUnlocked,
  type InTurn,
  onTick,
  type Person,
  type Player,
  personOf,
  personOfRole,
  redPoint,
  serve,
  wholeNumber,
  worldSlice,
} from '../../core';
import { bossDamage, bossFight, bossOf } from '../../fight';
import { isRareGuest } from '../social/presence';
import { type Alliance, membersOf, ownAlliance, recordOf } from './alliances';
import { chronicle } from './log';
import { paysMembers } from './membership';
import { addAllianceExp, addFunds, addMerit } from './treasury';

/**
 * The most fellow members named in the reply to a fight.
 */
const ALLIES = 3;

/**
 * An alliance's progress for one server day. The length of `best` is the number of fallen bosses,
 * and so decides which boss is at bay.
 */
interface Ladder {
  day: number;
  /** The rivals have fought up to this hour of the day. */
  hour: number;
  /** Who dealt the most to each fallen boss. */
  best: string[];
  /** What the boss at bay has taken, by person. */
  wounds: Record<number, number>;
}

const ladders = worldSlice('allianceBosses', (): Record<number, Ladder> => ({}));

function ladderOf(at: InTurn, { id }: Alliance) {
  const day = serverDay(at.turn.now);
  // The first look on a new day swaps in a fresh ladder, so fetch it anew in each turn. Hour -1
  // lets the rivals whose hour is 0 pass the `ladder.hour < at` test.
  if (ladders(at)[id]?.day !== day) ladders(at)[id] = { day, hour: -1, best: [], wounds: {} };
  return ladders(at)[id] as Ladder;
}

/** Nothing once all have fallen. */
const atBay = ({ best }: Ladder) => gangBossRow(best.length + 1);

/**
 * Counts the blows against the boss at bay only, which is why `wounds` must be emptied when it
 * falls.
 */
const lifeLeft = (row: GangBossRow, { wounds }: Ladder) => fullLifeOf(row) - sumOf(Object.values(wounds), (n) => n);

/** Returns what counted: no blow carries over to the next boss. */
function wound(at: InTurn, alliance: Alliance, attacker: Person, damage: number) {
  const ladder = ladderOf(at, alliance);
  const row = atBay(ladder);
  if (!row) return 0;
  // With 300 life left, a blow of 500 counts as 200, so the life left stops at exactly 0.
  const dealt = Math.min(damage, lifeLeft(row, ladder));
  ladder.wounds[attacker.id] = (ladder.wounds[attacker.id] ?? 0) + dealt;
  if (lifeLeft(row, ladder) > 0) return dealt;

  // The entry written above keeps this list from being empty. On a tie the lower id wins, as
  // whole-number keys come in ascending order and only a greater sum replaces the best.
  const [bestId] = Object.entries(ladder.wounds).reduce((best, next) => (next[1] > best[1] ? next : best));
  // From here on `atBay` gives the next boss, so the rewards below must use the `row` fetched
  // before. The name is stored rather than the id, and stays when its bearer leaves the alliance.
  ladder.best.push((personOf(at, Number(bestId)) ?? attacker).name);
  ladder.wounds = {};
  chronicle(at, alliance, attacker.name, '击败了联盟首领', row.name);
  addAllianceExp(at, alliance, row.expreward);
  addFunds(alliance, row.capitalreward);
  return dealt;
}

/** Each rival has his hour of the day. They are only followed up where a real member looks on. */
function letRivalsFight(at: InTurn, alliance: Alliance) {
  const ladder = ladderOf(at, alliance);
  const hour = Math.floor((at.turn.now - startOfServerDay(at.turn.now)) / HOUR);
  // Catches up on all hours missed: if the ladder stands at 9 and it is 14:20, the rivals of hours
  // 10 to 14 fight now, in that order. A second call within the same hour does nothing.
  if (hour <= ladder.hour) return;
  // A rival's hour is drawn from his id alone, his blows from his id and the day.
  const sittings = membersOf(at, alliance)
    .filter((member) => member.isRival && !isRareGuest(member))
    .map((rival) => ({ rival, at: Dice.of(rival.id, 25).between(0, 23), dice: Dice.of(rival.id, ladder.day, 26) }))
    .filter(({ at }) => ladder.hour < at && at <= hour)
    .sort((a, b) => a.at - b.at);
  ladder.hour = hour;
  for (const { rival, dice } of sittings) {
    // A draw of 0.5 makes the luck 1.0, which is the plain `bossDamage` for his power.
    const blows = range(1, dice.between(3, lianmengbosstiaozhancishu())).map(() => 0.8 + 0.4 * dice.next());
    // `wound` looks up the boss at bay for every blow, so a rival who fells one goes on with the
    // next, and does nothing once all have fallen.
    for (const luck of blows) wound(at, alliance, rival, Math.round(luck * bossDamage(rival.power)));
  }
}

/** The player's alliance, with its ladder up to date. */
function raidingAlliance(player: Player) {
  const alliance = ownAlliance(player);
  if (alliance) letRivalsFight(player, alliance);
  return alliance;
}

// The handlers below catch up by themselves too, so their answers don't depend on when this last
// ran.
onTick(raidingAlliance);

function infoOf(at: InTurn, alliance: Alliance) {
  const ladder = ladderOf(at, alliance);
  const row = atBay(ladder);
  // Rounded up, so that a boss with 1 of 1000 life left still shows 1 percent; 0 is kept for when
  // all have fallen.
  const rate = row ? Math.ceil((100 * lifeLeft(row, ladder)) / fullLifeOf(row)) : 0;
  return { boss: ladder.best.length + 1, rate, dplist: ladder.best.map((name) => ({ name })) };
}

/** Both are the player's own, so that changing alliances gives neither again. */
const challenges = attempts('alliance boss', { free: lianmengbosstiaozhancishu });
const daily = dailySlice('allianceBoss', () => ({ claimed: [] as number[] }));

/**
 * A kill's prize goes to those who have fought today, whoever felled the boss: with three fallen,
 * levels 1 to 3 are open. `isReached` doesn't let the rivals fight, so call `raidingAlliance`
 * first where the count must be current.
 */
const kills = claimLadder({
  rows: () => tableRows(res.Json.JSON_unionboss).map((row) => ({ id: row.level, row })),
  claimed: (player) => daily(player).claimed,
  isReached(player, { id }) {
    const alliance = challenges(player).used > 0 && ownAlliance(player);
    return alliance ? id <= ladderOf(player, alliance).best.length : false;
  },
  rewards: ({ row }) => rewardsOf(row),
});

function alliesOf(player: Player, alliance: Alliance) {
  const others = player.dice.shuffled(alliance.members.filter((id) => id !== player.id)).slice(0, ALLIES);
  // Members who can't be found or field no hero are dropped, so fewer than `ALLIES` may come back.
  return others.flatMap((id) => {
    const ally = personOf(player, id);
    const [hero] = ally?.side() ?? [];
    return ally && hero ? { name: ally.name, heroid: hero.heroid } : [];
  });
}

serve(CMD_GANG_BOSS_INFO, (player) => {
  const alliance = raidingAlliance(player);
  if (!alliance) return 'failed';
  return {
    fightNum: challenges(player).used,
    claimed: daily(player).claimed,
    ladder: infoOf(player, alliance),
  };
});

// Lost and timed-out fights are saved as well, because the attempt is spent and the damage stays
// on the boss.
serve(
  CMD_GANG_BOSS_FIGHT,
  (player, { level }) => {
    // The rivals go first and may fell the very boss the player has on screen; his request is then
    // `outdated`.
    const alliance = raidingAlliance(player);
    const row = gangBossRow(level);
    if (!alliance || !row) return 'failed';
    if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_联盟)) return 'levelTooLow';
    const ladder = ladderOf(player, alliance);
    if (level <= ladder.best.length) return 'outdated';
    // Compares the row objects themselves, so `gangBossRow` must return the same object for the
    // same level.
    if (row !== atBay(ladder)) return 'failed';
    // Comes after every other check, so that a refusal costs no attempt.
    if (!challenges(player).use()) return 'noAttempts';

    const attacker = personOfRole(player);
    // The boss enters with the life the others have left it, not with its full life.
    const fight = bossFight(attacker.side(), bossOf(row, lifeLeft(row, ladder)), player.dice.next);
    const totalDamage = wound(player, alliance, attacker, fight.totalDamage);
    if (row.ghosttype === ITEM_TYPE.TYPE_贡献) addMerit(player, player.id, row.ghostnum);
    // Put together after `wound`, so the ladder already shows the next boss if this one fell.
    return {
      outcome: fight.won ? 'won' : fight.timedOut ? 'timedOut' : 'lost',
      totalDamage,
      gang: recordOf(player, alliance),
      ladder: infoOf(player, alliance),
      npcs: alliesOf(player, alliance),
      script: fight.script,
      fightNum: challenges(player).used,
      ...grant(player, [tripleOf(row, 'ghost')]),
    };
  },
  { alsoSaves: ['lost', 'timedOut'] },
);

serve(CMD_GANG_BOSS_REWRAD, (player, { level }) => {
  const alliance = raidingAlliance(player);
  if (!alliance) return 'failed';
  const claim = kills.claim(player, level, () => ({
    claimed: daily(player).claimed,
    ladder: infoOf(player, alliance),
  }));
  return claim === 'notYet' ? 'failed' : claim;
});

paysMembers('联盟首领', (member) => {
  if (challenges(member).used === 0) return [];
  // Brings in the rivals' kills up to this hour before the unclaimed prizes are counted.
  raidingAlliance(member);
  return kills.takeAll(member);
});

redPoint(TIP_TYPE.TYPE_GANG_BOSS_TIMES, (player) => {
  const alliance = challenges(player).left > 0 && ownAlliance(player);
  return alliance ? atBay(ladderOf(player, alliance)) !== null : false;
});
redPoint(TIP_TYPE.TYPE_GANG_BOSS_REWARD, (player) => challenges(player).used > 0 && kills.hasClaimable(player));

consoleCommand('lair LEVEL PERCENT: the alliance faces this boss, with so much life left', (player, level, percent) => {
  const alliance = raidingAlliance(player);
  if (!alliance) throw new Error('The player has no alliance');
  const ladder = ladderOf(player, alliance);
  const names = membersOf(player, alliance).map(({ name }) => name);
  const fallen = tableRows(res.Json.JSON_unionboss).filter((row) => row.level < wholeNumber(level));
  // Sets the fallen directly, without `wound`, so the alliance gets no exp, funds or log entry for
  // them.
  ladder.best = fallen.map(() => player.dice.pick(names));
  const row = atBay(ladder);
  const left = clamp(wholeNumber(percent ?? '100'), 1, 100);
  // The leader is credited with the missing life: 25 percent left of 1000 gives him 750.
  ladder.wounds = row ? { [alliance.leader]: Math.round(fullLifeOf(row) * (1 - left / 100)) } : {};
});
