/*
 * Shows the subscriptions from the table as cards and lets the player buy them or claim what they
 * bring. What the server knows of each is kept in `subscriptions`; `draw` joins it to the rows by
 * id, and `subscriptionState` turns an entry and the present time into the state that decides the
 * card's look. Claims are sent by the panel, while buying goes straight to `payFor`. A listener
 * outside the class reports the delivery of a purchase.
 */
import { CMD_SHOP_PAY } from '@/channels/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { getTimeNow } from '@/core/clock';
import { format } from '@/core/format';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_CHONGZHI_SWKF, TEXT_CHONGZHI_YJGM } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { FrameAnimation, Label } from '@/engine';
import { gameData } from '@/session';
import { listen } from '@/session/line';
import { chargeRow } from '@/shop/tables';
import { says, showTipLayer } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { pageNamed } from '@/ui/kit/TabFrame';
import { WellList } from '@/ui/kit/WellList';
import { GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionHjbk } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { StruckLabel } from '../prices';
import { PackRow } from '../rows';
import { HOST, PAINTING } from './art';
import { CMD_ACT_TREASURY_GET, SUBSCRIPTIONS_INFO, type Subscription } from './messages';
import { Bubble, payFor } from './parts';
import { subscriptionState } from './rules';
import { isSubscriptions, subscriptions } from './state';
import type { SubscriptionRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionHjbkLayer: ActHjbkLayer;
  }
}

/**
 * Card of one subscription. The level label and the button share a column, and just one of them
 * has something to show: the label below the needed level, the button from that level on.
 */
class SubscriptionCard extends PackRow {
  private readonly column = { x: this.width - 94, anchor: 0.5 };
  readonly lab_base = this.add(new StruckLabel('', { ...LOOK.note, ...this.column, y: 72 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.row, ...this.column, color: COLOR.loss, y: 104 }));
  /**
   * `column` is spread after `buttonPlace`, so its `x` and `anchor` win and the button lines up
   * with the labels above it.
   */
  readonly btn_get = this.add(new TextButton('', 'gold', { ...this.buttonPlace, ...this.column, y: 118, width: 156 }));
  readonly img_red = addRedDot(this.btn_get);

  show(row: SubscriptionRow, entry: Subscription | undefined, claim: () => void) {
    // May be missing, so the uses below allow for it: the struck price is then hidden and the
    // button has no amount.
    const product = chargeRow(row.chargeid);
    const isReached = gameData.game.playerLv.get() >= row.condition;
    // Without an entry from the server the card looks as if for sale, but a tap leads to payment
    // only when there is an entry.
    const state = entry ? subscriptionState(entry, getTimeNow()) : 'forSale';
    this.showPack(row.name, rewardsOf(row), isReached && state === 'claimable');
    // The needed level is put before the text: a condition of 40 gives 40 and then the words of
    // `TEXT_HJBK_INFO3`.
    this.lab_level.text = isReached ? '' : row.condition + texts.TEXT_HJBK_INFO3;
    this.lab_base.show(format(texts.TEXT_HJBK_INFO5, product?.original ?? 0));
    // The old price belongs beside an offer, so it is hidden while the subscription is running and
    // something is claimable or claimed.
    this.lab_base.visible = isReached && Boolean(product) && (state === 'forSale' || state === 'over');
    this.btn_get.visible = isReached;
    this.img_red.visible = state === 'claimable';
    // Each state gives the button its own words and colour. Claimed and over pass no action, and
    // whatever is left falls through to the sale at the end.
    if (state === 'claimable') this.btn_get.offer(texts.TEXT_HJBK_INFO6, 'green', claim, 'nothing');
    else if (state === 'claimed') this.btn_get.offer(texts.TEXT_HJBK_INFO7, 'grey');
    else if (state === 'over') this.btn_get.offer(texts.TEXT_HJBK_INFO9, 'grey');
    else
      this.btn_get.offer(
        product ? product.money + texts.TEXT_HJBK_INFO4 : '',
        'gold',
        () => entry && payFor(product),
        'once',
      );
  }
}

/** The merchant's subscriptions. */
class ActHjbkLayer extends ActivityPanel {
  readonly ani_role = this.img_banner.add(new FrameAnimation(HOST.subscriptions, { x: 470, y: 180, scale: 0.95 }));
  readonly bubble = this.img_banner.add(new Bubble(texts.TEXT_HJBK_INFO1, { x: 20, y: 82, width: 306, height: 88 }));
  readonly list_array = this.body.add(
    new WellList((width) => new SubscriptionCard(width), { width: this.body.width, height: this.body.height }),
  );

  constructor() {
    super({ painting: PAINTING.subscriptions });
  }

  protected override get details() {
    return this.list_array.list.cells.flatMap(({ btn_get, lab_base }) => [btn_get, lab_base]);
  }

  override init() {
    this.banner('word/hd_title_merchant.png', '');
    // The level decides which cards are open, so a rise in level has to redraw them without a new
    // answer from the server.
    this.watch(gameData.game.playerLv, () => this.draw());
    this.keepShowing(SUBSCRIPTIONS_INFO, subscriptions, () => this.draw());
  }

  private draw() {
    // The table sets which cards there are and in what order, so they stand there even before the
    // first answer.
    this.list_array.fill(tableRows(res.Json.JSON_ActTreasury), (card, row) => {
      // Looked up by id because the server's array need not follow the order of the table. A
      // missing entry reaches the card as undefined.
      const entry = subscriptions.get()?.array?.find(({ id }) => id === row.id);
      card.show(row, entry, () => this.claim(row.id));
    });
  }

  /**
   * Does not touch the card: its button changes when `subscriptions` does and `draw` runs again.
   */
  private claim(id: number) {
    this.ask(
      CMD_ACT_TREASURY_GET,
      { id },
      {
        ...GAINED,
        bought: says(TEXT_CHONGZHI_YJGM),
        closed: says(TEXT_CHONGZHI_SWKF),
        unavailable: says(texts.TEXT_HJBK_MSG5),
        noSubscription: says(texts.TEXT_HJBK_MSG6),
      },
    );
  }
}
screen(UI_Name_ActionHjbk, ActHjbkLayer);

// A subscription brings nothing at once, so this is all that tells of its delivery, wherever the player is by then.
listen(CMD_SHOP_PAY, {
  // Replies about other purchases can pass here too, so the tip appears only for a `state` that
  // `isSubscriptions` accepts.
  done({ state }) {
    if (state && isSubscriptions(state)) showTipLayer(texts.TEXT_HJBK_INFO8);
  },
});

activityTab(ACTIONLIST_TYPE.TYPE_江东富商, {
  page: () => pageNamed(UI_Name_ActionHjbk),
  red: TIP_TYPE.TYPE_HJBK,
  firstVisit: 'JDFS',
  art: [PAINTING.subscriptions, HOST.subscriptions],
});
