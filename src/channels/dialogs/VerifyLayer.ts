/*
 * Offers identity verification first and its gift afterwards. Both buttons share one place, and
 * draw shows one of them according to sdk.IsVerify. SDKVerify starts the check, claimGift takes
 * the reward, and each change of channelGifts draws the dialog again.
 */
import { TEXT_VERIFY_TEXT2 } from '@/core/texts';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { screen, UI_Name_Verify } from '@/ui/screens';
import { channelGifts, claimGift, isGiftOpen } from '../gifts';
import { SDKVerify } from '../sdk';
import { sdk } from '../state';
import { giftRewards, SDK_GIFT_TYPE } from '../tables';
import { giftArt } from './art';
import { GiftBoard, MIDDLE } from './GiftBoard';
import { TEXT_VERIFY_INFO, TEXT_VERIFY_TEXT1, TEXT_VERIFY_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    VerifyLayer: VerifyLayer;
  }
}

const GIFT = SDK_GIFT_TYPE.TYPE_认证;

/** The gift for letting the partner check who the player is. */
export class VerifyLayer extends GiftBoard {
  /**
   * Two buttons can share this place because draw makes exactly one of them visible. As a field it
   * must stand above the buttons, since initialisers run in order.
   */
  private readonly buttonPlace = { x: MIDDLE, y: this.footerY + 46, width: 220 };
  readonly lab_info = this.addLine(TEXT_VERIFY_INFO);
  readonly list_reward = this.addRewards();
  readonly btn_verify = this.board.add(new TextButton(TEXT_VERIFY_TEXT1, 'gold', this.buttonPlace));
  readonly btn_reward = this.board.add(new TextButton(TEXT_VERIFY_TEXT2, 'green', this.buttonPlace));

  constructor() {
    super({ title: TEXT_VERIFY_TITLE, banner: giftArt('verify') });
  }

  override init() {
    this.list_reward.show(giftRewards(GIFT));
    btnAddClick(this.btn_verify, SDKVerify);
    btnAddClick(this.btn_reward, () => claimGift(GIFT), 'nothing');
    this.watch(channelGifts, () => this.draw());
  }

  private draw() {
    this.btn_verify.visible = !sdk.IsVerify;
    this.btn_reward.visible = sdk.IsVerify;
    // Once verified and without an open gift the dialog has nothing left to offer. This also
    // closes it right after opening.
    if (sdk.IsVerify && !isGiftOpen(GIFT)) this.close();
  }
}

screen(UI_Name_Verify, VerifyLayer);
