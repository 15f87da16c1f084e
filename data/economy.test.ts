/*
 * Checks the game's economy on the installed tables as a whole. One group of tests follows goods
 * from the rows that give them to the rows that ask for them, so that nothing lacks a source or a
 * use. Another puts prices and rewards into diamonds and looks for false discounts, odd prices and
 * steps that pay less than the one before. Deviations that are meant to stay are listed with a
 * reason, and the last test makes sure that a new table with rewards is not overlooked.
 */
import { expect, test } from 'vitest';
import { DICE_BOARD, WHACK } from '@/activities/games/rules';
import { TALISMAN } from '@/core/bag/runes';
import { CURRENCIES } from '@/core/currencies';
import { ITEM_TYPE } from '@/core/enums';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { type RowNamed, type TableName, type TablePath, tableRows } from '@/core/tables';
import { BREAKTHROUGH, HERO_AWAKENING } from '@/growth/awakening';
import { ACHIEVEMENT_KIND } from '@/hud/tasks/goals';
import { TALLY } from '@/relics/barracks/rules';
import { EQUIPMENT, HEROES } from '@/summon/draws';
import { REMEDY } from '@/wars/battlefield/tables';
import { installTables } from '.';
import { GROWTH } from './balance';
import { RANDOM_POOLS } from './goods/randomPools';
import { REDEEM_CODES } from './goods/redeemCodes';
import { type AnyRow, listed, PRICES, YIELDS } from './references.fixture';
import { PER_DIAMOND } from './shop/worth';
import { worthOfPack, worthOfRow } from './valuation.fixture';

/** The warlords' contest pays by a formula. */
const GIVEN_BY_RULES = [ITEM_TYPE.TYPE_天运];
/**
 * Currency types and item ids side by side, in the form that keyOf returns. They count as used
 * although no price field in a table names them.
 */
const SPENT_BY_RULES = [
  ITEM_TYPE.TYPE_HERO_EXP,
  ITEM_TYPE.TYPE_士兵经验,
  HEROES.ticket,
  EQUIPMENT.ticket,
  TALISMAN,
  TALLY,
  HERO_AWAKENING.itemId,
  BREAKTHROUGH.itemId,
  DICE_BOARD.token,
  WHACK.token,
  REMEDY.id,
];

// The constants below read tables while the module loads, before any test runs, so the tables have
// to be installed first.
installTables();
const { Json } = res;
const rowsOf = (path: TablePath) => tableRows(path) as readonly AnyRow[];
const items = tableRows(Json.JSON_Item);

/** Currencies by their type, items by their id: the two do not overlap. */
function keyOf(type: unknown, id: unknown) {
  // A currency is known by its type and its id is ignored; for these two types the id says which
  // item it is.
  if (type === ITEM_TYPE.TYPE_ITEM || type === ITEM_TYPE.TYPE_BOX) return id;
  return type;
}

/**
 * Each triple names three fields of a row: types, ids and amounts, matched slot by slot. A triple
 * counts just when the row has both the types and the amounts field. The amounts themselves are
 * not read.
 */
const goodsIn = (row: AnyRow, triples: string[][]) =>
  triples.flatMap(([types = '', ids = '', amounts = '']) =>
    types in row && amounts in row ? listed(row[types]).map((type, slot) => keyOf(type, listed(row[ids])[slot])) : [],
  );

/**
 * The patterns passed in must not carry the g flag, since test would then remember its position
 * from one field name to the next.
 */
const valuesOf = (row: AnyRow, fields: RegExp) =>
  Object.keys(row).flatMap((field) => (fields.test(field) ? listed(row[field]) : []));

/** What a row gives: by itself, and through the packages and pools that it names. */
function yieldOf(row: AnyRow): unknown[] {
  // Anchored at both ends, so whole field names must match. A stage's failpackageid does not, and
  // so the pack offered after a defeat is not counted as given by the stage.
  const packageIds = valuesOf(row, /^(pack(age(data)?)?id|(first|occupy|everyday|comfort)reward)$/);
  const packages = rowsOf(Json.JSON_packagedata).filter(({ id }) => packageIds.includes(id));
  const prizes = valuesOf(row, /random/).flatMap((id) => RANDOM_POOLS.get(id as number) ?? []);
  // Packages are opened one level deep, and pools are drawn from the row's own fields alone.
  // Chests among the results stay closed here; the first test opens them.
  return [...[row, ...packages].flatMap((one) => goodsIn(one, YIELDS)), ...prizes.map(([type, id]) => keyOf(type, id))];
}

/**
 * Being a chest or a package is no source in itself. Their contents count once something else
 * gives them, so their rows are kept out of the list below.
 */
const containers: TablePath[] = [Json.JSON_Item, Json.JSON_packagedata];
const rows = Object.values(Json).flatMap((path) => (containers.includes(path) ? [] : rowsOf(path)));

/**
 * Currencies get an open of 0, which puts them under the same demand for a use as the items that
 * have 0 there.
 */
const goods = [
  ...CURRENCIES.map(({ type, key }) => ({ id: type, name: key, open: 0 })),
  ...items.map(({ id, name, open }) => ({ id, name: `${id} ${name}`, open })),
];
const namesOf = (list: typeof goods) => list.map(({ name }) => name);

test('every currency, item and affix has a source', () => {
  const redeemed = REDEEM_CODES.flatMap(({ goods, hasExpired }) => (hasExpired ? [] : goods));
  const obtainable = new Set([
    ...GIVEN_BY_RULES,
    ...rows.flatMap(yieldOf),
    ...redeemed.map(([type, id]) => keyOf(type, id)),
  ]);
  // A set is walked as it grows, so a chest in a chest is opened too.
  for (const key of obtainable) {
    // A key that is already in the set is not visited again, so chests that hold each other cannot
    // make this loop run forever.
    for (const content of items.filter(({ id }) => id === key).flatMap(yieldOf)) obtainable.add(content);
  }
  expect(namesOf(goods.filter(({ id }) => !obtainable.has(id)))).toEqual([]);
  // It is enough that some pool holds the affix; whether any row names that pool is not asked
  // here.
  const affixes = [...RANDOM_POOLS.values()].flat().flatMap(([type, id]) => (type === ITEM_TYPE.TYPE_词缀 ? [id] : []));
  expect(tableRows(Json.JSON_AffixDate).filter(({ id }) => !affixes.includes(id))).toEqual([]);
});

test('every currency and material has a use', () => {
  const wanted = new Set([
    ...SPENT_BY_RULES,
    ...rows.flatMap((row) => goodsIn(row, PRICES)),
    ...tableRows(Json.JSON_AffixBook).map(({ itemid }) => itemid),
    ...tableRows(Json.JSON_PaperExp).map(({ id }) => id),
  ]);
  // Items with any other value of open are left out, so they need no use of their own.
  expect(namesOf(goods.filter(({ id, open }) => open === 0 && !wanted.has(id)))).toEqual([]);
});

/** What an offer asks, what it says is usual, and what it holds: all in diamonds. */
interface Offer {
  name: string;
  price: number;
  /**
   * Equal to the price where the table states no usual one, so the rule against false discounts
   * cannot apply there.
   */
  usual: number;
  worth: number;
}

/** Six yuan buy 3000 diamonds. */
function forYuan(id: number, chargeId: number | undefined, worth: number): Offer {
  // An unknown charge falls back to 0 and so to a price of 0, which the filter on OFFERS then
  // drops.
  const { money = 0, original = 0 } = tableRows(Json.JSON_Charge).find((charge) => charge.id === chargeId) ?? {};
  return { name: `package ${id}`, price: 500 * money, usual: 500 * original, worth };
}

/**
 * Offers from all tables are brought to one shape. Those at a price of 1 diamond or less are
 * dropped, because comparing a gift with its worth would say nothing.
 */
const OFFERS: Offer[] = [
  ...[...tableRows(Json.JSON_Shop), ...tableRows(Json.JSON_UnionShop)].map((row) => {
    // PER_DIAMOND tells how many units equal one diamond: at 20 to the diamond, 1000 units make a
    // price of 50. A currency without a rate is divided by 0, and the infinite price then shows up
    // as a complaint.
    const price = row.costnum / (PER_DIAMOND[row.costtype] ?? 0);
    return { name: `goods ${row.shopid}`, price, usual: price, worth: worthOfRow(row) };
  }),
  ...tableRows(Json.JSON_Commodity).map((row) => {
    return { name: `goods ${row.shopid[0]}`, price: row.costnum, usual: row.original, worth: worthOfRow(row) };
  }),
  ...tableRows(Json.JSON_VipData).map((row) => {
    return { name: `VIP ${row.viplv}`, price: row.spend, usual: row.originalprice, worth: worthOfRow(row) };
  }),
  ...tableRows(Json.JSON_paypackage).map((row) => forYuan(row.id, row.chargeid, worthOfRow(row))),
  ...tableRows(Json.JSON_ActTimeLimit).flatMap(({ chargeid, packageid }) =>
    packageid.map((id, slot) => forYuan(id, chargeid[slot], worthOfPack(id))),
  ),
].filter(({ price }) => price > 1);

interface Ladder<Row> {
  /** What grows with the effort: a place, which falls, is negated. */
  effort(row: Row): number;
  /** For a table of several ladders: which of them a row belongs to. */
  within?(row: Row): unknown;
  /** What goes through the kinds of goods, or gives what has no price: of each kind there must be no fewer. */
  isByKind?: true;
}

/** The one goal of the carnival that is a place. */
const ARENA_PLACE = 26;

/**
 * Keys are the names of the table files, from which stepsDown builds the path. The mapped type
 * gives each effort function the row type of its own table, so a misspelt field fails to compile.
 */
const LADDERS: { [Table in TableName]?: Ladder<RowNamed<Table>> } = {
  achievement: { effort: ({ level }) => level, within: ({ group }) => group },
  actburrowobtain: { effort: ({ condition }) => condition, isByKind: true },
  actburrowreward: { effort: ({ condition }) => condition },
  actcallingrarereward: { effort: ({ condition }) => condition, isByKind: true },
  actcompetition: { effort: ({ rank }) => -rank, within: ({ daynum }) => daynum },
  actcostrank: { effort: ({ rank }) => -rank },
  actfinancia: { effort: ({ daynum }) => daynum, within: ({ type }) => type },
  actfirstcharge: { effort: ({ chargeid }) => chargeid },
  actgradefund: { effort: ({ donum }) => donum },
  actjinrirecharge: { effort: ({ donum }) => donum, within: ({ group }) => group },
  actmillionaireobtain: { effort: ({ condition }) => condition, isByKind: true },
  actmillionairereward: { effort: ({ condition }) => condition },
  actonline: { effort: ({ donum }) => donum },
  actsevenday: {
    effort: ({ finish, finishref: [target = 0] }) => (finish === ARENA_PLACE ? -target : target),
    // Goals of one kind form separate ladders where the second value of finishref differs. The
    // pair is later turned into a string such as 26,1 to serve as a key.
    within: ({ finish, finishref }) => [finish, finishref[1]],
  },
  actsevensignreward: { effort: ({ daynum }) => daynum },
  actsignreward: { effort: ({ daynum }) => daynum },
  actsinglecharge: { effort: ({ donum }) => donum },
  acttotalcharge: { effort: ({ donum }) => donum, within: ({ group }) => group },
  actturntablereward: { effort: ({ condition }) => condition, isByKind: true },
  arenareward: { effort: ({ rankingmin }) => -rankingmin },
  battlefieldbossreward: { effort: ({ rankmin }) => -rankmin, within: ({ week, bossid }) => [week, bossid] },
  collectionreward: { effort: ({ condition }) => condition },
  curdlebattle: { effort: ({ difficulty }) => difficulty, within: ({ rank }) => rank },
  function: { effort: ({ conditionnum }) => conditionnum },
  guardreward: { effort: ({ rankingmin }) => -rankingmin },
  insurgencyachievement: { effort: ({ fref: [target = 0] }) => target, within: ({ finish }) => finish },
  insurgencydpsreward: { effort: ({ fref: [target = 0] }) => target, isByKind: true },
  insurgencykillreward: { effort: ({ killnum }) => killnum },
  insurgencyreward: { effort: ({ rank }) => -rank },
  legend: { effort: ({ id }) => id },
  levy: { effort: ({ level }) => level },
  newunionastridecampreward: { effort: ({ ranking }) => -Number(ranking) },
  newunionastrideepersonalreward: { effort: ({ ranking }) => -ranking },
  newunionastriderankreward: { effort: ({ ranking }) => -ranking },
  newunionastridereward: { effort: ({ condition }) => condition },
  newunionastridewinreward: { effort: ({ ranking }) => -Number(ranking) },
  newunionbattlepersonalreward: { effort: ({ ranking }) => -ranking },
  newunionbattlerankreward: { effort: ({ ranking }) => -ranking },
  pagoda: { effort: ({ level }) => level },
  passreward: { effort: ({ layer }) => layer },
  position: { effort: ({ sortid }) => sortid },
  qfzbrankreward: { effort: ({ ranktype }) => -ranktype },
  seizeachievement: { effort: ({ fref: [target = 0] }) => target },
  sprintpackage: { effort: ({ condition }) => condition },
  toattack: { effort: ({ fref }) => fref },
  tournamentrankreward: { effort: ({ rankingmin }) => -rankingmin },
  tournamentshenweireward: { effort: ({ rankingmin }) => -rankingmin },
  tournamentsignreward: { effort: ({ condition }) => condition },
  txdyrankreward: { effort: ({ ranktype }) => -ranktype },
  unionboss: { effort: ({ level }) => level },
  unionpatrol: { effort: ({ id }) => id },
  unionstagereward: { effort: ({ stagecondition }) => stagecondition },
  worldbossreward: { effort: ({ rankingmin }) => -rankingmin },
};

/** What else gives something, and why no effort puts its rows in order of worth. */
const NO_LADDERS: Record<string, TableName[]> = {
  'is sold': [
    'shop',
    'unionshop',
    'commodity',
    'rescuebossshop',
    'actcallingrareshop',
    'actgenerall',
    'actturntableshop',
  ],
  'is a pack': ['packagedata', 'paypackage', 'vipdata', 'actprivilege', 'actsupreme', 'acttreasury'],
  'is drawn or bet on': ['actmillionaire', 'actburrow', 'actcallingrare', 'actturntable', 'txdyjingcai', 'qfzbjingcai'],
  'has a row for each task, place or day': ['task', 'map', 'world', 'actfeast', 'battlefieldenergy', 'unionstrongest'],
  'has a general as the prize': ['rescueboss', 'rescuebossreward', 'collectionhavereward'],
};

/** The steps of a table's ladders that pay less than the one before. */
function stepsDown([table, { effort, within, isByKind }]: [string, Ladder<AnyRow>]) {
  // The last worth paid on each ladder, by the ladder's name. Rows of several ladders may
  // alternate in the sorted list without disturbing each other.
  const paid: Record<string, number> = {};
  // A sorted copy, so the shared table keeps its own order.
  return rowsOf(`res/json/${table}.json` as TablePath)
    .toSorted((a, b) => effort(a) - effort(b))
    .filter((row) => {
      // By kind, the goods themselves name the ladder, and amounts are compared with earlier
      // amounts of the same goods. A table with neither setting has one ladder, under the name
      // undefined.
      const ladder = String(isByKind ? [row.rewardtype, row.rewardid] : within?.(row));
      const before = paid[ladder] ?? 0;
      // Stored even when it is a drop, so the next row is measured against the lower sum: of 100,
      // 80, 90 just the 80 is reported. Equal pay passes, and so does the first row, which is
      // compared with 0.
      paid[ladder] = isByKind ? sumOf(listed(row.rewardnum), Number) : worthOfRow(row);
      return paid[ladder] < before;
    })
    .map(({ id }) => `${table} ${id} pays less than the step before`);
}

/**
 * Reasons that several exceptions share. They are for the reader: the test compares the keys of
 * EXCEPTIONS and not these texts.
 */
const CLEARANCE = 'the pedlar clears his stock, now and then';
const BY_CHARGE = 'its diamonds are fixed with its charge';
const OTHER_GOODS = 'jade, after what heroes need';
const HIGHLIGHT = 'the chest of god generals is the highlight';
const BY_NAME = 'generals by name, not by lot';

/** What stays as it is, and why. */
const EXCEPTIONS: Record<string, string> = {
  'goods 51012 cost three times as much elsewhere': CLEARANCE,
  'goods 51016 cost three times as much elsewhere': CLEARANCE,
  'goods 51017 cost three times as much elsewhere': CLEARANCE,
  'goods 51020 cost three times as much elsewhere': CLEARANCE,
  'goods 601 cost three times as much elsewhere': 'once, for VIP 8',
  'goods 602 cost three times as much elsewhere': 'once, for VIP 8',
  'package 901 saves nothing': BY_CHARGE,
  'package 902 saves nothing': BY_CHARGE,
  'package 903 saves nothing': BY_CHARGE,
  'package 904 saves nothing': BY_CHARGE,
  'package 905 saves nothing': BY_CHARGE,
  'actburrowreward 103 pays less than the step before': OTHER_GOODS,
  'actburrowreward 106 pays less than the step before': OTHER_GOODS,
  'actburrowreward 108 pays less than the step before': HIGHLIGHT,
  'actcostrank 110 pays less than the step before': 'the last with a card of level 8, after three of level 7',
  'actjinrirecharge 106 pays less than the step before': 'one set for the second rebirth, after four for the first',
  'actmillionairereward 103 pays less than the step before': OTHER_GOODS,
  'actmillionairereward 106 pays less than the step before': OTHER_GOODS,
  'actmillionairereward 108 pays less than the step before': HIGHLIGHT,
  'actsevenday 204 pays less than the step before': 'the first two places are for all who have just begun',
  'actsevensignreward 105 pays less than the step before': 'the fourth day is the highlight',
  'actsevensignreward 107 pays less than the step before': 'the general comes reborn',
  'acttotalcharge 114 pays less than the step before': BY_NAME,
  'acttotalcharge 116 pays less than the step before': BY_NAME,
  'acttotalcharge 122 pays less than the step before': BY_NAME,
  'acttotalcharge 124 pays less than the step before': BY_NAME,
  'pagoda 261 pays less than the step before': 'materials, for those who have the generals',
  'passreward 113 pays less than the step before': 'materials, for those who have the generals',
  'sprintpackage 113 pays less than the step before': 'jade, for those who have the armour',
};

test('discounts save, prices agree and ladders rise', () => {
  const complaints = [
    ...OFFERS.flatMap(({ name, price, usual, worth }) => {
      // Applies to offers that claim a discount. With a usual price of 100 and a price of 80,
      // goods worth 80 are reported and goods worth 81 pass. Returning here means that an offer
      // raises one complaint at most.
      if (price < usual && price >= worth) return `${name} saves nothing`;
      // Compares the usual price, not the reduced one, with the worth: 300 against 99 is reported,
      // 300 against 100 is not.
      return usual > 3 * worth || worth > 3 * usual ? `${name} cost three times as much elsewhere` : [];
    }),
    ...(Object.entries(LADDERS) as [string, Ladder<AnyRow>][]).flatMap(stepsDown),
  ];
  // Works both ways: a new complaint fails, and so does an exception that no longer occurs, which
  // keeps the list from going stale. As sets, neither order nor repeats matter.
  expect(new Set(complaints)).toEqual(new Set(Object.keys(EXCEPTIONS)));

  // Lists that have to rise in the order in which they are stored. They are not sorted by level
  // first, so a row in the wrong place fails as well.
  const rising = [
    tableRows(Json.JSON_VipData).map(worthOfRow),
    ...[
      ...tableRows(Json.JSON_ActTimeLimit).map(({ packageid }) => packageid),
      tableRows(Json.JSON_ActSevendayFeas)[0]?.packagedataid ?? [],
    ].map((packs) => packs.map(worthOfPack)),
  ];
  expect(rising).toEqual(rising.map((worths) => worths.toSorted((a, b) => a - b)));
});

test('a step of power that takes longer than the first two weeks pays more than any daily task', () => {
  // Without silver, indexOf gives -1, the amount is undefined and the result is 0.
  const silverOf = (kinds: readonly number[], amounts: readonly number[]) =>
    amounts[kinds.indexOf(ITEM_TYPE.TYPE_SILVER)] ?? 0;
  const forDaily = tableRows(Json.JSON_Task).filter(({ type }) => type === 0);
  const most = Math.max(...forDaily.map(({ rewardtype, rewardnum }) => silverOf([rewardtype], [rewardnum])));
  const late = tableRows(Json.JSON_Achievement).filter(
    ({ finish, fref: [power = 0] }) => finish === ACHIEVEMENT_KIND.power && power > GROWTH.power[14],
  );
  // Keeps the next check from passing on an empty or nearly empty list, for instance after a
  // change in the growth curve.
  expect(late.length).toBeGreaterThan(10);
  // A step that pays just as much as the best daily task is reported too.
  expect(late.filter(({ rwtype, rwnum }) => silverOf(rwtype, rwnum) <= most).map(({ id }) => id)).toEqual([]);
});

test('of what a patrol may be offered, as many of something better cost no less', () => {
  const dearer = tableRows(Json.JSON_unionpatrol).flatMap(({ commodityid }) => {
    const bundles = tableRows(Json.JSON_Commodity).filter(({ id }) => commodityid.includes(id));
    // Reports a bundle if the same patrol could offer the same number of something worth more for
    // less. If 10 pieces worth 50 cost 100 and 10 worth 80 cost 90, the first is named; at equal
    // cost neither is.
    return bundles.filter((one) =>
      bundles.some(
        (other) =>
          other.shopnum[0] === one.shopnum[0] && worthOfRow(other) > worthOfRow(one) && other.costnum < one.costnum,
      ),
    );
  });
  expect(dearer).toEqual([]);
});

test('whatever gives something is watched as a ladder, or is none', () => {
  // Looks at the reward fields of the rows themselves. A table that merely names a package or a
  // pool does not count as paying.
  const paying = Object.values(Json).filter((path) => rowsOf(path).some((row) => goodsIn(row, YIELDS).length > 0));
  const known = [...Object.keys(LADDERS), ...Object.values(NO_LADDERS).flat()].map((table) => `res/json/${table}.json`);
  // A second mention is found by its first position being lower, so this also catches a table
  // named twice within NO_LADDERS.
  const misplaced = {
    inNeitherList: paying.filter((path) => !known.includes(path)),
    inBothLists: known.filter((path, index) => known.indexOf(path) < index),
    givingNothing: known.filter((path) => !paying.some((one) => one === path)),
  };
  expect(misplaced, 'A table with rewards has one line, in LADDERS or in NO_LADDERS').toEqual({
    inNeitherList: [],
    inBothLists: [],
    givingNothing: [],
  });
});
