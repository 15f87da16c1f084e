/*
 * Runs the card draw after a won plunder fight as a walk through three phases. init shows the
 * cards face up, shuffle turns and mixes them, and picking then waits for a tap or for the
 * countdown, whichever comes first. pick ends the draw by dealing the host's records onto the
 * cards, and only then can the popup close or hand out the fight script. The phase field is the
 * guard that taps, closing and the statistics button check, so each step must set it before
 * relying on the next.
 */
import { statisticsButton } from '@/battle/results/resultButtons';
import { SECOND } from '@/core/clock';
import { format } from '@/core/format';
import { fuwenqiangduogquanhuode } from '@/core/formulas/limits';
import { random } from '@/core/numbers';
import { Box, clock, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { describeReward } from '@/ui/rewards';
import { Dialog, screen, UI_Name_LfqdWin } from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import type { LfqdFightLayer } from './fights';
import { LfqdCard } from './LfqdCard';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LfqdWinLayer: LfqdWinLayer;
  }
}

export type PlunderHost = Pick<
  LfqdFightLayer,
  'rewardJson' | 'cardJson' | 'fightScript' | 'closeDialog' | 'alsoWonSeen'
>;

const MIDDLE = { x: 320, anchor: 0.5 };
const FACE_UP_MS = 500;
const OTHERS_AFTER_MS = 300;
const SECONDS_TO_PICK = 3;

/** The server has dealt already: whichever card is picked shows the first record. */
export class LfqdWinLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  private readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { x: 30, y: 380, width: 580, height: 500 }));
  readonly ani_1 = this.add(new FrameAnimation('res/ani/effect_ui/win.ani', { x: 320, y: 260, play: false }));
  private readonly band = this.plate.add(
    new Picture('tongyong/band_red.png', { x: 60, y: 34, width: 460, height: 48 }),
  );
  readonly lab_1 = this.band.add(new Label(texts.TEXT_LFQD_WIN_LAB_1, { ...LOOK.menu, x: 104, height: 48 }));
  readonly img_icon = this.band.add(new Picture('', { x: 238, y: 24, height: 44, anchor: 0.5 }));
  readonly lab_num = this.band.add(new Label('', { ...LOOK.scene, size: 25, color: COLOR.gold, x: 266, height: 48 }));
  readonly lab_2 = this.add(new Label(texts.TEXT_LFQD_WIN_LAB_2, { ...LOOK.name, ...MIDDLE, y: 506 }));
  readonly img_bg = this.add(new Box({ ...MIDDLE, y: 660, width: 500, height: 280, scale: 1.75 }));
  /**
   * The centres 150, 250 and 350 put the middle card at the centre of the 500 wide box, where the
   * shuffle gathers them.
   */
  readonly cards = [0, 1, 2].map((k) =>
    this.img_bg.add(new LfqdCard({ name: `card${k}`, x: 150 + 100 * k, y: 140, scale: 0.7 })),
  );
  readonly lab_3 = this.add(
    new Label(format(texts.TEXT_LFQD_WIN_LAB_3, fuwenqiangduogquanhuode()), { ...LOOK.light, ...MIDDLE, y: 804 }),
  );
  readonly img_time = this.add(new Box({ x: 320, y: 844 }));
  readonly lab_4 = this.img_time.add(
    new Label(texts.TEXT_LFQD_WIN_LAB_4, { ...LOOK.lightNote, size: 20, anchor: 0.5 }),
  );
  /**
   * lab_4 is centred on 0, so minus half its width is its left edge, and the number stands 126 to
   * the right of that. A width of 200 gives x = 26. lab_4 has to be created first for this.
   */
  readonly lab_time = this.img_time.add(
    new Label('', { ...LOOK.scene, size: 26, color: COLOR.gold, x: 126 - this.lab_4.textWidth / 2, anchor: 0.5 }),
  );
  readonly lab_close = this.add(
    new Label(texts.TEXT_LFQD_WIN_CLOSE, { ...LOOK.light, color: COLOR.muted, ...MIDDLE, y: 940, visible: false }),
  );
  readonly btn_tj = this.add(statisticsButton({ x: 556, y: 926 }, () => this.scriptOnceDrawn()));
  /**
   * Set at the start of init; nothing may read it earlier.
   */
  private host!: PlunderHost;
  private phase: 'shuffling' | 'picking' | 'drawn' = 'shuffling';
  private tick = SECONDS_TO_PICK;

  override init(host: PlunderHost) {
    this.host = host;
    this.imgbg.onTap(() => this.closeDialog());
    this.ani_1.play();
    const [reward] = host.rewardJson ?? [];
    this.img_icon.skin = (reward && describeReward(reward)?.icon) ?? '';
    this.lab_num.text = reward ? `x${reward.num}` : '';
    this.lab_time.text = format(texts.TEXT_LFQD_WIN_SECONDS, this.tick);
    for (const [k, card] of this.cards.entries()) {
      card.setData(host.cardJson[k]);
      card.onTap(() => this.pick(k));
    }
    // The cards stay face up for half a second so that the player sees what is at stake.
    clock.once(this, FACE_UP_MS, this.shuffle);
  }

  /**
   * Before the draw this does nothing, so a tap on the backdrop cannot skip the cards. Afterwards
   * the host is closed along with the popup.
   */
  override closeDialog() {
    if (this.phase !== 'drawn') return;
    this.host.closeDialog();
    this.close();
  }

  private shuffle() {
    const inTenths = new Timeline(this, 10);
    // Turning down takes 20 frames at 40 a second, half a second, and the cards start to move at
    // frame 5 of 10 a second, also half a second. So they are face down before they mix. They meet
    // at 250 from 0.6 to 0.9 seconds, then each returns to its own place.
    for (const card of this.cards) {
      card.turnDown();
      inTenths.track(card, { x: { 5: card.x, 6: 250, 9: 250, 10: card.x } });
    }
    inTenths.play({
      done: () => {
        // Picks count from here, and the countdown starts in the same step, so the shuffle takes
        // no time from the player's three seconds.
        this.phase = 'picking';
        clock.loop(this, SECOND, this.countDown);
      },
    });
  }

  private countDown() {
    this.lab_time.text = format(texts.TEXT_LFQD_WIN_SECONDS, --this.tick);
    // At 0 a card is picked for the player through the same path as a tap, which also stops this
    // loop.
    if (this.tick === 0) this.pick(random(0, 2));
  }

  private pick(picked: number) {
    // Lets exactly one pick through: taps during the shuffle, and any after the first, fall out
    // here.
    if (this.phase !== 'picking') return;
    this.phase = 'drawn';
    whenSeen(this, this.host.alsoWonSeen);
    clock.clear(this, this.countDown);
    this.img_time.visible = false;
    this.lab_close.visible = true;
    const records = this.host.cardJson;
    // When all records are received the choice makes no difference, so the cards turn up together
    // with the rewards they were given in init.
    if (records.every(({ getted }) => getted)) {
      for (const card of this.cards) card.turnUp(true);
      return;
    }
    // The picked card goes first and the others keep their order: picking 1 gives the order 1, 0,
    // 2, so card 1 takes record 0, card 0 record 1 and card 2 record 2.
    const order = [...this.cards.filter((_, k) => k === picked), ...this.cards.filter((_, k) => k !== picked)];
    for (const [k, card] of order.entries()) {
      // Rewriting the rewards is invisible because the faces are still hidden. The card picked
      // turns at once and the rest follow 300 ms later, dimmed.
      card.setData(records[k]);
      if (k === 0) card.turnUp(true);
      else clock.once(card, OTHERS_AFTER_MS, () => card.turnUp(false));
    }
  }

  /**
   * Asked at the tap, so it sees the current phase. Before the draw it answers with a tip and no
   * script.
   */
  private scriptOnceDrawn() {
    if (this.phase === 'drawn') return this.host.fightScript;
    showTipLayer(texts.TEXT_LFQD_WIN_TIP);
    return undefined;
  }
}

screen(UI_Name_LfqdWin, LfqdWinLayer);
