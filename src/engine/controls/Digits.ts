import { Rectangle, Sprite, Texture } from 'pixi.js';
import { Box, type Placement } from '../Box';
import { pictureInfo } from '../loader';
import type { PictureInfo } from '../pictureIndex';
import { borrowSkin } from '../skins';
import { ALIGN_SHARE, type Align } from '../text/look';

export interface DigitsOptions extends Placement {
  value?: string | number;
  /** Within the given width. */
  align?: Align;
}

const cutSheets = new WeakMap<Texture, Map<string, Texture>>();

/** A character sheet cut into its cells. */
export function glyphsOf(sheet: Texture, characters: string) {
  const known = cutSheets.get(sheet);
  if (known) return known;
  const { x, y, width, height } = sheet.frame;
  const cell = width / characters.length;
  const cut = (i: number) => new Texture({ source: sheet.source, frame: new Rectangle(x + i * cell, y, cell, height) });
  const glyphs = new Map([...characters].map((character, i) => [character, cut(i)]));
  cutSheets.set(sheet, glyphs);
  return glyphs;
}

/**
 * A number from a character sheet; changing it draws no text. A given height scales the characters, and a value that
 * is wider than the given width shrinks to fit. Characters that the sheet lacks are left out.
 */
export class Digits extends Box {
  private path = '';
  private content: string;
  private info?: PictureInfo;
  private glyphs?: Map<string, Texture>;
  private readonly loans: (() => void)[] = [];
  private readonly sprites: Sprite[] = [];
  private readonly options: DigitsOptions;

  constructor(sheet: string, options: DigitsOptions = {}) {
    super(options);
    this.options = { ...options };
    this.content = String(options.value ?? '');
    this.sheet = sheet;
  }

  get sheet() {
    return this.path;
  }
  set sheet(sheet: string) {
    if (sheet === this.path) return;
    this.path = sheet;
    this.info ??= pictureInfo(sheet);
    const outdated = this.loans.splice(0);
    const take = (texture: Texture) => {
      this.info = pictureInfo(sheet);
      this.glyphs = glyphsOf(texture, this.info?.glyphs ?? '');
      this.arrange();
      for (const giveBack of outdated.splice(0)) giveBack();
    };
    // Until the new sheet has come, the number is written with the last.
    this.loans.push(borrowSkin(sheet, take), ...outdated);
    if (!this.glyphs) this.arrange();
  }

  override get lacksArt() {
    return !this.glyphs || this.info !== pictureInfo(this.path);
  }

  get value(): string {
    return this.content;
  }
  set value(value: string | number) {
    if (String(value) === this.content) return;
    this.content = String(value);
    this.arrange();
  }

  /** The value, under the name that all controls with a text share. */
  get text() {
    return this.content;
  }

  set align(align: Align) {
    this.options.align = align;
    this.arrange();
  }

  private arrange() {
    const { w = 0, h = 1, glyphs = '', advance } = this.info ?? {};
    const { width, height = h, align = 'left' } = this.options;
    const cell = w / glyphs.length;
    const characters = [...this.content].filter((character) => glyphs.includes(character));
    const advanceOf = (character: string) => narrowed(character, cell, advance ?? cell);
    const natural = characters.reduce((sum, character) => sum + advanceOf(character), 0);
    const scale = Math.min(height / h, width && natural ? width / natural : Infinity);
    this.resize(width ?? natural * scale, height);

    let x = (this.width - natural * scale) * ALIGN_SHARE[align];
    characters.forEach((character, i) => {
      const sprite = this.sprites[i] ?? this.add(new Sprite({ anchor: 0.5, eventMode: 'none' }));
      this.sprites[i] = sprite;
      sprite.texture = this.glyphs?.get(character) ?? Texture.EMPTY;
      sprite.scale.set((h * scale) / sprite.texture.height);
      sprite.position.set(x + (advanceOf(character) * scale) / 2, height / 2);
      x += advanceOf(character) * scale;
    });
    this.sprites.forEach((sprite, i) => {
      sprite.visible = i < characters.length;
      if (!sprite.visible) sprite.texture = Texture.EMPTY;
    });
  }

  override destroy() {
    super.destroy();
    for (const giveBack of this.loans) giveBack();
  }
}

/** Chinese characters fill most of their cell, digits their advance, a point half of it. */
export function narrowed(character: string, cell: number, advance: number) {
  if (character > '\u00ff') return Math.max(advance, cell * 0.8);
  return character === '.' || character === ':' ? advance / 2 : advance;
}
