/** What is owned piece by piece: heroes, equipment, runes, jade and affixes. */
import { ITEM_TYPE } from '@/core/enums';
import type { EquipRecord } from '@/core/heroes/records';
import { isCultivatedHero, isCultivatedPiece } from '@/core/heroes/statistics';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { addEquipment, addHero, army, newUniqueId, type OwnedHero } from './heroes';
import { onEnter } from './hooks';
import { type Player, playerSlice } from './player';
import { grant, rewardKind, stock } from './rewards';

/**
 * Entries in the bags of heroes, equipment and jade, worn and placed ones included. What does not fit comes by mail, which
 * lapses: so it lies beyond what years of play bring. The client has no word for a full bag of runes or affixes.
 */
export const BAG_LIMIT = 5000;

const { Json } = res;
const IN_SUPPORT = -99;

/** Runes and jade belong to a slot of the line-up, whoever stands in it. */
interface Inlay {
  uniqueid: number;
  /** The line-up slot 0-5 that wears it, and its place there, from 1; both -1 in the bag. */
  equipform: number;
  pos: number;
}

export interface OwnedRune extends Inlay {
  runeid: number;
  lv: number;
  exp: number;
  adv: number;
}

export interface OwnedJade extends Inlay {
  jewelid: number;
}

const runes = playerSlice('runes', (): OwnedRune[] => []);
const jade = playerSlice('jade', (): OwnedJade[] => []);
/** Table ids, one for each affix that is written in no book. Requests name an affix by its place in a list. */
export const affixes = playerSlice('affixes', (): number[] => []);

type KindTable = (typeof Json)[`JSON_${'HeroData' | 'EquipData' | 'SymbolData' | 'Jade' | 'AffixDate'}`];

function mustBeIn(table: KindTable, id: number) {
  if (!getJsonDataById(table, 'id', id)) throw new RangeError(`No row ${id} in ${table}`);
}

interface BagRules<Entry> {
  table: KindTable;
  all(player: Player): Entry[];
  /** Adds a new one whatever the limit. Rewards go through `grant`. */
  add(player: Player, id: number): Entry;
  idOf(entry: Entry): number;
  /** The unique ids of all that is worn, in the line-up or in support. */
  placed(player: Player): number[];
  isCultivated(entry: Entry): boolean;
  limit?: number;
}

function bag<Entry extends { uniqueid: number }>(type: ITEM_TYPE, rules: BagRules<Entry>) {
  const { table, all, add, idOf, placed, isCultivated, limit = Infinity } = rules;
  const isPlaced = (player: Player, { uniqueid }: Entry) => placed(player).includes(uniqueid);
  const find = (player: Player, uniqueid: number) => all(player).find((entry) => entry.uniqueid === uniqueid);

  /** Neither placed nor cultivated: what `owned` counts and `spend` may take. All of them, or those of one table id. */
  function spare(player: Player, id?: number) {
    const inUse = new Set(placed(player));
    const ofKind = all(player).filter((entry) => id === undefined || idOf(entry) === id);
    return ofKind.filter((entry) => !inUse.has(entry.uniqueid) && !isCultivated(entry));
  }

  /** Takes these out of the bag and returns them; takes none if one is unknown, placed or named twice. */
  function remove(player: Player, uniqueids: readonly number[]): Entry[] | undefined {
    const taken = [...new Set(uniqueids)].flatMap((uniqueid) => find(player, uniqueid) ?? []);
    const inUse = new Set(placed(player));
    if (taken.length < uniqueids.length || uniqueids.some((uniqueid) => inUse.has(uniqueid))) return undefined;
    for (const entry of taken) all(player).splice(all(player).indexOf(entry), 1);
    return taken;
  }

  rewardKind(type, {
    give(player, id, num) {
      mustBeIn(table, id);
      for (let n = 0; n < num; n++) add(player, id);
    },
    take(player, id, num) {
      const uniqueids = spare(player, id).map(({ uniqueid }) => uniqueid);
      remove(player, uniqueids.slice(0, num));
    },
    owned: (player, id) => spare(player, id).length,
    room: (player) => limit - all(player).length,
  });
  return { all, add, find, spare, remove, isPlaced, isCultivated };
}

/** The `pos` of a hero's bag entry: his place on the grid, -99 in support, or -1. */
export function placeOfHero(player: Player, { uniqueid }: OwnedHero) {
  const { lineUp, support } = army(player);
  return lineUp.find((slot) => slot.uniqueid === uniqueid)?.pos ?? (support.includes(uniqueid) ? IN_SUPPORT : NONE);
}

/** A hero as the bag lists him, and as growth replies carry him. */
export function heroEntry(player: Player, hero: OwnedHero) {
  const { equip: _, ...entry } = hero;
  return { ...entry, pos: placeOfHero(player, hero) };
}

export function wearerOf(player: Player, { uniqueid }: EquipRecord) {
  return army(player).heroes.find(({ equip }) => equip.includes(uniqueid));
}

export const heroBag = bag<OwnedHero>(ITEM_TYPE.TYPE_HERO, {
  table: Json.JSON_HeroData,
  all: (player) => army(player).heroes,
  add: addHero,
  idOf: ({ heroid }) => heroid,
  placed: (player) => [...army(player).lineUp.map(({ uniqueid }) => uniqueid), ...army(player).support],
  isCultivated: isCultivatedHero,
  limit: BAG_LIMIT,
});

export const equipmentBag = bag<EquipRecord>(ITEM_TYPE.TYPE_EQUIP, {
  table: Json.JSON_EquipData,
  all: (player) => army(player).equipment,
  add: addEquipment,
  idOf: ({ equipid }) => equipid,
  placed: (player) => army(player).heroes.flatMap(({ equip }) => equip),
  isCultivated: isCultivatedPiece,
  limit: BAG_LIMIT,
});

function addInlay<Own>(player: Player, list: (Own & Inlay)[], own: Own) {
  const inlay = { uniqueid: newUniqueId(player), ...own, equipform: NONE, pos: NONE };
  list.push(inlay);
  return inlay;
}

const wornOf = (inlays: Inlay[]) =>
  inlays.filter(({ equipform }) => equipform !== NONE).map(({ uniqueid }) => uniqueid);

export const runeBag = bag<OwnedRune>(ITEM_TYPE.TYPE_符石, {
  table: Json.JSON_SymbolData,
  all: runes,
  add: (player, runeid) => addInlay(player, runes(player), { runeid, lv: 1, exp: 0, adv: 0 }),
  idOf: ({ runeid }) => runeid,
  placed: (player) => wornOf(runes(player)),
  isCultivated: ({ lv, exp, adv }) => lv > 1 || exp > 0 || adv > 0,
});

export const jadeBag = bag<OwnedJade>(ITEM_TYPE.TYPE_宝石, {
  table: Json.JSON_Jade,
  all: jade,
  add: (player, jewelid) => addInlay(player, jade(player), { jewelid }),
  idOf: ({ jewelid }) => jewelid,
  placed: (player) => wornOf(jade(player)),
  isCultivated: () => false,
  limit: BAG_LIMIT,
});

rewardKind(ITEM_TYPE.TYPE_词缀, {
  give(player, id, num) {
    mustBeIn(Json.JSON_AffixDate, id);
    for (let n = 0; n < num; n++) affixes(player).push(id);
  },
  take(player, id, num) {
    for (let n = 0; n < num; n++) affixes(player).splice(affixes(player).lastIndexOf(id), 1);
  },
  owned: (player, id) => affixes(player).filter((affix) => affix === id).length,
});

// Older saves merely counted these three kinds, and took any id for them.
onEnter((player) => {
  const tables = {
    [ITEM_TYPE.TYPE_符石]: Json.JSON_SymbolData,
    [ITEM_TYPE.TYPE_宝石]: Json.JSON_Jade,
    [ITEM_TYPE.TYPE_词缀]: Json.JSON_AffixDate,
  };
  for (const [type, table] of Object.entries(tables)) {
    const counts = Object.entries(stock(player)[Number(type)] ?? {});
    delete stock(player)[Number(type)];
    const counted = counts.map(([id, num]) => ({ type: Number(type), id: Number(id), num }));
    grant(
      player,
      counted.filter(({ id }) => getJsonDataById(table, 'id', id)),
    );
  }
});
