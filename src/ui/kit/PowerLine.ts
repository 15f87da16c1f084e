/*
 * Sets a word picture and a number side by side and, whenever a power is shown, measures the pair
 * anew to centre and fit it.
 */
import { Box, Digits, Picture, type Placement } from '@/engine';

/** "战力" and its digits; x and y are its centre. It shrinks to its width. */
export class PowerLine extends Box {
  private readonly line = this.add(new Box({ x: this.width / 2 }));
  readonly img_power = this.line.add(new Picture('word/zhanli.png', { height: 34, anchor: [0, 0.5] }));
  readonly fot_fight = this.line.add(new Digits('res/huangshuzi.png', { y: 1, height: 38, anchor: [0, 0.5] }));

  constructor(place: Placement & { width: number }) {
    super({ anchor: 0.5, ...place });
  }

  show(power: number | string | undefined) {
    this.visible = power !== undefined;
    this.fot_fight.value = power ?? '';
    const length = this.img_power.width + this.fot_fight.width;
    // Word 60 and digits 140 wide make 200: they start at -100 and -40, and a width of 100 halves
    // the line.
    this.img_power.x = -length / 2;
    this.fot_fight.x = this.img_power.x + this.img_power.width;
    this.line.scale.set(Math.min(1, this.width / length));
  }
}
