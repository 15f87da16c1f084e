import { Picture } from '@/engine';
import { closeButton } from '@/ui/kit/Board';

/** The head of a mode that fills the stage: a lacquer bar, 100 high, with its title at the left and the way out. */
export class ModeHeader extends Picture {
  readonly btn_close = this.add(closeButton({ x: 596, y: 48 }));

  constructor(title: string) {
    super('tongyong/bar_top.png', { takesInput: true });
    this.add(new Picture(title, { x: 116, y: 48, width: 204, anchor: 0.5 }));
  }
}
