import type { Container } from 'pixi.js';
import { Box } from '../Box';
import { TextBox } from '../text/TextBox';
import { Scroller, type ScrollOptions } from './Scroller';

/** Scrolls whatever is put into it. */
export class Panel extends Scroller {
  constructor(options: ScrollOptions) {
    super(options);
    this.clip();
  }

  /** Adds to the scrolling content. */
  put<T extends Container>(child: T): T {
    this.content.add(child);
    this.refresh();
    return child;
  }

  /** Measures the content again, after something in it has moved or changed its size. */
  refresh() {
    const boxes = this.content.children.filter((child) => child instanceof Box);
    const far = (axis: 'x' | 'y', size: 'width' | 'height') =>
      Math.max(0, ...boxes.map((box) => box[axis] + (box[size] - box.pivot[axis]) * box.scale[axis]));
    this.setContentSize(far('x', 'width'), far('y', 'height'));
  }

  override find(name: string) {
    return super.find(name) ?? this.content.find(name);
  }

  protected override resized() {
    this.refresh();
  }

  protected scrolled() {
    for (const child of this.content.children) {
      if (!(child instanceof TextBox)) continue;
      const top = this.scrollY - (child.y - child.pivot.y);
      child.showOnly(top, top + this.height);
    }
  }
}
