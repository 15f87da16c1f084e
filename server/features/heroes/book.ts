/** The collection book remembers every general that the player has ever owned. */
import { DEED } from '@/core/deeds';
import { COLOR_TYPE } from '@/core/enums';
import { heroFamily } from '@/core/heroes/records';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { type BookState, CMD_BOOK_HERO_REWARD, CMD_BOOK_LOOK, CMD_BOOK_TASK_REWARD } from '@/heroes/messages';
import { claimLadder, heroBag, onCount, onEnter, type Player, playerSlice, redPoint, serve } from '../../core';

const { JSON_CollectionHaveReward, JSON_CollectionReward } = res.Json;
const HERO_GAINED: readonly number[] = Object.values(COLOR_TYPE).map(DEED.heroGained);

/**
 * The first two lists hold hero families, the third holds row ids of JSON_CollectionReward, not
 * the number of generals that a row demands.
 */
const book = playerSlice('book', () => ({
  collected: [] as number[],
  claimedFamilies: [] as number[],
  claimedMilestones: [] as number[],
}));

/**
 * Joins the families owned now to those already noted, so a general who leaves stays in the book.
 * Several copies or forms of one general make a single entry, which matters because milestones
 * count the entries.
 */
function collect(player: Player) {
  const owned = heroBag.all(player).map(({ heroid }) => heroFamily(heroid));
  book(player).collected = [...new Set([...book(player).collected, ...owned])];
}

onCount((player, deed) => HERO_GAINED.includes(deed) && collect(player));
// Older saves have heroes but no book.
onEnter(collect);

/**
 * One rung for each general, not for each row: a row lists several, and each of them earns that
 * row's reward once. Entries of NONE are dropped, as they name nobody.
 */
const families = claimLadder({
  rows: () =>
    tableRows(JSON_CollectionHaveReward).flatMap((group) =>
      group.heroid.filter((heroid) => heroid !== NONE).map((heroid) => ({ id: heroFamily(heroid), group })),
    ),
  claimed: (player) => book(player).claimedFamilies,
  isReached: (player, { id }) => book(player).collected.includes(id),
  rewards: ({ group }) => rewardsOf(group),
});

const milestones = claimLadder({
  rows: () => tableRows(JSON_CollectionReward),
  claimed: (player) => book(player).claimedMilestones,
  isReached: (player, { condition }) => book(player).collected.length >= condition,
  rewards: rewardsOf,
});

/**
 * The two reward lists run in opposite senses: single_reward holds what can still be claimed,
 * step_reward what has been claimed already.
 */
const withBook = (player: Player): { book: BookState } => ({
  book: {
    collection: book(player).collected,
    single_reward: families.claimable(player).map(({ id }) => id),
    step_reward: book(player).claimedMilestones,
  },
});

serve(CMD_BOOK_LOOK, withBook);

serve(CMD_BOOK_HERO_REWARD, (player, { family }) => families.claim(player, family, withBook));

serve(CMD_BOOK_TASK_REWARD, (player, { condition }) => {
  // The request names the number of generals, but the ladder knows its rungs by row id, so
  // condition 10 becomes id 101. An unknown condition becomes NONE.
  const id = getJsonDataById(JSON_CollectionReward, 'condition', condition)?.id ?? NONE;
  return milestones.claim(player, id, withBook);
});

redPoint(TIP_TYPE.TYPE_BOOK_HERO, families.hasClaimable);
redPoint(TIP_TYPE.TYPE_BOOK_TASK, milestones.hasClaimable);
