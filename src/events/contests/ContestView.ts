/*
 * Builds the window that LfqdLayer and QxzlLayer extend, and keeps it in step with one record
 * state. The constructor lays out the parts; init then wires the refresh button and watches the
 * record, passing what arrives to the power line, the attempts row and the subclass's updateUI.
 * Subclasses supply the record, the commands and the popup for buying attempts, and wrap their
 * fights in challenge. The record is a subclass field, set after this constructor has returned, so
 * code that reads it belongs in init or later.
 */
import { expectFight } from '@/battle/host/expectFight';
import { TEXT_QXZL_ERROR_5, TEXT_QXZL_ERROR_6 } from '@/core/texts';
import { Picture } from '@/engine';
import type { State } from '@/session/state';
import { says, showError } from '@/ui/feedback';
import { AttemptsRow } from '@/ui/kit/AttemptsRow';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { PowerLine } from '@/ui/kit/PowerLine';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { COMMON_REFUSALS } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import type { AttemptsSeller } from '../addTimes';
import type { ContestRecord } from './messages';
import type { Timed } from './state';
import { TEXT_LFQD_ERROR_3, TEXT_LFQD_LAB_2, TEXT_LFQD_LAB_3 } from './texts';

/** Three cards to a row. */
export const OPPONENTS = { x: 40, width: 560, columns: 3, gapX: 10, gapY: 8 };

interface ContestLook {
  title: string;
  painting: string;
  /** The middle of the line with the own power, below the painting. */
  powerY: number;
  /** The attempts come back up to this number. */
  most: number;
}

/** What the two contests against matched opponents share: window, own power, refresh and attempts. */
export abstract class ContestView<Contest extends ContestRecord> extends Dialog implements AttemptsSeller {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly power: PowerLine;
  readonly btn_refresh: TextButton;
  readonly attempts: AttemptsRow;
  abstract readonly record: State<Timed<Contest> | undefined>;
  private readonly most: number;
  /**
   * Declared before the two refusal tables because fields are initialised in order and both tables
   * take this same handler.
   */
  private readonly tooLow = closing(this, REFUSAL.levelTooLow);
  protected readonly refusals = {
    ...COMMON_REFUSALS,
    limit: says(TEXT_LFQD_ERROR_3),
    notYet: says(TEXT_QXZL_ERROR_5),
    claimed: says(TEXT_QXZL_ERROR_6),
    levelTooLow: this.tooLow,
  };
  protected readonly fightRefusals = { failed: showError, noAttempts: REFUSAL.noAttempts, levelTooLow: this.tooLow };

  /**
   * powerY is a middle line: at 524 the plate, 52 high, runs from 498 to 550. The power line's x
   * of 237 is likewise the middle of the plate, 40 + 394 / 2.
   */
  constructor({ title, painting, powerY, most }: ContestLook) {
    super();
    this.most = most;
    this.board = this.add(new Board({ x: 12, y: 100, width: 616, height: 920, title, painting }));
    this.add(new Picture('tongyong/plate.png', { x: 40, y: powerY - 26, width: 394, height: 52 }));
    this.power = this.add(new PowerLine({ x: 237, y: powerY, width: 350 }));
    this.btn_refresh = this.add(new TextButton(TEXT_LFQD_LAB_3, 'blue', { x: 522, y: powerY, width: 156, height: 56 }));
    this.attempts = this.add(
      new AttemptsRow({
        x: 130,
        y: 928,
        width: 380,
        height: 66,
        visible: false,
        label: TEXT_LFQD_LAB_2,
        buy: () => this.openTimes(),
      }),
    );
  }

  abstract sendBuyTimeCmd(count: number): void;
  protected abstract sendInfoCmd(): void;
  protected abstract refresh(): void;
  protected abstract openTimes(): void;
  protected abstract updateUI(record: Contest): void;

  override init() {
    btnAddClick(this.btn_refresh, () => this.refresh(), 'nothing');
    this.power.show(0);
    this.forget(this.record);
    // With no record the watcher returns early, so the power stays at 0 and the attempts row stays
    // hidden until one arrives.
    this.watch(this.record, (record) => {
      if (!record) return;
      this.power.show(record.mypower);
      this.attempts.visible = true;
      this.attempts.show({ left: record.chances, most: this.most, nextAt: record.regainAt });
      this.updateUI(record);
    });
    this.attempts.lab_time.askAgain = this.keepAsking(() => this.sendInfoCmd());
    expectFight(this, []);
  }

  /** What an opponent's button does: nothing once he has been fought, and sell attempts while there are none. */
  protected challenge({ battled }: Contest['match'][number], fight: () => void) {
    // The undefined is a signal as well as a missing action: WarlordCard tests for it to grey the
    // head and change the button's caption.
    if (battled) return undefined;
    // The chances are read at the tap, not when the card is drawn. With 2 left the fight starts;
    // with 0, or no record at all, the buying popup opens instead.
    return () => ((this.record.get()?.chances ?? 0) > 0 ? fight() : this.openTimes());
  }
}
