/*
 * Counts down to the next of a day's gifts and lets the player claim it once the time is up. Two
 * stores drive the dialog: gameData.onlineReward names the current gift, and onlineGiftTime holds
 * the instant it opens. A change in either redraws the steps and the rewards, while a quick loop
 * refreshes only the button and the chest. An undefined onlineGiftTime counts as over; drawing
 * merely stops on it, and the dialog closes from the two server replies that call closeIfOver.
 */
import { getTimeNow, SECOND } from '@/core/clock';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { time2Str2 } from '@/core/timeFormat';
import { clock, FrameAnimation, Label, List, Picture } from '@/engine';
import { CMD_ACT_ONLINE_REWARD, ONLINE_GIFT_INFO } from '@/hud/messages';
import { onlineGiftTime } from '@/hud/state';
import { gameData } from '@/session';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardStrip, showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_ActOnline } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { PAINTING } from './art';
import * as texts from './texts';
import './state';

declare module '@/ui/screens' {
  interface Screens {
    ActOnlineLayer: ActOnlineLayer;
  }
}

/**
 * The light and the chest take their centre from here, so they move together.
 */
const CHEST = { x: 330, y: 470 };
const STEP = 56;

/** The next of the day's gifts for staying. It counts down to the same instant as the main screen's button. */
export class ActOnlineLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 40, y: 250, width: 560, height: 650, title: texts.TEXT_ONLINE_TITLE, painting: PAINTING.online }),
  );
  readonly btn_close = this.board.btn_close;
  readonly ani_light = this.add(turningLight({ ...CHEST, scale: 0.5 }));
  readonly ani_box = this.add(
    new FrameAnimation('res/ani/effect_ui/baoxiang.ani', { ...CHEST, scale: 1.9, play: false }),
  );
  readonly lab_info = this.add(new Label(texts.TEXT_ONLINE_PITCH, { ...LOOK.menu, x: 320, y: 322, anchor: 0.5 }));
  readonly list_step = this.add(
    new List(() => new Picture('', { width: STEP, height: STEP }), {
      x: 70,
      y: 574,
      width: 500,
      height: STEP,
      gapX: 20,
      direction: 'horizontal',
      centred: true,
    }),
  );
  readonly list_array = this.add(new RewardStrip({ x: 70, y: 646, width: 500, size: 92, caption: 'tagged' }));
  readonly btn_ok = this.add(new TextButton(time2Str2(0), 'grey', { x: 320, y: 830, width: 230 }));

  /** The login has told it, and every change since. */
  protected override get details() {
    return [];
  }

  override init() {
    this.watchAll([gameData.onlineReward, onlineGiftTime], () => this.draw());
    clock.loop(this, 200, this.showTime);
    this.keepAskingFor(ONLINE_GIFT_INFO, {}, { done: () => this.closeIfOver(), failed: showError });
  }

  private draw() {
    if (onlineGiftTime.get() === undefined) return;
    this.showTime();
    const steps = tableRows(res.Json.JSON_ActLine);
    // An id that matches no row gives -1, and then each step below is drawn as 'later'. With
    // current at 2, steps 0 and 1 are 'done', 2 is 'next' and the rest are 'later'.
    const current = steps.findIndex(({ id }) => id === gameData.onlineReward.get()?.curid);
    this.list_array.show(rewardsOf(steps[current]));
    this.list_step.fill(steps, (step, _, index) => {
      step.skin = `activities/step_${index < current ? 'done' : index === current ? 'next' : 'later'}.png`;
    });
  }

  private showTime() {
    const time = onlineGiftTime.get();
    if (time === undefined) return;
    // Rounded up, so that the gift is not offered early: with 0.4 seconds left this is still 1,
    // and only at 0 or below is it ready.
    const secondsLeft = Math.ceil((time - getTimeNow()) / SECOND);
    const isReady = secondsLeft <= 0;
    const words = isReady ? texts.TEXT_ONLINE_INFO1 : time2Str2(secondsLeft);
    // The button's text doubles as the record of what was last drawn. Without this return the
    // ready chest would start its animation anew on each turn of the loop.
    if (words === this.btn_ok.text) return;
    this.btn_ok.offer(words, 'gold', isReady ? () => this.claim() : undefined, 'nothing');
    this.ani_light.visible = isReady;
    if (isReady) this.ani_box.play(undefined, { loop: true });
    else this.ani_box.showFrame();
  }

  private claim() {
    // The gift is read at the tap and not when the button was drawn, because showTime keeps the
    // old handler for as long as the words stay the same.
    const gift = gameData.onlineReward.get();
    if (!gift) return;
    this.ask(
      CMD_ACT_ONLINE_REWARD,
      { curid: gift.curid },
      {
        done: ({ rewards }) => {
          showRewardLayer(rewards);
          this.closeIfOver();
        },
        failed: showError,
        claimed: says(texts.TEXT_ONLINE_MSG3),
        closed: says(texts.TEXT_ONLINE_MSG4),
        notYet: says(texts.TEXT_ONLINE_MSG5),
      },
    );
  }

  private closeIfOver() {
    if (onlineGiftTime.get() === undefined) this.close();
  }
}
screen(UI_Name_ActOnline, ActOnlineLayer);
firstArt(UI_Name_ActOnline, () => [ACTIVITY_ATLAS, PAINTING.online]);
