import { heroRow } from '@/core/heroes/tables';
import { bossRows } from './tables';

export const TITLE = 'word/bt_luanshizhanchang.png';
export const MUSTER = 'res/ui/lszc_muster.png';
export const DEMON_FIELD = 'res/ui/lszc_demons.png';
export const LOOTING_FIELD = 'res/ui/lszc_camps.png';
/** Where the bosses and the other lords are fought. */
export const GROUND = { demons: 'res/maps/mozhen.png', camps: 'res/maps/zhengshibg.png' };
export const DEMON_SEAL = 'res/ui/lszc_seal.png';
export const HIDDEN_BOSS = '1.3/yincangboss.png';

/** What each tab has of the window. */
export const FIELD = { x: 34, y: 198, width: 572, height: 800 };

export const bossTabArt = () => [
  DEMON_FIELD,
  DEMON_SEAL,
  ...bossRows().flatMap(({ main }) => heroRow(main)?.animation ?? []),
];
