import type { Container } from 'pixi.js';
import { type Box, clock, DialogLayer, stage } from '@/engine';
import { STAGE_DEPTH } from './layers';
import { frames, View } from './View';

/** As long as a dialog grows. */
export const GROW_MS = 300;
/** So long it takes to read what a dialog tells. */
const READ_MS = 1000;

/** A screen that opens above the scene and can be closed. */
export class Dialog extends View {
  /** The dimming behind the dialog, which the effects scale to cover the stage. */
  readonly imgbg?: Box;
  /** Without them the dialog is there and gone at once, and the main screen is left alone. */
  readonly hasEffects: boolean = true;
  /** A reward or a ceremony: nothing that opens by itself lies over it. */
  readonly isFestive: boolean = false;
  private settledAt = clock.now + GROW_MS;
  private isClosing = false;

  get closing() {
    return this.isClosing;
  }

  /** Nobody can have aimed at it yet, nor read it. */
  get isNew() {
    return clock.now < this.settledAt;
  }

  /** A scene that fills the stage has no frame that could stand alone. */
  protected override get allButFrame() {
    const { children, imgbg } = this;
    return children.some((child) => frames.has(child)) ? super.allButFrame.filter((child) => child !== imgbg) : [];
  }

  /** Works once. From this moment the dialog takes no taps and no answers. */
  close() {
    if (this.isClosing || this.destroyed) return;
    this.beginClosing();
    // What has waited for its end may have closed all dialogs.
    if (!this.destroyed) dialogLayer.close(this);
  }

  /** The way out, for screens where leaving means more than closing. */
  closeDialog() {
    this.close();
  }

  /** A tap on the area closes it, but not the second half of the double tap that has opened it. */
  protected closeOnTap(area: Box = this) {
    area.onTap(() => this.isNew || this.closeDialog());
  }

  /** For what is shown only once, or opens with its cross beneath the finger: it stays until it can have been read. */
  protected stayUntilRead() {
    this.settledAt = clock.now + READ_MS;
  }

  /**
   * What follows once the dialog has gone, such as the next popup; its controls can still be read. It is not called
   * when the game is torn down, so mere cleaning up belongs in `own`.
   */
  onClosed() {}

  /** In place of the usual growing; the main screen then stays in sight. */
  openEffect?(done: () => void): void;

  /** In place of the usual shrinking. */
  closeEffect?(done: () => void): void;

  beginClosing() {
    this.isClosing = true;
    this.eventMode = 'none';
    for (const view of viewsWithin(this)) view.release();
  }

  /** Lifts the dialogs above the bottom menu until this one begins to close. */
  protected coverBottomMenu() {
    raisers.add(this);
    dialogLayer.depth = STAGE_DEPTH.raisedDialogs;
    this.own(() => {
      raisers.delete(this);
      if (raisers.size === 0) dialogLayer.depth = STAGE_DEPTH.dialogs;
    });
  }
}

const raisers = new Set<Dialog>();

/** A frame's tab pages fall silent together with it. */
function viewsWithin(node: Container): View[] {
  return [...(node instanceof View ? [node] : []), ...node.children.flatMap(viewsWithin)];
}

export const dialogLayer = stage.add(new DialogLayer<Dialog>(STAGE_DEPTH.dialogs));
