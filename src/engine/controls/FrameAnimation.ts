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

function borrowActions(source: string, use: (actions: Sheet['actions'], elsewhere?: Sheet['elsewhere']) => void) {
  const made = madeOfSkins.get(source);
  if (!made) return borrow<Sheet>(source, (sheet) => use(sheet?.actions ?? {}, sheet?.elsewhere));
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

/**
 * Plays the actions of an ".ani" file. Its position is the frames' own anchor, such as a figure's feet. The pages of
 * later actions are fetched when they are first played; until then the file's first frame stands in.
 */
export class FrameAnimation extends Box {
  speed = 1;
  private readonly sprite = this.add(new Sprite({ eventMode: 'none' }));
  private path = '';
  private actions: Sheet['actions'] = {};
  private elsewhere: Sheet['elsewhere'] = {};
  /** By path: the file and the pages that have been asked for. */
  private loans = new Map<string, () => void>();
  private readonly awaited = new Set<string>();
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
    this.actions = {};
    this.elsewhere = {};
    this.awaited.clear();
    const lastLoans = this.loans;
    this.loans = new Map();
    this.draw();
    for (const giveBack of lastLoans.values()) giveBack();
  }

  /** Where the current action is. */
  private get page() {
    return (this.actionName && this.elsewhere[this.actionName]) || this.path;
  }

  override get lacksArt() {
    return this.awaited.has(this.page);
  }

  private fetch(page: string) {
    this.awaited.add(page);
    this.loans.set(page, () => {});
    const giveBack = borrowActions(page, (actions, elsewhere) => {
      this.awaited.delete(page);
      this.actions = { ...this.actions, ...actions };
      if (page === this.path) this.elsewhere = elsewhere ?? {};
      this.draw();
    });
    this.loans.set(page, giveBack);
  }

  private get action(): Action | undefined {
    if (this.actionName !== undefined && !this.lacksArt) return this.actions[this.actionName];
    return Object.values(this.actions)[0];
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
    if (!this.path || !this.playing || this.lacksArt) return;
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
    if (this.path && !this.loans.has(this.page)) this.fetch(this.page);
    const { frames = [], ms = 1 } = this.action ?? {};
    const texture = frames[Math.min(frames.length - 1, Math.floor(this.time / ms))] ?? Texture.EMPTY;
    if (texture === this.sprite.texture) return;
    this.sprite.texture = texture;
    this.sprite.anchor.copyFrom(texture.defaultAnchor ?? { x: 0.5, y: 0.5 });
  }

  override destroy() {
    super.destroy();
    for (const giveBack of this.loans.values()) giveBack();
  }
}
