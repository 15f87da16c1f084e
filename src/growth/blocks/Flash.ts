import { FrameAnimation, type Placement } from '@/engine';

/** An effect that is unseen until it goes off. */
export class Flash extends FrameAnimation {
  constructor(source: string, place: Placement = {}) {
    super(source, { ...place, play: false, visible: false });
  }

  goOff() {
    this.visible = true;
    this.play(undefined, {
      done: () => {
        this.visible = false;
      },
    });
  }
}
