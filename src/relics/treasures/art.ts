/**
 * Paths of the atlas and the paintings for the treasure screens.
 */
export const TREASURE_ATLAS = 'res/atlas/zhenbaoge.atlas';
export const GROTTO = 'res/ui/zhenbao_dongtian.png';
export const CABINET = 'res/ui/zhenbao_baoge.png';
