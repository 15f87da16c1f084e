/*
 * Runs the screen on which an alliance is managed: its header, its member list and the buttons
 * leading to applications, renaming, notice, recruiting, ranking, log and leaving. The header
 * comes from the player's own alliance record, the list from `CMD_GANG_MEMBERS`. Dismissals and
 * changes of office are heard as messages, whichever dialog asked for them, and applied to the
 * last list in `members`. All changes of the list pass through `showMembers`, which also brings
 * the header's member count up to date.
 */
import { CHANNEL_BKZ, isChannel } from '@/core/channels';
import { format, formatRich } from '@/core/format';
import { lianmengzhaomuhuafei } from '@/core/formulas/limits';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData, TipRedPoints } from '@/session';
import { ask } from '@/session/line';
import { getIsRed } from '@/session/redPoints';
import { says, showError, showPromptBoard, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { COMMON_REFUSALS } from '@/ui/rewards';
import {
  closeAllDialogs,
  screen,
  UI_Name_GangApply,
  UI_Name_GangCreate,
  UI_Name_GangLog,
  UI_Name_GangManager,
  UI_Name_GangMemInfo,
  UI_Name_GangRank,
} from '@/ui/screens';
import { SCENE } from '../art';
import * as messages from '../messages';
import { forOfficers } from '../parts';
import { ownGang } from '../state';
import * as texts from '../texts';
import { ManagerView } from './ManagerView';
import { NoticeEditor } from './NoticeEditor';
import { SortMember, withOffice } from './roll';

declare module '@/ui/screens' {
  interface Screens {
    GangManagerLayer: GangManagerLayer;
  }
}

/**
 * The mode handed to `GangCreateLayer`, which takes any value but 0 as renaming.
 */
const RENAMING = 1;
/**
 * Holds the value's source, not the id itself; it is read with `get()` where it is needed.
 */
const { playerId } = gameData.player;

export class GangManagerLayer extends ManagerView {
  /**
   * The list as last shown. Dismissals and changes of office carry only one member, so they are
   * worked into this one.
   */
  private members: readonly messages.GangMember[] = [];

  override init() {
    this.btn_notice.visible = !isChannel(CHANNEL_BKZ);
    btnAddClick(
      this.btn_apply,
      forOfficers(() => popUp(UI_Name_GangApply)),
    );
    btnAddClick(
      this.btn_flag,
      forOfficers(() => popUp(UI_Name_GangCreate, RENAMING)),
    );
    // The notice is read on the tap, so the editor opens with the text of that moment, not with
    // the one from when the screen was opened.
    btnAddClick(
      this.btn_notice,
      forOfficers(() => this.add(new NoticeEditor(ownGang()?.gang.ad))),
    );
    btnAddClick(
      this.btn_recruit,
      forOfficers(() => this.offerToRecruit()),
    );
    btnAddClick(this.btn_rank, () => popUp(UI_Name_GangRank));
    btnAddClick(this.btn_log, () => popUp(UI_Name_GangLog));
    btnAddClick(this.btn_exit, () => showPromptBoard(texts.TEXT_GANG_MG_EXIT1, { onOk: () => this.leave() }));

    // Removes the row when a dismissal is reported, such as one made in `GangMemInfoLayer` on top
    // of this screen. A `pid` that is not listed removes nobody.
    this.listen(messages.CMD_GANG_DISMISS, {
      done: ({ pid }) => this.showMembers(this.members.filter((member) => member.pid !== pid)),
    });
    this.listen(messages.CMD_GANG_CHANGE_OFFICAL, {
      done: ({ pid, office }) => this.showMembers(withOffice(this.members, pid, office, playerId.get())),
    });
    this.watch(TipRedPoints, () => {
      this.img_red.visible = getIsRed(TIP_TYPE.TYPE_GANG_APPLY);
    });
    this.watch(gameData.game.gangInfo, () => this.updateUI());
    // Replies are shown from here and not from the request below, which handles failure only. That
    // way the list also follows requests made elsewhere, such as the one `GangApplyLayer` sends on
    // closing.
    this.listen(messages.CMD_GANG_MEMBERS, { done: ({ members }) => this.showMembers(SortMember(members)) });
    this.keepAsking(
      () => this.ask(messages.CMD_GANG_MEMBERS, {}, { failed: showError }, { fillsList: true }),
      [gameData.game.gangInfo],
    );
    this.prefetch([SCENE.garden, 'res/ui/shejiao_mingpian.png']);
  }

  private updateUI() {
    // Without an alliance, as after leaving it, the header keeps what it last showed.
    const own = ownGang();
    if (own) this.showHeader(own.gang, own.grade);
  }

  private showMembers(members: readonly messages.GangMember[]) {
    this.members = members;
    this.list_array.fill(members, (row, member) => {
      row.showMember(member);
      // The player's own row gets no action, so nobody can open the card with the buttons for
      // office and dismissal on himself.
      row.onTap(member.pid === playerId.get() ? undefined : () => popUp(UI_Name_GangMemInfo, member));
    });
    const own = ownGang();
    // The length of the list replaces the count in the record, which may lag behind: if the record
    // says 30 and one member has just been dismissed, the header shows 29.
    if (own) this.showHeader({ ...own.gang, count: members.length }, own.grade);
  }

  /**
   * The text is put together before the prompt opens, and the price is shown in the prompt;
   * nothing is sent until the player agrees.
   */
  private offerToRecruit() {
    const { name = '', ownname = '' } = ownGang()?.gang ?? {};
    const text = format(texts.TEXT_GANG_ROLL_INFO1, name, ownname);
    const answers = {
      done: says(texts.TEXT_GANG_ROLL_MSG1),
      ...COMMON_REFUSALS,
      tooLong: says(texts.TEXT_GANG_ROLL_MSG3),
      noRight: says(texts.TEXT_GANG_ROLL_MSG5),
    };
    showPromptBoard(formatRich(texts.TEXT_GANG_MG_EXIT2, lianmengzhaomuhuafei()), {
      onOk: () => this.ask(messages.CMD_GANG_ROLLMSG, { text }, answers),
    });
  }

  /** Not the screen's own request: it closes as soon as the player is out, which he may be before the answer. */
  private leave() {
    ask(
      messages.CMD_GANG_EXIT,
      {},
      {
        done() {
          // Closes every dialog, not just this one, as those beneath may still show the alliance
          // he has left.
          closeAllDialogs();
          showTipLayer(texts.TEXT_GANG_MG_EXIT_MSG1);
        },
        failed: showError,
        noAlliance: says(texts.TEXT_GANG_MG_EXIT_MSG3),
        atWar: says(texts.TEXT_GANG_MG_EXIT_MSG4),
        alsoAtWar: says(texts.TEXT_GANG_MG_EXIT_MSG5),
      },
    );
  }
}

screen(UI_Name_GangManager, GangManagerLayer);
