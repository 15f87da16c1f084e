import { Container, type InstructionSet, type PointData, type Renderer, type Texture } from 'pixi.js';
import type { Action } from '@/engine';
import type { FightArt } from './FightArt';
import { Quad } from './Quad';

const CENTRE = { x: 0.5, y: 0.5 };

/**
 * Paints a frame from scratch, later strokes over earlier ones, straight into PixiJS's batches. Nothing that is shown
 * has a node of its own, so nothing can be left behind, and PixiJS has no tree to keep up to date.
 */
export class Painter extends Container {
  /** How many quads the frame has so far. */
  painted = 0;
  private readonly quads: Quad[] = [];

  constructor(readonly art: FightArt) {
    // A group of its own: its batches are rebuilt for every frame, and those of the screen around it are not.
    super({ isRenderGroup: true, eventMode: 'none' });
  }

  begin() {
    this.painted = 0;
    if (this.renderGroup) this.renderGroup.structureDidChange = true;
  }

  override collectRenderablesSimple(instructions: InstructionSet, { renderPipes }: Renderer) {
    for (let index = 0; index < this.painted; index++)
      renderPipes.batch.addToBatch(this.quads[index] as Quad, instructions);
  }

  paint(texture: Texture, x: number, y: number, scaleX: number, scaleY: number, alpha = 1, anchor: PointData = CENTRE) {
    if (this.painted === this.quads.length) this.quads.push(new Quad());
    const quad = this.quads[this.painted++] as Quad;
    quad.show(texture, anchor);
    quad.opacity = (alpha * 255) | 0;
    quad.transform.set(scaleX, 0, 0, scaleY, x, y);
    return quad;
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
  action?.frames[((ms / action.ms) >>> 0) % action.frames.length];

/** Stays on the last frame. */
export const held = (action: Action | undefined, ms: number) =>
  action?.frames[Math.min(Math.floor(ms / action.ms), action.frames.length - 1)];

/** How far `ms` lies between `from` and `to`, from 0 to 1. */
export const between = (ms: number, from: number, to: number) => Math.min(1, Math.max(0, (ms - from) / (to - from)));
