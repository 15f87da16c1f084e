/**
 * Names the pictures and the animation that the bag's screens draw with, and groups in `FORGE_ART`
 * the two that are fetched together ahead of use.
 */
export const STOREHOUSE = 'res/ui/bag_storehouse.png';
export const ALTAR = 'res/ui/bag_altar.png';
export const FORGE = 'res/ui/bag_forge.png';
export const ARMOURY = 'res/ui/bag_armoury.png';
export const FURNACE = 'res/ui/bag_furnace.png';
export const RING_OF_LIGHT = 'res/ui/bag_ring.png';
export const EMPTY_CHEST = 'res/ui/bag_empty.png';
export const LEVEL_UP = 'res/ani/effect_ui/shengji.ani';

export const FORGE_ART = [FORGE, LEVEL_UP];

export const RUNE_ALTAR = { low: 'res/ui/inlay_altar_low.png', tall: 'res/ui/inlay_altar.png' };
