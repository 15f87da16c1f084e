/** Which of the server's red points light which part of the hub, for one slot of the line-up. */
import { TIP_TYPE as TIP } from '@/core/tipTypes';
import { getIsRed, getIsRedByKey, getIsRedEx } from '@/session/redPoints';

/**
 * Support and combine are asked without the slot, so they come out the same for each hero; the
 * other flags depend on `slot`.
 */
export function dotsOf(slot: number) {
  const listed = (id: TIP) => getIsRedEx(id, slot);
  const dots = {
    change: listed(TIP.TYPE_HERO_ADD),
    equip: listed(TIP.TYPE_EQUIP_AUTO),
    strengthen: listed(TIP.TYPE_EQUIP_LVUP),
    level: listed(TIP.TYPE_HERO_LVUP),
    skill: listed(TIP.TYPE_HERO_SKILLUP),
    support: getIsRed(TIP.TYPE_HERO_HELPADD),
    rune: getIsRedByKey(TIP.TYPE_RUNE_EQUIP, 'hero', slot),
    inlay: getIsRedByKey(TIP.TYPE_GEM_EQUIP, 'hero', slot),
    combine: getIsRed(TIP.TYPE_GEM_MIX),
  };
  const { change, equip, strengthen, level, skill, support, rune, inlay } = dots;
  // The three sums differ on purpose of place: if only `combine` is red, `filledSlot` is true
  // while `overview` and `emptySlot` stay false; if only `level` is red, `overview` alone stays
  // false.
  return {
    ...dots,
    overview: change || equip || strengthen || support || rune || inlay,
    emptySlot: change || equip || strengthen || level || skill,
    filledSlot: Object.values(dots).includes(true),
  };
}
