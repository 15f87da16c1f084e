import { Label, type Placement } from '@/engine';
import { IconButton } from './IconButton';
import type { Enamel } from './iconFace';
import { LOOK } from './looks';

/** A medallion with its word, at the edge of a scene. */
export class SideButton extends IconButton {
  readonly lab_text: Label;

  constructor(text: string, icon: string, enamel: Enamel, place: Placement) {
    super({ icon, enamel }, place);
    const below = { x: this.width / 2, y: this.height, anchor: 0.5, depth: 2 };
    this.lab_text = this.add(new Label(text, { ...LOOK.menu, ...below }));
  }
}
