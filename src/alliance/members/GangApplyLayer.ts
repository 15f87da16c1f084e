/*
 * Lists the players who have applied to the alliance and lets each be accepted or refused, or all
 * be refused at once. `pages` fetches the applicants piece by piece and refills the list whenever
 * it changes. Both buttons of a row and the button for clearing the list end in `agree`, which
 * sends the decision and takes the applicants out of `pages` once it has succeeded. On closing,
 * the member list is requested for the screen beneath.
 */
import { format, formatNum } from '@/core/format';
import { TEXT_GANG_MG_INFO19 } from '@/core/texts';
import { shownItems } from '@/engine';
import { ask, IN_BACKGROUND } from '@/session/line';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { PlayerRow } from '@/ui/kit/PlayerRow';
import { PagedList } from '@/ui/kit/pagedList';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_GangApply, UI_Name_GangRecruit } from '@/ui/screens';
import { SCENE } from '../art';
import { ANY, type Applicant, CMD_GANG_APPLY_DEAL, CMD_GANG_APPLY_LIST, CMD_GANG_MEMBERS } from '../messages';
import { forOfficers, PAGE_SIZE, takingPage } from '../parts';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangApplyLayer: GangApplyLayer;
  }
}

const CHOICE = { y: 48, width: 96, height: 56 };

class ApplicantRow extends PlayerRow {
  /**
   * Placed from the right end of the row, whose width the base class has set before this
   * initialiser runs. The two buttons are 102 apart and 96 wide, which leaves a gap of 6.
   */
  readonly btn_no = this.add(new TextButton(texts.TEXT_GANG_APPLY_BTN_2, 'red', { ...CHOICE, x: this.width - 160 }));
  readonly btn_ok = this.add(new TextButton(texts.TEXT_GANG_APPLY_BTN_1, 'green', { ...CHOICE, x: this.width - 58 }));

  /**
   * The row passes on the choice alone; the caller has already bound it to this applicant's `pid`.
   */
  showApplicant(applicant: Applicant, decide: (accepts: boolean) => void) {
    const level = format(texts.TEXT_GANG_MG_INFO18, applicant.level);
    // Ties the row to the player it currently shows, and so must be set again with each applicant.
    shownItems.set(this, applicant.pid);
    this.show({ ...applicant, note: `${level}  ${TEXT_GANG_MG_INFO19}${formatNum(applicant.fight, 1)}` });
    btnAddClick(this.btn_ok, () => decide(true), 'once');
    btnAddClick(this.btn_no, () => decide(false), 'once');
  }
}

export class GangApplyLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 196, width: 608, height: 770, title: 'word/lm_shenqing.png' }));
  readonly lst_items = this.add(
    new WellList((width) => new ApplicantRow({ width, roomRight: 204 }), {
      x: 40,
      y: 248,
      width: 560,
      height: 604,
      empty: texts.TEXT_GANG_APPLY_NO_DATA,
    }),
  );
  readonly btn_clear = this.add(new TextButton(texts.TEXT_GANG_APPLY_LAB_2, 'red', { x: 190, y: 898, width: 200 }));
  readonly btn_flush = this.add(new TextButton(texts.TEXT_GANG_APPLY_LAB_1, 'gold', { x: 450, y: 898, width: 200 }));
  private readonly pages = new PagedList<Applicant>({
    pageSize: PAGE_SIZE,
    // Asks for the range of entries that `pages` wants next and lets `takingPage` deliver the
    // reply to it.
    fetch: (page) => this.ask(CMD_GANG_APPLY_LIST, { start: page.start, end: page.end }, takingPage(page)),
    changed: () =>
      this.lst_items.fill(this.pages.known, (row, one) =>
        row.showApplicant(one, (accepts) => this.agree(one.pid, accepts)),
      ),
  });

  override init() {
    btnAddClick(
      this.btn_flush,
      forOfficers(() => popUp(UI_Name_GangRecruit)),
    );
    // With no applicant loaded, a tap sends nothing. Otherwise one request with `ANY` refuses them
    // all, instead of one for each `pid`.
    btnAddClick(this.btn_clear, () => this.pages.entries.length > 0 && this.agree(ANY, false), 'once');
    this.lst_items.list.onEnd = () => this.pages.more();
    this.pages.more();
    this.prefetch([SCENE.oath]);
  }

  /** For the screen beneath, which lists the members. */
  override onClosed() {
    // Sent through the session and not as the dialog's own request, since the dialog is closing.
    // The reply is picked up by `GangManagerLayer`, which listens for this command whoever asked,
    // so members just accepted appear there.
    ask(CMD_GANG_MEMBERS, {}, {}, IN_BACKGROUND);
  }

  /**
   * `pid` is one applicant or `ANY` for all of them. On a refusal the entries stay as they are and
   * the player is told why.
   */
  private agree(pid: number, accepts: boolean) {
    this.ask(
      CMD_GANG_APPLY_DEAL,
      { pid, accepts },
      {
        done: () => {
          this.pages.reload();
          // With `ANY` the test holds for every entry and the list is emptied; with a single `pid`
          // only that applicant goes.
          this.pages.remove((applicant) => pid === ANY || applicant.pid === pid);
        },
        failed: showError,
        joinedElsewhere: says(texts.TEXT_GANG_APPLY_ERROR_1),
        noRight: says(texts.TEXT_GANG_APPLY_ERROR_2),
        full: says(texts.TEXT_GANG_APPLY_ERROR_3),
      },
    );
  }
}

screen(UI_Name_GangApply, GangApplyLayer);
