import { defineConfig } from 'vite';
import { leanPixi } from './tools/site/leanPixi.ts';

export default defineConfig({
  base: './',
  cacheDir: '.cache/vite',
  appType: 'mpa',
  server: {
    fs: { deny: ['.env', '.env.*', '**/.git/**', `${import.meta.dirname}/saves/**`] },
    watch: { ignored: ['.cache', 'dist', 'saves', 'shots'].map((folder) => `${import.meta.dirname}/${folder}/**`) },
  },
  // What is missing for players is missing while developing and in browser tests too.
  optimizeDeps: { rolldownOptions: { plugins: [leanPixi()] } },
  resolve: { alias: { '@': `${import.meta.dirname}/src` } },
});
