/** The three forms of a day of the feast. */

import { formatNum } from '@/core/format';
import { isTopLevel } from '@/core/levels';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Digits, Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { type CommodityRow, commodityRow, goodsOf } from '@/shop/commodities';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { goTo, previewBox } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { addRedDot } from '@/ui/kit/redDot';
import { WellList } from '@/ui/kit/WellList';
import { RewardCell } from '@/ui/rewards';
import { UI_Name_Summon } from '@/ui/screens';
import { StruckLabel } from '../prices';
import { PAINTING } from '../seasonal/art';
import { CONTENT } from '../seasonal/EventDialog';
import type { FeastRow } from '../tables';
import { chestsOf, nextExchange, waresOf } from './days';
import type { FeastDayState } from './messages';
import * as texts from './texts';

const BOX_STATUS = ['eft_ui/tflb_baoxiang.png', 'eft_ui/tflb_baoxiang2.png'] as const;
/**
 * All positions inside an offer are relative to this area, not to the window.
 */
const AREA = { x: CONTENT.x, y: 304, width: CONTENT.width, height: 666 };
const MIDDLE = AREA.width / 2;
const PLATE = { x: 14, y: 416, width: 524, height: 152 };
const MAIN_BUTTON = { x: MIDDLE, y: 614, width: 260, height: 68 };
const [RECRUIT, TEACHER] = [1644222, 1625222];

/** Takes what stands at a position. A day that has not come yet has none. */
type Take = ((position: number) => void) | undefined;

/**
 * The common frame of the three offers: a painting, a title and one line that tells the time left
 * or that the day is closed. An offer is built hidden, so its owner has to reveal it, set until
 * and call show.
 */
export abstract class Offer extends Box {
  readonly img_scene = this.add(new Picture(''));
  readonly lab_title = this.add(new Label('', { ...LOOK.name, size: 44, x: 22, y: 14 }));
  /**
   * Must stay above lab_closed, since fields are made in order and that label reads it. The label
   * and the countdown share this style and place, and the until setter decides which is seen.
   */
  private readonly time = { ...LOOK.scene, size: 22, color: COLOR.gold, x: 24, y: 78 };
  readonly lab_closed = this.add(new Label(texts.TEXT_QTSY_INFO1_99, this.time));
  readonly lab_time: Countdown;

  constructor(painting: string, title: string, afterTime: string) {
    // The fields are made as soon as super returns, so the picture and the title exist, still
    // blank, when the next lines fill them. The countdown has to wait for the constructor because
    // its words need afterTime.
    super({ ...AREA, visible: false });
    this.img_scene.skin = painting;
    this.lab_title.text = title;
    this.lab_time = this.add(new Countdown({ ...this.time, words: (left) => time2Str2(left) + afterTime }));
  }

  /** Only the current day has an end. */
  set until(end: number | undefined) {
    this.lab_time.until = end;
    this.lab_closed.visible = end === undefined;
  }

  /**
   * Draws the whole offer from the row and the day's state. An undefined state means nothing done
   * yet, and without a taker the offer is drawn but nothing in it can be taken.
   */
  abstract show(row: FeastRow, day: FeastDayState | undefined, take: Take): void;
}

class ChestCell extends Box {
  readonly img_icon = this.add(new Picture('', { x: 50, y: 48, width: 92, height: 92, anchor: 0.5 }));
  readonly lab_num = this.add(new Label('', { ...LOOK.light, x: 50, y: 104, anchor: 0.5 }));
  readonly img_red = addRedDot(this, { x: 84, y: 18 });

  show({ position, condition, packageId, state }: ReturnType<typeof chestsOf>[number], take: Take) {
    // Without a taker the saved state is ignored and the chest is drawn grey and shut, with no dot
    // and no action.
    const face = take ? state : 'closed';
    const contents = getJsonDataById(res.Json.JSON_packagedata, 'id', packageId);
    this.lab_num.text = condition + texts.TEXT_QTSY_INFO1_5;
    this.img_icon.skin = BOX_STATUS[face === 'claimed' ? 1 : 0];
    this.img_icon.grey = face === 'closed' || face === 'notYet';
    this.img_red.visible = face === 'claimable';
    // The handler holds this chest's face and position, so it is set again at each show. A
    // claimable chest is taken, an unready one shows its contents if its package is in the table,
    // and a claimed or closed one does nothing.
    this.onTap(() => {
      if (face === 'claimable') take?.(position);
      else if (face === 'notYet' && contents) previewBox(contents);
    }, 'nothing');
  }
}

export class ChestOffer extends Offer {
  readonly ani_role1 = this.add(new HeroFigure({ x: MIDDLE, y: 366, scale: 1.4, playful: true }));
  readonly img_plate = this.add(new Picture('tongyong/plate.png', { ...PLATE, y: 392, height: 176 }));
  readonly lab_info1_3 = this.add(
    new Label(texts.TEXT_QTSY_INFO1_3, { ...LOOK.menu, x: 344, y: 420, anchor: [1, 0.5] }),
  );
  readonly lab_summonnum = this.add(new Label('0', { ...LOOK.name, x: 354, y: 418, anchor: [0, 0.5] }));
  readonly list_reward = this.add(
    new List(() => new ChestCell({ width: 100, height: 120 }), {
      x: 26,
      y: 440,
      width: 500,
      height: 120,
      direction: 'horizontal',
      centred: true,
    }),
  );
  readonly btn_go1_1 = this.add(new TextButton(texts.TEXT_QTSY_INFO1_4, 'red', MAIN_BUTTON));

  constructor() {
    super(PAINTING.recruiting, texts.TEXT_QTSY_INFO1_2, texts.TEXT_QTSY_INFO1_1);
    // The chests count summons, so the button leads to where the player makes them.
    btnAddClick(this.btn_go1_1, () => goTo(UI_Name_Summon, 0));
  }

  show(row: FeastRow, day: FeastDayState | undefined, take: Take) {
    this.ani_role1.show(RECRUIT);
    // The same count decides in chestsOf which chests are ready. With conditions of 10, 20 and 50
    // and a count of 25, the first two can be claimed and the third is not yet ready.
    this.lab_summonnum.text = day?.count ?? 0;
    this.list_reward.fill(chestsOf(row, day), (cell, chest) => cell.show(chest, take));
  }
}

class WareCard extends Box {
  /**
   * The class has no constructor of its own, so Box has already taken the options when the fields
   * are made and they can read this.width and this.height.
   */
  private readonly middle = { x: this.width / 2, anchor: 0.5 };
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly cell = this.add(new RewardCell({ ...this.middle, anchor: [0.5, 0], y: 16, size: 96, caption: 'tagged' }));
  readonly lab_base = this.add(new StruckLabel('', { ...LOOK.note, x: 22, y: 164, anchor: [0, 0.5] }));
  readonly lab_left = this.add(
    new Label('', { ...LOOK.note, bold: true, x: this.width - 22, y: 164, anchor: [1, 0.5] }),
  );
  readonly btn_buy = this.add(new PriceButton('', 'gold', { x: this.width / 2, y: 208, width: 180, height: 54 }));

  /**
   * An undefined buy means that the goods can't be bought now, either because the day is not the
   * current one or because none are left. The card then takes its other skin and the button gets
   * no action, but the price is still shown.
   */
  show(bundle: CommodityRow, left: number, buy?: () => void) {
    this.img_bg.skin = cardSkin(buy !== undefined);
    // Only the first of the bundle's goods is shown on the card.
    this.cell.show(goodsOf(bundle)[0]);
    this.lab_base.show(texts.TEXT_QTSY_INFO2_3 + bundle.original);
    this.lab_left.text = texts.TEXT_QTSY_INFO2_2 + left;
    this.lab_left.color = left > 0 ? COLOR.gain : COLOR.loss;
    this.btn_buy.offer('', 'gold', buy);
    this.btn_buy.showPrice(bundle.costnum);
  }
}

export class ShopOffer extends Offer {
  /**
   * The list starts at 144 and is 522 high, which ends at 666, the bottom edge of the area.
   */
  readonly list_shop = this.add(
    new WellList((width) => new WareCard({ width, height: 248 }), {
      y: 144,
      width: AREA.width,
      height: 522,
      columns: 2,
    }),
  );

  constructor() {
    super(PAINTING.market, texts.TEXT_QTSY_SHOP, texts.TEXT_QTSY_INFO2_1);
  }

  show(row: FeastRow, day: FeastDayState | undefined, take: Take) {
    // Goods whose commodity is not in the table are left out. The position was set in waresOf
    // before that, so the remaining cards still name their true slot: if the second of three is
    // dropped, the third keeps position 2.
    const wares = waresOf(row, day).flatMap((ware) => {
      const bundle = commodityRow(ware.commodityId);
      return bundle ? { ...ware, bundle, id: bundle.id } : [];
    });
    // A purchase needs both a taker and something left. With a frequency of 3 and 3 bought, left
    // is 0 and the card has no action even on the current day.
    this.list_shop.fill(wares, (card, { bundle, left, position }) =>
      card.show(bundle, left, take && left > 0 ? () => take(position) : undefined),
    );
  }
}

export class ExperienceOffer extends Offer {
  readonly ani_role3 = this.add(new HeroFigure({ x: MIDDLE, y: 390, scale: 1.4, playful: true }));
  readonly img_plate = this.add(new Picture('tongyong/plate.png', PLATE));
  readonly lab_info3_1 = this.add(new Label(texts.TEXT_QTSY_INFO3_1, { ...LOOK.menu, x: MIDDLE, y: 442, anchor: 0.5 }));
  readonly lab_exp3_1 = this.add(new Digits('res/huangshuzi.png', { x: MIDDLE, y: 490, height: 58, anchor: 0.5 }));
  readonly lab_num3_1 = this.add(new Label('', { ...LOOK.light, x: MIDDLE, y: 542, anchor: 0.5 }));
  readonly btn_exchange = this.add(new PriceButton(texts.TEXT_QTSY_INFO3_4, 'gold', MAIN_BUTTON));

  constructor() {
    super(PAINTING.study, texts.TEXT_QTSY_EXPERIENCE, texts.TEXT_QTSY_INFO1_1);
  }

  show(row: FeastRow, day: FeastDayState | undefined, take: Take) {
    // The level is read once per show, so a change of level appears here only when the offer is
    // drawn again.
    const level = gameData.game.playerLv.get();
    const { position, left, price, experience } = nextExchange(row, level, day);
    this.ani_role3.show(TEACHER);
    this.lab_exp3_1.value = formatNum(experience);
    const timesLeft = texts.TEXT_QTSY_INFO2_2 + left + texts.TEXT_QTSY_INFO1_5;
    // At the top level nextExchange already gives 0 left, which takes the action off the button
    // below. The label then gives the reason in place of a bare zero.
    this.lab_num3_1.text = isTopLevel(level) ? texts.TEXT_QTSY_TOP_LEVEL : timesLeft;
    this.btn_exchange.offer(texts.TEXT_QTSY_INFO3_4, 'gold', take && left > 0 ? () => take(position) : undefined);
    this.btn_exchange.showPrice(price);
  }
}
