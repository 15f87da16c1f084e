/*
 * Animates the advance from a conquered province to the next one. `createPoints` starts it, and
 * from there each phase books the next on the clock: the road is laid, the column walks it,
 * strikes, and the new province opens. Positions come from the buttons of the `Realm`, which also
 * scrolls along, and the pace comes from the route's `stepMs`. The host hears of the blow and of
 * the end, and the ribbon is lent by the caller and used for both proclamations.
 */
import type { PointData } from 'pixi.js';
import { format } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import {
  type Box,
  clock,
  Ease,
  FrameAnimation,
  Label,
  Picture,
  stopTweens,
  Timeline,
  tween,
  tweenFrom,
} from '@/engine';
import { getBestHeroId } from '@/ui/kit/badges';
import { LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';
import { citiesOf, type Route } from './provinces';
import { type Realm, WALLS_ABOVE } from './Realm';
import { TEXT_WORLD_MAP_CONQUERED, TEXT_WORLD_MAP_LAND_OF, TEXT_WORLD_MAP_MARCH } from './texts';

const HERO_SCALE = 0.6;
const SOLDIERS = { count: 4, scale: 0.34 };
/** On the back of a soldier, in his own measure. */
const BANNER = { x: 22, y: -40, anchor: [0, 1], scale: 2.6, depth: -1 } as const;
/** The share of a leg by which each walks behind the one before him. */
const FILE_LAG = 0.55;
const UNSEEN = { alpha: 0, play: false } as const;
const APPEAR_MS = 120;
const COLOURING_MS = 900;
const BLOW_MS = 800;
const LINGER_MS = 1000;

export interface MarchHost {
  /** The army stands before the next province. */
  arrived(province: number): void;
  /**
   * Comes 800 + 1000 = 1800 ms after `arrived`, once the new province has been opened and
   * celebrated.
   */
  ended(): void;
}

/** The ribbon that says what the march is about. */
export class Proclamation extends Picture {
  readonly lab_text = this.add(new Label('', { ...LOOK.name, size: 46, x: 210, y: 36, anchor: 0.5 }));

  constructor(y: number) {
    super('tongyong/shenglidiban1.png', { x: 320, y, width: 420, height: 76, anchor: 0.5, visible: false });
  }

  /**
   * A name of a single character is first wrapped in `TEXT_WORLD_MAP_LAND_OF`; longer ones are
   * used as they are. Each call replaces the text and unrolls the ribbon anew.
   */
  proclaim(text: string, province: number) {
    const name = citiesOf(province)[0]?.statename ?? '';
    this.lab_text.text = format(text, name.length > 1 ? name : format(TEXT_WORLD_MAP_LAND_OF, name));
    this.visible = true;
    // The ribbon is fully open at key 8, and the text, which starts at key 4, lands on it at key
    // 14.
    new Timeline(this, 48)
      .track<Box>(this, { scaleX: { 0: 0, 8: [1, Ease.quadOut] } })
      .track(this.lab_text, { scale: { 4: 2.4, 14: [1, Ease.quadIn] }, alpha: { 4: 0, 12: 1 } })
      .play();
  }
}

/** From a conquered province to the next: the road appears dot by dot, and the player's best general walks it. */
export class March extends View {
  readonly ani_hero = this.add(new FrameAnimation('', { ...UNSEEN, scale: HERO_SCALE, depth: 2 }));
  /** The general, and his soldiers in single file behind him. */
  private readonly column = [this.ani_hero];
  /**
   * Kept so that `createPointsEnd` can take each dot away as the general reaches it.
   */
  private readonly dots: Picture[] = [];

  /** It lies on the map's picture. Made ahead of its moment, it has the general's figure ready by then. */
  constructor(
    private readonly realm: Realm,
    private readonly ribbon: Proclamation,
    private readonly province: number,
    private readonly route: Route,
    private readonly host: MarchHost,
  ) {
    super();
    const general = heroRow(getBestHeroId());
    this.ani_hero.source = general?.animation ?? '';
    const soldier = general && heroRow(general.arms);
    // The length includes the general, so `<=` stops at five figures: him and four soldiers.
    // Without a row for his `arms` he walks alone.
    while (soldier && this.column.length <= SOLDIERS.count) {
      this.column.push(this.add(new FrameAnimation(soldier.animation, { ...UNSEEN, scale: SOLDIERS.scale, depth: 1 })));
    }
    // The second soldier carries the banner; with no soldiers there is none.
    this.column[2]?.add(new Picture('jiangshan/banner.png', BANNER));
  }

  get ends() {
    return [this.province, this.route.destination];
  }

  /**
   * To be called once the march is on the map; the constructor only prepares the figures.
   */
  createPoints() {
    const { dots, stepMs } = this.route;
    this.realm.showConquest(this.province, 'conquered', COLOURING_MS);
    this.celebrate(this.province);
    this.ribbon.proclaim(TEXT_WORLD_MAP_CONQUERED, this.province);
    for (const [index, { x, y }] of dots.entries()) {
      const dot = this.add(new Picture('tongyong/xiaobaidian.png', { name: `${x}+${y}`, x, y, anchor: 0.5 }));
      tweenFrom(dot, { alpha: 0, scale: 2.5 }, stepMs, { delay: index * stepMs, ease: Ease.quadOut });
      this.dots.push(dot);
    }
    // The moment the last dot has settled: with 10 dots of 200 ms, the last starts at 1800 and is
    // done at 2000.
    clock.once(this, dots.length * stepMs, this.createPointsEnd);
  }

  private createPointsEnd() {
    const { ani_hero: hero, realm } = this;
    if (!hero.source) return;
    const { destination, dots, stepMs } = this.route;
    const [from, to] = [realm.button(this.province), realm.button(destination)];
    // The destination is the final leg, so 10 dots make 11 legs.
    const path: PointData[] = [...dots, to];
    // Figures face left.
    const facing = to.x > from.x ? -1 : 1;
    for (const [place, figure] of this.column.entries()) {
      // The general has place 0 and no lag. At 200 ms a step each soldier starts 110 ms after the
      // one before, the fourth at 440 ms.
      const lag = place * FILE_LAG * stepMs;
      figure.position.copyFrom(from.position);
      // Multiplying mirrors the figure but keeps its size: 0.6 becomes -0.6 on the way east.
      figure.scaleX *= facing;
      figure.play('ani_walk', { loop: true });
      tween(figure, { alpha: 1 }, APPEAR_MS, { delay: lag });
      for (const [leg, { x, y }] of path.entries()) tween(figure, { x, y }, stepMs, { delay: lag + leg * stepMs });
    }
    // The general reaches dot `leg` after `leg + 1` steps, and the dot goes at that moment.
    for (const [leg, dot] of this.dots.entries()) clock.once(dot, (leg + 1) * stepMs, dot.destroy);
    this.ribbon.proclaim(TEXT_WORLD_MAP_MARCH, destination);
    realm.moveToIndex(destination, undefined, path.length * stepMs);
    // Timed by the general; the soldiers are still on their way then.
    clock.once(this, path.length * stepMs, this.strike);
  }

  private strike() {
    const { destination } = this.route;
    for (const figure of this.column) {
      // Ends the legs the soldiers have left, or they would glide on while striking.
      stopTweens(figure);
      figure.play('ani_attack');
    }
    // Stopping may cut his last step short, so he is put exactly on the spot.
    this.ani_hero.position.copyFrom(this.realm.button(destination).position);
    this.realm.partMist(destination);
    this.host.arrived(destination);
    clock.once(this, BLOW_MS, this.openDestination);
  }

  private openDestination() {
    for (const figure of this.column) figure.destroy();
    // Takes the grey off the province and makes its button answer taps.
    this.realm.showConquest(this.route.destination, 'current');
    this.celebrate(this.route.destination);
    clock.once(this, LINGER_MS, () => this.host.ended());
  }

  /** A province changes hands in a burst of light. */
  private celebrate(province: number) {
    const button = this.realm.button(province);
    const place = { x: button.x, y: button.y - WALLS_ABOVE, width: 340, anchor: 0.5 };
    // The rays lie on the ground, beneath the province buttons, while the flash belongs to the
    // march itself.
    const rays = this.realm.ground.add(new Picture('tongyong/phb_xiushi.png', place));
    const flash = this.add(new Picture('eft_ui/tflb_baoxiang3.png', { ...place, additive: true }));
    new Timeline(this, 24)
      .track(button, { scale: { 0: 1, 3: [1.45, Ease.quadOut], 12: [1, Ease.backOut] } })
      .track(flash, { scale: { 0: 0.3, 10: [1.2, Ease.quadOut] }, alpha: { 0: 1, 10: 0 } })
      .track(rays, { scale: { 0: 0.2, 8: [1, Ease.quadOut] }, angle: { 0: 0, 48: 60 }, alpha: { 30: 1, 48: 0 } })
      .play();
  }
}
