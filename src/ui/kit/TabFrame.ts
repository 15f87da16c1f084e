import type { TIP_TYPE } from '@/core/tipTypes';
import type { FUNCTION_OPEN } from '@/core/unlocks';
import { Box } from '@/engine';
import { gameData, TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import {
  createUIByName,
  Dialog,
  type ScreenArguments,
  type ScreenName,
  type ScreenOf,
  UI_SHOW_TYPE,
  UI_ZORDER,
  type View,
  whenAnswered,
} from '../screens';
import { Board, backdrop } from './Board';
import { btnAddClick } from './buttons';
import { checkFunctionIsOpen, showRules } from './navigation';
import { TabBar } from './TabBar';

/** Builds a screen that is a page of another. */
export const pageNamed = <Name extends ScreenName>(name: Name, ...args: ScreenArguments<Name>) =>
  createUIByName(name, UI_SHOW_TYPE.TYPE_NONE, UI_ZORDER.ZORDER_SecondMenuUI, ...args);

/**
 * Holds one page at a time. The old one has ended, with all that it watched and asked, before the next is made, but stays in
 * sight until that has its first answers, or these are slow to come.
 */
export class PageHost extends Box {
  page?: View;

  show(make: () => View | null | undefined) {
    const old = this.page;
    old?.release();
    // A tap that comes before it has gone means nothing any more.
    if (old) old.eventMode = 'none';
    const page = make();
    this.page = page && !page.destroyed ? this.add(page) : undefined;
    this.page?.waitForAnswers();
    if (!old) return;
    if (this.page) this.page.visible = false;
    const swap = () => {
      old.destroy();
      if (this.page) this.page.visible = true;
    };
    whenAnswered(this, swap, () => this.page?.patience() ?? 0);
  }

  /** The page, if it is the screen of that name. */
  named<Name extends ScreenName>(name: Name) {
    return this.page?.name === name ? (this.page as ScreenOf<Name>) : undefined;
  }
}

export interface Tab {
  label: string;
  /** Made anew at every visit: `() => pageNamed(UI_Name_RuneLv, rune)`. */
  page(): View | null;
  /** The dot shows while any of these is lit. */
  red?: readonly TIP_TYPE[] | (() => boolean);
  /** Until then the tab is grey, and tells the level that it takes. */
  unlock?: FUNCTION_OPEN;
}

/** The part of the stage that belongs to a page of a `TabFrame`. */
export const PAGE_AREA = { x: 40, y: 190, width: 560, height: 728 };

const TAB_WIDTH = 180;

/** A tall window with tabs along its foot, each with a page. Its `init` only calls `host`. */
export class TabFrame extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly btn_close: Board['btn_close'];
  readonly pages = this.add(new PageHost({ depth: 1 }));
  tab_page?: TabBar;

  /** With `help`, the board has the button that shows the screen's rules. A lower `top` is for lower pages. */
  constructor({ title, help, top = 140 }: { title: string; help?: boolean; top?: number }) {
    super();
    this.board = this.add(new Board({ x: 16, y: top, width: 608, height: 1006 - top, title, help }));
    this.btn_close = this.board.btn_close;
    btnAddClick(this.board.btn_help, () => showRules(this));
  }

  /** A start that is locked or does not exist is the first tab. */
  host(tabs: readonly Tab[], start = 0) {
    const width = Math.min(PAGE_AREA.width - 36, tabs.length * TAB_WIDTH);
    const labels = tabs.map(({ label }) => label);
    const bar = this.add(new TabBar(labels, { x: this.width / 2, y: 984, width, height: 56, anchor: [0.5, 1] }));
    const isOpen = (index: number, prompt = false) => {
      const tab = tabs[index];
      return tab !== undefined && (tab.unlock === undefined || checkFunctionIsOpen(tab.unlock, prompt));
    };
    this.tab_page = bar;
    bar.mayChoose = (index) => isOpen(index, true);
    bar.onSelect = (index) => this.pages.show(() => tabs[index]?.page());
    this.watchAll([TipRedPoints, gameData.game.playerLv], () => {
      bar.showRedPoints(tabs.map(({ red = [] }) => (typeof red === 'function' ? red() : red.some(getIsRed))));
      for (const [index, tab] of bar.tabs.entries()) tab.grey = !isOpen(index);
    });
    bar.select(isOpen(start) ? start : 0);
  }
}
