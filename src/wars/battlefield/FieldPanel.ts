import { SECOND } from '@/core/clock';
import { clock, Picture } from '@/engine';
import { type AskOptions, IN_BACKGROUND } from '@/session/line';
import { says, showTipLayer } from '@/ui/feedback';
import { dialogAround } from '@/ui/kit/Board';
import { outdated } from '@/ui/kit/refusals';
import { View } from '@/ui/screens';
import { FIELD } from './art';
import { TEXT_LSZC_RES_TIP } from './texts';

/** One tab of the battlefield. */
export abstract class FieldPanel extends View {
  readonly img_bg = this.add(new Picture('', { depth: -1 }));
  private isStale = false;

  constructor() {
    super({ ...FIELD, visible: false });
    clock.loop(this, SECOND, this.catchUp);
  }

  /** Asks for the tab's state. */
  abstract sendCmd(options?: AskOptions): void;

  /** For countdowns: however many run out together, they make one request. */
  protected readonly askSoon = () => {
    this.isStale = true;
  };

  protected readonly notOpen = () => this.leave(TEXT_LSZC_RES_TIP);

  protected outdated(text: string) {
    return outdated(says(text), () => this.sendCmd());
  }

  protected leave(text: string) {
    showTipLayer(text);
    dialogAround(this)?.close();
  }

  /** A hidden tab asks when it is chosen again. */
  private catchUp() {
    if (this.isStale && this.visible) this.sendCmd(IN_BACKGROUND);
    this.isStale = false;
  }
}
