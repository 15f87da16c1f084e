import { Sprite, Texture } from 'pixi.js';
import { Box, type Placement } from '../Box';
import { clock } from '../clock';
import { borrow } from '../loader';
import type { Action, Sheet } from '../resourceKinds';
import { borrowSkin, pictureInfo } from '../skins';

export interface PlayOptions {
  loop?: boolean;
  /** After the last frame of each pass. A file that fails to load ends at once, so that nobody waits for ever. */
  done?: () => void;
}

export interface AnimationOptions extends Placement {
  /** The action to loop from the start: the file's first unless named, none with `false`. */
  play?: string | false;
}

const madeOfSkins = new Map<string, { skins: readonly string[]; ms: number }>();

/** Makes pictures of an atlas playable under a name, like a file. */
export function registerAnimation(name: string, skins: readonly string[], ms: number) {
  madeOfSkins.set(name, { skins, ms });
}

function borrowActions(source: string, use: (actions: Sheet['actions']) => void) {
  const made = madeOfSkins.get(source);
  if (!made) return borrow<Sheet>(source, (sheet) => use(sheet?.actions ?? {}));
  const frames: Texture[] = [];
  let missing = made.skins.filter(pictureInfo).length;
  const loans = made.skins.map((skin, i) =>
    borrowSkin(skin, (texture) => {
      frames[i] = texture;
      if (--missing === 0) use({ [source]: { frames, ms: made.ms } });
    }),
  );
  return () => {
    for (const giveBack of loans) giveBack();
  };
}

/** Plays the actions of an ".ani" file. Its position is the frames' own anchor, such as a figure's feet. */
export class FrameAnimation extends Box {
  speed = 1;
  private readonly sprite = this.add(new Sprite({ eventMode: 'none' }));
  private path = '';
  private actions?: Sheet['actions'];
  private actionName?: string;
  private playing?: PlayOptions;
  private time = 0;
  private giveBack?: () => void;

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
    this.actions = undefined;
    const giveBackLast = this.giveBack;
    this.giveBack = source ? borrowActions(source, (actions) => this.arrive(actions)) : undefined;
    this.draw();
    giveBackLast?.();
  }

  override get lacksArt() {
    return this.path !== '' && !this.actions;
  }

  private arrive(actions: Sheet['actions']) {
    this.actions = actions;
    this.draw();
  }

  private get action(): Action | undefined {
    if (!this.actions) return undefined;
    return this.actionName === undefined ? Object.values(this.actions)[0] : this.actions[this.actionName];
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
    if (!this.actions || !this.playing) return;
    const { loop, done } = this.playing;
    const length = this.action ? this.action.frames.length * this.action.ms : 0;
    this.time += elapsed * this.speed;
    const ended = this.time >= length;
    if (ended && loop) this.time = length ? this.time % length : 0;
    else if (ended) this.stop();
    this.draw();
    if (ended && (length || !loop)) done?.();
  }

  private draw() {
    const { frames = [], ms = 1 } = this.action ?? {};
    const texture = frames[Math.min(frames.length - 1, Math.floor(this.time / ms))] ?? Texture.EMPTY;
    if (texture === this.sprite.texture) return;
    this.sprite.texture = texture;
    this.sprite.anchor.copyFrom(texture.defaultAnchor ?? { x: 0.5, y: 0.5 });
  }

  override destroy() {
    super.destroy();
    this.giveBack?.();
  }
}
