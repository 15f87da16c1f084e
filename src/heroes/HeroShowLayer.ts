/*
 * Runs a queue of drawn heroes through a fixed cycle: an entrance timeline, the skill animation, a
 * short pause, then the next hero. `playShow` starts a cycle, and the callbacks `showEnd` and
 * `skillEnd` carry it on until the queue gives no hero and the dialog closes. `isShow` is true
 * only while the skill plays, and a tap counts only then. The art registered at the end is also
 * what `init` prefetches for the whole list.
 */
import { COLOR_TYPE } from '@/core/enums';
import { type HeroRow, heroRow } from '@/core/heroes/tables';
import type { Reward } from '@/core/rewards';
import { skillPageOf } from '@/core/unitActions';
import { Box, clock, Ease, FrameAnimation, Label, Picture, Timeline } from '@/engine';
import { COUNTYR_SKIN } from '@/ui/displayConstants';
import { backdrop } from '@/ui/kit/Board';
import { Stars } from '@/ui/kit/HeroHeader';
import { LOOK } from '@/ui/kit/looks';
import { RisingSparks } from '@/ui/kit/popupParts';
import { displayComponents } from '@/ui/rewards';
import { Dialog, firstArt, firstArtOf, screen, UI_Name_HeroShow } from '@/ui/screens';

declare module '@/ui/screens' {
  interface Screens {
    HeroShowLayer: HeroShowLayer;
  }
}

const HALL = 'res/ui/dianjiangtai.png';
const LIGHT = 'res/ani/effect_ui/wujiangguang.ani';
/** Each colour lies on a page of its own. */
const lightOf = ({ quality }: HeroRow) =>
  quality > COLOR_TYPE.COLOR_TYPE_ORANGE ? { action: 'ani2', page: `${LIGHT}.1` } : { action: 'ani1', page: LIGHT };
/**
 * The dais, the burst and the hero's stand share this point, so moving it moves the landing spot
 * for all three.
 */
const PEDESTAL = { x: 320, y: 760 };
const PAUSE_MS = 200;
const flash = (step: number) => `huode/guang${step}.png`;

/** Presents the best heroes of a draw one by one, on a pedestal. */
export class HeroShowLayer extends Dialog {
  override readonly isFestive = true;
  override readonly hasEffects = false;
  override readonly imgbg = this.add(backdrop(1));
  readonly btn_close = this.imgbg;
  readonly img_hall = this.add(new Picture(HALL, { width: this.width, height: this.height }));
  readonly ani_effect = this.add(new FrameAnimation(LIGHT, { x: 320, y: 570, scale: 1.25, play: false }));
  readonly img_dais = this.add(new Picture('tongyong/dais.png', { ...PEDESTAL, width: 400, anchor: 0.5 }));
  readonly img_burst = this.add(new Picture(flash(1), { ...PEDESTAL, scale: 1.5, anchor: [0.5, 0.8] }));
  /**
   * The hero hangs in this scaled box, so his own `y` of 0 is the pedestal and his total scale is
   * 1.5 × 1.4 = 2.1.
   */
  private readonly stand = this.add(new Box({ ...PEDESTAL, scale: 1.5 }));
  readonly ani_hero = this.stand.add(new FrameAnimation('', { scale: 1.4, play: false }));
  readonly sparks = this.add(new RisingSparks({ y: 980 }));
  readonly img_title = this.add(new Picture('huode/xideliangjiang.png', { x: 320, y: 236, anchor: 0.5 }));
  private readonly namePlate = this.add(new Box({ x: 320, y: 900 }));
  readonly img_plate = this.namePlate.add(new Picture('tongyong/heidi1.png', { width: 520, height: 84, anchor: 0.5 }));
  readonly lab_name = this.namePlate.add(new Label('', { ...LOOK.name, size: 58, x: 28, y: -2, anchor: 0.5 }));
  readonly img_camp = this.namePlate.add(new Picture('', { width: 52, anchor: 0.5 }));
  readonly stars = this.namePlate.add(new Stars({ y: 74, scale: 1.6 }));

  /**
   * Initialisers run in order, so this must stay below the parts it tracks. The hero lands at key
   * 6, squashes to 1.2 at key 8 and is back at his normal 1.4 by key 10; title and name plate
   * follow. His `y` is relative to the stand, the burst's to the layer: 500 falling to 766.
   */
  private readonly ani1 = new Timeline(this, 24)
    .track(this.ani_hero, {
      y: { 0: -160, 6: [0, Ease.quadIn] },
      alpha: { 6: 0, 8: 1 },
      scaleY: { 6: 1.4, 8: 1.2, 10: 1.4 },
    })
    .track(this.img_title, { alpha: { 8: 0, 10: 1 }, scale: { 8: 1.4, 10: 1.7, 12: 1.4 } })
    .track(this.namePlate, { alpha: { 11: 0, 14: 1 } })
    .track(this.img_burst, {
      y: { 0: PEDESTAL.y - 260, 4: PEDESTAL.y + 6 },
      alpha: { 0: 0, 4: 1, 8: 1, 11: 0 },
      skin: { 0: flash(1), 5: flash(2), 6: flash(3), 8: flash(4) },
    });

  private showList: Reward[] = [];
  /** Whether a tap skips the hero on show. */
  private isShow = false;

  override init(heroes: readonly Reward[] = []) {
    // A copy, because `playShow` shifts entries off the list and would otherwise empty the
    // caller's array.
    this.showList = [...heroes];
    this.coverBottomMenu();
    this.prefetch(firstArtOf(UI_Name_HeroShow, [heroes]));
    this.btn_close.onTap(() => this.Next());
    this.playShow();
  }

  Next() {
    if (this.isShow) this.playShow();
  }

  /**
   * Clears `isShow` first so that taps during the entrance are ignored. An exhausted list and an
   * id without a table row both give no hero, and both close the dialog.
   */
  private playShow() {
    this.isShow = false;
    const entry = this.showList.shift();
    const hero = entry && heroRow(entry.id);
    if (!hero) return this.close();
    this.ani_effect.play(lightOf(hero).action, { loop: true });
    this.ani_hero.source = hero.animation;
    this.ani_hero.play('ani_stand', { loop: true });
    displayComponents(undefined, this.lab_name, undefined, {}, entry);
    this.img_camp.skin = COUNTYR_SKIN[hero.power] ?? '';
    // Must follow the call that fills the name, since it reads the text's width. The name is
    // centred, so a width of 200 puts the camp badge at -108, just left of the text.
    this.img_camp.x = -this.lab_name.textWidth / 2 - 8;
    this.stars.show(hero.quality);
    this.ani1.play({ done: () => this.showEnd() });
  }

  private showEnd() {
    this.isShow = true;
    this.ani_hero.play('ani_skill', { done: () => this.skillEnd() });
  }

  private skillEnd() {
    // Taps are shut off before the pause, so a tap cannot advance the queue while the timer is
    // also about to do so.
    this.isShow = false;
    this.ani_hero.play('ani_stand', { loop: true });
    clock.once(this, PAUSE_MS, this.playShow);
  }
}

screen(UI_Name_HeroShow, HeroShowLayer);
// Ids without a row are dropped by the `?? []`; each remaining hero adds his animation, the light
// page for his quality and his skill page.
firstArt(UI_Name_HeroShow, (heroes = []) => [
  HALL,
  LIGHT,
  'res/atlas/huode.atlas',
  ...heroes
    .flatMap(({ id }) => heroRow(id) ?? [])
    .flatMap((row) => [row.animation, lightOf(row).page, skillPageOf(row.animation)]),
]);
