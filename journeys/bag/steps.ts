import type { Player } from '../harness';

export const TAB = { items: 0, heroes: 1, equipment: 2, runes: 3 };

export async function openBag(game: Player, tab: number) {
  await game.open('BagLayer');
  await game.tap(`BagLayer/tab_bag/${tab}`);
  await game.waitFor('BagLayer/list_bag/0');
}

/** With the first piece of the demo's bag: a red one that is worn. */
export async function breakThrough(game: Player) {
  await openBag(game, TAB.equipment);
  await game.tap('BagLayer/btn_breach');
  await game.waitForScreen('EquipBreachLayer');
  await game.settle();
}
