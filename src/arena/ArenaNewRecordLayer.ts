/*
 * Celebrates a better arena place by counting from the old rank to the new one, beside the number
 * of places gained. The opening values are set first, since the layout of the gain depends on the
 * width of the old rank. Then the cup and title come in while the digits count in timed steps. The
 * diamond reward is shown only if there is one.
 */
import { diamonds } from '@/core/rewards';
import { Box, clock, Digits, Ease, FrameAnimation, Label, Picture, tweenFrom } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { describeReward } from '@/ui/rewards';
import { Dialog, screen, UI_Name_Arena_Record } from '@/ui/screens';
import { TEXT_ARENA_RECORD_LAB_1, TEXT_ARENA_RECORD_LAB_2, TEXT_ARENA_RECORD_LAB_3 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ArenaNewRecordLayer: ArenaNewRecordLayer;
  }
}

/**
 * Captions end at x 330 and values begin at 336, which leaves a gap of 6 down the middle of every
 * line that uses both.
 */
const CAPTION = { ...LOOK.menu, size: 28, x: 330, anchor: [1, 0.5] } as const;
const VALUE = { x: 336, anchor: [0, 0.5] } as const;
/**
 * Sixteen steps of 40 ms make the count last about 640 ms.
 */
const CLIMB = { steps: 16, stepMs: 40 };

/** Celebrates a place that the player has never held before. */
export class ArenaNewRecordLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop(0.88));
  readonly ani_get = this.add(new FrameAnimation('res/ani/effect_ui/huodengguang.ani', { x: 320, y: 380 }));
  readonly ani_light = this.add(turningLight({ x: 320, y: 340, scale: 1.5 }));
  private readonly cup = this.add(new Picture('leitai/cup.png', { x: 320, y: 316, anchor: 0.5, scale: 1.15 }));
  private readonly title = this.add(new Picture('word/lishizuigao.png', { x: 320, y: 460, anchor: 0.5 }));
  readonly img_band = this.add(new Picture('tongyong/band_red.png', { y: 596, width: 640, height: 76 }));
  readonly lab_1 = this.add(new Label(TEXT_ARENA_RECORD_LAB_1, { ...CAPTION, color: COLOR.muted, y: 562 }));
  readonly fot_last = this.add(new Digits('res/baishuzi.png', { ...VALUE, y: 562, height: 38 }));
  readonly lab_2 = this.add(new Label(TEXT_ARENA_RECORD_LAB_2, { ...CAPTION, y: 634 }));
  readonly fot_now = this.add(new Digits('res/huangshuzi.png', { ...VALUE, y: 634, height: 58 }));
  /**
   * Arrow and number share a box, so that init can move both by setting a single x.
   */
  private readonly gain = this.add(new Box({ y: 634 }));
  readonly img_up = this.gain.add(new Picture('tongyong/xiaojiantou_lv.png', { x: 20, angle: -90, anchor: 0.5 }));
  readonly lab_up = this.gain.add(new Label('', { ...LOOK.menu, color: '#92f9a7', x: 40, anchor: [0, 0.5] }));
  readonly img_reward = this.add(new Box({ y: 712 }));
  readonly lab_3 = this.img_reward.add(new Label(TEXT_ARENA_RECORD_LAB_3, CAPTION));
  private readonly diamond = this.img_reward.add(new Picture('', { ...VALUE, width: 48, height: 48 }));
  readonly lab_num = this.img_reward.add(
    new Label('', { ...LOOK.menu, size: 34, color: COLOR.gold, ...VALUE, x: 392 }),
  );
  readonly lab_tip = this.add(closeHint(820));

  /**
   * Expects now to be smaller than old, which the arena checks before opening this. Otherwise the
   * gain would read as zero or negative.
   */
  override init({ old, now, num }: { old: number; now: number; num: number }) {
    this.stayUntilRead();
    this.closeOnTap(this.imgbg);
    this.fot_last.value = this.fot_now.value = old;
    // Measured while the digits still show the old rank. As the new rank is smaller it has no more
    // digits, so the gain can stay where it is during the count.
    this.gain.x = VALUE.x + this.fot_now.width + 4;
    this.lab_up.text = `(${old - now})`;
    this.img_reward.visible = num > 0;
    this.diamond.skin = describeReward(diamonds(num))?.icon ?? '';
    this.lab_num.text = num;
    tweenFrom(this.cup, { scale: 0.2 }, 450, { ease: Ease.backOut });
    tweenFrom(this.title, { scale: 2, alpha: 0 }, 300, { ease: Ease.quadIn });
    this.climb(now, old - now, CLIMB.steps);
  }

  /**
   * Each call shows one step and books the next until none is left. From 50 to 10 there are 40
   * places: 16 steps left give 50, 8 give 30, 1 gives 13 and 0 gives exactly 10. Rounding up keeps
   * the new rank back until the end for small gains too: from 5 to 4, the 5 stands until the last
   * step.
   */
  private climb(to: number, places: number, stepsLeft: number) {
    this.fot_now.value = to + Math.ceil((places * stepsLeft) / CLIMB.steps);
    if (stepsLeft > 0) clock.once(this, CLIMB.stepMs, () => this.climb(to, places, stepsLeft - 1));
  }
}

screen(UI_Name_Arena_Record, ArenaNewRecordLayer);
