/*
 * Offers two cards side by side, each with its own price button and its own daily claim. A
 * CardBoard writes its fixed texts, amounts and price in its constructor; its show() later updates
 * just the days left and the claim button. The panel draws once without waiting for data, then
 * again through keepShowing whenever the cards store has news. Claims go back through the callback
 * the panel passes to show(), so a board knows nothing of requests, whereas payment starts on the
 * board itself.
 */
import { CMD_SHOP_PAY } from '@/channels/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, getTimeNow } from '@/core/clock';
import { format } from '@/core/format';
import { TEXT_CHONGZHI_SWKF, TEXT_FUNCTION_RECEIVETIP } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label, Picture } from '@/engine';
import { granted } from '@/session/line';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { pageNamed } from '@/ui/kit/TabFrame';
import { GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionMonthCard } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { CLAIM_WORDS } from '../rows';
import { BANNER_HEIGHT, CARD_SIZE, PAINTING } from './art';
import { CARDS_INFO, type Card, CMD_ACT_CARD_REWARD } from './messages';
import { NumberLine, payFor, priceOf } from './parts';
import { CARD_KINDS, CARDS, type CardKind, cardDiamonds, cardState, productOfType } from './rules';
import { cards } from './state';
import { PAID } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionMonthCardLayer: ActionMonthCardLayer;
  }
}

/**
 * Keyed by card kind, and the constructor looks its words up by that key, so a further kind needs
 * an entry here. The bonus is plain text: no amount on the board is calculated from it.
 */
const WORDS = {
  month: {
    name: texts.TEXT_ACTION_INFO101,
    atOnce: texts.TEXT_ACTION_MONTH_INFO1_1,
    days: texts.TEXT_ACTION_MONTH_INFO4_1,
    bonus: '+30%',
  },
  week: {
    name: texts.TEXT_ACTION_MONTH_ZSK,
    atOnce: texts.TEXT_ACTION_MONTH_INFO1_2,
    days: texts.TEXT_ACTION_MONTH_INFO4_2,
    bonus: '+20%',
  },
};

class CardBoard extends Picture {
  /**
   * Declared first because the fields below spread it while they are being initialised.
   */
  private readonly middle = { x: CARD_SIZE.width / 2, anchor: 0.5 };
  readonly lab_name = this.add(new Label('', { ...LOOK.name, ...this.middle, size: 46, y: 208 }));
  readonly img_left = this.add(new Picture('tongyong/plate.png', { x: 12, y: 12, width: 112, height: 32 }));
  readonly lab_left = this.img_left.add(new Label('', { ...LOOK.light, size: 18, x: 56, y: 16, anchor: 0.5 }));
  readonly btn_price = this.add(new TextButton('', 'gold', { ...this.middle, y: 442, width: 200, height: 58 }));
  readonly btn_get = this.add(new ClaimButton({ ...this.middle, y: 504, width: 200, height: 56, words: CLAIM_WORDS }));

  /**
   * The super() call has to come first. The fields are initialised right after it, which is why
   * the body can already use lab_name and btn_price.
   */
  constructor(kind: CardKind, x: number) {
    super(PAINTING[kind], { ...CARD_SIZE, x, name: kind });
    const words = WORDS[kind];
    const daily = cardDiamonds(kind, PAID.daily);
    const product = productOfType(CARDS[kind].type);
    const plain = { ...LOOK.scene, ...this.middle, size: 18 };
    this.lab_name.text = words.name;
    this.addNumber(words.atOnce, cardDiamonds(kind, PAID.atOnce), { y: 258, size: 16, digits: 24 });
    this.add(new Label(`${texts.TEXT_ACTION_MONTH_INFO2} ${words.bonus}`, { ...plain, color: '#b8ff9c', y: 288 }));
    this.addNumber(texts.TEXT_ACTION_MONTH_INFO3, daily, { y: 318, size: 18, digits: 28 });
    this.add(new Label(words.days, { ...plain, color: COLOR.gold, y: 348 }));
    // The sum of the daily gifts over the card's days, without the gift paid at once: 30 days at
    // 100 would read 3000.
    this.addNumber(texts.TEXT_ACTION_MONTH_INFO5, CARDS[kind].days * daily, { y: 386, size: 18, digits: 40 });
    this.btn_price.text = priceOf(product);
    // Bound once and not touched by show(), so the price button works the same whether or not the
    // card is running.
    btnAddClick(this.btn_price, () => payFor(product), 'once');
  }

  /**
   * Splits the text at its spaces and sets the number between the first two parts. A text without
   * a space puts the number at its end, and a third part would be dropped, so these texts may hold
   * one gap at most.
   */
  private addNumber(text: string, value: number, options: { y: number; size: number; digits: number }) {
    const [before = '', after] = text.split(/ +/);
    const line = this.add(new NumberLine(options));
    line.show(before, value, after);
    // Must follow show(), because the width depends on the words and the digits. On a board 300
    // wide, a line of 120 would start at 90.
    line.x = (this.width - line.width) / 2;
  }

  /**
   * Takes undefined for a card that is not known, so the first draw needs no special case.
   */
  show(card: Card | undefined, claim: () => void) {
    const now = getTimeNow();
    const state = cardState(card, now);
    this.img_left.visible = state !== 'notYet';
    // Whole days, rounded down: two and a half days left read as 2, and less than one day as 0.
    // Without a card the end counts as now, which gives 0. One reading of the clock serves both
    // this and the state.
    this.lab_left.text = format(texts.TEXT_ACTION_MONTH_LEFT, Math.floor(((card?.time ?? now) - now) / DAY));
    this.btn_get.show(state, claim);
  }
}

/** The month card beside the week card. */
export class ActionMonthCardLayer extends ActivityPanel {
  /**
   * The month board starts at the left edge, and the week board is placed so that its right edge
   * meets the body's.
   */
  readonly boards = {
    month: this.body.add(new CardBoard('month', 0)),
    week: this.body.add(new CardBoard('week', this.body.width - CARD_SIZE.width)),
  };

  constructor() {
    super({ painting: PAINTING.cards, height: BANNER_HEIGHT.low });
  }

  protected override get details() {
    return CARD_KINDS.map((kind) => this.boards[kind].btn_get);
  }

  override init() {
    this.banner('word/hd_title_cards.png', texts.TEXT_ACTION_MOON_TIP);
    // Puts the boards up before the first answer arrives; names, amounts and prices do not depend
    // on it.
    this.draw();
    // A card's delivery need not carry the cards.
    this.keepShowing(CARDS_INFO, cards, () => this.draw(), [granted(CMD_SHOP_PAY)]);
  }

  private draw() {
    // The callback keeps the kind of its own turn of the loop, so each board claims for its own
    // card.
    for (const kind of CARD_KINDS) this.boards[kind].show(cards.get()?.[kind], () => this.claim(kind));
  }

  private claim(card: CardKind) {
    this.ask(
      CMD_ACT_CARD_REWARD,
      { card },
      {
        ...GAINED,
        closed: says(TEXT_CHONGZHI_SWKF),
        noCard: says(texts.TEXT_ACTION_GROW_BUY_INFO5),
        claimed: says(TEXT_FUNCTION_RECEIVETIP),
      },
    );
  }
}
screen(UI_Name_ActionMonthCard, ActionMonthCardLayer);

activityTab(ACTIONLIST_TYPE.TYPE_月卡, {
  page: () => pageNamed(UI_Name_ActionMonthCard),
  red: TIP_TYPE.TYPE_YKZSK,
  firstVisit: 'YK',
  art: [PAINTING.cards, PAINTING.month, PAINTING.week],
});
