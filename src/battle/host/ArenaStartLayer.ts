/*
 * Plays a short card before a fight and closes without a tap. `init` fills in both parties and
 * lays out one timeline, `onOpened` starts it, its end closes the dialog, and `onClosed` calls
 * back to the opener. The callback hangs on the closing and not on the timeline, so it also runs
 * if the card is closed early. `init` therefore has to come before the opening.
 */
import { Ease, Label, Picture, Timeline } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { LOOK } from '@/ui/kit/looks';
import { Dialog, firstArt, screen, UI_Name_Arena_Start } from '@/ui/screens';
import { PartyHead } from './PartyHead';
import type { Party } from './party';

declare module '@/ui/screens' {
  interface Screens {
    ArenaStartLayer: ArenaStartLayer;
  }
}

const CENTRE = { x: 320, y: 568, anchor: 0.5 };
const GROUND = 'res/ui/shenglidiban.png';
const WORD = 'res/ui/qizhizi.png';
const PLATE = { width: 250, height: 70, anchor: 0.5 };
const NAME = { ...LOOK.menu, size: 27, width: 156, height: PLATE.height, align: 'center' } as const;

/** The versus card: two leaders meet, the word for battle is struck between them, and it goes by itself. */
export class ArenaStartLayer extends Dialog {
  override readonly hasEffects = false;
  override readonly imgbg = this.add(backdrop(0.9));
  private readonly rays = this.add(new Picture('tongyong/phb_xiushi.png', { ...CENTRE, scale: 3, additive: true }));
  private readonly ground = this.add(new Picture(GROUND, CENTRE));
  private readonly ring = this.add(new Picture('tongyong/daquanxuanzhong.png', { ...CENTRE, additive: true }));
  private readonly word = this.add(new Picture(WORD, CENTRE));
  private readonly upper = this.add(new Picture('tongyong/yuanbaodi.png', { ...PLATE, x: 505, y: 478 }));
  private readonly lower = this.add(new Picture('tongyong/yuanbaodi.png', { ...PLATE, x: 135, y: 658 }));
  /**
   * The heads sit at the inner ends of the plates, towards the centre of the screen: this one at
   * the left end, the lower one at the right.
   */
  readonly img_head1 = this.upper.add(new PartyHead(false, { x: 18, y: 35, scale: 1.15 }));
  readonly lab_name1 = this.upper.add(new Label('', { ...NAME, x: 80 }));
  readonly img_head0 = this.lower.add(new PartyHead(true, { x: 232, y: 35, scale: 1.15 }));
  readonly lab_name0 = this.lower.add(new Label('', { ...NAME, x: 14 }));
  private readonly ani1 = new Timeline(this, 24, 36);
  private afterwards?: () => void;

  override init({ left, right }: { left: Party; right: Party }, afterwards?: () => void) {
    // Kept until the card has closed; an opener without one simply gets no call.
    this.afterwards = afterwards;
    this.img_head0.skin = left.icon;
    this.lab_name0.text = left.name;
    this.img_head1.skin = right.icon;
    this.lab_name1.text = right.name;
    this.slide(this.upper, 1);
    this.slide(this.lower, -1);
    // The keys are frames. The ground unfolds by 3, the word falls from four times its size and
    // lands at 10, and the ring bursts outwards from 8 to 20. From 32 on everything still visible
    // fades, and by 35 nothing is left.
    this.ani1
      .track(this.ground, { scaleX: { 0: 0.5, 3: 1 }, scaleY: { 0: 0, 3: 1 }, alpha: { 0: 0, 3: 1, 32: 1, 34: 0 } })
      .track(this.word, { scale: { 7: 4, 10: [1, Ease.quadIn], 13: 1.2, 15: 1 }, alpha: { 7: 0, 10: 1, 32: 1, 34: 0 } })
      .track(this.ring, { scale: { 8: 0.5, 20: [6, Ease.quadOut] }, alpha: { 8: 0, 13: 1, 20: 0 } })
      .track(this.rays, { angle: { 0: 0, 34: 360 }, alpha: { 1: 0, 4: 1, 32: 1, 34: 0 } });
  }

  override onOpened() {
    this.ani1.play({ done: () => this.close() });
  }

  override onClosed() {
    this.afterwards?.();
  }

  /** In from its own edge, a bounce, and out through the other. */
  private slide(plate: Picture, side: number) {
    // The resting place, read before the track starts to move the plate. With `side` 1 the upper
    // plate comes from 845, rests at 505, overshoots to 515 on the way and leaves for -195. The
    // lower one, with -1, runs from -205 over 125 to 135 and leaves for 835.
    const { x } = plate;
    this.ani1.track(plate, {
      x: { 3: x + side * 340, 8: [x, Ease.quadIn], 10: x + side * 10, 12: x, 32: x, 35: [x - side * 700, Ease.quadIn] },
      alpha: { 2: 0, 3: 1, 32: 1, 35: 0 },
    });
  }
}

// Registers the dialog under its name when the module is imported, which is why users import it
// for that effect alone.
screen(UI_Name_Arena_Start, ArenaStartLayer);
firstArt(UI_Name_Arena_Start, () => [GROUND, WORD]);
