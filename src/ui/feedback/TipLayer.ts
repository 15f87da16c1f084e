/*
 * Shows short messages that overlap the game without stopping it. `showTipLayer` takes a layer
 * from a pool, puts it on the stage, resets it through `init` and lets it grow; from there it runs
 * by itself: hold, rise and fade, then back into the pool. Since layers are reused, whatever one
 * run changes has to be undone by `init`. The file also supplies ready-made reply handlers and the
 * hint for repeatedly refused taps.
 */
import { TEXT_DATA_ERROR } from '@/core/texts';
import { clock, isUnfamiliar, Label, onRefusal, Picture, pool, stage, tween } from '@/engine';
import { LOOK } from '../kit/looks';
import { inTheWayOf } from '../precedence';
import { growFromCentre, screen, UI_Name_Tip, UI_ZORDER, View } from '../screens';
import { TEXT_TAPS_TOO_QUICK } from '../texts';

const PLATE_Y = 568;
/** Below the popup of what was gained. */
const CLEAR_Y = 800;
const HOLD_MS = 1500;
const LEAVE_MS = 800;
const RISE = 200;
/** The refused tap in a row at which the player is told. */
const PATIENCE = 3;

declare module '@/ui/screens' {
  interface Screens {
    TipLayer: TipLayer;
  }
}

/** The toast. It neither takes nor blocks taps. */
export class TipLayer extends View {
  readonly img_bg2 = this.add(
    new Picture('tongyong/xiaoban3.png', { x: 318, y: PLATE_Y, width: 480, height: 80, anchor: 0.5 }),
  );
  readonly lab_text = this.img_bg2.add(
    new Label('', { ...LOOK.toast, x: 34, y: 10, width: 412, height: 60, align: 'center', wrap: true }),
  );

  /**
   * A reused layer comes back faded out and 200 higher than it stood, so both values are set again
   * here.
   */
  override init(text = '') {
    this.lab_text.text = text;
    this.img_bg2.alpha = 1;
    this.img_bg2.y = PLATE_Y;
    clock.everyFrame(this, this.makeRoom);
  }

  closeTip() {
    clock.once(this, HOLD_MS, this.leave);
  }

  private makeRoom() {
    // Checked each frame because an obstacle may turn up after the toast. Once moved down, it
    // stays there until the next `init`.
    if (inTheWayOf('toast')) this.img_bg2.y = CLEAR_Y;
  }

  private leave() {
    // Must come before the tween: `makeRoom` would otherwise set `y` back to 800 in mid-rise. The
    // rise starts from wherever the plate stands, so 568 ends at 368 and 800 at 600.
    clock.clear(this, this.makeRoom);
    const done = () => this.recoverTip();
    tween(this.img_bg2, { y: this.img_bg2.y - RISE, alpha: 0 }, LEAVE_MS, { done });
  }

  private recoverTip() {
    this.removeFromParent();
    toasts.give(this);
  }
}

screen(UI_Name_Tip, TipLayer);

const toasts = pool(UI_Name_Tip, () => new TipLayer({ name: UI_Name_Tip, depth: UI_ZORDER.ZORDER_PromptUI }));

export function showTipLayer(text: string) {
  const tip = stage.add(toasts.take());
  tip.init(text);
  growFromCentre(tip, () => tip.closeTip());
}

/** A reply handler that shows a text: `{ notYet: says(TEXT_TASK_ERROR1) }`. */
export const says = (text: string) => () => showTipLayer(text);

export const showError = says(TEXT_DATA_ERROR);

// Equality, not "at least", so that a row of refusals brings one toast: at the first tap on an
// unfamiliar control, otherwise at the third.
onRefusal((control, inARow) => inARow === (isUnfamiliar(control) ? 1 : PATIENCE) && showTipLayer(TEXT_TAPS_TOO_QUICK));
