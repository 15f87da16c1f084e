/** Client and server are written apart. These tests know that nothing defined between them hangs loose at one end. */
import { expect, test } from 'vitest';
import { Command, type Message, PUSH_TYPE } from '@/core/net';
import { selfApplying } from '@/core/net/messages';
import { TIP_TYPE } from '@/core/tipTypes';
import { hooks } from '../../server/core/hooks';
import '../../server/testing';
import { readSources } from '../../tools/sources';

const sources = readSources();
const definingModules = import.meta.glob<object>(
  ['/src/**/messages.ts', '/src/alliance/warGates.ts', '/src/channels/share.ts'],
  { eager: true },
);

/** Replies that the client heeds although it never asks for them. */
const NEVER_SENT = ['CMD_ACT_INVITE', 'CMD_GANG_BATTLE_SERVER_OPEN', 'anyInfo'];
/** By the server's folders: outcomes that other servers may give. Ours never does. */
const NEVER_GIVEN = {
  alliance: ['alsoAtWar', 'alsoInvalidName'],
  arena: ['noAnswer', 'timedOut'],
  bag: ['atBottom', 'full'],
  campaign: ['timedOut'],
  championships: ['serverAbsent'],
  channels: ['closed', 'noAnswer', 'tooEarly', 'wrongChannel'],
  city: ['alsoLocked', 'closed'],
  events: ['gone', 'timedOut', 'unfought'],
  growth: ['atBottom'],
  heroes: ['nobodyLeft'],
  inlays: ['levelTooLow'],
  trials: ['cooling', 'noSilver'],
  'wars/battlefield': ['alsoCooling', 'timedOut'],
  'wars/blood': ['noAnswer'],
  'wars/season': ['alsoNoAttempts'],
  'wars/siege': ['rankTooLow'],
};
/** Other servers may push these. Ours tells the same in update lists and replies. */
const NEVER_PUSHED = ['PUSH_PLAYER_EXP_LV', 'PUSH_SUPREME_GIFT'];
/** The protocol numbers these, and gives them no meaning. */
const EMPTY_PUSH_TYPES = ['TYPE_EMAIL', 'TYPE_REWARD'];
const UNSHOWN_RED_POINTS = ['TYPE_CHAT', 'TYPE_HERO_ADVUP', 'TYPE_EQUIP_ADVUP'];

/**
 * Joins the code of the files whose path starts with `folder`, with the import statements cut out
 * so that a name merely imported does not count as used. The prefix is plain text, so it may also
 * name the beginning of a file, as the `helpers` below do.
 */
function codeIn(folder: string) {
  const files = Object.entries(sources).filter(([file]) => file.startsWith(folder));
  return files.map(([, code]) => code.replace(/^import [^;]*;/gm, '')).join('\n');
}

const client = codeIn('/src/');
const server = codeIn('/server/');
const doorkeepers = codeIn('/server/runtime/');

/**
 * Descends through exported objects until it meets a command or a push, so a message nested in a
 * group comes out under its innermost key. Functions, strings and null end a branch.
 */
function messagesIn(exported: object): [name: string, message: Message][] {
  return Object.entries(exported).flatMap(([name, value]): [string, Message][] => {
    if (typeof value !== 'object' || !value) return [];
    return value.kind === 'command' || value.kind === 'push' ? [[name, value]] : messagesIn(value);
  });
}

const messages = Object.values(definingModules).flatMap(messagesIn);
const commands = messages.flatMap(([name, message]) => (message.kind === 'command' ? [{ name, ...message }] : []));
/**
 * The push stays the very object that its module exports, since `appliesItself` looks it up by
 * identity. A spread copy, as `commands` makes, would not be found there.
 */
const pushes = messages.flatMap(([name, push]) => (push.kind === 'push' ? [{ name, push }] : []));
/**
 * The pattern goes in unescaped, so callers can pass expressions. The lookahead stands in for a
 * closing `\b`, which does not count Chinese characters as part of a word: with it, `TYPE_` would
 * be found in `TYPE_成长`, and `TYPE_成长` would be missed before a bracket.
 */
const isIn = (code: string, pattern: string) => new RegExp(`\\b${pattern}(?![\\w\\u4e00-\\u9fff])`).test(code);
const namesOf = (list: { name: string }[]) => list.map(({ name }) => name);

test('no file defines messages that these tests do not see', () => {
  // Finds calls that build a message from `Command.` or `PUSH_TYPE.`, directly or as the first
  // entry of an array. A file found here has to match the glob of `definingModules`, or the other
  // tests would pass without looking at its messages.
  const defining = Object.keys(sources).filter((file) =>
    /[^.]\b(command|part|push|notice)\(\[?(Command|PUSH_TYPE)\./.test(sources[file] ?? ''),
  );
  expect(defining.filter((file) => !(file in definingModules))).toEqual([]);
});

test('every command that the client can send is served', () => {
  // A command counts as served if a registered service has both its id and its selector, or if the
  // code under /server/runtime/ names it.
  const unserved = commands.filter(
    ({ name, id, selector }) =>
      !hooks.services.some(({ command }) => command.id === id && command.selector === selector) &&
      !isIn(doorkeepers, name),
  );
  expect(new Set(namesOf(unserved))).toEqual(new Set(NEVER_SENT));
  // Keeps the list of exceptions true: a name in it must not be passed to `ask` by the client.
  expect(NEVER_SENT.filter((name) => isIn(client, `ask\\(\\s*(\\w+\\.)?${name}`))).toEqual([]);
});

test('every outcome is given by the server', () => {
  const helpers = ['/server/core/attempts', '/server/core/claims', '/server/core/exchange', '/src/core/rewards'];
  // The greedy group keeps nested folders whole: /server/features/wars/siege/x.ts gives
  // `wars/siege`. A file directly under features gives nothing.
  const folders = Object.keys(sources).flatMap((file) => /^\/server\/features\/(.+)\//.exec(file)?.[1] ?? []);
  const neverGiven = [...new Set(folders)].flatMap((folder) => {
    const code = codeIn(`/server/features/${folder}/`);
    // Outcomes may also be given by shared helpers, so their code is searched along with the
    // folder's own. Only a name in single quotes counts.
    const words = code + helpers.map(codeIn).join();
    const served = commands.filter(({ name }) => /^[A-Z]/.test(name) && isIn(code, name));
    const outcomes = served.flatMap((command) =>
      Object.keys(command.outcomes ?? {}).filter((name) => name !== command.failure),
    );
    const missing = [...new Set(outcomes)].filter((name) => !words.includes(`'${name}'`));
    return missing.length > 0 ? [[folder, missing.sort()] as const] : [];
  });
  // Equality works both ways: an outcome listed in NEVER_GIVEN that the server begins to give
  // fails here too. The names in each list must be in sorted order.
  expect(Object.fromEntries(neverGiven)).toEqual(NEVER_GIVEN);
});

test('every command is used by the client', () => {
  // Skips `Command.NAME`, `const NAME` and `NAME: 1`, which declare a command or name its number,
  // so that a real use must remain.
  const mentions = (name: string) => client.match(new RegExp(`(?<!Command\\.|const )\\b${name}\\b(?!: \\d)`));
  expect(namesOf(commands.filter(({ name }) => !mentions(name)))).toEqual([]);
});

test('every push is heard by the client', () => {
  const appliesItself = (push: Message) => selfApplying.get(push.id)?.includes(push);
  const unheard = pushes.filter(
    ({ name, push }) => !appliesItself(push) && !isIn(client, `(apply|listen)\\(\\s*(\\w+\\.)?${name}`),
  );
  expect(namesOf(unheard)).toEqual([]);
});

test('every push is sent by the server', () => {
  expect(namesOf(pushes.filter(({ name }) => !isIn(server, name)))).toEqual(NEVER_PUSHED);
});

test('every type of push has its message', () => {
  const types = pushes.flatMap(({ push }) => (push.id === Command.CMD_PUSH_MSG ? push.selectors[0] : []));
  const undefinedTypes = Object.entries(PUSH_TYPE).flatMap(([name, type]) => (types.includes(type) ? [] : name));
  expect(undefinedTypes).toEqual(EMPTY_PUSH_TYPES);
});

test('every red point that is shown has its rule, and every rule is shown', () => {
  const ruleless = Object.entries(TIP_TYPE).flatMap(([name, id]) => (hooks.redPoints.has(id) ? [] : name));
  // Names after `PUSH_TYPE.` belong to another table, and `NAME: 1` is an entry of a table, so
  // neither shows a red point.
  const unshown = Object.keys(TIP_TYPE).filter((name) => !isIn(client, `(?<!PUSH_TYPE\\.)${name}(?!: \\d)`));
  expect(ruleless).toEqual(UNSHOWN_RED_POINTS);
  expect(unshown).toEqual(UNSHOWN_RED_POINTS);
});

test('what a day or a run holds for those who have not claimed it is mailed', () => {
  // Takes the variable that each ladder is assigned to. A ladder without one has the name
  // undefined, finds no `takeAll` and is reported as unmailed.
  const ladders = Object.entries(sources).flatMap(([file, code]) =>
    /\b(dailySlice|runSlice)\(/.test(code)
      ? [...code.matchAll(/(?:(\w+) = )?\bclaimLadder\(/g)].map(([, name]) => ({ file, code, name }))
      : [],
  );
  // Without this, renaming `claimLadder` or the slices would leave an empty list, and the test
  // would pass having checked nothing.
  expect(ladders.length).toBeGreaterThan(0);
  const unmailed = ladders.filter(({ code, name }) => !isIn(code, `${name}\\.takeAll`));
  expect(unmailed.map(({ file, name }) => `${file}: ${name}`)).toEqual([]);
});
