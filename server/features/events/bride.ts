/** The bride contest, each evening with another bride, and its coupon shop. */
import { SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { heroFamily } from '@/core/heroes/records';
import { res } from '@/core/res';
import { itemsOf, rewardsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  BWZQ_STATE,
  CMD_BWZQ_FIGHT,
  CMD_BWZQ_INFO,
  CMD_BWZQ_REWARD,
  CMD_BWZQ_SHOP,
  CMD_BWZQ_SHOPINFO,
  type SuitorTimes,
} from '@/events/bosses/messages';
import { BRIDE_DAY } from '@/events/bosses/rules';
import { BRIDE_COUPON, bandsOfBride, killRewardsOf } from '@/events/bosses/tables';
import { cycled } from '../../../data/writer';
import {
  consoleCommand,
  formation,
  grant,
  hasUnlocked,
  type InTurn,
  mailLeftovers,
  onCreate,
  owned,
  type Player,
  payRanks,
  profile,
  redPoint,
  schedule,
  sendMail,
  serve,
  spend,
  wholeNumber,
} from '../../core';
import { bossOf } from '../../fight';
import { announce, news } from '../social/lines';
import { noBlows, Raid, untilTheLast } from './raid';

/**
 * Begins the titles of the event's mails and is handed to the shared helpers that send places and
 * leftover chests.
 */
const EVENT = '比武招亲';
const BRIDE_LEVEL = 200;
const LISTED = 50;
const DEMO_COUPONS = 60;
/**
 * Translates the phases of the schedule into the numbers the client knows. A phase added to
 * `BRIDE_DAY` needs an entry here, or the info reply would carry no state.
 */
const STATES = {
  morning: BWZQ_STATE.STATE_开始前,
  soon: BWZQ_STATE.STATE_开始前15,
  fight: BWZQ_STATE.STATE_开始,
  over: BWZQ_STATE.STATE_结束,
  night: BWZQ_STATE.STATE_下一天,
};

const contest = schedule('bride', { everyDays: 1, phases: BRIDE_DAY });
const blows = contest.slice(noBlows);
/**
 * Zero means that it has not happened yet: the chest is unopened, and a first fight has no rest to
 * wait for.
 */
const mine = contest.playerSlice((): SuitorTimes => ({ rewardtime: 0, fighttime: 0 }));

const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_比武招亲);
const couponsOf = (player: Player) => owned(player, ITEM_TYPE.TYPE_ITEM, BRIDE_COUPON);
/**
 * Rebuilds the day's contest on every call from the schedule and the stored blows. Round 1 takes
 * the first bride, hence the minus one. `fights` is how many attacks fit between start and end: a
 * window of 600 seconds with a rest of 60 would give 10.
 */
function today(at: InTurn) {
  const brides = tableRows(res.Json.JSON_rescueboss);
  const bride = cycled(brides, contest.at(at).round - 1);
  const [start, end] = [contest.startOf(at, 'fight'), contest.startOf(at, 'over')];
  const fights = (end - start) / (bride.again * SECOND);
  const life = untilTheLast(start);
  const raid = new Raid(at, blows(at), { start, end, fights, life, modular: FUNCTION_OPEN.TYPE_比武招亲 });
  // The chest waits for `awardtime` seconds from the kill. While the bride stands `killedAt` is
  // falsy, so the comparison fails and no chest is offered.
  return {
    bride,
    index: brides.indexOf(bride),
    raid,
    chestWaits: at.turn.now < raid.killedAt + bride.awardtime * SECOND,
  };
}

serve(CMD_BWZQ_INFO, (player) => {
  if (!isOpen(player)) return 'closed';
  const { index, raid } = today(player);
  const { top, rank } = raid.board(player, LISTED);
  // `shareOf` counts in hundredths of a percent, so 250 becomes a rate of 2.5.
  const share = (damage: number) => ({ damage, rate: raid.shareOf(damage) / 100 });
  const event = {
    index,
    state: STATES[contest.at(player).phase],
    curhp: raid.lifeLeft,
    maxhp: raid.life,
    killtime: raid.killedAt,
    curopen: raid.terms.start,
    curend: raid.terms.end,
    nextopen: contest.next(player, 'fight'),
    ranks: top.map(({ person, damage, rank }) => ({ rank, name: person.name, ...share(damage) })),
  };
  return { event, own: { rank, ...share(raid.damageOf(player)), reward: JSON.stringify(mine(player)) } };
});

serve(
  CMD_BWZQ_FIGHT,
  (player) => {
    if (!isOpen(player)) return 'failed';
    const { bride, raid } = today(player);
    if (!raid.isOn) return 'outdated';
    // The rest is counted from the player's last attack, won or lost.
    if (player.now < mine(player).fighttime + bride.again * SECOND) return 'cooling';
    // Compares families and not ids, so another hero of the same family also earns the bonus in
    // `inspire`.
    const hasSuitor = formation(player).some(({ heroid }) => heroFamily(heroid) === heroFamily(bride.Womengeneral));
    const boss = bossOf({ ...bride, herolv: BRIDE_LEVEL, life: [raid.life, 1] }, raid.lifeLeft);
    const { script, won, damage } = raid.attack(player, boss, hasSuitor ? bride.inspire : 0);
    mine(player).fighttime = player.now;
    if (won) announce(player, news`${profile(player).name}在比武招亲中击败了${bride.name}！`);
    // A lost attack has still dealt damage, started the rest and paid its reward, so 'lost' is
    // listed in `alsoSaves` below.
    return {
      outcome: won ? 'won' : 'lost',
      script,
      npcs: raid.allies(player),
      ...grant(player, [tripleOf(bride, 'complete')]),
      totalDamage: damage,
      percent: String(raid.shareOf(damage) / 100),
    };
  },
  { alsoSaves: ['lost'] },
);

/**
 * Marks the chest as opened before handing out its contents, so a second call gets an empty list.
 * It does not check whether the bride has fallen or the time is up: the callers must do that.
 */
function openChest(player: Player) {
  if (mine(player).rewardtime) return [];
  mine(player).rewardtime = player.now;
  return rewardsOf(today(player).bride);
}

serve(CMD_BWZQ_REWARD, (player) => {
  if (!isOpen(player) || !today(player).chestWaits) return 'closed';
  const chest = openChest(player);
  return chest.length > 0 ? grant(player, chest) : 'claimed';
});

// By now her chest is gone.
contest.onPhase('night', (turn) => {
  // Night still belongs to the round that was fought, so this is the same bride. Players who
  // opened their chest yield an empty list from `openChest`.
  const { raid } = today(turn);
  if (raid.hasRoles && raid.killedAt) mailLeftovers(turn, raid.places(), EVENT, openChest);
});

contest.onPhase('over', (turn) => {
  const { bride, raid } = today(turn);
  if (!raid.hasRoles) return;
  const places = raid.places();
  const bands = bandsOfBride(bride.id);
  payRanks(turn, places, bands, EVENT);
  // Places are paid even if the bride survived. The rewards below need a kill.
  if (!raid.killedAt) return;
  const text = `${bride.name}已被击败，主公力战有功，特此奉上奖励，请查收。`;
  for (const band of bands) {
    // Bands count from 1 and include both ends: 4 to 10 becomes `slice(3, 10)`, the fourth to the
    // tenth. A band beyond the last participant yields nobody.
    for (const id of places.slice(Number(band.rankingmin) - 1, Number(band.rankingmax)))
      sendMail(turn, id, { title: `${EVENT}击杀奖励`, text, rewards: killRewardsOf(band) });
  }
});

serve(CMD_BWZQ_SHOPINFO, (player) => ({ coupons: couponsOf(player) }));

serve(CMD_BWZQ_SHOP, (player, { id }) => {
  const offer = tableRows(res.Json.JSON_rescuebossshop).find((row) => row.id === id);
  if (!isOpen(player) || !offer) return 'closed';
  // The price is taken first, and if that fails nothing is granted.
  if (!spend(player, [tripleOf(offer, 'cost')])) return 'noItems';
  const granted = grant(player, [tripleOf(offer, 'shop')]);
  return { coupons: couponsOf(player), ...granted };
});

redPoint(TIP_TYPE.TYPE_BWZQ_OPEN, (player) => {
  if (!isOpen(player)) return false;
  const { raid } = today(player);
  // Shown shortly before the fight and during it, but no longer once the bride has fallen.
  return (contest.at(player).phase === 'soon' || raid.isOn) && { display: true, value: raid.terms.start };
});
redPoint(TIP_TYPE.TYPE_BWZQ_REWARD, (player) => isOpen(player) && today(player).chestWaits && !mine(player).rewardtime);

onCreate((player) => {
  if (player.isDemo) grant(player, [itemsOf(BRIDE_COUPON, DEMO_COUPONS)]);
});

consoleCommand('bride LIFE: the rivals leave the bride that much life, after `phase bride fight`', (player, life) => {
  const { raid } = today(player);
  // Outside the fight there is no life to wear down, so the command stops with an error.
  if (!raid.isOn) throw new Error('Nobody is fighting the bride');
  raid.wearDownTo(wholeNumber(life));
});
