export const DESIGN_WIDTH = 640;
export const DESIGN_HEIGHT = 1136;

/** The pictures are drawn at this density at most: more canvas pixels would cost and show nothing. */
const MAX_RESOLUTION = 2;

/** `fill` grows the stage to cover the page, `showAll` leaves borders, `exactFit` stretches. */
export type ScaleMode = 'fill' | 'showAll' | 'exactFit';

export interface StageFit {
  width: number;
  height: number;
  /** The canvas on the page, in the page's pixels. */
  pageWidth: number;
  pageHeight: number;
  /** Canvas pixels for one design pixel. */
  resolution: number;
  turned: boolean;
}

export function fitStage(
  mode: ScaleMode,
  page: { width: number; height: number },
  pixelRatio: number,
  mayTurn: boolean,
): StageFit {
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
