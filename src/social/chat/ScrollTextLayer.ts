import { Box, DESIGN_WIDTH, Label, Picture, stage, tween } from '@/engine';
import { parseMarkup } from '@/engine/text/markup';
import { scrollTextArray, whenNotHeld } from '@/session';
import { COLOR } from '@/ui/kit/looks';
import { STAGE_DEPTH } from '@/ui/screens';

const STRIP = { width: DESIGN_WIDTH, height: 36 };
/** Between the windows and the bottom menu: there it hides no name, title or button, but only the line of chat. */
const TOP = 988;
/** The line of chat must not shine through the words. */
const DARKNESS = 0.94;
const LOOK = { size: 22, bold: true, color: COLOR.cream };
const RUN_MS = { usual: 10_000, hurried: 5000 };
const HURRY_ABOVE = 10;
/** A long line is drawn in pieces: no texture may be as wide as it likes. */
const PIECE = /.{1,24}/gu;

/** The marquee: the server's announcements run across it, above every screen. */
class ScrollTextLayer extends Box {
  isCompleted = true;
  readonly img_bg = this.add(new Picture('tongyong/heidi.png', { ...STRIP, alpha: DARKNESS }));

  constructor() {
    super({ ...STRIP, name: 'ScrollTextLayer', depth: STAGE_DEPTH.marquee });
    this.own(stage.onResize(() => this.place()));
    this.place();
    this.clip();
  }

  private place() {
    this.position.set(stage.offsetX, stage.offsetY + TOP);
  }

  showText(markup: string, ms: number) {
    const line = this.add(new Box({ name: 'line', x: STRIP.width }));
    for (const { text, look } of parseMarkup(markup)) {
      const style = {
        ...LOOK,
        ...look,
        size: Math.min(look.size ?? LOOK.size, STRIP.height - 8),
        height: STRIP.height,
      };
      for (const [piece] of text.matchAll(PIECE))
        line.width += line.add(new Label(piece, { ...style, x: line.width })).width;
    }
    this.isCompleted = false;
    this.visible = true;
    tween(line, { x: -line.width }, ms, {
      done: () => {
        line.destroy();
        this.isCompleted = true;
        this.closeScroll();
        whenNotHeld(showScrollTextLayer);
      },
    });
  }

  closeScroll() {
    this.visible = false;
  }
}

let scrollTextLayer: ScrollTextLayer | undefined;

/** Starts the next line, unless one is still moving. */
function showScrollTextLayer() {
  if (scrollTextLayer?.destroyed) scrollTextLayer = undefined;
  if (scrollTextLayer?.isCompleted === false) return;
  const [next, ...waiting] = scrollTextArray.get();
  if (!next) return;
  scrollTextLayer ??= stage.add(new ScrollTextLayer());
  scrollTextLayer.showText(next.text, waiting.length > HURRY_ABOVE ? RUN_MS.hurried : RUN_MS.usual);
  scrollTextArray.set(waiting);
}

// A line may name the very prize that is still being played out.
scrollTextArray.watch(() => whenNotHeld(showScrollTextLayer));
