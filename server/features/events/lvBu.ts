/** The campaign against Lü Bu, twice a day. */
import { SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { amountOf, diamonds, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  CMD_TFLB_FIGHT,
  CMD_TFLB_GUWU,
  CMD_TFLB_INFO,
  CMD_TFLB_REWARD,
  type LvBuRecord,
} from '@/events/bosses/messages';
import { CHEST_WAITS, LV_BU_SITTINGS } from '@/events/bosses/rules';
import { enemyId, general } from '../../../data/roster';
import {
  consoleCommand,
  grant,
  hasUnlocked,
  type InTurn,
  mailLeftovers,
  type Player,
  payRanks,
  profile,
  redPoint,
  schedule,
  secondsUntil,
  serve,
  spend,
  wholeNumber,
} from '../../core';
import { bossOf } from '../../fight';
import { announce, news } from '../social/lines';
import { lifeShare, noBlows, Raid, untilTheLast } from './raid';

const LV_BU = { front: enemyId(general('lvbu')), herolv: 200 };
/**
 * It spaces out one player's fights and, in `raidOf`, also sets how many fights a rival could fit
 * into the sitting, so changing it changes the rivals' total damage and his life as well.
 */
const COOLDOWN = 30 * SECOND;
/**
 * `bonus` is in basis points and adds up per cheer: five cheers make 10,000. The price rises by
 * `priceStep` with each cheer, so the five cost 20, 40, 60, 80 and 100 diamonds.
 */
const CHEER = { bonus: 2000, most: 5, priceStep: 20 };
const LISTED = 50;
const FOR_A_FIGHT = [amountOf(ITEM_TYPE.TYPE_无双币, 40)];
export const CHEST = [amountOf(ITEM_TYPE.TYPE_无双币, 500), diamonds(30), silver(300_000)];

const EVENT = '讨伐吕布';

/** His chest is `forfeit` two hours after his last chance to fall. */
function sitting(name: string, phases: Record<'soon' | 'fight' | 'over' | 'forfeit', string>) {
  const event = schedule(name, { everyDays: 1, phases });
  // The blows belong to the whole server, while `mine` is kept for each player.
  const blows = event.slice(noBlows);
  const mine = event.playerSlice(() => ({ cheers: 0, readyAt: 0, hasChest: false }));

  // `hasChest` means that the chest has been taken. It is set before the contents are returned and
  // a second call yields nothing, so a chest fetched by hand is not mailed again at `forfeit`.
  function openChest(player: Player) {
    if (mine(player).hasChest) return [];
    mine(player).hasChest = true;
    return CHEST;
  }

  function raidOf(at: InTurn) {
    // The raid lasts for the `fight` phase alone. If that took an hour, `fights` would be 3600 s /
    // 30 s = 120.
    const [start, end] = [event.startOf(at, 'fight'), event.startOf(at, 'over')];
    const fights = (end - start) / COOLDOWN;
    // The dice are seeded with the start, so every turn of a sitting arrives at the same life. It
    // lies between 1/1.4 (about 0.71) and 1/0.95 (about 1.05) of what the rivals deal in the whole
    // time; above 1 they cannot fell him without the players.
    const life = untilTheLast(start);
    return new Raid(at, blows(at), { start, end, fights, life, modular: FUNCTION_OPEN.TYPE_讨伐吕布 });
  }

  // Places are paid whether or not he has fallen. By now the rivals' elapsed share is clamped to
  // 1, so their damage no longer grows.
  event.onPhase('over', (turn) => {
    const raid = raidOf(turn);
    if (raid.hasRoles) payRanks(turn, raid.places(), tableRows(res.Json.JSON_tflbReward), EVENT);
  });
  // `killedAt` is 0 while he has life left, so a sitting that he survives mails no chests.
  event.onPhase('forfeit', (turn) => {
    const raid = raidOf(turn);
    if (raid.hasRoles && raid.killedAt) mailLeftovers(turn, raid.places(), EVENT, openChest);
  });
  return { event, raidOf, mine, openChest };
}

/**
 * Each sitting saves its state under its own name, so cheers, cooldown and chest from noon do not
 * carry over to the evening.
 */
const noon = sitting('lvbuNoon', LV_BU_SITTINGS.noon);
const evening = sitting('lvbuEvening', LV_BU_SITTINGS.evening);

const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_讨伐吕布);
const cheerPrice = (cheers: number) => CHEER.priceStep * (cheers + 1);

/** The sitting that was announced last. */
function current(player: Player) {
  // A sitting stays current after its fight, until the other one reaches `soon`. That keeps its
  // chest within reach of the commands.
  const last = noon.event.startOf(player, 'soon') > evening.event.startOf(player, 'soon') ? noon : evening;
  const raid = last.raidOf(player);
  // While he lives `killedAt` is 0, which puts `chestEnd` far in the past and makes `chestWaits`
  // false without a check of its own.
  const chestEnd = raid.killedAt + CHEST_WAITS;
  return { ...last, raid, own: last.mine(player), chestEnd, chestWaits: player.now < chestEnd };
}

function recordOf(player: Player): LvBuRecord {
  const { raid, own, chestEnd, chestWaits } = current(player);
  const { top, rank } = raid.board(player, LISTED);
  const opening = Math.min(noon.event.next(player, 'fight'), evening.event.next(player, 'fight'));
  // To the client the event is also open after his death, for as long as the chest waits.
  const isopen = raid.isOn || chestWaits;
  const closing = chestWaits ? chestEnd : raid.terms.end;
  // Outside the opening `hpleft` shows full life instead of what the last fight left; while the
  // chest waits it is 0. `nextopen` counts down to the closing when open, and otherwise to the
  // earlier of the two next fights.
  return {
    isopen: Number(isopen),
    hpleft: lifeShare(isopen ? raid.lifeLeft : raid.life, raid.life),
    myrank: rank,
    mydamage: raid.damageOf(player),
    mydamageper: raid.shareOf(raid.damageOf(player)),
    ranks: top.map(({ person, damage, rank }) => ({
      rank,
      name: person.name,
      damage,
      damageper: raid.shareOf(damage),
    })),
    mycd: secondsUntil(player, own.readyAt),
    nextopen: secondsUntil(player, isopen ? closing : opening),
    mybuff: CHEER.bonus * own.cheers,
    nextbuffcost: cheerPrice(own.cheers),
    getbox: Number(own.hasChest),
  };
}

serve(CMD_TFLB_INFO, (player) => (isOpen(player) ? { event: recordOf(player) } : 'levelTooLow'));

serve(CMD_TFLB_GUWU, (player) => {
  if (!isOpen(player)) return 'levelTooLow';
  const { raid, own } = current(player);
  if (!raid.isOn) return 'closed';
  if (own.cheers >= CHEER.most) return 'limit';
  // Paying comes after all the other checks, so a refused cheer costs nothing, and the count only
  // rises once the diamonds are spent.
  if (!spend(player, [diamonds(cheerPrice(own.cheers))])) return 'noDiamonds';
  own.cheers++;
  return { event: recordOf(player) };
});

serve(CMD_TFLB_REWARD, (player) => {
  if (!isOpen(player)) return 'levelTooLow';
  const { openChest, chestWaits } = current(player);
  // A chest whose time has run out and one already taken both end as an empty list, and so as the
  // same answer.
  const chest = chestWaits ? openChest(player) : [];
  if (chest.length === 0) return 'noChest';
  return { rewards: grant(player, chest).rewards, event: recordOf(player) };
});

// A lost fight changes the blows, the cooldown and the bag too, hence `lost` among the outcomes to
// save.
serve(
  CMD_TFLB_FIGHT,
  (player) => {
    if (!isOpen(player)) return 'levelTooLow';
    const { raid, own } = current(player);
    if (!raid.isOn) return 'outdated';
    if (player.now < own.readyAt) return 'cooling';
    // The boss enters with the life that the server has left him, and the credited damage is
    // capped at that. `won` therefore goes to whoever deals the last blow, not to whoever dealt
    // the most.
    const { script, won, damage } = raid.attack(
      player,
      bossOf({ ...LV_BU, life: [raid.life, 1] }, raid.lifeLeft),
      CHEER.bonus * own.cheers,
    );
    // Set after wins and losses alike, and before `recordOf` runs, so that `mycd` already shows
    // the new wait.
    own.readyAt = player.now + COOLDOWN;
    if (won) announce(player, news`${profile(player).name}给了吕布最后一击，击杀宝箱已经开放！`);
    return {
      outcome: won ? 'won' : 'lost',
      script,
      event: recordOf(player),
      npcs: raid.allies(player),
      rewards: grant(player, FOR_A_FIGHT).rewards,
      totalDamage: damage,
      share: raid.shareOf(damage),
    };
  },
  { alsoSaves: ['lost'] },
);

function hasChestWaiting(player: Player) {
  const { own, chestWaits } = current(player);
  return isOpen(player) && chestWaits && !own.hasChest;
}

// The button on the main screen is the way to the chest, too.
redPoint(TIP_TYPE.TYPE_TFLB_OPEN, (player) => {
  if (!isOpen(player)) return false;
  const { raid } = current(player);
  const { start } = raid.terms;
  // Between the announcement and the start the button is shown with a countdown.
  if (player.now < start) return { display: true, countsDownTo: start };
  return { display: raid.isOn || hasChestWaiting(player), value: 0 };
});
redPoint(TIP_TYPE.TYPE_TFLB_REWARD, hasChestWaiting);

consoleCommand('lvbu LIFE: the rivals leave Lü Bu that much life, after `phase lvbuNoon fight`', (player, life) => {
  const { raid } = current(player);
  if (!raid.isOn) throw new Error('Nobody is fighting Lü Bu');
  // It can only lower his life: a figure above what is left changes no life, and 0 kills him on
  // the spot.
  raid.wearDownTo(wholeNumber(life));
});
