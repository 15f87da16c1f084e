/*
 * Reports a fight that ends in a measure instead of a victory or defeat. `showAchieved` tells from
 * the data which of two kinds it is and opens the screen with the matching type. `init` then shows
 * one of two panels that lie on the same spot, fills it through `showProgress` or `showDamage`,
 * and fits the plate and the hint below to whether there are rewards. Closing also ends the fight
 * screen that is still open behind.
 */
import type { Reward } from '@/core/rewards';
import { time2Str } from '@/core/timeFormat';
import { Box, clock, Ease, FrameAnimation, Label, Picture, tweenFrom } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { closeHint } from '@/ui/kit/popupParts';
import { RewardStrip } from '@/ui/rewards';
import {
  Dialog,
  firstArt,
  layerIsInStage,
  screen,
  UI_Name_Bwly_Fight,
  UI_Name_KRUV_FIGHT,
  UI_Name_KRUV_RESULT,
  UI_Name_PDPL_Fight,
} from '@/ui/screens';
import { DifficultSkin, KRUV_WAVES } from '../constants';
import {
  TEXT_KRUV_RESULT_LAB_1,
  TEXT_KRUV_RESULT_LAB_2,
  TEXT_KRUV_RESULT_LAB_3,
  TEXT_KRUV_RESULT_LAB_4,
} from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    KruvResultLayer: KruvResultLayer;
  }
}

export const KRUV_RESULT_TYPE = { progress: 0, damage: 1 } as const;
/**
 * The union 0 | 1. It can share its name with the constant above because types and values are kept
 * apart.
 */
type KRUV_RESULT_TYPE = (typeof KRUV_RESULT_TYPE)[keyof typeof KRUV_RESULT_TYPE];

const EMBLEM = 'res/ani/effect_ui/tiaozhanjieshu.ani';

export interface DamageDealt {
  totalDamage: number;
  /** Written as it is given; see `damagePercent`. */
  percent?: number | string;
}

export interface TrialProgress {
  /** The stage's row. */
  jsonData: { difficulty: number };
  lastTime: number;
  /** The share of the waves that was cleared. */
  progress: number;
}

/** What a fight has come to that is neither won nor lost. */
export type Achievement = TrialProgress | DamageDealt;

/**
 * Has no height on purpose: the two panels need just the position and width, while the plate has a
 * height of its own that grows with the rewards.
 */
const PLATE = { x: 30, y: 430, width: 580 };
const PANEL_HEIGHT = 210;
const REWARDS_HEIGHT = 210;
/**
 * Measured inside the panel. `showProgress` uses the same numbers to set the wave marks on the
 * bar.
 */
const BAR = { x: 44, y: 92, width: 440, height: 28 };
const COUNT_UP_MS = 700;
const CAPTION = { ...LOOK.light, color: COLOR.muted, y: 146, height: 40 };

/**
 * The band is added before the text so that it lies beneath it. The label is what the caller gets
 * back.
 */
function heading(panel: Box, text: string) {
  const middle = { x: PLATE.width / 2, y: 50, anchor: 0.5 };
  panel.add(new Picture('tongyong/band_red.png', { ...middle, width: 420, height: 40 }));
  return panel.add(new Label(text, { ...LOOK.menu, color: COLOR.gold, ...middle }));
}

/** The end of a fight that is neither won nor lost: how far the waves were beaten, or what damage was dealt. */
export class KruvResultLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  /**
   * The backdrop itself under a second name, not a button of its own.
   */
  readonly btn_close = this.imgbg;
  private readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { ...PLATE, height: PANEL_HEIGHT }));
  readonly ani_1 = this.add(new FrameAnimation(EMBLEM, { x: 320, y: 310, play: false }));

  readonly img_1 = this.add(new Box(PLATE));
  readonly lab_1 = heading(this.img_1, TEXT_KRUV_RESULT_LAB_1);
  readonly pro_jindu = this.img_1.add(new Bar('gold', BAR));
  private readonly chest = this.img_1.add(new Picture('', { x: 508, y: 102, width: 84, height: 84, anchor: 0.5 }));
  readonly lab_2 = this.img_1.add(new Label(TEXT_KRUV_RESULT_LAB_2, { ...CAPTION, x: 60 }));
  readonly img_dif = this.img_1.add(new Picture('', { x: 158, y: 166, height: 40, anchor: [0, 0.5] }));
  readonly lab_3 = this.img_1.add(new Label(TEXT_KRUV_RESULT_LAB_3, { ...CAPTION, x: 340 }));
  readonly lab_time = this.img_1.add(new Label('', { ...CAPTION, color: COLOR.cream, size: 26, x: 440 }));

  readonly img_2 = this.add(new Box(PLATE));
  readonly lab_4 = heading(this.img_2, TEXT_KRUV_RESULT_LAB_4);
  readonly img_swords = [130, PLATE.width - 130].map((x) =>
    this.img_2.add(new Picture('tongyong/zhengzhan.png', { x, y: 50, width: 52, anchor: 0.5 })),
  );
  readonly lab_damage = this.img_2.add(
    new Label('', {
      ...LOOK.menu,
      size: 54,
      outline: 4,
      color: '#ffd45e',
      x: 30,
      y: 88,
      width: 520,
      height: 80,
      align: 'center',
    }),
  );

  readonly img_get = this.add(new Picture('word/gongxihuode.png', { x: 320, y: 664, height: 60, anchor: 0.5 }));
  readonly lst_item = this.add(new RewardStrip({ x: 50, y: 700, width: 540, caption: 'plain', tooltip: false }));
  /**
   * The 0 is a placeholder height; `init` sets the real one once the plate's size is known.
   */
  readonly lab_tip = this.add(closeHint(0));

  /**
   * `type` chooses the panel that is seen, but the shape of `data` chooses the one that is filled.
   * The two must agree, or an empty panel is shown; `showAchieved` derives both from the same
   * test. Left out, the type means progress.
   */
  override init(data: { reward: readonly Reward[] } & Achievement, type: KRUV_RESULT_TYPE = 0) {
    this.closeOnTap();
    this.ani_1.play();
    this.img_2.visible = type === KRUV_RESULT_TYPE.damage;
    this.img_1.visible = !this.img_2.visible;
    if ('totalDamage' in data) this.showDamage(data);
    else this.showProgress(data);
    this.lst_item.show(data.reward);
    this.img_get.visible = this.lst_item.visible = this.lst_item.length > 0;
    // Adds to the present height, so a second `init` on the same screen would make the plate grow
    // again.
    if (this.lst_item.visible) this.plate.height += REWARDS_HEIGHT;
    // Must come after the plate has its final height: 430 + 210 + 56 = 696 without rewards, 430 +
    // 420 + 56 = 906 with them.
    this.lab_tip.y = PLATE.y + this.plate.height + 56;
  }

  /**
   * This dialog is given no host, so it looks for the possible fight screens by name and closes
   * those it finds on the stage.
   */
  override closeDialog() {
    this.close();
    for (const fight of [UI_Name_KRUV_FIGHT, UI_Name_PDPL_Fight, UI_Name_Bwly_Fight] as const) {
      layerIsInStage(fight)?.closeDialog();
    }
  }

  /**
   * `progress` is a share, where 1 means that all waves are beaten; from there on the chest gets
   * its second picture and pops up after a short delay.
   */
  private showProgress({ jsonData, lastTime, progress }: TrialProgress) {
    this.pro_jindu.value = progress;
    this.lab_time.text = time2Str(lastTime);
    this.img_dif.skin = DifficultSkin[jsonData.difficulty] ?? '';
    this.chest.skin = `eft_ui/tflb_baoxiang${progress < 1 ? '' : 2}.png`;
    if (progress >= 1) tweenFrom(this.chest, { scale: 0 }, 400, { ease: Ease.backOut, delay: 300 });
    // Marks stand at the borders between waves, one fewer than there are waves. With 4 waves, say,
    // the first is at 44 + 440 / 4 = 154, and a progress of 0.5 lights the first two, since
    // reaching a border counts as having passed it.
    for (let wave = 1; wave < KRUV_WAVES; wave++) {
      const place = { x: BAR.x + (BAR.width * wave) / KRUV_WAVES, y: BAR.y + BAR.height / 2, width: 48, anchor: 0.5 };
      this.img_1.add(new Picture('tongyong/zhengzhan.png', place)).tint =
        progress < wave / KRUV_WAVES ? 0x777777 : 0xffd87a;
    }
  }

  private showDamage({ totalDamage, percent }: DamageDealt) {
    // Left out when there is no share to tell, while a share of 0 is still written, as "(0%)".
    const share = percent === undefined || percent === null ? '' : `(${percent}%)`;
    let elapsed = 0;
    // Adds up the time it is given and shows the matching part of the total, rounded down: 999
    // stands at 499 after 350 of the 700 ms. The last step writes the total itself, so that
    // neither rounding nor a late frame can falsify the result.
    const countUp = (ms: number) => {
      elapsed += ms;
      const isDone = elapsed >= COUNT_UP_MS;
      this.lab_damage.text = `${isDone ? totalDamage : Math.floor((totalDamage * elapsed) / COUNT_UP_MS)}${share}`;
      // Removed by the same pair of owner and function with which it was registered below.
      if (isDone) clock.clear(this, countUp);
    };
    // Writes the starting value at once, so the label is not blank until the first frame comes.
    countUp(0);
    clock.everyFrame(this, countUp);
  }
}

/**
 * The way to open this screen: it joins the rewards to the result and picks the type by whether a
 * `totalDamage` is present, the same test that `init` uses.
 */
export const showAchieved = (achieved: Achievement, reward: readonly Reward[]) =>
  popUp(
    UI_Name_KRUV_RESULT,
    { ...achieved, reward },
    'totalDamage' in achieved ? KRUV_RESULT_TYPE.damage : KRUV_RESULT_TYPE.progress,
  );

screen(UI_Name_KRUV_RESULT, KruvResultLayer);
firstArt(UI_Name_KRUV_RESULT, () => [EMBLEM]);
