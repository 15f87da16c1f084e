/*
 * Presents a quest that has just been drawn as a notice that unrolls between two strips of light.
 * `init` first fills the card from the quest's task and then starts the timeline. The backdrop
 * gets its tap to close only when the timeline is done, so a hasty tap does not cut the scene
 * short.
 */
import { Box, Label, Picture, Timeline } from '@/engine';
import { taskText } from '@/hud/tasks/goals';
import { backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { Dialog, screen, UI_Name_OfferShow } from '@/ui/screens';
import type { Quest } from './messages';
import { QuestEmblem, showQuality } from './QuestEmblem';
import { taskOf } from './quests';
import { TEXT_OFFER_SHOW_INFO1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    OfferShowLayer: OfferShowLayer;
  }
}

const CARD = { x: 170, y: 320, width: 300, height: 420 };
const MIDDLE = { x: CARD.width / 2, anchor: 0.5 };
/**
 * Keys are frames. A strip is at full strength from frame 3 to 9 and gone at 18, while it widens
 * from half its width to one and a half.
 */
const FLASH = { alpha: { 0: 0, 3: 1, 9: 1, 18: 0 }, scaleX: { 0: 0.5, 3: 0.5, 9: 1, 18: 1.5 } };

/**
 * Both strips start on the card's upper edge; the timeline moves only the lower one.
 */
const strip = () =>
  new Picture('eft_ui/qianghuaxiushi.png', { x: 320, y: CARD.y, width: 520, height: 130, anchor: 0.5, additive: true });

/** A quest that has just been drawn unrolls. */
export class OfferShowLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(0.8));
  readonly ani_effect = this.add(turningLight({ x: 320, y: CARD.y + CARD.height / 2, scale: 2, additive: true }));
  readonly card = this.add(new Box(CARD));
  readonly img_paper = this.card.add(new Picture('zhucheng/bangzhi.png', { width: CARD.width, height: CARD.height }));
  readonly lab_info = this.card.add(
    new Label(TEXT_OFFER_SHOW_INFO1, { ...LOOK.heading, size: 32, color: COLOR.cinnabar, ...MIDDLE, y: 58 }),
  );
  readonly emblem = this.card.add(new QuestEmblem({ x: MIDDLE.x, y: 160, scale: 1.5 }));
  readonly lab_name = this.card.add(new Label('', { ...LOOK.name, size: 52, ...MIDDLE, y: 268 }));
  readonly img_divider = this.card.add(new Picture('tongyong/divider.png', { ...MIDDLE, y: 312, width: 240 }));
  readonly lab_content = this.card.add(
    new Label('', { ...LOOK.row, size: 25, ...MIDDLE, y: 352, width: 250, height: 66, wrap: true, align: 'center' }),
  );
  readonly img_upper = this.add(strip());
  readonly img_lower = this.add(strip());
  readonly lab_tip = this.add(closeHint(820));

  /**
   * A quest whose task is not in the table still opens the popup, with empty text.
   */
  override init(quest: Quest) {
    const task = taskOf(quest);
    this.emblem.show(task);
    showQuality(this.lab_name, task);
    this.lab_content.text = task ? taskText(task) : '';
    // From frame 3 to 9 the card grows to full height while the lower strip travels from y 320 to
    // 740, its lower edge. Keep the two pairs of frames equal, or the light parts from the paper's
    // edge. The hint appears at 31, the last frame.
    new Timeline(this, 24, 31)
      .track(this.card, { scaleY: { 0: 0, 3: 0, 9: 1 } })
      .track(this.img_upper, FLASH)
      .track(this.img_lower, { ...FLASH, y: { 3: CARD.y, 9: CARD.y + CARD.height } })
      .track(this.ani_effect, { alpha: { 0: 0, 6: 0, 11: 1 } })
      .track(this.lab_tip, { visible: { 0: false, 31: true } })
      .play({ done: () => this.imgbg.onTap(() => this.close()) });
  }
}
screen(UI_Name_OfferShow, OfferShowLayer);
