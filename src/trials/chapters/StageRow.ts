/*
 * Draws one stage as a row, with either a lock and the level it needs or the controls to play it.
 * Each call of show works everything out from the player's level and trialInfo and sets every
 * changing part again, so a row can be handed another stage. It watches nothing itself: whoever
 * fills the list has to call show after a change. Taps go out through the StageActions passed to
 * show.
 */
import { DifficultSkin, KRUV_WAVES } from '@/battle/constants';
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import { TEXT_KRUV_LIST_LAB_6 } from '@/core/texts';
import { Box, FrameAnimation, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { LOCK_PATH } from '@/ui/displayConstants';
import { Bar } from '@/ui/kit/Bar';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { TRIAL_CHEST_ANI } from '../hub/art';
import * as texts from '../texts';
import { hasChest, wavesCleared } from './rules';
import { trialInfo } from './state';
import type { TrialStageRow } from './tables';

/** By the waves cleared. */
const PERCENT = [0, 35, 70, 100];
const BUTTON_X = 466;
const LOCKED_ALPHA = 0.55;

/**
 * What a row needs from its owner. The main button calls challenge until the stage is cleared and
 * sweep from then on; openChest is bound just while a chest waits.
 */
export interface StageActions {
  challenge(stage: TrialStageRow): void;
  sweep(stage: TrialStageRow): void;
  openChest(stage: TrialStageRow): void;
}

export class StageRow extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  private readonly head = this.add(
    new Picture('tongyong/lacquer.png', { x: 8, y: 8, width: 88, height: this.height - 16 }),
  );
  readonly img_dif = this.head.add(new Picture('', { x: 44, y: this.head.height / 2, anchor: 0.5 }));
  readonly lab_1 = this.add(
    new Label(texts.TEXT_KRUV_LIST_LAB_4, { ...LOOK.note, size: 16, x: 106, y: 8, height: 22 }),
  );
  readonly lst_reward = this.add(new RewardStrip({ x: 100, y: 27, width: 216, size: 64, gap: 5, centred: false }));
  readonly img_lock = this.add(new Picture(LOCK_PATH, { x: 424, y: 38, height: 40, anchor: 0.5 }));
  readonly lab_tip = this.add(
    new Label('', { ...LOOK.value, color: COLOR.faint, x: 424, y: 76, width: 204, align: 'center', anchor: 0.5 }),
  );
  /**
   * Holds the bar, the button and the chest box, so that one flag hides them together on a locked
   * stage.
   */
  private readonly controls = this.add(new Box());
  readonly img_box = this.controls.add(new Box({ x: 354, y: 48, width: 72, height: 72, anchor: 0.5 }));
  readonly ani_box = this.img_box.add(new FrameAnimation(TRIAL_CHEST_ANI, { x: 36, y: 36, scale: 0.9, play: false }));
  /**
   * Added beside the box and not inside it, so it is placed in the coordinates of controls and
   * shares the box's x of 354.
   */
  readonly lab_box = this.img_box.addBeside(new Label('', { ...LOOK.amount, x: 354, y: 88, anchor: 0.5 }));
  private readonly bar = this.controls.add(new Bar('gold', { x: BUTTON_X - 64, y: 9, width: 128, height: 26 }));
  readonly lab_pro = this.bar.lab_text;
  readonly btn_go = this.controls.add(new TextButton('', 'gold', { x: BUTTON_X, y: 70, width: 128, height: 56 }));

  constructor(width: number) {
    super({ width, height: 109 });
    this.lab_pro.restyle({ size: 18 });
  }

  show(stage: TrialStageRow, actions: StageActions) {
    const isOpen = gameData.game.playerLv.get() >= stage.level;
    const waves = wavesCleared(trialInfo.get(), stage.id);
    const isCleared = waves === KRUV_WAVES;
    const isWaiting = isOpen && hasChest(trialInfo.get(), stage.id);
    this.img_bg.skin = cardSkin(isWaiting);
    this.img_dif.skin = DifficultSkin[stage.difficulty] ?? '';
    this.head.grey = !isOpen;
    this.lst_reward.show(rewardsOf(stage));
    this.lst_reward.alpha = isOpen ? 1 : LOCKED_ALPHA;
    this.img_lock.visible = !isOpen;
    this.lab_tip.text = isOpen ? '' : format(texts.TEXT_KRUV_LIST_LAB_3, stage.level);
    this.controls.visible = isOpen;
    // The percentage is looked up and not computed: two waves of three read 70%, not 67%.
    this.bar.show(waves, KRUV_WAVES, `${texts.TEXT_KRUV_LIST_LAB_5}${PERCENT[waves] ?? 0}%`);
    if (isCleared) this.btn_go.offer(texts.TEXT_KRUV_LIST_BTN_3, 'green', () => actions.sweep(stage), 'once');
    else this.btn_go.offer(texts.TEXT_KRUV_LIST_BTN_2, 'gold', () => actions.challenge(stage), 'once');

    this.img_box.visible = isCleared;
    // The box shows on a cleared stage alone, so on an open row the second word means that the
    // chest has been taken.
    this.lab_box.text = TEXT_KRUV_LIST_LAB_6[isWaiting ? 0 : 1];
    this.lab_box.color = isWaiting ? COLOR.jade : '#FFFFFF';
    this.ani_box.grey = !isWaiting;
    if (isWaiting) {
      this.ani_box.play(undefined, { loop: true });
      btnAddClick(this.img_box, () => actions.openChest(stage), 'nothing');
    } else {
      // The row may have shown a waiting chest before, so animation, scale and tap are all put
      // back. A tap handler left behind would still ask for the earlier chest.
      this.ani_box.showFrame();
      this.img_box.scale.set(1);
      this.img_box.onTap(undefined);
    }
  }
}
