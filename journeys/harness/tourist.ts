import type { Browser } from 'playwright-core';
import { type Player, type PlayOptions, play, startPlay, type Way } from '.';
import { SCREEN_NAMES, type Sight } from './ways';

/** Toasts and other passing notices are over by then. */
const NOTICES_MS = 5000;

/** A page on the clear main screen, to which it returns after every way as if that had never been gone. */
export class Camp {
  private restoreServer?: () => void;
  private screens: string[] = [];
  private lastWay?: Way;

  private constructor(readonly game: Player) {}

  static async pitch(game: Player) {
    const camp = new Camp(game);
    await game.dismissPopups();
    camp.restoreServer = game.server.checkpoint();
    camp.screens = await game.screens();
    return camp;
  }

  /** Tells whether the main screen is clear again. */
  async comeBack() {
    const { game, lastWay } = this;
    if (!lastWay) return true;
    this.lastWay = undefined;
    await game.setPace(1);
    if (lastWay.go) await game.cutLine(this.restoreServer);
    await game.dismissPopups({ hurry: true });
    const isClear = async () => (await game.screens()).every((name) => this.screens.includes(name));
    if (!(await isClear())) await game.pass(NOTICES_MS);
    return isClear();
  }

  async go(name: string, way: Way) {
    this.lastWay = way;
    const [screen = name] = name.split('-');
    if (way.go) await way.go(this.game);
    else await this.game.open(screen);
    // A tab's page is no open screen: it lies within its frame.
    if (SCREEN_NAMES.includes(name)) await this.game.until(name, () => this.game.find(name));
  }
}

/** Goes from sight to sight, and gets in only once for all the ways of one account. */
export class Tourist {
  private stay?: { account: string; camp: Camp; close(): Promise<void> };

  constructor(private readonly options: PlayOptions & { browser: Browser }) {}

  /**
   * Fails when the way does, or the page has a fault to report.
   * @param look runs at the sight, or where the way to it has failed
   */
  async visit({ name, way, shot }: Sight, look?: (game: Player) => Promise<unknown>) {
    async function arrive(game: Player, travel: () => Promise<unknown>) {
      try {
        await travel();
        if (!(way ?? shot).isBusy) await game.settle();
      } finally {
        await look?.(game);
      }
    }
    if (shot) {
      await this.leave();
      await play((game) => arrive(game, () => shot.script(game)), { ...this.options, ...shot });
      return;
    }
    try {
      const camp = await this.campOf(way.account ?? 'demo');
      await arrive(camp.game, () => camp.go(name, way));
      await camp.game.checkPage();
    } catch (error) {
      await this.leave();
      throw error;
    }
  }

  async leave() {
    const { stay } = this;
    this.stay = undefined;
    await stay?.close();
  }

  private async campOf(account: string) {
    if (this.stay?.account === account && (await this.stay.camp.comeBack())) return this.stay.camp;
    await this.leave();
    const { game, close } = await startPlay(this.options);
    try {
      await game.login(account);
      this.stay = { account, camp: await Camp.pitch(game), close };
      return this.stay.camp;
    } catch (error) {
      await close();
      throw error;
    }
  }
}
