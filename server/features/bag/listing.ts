/*
 * Answers the client's requests to page through what the player owns. The kind in a request picks
 * a function from LISTINGS, which filters the player's things, sorts them by lists of number keys
 * through orderedBy and hands them to listed. There the total is taken before the page is cut, so
 * it counts everything that passed the filter. Lower keys come first, so a value that should put
 * an entry near the front is negated.
 */
import { pieceRow } from '@/bag/tables';
import { BAGLAYER_TYPE, type BagEntry } from '@/core/bag/entries';
import { CMD_BAG_INFO, CMD_BAG_ITEM_COUNT, CMD_BAG_MATERIAL } from '@/core/bag/messages';
import { ITEM_TYPE } from '@/core/enums';
import type { RequestOf } from '@/core/net';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { army, equipmentBag, heroBag, heroEntry, jadeBag, owned, type Player, runeBag, serve } from '../../core';
import { findsNoPlace } from '../heroes/lineUp';
import {
  copiesOfFielded,
  equipEntry,
  heldItems,
  heroOrder,
  inlayEntry,
  itemRow,
  orderedBy,
  pageOf,
  pieceOrder,
} from './entries';

type Request = RequestOf<typeof CMD_BAG_INFO>;
type Listing = (player: Player, request: Request) => { total: number; entries: BagEntry[] };

/** Only the page that was asked for is written out. */
const listed = <Own, Entry>(all: Own[], request: Request, entryOf: (own: Own) => Entry) => ({
  total: all.length,
  entries: pageOf(all, request).map(entryOf),
});

function items(player: Player, request: Request) {
  const all = orderedBy(heldItems(player), ({ dataid }) => {
    const { open = 0, priority = 0 } = itemRow(dataid) ?? {};
    // Items whose row has open set lead, then the higher priority: [0, -3] comes before [0, -1],
    // and both before [1, -9].
    return [open ? 0 : 1, -priority];
  });
  return listed(all, request, (item) => item);
}

const heroes: Listing = (player, request) => {
  const { lineUp, support } = army(player);
  const fielded = lineUp.map(({ uniqueid }) => uniqueid);
  // A filter means that the player is choosing a hero for the line-up. Those already fielded are
  // then left out, whereas the plain list puts them first.
  const isForLineUp = Boolean(request.filter);
  const shown = heroBag.all(player).filter(({ uniqueid }) => !isForLineUp || !fielded.includes(uniqueid));
  const isCopy = copiesOfFielded(player);
  const hasNoPlace = findsNoPlace(player);
  const all = orderedBy(shown, (hero) => {
    const supports = support.includes(hero.uniqueid) ? 1 : 0;
    // Keys count from left to right, so a copy of a fielded general sinks below a hero without a
    // place, and that one below a hero in support.
    const group = isForLineUp
      ? [isCopy(hero) ? 1 : 0, hasNoPlace(hero) ? 1 : 0, supports]
      : [fielded.includes(hero.uniqueid) ? 0 : 1, -supports];
    // In the plain list the fielded have [0, 0], or [0, -1] if also in support, supporters [1, -1]
    // and the rest [1, 0]. heroOrder decides within a group.
    return [...group, ...heroOrder(hero)];
  });
  return listed(all, request, (hero) => heroEntry(player, hero));
};

/** The whole bag begins with what is worn. For one slot: the hero's own piece, the free ones, then those of others. */
const equipment: Listing = (player, request) => {
  const { filter: slot, subfilter: wearer = -1 } = request;
  const worn = new Set(army(player).heroes.flatMap(({ equip }) => equip));
  // If no hero has the wearer's id, the list is empty and no piece gets the leading 0 below.
  const own = heroBag.find(player, wearer)?.equip ?? [];
  const shown = equipmentBag.all(player).filter((piece) => !slot || pieceRow(piece)?.position === slot);
  const all = orderedBy(shown, (piece) => {
    const isWorn = worn.has(piece.uniqueid) ? 1 : 0;
    // For one slot the keys begin with [0, 1] for the hero's own piece, [1, 0] for a free one and
    // [1, 1] for one worn by another. Without a slot the sign turns, so that worn pieces lead.
    return [own.includes(piece.uniqueid) ? 0 : 1, slot ? isWorn : -isWorn, ...pieceOrder(piece)];
  });
  return listed(all, request, (piece) => equipEntry(player, piece));
};

/** The whole bag begins with what is worn. For one place: what lies in it, the free ones, then other generals'. */
function inlays<Inlay extends { equipform: number; pos: number }>(
  bag: { all(player: Player): Inlay[] },
  order: (inlay: Inlay) => number[],
) {
  return (player: Player, request: Request) => {
    const { filter: slot = -1, subfilter: place = -1 } = request;
    // Drops what lies in the same slot at another place. With slot 2 and place 3, an inlay at
    // place 1 of slot 2 goes, while those of other slots stay.
    const shown = bag.all(player).filter(({ equipform, pos }) => place < 1 || equipform !== slot || pos === place);
    // In that example the inlay at place 3 of slot 2 gets 0, a loose one 1 and one in slot 4 gets
    // 2. Without a place, everything inlaid gets 0.
    const groupOf = ({ equipform }: Inlay) => (equipform === NONE ? 1 : place < 1 || equipform === slot ? 0 : 2);
    const all = orderedBy(shown, (inlay) => [groupOf(inlay), ...order(inlay)]);
    return listed(all, request, (inlay) => inlayEntry(player, inlay));
  };
}

const LISTINGS: Record<number, Listing> = {
  [BAGLAYER_TYPE.TYPE_ITEM]: items,
  [BAGLAYER_TYPE.TYPE_HERO]: heroes,
  [BAGLAYER_TYPE.TYPE_EQUIP]: equipment,
  [BAGLAYER_TYPE.TYPE_RUNE]: inlays(runeBag, ({ runeid }) => [
    -(getJsonDataById(res.Json.JSON_SymbolData, 'id', runeid)?.quality ?? 0),
    runeid,
  ]),
  [BAGLAYER_TYPE.TYPE_GEM]: inlays(jadeBag, ({ jewelid }) => [
    -(getJsonDataById(res.Json.JSON_Jade, 'id', jewelid)?.lv ?? 0),
    jewelid,
  ]),
};

serve(CMD_BAG_INFO, (player, request) => {
  // A kind without an entry in the table gives undefined and is answered with failed.
  const listing = LISTINGS[request.kind];
  return listing ? { kind: request.kind, ...listing(player, request) } : 'failed';
});

serve(CMD_BAG_MATERIAL, (player, request) =>
  request.kind === BAGLAYER_TYPE.TYPE_ITEM ? { kind: request.kind, ...items(player, request) } : 'failed',
);

serve(CMD_BAG_ITEM_COUNT, (player, { id }) => ({ count: owned(player, ITEM_TYPE.TYPE_ITEM, id) }));
