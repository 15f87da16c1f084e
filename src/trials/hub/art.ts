/*
 * Gathers the picture paths that screens fetch ahead, some fixed and some read from tables. The
 * lists are functions, so the table rows are read at the call and not on import. Of the kruv
 * pictures, those not starting with res/ are left out and duplicates dropped.
 */
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { LV_BU_ART, REBEL_CAMP } from '@/events/bosses/art';
import './tables';
import '../chapters/tables';

export const TOWER_ART = { sky: 'res/ui/ta_tian.png', storey: 'res/ui/ta_ceng.png', foot: 'res/ui/ta_jiao.png' };
export const DUNGEON_GROUND = 'res/maps/zhengshibg.png';
export const TRIAL_CHEST_ANI = 'res/ani/effect_ui/baoxiang.ani';

/** What the hub shows first. */
export const hubArt = () => [
  'res/atlas/lilian.atlas',
  ...tableRows(res.Json.JSON_exercise).flatMap(({ img, img2 }) => [img, img2]),
];

/** What the modes' own screens show first. */
export const modeArt = () => [
  ...Object.values(TOWER_ART),
  DUNGEON_GROUND,
  REBEL_CAMP,
  ...LV_BU_ART,
  ...new Set(tableRows(res.Json.JSON_kruv).flatMap(({ picture }) => picture.filter((skin) => skin.startsWith('res/')))),
];
