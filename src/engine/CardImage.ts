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
 * fine as the pictures, like a phone's, has no use for them.
 */
export const needMipmaps = () => stage.resolution < 0.75 * stage.pictureResolution;

/**
 * An image file whose pixels lie on the graphics card. The page holds them only on their way there, and unpacks the file
 * again when the card has lost them.
 */
export class CardImage extends TextureSource<ImageBitmap> {
  /** @param width in pixels, unless it is the file's own */
  static async unpack(file: Blob, label: string, width?: number) {
    const size: ImageBitmapOptions = width ? { resizeWidth: width } : {};
    return new CardImage(file, size, await createImageBitmap(file, size), label);
  }

  private constructor(
    private readonly file: Blob,
    private readonly size: ImageBitmapOptions,
    pixels: ImageBitmap,
    label: string,
  ) {
    super({ resource: pixels, label, autoGenerateMipmaps: needMipmaps() });
    this.uploadMethodId = UPLOAD;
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
    const pixels = await createImageBitmap(this.file, this.size);
    if (this.destroyed) return pixels.close();
    this.resource = pixels;
    // Not `update`, which would measure it anew: a sheet's page has the size of its painting.
    this.emit('update', this);
  }

  override destroy() {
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
