import type { Texture } from 'pixi.js';
import { type Action, borrow, borrowSkin, pictureInfo, type Sheet } from '@/engine';

/** A picture ready to draw. */
export interface Skin {
  texture: Texture;
  /** The sprite's scale at which it has its design size. */
  unit: number;
}

interface Loan<T> {
  value?: T;
  giveBack(): void;
  /** The last round in which it was asked for. */
  round: number;
}

/** The pictures and animations of one fight layer: fetched when first asked for, and absent until they arrive. */
export class FightArt {
  /** How often something was asked for that had not arrived, since the layer began its last picture. */
  misses = 0;
  private readonly animations = new Map<string, Loan<Sheet['actions']>>();
  private readonly skins = new Map<string, Loan<Skin>>();
  private round = 0;

  /** An action of an animation, its first unless named. Until the action's own pictures arrive, the first stands in. */
  action(path: string, name?: string): Action | undefined {
    const actions = this.use(this.animations.get(path) ?? this.borrowAnimation(path));
    if (name !== undefined && actions?.[name]) return actions[name];
    if (name !== undefined && actions) this.misses++;
    for (const first in actions) return actions[first];
  }

  skin(name: string) {
    return this.use(this.skins.get(name) ?? this.borrowSkin(name));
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

  private use<T>(loan: Loan<T>) {
    loan.round = this.round;
    if (!loan.value) this.misses++;
    return loan.value;
  }

  /** With all its pages, since in a fight everybody strikes, and most fall. */
  private borrowAnimation(path: string) {
    const pages = new Map<string, () => void>();
    const loan: Loan<Sheet['actions']> = {
      round: 0,
      giveBack() {
        for (const giveBack of pages.values()) giveBack();
      },
    };
    const fetch = (page: string) => {
      if (pages.has(page)) return;
      pages.set(page, () => {});
      const giveBack = borrow<Sheet>(page, (sheet) => {
        if (!sheet) return;
        loan.value = { ...loan.value, ...sheet.actions };
        Object.values(sheet.elsewhere).forEach(fetch);
      });
      pages.set(page, giveBack);
    };
    fetch(path);
    this.animations.set(path, loan);
    return loan;
  }

  private borrowSkin(name: string) {
    const loan: Loan<Skin> = { round: 0, giveBack() {} };
    const { w = 0, bleed = 0 } = pictureInfo(name) ?? {};
    loan.giveBack = borrowSkin(name, (texture) => {
      loan.value = { texture, unit: (w + 2 * bleed) / texture.orig.width };
    });
    this.skins.set(name, loan);
    return loan;
  }
}
