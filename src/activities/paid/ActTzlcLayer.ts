/*
 * Shows two investment plans under tabs, with a purchase button in the banner and a list of daily
 * payouts below. The selected tab picks the plan's terms from PLANS, and the plans store tells
 * what the player holds of it. A tab change, a new player or VIP level, or fresh plan data leads
 * to the same draw(), which rebuilds the whole panel from those sources. buy() and claim() just
 * send requests and name the words for the replies.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { NONE } from '@/core/numbers';
import { lastIf } from '@/core/rewards';
import { TEXT_CHONGZHI_SWKF, TEXT_CHONGZHI_YJGM, TEXT_FUNCTION_RECEIVETIP } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { getVipSkin } from '@/ui/kit/badges';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { TabBar } from '@/ui/kit/TabBar';
import { pageNamed } from '@/ui/kit/TabFrame';
import { WellList } from '@/ui/kit/WellList';
import { COMMON_REFUSALS, GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionTzlc } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { BANNER_HEIGHT, PAINTING } from './art';
import { CMD_ACT_FINANCIAL_BUY, CMD_ACT_FINANCIAL_GET, PLANS_INFO } from './messages';
import { BANNER_BUTTON, NumberLine, PayoutRow } from './parts';
import { isPlanDue, PLANS, planDayState, planDays, planLevel } from './rules';
import { plans } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionTzlcLayer: ActTzlcLayer;
  }
}

/**
 * Height kept for the tab bar. The list starts at this offset and gives up the same amount of
 * height, so it ends exactly at the bottom of the body.
 */
const TABS = 50;
/**
 * Taken by position: the order of the four entries in the text list decides which caption the
 * button shows.
 */
const [BUY, BOUGHT, NEEDS_LEVEL, NEEDS_VIP] = texts.TEXT_TZLC_INFO4;

/** The two investment plans. */
class ActTzlcLayer extends ActivityPanel {
  readonly total = this.img_banner.add(new NumberLine({ x: 22, y: 128, digits: 46, size: 21 }));
  /**
   * Must stand before the picture and the label that spread it, since class fields are initialised
   * from top to bottom.
   */
  private readonly beside = { y: BANNER_BUTTON.y, anchor: [0, 0.5] } as const;
  readonly img_vip = this.img_banner.add(new Picture('', { ...this.beside, x: 194 }));
  readonly lab_info3 = this.img_banner.add(
    new Label(texts.TEXT_TZLC_INFO3, { ...LOOK.scene, size: 19, ...this.beside, x: 274 }),
  );
  readonly btn_charge = this.img_banner.add(new TextButton('', 'gold', BANNER_BUTTON));
  readonly tab_type = this.body.add(new TabBar(texts.TEXT_TZLC_TAB, { x: 8, width: this.body.width - 16 }));
  readonly list_array = this.body.add(
    new WellList((width) => new PayoutRow(width), { y: TABS, width: this.body.width, height: this.body.height - TABS }),
  );

  constructor() {
    super({ painting: PAINTING.plans, height: BANNER_HEIGHT.tall });
  }

  /**
   * A getter, so the claim buttons are gathered from the cells that exist at the moment of asking.
   */
  protected override get details() {
    return [this.btn_charge, ...this.list_array.list.cells.map(({ btn_get }) => btn_get)];
  }

  override init() {
    this.lab_info.restyle({ size: 18, wrap: false });
    // Set before select(0) below, so that a selection reported by that call already finds its
    // handler. The list returns to its top here and not in draw(), so a redraw after a claim does
    // not move the player's place.
    this.tab_type.onSelect = () => {
      this.draw();
      this.list_array.list.scrollToIndex(0);
    };
    this.tab_type.select(0);
    // Both levels decide what the purchase button offers, so a change in either has to redraw it.
    this.watchAll([gameData.game.playerLv, gameData.game.playerVipLv], () => this.draw());
    this.keepShowing(PLANS_INFO, plans, () => this.draw());
  }

  private draw() {
    // An index without a plan falls back to the first one.
    const { plan, price, vip, total } = PLANS[this.tab_type.selectedIndex] ?? PLANS[0];
    // Undefined while the plans are unknown or this one has no entry. The code below then treats
    // the plan as not bought.
    const mine = plans.get()?.[plan];
    this.banner('word/hd_title_plans.png', format(texts.TEXT_TZLC_INFO1, price));
    this.total.show('', total, texts.TEXT_TZLC_INFO2);
    this.img_vip.skin = getVipSkin(vip);
    // Computed for both plans, so the tab that is not open can also show that something is due.
    this.tab_type.showRedPoints(PLANS.map((terms) => isPlanDue(plans.get()?.[terms.plan])));

    // The first condition that holds wins: player level, then VIP level, then an earlier purchase,
    // then the sale. A player short of both levels is therefore told of the player level first.
    // The buy action keeps the plan of this draw, so it asks for the plan whose price is on
    // display.
    if (gameData.game.playerLv.get() < planLevel(plan)) this.btn_charge.offer(planLevel(plan) + NEEDS_LEVEL, 'grey');
    else if (gameData.game.playerVipLv.get() < vip) this.btn_charge.offer(format(NEEDS_VIP, vip), 'grey');
    else if (mine && mine.buytime !== NONE) this.btn_charge.offer(BOUGHT, 'grey');
    else this.btn_charge.offer(BUY, 'gold', () => this.buy(plan), 'once');

    // Claimed days go to the end, which leaves the days still to come or to collect at the top.
    const days = lastIf(planDays(plan), ({ id }) => planDayState(mine, id) === 'claimed');
    this.list_array.fill(days, (cell, row) => {
      const day = format(texts.TEXT_TZLC_INFO5, row.daynum);
      // The third argument depends on the plan alone, 3 for plan 1 and 6 for the other, so it is
      // the same for the whole list.
      cell.show(row, day, plan === 1 ? 3 : 6, planDayState(mine, row.id), () => this.claim(row.id));
    });
  }

  /**
   * The button already holds back players whose levels are too low, yet the reply can still refuse
   * for that reason, so both refusals have their words here.
   */
  private buy(plan: number) {
    this.ask(
      CMD_ACT_FINANCIAL_BUY,
      { plan },
      {
        done: says(texts.TEXT_HJBK_INFO8),
        ...COMMON_REFUSALS,
        bought: says(TEXT_CHONGZHI_YJGM),
        closed: says(TEXT_CHONGZHI_SWKF),
        levelTooLow: says(texts.TEXT_TZLC_BUY_MSG5),
        vipTooLow: says(texts.TEXT_TZLC_BUY_MSG6),
      },
    );
  }

  /**
   * The request carries the day's id without the plan, so the id alone has to tell which payout is
   * meant.
   */
  private claim(id: number) {
    this.ask(
      CMD_ACT_FINANCIAL_GET,
      { id },
      {
        ...GAINED,
        claimed: says(TEXT_FUNCTION_RECEIVETIP),
        closed: says(TEXT_CHONGZHI_SWKF),
        unavailable: says(texts.TEXT_TZLC_GET_MSG5),
      },
    );
  }
}
screen(UI_Name_ActionTzlc, ActTzlcLayer);

activityTab(ACTIONLIST_TYPE.TYPE_资助商贾, {
  page: () => pageNamed(UI_Name_ActionTzlc),
  red: TIP_TYPE.TYPE_TZLC,
  firstVisit: 'ZZSG',
  art: [PAINTING.plans],
});
