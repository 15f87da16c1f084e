import type { Texture } from 'pixi.js';
import { AnimationLoan, borrowSkin, pictureInfo } from '@/engine';

/** A picture ready to draw. */
export interface Skin {
  texture: Texture;
  /** The sprite's scale at which it has its design size. */
  unit: number;
}

interface SkinLoan {
  value?: Skin;
  giveBack(): void;
  /** The last round in which it was asked for. */
  round: number;
}

class FightAnimation extends AnimationLoan {
  round = 0;
}

/** The pictures and animations of one fight layer: fetched when first asked for, and absent until they arrive. */
export class FightArt {
  /** How often something was asked for that had not arrived, since the layer began its last picture. */
  misses = 0;
  private readonly animations = new Map<string, FightAnimation>();
  private readonly skins = new Map<string, SkinLoan>();
  private round = 0;

  /** The first action of an animation, or the named one. Until its own pictures arrive, the first stands in for it. */
  action(path: string, name?: string) {
    const loan = this.animations.get(path) ?? this.borrowAnimation(path);
    loan.round = this.round;
    const action = loan.action(name);
    if (loan.lacks(name)) this.misses++;
    return action ?? loan.action();
  }

  /** The named action, or nothing until its own pictures have arrived. Every figure asks for it in every frame. */
  ownAction(path: string, name: string) {
    const loan = this.animations.get(path);
    const own = loan?.ownAction(name);
    if (loan && own) loan.round = this.round;
    else this.action(path, name);
    return own;
  }

  skin(name: string) {
    const loan = this.skins.get(name) ?? this.borrowSkin(name);
    loan.round = this.round;
    if (!loan.value) this.misses++;
    return loan.value;
  }

  /** Call with each new script: what neither of the last two has shown goes back to the loader. */
  nextRound() {
    this.round++;
    this.giveBackBefore(this.round - 2);
  }

  giveBackAll() {
    this.giveBackBefore(Number.POSITIVE_INFINITY);
  }

  private giveBackBefore(round: number) {
    for (const loans of [this.animations, this.skins]) {
      for (const [name, loan] of loans) {
        if (loan.round >= round) continue;
        loans.delete(name);
        loan.giveBack();
      }
    }
  }

  private borrowAnimation(path: string) {
    const loan = new FightAnimation(path);
    this.animations.set(path, loan);
    return loan;
  }

  private borrowSkin(name: string) {
    const loan: SkinLoan = { round: 0, giveBack() {} };
    const { w = 0, bleed = 0 } = pictureInfo(name) ?? {};
    loan.giveBack = borrowSkin(name, (texture) => {
      loan.value = { texture, unit: (w + 2 * bleed) / texture.orig.width };
    });
    this.skins.set(name, loan);
    return loan;
  }
}
