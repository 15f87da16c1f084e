/*
 * Shows the levy token, how many the player has, and buttons to buy or use one. The dialog keeps
 * no numbers of its own: it draws from the stored diamonds, VIP data and `levyTokens`. Its buttons
 * only send commands, and the handlers in `state.ts` store the answers, which brings the watchers
 * here to redraw.
 */
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { zhengshoulingjiage } from '@/core/formulas/limits';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { itemsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { COMMON_REFUSALS, RewardCell } from '@/ui/rewards';
import { Dialog, screen, UI_Name_CollectAdd } from '@/ui/screens';
import { CMD_TAX_CARD_BUY } from './messages';
import { levyTokens } from './state';
import * as texts from './texts';

/**
 * Adds the dialog to the shared map of screens, so that opening it by name yields this type.
 */
declare module '@/ui/screens' {
  interface Screens {
    CollectAddLayer: CollectAddLayer;
  }
}

/** Levy tokens are bought and used here. */
export class CollectAddLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 40, y: 360, width: 560, height: 372, title: 'word/goumai.png' }));
  readonly img_card = this.add(new Picture('tongyong/card.png', { x: 78, y: 420, width: 484, height: 176 }));
  readonly item = this.add(new RewardCell({ x: 102, y: 448, size: 120, tooltip: false }));
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, color: COLOR.cinnabar, x: 244, y: 438, height: 40 }));
  readonly lab_des = this.add(new Label('', { ...LOOK.body, x: 244, y: 482, width: 298, height: 58, wrap: true }));
  readonly lab_have = this.add(new Label('', { ...LOOK.row, x: 244, y: 544, height: 32 }));
  readonly btn_buy = this.add(new PriceButton(texts.TEXT_COLLECT_ADD_BTN1, 'gold', { x: 200, y: 654, width: 208 }));
  readonly btn_use = this.add(new TextButton(texts.TEXT_COLLECT_ADD_BTN2, 'green', { x: 440, y: 654, width: 208 }));

  override init() {
    btnAddClick(this.btn_buy, () => this.buyToken(), 'again');
    btnAddClick(this.btn_use, () => this.useToken(), 'again');
    // The price is shown anew whenever the diamonds change.
    this.watch(gameData.game.diamondNum, () => this.btn_buy.showPrice(zhengshoulingjiage()));
    this.watch(gameData.game.playerVipData, (vip) => {
      // Only an exact 0 greys the button. Missing VIP data gives undefined and leaves it as it is
      // for a player with purchases left.
      this.btn_buy.grey = vip?.[PRIVILEGE.levyTokens] === 0;
    });
    this.watch(levyTokens, ({ dataid, num }) => {
      const row = getJsonDataById(res.Json.JSON_Item, 'id', dataid);
      // The cell shows one token as a sample, so its number is hidden; the real count has its own
      // label.
      this.item.show(itemsOf(dataid, 1)).fot_num.visible = false;
      this.lab_name.text = row?.name ?? '';
      this.lab_des.text = row?.describe ?? '';
      // Undefined means that the server has not told the number yet and leaves the line blank,
      // while a known 0 reads 拥有：0.
      this.lab_have.text = num === undefined ? '' : texts.TEXT_COLLECT_ADD_HAVE + num;
    });
  }

  private buyToken() {
    // No `done` is needed, since the answer brings the new stock and the labels follow it.
    this.ask(CMD_TAX_CARD_BUY, {}, { ...COMMON_REFUSALS, limit: says(texts.TEXT_COLLECT_ADD_LIMIT) });
  }

  private useToken() {
    this.ask(
      CMD_BAG_ITEM_USE,
      { id: levyTokens.get().dataid, num: 1 },
      {
        done: says(texts.TEXT_COLLECT_ADD_LAB_1),
        failed: showError,
        unusable: says(texts.TEXT_COLLECT_ADD_UNUSABLE),
        noItems: says(texts.TEXT_COLLECT_ADD_NONE),
      },
    );
  }
}
screen(UI_Name_CollectAdd, CollectAddLayer);
