/*
 * Lays out the main screen of a contest: scenery and title above, a column of buttons on either
 * side, and a foot row at `FOOT_Y` with the cheer-and-replay button and a status plate. The one
 * part with logic of its own is the summit, where a single call to `show` chooses between the
 * waiting cup and the champion's figure and fills the plate below. The dialog class itself sends
 * no request and fills in no season data; scene, title and status begin blank or hidden and are
 * reached through its readonly fields.
 */
import { Box, Button, Ease, Label, Picture, tweenFrom } from '@/engine';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { IconButton } from '@/ui/kit/IconButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { turningLight } from '@/ui/kit/popupParts';
import { Dialog } from '@/ui/screens';
import type { PlayerCard } from './messages';
import { heroOf, PhaseLine, serverOf } from './parts';
import * as texts from './texts';

export const FOOT_Y = 1080;
/**
 * The common standing point of cup and figure; the light takes its x from here but has a y of its
 * own.
 */
const FEET = { x: 320, y: 372 };
const PLATE = { x: 170, y: 404, width: 300, height: 88 };

/** The terrace above the bracket: the cup waits there until the champion takes its place. */
class Summit extends Box {
  readonly ani_light = this.add(turningLight({ ...FEET, y: 280, scale: 0.6, additive: true, visible: false }));
  readonly img_cup = this.add(new Picture('zhengba/cup.png', { ...FEET, y: FEET.y + 8, anchor: [0.5, 1] }));
  readonly img_hero = this.add(new HeroFigure({ ...FEET, scale: 1.3, playful: true, visible: false }));
  readonly img_plate = this.add(new Picture('zhengba/plate.png', PLATE));
  readonly lab_winnone = this.img_plate.add(
    new Label(texts.TEXT_TXDY_INF11, { ...LOOK.name, size: 46, x: PLATE.width / 2, y: 42, anchor: 0.5 }),
  );
  /**
   * Groups head, name, power and server so that one flag swaps them against `lab_winnone`, which
   * lies on the same plate.
   */
  readonly img_wininfo = this.img_plate.add(new Box({ visible: false }));
  readonly head = this.img_wininfo.add(new PlayerHead({ x: 48, y: 41, size: 74 }));
  readonly lab_name = this.img_wininfo.add(
    new Label('', { ...LOOK.menu, size: 27, color: COLOR.gold, x: 94, y: 10, width: 190, height: 36 }),
  );
  /**
   * Must stay above the two labels that spread it, because field initialisers run from top to
   * bottom.
   */
  private readonly words = { ...LOOK.light, size: 19, y: 48, height: 28 };
  readonly lab_power = this.img_wininfo.add(new Label('', { ...this.words, x: 94, width: 126 }));
  readonly lab_area = this.img_wininfo.add(new Label('', { ...this.words, x: 220, width: 64, align: 'right' }));

  /**
   * The champion whose entrance has been played. It is kept when `show` is called without a
   * champion, so the same one coming back does not drop in again.
   */
  private shown?: PlayerCard['code'];

  /**
   * Cup and plate are decided separately. The cup gives way if the figure reports that it shows
   * something, while light and plate depend on the champion alone. A champion without a figure
   * therefore has his name on the plate and the cup above it.
   */
  show(champion: PlayerCard | undefined) {
    const stands = Boolean(this.img_hero.show(champion ? heroOf(champion) : 0));
    this.img_hero.visible = stands;
    this.img_cup.visible = !stands;
    this.lab_winnone.visible = !champion;
    this.img_wininfo.visible = this.ani_light.visible = Boolean(champion);
    if (!champion) return;
    this.head.show(champion.head, champion.vip);
    this.lab_name.text = champion.name;
    this.lab_power.text = champion.fight;
    this.lab_area.text = serverOf(champion);
    // A repeated call for the same champion still refreshes the texts above, but must not restart
    // the entrance.
    if (champion.code === this.shown) return;
    this.shown = champion.code;
    // Starts 60 above the feet, at y 312 and fully transparent, and settles at the figure's own
    // place, y 372.
    tweenFrom(this.img_hero, { y: FEET.y - 60, alpha: 0 }, 400, { ease: Ease.backOut });
  }
}

export class HubView extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  readonly img_scene = this.add(new Picture(''));
  /**
   * Depth 1 puts the summit below title and phase line, which have depth 2.
   */
  readonly img_win = this.add(new Summit({ depth: 1 }));
  readonly img_title = this.add(new Picture('', { x: 320, y: 50, anchor: 0.5, depth: 2 }));
  readonly phaseLine = this.add(new PhaseLine({ x: 320, y: 114, depth: 2 }));
  readonly btn_close = this.add(leavesDialog(new Button('tongyong/fanhui.png', { x: 588, y: 50 })));
  readonly btn_info = this.add(new Button('tongyong/help.png', { x: 52, y: 50 }));
  readonly btn_xiazhu = this.add(
    new IconButton(
      { icon: 'tongyong/jingcaitu.png', enamel: 'red', word: 'word/jingcai.png', ring: true },
      { x: 62, y: 196, visible: false },
    ),
  );
  readonly btn_reward = this.add(
    new IconButton(
      { icon: 'tongyong/hd_tequanbaoxiang.png', enamel: 'gold', word: 'word/jiangliyulan.png' },
      { x: 578, y: 196 },
    ),
  );
  readonly btn_ljbz = this.add(new TextButton(texts.TEXT_TXDY_INFO4, 'red', { x: 546, y: FOOT_Y }));
  /**
   * Hidden at first; the rank label is its child and so appears and disappears with it.
   */
  readonly img_status = this.add(
    new Picture('tongyong/plate.png', { x: 320, y: FOOT_Y, width: 256, height: 60, anchor: 0.5, visible: false }),
  );
  readonly lab_rank = this.img_status.add(
    new Label('', { ...LOOK.menu, x: 12, width: 232, height: 60, align: 'center' }),
  );
}
