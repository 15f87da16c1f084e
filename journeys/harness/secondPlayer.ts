import { savePixels } from '.';
import { Player } from './player';

/** Somebody else at the same server, in a page that ends with the browser. */
export async function secondPlayer({ page, server }: Player) {
  const own = await page.context().browser()?.newPage({ viewport: page.viewportSize() });
  if (!own) throw new Error('No second page');
  await own.addInitScript(savePixels);
  const player = new Player(own, server);
  await own.goto(page.url());
  return player;
}
