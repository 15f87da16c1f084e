import { ScrollBoard } from '@/ui/kit/ScrollBoard';
import { screen } from '@/ui/screens';
import * as screens from '@/ui/screens/names';
import * as pages from './texts';

/** The first kind of war that the alliance's war screen shows; any other is fought across servers. */
const SIEGE_WAR = 0;

const RULES: Partial<Record<string, () => string>> = {
  [screens.UI_Name_Arena]: pages.TEXT_DES_JJC,
  [screens.UI_Name_PDPL]: pages.TEXT_DES_PDPL,
  [screens.UI_Name_Tflb]: pages.TEXT_DES_TFLB,
  [screens.UI_Name_Bwly_Ready]: pages.TEXT_DES_BWLY,
  [screens.UI_Name_Bwly_Battle_All]: pages.TEXT_DES_BWLY,
  [screens.UI_Name_Bwly_Battle]: pages.TEXT_DES_BWLY,
  [screens.UI_Name_GangContribute]: pages.TEXT_DES_LMJX,
  [screens.UI_Name_GangBoss]: pages.TEXT_DES_LMBOSS,
  [screens.UI_Name_GangBest]: pages.TEXT_DES_ZQLM,
  [screens.UI_Name_GangBattleMain]: pages.TEXT_DES_KFZH,
  [screens.UI_Name_OfferMain]: pages.TEXT_DES_HUANGBANG,
  [screens.UI_Name_ActionQQL]: pages.TEXT_DES_QQL,
  [screens.UI_Name_ActionFJTX]: pages.TEXT_DES_FJTX,
  [screens.UI_Name_Recruit]: pages.TEXT_DES_ZL,
  [screens.UI_Name_RoleZhuZhan]: pages.TEXT_DES_ZHUZHAN,
  [screens.UI_Name_Bwdh]: pages.TEXT_DES_BWDH,
  [screens.UI_Name_XMZ_Map]: pages.TEXT_DES_XMZ,
  [screens.UI_Name_Bwzq]: pages.TEXT_DES_BWZQ,
  [screens.UI_Name_Summon]: pages.TEXT_DES_CHOUJIANG,
  [screens.UI_Name_ActionZHXY]: pages.TEXT_DES_XIYOUZHAOHUAN,
  [screens.UI_Name_YGZB]: pages.TEXT_DES_YGZB,
  [screens.UI_Name_CGYX]: pages.TEXT_DES_CGYX,
  [screens.UI_Name_LSZC]: pages.TEXT_DES_LSZC,
  [screens.UI_Name_ActionHLZP]: pages.TEXT_DES_HLZP,
  [screens.UI_Name_NewGangBattle]: pages.TEXT_DES_XKFZ,
  [screens.UI_Name_TXDYMain]: pages.TEXT_DES_TXDY,
  [screens.UI_Name_QFZBMain]: pages.TEXT_DES_QFZB,
};

/** These show the server's list of regions instead of rules. */
const REGION_LISTS: readonly string[] = [screens.UI_Name_GangBattleFenqu, screens.UI_Name_ActionXFPH];

/** The pages are spaced for a taller pane than ours: none begins with empty lines, and one is enough between rules. */
const tightened = (page: string) => page.replace(/^(<Br\/>)+/, '').replace(/(<Br\/>){3,}/g, '<Br/><Br/>');

declare module '@/ui/screens' {
  interface Screens {
    DescriptionLayer: DescriptionLayer;
  }
}

export class DescriptionLayer extends ScrollBoard {
  /** `feature` is the name of the screen that asks. */
  override init(feature = '', extra?: number | string) {
    if (REGION_LISTS.includes(feature)) return this.fill('word/fenquzi.png', String(extra ?? ''));
    if (feature && !RULES[feature]) console.error(`${feature} has no page of rules`);
    const isSiege = feature === screens.UI_Name_GangBattleMain && extra === SIEGE_WAR;
    this.fill('word/tishi.png', tightened(isSiege ? pages.TEXT_DES_LMZH() : (RULES[feature]?.() ?? '')));
  }
}

screen(screens.UI_Name_Des, DescriptionLayer);
