/*
 * Lets players spend fame on a chance to win visiting heroes. The visitors are computed anew for
 * each request from the player's id and the time, and the saved wins are laid over them to hide an
 * offer already won and to order the tenfold heroes. An attempt is checked, paid, rolled and
 * logged in that order, and only a win changes who is on offer. Replies carry the fame, so the
 * client stays in step after refusals too.
 */
import { HOUR, MINUTE, SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { heroRow } from '@/core/heroes/tables';
import { NONE, range } from '@/core/numbers';
import { res } from '@/core/res';
import { amountOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ZL_RECORD } from '@/logs/messages';
import { CMD_ZL_BUY, CMD_ZL_INFO } from '@/shop/recruit/messages';
import { COOLDOWN_SECONDS, multiplesOf, NO_FAME_TIME, percentOf } from '@/shop/recruit/offers';
import type { OfferRow } from '@/shop/tables';
import {
  Dice,
  grant,
  logPage,
  logText,
  onCreate,
  type Player,
  playerSlice,
  profile,
  redPoint,
  serve,
  spend,
} from '../../core';
import { officeOf } from '../city/office';
import { announceFinds } from '../social/finds';
import { fameStanding } from './fame';

const LOG_LENGTH = 200;
const DEMO_LOG_LENGTH = 70;
/** A client counts whole seconds, so its first may be short. */
const COOLDOWN_MS = (COOLDOWN_SECONDS - 1) * SECOND;

const recruiting = playerSlice('recruiting', () => ({
  /** By offer row: how often the player has won it, and the last visit that ended so. */
  won: {} as Record<number, { times: number; visit: string } | undefined>,
  readyAt: 0,
}));

type Attempt = { time: number; heroid: number; fame: number; isWon: boolean };
/** The newest first. */
const log = playerSlice('recruitingLog', (): Attempt[] => []);

/**
 * The stored attempt holds only ids and numbers. Its text is made on reading, so old lines show
 * the player's present name.
 */
const lineOf = (player: Player, { time, heroid, fame, isWon }: Attempt) => ({
  time,
  text: logText(
    profile(player).name,
    `消耗${fame}点名望，${isWon ? '成功招揽了' : '未能打动'}`,
    heroRow(heroid)?.name ?? '',
  ),
});

/**
 * Of each length of stay two different heroes visit, one of them open to the tenfold attempt. Who they are follows from
 * the player and the time, so only wins are saved. Whoever has been won up to his limit comes again once the others have.
 */
function visitors(player: Player) {
  const rows = tableRows(res.Json.JSON_solicitationhero);
  return [...new Set(rows.map(({ duration }) => duration))].flatMap((duration) => {
    const stay = duration * SECOND;
    // Shifts the player's rounds by a fixed amount, so that not everybody's visitors change at the
    // same moment. The dice are seeded by id and duration alone, and the shift therefore never
    // varies between calls.
    const offset = Dice.of(player.id, duration).between(0, duration) * SECOND;
    // With a stay of 3600 seconds, an offset of 600 and the clock at 10000, 10600 / 3600 gives
    // round 2.
    const round = Math.floor((player.now + offset) / stay);
    const codeOf = ({ id }: OfferRow) => `${id}-${round}`;
    // Counts the full turns a hero has had. A win in the present visit is left out, or the order
    // would change at once and another hero would step in before the round ends. With a limit of
    // 3, the third win still counts as turn 0 now and as turn 1 from the next round.
    const turnsHad = (row: OfferRow) => {
      const { times = 0, visit } = recruiting(player).won[row.id] ?? {};
      return Math.floor((visit === codeOf(row) ? times - 1 : times) / row.limit);
    };
    // The round is part of the seed, so the order holds for the whole visit and is drawn afresh
    // for the next. The sort below is stable and keeps this order among heroes with equal turns.
    const lots = Dice.of(player.id, duration, round).shuffled(rows.filter((row) => row.duration === duration));
    const plain = lots.find(({ tenfold }) => tenfold === NONE);
    const tenfold = lots
      .filter(({ tenfold, heroid }) => tenfold !== NONE && heroid !== plain?.heroid)
      .sort((a, b) => turnsHad(a) - turnsHad(b))[0];
    // In the example above, 3 * 3600 - 600 - 10000 leaves 200 seconds. The result is at least 1,
    // since the round has not ended yet.
    const time = Math.ceil(((round + 1) * stay - offset - player.now) / SECOND);
    return [plain, tenfold].flatMap((row) => (row ? [{ row, code: codeOf(row), time }] : []));
  });
}

/**
 * A won offer stays hidden until the round changes, because its code then no longer equals the
 * saved visit.
 */
const onOffer = (player: Player) =>
  visitors(player).filter(({ row, code }) => recruiting(player).won[row.id]?.visit !== code);

const mayRecruit = (player: Player, { condition }: OfferRow) => officeOf(player).id >= condition;

function standing(player: Player) {
  const [latest] = log(player);
  return {
    ...fameStanding(player),
    offers: onOffer(player).map(({ row, code, time }) => ({ id: row.id, time, code })),
    log: latest ? { text: lineOf(player, latest).text } : {},
  };
}

serve(CMD_ZL_INFO, (player) => standing(player));

serve(
  CMD_ZL_BUY,
  (player, { offer, multiple }) => {
    const mine = recruiting(player);
    // Searching the present offers refuses codes of past rounds as well as heroes already won in
    // this one.
    const row = onOffer(player).find(({ code }) => code === offer)?.row;
    if (!row) return { outcome: 'outdated', ...fameStanding(player) };
    const isAllowed = multiplesOf(row).includes(multiple) && mayRecruit(player, row) && player.now >= mine.readyAt;
    if (!isAllowed) return { outcome: 'failed', ...fameStanding(player) };
    const fame = multiple * row.cost;
    if (!spend(player, [amountOf(ITEM_TYPE.TYPE_名望, fame)])) return { outcome: 'noFame', ...fameStanding(player) };

    const isWon = player.dice.chance(percentOf(row, multiple) / 100);
    // The pause follows a win and a failure alike.
    mine.readyAt = player.now + COOLDOWN_MS;
    log(player).unshift({ time: player.now, heroid: row.heroid, fame, isWon });
    log(player).splice(LOG_LENGTH);
    if (!isWon) return { outcome: 'declined', ...fameStanding(player) };
    // Must be saved before `standing` is called below, or the reply would still list the hero just
    // won.
    mine.won[row.id] = { times: (mine.won[row.id]?.times ?? 0) + 1, visit: offer };
    const won = [{ type: ITEM_TYPE.TYPE_HERO, id: row.heroid, num: 1 }];
    announceFinds(player, '招揽', won);
    return { ...standing(player), ...grant(player, won) };
  },
  { alsoSaves: ['declined'] },
);

serve(CMD_ZL_RECORD, (player, page) =>
  logPage(
    log(player).map((attempt) => lineOf(player, attempt)),
    page,
  ),
);

// Full fame goes to waste.
redPoint(
  TIP_TYPE.TYPE_ZL,
  (player) =>
    fameStanding(player).fameTime === NO_FAME_TIME && onOffer(player).some(({ row }) => mayRecruit(player, row)),
);

onCreate((player) => {
  if (!player.isDemo) return;
  const dice = Dice.of(player.id);
  // Entries are pushed from the youngest to the oldest, as the log expects. Age 1 lies 60 to 110
  // minutes back and age 2 at least 120, so the order holds. Ages 1, 9, 17 and so on are wins.
  for (const age of range(1, DEMO_LOG_LENGTH)) {
    const { heroid, cost } = dice.pick(tableRows(res.Json.JSON_solicitationhero));
    const time = player.now - age * HOUR - dice.between(0, 50) * MINUTE;
    log(player).push({ time, heroid, fame: cost, isWon: age % 8 === 1 });
  }
});
