import type { PointData, Text } from 'pixi.js';
import { Box, type Placement } from '../Box';
import { BASELINE, createText, measureText, writeText } from './lettering';
import { breakLines, type Line } from './lines';
import { ALIGN_SHARE, type Align, type FullLook, fullLook, type TextLook } from './look';
import type { Run } from './markup';

export interface TextOptions extends Placement, TextLook {
  align?: Align;
  valign?: 'top' | 'middle' | 'bottom';
  /** Breaks lines at the given width. Without it, a text that is too wide shrinks to fit. */
  wrap?: boolean;
  /** Space between lines. */
  leading?: number;
}

const LEADING = 5;

/** What labels and rich text share. A side that is not given follows the text; text beyond the height stays visible. */
export abstract class TextBox extends Box {
  /** Known at once after every change. */
  textWidth = 0;
  textHeight = 0;
  private options: TextOptions;
  private fullLook: FullLook;
  private runs: readonly Run[] = [];
  private readonly texts: Text[] = [];

  constructor(options: TextOptions) {
    super(options);
    this.options = options;
    this.fullLook = fullLook(options);
  }

  get look(): Readonly<FullLook> {
    return this.fullLook;
  }

  /** Changes any of the look, the alignment, the wrapping. */
  restyle(changes: Omit<TextOptions, keyof Placement>) {
    this.options = { ...this.options, ...changes };
    this.fullLook = fullLook(this.options);
    this.arrange();
  }

  /** From one line to the next. */
  get lineHeight() {
    const { leading = LEADING } = this.options;
    return this.fullLook.size + leading;
  }

  get color() {
    return this.fullLook.color;
  }
  set color(color: string) {
    if (color !== this.color) this.restyle({ color });
  }

  override resize(width: number, height: number) {
    if (width !== this.width) this.options = { ...this.options, width };
    if (height !== this.height) this.options = { ...this.options, height };
    this.arrange();
  }

  protected setRuns(runs: readonly Run[]) {
    this.runs = runs;
    this.arrange();
  }

  private arrange() {
    const { width, height, wrap, align = 'left', valign = 'middle', leading = LEADING } = this.options;
    const lines = breakLines(this.runs, this.fullLook, wrap && width ? width : Infinity, measureText);
    const widest = lines.reduce((most, line) => Math.max(most, line.width), 0);
    const shrink = !wrap && width && widest > width ? width / widest : 1;
    this.textWidth = widest * shrink;
    this.textHeight =
      Math.max(
        0,
        lines.reduce((sum, line) => sum + line.height + leading, -leading),
      ) * shrink;
    super.resize(width ?? this.textWidth, height ?? Math.max(this.textHeight, this.fullLook.size));

    let top = (this.height - this.textHeight) * ALIGN_SHARE[valign];
    let used = 0;
    for (const line of lines) {
      const left = (this.width - line.width * shrink) * ALIGN_SHARE[ownAlign(line) ?? align];
      for (const { text, look, x } of line.pieces) {
        const target = this.texts[used] ?? this.add(createText());
        this.texts[used++] = target;
        target.visible = true;
        writeText(target, text, look, left + x * shrink, top + line.height * BASELINE * shrink, shrink);
      }
      top += (line.height + leading) * shrink;
    }
    for (const spare of this.texts.splice(used)) spare.destroy();
  }

  protected override hasInkAt({ x, y }: PointData) {
    const { align = 'left', valign = 'middle' } = this.options;
    const left = (this.width - this.textWidth) * ALIGN_SHARE[align];
    const top = (this.height - this.textHeight) * ALIGN_SHARE[valign];
    return x >= left && x < left + this.textWidth && y >= top && y < top + this.textHeight;
  }

  /** Lets a scrolling panel skip the lines outside its window: a line costs nothing until it is first drawn. */
  showOnly(top: number, bottom: number) {
    for (const text of this.texts) text.visible = text.y < bottom && text.y + 2 * text.style.fontSize > top;
  }
}

/** A line takes its runs' alignment only when all of them ask for the same. */
function ownAlign({ pieces }: Line) {
  const align = pieces[0]?.align;
  return pieces.every((piece) => piece.align === align) ? align : undefined;
}
