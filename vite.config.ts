import { defineConfig } from 'vite';

export default defineConfig({
  base: './',
  cacheDir: '.cache/vite',
  appType: 'mpa',
  server: {
    fs: { deny: ['.env', '.env.*', '**/.git/**', `${import.meta.dirname}/saves/**`] },
    watch: { ignored: ['.cache', 'dist', 'saves', 'shots'].map((folder) => `${import.meta.dirname}/${folder}/**`) },
  },
  resolve: { alias: { '@': `${import.meta.dirname}/src` } },
});
