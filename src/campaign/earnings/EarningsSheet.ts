/*
 * Lays out hours of income on one sheet that different screens can place on their boards. The
 * owner words the captions once through `caption` and calls `show` whenever it has figures. `show`
 * splits the rewards by type: experience goes to the large digits, everything else to the strip
 * below, and the bonus record decides which cards are grey.
 */
import { ITEM_TYPE } from '@/core/enums';
import type { ExpBonuses } from '@/core/records';
import type { Reward } from '@/core/rewards';
import { Box, Digits, Label, Picture, type Placement } from '@/engine';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';

const WIDTH = 520;
const GREEN_DIGITS = 'res/lvshuzi.png';
const CAPTION = { ...LOOK.menu, size: 23, color: COLOR.gold, x: 28, anchor: [0, 0.5] } as const;
/**
 * One centre for two pictures: the glow, 130 wide, is added first and so shows around the one of
 * 88 that lies over it.
 */
const HOARD = { x: 450, y: 62, anchor: 0.5 };
const FIGURE = { x: 190, width: 200, anchor: [0, 0.5] } as const;

/** A card that raises the experience, with its percentage beneath. Without the card both are grey. */
class BonusCard extends Box {
  readonly img_card: Picture;
  readonly img_percent: Picture;

  /**
   * The box sits at the centre of the card, so the percentage, 34 lower, comes to y 190 on the
   * sheet.
   */
  constructor(card: string, percent: string, x: number) {
    super({ x, y: 156 });
    this.img_card = this.add(new Picture(`tongyong/hd_${card}.png`, { width: 58, anchor: 0.5 }));
    this.img_percent = this.add(new Picture(`tongyong/${percent}.png`, { y: 34, width: 74, anchor: 0.5 }));
  }
}

/** Hours of income: the experience, the bonuses that have raised it, and the other rewards. */
export class EarningsSheet extends Box {
  private readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { width: WIDTH, height: 222 }));
  readonly img_shine = this.add(
    new Picture('eft_ui/tflb_baoxiang3.png', { ...HOARD, width: 130, alpha: 0.6, additive: true }),
  );
  readonly img_hoard = this.add(new Picture('eft_ui/tflb_baoxiang2.png', { ...HOARD, width: 88 }));
  readonly img_exp = this.add(new Picture('tongyong/jingyan1.png', { x: 160, y: 42, width: 44, anchor: 0.5 }));
  readonly fot_exp = this.add(new Digits(GREEN_DIGITS, { ...FIGURE, y: 42, height: 44, value: 0 }));
  /**
   * The `x` after the spread replaces the 190 of FIGURE, so this number starts at 140 while the
   * one above keeps 190.
   */
  readonly fot_add = this.add(new Digits(GREEN_DIGITS, { ...FIGURE, x: 140, y: 88, height: 34, value: 0 }));
  readonly img_rule = this.add(new Picture('tongyong/divider.png', { x: WIDTH / 2, y: 118, width: 480, anchor: 0.5 }));
  readonly img_xz = this.add(new BonusCard('mengka', '+5%', 176));
  readonly img_zs = this.add(new BonusCard('zhouka', '+20%', 260));
  readonly img_yue = this.add(new BonusCard('yueka', '+30%', 344));
  private readonly well = this.add(new Picture('tongyong/well.png', { y: 232, width: WIDTH, height: 186 }));
  readonly lst_reward = this.well.add(new RewardStrip({ x: 8, y: 42, width: WIDTH - 16, caption: 'tagged' }));
  /** Each screen has its own words for them. */
  private readonly captions = {
    exp: this.plate.add(new Label('', { ...CAPTION, y: 42 })),
    added: this.plate.add(new Label('', { ...CAPTION, y: 88 })),
    bonuses: this.plate.add(new Label('', { ...CAPTION, y: 168 })),
    goods: this.well.add(new Label('', { ...LOOK.heading, size: 23, x: WIDTH / 2, y: 26, anchor: 0.5 })),
  };

  constructor(place: Placement) {
    super({ width: WIDTH, height: 418, ...place });
    // These two cards wait for the first `show`; `img_xz` is there from the start.
    this.img_zs.visible = this.img_yue.visible = false;
  }

  /**
   * Hands the label back, so that a screen can keep it as a field of its own.
   */
  caption(of: keyof typeof this.captions, text: string) {
    const label = this.captions[of];
    label.text = text;
    return label;
  }

  show(rewards: readonly Reward[], { add = 0, month, ever, newbattlewin }: ExpBonuses) {
    const isExp = ({ type }: Reward) => type === ITEM_TYPE.TYPE_PLAYER_EXP;
    // With 7000 experience and 500 silver the digits read 7000 and the strip gets the silver
    // alone. Without any experience they read 0.
    this.fot_exp.value = rewards.findLast(isExp)?.num ?? 0;
    this.fot_add.value = `+${add}`;
    this.img_zs.visible = this.img_yue.visible = true;
    // A bonus missing from the record is undefined and greys its card just as false does, so a
    // record with only `month` leaves `img_yue` alone in colour.
    this.img_xz.grey = !newbattlewin;
    this.img_zs.grey = !ever;
    this.img_yue.grey = !month;
    this.lst_reward.show(rewards.filter((reward) => !isExp(reward)));
  }
}
