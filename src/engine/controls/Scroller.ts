import type { FederatedPointerEvent, FederatedWheelEvent, PointData } from 'pixi.js';
import { Box, type Placement } from '../Box';
import { clock } from '../clock';
import { followFinger } from '../fingers';
import { haveWatched } from '../sight';
import { chooseAnew, unpress } from '../taps';
import { Ease, stopTweens, tween } from '../tween';

export interface ScrollOptions extends Placement {
  direction?: 'vertical' | 'horizontal' | 'both';
}

type Axis = 'x' | 'y';

/** A finger that moves less than this still taps. */
const DRAG_THRESHOLD = 10;
const GLIDE_MS = 325;
const SPRING_MS = 70;
/** Beyond its ends the content follows the finger only this much. */
const OVERDRAG = 0.4;
const REST_SPEED = 0.02;
/** In pixels per millisecond. A touch on what still moves faster only stops it. */
const AIMING_SPEED = 0.1;
/** A finger that has rested this long throws nothing when it lifts. */
const REST_MS = 90;

/** A window on larger content, moved by dragging or by the wheel, without a visible bar. */
export abstract class Scroller extends Box {
  /** Called whenever scrolling arrives at the far end. */
  onEnd?: () => void;
  /** Without it, only the code scrolls. */
  draggable = true;
  protected readonly content = this.add(new Box());
  private readonly axes: Axis[];
  private readonly speed = { x: 0, y: 0 };
  /** As it was last drawn, while it glides or springs back. */
  private glideSpeed = 0;
  private drag?: { from: PointData; scroll: PointData; time: number; moving: boolean; drop: () => void };
  private wasAtEnd = false;

  constructor(options: ScrollOptions) {
    super(options);
    this.axes = ({ vertical: ['y'], horizontal: ['x'], both: ['x', 'y'] } satisfies Record<string, Axis[]>)[
      options.direction ?? 'vertical'
    ];
    this.on('pointerdown', this.grab).on('wheel', this.wheel);
  }

  get scrollX() {
    return -this.content.x;
  }
  set scrollX(x: number) {
    this.content.x = -x;
    this.moved();
  }

  get scrollY() {
    return -this.content.y;
  }
  set scrollY(y: number) {
    this.content.y = -y;
    this.moved();
  }

  get contentHeight() {
    return this.content.height;
  }

  /** How far the content can be scrolled. */
  get range(): PointData {
    const along = (axis: Axis, excess: number) => (this.axes.includes(axis) ? Math.max(0, excess) : 0);
    return { x: along('x', this.content.width - this.width), y: along('y', this.content.height - this.height) };
  }

  /** As far as the content allows; at once, or gliding for `ms`. */
  scrollTo({ x = this.scrollX, y = this.scrollY }: Partial<PointData>, ms = 0, done?: () => void) {
    this.halt();
    const to = { scrollX: this.clamp('x', x), scrollY: this.clamp('y', y) };
    if (ms > 0) tween<Scroller>(this, to, ms, { ease: Ease.quadOut, done });
    else this.moveTo({ x: to.scrollX, y: to.scrollY });
  }

  protected setContentSize(width: number, height: number) {
    this.content.resize(width, height);
    const overflows = this.range.x > 0 || this.range.y > 0;
    // Most rows of rewards never scroll: they need no mask, and taps pass through them.
    if (overflows) {
      this.clip();
      this.content.enableRenderGroup();
      this.takesInput = true;
    }
    if (!this.drag) this.content.position.set(-this.clamp('x', this.scrollX), -this.clamp('y', this.scrollY));
    this.wasAtEnd = this.atEnd;
    this.scrolled();
  }

  /** The window shows another part of the content. */
  protected abstract scrolled(): void;

  private get atEnd() {
    const { x, y } = this.range;
    return x + y > 0 && this.scrollX >= x - 1 && this.scrollY >= y - 1;
  }

  private clamp(axis: Axis, value: number) {
    return Math.min(this.range[axis], Math.max(0, value));
  }

  private moveTo({ x, y }: PointData) {
    this.content.position.set(-x, -y);
    this.moved();
  }

  private moved() {
    this.scrolled();
    const arrived = this.atEnd && !this.wasAtEnd;
    this.wasAtEnd = this.atEnd;
    if (arrived) this.onEnd?.();
  }

  private halt() {
    stopTweens(this);
    clock.clear(this, this.glide);
    this.speed.x = this.speed.y = this.glideSpeed = 0;
  }

  /** The newest finger takes over, as when two thumbs scroll by turns. */
  private grab(event: FederatedPointerEvent) {
    if (!this.draggable) return;
    const moving = this.drag?.moving || this.glideSpeed > AIMING_SPEED;
    this.halt();
    this.drag?.drop();
    this.drag = {
      from: this.toLocal(event.global),
      scroll: { x: this.scrollX, y: this.scrollY },
      time: event.timeStamp,
      moving,
      drop: followFinger(this, event, { move: (move) => this.follow(move), end: () => this.letGo() }),
    };
    if (moving) this.leaveRows();
  }

  /** The pressed rows lose their fingers, so the drag does not end as a tap on one. */
  private leaveRows() {
    this.content.interactiveChildren = false;
    unpress(this);
  }

  private follow(event: FederatedPointerEvent) {
    const { drag } = this;
    if (!drag) return;
    const at = this.toLocal(event.global);
    const axes = this.axes.filter((axis) => this.range[axis] > 0);
    drag.moving ||= axes.some((axis) => Math.abs(at[axis] - drag.from[axis]) > DRAG_THRESHOLD);
    if (!drag.moving) return;
    this.leaveRows();
    const elapsed = Math.max(8, event.timeStamp - drag.time);
    const scroll = { x: this.scrollX, y: this.scrollY };
    for (const axis of axes) {
      const wanted = drag.scroll[axis] + drag.from[axis] - at[axis];
      const within = this.clamp(axis, wanted);
      const next = within + (wanted - within) * OVERDRAG;
      this.speed[axis] = 0.3 * this.speed[axis] + (0.7 * (next - scroll[axis])) / elapsed;
      scroll[axis] = next;
    }
    drag.time = event.timeStamp;
    this.moveTo(scroll);
    chooseAnew();
  }

  private letGo() {
    if (this.drag && performance.now() - this.drag.time > REST_MS) this.speed.x = this.speed.y = 0;
    this.drag = undefined;
    this.content.interactiveChildren = true;
    clock.everyFrame(this, this.glide);
  }

  private glide(elapsed: number) {
    const scroll = { x: this.scrollX, y: this.scrollY };
    let resting = true;
    for (const axis of this.axes) {
      const next = scroll[axis] + this.speed[axis] * elapsed;
      const within = this.clamp(axis, next);
      const beyond = (next - within) * Math.exp(-elapsed / SPRING_MS);
      this.speed[axis] *= Math.exp(-elapsed / (beyond ? SPRING_MS / 3 : GLIDE_MS));
      const settled = Math.abs(this.speed[axis]) < REST_SPEED && Math.abs(beyond) < 0.5;
      scroll[axis] = settled ? within : within + beyond;
      resting &&= settled;
    }
    if (elapsed > 0) this.glideSpeed = Math.hypot(scroll.x - this.scrollX, scroll.y - this.scrollY) / elapsed;
    if (this.glideSpeed > REST_SPEED) haveWatched();
    if (resting) this.halt();
    this.moveTo(scroll);
  }

  private wheel(event: FederatedWheelEvent) {
    if (!this.draggable) return;
    const perUnit = event.deltaMode === event.DOM_DELTA_PIXEL ? 1 : 30;
    const across = event.deltaX + (this.axes.includes('y') ? 0 : event.deltaY);
    this.scrollTo({ x: this.scrollX + across * perUnit, y: this.scrollY + event.deltaY * perUnit });
    chooseAnew();
  }
}
