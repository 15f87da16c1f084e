/*
 * Draws one card as two stacked pictures, a face and a back, and flips it by narrowing one to
 * nothing before widening the other. LfqdWinLayer drives it: setData fills the face, turnDown
 * hides it, and turnUp shows it again, marked or dimmed. The reward can be replaced unseen while
 * the card is down, since the face then has no width.
 */
import type { Reward } from '@/core/rewards';
import { Box, Picture, type Placement, Timeline } from '@/engine';
import { RewardCell } from '@/ui/rewards';

const PAPER = { x: 75, y: 100, width: 130, height: 180, anchor: 0.5 };

/** A reward on a card, which begins face up. x and y are its centre. */
export class LfqdCard extends Box {
  readonly face = this.add(new Picture('tongyong/lacquer.png', PAPER));
  private readonly rays = this.face.add(new Picture('res/ui/rays.png', { x: 65, y: 74, width: 124, anchor: 0.5 }));
  readonly reward = this.face.add(new RewardCell({ x: 23, y: 32, caption: 'plain', tooltip: false }));
  private readonly glow = this.face.add(
    new Picture('tongyong/white.png', { width: PAPER.width, height: PAPER.height, additive: true, alpha: 0 }),
  );
  readonly back = this.add(new Picture('tongyong/xiaoban17.png', PAPER));
  readonly img_select = this.add(
    new Picture('tongyong/selection.png', { ...PAPER, width: 140, height: 190, visible: false }),
  );
  /**
   * The back is gone at frame 10 and the face is full at 20; the glow flashes after that. The
   * selection frame needs its own track because it is a sibling of the face, while the rays are
   * the face's children and narrow with it.
   */
  private readonly ani1 = new Timeline(this, 48)
    .track(this.back, { scaleX: { 0: 1, 10: 0 } })
    .track(this.face, { scaleX: { 10: 0, 20: 1 } })
    .track(this.img_select, { scaleX: { 0: 1, 10: 0, 20: 1 } })
    .track(this.glow, { alpha: { 20: 0, 28: 0.5, 43: 0 } });
  private readonly ani2 = new Timeline(this, 40)
    .track(this.face, { scaleX: { 0: 1, 10: 0 } })
    .track(this.back, { scaleX: { 10: 0, 20: 1 } });

  constructor(place: Placement) {
    super({ ...place, width: 150, height: 200, anchor: 0.5 });
    // Without this the back, added after the face, would cover it from the start.
    this.back.scaleX = 0;
  }

  setData(reward: Reward | undefined) {
    this.reward.visible = reward !== undefined;
    if (reward) this.reward.show(reward);
    this.reward.fot_num.visible = false;
  }

  /** The frame and the light mark a card that the player receives. */
  turnUp(isReceived: boolean) {
    this.img_select.visible = this.rays.visible = isReceived;
    this.face.tint = isReceived ? '#ffffff' : '#9a8f8a';
    this.ani1.play();
  }

  turnDown() {
    this.img_select.visible = false;
    this.ani2.play();
  }
}
