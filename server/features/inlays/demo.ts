/** Three pages of stones and two of runes; the first general wears all but one of each. */

import { TALISMAN } from '@/core/bag/runes';
import { QUALITY_MAX } from '@/core/enums';
import { itemsOf } from '@/core/rewards';
import { jadeId, runeId } from '../../../data/inlays/stones';
import { consoleCommand, grant, jadeBag, onCreate, type Player, runeBag, wholeNumber } from '../../core';
import { countJadeScore } from './jade';

const JADE_KINDS = 4;
const RUNE_KINDS = 8;
/** By line-up slot, the level of the stone in each socket. */
const WORN_JADE = [
  [6, 5, 5, 6, 4, 3],
  [4, 3, 3],
];
/**
 * By line-up slot as well; whatever a rune names besides its id replaces what a new rune starts
 * with.
 */
const WORN_RUNES = [
  [
    { runeid: runeId(6, 5), lv: 3, adv: 1 },
    { runeid: runeId(5, 1), lv: 2, exp: 180 },
    { runeid: runeId(4, 4), lv: 3 },
    { runeid: runeId(3, 2), lv: 7 },
  ],
  [{ runeid: runeId(3, 1) }, { runeid: runeId(2, 4) }],
];
/**
 * Thirty levels, so that 120 spare stones of four kinds go through the list exactly once.
 */
const SPARE_JADE_LEVELS = [1, 2, 1, 3, 1, 2, 4, 1, 3, 2, 1, 5, 1, 2, 3, 1, 4, 2, 1, 6, 1, 3, 2, 1, 4, 5, 1, 2, 7, 9];

function addSpares(player: Player, stones: number, runes: number) {
  for (let n = 0; n < stones; n++) {
    // The level changes after a full round of kinds: stones 0 to 3 are kinds 1 to 4 at level 1,
    // and stones 4 to 7 the same kinds at level 2.
    const level = SPARE_JADE_LEVELS[Math.floor(n / JADE_KINDS) % SPARE_JADE_LEVELS.length] ?? 1;
    jadeBag.add(player, jadeId((n % JADE_KINDS) + 1, level));
  }
  for (let n = 0; n < runes; n++) {
    // Quality changes fastest, and the kind moves on by one after each round of qualities.
    runeBag.add(player, runeId((n % QUALITY_MAX) + 1, (Math.floor(n / QUALITY_MAX) % RUNE_KINDS) + 1));
  }
}

onCreate((player) => {
  if (!player.isDemo) return;
  for (const [equipform, levels] of WORN_JADE.entries()) {
    for (const [index, level] of levels.entries()) {
      // Slots count from 0 and sockets from 1. The kinds start over at the fifth socket, so six
      // stones hold no kind more than twice.
      Object.assign(jadeBag.add(player, jadeId((index % JADE_KINDS) + 1, level)), { equipform, pos: index + 1 });
    }
  }
  for (const [equipform, runes] of WORN_RUNES.entries()) {
    for (const [index, rune] of runes.entries()) {
      Object.assign(runeBag.add(player, rune.runeid), rune, { equipform, pos: index + 1 });
    }
  }
  addSpares(player, 120, 68);
  grant(player, [itemsOf(TALISMAN, 120)]);
  // Comes last, when all worn stones are in place to be scored.
  countJadeScore(player);
});

consoleCommand(
  'inlays STONES RUNES: replaces the spare jade and runes by so many of all kinds',
  (player, stones, runes) => {
    for (const bag of [jadeBag, runeBag]) {
      // Spare ones alone are removed, so what the generals wear stays.
      const spare = bag.spare(player).map(({ uniqueid }) => uniqueid);
      bag.remove(player, spare);
    }
    addSpares(player, wholeNumber(stones), wholeNumber(runes));
  },
);
