// Scrolls a list of a thousand ordinary rows, then as many bare sprites as the list draws, and times both.
import { Container, Sprite, Texture } from 'pixi.js';
import { Box, Button, clock, FONT_PATHS, Label, List, load, PICTURE_INDEX_PATH, Picture, stage } from '@/engine';
import { game } from '@/startup/testHooks';
import { LOOK } from '@/ui/kit/looks';

/**
 * Kept for each scene in 15 turns of 20. As many run beforehand and are thrown away.
 */
const FRAMES = 300;
/** The two scenes take turns, so that both meet the same state of the machine. */
const FRAMES_A_TURN = 20;
/** A brisk glide: 900 pixels a second. */
const PIXELS_PER_FRAME = 15;

export interface ListCosts {
  /**
   * Milliseconds, one entry for each counted frame.
   */
  list: number[];
  sprites: number[];
}

class Row extends Box {
  readonly img_card = this.add(new Picture('tongyong/card.png', { width: 560, height: 110 }));
  readonly img_cell = this.add(new Picture('', { x: 14, y: 12 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, x: 116, y: 22 }));
  readonly lab_count = this.add(new Label('', { ...LOOK.note, x: 116, y: 62 }));
  readonly btn_get = this.add(new Button('tongyong/anniu1.png', { x: 464, y: 55, text: '领取', look: LOOK.light }));

  constructor() {
    super({ width: 560, height: 110 });
  }
}

/**
 * A hidden node counts 0 together with all below it. A visible container with two visible sprites
 * counts 2, since a bare container has no render pipe.
 */
const drawnIn = (node: Container): number =>
  node.visible ? node.children.reduce((sum, child) => sum + drawnIn(child), node.renderPipeId ? 1 : 0) : 0;

/**
 * Has the node on the stage only while it is timed, so that the other scene adds nothing to its
 * frames.
 */
async function costsOf(node: Container, move: () => void, frames: number) {
  stage.addChild(node);
  clock.everyFrame(node, move);
  // The first frame pays for the change of scene.
  const [, ...costs] = await game.frameCosts(1 + frames);
  clock.clearAll(node);
  node.removeFromParent();
  return costs;
}

async function measure(): Promise<ListCosts> {
  await Promise.all([stage.start(), load([PICTURE_INDEX_PATH, ...FONT_PATHS, 'res/atlas/tongyong.atlas'])]);
  const rows = new List(() => new Row(), { x: 40, y: 68, width: 560, height: 1000, gapY: 6 });
  rows.fill(Array.from({ length: 1000 }), (row, _, index) => {
    row.img_cell.skin = `tongyong/cell_${index % 7}.png`;
    row.lab_name.text = `任务 ${index + 1}`;
    row.lab_count.text = `${index * 7}/10000`;
  });
  // Some 616 frames of 15 pixels come to about 9,240, far short of the end of 1000 rows at 116
  // pixels each, so the list keeps moving throughout.
  const scroll = () => rows.scrollTo({ y: rows.scrollY + PIXELS_PER_FRAME });
  await costsOf(rows, scroll, FRAMES);

  const bare = new Container();
  // Counted after the warm-up run, when the list has already been laid out and scrolled.
  for (let index = drawnIn(rows); index > 0; index--)
    bare.addChild(new Sprite({ texture: Texture.WHITE, y: index * 20 }));
  const slide = () => {
    // Wraps round to stay near its place: 90 + 15 gives 5.
    bare.y = (bare.y + PIXELS_PER_FRAME) % 100;
  };
  await costsOf(bare, slide, FRAMES);

  const costs: ListCosts = { list: [], sprites: [] };
  while (costs.list.length < FRAMES) {
    costs.list.push(...(await costsOf(rows, scroll, FRAMES_A_TURN)));
    costs.sprites.push(...(await costsOf(bare, slide, FRAMES_A_TURN)));
  }
  return costs;
}

// The promise itself goes on the window. The benchmark evaluates `window.costs`, and Playwright
// waits until it resolves.
Object.assign(window, { costs: measure() });
