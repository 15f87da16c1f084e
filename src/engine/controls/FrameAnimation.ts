import { Sprite, Texture } from 'pixi.js';
import { AnimationLoan } from '../AnimationLoan';
import { Box, type Placement } from '../Box';
import { clock } from '../clock';

export interface PlayOptions {
  loop?: boolean;
  /** After the last frame of each pass. A file that fails to load ends at once, so that nobody waits for ever. */
  done?: () => void;
}

export interface AnimationOptions extends Placement {
  /** The action to loop from the start: the file's first unless named, none with `false`. */
  play?: string | false;
}

/**
 * Plays the actions of an ".ani" file. Its position is the frames' own anchor, such as a figure's feet. The pages of
 * later actions are fetched when they are first played; until then the file's first frame stands in.
 */
export class FrameAnimation extends Box {
  speed = 1;
  private readonly sprite = this.add(new Sprite({ eventMode: 'none' }));
  private path = '';
  private loan?: AnimationLoan;
  private actionName?: string;
  private playing?: PlayOptions;
  private time = 0;

  constructor(source = '', options: AnimationOptions = {}) {
    super(options);
    this.source = source;
    if (options.play !== false) this.play(options.play, { loop: true });
  }

  /** The action goes on in the new file. */
  get source() {
    return this.path;
  }
  set source(source: string) {
    if (source === this.path) return;
    this.path = source;
    const last = this.loan;
    this.loan = source ? new AnimationLoan(source, () => this.draw()) : undefined;
    this.draw();
    last?.giveBack();
  }

  override get lacksArt() {
    return !!this.loan?.lacks(this.actionName);
  }

  /** From the first frame, as soon as the file is there. Played once, it stays on its last frame. */
  play(action?: string, options: PlayOptions = {}) {
    this.showFrame(action, 0);
    this.playing = options;
    clock.everyFrame(this, this.advance);
  }

  stop() {
    this.playing = undefined;
    clock.clear(this, this.advance);
  }

  /** Stands still on the frame that lies `ms` into the action. */
  showFrame(action?: string, ms = 0) {
    this.stop();
    this.actionName = action;
    this.time = ms;
    this.draw();
  }

  private advance(elapsed: number) {
    if (!this.loan || !this.playing || this.lacksArt) return;
    const { loop, done } = this.playing;
    const action = this.loan.action(this.actionName);
    const length = action ? action.frames.length * action.ms : 0;
    this.time += elapsed * this.speed;
    const ended = this.time >= length;
    if (ended && loop) this.time = length ? this.time % length : 0;
    else if (ended) this.stop();
    this.draw();
    if (ended && (length || !loop)) done?.();
  }

  private draw() {
    const { frames = [], ms = 1 } = this.loan?.action(this.actionName) ?? {};
    const texture = frames[Math.min(frames.length - 1, Math.floor(this.time / ms))] ?? Texture.EMPTY;
    if (texture === this.sprite.texture) return;
    this.sprite.texture = texture;
    this.sprite.anchor.copyFrom(texture.defaultAnchor ?? { x: 0.5, y: 0.5 });
  }

  override destroy() {
    super.destroy();
    this.loan?.giveBack();
  }
}
