import { playwright } from '@vitest/browser-playwright';
import { defineConfig, mergeConfig } from 'vitest/config';
import { launchOptions } from './tools/chromium';
import viteConfig from './vite.config';

const browserTests = '**/*.browser.test.ts';

export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      passWithNoTests: true,
      projects: [
        {
          extends: true,
          test: { name: 'pure', include: ['{src,server,data,art,tools}/**/*.test.ts'], exclude: [browserTests] },
        },
        {
          extends: true,
          optimizeDeps: { include: ['pixi.js', 'pixi.js/unsafe-eval', '@pixi/sound', '@tweenjs/tween.js'] },
          test: {
            name: 'browser',
            include: [`src/${browserTests}`],
            isolate: false,
            fileParallelism: false,
            browser: {
              enabled: true,
              headless: true,
              screenshotFailures: false,
              viewport: { width: 640, height: 1136 },
              provider: playwright({ launchOptions: launchOptions() }),
              instances: [{ browser: 'chromium' }],
            },
          },
        },
      ],
    },
  }),
);
