import { mkdtemp, rm } from 'node:fs/promises';
import type { RequestListener } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import type { PageFlags } from '@/core/pageFlags';
import { runningTestClock } from '../../server/testing';
import { launchOptions } from '../../tools/chromium';
import { serveFolder, startSite } from '../../tools/site';
import { buildPage } from '../../tools/site/buildPage';
import { drawOnlyWhenWatched } from './drawing';
import { Player } from './player';

export { median, percentile } from './statistics';
export type { Player };

export interface PlayOptions {
  /** Another page than the game's: an HTML file in the project's root, or a script. */
  page?: string;
  /** Page flags and other parameters of the address. */
  flags?: PageFlags & Record<string, string | boolean>;
  viewport?: { width: number; height: number };
  /** Page pixels per CSS pixel. */
  density?: number;
  /** Fills the canvas in every frame, not only for pictures. */
  alwaysDraw?: boolean;
  /** Runs before the page is opened. */
  prepare?(game: Player): unknown;
  /** Saves starting one, for many short plays in a row. */
  browser?: Browser;
}

export const launchBrowser = () => chromium.launch(launchOptions());

/** Only a page that is isolated from other sites may time its frames finer than a tenth of a millisecond. */
function serveIsolated(folder: string): RequestListener {
  const serve = serveFolder(folder);
  return (request, response) => {
    response.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
    response.setHeader('Cross-Origin-Embedder-Policy', 'require-corp');
    serve(request, response);
  };
}

function addressOf(site: string, flags: PlayOptions['flags']) {
  const entries = Object.entries({ isTest: true, stats: false, showLogo: false, ...flags });
  return `${site}/?${new URLSearchParams(entries.map(([name, value]) => [name, String(value)]))}`;
}

/**
 * Starts a game of its own (a free port, an empty data folder, seeded dice), opens its page, runs the script and
 * clears everything away. It fails when the page has logged an error or missed a picture.
 */
export async function play<T>(script: (game: Player) => Promise<T>, options: PlayOptions = {}): Promise<T> {
  const cleanUps: (() => Promise<unknown>)[] = [];
  try {
    const folder = await buildPage(options.page);
    const dataDir = await mkdtemp(join(tmpdir(), 'fenghuo-'));
    cleanUps.unshift(() => rm(dataDir, { recursive: true, force: true }));
    const site = await startSite({
      port: 0,
      dataDir,
      seed: 1,
      clock: runningTestClock(),
      page: () => serveIsolated(folder),
    });
    cleanUps.unshift(() => site.close());
    const browser = options.browser ?? (await launchBrowser());
    if (!options.browser) cleanUps.unshift(() => browser.close());
    const viewport = options.viewport ?? { width: 640, height: 1136 };
    const page = await browser.newPage({ viewport, deviceScaleFactor: options.density });
    cleanUps.unshift(() => page.close());

    const game = new Player(page, site);
    if (!options.alwaysDraw) await page.addInitScript(drawOnlyWhenWatched);
    await options.prepare?.(game);
    await page.goto(addressOf(site.url, options.flags));
    const result = await script(game);
    if (game.errors) throw new Error(`The page reported:\n${game.errors}`);
    return result;
  } finally {
    for (const cleanUp of cleanUps) await cleanUp();
  }
}

/** What a `*.shots.ts` file exports as `shots`: by the name of a picture, the way to what it shows. */
export type Shots = Record<string, Shot | Shot['script']>;

export interface Shot extends PlayOptions {
  script(game: Player): Promise<unknown>;
  /** The picture is taken at once, while something is still on its way. */
  isBusy?: boolean;
}

/** What a `*.bench.ts` or `*.soak.ts` file exports as `measure`. Lower is better. */
export type Measure = () => Promise<Record<string, { value: number; goal: number }>>;
