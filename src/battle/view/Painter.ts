import { Matrix, type PointData, RenderContainer, type Texture } from 'pixi.js';
import { clamp } from '@/core/numbers';
import { type Action, DESIGN_WIDTH, stage } from '@/engine';
import type { FightArt } from './FightArt';
import { QuadBatch } from './QuadBatch';

const CENTRE = { x: 0.5, y: 0.5 };
const POINT = { x: 1, y: 0.5 };
const RGB = 0xffffff;
const place = new Matrix();
/** Painters take turns, so one buffer serves them all. */
let sharedBatch: QuadBatch | undefined;

/**
 * Paints each frame from scratch, later strokes over earlier ones. Nothing that is shown has a node of its own, so
 * nothing can be left behind, and PixiJS has no tree to keep up to date.
 */
export class Painter extends RenderContainer {
  /** How many quads the last frame had. */
  painted = 0;
  /** To the right of this, controls lie over the field. */
  freeWidth = DESIGN_WIDTH;
  /** Above and to the left of this lie others. */
  freeCorner = { x: 0, y: 0 };
  private readonly batch: QuadBatch;

  constructor(
    readonly art: FightArt,
    private readonly paintFrame: () => void,
  ) {
    super({ eventMode: 'none' });
    sharedBatch ??= new QuadBatch(stage.renderer);
    this.batch = sharedBatch;
  }

  override render() {
    this.painted = 0;
    try {
      this.paintFrame();
    } finally {
      this.batch.finish();
    }
  }

  paint(texture: Texture, x: number, y: number, scaleX: number, scaleY: number, alpha = 1, anchor: PointData = CENTRE) {
    const { a, b, c, d, tx, ty } = this.groupTransform;
    place.set(a * scaleX, b * scaleX, c * scaleY, d * scaleY, a * x + c * y + tx, b * x + d * y + ty);
    this.add(texture, anchor, alpha);
  }

  /** A picture, centred on the point unless an anchor is given. */
  picture(name: string, x: number, y: number, scaleX = 1, scaleY = scaleX, alpha = 1, anchor?: PointData) {
    const skin = this.art.skin(name);
    if (skin && alpha > 0) this.paint(skin.texture, x, y, scaleX * skin.unit, scaleY * skin.unit, alpha, anchor);
  }

  /** A picture turned clockwise about its anchor. */
  turned(name: string, x: number, y: number, scaleX: number, scaleY: number, radians: number, anchor: PointData) {
    const skin = this.art.skin(name);
    if (!skin) return;
    place.set(scaleX * skin.unit, 0, 0, scaleY * skin.unit, 0, 0);
    place.rotate(radians).translate(x, y).prepend(this.groupTransform);
    this.add(skin.texture, anchor, 1);
  }

  /** A picture drawn pointing right, stretched so that its point is on x, y and its other end dx, dy before that. */
  streak(name: string, x: number, y: number, dx: number, dy: number, alpha: number) {
    const skin = this.art.skin(name);
    if (!skin) return;
    const { width } = skin.texture.orig;
    const across = skin.unit / Math.sqrt(dx * dx + dy * dy);
    place.set(dx / width, dy / width, -dy * across, dx * across, x, y).prepend(this.groupTransform);
    this.add(skin.texture, POINT, alpha);
  }

  /** A frame of an animation, with its own anchor on the point. */
  frame(texture: Texture | undefined, x: number, y: number, scaleX = 1, scaleY = scaleX, alpha = 1) {
    if (texture && alpha > 0) this.paint(texture, x, y, scaleX, scaleY, alpha, texture.defaultAnchor);
  }

  /** An effect file's animation, so many milliseconds after its start. Played once, it is gone after its end. */
  effect(path: string, ms: number, loops: boolean, x: number, y: number, scaleX = 1, alpha = 1) {
    const action = this.art.action(path);
    const texture = loops ? looped(action, ms) : action?.frames[Math.floor(ms / action.ms)];
    this.frame(texture, x, y, scaleX, Math.abs(scaleX), alpha);
  }

  /** The nearest middle at which something of that half width is neither cut off nor under a control. */
  inView(x: number, halfWidth: number, top = Infinity) {
    const left = top < this.freeCorner.y ? this.freeCorner.x : 0;
    return Math.min(this.freeWidth - halfWidth, Math.max(left + halfWidth, x));
  }

  private add(texture: Texture, anchor: PointData, alpha: number) {
    const colour = (this.groupColor & RGB) | ((alpha * this.groupAlpha * 255) << 24);
    this.batch.add(texture, anchor, place, colour);
    this.painted++;
  }
}

export const looped = (action: Action | undefined, ms: number) =>
  action?.frames[((ms / action.ms) >>> 0) % action.frames.length];

/** Stays on the last frame. */
export const held = (action: Action | undefined, ms: number) =>
  action?.frames[Math.min(Math.floor(ms / action.ms), action.frames.length - 1)];

/** How far `ms` lies between `from` and `to`, from 0 to 1. */
export const between = (ms: number, from: number, to: number) => clamp((ms - from) / (to - from), 0, 1);
