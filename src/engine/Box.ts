import { Container, defaultFilterVert, Filter, type PointData } from 'pixi.js';
import { clock } from './clock';
import { Stencil } from './shapes';
import { type Stake, setStake } from './stakes';
import { admitTap } from './taps';
import { stopTweens } from './tween';

/** Where and how a node stands, in design pixels. */
export interface Placement {
  name?: string;
  /** Where the anchor lies, measured from the parent's top-left corner. */
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  /** 0 to 1 across the node's own box: 0.5 is its centre, [1, 0.5] the middle of its right edge. */
  anchor?: number | readonly [number, number];
  scale?: number | readonly [number, number];
  /** Degrees, clockwise. */
  angle?: number;
  alpha?: number;
  visible?: boolean;
  depth?: number;
  additive?: boolean;
  takesInput?: boolean;
}

const pair = (value: number | readonly [number, number]) =>
  typeof value === 'number' ? ([value, value] as const) : value;

const LUMINANCE = `
  in vec2 vTextureCoord;
  out vec4 finalColor;
  uniform sampler2D uTexture;
  void main() {
    vec4 color = texture(uTexture, vTextureCoord);
    finalColor = vec4(vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), color.a);
  }`;
let greyFilter: Filter | undefined;
function greyLook() {
  greyFilter ??= Filter.from({ gl: { vertex: defaultFilterVert, fragment: LUMINANCE }, resolution: 'inherit' });
  return greyFilter;
}

/** The control whose handler runs, if it has not said what is at stake. */
let careless: Box | undefined;
export const carelessControl = () => careless;

/**
 * The node that every control and screen is made of. Unlike a bare container it has a size of its own, whatever its
 * children are, and it ends what it owns (timers, tweens, listeners, children) when it is destroyed.
 */
export class Box extends Container {
  private boxWidth: number;
  private boxHeight: number;
  private anchorX = 0;
  private anchorY = 0;
  private isGrey = false;
  private clipShape?: Container;
  private tapHandler?: () => void;
  /** While it grows under a finger: its scale without that. */
  restingScale?: PointData;
  private saysStake = false;
  /** For a control that is never harmless, such as one with a price. */
  protected readonly ownStake?: Stake;
  private endings?: Set<() => void>;

  constructor(place: Placement = {}) {
    super();
    this.boxWidth = place.width ?? 0;
    this.boxHeight = place.height ?? 0;
    this.position.set(place.x ?? 0, place.y ?? 0);
    this.label = place.name ?? '';
    this.angle = place.angle ?? 0;
    this.alpha = place.alpha ?? 1;
    this.visible = place.visible ?? true;
    if (place.anchor !== undefined) this.setAnchor(...pair(place.anchor));
    if (place.scale !== undefined) this.scale.set(...pair(place.scale));
    if (place.depth !== undefined) this.depth = place.depth;
    if (place.additive) this.blendMode = 'add';
    if (place.takesInput) this.takesInput = true;
  }

  override get name() {
    return this.label;
  }
  override set name(name: string) {
    this.label = name;
  }

  override get width() {
    return this.boxWidth;
  }
  override set width(width: number) {
    this.resize(width, this.boxHeight);
  }

  override get height() {
    return this.boxHeight;
  }
  override set height(height: number) {
    this.resize(this.boxWidth, height);
  }

  resize(width: number, height: number) {
    if (width === this.boxWidth && height === this.boxHeight) return;
    this.boxWidth = width;
    this.boxHeight = height;
    if (this.anchorX || this.anchorY) this.setAnchor(this.anchorX, this.anchorY);
    this.fitClipShape();
    this.resized();
  }

  /** For controls whose content follows their size. */
  protected resized() {}

  setAnchor(x: number, y = x) {
    this.anchorX = x;
    this.anchorY = y;
    this.pivot.set(x * this.boxWidth, y * this.boxHeight);
  }

  get scaleX() {
    return this.scale.x;
  }
  set scaleX(value: number) {
    this.scale.x = value;
  }

  get scaleY() {
    return this.scale.y;
  }
  set scaleY(value: number) {
    this.scale.y = value;
  }

  /** Siblings are drawn by depth, equal depths in the order of adding. */
  get depth() {
    return this.zIndex;
  }
  set depth(depth: number) {
    this.zIndex = depth;
  }

  /** Whether the node has something of its own to show whose file has not arrived. */
  get lacksArt() {
    return false;
  }

  /** A look only: a grey control still takes taps. */
  get grey() {
    return this.isGrey;
  }
  set grey(grey: boolean) {
    if (grey === this.isGrey) return;
    this.isGrey = grey;
    this.filters = grey ? [greyLook()] : null;
  }

  /** Shows only what lies within the node's box, or within the circle that fills it. */
  clip(shape: 'rect' | 'circle' = 'rect') {
    if (this.clipShape) return this;
    this.clipShape = this.add(new Stencil(shape));
    this.mask = this.clipShape;
    this.fitClipShape();
    return this;
  }

  private fitClipShape() {
    this.clipShape?.position.set(this.boxWidth / 2, this.boxHeight / 2);
    this.clipShape?.scale.set(this.boxWidth, this.boxHeight);
  }

  /** Adds the child and returns it, so that a layout is a list of fields. */
  add<T extends Container>(child: T): T {
    return this.addChild(child);
  }

  /** Adds what is placed like a neighbour of this node, such as its caption, and so is tapped, moved and hidden with it. */
  addBeside<T extends Container>(neighbour: T): T {
    const { x, y, scale, pivot } = this;
    neighbour.position.set((neighbour.x - x) / scale.x + pivot.x, (neighbour.y - y) / scale.y + pivot.y);
    neighbour.scale.set(neighbour.scale.x / scale.x, neighbour.scale.y / scale.y);
    return this.add(neighbour);
  }

  /** The control kept in the field of that name, or else the child that carries it. */
  find(name: string): Container | undefined {
    const field: unknown = Reflect.get(this, name);
    if (field instanceof Container && name !== 'parent') return field;
    return this.children.find((child) => child.label === name);
  }

  /** Whether taps on the node's box stop here. Without it they reach its children or pass through. */
  get takesInput() {
    return this.eventMode === 'static';
  }
  set takesInput(takes: boolean) {
    this.eventMode = takes ? 'static' : 'passive';
  }

  /** PixiJS asks this when it looks for the node under the pointer. */
  containsPoint(point: PointData) {
    if (!this.takesInput) return false;
    return this.spans(point) || (this.tapHandler !== undefined && (this.hasWordsAt(point) || this.hadWordsAt(point)));
  }

  /** Whether the point lies on the node itself. */
  protected spans({ x, y }: PointData) {
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight;
  }

  /** For what writes: whether the point lies on its letters. */
  protected hasInkAt(_: PointData) {
    return false;
  }

  /** People tap on words, and those of a control may hang out of its box. */
  private hasWordsAt(point: PointData): boolean {
    if (!this.visible || (this.clipShape && !this.spans(point))) return false;
    const isOnWords = (child: Container) =>
      child instanceof Box && !child.takesInput && child.hasWordsAt(child.localTransform.applyInverse(point));
    return this.hasInkAt(point) || this.children.some(isOnWords);
  }

  /** As the control grows, words that hang out of it move away from the finger that has pressed them. */
  private hadWordsAt({ x, y }: PointData) {
    const { pivot, scale, restingScale } = this;
    if (!restingScale) return false;
    const [across, down] = [scale.x / restingScale.x, scale.y / restingScale.y];
    return this.hasWordsAt({ x: pivot.x + (x - pivot.x) * across, y: pivot.y + (y - pivot.y) * down });
  }

  /**
   * Sets the one tap handler, replacing the last: a reused cell is simply bound again. What spends, gives away or decides
   * says so with its stake, and hears a tap only for what the player has seen.
   */
  onTap(handler: (() => void) | undefined, stake = this.ownStake) {
    if (!this.listenerCount('pointertap')) {
      this.on('pointertap', (event) => {
        if (!this.tapHandler || event.button !== 0 || event.propagationStopped) return;
        event.stopPropagation();
        if (admitTap(this)) this.carryOut(this.tapHandler);
      });
    }
    this.tapHandler = handler;
    this.saysStake = stake !== undefined;
    setStake(this, handler && stake);
    this.takesInput = handler !== undefined;
    return this;
  }

  /** For tests: does what a tap does, whatever lies above, unless the control has said what is at stake. */
  useCarelessly() {
    if (this.tapHandler && !this.saysStake) this.carryOut(this.tapHandler);
  }

  private carryOut(handler: () => void) {
    careless = this.saysStake ? undefined : this;
    try {
      handler();
    } finally {
      careless = undefined;
    }
  }

  /** Runs `end` when the node is released. Returns the way to run it earlier. */
  own(end: () => void): () => void {
    const once = () => {
      if (this.endings?.delete(once)) end();
    };
    this.endings ??= new Set();
    this.endings.add(once);
    return once;
  }

  /** Ends the node's timers, tweens and all that it owns, and leaves it standing. */
  release() {
    stopTweens(this);
    clock.clearAll(this);
    for (const end of this.endings ?? []) end();
  }

  override destroy() {
    if (this.destroyed) return;
    this.release();
    super.destroy({ children: true });
  }
}
