/** Books a few repairs short of the seal, affixes for all of them, and more red generals than one page lists. */
import { QUALITY_MAX } from '@/core/enums';
import { range } from '@/core/numbers';
import { itemsOf } from '@/core/rewards';
import { bookRows } from '@/relics/seal/tables';
import { recruitIds } from '../../../data/heroes/variants';
import { affixId } from '../../../data/relics/relics';
import { addHero, affixes, grant, onCreate } from '../../core';
import { library } from './books';
import { treasure } from './treasures';

/**
 * Matched to the books by their order in the table.
 */
const BOOK_LEVELS = [39, 40, 38, 41, 40, 39];
const PAGES = 120;
const SPARE_AFFIX_LEVELS = [1, 2, 4, 6];
const RED_GENERALS = 50;

onCreate((player) => {
  if (!player.isDemo) return;
  for (const [index, { id, itemid }] of bookRows().entries()) {
    const book = library(player).books[id];
    if (!book) continue;
    Object.assign(book, { level: BOOK_LEVELS[index] ?? 1, exp: 1200 });
    // Replaces the first two entries and so leaves the number of slots as it was.
    book.content.splice(0, 2, affixId(index, 0, 4), affixId(index, 1, 3));
    // Eight spare affixes for each book: levels 1, 2, 4 and 6 of one kind, and 3, 4, 6 and 8 of
    // the other.
    affixes(player).push(...SPARE_AFFIX_LEVELS.flatMap((lv) => [affixId(index, 0, lv), affixId(index, 1, lv + 2)]));
    grant(player, [itemsOf(itemid, PAGES)]);
  }
  Object.assign(treasure(player), { id: 102, level: 2, exp: 40 });
  const reds = recruitIds(QUALITY_MAX);
  // The remainder starts the list again when it runs out, so the same general may be added several
  // times to reach fifty.
  for (const index of range(1, RED_GENERALS)) addHero(player, reds[index % reds.length] as number);
});
