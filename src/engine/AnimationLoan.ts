import type { Texture } from 'pixi.js';
import { borrow, pictureInfo } from './loader';
import type { Action, Sheet } from './resourceKinds';
import { borrowSkin } from './skins';

const madeOfSkins = new Map<string, { skins: readonly string[]; ms: number }>();

/** Makes pictures of an atlas playable under a name, like a file. */
export function registerAnimation(name: string, skins: readonly string[], ms: number) {
  madeOfSkins.set(name, { skins, ms });
}

function borrowPage(path: string, use: (page?: Pick<Sheet, 'actions' | 'elsewhere'>) => void) {
  const made = madeOfSkins.get(path);
  if (!made) return borrow<Sheet>(path, use);
  const frames: Texture[] = [];
  let missing = made.skins.filter(pictureInfo).length;
  const loans = made.skins.map((skin, i) =>
    borrowSkin(skin, (texture) => {
      frames[i] = texture;
      if (--missing === 0) use({ actions: { [path]: { frames, ms: made.ms } }, elsewhere: {} });
    }),
  );
  return () => {
    for (const giveBack of loans) giveBack();
  };
}

/** An animation in use. Only its first page comes at once, the others when somebody asks for an action on them. */
export class AnimationLoan {
  private readonly actions: Sheet['actions'] = {};
  private elsewhere: Sheet['elsewhere'] = {};
  private readonly pages = new Map<string, () => void>();
  private readonly awaited = new Set<string>();

  constructor(
    private readonly path: string,
    private readonly arrive = () => {},
  ) {
    this.fetch(path);
  }

  /** The file's first action, or the named one. Until its own pictures arrive, the first stands in for it. */
  action(name?: string): Action | undefined {
    if (name !== undefined) {
      const named = this.actions[name];
      if (named) return named;
      const page = this.pageOf(name);
      if (!this.pages.has(page)) this.fetch(page);
      if (!this.lacks(name)) return this.actions[name];
    }
    for (const first in this.actions) return this.actions[first];
  }

  /** The named action if its pictures are there. It asks for nothing. */
  ownAction(name: string): Action | undefined {
    return this.actions[name];
  }

  /** Whether the action may still come. */
  lacks(name?: string) {
    return this.awaited.size > 0 && this.awaited.has(this.pageOf(name));
  }

  giveBack() {
    for (const giveBack of this.pages.values()) giveBack();
  }

  private pageOf(name?: string) {
    return (name !== undefined && this.elsewhere[name]) || this.path;
  }

  private fetch(path: string) {
    this.awaited.add(path);
    this.pages.set(path, () => {});
    const giveBack = borrowPage(path, (page) => {
      this.awaited.delete(path);
      // The action that this file is for may lie on further pages too, at other sizes.
      for (const [name, action] of Object.entries(page?.actions ?? {})) this.actions[name] ??= action;
      if (page && path === this.path) this.elsewhere = page.elsewhere;
      this.arrive();
    });
    this.pages.set(path, giveBack);
  }
}
