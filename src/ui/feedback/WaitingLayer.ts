import { Box, clock, Picture, stage, stopTweens, tween } from '@/engine';
import { TIME_OUT_MS } from '@/session/line/askers';
import { webManager } from '@/session/line/connection';
import { backdrop } from '../kit/Board';
import { btnAddClick, TextButton } from '../kit/buttons';
import { closeAllDialogs, STAGE_DEPTH } from '../screens';
import { TEXT_REQUEST_TIMEOUT, TEXT_STOP_WAITING } from '../texts';
import { showTipLayer } from './TipLayer';

const SHOW_AFTER_MS = 1000;
const STEP_MS = 1000;
/** A wait without a time-out, such as a payment's, may from then on be ended by the player. */
const OFFER_END_AFTER_MS = 30_000;
const SPIN_MS = 100000;
const SPIN_DEGREES = 36000;

/**
 * Blocks all taps while something is awaited, and shows a spinner if that takes long. It has no size of its own: until then,
 * what lies beneath is in sight.
 */
class WaitingLayer extends Box {
  private readonly dimming = this.add(backdrop());
  readonly img = this.add(new Picture('tongyong/waiting.png', { anchor: 0.5 }));
  readonly btn_close = this.add(new TextButton(TEXT_STOP_WAITING, 'blue', { y: 132, visible: false }));

  private waited = 0;

  constructor(name: string, depth: number) {
    super({ name, depth, visible: false, takesInput: true });
    this.dimming.position.set(0);
    stage.centre(stage.add(this));
    btnAddClick(this.btn_close, () => {
      webManager?.stopBlocking();
      this.closeWaiting();
    });
  }

  override containsPoint() {
    return true;
  }

  show(immediate: boolean, withTimeOut: boolean) {
    this.visible = true;
    clock.clear(this, this.closeWaiting);
    if (withTimeOut) {
      this.waited = 0;
      clock.loop(this, STEP_MS, this.waitOn);
    } else clock.once(this, OFFER_END_AFTER_MS, this.offerEnd);
    if (immediate) return this.showWaiting();
    this.dimming.visible = this.img.visible = false;
    stopTweens(this.img);
    this.img.angle = 0;
    clock.once(this, SHOW_AFTER_MS, this.showWaiting);
  }

  private showWaiting() {
    this.dimming.visible = this.img.visible = true;
    stopTweens(this.img);
    // A payment may take longer than one long spin.
    const done = () => this.showWaiting();
    tween(this.img, { angle: this.img.angle - SPIN_DEGREES }, SPIN_MS, { done });
  }

  private offerEnd() {
    this.btn_close.visible = true;
  }

  /** Counted in steps: a page that has stood still meanwhile finds an answer that came long ago only after its next frame. */
  private waitOn() {
    this.waited += STEP_MS;
    if (this.waited >= TIME_OUT_MS) this.overTime();
  }

  private overTime() {
    showTipLayer(TEXT_REQUEST_TIMEOUT);
    webManager?.giveUpWaiting();
    // Before the dialogs: what follows on their closing may start a wait of its own.
    this.closeWaiting();
    closeAllDialogs();
  }

  closeWaiting() {
    this.visible = this.btn_close.visible = false;
    clock.clearAll(this);
    stopTweens(this.img);
  }
}

let waitingLayer: WaitingLayer | undefined;
let buyWaiting: WaitingLayer | undefined;

export function showWaitingLayer(immediate = false, withTimeOut = false) {
  waitingLayer ??= new WaitingLayer('waitingLayer', STAGE_DEPTH.spinner);
  waitingLayer.show(immediate, withTimeOut);
}

export const closeWaitingLayer = () => waitingLayer?.closeWaiting();

export function closeWaitingLayerIn(ms: number) {
  if (waitingLayer) clock.once(waitingLayer, ms, waitingLayer.closeWaiting);
}

/** Shows at once and never times out: for payments, and for the wait for the player's record. */
export function showBuyWaitingLayer() {
  buyWaiting ??= new WaitingLayer('buyWaiting', STAGE_DEPTH.buySpinner);
  buyWaiting.show(true, false);
}

export const closeBuyWaitingLayer = () => buyWaiting?.closeWaiting();

export const isWaiting = () => Boolean(waitingLayer?.visible || buyWaiting?.visible);
