/*
 * Lets the player pick a count with four buttons and keeps it within bounds. Taps, outside
 * assignments and new limits all go through the `count` setter, which clamps, updates the label
 * and reports.
 */
import { clamp } from '@/core/numbers';
import { Box, Button, Label, Picture, type Placement } from '@/engine';
import { btnAddClick } from './buttons';
import { LOOK } from './looks';

const SIZE = { width: 420, height: 48 };
const stepOfTen = (text: string, x: number) => new Button('tongyong/step_ten.png', { x, y: 24, text, look: LOOK.menu });

/** A count between steps of one and ten; x and y are its centre. */
export class Stepper extends Box {
  /** Called whenever the count has changed, also when `limit` has cut it. */
  onChange?: (count: number) => void;
  readonly btn_dec10 = this.add(stepOfTen('-10', 39));
  readonly btn_dec = this.add(new Button('tongyong/minus.png', { x: 114, y: 24 }));
  readonly img_count = this.add(new Picture('tongyong/well.png', { x: 146, y: 2, width: 128, height: 44 }));
  readonly lab_count = this.add(
    new Label('0', { ...LOOK.row, size: 26, x: 152, width: 116, height: 48, align: 'center' }),
  );
  readonly btn_add = this.add(new Button('tongyong/plus.png', { x: 306, y: 24 }));
  readonly btn_add10 = this.add(stepOfTen('+10', 381));
  private chosen = 0;
  /**
   * Until `limit` is called there is no upper bound.
   */
  private bounds = { min: 0, max: Infinity };

  constructor(place: Placement = {}) {
    super({ ...SIZE, anchor: 0.5, ...place });
    const steps = [
      [this.btn_dec10, -10],
      [this.btn_dec, -1],
      [this.btn_add, 1],
      [this.btn_add10, 10],
    ] as const;
    for (const [button, step] of steps) {
      const take = () => {
        // A step that overshoots is cut, not refused: from 95 with a maximum of 99, +10 gives 99.
        this.count += step;
      };
      btnAddClick(button, take);
    }
  }

  get count() {
    return this.chosen;
  }
  set count(wanted: number) {
    const count = clamp(wanted, this.bounds.min, this.bounds.max);
    // At a bound, a further tap ends here, so `onChange` is not called for nothing.
    if (count === this.chosen) return;
    this.chosen = count;
    this.lab_count.text = count;
    this.onChange?.(count);
  }

  limit(max: number, min = 0) {
    this.bounds = { min, max };
    // Assigning the count to itself runs it through the new bounds: 8 under a new maximum of 5
    // becomes 5 and is reported.
    this.count = this.chosen;
  }
}
