import { Picture, type PictureOptions } from './Picture';

export interface ProgressOptions extends PictureOptions {
  value?: number;
}

/** A track with a fill that grows from the left. */
export class ProgressBar extends Picture {
  readonly bar: Picture;
  private share = 0;

  constructor(trackSkin: string, fillSkin: string, options: ProgressOptions = {}) {
    super(trackSkin, options);
    this.bar = this.add(new Picture(fillSkin, { width: this.width, height: this.height, grid: options.grid }));
    this.value = options.value ?? 0;
  }

  /** 0 to 1; 0 / 0 counts as empty. */
  get value() {
    return this.share;
  }
  set value(value: number) {
    this.share = Math.min(1, Math.max(0, value || 0));
    this.fitBar();
  }

  protected override resized() {
    super.resized();
    if (this.bar) this.fitBar();
  }

  private fitBar() {
    const { height } = this;
    const width = this.width * this.share;
    // Below the width of its two round ends the fill is squeezed, so that it keeps the track's height.
    this.bar.resize(Math.max(width, height), height);
    this.bar.scaleX = Math.min(1, width / height);
    this.bar.visible = width > 0;
  }
}
