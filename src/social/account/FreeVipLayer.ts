/*
 * Shows a picture and a looping hero animation over a dark backdrop, to be dismissed with a tap on
 * that backdrop. Closing it calls Show on the scene's newTaskLay.
 */
import { Ease, FrameAnimation, Picture, tweenFrom } from '@/engine';
import { backdrop } from '@/ui/kit/Board';
import { closeHint, turningLight } from '@/ui/kit/popupParts';
import { Dialog, scene, screen, UI_Name_FreeVip } from '@/ui/screens';
import { FREE_VIP_ART } from '../art';

declare module '@/ui/screens' {
  interface Screens {
    FreeVipLayer: FreeVipLayer;
  }
}

/** Follows the first naming, and hands over to the guide. */
export class FreeVipLayer extends Dialog {
  override readonly hasEffects = false;
  override readonly imgbg = this.add(backdrop(0.82));
  readonly ani_light = this.add(turningLight({ x: 320, y: 440 }));
  readonly ani_hero = this.add(new FrameAnimation(FREE_VIP_ART.hero, { x: 320, y: 540, scale: 1.7 }));
  readonly img_picture = this.add(new Picture(FREE_VIP_ART.picture, { x: 320, y: 630, anchor: 0.5 }));
  readonly lab_hint = this.add(closeHint(840));

  override init() {
    this.ani_hero.play('ani_stand', { loop: true });
    this.stayUntilRead();
    this.closeOnTap(this.imgbg);
    // The picture grows from 0.3 to its full size in 300 ms, running slightly past it before it
    // settles.
    tweenFrom(this.img_picture, { scale: 0.3 }, 300, { ease: Ease.backOut });
  }

  override onClosed() {
    // Both links are optional: without a newTaskLay, or a Show on it, closing does nothing more.
    scene.newTaskLay?.Show?.();
  }
}

screen(UI_Name_FreeVip, FreeVipLayer);
