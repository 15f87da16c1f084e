export const DESIGN_WIDTH = 640;
export const DESIGN_HEIGHT = 1136;

/** The pictures are drawn at this density at most: more canvas pixels would cost and show nothing. */
const MAX_RESOLUTION = 2;

/** Of the pictures for each of the screen's own: finer than the eye. */
const SCREEN_RESOLUTION = 2;

/** `fill` grows the stage to cover the page, `showAll` leaves borders, `exactFit` stretches. */
export type ScaleMode = 'fill' | 'showAll' | 'exactFit';

interface Size {
  width: number;
  height: number;
}

export interface StageFit extends Size {
  /** The canvas on the page, in the page's pixels. */
  pageWidth: number;
  pageHeight: number;
  /** Canvas pixels for one design pixel. */
  resolution: number;
  turned: boolean;
}

/**
 * How many pixels of a picture a design pixel has use for, on a screen that may yet be turned upright. A phone has no
 * memory for more; its texts and lines are drawn as fine as the canvas.
 */
export function pictureResolution({ width, height }: Size) {
  const scale = Math.min(Math.min(width, height) / DESIGN_WIDTH, Math.max(width, height) / DESIGN_HEIGHT);
  return Math.min(MAX_RESOLUTION, Math.max(1, SCREEN_RESOLUTION * scale));
}

export function fitStage(mode: ScaleMode, page: Size, pixelRatio: number, mayTurn: boolean): StageFit {
  const turned = mayTurn && page.width > page.height;
  // A hidden frame reports no size at all.
  const across = Math.max(1, turned ? page.height : page.width);
  const down = Math.max(1, turned ? page.width : page.height);
  const scale = Math.min(across / DESIGN_WIDTH, down / DESIGN_HEIGHT);
  const shownAcross = mode === 'showAll' ? DESIGN_WIDTH * scale : across;
  const shownDown = mode === 'showAll' ? DESIGN_HEIGHT * scale : down;
  return {
    width: mode === 'fill' ? Math.round(across / scale) : DESIGN_WIDTH,
    height: mode === 'fill' ? Math.round(down / scale) : DESIGN_HEIGHT,
    pageWidth: turned ? shownDown : shownAcross,
    pageHeight: turned ? shownAcross : shownDown,
    resolution: Math.min(MAX_RESOLUTION, Math.max(1, scale * pixelRatio)),
    turned,
  };
}
