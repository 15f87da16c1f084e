/** An affix goes into a slot of the one book that it fits, or is taken apart for that book's pages. */
import { ITEM_TYPE } from '@/core/enums';
import { tripleOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_AFFIX_BAG, CMD_AFFIX_DECOMPOSE, CMD_AFFIX_WRITE, EVERY_BOOK } from '@/relics/seal/messages';
import { affixRow, bookRow, slotLevels } from '@/relics/seal/tables';
import { affixes, grant, type Player, playerSlice, redPoint, serve, spend } from '../../core';
import { booksWhere, EMPTY_SLOT, hasSeal, library } from './books';

/** The list last sent. Requests name a place in it, whatever has come into the bag since. */
const listed = playerSlice('listedAffixes', () => ({ book: EVERY_BOOK as number, ids: [] as number[] }));

const one = (id: number) => [{ type: ITEM_TYPE.TYPE_词缀, id, num: 1 }];

/** For writing the best come first, for decomposing the least. */
function list(player: Player, book: number) {
  // An id without a table row is dropped here, so it is never offered and takes up no place in the
  // list.
  const rows = affixes(player).flatMap((id) => affixRow(id) ?? []);
  // The factor 1 sorts levels upwards and -1 downwards; equal levels go by rising id either way.
  const order = book === EVERY_BOOK ? 1 : -1;
  const ids = rows
    .filter((row) => book === EVERY_BOOK || row.book === book)
    .sort((a, b) => order * (a.lv - b.lv) || a.id - b.id)
    .map(({ id }) => id);
  // The list is stored exactly as sent, because write and decompose requests carry a place in it
  // and not an id.
  Object.assign(listed(player), { book, ids });
  return ids;
}

function takeListed(player: Player, index: number) {
  // A place outside the list finds no row, and an affix that has left the bag cannot be spent;
  // both end as undefined. The stored list is not shortened, so the other places stay valid.
  const row = affixRow(listed(player).ids[index]);
  return row && spend(player, one(row.id)) ? row : undefined;
}

serve(CMD_AFFIX_BAG, (player, { book }) => {
  if (!hasSeal(player)) return 'levelTooLow';
  if (book !== EVERY_BOOK && !bookRow(book)) return 'failed';
  return { affixes: list(player, book) };
});

serve(CMD_AFFIX_WRITE, (player, { book: id, slot, index }) => {
  const { books } = library(player);
  const book = books[id];
  const opensAt = slotLevels(id)[slot];
  if (!hasSeal(player)) return 'levelTooLow';
  if (!book || opensAt === undefined) return 'failed';
  if (book.level < opensAt) return 'locked';
  const affix = takeListed(player, index);
  if (!affix) return 'noItems';
  // The affix has been spent by now. The refusal counts on serve dropping the changes of a failed
  // request; the relics test expects all three affixes still to be held afterwards.
  if (affix.book !== id) return 'wrongBook';
  const replaced = book.content[slot] ?? EMPTY_SLOT;
  // The old affix goes back to the bag before its slot is overwritten, so writing over it loses
  // nothing.
  if (replaced !== EMPTY_SLOT) grant(player, one(replaced));
  book.content[slot] = affix.id;
  return { books };
});

serve(CMD_AFFIX_DECOMPOSE, (player, { index }) => {
  if (!hasSeal(player)) return 'levelTooLow';
  const affix = takeListed(player, index);
  if (!affix) return 'noItems';
  const pages = tripleOf(affix, 'press');
  // The new list keeps the filter of the last one and replaces it, so the next index counts in the
  // shortened list.
  return { ...grant(player, [pages]), affixes: list(player, listed(player).book) };
});

redPoint(
  TIP_TYPE.TYPE_TSCZ,
  booksWhere(
    (player, { id, level, content }) =>
      slotLevels(id).some((opensAt, slot) => level >= opensAt && content[slot] === EMPTY_SLOT) &&
      affixes(player).some((affix) => affixRow(affix)?.book === id),
  ),
);
