/*
 * Sells one pack and, once it is bought, hands out its daily gift from the same panel. init()
 * writes the pitch, then lets keepShowing pass the pack from the supreme store to draw(). draw()
 * turns the pack and the present time into one state, from which the countdown, the caption, the
 * reward strip and the button all follow. The button leads either to payFor() or to claim();
 * claim() sends a request and changes nothing on the panel itself, so a new look needs another
 * draw().
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow } from '@/core/clock';
import { format } from '@/core/format';
import { TEXT_ZZLB_INFO6, TEXT_ZZLB_MSG3, TEXT_ZZLB_MSG4, TEXT_ZZLB_MSG5 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { Digits, FrameAnimation, Label, Picture } from '@/engine';
import { CHARGE_TYPE } from '@/shop/tables';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { pageNamed } from '@/ui/kit/TabFrame';
import { GAINED, RewardStrip } from '@/ui/rewards';
import { screen, UI_Name_ActSupreme } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { SPARKLES } from '../welfare/art';
import { BANNER_HEIGHT, PAINTING } from './art';
import { CMD_ACT_SUPER_GET, SUPREME_INFO, type Supreme } from './messages';
import { payFor, priceOf, VIP_DIGITS } from './parts';
import { productOfType, supremeRewards, supremeState } from './rules';
import { supreme } from './state';
import { PAID } from './tables';
import * as texts from './texts';

/**
 * Merges the panel's type into the Screens interface. This is for the type checker and leaves
 * nothing at run time.
 */
declare module '@/ui/screens' {
  interface Screens {
    ActSupreme: ActSupremeLayer;
  }
}

/**
 * The vertical axis shared by the ribbon, its caption and the button. The reward strip keeps to it
 * through its own numbers: 26 + 500 / 2 = 276.
 */
const MIDDLE = { x: 276, anchor: 0.5 };

/** The supreme pack: a gift at once, then one each day. */
class ActSupremeLayer extends ActivityPanel {
  readonly ani_stars = this.img_banner.add(new FrameAnimation(SPARKLES, { x: 276, y: 270, scale: 1.6 }));
  readonly fot_vip = this.img_banner.add(
    new Digits(VIP_DIGITS, { value: 'vip9', x: 532, y: 42, height: 52, anchor: [1, 0.5] }),
  );
  /**
   * Starts hidden, because the time left matters just while the pack is for sale. The countdown is
   * a child of this plate, so draw() hides both with one flag.
   */
  readonly img_timeframe = this.img_banner.add(
    new Picture('tongyong/plate.png', { x: 536, y: 72, width: 220, height: 34, anchor: [1, 0], visible: false }),
  );
  readonly lab_left = this.img_timeframe.add(
    new Countdown({
      ...LOOK.light,
      size: 18,
      color: COLOR.gold,
      x: 110,
      y: 17,
      anchor: 0.5,
      words: (left) => format(TEXT_ZZLB_INFO6, time2Str2(left)),
    }),
  );
  readonly img_ribbon = this.img_banner.add(
    new Picture('tongyong/hd_xiushi1.png', { ...MIDDLE, y: 420, width: 380, height: 44 }),
  );
  readonly lab_gift = this.img_banner.add(
    new Label(texts.TEXT_ZZLB_INFO1, { ...LOOK.scene, ...MIDDLE, size: 22, y: 419 }),
  );
  readonly list_reward = this.img_banner.add(
    new RewardStrip({ x: 26, y: 444, width: 500, size: 88, gap: 44, caption: 'tagged', shining: true }),
  );
  /**
   * Stays hidden until the first draw(), as neither its caption nor its action is known before the
   * pack's state.
   */
  readonly btn_buy = this.body.add(
    new TextButton('', 'gold', { ...MIDDLE, y: 40, width: 260, height: 72, visible: false }),
  );

  constructor() {
    super({ painting: PAINTING.supreme, height: BANNER_HEIGHT.scene });
  }

  protected override get details() {
    return [this.lab_gift];
  }

  override init() {
    // The pitch quotes the amount of the first daily reward, or 0 when the daily gift has no
    // rewards.
    const daily = supremeRewards(PAID.daily)[0]?.num ?? 0;
    this.banner('word/hd_title_supreme.png', format(texts.TEXT_SUPREME_PITCH, daily));
    this.keepShowing(SUPREME_INFO, supreme, (pack) => this.draw(pack));
  }

  private draw(pack: Supreme) {
    // Worked out once per draw, so the parts below cannot disagree when the time passes a boundary
    // halfway through.
    const state = supremeState(pack, getTimeNow());
    const isForSale = state === 'forSale';
    const product = productOfType(CHARGE_TYPE.supremePack);
    this.img_timeframe.visible = isForSale;
    // Outside the sale the countdown loses its deadline, so it does not keep running behind the
    // hidden plate.
    this.lab_left.until = isForSale ? pack.end : undefined;
    this.lab_gift.text = isForSale ? texts.TEXT_ZZLB_INFO1 : texts.TEXT_ZZLB_INFO5;
    this.list_reward.show(supremeRewards(isForSale ? PAID.atOnce : PAID.daily));
    this.btn_buy.visible = true;
    // The sale offers the price, a waiting gift offers the claim, and the remaining states get a
    // grey caption with no action. Of those, 'claimed' has words of its own and the others share
    // one text.
    if (isForSale) this.btn_buy.offer(priceOf(product), 'gold', () => payFor(product), 'once');
    else if (state === 'claimable') this.btn_buy.offer(texts.TEXT_ZZLB_INFO2, 'green', () => this.claim(), 'nothing');
    else this.btn_buy.offer(state === 'claimed' ? texts.TEXT_ZZLB_INFO3 : texts.TEXT_ZZLB_INFO7, 'grey');
  }

  private claim() {
    // Spread after GAINED in the request, so an entry here wins over one of the same name there.
    const refusals = { claimed: says(TEXT_ZZLB_MSG3), closed: says(TEXT_ZZLB_MSG4), noPack: says(TEXT_ZZLB_MSG5) };
    this.ask(CMD_ACT_SUPER_GET, {}, { ...GAINED, ...refusals });
  }
}
screen(UI_Name_ActSupreme, ActSupremeLayer);

activityTab(ACTIONLIST_TYPE.TYPE_至尊礼包, {
  page: () => pageNamed(UI_Name_ActSupreme),
  red: TIP_TYPE.TYPE_ZZLB,
  art: [PAINTING.supreme, SPARKLES],
});
