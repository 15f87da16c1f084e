/*
 * Sells a fund once and then lets the player claim a reward for each row of the JSON_ActGradefund
 * table. init() fills in what stays fixed, the needed VIP level and the price; draw() handles what
 * changes, the player's own VIP level, the button and the rows. The fund store holds the purchase
 * flag and, under each row's id, a number for its claim state. draw() runs on a new VIP level and
 * on fresh fund data, while buy() and claim() just send requests.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { chengzhangjijinhuafei, chengzhangjijinvip } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { CLAIM_STATES, lastIf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import * as common from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData } from '@/session';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { TextButton } from '@/ui/kit/buttons';
import { pageNamed } from '@/ui/kit/TabFrame';
import { WellList } from '@/ui/kit/WellList';
import { COMMON_REFUSALS, GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionGrow } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { BANNER_HEIGHT, PAINTING } from './art';
import { CMD_ACT_GROW_FUND_BUY, CMD_ACT_GROW_FUND_GET, FUND_INFO } from './messages';
import { BANNER_BUTTON, NumberLine, PayoutRow, VIP_DIGITS } from './parts';
import { fund } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionGrowLayer: ActionGrowLayer;
  }
}

/**
 * Common to the needed and the player's own VIP level, so the two lines, 27 apart, can be compared
 * at a glance.
 */
const VIP_LINE = { sheet: VIP_DIGITS, digits: 26, size: 17 };
const BESIDE_BUTTON = 190;

/** The growth fund. */
export class ActionGrowLayer extends ActivityPanel {
  readonly neededVip = this.img_banner.add(new NumberLine({ ...VIP_LINE, x: 22, y: 117 }));
  readonly ownVip = this.img_banner.add(new NumberLine({ ...VIP_LINE, x: 22, y: 144 }));
  readonly price = this.img_banner.add(new NumberLine({ x: BESIDE_BUTTON, y: BANNER_BUTTON.y, size: 22, digits: 44 }));
  readonly btn_charge = this.img_banner.add(new TextButton('', 'gold', BANNER_BUTTON));
  readonly list_reward = this.body.add(
    new WellList((width) => new PayoutRow(width), { width: this.body.width, height: this.body.height }),
  );

  constructor() {
    super({ painting: PAINTING.fund, height: BANNER_HEIGHT.tall });
  }

  /**
   * Built anew at each access, so it covers the cells the list has at that time.
   */
  protected override get details() {
    return [this.btn_charge, ...this.list_reward.list.cells.map(({ btn_get }) => btn_get)];
  }

  override init() {
    this.banner('word/hd_title_fund.png', texts.TEXT_FUND_PITCH);
    // The needed level and the price come from formulas without arguments and are written once,
    // outside draw().
    this.neededVip.show('', `vip${chengzhangjijinvip()}`, texts.TEXT_ACTION_GROW_INFO4);
    this.price.show(texts.TEXT_ACTION_GROW_INFO2, chengzhangjijinhuafei());
    this.watch(gameData.game.playerVipLv, () => this.draw());
    // The player's level is handed over as a further source, though draw() never reads it: the
    // state of a row comes from the fund's own record.
    this.keepShowing(FUND_INFO, fund, () => this.draw(), [gameData.game.playerLv]);
  }

  private draw() {
    const known = fund.get();
    const vip = gameData.game.playerVipLv.get();
    // True while the fund is still unknown, or when it is not bought and the VIP level suffices.
    // If level 3 were needed, a player at 2 would see the purchase caption without an action, and
    // one at 3 could press it. After the purchase this is false and the caption says so.
    const canBuy = !known || (!known.isbuy && vip >= chengzhangjijinvip());
    const caption = known?.isbuy ? common.TEXT_ACTION_VIP_YGM : common.TEXT_ACTION_GROW_GM;
    this.ownVip.show(texts.TEXT_ACTION_GROW_INFO3, `vip${vip}`);
    this.btn_charge.offer(caption, 'gold', canBuy ? () => this.buy() : undefined, 'once');

    const rows = tableRows(res.Json.JSON_ActGradefund);
    // Two fallbacks: a row without a record counts as 0, and a number outside CLAIM_STATES counts
    // as 'notYet'.
    const stateOf = (id: number) => CLAIM_STATES[known?.[id] ?? 0] ?? 'notYet';
    this.list_reward.fill(
      lastIf(rows, ({ id }) => stateOf(id) === 'claimed'),
      (cell, row) => {
        // The row's number is its place in the table, not in the list, because claimed rows have
        // moved to the end. The third table row still passes 3 when it is listed last. This relies
        // on the list holding the very same row objects, as indexOf compares by identity.
        const need = format(texts.TEXT_ACTION_GROW_INFO, row.donum);
        // While the purchase is open the stored state is passed over and the row shows 'notYet',
        // so no claim is offered ahead of the purchase.
        cell.show(row, need, rows.indexOf(row) + 1, canBuy ? 'notYet' : stateOf(row.id), () => this.claim(row.id));
      },
    );
  }

  private buy() {
    this.ask(
      CMD_ACT_GROW_FUND_BUY,
      {},
      {
        ...COMMON_REFUSALS,
        bought: says(common.TEXT_CHONGZHI_YJGM),
        closed: says(common.TEXT_CHONGZHI_SWKF),
        vipTooLow: says(texts.TEXT_ACTION_GROW_BUY_INFO5),
      },
    );
  }

  /**
   * The reply can still be 'notYet' or 'claimed' if the panel's picture is out of date, so both
   * have words.
   */
  private claim(id: number) {
    this.ask(
      CMD_ACT_GROW_FUND_GET,
      { id },
      {
        ...GAINED,
        claimed: says(common.TEXT_TASK_ERROR2),
        closed: says(common.TEXT_CHONGZHI_SWKF),
        notYet: says(common.TEXT_ACTION_GROW_GET_INFO),
      },
    );
  }
}
screen(UI_Name_ActionGrow, ActionGrowLayer);

activityTab(ACTIONLIST_TYPE.TYPE_成长, {
  page: () => pageNamed(UI_Name_ActionGrow),
  red: TIP_TYPE.TYPE_ACT_成长基金,
  firstVisit: 'CZJJ',
  art: [PAINTING.fund],
});
