/*
 * Draws the rune at the head of the level and advance pages, in one of two sizes. The constructor
 * places each part around one middle point and starts a glow that repeats without further calls.
 * `show` changes the pictures and texts for a rune, and `celebrate` plays the success effect over
 * whatever is shown, so the two can be called in either order.
 */
import { LEVEL_UP, RUNE_ALTAR } from '@/bag/art';
import { runeFace } from '@/bag/panels';
import { Scene } from '@/bag/Scene';
import { type Rune, runeQuality } from '@/core/bag/runes';
import { Ease, FrameAnimation, Picture, stopTweens, Timeline, tween } from '@/engine';
import { LIGHT } from '@/growth/art';
import { Flash } from '@/growth/blocks/Flash';
import { advanceMark } from '@/ui/kit/grades';
import { Stars } from '@/ui/kit/HeroHeader';
import { NameTag } from '@/ui/kit/NameTag';
import { LANTERN_LIGHT } from '../art';
import { TurningRing } from '../TurningRing';

/**
 * The keys also pick the painting from `RUNE_ALTAR`, so a new size needs an entry in both. `drop`
 * moves the success light below the rune: for the tall stage to y 146 + 96 = 242.
 */
const SIZES = {
  low: { height: 290, y: 104, side: 128, nameY: 196, success: { light: LEVEL_UP, drop: 0, scale: 1.5 } },
  tall: { height: 390, y: 146, side: 168, nameY: 284, success: { light: LIGHT.advance, drop: 96, scale: 1 } },
};

/** A rune that floats in its light above an altar. The foot of the scene is left to the page. */
export class RuneStage extends Scene {
  readonly img_icon: Picture;
  readonly nameTag: NameTag;
  private readonly img_glow: Picture;
  private readonly stars: Stars;
  private readonly ani_effect2: Flash;

  constructor(size: keyof typeof SIZES) {
    const { height, y, side, nameY, success } = SIZES[size];
    super(RUNE_ALTAR[size], { y: 190, height });
    // The width is known only after `super`, so the middle is worked out here.
    const middle = { x: this.width / 2, y };
    const icon = { ...middle, width: side, height: side, anchor: 0.5 };
    // The ring grows with the icon: a side of 168 gives a scale of 1.2, and 128 about 0.91.
    this.add(new TurningRing({ ...middle, scale: side / 140 }));
    this.img_icon = this.add(new Picture('', icon));
    // A second copy of the icon, invisible at first, which the timeline lets swell and fade.
    this.img_glow = this.add(new Picture('', { ...icon, additive: true, alpha: 0 }));
    this.add(new FrameAnimation(LANTERN_LIGHT, middle));
    this.nameTag = this.add(new NameTag({ ...middle, y: nameY, anchor: 0.5 }));
    this.stars = this.add(new Stars({ ...middle, y: nameY + 31 }));
    this.ani_effect2 = this.add(new Flash(success.light, { ...middle, y: y + success.drop, scale: success.scale }));
    // The glow is gone by key 25, which leaves a pause before the next round.
    new Timeline(this, 24, 48)
      .track(this.img_glow, { alpha: { 0: 0, 10: 0.6, 25: 0 }, scale: { 0: 1, 10: 1, 25: 1.6 } })
      .play({ loop: true });
  }

  show(rune: Rune) {
    const look = this.nameTag.show(runeFace(rune), advanceMark(rune.adv));
    // Icon and glow take the same picture, or the glow would show the outline of the rune before.
    // Without a look both are emptied.
    this.img_icon.skin = this.img_glow.skin = look?.icon ?? '';
    this.stars.show(runeQuality(rune));
  }

  celebrate() {
    this.ani_effect2.goOff();
    // A celebration may come while the last one is still shrinking the icon; the old tween is
    // stopped so that two do not pull at the same scale.
    stopTweens(this.img_icon);
    // Jumps to 1.3 and eases back to 1, so each celebration ends at the icon's normal size.
    this.img_icon.scale.set(1.3);
    tween(this.img_icon, { scale: 1 }, 360, { ease: Ease.circOut });
  }
}
