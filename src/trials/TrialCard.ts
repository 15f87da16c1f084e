/*
 * Paints one card of a list from a `CardFace`, either open with its attempts and tip or locked
 * with the level that opens it. `show` sets each of these parts in both states, so one card can be
 * shown again with another face. The list at the end builds such cards and is sized to hold five
 * of them.
 */
import { res } from '@/core/res';
import { Box, Label, List, Picture, type Placement } from '@/engine';
import { LOCK_PATH } from '@/ui/displayConstants';
import { Board } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { vzSoundManager } from '@/ui/sound';
import { TEXT_KRUV_MAIN_LAB_3 } from './texts';

const CARD = { width: 540, height: 156 };
const WORDS_X = 26;
const LOCKED_TINT = 0xa8a8a8;

/**
 * `ground`, `figure`, `title` and `prize` are picture paths; the other strings are shown as words.
 */
export interface CardFace {
  ground: string;
  figure: string;
  title: string;
  slogan: string;
  /** A word picture that ends the slogan. */
  prize?: string;
  /** The level at which it opens, while it is locked. */
  opensAt?: number;
  attempts?: string;
  tip?: string;
}

/** The painted card of a mode or a chapter. */
export class TrialCard extends Box {
  /**
   * Holds the parts that turn grey when locked. The plate with the level, the attempts, the tip
   * and the red dot sit outside it and keep their colours.
   */
  readonly img_bg = this.add(new Box(CARD));
  readonly img1 = this.img_bg.add(new Picture('', CARD));
  readonly img2 = this.img_bg.add(new Picture('', { x: 424, y: CARD.height - 2, height: 156, anchor: [0.5, 1] }));
  readonly img_frame = this.img_bg.add(new Picture('lilian/card.png'));
  readonly img3 = this.img_bg.add(new Picture('', { x: WORDS_X - 4, y: 42, height: 56, anchor: [0, 0.5] }));
  readonly lab1 = this.img_bg.add(new Label('', { ...LOOK.scene, x: WORDS_X, y: 90, anchor: [0, 0.5] }));
  readonly img_prize = this.img_bg.add(new Picture('', { y: 90, height: 38, anchor: [0, 0.5] }));
  readonly lab_last = this.add(
    new Label('', { ...LOOK.scene, color: '#9dffb0', x: WORDS_X, y: 124, anchor: [0, 0.5] }),
  );
  readonly lab_tip = this.add(new Label('', { ...LOOK.scene, size: 18, color: '#e9cf9a', y: 125, anchor: [0, 0.5] }));
  readonly img_open = this.add(new Picture('tongyong/plate.png', { x: WORDS_X - 4, y: 108, width: 156, height: 34 }));
  readonly lab_open = this.img_open.add(
    new Label('', { ...LOOK.light, color: COLOR.gold, x: 40, width: 106, height: 34, align: 'center' }),
  );
  readonly img_red = addRedDot(this, { x: CARD.width - 14, y: 14 });

  constructor(place: Placement = {}) {
    // The card's size is spread last, so a size given in `place` has no effect.
    super({ ...place, ...CARD });
    this.img_open.add(new Picture(LOCK_PATH, { x: 24, y: 17, height: 28, anchor: 0.5 }));
  }

  /**
   * A lock changes only the look: if `open` is given, a locked card still reacts to a tap, so the
   * caller decides what happens then.
   */
  show({ ground, figure, title, slogan, prize = '', opensAt, attempts = '', tip = '' }: CardFace, open?: () => void) {
    // Tested against undefined, so even a level of 0 counts as locked.
    const isLocked = opensAt !== undefined;
    this.img1.skin = ground;
    this.img2.skin = figure;
    this.img3.skin = title;
    this.lab1.text = slogan;
    this.img_prize.skin = prize;
    // Measured after the slogan is set, so the prize follows its end: a slogan 120 wide puts it at
    // 150.
    this.img_prize.x = WORDS_X + this.lab1.textWidth + 4;
    this.img_bg.grey = this.img_open.visible = isLocked;
    this.img_bg.tint = isLocked ? LOCKED_TINT : 0xffffff;
    this.lab_open.text = isLocked ? opensAt + TEXT_KRUV_MAIN_LAB_3 : '';
    this.lab_last.text = isLocked ? '' : attempts;
    this.lab_tip.text = isLocked ? '' : tip;
    // The tip follows the attempts with a gap of 16: attempts 80 wide put it at 122. Without
    // attempts it takes their place at 26.
    this.lab_tip.x = WORDS_X + (attempts ? this.lab_last.textWidth + 16 : 0);
    // A button would swell under the finger, which a card in a list has no room for.
    this.onTap(
      open &&
        (() => {
          vzSoundManager.playEffect(res.Sound.sound_btn);
          open();
        }),
    );
  }
}

/** A window that five cards fill. */
export const cardBoard = (title: string) => new Board({ x: 20, y: 132, width: 600, height: 878, title });

/**
 * The extra 8 of width is the padding of 4 on both sides. With the default gap, five cards need 5
 * × 156 + 4 × 4 + 8 = 804, exactly the height; a larger gap pushes the fifth past the edge.
 */
export const cardList = (gapY = 4) =>
  new List(() => new TrialCard(), { x: 46, y: 178, width: CARD.width + 8, height: 804, gapY, padding: 4 });
