/** The one check over all tables: whatever a row names exists, and its lists fit together. Fields are known by name. */
import { expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { json_mergeJson, res } from '@/core/res';
import { getJsonRes, type TableName, type TablePath } from '@/core/tables';
import { ARGUMENT_COUNTS } from '@/ui/screens/names';
import { hasArt } from '../art/catalogue';
import { installTables, tableFiles } from '.';

installTables();

type AnyRow = Record<string, unknown>;

const rowsOf = (table: string) => (getJsonRes(`res/json/${table}.json` as TablePath) ?? []) as readonly AnyRow[];
const TABLES = Object.values(res.Json).map((path) => path.replace(/^res\/json\/|\.json$/g, ''));
const listed = (value: unknown): unknown[] => (Array.isArray(value) ? value : [value]);
const isNone = (value: unknown) => value === -1 || value === 0;

/** The complaints about every row of every table, each once. */
function complaints(about: (row: AnyRow, table: string) => string[]) {
  return [
    ...new Set(
      TABLES.flatMap((table) => rowsOf(table).flatMap((row) => about(row, table).map((text) => `${table}: ${text}`))),
    ),
  ];
}

const keySets = new Map<string, Set<unknown>>();

/** `target` is a table, whose key is `id`, or "table.field". */
function exists(target: string, value: unknown) {
  const [table = '', field = 'id'] = target.split('.');
  if (!keySets.has(target)) keySets.set(target, new Set(rowsOf(table).map((row) => row[field])));
  return keySets.get(target)?.has(value);
}

test('every table of the catalogue has rows, and the merged file holds them all', () => {
  expect(TABLES.filter((table) => rowsOf(table).length === 0)).toEqual([]);
  const files = tableFiles();
  const merged = JSON.parse(files.get(json_mergeJson) ?? '');
  expect(merged).toEqual(Object.fromEntries(Object.values(res.Json).map((path) => [path, files.get(path)])));
});

test('no value was lost on its way into JSON', () => {
  const spoilt = (row: AnyRow) =>
    Object.keys(row).filter((field) => /null|undefined|NaN/.test(JSON.stringify(row[field])));
  expect(complaints(spoilt)).toEqual([]);
});

test('keys are unique', () => {
  const ownKeys: Record<string, string[]> = {
    playerlvcost: ['lv'],
    vipdata: ['viplv'],
    rescuebossreward: ['bossid', 'id'],
  };
  const seen = new Set<string>();
  const repeats = complaints((row, table) => {
    const key = [table, ...(ownKeys[table] ?? ['id']).map((field) => row[field])].join(' ');
    return seen.size === seen.add(key).size ? [key] : [];
  });
  expect(repeats).toEqual([]);
});

const TRIPLES = [
  'rewardtype rewardid rewardnum',
  'costtype costid costnum',
  'costtype1 costid1 costnum1',
  'shoptype shopid shopnum',
  'rwtype rwid rwnum',
  'commoditytype commodityid commoditynum',
  'firsttype firstid firstnum',
  'type rewardid number',
  'killrewardtype killrewardid killrewardnum',
  'evolutioncost evolutioncostid evolutioncostnum',
  'evolutioncost2 evolutioncostid2 evolutioncostnum2',
  'retirecost retireitemid retirenum',
  'retreatreturn retreatreturnid retreatreturnnum',
  'degenerationcost degenerationid degenerationnum',
  'presstype pressid pressnum',
  'degtype deg degnnum',
].map((fields) => fields.split(' '));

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
    'listname listicon listdes linktype Layernumb numb lvcondition',
    'type describe parameter1 promote1 parameter1type parameter2',
    'guildtype tiptext scenarioid fingercoordinatex fingercoordinatey tipcoordinatex tipcoordinatey',
  ].map((fields) => fields.split(' ')),
];

const groupsIn = (groups: string[][], row: AnyRow) => groups.filter((fields) => fields.every((field) => field in row));

test('parallel lists are equally long', () => {
  const uneven = (row: AnyRow) =>
    groupsIn(PARALLEL, row)
      .filter((fields) => new Set(fields.map((field) => listed(row[field]).length)).size > 1)
      .map(String);
  expect(complaints(uneven)).toEqual([]);
});

const GOODS_TABLES: Record<number, TableName> = {
  [ITEM_TYPE.TYPE_ITEM]: 'item',
  [ITEM_TYPE.TYPE_BOX]: 'item',
  [ITEM_TYPE.TYPE_HERO]: 'heroadvanced',
  [ITEM_TYPE.TYPE_EQUIP]: 'equipdata',
  [ITEM_TYPE.TYPE_符石]: 'symboldata',
  [ITEM_TYPE.TYPE_宝石]: 'jade',
  [ITEM_TYPE.TYPE_词缀]: 'affixdate',
};

test('every reward and price is a positive whole amount of something that exists', () => {
  const unknownGoods = (row: AnyRow) =>
    groupsIn(TRIPLES, row).flatMap((fields) => {
      const [types = [], ids = [], amounts = []] = fields.map((field) => listed(row[field]) as number[]);
      return types.flatMap((type, slot) => {
        const table = GOODS_TABLES[type];
        const known = table ? exists(table, ids[slot]) : ids[slot] === -1;
        const amount = amounts[slot] ?? 0;
        return type === 0 || (known && Number.isInteger(amount) && amount > 0)
          ? []
          : [`${type}/${ids[slot]}/${amount}`];
      });
    });
  expect(complaints(unknownGoods)).toEqual([]);
});

/** By target: the fields, bare or as "table.field", that hold its keys. */
const REFERENCES: Record<string, string> = {
  herodata:
    'main front front1 front2 after after1 after2 heroid fetterhero arms Womengeneral heroadvanced.evolutionid heroadvanced.degenerationid herograde.id soldieradvanced.evolutionid',
  skill: 'anger buff passive skillid',
  fetterdata: 'fetterid',
  equipfetterdata: 'equipfetterid',
  equipdata: 'equipdata.evolutionid equipdata.degenerationid equipbreach.id',
  'equipdata.group': 'fetterequip',
  item: 'itemid tid paperexp.id',
  packagedata: 'packageid packagedataid packid firstreward occupyreward everydayreward comfortreward',
  paypackage: 'failpackageid paypackage',
  charge: 'chargeid',
  commodity:
    'legendshop.commodityid actpreemptive.commodityid actmysterious.commodityid actgradepack.commodityid actsevendayfeas.commodityid unionpatrol.commodityid',
  map: 'map.nextid sprintpackage.condition',
  world: 'city',
  'world.state': 'mappoint.id desid',
  task: 'task taskid taskrank',
  achievement: 'achievement.frontid',
  position: 'position.nextid solicitationhero.condition',
  'scenario.type': 'plotid scenarioid',
};

/** Targets that depend on the row. */
function ownReferences(row: AnyRow, table: string): [target: string, value: unknown][] {
  if (table === 'task' && row.finish === 16) return [['map', listed(row.finishref)[0]]];
  if (table === 'achievement' && row.finish === 3) return [['world', listed(row.fref)[0]]];
  if (table !== 'summonpool' && table !== 'composepool') return [];
  return [[['heroadvanced', 'equipdata', 'item'][Math.floor(Number(row.id) / 100) - 1] ?? '', row.rewardid]];
}

test('every hero, skill, item, package, stage, task and dialogue that is named exists', () => {
  const targets = new Map(
    Object.entries(REFERENCES).flatMap(([target, fields]) => fields.split(' ').map((field) => [field, target])),
  );
  const dangling = (row: AnyRow, table: string) =>
    [
      ...Object.entries(row).map(
        ([field, value]) => [targets.get(`${table}.${field}`) ?? targets.get(field), value] as const,
      ),
      ...ownReferences(row, table),
    ].flatMap(([target, value]) =>
      listed(value)
        .filter((key) => target && !isNone(key) && !exists(target, key))
        .map((key) => `${key} is not in ${target}`),
    );
  expect(complaints(dangling)).toEqual([]);
});

const textsOf = (row: AnyRow) =>
  Object.values(row)
    .flatMap(listed)
    .filter((value) => typeof value === 'string');

test('every screen that is named is registered', () => {
  const screensOf = ({ linktype, linkref, jump, uiname }: AnyRow) => textsOf({ linktype, linkref, jump, uiname });
  expect(complaints((row) => screensOf(row).filter((name) => !ARGUMENT_COUNTS.has(name)))).toEqual([]);
});

test('every picture and animation that is named is drawn', () => {
  const backdrops = ({ map }: AnyRow) =>
    map ? [1, 2, 3, 4, 5, 6, 7, 8].map((layer) => `res/maps/${map}_${layer}.png`) : [];
  const undrawn = (row: AnyRow) =>
    [...textsOf(row), ...backdrops(row)].filter((text) => /\.(png|ani)$/.test(text) && !hasArt(text));
  expect(complaints(undrawn)).toEqual([]);
});
