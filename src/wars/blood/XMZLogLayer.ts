/*
 * Shows who attacked a city and how often, one city at a time, with tabs and arrows to change the
 * city. Taps and arrows both end in select, which redraws the tabs and header and restarts the
 * pager. The pager calls fetch, and the answer feeds both the attack count and the rows. The field
 * selected is what fetch reads to know the city, so it has to be set before the pager restarts.
 */
import { format } from '@/core/format';
import { Box, Button, clock, Label, List, Picture } from '@/engine';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PagedList, type PageRequest } from '@/ui/kit/pagedList';
import { anyOf } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_XMZ_Log, whenAnswered } from '@/ui/screens';
import { FIELD_PAINTING } from './art';
import { CMD_XMZ_CITY_LOG, type LogRow } from './messages';
import { bloodCities } from './tables';
import { TEXT_XMZ_LOG_LAB_1, TEXT_XMZ_LOG_LAB_2 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    XMZLogLayer: XMZLogLayer;
  }
}

const PAGE_SIZE = 20;
const BEFORE_MORE_MS = 500;
/**
 * The width holds exactly three tabs: 3 * 140 + 2 * 4 = 428. Change it together with TAB_WIDTH, or
 * the chosen tab no longer lands in the middle.
 */
const STRIP = { x: 106, y: 352, width: 428, height: 56, gapX: 4 };
const ARROW_Y = STRIP.y + STRIP.height / 2;
const TAB_WIDTH = 140;

const cityTab = () =>
  new Button('tongyong/tab.png', {
    width: TAB_WIDTH,
    height: STRIP.height,
    anchor: 0,
    look: { ...LOOK.menu, color: COLOR.muted },
    selectedSkin: 'tongyong/tab_selected.png',
    selectedLook: { color: COLOR.cream },
  });

class MemberLine extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly img_swords = this.add(
    new Picture('tongyong/zhengzhan.png', { x: 34, y: this.height / 2, width: 38, anchor: 0.5 }),
  );
  readonly lab_1 = this.add(new Label('', { ...LOOK.row, x: 64, width: 200, height: this.height }));
  readonly lab_2 = this.add(new Label('', { ...LOOK.body, x: 258, width: 260, height: this.height, align: 'right' }));

  /**
   * Someone without attacks is drawn faded: faint thin text and swords at a quarter of their
   * opacity. Both outcomes are set each time, so a line shown again with another row keeps nothing
   * of its old look.
   */
  show({ name, num }: LogRow) {
    this.lab_1.text = name;
    this.lab_2.text = format(TEXT_XMZ_LOG_LAB_2, num);
    this.lab_2.color = num > 0 ? COLOR.cinnabar : COLOR.faint;
    this.lab_2.restyle({ bold: num > 0 });
    this.img_swords.alpha = num > 0 ? 1 : 0.25;
  }
}

export class XMZLogLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 92, width: 608, height: 930, title: 'word/rizhi.png', painting: FIELD_PAINTING }),
  );
  readonly img_city = this.add(new Picture('', { x: 176, y: 326, width: 200, anchor: [0.5, 1] }));
  readonly img_name = this.add(
    new Picture('tongyong/band_red.png', { x: 430, y: 206, width: 320, height: 60, anchor: 0.5 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.name, size: 44, x: 430, y: 204, anchor: 0.5 }));
  private readonly img_tip = this.add(
    new Picture('tongyong/plate_soft.png', { x: 430, y: 268, width: 320, height: 44, anchor: 0.5 }),
  );
  readonly lab_tip = this.img_tip.add(
    new Label('', { ...LOOK.light, color: COLOR.gold, x: 10, width: 300, height: 44, align: 'center' }),
  );
  readonly lst_city = this.add(new List(cityTab, { ...STRIP, direction: 'horizontal' }));
  readonly btn_left = this.add(new Button('tongyong/arrow_left.png', { x: 72, y: ARROW_Y }));
  readonly btn_right = this.add(new Button('tongyong/xiaojiantou.png', { x: 568, y: ARROW_Y }));
  readonly lst_reward = this.add(
    new WellList((width) => new MemberLine({ width, height: 60 }), { x: 40, y: 408, width: 560, height: 586, gapY: 4 }),
  );
  private readonly pages = new PagedList<LogRow>({
    pageSize: PAGE_SIZE,
    fetch: (request) => this.fetch(request),
    // Redraws from all rows known so far, not only from the page that has just come.
    changed: () => this.lst_reward.fill(this.pages.known, (line, row) => line.show(row)),
  });
  /**
   * Matches no index, so the first select from init is not dropped as a repeat.
   */
  private selected = -1;
  /**
   * Undefined means that no answer has come yet; 0 is a real count and is shown as such.
   */
  private attacks?: number;

  override init(cityId?: number) {
    btnAddClick(this.btn_left, () => this.turnTo(this.selected - 1));
    btnAddClick(this.btn_right, () => this.turnTo(this.selected + 1));
    // Waits half a second at the end of the list before asking for more. The method itself is
    // handed over, not a new arrow function, because select cancels the timer by that same
    // reference.
    this.lst_reward.list.onEnd = () => clock.once(this, BEFORE_MORE_MS, this.loadMore);
    const index = bloodCities().findIndex(({ id }) => id === cityId);
    // An unknown or omitted city gives -1, which becomes the first city.
    this.turnTo(Math.max(0, index));
  }

  /**
   * Steps beyond either end find no city and are ignored, so the arrows need no check of their
   * own. The scroll puts the left neighbour at the strip's edge and the chosen tab in the middle:
   * index 3 scrolls to 2 * 144 = 288. For index 0 the target is -144, before the strip's start.
   */
  private turnTo(index: number) {
    if (!bloodCities()[index]) return;
    this.select(index);
    this.lst_city.scrollTo({ x: (index - 1) * (TAB_WIDTH + STRIP.gapX) }, 200);
  }

  /**
   * A tapped tab comes here directly and leaves the strip where it is; only turnTo scrolls.
   * Choosing the current city again does nothing, which spares a new request.
   */
  private select(index: number) {
    if (index === this.selected) return;
    this.selected = index;
    this.lst_city.fill(bloodCities(), (tab, { name }, at) => {
      tab.text = name;
      tab.selected = at === index;
      tab.onTap(() => this.select(at));
    });
    this.img_city.skin = bloodCities()[index]?.cityskin ?? '';
    this.lab_name.text = bloodCities()[index]?.name ?? '';
    this.btn_left.grey = index === 0;
    this.btn_right.grey = index === bloodCities().length - 1;
    // Forgets the last city's count, so that a draw before the new answer leaves the line empty
    // instead of showing a wrong number.
    this.attacks = undefined;
    whenAnswered(this, () => this.showAttacks());
    // A pending request for more was caused by scrolling in the last city. Left running, it would
    // ask for another page of the new one.
    clock.clear(this, this.loadMore);
    this.pages.restart();
  }

  private showAttacks() {
    this.lab_tip.text = this.attacks === undefined ? '' : format(TEXT_XMZ_LOG_LAB_1, this.attacks);
  }

  private loadMore() {
    this.pages.more();
  }

  /**
   * Takes the city from selected at the time of the call and falls back to id 0 if there is none.
   * The count comes with each page, so later pages refresh it too; the total is passed on to the
   * pager with the rows.
   */
  private fetch({ start, end, arrived, failed }: PageRequest<LogRow>) {
    this.ask(
      CMD_XMZ_CITY_LOG,
      { cityid: bloodCities()[this.selected]?.id ?? 0, start, end },
      {
        done: ({ attacks, total, rows }) => {
          this.attacks = attacks;
          this.showAttacks();
          arrived({ entries: rows, total });
        },
        other: anyOf({ failed: showError }, failed),
      },
    );
  }
}
screen(UI_Name_XMZ_Log, XMZLogLayer);
