import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';

const WIDTH = 592;
export const MIDDLE = WIDTH / 2;
const BELOW_BANNER = 290;

/** A gift's window: its painting, then room for words, the rewards, and room for buttons. Places are the board's. */
export class GiftBoard extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly img_banner: Picture;
  /** Where the room for the buttons begins. */
  protected readonly footerY: number;
  private readonly wellY: number;

  constructor({ title = '', banner = '', words = 64, footer = 120 }) {
    super();
    this.wellY = BELOW_BANNER + words;
    this.footerY = this.wellY + 152;
    const height = this.footerY + footer;
    this.board = this.add(new Board({ x: 24, y: 548 - height / 2, width: WIDTH, height, title }));
    this.img_banner = new Picture(banner, { x: 22, y: 22, width: 548, height: 260 });
    // Below the plaque and the cross, which reach over it.
    this.board.addChildAt(this.img_banner, this.board.getChildIndex(this.board.btn_close) - 1);
    this.board.add(new Picture('tongyong/well.png', { x: 40, y: this.wellY, width: 512, height: 152 }));
  }

  protected addRewards() {
    const place = { x: 50, y: this.wellY + 6, width: 492 };
    return this.board.add(new RewardStrip({ ...place, caption: 'tagged', gap: 36, shining: true }));
  }

  /** A line in the middle, that far below the painting. */
  protected addLine(text: string, y = 30) {
    return this.board.add(new Label(text, { ...LOOK.heading, size: 26, x: MIDDLE, y: BELOW_BANNER + y, anchor: 0.5 }));
  }
}
