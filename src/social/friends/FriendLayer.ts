import { format } from '@/core/format';
import type { Reward } from '@/core/rewards';
import { TEXT_FRIEND_ADDINFO4, TEXT_FRIEND_GET9, TEXT_FRIEND_GIVE4 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { TipRedPoints } from '@/session';
import { renew } from '@/session/line';
import { getIsRed, signs } from '@/session/redPoints';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { showRewardLayer } from '@/ui/rewards';
import { firstArt, screen, UI_Name_Friend, UI_Name_FriendInfo } from '@/ui/screens';
import { BANNER, FriendView } from './FriendView';
import * as messages from './messages';
import { BANCHAT_MAX, FRIEND_MAX, type FriendPage, type FriendRecord, GIFT } from './messages';
import { withCodes } from './panels';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    FriendLayer: FriendLayer;
  }
}

const FRIENDLAYER_TYPE = { TYPE_FRIEND: 0, TYPE_APPLY: 1, TYPE_BLACKLIST: 2 } as const;

const NOT_ACCEPTED = {
  failed: showError,
  unknown: says(texts.TEXT_FRIEND_ADDINFO3),
  yourself: says(TEXT_FRIEND_ADDINFO4),
  friendsAlready: says(texts.TEXT_FRIEND_ADDINFO5),
  full: says(texts.TEXT_FRIEND_ADDINFO6),
  theyAreFull: says(texts.TEXT_FRIEND_ADDINFO7),
  noApplicant: says(texts.TEXT_FRIEND_ADDINFO8),
};
const NOT_GIVEN = {
  failed: showError,
  unknown: says(texts.TEXT_FRIEND_GIVE3),
  yourself: says(TEXT_FRIEND_GIVE4),
  notFriends: says(texts.TEXT_FRIEND_GIVE5),
  noGift: says(texts.TEXT_FRIEND_GIVE6),
  refused: says(texts.TEXT_FRIEND_GIVE7),
  noAttempts: says(texts.TEXT_FRIEND_GIVE8),
};
const NOT_TAKEN = {
  failed: showError,
  unknown: says(texts.TEXT_FRIEND_GET3),
  yourself: says(texts.TEXT_FRIEND_GET4),
  notFriends: says(texts.TEXT_FRIEND_GET5),
  noGift: says(texts.TEXT_FRIEND_GET6),
  refused: says(texts.TEXT_FRIEND_GET7),
  noAttempts: says(texts.TEXT_FRIEND_GET8),
  claimed: says(TEXT_FRIEND_GET9),
};

const isUngifted = ({ isgive }: FriendRecord) => !isgive;
const hasGift = ({ getstate }: FriendRecord) => getstate === GIFT.waiting;
const listed = ({ total = 0, list = [] }: FriendPage) => (total > 0 ? list : []);

/** Those who are left once an order has dealt with some. Whether nobody is, only the next list can tell. */
function without(players: readonly FriendRecord[], codes: readonly string[]) {
  const left = players.filter(({ code }) => !codes.includes(code));
  return left.length > 0 ? left : undefined;
}

export class FriendLayer extends FriendView {
  private friendSortList: readonly FriendRecord[] = [];
  private applicants: readonly FriendRecord[] = [];
  private blocked: readonly FriendRecord[] = [];

  protected override get details() {
    return [this.lab_relationnum];
  }

  /** A tab is little more than its list, so its first visit waits for that. */
  override patience(ofList = false) {
    const { list } = [this.list_friend, this.list_apply, this.list_black][this.tab_friend.selectedIndex] ?? {};
    return super.patience(ofList || list?.length === 0);
  }

  override init() {
    this.bindButtons();
    this.showCount(0);
    this.watch(TipRedPoints, () => {
      this.tab_friend.showRedPoints([getIsRed(TIP_TYPE.TYPE_FRIEND_GIFT), getIsRed(TIP_TYPE.TYPE_FRIEND_APPLY)]);
    });
    this.tab_friend.panels = [this.img_frame1, this.img_frame2, this.img_frame3];
    this.tab_friend.onSelect = (index) => this.askTab(index);
    this.tab_friend.select(FRIENDLAYER_TYPE.TYPE_FRIEND);
    this.whenOutdated(
      () => this.askTab(this.tab_friend.selectedIndex),
      [signs(TIP_TYPE.TYPE_FRIEND_GIFT, TIP_TYPE.TYPE_FRIEND_APPLY)],
    );
  }

  private bindButtons() {
    btnAddClick(this.btn_add, () => this.img_addfriend.open());
    btnAddClick(this.btn_delete, () => this.img_deletefriend.open(this.friendSortList));
    btnAddClick(
      this.btn_allsend,
      () => withCodes(this.friendSortList.filter(isUngifted), texts.TEXT_FRIEND_NOSEND, this.give),
      'once',
    );
    btnAddClick(
      this.btn_allget,
      () => withCodes(this.friendSortList.filter(hasGift), texts.TEXT_FRIEND_NOGET, this.take),
      'nothing',
    );
    btnAddClick(this.btn_allok, () => withCodes(this.applicants, texts.TEXT_FRIEND_NOAPPLY, this.accept), 'once');
    btnAddClick(this.btn_allno, () => withCodes(this.applicants, texts.TEXT_FRIEND_NOAPPLY, this.refuse), 'once');
  }

  private askTab(index: number) {
    if (index === FRIENDLAYER_TYPE.TYPE_FRIEND) this.askFriends();
    else if (index === FRIENDLAYER_TYPE.TYPE_APPLY) this.askApplicants();
    else this.askBlocked();
  }

  private askList(command: typeof messages.CMD_FRIEND_LIST, end: number, show: (page: FriendPage) => void) {
    this.ask(command, { start: 0, end }, { done: ({ page }) => show(page), failed: showError });
  }

  private askFriends() {
    this.askList(messages.CMD_FRIEND_LIST, FRIEND_MAX, (page) => {
      this.showCount(page.total ?? 0);
      this.showFriends(listed(page).toSorted((a, b) => a.timeinfo.type - b.timeinfo.type));
    });
  }

  /** They have been deleted, perhaps on a card above this screen. */
  dropFriends(codes: readonly string[]) {
    this.showFriends(without(this.friendSortList, codes));
    renew(() => this.askFriends());
  }

  private showFriends(friends: readonly FriendRecord[] | undefined) {
    this.friendSortList = friends ?? [];
    this.img_sendRed.visible = this.friendSortList.some(isUngifted);
    this.img_getRed.visible = this.friendSortList.some(hasGift);
    this.list_friend.fill(friends, (row, friend) => {
      row.show(friend).offerGifts(
        friend,
        () => this.give([friend.code]),
        () => this.take([friend.code]),
      );
      btnAddClick(row.img_iconbg, () => popUp(UI_Name_FriendInfo, friend, UI_Name_Friend));
    });
    if (this.img_deletefriend.visible) this.img_deletefriend.open(this.friendSortList);
  }

  private askApplicants() {
    this.askList(messages.CMD_FRIEND_APPLY_LIST, FRIEND_MAX, (page) => this.showApplicants(listed(page)));
  }

  private showApplicants(applicants: readonly FriendRecord[] | undefined) {
    this.applicants = applicants ?? [];
    this.list_apply.fill(applicants, (row, applicant) => {
      btnAddClick(row.show(applicant).btn_ok, () => this.accept([applicant.code]), 'nothing');
      btnAddClick(row.btn_no, () => this.refuse([applicant.code]), 'once');
    });
  }

  private askBlocked() {
    this.askList(messages.CMD_FRIEND_BANCHAT_LIST, BANCHAT_MAX, (page) => this.showBlocked(listed(page)));
  }

  private showBlocked(blocked: readonly FriendRecord[] | undefined) {
    this.blocked = blocked ?? [];
    this.list_black.fill(blocked, (row, player) => {
      btnAddClick(row.show(player).btn_remove, () => this.unblock([player.code]), 'once');
    });
  }

  private showCount(total: number) {
    this.lab_relationnum.text = format(texts.TEXT_FRIEND_NUM, Math.min(total, FRIEND_MAX), FRIEND_MAX);
  }

  private readonly give = (codes: string[]) => {
    const done = () => {
      showTipLayer(texts.TEXT_FRIEND_INFO1);
      this.settleGifts(codes, { isgive: 1 });
    };
    this.ask(messages.CMD_FRIEND_GIVE_GIFT, { codes }, { ...NOT_GIVEN, done });
  };

  private readonly take = (codes: string[]) => {
    const done = ({ rewards }: { rewards: Reward[] }) => {
      showRewardLayer(rewards);
      // Those beyond the day's limit have not been taken, but cannot be either.
      this.settleGifts(codes, { getstate: GIFT.none });
    };
    this.ask(messages.CMD_FRIEND_GET_GIFT, { codes }, { ...NOT_TAKEN, done });
  };

  private settleGifts(codes: string[], gift: Pick<FriendRecord, 'isgive' | 'getstate'>) {
    this.showFriends(
      this.friendSortList.map((friend) => (codes.includes(friend.code) ? { ...friend, ...gift } : friend)),
    );
    renew(() => this.askFriends());
  }

  private readonly accept = (codes: string[]) => {
    const done = () => {
      showTipLayer(texts.TEXT_FRIEND_ADDSUC);
      this.settleApplications(codes);
    };
    this.ask(messages.CMD_FRIEND_ADD, { codes }, { ...NOT_ACCEPTED, done });
  };

  private readonly refuse = (codes: string[]) =>
    this.ask(messages.CMD_FRIEND_REFUSE, { codes }, { done: () => this.settleApplications(codes), failed: showError });

  private settleApplications(codes: string[]) {
    this.showApplicants(without(this.applicants, codes));
    renew(() => this.askApplicants());
  }

  private unblock(codes: string[]) {
    const done = () => {
      this.showBlocked(without(this.blocked, codes));
      renew(() => this.askBlocked());
    };
    this.ask(messages.CMD_FRIEND_BANCHAT_DEL, { codes }, { done, failed: showError });
  }
}

screen(UI_Name_Friend, FriendLayer);
firstArt(UI_Name_Friend, () => [BANNER]);
