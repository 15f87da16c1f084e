/*
 * Builds the fixed picture of the siege's main screen: board, time, overlord, side buttons, notes
 * and the actions at the bottom. It holds no rules: labels that depend on the state of the war
 * start empty, and nothing here fills, hides or listens. The fields are built from top to bottom,
 * and several use an earlier one as their parent, so their order is also the order of drawing and
 * cannot be changed freely. Some parts share the same place and are meant for different states.
 */
import { TALL } from '@/alliance/art';
import { Box, Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { IconButton } from '@/ui/kit/IconButton';
import type { Enamel } from '@/ui/kit/iconFace';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { Dialog } from '@/ui/screens';
import * as texts from './texts';

/**
 * Centres something on x 320, the axis of the whole layout. Width, alignment and wrapping are
 * added by the caller after spreading it.
 */
export const middle = (y: number) => ({ x: 320, y, anchor: 0.5 });
const strip = (y: number) => new Picture('tongyong/plate.png', { ...middle(y), width: 440, height: 46 });

/**
 * The caption is a child of the button and so moves with it. Its place is worked out from the
 * finished button: half its width across, 2 below its lower edge.
 */
function entry(icon: string, enamel: Enamel, words: string, x: number, y: number) {
  const button = new IconButton({ icon: `tongyong/${icon}.png`, enamel }, { x, y });
  button.add(new Label(words, { ...LOOK.menu, size: 22, x: button.width / 2, y: button.height + 2, anchor: 0.5 }));
  return button;
}

export class SiegeView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...TALL, help: true }));
  /** Straight above the silk, beneath plaque and cross. */
  readonly img_bg = this.board.img_painting;
  readonly img_time = this.add(new Picture('tongyong/heidi1.png', { ...middle(216), width: 520, height: 46 }));

  /**
   * Gathers all that belongs to an overlord, so that it can be shown or hidden at one stroke.
   * `img_none` takes the same height, 668, for when there is none.
   */
  readonly img_gang = this.add(new Box());
  /**
   * Added before the hero, so that it shines behind him.
   */
  readonly ani_light = this.img_gang.add(turningLight({ x: 320, y: 480, scale: 0.7, alpha: 0.7 }));
  readonly img_hero = this.img_gang.add(new HeroFigure({ x: 320, y: 604, scale: 1.55, playful: true }));
  readonly img_band = this.img_gang.add(
    new Picture('tongyong/band_red.png', { ...middle(668), width: 420, height: 54 }),
  );
  readonly lab_gangName = this.img_gang.add(
    new Label('', { ...LOOK.name, ...middle(666), width: 320, align: 'center' }),
  );
  /**
   * Badge and name are anchored at facing edges, right and left: given neighbouring x values, the
   * two grow apart whatever their widths.
   */
  readonly img_vip = this.img_gang.add(new Picture('', { y: 716, anchor: [1, 0.5] }));
  readonly lab_name = this.img_gang.add(new Label('', { ...LOOK.scene, size: 24, y: 716, anchor: [0, 0.5] }));
  readonly img_none = this.add(new Picture('word/xuweiyidai.png', middle(668)));
  /** It waits on the overlord's stone. */
  readonly img_cup = this.img_none.add(
    new Picture('res/ui/gongcheng_bei.png', { x: this.img_none.width / 2, y: -34, anchor: [0.5, 1] }),
  );
  readonly img_lord = this.add(new Picture('tongyong/hd_xiushi1.png', { ...middle(282), width: 230, height: 46 }));
  readonly lab_4 = this.add(
    new Label(texts.TEXT_GANG_BATTLE_INFO_LAB_4, { ...LOOK.menu, size: 27, color: COLOR.gold, ...middle(280) }),
  );

  readonly btn_rank = this.add(entry('m_paihangbangtu', 'blue', texts.TEXT_GANG_BATTLE_INFO_LAB_2, 88, 296));
  readonly btn_reward = this.add(entry('shenmijianglitu', 'red', texts.TEXT_GANG_BATTLE_INFO_LAB_3, 552, 296));
  readonly btn_fq = this.add(entry('m_fenqutu', 'green', texts.TEXT_GANG_BATTLE_INFO_LAB_1, 88, 402));

  readonly img_tip = this.add(strip(786));
  /**
   * 220 and 23 are the middle of the strip, which is 440 by 46.
   */
  readonly lab_tip = this.img_tip.add(new Label('', { ...LOOK.light, size: 23, x: 220, y: 23, anchor: 0.5 }));
  readonly img_xzz = this.add(strip(842));
  readonly lab_xuanzhan = this.img_xzz.add(new Label('', { ...LOOK.light, size: 23, x: 220, y: 23, anchor: 0.5 }));
  /**
   * Wraps, and may hold two lines of its own, as when a bid and a defence are told together.
   */
  readonly lab_tip2 = this.add(
    new Label('', { ...LOOK.name, ...middle(892), width: 480, align: 'center', wrap: true }),
  );
  /**
   * Without words at first, since the one button serves both for signing up and for declaring war.
   */
  readonly btn_baoming = this.add(new TextButton('', 'gold', { x: 320, y: 928, width: 250, height: 76 }));
  /**
   * Its buttons stand 126 to either side of 320, which leaves 32 between them. They overlap the
   * room of `lab_tip2` and `btn_baoming`, so the box is an alternative to these.
   */
  readonly panel_btns = this.add(new Box({ y: 870 }));
  readonly btn_luxiang = this.panel_btns.add(
    new TextButton(texts.TEXT_GANG_BATTLE_INFO_BTN_LAB_3, 'blue', { x: 194, width: 220, height: 72 }),
  );
  readonly btn_chengchi = this.panel_btns.add(
    new TextButton(texts.TEXT_GANG_BATTLE_INFO_BTN_LAB_4, 'gold', { x: 446, width: 220, height: 72 }),
  );
}
