import { getTimeNow } from '@/core/clock';
import { time2Str2 } from '@/core/timeFormat';
import { Button, Label, Picture, type Placement } from '@/engine';
import { btnAddClick } from './buttons';
import { Countdown } from './Countdown';
import { COLOR, LOOK } from './looks';
import { TEXT_ARENA_BUY_TIMES_LAB_1, TEXT_LFQD_LAB_4 } from './texts';

export interface AttemptsRowOptions extends Placement {
  /** "剩余次数：" unless given. */
  label?: string;
  /** What follows the time until the next one returns. */
  regainText?: string;
  /** The plus; without it there is none. */
  buy?(): void;
  /** Asks the server when one should have returned. */
  askAgain?(): void;
}

const MARGIN = 22;
const PLUS_ROOM = 50;

/** The attempts that are left, the time until the next returns, and the way to buy more. */
export class AttemptsRow extends Picture {
  readonly lab_label = this.add(new Label('', { ...LOOK.light, x: MARGIN, anchor: [0, 0.5] }));
  readonly lab_times = this.add(new Label('', { ...LOOK.light, size: 25, anchor: [0, 0.5] }));
  readonly btn_addTime = this.add(new Button('tongyong/plus.png', { x: this.width - 38, y: this.height / 2 }));
  readonly lab_time: Countdown;

  constructor(options: AttemptsRowOptions = {}) {
    const { label = TEXT_ARENA_BUY_TIMES_LAB_1, regainText = TEXT_LFQD_LAB_4, buy, askAgain, ...place } = options;
    super('tongyong/plate.png', { width: 340, height: 72, ...place });
    const line = { x: MARGIN, y: this.height / 2 + 16, width: this.width - 2 * MARGIN - (buy ? PLUS_ROOM : 0) };
    const words = (left: number) => time2Str2(left) + regainText;
    this.lab_time = this.add(new Countdown({ ...LOOK.lightNote, size: 17, ...line, anchor: [0, 0.5], words }));
    this.lab_time.askAgain = askAgain;
    this.lab_label.text = label;
    this.lab_times.x = MARGIN + this.lab_label.width + 2;
    this.btn_addTime.visible = buy !== undefined;
    if (buy) btnAddClick(this.btn_addTime, buy);
  }

  /** `nextAt` is an instant on the server's clock; without it none is returning. */
  show({ left, most, nextAt }: { left: number; most?: number; nextAt?: number }) {
    this.lab_times.text = most === undefined ? left : `${left}/${most}`;
    this.lab_times.color = left > 0 ? COLOR.gold : COLOR.alarm;
    // A server that cuts seconds off tells no time for the last part of one.
    const isDue = nextAt === undefined && left < (most ?? 0) && this.lab_time.askAgain !== undefined;
    this.lab_time.until = isDue ? getTimeNow() : nextAt;
    this.lab_time.visible = !isDue;
    this.lab_label.y = this.lab_times.y = this.height / 2 - (nextAt === undefined ? 0 : 12);
  }
}
