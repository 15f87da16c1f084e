/*
 * Shows a row of activity tabs with the chosen activity's page below. Opening it lists the open
 * activities of one kind and selects one; from then on selectObject swaps the page and refills the
 * row. What a tab opens, when it has a dot and which art it needs come from the tab registry. The
 * list is read only at opening, so an index keeps its meaning while the window is open.
 */
import { ACTIONLAYER_TYPE } from '@/core/activityKinds';
import { Box, clock, List, Picture, Timeline } from '@/engine';
import { gameFirstRed, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { addRedDot } from '@/ui/kit/redDot';
import { REFUSAL } from '@/ui/kit/refusals';
import { moveByArrows } from '@/ui/kit/rowArrows';
import { PageHost } from '@/ui/kit/TabFrame';
import { Dialog, firstArt, screen, UI_Name_ActionBg } from '@/ui/screens';
import type { ActivityRow } from '../tables';
import { ACTIVITY_ATLAS, listedActivities, tabOf } from './tabs';

declare module '@/ui/screens' {
  interface Screens {
    ActionBgLayer: ActionBgLayer;
  }
}

const CELL = { width: 102, height: 106 };
const IN_SIGHT = 5;
/**
 * Five cells of 102 make 510, so the row runs from 65 to 575 and fits between the arrows at 57 and
 * 583.
 */
const ROW = { x: 65, y: 178, width: IN_SIGHT * CELL.width, height: CELL.height };

/**
 * Either a red point or an unspent first visit is enough for a dot. An activity without a
 * registered tab has none.
 */
function isRed(type: number) {
  const { red, firstVisit } = tabOf(type) ?? {};
  return (red !== undefined && getIsRed(red)) || (firstVisit !== undefined && gameFirstRed.get()[firstVisit]);
}

class TabCell extends Box {
  readonly btn_bg = this.add(new Box({ ...CELL, x: CELL.width / 2, y: CELL.height / 2, anchor: 0.5 }));
  private readonly middle = { x: CELL.width / 2, y: 46, anchor: 0.5 };
  readonly img_select = this.btn_bg.add(new Picture('activities/tab_light.png', this.middle));
  readonly img_ground = this.btn_bg.add(new Picture('tongyong/medallion_dark.png', this.middle));
  readonly img_icon = this.btn_bg.add(new Picture('', { ...this.middle, y: 44, height: 54 }));
  readonly img_text = this.btn_bg.add(new Picture('', { ...this.middle, y: 88 }));
  readonly img_red = addRedDot(this.btn_bg, { x: 80, y: 18 });

  constructor() {
    super(CELL);
    // The pulse is started once and loops on; show only reveals or hides the picture.
    new Timeline(this, 4).track(this.img_select, { scale: { 0: 0.9, 1: 1.1, 2: 0.9 } }).play({ loop: true });
  }

  show({ type, icon, word }: ActivityRow, selected: boolean) {
    this.img_icon.skin = icon;
    this.img_text.skin = word;
    this.img_ground.skin = `tongyong/medallion_${selected ? 'red' : 'dark'}.png`;
    this.img_select.visible = selected;
    this.img_red.visible = isRed(type);
  }
}

/** The activity menu and the welfare menu: a row of tabs, fixed when it opens, above the panel of the chosen one. */
export class ActionBgLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, plaque: 'medium' }));
  readonly btn_close = this.board.btn_close;
  readonly img_row = this.add(new Picture('tongyong/well.png', { ...ROW, x: 44, width: 552 }));
  readonly list_select = this.add(new List(() => new TabCell(), { ...ROW, direction: 'horizontal', centred: true }));
  readonly img_leftarrow = this.add(new Picture('tongyong/chevron.png', { x: 57, y: 226, anchor: 0.5, angle: 180 }));
  readonly img_rightarrow = this.add(new Picture('tongyong/chevron.png', { x: 583, y: 226, anchor: 0.5 }));
  readonly pages = this.add(new PageHost());
  private actList: ActivityRow[] = [];
  /**
   * No tab is chosen at first. With 0 here, choosing the first tab would count as choosing it
   * again and would show no page.
   */
  selectIndex = -1;

  /**
   * Without a type the first open activity is chosen. If the wanted one is not open, or none is,
   * the window refuses and closes before any watcher or timer is started.
   */
  override init(kind: number = ACTIONLAYER_TYPE.TYPE_WELFARE, type?: number) {
    this.actList = listedActivities(kind);
    const first = this.actList.findIndex((row) => type === undefined || row.type === type);
    if (first < 0) {
      REFUSAL.closed();
      this.close();
      return;
    }
    this.board.title = kind === ACTIONLAYER_TYPE.TYPE_ACTION ? 'word/huodongzi.png' : 'word/fulizi.png';
    this.selectObject(first);
    // Comes after selectObject, which fills the row, so a redraw has cells and a callback to run.
    // It brings the dots up to date without touching the page.
    this.watchAll([TipRedPoints, gameFirstRed], () => this.list_select.redraw());
    // Puts the chosen tab in the middle where it can: for index 6 the row starts at 4 and shows 4
    // to 8. Near the start it stays at 0.
    this.list_select.scrollToIndex(Math.max(0, first - Math.floor(IN_SIGHT / 2)));
    moveByArrows(this.list_select, this.img_leftarrow, this.img_rightarrow);
    this.update();
    clock.loop(this, 100, this.update);
    this.prefetch(this.actList.flatMap((row) => tabOf(row.type)?.art ?? []));
  }

  /**
   * An index outside the list and the tab already chosen are both ignored, so a second tap does
   * not build the page anew.
   */
  selectObject(index: number) {
    const row = this.actList[index];
    if (!row || index === this.selectIndex) return;
    this.selectIndex = index;
    const tab = tabOf(row.type);
    const flag = tab?.firstVisit;
    // Cleared before the row is filled, so isRed no longer counts the first visit when the cells
    // are drawn.
    if (flag) gameFirstRed.update((flags) => ({ ...flags, [flag]: false }));
    this.list_select.fill(this.actList, (cell, listed, at) => {
      cell.show(listed, at === index);
      btnAddClick(cell.btn_bg, () => this.selectObject(at));
    });
    this.pages.show(() => tab?.page());
  }

  /**
   * With 8 tabs scrolled by 204, the first in sight is 2: the left arrow shows because 2 is above
   * 0, the right one because 2 is below 8 - 5. With five tabs or fewer the right arrow stays
   * hidden.
   */
  private update() {
    const firstInSight = Math.round(this.list_select.scrollX / CELL.width);
    this.img_leftarrow.visible = firstInSight > 0;
    this.img_rightarrow.visible = firstInSight < this.actList.length - IN_SIGHT;
  }
}
screen(UI_Name_ActionBg, ActionBgLayer);
// Follows the choice made in init: when the type has no tab, the art is that of the first open
// activity.
firstArt(UI_Name_ActionBg, (kind = ACTIONLAYER_TYPE.TYPE_WELFARE, type = 0) => [
  ACTIVITY_ATLAS,
  ...((tabOf(type) ?? tabOf(listedActivities(kind)[0]?.type ?? 0))?.art ?? []),
]);
