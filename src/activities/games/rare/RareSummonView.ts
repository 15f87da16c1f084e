/*
 * Lays out the rare summon's panel and keeps its parts in readonly fields. It reads no state and
 * sets no click handlers. Most parts hang in img_ui, while the help button and the ceremony sit
 * beside it. Pictures, the name and some captions begin empty; the view itself supplies just the
 * words of its two countdowns and the floating of the prize cell.
 */
import { time2Str2 } from '@/core/timeFormat';
import { Box, Button, Ease, Label, Picture, Timeline } from '@/engine';
import { ActivityPanel, PANEL_AREA } from '@/ui/kit/ActivityPanel';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { MilestoneChests } from '@/ui/kit/MilestoneChests';
import { PriceButton } from '@/ui/kit/PriceButton';
import { turningLight } from '@/ui/kit/popupParts';
import { RewardCell } from '@/ui/rewards';
import { Ceremony } from '@/ui/rewards/Ceremony';
import { TABLE } from '../art';
import * as texts from '../texts';

const ALTAR = { x: 290, y: 662 };
const SIDE = { x: 522, width: 124, height: 56 };
const DRAW = { y: 902, width: 240, height: 66 };

export class RareSummonView extends ActivityPanel {
  /**
   * Starts hidden, so the half-empty layout does not show until this flag is turned on.
   */
  readonly img_ui = this.add(new Box({ visible: false }));
  readonly ani_light = this.img_ui.add(turningLight({ x: ALTAR.x, y: 550, scale: 0.8, additive: true, alpha: 0.7 }));
  readonly lab_closeTime = this.img_ui.add(
    new Countdown({
      ...LOOK.scene,
      size: 19,
      color: COLOR.gold,
      x: 66,
      y: 364,
      words: (left) => time2Str2(left) + texts.TEXT_ZHXY_LAB_1,
    }),
  );
  /**
   * Flag, badge and figure share this box, so its visible flag covers all three at once, while
   * img_otherBg and the name plate stay outside it.
   */
  readonly img_heroBg = this.img_ui.add(new Box());
  readonly img_flag = this.img_heroBg.add(new Picture('', { x: 100, y: 412, width: 64, anchor: [0.5, 0] }));
  readonly img_heroGj = this.img_heroBg.add(new Picture('', { x: 100, y: 450, width: 44, anchor: 0.5 }));
  readonly img_hero = this.img_heroBg.add(new HeroFigure({ ...ALTAR, scale: 1.4, playful: true }));
  /**
   * Gets no y here, because the timeline in the constructor drives it.
   */
  readonly img_otherBg = this.img_ui.add(new RewardCell({ x: ALTAR.x, size: 136, anchor: 0.5, shining: true }));
  readonly img_name = this.img_ui.add(
    new Picture('tongyong/xiaodi2.png', { x: ALTAR.x, y: 700, width: 220, height: 40, anchor: 0.5 }),
  );
  readonly lab_name = this.img_name.add(
    new Label('', { ...LOOK.menu, x: 10, width: 200, height: 40, align: 'center' }),
  );
  readonly btn_preview = this.img_ui.add(new TextButton(texts.TEXT_ZHXY_BTN_LAB_1, 'blue', { ...SIDE, y: 450 }));
  readonly btn_luck = this.img_ui.add(new TextButton(texts.TEXT_ZHXY_BTN_LAB_3, 'blue', { ...SIDE, y: 516 }));
  readonly btn_exchange = this.img_ui.add(new TextButton(texts.TEXT_ZHXY_BTN_LAB_2, 'red', { ...SIDE, y: 582 }));
  readonly lab_boxes = this.img_ui.add(new Label(texts.TEXT_ZHXY_BOXES, { ...LOOK.menu, x: 64, y: 752 }));
  readonly lab_times = this.img_ui.add(
    new Label('', { ...LOOK.scene, size: 18, color: COLOR.gold, x: 64, y: 822, anchor: [0, 0.5] }),
  );
  readonly boxes = this.img_ui.add(new MilestoneChests({ x: 168, y: 733, width: 414 }));
  readonly btn_one = this.img_ui.add(new PriceButton('', 'green', { ...DRAW, x: 186 }));
  readonly btn_ten = this.img_ui.add(new PriceButton(texts.TEXT_ZHXY_BTN_LAB_6, 'gold', { ...DRAW, x: 454 }));
  readonly lab_free = this.img_ui.add(
    new Countdown({
      ...LOOK.scene,
      size: 18,
      x: 186,
      y: 950,
      anchor: 0.5,
      // Once nothing is left the line goes blank, whereas lab_closeTime prints its words at any
      // value.
      words: (left) => (left > 0 ? time2Str2(left) + texts.TEXT_ZHXY_LAB_2 : ''),
    }),
  );
  readonly btn_beilv = this.add(new Button('tongyong/help.png', { x: 556, y: 330 }));
  readonly ceremony = this.add(new Ceremony());

  constructor() {
    super({ painting: TABLE.rare, height: PANEL_AREA.height });
    // Field initialisers run before this part of the constructor, so img_otherBg already exists.
    // Its y goes 556, 542, 556; the first and last keys match so that the loop closes without a
    // jump.
    new Timeline(this, 1)
      .track(this.img_otherBg, { y: { 0: 556, 1: [542, Ease.sineInOut], 2: [556, Ease.sineInOut] } })
      .play({ loop: true });
  }
}
