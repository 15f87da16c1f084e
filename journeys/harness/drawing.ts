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
