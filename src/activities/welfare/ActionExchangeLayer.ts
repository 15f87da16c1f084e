/*
 * Sells silver or hero experience for diamonds, one exchange or several at a time. The mode given
 * to init picks the rule from EXCHANGES and the art from LOOKS, and the chosen exchange is then
 * passed along in the callbacks instead of being kept in a field. The yield, the exchanges left
 * and both prices are worked out afresh in draw from the player's levels and today's count. A
 * successful reply plays floating rewards, a bounce and a burst of sparks. The same panel is
 * registered as a tab once for each mode.
 */
import { format } from '@/core/format';
import { TEXT_CHONGZHI_SWKF } from '@/core/texts';
import { Digits, Ease, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { gameData } from '@/session';
import { vipRow } from '@/shop/vip/levels';
import { says, showError } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { pageNamed } from '@/ui/kit/TabFrame';
import { COMMON_REFUSALS, DISPLAY_PATH, showFloatRewardLayer } from '@/ui/rewards';
import { screen, UI_Name_ActionExchange } from '@/ui/screens';
import { Fountain } from '../Fountain';
import { activityTab } from '../frame/tabs';
import { PAINTING, SPARKLES } from './art';
import { EXCHANGES, EXCHANGES_AT_ONCE, type Exchange, exchangePrice, yieldAt } from './rules';
import { exchangedToday } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionExchangeLayer: ActionExchangeLayer;
  }
}

/**
 * Indexed by mode just as EXCHANGES is, so the two must keep the same order, or a tab would show
 * one currency's art with the other's prices.
 */
const LOOKS = [
  {
    painting: PAINTING.silver,
    title: 'word/hd_qianbiduihuan.png',
    pitch: texts.TEXT_EXCHANGE_SILVER_PITCH,
    source: 'activities/coin_bowl.png',
  },
  {
    painting: PAINTING.heroExp,
    title: 'word/hd_wujiangjingyan.png',
    pitch: texts.TEXT_EXCHANGE_EXP_PITCH,
    source: 'activities/war_book.png',
  },
] as const;
type Mode = 0 | 1;

const SOURCE = { x: 276, y: 290 };
const MIDDLE = { x: 276, anchor: 0.5 };
const CRIT_DIGITS = 'res/huangshuzi1.png';

/** Diamonds for silver (mode 0) or for hero experience (mode 1). */
export class ActionExchangeLayer extends ActivityPanel {
  readonly img_source = this.img_banner.add(new Picture('', { ...SOURCE, anchor: 0.5 }));
  readonly ani_star = this.img_banner.add(new FrameAnimation(SPARKLES, SOURCE));
  readonly img_base = this.img_banner.add(
    new Picture('tongyong/heidi1.png', { ...MIDDLE, y: 452, width: 540, height: 60 }),
  );
  readonly lab_baseinfo = this.img_base.add(
    new Label(texts.TEXT_ACTION_EXCHARGE_INFO2, { ...LOOK.menu, x: 216, y: 30, anchor: [1, 0.5] }),
  );
  readonly img_baseicon = this.img_base.add(new Picture('', { x: 248, y: 30, height: 46, anchor: 0.5 }));
  readonly lab_basenum = this.img_base.add(new Digits('res/huangshuzi.png', { x: 276, y: 30, anchor: [0, 0.5] }));
  readonly sparks = this.img_banner.add(new Fountain({ ...SOURCE, y: SOURCE.y - 40 }));
  readonly btn_exchange1 = this.body.add(
    new PriceButton(texts.TEXT_ACTION_DHYC, 'blue', { x: 140, y: 88, width: 260 }),
  );
  readonly btn_exchange5 = this.body.add(
    new PriceButton(texts.TEXT_ACTION_DHWC, 'gold', { x: 412, y: 88, width: 260 }),
  );
  readonly lab_note = this.body.add(new Label(texts.TEXT_EXCHANGE_VIP_NOTE, { ...LOOK.note, ...MIDDLE, y: 152 }));
  readonly lab_exchangenum = this.body.add(new Label('', { ...LOOK.row, ...MIDDLE, y: 22 }));
  /**
   * Changes only the scale, while the idle float started in init changes only y, so both can act
   * on the picture at the same time.
   */
  private readonly bounce = new Timeline(this, 24).track(this.img_source, { scale: { 0: 1, 2: 0.9, 5: 1.14, 9: 1 } });

  constructor() {
    super({ height: 494 });
  }

  protected override get details() {
    return [this.lab_exchangenum, this.btn_exchange1.fot_price, this.btn_exchange5.fot_price];
  }

  override init(mode: Mode = 0) {
    const exchange = EXCHANGES[mode];
    const { painting, title, pitch, source } = LOOKS[mode];
    const { playerLv, playerVipLv, diamondNum } = gameData.game;
    this.img_banner.skin = painting;
    this.img_source.skin = source;
    // A currency without a picture gives an empty skin. The sparks take their picture from this
    // icon later, so it must be set before an exchange.
    this.img_baseicon.skin = DISPLAY_PATH[exchange.currency] ?? '';
    this.banner(title, pitch);
    // At one frame a second the keys read as seconds: y goes from 290 up to 282 in 1.5 seconds and
    // is back at 290 after 3, where the loop joins.
    new Timeline(this, 1)
      .track(this.img_source, {
        y: { 0: SOURCE.y, 1.5: [SOURCE.y - 8, Ease.sineInOut], 3: [SOURCE.y, Ease.sineInOut] },
      })
      .play({ loop: true });
    // The numbers sent here must match those priced in draw, 1 for the first button and
    // EXCHANGES_AT_ONCE for the second.
    btnAddClick(this.btn_exchange1, () => this.exchange(exchange, 1));
    btnAddClick(this.btn_exchange5, () => this.exchange(exchange, EXCHANGES_AT_ONCE));
    // The diamond count is not read in draw itself, but a change in it still has to pass the
    // prices to the buttons again.
    this.watchAll([playerLv, playerVipLv, diamondNum], () => this.draw(exchange));
    this.keepShowing(exchange.info, exchangedToday, () => this.draw(exchange));
  }

  private draw(exchange: Exchange) {
    const { playerLv, playerVipLv } = gameData.game;
    // A type with no entry has not been exchanged today. A VIP level without a row gives a cap of
    // 0, which shows none left in the loss colour.
    const done = exchangedToday.get()[exchange.type] ?? 0;
    const cap = vipRow(playerVipLv.get())?.[exchange.limit] ?? 0;
    this.lab_basenum.value = yieldAt(exchange, playerLv.get()).amount;
    // With a cap of 10 and 3 done, this shows 7 of 10. The lower bound keeps the count from going
    // negative when more has been done than the cap allows, as with 12 done.
    this.lab_exchangenum.text = format(texts.TEXT_ACTION_EXCHARGE_INFO1, Math.max(0, cap - done), cap);
    this.lab_exchangenum.color = done < cap ? COLOR.text : COLOR.loss;
    // Both prices start from the number already done, so they have to be worked out again whenever
    // that count changes.
    this.btn_exchange1.showPrice(exchangePrice(exchange, done, 1));
    this.btn_exchange5.showPrice(exchangePrice(exchange, done, EXCHANGES_AT_ONCE));
  }

  private exchange({ command }: Exchange, num: number) {
    this.ask(
      command,
      { num },
      {
        done: ({ rewards, yields }) => {
          // The first reward says what was gained, and the yields say how much. Each yield becomes
          // a floating entry of its own, with its value as the number and its times as the
          // critical factor. Without a reward there is nothing to copy from, so no effect is
          // played.
          const gained = rewards?.[0];
          if (!gained) return;
          showFloatRewardLayer(yields.map(({ value, times }) => ({ ...gained, num: value, critnum: times })));
          this.bounce.play();
          // Six sparks to begin with and four more for each unit of times: one yield with times 1
          // gives 10, and two with times 1 and 3 give 6 + 4 + 12 = 22.
          this.sparks.spout(
            this.img_baseicon.skin,
            yields.reduce((sparks, { times }) => sparks + 4 * times, 6),
          );
        },
        ...COMMON_REFUSALS,
        invalid: showError,
        closed: says(TEXT_CHONGZHI_SWKF),
        limit: says(texts.TEXT_ACTION_RECHARGE_TIP),
      },
    );
  }
}
screen(UI_Name_ActionExchange, ActionExchangeLayer);

// Each turn of the loop has its own mode, so each tab's page function opens the panel in the right
// one later on.
for (const mode of [0, 1] as const) {
  activityTab(EXCHANGES[mode].type, {
    page: () => pageNamed(UI_Name_ActionExchange, mode),
    art: [LOOKS[mode].painting, SPARKLES, CRIT_DIGITS],
  });
}
