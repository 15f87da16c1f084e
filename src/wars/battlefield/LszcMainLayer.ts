/*
 * Puts the looting tab and the boss tab into one dialog and opens it on the bosses. Selecting a
 * tab makes its panel ask for its state, so a panel left unvisited asks nothing on opening. The
 * red dots on the panels' buttons are set here too, and the tabs repeat them.
 */
import { TIP_TYPE } from '@/core/tipTypes';
import { TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { showRules } from '@/ui/kit/navigation';
import { TabBar } from '@/ui/kit/TabBar';
import { Dialog, firstArt, screen, UI_Name_LSZC } from '@/ui/screens';
import { bossTabArt, FIELD, GROUND, LOOTING_FIELD, TITLE } from './art';
import { BossPanel } from './BossPanel';
import { LSZC_TYPE } from './modes';
import { ResourcePanel } from './ResourcePanel';
import { TEXT_LSZC_TAB_LABS } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LszcMainLayer: LszcMainLayer;
  }
}

export class LszcMainLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 12, y: 100, width: 616, height: 920, title: TITLE, help: true }));
  readonly tab_sel = this.add(new TabBar(TEXT_LSZC_TAB_LABS, { x: 110, y: FIELD.y - 56, width: 420, height: 56 }));
  readonly img_res = this.add(new ResourcePanel());
  readonly img_boss = this.add(new BossPanel());

  override init() {
    const { tab_sel, img_res, img_boss } = this;
    const panels = [img_res, img_boss];
    // Must come before the first selection: `init` empties the state that the panel's request is
    // to fill.
    for (const panel of panels) panel.init();
    btnAddClick(this.board.btn_help, () => showRules(this));
    this.prefetch([LOOTING_FIELD, ...Object.values(GROUND)]);

    // The selected index picks the panel, so this order has to agree with both `LSZC_TYPE` and the
    // captions.
    tab_sel.panels = panels;
    tab_sel.onSelect = (selected) => {
      // The looting background is set only when its tab is chosen.
      if (selected === LSZC_TYPE.TYPE_RES) img_res.img_bg.skin = LOOTING_FIELD;
      panels[selected]?.sendCmd();
    };
    // A player without a group is sent back to the bosses.
    img_res.onNoGroup = () => tab_sel.select(LSZC_TYPE.TYPE_BOSS);
    // Comes after `onSelect` is assigned, since it is that handler that asks for the bosses'
    // state.
    tab_sel.select(LSZC_TYPE.TYPE_BOSS);

    this.watch(TipRedPoints, () => {
      img_res.img_red3.visible = getIsRed(TIP_TYPE.TYPE_LSZC_RES);
      img_boss.btn_kill.img_red.visible = getIsRed(TIP_TYPE.TYPE_LSZC_BOSS);
      // In the order of the tabs, looting first.
      tab_sel.showRedPoints([img_res.img_red3.visible, img_boss.btn_kill.img_red.visible]);
    });
  }
}
screen(UI_Name_LSZC, LszcMainLayer);
firstArt(UI_Name_LSZC, bossTabArt);
