import 'pixi.js/unsafe-eval';
import 'pixi.js/events';
import 'pixi.js/filters';
import { type Container, type FederatedPointerEvent, type PointData, Rectangle, Ticker, WebGLRenderer } from 'pixi.js';
import { Box } from './Box';
import { clock } from './clock';
import { DESIGN_HEIGHT, DESIGN_WIDTH, fitStage, pictureResolution, type ScaleMode, type StageFit } from './stageFit';
import { watchTaps } from './taps';

const BACKGROUND = '#232628';
/**
 * A frame of the display that comes sooner after the last is left out. No common display has frames that end close to these
 * times, and so on each the game's are equally long: one of its own at 60 to 100 Hz, two up to 165 Hz, three at 240 Hz.
 */
const SHORTEST_FRAME_MS = 9.2;
const SHORTEST_SLOW_FRAME_MS = 23.2;

type Listener<Args extends unknown[] = []> = (...args: Args) => void;

/** The root of all that is drawn. Its size is logical: 640 x 1136, or more in one direction in the fill mode. */
class Stage extends Box {
  renderer!: WebGLRenderer<HTMLCanvasElement>;
  readonly ticker = new Ticker();
  /** For a host that is known to report a wrong height. */
  heightForOffset?: number;
  /** For tests and pictures: 0 stops the game's time, 2 doubles its speed. */
  pace = 1;
  /** Something of the page lies over it, so time passes but nothing is drawn. */
  isCovered = false;
  /** What the graphics card takes, in pixels. */
  widestPicture = Number.POSITIVE_INFINITY;
  /** How the phone is held. */
  isSideways = false;
  /** About half as many frames, for a weak device. */
  slow = false;
  /** The display's frames since the last of the game's, in milliseconds. */
  private leftOut = 0;
  private mode: ScaleMode = 'showAll';
  private forcedPortrait = false;
  private fit?: StageFit;
  /** The page's, when the stage was last fitted to it. */
  private pixelRatio = 1;
  private pageWidth = 0;
  private starting?: Promise<void>;
  private readonly centred = new WeakSet<Container>();
  private readonly resizeListeners = new Set<Listener>();
  private readonly frameListeners = new Set<Listener<[cost: number]>>();

  constructor() {
    super({ name: 'stage', width: DESIGN_WIDTH, height: DESIGN_HEIGHT, takesInput: true });
    this.sortableChildren = true;
  }

  /** Puts the canvas on the page and starts the frames. */
  start(): Promise<void> {
    this.starting ??= this.createRenderer();
    return this.starting;
  }

  private async createRenderer() {
    this.renderer = new WebGLRenderer();
    await this.renderer.init({
      background: BACKGROUND,
      skipExtensionImports: true,
      powerPreference: 'high-performance',
    });
    const { gl } = this.renderer;
    this.widestPicture = gl.getParameter(gl.MAX_TEXTURE_SIZE);
    // After a lost context PixiJS puts textures on sixteen units anew, and takes those on further ones for still there.
    this.renderer.canvas.addEventListener('webglcontextrestored', () => this.renderer.resetState());
    // PixiJS clears its other collections of what has gone, but keeps the key of each text: every second of a countdown.
    this.renderer.gc.addCollection(this.renderer.canvasText, '_activeTextures', 'hash');
    Object.assign(this.renderer.canvas.style, { position: 'fixed', inset: '0', margin: 'auto' });
    document.body.append(this.renderer.canvas);
    watchTaps(this, (event) => this.timeOf(event));
    addEventListener('resize', () => this.fitToPage());
    this.fitToPage();
    this.ticker.add(({ elapsedMS }) => this.tick(elapsedMS));
    this.ticker.start();
  }

  /** What is compiled while the context is lost would stay broken when it is back. */
  get canDraw() {
    return !this.renderer.context.isLost;
  }

  /** For each frame of the display. */
  private tick(elapsed: number) {
    const sinceLast = this.leftOut + elapsed;
    const isDue = sinceLast >= (this.slow ? SHORTEST_SLOW_FRAME_MS : SHORTEST_FRAME_MS);
    this.leftOut = isDue ? 0 : sinceLast;
    if (isDue) this.frame(sinceLast * this.pace);
  }

  /** Moves the clock and draws. Tests stop the ticker and call this themselves. */
  frame(elapsed: number) {
    const begin = performance.now();
    // A window that is dragged to a finer monitor keeps its size, so no event tells.
    if (this.pixelRatio !== devicePixelRatio) this.fitToPage();
    clock.advance(elapsed);
    if (!this.isCovered && this.canDraw) this.renderer.render(this);
    const cost = performance.now() - begin;
    for (const listener of this.frameListeners) listener(cost);
  }

  /** The clock stands still from frame to frame, which may take long. */
  private timeOf({ nativeEvent }: FederatedPointerEvent) {
    const { timeStamp } = nativeEvent as PointerEvent;
    return clock.now + (this.ticker.started ? (timeStamp - this.ticker.lastTime + this.leftOut) * this.pace : 0);
  }

  get scaleMode() {
    return this.mode;
  }

  /** Forced portrait turns the stage on touch devices that are held sideways; a desktop window is never turned. */
  setScaleMode(mode: ScaleMode, forcedPortrait = false) {
    if (mode === this.mode && forcedPortrait === this.forcedPortrait) return;
    this.mode = mode;
    this.forcedPortrait = forcedPortrait;
    if (this.fit) this.fitToPage();
  }

  /** Where the design area lies within the stage. */
  get offsetX() {
    return (this.width - DESIGN_WIDTH) / 2;
  }
  get offsetY() {
    return ((this.heightForOffset ?? this.height) - DESIGN_HEIGHT) / 2;
  }

  /** Canvas pixels for one design pixel. */
  get resolution() {
    return this.fit?.resolution ?? 1;
  }

  /** Pixels of a picture for one design pixel, at most. */
  get pictureResolution() {
    return pictureResolution(screen);
  }

  get clientSize() {
    return { width: innerWidth, height: innerHeight };
  }

  get physicalSize() {
    return { width: Math.round(innerWidth * devicePixelRatio), height: Math.round(innerHeight * devicePixelRatio) };
  }

  private fitToPage() {
    const { width, height } = this.clientSize;
    // A keyboard, too, may leave the page of a small phone wider than high. But only turning it changes the width.
    if (width !== this.pageWidth || height >= width) this.isSideways = width > height;
    this.pageWidth = width;
    const mayTurn = this.isSideways && this.forcedPortrait && matchMedia('(pointer: coarse)').matches;
    this.pixelRatio = devicePixelRatio;
    const fit = fitStage(this.mode, { width, height }, this.pixelRatio, mayTurn);
    this.fit = fit;
    const [across, down] = fit.turned ? [fit.height, fit.width] : [fit.width, fit.height];
    this.renderer.resize(across, down, fit.resolution);
    Object.assign(this.renderer.canvas.style, { width: `${fit.pageWidth}px`, height: `${fit.pageHeight}px` });
    this.angle = fit.turned ? -90 : 0;
    this.y = fit.turned ? fit.width : 0;
    this.resize(fit.width, fit.height);
    this.hitArea = new Rectangle(0, 0, fit.width, fit.height);
    for (const node of this.children.flatMap((child) => [child, ...child.children])) {
      if (node instanceof Box && this.centred.has(node)) this.centre(node);
    }
    for (const listener of this.resizeListeners) listener();
  }

  /** Centres a child of the stage or of one of its layers, now and after every resize. */
  centre(node: Box) {
    this.centred.add(node);
    node.position.set(
      Math.round(Math.floor((this.width - node.width) / 2) + node.pivot.x),
      Math.round(Math.floor((this.height - node.height) / 2) + node.pivot.y),
    );
  }

  /** A point of a node, in pixels of the page. */
  toPage(node: Container, point: PointData): PointData {
    const { x, y } = node.toGlobal(point);
    const canvas = this.renderer.canvas.getBoundingClientRect();
    const { width, height } = this.renderer.screen;
    return { x: canvas.left + (x * canvas.width) / width, y: canvas.top + (y * canvas.height) / height };
  }

  /** Returns the way to stop listening. */
  onResize(listener: Listener) {
    this.resizeListeners.add(listener);
    return () => void this.resizeListeners.delete(listener);
  }

  /** After every frame, with the main thread's milliseconds from its start to the end of drawing. */
  onFrame(listener: Listener<[cost: number]>) {
    this.frameListeners.add(listener);
    return () => void this.frameListeners.delete(listener);
  }
}

export const stage = new Stage();
