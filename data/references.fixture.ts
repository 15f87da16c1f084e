/** The one check over all tables: whatever a row names exists, and its lists fit together. Fields are known by name. */
import { ITEM_TYPE } from '@/core/enums';
import type { TableName } from '@/core/tables';
import * as names from '@/ui/screens/names';
import { hasArt } from '../art/catalogue';
import { RANDOM_POOLS } from './goods/randomPools';

/**
 * Rows come from many tables with different fields, so values stay unknown and the rules ask for
 * fields by name.
 */
export type AnyRow = Record<string, unknown>;
/** By the table's file name. */
export type AllTables = Record<string, readonly AnyRow[]>;

/** `target` is a table, whose key is `id`, or "table.field". */
type Exists = (target: string, value: unknown) => boolean;
/**
 * A rule returns one text per complaint and an empty list for a sound row. `exists` is handed in
 * by `faultsOf`, so the rules of one run share its key sets.
 */
type Rule = (row: AnyRow, table: string, exists: Exists) => string[];

/** The tables that are looked up by other fields than `id` alone; fields joined by + form one key. */
const KEYS: Record<string, string> = {
  playerlvcost: 'lv',
  vipdata: 'viplv',
  rescuebossreward: 'bossid+id',
  position: 'id sortid',
  function: 'id modular',
  actcontrol: 'id type',
  coordinate: 'id linktype',
  heroadvancedcost: 'id quality',
  equipwholedata: 'id type+level',
  getjump: 'id type+tid',
};

/** The fields of type, id and amount in which a row gives something. */
export const YIELDS = [
  'rewardtype rewardid rewardnum',
  'shoptype shopid shopnum',
  'rwtype rwid rwnum',
  'commoditytype commodityid commoditynum',
  'firsttype firstid firstnum',
  'type rewardid number',
  'killrewardtype killrewardid killrewardnum',
  'uptype upid upnum',
  'completetype completeid completenum',
  'ghosttype ghostid ghostnum',
].map((fields) => fields.split(' '));

/**
 * Read like the yields, by position: type, id, amount. A new price needs its fields in this order.
 */
export const PRICES = [
  'costtype costid costnum',
  'costtype1 costid1 costnum1',
  'evolutioncost evolutioncostid evolutioncostnum',
  'evolutioncost2 evolutioncostid2 evolutioncostnum2',
].map((fields) => fields.split(' '));

/** What comes back when something is taken apart or undone. */
const REFUNDS = [
  'retirecost retireitemid retirenum',
  'retreatreturn retreatreturnid retreatreturnnum',
  'degenerationcost degenerationid degenerationnum',
  'presstype pressid pressnum',
  'degtype deg degnnum',
].map((fields) => fields.split(' '));

/**
 * `unknownGoods` takes the columns of a triple by place and not by name, so the order inside a
 * group matters.
 */
const TRIPLES = [...YIELDS, ...PRICES, ...REFUNDS];

/**
 * Groups of fields whose lists must be equally long, because slot n of one belongs to slot n of
 * the others. A group counts for a row only if the row has all of its fields.
 */
const PARALLEL = [
  ...TRIPLES,
  ...[
    'rewardid percent',
    'attributetype attributenum',
    'passive unlock',
    'x y',
    'content isopen',
    'skillid cost lvgrade',
    'chargeid packageid',
    'commodityid frequency',
    'commodityid commodityweight',
    'cost playerexperience',
    'icon heroname herolv dps',
    'listname listicon listdes linktype Layernumb numb lvcondition',
    'type describe parameter1 promote1 parameter1type parameter2 promote2 parameter2type',
    'guildtype tiptext scenarioid fingercoordinatex fingercoordinatey tipcoordinatex tipcoordinatey',
  ].map((fields) => fields.split(' ')),
];

/** The tables whose rows are what players have, by its type. */
export const GOODS_TABLES: Record<number, TableName> = {
  [ITEM_TYPE.TYPE_ITEM]: 'item',
  [ITEM_TYPE.TYPE_BOX]: 'item',
  [ITEM_TYPE.TYPE_HERO]: 'heroadvanced',
  [ITEM_TYPE.TYPE_EQUIP]: 'equipdata',
  [ITEM_TYPE.TYPE_符石]: 'symboldata',
  [ITEM_TYPE.TYPE_宝石]: 'jade',
  [ITEM_TYPE.TYPE_词缀]: 'affixdate',
};

/** By target: the fields, bare or as "table.field", that hold its keys. */
const REFERENCES: Record<string, string> = {
  herodata: `main front front1 front2 after after1 after2 heroid fetterhero arms Womengeneral herograde.id heroskill.id
    heroadvanced.id herofetter.id heroawaken.id soldiergrade.id soldieradvanced.id`,
  heroadvanced: 'heroadvanced.evolutionid heroadvanced.degenerationid',
  soldieradvanced: 'soldieradvanced.evolutionid soldieradvanced.degenerationid',
  skill: 'anger buff passive skillid',
  fetterdata: 'fetterid',
  equipfetterdata: 'equipfetterid',
  equipdata: 'equipdata.evolutionid equipdata.degenerationid equipbreach.id',
  'equipdata.group': 'fetterequip',
  item: 'itemid tid paperexp.id',
  packagedata: 'packageid packagedataid packid firstreward occupyreward everydayreward comfortreward',
  paypackage: 'failpackageid paypackage',
  charge: 'chargeid',
  commodity: `legendshop.commodityid actpreemptive.commodityid actmysterious.commodityid actgradepack.commodityid
    actsevendayfeas.commodityid unionpatrol.commodityid`,
  map: 'map.nextid sprintpackage.condition',
  world: 'city',
  'world.state': 'mappoint.id desid',
  task: 'task taskid taskrank',
  achievement: 'achievement.frontid',
  position: 'position.nextid solicitationhero.condition',
  'scenario.type': 'plotid scenarioid',
  randompool: 'randomid random rarerandom',
};
/**
 * Turns REFERENCES round, from field to target. The split is on any white space because some lists
 * run over two lines. A field can have one target: if it stood under two, the later entry would
 * replace the earlier.
 */
const TARGETS = new Map(
  Object.entries(REFERENCES).flatMap(([target, fields]) => fields.split(/\s+/).map((field) => [field, target])),
);

/** The paid packages that are not on sale name these. */
const PLANNED_CHARGES: unknown[] = [100001, 100002, 100003];

/**
 * Makes a plain value a list of one, so that single fields and slot lists go through the same
 * rules.
 */
export const listed = (value: unknown): unknown[] => (Array.isArray(value) ? value : [value]);
/**
 * In a field that refers to something, -1 and 0 mean "nothing here", and `danglingIds` passes them
 * over.
 */
const isNone = (value: unknown) => value === -1 || value === 0;
const groupsIn = (groups: string[][], row: AnyRow) => groups.filter((fields) => fields.every((field) => field in row));
/**
 * Looks into lists one level deep; numbers and nested lists fall out.
 */
const textsOf = (row: AnyRow) =>
  Object.values(row)
    .flatMap(listed)
    .filter((value) => typeof value === 'string');

/**
 * JSON writes NaN, and undefined inside a list, as null. A field that is itself undefined makes
 * `stringify` return undefined, which the pattern reads as that word.
 */
const lostValues: Rule = (row) =>
  Object.keys(row)
    .filter((field) => /null|undefined|NaN/.test(JSON.stringify(row[field])))
    .map((field) => `${field} lost a value on its way into JSON`);

/**
 * The set holds the different lengths of a group's lists, so more than one member means that a
 * slot lacks its partner.
 */
const unevenLists: Rule = (row) =>
  groupsIn(PARALLEL, row)
    .filter((fields) => new Set(fields.map((field) => listed(row[field]).length)).size > 1)
    .map((fields) => `${fields.join(', ')} differ in length`);

/** Every reward and price is a positive whole amount of something that exists. */
const unknownGoods: Rule = (row, _table, exists) =>
  groupsIn(TRIPLES, row).flatMap((fields) => {
    // The slot number ties the three lists together: types [5, 0], ids [404, 0] and amounts [1, 0]
    // are read as 5/404/1 and 0/0/0.
    const [types = [], ids = [], amounts = []] = fields.map((field) => listed(row[field]) as number[]);
    return types.flatMap((type, slot) => {
      // A slot that the amounts do not reach counts as 0 and fails below, unless its type is 0.
      const [id, amount = 0, table] = [ids[slot], amounts[slot], GOODS_TABLES[type]];
      // Goods with a table need an id from that table. Any other type is a currency: it has no
      // rows, so its id must be -1 and the type itself must be in ITEM_TYPE.
      const isKnown = table ? exists(table, id) : id === -1 && Object.values<number>(ITEM_TYPE).includes(type);
      // Type 0 is an unused slot, as `rewards` pads them, and passes whatever its id and amount
      // are.
      const isSound = type === 0 || (isKnown && Number.isInteger(amount) && amount > 0);
      return isSound ? [] : [`${type}/${id}/${amount} are no goods`];
    });
  });

/** Targets that depend on the row. */
function ownReferences(row: AnyRow, table: string): [target: string, value: unknown][] {
  // What `finishref` means depends on `finish`: with 16 its first entry is a map, so [1016, 0]
  // asks for map 1016. The field can't stand in REFERENCES for that reason.
  if (table === 'task' && row.finish === 16) return [['map', listed(row.finishref)[0]]];
  if (table === 'achievement' && row.finish === 3) return [['world', listed(row.fref)[0]]];
  // A hero whose position is not -1 needs a row of the same id in both tables.
  if (table === 'herodata' && row.position !== -1) return ['herograde', 'heroskill'].map((other) => [other, row.id]);
  if (table === 'heroadvanced') return ['herofetter', 'heroawaken'].map((other) => [other, row.id]);
  if (table !== 'summonpool' && table !== 'composepool') return [];
  // The hundreds of the pool row's id choose the table: 1 heroadvanced, 2 equipdata, 3 item. Id
  // 203 gives floor(2.03) - 1 = 1, thus equipdata.
  return [[['heroadvanced', 'equipdata', 'item'][Math.floor(Number(row.id) / 100) - 1] ?? '', row.rewardid]];
}

const danglingIds: Rule = (row, table, exists) => {
  const byField = Object.entries(row).flatMap(([field, value]): [string, unknown][] => {
    // The name with the table goes first. `nextid` is listed only in that form, so it leads to map
    // in a map row, to position in a position row, and is no reference elsewhere.
    const target = TARGETS.get(`${table}.${field}`) ?? TARGETS.get(field);
    return target ? [[target, value]] : [];
  });
  // Lists are checked key by key, so [404, -1] can bring one complaint, about 404. The planned
  // charges are let through in paypackage alone.
  return [...byField, ...ownReferences(row, table)].flatMap(([target, value]) =>
    listed(value)
      .filter((key) => !isNone(key) && !exists(target, key))
      .filter((key) => !(table === 'paypackage' && PLANNED_CHARGES.includes(key)))
      .map((key) => `${key} is not in ${target}`),
  );
};

/**
 * These two are taken out of the known screens, so a row that names one of them is reported.
 */
const { UI_Name_NULL, UI_Name_GangBattleFenqu, ...screens } = names;
const SCREEN_NAMES: string[] = Object.values(screens);

/**
 * Numbers in these fields are left alone: of ['NoSuchLayer', 0, 0] just the name is looked up.
 */
const unknownScreens: Rule = ({ linktype, linkref, jump, uiname }) =>
  textsOf({ linktype, linkref, jump, uiname })
    .filter((name) => !SCREEN_NAMES.includes(name))
    .map((name) => `${name} is no screen`);

const undrawnArt: Rule = (row) => {
  // A row names its backdrop without layer or ending; 'map_moon' stands for map_moon_1.png to
  // map_moon_8.png, and all eight must be drawn.
  const backdrops = row.map ? [1, 2, 3, 4, 5, 6, 7, 8].map((layer) => `res/maps/${row.map}_${layer}.png`) : [];
  return [...textsOf(row), ...backdrops]
    .filter((text) => /\.(png|webp|jpg|ani)$/.test(text) && !hasArt(text))
    .map((path) => `${path} is not drawn`);
};

/** Tables carry their own texts, and nothing would look up a key of the text table in them. */
const missingTexts: Rule = (row) => [
  ...['name', 'des', 'explain', 'tip', 'conversation'].filter((field) => row[field] === '').map((f) => `${f} is empty`),
  ...textsOf(row)
    .filter((text) => text.startsWith('TEXT_'))
    .map((key) => `${key} is a key, not a text`),
];

/**
 * A rule runs only if it is listed here. Repeated keys are checked apart, since they need all rows
 * of a table at once.
 */
const RULES = [lostValues, unevenLists, unknownGoods, danglingIds, unknownScreens, undrawnArt, missingTexts];

function repeatedKeys(rows: readonly AnyRow[], table: string) {
  // Each part between spaces must be unique by itself: 'id sortid' are two keys, 'bossid+id' is
  // one key of two fields.
  return (KEYS[table] ?? 'id').split(' ').flatMap((key) => {
    // The fields of a joined key become one text with commas, so 3 and 12 give "3,12" and don't
    // clash with 31 and 2.
    const values = rows.map((row) => String(key.split('+').map((field) => row[field])));
    // Complains about the second and later rows with a key, never about the first.
    return values.filter((value, index) => values.indexOf(value) < index).map((value) => `${key} ${value} is repeated`);
  });
}

/** The random pools as one more table, so that their prizes are checked like any reward. */
const poolRows = () =>
  [...RANDOM_POOLS].flatMap(([id, prizes]) => {
    const [rewardtype, rewardid, rewardnum] = [0, 1, 2].map((column) => prizes.map((goods) => goods[column]));
    // An empty pool gets no row, so whatever names it is reported as dangling.
    return prizes.length > 0 ? [{ id, rewardtype, rewardid, rewardnum }] : [];
  });

/** What is wrong with the tables, or with some of them; each complaint once. */
export function faultsOf(given: AllTables, only?: readonly string[]): string[] {
  // Stands after the spread, so the rows made here win over a given table of that name.
  const tables: AllTables = { ...given, randompool: poolRows() };
  // Filled on first use and kept for this call alone; a call with changed tables must not see old
  // keys.
  const keySets = new Map<string, Set<unknown>>();
  const exists: Exists = (target, value) => {
    const [table = '', field = 'id'] = target.split('.');
    // A target without a table gets an empty set, so references to it are reported. Keys are
    // compared without conversion: the text "404" is not the number 404.
    const keys = keySets.get(target) ?? new Set(tables[table]?.map((row) => row[field]));
    keySets.set(target, keys);
    return keys.has(value);
  };
  // `only` narrows the tables whose rows are checked; their references are still looked up in all
  // tables.
  const faults = (only ?? Object.keys(tables)).flatMap((table) => {
    const rows = tables[table] ?? [];
    const ofRows = rows.flatMap((row) => RULES.flatMap((rule) => rule(row, table, exists)));
    return [...repeatedKeys(rows, table), ...ofRows].map((fault) => `${table}: ${fault}`);
  });
  return [...new Set(faults)];
}

/** Entries of the lists above that fit no row: after a renaming they would check nothing, and silently. */
export function idleEntries(tables: AllTables): string[] {
  // The first row stands for its whole table, so a field that only later rows have counts as
  // absent.
  const samples = Object.entries(tables).map(([table, [row = {}]]) => ({ table, row }));
  // Both spellings are gathered because the keys of TARGETS come in both.
  const fields = new Set(samples.flatMap(({ table, row }) => Object.keys(row).flatMap((f) => [f, `${table}.${f}`])));
  // `groupsIn` hands back the very arrays of PARALLEL, which is why the set can be asked for them
  // below.
  const used = new Set(samples.flatMap(({ row }) => groupsIn(PARALLEL, row)));
  return [
    ...[...TARGETS.keys()].filter((field) => !fields.has(field)),
    ...PARALLEL.filter((group) => !used.has(group)).map(String),
  ];
}
