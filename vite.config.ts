import { defineConfig, normalizePath } from 'vite';
import { leanPixi } from './tools/site/leanPixi.ts';

/** For patterns: backslashes, as Windows has, and brackets, as in "game (1)", would mean something else in them. */
const home = normalizePath(import.meta.dirname).replace(/[^\w:/]/g, '?');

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
  resolve: { alias: { '@': `${import.meta.dirname}/src` } },
});
