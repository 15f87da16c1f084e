/*
 * Opens a dialog with today's special packs as a row of cards that scrolls sideways, with a
 * countdown to the end of the offer. init() watches the specials store and keeps asking for its
 * data, and draw() turns the store's content into sorted cards. The arrows are handled apart from
 * that: a timer compares the scroll position with the number of packs draw() last recorded. A
 * purchase takes two steps, first a request for permission and then the payment.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { res } from '@/core/res';
import { lastIf, rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TEXT_CHONGZHI_SWKF, TEXT_CHONGZHI_YJGM } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { Box, clock, FrameAnimation, Label, List, Picture } from '@/engine';
import { getIsActOpen } from '@/session/redPoints';
import { chargeRow } from '@/shop/tables';
import { autoLayer } from '@/ui/autoLayers';
import { says, showError } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TURNING_LIGHT, turningLight } from '@/ui/kit/popupParts';
import { closing } from '@/ui/kit/refusals';
import { moveByArrows } from '@/ui/kit/rowArrows';
import { RewardCell } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_DayDiscount } from '@/ui/screens';
import { TEXT_MYSTERY_INFO0_1 } from '../welfare/texts';
import { HOST, PAINTING } from './art';
import { CMD_ACT_JRTH_PREBUY, SPECIALS_INFO } from './messages';
import { Bubble, payFor, priceOf } from './parts';
import { specialPacks } from './rules';
import { specials } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    DayDiscountLayer: DayDiscountLayer;
  }
}

const CARD = { width: 272, height: 424 };
/**
 * Wide enough for exactly two cards and the gap between them: 2 * 272 + 8 = 552. showArrows()
 * relies on this.
 */
const ROW = { x: 44, y: 536, width: 552, height: CARD.height };
/**
 * Halfway down the cards: 536 + 424 / 2 = 748.
 */
const ARROW = { y: ROW.y + CARD.height / 2, anchor: 0.5, scale: 0.8 };
/** How far the row must have moved from an end for its arrow to show. */
const SLACK = 10;

/**
 * Two reward cells in the same place, one shining and one plain. The shine is given on
 * construction, so a reused cell switches by showing one and hiding the other.
 */
class GoodsCell extends Box {
  readonly plain = this.add(new RewardCell({ x: 13, y: 6, caption: 'tagged', shining: false }));
  readonly first = this.add(new RewardCell({ x: 13, y: 6, caption: 'tagged', shining: true }));
}

class SpecialCard extends Box {
  private readonly middle = { x: CARD.width / 2, anchor: 0.5 };
  readonly img_bg = this.add(new Picture('tongyong/card_framed.png', CARD));
  readonly img_ribbon = this.add(
    new Picture('tongyong/hd_xiushi1.png', { ...this.middle, y: 44, width: 228, height: 44 }),
  );
  readonly lab_title = this.add(new Label('', { ...LOOK.menu, ...this.middle, y: 42 }));
  readonly lst_goods = this.add(
    new List(() => new GoodsCell({ width: 110, height: 127 }), {
      x: 24,
      y: 74,
      width: 224,
      height: 256,
      columns: 2,
      gapX: 4,
    }),
  );
  readonly btn_buy = this.add(new TextButton('', 'gold', { ...this.middle, y: 372, width: 190 }));

  /**
   * Without a buy callback the card still shows its price, but the button gets no action. An id
   * with no package leaves the title empty.
   */
  show(charge: number, packageId: number, buy?: () => void) {
    const contents = getJsonDataById(res.Json.JSON_packagedata, 'id', packageId);
    this.lab_title.text = contents?.name ?? '';
    this.lst_goods.fill(rewardsOf(contents), ({ first, plain }, reward, index) => {
      // The first reward of the pack gets the shining cell. Both flags are set on each fill, since
      // a cell may have held another position before.
      first.visible = index === 0;
      plain.visible = index > 0;
      (index === 0 ? first : plain).show(reward);
    });
    this.btn_buy.offer(priceOf(chargeRow(charge)), 'gold', buy, 'once');
  }
}

/** Today's specials. */
export class DayDiscountLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(0.86));
  readonly ani_light = this.add(turningLight({ x: 320, y: 330, scale: 1.3 }));
  readonly img_stall = this.add(new Picture(PAINTING.specials, { x: 44, y: 226 }));
  readonly img_title = this.add(new Picture('word/hd_title_specials.png', { x: 320, y: 170, anchor: 0.5 }));
  readonly ani_role = this.img_stall.add(new FrameAnimation(HOST.specials, { x: 110, y: 280, scale: 1.3 }));
  readonly bubble = this.img_stall.add(new Bubble(texts.TEXT_JRTH_INFO2, { x: 220, y: 20, width: 210, height: 84 }));
  readonly img_timeframe = this.img_stall.add(
    new Picture('tongyong/plate.png', { x: 290, y: 250, width: 248, height: 38 }),
  );
  readonly lab_time = this.img_timeframe.add(
    new Countdown({
      ...LOOK.light,
      color: COLOR.gold,
      x: 124,
      y: 19,
      anchor: 0.5,
      words: (left) => texts.TEXT_JRTH_INFO1 + time2Str2(left),
    }),
  );
  readonly lst_item = this.add(new List(() => new SpecialCard(CARD), { ...ROW, direction: 'horizontal', gapX: 8 }));
  readonly img_left = this.add(new Picture('tongyong/arrow_left.png', { ...ARROW, x: 24 }));
  readonly img_right = this.add(new Picture('tongyong/xiaojiantou.png', { ...ARROW, x: 616 }));
  /** The main screen's line of chat would shine through the words. */
  readonly img_band = this.add(
    new Picture('tongyong/heidi.png', { x: 320, y: 993, width: 640, height: 42, anchor: 0.5, alpha: 0.94 }),
  );
  readonly lab_click = this.add(
    new Label(TEXT_MYSTERY_INFO0_1, { ...LOOK.light, color: COLOR.muted, x: 320, y: 992, anchor: 0.5 }),
  );
  /**
   * Number of packs at the last draw, kept for the timer that runs between draws. At 0 the right
   * arrow's limit is below zero, so it stays hidden until there is data.
   */
  private packs = 0;

  protected override get details() {
    return [this.lab_time];
  }

  override init() {
    this.closeOnTap(this.imgbg);
    // Mirrors the figure; multiplying, and not assigning -1, keeps its scale of 1.3.
    this.ani_role.scale.x *= -1;
    // A deadline in the past, to stand until draw() knows the real one.
    this.lab_time.until = 0;
    this.watch(specials, () => this.draw());
    // Sets the arrows at once, so they are right before the timer's first turn.
    this.showArrows();
    moveByArrows(this.lst_item, this.img_left, this.img_right);
    // Looks at the scroll position ten times a second, which catches movement by finger and by
    // arrow alike. The dialog is passed along because the bare method would otherwise lose its
    // this.
    clock.loop(this, 100, this.showArrows);
    this.keepAskingFor(SPECIALS_INFO, {}, { failed: showError });
  }

  private showArrows() {
    const { scrollX } = this.lst_item;
    this.img_left.visible = scrollX > SLACK;
    // One step is a card and its gap, 552 - 272 = 280, and two cards fit in view. Four packs can
    // scroll 2 * 280 = 560, so the right arrow shows below 550. With two packs the limit is -10,
    // and it stays hidden at rest.
    this.img_right.visible = scrollX < (this.packs - 2) * (ROW.width - CARD.width) - SLACK;
  }

  private draw() {
    const today = specials.get();
    // Sorted by charge, lowest first. The sort works in place, so it reorders the very array that
    // specialPacks() returned.
    const packs = today && specialPacks(today.index)?.sort((a, b) => a.charge - b.charge);
    // Without data, or with an index that has no packs, the dialog keeps what it last showed.
    if (!today || !packs) return;
    // A missing list of purchases counts as nothing bought.
    const isBought = (charge: number) => Boolean(today.buyarray?.includes(charge));
    this.packs = packs.length;
    this.lab_time.until = today.end;
    // Bought packs go to the end and receive no buy action, while the rest keep their order by
    // charge.
    this.lst_item.fill(
      lastIf(packs, ({ charge }) => isBought(charge)),
      (card, { charge, packageId }) =>
        card.show(charge, packageId, isBought(charge) ? undefined : () => this.buy(charge)),
    );
  }

  /**
   * Payment starts from the 'done' reply and not from the tap, so a refused pack never reaches
   * payFor().
   */
  private buy(id: number) {
    this.ask(
      CMD_ACT_JRTH_PREBUY,
      { id },
      {
        // The product is looked up by the id in the reply, not by the one that was sent.
        done: (allowed) => payFor(chargeRow(allowed.id)),
        failed: showError,
        closed: closing(this, says(TEXT_CHONGZHI_SWKF)),
        bought: says(TEXT_CHONGZHI_YJGM),
      },
    );
  }
}
screen(UI_Name_DayDiscount, DayDiscountLayer);
firstArt(UI_Name_DayDiscount, () => [PAINTING.specials, HOST.specials, TURNING_LIGHT]);
// The condition is a callback, so whether the activity is open is decided when it is called and
// not when the module loads.
autoLayer(UI_Name_DayDiscount, () => getIsActOpen(ACTIONLIST_TYPE.TYPE_今日特惠));
