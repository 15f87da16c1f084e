import {
  BatchGeometry,
  type Buffer,
  DefaultShader,
  type Matrix,
  type PointData,
  State,
  type Texture,
  type TextureSource,
  type WebGLRenderer,
} from 'pixi.js';

/** Quads in the buffer. A fight has some two hundred; more than fit only cost another draw call. */
const CAPACITY = 1024;
/** A corner as `BatchGeometry` reads it: x, y, u, v, colour, texture unit. */
const CORNER_WORDS = 6;
const QUAD_WORDS = 4 * CORNER_WORDS;
const QUAD_BYTES = 4 * QUAD_WORDS;
const TWO_TRIANGLES = [0, 1, 2, 0, 2, 3];

/**
 * Draws textured quads with PixiJS's own sprite shader, without a sprite for each: their corners go straight into a
 * vertex buffer.
 */
export class QuadBatch {
  private readonly floats = new Float32Array(CAPACITY * QUAD_WORDS);
  private readonly words = new Uint32Array(this.floats.buffer);
  private readonly geometry = new BatchGeometry();
  private readonly vertices = this.geometry.buffers[0] as Buffer;
  private readonly state = State.for2d();
  private readonly shader: DefaultShader;
  /** By texture unit. They keep it from frame to frame, since binding a dozen anew is dearer than a hundred quads. */
  private readonly sources: TextureSource[] = [];
  /** By texture unit: the last batch that has taken from it. */
  private readonly lastUses: number[] = [];
  private batch = 0;
  /** Of the last quad, since the next mostly has the same, and its texture unit as the shader reads it. */
  private source?: TextureSource;
  private unit = 0;
  /** The quads between these two wait to be drawn. */
  private drawn = 0;
  private written = 0;

  constructor(private readonly renderer: WebGLRenderer) {
    this.shader = new DefaultShader(renderer.limits.maxBatchableTextures);
    this.vertices.data = this.floats;
    this.geometry.indexBuffer.data = Uint16Array.from(
      { length: CAPACITY * 6 },
      (_, index) => 4 * Math.floor(index / 6) + (TWO_TRIANGLES[index % 6] ?? 0),
    );
  }

  /** The texture with its anchor on the origin of `place`; `colour` is ABGR. */
  add(texture: Texture, anchor: PointData, { a, b, c, d, tx, ty }: Matrix, colour: number) {
    if (this.written === CAPACITY) this.finish();
    const { source, orig, trim, uvs } = texture;
    if (source !== this.source) this.take(source);
    const left = (trim ? trim.x : 0) - anchor.x * orig.width;
    const top = (trim ? trim.y : 0) - anchor.y * orig.height;
    const { width, height } = trim ?? orig;
    const x = a * left + c * top + tx;
    const y = b * left + d * top + ty;
    const acrossX = a * width;
    const acrossY = b * width;
    const downX = c * height;
    const downY = d * height;
    const at = this.written++ * QUAD_WORDS;
    this.corner(at, x, y, uvs.x0, uvs.y0, colour);
    this.corner(at + CORNER_WORDS, x + acrossX, y + acrossY, uvs.x1, uvs.y1, colour);
    this.corner(at + 2 * CORNER_WORDS, x + acrossX + downX, y + acrossY + downY, uvs.x2, uvs.y2, colour);
    this.corner(at + 3 * CORNER_WORDS, x + downX, y + downY, uvs.x3, uvs.y3, colour);
  }

  /** Draws what still waits and starts the buffer over. */
  finish() {
    this.draw();
    this.drawn = this.written = 0;
  }

  private corner(at: number, x: number, y: number, u: number, v: number, colour: number) {
    const { floats, words } = this;
    floats[at] = x;
    floats[at + 1] = y;
    floats[at + 2] = u;
    floats[at + 3] = v;
    words[at + 4] = colour;
    words[at + 5] = this.unit;
  }

  /** The quads that follow are of this source. */
  private take(source: TextureSource) {
    const { sources, lastUses } = this;
    let unit = sources.indexOf(source);
    if (unit < 0) {
      const isFull = sources.length === this.shader.maxTextures;
      unit = isFull ? lastUses.indexOf(Math.min(...lastUses)) : sources.length;
      if (lastUses[unit] === this.batch) this.draw();
      sources[unit] = source;
    }
    lastUses[unit] = this.batch;
    this.source = source;
    this.unit = unit << 16;
  }

  private draw() {
    const { renderer, shader, sources, lastUses, drawn } = this;
    const count = this.written - drawn;
    if (count === 0) return;
    this.vertices.update(count * QUAD_BYTES, drawn * QUAD_BYTES);
    renderer.shader.bind(shader, true);
    renderer.shader.updateUniformGroup(shader.resources.batchSamplers);
    renderer.shader.updateUniformGroup(renderer.globalUniforms.uniformGroup);
    renderer.geometry.bind(this.geometry, shader.glProgram);
    renderer.state.set(this.state);
    for (let unit = 0; unit < sources.length; unit++) {
      if (lastUses[unit] === this.batch) renderer.texture.bind(sources[unit] as TextureSource, unit);
    }
    renderer.geometry.draw('triangle-list', 6 * count, 6 * drawn);
    this.batch++;
    // A batch binds only what was taken for it, so the next must take even the same anew.
    this.source = undefined;
    this.drawn = this.written;
  }
}
