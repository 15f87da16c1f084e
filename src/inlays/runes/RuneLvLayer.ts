/*
 * Raises a rune's level by feeding it ticked entries. Ticking only changes the forecast on the
 * progress bar, and nothing is spent until the button sends the material. The answer names what
 * was consumed, and those entries are taken out of the loaded pages. The rune's new level comes
 * separately through the watched subject, which redraws the page and clears the ticks.
 */
import type { RuneEntry } from '@/core/bag/entries';
import {
  entriesConsumed,
  expNeeded,
  type FeedEntry,
  isAtTopLevel,
  materialOf,
  RUNE_LVOP_TYPE,
  RUNE_TAB_TYPE,
  runeCostRow,
} from '@/core/bag/runes';
import { format } from '@/core/format';
import { sumOf } from '@/core/numbers';
import { Label } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LimitCard } from '@/ui/kit/LimitCard';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TickPicker } from '@/ui/kit/Picker';
import type { PagedList } from '@/ui/kit/pagedList';
import { screen, UI_Name_RuneLv, View } from '@/ui/screens';
import { runeSubject } from '../state';
import { CHANGE_HEADS, NOT_GROWN, runeChanges, runeMaterialPages } from './culture';
import { CMD_RUNE_LV } from './messages';
import { RuneStage } from './RuneStage';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RuneLvLayer: RuneLvLayer;
  }
}

/**
 * Serves both the wording of the check box and the number it ticks, so the two cannot disagree.
 */
const TICKED_AT_ONCE = 10;
/**
 * The middle line shared by both level labels. The bar has height 24 and starts 12 above it, at
 * 250, to lie on the same line.
 */
const FOOT = { y: 262, anchor: 0.5 };

/** Feeds a rune with paper and other runes. */
export class RuneLvLayer extends View {
  readonly stage = this.add(new RuneStage('low'));
  readonly lab_curlv = this.stage.add(new Label('', { ...LOOK.menu, ...FOOT, color: COLOR.gold, x: 58 }));
  readonly prg_exp = this.stage.add(new Bar('green', { x: 98, y: FOOT.y - 12, width: 324, height: 24 }));
  readonly lab_maxlv = this.stage.add(new Label('', { ...LOOK.scene, ...FOOT, size: 19, x: 486 }));
  readonly changes = this.add(new ChangeLines({ x: 40, y: 486, lines: 1, heads: CHANGE_HEADS }));
  readonly list_array = this.add(
    new TickPicker<FeedEntry>({
      x: 40,
      y: 596,
      width: 560,
      height: 250,
      columns: 6,
      empty: texts.TEXT_RUNE_NO_FEED,
      // Each entry stands for a single piece, so the count is hidden.
      face: ({ type, id }) => ({ type, id, num: 1, hidesCount: true }),
    }),
  );
  readonly chk_select = this.add(new CheckBox(format(texts.TEXT_RUNE_LV_INFO3, TICKED_AT_ONCE), { x: 52, y: 885 }));
  readonly img_max = this.add(new LimitCard('', { y: 596, height: 322 }));
  readonly btn_lv = this.add(new TextButton(texts.TEXT_RUNE_LV_INFO6, 'gold', { x: 506, y: 885, width: 180 }));

  override init(record: RuneEntry) {
    const { list_array: grid } = this;
    const rune = runeSubject(this, record);
    const pages = grid.showPages(runeMaterialPages(this, RUNE_TAB_TYPE.TYPE_LV, record));
    // Remembers what the box ticked, so that clearing it takes back those entries and leaves the
    // ones ticked by hand.
    let tickedByBox: readonly FeedEntry[] = [];
    this.chk_select.onChange = (selected) => {
      if (selected) tickedByBox = grid.tickMore(TICKED_AT_ONCE);
      else grid.untick(tickedByBox);
    };
    // Reads the subject at each tick, because `record` keeps the level and experience from the
    // time of opening.
    grid.onTick = () => this.drawProgress(rune.get());
    btnAddClick(this.btn_lv, () => this.buttonLv(record, pages), 'again');
    this.watch(rune, (now) => this.draw(now));
  }

  /**
   * Resets the page to the rune's present state. The bar is not touched here; it is drawn by
   * `drawProgress`, which hangs on the grid's `onTick`.
   */
  private draw(rune: RuneEntry) {
    const isAtTop = isAtTopLevel(rune);
    // A missing cost row gives a limit of 0 instead of an error.
    const limit = format(texts.TEXT_RUNE_LEVEL, runeCostRow(rune)?.lvlimit ?? 0);
    this.stage.show(rune);
    // Compares with a copy one level higher; at the top there is no second value to compare with.
    this.changes.show(runeChanges(rune, isAtTop ? undefined : { ...rune, lv: rune.lv + 1 }));
    this.lab_curlv.text = format(texts.TEXT_RUNE_LEVEL, rune.lv);
    this.lab_maxlv.text = isAtTop ? limit + texts.TEXT_RUNE_LV_INFO5 : texts.TEXT_RUNE_LV_INFO4 + limit;
    this.img_max.visible = isAtTop;
    // The limit card covers the place of the grid and its controls, so just one of the two is
    // visible at a time.
    for (const control of [this.list_array, this.chk_select, this.btn_lv]) control.visible = !isAtTop;
    this.chk_select.selected = false;
    // The ticks belonged to the rune's earlier state, and their entries may already have been
    // consumed.
    this.list_array.ticked = [];
  }

  private drawProgress(rune: RuneEntry) {
    const added = sumOf(this.list_array.ticked, ({ exp }) => exp);
    // The bar is cut off at full, but the text keeps the true sum. With 30 held, 50 ticked and 60
    // needed it is drawn at 60 of 60 and reads "80/60". At the top level the sum counts as 0.
    const gathered = isAtTopLevel(rune) ? 0 : rune.exp + added;
    const needed = expNeeded(rune);
    // Gold marks a forecast, green what the rune already has.
    this.prg_exp.tone = added > 0 ? 'gold' : 'green';
    this.prg_exp.show(Math.min(gathered, needed), needed, `${gathered}/${needed}`);
  }

  private buttonLv({ uniqueid }: RuneEntry, pages: PagedList<FeedEntry>) {
    const ticked = new Set(this.list_array.ticked);
    // Filters the loaded entries by the ticks, so the material follows the order of the list and
    // not the order of ticking.
    const material = materialOf(pages.entries.filter((entry) => ticked.has(entry)));
    // An empty choice is answered with a tip and no request.
    if (material.length === 0) return showTipLayer(texts.TEXT_RUNE_MSG0);
    this.ask(
      CMD_RUNE_LV,
      { uniqueid, operation: RUNE_LVOP_TYPE.TYPE_LV, material },
      {
        ...NOT_GROWN,
        done: ({ consumed }) => {
          // Anything but an array in `consumed` counts as nothing consumed, and the list stays as
          // it is.
          const gone = new Set(entriesConsumed(pages.entries, Array.isArray(consumed) ? consumed : []));
          // The entries come from `pages.entries` itself, so comparing them by identity is enough.
          pages.remove((entry) => gone.has(entry));
          this.stage.celebrate();
        },
      },
    );
  }
}
screen(UI_Name_RuneLv, RuneLvLayer);
