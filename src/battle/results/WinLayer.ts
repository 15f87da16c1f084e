/*
 * Shows how a fight ended for the own side: the health left in all and unit by unit, and below it
 * the rewards or a line saying that there are none. `init` takes everything from the host, reading
 * the health and the units from its `fight`, so the host must still hold the fight when this
 * opens. The same card serves for a defeat when `AS_DEFEAT` is passed, which changes the animation
 * at the top and nothing else. Closing it closes the host too.
 */
import type { Reward } from '@/core/rewards';
import { Box, FrameAnimation, Label, List, Picture } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { closeHint } from '@/ui/kit/popupParts';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_Win } from '@/ui/screens';
import type { Fight } from '../replay/Fight';
import type { HeroObject } from '../replay/HeroObject';
import { TEXT_WIN_LAB_1, TEXT_WIN_LAB_2, TEXT_WIN_NOTHING } from '../texts';
import { statisticsButton } from './resultButtons';
import { UnitHead } from './UnitHead';

declare module '@/ui/screens' {
  interface Screens {
    WinLayer: WinLayer;
  }
}

/** The screen whose fight has ended. */
export interface WinHost {
  readonly fight: Fight;
  readonly rewardJson?: readonly Reward[];
  closeDialog(): void;
}

/** The second argument of the screens that show this card for a defeat too. */
export const AS_DEFEAT = 1;

class HeroCell extends Box {
  readonly img_bg = this.add(new UnitHead(76));
  readonly img_head = this.img_bg.img_head;
  readonly pro_hp = this.add(new Bar('green', { y: 82, width: 76, height: 14 }));

  constructor() {
    super({ width: 76, height: 96 });
  }

  show(unit: HeroObject) {
    this.img_bg.show(unit.heroJson);
    // White leaves the picture as it is; a unit without health is darkened.
    this.img_bg.tint = unit.curHp > 0 ? 0xffffff : 0x666666;
    this.pro_hp.value = unit.hpShare;
  }
}

/** What is left of the line-up, and what the fight has won. */
export class WinLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly btn_close2 = this.imgbg;
  private readonly plate = this.add(new Picture('tongyong/xiaodi2.png', { x: 30, y: 410, width: 580, height: 450 }));
  readonly ani = this.add(new FrameAnimation('', { x: 320, y: 290, play: false }));
  /**
   * `heading` reads `plate`, both for the middle and as its default ground, so `plate` has to be
   * declared above this.
   */
  readonly lab_1 = this.heading(TEXT_WIN_LAB_1, 50);
  readonly pro_hp = this.add(new Bar('green', { x: 62, y: 494, width: 410, height: 28 }));
  readonly lab_hp = this.pro_hp.lab_text;
  readonly lab_dec = this.add(
    new Label('', { ...LOOK.light, color: COLOR.alarm, x: 478, y: 494, width: 100, height: 28, align: 'right' }),
  );
  readonly lst_heros = this.add(
    new List(() => new HeroCell(), {
      x: 60,
      y: 540,
      width: 520,
      height: 96,
      direction: 'horizontal',
      gapX: 10,
      centred: true,
    }),
  );
  /**
   * Lies inside the plate, so its children are placed from 410 + 241 = 651 on the screen. The
   * strip and the line for no rewards share this room, and `init` shows one of them.
   */
  private readonly gains = this.plate.add(new Box({ y: 241 }));
  readonly lab_2 = this.heading(TEXT_WIN_LAB_2, 25, this.gains);
  readonly lst_reward = this.gains.add(new RewardStrip({ x: 20, y: 49, width: 540, caption: 'plain', tooltip: false }));
  private readonly lab_nothing = this.gains.add(
    new Label(TEXT_WIN_NOTHING, { ...LOOK.light, color: COLOR.muted, x: this.plate.width / 2, y: 76, anchor: 0.5 }),
  );
  readonly lab_btn = this.add(closeHint(920));
  /**
   * Asks for the script on demand, as the host is not known before `init`.
   */
  readonly btn_tj = this.add(statisticsButton({ x: 556, y: 916 }, () => this.parUI?.fight.fightScript));
  private parUI?: WinHost;

  override init(host: WinHost, flag?: number) {
    this.parUI = host;
    this.closeOnTap();
    this.ani.source = `res/ani/effect_ui/${flag === AS_DEFEAT ? 'lose' : 'win'}.ani`;
    this.ani.play();
    const { cur, max } = host.fight.getLeftHp();
    this.pro_hp.show(cur, max);
    // The share of health lost: 750 left of 1000 gives "-25.00%", and an unhurt line-up "-0.00%".
    // A maximum of 0 is caught first, since dividing by it would give NaN.
    this.lab_dec.text = `-${(max > 0 ? (100 * (max - cur)) / max : 0).toFixed(2)}%`;
    // Spread into a new array, so the list does not hold the fight's own collection.
    this.lst_heros.fill([...host.fight.leftHeros], (cell, unit) => cell.show(unit));
    // A host without `rewardJson` is treated like one with an empty list.
    const { rewardJson = [] } = host;
    this.lst_reward.show(rewardJson);
    this.lst_reward.visible = rewardJson.length > 0;
    this.lab_nothing.visible = !this.lst_reward.visible;
    // One line needs less room than the strip, so the plate ends at 760 on the screen instead of
    // 860.
    if (this.lab_nothing.visible) this.plate.height = 350;
  }

  /**
   * `parUI` is set by `init`, hence the question mark; the host is closed before this card.
   */
  override closeDialog() {
    this.parUI?.closeDialog();
    this.close();
  }

  /**
   * Centred by the plate's width even on another ground, which works for `gains` because it starts
   * at the plate's left edge.
   */
  private heading(text: string, y: number, ground: Box = this.plate) {
    const middle = { x: this.plate.width / 2, y, anchor: 0.5 };
    ground.add(new Picture('tongyong/band_red.png', { ...middle, width: 420, height: 40 }));
    return ground.add(new Label(text, { ...LOOK.menu, color: COLOR.gold, ...middle }));
  }
}

screen(UI_Name_Win, WinLayer);
