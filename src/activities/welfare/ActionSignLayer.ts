/*
 * Shows either the sign-in days with their rewards to claim, or the VIP level gifts to buy. The
 * mode given to init leads to showSignIn or showGifts, each of which builds its own list in the
 * body and ties it to its own state, signIn or vipGifts. Which of the two optional list fields is
 * set tells the details getter which mode is on. In both modes lastIf moves finished rows to the
 * end, so the order is worked out again on each draw.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { format } from '@/core/format';
import { res } from '@/core/res';
import { CLAIM_STATES, type ClaimState, lastIf, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import * as common from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { buyVipGift } from '@/shop/vip/actions';
import { VIP_GIFT_INFO } from '@/shop/vip/messages';
import { vipGifts } from '@/shop/vip/state';
import { says } from '@/ui/feedback';
import { ActivityPanel } from '@/ui/kit/ActivityPanel';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { pageNamed } from '@/ui/kit/TabFrame';
import { WellList } from '@/ui/kit/WellList';
import { GAINED, RewardLine } from '@/ui/rewards';
import { screen, UI_Name_ActionSign } from '@/ui/screens';
import { activityTab } from '../frame/tabs';
import { CLAIM_WORDS } from '../rows';
import { PAINTING } from './art';
import { CMD_ACT_LOGIN_REWARD, SIGN_IN_INFO } from './messages';
import { signIn } from './state';
import type { SignInRow } from './tables';
import * as texts from './texts';
import { VipGiftRow } from './VipGiftRow';

declare module '@/ui/screens' {
  interface Screens {
    ActionSignLayer: ActionSignLayer;
  }
}

/**
 * The highest day number used in a picture's name; later days share its pictures.
 */
const DAYS_PAINTED = 7;

class DayRow extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly img_day = this.add(new Picture('', { x: 54, y: 48, anchor: 0.5 }));
  readonly img_hoard = this.add(new Picture('', { x: 330, y: 48, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, x: 102, y: 18 }));
  readonly lab_reward = this.add(new Label(common.TEXT_TASK_REWARD, { ...LOOK.note, bold: true, x: 102, y: 57 }));
  readonly list_signreward = this.add(new RewardLine({ x: 152, y: 66, width: 230 }));
  readonly btn_get = this.add(new ClaimButton({ x: this.width - 80, y: 48, height: 56, words: CLAIM_WORDS }));

  show(row: SignInRow, state: ClaimState, claim: () => void) {
    // Only the pictures are capped: day 3 uses day_3, while day 9 uses day_7 but still has 9 in
    // its title.
    const day = Math.min(row.daynum, DAYS_PAINTED);
    const rewards = rewardsOf(row);
    this.img_bg.skin = cardSkin(state === 'claimable');
    this.img_day.skin = `activities/day_${day}.png`;
    // The large picture goes with a single reward. Otherwise the skin is emptied, which also
    // clears what an earlier show left there.
    this.img_hoard.skin = rewards.length === 1 ? `activities/gold_${day}.png` : '';
    this.img_day.grey = this.img_hoard.grey = state === 'claimed';
    this.lab_name.text = format(texts.TEXT_ACTION_SIGN_TITLE, row.daynum);
    this.list_signreward.show(rewards);
    this.btn_get.show(state, claim);
  }
}

/** The daily sign-in (mode 0), or the gifts of the VIP levels (mode 1). */
export class ActionSignLayer extends ActivityPanel {
  readonly lab_sign = this.img_banner.add(new Label('', { ...LOOK.scene, size: 19, color: COLOR.gold, x: 22, y: 152 }));
  private readonly listArea = { width: this.body.width, height: this.body.height };
  list_sign?: WellList<DayRow>;
  list_vipgift?: WellList<VipGiftRow>;

  /** Claimed days come last, so the answer settles their order too. */
  protected override get details() {
    const gifts = this.list_vipgift?.list.cells ?? [];
    // In sign-in mode the whole list is returned, in gift mode only the buy buttons. If neither
    // list has been built yet, the result is empty.
    return this.list_sign ? [this.list_sign.list] : gifts.map(({ btn_buy }) => btn_buy);
  }

  override init(mode = 0) {
    if (mode === 0) this.showSignIn();
    else this.showGifts();
  }

  private showSignIn() {
    this.img_banner.skin = PAINTING.signIn;
    this.banner('word/hd_denglujiangli.png', texts.TEXT_SIGN_IN_PITCH);
    const { length } = tableRows(res.Json.JSON_ActSign);
    this.lab_sign.text = format(texts.TEXT_ACTION_SIGN_INFO5, length, length);
    // The list has to be stored and filled after it is added here, because draw below works on
    // this same list.
    const list = this.body.add(new WellList((width) => new DayRow({ width, height: 96 }), this.listArea));
    this.list_sign = list;
    // The server's code for a day is an index into CLAIM_STATES. A missing answer or a day without
    // an entry counts as code 0, and a code outside the list becomes 'notYet', so that an unknown
    // value cannot make a day claimable.
    const stateOf = ({ daynum }: SignInRow) => CLAIM_STATES[signIn.get()?.reward?.[daynum] ?? 0] ?? 'notYet';
    const draw = () => {
      const days = lastIf(tableRows(res.Json.JSON_ActSign), (day) => stateOf(day) === 'claimed');
      // Here row is the list's cell and day is the table's row. The state is looked up by daynum,
      // but the claim is sent with id, so the two must not be swapped.
      list.fill(days, (row, day) => row.show(day, stateOf(day), () => this.claim(day.id)));
    };
    // Draws the table's days at once, so the list is not blank until the answer arrives.
    draw();
    this.keepShowing(SIGN_IN_INFO, signIn, draw);
  }

  private claim(id: number) {
    this.ask(
      CMD_ACT_LOGIN_REWARD,
      { id },
      {
        ...GAINED,
        closed: says(common.TEXT_CHONGZHI_SWKF),
        notYet: says(texts.TEXT_ACTION_SIGN_INFO4),
        claimed: says(common.TEXT_FUNCTION_RECEIVETIP),
      },
    );
  }

  private showGifts() {
    this.img_banner.skin = PAINTING.privilege;
    this.banner('word/hd_tequanjiangli.png', texts.TEXT_VIP_GIFTS_PITCH);
    // The list must exist before the watch is set up, since drawGifts quietly skips filling it
    // when it is missing.
    this.list_vipgift = this.body.add(new WellList((width) => new VipGiftRow(width), this.listArea));
    // The level decides which gifts may be bought and vipGifts which have been, so a change in
    // either has to redraw the rows.
    this.watch(gameData.game.playerVipLv, () => this.drawGifts());
    this.keepShowing(VIP_GIFT_INFO, vipGifts, () => this.drawGifts());
  }

  private drawGifts() {
    // Until the answer comes this is empty: no row moves to the end, and each gift within the
    // player's level can be tapped.
    const bought = vipGifts.get() ?? {};
    const level = gameData.game.playerVipLv.get();
    const rows = lastIf(tableRows(res.Json.JSON_VipData), ({ viplv }) => viplv in bought);
    this.lab_sign.text = format(texts.TEXT_VIP_GIFTS_OWN_LEVEL, level);
    this.list_vipgift?.fill(rows, (cell, row) => {
      const isBought = bought[row.viplv] === true;
      // Without a handler the gift cannot be bought. At level 4, an unbought gift of level 3 gets
      // one, and so does level 4 itself, while a gift of level 5 or one already bought gets
      // undefined.
      cell.show(row, isBought, isBought || level < row.viplv ? undefined : () => buyVipGift(this, row.viplv));
    });
  }
}
screen(UI_Name_ActionSign, ActionSignLayer);

activityTab(ACTIONLIST_TYPE.TYPE_签到, {
  page: () => pageNamed(UI_Name_ActionSign, 0),
  red: TIP_TYPE.TYPE_ACT_每日签到,
  art: [PAINTING.signIn],
});
// Opens the same screen as the tab above; only the mode, the red point and the painting differ.
activityTab(ACTIONLIST_TYPE.TYPE_特权, {
  page: () => pageNamed(UI_Name_ActionSign, 1),
  red: TIP_TYPE.TYPE_TQLB,
  art: [PAINTING.privilege],
});
