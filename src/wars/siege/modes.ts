/** All that sets the siege across servers apart from the one at home. The screens are the same. */

import { GANG_UI_TYPE } from '@/alliance/warGates';
import { FIGHT_TYPE } from '@/battle/kinds';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { UI_Name_GangBattleMap, UI_Name_GangBattleServerMap } from '@/ui/screens';
import { CROSS_COMMANDS, HOME_COMMANDS } from './messages';
import { warState } from './state';

/**
 * A screen finds its war by one lookup with the `GANG_UI_TYPE`. `warState` runs once for each war
 * as the module loads, so all screens of a war share the same `cities`, and the two wars keep
 * theirs apart.
 */
export const MODES = {
  [GANG_UI_TYPE.TYPE_BATTLE]: {
    ...warState(HOME_COMMANDS),
    // A function, so the table is read at each call and need not be loaded before this module.
    rows: () => tableRows(res.Json.JSON_unionbattle),
    title: 'word/gongchengzhan1.png',
    scene: 'res/ui/gongcheng_bg.png',
    hasZones: false,
    fight: FIGHT_TYPE.TYPE_GANGBATTLE,
    map: {
      screen: UI_Name_GangBattleMap,
      painting: 'res/wordmap_lm.png',
      sites: 'home',
      bannerWidth: 160,
      declareWidth: 191,
      controlsY: 58,
    },
  },
  [GANG_UI_TYPE.TYPE_SERVER]: {
    ...warState(CROSS_COMMANDS),
    // A table of its own: ids from this war must be looked up in these rows.
    rows: () => tableRows(res.Json.JSON_unionbattlewhole),
    title: 'word/kuafuzhan.png',
    scene: 'res/ui/gongcheng_kuafu_bg.png',
    hasZones: true,
    fight: FIGHT_TYPE.TYPE_GANGBATTLESERVER,
    map: {
      screen: UI_Name_GangBattleServerMap,
      painting: 'res/wordmap_ss.png',
      sites: 'realm',
      bannerWidth: 210,
      declareWidth: 210,
      controlsY: 38,
    },
  },
} as const;

/**
 * A union of both wars, so only what both define can be read without telling them apart. `as
 * const` keeps `sites` to its two literal names, by which `SITES` is indexed.
 */
export type Mode = (typeof MODES)[GANG_UI_TYPE];
