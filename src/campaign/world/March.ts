import type { PointData } from 'pixi.js';
import { format } from '@/core/format';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { type Box, clock, Ease, FrameAnimation, Label, Picture, Timeline, tween, tweenFrom } from '@/engine';
import { getBestHeroId } from '@/ui/kit/badges';
import { LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';
import { citiesOf, type Route } from './provinces';
import type { Realm } from './Realm';
import { TEXT_WORLD_MAP_CONQUERED, TEXT_WORLD_MAP_MARCH } from './texts';

const HERO_SCALE = 0.6;
const BLOW_MS = 800;
const LINGER_MS = 1000;
/** From a province's foot to the middle of its walls. */
const WALLS_ABOVE = 56;

export interface MarchHost {
  /** The army stands before the next province. */
  arrived(province: number): void;
  ended(): void;
}

/** The ribbon that says what the march is about. */
export class Proclamation extends Picture {
  readonly lab_text = this.add(new Label('', { ...LOOK.name, size: 46, x: 210, y: 36, anchor: 0.5 }));

  constructor(y: number) {
    super('tongyong/shenglidiban1.png', { x: 320, y, width: 420, height: 76, anchor: 0.5, visible: false });
  }

  proclaim(text: string, province: number) {
    this.lab_text.text = format(text, citiesOf(province)[0]?.statename ?? '');
    this.visible = true;
    new Timeline(this, 48)
      .track<Box>(this, { scaleX: { 0: 0, 8: [1, Ease.quadOut] } })
      .track(this.lab_text, { scale: { 4: 2.4, 14: [1, Ease.quadIn] }, alpha: { 4: 0, 12: 1 } })
      .play();
  }
}

/** From a conquered province to the next: the road appears dot by dot, and the player's best general walks it. */
export class March extends View {
  readonly ani_hero = this.add(new FrameAnimation('', { depth: 1, visible: false, play: false }));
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
    this.ani_hero.source = getJsonDataById(res.Json.JSON_HeroData, 'id', getBestHeroId())?.animation ?? '';
  }

  createPoints() {
    const { dots, stepMs } = this.route;
    this.realm.showConquest(this.province, 'conquered');
    this.celebrate(this.province);
    this.ribbon.proclaim(TEXT_WORLD_MAP_CONQUERED, this.province);
    for (const [index, { x, y }] of dots.entries()) {
      const dot = this.add(new Picture('tongyong/xiaobaidian.png', { name: `${x}+${y}`, x, y, anchor: 0.5 }));
      tweenFrom(dot, { alpha: 0, scale: 2.5 }, stepMs, { delay: index * stepMs, ease: Ease.quadOut });
      this.dots.push(dot);
    }
    clock.once(this, dots.length * stepMs, this.createPointsEnd);
  }

  private createPointsEnd() {
    const { ani_hero: hero, realm } = this;
    if (!hero.source) return;
    const { destination, dots, stepMs } = this.route;
    const [from, to] = [realm.button(this.province), realm.button(destination)];
    const path: PointData[] = [...dots, to];
    hero.position.copyFrom(from.position);
    // Figures face left.
    hero.scale.set(to.x > from.x ? -HERO_SCALE : HERO_SCALE, HERO_SCALE);
    hero.visible = true;
    hero.play('ani_walk', { loop: true });
    for (const [leg, { x, y }] of path.entries()) {
      tween(hero, { x, y }, stepMs, { delay: leg * stepMs, done: () => this.dots[leg]?.destroy() });
    }
    this.ribbon.proclaim(TEXT_WORLD_MAP_MARCH, destination);
    realm.moveToIndex(destination, undefined, path.length * stepMs);
    clock.once(this, path.length * stepMs, this.strike);
  }

  private strike() {
    this.host.arrived(this.route.destination);
    this.ani_hero.play('ani_attack');
    clock.once(this, BLOW_MS, this.openDestination);
  }

  private openDestination() {
    this.ani_hero.destroy();
    this.realm.showConquest(this.route.destination, 'current');
    this.celebrate(this.route.destination);
    clock.once(this, LINGER_MS, () => this.host.ended());
  }

  /** A province changes hands in a burst of light. */
  private celebrate(province: number) {
    const button = this.realm.button(province);
    const place = { x: button.x, y: button.y - WALLS_ABOVE, width: 340, anchor: 0.5 };
    const rays = this.realm.ground.add(new Picture('tongyong/phb_xiushi.png', place));
    const flash = this.add(new Picture('eft_ui/tflb_baoxiang3.png', { ...place, additive: true }));
    new Timeline(this, 24)
      .track(button, { scale: { 0: 1, 3: [1.45, Ease.quadOut], 12: [1, Ease.backOut] } })
      .track(flash, { scale: { 0: 0.3, 10: [1.2, Ease.quadOut] }, alpha: { 0: 1, 10: 0 } })
      .track(rays, { scale: { 0: 0.2, 8: [1, Ease.quadOut] }, angle: { 0: 0, 48: 60 }, alpha: { 30: 1, 48: 0 } })
      .play();
  }
}
