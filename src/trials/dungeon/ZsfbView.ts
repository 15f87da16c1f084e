/*
 * Builds the parts of the dungeon screen and leaves their behaviour to the subclass. Stage list,
 * side buttons, title and details hang on `stageView`, so one switch hides them for a fight, while
 * the header with the difficulties stands apart. Texts and skins that depend on a stage start out
 * empty and are set when the subclass draws.
 */
import { captionedButton } from '@/battle/results/resultButtons';
import { range } from '@/core/numbers';
import { Box, Button, DESIGN_HEIGHT, DESIGN_WIDTH, Label, List, Picture, stopTweens } from '@/engine';
import { LOCK_PATH } from '@/ui/displayConstants';
import { backdrop } from '@/ui/kit/Board';
import { scaleImg, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { ModeHeader } from '../ModeHeader';
import * as texts from '../texts';
import { type DungeonStageRow, FULL_STARS } from './tables';

const TILE = { width: 102, height: 150 };
/**
 * The middle of the tile's upper part, 51 being half of the width of 102. Glow, mirror and icon
 * share it and so stay concentric.
 */
const HEAD = { x: 51, y: 54, anchor: 0.5 };

/**
 * One stage in the horizontal list: commander, lock, stars and name. Its parts are added in field
 * order, from the plate for the chosen stage up to the text.
 */
class StageTile extends Box {
  readonly img_chosen = this.add(new Picture('tongyong/lacquer.png', TILE));
  readonly img_select = this.add(new Picture('lilian/glow.png', { ...HEAD, width: 150, height: 150, additive: true }));
  readonly btn_bg = this.add(new Picture('', { ...HEAD, width: 90 }));
  readonly img_icon = this.add(new Picture('', { ...HEAD, width: 70 }));
  /**
   * `x` and `y` come after the spread and so move the lock off the shared middle to the upper
   * right.
   */
  readonly img_lock = this.add(new Picture(LOCK_PATH, { ...HEAD, x: 82, y: 24, height: 30 }));
  /**
   * The stars stand at x 25, 51 and 77, the middle one 5 lower, which makes a shallow arc.
   */
  readonly stars = range(0, FULL_STARS - 1).map((index) =>
    this.add(new Picture('', { name: `img_star${index}`, x: 25 + 26 * index, y: index === 1 ? 100 : 95, anchor: 0.5 })),
  );
  readonly img_text = this.add(new Picture('', { x: 51, y: 127, height: 27, anchor: 0.5 }));

  constructor() {
    super(TILE);
  }

  /**
   * Sets everything that depends on the stage, since a tile may have shown another one before.
   */
  show(stage: DungeonStageRow, { star, isSelected, isOpen }: { star: number; isSelected: boolean; isOpen: boolean }) {
    // Selection outranks the lock: a selected stage is red whether open or not, the others are
    // blue when open and dark when not.
    this.btn_bg.skin = `tongyong/mirror_${isSelected ? 'red' : isOpen ? 'blue' : 'dark'}.png`;
    this.img_icon.skin = stage.bullet;
    // White leaves the pictures' own colours as they are; the grey darkens icon and name of a
    // closed stage alike.
    this.img_icon.tint = this.img_text.tint = isOpen ? 0xffffff : 0x8a8a8a;
    this.img_lock.visible = !isOpen;
    this.img_text.skin = stage.wordbullet;
    // With 2 stars, indexes 0 and 1 are lit and index 2 gets the `_off` picture.
    for (const [index, image] of this.stars.entries()) image.skin = `tongyong/star${index < star ? '' : '_off'}.png`;
    this.img_chosen.visible = this.img_select.visible = isSelected;
    // The glow's tween is stopped on deselection, as hiding the picture would not end it by
    // itself.
    if (isSelected) scaleImg(this.img_select);
    else stopTweens(this.img_select);
  }
}

/**
 * Both side buttons share one column, so callers give only the height. The icon is placed relative
 * to the button.
 */
function sideButton(icon: string, caption: string, y: number) {
  const button = captionedButton('tongyong/medallion_red.png', caption, { x: 586, y });
  button.add(new Picture(icon, { x: 42, y: 40, height: 58, anchor: 0.5 }));
  return button;
}

/**
 * Shared by the two captions and the two figures, which keeps them on one line.
 */
const POWER = { ...LOOK.light, y: 26, height: 36 };

/**
 * Later fields add themselves to earlier ones, so `stageView`, `header` and `img_detail` must stay
 * ahead of their children. The subclass's own fields, the fight host among them, are set up after
 * all of these; the order on screen therefore rests on the depths and not on this sequence alone.
 */
export class ZsfbView extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  /** All that gives way to a fight. */
  protected readonly stageView = this.add(new Box({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT, depth: 1 }));
  readonly img_list = this.stageView.add(
    new Picture('tongyong/xiaodi2.png', { x: -16, y: 92, width: 672, height: 172 }),
  );
  readonly lst_stage = this.stageView.add(
    new List(() => new StageTile(), { x: 44, y: 108, width: 552, height: TILE.height, direction: 'horizontal' }),
  );
  readonly btn_left = this.stageView.add(new Button('tongyong/arrow_left.png', { x: 24, y: 172 }));
  readonly btn_right = this.stageView.add(new Button('tongyong/xiaojiantou.png', { x: 616, y: 172 }));

  readonly header = this.add(new ModeHeader('word/zhengshifuben1.png'));
  readonly lab_dif = this.header.add(
    new Label(texts.TEXT_ZSFB_CURRENT_DIF, { ...LOOK.lightNote, x: 254, y: 10, height: 26 }),
  );
  /**
   * The position in the texts is the difficulty less one. Slots are 74 wide at a step of 78, so
   * they start at 244, 322, 400 and so on with gaps of 4. The slot is added before the name that
   * lies on it.
   */
  readonly difficulties = texts.TEXT_ZSFB_DIFS.map((name, index) => {
    const place = { x: 244 + 78 * index, y: 38, width: 74, height: 46 };
    this.header.add(new Picture('tongyong/slot.png', place));
    return this.header.add(
      new Label(name, { ...LOOK.menu, size: 25, ...place, align: 'center', name: `lab_dif${index}` }),
    );
  });

  readonly img_title = this.stageView.add(new Picture('', { x: 320, y: 316, height: 62, anchor: 0.5 }));
  readonly btn_rank = this.stageView.add(sideButton('tongyong/gn_paihang.png', texts.TEXT_ZSFB_BTN_2, 320));
  readonly btn_shop = this.stageView.add(sideButton('tongyong/gn_zhengshi.png', texts.TEXT_ZSFB_BTN_3, 430));
  readonly img_red = addRedDot(this.btn_shop);

  /**
   * Hidden until a stage is selected; its children are placed relative to it and appear with it.
   */
  readonly img_detail = this.stageView.add(
    new Picture('tongyong/xiaodi2.png', { x: 4, y: 896, width: 632, height: 236, visible: false }),
  );
  readonly img_level = this.img_detail.add(
    new Picture('tongyong/plaque_short.png', { x: 316, y: 2, height: 62, anchor: 0.5 }),
  );
  readonly lab_level = this.img_detail.add(new Label('', { ...LOOK.plaque, x: 316, y: 4, anchor: 0.5 }));
  readonly lab_detail1 = this.img_detail.add(new Label(texts.TEXT_ZSFB_LAB_DETAIL_1, { ...POWER, x: 22 }));
  readonly lab_myfight = this.img_detail.add(new Label('', { ...POWER, x: 82, width: 140 }));
  readonly lab_detail2 = this.img_detail.add(new Label(texts.TEXT_ZSFB_LAB_DETAIL_2, { ...POWER, x: 408 }));
  readonly lab_enemyfight = this.img_detail.add(new Label('', { ...POWER, color: COLOR.gold, x: 468, width: 140 }));
  readonly lst_reward = this.img_detail.add(new RewardStrip({ x: 14, y: 78, width: 436, size: 84, caption: 'plain' }));
  readonly btn_fight = this.img_detail.add(new TextButton('', 'gold', { x: 536, y: 178, width: 152, height: 72 }));
}
