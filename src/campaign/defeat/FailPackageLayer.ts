/*
 * Offers a paid package after a lost stage fight and follows the purchase to its delivery. When
 * the popup opens, the stage comes from the shared record of the last fight, and its package id
 * leads to the rewards and the product. A tap on the button notes the product and starts the
 * payment. The delivery arrives separately as a shop message, and only the order noted at the tap
 * tells whether it should close this popup and the defeat popup beneath.
 */
import { TEXT_FAIL_PACKAGE } from '@/battle/texts';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { format } from '@/core/format';
import { Label, Picture } from '@/engine';
import { SDKPay } from '@/shop/purchase';
import { type ChargeRow, chargeRow } from '@/shop/tables';
import { TEXT_CHONGZHI_PRICE } from '@/shop/texts';
import { backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, layerIsInStage, screen, UI_Name_Fail, UI_Name_FailPackage } from '@/ui/screens';
import { Hostess } from '../Hostess';
import { lastStageFight } from '../state';
import { defeatPackageOf, NO_PACKAGE } from './offer';
import { TEXT_FAILPACKAGE_LAB_1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    FailPackageLayer: FailPackageLayer;
  }
}

/** The paid package of the boss stage just lost. */
export class FailPackageLayer extends Dialog {
  /** Darker than most: the defeat popup lies beneath. */
  override readonly imgbg = this.add(backdrop(0.92));
  readonly ani_light = this.add(turningLight({ x: 420, y: 450, scale: 0.8, additive: true }));
  readonly img_chest = this.add(
    new Picture('eft_ui/tflb_baoxiang2.png', { x: 420, y: 536, width: 190, anchor: [0.5, 1] }),
  );
  private readonly host = this.add(
    new Hostess({
      x: 166,
      y: 540,
      figure: 'res/ani/hero/liubei.ani',
      size: 1.7,
      bubble: { skin: 'herotalk/ui_qipao2.png', x: 74, y: -214, width: 358, height: 96 },
    }),
  );
  readonly lab_info2 = this.host.img_bubble.add(
    new Label(TEXT_FAILPACKAGE_LAB_1, { ...LOOK.toast, ...this.host.speech, size: 22, leading: 4 }),
  );
  private readonly panel = this.add(
    new Picture('tongyong/lacquer.png', { x: 50, y: 544, width: 540, height: 294, takesInput: true }),
  );
  private readonly ribbon = this.add(
    new Picture('tongyong/shenglidiban1.png', { x: 320, y: 552, width: 360, height: 66, anchor: 0.5 }),
  );
  readonly lab_title = this.ribbon.add(new Label(TEXT_FAIL_PACKAGE, { ...LOOK.name, x: 180, y: 30, anchor: 0.5 }));
  readonly lst_goods = this.panel.add(
    new RewardStrip({ x: 20, y: 54, width: 500, caption: 'plain', gap: 32, shining: true }),
  );
  /**
   * Stays hidden until `init` has found a product, so a package without one can be looked at but
   * not ordered.
   */
  readonly btn_buy = this.panel.add(
    new TextButton('', 'gold', { x: 270, y: 236, width: 220, height: 68, visible: false }),
  );
  readonly lab_tip = this.add(closeHint(876));
  /**
   * Empty until the button is tapped; as long as it is, no delivery closes the popup.
   */
  private ordered?: ChargeRow;

  /**
   * Without a recorded fight, or with NO_PACKAGE on its stage, the layer destroys itself before
   * anything is filled in or listened for.
   */
  override init() {
    const stage = lastStageFight.get()?.lastMapData;
    if (!stage || stage.failpackageid === NO_PACKAGE) return this.destroy();
    const { rewards, product } = defeatPackageOf(stage);
    this.closeOnTap(this.imgbg);
    this.lst_goods.show(rewards);
    if (!product) return;
    this.btn_buy.visible = true;
    this.btn_buy.text = format(TEXT_CHONGZHI_PRICE, product.money);
    btnAddClick(this.btn_buy, () => this.buyPackage(product), 'once');
    this.listen(CMD_SHOP_PAY, { done: ({ product }) => this.delivered(product) });
  }

  private buyPackage(product: ChargeRow) {
    // Noted before the payment starts, so that the delivery finds the order however soon it comes.
    this.ordered = product;
    SDKPay(product);
  }

  /** What the server names as something else was bought earlier and elsewhere: that is no reason to close. */
  private delivered(product: number) {
    // A number without a row counts as the order, because the ordered product is then compared
    // with itself. With 71001 ordered, 0 closes the popups, while 90003 has a row with another id
    // and leaves them open.
    if (!this.ordered || (chargeRow(product) ?? this.ordered).id !== this.ordered.id) return;
    this.close();
    layerIsInStage(UI_Name_Fail)?.closeDialog();
  }
}

screen(UI_Name_FailPackage, FailPackageLayer);
