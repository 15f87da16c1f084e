/*
 * Checks how the main screen's rules turn a player's situation into buttons, folder icons, dots
 * and locks. Each table row names a few changes, which are laid over a quiet base situation and
 * given to evaluate; a reader then boils one part of the result down to a short string or a small
 * value for comparison. The strings keep the order of the result, so they pin order as well as
 * presence. The last tests look across whole tables: distances between buttons, activities that
 * leave no trace, shared icons and missing pictures.
 */
import { isDeepStrictEqual } from 'node:util';
import { beforeAll, describe, expect, test } from 'vitest';
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import * as channels from '@/core/channels';
import type { RedPoint } from '@/core/records';
import { TIP_TYPE as TIP } from '@/core/tipTypes';
import { hasArt } from '../../../art/catalogue';
import { installTables } from '../../../data';
import { levelOf } from '../../../data/hud/functions';
import { BUTTONS } from './buttons';
import { evaluate, type MainScreen } from './evaluate';
import { FOLDER_ICONS } from './folderIcons';
import { MENU } from './menu';
import type { Situation } from './situation';

const VISITED = { JIANGSHAN: false, YK: false, CZJJ: false, ZZSG: false, JDFS: false, JQHD: false, HPHD: false };
/**
 * A row's changes replace whole fields of the situation, so a row that turns one switch has to
 * spread these in again.
 */
const SWITCHES = { showJiaQun: false, showHaoPing: false, isCanShare: true, canAddShortcut: true, qq51: false };

/** A veteran for whom nothing is open and nothing waits. */
const QUIET: Situation = {
  channel: channels.CHANNEL_VZ,
  launch: {},
  switches: SWITCHES,
  level: 92,
  activities: {},
  redPoints: {},
  gifts: {},
  firstVisits: VISITED,
  hasRecharged: true,
  canLevy: false,
  hasBestAllianceReward: false,
  rankingsWorshipped: 6,
  onlineGift: 'none',
  levelRushRuns: false,
  hasStageRushGoal: false,
};

/**
 * Types left out are undefined, not false, and the two differ: with a ready gift, an empty record
 * shows online, while 111: false hides it.
 */
const opened = (types: readonly ACT[]) => Object.fromEntries(types.map((type) => [type, true]));
/** More than the grid has room for, and some for each folder. */
const MANY_OPEN = opened([
  ACT.TYPE_至尊礼包,
  ACT.TYPE_开服竞赛,
  ACT.TYPE_今日特惠,
  ACT.TYPE_七日狂欢,
  ACT.TYPE_限时抢购,
  ACT.TYPE_召唤稀有,
  ACT.TYPE_七日盛宴,
  ACT.TYPE_七日签到,
  ACT.TYPE_银币,
  ACT.TYPE_签到,
  ACT.TYPE_帝王盛宴,
  ACT.TYPE_在线礼包,
  ACT.TYPE_限时冲级,
]);
const BUSY: Partial<Situation> = { activities: MANY_OPEN, onlineGift: 'waiting' };
/**
 * Sets display but neither num nor on, so red sees these points and listed does not. Give one call
 * all the ids, since a second spread would replace redPoints whole.
 */
const lit = (...ids: TIP[]): Partial<Situation> => ({
  redPoints: Object.fromEntries(ids.map((id): [TIP, RedPoint] => [id, { display: true }])),
});
const wanba = (launch: Situation['launch']) => ({ channel: channels.CHANNEL_WANBA, launch });
const community = (channel: string) => ({ channel, switches: { ...SWITCHES, showJiaQun: true, showHaoPing: true } });

/** Also what a new condition asks, so that its button is among those that must not meet. */
const ALL_TRUE = Object.fromEntries(Object.entries(QUIET).map(([name, value]) => [name, value === false || value]));
/** The upper edge of its bar. */
const MAIN_TASK_Y = 844;

/** "shop rank* ?share": a star is a red dot, a question mark a lock. */
const marks = (name: unknown, { red, locked }: { red: boolean; locked: boolean }) =>
  `${locked ? '?' : ''}${String(name).replace('btn_', '')}${red ? '*' : ''}`;
const group = (name: 'grid' | 'column' | 'events') => (screen: MainScreen) =>
  screen[name].map((button) => marks(button.name, button)).join(' ');
/**
 * The index is the folder's position among the rows of JSON_Folder, not its groupId. A folder that
 * does not exist reads as undefined, which differs from the empty string of a folder without
 * icons.
 */
const folder = (index: number) => (screen: MainScreen) =>
  screen.folders[index]?.icons.map((icon) => marks(icon.kind, icon)).join(' ');

function cases(read: (screen: MainScreen) => unknown, rows: [what: string, Partial<Situation>, shown: unknown][]) {
  // evaluate runs inside the test, after beforeAll has installed the tables; the rows, with their
  // calls of levelOf, are built earlier, while the tests are being collected.
  test.each(rows)('%s', (_what, changes, shown) => expect(read(evaluate({ ...QUIET, ...changes }))).toEqual(shown));
}

beforeAll(installTables);

// Activity buttons come by descending externalrank, platform buttons after them, and the limit
// cuts last. So zzlb, seventh in line, appears as soon as activity 8 closes and kfzb drops out.
describe('the grid', () =>
  cases(group('grid'), [
    ['nothing announced', {}, ''],
    ['six at most', BUSY, 'kfzb sevenday qtsy online qrqd xyzh'],
    [
      'one closes, the next moves up',
      { ...BUSY, activities: { ...MANY_OPEN, 8: false } },
      'sevenday qtsy online qrqd xyzh zzlb',
    ],
    ['the gift is ready', { onlineGift: 'ready' }, 'online*'],
    ['the gift is marked closed', { onlineGift: 'ready', activities: { 111: false } }, ''],
    ['either dot of the feast', { activities: { 18: true }, ...lit(TIP.TYPE_QTSY_UNBUY) }, 'qtsy*'],
    [
      'no limit on QQ',
      { ...BUSY, channel: channels.CHANNEL_QQ, switches: { ...SWITCHES, qq51: true }, gifts: { 1: 1 } },
      'kfzb sevenday qtsy online qrqd xyzh zzlb xsqg shortcut* qq51',
    ],
    ['the club edition', { ...wanba({ channel: 'xinYueClub' }), gifts: { 11: 0 } }, 'xinyue*'],
    ['entered through the chat app', wanba({ channel: 'SQ' }), 'shortcut'],
    ['the live app on iOS', wanba({ app: 'QQLive', platform: 2 }), ''],
    ['community gifts need their switches', { channel: channels.CHANNEL_TAPTAP }, ''],
    ['and their channel', community(channels.CHANNEL_VZ), ''],
    ['an unclaimed one is lit', { ...community(channels.CHANNEL_DORUN), gifts: { 8: 0 } }, 'jq hp*'],
    [
      'as is an unvisited one',
      { ...community(channels.CHANNEL_iOS), firstVisits: { ...VISITED, JQHD: true } },
      'jq* hp',
    ],
  ]));

// QUIET has six rankings worshipped, so five light the dot of rank; at level 1 it is locked and
// stays dark even with none worshipped.
describe('the right column', () =>
  cases(group('column'), [
    ['a newcomer', { level: 1, hasRecharged: false, rankingsWorshipped: 0 }, 'shop ?rank share chongzhi'],
    ['a ranking is not yet worshipped', { level: levelOf('排行榜'), rankingsWorshipped: 5 }, 'shop rank* share'],
    ['mystery offers wait', { redPoints: { [TIP.TYPE_SMHL]: { display: true, num: 2 } } }, 'shop rank share mystery*'],
    ['none waits, and the rush has run out', BUSY, 'shop rank share daydiscount'],
    ['the rush runs', { activities: { 112: true }, levelRushRuns: true }, 'shop rank share xscj'],
    ['no sharing in the club', wanba({ channel: 'xinYueClub' }), 'shop rank'],
    ['the live app', { ...wanba({ app: 'QQLive' }), switches: { ...SWITCHES, isCanShare: false } }, 'shop rank qqlive'],
    ['partner gifts unknown', { channel: channels.CHANNEL_BKZ }, 'shop rank share'],
    ['offered', { channel: channels.CHANNEL_BKZ, gifts: { 9: 0, 10: 0 } }, 'shop rank share focus* verify*'],
    ['done', { channel: channels.CHANNEL_BKZ, gifts: { 9: 1, 10: 1 } }, 'shop rank share verify*'],
  ]));

describe('the events', () =>
  cases(group('events'), [
    ['a boss hides the teaser', lit(TIP.TYPE_TFLB_OPEN, TIP.TYPE_XZTIP), 'tflb'],
    ['but not a locked one', { ...lit(TIP.TYPE_BWZQ_OPEN, TIP.TYPE_XZTIP), level: levelOf('比武招亲') - 1 }, 'xz'],
    ['nor the defence', lit(TIP.TYPE_BWLY_OPENING, TIP.TYPE_XZTIP), 'bwly xz'],
  ]));

// BUSY runs the competition too, so the condition of icon 112 holds; it is absent because the
// folder's row does not offer it.
describe("the activities' folder", () =>
  cases(folder(0), [
    ['never the competition', BUSY, '104 106 108 116'],
    ['a first visit is owed', { activities: { 2: true, 12: true }, firstVisits: { ...VISITED, YK: true } }, '101* 107'],
    ['community gifts', community(channels.CHANNEL_TAPTAP), '113 114'],
    ['not on all of their channels', community(channels.CHANNEL_DORUN), ''],
  ]));

describe('the welfare folder', () =>
  cases(folder(1), [
    ['level packs always', {}, '207'],
    ['in the order of the table', { ...BUSY, ...lit(TIP.TYPE_DWSY) }, '204 206* 207 201'],
  ]));

// Only the first four icons are compared. One level below 酪团战役, 305 is already open, but TYPE_KRUV
// cannot light it yet.
describe('the daily folder', () =>
  cases(
    (screen) => folder(2)(screen)?.split(' ').slice(0, 4).join(' '),
    [
      [
        'locked modes are not lit',
        { level: levelOf('酪团战役') - 1, ...lit(TIP.TYPE_KRUV, TIP.TYPE_ARENA_LOG) },
        '305 ?306 ?309 ?308',
      ],
      [
        'unlocked ones are',
        { level: levelOf('竞技场'), ...lit(TIP.TYPE_KRUV, TIP.TYPE_ARENA_LOG) },
        '305* 306* ?309 ?308',
      ],
    ],
  ));

// TYPE_ZZLB and TYPE_DWSY belong to icons 104 and 206, whose activities do not run in QUIET, so
// both icons are filtered out before the folder's dot is computed.
describe("the folders' own dots", () =>
  cases(
    ({ folders }) => folders.map(({ red }) => red),
    [
      ['follow their icons', lit(TIP.TYPE_TASK, TIP.TYPE_DJLB), [false, true, true]],
      ['but not hidden ones', lit(TIP.TYPE_ZZLB, TIP.TYPE_DWSY), [false, false, false]],
    ],
  ));

describe('the dots of the bottom menu', () =>
  cases(
    ({ menu, allianceFlashes }) => menu.map((red) => (red ? '*' : '-')).join('') + (allianceFlashes ? '!' : ''),
    [
      ['a level-up must name a hero', lit(TIP.TYPE_HERO_LVUP), '------'],
      ['and does', { redPoints: { [TIP.TYPE_HERO_LVUP]: { on: [0] } } }, '*-----'],
      ['a levy, an alliance box', { canLevy: true, hasBestAllianceReward: true }, '----**'],
      ['unlocked', lit(TIP.TYPE_ITEM_USE, TIP.TYPE_EQUIP_SUMMON, TIP.TYPE_HERO_MIX), '-***--'],
      [
        'locked, yet the siege calls',
        { level: 2, ...lit(TIP.TYPE_HERO_MIX, TIP.TYPE_GANG_BOX, TIP.TYPE_GANG_BATTLE_XZ) },
        '------!',
      ],
    ],
  ));

// 突破 serves as the last unlock: at its level nextUnlock finds nothing more, and a waiting reward
// alone keeps the preview up.
describe('the preview of unlocks', () =>
  cases(
    ({ preview }) => preview,
    [
      ['one is still ahead', { level: levelOf('突破') - 1 }, { shown: true, red: false }],
      ['none is', { level: levelOf('突破') }, { shown: false, red: false }],
      ['a reward waits', { level: levelOf('突破'), ...lit(TIP.TYPE_FUNCTION) }, { shown: true, red: true }],
    ],
  ));

test.each([channels.CHANNEL_VZ, channels.CHANNEL_BKZ, channels.CHANNEL_QQ, channels.CHANNEL_WANBA])(
  'on %s no two buttons meet',
  (channel) => {
    // The order of the spreads matters: ALL_TRUE turns the false flags on, BUSY sets onlineGift,
    // and the fields below win over both. hasRecharged goes the other way, because the recharge
    // button shows while it is false.
    const { grid, column, events, corner } = evaluate({
      ...QUIET,
      ...ALL_TRUE,
      ...BUSY,
      activities: opened(Object.values(ACT)),
      channel,
      launch: { app: 'QQLive' },
      switches: { ...SWITCHES, qq51: true },
      redPoints: Object.fromEntries(Object.values(TIP).map((id) => [id, { display: true, num: 1 }])),
      gifts: { 9: 0, 10: 0 },
      hasRecharged: false,
    });
    const buttons = [...grid, ...column, ...events, ...corner];
    // Each pair is compared once, by its centres. The seventh button of a long grid stands at
    // (185, 387); an event at (120, 387) would be 65 away and meet it, whereas eventsDown puts the
    // first at x 110, which is 75 away and just clears the 74.
    const meetings = buttons.flatMap((a, index) =>
      buttons
        .slice(index + 1)
        .flatMap((b) => (Math.abs(a.x - b.x) < 74 && Math.abs(a.y - b.y) < 92 ? `${a.name} ${b.name}` : [])),
    );
    expect(meetings).toEqual([]);
    // The tenth button is centred at 285 + 100 * 5 = 785 and ends at 835; an eleventh would end at
    // 935, beyond 844.
    expect(column.filter(({ y }) => y + 50 > MAIN_TASK_Y)).toEqual([]);
  },
);

/** Their buttons are there for all, or follow what the player has yet to take. */
const SEEN_BY_OTHER_RULES: ACT[] = [
  ACT.TYPE_首充,
  ACT.TYPE_分享,
  ACT.TYPE_充值三倍,
  ACT.TYPE_等级礼包,
  ACT.TYPE_神秘豪礼,
  ACT.TYPE_在线礼包,
  ACT.TYPE_限时冲级,
  ACT.TYPE_冲关礼包,
];

test('when any other activity opens, a button or an icon leads to it', () => {
  const screenWith = (...types: ACT[]) => evaluate({ ...QUIET, activities: opened(types) });
  const unseen = Object.values(ACT).filter((type) => isDeepStrictEqual(screenWith(type), screenWith()));
  // The match is exact and in the order of ACT: a type that begins to change the screen has to
  // leave the list, and one that stops doing so has to join it.
  expect(unseen).toEqual(SEEN_BY_OTHER_RULES);
});

test('no two buttons on the scene share an icon', () => {
  const icons = Object.values(BUTTONS).map(({ icon }) => icon);
  expect(icons.filter((icon, index) => icons.indexOf(icon) < index)).toEqual([]);
});

test('every entry has its pictures', () => {
  const entries = [BUTTONS, FOLDER_ICONS, MENU].flatMap((table) => Object.values(table));
  expect(entries.flatMap((entry) => [entry?.icon, entry?.word]).filter((skin) => !hasArt(skin ?? ''))).toEqual([]);
});
