import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import type { RequestListener } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import type { PageFlags } from '@/core/pageFlags';
import { guideOnlyBeginners, runningTestClock } from '../../server/testing';
import { launchOptions } from '../../tools/chromium';
import { serveFolder, startSite } from '../../tools/site';
import { buildPage } from '../../tools/site/buildPage';
import { drawOnlyWhenWatched, seeNothing } from './drawing';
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
  /** What the server has saved before, by document and slice. */
  saves?: Record<string, object>;
  /** Runs before the page is opened. */
  prepare?(game: Player): unknown;
  /** Saves starting one, for many short plays in a row. */
  browser?: Browser;
}

export const launchBrowser = () => chromium.launch(launchOptions());

const isTest = Boolean(process.env.VITEST);

/** What a page runs first, unless it is to draw every frame. */
export const savePixels = isTest ? seeNothing : drawOnlyWhenWatched;

/** The pages of one worker share a browser, which ends with it. */
let shared: Promise<Browser> | undefined;

export function sharedBrowser() {
  shared ??= launchBrowser();
  return shared;
}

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

/** Starts a game of its own (a free port, an empty data folder, seeded dice) and opens its page. */
export async function startPlay(options: PlayOptions) {
  const cleanUps: (() => Promise<unknown>)[] = [];
  async function close() {
    for (const cleanUp of cleanUps) await cleanUp();
  }
  try {
    const folder = await buildPage(options.page);
    const dataDir = await mkdtemp(join(tmpdir(), 'fenghuo-'));
    cleanUps.unshift(() => rm(dataDir, { recursive: true, force: true }));
    for (const [name, document] of Object.entries(options.saves ?? {})) {
      await writeFile(join(dataDir, `${name}.json`), JSON.stringify(document));
    }
    guideOnlyBeginners();
    const site = await startSite({
      port: 0,
      dataDir,
      seed: 1,
      clock: runningTestClock(),
      page: () => serveIsolated(folder),
    });
    cleanUps.unshift(() => site.close());
    const browser = options.browser ?? (await (isTest ? sharedBrowser() : launchBrowser()));
    if (!options.browser && !isTest) cleanUps.unshift(() => browser.close());
    const viewport = options.viewport ?? { width: 640, height: 1136 };
    const page = await browser.newPage({ viewport, deviceScaleFactor: options.density });
    cleanUps.unshift(() => page.close());

    const game = new Player(page, site);
    if (!options.alwaysDraw) await page.addInitScript(savePixels);
    await options.prepare?.(game);
    await page.goto(addressOf(site.url, options.flags));
    return { game, close };
  } catch (error) {
    await close();
    throw error;
  }
}

/**
 * Runs the script in a game of its own, and clears everything away. It fails when the page has logged an error, missed
 * a picture or shown a faulty text.
 */
export async function play<T>(script: (game: Player) => Promise<T>, options: PlayOptions = {}): Promise<T> {
  const { game, close } = await startPlay(options);
  try {
    const result = await script(game);
    await game.checkPage();
    return result;
  } finally {
    await close();
  }
}

/**
 * What a `*.shots.ts` file exports as `ways`: how one gets from the clear main screen to each screen of a feature, and,
 * as "Screen-variant", to its further pictures.
 */
export type Ways = Record<string, Way | NonNullable<Way['go']>>;

export interface Way {
  /** 'demo' unless given; 'beginner' stands before the guide, any other begins past it. */
  account?: string;
  /** Without it, the screen is opened by its name. */
  go?(game: Player): Promise<unknown>;
  /** The picture is taken at once, while something is still on its way. */
  isBusy?: boolean;
}

/** What it exports as `shots`: pictures that need a page of their own, such as another channel, size or the login. */
export type Shots = Record<string, Shot | Shot['script']>;

export interface Shot extends PlayOptions, Pick<Way, 'isBusy'> {
  script(game: Player): Promise<unknown>;
}

/** What a `*.bench.ts` or `*.soak.ts` file exports as `measure`. Lower is better. */
export type Measure = () => Promise<Record<string, { value: number; goal: number }>>;
