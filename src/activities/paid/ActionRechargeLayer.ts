/*
 * Lists rewards for payments in three forms: for single payments, for a running total, and for
 * today's total. RechargePanel holds the shared banner and list, and its subclasses choose the
 * painting, the table, the store and the claim command in init(). Either path turns table rows
 * into Goal objects and ends in showGoals(), which fills the list and ties each claim button to
 * its row's id. A payment that has been granted is a further source for the three forms, since it
 * can change which goals are reached.
 */
import { CMD_SHOP_PAY } from '@/channels/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { documentIn } from '@/core/net';
import { res } from '@/core/res';
import { type ClaimState, claimableFirst, claimState, lastIf, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_ACTION_GROW_GET_INFO, TEXT_CHONGZHI_SWKF, TEXT_FUNCTION_RECEIVETIP } from '@/core/texts';
import { formatUnixtimestamp } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label, Picture } from '@/engine';
import { granted } from '@/session/line';
import { TEXT_CHONGZHI_PRICE } from '@/shop/texts';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { Bar } from '@/ui/kit/Bar';
import { dialogAround } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { openGameChongZhi } from '@/ui/kit/navigation';
import { pageNamed } from '@/ui/kit/TabFrame';
import { WellList } from '@/ui/kit/WellList';
import { GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActDRLC, UI_Name_ActionRecharge } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { CLAIM_WORDS, PackRow } from '../rows';
import { BANNER_HEIGHT, PAINTING } from './art';
import * as messages from './messages';
import { BANNER_BUTTON } from './parts';
import { type SingleCount, singleState } from './rules';
import { dailyRecharge, singleRecharges, totalRecharge } from './state';
import type { ThresholdRow } from './tables';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionRechargeLayer: ActionRechargeLayer;
    ActDRLCLayer: ActDRLCLayer;
  }
}

/**
 * Handed to keepShowing by the three forms, because a payment made elsewhere affects them all.
 */
const PAYMENTS = [granted(CMD_SHOP_PAY)];

const yuan = (amount: number) => format(TEXT_CHONGZHI_PRICE, amount);

/**
 * One set of replies for the three claim commands, so a refusal reads the same wherever it occurs.
 */
const CLAIM_REPLIES = {
  ...GAINED,
  claimed: says(TEXT_FUNCTION_RECEIVETIP),
  closed: says(TEXT_CHONGZHI_SWKF),
  notYet: says(TEXT_ACTION_GROW_GET_INFO),
};

/**
 * What a row needs in order to draw itself. The optional fields also choose its look: the single
 * form sets times, the totals set paid, and a RechargeRow shows the count or the bar accordingly.
 */
interface Goal {
  row: ThresholdRow;
  state: ClaimState;
  /** Of a single recharge: the claims that are left. */
  times?: string;
  /** Of a total: what has been paid. */
  paid?: number;
}

class RechargeRow extends PackRow {
  readonly lab_price = this.add(new Label('', { ...LOOK.heading, color: COLOR.cinnabar, y: 26, anchor: [0, 0.5] }));
  /**
   * The count and the bar share this corner. That works because a goal carries one or the other:
   * an absent count leaves an empty label, and an absent sum hides the bar.
   */
  private readonly corner = { x: this.width - 20, y: 27, anchor: [1, 0.5] } as const;
  readonly lab_times = this.add(new Label('', { ...LOOK.note, bold: true, ...this.corner }));
  readonly pro_paid = this.add(new Bar('gold', { ...this.corner, width: 170, height: 22 }));
  readonly btn_get = this.add(new ClaimButton({ ...this.buttonPlace, y: 102, words: CLAIM_WORDS }));

  show(name: string, { row, state, times = '', paid }: Goal, claim: () => void) {
    this.showPack(name, rewardsOf(row), state === 'claimable');
    this.lab_price.text = yuan(row.donum);
    // Has to come after showPack(), which is given the name, as the price begins 8 past the end of
    // that text. A name at 20 with a width of 90 puts the price at 118.
    this.lab_price.x = this.lab_name.x + this.lab_name.textWidth + 8;
    this.lab_times.text = times;
    // Compared with undefined and not tested for truth, so a player who has paid 0 still sees an
    // empty bar.
    this.pro_paid.visible = paid !== undefined;
    this.pro_paid.tone = state === 'notYet' ? 'gold' : 'green';
    // Capped at the goal, so 150 paid towards 100 reads as 100 of 100.
    this.pro_paid.show(Math.min(paid ?? 0, row.donum), row.donum);
    this.btn_get.show(state, claim);
  }
}

/**
 * Common base of the recharge panels. The plate for the sum paid starts hidden and is revealed by
 * headTotal(), so the form for single payments goes without it.
 */
abstract class RechargePanel extends ActivityPanel {
  readonly btn_charge = this.img_banner.add(new TextButton(texts.TEXT_ACTION_GROW_CZ, 'gold', BANNER_BUTTON));
  readonly img_goldframe = this.img_banner.add(
    new Picture('tongyong/plate.png', { x: 18, y: 74, width: 290, height: 42, visible: false }),
  );
  readonly lab_info2 = this.img_goldframe.add(new Label('', { ...LOOK.light, x: 14, y: 21, anchor: [0, 0.5] }));
  readonly lab_gold = this.img_goldframe.add(
    new Label('', { ...LOOK.menu, size: 28, color: COLOR.gold, x: 276, y: 20, anchor: [1, 0.5] }),
  );
  readonly lab_end = this.img_banner.add(new Label('', { ...LOOK.scene, size: 18, color: COLOR.gold, x: 22, y: 126 }));
  readonly list_charge = this.body.add(
    new WellList((width) => new RechargeRow(width), { width: this.body.width, height: this.body.height }),
  );

  /**
   * Passes no painting: the subclasses set the banner's skin in init(), as one class serves two
   * paintings.
   */
  constructor() {
    super({ height: BANNER_HEIGHT.tall });
    btnAddClick(this.btn_charge, () => {
      // Closes the dialog around the panel, if there is one, before the recharge page opens.
      dialogAround(this)?.close();
      openGameChongZhi();
    });
  }

  protected override get details() {
    return [this.list_charge.list];
  }

  /**
   * The last step of each form. An unknown end clears the line, so no stale date stays behind. The
   * list keeps the order it is given, so callers sort beforehand.
   */
  protected showGoals(name: string, goals: readonly Goal[], end: number | undefined, claim: (id: number) => void) {
    this.lab_end.text = end === undefined ? '' : `${texts.TEXT_ACTION_RECHARGE_INFO3} ${formatUnixtimestamp(end)}`;
    this.list_charge.fill(goals, (cell, goal) => cell.show(name, goal, () => claim(goal.row.id)));
  }

  /** Draws a total of payments, with the goals in its table. */
  protected totalDrawer(
    name: string,
    table: readonly ThresholdRow[],
    claim: typeof messages.CMD_ACT_ADDPAY_REWARD | typeof messages.CMD_ACT_TODAY_ADDPAY_REWARD,
  ) {
    // The returned function keeps the name, the table and the command, and is run with each total
    // that comes in. The group belongs to the answer, so the rows are filtered anew each time and
    // goals of other groups stay out.
    return ({ group, gold, end, reward }: messages.RechargeTotal) => {
      const goals = table
        .filter((row) => row.group === group)
        .map((row) => ({ row, state: claimState(Boolean(reward?.includes(row.id)), gold >= row.donum), paid: gold }));
      // Claimed goals sink to the end of the list. With 50 paid and nothing claimed, a goal of 30
      // counts as reached and one of 100 does not.
      const listed = lastIf(goals, ({ state }) => state === 'claimed');
      this.lab_gold.text = yuan(gold);
      this.showGoals(name, listed, end, (id) => this.ask(claim, { id }, CLAIM_REPLIES));
    };
  }

  /**
   * Gives a total its heading: the pitch is left empty and the plate with the sum takes its part.
   */
  protected headTotal(painting: string, title: string, caption: string) {
    this.img_banner.skin = painting;
    this.banner(title, '');
    this.img_goldframe.visible = true;
    this.lab_info2.text = caption;
  }
}

/** The rewards for single payments (mode 0), or for their total (mode 1). */
export class ActionRechargeLayer extends RechargePanel {
  /**
   * The mode comes from the tab that opened the page. 0 takes the first branch and leaves early;
   * another value leads to the running total.
   */
  override init(mode = 0) {
    if (mode === 0) {
      this.img_banner.skin = PAINTING.single;
      this.banner('word/hd_title_single.png', texts.TEXT_ACTION_RECHARGE_TIP2);
      // Called without data, so the goals are listed before the first answer arrives.
      this.drawSingles();
      this.keepShowing(messages.SINGLE_RECHARGE_INFO, singleRecharges, (known) => this.drawSingles(known), PAYMENTS);
      return;
    }
    this.headTotal(PAINTING.total, 'word/hd_title_total.png', texts.TEXT_ACTION_RECHARGE_INFO2);
    const rows = tableRows(res.Json.JSON_ActTotalCharge);
    const draw = this.totalDrawer(texts.TEXT_ACTION_RECHARGE_INFO1_2, rows, messages.CMD_ACT_ADDPAY_REWARD);
    this.keepShowing(messages.TOTAL_RECHARGE_INFO, totalRecharge, draw, PAYMENTS);
  }

  private drawSingles(known?: messages.SingleRecharges) {
    const goals = tableRows(res.Json.JSON_ActSingleCharge).map((row): Goal => {
      // With no counts yet, the row is listed without a number of claims left and under a
      // provisional state.
      if (!known) return { row, state: 'claimable' };
      // The zeros stand for a row that has no record, and whatever the record does hold replaces
      // them.
      const count: SingleCount = { get: 0, total: 0, ...documentIn<Partial<SingleCount>>(known.reward?.[row.id], {}) };
      // Claims left out of those allowed: 1 used of 3 reads 2/3. The floor at 0 keeps the count
      // from going negative if more were used than the table now allows.
      const times = `${texts.TEXT_ACTION_RECHARGE_INFO4}${Math.max(0, row.num - count.get)}/${row.num}`;
      return { row, state: singleState(row, count), times };
    });
    this.showGoals(texts.TEXT_ACTION_RECHARGE_INFO1_1, claimableFirst(goals), known?.end, (id) =>
      this.ask(messages.CMD_ACT_SINGLE_REWARD, { id }, CLAIM_REPLIES),
    );
  }
}
screen(UI_Name_ActionRecharge, ActionRechargeLayer);

/** The rewards for the total of today's payments. */
export class ActDRLCLayer extends RechargePanel {
  /**
   * Same path as the running total, but with its own table, store and command. The caption on the
   * plate serves as the name of the rows too.
   */
  override init() {
    this.headTotal(PAINTING.daily, 'word/hd_title_daily.png', texts.TEXT_ACTION_DRLC_INFO1);
    const rows = tableRows(res.Json.JSON_actjinrirecharge);
    const draw = this.totalDrawer(texts.TEXT_ACTION_DRLC_INFO1, rows, messages.CMD_ACT_TODAY_ADDPAY_REWARD);
    this.keepShowing(messages.DAILY_RECHARGE_INFO, dailyRecharge, draw, PAYMENTS);
  }
}
screen(UI_Name_ActDRLC, ActDRLCLayer);

activityTab(ACTIONLIST_TYPE.TYPE_单充, {
  page: () => pageNamed(UI_Name_ActionRecharge, 0),
  red: TIP_TYPE.TYPE_ACT_单笔充值,
  art: [PAINTING.single],
});
// Opens the same screen as the tab before it; the argument 1 is what turns it into the running
// total.
activityTab(ACTIONLIST_TYPE.TYPE_累充, {
  page: () => pageNamed(UI_Name_ActionRecharge, 1),
  red: TIP_TYPE.TYPE_ACT_累计充值,
  art: [PAINTING.total],
});
activityTab(ACTIONLIST_TYPE.TYPE_单日累充, {
  page: () => pageNamed(UI_Name_ActDRLC),
  red: TIP_TYPE.TYPE_DRLC,
  art: [PAINTING.daily],
});
