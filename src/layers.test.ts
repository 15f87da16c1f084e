/*
 * Holds the source to its layers by reading it as text, without running it. One glob loads the
 * files, importsOf turns their import statements into paths, and the tests compare these with
 * forbidden patterns, either file by file or by following them through other files. Further tests
 * search the text itself for calls and forms that are not allowed.
 */
import { posix } from 'node:path';
import { expect, test } from 'vitest';

/**
 * Keys keep their ending, as in "/src/core/tables.ts", while importsOf gives names without one.
 * Whoever compares the two has to add or strip it.
 */
const sources = import.meta.glob<string>(['/{src,server,data,art}/**/*.ts', '!/**/*.test.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
});

/** These take not even a type from above. Elsewhere types may come from anywhere. */
const LOWEST = /^\/src\/(engine|core|session)\//;

/** What a file needs: files as "/src/core/tables", packages by name. */
function importsOf(file: string, code: string): string[] {
  // The part before `from` may span lines but stops at a semicolon, quote or equals sign, so an
  // exported constant is not taken for an import. Only a `type` right after the keyword makes a
  // statement type-only.
  const statements = code.matchAll(/^(?:import|export) (type )?(?:[^;'=]*? from )?'([^']+)'/gm);
  const needed = [...statements].filter(([, isType]) => !isType || LOWEST.test(file));
  return needed.map(([, , name = '']) =>
    name.startsWith('.') ? posix.join(posix.dirname(file), name) : name.replace(/^@\//, '/src/'),
  );
}

/** The features' screens, whatever their files are called. The kit and the fight offer theirs to all. */
const SCREENS = Object.entries(sources)
  .filter(([file, code]) => /^screen\(/m.test(code) && !/^\/src\/(ui|battle)\//.test(file))
  .map(([file]) => file.replace('.ts', ''));

/**
 * The patterns see the names that importsOf returns. `(\/|$)` admits a folder's own index, as
 * "/src/core", without admitting a folder whose name merely begins alike. Packages have no leading
 * slash, so a pattern that begins with one leaves them alone.
 */
const RULES: [rule: string, files: RegExp, mustNotImport: RegExp][] = [
  ['the engine knows nothing of this game', /^\/src\/engine\//, /^\/(?!src\/engine(\/|$))/],
  ['the core draws nothing', /^\/src\/core\//, /pixi|^\/src\/(engine|ui)(\/|$)/],
  ['the core stands by itself', /^\/src\/core\//, /^\/src\/(?!core(\/|$))/],
  ['the session imports only the core', /^\/src\/session\//, /^\/src\/(?!(core|session)(\/|$))|pixi/],
  ['the kit imports no feature', /^\/src\/ui\/(?!.*\.gallery\.ts$)/, /^\/src\/(?!(engine|core|session|ui)(\/|$))/],
  ['the client never runs the server or the generators', /^\/src\//, /^\/(?!src\/)|^node:/],
  [
    'a screen knows another screen only by name, unless it is put together from them',
    /^\/src\/(?!(login|scene)\/)/,
    new RegExp(`^(${SCREENS.join('|')})$`),
  ],
  ['server, tables and art draw nothing', /^\/(server|data|art)\//, /pixi|^\/src\/(engine|ui\/screens)$/],
];

test.each(RULES)('%s', (_rule, files, mustNotImport) => {
  const governed = Object.entries(sources).filter(([file]) => files.test(file));
  const breaches = governed.flatMap(([file, code]) =>
    importsOf(file, code)
      .filter((name) => mustNotImport.test(name))
      .map((name) => `${file} imports ${name}`),
  );
  // A pattern that fits no file, as after a folder was renamed, would otherwise pass with nothing
  // checked.
  expect(governed.length).toBeGreaterThan(0);
  expect(breaches).toEqual([]);
});

/** The files themselves and all that they need, also through others. */
function reachedFrom(starts: RegExp) {
  const reached = new Set(Object.keys(sources).filter((file) => starts.test(file)));
  // A Set's loop also visits what is added while it runs, so this follows imports to any depth.
  // Each file enters once, which ends circles.
  for (const file of reached) {
    for (const name of importsOf(file, sources[file] ?? '')) {
      // A name may mean a file or a folder with an index. Packages match neither and are not
      // followed.
      const found = [`${name}.ts`, `${name}/index.ts`].find((path) => path in sources);
      if (found) reached.add(found);
    }
  }
  return [...reached];
}

test('server, tables and art need nothing of the session, not even through another file', () => {
  const reached = reachedFrom(/^\/(server|data|art)\//);
  // Shows that the walk does leave its starting files; otherwise the empty list below would prove
  // nothing.
  expect(reached).toContain('/src/core/messages.ts');
  expect(reached.filter((file) => file.startsWith('/src/session/'))).toEqual([]);
});

test('the login comes without what fills the session: not even another file brings it', () => {
  const reached = reachedFrom(/^\/src\/(main|startup\/testHooks|channels\/adapters\/.*)\.ts$/);
  expect(reached).toContain('/src/session/gameData.ts');
  expect(reached.filter((file) => /\/session\/(index|lineUp|loadGameData)\.ts$/.test(file))).toEqual([]);
});

test('the rules of the server take time and chance from the turn alone', () => {
  // The clock calls count only with empty brackets, so `new Date(time)` passes. The `g` flag makes
  // `match` return all finds of a file.
  const otherwise =
    /\b(Date\.now|performance\.now|new Date|getTimeNow)\(\)|\b(Math\.random|(random|pickOne|isToday|instantAfter)\()/g;
  const rules = Object.entries(sources).filter(([file]) => /^\/server\/(core|features|fight)\//.test(file));
  expect(rules.length).toBeGreaterThan(0);
  const breaches = rules.flatMap(([file, code]) => (code.match(otherwise) ?? []).map((found) => `${file}: ${found}`));
  expect(breaches).toEqual([]);
});

test('no list that the login shares is taken apart: all of it would be fetched before the login', () => {
  const imported = /^import \* as (\w+) from '@\/(?:core\/texts|ui\/screens)'/gm;
  const takenApart = Object.entries(sources).filter(([file, code]) => {
    const lists = ['Command', ...[...code.matchAll(imported)].map(([, name]) => name)];
    // Looks for destructuring such as `const { A } = texts;`, under whatever name the file gave
    // the list.
    return file.startsWith('/src/') && lists.some((name) => code.includes(`} = ${name};`));
  });
  expect(takenApart.map(([file]) => file)).toEqual([]);
});

/** The folders of `src/` that each one imports. The gallery's pages lie beside what they show, and do not count. */
function importedFolders() {
  // "/src/core/tables" splits into an empty part, "src", "core" and "tables", so index 2 is the
  // folder.
  const folderOf = (path: string) => path.split('/')[2] ?? '';
  const imported = new Map<string, Set<string>>();
  for (const [file, code] of Object.entries(sources)) {
    if (!file.startsWith('/src/') || file.endsWith('.gallery.ts')) continue;
    const folder = folderOf(file);
    const others = importsOf(file, code).filter((name) => name.startsWith('/src/') && folderOf(name) !== folder);
    imported.set(folder, new Set([...(imported.get(folder) ?? []), ...others.map(folderOf)]));
  }
  return imported;
}

test('features import one another in no circle', () => {
  const imported = importedFolders();
  const seen = new Set<string>();
  const circlesFrom = (folder: string, way: string[]): string[] => {
    // Has to come before the check of `seen`: a folder on the way has been seen too, and its
    // circle would be lost. The way a, b that meets a again gives "a > b > a".
    if (way.includes(folder)) return [[...way.slice(way.indexOf(folder)), folder].join(' > ')];
    if (seen.has(folder)) return [];
    seen.add(folder);
    return [...(imported.get(folder) ?? [])].flatMap((next) => circlesFrom(next, [...way, folder]));
  };
  expect([...imported.keys()].flatMap((folder) => circlesFrom(folder, []))).toEqual([]);
});

test('imports are read in all their forms', () => {
  const code = "import type { A } from './a';\nimport {\n  b,\n} from '../b';\nimport '@/c';\nexport * from 'pixi.js';";
  // The type import is missing here but present below, where the file lies in the core.
  expect(importsOf('/src/x/y.ts', code)).toEqual(['/src/b', '/src/c', 'pixi.js']);
  expect(importsOf('/src/core/y.ts', code)).toEqual(['/src/core/a', '/src/b', '/src/c', 'pixi.js']);
});
