/*
 * Plays a short show for a hero who has been reborn or awakened, and lets the player close it at
 * the end. `init` fills the parts from the hero's table row, then builds one timeline that drives
 * the card, the figure, the lights, the stars and the title together. When the timeline is done,
 * `showClose` offers the ways out. Parts added to `card` are placed from its middle and grow with
 * it; the sparks, the title and the flash belong to the dialog and do not.
 */
import { heroRow } from '@/core/heroes/tables';
import { range } from '@/core/numbers';
import { Box, Ease, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { backdrop, closeButton } from '@/ui/kit/Board';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { Stars } from '@/ui/kit/HeroHeader';
import { LOOK } from '@/ui/kit/looks';
import { closeHint, RisingSparks, turningLight } from '@/ui/kit/popupParts';
import { Dialog, screen, UI_Name_RoleAdvShow } from '@/ui/screens';
import { OCCASION, SCENE } from './art';

declare module '@/ui/screens' {
  interface Screens {
    RoleAdvShowLayer: RoleAdvShowLayer;
  }
}

/**
 * Shared by the lights around the hero's middle. They start at alpha 0, so they stay unseen until
 * the timeline lights them.
 */
const HEART = { y: -50, anchor: 0.5, additive: true, alpha: 0 };
const DAYBREAK = 0xffd98a;
const FEET = { y: 150 };
/**
 * Used for both the figure and its bright double, which have to grow alike or they would come
 * apart.
 */
const FIGURE_GROWTH = { 20: 1.92, 45: 2.08 };

/** Keys of a light that is on for two frames from each of these. */
const blinking = (...frames: number[]) =>
  Object.assign({}, ...frames.map((frame) => ({ [frame - 1]: 0, [frame]: 1, [frame + 1]: 1, [frame + 2]: 0 })));

/**
 * What the opener passes in. `awaken` reaches only the figure; `occasion` is the skin of the title
 * picture and falls back to the one for a rebirth.
 */
interface Celebrated {
  heroid: number;
  awaken?: number;
  /** One of `OCCASION`. */
  occasion?: string;
}

/** Presents a hero after his rebirth or awakening. */
export class RoleAdvShowLayer extends Dialog {
  override readonly isFestive = true;
  override readonly imgbg = this.add(backdrop(0.85));
  readonly card = this.add(new Box({ x: 320, y: 580 }));
  readonly ani_light = this.card.add(turningLight({ scale: 1.7 }));
  readonly img_card = this.card.add(new Picture(SCENE.card, { anchor: 0.5 }));
  readonly img_glow = this.card.add(new Picture('peiyang/guang.png', { ...HEART, width: 760 }));
  /**
   * Each ring is 90 wider than the one before and turned by 15 degrees more. They are added before
   * the figure and so lie behind him, while the flashes come after him and lie in front.
   */
  private readonly rings = range(0, 4).map((index) =>
    this.card.add(new Picture('peiyang/huan.png', { ...HEART, width: 300 + 90 * index, angle: 15 * index })),
  );
  readonly figure = this.card.add(new HeroFigure(FEET));
  /**
   * The same hero at the same feet, drawn additively, so that he seems to glow while the two fade
   * against each other.
   */
  readonly ani_hero2 = this.card.add(new FrameAnimation('', { ...FEET, additive: true }));
  private readonly flashes = range(0, 4).map((index) =>
    this.card.add(new Picture('peiyang/shan.png', { ...HEART, width: 340 + 130 * index, angle: 20 * index })),
  );
  readonly stars = this.card.add(new Stars({ y: 216, scale: 1.3 }));
  readonly lab_name = this.card.add(
    new Label('', { ...LOOK.name, size: 54, y: 276, width: 340, align: 'center', anchor: 0.5 }),
  );
  readonly btn_close = this.card.add(closeButton({ x: 218, y: -318, visible: false }));
  readonly sparks = this.add(new RisingSparks({ y: 980 }));
  readonly img_title = this.add(new Picture('', { x: 320, y: 148, anchor: 0.5, alpha: 0 }));
  /**
   * Covers the whole dialog and is added after the other parts, so its light falls on all of them.
   */
  private readonly img_flash = this.add(
    new Picture('tongyong/white.png', { width: this.width, height: this.height, additive: true, alpha: 0 }),
  );

  /**
   * A hero without a table row gets an empty name and no stars rather than an error. The stars are
   * set before `timeline` is called, because that goes through their children.
   */
  override init({ heroid, awaken, occasion = OCCASION.rebirth }: Celebrated) {
    const row = heroRow(heroid);
    this.coverBottomMenu();
    this.img_title.skin = occasion;
    this.img_flash.tint = DAYBREAK;
    this.figure.show(heroid, awaken);
    this.ani_hero2.source = row?.animation ?? '';
    this.ani_hero2.play('ani_stand', { loop: true });
    this.lab_name.text = row?.name ?? '';
    this.stars.show(row?.quality ?? 0);
    this.timeline().play({ done: () => this.showClose() });
  }

  /**
   * At 20 frames a second, key 20 falls at one second and key 45 at 2.25. The card springs up by
   * frame 7, the flash peaks at 16, the figure dims and returns by 45 while his double flickers,
   * and the title drops into place from 34 to 43.
   */
  private timeline() {
    const timeline = new Timeline(this, 20, 50)
      .track(this.card, { scale: { 0: 0.24, 4: 1.05, 7: 1 }, alpha: { 0: 0, 4: 1 } })
      .track(this.figure, { alpha: { 15: 1, 20: 0.2, 40: 0.5, 45: 1 }, scale: FIGURE_GROWTH })
      .track(this.ani_hero2, {
        alpha: { 6: 0, 8: 1, 15: 1, 20: 0.5, 25: 1, 30: 0.2, 40: 1, 45: 0 },
        scale: FIGURE_GROWTH,
      })
      .track(this.img_glow, { alpha: { 13: 0, 16: 1, 17: 1, 23: 0.5, 28: 0.2, 33: 0.5, 38: 0.1, 45: 0 } })
      .track(this.img_flash, { alpha: { 14: 0, 16: 0.5, 21: 0 } })
      .track(this.img_title, {
        alpha: { 34: 0, 40: 1 },
        scale: { 34: 2.6, 40: [0.94, Ease.quadIn], 43: 1 },
      })
      .track(this.btn_close, { alpha: { 43: 0, 45: 1 }, scale: { 43: 0.5, 48: 1 } });
    for (const [index, star] of this.stars.children.entries()) {
      // One star after another, two frames apart: the third begins at 28, overshoots to 1.5 at 31
      // and rests at 33.
      const first = 24 + 2 * index;
      timeline.track(star as Picture, { scale: { [first]: 0, [first + 3]: 1.5, [first + 5]: 1 } });
    }
    // Keys may fall between frames: the second flash is lit from 8.5 to 9.5.
    for (const [index, flash] of this.flashes.entries()) timeline.track(flash, { alpha: blinking(7 + 1.5 * index) });
    for (const [index, ring] of this.rings.entries()) {
      // The first three rings blink three times, the first at 18, 24 and 30. A ring beyond them
      // blinks once, twelve frames after its start: index 3 at 24 + 12 = 36.
      const first = 18 + 2 * index;
      timeline.track(ring, { alpha: index < 3 ? blinking(first, first + 6, first + 12) : blinking(first + 12) });
    }
    return timeline;
  }

  /**
   * The backdrop gets its handler only now, so that a stray tap during the show does not reach it.
   */
  private showClose() {
    this.btn_close.visible = true;
    this.add(closeHint(960));
    this.imgbg.onTap(() => this.close());
  }
}
screen(UI_Name_RoleAdvShow, RoleAdvShowLayer);
