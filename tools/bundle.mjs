import { join } from 'node:path';

/**
 * Node.js 20 runs no TypeScript, so whatever runs there is bundled first.
 * @param {string} entry a TypeScript file, relative to the project's root
 * @returns {Promise<string>} the file that Node.js can run
 */
export async function bundle(entry) {
  const { build } = await import('vite');
  const outDir = join(process.cwd(), '.cache/node', entry.replace(/\W/g, '-'));
  await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    resolve: { alias: { '@': join(process.cwd(), 'src') } },
    build: {
      ssr: entry,
      outDir,
      emptyOutDir: false,
      sourcemap: true,
      rolldownOptions: { output: { entryFileNames: 'main.mjs', codeSplitting: false } },
    },
  });
  return join(outDir, 'main.mjs');
}
