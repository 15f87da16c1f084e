/** Putting equipment on, by hand and by one key. */
import type { EquipRecord } from '@/core/heroes/records';
import { CountEquipShow } from '@/core/heroes/statistics';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { fettersOf } from '@/heroes/fetters';
import { EQUIP_AUTO, EQUIP_PUT } from '@/heroes/messages';
import {
  army,
  equipmentBag,
  formation,
  heroBag,
  type OwnedHero,
  type Player,
  redPoint,
  serve,
  wearerOf,
} from '../../core';
import { countMasters } from '../bag/equipment';

const { Json } = res;

const rowOf = (equipid: number) => getJsonDataById(Json.JSON_EquipData, 'id', equipid);

/**
 * Equipment is for the line-up alone, so a hero in the bag counts as not found here.
 */
function fieldedHero(player: Player, uniqueid: number) {
  return army(player).lineUp.some((slot) => slot.uniqueid === uniqueid) ? heroBag.find(player, uniqueid) : undefined;
}

function rated({ uniqueid, equipid, lv, adv, awaken }: EquipRecord) {
  const row = rowOf(equipid);
  const worth = CountEquipShow(lv, adv, row, awaken, getJsonDataById(Json.JSON_EquipBreach, 'id', equipid));
  // The table counts positions from 1, `equip` from 0: position 3 becomes slot 2. A piece without
  // a row gets slot -1, which `improvements` matches to nothing.
  return { uniqueid, worth, slot: (row?.position ?? 0) - 1, group: row?.group };
}

/** What nobody wears, the best first. */
function unworn(player: Player) {
  // Being worn is not noted on the piece: it follows from the `equip` lists of all heroes.
  // Whatever is overwritten there is therefore free again at once.
  const worn = new Set(heroBag.all(player).flatMap(({ equip }) => equip));
  const pieces = equipmentBag.all(player).filter(({ uniqueid }) => !worn.has(uniqueid));
  return pieces.map(rated).sort((a, b) => b.worth - a.worth);
}

/** The best of `pieces` for each slot where it beats what he wears. No fetter is given up for it. */
function improvements(player: Player, hero: OwnedHero, pieces: ReturnType<typeof unworn>) {
  // The equipment groups that his fetters ask for; partners without an equipment row fall out.
  const bound = fettersOf(hero).flatMap(({ partner }) => rowOf(partner?.id ?? NONE)?.group ?? []);
  return hero.equip.flatMap((uniqueid, slot) => {
    const record = equipmentBag.find(player, uniqueid);
    const worn = record && rated(record);
    const isBound = bound.includes(worn?.group ?? NONE);
    // `find` takes the first match, which is the best only because `unworn` sorted the pieces. If
    // he wears a bound piece of group 7 worth 100, one of group 8 worth 150 is passed over and one
    // of group 7 worth 120 is taken.
    const best = pieces.find((piece) => piece.slot === slot && (!isBound || piece.group === worn?.group));
    return best && (!worn || best.worth > worn.worth) ? best : [];
  });
}

serve(EQUIP_PUT, (player, request) => {
  const hero = fieldedHero(player, request.hero);
  const piece = equipmentBag.find(player, request.piece);
  if (!hero || !piece) return 'failed';
  // The slot comes from the piece's own row, so the request cannot choose it.
  const { slot } = rated(piece);
  const wearer = wearerOf(player, piece);
  // Who loses the piece gets the one that it replaces.
  if (wearer) wearer.equip[slot] = hero.equip[slot] ?? NONE;
  // Has to follow the hand-over above, which still reads the old piece from this slot. If the hero
  // already wears the piece himself, both steps change nothing.
  hero.equip[slot] = piece.uniqueid;
  countMasters(player);
  const lineUp = formation(player);
  // Read after the exchange, so both heroes are reported with their new equipment; without a
  // former wearer, only the one hero is left.
  const wearers = lineUp
    .filter(({ uniqueid }) => uniqueid === hero.uniqueid || uniqueid === wearer?.uniqueid)
    .map(({ uniqueid, equip = [] }) => ({ uniqueid, equip }));
  return { wearers, formation: lineUp };
});

serve(EQUIP_AUTO, (player, request) => {
  const hero = fieldedHero(player, request.hero);
  if (!hero) return 'failed';
  // Each slot yields one piece at most, and a piece fits one slot, so nothing is put on twice.
  for (const { slot, uniqueid } of improvements(player, hero, unworn(player))) hero.equip[slot] = uniqueid;
  countMasters(player);
  const lineUp = formation(player);
  return { equip: lineUp.find(({ uniqueid }) => uniqueid === hero.uniqueid)?.equip ?? [], formation: lineUp };
});

redPoint(TIP_TYPE.TYPE_EQUIP_AUTO, (player) => {
  const pieces = unworn(player);
  // `on` holds indexes into the line-up, not hero ids. All heroes are measured against the same
  // pieces, so one spare piece can light several of them.
  const on = army(player).lineUp.flatMap(({ uniqueid }, slot) => {
    const hero = heroBag.find(player, uniqueid);
    return hero && improvements(player, hero, pieces).length > 0 ? slot : [];
  });
  return { display: on.length > 0, on };
});
