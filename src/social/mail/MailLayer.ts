/*
 * Shows the player's mail page by page and lets them open, claim and delete it, singly or all at
 * once. A paged list owns the records: it asks for pages through `askPage` and reports changes to
 * `draw`, which fills the rows and sets the buttons. Taps send a claim or a removal, and the
 * answers alter the paged list rather than the rows. The answers also renew the line with the
 * counts. Claiming or removing all mail brings a reload, as letters that are not listed may be
 * concerned.
 */
import { format } from '@/core/format';
import type { ReplyWith } from '@/core/net';
import { TEXT_FUNCTION_RECEIVE } from '@/core/texts';
import { formatUnixtimestamp } from '@/core/timeFormat';
import { Box, Label, Picture } from '@/engine';
import { renew } from '@/session/line';
import { showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { cardSkin, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PagedList, type PageRequest } from '@/ui/kit/pagedList';
import { addRedDot } from '@/ui/kit/redDot';
import { anyOf } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_Mail, UI_Name_MailReward } from '@/ui/screens';
import { ALL_MAIL, CMD_EMAIL_LIST, CMD_EMAIL_REMOVE, CMD_EMAIL_REWARD, MAIL_MAX, type MailRecord } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    MailLayer: MailLayer;
  }
}

const BANNER = 'res/ui/shejiao_yizhan.png';
const ROW_HEIGHT = 100;
/**
 * Hidden at the start: until a page has brought mail, there is nothing to claim or delete.
 */
const FOOT = { y: 932, width: 200, visible: false };

/**
 * Starting at 344, the shorter list ends at 888, above the buttons at 932. The taller one ends at
 * 972, across their place, and so suits the empty mailbox alone.
 */
const LIST_HEIGHT = { aboveButtons: 544, alone: 628 };

class MailRow extends Box {
  /**
   * Has to stay above the pictures: fields are initialised in order, and those below spread this
   * one.
   */
  private readonly middle = { y: ROW_HEIGHT / 2, anchor: 0.5 };
  private readonly words = { x: 104, width: 290, anchor: [0, 0.5] } as const;
  readonly img_mailBg = this.add(new Picture('', { width: this.width, height: ROW_HEIGHT }));
  readonly img_iconframe = this.add(new Picture('', { ...this.middle, x: 54, width: 76 }));
  readonly img_icon = this.add(new Picture('', { ...this.middle, x: 54, width: 54 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, ...this.words, y: 34 }));
  readonly lab_time = this.add(new Label('', { ...LOOK.note, ...this.words, y: 68 }));
  readonly btn_getReward = this.add(
    new TextButton('', 'green', { ...this.middle, x: this.width - 76, width: 120, height: 56 }),
  );
  readonly img_read = this.add(new Picture('tongyong/yj_yidutu.png', { ...this.middle, x: this.width - 76 }));

  show({ title, creatTime, reward, isReceive }: MailRecord) {
    const hasReward = reward.length > 0;
    this.img_mailBg.skin = cardSkin(hasReward && !isReceive);
    this.img_iconframe.skin = hasReward ? 'tongyong/medallion_red.png' : 'tongyong/medallion_blue.png';
    this.img_icon.skin = hasReward ? 'tongyong/yj_fujiantu.png' : 'tongyong/m_youjiantu.png';
    this.lab_name.text = title;
    this.lab_time.text = formatUnixtimestamp(creatTime);
    // The button and the read mark share one place, so their visibility must stay opposite. The
    // button has no handler of its own; `draw` puts the tap on the whole row.
    this.btn_getReward.visible = !isReceive;
    this.btn_getReward.text = hasReward ? TEXT_FUNCTION_RECEIVE : texts.TEXT_MAIL_INFO;
    this.btn_getReward.tone = hasReward ? 'green' : 'blue';
    this.img_read.visible = isReceive;
    this.tint = isReceive ? '#cdc2b2' : '#ffffff';
    return this;
  }
}

export class MailLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 130, width: 608, height: 868, title: 'word/youjian.png' }));
  readonly img_banner = this.add(new Picture(BANNER, { x: 40, y: 174 }));
  readonly lab_mailtip = this.add(
    new Label('', { ...LOOK.scene, x: 320, y: 312, width: 520, align: 'center', anchor: 0.5, visible: false }),
  );
  readonly lst_mail = this.add(
    new WellList((width) => new MailRow({ width, height: ROW_HEIGHT }), {
      x: 40,
      y: 344,
      width: 560,
      height: LIST_HEIGHT.aboveButtons,
      empty: texts.TEXT_MAIL_NOMAILTIP,
    }),
  );
  readonly lab_noMail = this.lst_mail.lab_none;
  readonly btn_alldelete = this.add(new TextButton(texts.TEXT_MAIL_ALLDELETE, 'blue', { ...FOOT, x: 190 }));
  readonly btn_allreceive = this.add(new TextButton(texts.TEXT_MAIL_ALLRECEIVE, 'gold', { ...FOOT, x: 450 }));
  readonly img_red = addRedDot(this.btn_allreceive);
  private readonly mailList = new PagedList<MailRecord>({
    pageSize: MAIL_MAX,
    fetch: (request) => this.askPage(request),
    changed: (mails) => this.draw(mails),
  });

  override init() {
    btnAddClick(this.btn_allreceive, () => this.allReceive(), 'nothing');
    btnAddClick(this.btn_alldelete, () => this.allDelete(), 'once');
    this.lst_mail.list.onEnd = () => this.mailList.more();
    this.mailList.more();
    this.expect(UI_Name_MailReward);
  }

  /**
   * Also called by the window of a single mail. It takes one id or `ALL_MAIL`, and the list
   * changes when the answer comes, not before.
   */
  DeleteMail(id: number) {
    this.ask(CMD_EMAIL_REMOVE, { id }, { done: (reply) => this.mailRemove(reply), failed: showError });
  }

  private askPage({ start, end, arrived, failed }: PageRequest<MailRecord>) {
    this.ask(
      CMD_EMAIL_LIST,
      { start, end },
      {
        done: (reply) => {
          this.showTip(reply);
          // Mail that has come meanwhile pushes the older ones on to the next page.
          const known = new Set(this.mailList.read.map(({ id }) => id));
          // With 50 mails read and one new arrival, the fiftieth comes again at the head of the
          // next page and is dropped here. The total is handed on as the server gave it.
          arrived({ entries: reply.mails.filter(({ id }) => !known.has(id)), total: reply.total });
        },
        other: anyOf({ failed: showError }, failed),
      },
    );
  }

  private draw(mails: readonly MailRecord[]) {
    const draw = (row: MailRow, mail: MailRecord) => row.show(mail).onTap(() => this.receiveReward(mail), 'nothing');
    this.lst_mail.fill(this.mailList.known, draw);
    this.lst_mail.height = this.mailList.isEmpty ? LIST_HEIGHT.alone : LIST_HEIGHT.aboveButtons;
    this.lab_mailtip.visible = this.btn_alldelete.visible = this.btn_allreceive.visible = mails.length > 0;
    // Letters without attachments light the dot as well, as long as they are unopened.
    this.img_red.visible = mails.some(({ isReceive }) => !isReceive);
  }

  private showTip({ tipUnclaimed, tipTotal }: { tipUnclaimed: number; tipTotal: number }) {
    this.lab_mailtip.text = format(texts.TEXT_MAIL_TOPTIP, tipUnclaimed, tipTotal);
  }

  private receiveReward(mail: MailRecord) {
    // A letter not yet received is claimed first, even without attachments, as that marks it as
    // opened; its window follows in `mailReward`. Reading a received one again needs no request.
    if (mail.isReceive) popUp(UI_Name_MailReward, this, mail);
    else this.claim(mail.id);
  }

  private allReceive() {
    if (this.mailList.entries.length === 0) showTipLayer(texts.TEXT_MAIL_INFO2);
    else this.claim(ALL_MAIL);
  }

  private allDelete() {
    // An outdated list ignores the tap: a claim of all may have received letters that it does not
    // show yet.
    if (this.mailList.isOutdated()) return;
    if (this.mailList.entries.some(({ isReceive }) => isReceive)) this.DeleteMail(ALL_MAIL);
    else showTipLayer(texts.TEXT_MAIL_INFO1);
  }

  private claim(id: number) {
    this.ask(CMD_EMAIL_REWARD, { id }, { done: (reply) => this.mailReward(reply), failed: showError });
  }

  private mailReward(reply: ReplyWith<typeof CMD_EMAIL_REWARD, 'done'>) {
    const { id, failed, rewards } = reply;
    // After a claim of all this finds nothing, as no listed mail has the id -1, and so no single
    // letter is opened.
    const opened = this.mailList.entries.find((mail) => mail.id === id);
    if (failed.length > 0) showTipLayer(texts.TEXT_MAIL_INFO3);
    else if (opened) popUp(UI_Name_MailReward, this, opened);
    // For a claim of all with 7 in `failed`, mail 5 becomes received while mail 7 stays claimable.
    const isClaimed = (mail: MailRecord) => (id === ALL_MAIL || mail.id === id) && !failed.includes(mail.id);
    this.mailList.replace((mail) => (isClaimed(mail) ? { ...mail, isRead: true, isReceive: true } : mail));
    this.showTip(reply);
    showRewardLayer(rewards);
    // It has taken along what had come since the list was read. Unlisted, that would be deleted before anybody saw it.
    // And a letter with more than its bag could take may have given a part.
    if (id === ALL_MAIL || failed.length > 0) this.mailList.reload();
  }

  private mailRemove(reply: ReplyWith<typeof CMD_EMAIL_REMOVE, 'done'>) {
    // What has come since the list was read shows too. First of all, or an empty list would say that there is none.
    if (reply.id === ALL_MAIL) this.mailList.reload();
    // Removing all takes the received mails out and leaves the unclaimed ones, while a single id
    // goes by itself.
    this.mailList.remove(({ id, isReceive }) => (reply.id === ALL_MAIL ? isReceive : id === reply.id));
    this.showTip(reply);
    // A list that has shrunk to its end cannot be scrolled there any more.
    const { scrollY, range } = this.lst_mail.list;
    // Measured after the removal, or the range would be that of the longer list. A position within
    // 1 of the end counts as the end.
    if (scrollY >= range.y - 1) renew(() => this.mailList.more());
  }
}

screen(UI_Name_Mail, MailLayer);
firstArt(UI_Name_Mail, () => [BANNER]);
