/** The six buttons of the bottom menu. */
import { TIP_TYPE as TIP } from '@/core/tipTypes';
import { FUNCTION_OPEN as FUNC } from '@/core/unlocks';
import * as screens from '@/ui/screens/names';
import { all, any, listed, red, unlocked } from './conditions';
import { type Entry, face, link } from './entry';

/**
 * The numbers serve as the keys of `MENU` and as the values that `MAIN_UIS_NAME` gives for a
 * screen, so both tables follow when a number changes here.
 */
export const BTN_TYPE = { TYPE_HERO: 0, TYPE_BAG: 1, TYPE_CALL: 2, TYPE_MIX: 3, TYPE_CITY: 4, TYPE_GANG: 5 } as const;
/**
 * The union of 0 to 5, under the same name as the object. `MENU` is a `Record` over it, so a
 * button added above without an entry there does not compile.
 */
export type BTN_TYPE = (typeof BTN_TYPE)[keyof typeof BTN_TYPE];

/** The button that stands for a screen. */
export const MAIN_UIS_NAME: Readonly<Record<string, BTN_TYPE | undefined>> = {
  [screens.UI_Name_Role]: BTN_TYPE.TYPE_HERO,
  [screens.UI_Name_Bag]: BTN_TYPE.TYPE_BAG,
  [screens.UI_Name_Summon]: BTN_TYPE.TYPE_CALL,
  [screens.UI_Name_Mix]: BTN_TYPE.TYPE_MIX,
  [screens.UI_Name_MainCity]: BTN_TYPE.TYPE_CITY,
  [screens.UI_Name_GangMain]: BTN_TYPE.TYPE_GANG,
  [screens.UI_Name_GangSelect]: BTN_TYPE.TYPE_GANG,
};

/**
 * What a menu button has beyond an ordinary entry: a second picture of its word, as a full path
 * that `tab` builds.
 */
export interface MenuEntry extends Entry {
  selectedWord: string;
}

/**
 * Takes bare file names. For the hero button, `menu_hero` and `word_wujiang_1` go to `face`, and
 * `word_wujiang_2` becomes `word/word_wujiang_2.png`.
 */
const tab = (icon: string, word: string, selected: string) => ({
  ...face(icon, word),
  selectedWord: `word/${selected}.png`,
});

/**
 * Each `red` is a rule over the situation, built from tip types and sometimes from a plain field
 * such as `canLevy`. Mix and gang name their function twice: `unlock` belongs to the entry itself,
 * while `unlocked` inside `all` keeps a red point from lighting a button whose function is still
 * closed. The gang button opens 'alliance' and not one fixed link; two screens map to it above.
 */
export const MENU: Readonly<Record<BTN_TYPE, MenuEntry>> = {
  [BTN_TYPE.TYPE_HERO]: {
    ...tab('menu_hero', 'word_wujiang_1', 'word_wujiang_2'),
    red: any(
      listed(TIP.TYPE_HERO_LVUP, TIP.TYPE_HERO_SKILLUP, TIP.TYPE_EQUIP_LVUP, TIP.TYPE_HERO_ADD, TIP.TYPE_EQUIP_AUTO),
      red(TIP.TYPE_HERO_HELPADD, TIP.TYPE_GEM_EQUIP, TIP.TYPE_RUNE_EQUIP, TIP.TYPE_GEM_MIX),
    ),
    opens: link(screens.UI_Name_Role),
  },
  [BTN_TYPE.TYPE_BAG]: {
    ...tab('menu_bag', 'word_beibao_1', 'word_beibao_2'),
    red: red(TIP.TYPE_ITEM_USE),
    opens: link(screens.UI_Name_Bag),
  },
  [BTN_TYPE.TYPE_CALL]: {
    ...tab('menu_summon', 'word_zhaohuan_1', 'word_zhaohuan_2'),
    red: red(TIP.TYPE_HERO_SUMMON, TIP.TYPE_EQUIP_SUMMON),
    opens: link(screens.UI_Name_Summon),
  },
  [BTN_TYPE.TYPE_MIX]: {
    ...tab('menu_mix', 'hecheng1', 'hecheng2'),
    unlock: FUNC.TYPE_合成,
    red: all(unlocked(FUNC.TYPE_合成), red(TIP.TYPE_HERO_MIX, TIP.TYPE_EQUIP_MIX)),
    opens: link(screens.UI_Name_Mix),
  },
  [BTN_TYPE.TYPE_CITY]: {
    ...tab('menu_city', 'word_zhucheng_1', 'word_zhucheng_2'),
    red: any(
      ({ canLevy }) => canLevy,
      red(TIP.TYPE_OFFICAL_UPGRADE, TIP.TYPE_OFFICAL_GET, TIP.TYPE_ZL, TIP.TYPE_HB_REWARD, TIP.TYPE_HB_RAND),
      red(TIP.TYPE_TSZF, TIP.TYPE_TSCZ, TIP.TYPE_CGYX),
    ),
    opens: link(screens.UI_Name_MainCity),
  },
  [BTN_TYPE.TYPE_GANG]: {
    ...tab('menu_alliance', 'lianmengxiaozi', 'lianmengxiaozi1'),
    unlock: FUNC.TYPE_联盟,
    red: all(
      unlocked(FUNC.TYPE_联盟),
      any(
        ({ hasBestAllianceReward }) => hasBestAllianceReward,
        red(TIP.TYPE_GANG_APPLY, TIP.TYPE_GANG_JUXIAN, TIP.TYPE_GANG_BOX, TIP.TYPE_GANG_XUNCHA),
        red(TIP.TYPE_GANG_BOSS_TIMES, TIP.TYPE_GANG_BOSS_REWARD),
        red(TIP.TYPE_GANG_BATTLE, TIP.TYPE_GANG_SERVER_BATTLE, TIP.TYPE_GANG_BEST),
      ),
    ),
    opens: 'alliance',
  },
};

/** The siege war wants a sign-up or a declaration. */
export const siegeCalls = red(TIP.TYPE_GANG_BATTLE_BM, TIP.TYPE_GANG_BATTLE_XZ);
