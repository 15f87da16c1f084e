/** Enough to try every step of equipment, restore and synthesis, with lists long enough to page. */
import { ITEM } from '@/core/bag/entries';
import { ITEM_TYPE, QUALITY_MAX } from '@/core/enums';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { BREAKTHROUGH } from '@/growth/awakening';
import { equipId, GOD_SET, SECOND_TIER } from '../../../data/goods/equipment';
import { addEquipment, consoleCommand, equipmentBag, grant, onCreate, type Player, wholeNumber } from '../../core';

/**
 * Positions passed to equipId run from 1 to this number; addSpares starts again at 1 after the
 * sixth.
 */
const SLOTS = 6;
const SPARE_OF_EACH_QUALITY = 14;
const USABLE_OF_EACH = 5;
const REFINING_CARDS = { 51011: 400, 51012: 4000 };
const PAPERS = range(51014, 51019);
/**
 * Each entry is laid over a freshly added piece, so its keys must be field names of the piece. A
 * field left out, such as awaken, stays as addEquipment set it.
 */
const GROWN = [
  { equipid: equipId(GOD_SET, 1) + SECOND_TIER, lv: 100, adv: 10, awaken: 5 },
  { equipid: equipId(6, 1), lv: 60, adv: 3, awaken: 1 },
  { equipid: equipId(5, 3), lv: 40, adv: 10 },
  { equipid: equipId(4, 2) + SECOND_TIER, lv: 25 },
  { equipid: equipId(3, 5), lv: 12, adv: 9 },
  { equipid: equipId(2, 6), lv: 8, adv: 1 },
];

function addSpares(player: Player, count: number) {
  for (let index = 0; index < count; index++) {
    // Quality changes with every piece, the position once per full round of qualities. Over the 14
    // rounds of a new demo player, each quality gets positions 1 to 6 twice and then 1 and 2 once
    // more.
    addEquipment(player, equipId((index % QUALITY_MAX) + 1, (Math.floor(index / QUALITY_MAX) % SLOTS) + 1));
  }
}

onCreate((player) => {
  if (!player.isDemo) return;
  for (const grown of GROWN) Object.assign(addEquipment(player, grown.equipid), grown);
  addSpares(player, SPARE_OF_EACH_QUALITY * QUALITY_MAX);
  const item = (id: number, num: number) => ({ type: ITEM_TYPE.TYPE_ITEM, id, num });
  // Object.entries gives the card ids as strings, hence the Number call before they become
  // rewards.
  grant(player, [
    ...tableRows(res.Json.JSON_Item).flatMap(({ id, open }) => (open ? item(id, USABLE_OF_EACH) : [])),
    ...[ITEM.equipTicket, ITEM.heroTicket].map((id) => item(id, USABLE_OF_EACH)),
    ...Object.entries(REFINING_CARDS).map(([id, num]) => item(Number(id), num)),
    ...PAPERS.map((id) => item(id, 64)),
    item(BREAKTHROUGH.itemId, 200),
  ]);
});

consoleCommand('pieces N: replaces the spare equipment by so many pieces of all qualities', (player, count) => {
  // The ids are noted before anything is removed. Pieces that equipmentBag.spare does not list
  // stay.
  const spare = equipmentBag.spare(player).map(({ uniqueid }) => uniqueid);
  equipmentBag.remove(player, spare);
  addSpares(player, wholeNumber(count));
});
