/*
 * Shows the club gift with a claim button, and below it a card that opens the club's page. The two
 * are independent: channelGifts governs only the claim button, while the way to the page stays
 * usable after the gift is claimed.
 */
import { settings } from '@/core/settings';
import { TEXT_KRUV_LIST_LAB_6 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { screen, UI_Name_XinYue } from '@/ui/screens';
import { channelGifts, claimGift, isGiftOpen } from '../gifts';
import { openWanbaPage } from '../sdk';
import { giftRewards, SDK_GIFT_TYPE } from '../tables';
import { giftArt } from './art';
import { GiftBoard, MIDDLE } from './GiftBoard';
import { TEXT_XINYUE_GO, TEXT_XINYUE_INFO, TEXT_XINYUE_MORE, TEXT_XINYUE_TITLE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    XinYueLayer: XinYueLayer;
  }
}

const GIFT = SDK_GIFT_TYPE.TYPE_心悦;
/**
 * Only the first two texts of the list are used, and their order gives them their meaning.
 */
const [CLAIMABLE, CLAIMED] = TEXT_KRUV_LIST_LAB_6;

/** The gift for members of the platform's club, and the way to the club's own page. */
export class XinYueLayer extends GiftBoard {
  readonly lab_info = this.addLine(TEXT_XINYUE_INFO);
  readonly list_array = this.addRewards();
  readonly btn_get = this.board.add(new TextButton('', 'gold', { x: MIDDLE, y: this.footerY + 46, width: 220 }));
  private readonly card = this.board.add(
    new Picture('tongyong/card.png', { x: 40, y: this.footerY + 92, width: 512, height: 80 }),
  );
  readonly lab_more = this.card.add(new Label(TEXT_XINYUE_MORE, { ...LOOK.row, x: 24, height: 80 }));
  readonly btn_go = this.card.add(new TextButton(TEXT_XINYUE_GO, 'red', { x: 418, y: 40, height: 56 }));

  constructor() {
    // The larger footer makes room for the card. footerY is 506, so the card reaches from 598 to
    // 678 on a board 714 high.
    super({ title: TEXT_XINYUE_TITLE, banner: giftArt('club'), footer: 208 });
  }

  override init() {
    // Entries with an id of zero or below are left out of the strip.
    this.list_array.show(giftRewards(GIFT).filter(({ id }) => id > 0));
    btnAddClick(this.btn_go, () => openWanbaPage(settings.wanbaPages.xinYue));
    this.watch(channelGifts, () => {
      // The same button serves both states, and without an open gift it is offered with no
      // handler.
      if (isGiftOpen(GIFT)) this.btn_get.offer(CLAIMABLE, 'gold', () => claimGift(GIFT), 'nothing');
      else this.btn_get.offer(CLAIMED, 'gold');
    });
  }
}

screen(UI_Name_XinYue, XinYueLayer);
