/*
 * Compares, feature by feature, the outcomes that commands declare with those that the server's
 * sources name, and demands that the ones left over are exactly the listed ones. It works on
 * source text and runs no feature: a command belongs to a folder whose text mentions its name.
 */
import { expect, test } from 'vitest';
import type { CommandDefinition } from '@/core/net';

/** By feature: outcomes that the client knows because other servers may give them. Ours never does. */
const ONLY_ELSEWHERE = {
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

const sources = import.meta.glob<string>(['/server/{core,features}/**/*.ts', '/src/core/rewards.ts', '!**/*.test.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
});
const helpers = [
  '/server/core/attempts.ts',
  '/server/core/claims.ts',
  '/server/core/exchange.ts',
  '/src/core/rewards.ts',
];
/**
 * Put in front of each folder's text, since a feature may answer through a helper: an outcome
 * quoted in one of these files counts as given by every feature.
 */
const answersOfHelpers = helpers.map((path) => sources[path]).join();

/** The text of each folder. */
const features = new Map<string, string>();
for (const [path, text] of Object.entries(sources)) {
  // The group takes all folders below `features`, so `/server/features/wars/siege/x.ts` counts for
  // `wars/siege`. Paths outside are skipped.
  const [, folder] = /features\/(.+)\//.exec(path) ?? [];
  if (folder) features.set(folder, (features.get(folder) ?? answersOfHelpers) + text);
}

const modules = import.meta.glob<object>(['/src/**/messages.ts', '/src/**/{gifts,share,warGates}.ts'], { eager: true });
const isCommand = (value: unknown): value is CommandDefinition =>
  typeof value === 'object' && value !== null && 'kind' in value && value.kind === 'command';

/** An outcome is given where its name is written. */
function neverGiven(text: string) {
  const served = Object.values(modules)
    .flatMap((module) => Object.entries(module))
    .flatMap(([name, value]) => (isCommand(value) && new RegExp(`\\b${name}\\b`).test(text) ? [value] : []));
  // The failure is left out because the server gives it by itself after an error, without a
  // feature naming it.
  const outcomes = served.flatMap(({ outcomes, failure }) =>
    Object.keys(outcomes ?? {}).filter((name) => name !== failure),
  );
  // A name counts as given when it stands in single quotes. Sorted, because the comparison with
  // the list heeds order.
  return [...new Set(outcomes)].filter((name) => !text.includes(`'${name}'`)).sort();
}

test('an outcome that our server never gives is said to be for others', () => {
  const found = [...features].map(([folder, text]) => [folder, neverGiven(text)] as const);
  expect(Object.fromEntries(found.filter(([, outcomes]) => outcomes.length > 0))).toEqual(ONLY_ELSEWHERE);
});
