/*
 * Runs the history dungeon, whose stages are won for up to three stars, along with its star shop
 * and its ranking. The stars per stage are the central record: they decide which difficulty is
 * open, which stage may be fought next and which shop goods can be bought. A fight raises them and
 * pays the stage's rewards on the first win. In the ranking, rivals without a record of their own
 * get stars worked out from level and power.
 */
import { clamp, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { commodityRow, costOf, goodsOf } from '@/shop/commodities';
import {
  CMD_ZSFB_FIGHT,
  CMD_ZSFB_RANK,
  CMD_ZSFB_SHOP_BUY,
  DUNGEON_INFO,
  DUNGEON_SHOP,
  type DungeonProgress,
  type StarShop,
} from '@/trials/dungeon/messages';
import { FULL_STARS, type StarShopRow } from '@/trials/dungeon/tables';
import {
  consoleCommand,
  exchange,
  grant,
  hasUnlocked,
  onCreate,
  type Person,
  type Player,
  playerSlice,
  redPoint,
  serve,
  wholeNumber,
} from '../../core';
import { duel, enemiesOf } from '../../fight';
import { ownSide } from '../../fight/ownSide';
import { DEFEATS, defeatOf, rankLocals } from './common';

const DEMO_STARS = { 101: 3, 102: 3, 103: 3, 104: 2, 105: 3, 106: 2, 107: 2, 108: 1 };
/** For the first, second and third star: the most generals that may fall, and a rival's power against the stage's. */
const LOSSES_ALLOWED = [Infinity, 2, 0];
/**
 * Shares of a stage's `dps`, one for each star.
 */
const RIVAL_NEEDS = [0.95, 1.15, 1.4];

const dungeon = playerSlice('dungeon', () => ({
  stars: {} as Record<number, number>,
  bought: {} as Record<number, number>,
}));

const stages = () => tableRows(res.Json.JSON_zsfb);
const shopRows = () => tableRows(res.Json.JSON_zsfbreshop);
const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_正史副本);
const starsAt = (player: Player, id: number) => dungeon(player).stars[id] ?? 0;
const allStars = (player: Player) => sumOf(Object.values(dungeon(player).stars), (stars) => stars);

/** The first that still has a star to win. */
const difficultyOf = (starsOf: (id: number) => number) =>
  (stages().find(({ id }) => starsOf(id) < FULL_STARS) ?? stages().at(-1))?.lvtype ?? 1;

const progressOf = (player: Player): DungeonProgress => ({
  hard: difficultyOf((id) => starsAt(player, id)),
  stars: Object.entries(dungeon(player).stars).map(([id, star]) => ({ id: Number(id), star })),
});

/**
 * The keys of a record are strings, so they are turned back into numbers for the client.
 */
const shopOf = (player: Player): StarShop => ({
  shops: Object.keys(dungeon(player).bought).map(Number),
  sumstar: allStars(player),
});

function starsOfRival({ level, power }: Person) {
  if (!isOpenAtLevel(FUNCTION_OPEN.TYPE_正史副本, level)) return 0;
  // Counts the needs that are met. Power 1200 against a `dps` of 1000 passes 950 and 1150 but not
  // 1400, which makes two stars.
  const won = new Map(stages().map(({ id, dps }) => [id, RIVAL_NEEDS.filter((share) => power >= share * dps).length]));
  const starsOf = (id: number) => won.get(id) ?? 0;
  const hard = difficultyOf(starsOf);
  // Leaves out difficulties above the first one with stars still to win, since a player could not
  // have entered those either.
  return sumOf(stages(), ({ id, lvtype }) => (lvtype <= hard ? starsOf(id) : 0));
}

function bundleOf({ commodityid }: StarShopRow) {
  const bundle = commodityRow(commodityid);
  if (!bundle) throw new Error(`No commodity ${commodityid}`);
  return bundle;
}

const starShop = exchange({
  rows: shopRows,
  bought: (player) => dungeon(player).bought,
  cost: (row) => costOf(bundleOf(row)),
  goods: (row) => goodsOf(bundleOf(row)),
  // Each row can be bought once. The purchases sit in a player slice, not a daily one, so a new
  // day does not bring them back.
  limit: () => 1,
  // The stars are a threshold and are not spent; the price is the commodity's own cost.
  isOpen: ({ condition }, player) => allStars(player) >= condition,
  refusals: { short: 'noDiamonds', closed: 'starsTooLow' },
});

// Copies the numbers into the player's own record and leaves DEMO_STARS as it is.
onCreate((player) => player.isDemo && Object.assign(dungeon(player).stars, DEMO_STARS));

serve(DUNGEON_INFO, (player) => (isOpen(player) ? { progress: progressOf(player) } : 'levelTooLow'));
serve(DUNGEON_SHOP, (player) => (isOpen(player) ? { shop: shopOf(player) } : 'levelTooLow'));

serve(
  CMD_ZSFB_FIGHT,
  (player, { id }) => {
    if (!isOpen(player)) return 'levelTooLow';
    const stage = getJsonDataById(res.Json.JSON_zsfb, 'id', id);
    if (!stage) return 'failed';
    const before = starsAt(player, id);
    if (before >= FULL_STARS) return 'limit';
    // `hard` belongs to the first stage in the table that is short of full stars, so a later
    // difficulty stays shut until all stages before it have three.
    if (stage.lvtype !== progressOf(player).hard) return 'locked';
    // A single star on the stage before is enough. Where `level` is 1 no earlier stage is asked
    // for.
    if (stage.level > 1 && starsAt(player, id - 1) === 0) return 'notYet';

    const side = ownSide(player);
    const result = duel(side, enemiesOf(stage), player.dice.next);
    const { script, won, own } = result;
    if (!won) return { outcome: defeatOf(result), script, display: [], star: 0, progress: progressOf(player) };
    // Counts the limits that the losses stay within. Five generals out and four back is one loss,
    // within Infinity and 2 but not 0, so two stars. Any victory gives at least one.
    const star = LOSSES_ALLOWED.filter((allowed) => side.length - own.survivors.length <= allowed).length;
    // Winning again with heavier losses keeps the better result.
    dungeon(player).stars[id] = Math.max(before, star);
    // Rests on `before`, read ahead of the fight, because the stars have been raised by now. Later
    // wins can add stars but pay no rewards.
    const display = before === 0 ? grant(player, rewardsOf(stage)).rewards : [];
    return { outcome: 'won', script, display, star, progress: progressOf(player) };
  },
  DEFEATS,
);

serve(CMD_ZSFB_RANK, (player) => {
  if (!isOpen(player)) return 'levelTooLow';
  // People with a player record are measured by their real stars, the others by `starsOfRival`.
  const ranking = rankLocals(player, allStars, starsOfRival);
  const entries = ranking[20].map(({ rank, name, vip, head, value }) => ({ rank, name, vip, head, star: value }));
  return { entries, place: ranking.self.rank, stars: allStars(player) };
});

serve(CMD_ZSFB_SHOP_BUY, (player, { id }) => starShop.buy(player, id, 1, () => ({ shop: shopOf(player) })));

redPoint(TIP_TYPE.TYPE_ZSFB_SHOP, (player) => isOpen(player) && shopRows().some((row) => starShop.canBuy(player, row)));

consoleCommand("stars COUNT: sets the history dungeon's stars, three to a stage from the first on", (player, stars) => {
  // Fills stage after stage: 7 stars become 3, 3 and 1, and the clamp gives the rest 0.
  const spread = stages().map(
    ({ id }, index) => [id, clamp(wholeNumber(stars) - FULL_STARS * index, 0, FULL_STARS)] as const,
  );
  // Stages without stars are dropped, so the record lists only those that have been won.
  dungeon(player).stars = Object.fromEntries(spread.filter(([, star]) => star > 0));
  player.replyUnasked(DUNGEON_INFO, { progress: progressOf(player) });
});
