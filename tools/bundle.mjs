import { randomUUID } from 'node:crypto';
import { mkdir, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/**
 * Node.js 20 runs no TypeScript, so whatever runs there is bundled first.
 * @param {string} entry a TypeScript file, relative to the project's root
 * @returns {Promise<string>} the file that Node.js can run
 */
export async function bundle(entry) {
  const { build } = await import('vite');
  const outDir = join(process.cwd(), '.cache/node', entry.replace(/\W/g, '-'));
  const built = await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    resolve: { alias: { '@': join(process.cwd(), 'src') } },
    build: {
      ssr: entry,
      outDir,
      write: false,
      sourcemap: true,
      rolldownOptions: { output: { entryFileNames: 'main.mjs', codeSplitting: false } },
    },
  });
  await mkdir(outDir, { recursive: true });
  for (const file of 'output' in built ? built.output : []) {
    // Another process may be starting from the same bundle: it must never see half a file.
    const draft = join(outDir, randomUUID());
    await writeFile(draft, file.type === 'chunk' ? file.code : file.source);
    await rename(draft, join(outDir, file.fileName));
  }
  return join(outDir, 'main.mjs');
}
