/** The hourly groups. Pages stay on the field, where they can be looted, until the day's battle is over. */
import { HOUR, SECOND } from '@/core/clock';
import {
  zhanchangmeiriqiangduocishu,
  zhanchangtoubaohuafei,
  zhanchangtoubaomeirishangxian,
} from '@/core/formulas/limits';
import { heroRow } from '@/core/heroes/tables';
import { steppedPrice } from '@/core/numbers';
import { AVATAR } from '@/core/records';
import { diamonds } from '@/core/rewards';
import { isOpenAtLevel } from '@/core/unlocks';
import { CMD_LSZC_FIGHT_LOG, type LogLine } from '@/logs/messages';
import {
  CMD_LSZC_FIGHT_FIGHT,
  CMD_LSZC_FIGHT_INFO,
  CMD_LSZC_FIGHT_INSURE,
  type Opponent,
} from '@/wars/battlefield/messages';
import { GROUPING_LASTS, LORDS, MONSTER_LOSSES, MONSTERS } from '@/wars/battlefield/rules';
import { pagesOf } from '@/wars/battlefield/tables';
import { enemyId, general } from '../../../../data/roster';
import {
  combatPower,
  hasUnlocked,
  isCount,
  logPage,
  logText,
  onTick,
  type Player,
  personOf,
  personOfRole,
  profile,
  rivalsNow,
  sendMail,
  serve,
  serverFor,
  spend,
  strongestHero,
} from '../../../core';
import { duel, enemiesOf } from '../../../fight';
import {
  battlefield,
  isInBattle,
  isSignedUp,
  MODULAR,
  roll,
  soldier,
  unread,
  weakened,
  weakLevel,
  weaknessOf,
  weekOf,
  windowOf,
} from './field';

/** With so many pages everybody comes. */
const FIRST_STOCK = 5;
/** Another real role can take no more than this at once, or the strongest would have all that the others win. */
const MOST_TAKEN = FIRST_STOCK;
const MOST_ROLES = 3;
const NEAREST_RIVALS = 40;
/** A monster holds one page more for every so many that the player has. */
const HOARD = 50;
const ESCORT = { guard: 'huaxiong', archer: 'zhangjiao' };
const COOLDOWN = 3 * SECOND;
/** Hours between two raids by rivals. Each may cost all that the player held, so he must have time to win it back. */
const RAID_GAP = [4, 8] as const;
/** If more than this part of the rivals near him are stronger, as for whoever is new to the field, they take only this share. */
const MERCY = { stronger: 0.75, share: 1 / 3 };
const LINES_KEPT = 20;

interface Member {
  /** A person's id, or an index into `MONSTERS`. */
  who: { id: number } | { monster: number; power: number };
  /** All of it goes to each who beats him. A rival is insured, so he still has it afterwards. */
  point: number;
  weak: number;
  losses: number;
}

const looter = battlefield.playerSlice(
  () => ({
    point: FIRST_STOCK,
    wins: 0,
    readyAt: 0,
    insure: 0,
    totalinsure: 0,
    nextRaidAt: 0,
    /** What he held when the grouping began, which is all that others can take in it, and how often they have. */
    stake: { grouping: -1, lootpoint: 0, losses: 0 },
    group: { grouping: -1, members: [] as Member[] },
  }),
  'looter',
);

/** The newest first. Each player's is a document of its own. */
const linesOf = ({ turn, id }: Player) => turn.draft.slice(`battlefield-${id}`, 'log', (): LogLine[] => []);

function note(player: Player, time: number, name: string, deed: string, thing = '') {
  linesOf(player).unshift({ time, text: logText(name, deed, thing) });
  linesOf(player).splice(LINES_KEPT);
}

const groupingAt = (player: Player, time = player.now) => Math.floor((time - windowOf(player).start) / GROUPING_LASTS);

/** Call it before his pages change. */
function stakeOf(player: Player, time = player.now) {
  const own = looter(player);
  const grouping = groupingAt(player, time);
  if (own.stake.grouping < grouping) own.stake = { grouping, lootpoint: own.point, losses: 0 };
  return own.stake;
}

const lootableOf = (player: Player, time = player.now) =>
  Math.min(looter(player).point, stakeOf(player, time).lootpoint);

/** The rivals on the field who are nearest to the player in power. */
function nearRivals(player: Player) {
  const power = combatPower(player);
  return rivalsNow(player)
    .filter(({ level }) => isOpenAtLevel(MODULAR, level))
    .sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power))
    .slice(0, NEAREST_RIVALS);
}

function suffer(victim: Player, time: number, attacker: string, isBeaten: boolean, loot: number) {
  const own = looter(victim);
  const stake = stakeOf(victim, time);
  unread(victim).raids = true;
  if (!isBeaten) return note(victim, time, attacker, '前来抢夺，被主公击退');
  stake.losses++;
  if (own.insure > 0) {
    own.insure--;
    return note(victim, time, attacker, '击败了主公，', '因已投保，残卷没有损失');
  }
  own.point -= loot;
  note(victim, time, attacker, '击败了主公，抢走了', `${loot}份残卷`);
}

/** Fights the raids by rivals that have come due. */
function sufferRaids(player: Player) {
  const own = looter(player);
  const { dice } = player;
  const gap = () => dice.between(...RAID_GAP) * HOUR;
  // The demo has been on the field since the morning, so that its log has lines.
  own.nextRaidAt ||= Math.max(windowOf(player).start, player.isDemo ? 0 : soldier(player).signedAt) + gap();
  for (; own.nextRaidAt <= player.now; own.nextRaidAt += gap()) {
    const time = own.nextRaidAt;
    if (stakeOf(player, time).losses >= LORDS.losses || lootableOf(player, time) === 0) continue;
    const near = nearRivals(player);
    const rival = dice.pick(near);
    const victim = personOfRole(player);
    const { won } = duel(rival.side(), weakened(victim, weakLevel(player, time)), dice.next);
    const stronger = near.filter(({ power }) => power > victim.power);
    const share = stronger.length > MERCY.stronger * near.length ? MERCY.share : 1;
    suffer(player, time, rival.name, won, Math.ceil(share * lootableOf(player, time)));
  }
}

function groupOf(player: Player) {
  const own = looter(player);
  const grouping = groupingAt(player);
  const { dice } = player;
  if (own.group.grouping === grouping) return own.group;
  const monsters = MONSTERS.map(({ strength, pages }, monster): Member => {
    const point = pages + Math.floor(own.point / HOARD);
    return { who: { monster, power: strength * combatPower(player) }, point, weak: 0, losses: 0 };
  });
  const roles = dice.shuffled(roll(player).ids.filter((id) => id !== player.id)).slice(0, MOST_ROLES);
  const rivals = dice.shuffled(nearRivals(player)).map(({ id }) => id);
  const lords = [...roles, ...rivals].slice(0, LORDS.inGroup).map((id): Member => {
    const point = FIRST_STOCK + dice.between(0, grouping + 1);
    return { who: { id }, point, weak: Math.max(0, dice.between(-8, 6)), losses: 0 };
  });
  own.group = { grouping, members: [...monsters, ...lords] };
  return own.group;
}

function monsterOf(player: Player, { monster, power }: { monster: number; power: number }) {
  const idOf = (key = '') => enemyId(general(key));
  const heroid = idOf(MONSTERS[monster]?.hero);
  const guard = idOf(ESCORT.guard);
  const archer = idOf(ESCORT.archer);
  const { name = '', icon } = heroRow(heroid) ?? {};
  const head = JSON.stringify({ type: AVATAR.hero, src: heroid });
  return {
    type: 1,
    besthero: { heroid },
    info: { name: `魔化${name}`, level: profile(player).level, vip: 0, head, icon },
    side: () => enemiesOf({ front: [guard, heroid, guard], after: [archer, archer, archer], dps: power }),
  };
}

/** A member of the group as he stands now. A real role's figures are his own. */
function foeOf(player: Player, { who, point, weak, losses }: Member) {
  if ('monster' in who) return { ...monsterOf(player, who), point, lootpoint: point, times: MONSTER_LOSSES - losses };
  const person = personOf(player, who.id);
  const role = player.other(who.id);
  if (!person) throw new Error(`Nobody has the id ${who.id}`);
  if (role) sufferRaids(role);
  const standing = role
    ? {
        point: looter(role).point,
        lootpoint: Math.min(lootableOf(role), MOST_TAKEN),
        losses: stakeOf(role).losses,
        weak: weakLevel(role),
      }
    : { point, lootpoint: point, weak, losses };
  const { id, name, level, vip, head } = person;
  return {
    type: 0,
    besthero: { heroid: strongestHero(person)?.entry.heroid ?? 0 },
    info: { name, level, vip, head: JSON.stringify(head), code: String(id) },
    sid: serverFor(player, id),
    point: standing.point,
    lootpoint: standing.lootpoint,
    weak: standing.weak,
    times: LORDS.losses - standing.losses,
    side: () => weakened(person, standing.weak),
  };
}

onTick((player) => {
  if (isInBattle(player)) sufferRaids(player);
});

battlefield.onEnd((turn) => {
  for (const player of roll(turn).ids.map((id) => turn.player(id))) {
    sufferRaids(player);
    const { point } = looter(player);
    const outcome = point > 0 ? `主公共带回${point}份残卷，请查收。` : '主公的残卷已全部被抢走。投保可抵消战败的损失。';
    const rewards = point > 0 ? [pagesOf(weekOf(turn), point)] : [];
    sendMail(turn, player.id, { title: '乱世战场资源', text: `今日的乱世战场已经结束，${outcome}`, rewards });
  }
});

serve(CMD_LSZC_FIGHT_INFO, (player) => {
  if (!hasUnlocked(player, MODULAR)) return 'closed';
  const { start } = windowOf(player);
  if (player.now < start) return isSignedUp(player) ? { outcome: 'notYet', nextGrouping: start } : 'over';
  if (!isSignedUp(player)) return 'notSignedUp';
  sufferRaids(player);
  const { grouping, members } = groupOf(player);
  const opponents = members.map((member, index): Opponent => {
    const { side: _, ...shown } = foeOf(player, member);
    return { id: `${grouping}-${index}`, ...shown };
  });
  const { point, insure, totalinsure } = looter(player);
  const own = { point, insure, totalinsure, ...weaknessOf(player) };
  return { week: weekOf(player), endTime: start + (grouping + 1) * GROUPING_LASTS, opponents, own };
});

serve(
  CMD_LSZC_FIGHT_FIGHT,
  (player, { id }) => {
    if (!isInBattle(player)) return 'closed';
    sufferRaids(player);
    const own = looter(player);
    const { grouping, members } = groupOf(player);
    const member = members.find((_, index) => id === `${grouping}-${index}`);
    if (!member) return 'outdated';
    if (own.wins >= zhanchangmeiriqiangduocishu()) return 'noAttempts';
    const { times, lootpoint, info, side } = foeOf(player, member);
    if (times <= 0) return 'lootedOut';
    if (player.now < own.readyAt) return 'cooling';

    const { script, won } = duel(weakened(personOfRole(player), weakLevel(player)), side(), player.dice.next);
    const victim = 'id' in member.who && player.other(member.who.id);
    if (victim) suffer(victim, player.now, profile(player).name, won, lootpoint);
    own.readyAt = player.now + COOLDOWN;
    if (!won) {
      note(player, player.now, info.name, '击退了主公的抢夺');
      return { outcome: 'lost', script, rewards: [] };
    }
    stakeOf(player);
    own.point += lootpoint;
    own.wins++;
    member.losses++;
    note(player, player.now, info.name, '被主公击败，主公夺得', `${lootpoint}份残卷`);
    return { outcome: 'won', script, rewards: lootpoint > 0 ? [pagesOf(weekOf(player), lootpoint)] : [] };
  },
  { alsoSaves: ['lost'] },
);

serve(CMD_LSZC_FIGHT_INSURE, (player, { num }) => {
  if (!isInBattle(player)) return 'closed';
  if (!isCount(num)) return 'failed';
  sufferRaids(player);
  const own = looter(player);
  if (own.totalinsure + num > zhanchangtoubaomeirishangxian()) return 'limit';
  const price = steppedPrice(zhanchangtoubaohuafei, own.totalinsure, num);
  if (!spend(player, [diamonds(price)])) return 'noDiamonds';
  own.insure += num;
  own.totalinsure += num;
  return { insure: own.insure, totalinsure: own.totalinsure };
});

serve(CMD_LSZC_FIGHT_LOG, (player, page) => {
  if (isInBattle(player)) sufferRaids(player);
  unread(player).raids = false;
  return logPage(linesOf(player), page);
});
