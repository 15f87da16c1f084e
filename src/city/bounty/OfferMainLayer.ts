/*
 * Runs the bounty board: the quests as cards, the draws and starts left, and the hour of the next
 * posting. `init` drops the board known so far, watches the shared board state and keeps asking
 * the server; whenever the state holds a board, `drawData` sets all counts and cards from it.
 * Drawing a quest is a request of its own, and its answer opens a popup with the new quest. The
 * buttons on a card act for themselves, so this screen only has to follow the state.
 */
import { getTimeNow, SECOND } from '@/core/clock';
import { format, formatRich } from '@/core/format';
import { huangbangmeirishangxiancishu } from '@/core/formulas/limits';
import { time2Str2 } from '@/core/timeFormat';
import { TIP_TYPE } from '@/core/tipTypes';
import { Label, List, Picture, RichText } from '@/engine';
import { GAME_LOG_TYPE } from '@/logs/messages';
import { openLog } from '@/logs/openLog';
import { getIsRed } from '@/session/redPoints';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { Scroll } from '@/ui/kit/Scroll';
import { Dialog, firstArt, screen, UI_Name_OfferMain, UI_Name_OfferShow } from '@/ui/screens';
import { type BountyBoard, CMD_UNION_TASK_INFO, CMD_UNION_TASK_RND, NO_DRAW_PENDING, type Quest } from './messages';
import { QuestCard } from './QuestCard';
import { BOARD_SIZE, nextPosting } from './quests';
import { bountyBoard } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    OfferMainLayer: OfferMainLayer;
  }
}

const NOTICE = { x: 80, width: 480, height: 28, align: 'center', valign: 'middle' } as const;
const COUNT = { ...LOOK.value, y: 874, height: 28 };

/**
 * The wording of the draw countdown. Above zero the time is set into a sentence; at zero or below
 * the bare zero time is shown, so a negative rest never appears.
 */
const recovery = (seconds: number) => (seconds > 0 ? format(texts.TEXT_OFFER_INFO2, time2Str2(seconds)) : time2Str2(0));

/**
 * A successful draw may still come without a quest, as null or as nothing; then no popup opens.
 */
function reveal(quest?: Quest | null) {
  if (quest) popUp(UI_Name_OfferShow, quest);
}

/**
 * Named once because the board paints it and the `firstArt` entry below lists it; both must mean
 * the same picture.
 */
const WALL_OF_NOTICES = 'res/ui/huangbang_bg.png';

export class OfferMainLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({
      x: 12,
      y: 126,
      width: 616,
      height: 884,
      title: 'word/huangbang.png',
      painting: WALL_OF_NOTICES,
      help: true,
    }),
  );
  readonly html_num = this.add(new RichText('', { ...NOTICE, y: 252 }));
  readonly html_time = this.add(new RichText('', { ...NOTICE, y: 280 }));
  readonly list_array = this.add(
    new List(() => new QuestCard(), {
      x: 56,
      y: 320,
      width: 528,
      height: 538,
      columns: 3,
      gapX: 10,
      gapY: 10,
      padding: 8,
    }),
  );
  /**
   * Hidden at first, so that the board does not claim to be empty before an answer has come.
   * `drawData` shows it for an empty list.
   */
  readonly box_none = this.add(new Scroll({ x: 110, y: 404, width: 420, height: 340, visible: false }));
  readonly lab_none = this.box_none.add(
    new Label(texts.TEXT_OFFER_NONE, {
      ...LOOK.heading,
      x: 210,
      y: 88,
      width: 250,
      anchor: 0.5,
      align: 'center',
      wrap: true,
    }),
  );
  readonly img_arrow = this.box_none.add(
    new Picture('tongyong/xiaojiantou.png', { x: 300, y: 396, anchor: 0.5, angle: 90 }),
  );
  readonly lab_info3 = this.add(new Label(texts.TEXT_OFFER_INFO8, { ...COUNT, x: 52 }));
  readonly lab_missionnum = this.add(new Label('', { ...COUNT, color: COLOR.gain, x: 186 }));
  readonly lab_info1 = this.add(new Label('', { ...COUNT, width: 130, align: 'right' }));
  readonly lab_info2 = this.add(
    new Countdown({ ...LOOK.note, x: 412, y: 874, width: 176, height: 28, align: 'right', words: recovery }),
  );
  readonly btn_log = this.add(new TextButton(texts.TEXT_OFFER_INFO4, 'blue', { x: 182, y: 946, width: 156 }));
  readonly btn_get = this.add(
    new TextButton(texts.TEXT_OFFER_INFO3, 'gold', { x: 410, y: 946, width: 260, height: 70 }),
  );
  readonly img_red = addRedDot(this.btn_get);

  /** Quests and counts appear with the answer. */
  protected override get details() {
    return [];
  }

  override init() {
    btnAddClick(this.board.btn_help, () => showRules(this));
    btnAddClick(this.btn_log, () => openLog(GAME_LOG_TYPE.GAME_LOG_HB));
    btnAddClick(this.btn_get, () => this.draw(), 'again');
    // A first value from the general red points; `drawData` replaces it as soon as the board
    // itself is known.
    this.img_red.visible = getIsRed(TIP_TYPE.TYPE_HB_RAND);
    // Quests move on while the board is closed, so what was known of it is not shown again.
    this.forget(bountyBoard);
    // The check skips a state without a board, which `drawData` could not take apart.
    this.watch(bountyBoard, (board) => board && this.drawData(board));
    this.keepAskingFor(CMD_UNION_TASK_INFO, {}, { failed: showError });
  }

  /**
   * Only the popup is handled here; the cards and counts change through the watched board. A
   * refusal for want of draws or of room on the board gets its own message.
   */
  private draw() {
    const refusals = {
      failed: showError,
      noAttempts: says(texts.TEXT_OFFER_MSG3),
      full: says(texts.TEXT_OFFER_MSG4),
    };
    this.ask(CMD_UNION_TASK_RND, {}, { done: ({ quest }) => reveal(quest), ...refusals });
  }

  private drawData({ task: { count, cdtime, getarray, taskarray }, redsize }: BountyBoard) {
    const starts = huangbangmeirishangxiancishu();
    // The dot needs both a draw left and a free place: with 2 draws and 6 quests on the board it
    // stays off, with 5 quests it is on.
    this.img_red.visible = count > 0 && taskarray.length < BOARD_SIZE;
    // `getarray` has one entry for each quest started today, so a limit of 10 with 3 entries reads
    // "7/10".
    this.lab_missionnum.text = `${starts - getarray.length}/${starts}`;
    this.lab_info1.text = format(texts.TEXT_OFFER_INFO1, count);
    // `NO_DRAW_PENDING` is no time at all and must not reach the countdown as a deadline;
    // undefined takes its place.
    this.lab_info2.until = cdtime === NO_DRAW_PENDING ? undefined : cdtime;
    // Puts the right edge of the count at 588 when no countdown runs, else at 408, just before the
    // countdown that begins at 412. With a width of 130 that gives x 458 or 278.
    this.lab_info1.x = (cdtime === NO_DRAW_PENDING ? 588 : 408) - this.lab_info1.width;
    this.html_num.html = formatRich(texts.TEXT_OFFER_NUM, redsize);
    // `nextPosting` gives a time of day in the clock's own unit, while `time2Str2` takes seconds,
    // hence the division.
    this.html_time.html = formatRich(
      texts.TEXT_OFFER_TIME1 + texts.TEXT_OFFER_TIME2 + texts.TEXT_OFFER_TIME3,
      time2Str2(nextPosting(getTimeNow()) / SECOND),
    );
    this.list_array.fill(taskarray, (card, quest) => card.show(quest));
    this.box_none.visible = taskarray.length === 0;
  }
}
screen(UI_Name_OfferMain, OfferMainLayer);
firstArt(UI_Name_OfferMain, () => [WALL_OF_NOTICES]);
