import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { pathToFileURL } from 'node:url';
import { playwright } from '@vitest/browser-playwright';
import { normalizePath, type Plugin } from 'vite';
import { defineConfig, mergeConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { bundle } from './tools/bundle.mjs';
import { launchOptions } from './tools/chromium.ts';
import viteConfig from './vite.config.ts';

process.env.QUICK_FONTS = '1';

const browserTests = '**/*.browser.test.ts';

/** The tour takes longest. On a fresh clone the order would be by size, and it would run last and alone. */
class TourFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    const isTour = ({ moduleId }: TestSpecification) => Number(moduleId.endsWith('tour.test.ts'));
    return (await super.sort(files)).sort((a, b) => isTour(b) - isTour(a));
  }
}

/** Browser tests get the game's pictures and tables. A config file cannot import their makers, so they are bundled. */
function gameResources(): Plugin {
  let resources: Promise<typeof import('./tools/site/resources')> | undefined;
  return {
    name: 'game-resources',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        if (!request.url?.startsWith('/res/')) return next();
        resources ??= bundle('tools/site/resources.ts').then((file) => import(pathToFileURL(file).href));
        resources.then(({ serveResources }) => serveResources(request, response, next), next);
      });
    },
  };
}

/**
 * The cache knows a module by its own text alone. But what a glob finds depends on other files, and so does whether './x' is
 * x.ts or x/index.ts.
 */
function cacheKeys(): Plugin {
  const folders = ['art', 'data', 'server', 'src', 'tools'];
  const files = folders.flatMap((folder) =>
    readdirSync(`${import.meta.dirname}/${folder}`, { recursive: true }).map((file) =>
      normalizePath(`${folder}/${file}`),
    ),
  );
  const indexes = files.filter((file) => file.endsWith('/index.ts')).sort();
  const key = indexes.map((file) => [file, files.includes(file.replace('/index.ts', '.ts'))]).join();
  return {
    name: 'cache-keys',
    configureVitest({ experimental_defineCacheKeyGenerator: define }) {
      define(({ sourceCode }) => (sourceCode.includes('import.meta.glob') ? false : key));
    },
  };
}

export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      passWithNoTests: true,
      sequence: { sequencer: TourFirst },
      experimental: { fsModuleCachePath: '.cache/vitest' },
      projects: [
        {
          extends: true,
          plugins: [cacheKeys()],
          test: {
            name: 'pure',
            experimental: { fsModuleCache: true },
            include: ['{src,server,data,art,tools}/**/*.test.ts'],
            exclude: [browserTests],
            testTimeout: 180_000,
          },
        },
        {
          extends: true,
          plugins: [gameResources()],
          optimizeDeps: { include: ['pixi.js', 'pixi.js/unsafe-eval', '@pixi/sound', '@tweenjs/tween.js'] },
          test: {
            name: 'browser',
            include: [`src/${browserTests}`],
            // The files share one page, so each would otherwise see just the features that earlier ones had loaded.
            setupFiles: ['src/game.ts', 'journeys/harness/unseen.ts'],
            testTimeout: 180_000,
            hookTimeout: 180_000,
            isolate: false,
            sequence: { groupOrder: 1 },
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
        {
          extends: true,
          test: {
            name: 'journeys',
            include: ['journeys/**/*.test.ts'],
            globalSetup: 'journeys/harness/lodging.ts',
            testTimeout: 480_000,
            isolate: false,
            maxWorkers: Math.ceil(availableParallelism() * 0.6),
            maxConcurrency: 3,
            sequence: { groupOrder: 2 },
          },
        },
      ],
    },
  }),
);
