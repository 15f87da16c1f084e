import { setTimeout as pause } from 'node:timers/promises';
import type { Dice } from '../../server/core/dice';
import { CUT_MOMENTS } from '../../server/runtime/line';
import type { Player } from '../harness';

/** The start fetches more files than this. */
const DOWNLOADS = 60;
const GAME_CODE = /assets\/game-/;
/** What the player taps whenever he sees it, the topmost first. */
const BUTTONS = [
  'loadingFailed/btn_ok',
  'AnnouncementLayer/btn_close2',
  'SelectServerLayer/btn_close',
  'LoginLayer/btn_start',
];
const NOT_IN_PLAY = ['LoginLayer', 'stayQueen', 'closeWeb'];

/** A remembered player at the real page, on a line that breaks in every phase of his visit. */
export class BadLine {
  cuts = 0;
  restarts = 0;
  /** Both his diamonds and the last line of the chat. */
  private total = 0;

  constructor(
    private readonly game: Player,
    private readonly dice: Dice,
  ) {
    game.tolerate(/net::ERR_FAILED|Could not load .*Failed to fetch/);
  }

  /** From the start of the page into play. Throws when he does not get there, or finds anything wrong. */
  async visit({ losesGameCode }: { losesGameCode: boolean }) {
    const { game, dice } = this;
    await this.loseDownload(/\/res\//, dice.between(1, DOWNLOADS));
    if (losesGameCode) await this.loseDownload(GAME_CODE, 1);
    await game.page.reload({ waitUntil: 'commit' });
    await this.cutAt('CMD_ACCOUNT_LOGIN');
    await this.tapAlongTo('AnnouncementLayer');
    await this.dropWithin(300);

    await game.server.command('answer CMD_ACCOUNT_START 9');
    await this.cutAt('CMD_LOGIN_GAME');
    await this.cutAt('CMD_LOGIN_NEW');
    await this.tapAlongTo('stayQueen');
    await this.dropWithin(1000);
    await this.tapAlongTo('GameLayer');

    await this.dropWithin(500);
    await this.check();
    await this.dropWithin(100);
    await this.cutAt('CMD_CHAT_LIST', 'inside');
    await this.dropWithin(800);
    await this.check();
  }

  /** The latest call holds. No route is ever taken away: a download that is under way just then may never end. */
  private async loseDownload(files: RegExp, number: number) {
    let seen = 0;
    await this.game.page.route(files, (route) => {
      if (++seen !== number) return route.continue();
      this.cuts++;
      return route.abort();
    });
  }

  /** The visit cannot get past this request without the cut. */
  private async cutAt(command: string, moment = this.dice.pick(CUT_MOMENTS)) {
    await this.game.server.command(`cut ${command} ${moment}`);
    this.cuts++;
  }

  /** The world goes on on both sides of the cut. */
  private async dropWithin(ms: number) {
    await pause(this.dice.between(0, ms));
    await this.change();
    if ((await this.game.server.command('drop')) !== 'dropped 0') this.cuts++;
    await this.change();
  }

  private async change() {
    await this.game.server.command(`currency gold ${++this.total}`);
    await this.game.server.command(`chat 1 ${this.total}`);
  }

  private async tapAlongTo(screen: string) {
    const { game } = this;
    await game.until(`${screen}, after ${this.cuts} cuts`, async () => {
      const { screens, button } = await this.look();
      if (screens.includes(screen)) return true;
      if (screens.includes('closeWeb')) await this.restart();
      else if (button && !screens.includes('stayQueen')) {
        await game.page.mouse.click(button.x + button.width / 2, button.y + button.height / 2);
      }
      return false;
    });
  }

  /** In one glance: between two, the awaited screen could open and be tapped away unseen. */
  private look() {
    const glance = (paths: string[]) => ({
      screens: window.game.screens(),
      button: paths.map((path) => window.game.find(path)).find((control) => control?.visible),
    });
    // While the page starts there is nothing to see.
    return this.game.page.evaluate(glance, BUTTONS).catch(() => ({ screens: [] as string[], button: undefined }));
  }

  private async restart() {
    this.restarts++;
    await Promise.all([this.game.page.waitForEvent('load'), this.game.tap('closeWeb/btn_ok')]);
  }

  /** Left in peace, the page must come to rest in one main scene that has missed nothing and doubled nothing. */
  private async check() {
    const { game, total } = this;
    let seen: unknown;
    const isAtRest = async () => {
      const now = await game.page.evaluate(() => ({
        ...window.game.session(),
        screens: window.game.screens(),
        isBusy: window.game.isBusy(),
      }));
      const { diamonds, screens, isBusy } = now;
      // The rivals put in a word of their own now and then.
      const worldChat = now.worldChat.filter(Number);
      seen = now;
      return (
        !isBusy &&
        diamonds === total &&
        worldChat.length >= Math.min(total, 15) &&
        worldChat.every((line, index) => Number(line) === total - worldChat.length + 1 + index) &&
        screens.filter((name) => name === 'GameLayer').length === 1 &&
        !screens.some((name) => NOT_IN_PLAY.includes(name))
      );
    };
    await game.until(`play with ${total} diamonds`, isAtRest).catch((error) => {
      throw new Error(`After ${this.cuts} cuts the page shows ${JSON.stringify(seen)}`, { cause: error });
    });
  }
}
