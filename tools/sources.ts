import { readdirSync, readFileSync } from 'node:fs';

/**
 * For tests that search the code: client and server by path, such as "/src/core/deeds.ts", without what only tests and the
 * gallery load. As modules, so many texts would take Vite seconds.
 */
export function readSources(): Record<string, string> {
  const files = ['src', 'server'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(
      (name) => `/${folder}/${name.replaceAll('\\', '/')}`,
    ),
  );
  const code = files.filter((file) => /(?<!\.(test|gallery)|\/testing)\.ts$/.test(file));
  return Object.fromEntries(code.map((file) => [file, readFileSync(`.${file}`, 'utf8')]));
}
