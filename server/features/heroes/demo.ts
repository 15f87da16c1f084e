/** The demo's line-up is dressed, but for gaps that leave something to put on. */
import { equipSet } from '../../../data/goods/equipment';
import { addEquipment, army, heroBag, onCreate } from '../../core';
import { countMasters } from '../bag/equipment';

/** By slot of the line-up: the set, the pieces' growth, and how many of the six he wears. */
const OUTFITS = [
  { set: 6, lv: 60, adv: 5, worn: 6 },
  { set: 5, lv: 60, adv: 5, worn: 6 },
  { set: 5, lv: 50, adv: 3, worn: 6 },
  { set: 5, lv: 40, adv: 0, worn: 6 },
  { set: 4, lv: 5, adv: 0, worn: 6 },
  { set: 3, lv: 20, adv: 0, worn: 3 },
];

onCreate((player) => {
  if (!player.isDemo) return;
  for (const [slot, { set, lv, adv, worn }] of OUTFITS.entries()) {
    const hero = heroBag.find(player, army(player).lineUp[slot]?.uniqueid ?? -1);
    for (const [index, equipid] of equipSet(set).slice(0, worn).entries()) {
      if (hero) hero.equip[index] = Object.assign(addEquipment(player, equipid), { lv, adv }).uniqueid;
    }
  }
  countMasters(player);
});
