// The second bundle. Features register their screens, handlers and rules in their own files, so all of them run.
import.meta.glob(
  [
    './*/**/*.ts',
    '!./{engine,core,session,startup,login,gallery}/**',
    '!./channels/adapters/**',
    '!./**/*.{test,gallery}.ts',
    '!./**/testing.ts',
  ],
  { eager: true },
);
