/*
 * Shows the card of one alliance member, with a row of buttons for everybody and a second one for
 * officers and the leader. The viewer's rank is read once, while the dialog is being built, and
 * settles its height and which buttons exist for him; the member's office may change while it is
 * open. `init` fills the card, wires the buttons and asks whether the two are friends, and
 * `arrange` spaces out whatever is visible. `appoint` and `kick` send the changes, which
 * `GangManagerLayer` hears as well and applies to its list.
 */
import { GANG_OFFICAL_TYPE } from '@/core/records';
import { TEXT_FRIEND_ADDFRIEND, TEXT_FRIEND_OTHERDETAIL } from '@/core/texts';
import { Picture } from '@/engine';
import { applyToFriends, blockPlayer } from '@/social/friends/actions';
import { CMD_FRIEND_ISFRIEND } from '@/social/friends/messages';
import { ProfileCard } from '@/social/ProfileCard';
import { sendPlayerDetailByUIName } from '@/social/playerDetail';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton, type Tone } from '@/ui/kit/buttons';
import { closing } from '@/ui/kit/refusals';
import { Dialog, screen, UI_Name_GangMemInfo } from '@/ui/screens';
import { CMD_GANG_CHANGE_OFFICAL, CMD_GANG_DISMISS, type GangMember } from '../messages';
import { isLeader, isOfficer } from '../state';
import * as texts from '../texts';
import { officeSkin } from './ManagerView';

declare module '@/ui/screens' {
  interface Screens {
    GangMemInfoLayer: GangMemInfoLayer;
  }
}

const { TYPE_成员: MEMBER, TYPE_副盟主: DEPUTY, TYPE_盟主: LEADER } = GANG_OFFICAL_TYPE;
/**
 * Heights of the two rows of buttons, and the distance between neighbours: a button is 172 wide,
 * so 182 leaves a gap of 10.
 */
const ROW = { anybody: 670, officers: 766, pitch: 182 };

/**
 * The answers that a change of office and a dismissal have in common.
 */
const REFUSALS = {
  failed: showError,
  noAlliance: says(texts.TEXT_GANG_MEMINFO_OFFICAL_MSG3),
  noRight: says(texts.TEXT_GANG_MEMINFO_OFFICAL_MSG4),
};

/**
 * Centres the visible buttons around x 320, so hidden ones leave no hole. Three stand at 138, 320
 * and 502, two at 229 and 411, a single one at 320; with none visible nothing happens.
 */
function spread(row: readonly TextButton[]) {
  const shown = row.filter(({ visible }) => visible);
  for (const [index, button] of shown.entries()) button.x = 320 + ROW.pitch * (index - (shown.length - 1) / 2);
}

/** Its requests hold back further taps, and so does a new office: a double one would promote and then demote. */
export class GangMemInfoLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  /**
   * The board starts at 310. With 436 it ends at 746, below the first row only; with 550 it ends
   * at 860 and takes in the officers' plate, which reaches down to 812.
   */
  readonly board = this.add(
    new Board({ x: 16, y: 310, width: 608, height: isOfficer() ? 550 : 436, title: 'word/lm_chengyuan.png' }),
  );
  readonly card = this.add(new ProfileCard({ x: 40, y: 360 }));
  readonly img_desk = this.add(
    new Picture('tongyong/lacquer.png', { x: 40, y: ROW.officers - 46, width: 560, height: 92, visible: isOfficer() }),
  );
  readonly btn_del = this.button(TEXT_FRIEND_ADDFRIEND, 'green', ROW.anybody);
  readonly btn_zhenxing = this.button(TEXT_FRIEND_OTHERDETAIL, 'gold', ROW.anybody);
  readonly btn_banchat = this.button(texts.TEXT_GANG_MEMINFO_INFO2, 'blue', ROW.anybody);
  /**
   * Handing over the leadership and changing an office are shown to the leader alone, dismissal to
   * any officer.
   */
  readonly btn_leader = this.button(texts.TEXT_GANG_MEMINFO_INFO3, 'blue', ROW.officers, isLeader());
  readonly btn_other = this.button('', 'green', ROW.officers, isLeader());
  readonly btn_kick = this.button(texts.TEXT_GANG_MEMINFO_INFO6, 'red', ROW.officers, isOfficer());

  override init(member: GangMember) {
    // The same person under two keys: the alliance commands take `pid`, the friends, blocking and
    // detail calls take `code`.
    const { pid, code } = member;
    this.card.show({ ...member, viplv: member.vip });
    this.drawOther(pid, member.offical);
    btnAddClick(this.btn_zhenxing, () => sendPlayerDetailByUIName(UI_Name_GangMemInfo, code));
    btnAddClick(this.btn_banchat, () => blockPlayer(code), 'once');
    btnAddClick(this.btn_leader, () => this.appoint(pid, LEADER), 'once');
    btnAddClick(this.btn_kick, () => this.kick(pid), 'once');
    // The buttons are made without an x, so they must be placed now and not only when the
    // friendship answer arrives.
    this.arrange();
    // The friend button gets its action only here, once it is known whether the two are friends.
    // For a friend it disappears, and the row is spaced again for the two that remain.
    const showFriendship = ({ isFriend }: { isFriend: boolean }) => {
      this.btn_del.visible = !isFriend;
      btnAddClick(this.btn_del, () => applyToFriends([code]), 'once');
      this.arrange();
    };
    this.ask(CMD_FRIEND_ISFRIEND, { player: code }, { done: showFriendship, failed: showError });
  }

  protected override get details() {
    return [this.btn_del];
  }

  private button(text: string, tone: Tone, y: number, visible = true) {
    return this.add(new TextButton(text, tone, { y, width: 172, visible }));
  }

  private arrange() {
    spread([this.btn_del, this.btn_zhenxing, this.btn_banchat]);
    spread([this.btn_leader, this.btn_other, this.btn_kick]);
  }

  /**
   * The one button works both ways: for a deputy it offers the step down to member, for others the
   * step up to deputy. It must be drawn again after each change, or it would offer the office the
   * member already has.
   */
  private drawOther(pid: number, office: number) {
    this.card.img_rank.skin = officeSkin(office);
    if (office === DEPUTY)
      this.btn_other.offer(texts.TEXT_GANG_MEMINFO_INFO4, 'red', () => this.appoint(pid, MEMBER), 'once');
    else this.btn_other.offer(texts.TEXT_GANG_MEMINFO_INFO5, 'green', () => this.appoint(pid, DEPUTY), 'once');
  }

  private appoint(pid: number, office: number) {
    this.ask(
      CMD_GANG_CHANGE_OFFICAL,
      { pid, office },
      {
        ...REFUSALS,
        done: (changed) => {
          // The answer may report a change for another member; that one must not alter this card.
          if (changed.pid !== pid) return;
          showTipLayer(texts.TEXT_GANG_MEMINFO_OFFICAL_MSG1);
          // Once the leadership has passed on, the viewer is no longer leader, but the buttons
          // were chosen while he was, so the dialog closes instead of being redrawn.
          if (changed.office === LEADER) return this.close();
          this.drawOther(pid, changed.office);
        },
        unchanged: says(texts.TEXT_GANG_MEMINFO_OFFICAL_MSG5),
        notLeader: says(texts.TEXT_GANG_MEMINFO_OFFICAL_MSG6),
        full: says(texts.TEXT_GANG_MEMINFO_OFFICAL_MSG7),
      },
    );
  }

  /**
   * On success the card has no member left to show, so the message comes together with closing the
   * dialog; after a refusal it stays open.
   */
  private kick(pid: number) {
    this.ask(
      CMD_GANG_DISMISS,
      { pid },
      {
        ...REFUSALS,
        done: closing(this, says(texts.TEXT_GANG_MEMINFO_DISMISS_MSG1)),
        theyHaveLeft: says(texts.TEXT_GANG_MEMINFO_DISMISS_MSG5),
        theyAreAtWar: says(texts.TEXT_GANG_MEMINFO_DISMISS_MSG6),
      },
    );
  }
}

screen(UI_Name_GangMemInfo, GangMemInfoLayer);
