import { TEXT_FRIEND_ADDFRIEND, TEXT_FRIEND_OTHERDETAIL } from '@/core/texts';
import { IN_BACKGROUND } from '@/session/line';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Dialog, screen, UI_Name_Friend, UI_Name_FriendInfo } from '@/ui/screens';
import { ProfileCard } from '../ProfileCard';
import { sendPlayerDetailByUIName, showsLineUps } from '../playerDetail';
import { applyToFriends, blockPlayer, deleteFriends } from './actions';
import { type CardRecord, CMD_FRIEND_ISFRIEND } from './messages';
import { TEXT_FRIEND_DELETEFRIEND, TEXT_FRIEND_PBFY } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    FriendInfoLayer: FriendInfoLayer;
  }
}

const FOOT = { left: 190, middle: 320, right: 450, y: 752 };

/** Another player's card. */
export class FriendInfoLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 310, width: 608, height: 514, title: 'word/wanjiaxinxizi.png' }));
  readonly card = this.add(new ProfileCard({ x: 40, y: 360 }));
  readonly btn_zhenxing = this.add(new TextButton(TEXT_FRIEND_OTHERDETAIL, 'gold', { x: 320, y: 664, width: 240 }));
  readonly btn_delete = this.add(new TextButton('', 'green', { x: FOOT.left, y: FOOT.y, width: 200 }));
  readonly btn_banchat = this.add(new TextButton(TEXT_FRIEND_PBFY, 'blue', { x: FOOT.right, y: FOOT.y, width: 200 }));

  protected override get details() {
    return [this.btn_delete, this.btn_banchat];
  }

  /** `fromUI` is the screen that it is opened from. */
  override init(data: CardRecord, fromUI: string) {
    const { code } = data;
    const isFromFriends = fromUI === UI_Name_Friend;
    this.card.show(data);
    this.offerFriendAction(code, isFromFriends);
    this.btn_zhenxing.visible = showsLineUps(fromUI);
    btnAddClick(this.btn_zhenxing, () => sendPlayerDetailByUIName(fromUI, code));
    btnAddClick(
      this.btn_banchat,
      () => {
        blockPlayer(code);
        this.close();
      },
      'once',
    );
    this.ask(
      CMD_FRIEND_ISFRIEND,
      { player: code },
      {
        done: ({ isFriend }) => {
          this.offerFriendAction(code, isFriend);
          this.btn_delete.visible = isFromFriends || !isFriend;
          this.btn_banchat.x = this.btn_delete.visible ? FOOT.right : FOOT.middle;
        },
        failed: showError,
      },
      // In the list of friends it is known already.
      isFromFriends ? IN_BACKGROUND : {},
    );
  }

  private offerFriendAction(code: string, isFriend: boolean) {
    this.btn_delete.offer(
      isFriend ? TEXT_FRIEND_DELETEFRIEND : TEXT_FRIEND_ADDFRIEND,
      isFriend ? 'red' : 'green',
      () => {
        if (isFriend) deleteFriends([code]);
        else applyToFriends([code], IN_BACKGROUND);
        this.close();
      },
      'once',
    );
  }
}

screen(UI_Name_FriendInfo, FriendInfoLayer);
