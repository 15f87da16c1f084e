import { NineSliceSprite, type PointData, Sprite, type Texture, TilingSprite } from 'pixi.js';
import { Box, type Placement } from '../Box';
import { pictureInfo } from '../loader';
import type { Grid, PictureInfo } from '../pictureIndex';
import { borrowSkin } from '../skins';

export interface PictureOptions extends Placement {
  /** Nine-slice margins (top, right, bottom, left), where they differ from the picture's own. */
  grid?: Grid;
  /** Repeats the picture over the box instead of stretching it. */
  tiled?: boolean;
}

type Drawn = Sprite | NineSliceSprite | TilingSprite;

/**
 * An image from an atlas or a file, shown as soon as it has arrived. A side that is not given follows the skin: its
 * own size, or its proportions when the other side is given and it is no nine-slice.
 */
export class Picture extends Box {
  private path = '';
  private info?: PictureInfo;
  private drawn?: Drawn;
  private giveBack?: () => void;
  private readonly options: PictureOptions;
  private givenWidth?: number;
  private givenHeight?: number;

  constructor(skin = '', options: PictureOptions = {}) {
    super(options);
    this.options = options;
    this.givenWidth = options.width;
    this.givenHeight = options.height;
    this.skin = skin;
  }

  /** An atlas path such as "tongyong/heidi.png", a file under "res/", or '' for nothing. */
  get skin() {
    return this.path;
  }
  set skin(skin: string) {
    if (skin === this.path) return;
    this.path = skin;
    this.info = pictureInfo(skin);
    if (this.drawn) this.drawn.visible = false;
    const giveBackLast = this.giveBack;
    this.followSkin();
    this.giveBack = skin ? borrowSkin(skin, (texture) => this.drawWith(texture)) : undefined;
    if (this.drawn?.visible === false) this.forgetDrawn();
    giveBackLast?.();
  }

  override get lacksArt() {
    return this.path !== '' && !this.drawn;
  }

  override resize(width: number, height: number) {
    if (width !== this.width) this.givenWidth = width;
    if (height !== this.height) this.givenHeight = height;
    super.resize(width, height);
  }

  /** Words that are painted lie in a folder of their own. */
  protected override hasInkAt(point: PointData) {
    return this.path.startsWith('word/') && this.spans(point);
  }

  private get grid() {
    return this.options.grid ?? this.info?.grid;
  }

  private followSkin() {
    if (!this.info) return;
    const { w, h } = this.info;
    const { givenWidth, givenHeight } = this;
    const stretches = this.grid !== undefined || this.options.tiled;
    const share = stretches ? 1 : givenWidth ? givenWidth / w : givenHeight ? givenHeight / h : 1;
    super.resize(givenWidth ?? w * share, givenHeight ?? h * share);
  }

  private forgetDrawn() {
    this.drawn?.destroy();
    this.drawn = undefined;
  }

  private drawWith(texture: Texture) {
    const Kind = this.options.tiled ? TilingSprite : this.grid ? NineSliceSprite : Sprite;
    if (this.drawn instanceof Kind) {
      this.drawn.texture = texture;
    } else {
      this.forgetDrawn();
      this.drawn = this.addChildAt(new (Kind as typeof Sprite)({ texture, anchor: 0, eventMode: 'none' }), 0);
    }
    this.drawn.visible = true;
    this.resized();
  }

  protected override resized() {
    const { drawn, info, width, height } = this;
    if (!drawn?.visible || !info) return;
    const bleed = info.bleed ?? 0;
    const density = drawn.texture.orig.width / (info.w + 2 * bleed);
    if (drawn instanceof TilingSprite) {
      drawn.tileScale.set(1 / density);
      drawn.setSize(width, height);
    } else if (drawn instanceof NineSliceSprite) {
      const [top = 0, right = 0, bottom = 0, left = 0] = (this.grid ?? []).map((margin) => (margin + bleed) * density);
      Object.assign(drawn, { topHeight: top, rightWidth: right, bottomHeight: bottom, leftWidth: left });
      drawn.setSize((width + 2 * bleed) * density, (height + 2 * bleed) * density);
      drawn.scale.set(1 / density);
      drawn.position.set(-bleed);
      drawn.renderable = width > 0 && height > 0;
    } else {
      drawn.position.set((-bleed * width) / info.w, (-bleed * height) / info.h);
      drawn.setSize(width - 2 * drawn.x, height - 2 * drawn.y);
    }
  }

  override destroy() {
    super.destroy();
    this.giveBack?.();
  }
}
