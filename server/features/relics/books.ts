/** The six heavenly books and the seals that they open. All of it raises every general of the line-up. */
import { ITEM_TYPE } from '@/core/enums';
import { clamp } from '@/core/numbers';
import { itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { type Book, CMD_SEAL_ACTIVATE, CMD_SEAL_INFO, CMD_SEAL_UPGRADE, REPAIR } from '@/relics/seal/messages';
import { affixSums, bookBonus, bookExperience, dueSealIndex, meetsCondition } from '@/relics/seal/rules';
import { type BookRow, bookRow, bookRows, sealRows, slotLevels } from '@/relics/seal/tables';
import {
  type Boost,
  consoleCommand,
  flatBoost,
  hasUnlocked,
  owned,
  type Player,
  percentBoost,
  playerSlice,
  redPoint,
  serve,
  spend,
  strengthSource,
  wholeNumber,
} from '../../core';

const PAGE_EXPERIENCE = 100;
export const EMPTY_SLOT = -1;

/**
 * A new player owns every book at level 1, with one empty entry in content for each slot; the
 * position in content is the slot number. Activated holds the ids of the seals already opened.
 */
export const library = playerSlice('library', () => ({
  books: Object.fromEntries(
    bookRows().map(({ id }): [number, Book] => [
      id,
      { id, level: 1, exp: 0, content: slotLevels(id).map(() => EMPTY_SLOT) },
    ]),
  ) as Record<number, Book>,
  activated: [] as number[],
}));

export const hasSeal = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_传国玉玺);

const pagesOwned = (player: Player, { itemid }: BookRow) => owned(player, ITEM_TYPE.TYPE_ITEM, itemid);
/**
 * Rounded up, as pages cannot be split: if 220 experience were still lacking, it would take 3
 * pages.
 */
const pagesToNextLevel = (row: BookRow, { level, exp }: Book) =>
  Math.ceil((bookExperience(row, level) - exp) / PAGE_EXPERIENCE);

/** Uses up to so many pages, and none beyond the book's last level. Returns how many. */
function repair(row: BookRow, book: Book, pages: number) {
  let used = 0;
  while (used < pages && book.level < row.alllv) {
    // Pages are taken for one level at a time, so that the loop can stop at the last level with
    // the surplus still unspent.
    const taken = Math.min(pages - used, pagesToNextLevel(row, book));
    used += taken;
    book.exp += taken * PAGE_EXPERIENCE;
    while (book.level < row.alllv && book.exp >= bookExperience(row, book.level)) {
      // The price is that of the level being left, as level is raised after it has been read.
      // Experience beyond it stays for the next level.
      book.exp -= bookExperience(row, book.level++);
    }
  }
  // The last page may bring more than the last level needed. A complete book keeps no remainder.
  if (book.level >= row.alllv) book.exp = 0;
  return used;
}

/**
 * At most one seal is due at a time: the one that dueSealIndex picks from those activated so far,
 * and only if the books meet its condition.
 */
function dueSeal(player: Player) {
  const { books, activated } = library(player);
  const seal = sealRows()[dueSealIndex(activated)];
  return seal && meetsCondition(books, seal) ? seal : undefined;
}

serve(CMD_SEAL_INFO, (player) => (hasSeal(player) ? library(player) : 'levelTooLow'));

serve(CMD_SEAL_UPGRADE, (player, { book: id, mode }) => {
  const { books } = library(player);
  const row = bookRow(id);
  const book = books[id];
  if (!hasSeal(player)) return 'levelTooLow';
  if (!row || !book || (mode !== REPAIR.once && mode !== REPAIR.all)) return 'failed';
  if (book.level >= row.alllv) return 'limit';
  const pages = pagesOwned(player, row);
  if (pages === 0) return 'noItems';
  // The repair comes before the payment because only it knows how many pages were of use; with
  // mode all, pages beyond the last level stay with the player.
  const num = repair(row, book, mode === REPAIR.all ? pages : 1);
  spend(player, [itemsOf(row.itemid, num)]);
  return { books };
});

serve(CMD_SEAL_ACTIVATE, (player, { seal }) => {
  if (!hasSeal(player)) return 'levelTooLow';
  if (!sealRows().some(({ id }) => id === seal)) return 'failed';
  if (library(player).activated.includes(seal)) return 'activeAlready';
  // An existing seal that is not yet active is still refused unless it is the one due now, so
  // seals cannot be opened out of turn.
  if (dueSeal(player)?.id !== seal) return 'notYet';
  library(player).activated.push(seal);
  return library(player);
});

// The hero is not looked at, so each general gets the same boosts: flat ones from book levels and
// written affixes, percentages from activated seals.
strengthSource((player) => {
  if (!hasSeal(player)) return [];
  const { books, activated } = library(player);
  const ofBooks = bookRows().flatMap((row): Boost[] => {
    const book = books[row.id];
    if (!book) return [];
    return [{ flat: bookBonus(row, book.level) }, ...affixSums(book).map(([type, sum]) => flatBoost(type, sum))];
  });
  // The lists type and parameter1 run in parallel: the figure at a position belongs to the
  // attribute at the same position, and counts as 0 if there is none.
  const ofSeals = sealRows()
    .filter(({ id }) => activated.includes(id))
    .flatMap(({ type, parameter1 }) => type.map((attribute, index) => percentBoost(attribute, parameter1[index] ?? 0)));
  return [...ofBooks, ...ofSeals];
});

/** A red point that names the books in which there is something to do. */
export const booksWhere = (calls: (player: Player, book: Book, row: BookRow) => boolean) => (player: Player) => {
  // Before the seal is unlocked there are no books to go through, so the value stays empty and the
  // dot dark.
  const value = (hasSeal(player) ? bookRows() : []).flatMap((row) => {
    const book = library(player).books[row.id];
    return book && calls(player, book, row) ? row.id : [];
  });
  return { display: value.length > 0, value };
};

redPoint(
  TIP_TYPE.TYPE_TSZF,
  booksWhere((player, book, row) => book.level < row.alllv && pagesOwned(player, row) >= pagesToNextLevel(row, book)),
);
redPoint(TIP_TYPE.TYPE_CGYX, (player) => hasSeal(player) && dueSeal(player) !== undefined);

consoleCommand('books LEVEL: sets all heavenly books, and puts the seals out again', (player, level) => {
  library(player).activated = [];
  // Affixes already written stay in their slots; only level and experience change. A level too
  // high is cut to the book's last one.
  for (const book of Object.values(library(player).books)) {
    Object.assign(book, { level: clamp(wholeNumber(level), 1, bookRow(book.id)?.alllv ?? 1), exp: 0 });
  }
});
