/*
 * Lays out the window of a single city: its picture and name, the rows of spoils, the defenders
 * and the auction. Contents start empty and are filled from outside through the public fields;
 * apart from the rows of spoils, nothing here decides what is visible. The fields build on one
 * another from top to bottom, a panel first and then its boxes and lines, so a line must come
 * after the box that holderLine or bidLine adds it to.
 */
import { TALL } from '@/alliance/art';
import { packageRewards } from '@/core/rewards';
import { Box, Digits, Label, List, Picture, type TextOptions } from '@/engine';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { farHills } from '@/ui/kit/farHills';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PowerLine } from '@/ui/kit/PowerLine';
import { RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { CITY_BANNER } from './parts';
import * as texts from './texts';

const COLUMN = { x: 46, width: 548 };
const LEFT = { anchor: [0, 0.5] } as const;

class SpoilsRow extends Picture {
  /**
   * this.height is already known here, because the super call with the size runs before the fields
   * are initialised.
   */
  readonly lab_1 = this.add(new Label('', { ...LOOK.row, x: 28, height: this.height }));
  readonly lst_reward = this.add(new RewardStrip({ x: 284, y: 2, width: 250, size: 62, gap: 22, centred: false }));
  readonly lab_tip = this.add(
    new Label(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_8, { ...LOOK.row, color: COLOR.faint, x: 403, y: 37, anchor: 0.5 }),
  );

  constructor() {
    super('tongyong/card.png', { width: COLUMN.width, height: 74 });
  }

  /**
   * Shows either the rewards of the package or, once they are gone, the notice in their place. The
   * strip is emptied in that case, so a row that is used again does not keep its former rewards.
   */
  show(title: string, packageId: number, isGone: boolean) {
    this.lab_1.text = title;
    this.lab_tip.visible = isGone;
    this.lst_reward.show(isGone ? [] : packageRewards(packageId));
  }
}

export class CityDetailView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, title: 'word/chengchixiangqing.png', painting: CITY_BANNER }));
  readonly img_city = this.add(new Picture('', { x: 190, y: 348, anchor: [0.5, 1], scale: 1.5 }));
  readonly img_name = this.add(
    new Picture('tongyong/band_red.png', { x: 440, y: 262, width: 300, height: 60, anchor: 0.5 }),
  );
  readonly lab_name = this.add(new Label('', { ...LOOK.name, size: 44, x: 440, y: 260, anchor: 0.5 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.menu, size: 26, x: 440, y: 316, anchor: 0.5 }));
  /**
   * Just high enough for three rows: 3 * 74 + 2 * 4 = 230.
   */
  readonly lst_reward = this.add(new List(() => new SpoilsRow(), { ...COLUMN, y: 366, height: 230, gapY: 4 }));

  /**
   * Ends at 604 + 178 = 782, which leaves 8 before the auction panel at 790.
   */
  private readonly defenders = this.add(new Picture('tongyong/well.png', { ...COLUMN, y: 604, height: 178 }));
  readonly lab_1 = this.defenders.add(
    new Label(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_1, { ...LOOK.heading, size: 26, ...LEFT, x: 24, y: 27 }),
  );
  /**
   * Lies over the same panel as img_gang, and both start out visible. They describe different
   * holders, so one has to be hidden when the window is filled.
   */
  readonly img_npc = this.defenders.add(new Box());
  readonly power = this.img_npc.add(new PowerLine({ x: 410, y: 27, width: 230 }));
  readonly lst_npc = this.img_npc.add(new RewardStrip({ x: 8, y: 48, width: 532, size: 64, caption: 'tagged' }));
  readonly img_gang = this.defenders.add(new Box());
  readonly img_hills = this.img_gang.add(farHills(this.defenders));
  readonly img_flag = this.img_gang.add(new AllianceFlag({ x: 84, y: 108, scale: 1.25 }));
  /**
   * The four lines go into img_gang and so appear and vanish together with the flag.
   */
  readonly lab_gangname = this.holderLine(160, 68, 360, { ...LOOK.heading, color: COLOR.cinnabar });
  readonly lab_ownername = this.holderLine(160, 110, 360);
  readonly lab_lv = this.holderLine(160, 144, 140);
  readonly lab_count = this.holderLine(320, 144, 200);

  private readonly auction = this.add(new Picture('tongyong/lacquer.png', { x: 34, y: 790, width: 572, height: 206 }));
  /** Centred for those who may not bid. */
  readonly img_bid = this.auction.add(new Box());
  readonly img_swords = this.img_bid.add(
    new Picture('tongyong/zhengzhan.png', { x: -84, y: 82, width: 112, anchor: 0.5 }),
  );
  readonly lab_3 = this.bidLine(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_3, 0, 38, {
    ...LOOK.menu,
    size: 26,
    color: COLOR.gold,
  });
  /**
   * Captions start at 0 and their values at 100 on the same height: the alliance at 84, the price
   * at 124.
   */
  readonly lab_4 = this.bidLine(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_4, 0, 84, { ...LOOK.light, color: COLOR.muted });
  readonly lab_gh = this.bidLine('', 100, 84, { ...LOOK.light, width: 160 });
  readonly lab_5 = this.bidLine(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_5, 0, 124, { ...LOOK.light, color: COLOR.muted });
  readonly lab_jiage = this.bidLine('', 100, 124, { ...LOOK.light, size: 24, color: COLOR.gold });
  readonly lab_2 = this.auction.add(
    new Label(texts.TEXT_GANG_BATTLE_CITYDETAIL_LAB_2, { ...LOOK.lightNote, x: 286, y: 174, anchor: 0.5 }),
  );
  /**
   * Its parts have no x of their own, so they are centred on 424 and move along with the box.
   */
  readonly img_declare = this.auction.add(new Box({ x: 424 }));
  readonly lab_price = this.img_declare.add(
    new Label('', { ...LOOK.light, size: 20, y: 38, width: 250, align: 'center', anchor: 0.5 }),
  );
  readonly btn_declare = this.img_declare.add(
    new TextButton(texts.TEXT_GANG_BATTLE_DECLARE, 'gold', { y: 104, width: 230, height: 88, look: { size: 28 } }),
  );
  /**
   * Sits in the lower half of the button, at half its width: 230 / 2 = 115.
   */
  readonly fot_price = this.btn_declare.add(new Digits(NORMAL_NUM, { x: 115, y: 61, height: 26, anchor: 0.5 }));

  /**
   * Lifts the button's caption by 15 to make room for the digits below it. The button is a field,
   * so it exists once super has returned.
   */
  constructor() {
    super();
    this.btn_declare.lab_text.y -= 15;
  }

  /**
   * Anchor, position and width come after look and therefore win over whatever the look says about
   * them.
   */
  private holderLine(x: number, y: number, width: number, look: TextOptions = LOOK.value) {
    return this.img_gang.add(new Label('', { ...look, ...LEFT, x, y, width }));
  }

  /**
   * Takes no width of its own, so a line that needs a limit brings it in look, as lab_gh does with
   * 160.
   */
  private bidLine(words: string, x: number, y: number, look: TextOptions) {
    return this.img_bid.add(new Label(words, { ...look, ...LEFT, x, y }));
  }
}
