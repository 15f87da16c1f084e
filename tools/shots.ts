// npm run shots [name ...] saves a picture of each screen in shots/. "Task*" stands for all names that begin so.
import { launchBrowser, type Player, play, type Shot, type Shots } from '../journeys/harness';
import { ensureChromium } from './chromium';

const files = import.meta.glob<Shots>('../journeys/**/*.shots.ts', { eager: true, import: 'shots' });

const declared = new Map<string, Shot>();
for (const [file, shots] of Object.entries(files)) {
  for (const [name, shot] of Object.entries(shots)) {
    if (declared.has(name)) throw new Error(`${file} declares the shot ${name} a second time`);
    declared.set(name, typeof shot === 'function' ? { script: shot } : shot);
  }
}

/** A screen that needs neither arguments nor preparation needs no declaration. */
const plainShot = (name: string): Shot => ({
  async script(game) {
    await game.login();
    await game.dismissPopups();
    if (!(await game.screens()).includes(name)) await game.open(name);
  },
});

async function builtScreens(game: Player) {
  // What the page reports is the business of the shots themselves.
  game.tolerate(/./);
  await game.started();
  return (await game.page.evaluate(() => window.game.built())).map(({ name }) => name);
}

async function namesFor(patterns: string[]): Promise<string[]> {
  if (!patterns.some((pattern) => pattern.endsWith('*'))) return patterns;
  const all = [...new Set([...declared.keys(), ...(await play(builtScreens, { browser }))])];
  return patterns.flatMap((pattern) =>
    pattern.endsWith('*') ? all.filter((name) => name.startsWith(pattern.slice(0, -1))) : [pattern],
  );
}

async function take(name: string) {
  const shot = declared.get(name) ?? plainShot(name);
  const path = `shots/${name}.png`;
  const script = async (game: Player) => {
    // The picture of what went wrong is as useful as the one that was wanted.
    try {
      await shot.script(game);
      await game.settle();
    } finally {
      await game.picture(path);
      console.log(path);
    }
  };
  await play(script, { density: Number(process.env.DENSITY || 1), ...shot, browser }).catch((error) => {
    console.error(`FAILED ${name}: ${error.message}`);
    process.exitCode = 1;
  });
}

ensureChromium();
const browser = await launchBrowser();
try {
  const asked = process.argv.slice(2);
  for (const name of await namesFor(asked.length > 0 ? asked : ['*'])) await take(name);
} finally {
  await browser.close();
}
