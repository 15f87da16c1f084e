import { Box, Button, DESIGN_HEIGHT, DESIGN_WIDTH, Label, Picture, type Placement } from '@/engine';
import { Dialog, dialogLayer } from '../screens/Dialog';
import { frames } from '../screens/View';
import { btnAddClick } from './buttons';
import { LOOK } from './looks';

/** The dimming behind a dialog, as its `imgbg`. It swallows taps; `onTap` makes it the way out. */
export const backdrop = (alpha = 0.7) =>
  new Picture('tongyong/heidi.png', {
    x: DESIGN_WIDTH / 2,
    y: DESIGN_HEIGHT / 2,
    width: DESIGN_WIDTH,
    height: DESIGN_HEIGHT,
    anchor: 0.5,
    scale: 10,
    alpha,
    takesInput: true,
  });

/** Makes a button leave the dialog that it lies in, through `closeDialog`, until it is given another handler. */
export function leavesDialog<T extends Box>(button: T) {
  btnAddClick(button, () => {
    const dialog = dialogAround(button);
    if (!dialog?.isNew) dialog?.closeDialog();
  });
  return button;
}

export const closeButton = (place: Placement = {}) => leavesDialog(new Button('tongyong/xxx.png', place));

export function dialogAround(node: Box['parent']): Dialog | undefined {
  if (!node) return undefined;
  return node instanceof Dialog ? node : dialogAround(node.parent);
}

export interface BoardOptions extends Placement {
  width: number;
  height: number;
  /** A word picture such as "word/meirirenwuzi.png", or words to be set in brush lettering. */
  title?: string;
  /** Follows the title unless given. Without both there is no plaque. */
  plaque?: keyof typeof PLAQUES;
  help?: boolean;
  /** A painting that covers the silk from its upper left corner, beneath plaque and cross. */
  painting?: string;
}

/** From the board's edge to its silk. */
const BOARD_MARGIN = 22;

const PLAQUES = { short: 'tongyong/plaque_short.png', medium: 'tongyong/plaque.png', long: 'tongyong/plaque_long.png' };
const FRET = { inset: 5, width: 14 };
/** The bronze fittings cover this much of each edge's ends. */
const CORNER = 61;
/** Boards whose upper edges are nearer than this have their plaques in each other's way. */
const PLAQUE_ROOM = 120;

/** A window: lacquer frame, silk lining, title plaque, close cross and, if asked for, the help button. */
export class Board extends Box {
  readonly btn_close: Button;
  readonly btn_help: Button;
  readonly img_painting: Picture;
  private readonly plaque: Picture;
  private readonly plaqueSize?: keyof typeof PLAQUES;
  private lettering?: Picture | Label;

  constructor(options: BoardOptions) {
    super({ ...options, takesInput: true });
    frames.add(this);
    const { width, height, title = '', plaque, help = false } = options;
    this.plaqueSize = plaque;
    this.add(new Picture('tongyong/board.png', { width, height }));
    this.addPatterns();
    this.img_painting = this.add(new Picture(options.painting, { x: BOARD_MARGIN, y: BOARD_MARGIN }));
    this.plaque = this.add(new Picture('', { x: width / 2, y: 2, anchor: 0.5 }));
    this.btn_close = this.add(closeButton({ x: width - 18, y: 14 }));
    this.btn_help = this.add(new Button('tongyong/help.png', { x: 18, y: 14, visible: help }));
    this.title = title;
    this.own(dialogLayer.onChange(() => this.giveWay()));
  }

  /** Beneath a board of much the same height, a second title and a second cross would peep out behind the first. */
  private giveWay() {
    const { dialogs } = dialogLayer;
    const own = dialogAround(this.parent);
    const index = own ? dialogs.indexOf(own) : -1;
    const above = index < 0 ? [] : dialogs.slice(index + 1).flatMap(({ children }) => children);
    const isCovered = above.some((other) => other instanceof Board && Math.abs(other.y - this.y) < PLAQUE_ROOM);
    for (const part of [this.plaque, this.lettering, this.btn_close, this.btn_help]) {
      if (part) part.renderable = !isCovered;
    }
  }

  /** Stretched with the frame, the fret and the weave would smear. */
  private addPatterns() {
    const { width, height } = this;
    const tile = (name: string, x: number, y: number, width: number, height: number) =>
      this.add(new Picture(`res/ui/tile_${name}.png`, { x, y, width, height, tiled: true }));
    const far = FRET.inset + FRET.width;
    for (const y of [FRET.inset, height - far]) tile('fret', CORNER, y, width - 2 * CORNER, FRET.width);
    for (const x of [FRET.inset, width - far]) tile('fret', x, CORNER, FRET.width, height - 2 * CORNER);
    tile('weave', BOARD_MARGIN, BOARD_MARGIN, width - 2 * BOARD_MARGIN, height - 2 * BOARD_MARGIN);
  }

  set title(title: string) {
    this.lettering?.destroy();
    const place = { x: this.width / 2, y: 0, anchor: 0.5 };
    this.lettering = this.add(
      title.endsWith('.png') ? new Picture(title, place) : new Label(title, { ...LOOK.title, ...place }),
    );
    const { width } = this.lettering;
    const size = this.plaqueSize ?? (width > 250 ? 'long' : width > 150 ? 'medium' : 'short');
    this.plaque.skin = title || this.plaqueSize ? PLAQUES[size] : '';
  }
}
