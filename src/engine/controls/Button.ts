import type { PointData } from 'pixi.js';
import { fullLook, type TextLook } from '../text/look';
import type { TextOptions } from '../text/TextBox';
import { Label } from './Label';
import { Picture, type PictureOptions } from './Picture';

export interface ButtonOptions extends PictureOptions {
  text?: string;
  look?: TextOptions;
  /** For a button with two states, such as a tab. */
  selectedSkin?: string;
  selectedLook?: TextLook;
}

/** A finger needs this much, however small the picture is. */
const MIN_TOUCH = 56;
const TEXT_MARGIN = 10;

/** A picture with a text on it, anchored at its centre so that it can grow under the finger. */
export class Button extends Picture {
  readonly lab_text: Label;
  private readonly states: ButtonOptions & { skin: string };
  private isSelected = false;

  constructor(skin: string, options: ButtonOptions = {}) {
    super(skin, { anchor: 0.5, ...options });
    this.states = { ...options, skin };
    this.lab_text = this.add(new Label(options.text, { align: 'center', ...options.look, ...this.textBox }));
  }

  private get textBox() {
    return { x: TEXT_MARGIN, width: Math.max(0, this.width - 2 * TEXT_MARGIN), height: this.height };
  }

  protected override resized() {
    super.resized();
    // The skin sets the first size before the label exists.
    this.lab_text?.resize(this.textBox.width, this.textBox.height);
  }

  get text(): string {
    return this.lab_text.text;
  }
  set text(text: string | number) {
    this.lab_text.text = text;
  }

  get selected() {
    return this.isSelected;
  }
  set selected(selected: boolean) {
    if (selected === this.isSelected) return;
    this.isSelected = selected;
    const { skin, look = {}, selectedSkin, selectedLook } = this.states;
    if (selectedSkin) this.skin = selected ? selectedSkin : skin;
    if (selectedLook) this.lab_text.restyle({ ...fullLook(look), ...(selected && selectedLook) });
  }

  protected override spans({ x, y }: PointData) {
    const within = (at: number, size: number) => Math.abs(at - size / 2) < Math.max(size, MIN_TOUCH) / 2;
    return within(x, this.width) && within(y, this.height);
  }
}
