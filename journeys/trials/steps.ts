/*
 * Shares the ways into the trial modes, which lead through the hub and end on a settled or tapped
 * screen.
 */
import type { Player } from '../harness';

/**
 * Positions in the hub's list, so they must follow its order.
 */
const MODE = { tower: 0, chapters: 1, rebellion: 2, dungeon: 3, lvBu: 4 };
export const SCREENS = {
  tower: 'GgzjLayer',
  chapters: 'KruvLayer',
  rebellion: 'PdplLayer',
  dungeon: 'ZsfbLayer',
  lvBu: 'TflbLayer',
};

/** Through the hub, with the moment on each screen in which it fetches ahead. */
export async function enterMode(game: Player, mode: keyof typeof MODE) {
  await game.open('PraExpLayer');
  await game.settle();
  await game.tap(`PraExpLayer/lst_item/${MODE[mode]}`);
  await game.waitForScreen(SCREENS[mode]);
  await game.settle();
}

export async function openChapter(game: Player, card: number) {
  await enterMode(game, 'chapters');
  await game.tap(`KruvLayer/lst_items/${card}`);
  await game.waitForScreen('KruvListLayer');
  await game.settle();
}

export async function offerFloor(game: Player, floor: number) {
  await game.prepare(`floor ${floor - 1}`);
  await enterMode(game, 'tower');
  // The list runs from the top floor down: floor 80 is row 0 and floor 1 is row 79.
  await game.tap(`GgzjLayer/lst_rank/${80 - floor}/btn_cha`);
}
