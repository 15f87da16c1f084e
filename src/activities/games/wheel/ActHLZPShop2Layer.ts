/*
 * Lists the boxes earned by the total number of spins and lets the player claim them. The server's
 * info arrives in `wheelBoxes`, and a change there rebuilds the list from the table joined with
 * the spins made and the boxes already redeemed. A tap on a row sends its id, and the answer is
 * met by a tip or by the handlers in `GAINED`.
 */
import { format } from '@/core/format';
import { res } from '@/core/res';
import { claimableFirst, claimState } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_ZHXY_SHOP_GET_ERROR_3 } from '@/core/texts';
import { says, showError } from '@/ui/feedback';
import { closing } from '@/ui/kit/refusals';
import { GAINED } from '@/ui/rewards';
import { firstArt, screen, UI_Name_ActionHLZP_SHOP2 } from '@/ui/screens';
import { TABLE } from '../art';
import { CMD_ACT_HLZP_SHOP2_BUY, CMD_ACT_HLZP_SHOP2_INFO } from '../messages';
import { notBegun } from '../playing';
import { wheelBoxes } from '../state';
import { milestoneRewards } from '../tables';
import * as texts from '../texts';
import { PrizeWindow } from '../windows';

declare module '@/ui/screens' {
  interface Screens {
    ActHLZPShop2Layer: ActHLZPShop2Layer;
  }
}

/** The boxes for so many spins of the wheel. */
export class ActHLZPShop2Layer extends PrizeWindow {
  protected override get details() {
    const { cells } = this.list_array.list;
    return [this.lab_tip, ...cells.flatMap(({ pro_task, btn_get, img_stamp }) => [pro_task, btn_get, img_stamp])];
  }

  override init() {
    this.board.title = texts.TEXT_HLZP_SHOP2_TITLE;
    const closed = closing(this, notBegun);
    // The server has the last word on a claim, so `notYet` and `claimed` are answered here even
    // though the rows already show those states.
    const answers = {
      ...GAINED,
      closed,
      notYet: says(texts.TEXT_ZHXY_SHOP_GET_ERROR_2),
      claimed: says(TEXT_ZHXY_SHOP_GET_ERROR_3),
    };
    this.watch(wheelBoxes, (info) => {
      // Counts as 0 until the info arrives, so the boxes are listed from the start.
      const progress = info?.totaltimes ?? 0;
      this.lab_tip.text = texts.TEXT_HLZP_SHOP2_LAB_1 + progress;
      // A box is reached when the spins equal its condition: at 50 spins the box for 50 is open,
      // at 49 it is not. The row id is both the key in `redeemed` and what a claim sends.
      const boxes = tableRows(res.Json.JSON_act_actturntablereward).map((row) => ({
        id: row.id,
        text: format(texts.TEXT_HLZP_SHOP2_LAB_2, row.condition),
        rewards: milestoneRewards(row),
        state: claimState(Boolean(info?.redeemed?.[row.id]), progress >= row.condition),
        progress,
        target: row.condition,
      }));
      // Sorting happens on each change, so a box can move in the list once it is claimed.
      this.showGoals(claimableFirst(boxes), ({ id }) => this.ask(CMD_ACT_HLZP_SHOP2_BUY, { id }, answers));
    });
    this.keepAskingFor(CMD_ACT_HLZP_SHOP2_INFO, {}, { failed: showError, closed });
  }
}
screen(UI_Name_ActionHLZP_SHOP2, ActHLZPShop2Layer);
firstArt(UI_Name_ActionHLZP_SHOP2, () => [TABLE.prizes]);
