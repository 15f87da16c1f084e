/*
 * Lays out the window that contest screens share: backdrop, board, rank, attempts and a row of
 * doors. Subclasses pass in the title and labels, add their doors one by one and fill in the
 * figures as their data arrives. Tapping to buy attempts is left to each subclass.
 */
import { Label } from '@/engine';
import { AttemptsRow } from '@/ui/kit/AttemptsRow';
import { Board, type BoardOptions, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { IconButton } from '@/ui/kit/IconButton';
import type { Enamel } from '@/ui/kit/iconFace';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog } from '@/ui/screens';

export const WINDOW = { x: 8, y: 124, width: 624, height: 892 };
/** Between the lacquer at the painting's head and at its foot. */
export const FIELD = { x: 30, y: 241, width: 580, height: 640 };
/**
 * Lies below the field, which ends at 241 + 640 = 881, and above the window's lower edge at 124 +
 * 892 = 1016.
 */
export const FOOT_Y = 938;

export const DOORS = {
  shop: { icon: 'tongyong/menu_shop.png', enamel: 'green' },
  ranking: { icon: 'tongyong/m_paihangbangtu.png', enamel: 'blue' },
  log: { icon: 'tongyong/m_renwutu.png', enamel: 'violet' },
  rewards: { icon: 'tongyong/hd_tequanbaoxiang.png', enamel: 'red' },
} as const;

/** The window in which one picks an opponent: place and attempts at its head, the doors to other screens at its foot. */
export abstract class ContestFrame extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly lab_rank: Label;
  readonly attempts: AttemptsRow;
  /**
   * Counts the doors made so far. It is ready before a subclass's own fields are set up, so those
   * can call door in their initialisers.
   */
  private doors = 0;

  constructor(look: Pick<BoardOptions, 'title' | 'painting' | 'help'>, attemptsLabel: string) {
    super();
    this.board = this.add(new Board({ ...WINDOW, ...look }));
    const rank = { x: 52, y: 200, width: 230, anchor: [0, 0.5] } as const;
    this.lab_rank = this.add(new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, ...rank }));
    const place = { x: 304, y: 171, width: 296, height: 58 };
    // Wrapped in an arrow so that the subclass's addTimes is looked up at the tap, not during this
    // constructor.
    this.attempts = this.add(new AttemptsRow({ ...place, label: attemptsLabel, buy: () => this.addTimes() }));
    // Stays hidden until showAttempts brings real numbers, so no made-up count is seen while the
    // data is on its way.
    this.attempts.visible = false;
  }

  protected showAttempts(left: number, most: number) {
    this.attempts.visible = true;
    this.attempts.show({ left, most });
  }

  protected abstract addTimes(): void;

  /** The next in the row at the foot. */
  protected door(face: { icon: string; enamel: Enamel }, words: string, open: () => void) {
    // Doors are 88 apart and 70 wide: the first four get x 84, 172, 260 and 348. The counter goes
    // up with each call, so a door can't be asked for twice without taking a second place.
    const door = this.add(new IconButton(face, { x: 84 + 88 * this.doors++, y: FOOT_Y - 8, size: 70 }));
    door.add(new Label(words, { ...LOOK.amount, x: 35, y: 76, anchor: 0.5, depth: 2 }));
    btnAddClick(door, open);
    return door;
  }
}
