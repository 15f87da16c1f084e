/*
 * A progress bar in four colours with a centred caption. The caption is as large as the bar and
 * follows its size, while `show` sets fill and words together.
 */
import { clamp } from '@/core/numbers';
import { Label, ProgressBar, type ProgressOptions } from '@/engine';
import { LOOK } from './looks';

const FILLS = {
  green: 'tongyong/progress_1.png',
  blue: 'tongyong/progress_2.png',
  gold: 'tongyong/progress_3.png',
  red: 'tongyong/progress_4.png',
};

export type BarTone = keyof typeof FILLS;

/** The game's round-ended bar, with room for a text on it. */
export class Bar extends ProgressBar {
  readonly lab_text: Label;

  constructor(tone: BarTone, options: ProgressOptions) {
    super('tongyong/progress_track.png', FILLS[tone], options);
    const { width, height } = this;
    // Three less than the height, kept within 17 to 22: a bar 24 high gets 21, one 40 high gets
    // 22.
    const size = clamp(height - 3, 17, 22);
    this.lab_text = this.add(new Label('', { ...LOOK.amount, size, width, height, align: 'center' }));
  }

  protected override resized() {
    super.resized();
    // The track sets the first size before the label exists.
    this.lab_text?.resize(this.width, this.height);
  }

  set tone(tone: BarTone) {
    this.bar.skin = FILLS[tone];
  }

  get text() {
    return this.lab_text.text;
  }

  /**
   * The fill is a fraction: 3 of 12 gives 0.25 and, unless another text is passed, "3/12".
   */
  show(done: number, of: number, text = `${done}/${of}`) {
    this.value = done / of;
    this.lab_text.text = text;
  }
}
