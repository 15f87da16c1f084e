import type { PointData } from 'pixi.js';
import {
  Box,
  clock,
  DESIGN_HEIGHT,
  FrameAnimation,
  Label,
  Picture,
  plate,
  Stencil,
  stopTweens,
  Timeline,
  tween,
} from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { UI_ZORDER, View } from '@/ui/screens';
import { TEXT_GUIDE_INFO6, TEXT_GUIDE_INFO101 } from './texts';

const MOVE_MS = 400;
/** As long as a window closes. */
const FADE_MS = 200;
const PARKED_X = -2000;
const TIP = { height: 110, margins: 100, waitingY: 900 };
const WAITING_HOLE = { x: 320, y: 800 };
const SPOTLIGHT = { radius: 72, closingMs: 90, shownMs: 1200, fadeMs: 250 };
const COVERS_ANY_STAGE = { x: -3000, y: -3000, width: 7000, height: 7000 };
const SKIP = { x: 562, y: 40, width: 144, height: 58 };

/** What the player sees of the guide: the finger, its tip and the spotlight. No tap gets past it. */
export abstract class GuideView extends View {
  readonly img_bg = this.add(backdrop(0));
  readonly img_mask = this.add(new Box({ visible: false }));
  private readonly hole = this.img_mask.addChild(new Stencil('circle'));
  readonly img_tip = this.add(new Box({ height: TIP.height, visible: false }));
  private readonly img_plate = this.img_tip.add(new Picture('tongyong/lacquer.png', { y: 16, height: 78, width: 200 }));
  readonly lab_text = this.img_tip.add(new Label('', { ...LOOK.menu, size: 28, y: TIP.height / 2, anchor: 0.5 }));
  readonly ani_finger = this.add(new FrameAnimation('', { x: 320, y: 568, scale: 0.8, visible: false }));
  readonly img_click = this.ani_finger.add(new Box({ x: -63, y: -55, width: 155, height: 155 }));
  readonly img_jump = this.add(new TextButton(TEXT_GUIDE_INFO101, 'blue', { ...SKIP, depth: 10, visible: false }));
  readonly img_jump2 = this.add(new TextButton('', 'blue', { ...SKIP, depth: 10, additive: true, visible: false }));
  /** The finger has arrived. On its way it points at nothing, and the second half of a double tap must not count. */
  isPointing = false;
  private arrivesAt = 0;
  private circleRadius = 0;
  private spotlitMs = 0;

  constructor() {
    super({ name: 'NewTaskExLayer', visible: false, depth: UI_ZORDER.ZORDER_PromptUI + 1 });
    this.img_mask.addChild(plate('#000000', COVERS_ANY_STAGE)).setMask({ mask: this.hole, inverse: true });
    this.img_jump2.eventMode = 'none';
    new Timeline(this, 24).track(this.img_jump2, { alpha: { 0: 0.3, 18: 0.7, 36: 0.3 } }).play({ loop: true });
  }

  /** Whether what the finger is to point at has yet to come. */
  protected abstract isAwaited(): boolean;

  get isFingerAway() {
    return this.ani_finger.x < -1000;
  }

  /** Null leaves that part where it is. */
  SetPos(finger: PointData | null, tip: PointData | null) {
    if (finger) this.ani_finger.position.copyFrom(finger);
    if (tip) this.img_tip.position.copyFrom(tip);
  }

  protected pointAt(finger: PointData, tip: PointData, text: string) {
    this.standBy();
    // Not before: most players have long done without it.
    this.ani_finger.source = 'res/ani/effect_ui/xiaoshouzhiyin.ani';
    this.ani_finger.visible = true;
    this.writeTip(text);
    this.SetPos(null, tip);
    this.arrivesAt = clock.now + MOVE_MS;
    tween(this.ani_finger, { x: finger.x, y: finger.y }, MOVE_MS);
    clock.everyFrame(this, this.approach);
  }

  /** The finger fades while what it is to point at is awaited, and points once it has arrived and can be seen. */
  private approach(elapsed: number) {
    const { ani_finger, img_tip, lab_text } = this;
    const change = (this.isAwaited() ? -elapsed : elapsed) / FADE_MS;
    ani_finger.alpha = Math.max(0, Math.min(1, ani_finger.alpha + change));
    if (ani_finger.alpha < 1 || clock.now < this.arrivesAt) return;
    clock.clear(this, this.approach);
    this.isPointing = true;
    img_tip.visible = lab_text.text !== '';
  }

  protected takeFingerAway() {
    this.standBy();
    this.SetPos({ x: PARKED_X, y: this.ani_finger.y }, null);
  }

  /** The dark closes in on the finger, or on the place where it is awaited. */
  protected showSpotlight() {
    this.circleRadius = DESIGN_HEIGHT / 2;
    this.spotlitMs = 0;
    this.img_mask.visible = true;
    if (this.isFingerAway) {
      this.writeTip(TEXT_GUIDE_INFO6);
      this.SetPos(null, { x: (this.width - this.img_tip.width) / 2, y: TIP.waitingY - TIP.height / 2 });
      this.img_tip.visible = true;
    }
    clock.everyFrame(this, this.closeSpotlight);
    this.closeSpotlight(0);
  }

  private closeSpotlight(elapsed: number) {
    const { radius, closingMs, shownMs, fadeMs } = SPOTLIGHT;
    const { x, y } = this.isFingerAway ? WAITING_HOLE : this.ani_finger;
    this.spotlitMs += elapsed;
    this.circleRadius = radius + (this.circleRadius - radius) * Math.exp(-elapsed / closingMs);
    this.hole.position.set(x, y);
    this.hole.scale.set(2 * this.circleRadius);
    this.img_mask.alpha = 0.5 * Math.min(1, (shownMs - this.spotlitMs) / fadeMs);
    if (this.spotlitMs < shownMs) return;
    this.endSpotlight();
    if (this.isFingerAway) this.img_tip.visible = false;
  }

  private endSpotlight() {
    clock.clear(this, this.closeSpotlight);
    this.img_mask.visible = false;
  }

  private standBy() {
    stopTweens(this.ani_finger);
    clock.clear(this, this.approach);
    this.endSpotlight();
    this.isPointing = this.img_tip.visible = false;
  }

  private writeTip(text: string) {
    this.lab_text.text = text;
    this.img_tip.width = this.img_plate.width = this.lab_text.textWidth + TIP.margins;
    this.lab_text.x = this.img_tip.width / 2;
  }
}
