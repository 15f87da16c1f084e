import type { Player } from '../harness';

export async function openSocket(game: Player, overview: string, socket: number, bag: string) {
  await game.open(overview);
  await game.settle();
  await game.tap(`${overview}/socket${socket}`);
  await game.waitFor(`${bag}/list_bag/0`);
}

/** The demo's first general wears a red rune at +1 in socket 1, and a purple one at its top level in this one. */
const AT_THE_TOP = 4;

export async function cultivate(game: Player, socket = 1) {
  await openSocket(game, 'RuneAllLayer', socket, 'RuneBagLayer');
  await game.tap('RuneBagLayer/btn_culture');
  await game.waitFor(`RuneLvLayer/${socket === AT_THE_TOP ? 'img_max' : 'list_array/0'}`);
}

export async function openAdvance(game: Player, socket = 1) {
  await cultivate(game, socket);
  await game.tap('RuneCultureLayer/tab_page/1');
  await game.waitFor('RuneExLayer/btn_adv');
  await game.settle();
}
