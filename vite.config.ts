import { defineConfig, normalizePath } from 'vite';
import { leanPixi } from './tools/site/leanPixi.ts';

/** Patterns know no backslashes, which Windows has in its paths. */
const home = normalizePath(import.meta.dirname);

export default defineConfig({
  base: './',
  cacheDir: '.cache/vite',
  appType: 'mpa',
  // The game is also for Chromium 90 and Safari 15. Were they named too, every field of a class would be written out, for
  // faults of theirs that it does not meet.
  build: { target: 'firefox90' },
  server: {
    fs: { deny: ['.env', '.env.*', '**/.git/**', `${home}/saves/**`] },
    watch: { ignored: ['.cache', 'dist', 'saves', 'shots'].map((folder) => `${home}/${folder}/**`) },
  },
  // What is missing for players is missing while developing and in browser tests too.
  optimizeDeps: { rolldownOptions: { plugins: [leanPixi()] } },
  resolve: { alias: { '@': `${home}/src` } },
});
