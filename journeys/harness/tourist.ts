import type { Browser } from 'playwright-core';
import { type Player, type PlayOptions, play, sharedBrowser, startPlay, type Way } from '.';
import { SCREEN_NAMES, type Sight } from './ways';

/** Toasts and other passing notices are over by then. */
const NOTICES_MS = 5000;

/** A page on the clear main screen, to which it returns after every outing as if that had never been. */
export class Camp {
  private restoreServer?: () => void;
  private screens: string[] = [];
  /** Since the last outing; `anew` when it may have changed the saves. */
  private traces?: 'screens' | 'anew';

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
    const { game, traces } = this;
    if (!traces) return true;
    this.traces = undefined;
    if (!(await game.isOpen('GameLayer'))) return false;
    await game.page.evaluate(() => {
      window.game.thaw();
      window.game.endAutoBattle();
    });
    await game.setPace(1);
    if (traces === 'anew') {
      // A level that the server is about to take back, for one, would have all above it announced anew.
      await game.page.evaluate(() => window.game.forgetRole());
      await game.cutLine(this.restoreServer);
      // The clock may have gone back by days, for which no countdown has room.
      await game.page.evaluate(() => window.game.textFaults());
    }
    await game.dismissPopups({ hurry: true });
    const isClear = async () => (await game.screens()).every((name) => this.screens.includes(name));
    if (!(await isClear())) await game.pass(NOTICES_MS);
    return isClear();
  }

  /** Other pages may need the processor until the next outing. */
  rest() {
    return this.game.page.evaluate(() => window.game.freeze());
  }

  async go(name: string, { go }: Way) {
    const [screen = name] = name.split('-');
    if (go) await this.play(go);
    else {
      this.traces = 'screens';
      await this.game.open(screen);
    }
    // A tab's page is no open screen: it lies within its frame.
    if (SCREEN_NAMES.includes(name)) await this.game.until(name, () => this.game.find(name));
  }

  play(script: (game: Player) => Promise<unknown>) {
    this.traces = 'anew';
    return script(this.game);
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
    await this.stayWith(way.account ?? 'demo', (camp) => arrive(camp.game, () => camp.go(name, way)));
  }

  /** Fails when the script does, or the page has a fault to report; the next one then gets in anew. */
  async stayWith(account: string, script: (camp: Camp) => Promise<unknown>) {
    try {
      const camp = await this.campOf(account);
      await script(camp);
      await camp.game.checkPage();
      await camp.rest();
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

let resident: Tourist | undefined;

/**
 * Runs a test's script as demo on the clear main screen. Getting in costs more than most scripts, so those that one
 * worker runs share a page, and none sees what another did.
 */
export async function asDemo(script: (game: Player) => Promise<unknown>) {
  resident ??= new Tourist({ browser: await sharedBrowser() });
  await resident.stayWith('demo', (camp) => camp.play(script));
}
