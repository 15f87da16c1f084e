/*
 * Shows one gift dialog in two editions, for joining a group and for a review. init picks the
 * edition by the kind of gift, fills the banner, rules and rewards, and then lets channelGifts
 * drive the button. A claim goes out through claimGift, and the change of channelGifts turns the
 * button into its claimed form.
 */
import { Label, Picture, RichText } from '@/engine';
import { gameFirstRed } from '@/session';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { screen, UI_Name_AndroidPack } from '@/ui/screens';
import { channelGifts, claimGift, isGiftOpen } from '../gifts';
import { giftRewards, SDK_GIFT_TYPE } from '../tables';
import { giftArt } from './art';
import { GiftBoard, MIDDLE } from './GiftBoard';
import { TEXT_ANDROID_XXHP, TEXT_ANDROID_XXJQ, TEXT_GIFT_CLAIM, TEXT_GIFT_CLAIMED, TEXT_GIFT_REWARDS } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    AndroidPackLayer: AndroidGiftLayer;
  }
}

/**
 * A kind without an entry here has no dialog: init destroys the layer at once.
 */
const EDITIONS: Partial<Record<SDK_GIFT_TYPE, { title: string; banner: string; rules: string; firstVisit: string }>> = {
  [SDK_GIFT_TYPE.TYPE_加群]: {
    title: 'word/bt_jiaqun.png',
    banner: 'group',
    rules: TEXT_ANDROID_XXJQ,
    firstVisit: 'JQHD',
  },
  [SDK_GIFT_TYPE.TYPE_好评]: {
    title: 'word/bt_haoping.png',
    banner: 'review',
    rules: TEXT_ANDROID_XXHP,
    firstVisit: 'HPHD',
  },
};

/** The apps' gifts for joining the players' group and for a review. The player's word is taken for both. */
export class AndroidGiftLayer extends GiftBoard {
  /**
   * Field initialisers run after super returns, so board and footerY are already set for them.
   */
  private readonly plate = this.board.add(
    new Picture('tongyong/xiaodi2.png', { x: 40, y: 294, width: 512, height: 190 }),
  );
  readonly lab_text = this.plate.add(new RichText('', { x: 18, y: 16, width: 476, leading: 12 }));
  readonly lab_reward = this.board.add(new Label(TEXT_GIFT_REWARDS, { ...LOOK.row, x: 46, y: 490, height: 36 }));
  readonly lst_item = this.addRewards();
  readonly btn_ok = this.board.add(new TextButton('', 'gold', { x: MIDDLE, y: this.footerY + 46, width: 220 }));

  constructor() {
    // The 238 make room for the plate and the caption: the reward well starts at 290 + 238 = 528,
    // just below the caption, which ends at 490 + 36 = 526.
    super({ words: 238 });
  }

  override init(kind: SDK_GIFT_TYPE) {
    const edition = EDITIONS[kind];
    if (!edition) return this.destroy();
    // Opening the dialog is enough to clear the dot, whether or not the gift is claimed.
    gameFirstRed.update((dots) => ({ ...dots, [edition.firstVisit]: false }));
    this.board.title = edition.title;
    this.img_banner.skin = giftArt(edition.banner);
    this.lab_text.html = edition.rules;
    this.lst_item.show(giftRewards(kind));
    // The button starts without a text and gets it here. Once the gift is no longer open it is
    // offered without a handler.
    this.watch(channelGifts, () => {
      if (isGiftOpen(kind)) this.btn_ok.offer(TEXT_GIFT_CLAIM, 'gold', () => claimGift(kind), 'nothing');
      else this.btn_ok.offer(TEXT_GIFT_CLAIMED, 'gold');
    });
  }
}

screen(UI_Name_AndroidPack, AndroidGiftLayer);
