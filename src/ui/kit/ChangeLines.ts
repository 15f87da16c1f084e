/*
 * Shows statistics as rows of name, present value, arrow and coming value. ChangeLines fixes its
 * height and makes all its rows in the constructor; show hands each row the change at the same
 * index and hides the rest. A row remembers nothing but its label texts, and compares new values
 * with those to decide whether to leap.
 */
import { Box, Ease, Label, Picture, type Placement, stopTweens, tween } from '@/engine';
import { COLOR, LOOK } from './looks';
import { TEXT_AT_LIMIT } from './texts';

export interface Change {
  name: string;
  now: string | number;
  /** Absent at the limit. */
  after?: string | number;
}

export interface ChangeLinesOptions extends Placement {
  /** The card is as high as so many lines; fewer stand in its middle. */
  lines: number;
  /** Above the two columns. */
  heads?: readonly [now: string, after: string];
  /** For a step back: what comes is less. */
  falls?: boolean;
}

const LINE = 38;
const PADDING = 14;
/** The middles of the columns, as shares of the width. */
const COLUMN = { now: 0.39, arrow: 0.59, after: 0.8, width: 0.3 };

/**
 * Anchored at its middle: at a width of 560 the present value is centred at about 218 and the
 * coming one at 448, each 168 wide.
 */
const column = (width: number, middle: number) =>
  ({ x: width * middle, y: LINE / 2, width: width * COLUMN.width, align: 'center', anchor: 0.5 }) as const;

class Line extends Box {
  readonly img_rule = this.add(new Picture('tongyong/divider.png', { x: 16, width: this.width - 32, height: 2 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.value, color: COLOR.faint, x: 26, width: this.width * 0.2, height: LINE }),
  );
  readonly lab_now = this.add(new Label('', { ...LOOK.row, size: 22, ...column(this.width, COLUMN.now) }));
  readonly img_arrow = this.add(
    new Picture('', { x: this.width * COLUMN.arrow, y: LINE / 2, height: 22, anchor: 0.5 }),
  );
  readonly lab_after = this.add(new Label('', { ...LOOK.row, size: 22, ...column(this.width, COLUMN.after) }));

  show({ name, now, after }: Change, falls: boolean) {
    // Must run before the labels are overwritten, as they hold the previous state. The name has to
    // match too, so a row that now shows another statistic does not leap, nor does a fresh row,
    // whose name is still empty.
    if (name === this.lab_name.text && String(now) !== this.lab_now.text) this.leap();
    // A strict comparison: 100 and "100" count as a change, so give both values in the same type.
    const changes = after !== undefined && after !== now;
    this.lab_name.text = name;
    this.lab_now.text = now;
    this.img_arrow.skin = falls ? 'tongyong/xiaojiantou_hong.png' : 'tongyong/xiaojiantou_lv.png';
    this.img_arrow.visible = after !== undefined;
    this.img_arrow.alpha = changes ? 1 : 0.3;
    this.lab_after.text = after ?? TEXT_AT_LIMIT;
    const changed = falls ? COLOR.loss : COLOR.gain;
    this.lab_after.color = changes ? changed : COLOR.faint;
  }

  private leap() {
    // Ends a leap still under way, so that two quick changes do not pull at the same scale.
    stopTweens(this.lab_now);
    this.lab_now.scale.set(1.35);
    tween(this.lab_now, { scale: 1 }, 260, { ease: Ease.circOut });
  }
}

/** Statistics now and after a step, on a card. A value leaps when it changes. */
export class ChangeLines extends Box {
  private readonly lines: Line[];
  private readonly falls: boolean;
  private readonly firstLine: number;

  constructor({ lines, heads, falls = false, ...place }: ChangeLinesOptions) {
    // Five lines with heads come to 6 * 38 + 28 = 256. The height is spread last, so a caller
    // cannot set it.
    super({ width: 560, ...place, height: (lines + (heads ? 1 : 0)) * LINE + 2 * PADDING });
    const { width, height } = this;
    this.falls = falls;
    this.firstLine = PADDING + (heads ? LINE : 0);
    this.add(new Picture('tongyong/card.png', { width, height }));
    for (const [index, text] of heads?.entries() ?? []) {
      const place = { ...column(width, index ? COLUMN.after : COLUMN.now), y: PADDING + LINE / 2 - 2 };
      this.add(new Label(text, { ...LOOK.heading, size: 23, color: COLOR.cinnabar, ...place }));
    }
    this.lines = Array.from({ length: lines }, (_, index) => {
      const line = this.add(new Line({ name: String(index), width, height: LINE, visible: false }));
      // The first row has a rule above it only where heads stand there to be divided from it.
      line.img_rule.visible = index > 0 || heads !== undefined;
      return line;
    });
  }

  show(changes: readonly Change[]) {
    // Three changes on a card of five lines start 38 lower, half of the two empty lines. With more
    // changes than lines the offset stays 0, and the surplus is not shown.
    const top = this.firstLine + (Math.max(0, this.lines.length - changes.length) * LINE) / 2;
    for (const [index, line] of this.lines.entries()) {
      const change = changes[index];
      line.visible = change !== undefined;
      line.y = top + index * LINE;
      if (change) line.show(change, this.falls);
    }
  }
}
