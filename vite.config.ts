import { defineConfig } from 'vite';

export default defineConfig({
  base: './',
  cacheDir: '.cache/vite',
  resolve: { alias: { '@': `${import.meta.dirname}/src` } },
});
