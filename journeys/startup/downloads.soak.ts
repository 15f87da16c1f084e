import { MINUTE, SECOND } from '@/core/clock';
import { firstTenMinutesArt, MEGABYTES_ALLOWED } from '../../art/downloads';
import { outputOf } from '../../art/index';
import { outputPaths } from '../../art/pipeline/make';
import { tapStory } from '../campaign/steps';
import { ABOVE_THE_GUIDE, fingerPoint } from '../guide/steps';
import { type Measure, type Player, play } from '../harness';

/** The bytes that came over the wire, by path: art, tables and code. */
const fetched = new Map<string, number>();

let underWay = 0;

const megabytes = () => [...fetched.values()].reduce((sum, bytes) => sum + bytes, 0) / 1e6;

function countBytes({ page }: Player) {
  page.on('request', () => underWay++);
  page.on('requestfailed', () => underWay--);
  page.on('requestfinished', async (request) => {
    underWay--;
    const path = new URL(request.url()).pathname.slice(1);
    const sizes = await request.sizes().catch(() => undefined);
    fetched.set(path, Math.max(sizes?.responseBodySize ?? 0, fetched.get(path) ?? 0));
  });
}

async function tapIfShown(game: Player, path: string) {
  const control = await game.find(path);
  if (control?.visible) await game.page.mouse.click(control.x + control.width / 2, control.y + control.height / 2);
}

/** Taps through every story, follows the guide, starts each stage as soon as it is due, and closes what stays open for long. */
async function pressOn(game: Player, second: number) {
  const screens = await game.screens();
  if (screens.includes('newGuideLayer')) return tapStory(game);
  if (!screens.includes('GameLayer')) return;
  if (screens.includes('ChangeNameNewLayer')) {
    // A dialog that has just opened takes no taps, so it needs time to pass.
    await game.setPace(1);
    await game.keepGivenName();
    return game.setPace(0);
  }
  const { isComplete, isPointing, position = 0 } = await game.page.evaluate(() => window.game.guide());
  if (isComplete === false) {
    const { x, y } = fingerPoint(position);
    const isCovered = screens.some((name) => ABOVE_THE_GUIDE.includes(name));
    return isPointing && !isCovered ? game.page.mouse.click(x, y) : tapStory(game);
  }
  // Where others would grow first, he is let through.
  if (screens.includes('FailLayer')) await game.server.command('result win');
  if (second % 10 === 0) await game.closeDialogs();
  for (const panel of ['CityMapLayer', 'CityMapBigLayer']) await tapIfShown(game, `${panel}/btn_fight`);
  if (await game.isShown('ani_pve')) await tapIfShown(game, 'btn_pve');
}

async function beginAnew(game: Player) {
  await game.waitForScreen('LoginLayer');
  await game.settle();
  const atLogin = megabytes();
  await game.logInAccount('beginner');
  await game.tap('LoginLayer/btn_start');
  // The game's time waits for the line and the machine, so he gets as far as the quickest player can.
  await game.setPace(0);
  for (let second = 0; second < (10 * MINUTE) / SECOND; second++) {
    await game.pass(SECOND);
    await game.frames(2);
    await game.until('all pictures', () => underWay === 0);
    await pressOn(game, second);
  }
  const landscapes = [...fetched.keys()].filter((path) => /maps\/map_\w+_1\.png$/.test(path)).length;
  const [art, foreseen] = [new Set(outputPaths()), new Set(firstTenMinutesArt().map(outputOf))];
  const unforeseen = new Set([...fetched.keys()].map(outputOf).filter((path) => art.has(path) && !foreseen.has(path)));
  console.log(`Fetched, but not listed in art/downloads.ts: ${[...unforeseen].join(', ') || 'nothing'}`);
  if (landscapes < 3) throw new Error(`The player has seen only ${landscapes} cities. Open: ${await game.screens()}`);
  return {
    'a new player: fetched before the login, MB': { value: atLogin, goal: MEGABYTES_ALLOWED.loadingScreen },
    'a new player: fetched in ten minutes, MB': { value: megabytes(), goal: MEGABYTES_ALLOWED.firstTenMinutes },
  };
}

/** The real page, from an empty cache through the prologue, the guide and the first cities. */
export const measure: Measure = () => play(beginAnew, { prepare: countBytes });
