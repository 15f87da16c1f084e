import {
  ExtensionType,
  extensions,
  type GlRenderingContext,
  type GlTexture,
  glUploadImageResource,
  TextureSource,
} from 'pixi.js';

/**
 * An image file whose pixels lie on the graphics card. The page holds them only on their way there, and unpacks the file
 * again when the card has lost them.
 */
export class CardImage extends TextureSource<ImageBitmap> {
  static async unpack(file: Blob, label: string, hasMipmaps: boolean) {
    return new CardImage(file, await createImageBitmap(file), label, hasMipmaps);
  }

  private constructor(
    private readonly file: Blob,
    pixels: ImageBitmap,
    label: string,
    hasMipmaps: boolean,
  ) {
    super({ resource: pixels, label, autoGenerateMipmaps: hasMipmaps });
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
    const pixels = await createImageBitmap(this.file);
    if (this.destroyed) return pixels.close();
    this.resource = pixels;
    this.update();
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
