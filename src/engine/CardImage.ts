import {
  ExtensionType,
  extensions,
  type GlRenderingContext,
  type GlTexture,
  glUploadImageResource,
  TextureSource,
} from 'pixi.js';
import { stage } from './stage';

/**
 * Figures and icons are shown below their drawn size, where they would flicker without mipmaps. A canvas that is nearly as
 * fine as the pictures, like a phone's, has no use for them. Old cards have none for such sizes, and would draw black.
 */
export const needMipmaps = () =>
  stage.renderer.context.supports.nonPowOf2mipmaps && stage.resolution < 0.75 * stage.pictureResolution;

/** In pixels, on the screen as it is now. Without one, a picture keeps its file's own width. */
type NeededWidth = () => number | undefined;

async function unpack(file: Blob, width?: number) {
  try {
    return await createImageBitmap(file, width ? { resizeWidth: width } : {});
  } catch {
    // Older browsers take no options, and show the picture as it was painted.
    return createImageBitmap(file);
  }
}

/**
 * An image file whose pixels lie on the graphics card. The page holds them only on their way there, and unpacks the file
 * again when the card has lost them, or when the screen has changed, as one that is folded open does.
 */
export class CardImage extends TextureSource<ImageBitmap> {
  private readonly unfollow: () => void;

  static async unpack(file: Blob, label: string, neededWidth: NeededWidth = () => undefined) {
    const width = neededWidth();
    return new CardImage(file, neededWidth, width, await unpack(file, width), label);
  }

  private constructor(
    private readonly file: Blob,
    private readonly neededWidth: NeededWidth,
    private unpackedWidth: number | undefined,
    pixels: ImageBitmap,
    label: string,
  ) {
    super({ resource: pixels, label, autoGenerateMipmaps: needMipmaps() });
    this.uploadMethodId = UPLOAD;
    const followScreen = () => neededWidth() !== this.unpackedWidth && void this.unpackAgain();
    this.unfollow = stage.onResize(followScreen);
    // It may have changed while the file was unpacked.
    followScreen();
  }

  upload(texture: GlTexture, gl: GlRenderingContext, version: number) {
    const isClosed = this.resource.width === 0;
    if (isClosed) {
      // Mipmaps of nothing would be an error.
      gl.texImage2D(texture.target, 0, texture.internalFormat, 1, 1, 0, texture.format, texture.type, null);
      return void this.unpackAgain();
    }
    glUploadImageResource.upload(this, texture, gl, version);
    this.resource.close();
  }

  private async unpackAgain() {
    const width = this.neededWidth();
    const pixels = await unpack(this.file, width);
    if (this.destroyed || width !== this.neededWidth()) return pixels.close();
    this.resource.close();
    this.resource = pixels;
    this.unpackedWidth = width;
    // Not `update`, which would measure it anew: what shows it counts on its first size.
    this.pixelWidth = pixels.width;
    this.pixelHeight = pixels.height;
    this.emit('update', this);
  }

  override destroy() {
    this.unfollow();
    this.resource.close();
    super.destroy();
  }
}

const UPLOAD = 'cardImage';
extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOAD },
  upload: (image: CardImage, texture: GlTexture, gl: GlRenderingContext, version: number) =>
    image.upload(texture, gl, version),
});

/** Each mipmap has a quarter of the pixels of the one before. */
export const bytesOnCard = ({ pixelWidth, pixelHeight, mipLevelCount }: TextureSource) =>
  (4 * pixelWidth * pixelHeight * (1 - 0.25 ** mipLevelCount)) / 0.75;
