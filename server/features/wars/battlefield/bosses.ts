/** The four bosses and the rare one: each of their lives is a raid of all servers. */
import { placesOf } from '@/battle/unitRows';
import { DAY, MINUTE, SECOND } from '@/core/clock';
import { fightInfoOf } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { BASIS } from '@/core/numbers';
import { CMD_LSZC_BOSS_LOG, type LogLine } from '@/logs/messages';
import {
  type BossRecord,
  CMD_LSZC_BOSS_FIGHT,
  CMD_LSZC_BOSS_INFO,
  CMD_LSZC_BOSS_RANK,
  type DamageEntry,
  NOT_CALLED,
} from '@/wars/battlefield/messages';
import { type BattlefieldBossRow, bandsOf, bossRow, bossRows, RARE_BOSS } from '@/wars/battlefield/tables';
import {
  Dice,
  hasUnlocked,
  type InTurn,
  logPage,
  logText,
  onTick,
  type Person,
  type Player,
  personOfRole,
  sendMail,
  serve,
  serverFor,
  worldSlice,
} from '../../../core';
import { duel } from '../../../fight';
import { noBlows, Raid } from '../../events/raid';
import { battlefield, isInBattle, MODULAR, unread, weaken, weakened, weakLevel, weekOf, windowOf } from './field';

/** An attack is worth so many fights against other bosses: the easier a boss, the harder he is hit. */
const WORTH: Record<number, number> = { 101: 3, 102: 2.5, 103: 2, 104: 1.8, 105: 1 };
/** In minutes: how often a rival attacks each, and what they all need. The rare boss does not always stay that long. */
const RIVALS = { regular: { pause: 30, need: [60, 130] }, rare: { pause: 5, need: [20, 34] } } as const;
/** The `multiplehp` with which they need that long: a boss who has twice as much lasts twice as long. */
const USUAL_MULTIPLES: Record<number, number> = {
  101: 200_000,
  102: 400_000,
  103: 800_000,
  104: 1_600_000,
  105: 1_600_000,
};
/** So much of a boss's life may be left when his time is up. He falls then, and not to whoever waited for that moment. */
const LAST_STAND = 0.05;
const LISTED = 20;
const LINES_KEPT = 100;

const lifeFrom = (opentime: number) => ({ opentime, blows: noBlows() });
type Life = ReturnType<typeof lifeFrom>;

/** By boss: his present or next life, and the one before, whose ranking is shown until he is back. */
const lairs = battlefield.slice((): Record<number, { life: Life; before?: Life }> => ({}), 'bosses');
const attacks = battlefield.playerSlice((): Record<number, number> => ({}), 'attacks');
const kills = worldSlice('battlefieldKills', (): LogLine[] => []);

const isRare = ({ id }: BattlefieldBossRow) => id === RARE_BOSS;
const nameOf = ({ main, name }: BattlefieldBossRow) => `魔化${heroRow(main)?.name ?? name}`;

function lairOf(at: InTurn, row: BattlefieldBossRow) {
  const lair = lairs(at)[row.id] ?? { life: lifeFrom(isRare(row) ? NOT_CALLED : windowOf(at).start) };
  lairs(at)[row.id] = lair;
  return lair;
}

export function beginLife(at: InTurn, row: BattlefieldBossRow, opentime: number) {
  const lair = lairOf(at, row);
  if (lair.life.opentime !== NOT_CALLED) lair.before = lair.life;
  lair.life = lifeFrom(opentime);
}

export function raidOf(at: InTurn, row: BattlefieldBossRow, { opentime: start, blows } = lairOf(at, row).life) {
  const end = Math.min(windowOf(at).end, isRare(row) ? start + row.cunzaitime * SECOND : Infinity);
  const { pause, need } = RIVALS[isRare(row) ? 'rare' : 'regular'];
  const [least, most] = need;
  // One who was felled too late to return today still has a life to show.
  const minutes = Math.max(1, (end - start) / MINUTE);
  const multiple = row.multiplehp / (USUAL_MULTIPLES[row.id] ?? row.multiplehp);
  const needed = multiple * Dice.of(row.id, start / SECOND).between(least, most);
  // Only a fall pays those who have attacked, so the rivals hurry where time is short.
  const haste = Math.max(1, ((1 - LAST_STAND) * needed) / minutes);
  const fights = (WORTH[row.id] ?? 0) * (minutes / pause) * haste;
  const life = { lasts: needed / minutes / haste };
  return new Raid(at, blows, { start, end, fights, life, modular: MODULAR, isCrossServer: true });
}

export function isOut(at: InTurn, row: BattlefieldBossRow) {
  const { opentime } = lairOf(at, row).life;
  return opentime !== NOT_CALLED && opentime <= at.turn.now;
}

function payKill(at: InTurn, row: BattlefieldBossRow, raid: Raid, slayer: Person) {
  const bands = bandsOf(row.id, weekOf(at));
  for (const { person, rank } of raid.ranking()) {
    const role = at.turn.role(person.id);
    if (!role) continue;
    const { rewards } = bands.find(({ first, last }) => first <= rank && rank <= last) ?? {};
    const text = `${nameOf(row)}已被击败，主公的伤害位列第${rank}，特此奉上奖励，请查收。`;
    sendMail(at, person.id, { title: '乱世战场排名奖励', text, rewards });
    unread(role).kills = true;
  }
  const text = `主公给了${nameOf(row)}最后一击，特此奉上奖励，请查收。`;
  sendMail(at, slayer.id, { title: '乱世战场击杀奖励', text, rewards: bands[0]?.rewards });
}

/** @param by the role whose blow it was; else it was a rival's */
function fell(at: InTurn, row: BattlefieldBossRow, time: number, by?: Person) {
  const raid = raidOf(at, row);
  const dice = Dice.of(time / SECOND, row.id);
  const rivals = raid.ranking().filter(({ person }) => person.isRival);
  const slayer = by ?? dice.pick(rivals.slice(0, LISTED)).person;
  payKill(at, row, raid, slayer);
  kills(at).unshift({ time, text: logText(slayer.name, '击杀了', nameOf(row)) });
  kills(at).splice(LINES_KEPT);
  if (isRare(row)) return beginLife(at, row, NOT_CALLED);

  beginLife(at, row, time + row.refreshtime * SECOND);
  const rare = bossRow(RARE_BOSS);
  if (!rare || lairOf(at, rare).life.opentime !== NOT_CALLED || !dice.chance(rare.probability / BASIS)) return;
  const opentime = time + rare.yugaotime * SECOND;
  if (opentime < windowOf(at).end) beginLife(at, rare, opentime);
}

/** The earliest fall that has not been settled. */
function nextDue(at: InTurn) {
  const dues = bossRows().flatMap((row) => {
    if (!isOut(at, row)) return [];
    const raid = raidOf(at, row);
    // The day's last millisecond is the last to be settled. Who appears only then has been hurt by nobody.
    const time = raid.killedAt || raid.terms.end - 1;
    return time <= at.turn.now && raid.ranking().length > 0 ? { time, settle: () => fell(at, row, time) } : [];
  });
  return dues.sort((a, b) => a.time - b.time)[0];
}

/** Plays the rivals' part up to now; it comes out the same whenever it is called. */
export function playOn(at: InTurn) {
  let due = nextDue(at);
  if (!due) return;
  for (; due; due = nextDue(at)) due.settle();
  tellEverybody(at);
}

function recordOf(at: InTurn, row: BattlefieldBossRow): BossRecord {
  const raid = raidOf(at, row);
  const { life } = raid;
  const { start, end } = raid.terms;
  const fresh = { id: row.id, hp: life, maxhp: life };
  if (start === NOT_CALLED) return { ...fresh, opentime: NOT_CALLED, endtime: NOT_CALLED };
  // Felled too late to return today.
  if (start >= end) return { ...fresh, opentime: windowOf(at).start + DAY, endtime: end + DAY };
  return { ...fresh, opentime: start, endtime: end, hp: raid.lifeLeft };
}

const standingOf = (player: Player) => ({
  week: weekOf(player),
  bosses: bossRows().map((row) => recordOf(player, row)),
  attacks: { isbossfight: attacks(player) },
});

/** So that an open screen sees a boss fall, and the rare one announced. */
export function tellEverybody({ turn }: InTurn) {
  for (const player of turn.everyoneOnline().filter(isInBattle)) {
    player.replyUnasked(CMD_LSZC_BOSS_INFO, standingOf(player));
  }
}

/** His line-up shares the life evenly. */
function sideOf(row: BattlefieldBossRow, raid: Raid) {
  const places = placesOf(row);
  const life = { hp: Math.ceil(raid.life / places.length), curhp: Math.ceil(raid.lifeLeft / places.length) };
  return places.map(({ heroid, pos }) => ({
    ...fightInfoOf({ uniqueid: 0, heroid, lv: row.level, adv: 0 }),
    ...life,
    pos,
  }));
}

onTick((player) => {
  if (isInBattle(player)) playOn(player);
});

battlefield.onEnd((turn) => {
  if (bossRows().some((row) => raidOf(turn, row).hasRoles)) playOn(turn);
});

serve(CMD_LSZC_BOSS_INFO, (player) => {
  if (!hasUnlocked(player, MODULAR)) return 'failed';
  playOn(player);
  return standingOf(player);
});

serve(
  CMD_LSZC_BOSS_FIGHT,
  (player, { id }) => {
    const row = bossRow(id);
    if (!row) return 'failed';
    if (!isInBattle(player)) return 'closed';
    playOn(player);
    if (!isOut(player, row)) return 'outdated';
    if (player.now < (attacks(player)[id] ?? 0) + row.jiangetime * SECOND) return 'cooling';

    const raid = raidOf(player, row);
    const own = personOfRole(player);
    const { script, totalDamage } = duel(weakened(own, weakLevel(player)), sideOf(row, raid), player.dice.next);
    const hurt = raid.strike(player, Math.min(totalDamage, raid.lifeLeft));
    const hasFallen = raid.lifeLeft <= 0;
    attacks(player)[id] = player.now;
    if (!isRare(row)) weaken(player);
    if (hasFallen) {
      fell(player, row, raid.killedAt, own);
      tellEverybody(player);
    }
    return {
      outcome: hasFallen ? 'won' : 'lost',
      script,
      ...standingOf(player),
      blow: { hurt, rate: raid.shareOf(hurt) / 100 },
    };
  },
  { alsoSaves: ['lost'] },
);

function entryOf(player: Player, { id, name, vip, head }: Person, rank: number, value: number): DamageEntry {
  return { rank, name, sid: serverFor(player, id), vip, value, head: JSON.stringify(head) };
}

serve(CMD_LSZC_BOSS_RANK, (player, { id }) => {
  const row = bossRow(id);
  if (!row || !hasUnlocked(player, MODULAR)) return 'failed';
  playOn(player);
  const life = lairOf(player, row)[isOut(player, row) ? 'life' : 'before'];
  const raid = life && raidOf(player, row, life);
  const { top = [], rank = -1 } = raid?.board(player, LISTED) ?? {};
  const entries = top.map(({ person, rank, damage }) => entryOf(player, person, rank, damage));
  const own = entryOf(player, personOfRole(player), rank, raid?.damageOf(player) ?? 0);
  return { ranking: { 20: JSON.stringify(entries), self: JSON.stringify(own) } };
});

serve(CMD_LSZC_BOSS_LOG, (player, page) => {
  playOn(player);
  unread(player).kills = false;
  return logPage(kills(player), page);
});
