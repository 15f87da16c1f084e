/*
 * Lays out one row of a ranking: a name, a value, a tag for the holder and a strip of prizes.
 * Subclasses fill the free space on the left and call showHolding() with the words for the row,
 * which sets the colours, the tag and the prizes in one go. The holding getter names the parts
 * that depend on the server's answer.
 */
import { counted, rewardsOf } from '@/core/rewards';
import type { RewardSlots } from '@/core/tables';
import { Box, Label, Picture } from '@/engine';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { TEXT_KFZB_FLAG } from './texts';

const TAG_GREEN_PATH = 'tongyong/lvditiao2.png';
const TAG_RED_PATH = 'tongyong/hongdi.png';
const WORDS_X = 104;
const PRIZES = 234;
const TAG = { width: 104, height: 28 };

interface Holding {
  /** The holder, or what stands there in his place. */
  name: string;
  value: string;
  /**
   * Left out for a vacant place, which hides the tag and makes the name faint.
   */
  heldBy?: 'me' | 'other';
}

/** A place of a race, with its holder and its prizes. The left 100 pixels are for the place itself. */
export class HolderRow extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  /**
   * Leaves room for the tag on the right: in a row 552 wide the name gets 552 - 104 - 104 - 28 =
   * 316.
   */
  readonly lab_name = this.add(
    new Label('', { ...LOOK.row, x: WORDS_X, y: 10, width: this.width - WORDS_X - TAG.width - 28, height: 32 }),
  );
  /**
   * Ends before the prizes. In a row 552 wide that leaves 552 - 104 - 234 - 14 = 200, with
   * wrapping for longer values.
   */
  readonly lab_info = this.add(
    new Label('', {
      ...LOOK.value,
      size: 19,
      color: COLOR.cinnabar,
      x: WORDS_X,
      y: 48,
      width: this.width - WORDS_X - PRIZES - 14,
      height: 72,
      wrap: true,
      valign: 'middle',
    }),
  );
  readonly img_flagframe = this.add(new Picture('', { ...TAG, x: this.width - TAG.width - 18, y: 12 }));
  readonly lab_flag = this.img_flagframe.add(new Label('', { ...LOOK.amount, ...TAG, align: 'center' }));
  readonly list_reward = this.add(
    new RewardStrip({ x: this.width - PRIZES - 12, y: 45, width: PRIZES, size: 70, gap: 8, centred: false }),
  );

  constructor(width: number) {
    super({ width, height: 132 });
    this.add(new Picture('tongyong/divider.png', { x: WORDS_X, y: 43, width: width - WORDS_X - 16, height: 2 }));
  }

  /** What only the server knows of a place. */
  get holding(): readonly Box[] {
    return [this.lab_name, this.lab_info];
  }

  /**
   * Sets each part anew, so a cell that is used again keeps nothing of its former row. For a
   * vacant place the tag also gets the skin and words of another holder, but its frame is hidden,
   * and the label with it.
   */
  protected showHolding(row: RewardSlots, { name, value, heldBy }: Holding) {
    const isMine = heldBy === 'me';
    this.img_bg.skin = cardSkin(isMine);
    this.lab_name.text = name;
    this.lab_name.color = heldBy ? COLOR.text : COLOR.faint;
    this.lab_info.text = value;
    this.img_flagframe.visible = heldBy !== undefined;
    this.img_flagframe.skin = isMine ? TAG_GREEN_PATH : TAG_RED_PATH;
    this.lab_flag.text = TEXT_KFZB_FLAG[isMine ? 0 : 1];
    this.list_reward.show(rewardsOf(row).map(counted));
  }
}
