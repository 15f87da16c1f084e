/**
 * Keeps the paths of the contest art; badge paths are built from bare names, so `yajun` at index 1
 * becomes `res/ui/yajun.png`.
 */
export const ATLAS = 'res/atlas/zhengba.atlas';

export const PAINTING = {
  championship: 'res/ui/bg_txdy.png',
  allServer: 'res/ui/bg_qfzb.png',
  groupStage: 'res/ui/txdy_xiaozu.png',
};

/** By `ranktype`, from the champion down. */
export const TIER_BADGES = ['guanjun', 'yajun', 'siqiang', 'baqiang', '16qiang', '32qiang', '64qiang'].map(
  (name) => `res/ui/${name}.png`,
);

export const ARENA_FLOOR = 'res/maps/biwubg.png';
