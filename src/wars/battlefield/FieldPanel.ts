/*
 * Gives the battlefield's tabs a common frame, a background, a way to ask again for outdated state
 * and a way out with a message.
 */
import { Picture } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { dialogAround } from '@/ui/kit/Board';
import { View } from '@/ui/screens';
import { FIELD } from './art';
import { TEXT_LSZC_RES_TIP } from './texts';

/** One tab of the battlefield. */
export abstract class FieldPanel extends View {
  readonly img_bg = this.add(new Picture('', { depth: -1 }));
  protected readonly askSoon = this.whenOutdated(() => this.sendCmd());

  constructor() {
    super({ ...FIELD, visible: false });
  }

  /** Asks for the tab's state. */
  abstract sendCmd(): void;

  /**
   * An arrow field, so that it keeps `this` when handed over bare as an answer's handler.
   */
  protected readonly notOpen = () => this.leave(TEXT_LSZC_RES_TIP);

  /**
   * Closes the whole dialog around the tab, if there is one.
   */
  protected leave(text: string) {
    showTipLayer(text);
    dialogAround(this)?.close();
  }
}
