/** The two kinds of popups above the games: shops and lists of prizes. */

import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import type { ClaimWords } from '@/ui/kit/ClaimButton';
import { ExchangeList, Purse } from '@/ui/kit/ExchangeList';
import { GoalRow, type ListedGoal } from '@/ui/kit/GoalList';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { NameTag } from '@/ui/kit/NameTag';
import { Till } from '@/ui/kit/Till';
import { WellList } from '@/ui/kit/WellList';
import { Dialog } from '@/ui/screens';
import { TABLE } from './art';
import * as texts from './texts';

/**
 * Shared by shops and prize lists, so both kinds of window open at the same place and size.
 */
const WINDOW = { x: 20, y: 186, width: 600, height: 812 };
const LIST = { x: 44, y: 372, width: 552, height: 590 };

/** A painting with a motto, and room for a line beneath it. */
class Head extends Picture {
  readonly lab_motto: Label;

  constructor(painting: string, motto: string) {
    super(painting, { x: 44, y: 230 });
    this.lab_motto = this.add(new Label(motto, { ...LOOK.name, size: 36, x: 22, y: 20 }));
  }
}
/**
 * Measured from the corner of the `Head`, because the purse and the tip are added to it and not to
 * the window.
 */
const BELOW_MOTTO = { x: 22, y: 96 };

/**
 * Frame of a shop: the subclass fills the purse and the list, and sends its purchases through
 * `till`.
 */
export class ShopWindow extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...WINDOW, title: 'word/duihuanshangdian.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_head = this.add(new Head(TABLE.shop, texts.TEXT_GAMES_SHOP));
  readonly purse = this.img_head.add(new Purse(BELOW_MOTTO));
  readonly lst_item = this.add(new ExchangeList(LIST));
  protected readonly till = new Till(this);
}

/**
 * The keys are the states of a goal, so a new state needs an entry here.
 */
const STAMPS = { claimable: '', claimed: 'word/weidachengtu2.png', notYet: 'word/weidachengtu.png' };
/**
 * One column for the name and the description, to the right of the prize.
 */
const BESIDE_PRIZE = { x: 108, width: 256 };

/** A goal whose lone prize has room for its name. Without `words`, a stamp stands where nothing can be claimed. */
class PrizeRow extends GoalRow {
  readonly nameTag = this.add(new NameTag({ ...BESIDE_PRIZE, y: 56, height: 30 }));
  readonly lab_info = this.add(
    new Label('', { ...LOOK.note, ...BESIDE_PRIZE, size: 16, y: 90, height: 40, wrap: true }),
  );
  /**
   * Takes the button's own place, which is why the two must not be visible together.
   */
  readonly img_stamp = this.add(new Picture('', { x: this.btn_get.x, y: this.btn_get.y, anchor: 0.5 }));

  constructor(
    width: number,
    private readonly words?: ClaimWords,
  ) {
    super(width, { ...LIST, words });
  }

  /**
   * The order matters: the base class sets up the button first, and the last line then corrects
   * its visibility.
   */
  override show(goal: ListedGoal, claim: () => void, go?: () => void) {
    super.show(goal, claim, go);
    // With two or more prizes there is no room for a name, so the tag is hidden and the
    // description emptied.
    const prize = goal.rewards.length === 1 ? goal.rewards[0] : undefined;
    this.nameTag.visible = prize !== undefined;
    // Just the first sentence of the description fits: of 甲。乙。 only 甲 is shown. A prize without a
    // description leaves the line empty.
    this.lab_info.text = (prize && this.nameTag.show(prize)?.description?.split('。')[0]) ?? '';
    this.img_stamp.skin = this.words || !goal.state ? '' : STAMPS[goal.state];
    // `&&=` can hide the button beneath a stamp, but does not bring back one that the base class
    // has hidden.
    this.btn_get.visible &&= !this.img_stamp.skin;
  }
}

/**
 * Frame of a prize list: the subclass sets the tip and passes its goals to `showGoals`.
 */
export class PrizeWindow extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board(WINDOW));
  readonly btn_close = this.board.btn_close;
  readonly img_head = this.add(new Head(TABLE.prizes, texts.TEXT_GAMES_PRIZES));
  readonly lab_tip = this.img_head.add(
    new Label('', { ...LOOK.scene, size: 22, color: COLOR.gold, ...BELOW_MOTTO, anchor: [0, 0.5] }),
  );
  readonly list_array = this.add(new WellList((width) => new PrizeRow(width, this.words), LIST));
  /**
   * Read when a row is built, not when the list is. A subclass can therefore set it as a field of
   * its own, provided no row is made before its constructor has run.
   */
  protected readonly words?: ClaimWords;

  /**
   * Generic so that `claim` gets back the caller's own object, with fields such as `id` that the
   * row itself does not need. `go` is the same for each row.
   */
  protected showGoals<Goal extends ListedGoal>(goals: readonly Goal[], claim: (goal: Goal) => void, go?: () => void) {
    this.list_array.fill(goals, (row, goal) => row.show(goal, () => claim(goal), go));
  }
}
