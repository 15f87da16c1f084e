import { Box, Button, Label, type Placement, type TextLook } from '@/engine';
import { btnAddClick } from './buttons';
import { LOOK } from './looks';

const BOX = 34;
const HEIGHT = 48;
const GAP = 8;

/** A tick with its words; x and y are its left edge and its middle. */
export class CheckBox extends Box {
  /** Called after the player's tap only. A refusal sets `selected` back. */
  onChange?: (selected: boolean) => void;
  readonly lab_text: Label;
  private readonly tick = this.add(
    new Button('tongyong/check_off.png', { x: BOX / 2, y: HEIGHT / 2, selectedSkin: 'tongyong/check_on.png' }),
  );

  constructor(text: string, { look = LOOK.value, ...place }: Placement & { look?: TextLook } = {}) {
    super({ anchor: [0, 0.5], ...place });
    this.lab_text = this.add(new Label(text, { ...look, x: BOX + GAP, height: HEIGHT }));
    this.resize(Math.max(HEIGHT, BOX + GAP + this.lab_text.width), HEIGHT);
    btnAddClick(this, () => this.toggle());
  }

  /** What the player's tap does. */
  toggle() {
    this.selected = !this.selected;
    this.onChange?.(this.selected);
  }

  get selected() {
    return this.tick.selected;
  }
  set selected(selected: boolean) {
    this.tick.selected = selected;
  }
}
