import { Container, type PointData, Sprite, Texture } from 'pixi.js';
import type { Action } from '@/engine';
import type { FightArt } from './FightArt';

const CENTRE = { x: 0.5, y: 0.5 };

/**
 * Paints a frame from scratch, later strokes over earlier ones, with the same sprites every time. Nothing that is
 * shown has an object of its own, so nothing can be left behind. Spare sprites shrink to nothing instead of leaving
 * the tree, which would make PixiJS rebuild its batches.
 */
export class Painter extends Container<Sprite> {
  private used = 0;
  private usedBefore = 0;

  constructor(readonly art: FightArt) {
    super({ eventMode: 'none' });
  }

  begin() {
    this.usedBefore = this.used;
    this.used = 0;
  }

  end() {
    for (let spare = this.used; spare < this.usedBefore; spare++) this.children[spare]?.scale.set(0);
  }

  /** Lets go of every texture, so that it can be freed. */
  forget() {
    for (const sprite of this.children) sprite.texture = Texture.EMPTY;
  }

  paint(texture: Texture, x: number, y: number, scaleX: number, scaleY: number, alpha = 1, anchor: PointData = CENTRE) {
    const sprite = this.children[this.used++] ?? this.addChild(new Sprite());
    sprite.texture = texture;
    sprite.anchor.copyFrom(anchor);
    sprite.position.set(x, y);
    sprite.scale.set(scaleX, scaleY);
    sprite.alpha = alpha;
    sprite.rotation = 0;
    return sprite;
  }

  /** A picture, centred on the point unless an anchor is given. */
  picture(name: string, x: number, y: number, scaleX = 1, scaleY = scaleX, alpha = 1, anchor?: PointData) {
    const skin = this.art.skin(name);
    if (!skin || alpha <= 0) return undefined;
    return this.paint(skin.texture, x, y, scaleX * skin.unit, scaleY * skin.unit, alpha, anchor);
  }

  /** A frame of an animation, with its own anchor on the point. */
  frame(texture: Texture | undefined, x: number, y: number, scaleX = 1, scaleY = scaleX, alpha = 1) {
    if (texture && alpha > 0) this.paint(texture, x, y, scaleX, scaleY, alpha, texture.defaultAnchor);
  }

  /** An effect file's animation, so many milliseconds after its start. Played once, it is gone after its end. */
  effect(path: string, ms: number, loops: boolean, x: number, y: number, scaleX = 1, scaleY = Math.abs(scaleX)) {
    const actions = this.art.sheet(path)?.actions;
    for (const name in actions) {
      const action = actions[name];
      return this.frame(loops ? looped(action, ms) : action?.frames[Math.floor(ms / action.ms)], x, y, scaleX, scaleY);
    }
  }
}

export const looped = (action: Action | undefined, ms: number) =>
  action?.frames[Math.floor(ms / action.ms) % action.frames.length];

/** Stays on the last frame. */
export const held = (action: Action | undefined, ms: number) =>
  action?.frames[Math.min(Math.floor(ms / action.ms), action.frames.length - 1)];

/** How far `ms` lies between `from` and `to`, from 0 to 1. */
export const between = (ms: number, from: number, to: number) => Math.min(1, Math.max(0, (ms - from) / (to - from)));
