declare global {
  interface Window {
    isWatched: boolean;
  }
}

/**
 * Runs in the page. Without a graphics card, filling the canvas takes two cores, and a test looks at it only for a
 * picture. So the game does all its work, and only the last step, the pixels of the canvas, waits for `isWatched`.
 */
export function drawOnlyWhenWatched() {
  window.isWatched = false;
  const context = WebGL2RenderingContext.prototype;
  const { bindFramebuffer } = context;
  let isOnCanvas = true;
  context.bindFramebuffer = function (target, framebuffer) {
    if (target !== this.READ_FRAMEBUFFER) isOnCanvas = framebuffer === null;
    bindFramebuffer.call(this, target, framebuffer);
  };
  for (const name of ['clear', 'drawArrays', 'drawElements', 'drawArraysInstanced', 'drawElementsInstanced'] as const) {
    const draw = context[name];
    context[name] = function (this: WebGL2RenderingContext, ...args: unknown[]) {
      if (window.isWatched || !isOnCanvas) Reflect.apply(draw, this, args);
    };
  }
}

/**
 * Runs in the page of a test, which has no use for pixels: a picture is fetched and has its size, but is never decoded,
 * and the graphics card gets nothing. Both cost more than all that the game itself does while a player gets in.
 */
export function seeNothing() {
  const context = WebGL2RenderingContext.prototype;
  const idle = () => {};
  for (const name of [
    'clear',
    'drawArrays',
    'drawElements',
    'drawArraysInstanced',
    'drawElementsInstanced',
    'generateMipmap',
    'texImage2D',
    'texSubImage2D',
  ] as const) {
    context[name] = idle;
  }
  // The browser's own frames would cost it as much as the game's cost the game. And nobody need sit out the short
  // pauses before something is tried again.
  const { setTimeout } = window;
  Object.assign(window, {
    requestAnimationFrame: (run: FrameRequestCallback) => setTimeout(() => run(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    setTimeout: (run: () => void, ms = 0) => setTimeout(run, ms > 2000 ? ms : ms / 10),
  });

  const { fetch } = window;
  window.fetch = (address, options) => {
    const isPixelsOrSound = /\.(webp|mp3)\b/.test(String(address));
    return fetch(address, isPixelsOrSound ? { ...options, headers: { Range: 'bytes=0-29' } } : options);
  };
  const decode = window.createImageBitmap;
  /** In the first bytes of a WebP file. */
  async function sizeOf(file: Blob) {
    const bytes = new DataView(await file.slice(0, 30).arrayBuffer());
    switch (bytes.byteLength === 30 && bytes.getUint32(12)) {
      case 0x56503858: // VP8X
        return { width: 1 + (bytes.getUint32(23, true) >>> 8), height: 1 + (bytes.getUint32(26, true) >>> 8) };
      case 0x5650384c: // VP8L
        return {
          width: 1 + (bytes.getUint32(21, true) & 0x3fff),
          height: 1 + ((bytes.getUint32(21, true) >>> 14) & 0x3fff),
        };
      case 0x56503820: // VP8
        return { width: bytes.getUint16(26, true) & 0x3fff, height: bytes.getUint16(28, true) & 0x3fff };
    }
    return undefined;
  }
  Object.assign(window, {
    async createImageBitmap(...args: Parameters<typeof decode>) {
      const size = args[0] instanceof Blob && (await sizeOf(args[0]));
      return size ? { ...size, close() {} } : decode(...args);
    },
  });
  BaseAudioContext.prototype.decodeAudioData = async (_file, onDecoded) => {
    const silence = new AudioBuffer({ length: 1, sampleRate: 44_100 });
    setTimeout(() => onDecoded?.(silence));
    return silence;
  };
}
